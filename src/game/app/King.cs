using System.Collections;

namespace Brinefang;

/// <summary>
/// The root that stays: it makes the long-lived managers, boots the game, ticks its flow, and tells everyone when the
/// player leaves and comes back. It stands in the main menu's scene; later copies of it go at once.
/// </summary>
public partial class King : Component
{
    public SceneObject? m_shaderManagerPrefab;
    public SceneObject? m_SoundPlayerPrefab;
    public SceneObject? m_missionAchievementsManagerPrefab;
    public SceneObject? m_settingsSharkStats;

    // What managers find authored; without one they start empty
    public Content_ShopItems? m_settingsShopItems;
    public Content_AccessoriesSets? m_settingsAccessoriesSetData;
    public Content_DailyReward? m_settingsDailyReward;
    public Content_Collectables? m_settingsCollectables;
    public Content_Museum? m_settingsMuseum;
    public Content_IAP? m_settingsIAP;

    sealed class Roots
    {
        public King instance = null!;
        public FlowManager flow = null!;
        public PersistenceManager persistence = null!;
    }

    static readonly PerSession<Roots> roots = new(static () => new());

    bool mInitCompleted;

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

    /// <summary>The root has lived through its first frame.</summary>
    public static bool InitialisationCompleted => _Instance && _Instance.mInitCompleted;

    protected override void OnCreate()
    {
        if (_Instance)
        {
            Destroy(Object);
            return;
        }
        roots.Value.instance = this;
        Object.StayOnLoad();
        SetFrameRate();
        MakeManagers();
        RixManager.Instance.init();
        RixPVPManager.Instance.Init();
    }

    /// <summary>In this order: each may ask those before it.</summary>
    void MakeManagers()
    {
        roots.Value.flow = new FlowManager();
        _CollectablesManager = new CollectablesManager();
        DailyRewardManager.Instance.Init();
        _ShaderManager = MakeLasting<ShaderManager>(m_shaderManagerPrefab);
        _SoundPlayer = MakeLasting<SoundPlayer>(m_SoundPlayerPrefab);
        _SoundPlayer.IsSoundMuted = true;   // until the save tells what the player wants
        _SharkStats = MakeLasting<SharkStats>(m_settingsSharkStats);
        _SharkStats.Init();
        _MissionAchievementsManager = MakeLasting<MissionAchievementsManager>(m_missionAchievementsManagerPrefab);
        _ShopManager = new ShopManager();
        _InventoryManager = new InventoryManager();
        _MuseumManager = new MuseumManager();
        _GameStats = new GameStats();
        _AccessoriesSetManager = new AccessoriesSetManager();
        _AccessoriesSetManager.Init();
        roots.Value.persistence = new PersistenceManager();
    }

    static T MakeLasting<T>(SceneObject? template) where T : Component, new()
    {
        var made = template ? template.Instantiate(position: Vector3.Zero) : new SceneObject(typeof(T).Name);
        made.StayOnLoad();
        return made.GetOrAdd<T>();
    }

    protected override void OnStart()
    {
        Run(Boot());
        mInitCompleted = true;
    }

    static IEnumerator Boot()
    {
        yield return null;
        yield return _FlowManager.LaunchFrontEnd_fromFirstLoading();
    }

    protected override void OnUpdate()
    {
        CheckInactivity();
        _FlowManager.LogicUpdate();
        CountDownDebounces();
        SummerCelebrationUIManager.Instance.upDateFun();
    }
}
