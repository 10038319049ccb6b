namespace Brinefang.Tests;

/// <summary>The managers of a run and a camera over an empty sea.</summary>
public abstract class RunTest : EngineTest
{
    protected static SpawnerManager Manager => App.ms_spawnerManager;

    protected RunTest()
    {
        SettingConfigManager.Instance.generativepersonswitch = true;   // as the server says
        App.ms_sharkStats = Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Instantiate().Get<SharkStats>()!;
        App.ms_sharkStats.Init();
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        App.ms_killManager = new SceneObject("KillManager").Add<KillManager>();
        Manager.m_debugInstantRespawn = false;
        App.ms_GameStats = new GameStats();
        App.ms_gameLogic = Drawer().Add<GameLogic>();
        var shark = new SceneObject("Shark");
        shark.Add<Body>();
        GameLogic.ms_player = shark.Add<Player>();
        GameLogic.ms_player.Enabled = false;   // there, but nobody plays
        GameLogic.ms_player.SharkType = SharkType.reef;
        GameLogic.ms_player.eater = Mouth();
        var camera = new SceneObject("Camera") { Tag = "MainCamera" };
        camera.Add<Camera>();
        GameLogic.ms_gameCamera = camera.Add<GameCamera>();
        GameLogic.ms_gameCamera.Enabled = false;   // looks where the tests want it to
        GameLogic.ms_gameCamera.hasInitialized = true;
        LookAt(0);
    }

    /// <summary>The screen shows about 47 units of the sea, and things live in twice as much.</summary>
    protected static void LookAt(float x, float y = 0)
    {
        GameLogic.ms_gameCamera.Transform.Position = new Vector3(x, y, -50);
        GameLogic.ms_gameCamera.View.Publish();
    }

    /// <summary>An object that can be copied like a template: it sleeps below a switched-off one.</summary>
    protected static SceneObject Template(TypeAttributes.TypeID type, string name = "PF_Thing", Action<SceneObject>? add = null)
    {
        var template = new SceneObject(name, Drawer());
        template.Add<TypeAttributes>().ID = type;
        template.Add<Edible>();
        add?.Invoke(template);
        return template;
    }

    /// <summary>What lies here has not been made yet.</summary>
    protected static SceneObject Drawer()
    {
        var drawer = new SceneObject("Drawer");
        drawer.SetActive(false);
        return drawer;
    }

    protected static T Place<T>(SceneObject template, float x, Action<T>? setUp = null) where T : Spawner, new()
    {
        var place = new SceneObject("Spawner");
        place.SetActive(false);
        place.Transform.Position = new Vector3(x, 0, 0);
        var spawner = place.Add<T>();
        spawner.m_spawnObject = template;
        setUp?.Invoke(spawner);
        place.SetActive(true);
        return spawner;
    }

    /// <summary>A mouth that bites for the player, or for itself.</summary>
    protected static Eater Mouth(bool isPlayer = true, Vector3 place = default)
    {
        var eater = new SceneObject("Mouth").Add<Eater>();
        eater.Transform.Position = place;
        eater.Init(eater.Transform, eater.Transform, eater.Transform, emitsBlood: false, isPlayer, null, null);
        return eater;
    }

    protected static KillAccumulator Kills() => new(Vector3.Zero, 0, isBite: true);

    protected static List<SpawnedObject> Living => Scenes.FindAllByType<SpawnedObject>();
}
