namespace Brinefang.Bench;

/// <summary>
/// What the powers of all sharks cost among 300 creatures, each at work without a pause: that of the button, of the boost and of
/// the gold rush.
/// </summary>
public sealed class PowerFrames : RunMeasure
{
    const int Crowd = 300;
    const double MostMedians = 5;

    static Vector3 place;

    static Player Shark => GameLogic.ms_player;

    public override string Name => "powers";

    public override IEnumerable<Reading> Take()
    {
        foreach (var (shark, template) in SharkRecords.Of(static _ => true).Select(static one => (one.sharkType, one.modelPrefab!)).ToArray())
        {
            Play(template);
            var uses = Uses().ToArray();
            if (uses.Length == 0) continue;
            var alone = InUnits(Swim, rounds: 200);
            foreach (var (kind, use) in uses)
            {
                Play(template);
                yield return new($"{shark}, {kind}: at work", InUnits(use, rounds: 200) - alone, 1, "U");
                yield return new($"{shark}, {kind}: garbage of a frame", Garbage(use, rounds: 200), 2048, "bytes");
            }
            foreach (var (kind, use) in uses)
                yield return new($"{shark}, {kind}: slowest frame in a living sea", SlowestFrame(() => PlayInRun(shark), use, MostMedians), MostMedians, "medians");
        }
    }

    static void PlayInRun(SharkType shark)
    {
        StartRun(shark);
        place = Shark.position;
        GatherCrowd(Crowd);
        Memory.Compact();   // as after loading: else what the crowd's making has left is collected while the power is at work
        for (var i = 0; i < 60; i++) Swim();
    }

    static void Play(SceneObject template)
    {
        Reset();
        place = new(0, -50, 0);
        App.ms_sharkStats = new SceneObject("SharkStats").Add<SharkStats>();
        App.ms_GameStats = new GameStats();
        App.ms_InventoryManager = new InventoryManager();
        App.ms_killManager = new SceneObject("KillManager").Add<KillManager>();
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        new SceneObject("Input").Add<InputManager>();
        for (var i = 0; i < Crowd; i++) AddFish(i);
        GameLogic.ms_player = template.Instantiate(position: place).Get<Player>()!;
        Swim();
    }

    static IEnumerable<(string Kind, Action Use)> Uses()
    {
        // Nothing happens while it is at work
        if (Shark.Powers.m_ultimateAbility) yield return ("button", static () => { Shark.Powers.m_ultimateAbility!.OnActivateAbility(); Swim(); });
        if (Shark.Powers.m_ability) yield return ("boost", static () => { Shark.Powers.m_ability!.SetAbility(true); Swim(); });
        if (Shark.Powers.m_goldRushAbility || Shark.Object.GetInChildren<IRushPower>(inactiveToo: true) is not null) yield return ("rush", Rush);
    }

    static void Rush()
    {
        Shark.GoldRush.GoldRushDuration = float.MaxValue;
        if (!Shark.GoldRush.IsGoldRush) GameLogic.playerScore += 10_000_000;
        Swim();
    }

    /// <summary>It never gets away, tired or hungry.</summary>
    static void Swim()
    {
        Shark.healthPower = 100;
        Shark.Boost.boostPower = Boost.m_boostPowerMax;
        Shark.Transform.Position = place;
        Shark.cachedRigidbody.Velocity = new(4, 0, 0);
        Engine.Step();
    }

    /// <summary>Too tough to be eaten, shot or stunned: what is measured is the search.</summary>
    static void AddFish(int number)
    {
        var fish = new SceneObject("Fish") { Layer = GameLogic.layerIndexFish };
        fish.Transform.Position = new(number % 30 - 15, -58 + number / 30 * 1.6f, 0);
        fish.Add<SphereCollider>().Radius = 0.2f;
    }
}
