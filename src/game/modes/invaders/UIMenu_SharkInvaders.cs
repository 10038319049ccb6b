/*
 * Shows a season of the invaders and sees it out. On start the menu fills the challenges page and
 * opens at most one popup, about the season's end or its start; after that each update rewrites
 * the time label. Popups go through Open, which reports both showing and closing. The close button
 * ends in GoesBack, which asks for the next season before the main menu opens.
 */
using static Brinefang.VelkAnalytics;

namespace Brinefang;

/// <summary>The season of the invaders without its road: challenges, the record, and coins at its end. The season menu has taken its place.</summary>
public sealed class UIMenu_SharkInvaders : UIMenu
{
    public InvaderChallengesPage m_page = null!;
    public RichLabel m_sessionEndsAtLabel = null!;

    static SharkInvadersManager Invaders => SharkInvadersManager.Instance;

    protected override void OnStart()
    {
        base.OnStart();
        m_page.Refresh();
        if (Invaders.IsSeasonOver())
            Open<Popup_SharkInvadersSeasonOver>(EInvadersPopupName.SeasonOver, static popup => popup.Setup(Invaders.GetTotalKillsAmount()));
        else if (!Invaders.SessionStartedPopupShown) Open<UIPopup>(EInvadersPopupName.SeasonStarts);
        // Set in either case, so a season already over when the menu opens counts as announced,
        // too.
        Invaders.SessionStartedPopupShown = true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_sessionEndsAtLabel.Text = Invaders.IsSeasonOver() ? Localization.Get("TID_PVP_SEASON_END_POPUP_TITLE")
            : TimeTexts.TimeLeftToString2Units((long)Invaders.GetSeasonTimeSpan().TotalSeconds);
    }

    /// <summary>Reports tell how long it was read.</summary>
    internal static void Open<T>(EInvadersPopupName name, Action<T>? setUp = null) where T : UIPopup
    {
        // The var pattern matches null as well, so !popup alone decides; without a popup nothing
        // is set up, shown or reported.
        if (PopupManager.Instance.GetPopup<T>(KindOf(name)) is var popup && !popup) return;
        setUp?.Invoke(popup);
        popup.ShowPopup(_ => ReportInvadersPopups(name, EInvadersPopupAction.Closed));
        ReportInvadersPopups(name, EInvadersPopupAction.Shown);
    }

    /// <summary>
    /// SeasonStarts and ChallengesInfo share one popup; the name still tells them apart in the
    /// reports.
    /// </summary>
    static PopupManager.EPopupType KindOf(EInvadersPopupName name) => name switch
    {
        EInvadersPopupName.SeasonOver => PopupManager.EPopupType.SharkInvadersSeasonOver,
        EInvadersPopupName.SeasonRewardsInfo => PopupManager.EPopupType.SharkInvadersSeasonReward,
        _ => PopupManager.EPopupType.SharkInvadersChallengesInfo,   // also says how a season begins
    };

    public void OnButton_SeasonInfo()
    {
        if (!IsMenuTouchBlocked()) Open<UIPopup>(EInvadersPopupName.SeasonRewardsInfo);
    }

    public void OnButton_ChallengesInfo()
    {
        if (!IsMenuTouchBlocked()) Open<UIPopup>(EInvadersPopupName.ChallengesInfo);
    }

    public void OnButton_Close()
    {
        if (!IsMenuTouchBlocked()) GoesBack();
    }

    protected override bool GoesBack()
    {
        Invaders.CreateNextSeason();
        MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
        return true;
    }
}
