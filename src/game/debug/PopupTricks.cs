/*
 * Fills two word lists with actions that open popups, and makes the state that these need first.
 * Many actions go through Show, which fetches a popup, sets it up and then shows it; others ask
 * the store, offer, event or pass managers to open their own. Season, Competition and ShowResults
 * write sample data into shared managers and GameLogic, and nothing here takes it back, save for
 * the kind of run. Samples that need a product borrow one from InAppPurchase, so its lists must be
 * filled before such a word is used.
 */
using static Brinefang.PopupManager;

namespace Brinefang;

/// <summary>Opens popups, with something to show, that take a long way to reach: `2 show Store`.</summary>
public static class PopupTricks
{
    /// <summary>
    /// One name for the offer, the sample pack and the discovery popup, so that the item which the
    /// popup names is also among the goods of its pack.
    /// </summary>
    const string AnItem = "Bicorne";

    static PopupManager Popups => PopupManager.Instance;
    /// <summary>
    /// Made on each read, so the five hours count from the moment a word is used, not from the
    /// start of the game.
    /// </summary>
    static SharkDiscountsManager.SharkDiscount Discount =>
        new() { sharkType = SharkType.hammerheadEvolved, gemsDiscount = 0.25f, gemsWithDiscount = 41, localEndDate = Clock.Now.AddHours(5) };

    /// <summary>
    /// Takes the third gem product, so with fewer than three in the list this throws. The rewards
    /// carry 1, 2 and 3 as their last number, in the order of the list.
    /// </summary>
    static NewsOffer Offer => new()
    {
        sku = "Sample",
        title = Localization.Get("DISCOUNT_TITLE"),
        iapProductID = InAppPurchase.Instance.gemProductLis[2].ProductIdentifier,
        iapProductAmount = InAppPurchase.Instance.gemProductLis[2].NumGems,
        mainRewardType = NewsOffer.MainReward.GemsPack,
        discount = 40,
        endDateTime = Clock.Now.AddHours(5),
        rewards = [new(AnItem, 1, 1), new(GameProgress.Coins, 6000, 2), new(GameProgress.Gems, 30, 3)],
    };

