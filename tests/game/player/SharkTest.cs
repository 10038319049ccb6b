/*
 * Gives the shark tests a small world without the flow of a whole game. The constructor puts fresh
 * managers into the statics of App, Play then makes the shark and publishes it as
 * GameLogic.ms_player, and the helpers press keys, step and place prey. Shark, Body and Clips can
 * be used only after Play, since the shark is null until then.
 */
namespace Brinefang.Tests;

/// <summary>A shark alone in an endless sea, with a player at the keys.</summary>
public abstract class SharkTest : EngineTest
{
    protected SharkStats Stats { get; }
    protected Player Shark { get; private set; } = null!;
    protected Body Body => Shark.cachedRigidbody;
    protected AnimControl Clips => Shark.animControl;

    protected SharkTest()
    {
        App.ms_sharkStats = Stats = new SceneObject("SharkStats").Add<SharkStats>();
        Stats.Current.sharkBoostDrainRate = 0.3f;   // of the bar in a second
        App.ms_GameStats = new GameStats();
        App.ms_InventoryManager = new InventoryManager();
        App.ms_killManager = new SceneObject("KillManager").Add<KillManager>();
        var runs = new SceneObject("Run");
        // Has to come before Add, so that GameLogic is never added to an active object.
        runs.SetActive(false);   // keeps the books, but no time
        App.ms_gameLogic = runs.Add<GameLogic>();
        new SceneObject("Input").Add<InputManager>();
    }

    /// <summary>Starts to play; the shark has its real body, clips and values.</summary>
    protected void Play(SharkType shark = SharkType.reef, Vector3? at = null, Action<Player>? before = null, SceneObject? template = null)
    {
        // Set before the shark is made, so that it starts with the right stats. The type doesn't
        // choose the body: without a template it is the reef shark's.
        Stats.currentShark = shark;
        if (!template) template = Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkReef")!;
        Shark = template.Instantiate(position: at ?? new(0, -50, 0), before: one => before?.Invoke(one.Get<Player>()!)).Get<Player>()!;
        GameLogic.ms_player = Shark;
        Step();
        Shark.Steering.OnLiveEventStart();
    }

    protected static void StepWhile(Func<bool> waiting)
    {
        // Tests the condition first, so nothing is stepped if it is false already. After 300
        // steps, or 5 seconds, the test fails instead of hanging.
        for (var frame = 0; waiting(); frame++)
        {
            Assert.True(frame < 300, "Nothing came of it");
            Step();
        }
    }

    protected static void Hold(params Key[] keys)
    {
        foreach (var key in keys) DeviceEvents.Key(key, true);
    }

    protected static void Release(params Key[] keys)
    {
        foreach (var key in keys) DeviceEvents.Key(key, false);
    }

    /// <summary>Something that hangs in the water and can be eaten.</summary>
    protected static Edible Prey(Vector3 at, Action<Edible>? setUp = null)
    {
        var prey = new SceneObject("Prey") { Layer = GameLogic.layerIndexFish };
        prey.Transform.Position = at;
        // Kinematic, so neither gravity nor a push moves it from its place.
        prey.Add<Body>().Kinematic = true;
        prey.Add<SphereCollider>();
        var kind = prey.Add<TypeAttributes>();
        (kind.ID, kind.m_species) = (TypeAttributes.TypeID.sardine, [TypeAttributes.Species.fish]);
        prey.Add<PrefabInstance>();
        var edible = prey.Add<Edible>();
        // Runs last, when all components are in place for it to change.
        setUp?.Invoke(edible);
        return edible;
    }

    protected static Vector3 Up(float speed) => new(0, speed, 0);
}
