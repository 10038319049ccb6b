/*
 * Shows the journeys as a row of cards and leads to them from the main menu. Once server time is
 * ready the menu fills the cards, then looks again about once a second while a shark is away or
 * when a new day begins. It reads the moment and the open seat once and hands both to the cards,
 * so they agree. Presses go to BrinMissionDiscovery or on to the shark picker.
 */
using static Brinefang.BrinMissionDiscovery;

namespace Brinefang;

/// <summary>All journeys side by side.</summary>
public sealed class MenuMissionDiscovery : Menu
{
    const float updateIntervalSeconds = 1;

    public SceneObject spinner = null!;
    public ScrollArea m_scroll = null!;
    public ViewMissionDiscovery m_card = null!;
    public float m_cardStep = 460;   // units

    float lastTimeSeconds;
    Rows<ViewMissionDiscovery>? views;

    static BrinMissionDiscovery Model => RixManager.Instance.missionDiscovery;

    protected override void OnCreate()
    {
        MenuManager.Instance.showSharkCarousel = false;
        base.OnCreate();
        m_card.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        spinner.SetActive(!ServerTimeManager.Instance.isReady);
        // Without server time nothing can be judged, so the cards wait behind the spinner. The
        // first fill skips the interval, as views is still null.
        if (spinner.ActiveSelf || views is not null && Clock.RealTime - lastTimeSeconds < updateIntervalSeconds) return;
        lastTimeSeconds = Clock.RealTime;
        // With nobody away no countdown moves, so only a new day calls for a redraw.
        if (views is null || Model.checkReset(ServerTimeManager.Instance.Now) || Model.IsAnyAway) refreshAll();
    }

    public void refreshAll()
    {
        var now = ServerTimeManager.Instance.Now;
        Model.checkReset(now);
        var seat = Model.hasSeatType;
        var (selected, isFirst) = (GUIRoot.Instance.Selected, views is null);
        (views ??= new(m_card)).Show(Model.missions, (card, mission) => card.refresh(mission, now, seat));
        // A selection that is still active is left alone, or the redraw each second would pull the
        // keys away from the player. Otherwise cards with something to collect come first, and the
        // rest keep their order.
        if (isFirst || !selected || !selected.Active)
            LeadKeysTo(views.Shown.OrderByDescending(static card => card.btnCollect.ActiveSelf).Select(static card => card.FirstButton));
    }

    public void onLeft() => m_scroll.Velocity += new Vector2(m_cardStep * 2, 0);
    public void onRight() => m_scroll.Velocity -= new Vector2(m_cardStep * 2, 0);

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }
}

/// <summary>A journey: locked, free, under way, or over with something to take.</summary>
public sealed class ViewMissionDiscovery : Component
{
    public UILocalizePro title = null!;
    public Image sharkImage = null!;

    /// <summary>What it may bring, or has brought.</summary>
    public RichLabel coins = null!, gems = null!;
    public RichLabel info = null!, disableLabel = null!, lockTip = null!;
    public RixProgressBar progress = null!;
    public SceneObject btnSelect = null!, btnSelectAd = null!, btnCollect = null!, gold = null!, rootLock = null!;

    MissionData mission = null!;
    SharkType shown = SharkType.none;

    /// <summary>What keys meet; none where there is nothing to do.</summary>
    public SceneObject? FirstButton => ((SceneObject[])[btnCollect, btnSelect, btnSelectAd]).FirstOrDefault(static button => button.ActiveSelf);

    static BrinMissionDiscovery Model => RixManager.Instance.missionDiscovery;
    MenuMissionDiscovery Menu => GetInParents<MenuMissionDiscovery>()!;

    protected override void OnCreate() => progress.formater = ProgressText;

    /// <summary>
    /// The order matters: over, under way, not begun. With a total of 3600 and 900 seconds gone it
    /// formats the 2700 that are left; with nobody away, the full 3600.
    /// </summary>
    string ProgressText(float seconds, float total) => seconds >= total ? Localization.Get("RIX_DISCMISSIONS_TIP03")
        : mission.hasExplorer ? Localization.Format("RIX_DISCMISSIONS_BAR_MSG01", RixTool.formatTimeSpan(TimeSpan.FromSeconds(total - seconds)))
        : RixTool.formatTimeSpan(TimeSpan.FromSeconds(total));

