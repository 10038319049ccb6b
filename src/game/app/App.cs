namespace Brinefang;

/// <summary>
/// The root of a run: it makes the managers of the run and is where gameplay code finds them. Between runs what these
/// names hold is destroyed, so it counts as absent.
/// </summary>
public partial class App : Component
{
    public SceneObject? m_spawnerManagerPrefab;
    public SceneObject? m_gameLogicPrefab;
    public SceneObject? m_killManagerPrefab;
    public SceneObject? m_particleManagerPrefab;

    sealed class Slots
    {
        public App instance = null!;
        public GameLogic gameLogic = null!;
        public SpawnerManager spawnerManager = null!;
        public KillManager killManager = null!;
        public ParticleManager particleManager = null!;
        public SharkStats sharkStats = null!;
        public ShaderManager shaderManager = null!;
        public MissionAchievementsManager missionAchievementsManager = null!;
        public GameStats gameStats = null!;
        public InventoryManager inventoryManager = null!;
        public SoundPlayer soundPlayer = null!;
    }

    static readonly PerSession<Slots> slots = new(static () => new());

    /// <summary>Absent while no run is loaded.</summary>
    public static ref App ms_instance => ref slots.Value.instance;

    public static ref GameLogic ms_gameLogic => ref slots.Value.gameLogic;
    public static ref SpawnerManager ms_spawnerManager => ref slots.Value.spawnerManager;
    public static ref KillManager ms_killManager => ref slots.Value.killManager;
    public static ref ParticleManager ms_particleManager => ref slots.Value.particleManager;
    public static ref SharkStats ms_sharkStats => ref slots.Value.sharkStats;
    public static ref ShaderManager ms_shaderManager => ref slots.Value.shaderManager;
    public static ref MissionAchievementsManager ms_missionAchievementsManager => ref slots.Value.missionAchievementsManager;
    public static ref GameStats ms_GameStats => ref slots.Value.gameStats;
    public static ref InventoryManager ms_InventoryManager => ref slots.Value.inventoryManager;
    public static ref SoundPlayer ms_soundPlayer => ref slots.Value.soundPlayer;

    /// <summary>A reason to skip costly effects.</summary>
    public static bool LowOrMediumDevice => King._Instance && PlatformUtils.Instance.m_deviceType < PlatformUtils.DeviceType.high;

    protected override void OnCreate()
    {
        if (ms_instance)
        {
            Destroy(Object);
            return;
        }
        if (!King._Instance) return;   // somebody looks at the sea alone
        ms_instance = this;
        pause.Value.reasons.Clear();
        RemoveWorldOfOtherTiers();
        King.SetFrameRate();
        TakeLastingManagers(King._Instance);
        ms_spawnerManager = Make<SpawnerManager>(m_spawnerManagerPrefab);
        ms_gameLogic = Make<GameLogic>(m_gameLogicPrefab);   // finds the spawner manager, but none of those below
        ms_killManager = Make<KillManager>(m_killManagerPrefab);
        ms_particleManager = Make<ParticleManager>(m_particleManagerPrefab);
        Scenes.LoadSlowly("Effects", beside: true);
    }

    protected override void OnUpdate() => SweepPauseStack();

    protected override void OnDestroy()
    {
        if (ms_instance == this) pause.Value.reasons.Clear();
    }

    static void RemoveWorldOfOtherTiers()
    {
        foreach (var piece in Scenes.FindAllByType<RunTimeWorldSplitter>())
            if (piece && !piece.KeptOn(PlatformUtils.Instance.m_deviceType)) DestroyNow(piece.Object);
    }

    static void TakeLastingManagers(King king)
    {
        ms_sharkStats = king._SharkStats;
        ms_shaderManager = king._ShaderManager;
        ms_missionAchievementsManager = king._MissionAchievementsManager;
        ms_GameStats = king._GameStats;
        ms_InventoryManager = king._InventoryManager;
        ms_soundPlayer = king._SoundPlayer;
    }

    static T Make<T>(SceneObject? template) where T : Component, new()
    {
        if (!template) return new SceneObject(typeof(T).Name).Add<T>();
        return template.Instantiate(position: Vector3.Zero, rotation: Quaternion.Identity).Get<T>()!;
    }
}