    /// <summary>
    /// The values are lambdas, so filling the dictionary opens nothing. A word written twice here
    /// would silently replace the earlier one, while the same word in two marked lists makes
    /// ScriptWords.All throw, as ToDictionary takes no repeated key.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> All { get; } = new Dictionary<string, Action>
    {
        ["show Store"] = static () => Popups.Store.OpenIAPStore(EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton),
        ["show DailyReward"] = static () => Popups.GetPopupDailyReward(null),
        ["show Upgrades"] = static () => Show<Popup_BuySharkUpgrades>(EPopupType.BuySharkUpgrades, static popup => popup.Setup(SharkType.reef)),
        ["show SharkInfo"] = static () => ShowShark(SharkType.greatWhite, isBuying: false),
        ["show BuyShark"] = static () => ShowShark(SharkType.ice, isBuying: true),
        ["show Evolve"] = static () => Show<Popup_SharkEvolve>(EPopupType.SharkEvolve, static popup => popup.Setup(SharkType.hammerhead, Discount)),
        ["show BuyItem"] = static () => Show<Popup_BuyItem>(EPopupType.BuyItem,
            static popup => popup.Setup(King._Instance._ShopManager.GetItemFromName("Antidote")!)),
        ["show Results"] = static () => ShowResults(),
        ["show CleanUpResults"] = static () => ShowResults(cleanUp: true),
        ["show Recovery"] = static () => Show<Popup_GameRunRecovery>(EPopupType.GameRunRecovery,
            static popup => popup.Setup(12345, 754, 2, 678, 3, tokens: -1, multiplier: 1)),
        ["show Missions"] = static () => Show<Popup_MissionsView>(EPopupType.MissionsView, static popup => popup.Setup(SharkType.reef)),
        ["show Pause"] = static () => Popups.OpenPopup(EPopupType.Pause),
        ["show Options"] = static () => Popups.OpenPopup(EPopupType.Options),
        ["show Pages"] = static () => Popups.OpenPopup(EPopupType.Options_More_Settings),
        ["show FirstSteps"] = static () => Show<Popup_ShowControlsOrCalibration>(EPopupType.ShowControlsOrCalibration,
            static popup => popup.SetupControls(fromOptions: false)),
        ["show Keys"] = static () => Show<Popup_ShowControlsOrCalibration>(EPopupType.ShowControlsOrCalibration,
            static popup => popup.SetupControls(fromOptions: true)),
        ["show Message"] = static () => Popups.Messages.showMessage("IG_POPUP_QUIT",
            "IG_POPUP_QUIT_DESC", "IG_POPUP_QUIT_YES", "IG_POPUP_QUIT_NO", null, alwaysShowCloseButton: true),
        ["show Purchase"] = static () => Popups.OpenPopup(EPopupType.IAP_InProgress),

        // No button of the game leads to these
        ["show Languages"] = static () => Popups.OpenPopup(EPopupType.LanguageSelection),
        ["show Support"] = static () => Popups.OpenPopup(EPopupType.Options_Support),
        ["show LegalText"] = static () => Show<Popup_LegalText>(EPopupType.LegalText,
            static popup => popup.SetScrollText(Localization.Get("OPTIONS_CREDITS_TEXT"))),
        ["show AdsTargeted"] = static () => Popups.OpenPopup(EPopupType.AdsTargeted),
        ["show AskUserToLogin"] = static () => Popups.OpenPopup(EPopupType.DebugAskUserToLogin),
        ["show Discount"] = static () => Show<Popup_SharkDiscountInfo>(EPopupType.SharkDiscountInfo,
            static popup => popup.Setup(discountForGems: true, Discount, VelkAnalytics.ESharkDiscountPopupPlacement.DEBUG)),
        ["show VideoResults"] = static () => ShowResults(offersVideo: true),
        ["show VideoReward"] = static () => Show<Popup_DailyReward>(EPopupType.DailyReward, static popup => popup.Setup(offersVideo: true)),
        ["show VideoUpgrades"] = static () =>
            Show<Popup_BuySharkUpgrades>(EPopupType.BuySharkUpgrades, static popup => popup.Setup(SharkType.reef, byVideo: true)),
        ["show TopUp"] = static () => Show<Popup_IAP_TopUp>(EPopupType.IAP_TopUp, static popup => popup.Setup(isGem: true, 100)),
        ["show StoreWindow"] = static () => Show<Popup_IAP_Store_Window>(EPopupType.IAP_Store_Window, static popup => popup.Setup(EIAPTab.Coins)),
        ["show StoreScreen"] = static () => Show<Popup_IAP_Store_Screen>(EPopupType.IAP_Store_Screen, static popup => popup.Setup(EIAPTab.Gems)),
        ["show Offers"] = static () =>
        {
            // Adds the sample while the list is empty, so offers already there stay as they are,
            // and using the word again adds no second copy.
            if (NewsOfferManager.Instance.Offers.Count == 0) NewsOfferManager.Instance.Add(Offer);
            Show<Popup_IAP_Store_Screen>(EPopupType.IAP_Store_Screen, static popup =>
            {
                // The cards go in before Setup turns to the Offers tab; AddCards also switches on
                // the panel that holds them.
                AddCards(popup);
                popup.Setup(EIAPTab.Offers);
            });
        },
        ["show NewsOffer"] = static () =>
        {
            // TryDisplayPopup is given no offer, so one has to be in the manager's list
            // beforehand.
            if (NewsOfferManager.Instance.Offers.Count == 0) NewsOfferManager.Instance.Add(Offer);
            NewsOfferManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.any, VelkAnalytics.EOfferOrigin.MainMenuIcon, dontDebugLog: false);
        },
        ["show VideoStore"] = static () =>
        {
            // The limit and the rewards are set before the store opens, since OpenIAPStore is told
            // the tab and the origin but no amounts. The pair holds coins first, then gems.
            var rewards = Content_VideoAdsRewards.Instance;
            (VideoAdsManager.Instance.m_adLimitEnabled, VideoAdsManager.Instance.Rewards) =
                (true, (rewards.GetVideoRewardInCoins(), rewards.GetVideoRewardInGems()));
            Popups.Store.OpenIAPStore(EIAPTab.Ads, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        },
        ["show AdsFree"] = static () => Popups.Store.OpenIAPStore(EIAPTab.AdsFree, VelkAnalytics.EIAPStoreOrigin.MenuButton),
        ["show AdsFreeOffer"] = static () => Show<Popup_AdsFreeOffer>(EPopupType.AdsFreeOffer,
            static popup => popup.Setup(AdsFreeOfferPackManager.Instance.mIAP!, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, showBuyButton: true)),
        ["show RewardScreen"] = static () => Show<Popup_DailyReward_Screen>(EPopupType.DailyReward_Screen, static popup => popup.Setup()),
        ["show SharkScreen"] = static () => Show<Popup_SharkInfo_Screen>(EPopupType.SharkInfo_Screen,
            static popup => popup.Setup(SharkType.ghost, Popup_SharkInfo_Screen.EInfoTab.Info)),
        ["show DiscoveryPack"] = static () => Show<Popup_DiscoveryPack>(EPopupType.DiscoveryPack, static popup =>
            popup.Setup(new("Sample", AnItem, new PackLocalStoreProduct(SamplePack)
            {
                RemoteProductInfo = InAppPurchase.Instance.packProductLis[0].RemoteProductInfo
            }), VelkAnalytics.EIAPOrigin.ShopItemsPanel)),
        ["show IncomingReward"] = static () => Show<Popup_IncomingReward>(EPopupType.IncomingReward,
            static popup => popup.Setup(new("SAMPLE", GameProgress.Gems, 60), alreadyGiven: false)),
        ["show GrowthWeekend"] = static () =>
        {
            // The dates are yesterday, now and two days from now, so the present moment lies
            // within the span whenever the word is used.
            BonusEventManager.Instance.Enable(BonusEventManager.EBonusType.Growth, Clock.Now.AddDays(-1), Clock.Now, Clock.Now.AddDays(2));
            Counters.m_GameLoopCount = Math.Max(Counters.m_GameLoopCount, 1);   // nothing is said before the first run
            // TryDisplayInterstitial may decline; the info popup then takes its place.
            if (!BonusEventManager.Instance.TryDisplayInterstitial()) BonusEventManager.Instance.ShowInfoPopup();
        },
        ["show Set"] = static () => Show<Popup_Accessory_Set>(EPopupType.Accessory_Set, static popup => popup.Setup("Pirate Set")),
        ["show TrophyRoad"] = static () =>
        {
            // Has to come before Show: the set-up of the popup reads m_currentLiveEvent and takes
            // it as not null. The hunt ends a week from now, by UTC.
            LiveEventCollectablesManager.Instance.AddLiveEventCollectables(SaveJson.TryRead(SampleHunt)!, new LiveEvent { EndDate = Clock.UtcNow.AddDays(7) });
            Show<Popup_TrophyRoad>(EPopupType.TrophyRoad,
                static popup => popup.Setup(LiveEventCollectablesManager.Instance.m_currentLiveEvent!, rewardsToGive: 2));
        },

        // The battle pass and live events
        ["show Pass"] = static () => Show<Popup_BattlePassRewards>(EPopupType.BattlePassRewards, static popup => popup.Setup(Season())),
        ["show PassInfo"] = static () =>
        {
            // Called for what it does, not for its result: OpenPopup hands no season over, so one
            // must be current before it.
            Season();
            Popups.OpenPopup(EPopupType.BattlePassInfo);
        },
        ["show PassOffers"] = static () => Show<Popup_BuyBattlepass>(EPopupType.BuyBattlePass, static popup => popup.Setup(null, Season())),
        ["show Event"] = static () => Show<Popup_LiveEventInfo>(EPopupType.LiveEventInfo,
            static popup => popup.Setup(Competition(), showLeaderboardButton: true)),
        ["show Leaderboard"] = static () =>
        {
            // Again called for its effect: if CurrentLiveEvent is null it is filled from the first
            // entry of LocalEvents.Running(); an event that is there stays.
            Competition();
            LiveEventsManager.Instance.OpenLeaderboardsPopup(showLiveEventInfoButton: true);
        },
        ["show EventPrize"] = static () => Show<Popup_LiveEventReward>(EPopupType.LiveEventReward, static popup =>
            popup.Setup(Competition(), Competition().PrizeTiers[0], new OwedReward(Competition().EventId, [], 12345, 3, 201, 0))),
    };

