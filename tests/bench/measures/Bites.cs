namespace Brinefang.Bench;

/// <summary>
/// Who bites a small shark that is steered as a beginner would, with half a second for each decision, and for how long had
/// they been in sight? Surprises are unfair, and a sea without bites is dull. One life may bring none and the next a dozen, so it
/// takes many.
/// </summary>
public sealed class Bites : Measure
{
    const int Lives = 16, Minutes = 5, FramesToDecide = 30;
    const float Warning = 1;   // seconds in sight

    public override string Name => "bites";

    /// <summary>For each bite the seconds that who bit had been in sight.</summary>
    sealed record Life(float Seconds, List<float> Warnings);

    public override IEnumerable<Reading> Take()
    {
        foreach (var lives in SideBySide.Play(Live, Lives, SharkType.reef, SharkType.mako))
        {
            var warnings = lives.SelectMany(static life => life.Warnings).ToList();
            yield return new($"{lives.Key}: bites by who was in sight for less than {Warning} s", 100.0 * warnings.Count(static one => one < Warning) / warnings.Count, 40, "%");
            yield return new($"{lives.Key}: seconds for each bite", lives.Sum(static life => life.Seconds) / warnings.Count, 60, "s");
        }
    }

    static Life Live(SharkType shark, int seed)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        Hunter.Start().m_reaction = FramesToDecide;
        while (King._FlowManager is not { State: FlowManager.EState.InGame }) Engine.Step();
        var seenSince = new Dictionary<SceneObject, float>();
        var warnings = new List<float>();
        GameLogic.ms_player.Wounds.DamageDone += NoteBite;
        var fish = new List<AIGenericFish>();
        while (GameLogic.GameTime < Minutes * 60 && !GameLogic.ms_player.isDead)
        {
            Engine.Step();
            LookAround();
        }
        return new(GameLogic.GameTime, warnings);

        void LookAround()
        {
            fish.Clear();
            Scenes.FindAllByType(fish);
            foreach (var one in fish)
                if (CameraView.screenWorldBoundsFast.Contains(one.Transform.Position)) seenSince.TryAdd(one.Object, GameLogic.GameTime);
                else seenSince.Remove(one.Object);
        }

        void NoteBite(Attack attack)
        {
            if (attack.Attacker && attack.Attacker.Get<AIGenericFish>() is { m_state: AI.State.chase })
                warnings.Add(GameLogic.GameTime - seenSince.GetValueOrDefault(attack.Attacker, GameLogic.GameTime));
        }
    }
}
