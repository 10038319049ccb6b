namespace Brinefang;

/// <summary>
/// The run, from the first frame of play to the last account: its parts, and the score, coins and distances that everything
/// reads and writes by these names.
/// </summary>
public partial class GameLogic : Component
{
    const float SecondsBetweenReleases = 300;
    const float SecondsBetweenBackups = 20;
    public const float InvalidGroundHeight = float.NegativeInfinity;

    public CameraArea CameraArea = new();
    public Tide Tide = new();
    readonly RunClock clock = new();
    float ms_freeCounter = SecondsBetweenReleases;
    float m_runProgressTimer;
    internal AnalyticsFPSHeatmapRunner frameRates = null!;

    public GameLogic() => End = new(this);

    public EndOfRun End { get; }
    public SlowMotion SlowMotion { get; } = new();

    /// <summary>Scores this run for the current live event; null without one.</summary>
    public LiveEventSession? m_liveEventSession { get; private set; }

    /// <summary>The books of this run are closed.</summary>
    [PerSession] public static partial bool IsGameOver { get; set; }

    [PerSession] public static partial Player ms_player { get; set; }
    [PerSession] public static partial GameCamera ms_gameCamera { get; set; }

    /// <summary>Null when the run has none.</summary>
    [PerSession] public static partial BabyShark[]? ms_babySharks { get; private set; }

    /// <summary>Seconds of play in this run; slow motion counts half.</summary>
    [PerSession] public static partial float GameTime { get; set; }
    [PerSession] public static partial Dictionary<AreaTransitionManager.Area, float> m_areaGameTimes { get; }

    /// <summary>Victims that the player ate or killed.</summary>
    [PerSession] public static partial int numEats { get; set; }

    [PerSession] public static partial int m_sessionStandardCurrency { get; set; }
    [PerSession] public static partial int m_sessionPremiumCurrency { get; set; }

    /// <summary>The two balances above are those of a run that is still going on.</summary>
    [PerSession] public static partial bool isSessionCurrencyValid { get; set; }

    [PerSession] public static partial float m_sessionStartGrowth { get; set; }
    [PerSession] public static partial int m_sessionStartScore { get; set; }
    [PerSession] public static partial int m_sessionStartSurvivalTime { get; set; }

    /// <summary>What ended the run: one of `VelkAnalytics.KILLED_BY`, or the kind of the attacker.</summary>
    [PerSession("")] public static partial string m_KilledBy { get; set; }

    [PerSession] public static partial int mNumSaveMeDone { get; set; }
    [PerSession] public static partial int mNumSaveMeDoneWithGems { get; set; }
    [PerSession] public static partial int mNumSaveMeDoneWithVideoAds { get; set; }
    [PerSession] public static partial int mNumSaveMeDoneWithFreeContinue { get; set; }

    [PerSession] public static partial bool gotFootballGem { get; set; }

    /// <summary>The player likes blood.</summary>
    [PerSession] public static partial bool m_extraGore { get; private set; }
    public static float BloodEmissionRate => m_extraGore ? 2 : 1;
    public static bool reasonableGore => m_extraGore && ms_player.GoldRush.IsGoldRush;

    /// <summary>The surface of the water, in units above the middle of the sea.</summary>
    [PerSession] public static partial float WaterHeight { get; set; }

    static readonly PerSession<Accessory.GameplayEffects> worn = new(static () => new() { m_pointsMultiplier = 1, m_gold = 1, m_survivalBonus = 1 });

    /// <summary>The summed modifiers of everything that the shark wears in this run.</summary>
    public static Accessory.GameplayEffects m_accessoryEffects => worn.Value;

    [PerSession] static partial int score { get; set; }
    [PerSession] static partial Distance swum { get; }
    [PerSession] static partial Distance travelled { get; }

    public static int playerScore
    {
        get => score;
        set
        {
            score = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetScore(value);
        }
    }

    /// <summary>Under water, in units.</summary>
    public static float distSwamThisTime
    {
        get => swum.Units;
        set => CountForLiveEvent("MetersSwam", swum.MoveTo(value));
    }

    public static float distTravelledThisTime
    {
        get => travelled.Units;
        set
        {
            var gained = travelled.MoveTo(value);
            if (gained > 0) MissionEventManager.FireTravelEvent(gained);
            CountForLiveEvent("MetersTravelled", gained);
        }
    }

    /// <summary>The travelled distance goes on from run to run; only its gains count.</summary>
    static void StartAfresh(GameStats lifetime)
    {
        GameTime = 0;
        swum.Reset();
        numEats = score = m_sessionStandardCurrency = m_sessionPremiumCurrency = 0;
        mNumSaveMeDone = mNumSaveMeDoneWithGems = mNumSaveMeDoneWithVideoAds = mNumSaveMeDoneWithFreeContinue = 0;
        m_areaGameTimes.Clear();
        isSessionCurrencyValid = true;
        gotFootballGem = false;
        m_sessionStartScore = lifetime.GetStat(GameStats.StatsType.highestScore);
        m_sessionStartSurvivalTime = lifetime.GetStat(GameStats.StatsType.bestSurvivalTime);
    }

    internal static bool SharkAlive => ms_player && !ms_player.isDead;

