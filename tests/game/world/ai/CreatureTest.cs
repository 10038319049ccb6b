namespace Brinefang.Tests;

/// <summary>Creatures beside a shark that can be hurt, in an endless sea with a camera that looks at them.</summary>
public abstract class CreatureTest : SharkTest
{
    protected static readonly Vector3 Middle = new(0, -50, 0);

    protected CreatureTest()
    {
        SettingConfigManager.Instance.generativepersonswitch = true;   // as the server says
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        App.ms_soundPlayer = new SceneObject("Sounds").Add<SoundPlayer>();
        Play(at: Middle, before: shark => shark.Get<Hunger>()!.m_easyStartDuration = 0);
        var camera = new SceneObject("Camera") { Tag = "MainCamera" };
        camera.Transform.Position = Middle - new Vector3(0, 0, 40);
        camera.Add<Camera>();
        GameLogic.ms_gameCamera = camera.Add<GameCamera>();
        Step(2);
    }

    /// <summary>The camera stands still there.</summary>
    protected static void LookFrom(Vector3 place)
    {
        GameLogic.ms_gameCamera.Enabled = false;
        GameLogic.ms_gameCamera.Transform.Position = place;
        GameLogic.ms_gameCamera.View.Publish();
    }

    /// <summary>A copy of a template, this far from the shark, with its values changed before it wakes up.</summary>
    protected T Make<T>(string template, float x, float y = 0, Action<T>? setUp = null) where T : Component
    {
        var made = Content.Load<SceneObject>("Prefabs/" + template)!
            .Instantiate(position: Shark.position + new Vector3(x, y, 0), before: one => setUp?.Invoke(one.Get<T>()!)).Get<T>()!;
        made.Object.GetOrAdd<PrefabInstance>();
        Step();
        return made;
    }

    /// <summary>What a spawner of boats makes, 100 units to the right.</summary>
    protected static T Launch<T>(string template) where T : Component
    {
        var spawner = Content.Load<SceneObject>("Prefabs/Boats/" + template)!.Instantiate(position: new(100, 0, 0)).Get<Spawner>()!;
        spawner.m_neverDespawn = true;
        spawner.OnActivated();
        Step(3);
        return Scenes.FindByType<T>()!;
    }

    /// <summary>A fish that hangs still and faces the shark from the left.</summary>
    protected AIGenericFish Fish(float distance, Action<AIGenericFish>? setUp = null) => Make<AIGenericFish>("Fish/PF_Barracuda", -distance, 0, fish =>
    {
        fish.m_disableMovement = true;
        setUp?.Invoke(fish);
    });

    protected float Lost(Action during)
    {
        var before = Shark.healthPower;
        during();
        return before - Shark.healthPower;
    }
}