    /// <summary>What the main menu shows only while something is advertised.</summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> OfMenu { get; } = new Dictionary<string, Action>
    {
        ["show Video"] = static () => VideoAdsManager.Instance.Watch(AdLocationName.v4vcGems, static _ => { }),
        ["show GiftBox"] = static () =>
        {
            // The menu opens first, as the gift box is looked up inside it. If no menu comes back,
            // nothing is advertised.
            var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
            if (menu) menu.GetInChildren<GiftBoxView>()!.Advertise(Discount);
        },
    };

    /// <summary>Of a sample run with tokens and invaders, or with garbage.</summary>
    static void ShowResults(bool cleanUp = false, bool offersVideo = false)
    {
        (GameLogic.playerScore, GameLogic.GameTime, GameLogic.m_sessionStandardCurrency) = (123_456, 754, 2345);
        // Under a player score of 123,456 this leaves a difference of 122,456.
        GameLogic.m_sessionStartScore = 1000;
        var (cleaning, invaders) = (GGJManager.Instance, SharkInvadersManager.Instance);
        // Setup is not told the kind of run, so it is put into this shared place before the popup
        // is set up.
        RunKind.Now = cleanUp ? new CleanUpRun() : new RunKind();
        (cleaning.TotalGarbageCollected, cleaning.GarbageCollectedCurrentRun) = (300, 85);
        // Stands before AddRange, which appends: invaders from an earlier use should not remain
        // beside the new three.
        invaders.Placement.Forget();
        // Six agrees with the list below: i = 0, 1, 2 gives mLastRunKills of 3, 2 and 1, which add
        // up to 6. Change both together. A clean-up run gets zero here and no invaders in the
        // list.
        invaders.mInvadersKilledInCurrentRun = cleanUp ? 0 : 6;
        if (!cleanUp)
            invaders.Placement.mSuperSharks.AddRange(Enumerable.Range(0, 3).Select(static i => new SharkInvadersManager.Invader(i) { mLastRunKills = 3 - i }));
        var season = Season();
        // Back to zero before the loop, so that tokens from an earlier use do not add to the
        // eleven.
        season.m_tokensCollectedInCurrentGameRun = 0;
        // Eleven is past the 8 TokensPerLevel of the sample season, with three over. A season that
        // was already there may have another number.
        for (var i = 0; i < 11; i++) season.CollectableCollected();
        Show<Popup_ResultsScreen>(EPopupType.ResultsScreen, popup => popup.Setup(new GameLogic().End, offersVideo));
        // A plain kind again once the popup has been dealt with, so that `show CleanUpResults`
        // leaves no clean-up run behind it.
        RunKind.Now = new();
    }

