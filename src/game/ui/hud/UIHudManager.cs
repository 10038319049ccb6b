namespace Brinefang;

/// <summary>
/// The HUD of a run. Gameplay pushes what it knows into it; it shows that, turns keys into pause, map and missions, and
/// offers to save a dying shark. It lives as long as its run.
/// </summary>
public partial class UIHudManager : Component
{
    const float m_scoreFlashDuration = 0.2f;
    const float SecondsBetweenTimes = 1;

    public UIHud m_hud = null!;
    public UICurrency m_credits = null!;
    public ScreenMessage m_screenMessage = null!;
    public SharkDeath m_saveMe = null!;
    public SceneObject m_moonRushEffect = null!;
    public MobileInput? m_mobileInput;
    public UIHudSharkInvaders? m_uiSharkInvader;

    sealed class Shared { public UIHudManager? instance; public bool appWasPaused; }

    static readonly PerSession<Shared> shared = new(static () => new());

    MapManager m_mapManager = null!;
    SharkType m_sharkType;
    int m_level, m_maxLevel;
    float m_updateTimeCoolDown, m_scoreFlashTimer;
    bool m_showScore = true, mHudShown;

    /// <summary>Absent outside a run.</summary>
    [Living]
    public static UIHudManager Instance => shared.Value.instance ? shared.Value.instance : null!;

    /// <summary>The texts over the sea; none outside a run.</summary>
    [Living]
    public static ScreenMessage? ScreenMessage => Instance ? Instance.m_screenMessage : null;

    /// <summary>The player was away: the running game pauses.</summary>
    public static bool AppWasPaused { get => shared.Value.appWasPaused; set => shared.Value.appWasPaused = value; }

    static Player? Shark => GameLogic.ms_player;

    protected override void OnCreate()
    {
        shared.Value.instance = this;
        AppWasPaused = false;
        m_mapManager = new MapManager();
        m_hud.ShowRecordButton(false);
        ActivateMoonRushEffect(false);
        if (CurrencyManager.Instance) CurrencyManager.Instance.HideUICurrency();
        if (PlatformUtils.HasMargins) CoverMargins();
        ShowMissionsButton(true);
        if (PVPUIManager.isPVP) RixUIHud.createOnMenu(m_hud.m_time, m_hud.SetTime);
        GUIRoot.SetBottom(Get<UiRect>()!, 60);
        HangUpKillIcon();
    }

    /// <summary>The menu layer keeps out of the screen's margins; the effect covers them, too.</summary>
    void CoverMargins()
    {
        var scale = GUIRoot.Instance.GetMenuLayerScale();
        m_moonRushEffect.Transform.LocalScale = new Vector3(2.01f - scale.X, 2 - scale.Y, 2 - scale.Z);
    }

    protected override void OnStart()
    {
        if (!App.ms_sharkStats) return;
        var sharks = App.ms_sharkStats;
        m_sharkType = sharks.currentShark;
        var stats = sharks.GetStats(m_sharkType);
        m_maxLevel = stats.maxNumLevels;
        m_hud.SetHealthBarSize(sharks.Current.sharkHealth);
        m_hud.SetBoostBarSize(stats.boostTimeMax);
        if (Shark is var shark && shark)
        {
            m_hud.SetHealth(shark.healthPower);
            m_hud.SetBoost(shark.Boost.boostPower);
        }
        m_credits.SetGold(sharks.Currency);
        m_credits.SetGems(sharks.PremiumCurrency);
        m_level = stats.m_progress.sizeLevel;
        m_hud.SetLevel(m_level);
        SetGrowth(stats.m_progress.growth);
        m_hud.SetScore(0);
        m_hud.SetTime(0);
        m_hud.SetSuperSharksKilled(0);
        m_hud.SetSpecialWorldtime(0);
        ShowMapButton(m_mapManager.CanShowMap());
        MakeVisualisers();
        AreaTransitionManager.AreaChanged += OnAreaChanged;
        PickAbilityButton(m_sharkType);
        if (m_level >= m_maxLevel)
            m_screenMessage.ShowMessage(ScreenMessage.EPresetStyle.InfoBlink, Localization.Get("IG_TEXTPULSE_MAXLEVEL"), m_screenMessage.m_maxLevelColor, m_screenMessage.m_defaultMaterial);
    }

    /// <summary>The map shows the main sea and the crab's cave only.</summary>
    void OnAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change) =>
        ShowMapButton(m_mapManager.CanShowMap() && change.NewValue is AreaTransitionManager.Area.MainMap or AreaTransitionManager.Area.CrabCave);

    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= OnAreaChanged;

    protected override void OnUpdate()
    {
        if (m_mapManager.m_isMapOpened)
        {
            if (InputManager.Instance.IsMapButtonPressed() || King.IsBackButtonPressed()) OnMapButtonClicked();
            return;
        }
        if (!App.ms_gameLogic || App.paused) return;
        ShowTimes();
        FlashScore();
        if (!Shark || Shark.isDead || PopupManager.Instance.IsPopupShowing()) return;
        HandleButtons();
    }

    void ShowTimes()
    {
        m_updateTimeCoolDown += Clock.Delta;
        if (m_updateTimeCoolDown < SecondsBetweenTimes) return;
        m_updateTimeCoolDown = 0;
        if (!PVPUIManager.isPVP) m_hud.SetTime(GameLogic.GameTime);
        if (AreaTransitionManager.Instance is { } areas) m_hud.SetSpecialWorldtime(areas.TimeRestriction);
    }

    /// <summary>In a gold rush the score blinks, and the gold-rush bar in step with it.</summary>
    void FlashScore()
    {
        if (!Shark) return;
        if (Shark.GoldRush.IsGoldRush)
        {
            m_scoreFlashTimer += Clock.Delta;
            if (m_scoreFlashTimer <= m_scoreFlashDuration) return;
        }
        else if (m_showScore) return;
        else m_hud.SetGoldRushActive(true);

        m_scoreFlashTimer = 0;
        m_showScore = !m_showScore;
        m_hud.SetScoreActive(m_showScore);
        m_hud.SetGoldRushBlink(m_showScore);
    }
}
