namespace Brinefang;

/// <summary>The game event in the main menu: its chapters with their rewards, and the way into its world.</summary>
public sealed class Popup_GGJamRewards_2023 : UIPopup
{
    const float SecondsBeforePlay = 0.5f;

    static readonly (string Format, string Who)[] Captions =
    [
        ("GGJ23_EVENT_MANTA_GUIDE", "GGJ23_LOSTMANTA1_NAME"), ("GGJ23_EVENT_DIVER_KILL", "GGJ23_EVILDIVER_NAME"),
        ("GGJ23_EVENT_MANTA_GUIDE", "GGJ23_LOSTMANTA2_NAME"), ("GGJ23_EVENT_SMUGGLER_DEFEAT", "GGJ23_FISHERMAN_NAME"),
    ];

    public Slider m_fill = null!;

    /// <summary>Shows the first chapter itself; copies show the others.</summary>
    public GameEventChapterView m_chapter = null!;

    /// <summary>Who is to be found in each of them.</summary>
    public Sprite[] m_goalSprites = [];
    public RichLabel m_timer = null!;
    public CountBadge m_tipsNotification = null!;
    public Button m_play = null!;
    public SceneObject m_logo = null!;

    IReadOnlyList<GameEventChapterView> chapters = [];

    static GameEventManager Event => GameEventManager.Instance;
    [Living] static UIMenu_Main? Menu => MenuManager.Instance.GetCurrentMenu as UIMenu_Main;

    public void Setup()
    {
        SetPopupTitle(Event.GetLocalizedTitle());
        var (width, count) = (m_fill.Rect.Width, Math.Min(Event.Rules.EventPointsSegmentsGoal, Captions.Length));
        var rows = new Rows<GameEventChapterView>(m_chapter);
        rows.Show([.. Enumerable.Range(0, count)], (chapter, i) =>
        {
            var place = chapter.Get<UiRect>()!;
            place.AnchoredPosition = place.AnchoredPosition with { X = m_fill.Rect.AnchoredPosition.X + width * ((i + 1f) / count - 0.5f) };
            chapter.Setup(Localization.Format(Captions[i].Format, Localization.Get(Captions[i].Who)), m_goalSprites.ElementAtOrDefault(i), Event.mRewards[i], Give);
        });
        chapters = rows.Shown;
        m_fill.Value = Event.GetProgress();
        m_play.Interactable = Menu is { } menu && menu.m_play.ActiveSelf;   // not with a shark that is locked, or away
        m_logo.SetActive(IsSafe(Event.Rules.Link));
        ShowTipsNotification();
        ShowTime();
        SelectReward();
    }

    void Give(BattlePassManager.Reward reward, Transform from)
    {
        Event.GiveReward(reward, from);
        SelectReward();
    }

    /// <summary>For those who play by keys: what waits, then the way on.</summary>
    void SelectReward() => ButtonSelectedForJoystick = chapters.Where(static chapter => chapter.m_reward.IsWaiting).Select(static chapter => chapter.m_reward.Object).Append(m_play.Object).First();

    void ShowTipsNotification() => m_tipsNotification.Show(Event.GetTipsTokensFoundToBeRewarded());

    void ShowTime()
    {
        m_timer.Text = TimeTexts.TimeLeftToString((long)Event.GetTimeLeft().TotalSeconds, false, false);
        Delay(1, ShowTime);
    }

    public void OnButton_Info()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.ggj23_Info);
        PopupManager.Instance.Messages.showMessage("INFO_MENU_TITLE", "GGJ23_MENU_INFO_BODY", null, alwaysShowCloseButton: true);
    }

    public void OnButton_Tips()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.ggj23_Trivia);
        var tips = PopupManager.Instance.GetPopup<Popup_GGJ_2023_Tips>(PopupManager.EPopupType.GGJ_2023_Tips);
        if (!tips) return;
        tips.Setup();
        tips.ShowPopup(_ => ShowTipsNotification());
    }

    /// <summary>Nothing but a page opens from a document.</summary>
    static bool IsSafe(string address) => address.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    public void OnButton_Logo()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.ggj23_SignIn);
        Device.OpenAddress(Event.Rules.Link);
    }

    public void OnButton_Play()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        SetOnCloseCallback(static _ => King.Wait(SecondsBeforePlay, static () => Menu?.Play(new GameEventRun()), ignoreTimescale: false));
        Close(ECloseAction.AcceptButton);
    }
}

/// <summary>A chapter: what is to do, and what it brings.</summary>
public sealed class GameEventChapterView : Component
{
    public RichLabel m_caption = null!;
    public Image m_goal = null!;
    public BattlePassRewardView m_reward = null!;

    public void Setup(string caption, Sprite? goal, BattlePassManager.Reward reward, Action<BattlePassManager.Reward, Transform> give)
    {
        (m_caption.Text, m_goal.Sprite) = (caption, goal);
        m_reward.Show(reward, static one => one.mState == BattlePassManager.Reward.EState.Ready, give);
    }
}