    public void refresh(MissionData journey, DateTime now, SeatType seat)
    {
        // ProgressText reads this field, so it has to hold the new journey before the bar is
        // filled below.
        mission = journey;
        if (title.key != mission.title) title.SetKey(mission.title);
        if (shown != mission.conditionShow) sharkImage.Sprite = Atlas.GetSharkMuseum(shown = mission.conditionShow);
        rootLock.SetActive(mission.IsLocked);
        if (mission.IsLocked) lockTip.Text = Localization.Format("RIX_DISCMISSIONS_TIP02", NameOf(mission.unlockConditions));

        var isBack = mission.hasCompleted(now);
        // Before anyone leaves, the special reward is shown as a prospect; after that only if the
        // shark is among the special ones. Asking for rewardSpecial draws it the first time and
        // keeps the draw, so the amount shown is the one that claim pays.
        var special = mission.rewardSpecial is { } more && (!mission.hasExplorer || mission.matchSpecialCondition) ? more : null;
        coins.Text = isBack ? $"{mission.rewardBase.amount}" : mission.baseRewardFormatRange;
        gems.Object.Parent!.SetActive(special is not null);
        if (special is not null) gems.Text = isBack ? $"{special.amount}" : mission.specialRewardFormatRange!;
        info.Text = mission.IsLocked ? "" : InfoText();   // the lock lets it through
        progress.Total = mission.time;
        // Cut down to whole seconds, not rounded: 3599.6 of 3600 gives 3599, so the bar isn't full
        // before hasCompleted agrees. The cap holds it at full while the shark waits.
        progress.Progress = mission.hasExplorer ? (int)Math.Min(mission.duration(now), mission.time) : 0;

        gold.SetActive(isBack);
        btnCollect.SetActive(isBack);
        // A common seat needs no video. When those are taken, this button needs a video already
        // watched, and otherwise the next one offers it.
        btnSelect.SetActive(mission.IsFree && (seat == SeatType.common || seat == SeatType.ad && Model.HasAdSeat));
        btnSelectAd.SetActive(mission.IsFree && seat == SeatType.ad && !Model.HasAdSeat && !ChannelFeatureManager.isActive(ChannelFeature.noAd));
        // Nothing to press and no lock, so the label says why: a shark is away, the day's number
        // is used up, or no seat is open.
        var resting = !isBack && !btnSelect.ActiveSelf && !btnSelectAd.ActiveSelf && !mission.IsLocked;
        disableLabel.Object.SetActive(resting);
        if (resting)
            disableLabel.Text = Localization.Get(mission.hasExplorer
                ? "RIX_DISCMISSIONS_BTM_NAME02" : mission.isMax ? "RIX_DISCMISSIONS_BTM_NAME06" : "RIX_DISCMISSIONS_BTM_NAME03");
    }

    string InfoText()
    {
        var text = Localization.Format(mission.desc, NameOf(mission.baseRewardConditions));
        if (mission.specialCondition == SharkType.none) return text;
        var key = !mission.hasExplorer ? "RIX_DISCMISSIONS_SPEC_CON01"
            : mission.matchSpecialCondition ? "RIX_DISCMISSIONS_SPEC_CON03" : "RIX_DISCMISSIONS_SPEC_CON02";
        return $"{text}\n{Localization.Format(key, NameOf(mission.specialCondition))}";
    }

    static string NameOf(SharkType shark) => King._Instance._SharkStats.GetStats(shark).LocalisedShortName;

    public void OnButton_Collect()
    {
        if (Menu.IsMenuTouchBlocked()) return;
        // Claiming empties the journey, so a second press pays nothing. The seat it frees can open
        // other cards, hence the redraw of all.
        Model.claim(mission);
        Menu.refreshAll();
    }

    public void OnButton_Select()
    {
        if (!Menu.IsMenuTouchBlocked()) MenuManager.Instance.openSelectExplorer(mission, isAd: Model.hasSeatType == SeatType.ad);
    }

    public void OnButton_SelectAd()
    {
        if (Menu.IsMenuTouchBlocked()) return;
        VideoAdsManager.Instance.Watch(AdLocationName.v4vcCoins, result =>
        {
            if (result != AdResultType.Success) return;
            // Set before looking whether the card still exists, so a watched video counts even if
            // the menu was closed meanwhile. The picker clears it when a shark leaves.
            Model.HasAdSeat = true;
            if (this) MenuManager.Instance.openSelectExplorer(mission, isAd: true);
        }, "exploring", "exploring");
    }

    public void OnButton_Info()
    {
        if (!Menu.IsMenuTouchBlocked())
            PopupManager.Instance.Messages.showMessage("RIX_DISCMISSIONS_DES_LONG_TITLE", mission.hint, "WX_CONFIRM", null, alwaysShowCloseButton: false);
    }
}

/// <summary>Leads to the journeys from the main menu: locked at first, then marked when somebody is back.</summary>
public sealed class MissionDiscoveryEnter : ButtonOnMenu
{
    public SceneObject m_lock = null!;
    public UIColorFX m_icon = null!;

    static BrinMissionDiscovery Model => RixManager.Instance.missionDiscovery;

    /// <summary>A locked one shows as soon as the next shark opens it.</summary>
    public override bool IsShown => !Model.isDisable && King._Instance._SharkStats.Unlocks.GetHighestOwnedShark() >= Model.minSharkType - 1;
    public override int Waiting => Model.Waiting;
    /// <summary>
    /// Waiting also gives 1 when nobody is back but somebody could leave; this tells that case
    /// apart.
    /// </summary>
    public override bool InvitesOnly => !Model.IsAnyBack;
    protected override bool NeedsNetwork => true;

    protected override void OnUpdate()
    {
        m_lock.SetActive(!Model.isUnlocked);
        m_icon.saturation = Model.isUnlocked ? 0 : -1;
    }

    protected override void Open()
    {
        // The lock is looked at first, then the clock, because journeys are reckoned in server
        // time.
        if (!Model.isUnlocked)
            BrinAPI.showNotification(Localization.Format("RIX_DISCMISSIONS_ICON_MSG01",
                King._Instance._SharkStats.GetStats(Model.minSharkType).LocalisedShortName));
        else if (ServerTimeManager.Instance.isReady) MenuManager.Instance.openMissionDiscovery();
        else MenuSelectExplorer.TellOffline();
    }
}
