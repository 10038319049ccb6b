namespace Brinefang;

/// <summary>
/// What the run was worth: the score, its coins line by line, and the shark as it grew. All figures are known when it opens;
/// then they appear one after the other, unless the player skips that.
/// </summary>
public class Popup_ResultsScreen : UIPopup
{
    const float CoinsASecond = 10000;   // the total counts no longer than a second
    const float FirstWait = 0.2f;

    public RichLabel m_currentScore = null!;

    /// <summary>How long the run took.</summary>
    public RichLabel m_bestScore = null!;
    public RichLabel m_currentCoins = null!, m_survivalCoins = null!, m_collectablesCoins = null!, m_equipmentCoins = null!, m_totalCoins = null!;

    /// <summary>Of the fifteen sunken things, and how much the worn ones add.</summary>
    public RichLabel m_collectablesGot = null!, m_equipmentPercent = null!;

    /// <summary>By how much the owner of the ads-free pack multiplies the total. Others could by a video, which this edition doesn't offer.</summary>
    public RichLabel m_textX2 = null!;
    public SceneObject m_adButton = null!;

    /// <summary>In the order in which they appear: run, survival, sunken things, what the shark wears.</summary>
    public SceneObject[] m_lines = [];
    public SceneObject m_total = null!;

    /// <summary>Shown for a new record.</summary>
    public SceneObject[] m_newBestCore = [];
    public ResultsShark m_sharkProgress = null!;
    public Button m_nextButton = null!, m_leaderboardButton = null!;

    /// <summary>What belongs to the battle pass, to invaders and to clean-up runs.</summary>
    public BattlePassResultsView m_battlePassPanel = null!;
    public ResultsInvaders m_superSharsArea = null!;
    public GGJResultsPanel m_ggjPanel = null!;

    /// <summary>The frame grows by the room that the last two need.</summary>
    public UiRect m_frame = null!;
    public float m_roomForArea = 100;

    /// <summary>Over everything until Next works: a click skips.</summary>
    public SceneObject m_empty = null!;
    public float m_tweenTime = 0.5f, m_tweenTimeBest = 0.2f;   // seconds of a long and a short step

    Reveal reveal = new();
    bool m_buttonsActivated, m_exit;

    /// <summary>With everything that multiplies them.</summary>
    public int m_totalCoinsCollected { get; private set; }
    public VelkAnalytics.EMultiplyEarnedCoinsResult mMultiplyEarnedCoinsResult { get; private set; }

    static CurrencyManager Bar => CurrencyManager.Instance;

    protected override void OnCreate()
    {
        base.OnCreate();
        HoldButtons();
    }

    bool ButtonsAnswer
    {
        get => m_nextButton.Interactable;
        set => m_nextButton.Interactable = m_leaderboardButton.Interactable = m_adButton.Get<Button>()!.Interactable = value;
    }

    void HoldButtons()
    {
        m_exit = m_buttonsActivated = ButtonsAnswer = false;
        m_empty.SetActive(true);
    }

    public void Setup() => Setup(App.ms_gameLogic.End);

