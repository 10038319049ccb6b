using System.Collections;

namespace Brinefang;

/// <summary>The root that stays: it owns the long-lived managers and ticks the flow of the game.</summary>
public partial class King : Component
{
    public SceneObject? m_shaderManagerPrefab;
    public SceneObject? m_missionAchievementsManagerPrefab;
    public SceneObject? m_SoundPlayerPrefab;

    sealed class Roots
    {
        public King instance = null!;
        public FlowManager flow = null!;
        public PersistenceManager persistence = null!;
    }

    static readonly PerSession<Roots> roots = new(static () => new());

    /// <summary>Absent before the main menu was first loaded.</summary>
    public static King _Instance => roots.Value.instance;
    public static FlowManager _FlowManager => roots.Value.flow;
    public static PersistenceManager _PersistenceManager => roots.Value.persistence;

    public CollectablesManager _CollectablesManager { get; private set; } = null!;
    public ShaderManager _ShaderManager { get; private set; } = null!;
    public SoundPlayer _SoundPlayer { get; private set; } = null!;
    public SharkStats _SharkStats { get; private set; } = null!;
    public MissionAchievementsManager _MissionAchievementsManager { get; private set; } = null!;
    public ShopManager _ShopManager { get; private set; } = null!;
    public InventoryManager _InventoryManager { get; private set; } = null!;
    public MuseumManager _MuseumManager { get; private set; } = null!;
    public GameStats _GameStats { get; private set; } = null!;
    public AccessoriesSetManager _AccessoriesSetManager { get; private set; } = null!;

    public static bool InitialisationCompleted => _Instance && _Instance.started;

    bool started;

    /// <summary>Writes the save now.</summary>
    public static void SaveGame(bool uploadToCloudNOW) { }

    /// <summary>Calls back after some seconds of game time, or of real time.</summary>
    public static void Wait(float seconds, Action callback, bool ignoreTimescale) => _Instance.Delay(seconds, callback, ignoreTimescale);

    public static void SetFrameRate() { }
    public static void UserInactivityReset() { }
    public static void OpenCustomerSupport() { }

    /// <summary>The way to a newer version of the game. This edition only ends the game.</summary>
    public static void OpenStoreToInstallBrin() => quitGame();
    public static void quitGame() => Device.Quit();

    protected override void OnCreate()
    {
        if (_Instance)
        {
            Destroy(Object);
            return;
        }
        roots.Value.instance = this;
        Object.StayOnLoad();
        roots.Value.flow = new FlowManager();
        _CollectablesManager = new CollectablesManager();
        _ShopManager = new ShopManager();
        _InventoryManager = new InventoryManager();
        _MuseumManager = new MuseumManager();
        _GameStats = new GameStats();
        _AccessoriesSetManager = new AccessoriesSetManager();
        roots.Value.persistence = new PersistenceManager();
    }

    protected override void OnStart()
    {
        Run(Boot());
        started = true;
    }

    static IEnumerator Boot()
    {
        yield return null;
        yield return _FlowManager.LaunchFrontEnd_fromFirstLoading();
    }

    protected override void OnUpdate() => _FlowManager.LogicUpdate();
}
