/*
 * Shows one of three pages of the special modes and keeps the time and reward counts on their tabs
 * current. OnStart subscribes ShowPage to the tab selector and then begins it, so the first page
 * comes up the same way as one chosen later. OnUpdate writes the tabs when the whole second
 * changes or after a page change. The back and close ways out run through Leave, which makes the
 * next season first; Play goes to the main menu itself and starts the run there.
 */
using static Brinefang.RixModeSelectPage;

namespace Brinefang;

/// <summary>The menu of the special modes: what the season of the invaders asks and brings, and the week of cleaning up.</summary>
public sealed class RixMenu_HegemonyRoad : UIMenu
{
    public RichLabel m_title = null!;
    public RixModeSelectPage m_select = null!;
    public InvaderChallengesPage m_challenges = null!;
    public HonorRoadPage m_road = null!;
    public RixMenu_SevenDChallenge m_cleanUp = null!;

    /// <summary>Tells about the page that shows; that of cleaning up has a button of its own.</summary>
    public SceneObject m_topInfo = null!;

    /// <summary>
    /// Settled once in OnStart; the left tab is shown and told its time only when this is true.
    /// </summary>
    bool hasCleanUp;
    long secondsShown = -1;

    static SharkInvadersManager Invaders => SharkInvadersManager.Instance;
    static HonorRoad Road => GGJManager.Instance.Road;

    /// <summary>All that can be taken behind this menu.</summary>
    public static int WaitingRewards => Invaders.Challenges.UnClaimedRewardCount() + WaitingOnRoad + RixMenu_SevenDChallenge.Waiting;

    /// <summary>
    /// The index counts as the number of open rewards, and Waiting leaves out those already given:
    /// 5 open with 3 of them given makes 2. The second row counts only with the pass.
    /// </summary>
    static int WaitingOnRoad => Road.GetInvaderRewards().Waiting(Road.GetInvaderRewardIndex(Road.AllHonor)) +
        (Road.HasPass ? Road.GetInvaderIapRewards().Waiting(Road.GetInvaderIAPRewardIndex(Road.AllHonor)) : 0);

    protected override void OnStart()
    {
        MenuManager.Instance.showSharkCarousel = false;
        CurrencyManager.Instance.InitializeUICurrency();
        CurrencyManager.Instance.SetCurrency(Currency.coins, CurrencyManager.ECurrencyType.Coins);
        CurrencyManager.Instance.SetCurrency(Currency.gems, CurrencyManager.ECurrencyType.Gems);
        if (Invaders.IsSeasonOver()) VelkAnalytics.ReportInvadersPopups(VelkAnalytics.EInvadersPopupName.SeasonOver, VelkAnalytics.EInvadersPopupAction.Shown);
        else if (!Invaders.SessionStartedPopupShown)
        {
            Invaders.SessionStartedPopupShown = true;
            VelkAnalytics.ReportInvadersPopups(VelkAnalytics.EInvadersPopupName.SeasonStarts, VelkAnalytics.EInvadersPopupAction.Shown);
        }
        // The order matters: CalCanPlaySevenDChallenge starts the seven days when first asked, so
        // the switch must be tested before it. Once the week is over, the tab stays as long as a
        // reward waits.
        hasCleanUp = AppConfig.savingTheOceanOpen && (RixMenu_SevenDChallenge.CalCanPlaySevenDChallenge() || RixMenu_SevenDChallenge.Waiting > 0);
        // Must come before Begin, which already raises Chosen; otherwise no page would be switched
        // on for the first tab.
        m_select.Chosen += ShowPage;
        m_select.Begin(hasCleanUp);
        // Comes after Begin to override the tab remembered from the last visit.
        if (Invaders.IsSeasonOver() && WaitingOnRoad > 0) m_select.Show(Page.Road);   // they go when this menu is left
        m_firstButton = m_challenges.NextClaimOr(m_select.ShownTab.Object);
        base.OnStart();
    }

    void ShowPage(Page page)
    {
        m_cleanUp.Object.SetActive(page == Page.CleanUp);
        m_challenges.Object.SetActive(page == Page.Challenges);
        m_road.Object.SetActive(page == Page.Road);
        m_topInfo.SetActive(page != Page.CleanUp);
        m_title.Text = Localization.Get(page switch { Page.CleanUp => "RIX_MOD_TITLE02", Page.Challenges => "RIX_MOD_TITLE03", _ => "RIX_MOD_TITLE04" });
        if (page == Page.Challenges) m_challenges.Refresh();
        else (page == Page.Road ? (RewardRoadPage)m_road : m_cleanUp).Refresh();
        // Makes the next OnUpdate write the tabs again, even within the same second.
        secondsShown = -1;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var left = Invaders.GetSeasonTimeSpan();
        if ((long)left.TotalSeconds == secondsShown) return;
        secondsShown = (long)left.TotalSeconds;
        // The cast drops fractions, so 0.9 seconds left is 0 and already reads as the end.
        var time = secondsShown < 1 ? Localization.Get("TID_PVP_SEASON_END_POPUP_TITLE") : TimeLeftLabel.TextOf(secondsShown);
        m_select.m_center.Tell(time, Invaders.Challenges.UnClaimedRewardCount());
        m_select.m_right.Tell(time, WaitingOnRoad);
        if (hasCleanUp)
            m_select.m_left.Tell(RixMenu_SevenDChallenge.IsOpen ? TimeLeftLabel.TextOf((long)RixMenu_SevenDChallenge.TimeLeft.TotalSeconds)
                : Localization.Get("FE_EVENT_TIME_ENDED"), RixMenu_SevenDChallenge.Waiting);
    }

    protected override bool GoesBack()
    {
        Leave();
        return true;
    }

    public void OnButton_Close()
    {
        if (!IsMenuTouchBlocked()) Leave();
    }

    /// <summary>What the last week brought could still be taken until now.</summary>
    static void Leave()
    {
        // RixModeButton counts WaitingRewards once, in OnCreate, so the season has to change
        // before a main menu with a new button opens.
        Invaders.CreateNextSeason();
        MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }

    public void OnButton_TopInfo()
    {
        if (IsMenuTouchBlocked()) return;
        // The other case is the challenges page alone, as ShowPage hides this button while
        // cleaning up shows.
        if (m_select.Shown == Page.Road) m_road.m_info.Open();
        else UIMenu_SharkInvaders.Open<UIPopup>(VelkAnalytics.EInvadersPopupName.ChallengesInfo);
    }

    /// <summary>The shark of the main menu swims; special sharks meet no invaders, so the largest of the others takes their place.</summary>
    public void Play(RunKind kind)
    {
        if (IsMenuTouchBlocked()) return;
        var sharks = King._Instance._SharkStats;
        // Only an InvadersRun swaps the shark; a clean-up run keeps the current one.
        var shark = kind is InvadersRun && SharkStats.IsNoveltyShark(sharks.currentShark) ? IdleSharks.Mightiest : sharks.currentShark;
        // The var pattern matches null too, so the second test decides; without a menu no run
        // starts.
        if (MenuManager.Instance.backMain(shark, isSharkDiscount: false) is var menu && menu) menu.Play(kind);
    }
}
