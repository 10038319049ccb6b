/*
 * Connects a run to its HUD. OnCreate registers the Instance and prepares the widgets; OnStart
 * fills them from the shark's record, and from then on gameplay pushes changes through the
 * setters. Each frame OnUpdate refreshes the clocks and the score flicker and lets Buttons read
 * the keys, unless the open map takes them. Buttons, SaveMe and Abilities hold the parts with
 * rules of their own.
 */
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
    public SceneObject m_moonRushEffect = null!, m_pause = null!;
    public MobileInput? m_mobileInput;
    /// <summary>
    /// Optional: the code that uses it checks for null first.
    /// </summary>
    [NotAuthored] public UIHudSharkInvaders? m_uiSharkInvader;

    // Special finds fly to the screen and stay there for a moment
    public EdibleVisualiser? m_editableVisualiserPrefab, m_missionVisualiserPrefab, m_superMissionVisualiserPrefab, m_superMissionVisualiserPrefabGold;
    public EdibleVisualiser? m_edibleVisualiser { get; private set; }
    public EdibleVisualiser? m_missionVisualiser { get; private set; }
    public EdibleVisualiser? m_superMissionVisualiser { get; private set; }
    public EdibleVisualiser? m_superMissionVisualiserGold { get; private set; }

    Label? txtKilled;
    /// <summary>
    /// Both are 0 until OnStart, so SetGrowth does nothing before that: 0 &gt;= 0 counts as the
    /// highest level.
    /// </summary>
    int m_level, m_maxLevel;
    float m_updateTimeCoolDown, m_scoreFlashTimer;
    /// <summary>
    /// True at rest. It is false during the other half of each flicker, and FlashScore uses it to
    /// see whether a rush left the score in that half.
    /// </summary>
    bool m_showScore = true;

    /// <summary>
    /// Both helpers need this object, which a property initializer can't pass on. Made here, they
    /// are ready before OnCreate uses Buttons.
    /// </summary>
    public UIHudManager()
    {
        Buttons = new(this);
        SaveMe = new(this);
    }

    public UIHudButtons Buttons { get; }
    public SaveMeOffer SaveMe { get; }
    /// <summary>
    /// Looked up on the same object at each use, and expected to be there.
    /// </summary>
    public UIHudAbilities Abilities => Get<UIHudAbilities>()!;

    /// <summary>Absent outside a run.</summary>
    [PerSession] public static partial UIHudManager Instance { get; private set; }

    /// <summary>The texts over the sea; none outside a run.</summary>
    [Living]
    public static ScreenMessage? ScreenMessage => Instance ? Instance.m_screenMessage : null;

    /// <summary>The player was away: the running game pauses.</summary>
    [PerSession] public static partial bool AppWasPaused { get; set; }

    /// <summary>
    /// False until ShowHUD(true). Until then HandleButtons leaves a pending AppWasPaused alone.
    /// </summary>
    public bool IsShown { get; private set; }

    [Living] static Player? Shark => GameLogic.ms_player;

    protected override void OnCreate()
    {
        Instance = this;
        AppWasPaused = false;
        m_hud.ShowRecordButton(false);
        ActivateMoonRushEffect(false);
        if (CurrencyManager.Instance) CurrencyManager.Instance.HideUICurrency();
        Buttons.ShowMissionsButton(true);
        RunKind.Now.AddTo(this);
        GUIRoot.SetBottom(Get<UiRect>()!, 60);
        // Has to come before OnStart, whose SetSuperSharksKilled(0) writes the first number into
        // the new label.
        HangUpKillIcon();
    }

    protected override void OnStart()
    {
        // Without shark stats nothing below happens: the maximum level stays 0 and no ability
        // button is picked.
        if (!App.ms_sharkStats) return;
        var sharks = App.ms_sharkStats;
        var stats = sharks.CurrentRecord;
        // Must be known before SetGrowth, which compares the level with it.
        m_maxLevel = stats.maxNumLevels;
        m_hud.SetHealthBarSize(sharks.Current.sharkHealth);
        m_hud.SetBoostBarSize(stats.boostTimeMax);
        if (Shark is { } shark)
        {
            m_hud.SetHealth(shark.healthPower);
            m_hud.SetBoost(shark.Boost.boostPower);
        }
        m_credits.SetGold(sharks.Currency);
        m_credits.SetGems(sharks.PremiumCurrency);
        // Written to the field and not through Level, so the level the shark already has is not
        // announced as a level-up.
        m_level = stats.m_progress.sizeLevel;
        m_hud.SetLevel(m_level);
        // Uses the level and the maximum set above. If the growth yields another level than the
        // recorded one, the setter of Level announces it.
        SetGrowth(stats.m_progress.growth);
        m_hud.SetScore(0);
        m_hud.SetTime(0);
        SetSuperSharksKilled(0);
        m_hud.SetSpecialWorldtime(0);
        Buttons.ShowMapButton(Buttons.CanShowMap());
        MakeVisualisers();
        // The event belongs to the class and outlives this HUD, so OnDestroy must take the handler
        // off again.
        AreaTransitionManager.AreaChanged += OnAreaChanged;
        Abilities.PickAbilityButton(sharks.currentShark);
        // A shark that starts fully grown is told so here, because SetGrowth no longer does
        // anything for it.
        if (m_level >= m_maxLevel)
            m_screenMessage.ShowMessage(ScreenMessage.EPresetStyle.InfoBlink, Localization.Get("IG_TEXTPULSE_MAXLEVEL"),
                m_screenMessage.m_maxLevelColor, m_screenMessage.m_defaultMaterial);
    }

    /// <summary>The map shows the main sea and the crab's cave only.</summary>
    void OnAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change) =>
        Buttons.ShowMapButton(Buttons.CanShowMap() && change.NewValue is AreaTransitionManager.Area.MainMap or AreaTransitionManager.Area.CrabCave);

    /// <summary>
    /// If OnStart left early the handler was never added, and removing it then has no effect.
    /// </summary>
    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= OnAreaChanged;

    protected override void OnUpdate()
    {
        // Comes before the check of App.paused, so the keys that close the map work even while the
        // game is paused.
        if (Buttons.IsMapOpened())
        {
            // A popup on top, or a UI that takes no input, keeps the map from reacting.
            if (PopupManager.Instance.Layers.Top || !GUIRoot.Instance.InteractableUI) return;
            if (InputManager.Instance.IsGamePadButtonStartPressed()) Buttons.PauseGame();
            else if (InputManager.Instance.IsMapButtonPressed() || King.IsBackButtonPressed()) Buttons.OnMapButtonClicked();
            // Without this return the press that closed the map could reach HandleButtons in the
            // same frame and open it again.
            return;
        }
        if (!App.ms_gameLogic || App.paused) return;
        ShowTimes();
        FlashScore();
        // Clocks and flicker go on above when the shark is dead or a popup is on top; only the
        // keys stop.
        if (!Shark || Shark.isDead || PopupManager.Instance.Layers.Top) return;
        Buttons.HandleButtons();
    }

    void ShowTimes()
    {
        m_updateTimeCoolDown += Clock.Delta;
        if (m_updateTimeCoolDown < SecondsBetweenTimes) return;
        // What exceeds a second is dropped, so updates come slightly more than a second apart. The
        // shown time doesn't drift, since it is read from GameLogic and not added up here.
        m_updateTimeCoolDown = 0;
        // A kind of run with its own clock must not have its time overwritten.
        if (!RunKind.Now.HasOwnClock) m_hud.SetTime(GameLogic.GameTime);
        // An area without a time limit sends 0.
        if (AreaTransitionManager.Instance is { } areas) m_hud.SetSpecialWorldtime(areas.IsTimed ? areas.TimeRestriction : 0);
    }

    /// <summary>In a gold rush the score flickers, and the gold-rush bar in step with it.</summary>
    void FlashScore()
    {
        if (!Shark) return;
        // In a rush the timer must pass 0.2 seconds before a flip: with frames of 0.06 it reaches
        // 0.24 on the fourth. After the rush, a score left in its flash is flipped back once
        // without waiting, and then the branch below returns each frame.
        if (Shark.GoldRush.IsGoldRush)
        {
            m_scoreFlashTimer += Clock.Delta;
            if (m_scoreFlashTimer <= m_scoreFlashDuration) return;
        }
        else if (m_showScore) return;
        else m_hud.SetGoldRushActive(true);

        m_scoreFlashTimer = 0;
        m_showScore = !m_showScore;
        // The flag has just been turned, so both calls use the new value: when it goes from true
        // to false, the score flash gets true and the bar's blink gets false.
        m_hud.SetScoreFlash(!m_showScore);
        m_hud.SetGoldRushBlink(m_showScore);
    }

    void MakeVisualisers()
    {
        m_edibleVisualiser = Make(m_editableVisualiserPrefab);
        m_missionVisualiser = Make(m_missionVisualiserPrefab);
        m_superMissionVisualiser = Make(m_superMissionVisualiserPrefab);
        m_superMissionVisualiserGold = Make(m_superMissionVisualiserPrefabGold);
    }

    static EdibleVisualiser? Make(EdibleVisualiser? template) => template ? template.Instantiate() : null;

    /// <summary>Steering by finger.</summary>
    public void EnableTouch(bool value)
    {
        if (!m_mobileInput) return;
        // Done before the input is disabled, so that a finger still down leaves no pointer behind.
        if (!value) m_mobileInput.ResetPointer();
        m_mobileInput.Enabled = value;
    }

    /// <summary>Also forgets that the player was away.</summary>
    public void ShowHUD(bool value)
    {
        IsShown = value;
        m_hud.Object.SetActive(value);
        m_credits.Object.SetActive(value);
        m_pause.SetActive(value);
        // The argument is turned round, because that method hides on true. Showing the HUD still
        // leaves the button hidden for a shark without an ultimate ability.
        Abilities.HideAbilityButton(!value);
        // A request left from before would otherwise pause the game as soon as the HUD is back.
        if (value) AppWasPaused = false;
    }

    public void OnButton_Pause() => Buttons.PauseGame();
    public void OnButton_Map() => Buttons.OnMapButtonClicked();
    public void OnButton_Missions() => Buttons.OnMissionsButtonClicked();

    public void SetScore(int score) => m_hud.SetScore(score);

    /// <summary>In points, not percent.</summary>
    public void SetHealth(float health) => m_hud.SetHealth(health);
    public void SetHealthSize(float size) => m_hud.SetHealthBarSize(size);

    /// <summary>From 0 to 100.</summary>
    public void SetBoostTime(float boost) => m_hud.SetBoost(boost);
    public void SetBoostBarSize(float size) => m_hud.SetBoostBarSize(size);

    public void SetGoldRushFill(float value) => m_hud.SetGoldRush(value);
    public void SetPointsLabelBigFlashing(bool on) => m_hud.SetPointsLabelBigFlashing(on);
    public void ActivateMoonRushEffect(bool value) => m_moonRushEffect.SetActive(value);
    public void StartTimeBlink() => m_hud.StartTimeBlink();

    public void AddGold(int amount) => m_credits.Count(amount, CurrencyManager.ECurrencyType.Coins);
    public void AddGems(int amount) => m_credits.Count(amount, CurrencyManager.ECurrencyType.Gems);

    public void SetGold(int amount) => m_credits.SetGold(amount);
    public void SetGems(int amount) => m_credits.SetGems(amount);

    /// <summary>The growth of the shark, from 0 to 1. Its level follows from it.</summary>
    public void SetGrowth(float growth)
    {
        if (m_level >= m_maxLevel) return;
        // The assignment runs the whole level-up, so m_level on the next line is already the new
        // one.
        Level = App.ms_sharkStats.Levels.CalculateCurrentLevel(growth, out _, out _, out _, out var completion);
        m_hud.SetGrowth(m_level < m_maxLevel ? completion : 1);
    }

    public int Level
    {
        get => m_level;
        set
        {
            if (value == m_level) return;
            m_level = value;
            m_hud.SetLevel(value);
            // The label has been updated by now; what follows is only for real growth.
            if (value == 1) return;
            // The level is kept and announced even when there is no shark to tell.
            if (Shark is { } shark) shark.Growth.OnLevelUp(value);
            m_screenMessage.ShowMessage(ScreenMessage.EPresetStyle.Info,
                Localization.Get(value == m_maxLevel ? "TID_SHARK_MAX_LVL_REACHED" : "IG_TEXTPULSE_LEVELUP"),
                m_screenMessage.m_defaultColor, m_screenMessage.m_defaultMaterial);
        }
    }

    public void SetSuperSharksKilled(int killed)
    {
        m_hud.SetSuperSharksKilled(killed);
        // The label is there only if HangUpKillIcon found both the place and the prefab.
        if (txtKilled) txtKilled.Text = $"{killed}";
    }

    /// <summary>An icon with a number takes the place of the plain count.</summary>
    void HangUpKillIcon()
    {
        var place = m_hud.Object.Find("SuperSharks");
        var icon = Content.Load<SceneObject>("prefabs/SuperSharkKillIcon");
        if (!place || !icon) return;
        // These two children and KilledText are expected to exist; only the place and the icon
        // itself may be missing.
        place.Find("IconScore")!.SetActive(false);
        place.Find("ScoreAmount")!.SetActive(false);
        txtKilled = icon.Instantiate(place).Find("KilledText")!.Get<Label>();
    }

    public void ShowPlayerKillsInvader(SharkInvadersManager.Invader invader)
    {
        if (m_uiSharkInvader) Run(m_uiSharkInvader.SetupInvader(invader));
    }
}
