/*
 * Lets the player choose a shark and enter a duel for coins or gems. On start, doStart has the
 * manager prepare, waits for the records if asked to, and puts the carousel on the first shark
 * that can duel; without an answer or a shark it explains and goes back. Each finished scroll then
 * calls onSharkSelect, which looks up the shark's prices and fills both offers. Enter checks the
 * money and hands the chosen config to the search menu. The button at the end leads here from the
 * main menu.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Where duels begin: a shark, what it costs, and what it may bring.</summary>
public sealed partial class Menu_PVP : Menu
{
    public RichLabel m_sharkName = null!;
    public DuelOffer m_coins = null!, m_gems = null!;

    /// <summary>Hidden while a shark swims in, or is away.</summary>
    public SceneObject m_EnterGridAnimation = null!, m_away = null!, arrowLeft = null!, arrowRight = null!;
    public UILocalizePro m_awayText = null!;

    /// <summary>A finished duel waits with its prize.</summary>
    public SceneObject m_tips = null!;

    /// <summary>Nobody enters before the records are there. Only scripts ask for it.</summary>
    [PerSession] public static partial bool useFirstReq { get; set; }

    /// <summary>
    /// Prices of the shark in the middle, set by onSharkSelect; null when the server has none for
    /// it, and then Enter does nothing.
    /// </summary>
    RixPvpSharkConfig? m_pvpSharkConfig;

    static SharksCarouselManager Carousel => SharksCarouselManager.Instance!;
    /// <summary>
    /// The manager outlives this menu and holds the player, the prices and the history.
    /// </summary>
    static RixPVPManager Duels => RixPVPManager.Instance;

    /// <summary>Plain ones that the server has priced and the player owns. The row lacks those that have evolved.</summary>
    public static bool canSharkBeSelected(SharkType shark) => shark != SharkType.reef && SharkStats.IsBasicShark(shark) && !SharkStats.IsEvolvedShark(shark) &&
        Duels.GetSharkConfig(shark) is not null && King._Instance._SharkStats.GetStats(shark) is { IsEvolved: false, m_progress.playLocked: false };

    protected override void OnCreate()
    {
        base.OnCreate();
        m_EnterGridAnimation.SetActive(false);
        m_tips.SetActive(false);
        m_away.SetActive(false);
        // The carousel doesn't belong to this menu, so OnDestroy has to take the handler off
        // again, or it would call a destroyed menu.
        Carousel.OnScrollFinished += onSharkSelect;
    }

    protected override void OnDestroy()
    {
        // The carousel may be gone first, when everything closes together.
        if (Carousel) Carousel.OnScrollFinished -= onSharkSelect;
        base.OnDestroy();
    }

    protected override void OnStart()
    {
        base.OnStart();
        Run(doStart());
    }

    IEnumerator doStart()
    {
        // Null means no answer yet. When the records aren't asked for, they count as there from
        // the start.
        bool? hasRecords = useFirstReq ? null : true;
        BrinAPI.isSpinnerRunning = true;
        try
        {
            // Begins before the preparation so that both run at the same time; the loop further
            // down waits for whichever takes longer.
            if (useFirstReq) Duels.FetchHistory(told => hasRecords = told);
            yield return Duels.Run(Duels.Prepare());   // goes on without this menu, for the next one
            while (hasRecords is null) yield return null;
        }
        finally { BrinAPI.isSpinnerRunning = false; }   // also when another menu opens meanwhile
        // Both must have succeeded. FirstShark reads `playerVo`, so it may be called only after
        // this check.
        var isReady = Duels.IsPrepared && hasRecords == true;
        var first = isReady ? FirstShark() : SharkType.none;
        // Two causes end here, and the text tells them apart: the server didn't answer, or the
        // player has no shark that can duel. Closing the message leaves the menu.
        if (first == SharkType.none)
        {
            RixPopupMessage.show("RIX_PVP", isReady ? "RIX_PVP_NO_SHARK" : "RIX_PVP_NO_ANSWER", RixPopupMessage.ContentIconType.Insular,
                RixPopupMessage.TitleIconType.Warning, acceptButton: "WX_CONFIRM", onCloseCallback: _ => GoBack());
            yield break;
        }
        MenuManager.Instance.showSharkCarousel = true;
        Carousel.SetShark(first);
        // Called by hand to fill the offers for the shark just set, without waiting for a scroll
        // to finish.
        onSharkSelect();
        ButtonSelectedForJoystick = m_firstButton = m_coins.m_enter;
        // Asks for the history to show whether a prize waits. The answer may come after the menu
        // has closed, hence the check of `this`.
        Duels.FetchHistory(_ => { if (this) m_tips.SetActive(Duels.historyMatchList.Any(PVPUIManager.Instance.hasAwaitReward)); });
    }

    /// <summary>
    /// Tries the shark in use, then the one of the last duel, then the basic sharks from the end of
    /// their order, and gives `none` if no shark can duel.
    /// </summary>
    static SharkType FirstShark() =>
        ((SharkType[])[King._Instance._SharkStats.currentShark, Duels.playerVo!.sharkType, .. King._Instance._SharkStats.m_basicSharksOrder.Reverse()])
            .FirstOrDefault(canSharkBeSelected, SharkType.none);

    void onSharkSelect()
    {
        var shark = Carousel.ActiveShark;
        // Tells the inventory which shark is on view.
        King._Instance._InventoryManager.mCurrentMenuShark = shark;
        m_pvpSharkConfig = Duels.GetSharkConfig(shark);
        var isHome = IdleSharks.IsAtHome(shark);
        m_sharkName.Text = King._Instance._SharkStats.GetStats(shark).LocalisedShortName;
        // Offers appear only for a shark that has prices and is at home; one that is away shows
        // the reason instead.
        m_EnterGridAnimation.SetActive(m_pvpSharkConfig is not null && isHome);
        m_away.SetActive(!isHome);
        m_awayText.SetKey(RixSharkHomeManager.Instance.SharkIsInPub(shark) ? "RIX_HOME_BAR_TIP01" : "JOURNEY_AWAY");
        // An arrow shows only if Beside finds a shark that way, so it doesn't lead to a dead end.
        ScrollArrows.Show(arrowLeft, Beside(-1) != SharkType.none, arrowRight);
        ScrollArrows.Show(arrowRight, Beside(1) != SharkType.none, arrowLeft);
        // Without prices the offers keep their old numbers, which stay unseen because the grid was
        // hidden above.
        if (m_pvpSharkConfig is not { } config) return;
        m_coins.Show(config.coinCost, config.coinReward, config.pointCoin);
        m_gems.Show(config.gemCost, config.gemReward, config.pointGem);
    }

    /// <summary>The next one of those that can duel.</summary>
    static SharkType Beside(int way)
    {
        // Walks past sharks that can't duel and stops where the carousel gives `none`, which has
        // to be its answer beyond either end. From index 3 with way 1 it tries 4, 5 and so on.
        for (var i = Carousel.ActiveSharkIndex + way; Carousel.GetSharkType(i) is not SharkType.none and var shark; i += way)
            if (canSharkBeSelected(shark)) return shark;
        return SharkType.none;
    }

    public void onArrowLeft() => Step(-1);
    public void onArrowRight() => Step(1);

    void Step(int way)
    {
        if (IsMenuTouchBlocked() || Beside(way) is SharkType.none) return;
        // The offers still belong to the old shark; onSharkSelect brings them back when the scroll
        // is finished.
        m_EnterGridAnimation.SetActive(false);
        Carousel.ScrollToShark(Beside(way));
    }

    public void OnEnterCoinsClick() => Enter(gems: false);
    public void OnEnterGemsClick() => Enter(gems: true);

    /// <summary>Who can't pay is offered more first; nothing is taken before there is a match.</summary>
    void Enter(bool gems)
    {
        // `config` is a local copy of the reference, so the callback enters with the shark that
        // was clicked even if the selection has changed by then.
        if (IsMenuTouchBlocked() || m_pvpSharkConfig is not { } config || !Duels.CanEnter()) return;
        BuyingProgress.Instance.UpsellWithX(gems, gems ? config.gemCost : config.coinCost, VelkAnalytics.ETopUpOrigin.BuyItem, canPay =>
        {
            // Buying more can take a while, and the menu may be closed when the answer comes.
            if (!canPay || !this) return;
            King._Instance._SharkStats.currentShark = config.sharkType;
            // Has to follow the change of `currentShark`, as it refreshes the stats of whichever
            // shark is current.
            King._Instance._SharkStats.Current.RefreshCurrentSharkStats();
            // Remembered as the duel shark, which FirstShark tries second next time.
            Duels.playerVo!.sharkType = config.sharkType;
            MenuManager.Instance.OpenPVPProcess(gems, config);
        });
    }

    public void OnBattleRecordClick()
    {
        if (IsMenuTouchBlocked()) return;
        BrinAPI.isSpinnerRunning = true;
        Duels.FetchHistory(told =>
        {
            BrinAPI.isSpinnerRunning = false;
            if (!told) BrinAPI.showNotification(Localization.Get("RIX_PVP_NO_ANSWER"));
            // When the request fails, records fetched earlier are still shown after the
            // notification; with none at all the popup stays closed.
            if (told || Duels.historyMatchList.Count > 0)
                BrinAPI.showOnPopup("GUIPrefabs/Popup_PVPBattleRecord", "RIX_PVP_RECORD", null, alwaysShowClose: true);
        });
    }

    public void OnBattleShopClick()
    {
        if (!IsMenuTouchBlocked()) Duels.TryOpenPVPShop(MenuManager.EMenuType.Menu_PVP);
    }

    static void GoBack() => MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);

    protected override void OnBackButtonClicked()
    {
        if (!IsMenuTouchBlocked()) GoBack();
    }
}

/// <summary>A duel for coins, or for gems.</summary>
public sealed class DuelOffer : Component
{
    public RichLabel m_cost = null!, m_reward = null!, m_points = null!;
    public SceneObject m_enter = null!;

    public void Show(int cost, int reward, int points) =>
        (m_cost.Text, m_reward.Text, m_points.Text) = (Texts.Number(cost), Texts.Number(reward), $"+{points}");
}

/// <summary>Leads to the duels from the main menu: locked until the second shark.</summary>
public sealed class RixPVPButton : ButtonOnMenu
{
    public SceneObject locked = null!;
    public UIColorFX colorFX = null!;


    /// <summary>
    /// Hidden until the game loop has been counted at least once.
    /// </summary>
    public override bool IsShown => Counters.m_GameLoopCount > 0;
    /// <summary>
    /// Checks the mode first, so a locked button shows no waiting prizes.
    /// </summary>
    public override int Waiting => PVPUIManager.isEnablePVPMode ? PVPUIManager.Instance.Waiting : 0;
    protected override bool NeedsNetwork => true;

    /// <summary>A late rival may have lost meanwhile.</summary>
    protected override void OnStart()
    {
        if (PVPUIManager.isEnablePVPMode) RixPVPManager.Instance.FetchHistory();
    }

    protected override void OnUpdate()
    {
        // Set on each update, because the mode can become available while the menu is open. The
        // locked button also loses its colour.
        locked.SetActive(!PVPUIManager.isEnablePVPMode);
        colorFX.saturation = PVPUIManager.isEnablePVPMode ? 0 : -1;
    }

    protected override void Open()
    {
        // A locked button still reacts, and names the shark that is needed.
        if (!PVPUIManager.isEnablePVPMode)
        {
            BrinAPI.showNotification(Localization.Format("RIX_PVP_CONDITION", King._Instance._SharkStats.GetStats(SharkType.mako).LocalisedShortName));
            return;
        }
        // The menu opens from the callback, so only if the check calls it.
        RixKidsValidate.checkAutonym(static () =>
        {
            RixTracking.entrancePVP("main");
            RixPVPManager.Instance.TryOpenPVPMenu();
        });
    }
}
