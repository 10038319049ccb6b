/*
 * Sets up the managers and a player's shark without loading a scene, adds 20 fish and measures
 * frames that are driven by key events. Steer is called once before the readings, so the first key
 * presses are not in them, and is then the measured action itself. The frame count runs on from
 * one reading to the next, so the steering continues where it was.
 */
namespace Brinefang.Bench;

/// <summary>The player's shark, steered to and fro among fish that it can smell but not reach.</summary>
public sealed class SharkFrame : Measure
{
    static readonly Key[] ways = [Key.RightArrow, Key.UpArrow, Key.LeftArrow, Key.DownArrow];
    int frame;

    public override string Name => "shark";

    public override IEnumerable<Reading> Take()
    {
        App.ms_sharkStats = new SceneObject("SharkStats").Add<SharkStats>();
        App.ms_GameStats = new GameStats();
        App.ms_InventoryManager = new InventoryManager();
        App.ms_killManager = new SceneObject("KillManager").Add<KillManager>();
        new SceneObject("Input").Add<InputManager>();
        var template = Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkReef")!;
        GameLogic.ms_player = template.Instantiate(position: new(0, -50, 0)).Get<Player>()!;
        for (var i = 0; i < 20; i++) AddFish(i);
        Steer();

        yield return new("the player's shark, steered and boosting", InUnits(Steer), 0.05, "U");
        yield return new("its garbage", Garbage(Steer), 0, "bytes");
    }

    /// <summary>One frame; a new direction every second, with a boost in every other one.</summary>
    void Steer()
    {
        if (frame % 60 == 0)
        {
            // Adding 3 modulo 4 is one step back, so the key of the last second is let go before
            // the next is pressed. At frame 60 RightArrow is released, UpArrow pressed and the
            // boost ends; at frame 120 LeftArrow follows with the boost on.
            DeviceEvents.Key(ways[(frame / 60 + 3) % 4], false);
            DeviceEvents.Key(ways[frame / 60 % 4], true);
            DeviceEvents.Key(Key.LeftShift, frame / 60 % 2 == 0);
        }
        frame++;
        GameLogic.ms_player.healthPower = 100;
        Engine.Step();
    }

    static void AddFish(int number)
    {
        var fish = new SceneObject("Fish") { Layer = GameLogic.layerIndexFish };
        fish.Transform.Position = new(number - 10, -50, 3);
        fish.Add<Body>().Kinematic = true;
        fish.Add<SphereCollider>();
    }
}
