using System.Collections;

namespace Brinefang;

/// <summary>
/// The root that stays: it makes the long-lived managers, boots the game, ticks its flow, and tells everyone when the
/// player leaves and comes back. It stands in the main menu's scene; later copies of it go at once.
/// </summary>
public partial class King : Component
{
    const int BlockedFrames = 7;   // one click or press is for one screen only, however many ask for it in the next frames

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

    /// <summary>Absent before the main menu was first loaded.</summary>
    [PerSession] public static partial King _Instance { get; private set; }
    [PerSession] public static partial FlowManager _FlowManager { get; private set; }
    [PerSession] public static partial PersistenceManager _PersistenceManager { get; private set; }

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

    [PerSession] public static partial Presence Presence { get; }

    /// <summary>The root has lived through its first frame.</summary>
    public static bool InitialisationCompleted => _Instance && _Instance.mInitCompleted;
    bool mInitCompleted;

    [PerSession] static partial int backButtonFrames { get; set; }
    [PerSession] static partial int buttonClickFrames { get; set; }

    protected override void OnCreate()
    {
        if (_Instance)
        {
            Destroy(Object);
            return;
        }
        _Instance = this;
        Object.StayOnLoad();
        SetFrameRate();
        MakeManagers();
        RixManager.Instance.init();
        RixPVPManager.Instance.Init();
    }

    /// <summary>In this order: each may ask those before it.</summary>
    void MakeManagers()
    {
        _FlowManager = new FlowManager();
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
        _PersistenceManager = new PersistenceManager();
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
        yield return _FlowManager.Boot.LaunchFrontEnd_fromFirstLoading();
    }

    protected override void OnUpdate()
    {
        Presence.CheckInactivity();
        _FlowManager.LogicUpdate();
        CountDownDebounces();
        SummerCelebrationUIManager.Instance.upDateFun();
    }

    protected override void OnDestroy()
    {
        if (_Instance == this) _PersistenceManager.FinishWriting();
    }

    protected override void OnAppPause(bool paused)
    {
        if (mInitCompleted) Presence.OnAppPause(paused);
    }

    protected override void OnAppQuit()
    {
        if (mInitCompleted) Presence.OnAppQuit();
    }

    /// <summary>Buttons ask this first, and do nothing when it is true. Clicking on and on keeps the block alive.</summary>
    public static bool ShouldIgnoreButtonClick()
    {
        if (buttonClickFrames++ != 0) return true;
        buttonClickFrames = BlockedFrames;
        return false;
    }

    public static bool IsButtonClickInProcess() => buttonClickFrames != 0;

    /// <summary>True for the first screen that asks after a press.</summary>
    public static bool IsBackButtonPressed()
    {
        if (backButtonFrames != 0 || !InputManager.Instance.IsCancelDown() || (GUIRoot.Instance && GUIRoot.Instance.IsSpinnerEnabled())) return false;
        backButtonFrames = BlockedFrames;
        return true;
    }

    static void CountDownDebounces()
    {
        if (backButtonFrames > 0) backButtonFrames--;
        if (buttonClickFrames > 0) buttonClickFrames--;
    }

    /// <summary>Writes the save now.</summary>
    public static void SaveGame(bool uploadToCloudNOW)
    {
        if (!QuickStart.Playing) _PersistenceManager.SaveNow(uploadToCloudNOW, null);
    }

    /// <summary>Calls back after some seconds of game time, or of real time.</summary>
    public static void Wait(float seconds, Action callback, bool ignoreTimescale) => _Instance.Delay(seconds, callback, realTime: ignoreTimescale);

    /// <summary>60 pictures a second on computers; elsewhere 30, unless the player may choose and wants more.</summary>
    public static void SetFrameRate() => Device.TargetPictures = PlatformUtils.Instance.IsAndroidPC || Wants60() ? 60 : 30;

    static bool Wants60()
    {
        if (!GameProgress.BizLogic.m_frameRateEnabled) return false;
        if (PlatformUtils.Instance.m_deviceType < GameProgress.BizLogic.m_frameRateMinDeviceType) return false;
        if (!GameProgress.BizLogic.m_frameRateChanged)
        {
            if (GameProgress.BizLogic.m_frameRateSet60fpsByDefault) GameProgress.BizLogic.m_frameRateAt60fps = true;
            if (GameProgress.BizLogic.m_frameRateSet30fpsByDefault) GameProgress.BizLogic.m_frameRateAt60fps = false;
        }
        return GameProgress.BizLogic.m_frameRateAt60fps;
    }

    /// <summary>The dialog, or the website where older versions are sent.</summary>
    public static void OpenCustomerSupport()
    {
        if (!GameProgress.BizLogic.m_enabledContactButton) return;
        if (!GameProgress.BizLogic.m_forceContactUsWebsite || IsNewerThan(GameProgress.BizLogic.m_forceContactUsWebsiteUntilVersion))
            TrevCustomerSupport.Instance.ShowDialog();
        else if (GameProgress.BizLogic.m_contactUsURL != "") Device.OpenAddress(GameProgress.BizLogic.m_contactUsURL);
    }

    static bool IsNewerThan(string version) => Version.TryParse(version, out var limit) && Version.Parse(AppConfig.bundleVersion) > limit;

    /// <summary>The way to a newer version of the game. This edition only ends the game.</summary>
    public static void OpenStoreToInstallBrin() => quitGame();

    public static void quitGame()
    {
        GUIRoot.Instance.SetSpinner(true);
        Device.Quit();
    }
}
