/*
 * Builds the same sea twice, bare and worn, and reports how much longer the worn frame takes. Sea
 * sets up the managers, the player and the fish at once and returns an action that runs a single
 * frame, so building is not part of what is timed. The garbage reading covers the whole worn
 * frame, not the difference.
 */
namespace Brinefang.Bench;

/// <summary>Four baby sharks, a laser hat and a vortex that look for prey among 300 fish, against the same sea without them.</summary>
public sealed class WornFrame : Measure
{
    const int Fish = 300;

    public override string Name => "worn";

    public override IEnumerable<Reading> Take()
    {
        var bare = InUnits(Sea(worn: false));
        // The bare sea has to go first, or its fish and player would be in the worn frame too.
        Reset();
        var frame = Sea(worn: true);
        yield return new("babies, laser and vortex looking for prey among 300 fish", InUnits(frame) - bare, 0.5, "U");
        yield return new("garbage of the whole frame", Garbage(frame), 2048, "bytes");
    }

    static Action Sea(bool worn)
    {
        App.ms_sharkStats = new SceneObject("SharkStats").Add<SharkStats>();
        App.ms_GameStats = new GameStats();
        App.ms_InventoryManager = new InventoryManager();
        App.ms_killManager = new SceneObject("KillManager").Add<KillManager>();
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        new SceneObject("Input").Add<InputManager>();
        CameraView.screenWorldBoundsFast.Set(0, -50, 60, 34);
        CameraView.keepAliveWorldBoundsFast.Set(0, -50, 120, 68);
        // The worn action dereferences Gear.vortex, so the accessories are listed before the
        // player is made.
        if (worn)
            foreach (var item in (string[])["Laser", "Vortex250"])
                App.ms_InventoryManager.m_inGameAccessoryRefs.Add(Content.Load<Accessory>("Prefabs/Accessories/PF_" + item)!);
        GameLogic.ms_player = Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkReef")!.Instantiate(position: new(0, -50, 0)).Get<Player>()!;
        for (var i = 0; i < Fish; i++) AddFish(i);
        // The condition includes worn, so the bare sea gets no babies; the others stand at x from
        // -2 to 1.
        for (var i = 0; worn && i < 4; i++) Content.Load<SceneObject>("Prefabs/Accessories/PF_BabyReef")!.Instantiate(position: new(i - 2, -52, -3));
        Engine.Step();
        return () =>
        {
            // Refilled before each step, so that a long measurement doesn't run the player's
            // health down.
            GameLogic.ms_player.healthPower = 100;
            if (worn) GameLogic.ms_player.Gear.vortex!.RequestEnable();
            Engine.Step();
        };
    }

    /// <summary>Everyone looks at them, but nobody can hurt them, so that each frame costs the same.</summary>
    static void AddFish(int number)
    {
        var fish = new SceneObject("Fish") { Layer = GameLogic.layerIndexFish };
        // Rows of 30, two units apart: fish 47 is at x = 17 - 15 = 2 and, by whole-number
        // division, y = -60 + 1 * 2 = -58.
        fish.Transform.Position = new(number % 30 - 15, -60 + number / 30 * 2, 3);
        fish.Add<Body>().Kinematic = true;
        fish.Add<SphereCollider>();
        fish.Add<PrefabInstance>();
    }
}
