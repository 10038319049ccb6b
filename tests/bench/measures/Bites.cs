namespace Brinefang.Bench;

/// <summary>
/// Who bites a small shark that is steered as a beginner would, with half a second for each decision, and for how long had
/// they been in sight? Surprises are unfair, and a sea without bites is dull.
/// </summary>
public sealed class Bites : Measure
{
    const int Lives = 4, Minutes = 5, FramesToDecide = 30;
    const float Warning = 1;   // seconds in sight

    readonly List<AIGenericFish> fish = [];
    readonly Dictionary<SceneObject, float> seenSince = [];
    readonly List<float> warnings = [];

    public override string Name => "bites";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in new[] { SharkType.reef, SharkType.mako })
        {
            warnings.Clear();
            var seconds = 0f;
            for (var seed = 1; seed <= Lives; seed++) seconds += Live(shark, seed);
            yield return new($"{shark}: bites by who was in sight for less than {Warning} s", 100.0 * warnings.Count(static one => one < Warning) / warnings.Count, 40, "%");
            yield return new($"{shark}: seconds for each bite", seconds / warnings.Count, 60, "s");
        }
    }

    /// <summary>Its seconds.</summary>
    float Live(SharkType shark, int seed)
    {
        Reset();
        Rng.Seed(seed);
        seenSince.Clear();
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        Hunter.Start().m_reaction = FramesToDecide;
        while (King._FlowManager is not { State: FlowManager.EState.InGame }) Engine.Step();
        GameLogic.ms_player.Wounds.DamageDone += NoteBite;
        while (GameLogic.GameTime < Minutes * 60 && !GameLogic.ms_player.isDead)
        {
            Engine.Step();
            LookAround();
        }
        return GameLogic.GameTime;
    }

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
