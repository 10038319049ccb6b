namespace Brinefang.Bench;

/// <summary>What the powers of the buttons cost, each at work without a pause among 300 creatures.</summary>
public sealed class PowerFrames : Measure
{
    static readonly SharkType[] sharks =
        [SharkType.kraken, SharkType.sharkjira, SharkType.luminite, SharkType.viking, SharkType.ghost, SharkType.mosasaurEvolved, SharkType.xenoEvolved, SharkType.behemoth];

    public override string Name => "powers";

    public override IEnumerable<Reading> Take()
    {
        App.ms_sharkStats = new SceneObject("SharkStats").Add<SharkStats>();
        App.ms_GameStats = new GameStats();
        App.ms_InventoryManager = new InventoryManager();
        App.ms_killManager = new SceneObject("KillManager").Add<KillManager>();
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        new SceneObject("Input").Add<InputManager>();
        for (var i = 0; i < 300; i++) AddFish(i);
        foreach (var shark in sharks)
        {
            var template = Content.Load<SceneObject>($"Prefabs/Sharks/PF_PlayerShark{shark}")!;
            GameLogic.ms_player = template.Instantiate(position: new(0, -50, 0)).Get<Player>()!;
            Swim();
            var alone = InUnits(Swim, rounds: 200);
            yield return new($"{shark}: its power at work", InUnits(Use, rounds: 200) - alone, 1, "U");
            yield return new($"{shark}: garbage of a frame of it", Garbage(Use, rounds: 200), 2048, "bytes");
            EngineObject.DestroyNow(GameLogic.ms_player.Object);
        }
    }

    static void Swim()
    {
        GameLogic.ms_player.healthPower = 100;
        Engine.Step();
    }

    static void Use()
    {
        GameLogic.ms_player.Powers.m_ultimateAbility!.OnActivateAbility();   // nothing happens while it is at work
        Swim();
    }

    /// <summary>Too tough to be eaten, shot or stunned: what is measured is the search.</summary>
    static void AddFish(int number)
    {
        var fish = new SceneObject("Fish") { Layer = GameLogic.layerIndexFish };
        fish.Transform.Position = new(number % 30 - 15, -58 + number / 30 * 1.6f, 0);
        fish.Add<SphereCollider>().Radius = 0.2f;
    }
}