    /// <summary>The one that runs, also for who has never played.</summary>
    static LiveEvent Competition() => LiveEventsManager.Instance.CurrentLiveEvent ??= LiveEvent.Parse((Dictionary<string, object?>)LocalEvents.Running()[0]!)!;

    /// <summary>There are some days without one.</summary>
    public static BattlePassManager.BattlePassEvent Season()
    {
        var passes = BattlePassManager.Instance;
        // The test also acts: where it succeeds, a season of the game's own is enabled and the
        // sample is left out.
        if (!passes.TryEnableBattlePass())
        {
            // Starts now and ends in a week, so the attempt on the next line has a season whose
            // time has come.
            passes.AddBattlePassEvent(SaveJson.TryRead(SampleSeason)!, "sample", Clock.UtcNow, Clock.UtcNow.AddDays(7));
            passes.TryEnableBattlePass();
        }
        // Both ways end here. Callers use the result with no null test.
        return passes.m_currentEvent!;
    }

    /// <summary>
    /// Shares the identifier of the first pack, and `show DiscoveryPack` adds the remote details of
    /// that same pack, so the two belong together. An empty pack list makes the index throw.
    /// </summary>
    static ClientExcelData.IAPAndroid SamplePack => new()
    {
        ProductIdentifier = InAppPurchase.Instance.packProductLis[0].ProductIdentifier,
        UsdPriceEstimation = "6",
        GoodsShopItems = $"{AnItem}:1,Jet Pack:1,Antidote:5",
    };

