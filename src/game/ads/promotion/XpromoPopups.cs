/*
 * Shows the presents shared with the other game: Popup_Xpromo as a row of days to scroll through,
 * Popup_XpromoReward as a single one that came by a link. Both draw with XpromoRewardView and
 * leave the state to XpromoManager, which knows the days, what has been collected and what is
 * waiting. In the row, the scroll view decides which day is selected, and OnUpdate passes each
 * change to Select. Collecting goes through the manager first, and the views are drawn again only
 * if it agrees.
 */
namespace Brinefang;

/// <summary>The presents of all days, with today's in the middle.</summary>
public sealed class Popup_Xpromo : UIPopup
{
    const float Distance = 440;   // units between two days

    /// <summary>The first day.</summary>
    public XpromoRewardView m_day = null!;
    public ScrollSnapContent m_scroll = null!;
    public SceneObject m_collectButton = null!, m_arrowLeft = null!, m_arrowRight = null!;
    public UILocalizePro m_buttonLabel = null!;

    Rows<XpromoRewardView>? days;
    /// <summary>
    /// Counts from 0, while the manager's days count from 1. It is -1 until the scroll view first
    /// reports a day that exists.
    /// </summary>
    int shown = -1;

    static XpromoManager Model => XpromoManager.Instance;
    /// <summary>
    /// Valid only once a day has been selected; with shown at -1 the indexer would throw, so
    /// OnButton_DayX asks IsThere first.
    /// </summary>
    XpromoManager.Reward Selected => Model.mRewardsByDay[shown];
    /// <summary>
    /// An index of 2 means day 3. A day already collected no longer counts as today's.
    /// </summary>
    bool IsToday => shown + 1 == Model.CalcDayToReward() && !Model.IsCollected(shown + 1);

    protected override void OnStart()
    {
        days = new(m_day);
        ShowDays();
        // The days get their places, 0, 440, 880 and so on, before the scroll view is set up and
        // sent to one of them.
        for (var i = 0; i < days.Shown.Count; i++) days.Shown[i].Get<UiRect>()!.AnchoredPosition = new(Distance * i, 0);
        m_scroll.Setup();
        // Day 3 is element 2, hence the subtraction; direct goes there without the scrolling that
        // the arrows ask for.
        m_scroll.SetCurrentElement(Model.CalcDayToReward() - 1, direct: true);
        base.OnStart();
    }

    void ShowDays()
    {
        var day = 0;
        // C# evaluates arguments from left to right, so ++day has already raised the number when
        // IsCollected and isToday read it. Moving it behind them would shift both by a day.
        days!.Show(Model.mRewardsByDay, (view, reward) => view.Setup(reward, ++day, Model.IsCollected(day), isToday: day == Model.CalcDayToReward()));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_scroll.GetCurrendIndex != shown && IsThere(m_scroll.GetCurrendIndex)) Select(m_scroll.GetCurrendIndex);
    }

    /// <summary>None of the days, as long as the configuration has not told them.</summary>
    static bool IsThere(int index) => index >= 0 && index < Model.mRewardsByDay.Count;

    /// <summary>What one gets in the other game leads there, also later.</summary>
    void Select(int index)
    {
        shown = index;
        ScrollArrows.Show(m_arrowLeft, index > 0, m_arrowRight);
        ScrollArrows.Show(m_arrowRight, index < Model.mRewardsByDay.Count - 1, m_arrowLeft);
        // The button is there for today's uncollected present, and stays for a collected one of
        // the other game, where it still leads to that game.
        m_collectButton.SetActive(IsToday || (!Selected.IsForBrin && Model.IsCollected(index + 1)));
        m_buttonLabel.SetKey(Selected.IsForBrin ? "WEEKEND_CLAIM" : "CROSSPROMO_PLAY");
    }

    public void OnButton_ArrowLeft() => m_scroll.SetCurrentElement(Math.Max(shown - 1, 0), direct: false);
    public void OnButton_ArrowRight() => m_scroll.SetCurrentElement(Math.Min(shown + 1, Model.mRewardsByDay.Count - 1), direct: false);

    public void OnButton_DayX()
    {
        if (!IsThere(shown) || King.ShouldIgnoreButtonClick()) return;
        // Comes before the test for today, so that a present collected earlier still opens the
        // other game.
        if (!Selected.IsForBrin) SiblingGames.Open();
        // Only today's present goes further, and if the manager refuses it nothing is drawn anew.
        if (!IsToday || !Model.GiveRewardAndIncreaseCycle(days!.Shown[shown].Transform)) return;
        ShowDays();
        // The index has not changed, so OnUpdate would not call this, and the button would keep
        // its old state.
        Select(shown);
    }

    const string Settings = "Xpromo.Enabled";

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show SiblingDays"] = static () =>
        {
            // Comes before the popup is created, because OnStart builds the row from the days that
            // the configuration supplies.
            SwitchOn();
            Open<Popup_Xpromo>("Popup_Xpromo").ShowPopup(null);
        },
        ["show SiblingGift"] = static () =>
        {
            SwitchOn();
            Model.OnDeepLinkReceived("ej", 1, "A", "");
            // The simulated link may leave no present waiting, and then no popup is created.
            if (Model.WaitingReward is not { } reward) return;
            var popup = Open<Popup_XpromoReward>("Popup_XpromoReward");
            popup.Setup(reward);
            popup.ShowPopup(null);
        },
    };

    static void SwitchOn()
    {
        RemoteConfigManager.Instance.OverrideVariable(Settings, true);
        // The override has to be in place first, since this is where the manager reads the
        // configuration.
        Model.ApplyRemoteConfig(RemoteConfigManager.Instance);
    }

    static T Open<T>(string popup) where T : UIPopup =>
        GUIRoot.Instance.AddToPopupLayer(Keel.Content.Load<SceneObject>("UIPrefabs/Popups/" + popup)!, disableCanvasGroup: true).Get<T>()!;
}