    protected override void OnCreate()
    {
        FindSharkAndCamera();
        StartAfresh(App.ms_GameStats);
        App.ms_missionAchievementsManager.SetMissionsSystemEnabled(true);
        King._Instance._MuseumManager.ResetIsNewForAllFish();
        _ = CoinsDealer.Instance;   // there before the first coin flies
        m_extraGore = App.ms_InventoryManager.IsEnabled("Blood Bath");
        Projectile.ResetPersistantLives();
        Areas.EnterArea(AreaTransitionManager.Area.MainMap);
        frameRates = Object.GetOrAdd<AnalyticsFPSHeatmapRunner>();
        OpenLiveEventSession();
    }

    void FindSharkAndCamera()
    {
        var camera = Scenes.FindByTag("MainCamera");
        if (camera && camera.Get<GameCamera>() is { } gameCamera) ms_gameCamera = gameCamera;
        var shark = Scenes.FindByTag("Player");
        if (shark && shark.Get<Player>() is { } player)
        {
            ms_player = player;
            shark.SetActive(false);   // until play begins
        }
        ms_babySharks = FindBabySharks();
    }

    static BabyShark[]? FindBabySharks()
    {
        var tagged = Scenes.FindAllByTag("BabyShark");
        if (tagged.Count == 0) return null;
        var found = new List<BabyShark>();
        foreach (var one in tagged)
            if (one.Get<BabyShark>() is { } baby) found.Add(baby);
            else VelkLogger.LogError($"Got an object tagged with BabyShark but without the component: {one.Name}");
        return [.. found];
    }

    void OpenLiveEventSession()
    {
        if (LiveEventsManager.Instance.CurrentLiveEvent is { Active: true } liveEvent)
        {
            var session = new LiveEventSession(liveEvent);
            session.BeginSession();
            if (liveEvent.MeetsParticipationRequirements) m_liveEventSession = session;
            else session.EndSession();
        }
        LiveEventsManager.Instance.RefreshConfigEvents();
    }

    protected override void OnStart()
    {
        IsGameOver = false;
        AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
        CameraArea.SetCurrentAreaClampBounds(Areas.currentArea);
    }

    protected override void OnUpdate()
    {
        ReleaseMemoryNowAndThen();
        if (!IsGameOver) clock.Tick();   // a goal that it would reach behind the results could pay nobody any more
        if (SharkAlive) m_liveEventSession?.AddTime(Clock.Delta);
        RunKind.Now.Tick();
        BackUpNowAndThen();
        GameTriggersManager.Instance.UpdateGameEvents();
    }

    protected override void OnDestroy()
    {
        AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;
        if (App.ms_missionAchievementsManager) App.ms_missionAchievementsManager.SetMissionsSystemEnabled(false);
        WaterHeight = 0;
    }

    static AreaTransitionManager Areas => AreaTransitionManager.Instance!;

    void HandleCurrentAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change) =>
        CameraArea.SetCurrentAreaClampBounds(change.NewValue);

    void ReleaseMemoryNowAndThen()
    {
        ms_freeCounter -= Clock.Delta;
        if (ms_freeCounter > 0) return;
        ms_freeCounter = SecondsBetweenReleases;
        Memory.Release();
    }

    internal static void PlayJingle(SoundPlayer.SoundEffect jingle)
    {
        if (ms_gameCamera) Signals.PlayFrom(ms_gameCamera.Sound.jingleSource, jingle);
    }

    /// <summary>What the run has brought so far is kept, in case the program ends in its middle.</summary>
    void BackUpNowAndThen()
    {
        if (King._FlowManager.State != FlowManager.EState.InGame || App.paused || !SharkAlive) return;
        m_runProgressTimer -= Clock.Delta;
        if (m_runProgressTimer > 0) return;
        m_runProgressTimer = SecondsBetweenBackups;
        RunRecovery.BackupGameRunProgress(m_sessionStandardCurrency, m_sessionPremiumCurrency, waitForDisk: false);
    }

    static void CountForLiveEvent(string key, int count)
    {
        if (count > 0 && App.ms_gameLogic) App.ms_gameLogic.m_liveEventSession?.AddGenericEvent(key, count);
    }

    /// <summary>Points with the accessories' factor, rounded up.</summary>
    public static int GetAccessoryScaledPoints(int points) => (int)MathF.Ceiling(points * m_accessoryEffects.m_pointsMultiplier);

    /// <summary>The player has eaten or killed something.</summary>
    public static void IncrementNumEats(Edible.DeathCause causeOfDeath)
    {
        numEats++;
        App.ms_GameStats.AddToStat(GameStats.StatsType.totalEats, 1);
        App.ms_GameStats.Raise(GameStats.StatsType.mostEats, numEats);
        CountForLiveEvent("NumKills", 1);
        if (causeOfDeath == Edible.DeathCause.Eaten) CountForLiveEvent("NumEats", 1);
    }

    /// <summary>The height of the ground below a point, or <see cref="InvalidGroundHeight"/>.</summary>
    public static float GetGroundHeight(Vector3 from, float maxDistance) =>
        Physics.Ray(from, -Vector3.UnitY, out var hit, maxDistance, layerBitDefault, triggers: false) ? hit.Point.Y : InvalidGroundHeight;
}