    internal void Setup(EndOfRun end, bool offersVideo = false)
    {
        var coins = GameLogic.m_sessionStandardCurrency + end.survivalBonus + end.bonusObjBonus + end.accessoryBonus;
        var times = GameProgress.BizLogic.IsAdsFree ? GameProgress.BizLogic.mResultsAdsFreeMultiplier : 1;
        m_totalCoinsCollected = coins * times;
        mMultiplyEarnedCoinsResult = FindOffer(offersVideo);
        Bar.SetCurrency(Currency.coins - m_totalCoinsCollected, CurrencyManager.ECurrencyType.Coins);
        Bar.SetCurrency(Currency.gems, CurrencyManager.ECurrencyType.Gems);

        m_bestScore.Text = TimeTexts.TimeLeftToString((int)GameLogic.GameTime);
        m_currentCoins.Text = Texts.Number(GameLogic.m_sessionStandardCurrency);
        m_survivalCoins.Text = "+" + Texts.Number(end.survivalBonus);
        m_collectablesCoins.Text = "+" + Texts.Number(end.bonusObjBonus);
        m_collectablesGot.Text = $"{BonusMultiplier.Instance.AmountCollected}/15";
        m_equipmentCoins.Text = "+" + Texts.Number(end.accessoryBonus);
        m_equipmentPercent.Text = $"+{Texts.Number((int)MathF.Round((GameLogic.m_accessoryEffects.m_gold - 1) * 100))}%";
        m_textX2.Text = $"X{(times > 1 ? times : GameProgress.BizLogic.mResultsVideoAdMultiplier)}";
        var season = BattlePassManager.Instance.IsActive() ? BattlePassManager.Instance.m_currentEvent : null;
        var gathered = RunKind.Now.Gathered;
        if (gathered is not null) m_battlePassPanel.ShowGarbage(gathered.Value);
        else if (season is not null) m_battlePassPanel.Setup(season);
        m_superSharsArea.Setup();
        if (gathered is not null || m_superSharsArea.Object.ActiveSelf) m_frame.SizeDelta += new Vector2(0, m_roomForArea);
        var hasTokens = gathered is not null || season is not null;   // they stand where the leaderboard's button would
        m_leaderboardButton.Object.SetActive(!hasTokens && LiveEventsManager.Instance.CurrentLiveEvent is { ScoreToPost: > 0 });
        m_sharkProgress.Setup(King._Instance._SharkStats.currentShark, GameLogic.m_sessionStartGrowth);
        m_sharkProgress.PlayLevelUp();
        Plan(coins, times, hasTokens);
        TellDailyTasks();
        RixLogic.RateMe();
    }

    VelkAnalytics.EMultiplyEarnedCoinsResult FindOffer(bool offersVideo) =>
        GameProgress.BizLogic.IsAdsFree ? VelkAnalytics.EMultiplyEarnedCoinsResult.UserOwnsAdsFree
        : m_totalCoinsCollected == 0 ? VelkAnalytics.EMultiplyEarnedCoinsResult.NoCoinsCollected
        : !Device.Reachable ? VelkAnalytics.EMultiplyEarnedCoinsResult.NoInternetReady
        : offersVideo ? VelkAnalytics.EMultiplyEarnedCoinsResult.VideoAdIgnored
        : VelkAnalytics.EMultiplyEarnedCoinsResult.NoVideoAdToShow;

    void Plan(int coins, int times, bool hasTokens)
    {
        reveal.Pause(FirstWait);
        reveal.Add(1, way => Count(m_currentScore, 0, GameLogic.playerScore, way));
        reveal.Pause(m_tweenTime);
        var isRecord = GameLogic.m_sessionStartScore > 0 && GameLogic.playerScore > GameLogic.m_sessionStartScore;
        reveal.Add(isRecord ? m_tweenTimeBest : 0, way =>
        {
            foreach (var part in m_newBestCore) part.SetActive(isRecord && way == 1);
        });
        reveal.Add(m_tweenTime, way => PopIn(m_bestScore.Object, way));
        foreach (var line in m_lines) reveal.Add(m_tweenTime, way => PopIn(line, way));
        if (hasTokens) reveal.Add(m_tweenTime, way => PopIn(m_battlePassPanel.Object, way));
        reveal.Add(0, way => m_total.SetActive(way == 1));
        CountTotal(0, coins);
        reveal.Pause(m_tweenTimeBest);
        var hasVideo = mMultiplyEarnedCoinsResult == VelkAnalytics.EMultiplyEarnedCoinsResult.VideoAdIgnored;
        reveal.Add(0, way => m_adButton.SetActive(hasVideo && way == 1));
        reveal.Add(0, way => m_textX2.Object.SetActive((hasVideo || times > 1) && way == 1));
        if (times > 1)
        {
            reveal.Pause(m_tweenTimeBest);
            CountTotal(coins, coins * times);
            reveal.Pause(m_tweenTimeBest);
        }
        if (hasTokens) reveal.Add(m_battlePassPanel.Seconds, m_battlePassPanel.Show);
        if (RunKind.Now.Gathered is not null) reveal.Add(m_ggjPanel.Seconds, m_ggjPanel.Show);
    }

    void CountTotal(int from, int to) => reveal.Add(Math.Min(1, to / CoinsASecond), way =>
    {
        if (way > 0 || from == 0) Count(m_totalCoins, from, to, way);
    });

    static void Count(Label label, int from, int to, float way) => label.Text = Texts.Number(from + (int)((to - from) * (double)way));