    /// <summary>
    /// Season counts on this text to parse. Rewards and PremiumRewards have three entries each,
    /// with `Empty` holding the second place of the latter.
    /// </summary>
    const string SampleSeason = """
        {"TidTitle":"BATTLEPASS_TITLE_STAR","TidToken":"BATTLEPASS_TOKEN_STAR","IconName":"IC_TokenStar","TokensPerLevel":8,"UseGems":true,
        "Rewards":["Coins:40","Gems:2","Coins:60:Sunglasses"],"PremiumRewards":["Coins:100","Empty","Gems:5"]}
        """;

    /// <summary>
    /// The numbers fit together: 25 collectables at 5 per interval make 5 intervals, and Rewards
    /// has the five entries a to e. Whoever changes one should look at the others.
    /// </summary>
    const string SampleHunt = """
        {"TidTitle":"COLLECTABLES_SAMPLE_TITLE","TidDescription":"COLLECTABLES_SAMPLE_DESC",
        "CollectablesCount":25,"CollectablesPerInterval":5,"PrefabName":"PF_TokenStar","IconName":"Star Glasses",
        "Rewards":{"a":{"Sku":"Coins","Amount":100},"b":{"Sku":"Sunglasses","AltSku":"Coins","AltAmount":50},
        "c":{"Sku":"Gems","Amount":5},"d":{"Sku":"Coins","Amount":500},"e":{"Sku":"Gems","Amount":20}}}
        """;

    /// <summary>Sharks on discount and packs, which take turns beside the offers.</summary>
    static void AddCards(Popup_IAP_Store_Screen store)
    {
        // The panel may be switched off at this point, and a search without inactiveToo could pass
        // it over; hence also the SetActive that follows.
        var carousel = store.GetInChildren<OffersPanelIAPShop>(inactiveToo: true)!;
        carousel.Object.SetActive(true);
        foreach (var shark in (ReadOnlySpan<SharkType>)[SharkType.hammerhead, SharkType.greatWhite, SharkType.megalodon])
        {
            // Load gives the template, and the card is a copy of it under the carousel's content.
            // Being a child there is not enough: AddPanel has to be told of it as well.
            var card = Content.Load<SceneObject>("UIPrefabs/Popups/DiscountCard")!.Instantiate(carousel.m_content.Object);
            card.Get<SharkDiscountIAPShop>()!.Setup(new()
            {
                sharkType = shark,
                gemsDiscount = 0.3f,
                coinsDiscount = 0.3f,
                localEndDate = Clock.Now.AddHours(30)
            }, store);
            carousel.AddPanel(card);
        }
        // The array type is spelled out so that a gem product and a pack can meet as
        // ILocalStoreProduct. The indices need at least three gem products and one pack. The gem
        // product goes with no shark, the pack with the tiger.
        foreach (var (product, shark) in ((ILocalStoreProduct, SharkType)[])[(InAppPurchase.Instance.gemProductLis[2], SharkType.none),
            (InAppPurchase.Instance.packProductLis[0], SharkType.tiger)])
        {
            var card = Content.Load<SceneObject>("UIPrefabs/Popups/PackCard")!.Instantiate(carousel.m_content.Object);
            card.Get<IAPButtonView>()!.Setup(product, shark);
            carousel.AddPanel(card);
        }
        // Comes after the last AddPanel, so that it covers all five cards: three discounts and two
        // products.
        carousel.InitPanels();
    }

    static void ShowShark(SharkType shark, bool isBuying) =>
        Show<Popup_SharkInfo>(EPopupType.SharkInfo, popup => popup.SetShark(shark, null, isBuying, useGems: false, fromOffers: false));

    /// <summary>
    /// T must be the class of the popup that belongs to the given type; the two are passed
    /// separately, and the compiler cannot check that they match.
    /// </summary>
    static void Show<T>(EPopupType type, Action<T> setUp) where T : UIPopup
    {
        var popup = Popups.GetPopup<T>(type);
        // Without such a popup the word does nothing, and setUp is not called.
        if (!popup) return;
        // Filled before it is shown, so that it does not appear without its contents.
        setUp(popup);
        popup.ShowPopup(null);
    }
}
