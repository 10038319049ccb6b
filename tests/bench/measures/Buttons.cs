/*
 * Lets a computer hunter play each shark that has an ultimate ability and measures how often the
 * ability is used and how many creatures it affects. Nothing reports a use directly, so Hunt
 * infers it from the button's readiness and then opens a window of six seconds. Within the window
 * victims come from two sources: the Killed event of the shark's bite, and a search of the scene
 * for creatures that are stopped but alive. Take turns both counts into shortfalls, where zero is
 * best.
 */
namespace Brinefang.Bench;

/// <summary>Two minutes of real play as each shark with a button: is it charged in time, and whom does one use kill or stop?</summary>
public sealed class Buttons : Measure
{
    const float Seconds = 120, AtWork = 6;
    const float LeastVictims = 3;
    const float OutOfMouth = 4;   // units from it

    public override string Name => "buttons";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in SharkRecords.Of(static powers => powers.HasUltimateAbility).Select(static one => one.sharkType))
        {
            var (uses, victims) = Hunt(shark);
            Console.WriteLine($"{shark}: {uses} uses, {victims} victims");
            yield return new($"{shark}: uses of its button that two minutes lack", Math.Max(1 - uses, 0), 0, "");
            // With 7 victims in 3 uses the shortfall is 3 - 2.33 = 0.67. The inner Math.Max avoids
            // a division by zero: without any use the whole 3 is lacking.
            if (shark != SharkType.nessie)   // its portal harms nobody
                yield return new($"{shark}: victims that one use lacks", Math.Max(LeastVictims - (float)victims / Math.Max(uses, 1), 0), 0, "");
        }
    }

    static (int Uses, int Victims) Hunt(SharkType shark)
    {
        Reset();
        Rng.Seed(1);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        Hunter.Start();
        // A set, because a stopped creature is found again in step after step and may die later,
        // yet counts once.
        var (uses, victims) = (0, new HashSet<Edible>());
        // The lowest float stands for no use so far: six seconds added to it still lie before any
        // game time, so nothing counts before the first use.
        var (since, wasReady) = (float.MinValue, false);
        var living = new List<Edible>();
        var watched = false;
        while (GameLogic.GameTime < Seconds && !(GameLogic.ms_player && GameLogic.ms_player.isDead))
        {
            Engine.Step();
            if (UIHudManager.Instance is not { } hud || !GameLogic.ms_player) continue;
            // Subscribes once, in the first step that has both hud and player. The handler reads
            // the captured `since`, so it follows later uses, too.
            if (!watched) GameLogic.ms_player.Bite.Killed += kill =>
            {
                if (GameLogic.GameTime < since + AtWork && IsByPower(kill)) victims.Add(kill.Victim);
            };
            watched = true;
            var isReady = hud.Abilities.IsAbilityAvailable();
            // A use shows as the step in which a ready button stops being ready.
            if (wasReady && !isReady)
            {
                uses++;
                since = GameLogic.GameTime;
            }
            wasReady = isReady;
            if (GameLogic.GameTime > since + AtWork) continue;
            living.Clear();
            Scenes.FindAllByType(living);
            foreach (var one in living)
                if (IsStruck(one)) victims.Add(one);
        }
        return (uses, victims.Count);
    }

    /// <summary>Ghost sharks eat, too, but far from the shark.</summary>
    static bool IsByPower(Kill kill) =>
        kill.Cause != Edible.DeathCause.Eaten || Vector3.Distance(kill.Victim.position, GameLogic.ms_player.mouthPoint!.Position) > OutOfMouth;

    /// <summary>
    /// Dying creatures are left to the Killed handler, which can tell how they died.
    /// </summary>
    static bool IsStruck(Edible one) => !one.isDying && (one.Status.IsHelpless || one.Status.IsStone() || one.Status.IsVortexStunned());
}