/// <summary>A present that a link from the other game has brought.</summary>
public sealed class Popup_XpromoReward : UIPopup
{
    public XpromoRewardView m_rewardBox = null!;
    public SceneObject m_collectButton = null!;
    public RichLabel m_description = null!;

    XpromoManager.Reward m_reward = null!;

    /// <summary>Who owns it already reads what comes in its place.</summary>
    public void Setup(XpromoManager.Reward reward)
    {
        // Kept as it came, even when an alternative is shown, because OnButton_Collect compares it
        // with the waiting present.
        m_reward = reward;
        var given = GameProgress.OwnsReward(reward.rewardSku) ? XpromoManager.GetAlternativeReward(reward) : reward;
        m_rewardBox.Setup(given, day: 0, given: false, isToday: true);
        var (_, name) = Atlas.Reward(reward.rewardSku, reward.amount);
        m_description.Text = given == reward ? Localization.Format("TID_XPROMO_REWARD_POPUP_DESC", name)
            : Localization.Format("TID_XPROMO_REWARD_POPUP_ALTERNATIVE_DESC", name, Atlas.Reward(given.rewardSku, given.amount).Text);
    }

    public void OnButton_Collect()
    {
        // Goes on only while the manager still waits with this very present; one replaced or given
        // in the meantime is not paid out from here.
        if (King.ShouldIgnoreButtonClick() || XpromoManager.Instance.WaitingReward != m_reward) return;
        // Marked as given before it is applied, so the mark is already set when the reward
        // arrives.
        XpromoManager.Instance.SetIncomingRewardAsGiven();
        XpromoManager.ApplyDailyReward(m_reward, m_rewardBox.Transform);
        Close(ECloseAction.AcceptButton);
    }
}

/// <summary>One present, and the day on which it comes; 0 for any.</summary>
public sealed class XpromoRewardView : Component
{
    const float SizeOfGiven = 0.8f;

    public Image m_ImgReward = null!;
    public RichLabel m_txtReward = null!, m_dayLabel = null!;
    public SceneObject m_tick = null!, m_bgClaimable = null!;

    /// <summary>
    /// Presents for this game, and coins or gems for either, get their picture and text from the
    /// atlas. Anything else shows the icon of the other game and a fixed text.
    /// </summary>
    public void Setup(XpromoManager.Reward reward, int day, bool given, bool isToday)
    {
        (m_ImgReward.Sprite, m_txtReward.Text) = reward.IsForBrin || reward.rewardSku is GameProgress.Coins or GameProgress.Gems
            ? Atlas.Reward(reward.rewardSku, reward.amount) : (Content.Load<Sprite>("crossPromotion/appIconEJ"), Localization.Get("TID_XPROMO_REWARD_PET_33"));
        m_dayLabel.Text = day == 0 ? "" : Localization.Format("FE_POPUP_DAILYRWD_DAY_PRO", day);
        m_tick.SetActive(given);
        m_bgClaimable.SetActive(isToday && !given);
        // A given present shrinks to 0.8 of its size; the others are set back to 1, as ShowDays
        // may draw the same view again.
        Transform.LocalScale = new(given ? SizeOfGiven : 1);
    }
}