    /// <summary>Large and clear at first.</summary>
    static void PopIn(SceneObject part, float way)
    {
        part.SetActive(way > 0);
        part.Transform.LocalScale = new Vector3(Maths.Lerp(1.5f, 1, way));
        part.GetOrAdd<UiGroup>().Alpha = way;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsPopupOver()) return;
        if (!m_buttonsActivated && reveal.Over && m_sharkProgress.AnimFinished) ActivateButtons();
        if (m_buttonsActivated) return;
        if (m_exit || InputManager.Instance.IsBoosting() || Input.Pressed(Key.Enter)) Skip();
        else reveal.Tick(Clock.Delta);
    }

    /// <summary>Escape skips, and then goes on.</summary>
    public override void OnBack()
    {
        if (ButtonsAnswer) OnButtonClose();
        else m_exit = true;
    }

    /// <summary>The click or key that skips must not press Next, too, which works from the next frame on.</summary>
    void Skip()
    {
        reveal.Finish();
        m_sharkProgress.StopLevelUp();
    }

    public void OnTab_Exit() => m_exit = true;

    public void ActivateButtons()
    {
        m_buttonsActivated = ButtonsAnswer = true;
        m_empty.SetActive(false);
        ButtonSelectedForJoystick = m_nextButton.Object;
    }

    /// <summary>Should the program end during the video, the next start multiplies the coins.</summary>
    public void OnButton_PlayAd()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        RunRecovery.BackupGameCoinsMultiply(m_totalCoinsCollected, GameProgress.BizLogic.mResultsVideoAdMultiplier);
        VideoAdsManager.Instance.Watch(AdLocationName.RunReward, OnVideoEnded);
    }

    void OnVideoEnded(AdResultType result)
    {
        RunRecovery.BackupGameCoinsMultiply(0, 0);
        mMultiplyEarnedCoinsResult = VelkAnalytics.MultiplyResultOf(result);
        if (result == AdResultType.Success) MultiplyCoins(GameProgress.BizLogic.mResultsVideoAdMultiplier);
    }

    void MultiplyCoins(int times)
    {
        var before = m_totalCoinsCollected;
        m_totalCoinsCollected *= times;
        Currency.Receive(Currency.Type.Coins, m_totalCoinsCollected - before, SharkStats.EAddCurrencyMode.None);
        King._Instance._GameStats.AddToStat(GameStats.StatsType.totalCoins, m_totalCoinsCollected - before);
        King.SaveGame(uploadToCloudNOW: false);
        if (!this) return;   // Next was pressed before the video
        m_adButton.SetActive(false);
        m_textX2.Object.SetActive(false);
        HoldButtons();
        reveal = new();
        reveal.Add(1, way => Count(m_totalCoins, before, m_totalCoinsCollected, way));
    }

    public void OnButton_Leaderboard() => LiveEventsManager.Instance.OpenLeaderboardsPopup(showLiveEventInfoButton: true);

    /// <summary>The coins fly to the balance first. Meanwhile nothing opens over a screen that is about to go.</summary>
    public void OnButtonClicked_Close()
    {
        if (!ButtonsAnswer) return;
        ButtonsAnswer = false;
        if (m_totalCoinsCollected > 0)
            Bar.PlayCurrencies(m_totalCoins.Transform.Position, m_totalCoinsCollected, CurrencyManager.ECurrencyType.Coins, OnButtonClose);
        else OnButtonClose();
    }

    /// <summary>When something keeps it open, Next works again.</summary>
    public override void OnButtonClose()
    {
        if (RixKidsValidate.checkGuestTimeOver()) ActivateButtons();
        else RunKind.Now.Leave(this);
    }

    internal void Leave()
    {
        FirstchargeUIManager.Instance.NoteResults();
        base.OnButtonClose();
        if (!IsPopupOver()) ActivateButtons();
    }

    static void TellDailyTasks() => DailySharkController.Instance.fireGameOver(GameLogic.m_sessionStandardCurrency,
        GameLogic.playerScore, (int)GameLogic.GameTime, GameLogic.numEats, GameLogic.mNumSaveMeDone,
        BonusMultiplier.Instance.AmountCollected, RunKind.Now.ModeInTasks);
}
