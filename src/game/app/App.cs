namespace Brinefang;

/// <summary>
/// The root of a run: it makes the managers of the run and is where gameplay code finds them. Between runs what these
/// names hold is destroyed, so it counts as absent.
/// </summary>
public partial class App : Component
{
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
}
