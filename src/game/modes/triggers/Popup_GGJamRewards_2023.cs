/*
 * Shows the chapters of the game event along its progress bar and offers the run into its world
 * through CreateRun. Setup makes a view for each chapter, places it, and picks the button that
 * keys start from. A claim comes back from a chapter's view to Give, which passes it to
 * GameEventManager and picks that button anew. The tips popup is filled and opened from here too.
 */
namespace Brinefang;

/// <summary>The game event in the main menu: its chapters with their rewards, and the way into its world.</summary>
public sealed class Popup_GGJamRewards_2023 : EventPopup
{
    /// <summary>
    /// By chapter index: Format is the key of a text that takes the name found under Who. The
    /// length also limits how many chapters are shown.
    /// </summary>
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
    public CountBadge m_tipsNotification = null!;

    IReadOnlyList<GameEventChapterView> chapters = [];

    static GameEventManager Event => GameEventManager.Instance;

    protected override TimeSpan TimeLeft => Event.GetTimeLeft();
    protected override string Link => Event.Rules.Link;
    protected override VelkAnalytics.EUIButton LogoButton => VelkAnalytics.EUIButton.ggj23_SignIn;
    protected override RunKind CreateRun() => new GameEventRun();

    public void Setup()
    {
        SetPopupTitle(Event.GetLocalizedTitle());
        // With 6 chapters and 4 captions, 4 views are made, so that Captions[i] below stays in
        // range.
        var (width, count) = (m_fill.Rect.Width, Math.Min(Event.Rules.EventPointsSegmentsGoal, Captions.Length));
        var rows = new Rows<GameEventChapterView>(m_chapter);
        rows.Show([.. Enumerable.Range(0, count)], (chapter, i) =>
        {
            var place = chapter.Get<UiRect>()!;
            // A chapter stands where its stretch of the bar ends: for a width of 800 and 4
            // chapters, the offsets from the bar's X are -200, 0, 200 and 400. With no chapters
            // this doesn't run, so count is not 0 here.
            place.AnchoredPosition = place.AnchoredPosition with { X = m_fill.Rect.AnchoredPosition.X + width * ((i + 1f) / count - 0.5f) };
            chapter.Setup(Localization.Format(Captions[i].Format, Localization.Get(Captions[i].Who)),
                m_goalSprites.ElementAtOrDefault(i), Event.mRewards[i], Give);
        });
        // Needed before SelectReward, which searches these views for a reward that waits.
        chapters = rows.Shown;
        m_fill.Value = Event.GetProgress();
        ShowEvent();
        ShowTipsNotification();
        SelectReward();
    }

    void Give(BattlePassManager.Reward reward, Transform from)
    {
        Event.GiveReward(reward, from);
        // The reward just given may no longer wait, so the choice moves to the next one or to the
        // play button.
        SelectReward();
    }

    /// <summary>For those who play by keys: what waits, then the way on.</summary>
    void SelectReward() => ButtonSelectedForJoystick = chapters.Where(static chapter => chapter.m_reward.IsWaiting)
        .Select(static chapter => chapter.m_reward.Object).Append(m_play.Object).First();

    void ShowTipsNotification() => m_tipsNotification.Show(Event.GetTipsTokensFoundToBeRewarded());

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
        // Has to come before ShowPopup, as it creates the entries. The callback counts again,
        // because each token claimed there lowers the number on the badge.
        tips.Setup();
        tips.ShowPopup(_ => ShowTipsNotification());
    }
}

/// <summary>A chapter: what is to do, and what it brings.</summary>
public sealed class GameEventChapterView : Component
{
    public RichLabel m_caption = null!;
    public Image m_goal = null!;
    public BattlePassRewardView m_reward = null!;

    public void Setup(string caption, Sprite? goal, BattlePassManager.Reward? reward, Action<BattlePassManager.Reward, Transform> give)
    {
        (m_caption.Text, m_goal.Sprite) = (caption, goal);
        // Sprite and reward may both be missing: the chapter then keeps its caption and hides what
        // it lacks.
        m_goal.Object.SetActive(goal is not null);
        m_reward.Object.SetActive(reward is not null);
        if (reward is not null) m_reward.Show(reward, static one => one.mState == BattlePassManager.Reward.EState.Ready, give);
    }
}
