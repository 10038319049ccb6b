namespace Brinefang;

/// <summary>The menu that the front end opens with, and the popups that come by themselves, one at a time.</summary>
public sealed class FrontEnd(FlowManager flow)
{
    /// <summary>One whole pass of the tasks has found nothing to show.</summary>
    internal bool firtIterationDone;

    /// <summary>From the end of the boot to the first run: offers for the start of a session may show.</summary>
    internal bool mIsStartSession;

    const float SecondsToListen = 1.5f;

    /// <summary>Who has spoken up since the player came.</summary>
    MenuVisit visit = new();

    /// <summary>The run that the player comes from, until its offers had their turn.</summary>
    RunKind? comesFrom;

    /// <summary>The last run that had its say.</summary>
    RunKind? toldOf;

    /// <summary>Popups open at once when this is done.</summary>
    public Task PopupsAhead { get; private set; } = Task.CompletedTask;

    static SharkStats Sharks => King._Instance._SharkStats;
    [Living] static UIMenu_Main? MainMenu => MenuManager.Instance.GetCurrentMenu as UIMenu_Main;

    /// <summary>At the start of the program, or `after` a run.</summary>
    public void LaunchFrontEnd(RunKind? after)
    {
        flow.Enter(FlowManager.EState.InFrontEnd);
        (visit, comesFrom) = (new(after is null ? SecondsToListen : 0), after);
        AudioSlots.Instance.ResetAllSLots();
        if (SharksCarouselManager.Instance is { } sharks) sharks.LoadSharks();
        if (after is null) OpenFirstMenu();
        else if (after.OpenMenu is { } open) open();
        else OpenMenuAfterRun();
        flow.Settle();
        if (PopupsAhead.IsCompleted) PopupsAhead = PreparePopups();
    }

    /// <summary>One template in each frame, when its pictures are there. In a run only that of its results.</summary>
    async Task PreparePopups()
    {
        const int MillisecondsBetweenLooks = 1000;
        await Atlas.PaintAhead();
        foreach (var screen in (string[])["Popups/Popup_ResultsScreen", "Popups/Popup_DailyReward",
            "Popups/Popup_BuySharkUpgrades", "Popups/Popup_SharkInfo", "Popups/Popup_BuyItem",
            "Popups/Popup_IAP_Store", "Menus/Menu_main", "Menus/Menu_HegemonyRoad", "Menus/MenuSharkHome"])
        {
            Content.Load<SceneObject>("UIPrefabs/" + screen);
            await Task.Yield();
            while (flow.State == FlowManager.EState.InGame) await Task.Delay(MillisecondsBetweenLooks);
        }
        await HeadPictures.PaintAhead();
    }

    void OpenFirstMenu()
    {
        var interruptedRun = RunRecovery.CheckGameRunRecovery(showPopup: false);
        if (Counters.m_GameLoopCount == 0 && !interruptedRun)
        {
            ShowBalances();
            MenuManager.Instance.OpenMenuFirstRun();
            return;
        }
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        if (!interruptedRun) return;
        RunRecovery.CheckGameRunRecovery(showPopup: true);
        visit.End();
    }

    static void ShowBalances()
    {
        if (!CurrencyManager.Instance || !CurrencyManager.Instance.m_uICurrencyScript) return;
        CurrencyManager.Instance.m_uICurrencyScript.SetGems(Sharks.PremiumCurrency);
        CurrencyManager.Instance.m_uICurrencyScript.SetGold(Sharks.Currency);
    }

    void OpenMenuAfterRun()
    {
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        LiveEventsManager.Instance.LogicUpdate();
        BattlePassManager.Instance.TryEnableBattlePass();
        if (MainMenu is not { mDontShowPopupsWhenOpened: true }) visit.SpeakUp();
    }

    /// <summary>Once after each run.</summary>
    [SpeaksUp(Turn.Prize)]
    static bool TellOfRun()
    {
        var frontEnd = King._FlowManager.FrontEnd;
        if (frontEnd.comesFrom is not { } run || frontEnd.toldOf == run) return false;
        frontEnd.toldOf = run;
        return run.TryDisplayPopup();
    }

    /// <summary>Once after each run: a shark that its score has opened, or a question.</summary>
    [SpeaksUp(Turn.NewShark)]
    static bool ShowPrompt() => King._FlowManager.FrontEnd.comesFrom is not null && GameInterstitialManager.Instance.GetQueue.TryDisplayNextInterstitial();

    /// <summary>At the start of a session as long as it lasts, and once after each run.</summary>
    [SpeaksUp(Turn.Offer)]
    static bool ShowOffer()
    {
        var frontEnd = King._FlowManager.FrontEnd;
        if (frontEnd.comesFrom is null) return frontEnd.mIsStartSession && frontEnd.ShowOfferAtSessionStart();
        frontEnd.comesFrom = null;
        return frontEnd.ShowOfferAfterRun();
    }

    /// <summary>The first that has something to show.</summary>
    bool ShowOfferAfterRun() =>
        BattlePassManager.Instance.TryDisplayBattlePassPopup() ||
        DiscoveryPackManager.Instance.TryDislayInterstitial(withMaxPrio: true) ||
        AdsFreeOfferPackManager.Instance.TryDislayInterstitial(withMaxPrio: true) ||
        NewsOfferManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu,
            VelkAnalytics.EOfferOrigin.EndGameInterstitial, dontDebugLog: false) ||
        NewsPromoManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu, VelkAnalytics.EOfferOrigin.EndGameInterstitial) ||
        NewsInterstitialManager.Instance.TryDisplayPopup(NewsInterstitialManager.Zones.gameplay_to_menu, dontDebugLog: false) ||
        ShowDiscount(VelkAnalytics.ESharkDiscountPopupPlacement.EndGameInterstitial,
            static shark => GoToDiscount(shark, VelkAnalytics.ESharkDiscountPopupPlacement.EndGameInterstitial)) ||
        GameCrossPromoManager.Instance.TryDisplayCrossPromoReminderPopup() ||
        DiscoveryPackManager.Instance.TryDislayInterstitial(withMaxPrio: false) ||
        AdsFreeOfferPackManager.Instance.TryDislayInterstitial(withMaxPrio: false) ||
        BonusEventManager.Instance.TryDisplayInterstitial();

    /// <summary>Four times a second, while the player looks around.</summary>
    internal void RunFrontEndTasks()
    {
        if (PopupManager.Instance.IsPopupShowing() || PopupManager.Instance.Layers.Top is not UIMenu || King.IsButtonClickInProcess()) return;
        var shown = MenuManager.Instance.CurrentMenuType switch
        {
            MenuManager.EMenuType.Main =>
                MainMenu is { mCurrentSubPanel: UIMenu_Main.ESubPanel.SharkNavigator, mIsSharkEvolving: false } && ShowPopupInMainMenu(),
            MenuManager.EMenuType.FirstRun => IncomingRewardsManager.Instance.TryDisplayIncomingRewardPopup(),
            _ => false,
        };
        firtIterationDone |= !shown;
    }

    bool ShowPopupInMainMenu()
    {
        if (King._PersistenceManager.TryShowSyncClonflictPopup()) return true;
        LiveEventsManager.Instance.LogicUpdate();
        if (MainMenu is { mDontShowPopupsWhenOpened: true }) visit.End();   // whichever way led here
        return visit.SpeakUp();
    }

    [SpeaksUp(Turn.Prize)]
    static bool GiveIncomingReward() => IncomingRewardsManager.Instance.TryDisplayIncomingRewardPopup();

    bool ShowOfferAtSessionStart() =>
        NewsOfferManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.start_session, VelkAnalytics.EOfferOrigin.AppBootInterstitial, firtIterationDone) ||
        NewsInterstitialManager.Instance.TryDisplayPopup(NewsInterstitialManager.Zones.start_session, firtIterationDone) ||
        ShowDiscount(VelkAnalytics.ESharkDiscountPopupPlacement.AppBootInterstitial,
            static shark => GoToDiscount(shark, VelkAnalytics.ESharkDiscountPopupPlacement.AppBootInterstitial));

    bool ShowDiscount(VelkAnalytics.ESharkDiscountPopupPlacement placement, Action<SharkType> accepted) =>
        SharkDiscountsManager.Instance.TryDisplaySharkDiscountInfoPopup(placement, accepted, showDebugInfo: !firtIterationDone, force: false);

    static void GoToDiscount(SharkType shark, VelkAnalytics.ESharkDiscountPopupPlacement placement)
    {
        if (shark == SharkType.none) return;
        VelkAnalytics.ReportSharkDiscountRedirection(shark, VelkAnalytics.ESharkDiscountRedirection.SharkDiscountPopup, placement);
        ScrollTo(shark);
    }

    /// <summary>Shows a shark in the main menu, opening it first where needed.</summary>
    public void AttentToFocusOnShark(SharkType sharkType)
    {
        if (sharkType == SharkType.none) return;
        if (MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main) ScrollTo(sharkType);
        else MenuManager.Instance.OpenMainMenu(sharkType, isSharkDiscount: true);
    }

    static void ScrollTo(SharkType shark)
    {
        if (MainMenu is { } menu) menu.OnTryScrollToShark(SharkStats.GetBasicSharkFromEvolved(shark));
    }
}
