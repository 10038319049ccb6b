/*
 * Checks the analytics events that the game writes to its diary, a text file with one event per
 * line: a time, the event's name and a JSON table. One test calls the backend's operations by
 * reflection and compares names and keys; another calls the game's own reporting methods and
 * compares values. The rest play through a day, a shortage of coins and a recommended pack, then
 * look at which events came and in what order. All of them boot the game first and read the diary
 * back from disk, so an event counts once it is in the file.
 */
using System.Reflection;

namespace Brinefang.Tests;

public sealed class ReportTests : FlowTest
{
    /// <summary>For each operation the event that the makers' server knows, and its keys in their order.</summary>
    const string Events = """
        ReportRetentionCounters Retention.SessionStart GameDay SharkProgression DayInARow RealDay Shark SpenderType GemsBalance CoinsBalance FriendBonus Facebook Friends DeviceType
        ReportLoadingTimes game.loadingTimes action time osVersion hardware gameversion
        ReportMiscInfo General.MiscInfo key value
        ReportGameLocalization game.localization userCountry
        ReportDeviceInfo Tech.DeviceInfo platform store device_name manufacturer model os_version width height aspect_ratio free_ram total_ram total_vram cpu_cores cpu_frequency has_safezone is_tv evo_device_type
        ReportGameStarted Gameplay.GameStart AppVersion VelkID GameLoop GameTime MaxSharkProgression SessionCount SharkProgression BiteLevel BoostLevel SpeedLevel SharkLevel Shark Controls Baby1 ItemsEquipped Baby2 Baby3 Baby4 Baby5 BatteryLevel ControlChoice is_trial EvolutionNumber Mode
        ReportSharkLevelUp Gameplay.LevelUp Shark LevelReached LevelCompleted TimePerLevel ScorePerLevel CoinsPerLevel GemsPerLevel TimeSinceFirstLevel ScoreSinceFirstLevel CoinsSinceFirstLevel GemsSinceFirstLevel CoinsBalance GemsBalance
        ReportDeathPosition Gameplay.KilledBy Shark KilledBy DeathPosition xcoordinate ycoordinate SessionCount GameLoop UsedContinue GameDuration
        ReportFirstTimeFunnelStage Gameplay.FirstTimeFunnel Step TimeSinceLastStep
        ReportMissionCompleted Gameplay.MissionComplete Shark MissionName
        ReportSharkUnlocked Gameplay.SharkUnlocked Unlocked
        ReportAreaPortalEntered Gameplay.PortalEntered Origin Destination
        ReportConsumableUsed Economies.VirtualGoods.UsedItem Item
        ReportSaveMeUsed Gameplay.SaveMeUsed GameLoop saveMeCount saveMeUsing saveMeGemsCost GameTime GameDuration Shark KilledBy iapDone adsButtonShown adsFailedToShown ownAdsFreePack coinsBalance gemsBalance maxSharkProgress
        ReportMapUsed Gameplay.MapUsed xcoordinate ycoordinate GameLoop Shark
        ReportGameRunRecoveryPopup game.runRecoveryPopup GameLoop type coinsMultiplier CoinsCollected GemsCollected TokensCollected
        ReportNewGameButtonClicked CrossPromo.NewGameButtonClicked GameName
        ReportInvadersPopups Gameplay.InvadersPopups seasonID popupName action MaxSharkProgression
        ReportGGJ2GameEnded game.MangroveGameEnd eventName eventStartDate eventEndDate shark maxSharkProgress GameLoop mangroveGameLoop nbMangrovePointCurrentRun nbMangrovePointTotal nbMangrovePointGoal nbSeedCurrentRun nbSeedTotal nbSeedGoal nbTreeCurrentRun nbTreeTotal nbTreeGoal
        ReportGGJ23EventMilestone game.ggj23EventMilestone eventName eventStep eventAction shark maxSharkProgress GameLoop ggj23GameLoop timeToMilestone
        ReportGGJ23GameEnded game.ggj23GameEnd eventName eventStartDate eventEndDate shark maxSharkProgress GameLoop ggj23GameLoop nbGgj23PointCurrentRun nbGgj23PointTotal tokens
        ReportXmasTreePartCollected game.xmas.part.collect partName gameLoopXmas
        ReportXmasEnemyKilled Gameplay.christmasEnemy.Killed GameLoop sharkName MaxSharkProgression enemyKilledNb
        ReportXmasRewardCollected Gameplay.christmasEnemy.RewardsCollected rewardSku rewardAmount MaxSharkProgression GameLoop altReward
        ReportLiveEventPrizeCollected Gameplay.Event.PrizeCollected LiveEventID MessageID CurrencyType CurrencyAmount VirtualGood RewardTier
        ReportLiveEventScoreUpdated Gameplay.Event.LiveEventScoreUpdated LiveEventID LiveEventType Score
        ReportViewedLiveEventInfo Gameplay.Event.InfoViewed Event Referrer
        ReportViewedLiveEventLeaderboard Gameplay.Event.LeaderboardViewed Event
        ReportBattlePassPopup game.battlepass.popup eventSku origin coinsBalance gemsBalance MaxSharkProgression
        ReportBattlePassTierUnlocked game.battlepass.tierUnlocked eventSku tier premium timeToUnlock numRuns
        ReportBattlePassRewardCollected game.battlepass.rewardCollected eventSku tier premium premiumReward rewardSku rewardAmount RewardTier alternativeReward numRuns MaxSharkProgression
        ReportBoughtBattlePassWithGems Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportLiveOpsCalendar General.LiveOpsCalendar sourceEvent nameKey
        ReportCurrencyCollected Economies.Currencies.Source Source Currency Amount CurrencyBalance GemsBalance CoinsBalance
        ReportCurrencyCollectedWithStrSource Economies.Currencies.Source Source Currency Amount GemsBalance CoinsBalance
        ReportCurrencyCollectedWithHonor Economies.Currencies.Source Source Currency Amount GemsBalance CoinsBalance
        ReportCurrenciesSinkWithStrSource Economies.Currencies.Sink Sink Currency Amount
        ReportBoughtItemWithCoins Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportBoughtItemWithGems Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportBoughtItemWithVideoView Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportBoughtSharkWithCoins Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance PercentageDiscounted DiscountEventId
        ReportBoughtSharkWithGems Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance PercentageDiscounted DiscountEventId
        ReportBoughtAttribute Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportGiftedItem Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportGiftedShark Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportRerollPinataWithGems Economies.Currencies.Sink Sink VirtualGood Currency BuyNumber Amount PostPurchaseFlag GemsBalance CoinsBalance
        ReportCoinsPurchased Monetisation.IAP.PurchasedIAP SpenderType IAPResult IAP DollarPrice PurchaseNumber CurrencyIssued Amount CoinsBalance GemsBalance TransactionID
        ReportGemsPurchased Monetisation.IAP.PurchasedIAP SpenderType IAPResult IAP DollarPrice CurrencyIssued Amount PurchaseNumber CoinsBalance GemsBalance TransactionID
        ReportIAPTaskStart Tech.IapTask.Start retry origin secondsSinceStartup
        ReportIAPTaskResult Tech.IapTask.Result retry origin secondsSinceStartup result errorMessage secondsElapsed
        ReportIAPStoreEntry General.IapStoreEntry origin tab
        ReportIAPStoreProductAction General.IapStore.Product action itemType section position sourceKey itemID shopEntrance_ID origin GemsBalance CoinsBalance MaxSharkProgression
        ReportIAPShopTime General.shopTime previousScreen currentScreen timeSincePreviousScreen minFps maxFps avgFps
        ReportIAPPackAction monetisation.iappack.click Context AnalyticsName ActionName
        ReportTopUpFunnel player.topUpFunnel action origin attent recommented_itemID purchased_itemID
        ReportUpsell Monetisation.Upsell.UpsellFunnel Source UpsellAction Item Currency Amount Shark Channel BankAction BankResult
        ReportBuySharkPopup General.SharkConfirmationPopUp shark entryCurrency coinsBalance gemsBalance sharkPrice checkBoxState action discountActive MaxSharkProgression
        ReportViewedItemPopUp Economies.VirtualGoods.ViewedItem Item Result Sales itemType Outcome setSku
        ReportViewedItemPreview Economies.VirtualGoods.ViewedItemPreview Item VideoOutcome ItemBought TimesViewed
        ReportItemsShopEntry General.ItemShopEntry entryCounter shark position virtualGood currency amount
        ReportItemStatus game.itemStatus itemName itemCategory itemStatus Shark
        ReporAccessoriesSetPopup Game.AccessorySetPopup popupAction setSku origin setItemsOwned setItemsEquipped setBonus
        ReportDailyRewardPopup game.DailyRewardPopUp popupAction rewardAvailable doubleRewardAvailable origin
        ReportVideoViewSuccess Monetisation.Video.VideoView Network VideoResult Currency Amount GemsBalance CoinsBalance Placement
        ReportVideoViewFailure Monetisation.Video.VideoView Network VideoResult Currency Amount GemsBalance CoinsBalance Placement
        ReportInGameAds game.inGameAds provider placement
        ReportMultiplyEarnedCoinsByVideoAdWatch game.multiplyRewardAd multiplyRewardResult multiplyRewardDone coinsMultiplier totalCoins MaxSharkProgression
        ReportConsentFlowLegalTermsPopUp general.ConsentFlowLegalTermsPopUp abTestGroup isAdult region linkChecked optionSelected optionManagement analyticsOptIn marketingOptIn
        ReportConsentFlow general.ConsentFlow abTestGroup age region Step
        ReportATTPopup player.attpopup source value videoType videoAdPlacement
        ReportLocalNotificationShown General.LocalNotification.Shown Category Notication_SKU Text AppState MaxSharkProgression analytics_optin marketing_optin
        ReportLocalNotificationReturn General.LocalNotification.Return Category Notication_SKU Text AppState MaxSharkProgression analytics_optin marketing_optin
        ReportLocalNotificationPermissionState General.LocalNotification.PermissionState NewPermissionState Zone MaxSharkProgression analytics_optin marketing_optin
        ReportLocalNotificationOSPermissionQuery General.LocalNotification.OSPermissionQuery Answer Zone MaxSharkProgression analytics_optin marketing_optin
        ReportSocialPlatformLoggin player.authentication provider gender yearOfBirth
        ReportRateThisApp Gameplay.RateThisApp SharkProgression RateResult PopupVersion
        ReportUIButtonClick General.UIButton buttonName buttonOrigin MaxSharkProgression
        ReportCloudSavePrompt Gameplay.CloudSavePrompt Context DeviceModel Outcome
        ReportCloudSaveError Errors.CloudSave.CloudSaveError ErrorMessage UserType
        ReportCloudSavePopupAction General.CloudSavePopup popup action minor
        ReportOfferAction offer.onAction RequestName Action itemID DollarPrice percentageDiscounted firstImpresion allRequestNames origin zone type GameLoop MaxSharkProgression Placement offersViewed maxOffersAvailable offerIndex popupSessionId
        ReportOfferItemObtained offer.itemObtained RequestName Item
        ReportNewsPopupAction Gameplay.NewsPopUp NewsPopUpName Placement Action
        ReportGameCrossPromoAction CrossPromo.onAction nameOfPromo event LinkData Context Installing
        ReportSharkDiscountPopup gameplay.SharkDiscountPopUp action shark coinsBalance gemsBalance currencyWithDiscount percentageDiscounted priceDiscounted Placement playerProgress MaxSharkProgression zone
        ReportSharkDiscountRedirection gameplay.SharkDiscountRedirection shark placement MaxSharkProgression
        ReportABTestExperiment General.ABTest.Experiment ExperimentName ExperimentGroup JustStarted AlreadyStarted MainExperimentName
        ReportViewedInterstitial General.ViewedInterstitial TypeID ContextID DismissResult
        SendGameEnded Gameplay.GameEnd Shark GameDuration GameScore CoinsCollected GemsCollected UsedContinue PostPurchaseFlag FriendBonus UnitsSwam SessionCount GameLoop TimeInArctic TimeInXeno TimeInVolcanoIsland TimeInTitanic DeviceModel DeviceType LoadTime Min Max Average FPSData BatteryLevel ControlChoice MaxSharkProgression Mode is_trial nbMapUsed nbGoldRushDone
        SendInvadersBattleResult Gameplay.InvadersResults seasonID seasonTimeLeft invaderIA sharkName result killStreak spawnerSku coordinates MaxSharkProgression
        SendInvadersRewards Gameplay.InvadersRewards seasonID challengeID rewardType quantity MaxSharkProgression
        SendGGJRewardsCollected game.GGJRewardsCollected trashCollected rewardSku rewardAmount maxSharkProgress numRuns numRunsGGJ isAlternative
        """;

    /// <summary>
    /// The file is read anew at each call, so a result is a snapshot: lines written later show up
    /// only in a further call. Tests rely on this when they compare the diary before and after a
    /// step.
    /// </summary>
    static string[] Diary() => File.ReadAllLines(Path.Combine(Device.DataDirectory, "events.txt"));

    /// <summary>Without the time.</summary>
    static string LastEvent() => Diary()[^1][20..];

    /// <summary>
    /// Makes an argument from the parameter's type alone. A string gets its parameter's own name,
    /// except "installing", which must be "True": the cross promotion event leaves out its
    /// Installing key for a text such as "perhaps", and the key comparison would then fail. An
    /// interface gets an empty dictionary of areas and times, so a parameter of another interface
    /// type would make the call throw. Anything else gets 7 converted to its type, which works for
    /// numbers; Convert.ChangeType throws for enums and nullable types, so an operation that takes
    /// one needs a new case here.
    /// </summary>
    static object SomeValue(ParameterInfo parameter) => parameter.ParameterType == typeof(string) ? parameter.Name == "installing" ? "True" : parameter.Name!
        : parameter.ParameterType == typeof(bool) ? true
        : parameter.ParameterType.IsInterface ? new Dictionary<AreaTransitionManager.Area, float>() : Convert.ChangeType(7, parameter.ParameterType);

    [Fact]
    public void Every_report_becomes_its_event_with_its_keys_in_order()
    {
        // Booting comes first because the backend and the data directory with the diary are used
        // right after it.
        Boot();
        var backend = VelkAnalyticsVado.VadoAnalytics()!;
        // Mismatches are gathered rather than asserted one at a time, so a single run names all
        // the operations whose event differs.
        var wrong = new List<string>();
        // A row splits at its spaces into the operation, the event's name and then the keys.
        // "ReportMiscInfo General.MiscInfo key value" gives row[0] = "ReportMiscInfo", row[1] =
        // "General.MiscInfo" and two keys. A doubled or trailing space in the table would yield an
        // empty key and a mismatch.
        foreach (var row in Events.Split('\n').Select(static line => line.Split(' ')))
        {
            // Single throws if the operation is missing, not public or overloaded, so a renamed
            // method stops the test here instead of being skipped. The check of the declaring type
            // keeps out methods that are merely inherited.
            var operation = typeof(VelkAnalyticsVado).GetMethods().Single(method => method.Name == row[0] && method.DeclaringType == typeof(VelkAnalyticsVado));
            // The event has to be in the file by the time the call returns, because the next line
            // takes the last line of the diary to be this operation's.
            operation.Invoke(backend, [.. operation.GetParameters().Select(SomeValue)]);
            // Splitting into at most two parts cuts at the first space, between name and table,
            // and leaves spaces inside the JSON alone. Of the table only the keys are kept; the
            // values are made up and mean nothing here.
            var (name, written) = LastEvent().Split(' ', 2) switch { [var id, var table] => (id, SaveJson.TryRead(table)!.Keys), _ => default };
            // The name is put in front of the keys so that one comparison covers both, order
            // included. For ReportLiveOpsCalendar the sequence must be General.LiveOpsCalendar,
            // sourceEvent, nameKey; swapped, missing or extra keys all count as wrong.
            if (!written.Prepend(name).SequenceEqual(row[1..])) wrong.Add($"{row[0]}: {name} {string.Join(' ', written)}");
        }
        Assert.Empty(wrong);
    }

    /// <summary>What the game tells, and the end of the line that people read.</summary>
    static readonly IReadOnlyList<(Action Report, string Line)> Values = Array.AsReadOnly<(Action, string)>(
    [
        (static () => VelkAnalytics.ReportSharkUnlocked(SharkType.greatWhite), """Gameplay.SharkUnlocked {"Unlocked":"GreatWhite"}"""),
        (static () => VelkAnalytics.ReportMissionCompleted("Dive"), """Gameplay.MissionComplete {"Shark":"Reef","MissionName":"Dive"}"""),
        (static () => VelkAnalytics.ReportAreaPortalEntered("Arctic"), """Gameplay.PortalEntered {"Origin":"MainMap","Destination":"Arctic"}"""),
        (static () => VelkAnalytics.ReportAreaPortalEntered("Titanic"), """Gameplay.PortalEntered {"Origin":"Arctic","Destination":"Titanic"}"""),
        (static () => VelkAnalytics.ReportMapUsed(-1234.5f, 0), """{"xcoordinate":"-1,234.50","ycoordinate":"0.00","GameLoop":0,"Shark":"Reef"}"""),
        (static () => VelkAnalytics.ReportMiscInfo(VelkAnalytics.EMiscInfoKey.AndroidType, null),
            """General.MiscInfo {"key":"AndroidType","value":"isNull"}"""),
        (static () => VelkAnalytics.ReportBoughtAttribute(SharkType.moby, "Bite", 3, 40), """
            {"Sink":"Attribute","VirtualGood":"MobyDickBiteLevel3","Currency":"Coins","BuyNumber":1,"Amount":40,"PostPurchaseFlag":"False","GemsBalance":5,"CoinsBalance":0}
            """),
        (static () => VelkAnalytics.ReportBoughtAttribute(SharkType.reef, "Bite", 3, 0),
            """BuyNumber":1,"Amount":0,"PostPurchaseFlag":"False","GemsBalance":5,"CoinsBalance":0}"""),
        (static () => VelkAnalytics.ReportBoughtSharkWithGems(SharkType.tigerEvolved, 9, new() { gemsDiscount = 0.29f }, "shop"), """
            {"Sink":"Evolve","VirtualGood":"TigerEvolved","Currency":"Gems","BuyNumber":2,"Amount":9,"PostPurchaseFlag":"False","GemsBalance":5,"CoinsBalance":0,"PercentageDiscounted":29,"DiscountEventId":"unknown"}
            """),
        (static () => VelkAnalytics.ReportBoughtItemWithGems("SaveMe", "SaveMe", 2, true, false, "gameRun", null), """
            {"Sink":"Continue","VirtualGood":"SaveMe","Currency":"Gems","BuyNumber":2,"Amount":2,"PostPurchaseFlag":"False","GemsBalance":5,"CoinsBalance":0}
            """),
        (static () => VelkAnalytics.ReportBoughtBattlePassWithGems(300, true), """
            {"Sink":"BattlePass","VirtualGood":"BattleFastPass","Currency":"Gems","BuyNumber":3,"Amount":300,"PostPurchaseFlag":"","GemsBalance":5,"CoinsBalance":0}
            """),
        (static () => VelkAnalytics.ReportBattlePassTokensCollected(4, 12, 1),
            """{"Source":"GameRun","Currency":"BattlePassToken","Amount":4,"CurrencyBalance":12,"GemsBalance":5,"CoinsBalance":0}"""),
        (static () => VelkAnalytics.ReportHonorsCollected(10, "road"),
            """{"Source":"road","Currency":"Points","Amount":10,"GemsBalance":5,"CoinsBalance":0}"""),
        (static () => VelkAnalytics.ReportIAPStoreProductAction(VelkAnalytics.EIAPStoreAction.Click, VelkAnalytics.EIAPStoreKey.VideoAds_Reward, ""), """
            {"action":"Click","itemType":"VideoAds_Reward","section":"unused","position":0,"sourceKey":"unused","itemID":"VideoAds_Reward","shopEntrance_ID":"_0","origin":"MenuButton","GemsBalance":5,"CoinsBalance":0,"MaxSharkProgression":0}
            """),
        (static () => VelkAnalytics.ReportIAPTaskResult(VelkAnalytics.EIAPTaskOrigin.open_store, "Failed", 99),
            """result":"Failed","errorMessage":"no-msg","secondsElapsed":-1}"""),
        (static () => VelkAnalytics.ReportMultiplyEarnedCoinsByVideoAdWatch(VelkAnalytics.EMultiplyEarnedCoinsResult.VideoAdShown, 2, 300), """
            {"multiplyRewardResult":"VideoAdShown","multiplyRewardDone":true,"coinsMultiplier":2,"totalCoins":300,"MaxSharkProgression":0}
            """),
        (static () => VelkAnalytics.ReportATTPopup(VelkAnalytics.EATTPopupSource.shown, AppTrackingTransparencyStatus.Denied, null), """
            {"source":"shown","value":"ATTrackingManager.AuthorizationStatus.notDetermined","videoType":"noVideoAd","videoAdPlacement":"afterAgeGate"}
            """),
        (static () => VelkAnalytics.ReportGameCrossPromoAction("EJ", VelkAnalytics.EGamePromoAction.PopUpViewed, null, "Reminder", "perhaps"),
            """CrossPromo.onAction {"nameOfPromo":"EJ","event":"PopUpViewed","Context":"Reminder"}"""),
        (static () => VelkAnalytics.ReportSharkDiscountRedirection(SharkType.mako,
            VelkAnalytics.ESharkDiscountRedirection.SharkDiscountPopup, VelkAnalytics.ESharkDiscountPopupPlacement.EndGameInterstitial),
            """{"shark":"mako","placement":"SharkDiscountPopup_EndGameInterstitial","MaxSharkProgression":0}"""),
        (static () => VelkAnalytics.ReportSocialPlatformLoggin("Velk", 1990, "f"),
            """player.authentication {"provider":"Velk","gender":null,"yearOfBirth":null}"""),
    ]);

    [Fact]
    public void What_is_told_stands_in_the_diary()
    {
        // The game is booted once for the whole list, so the expected lines are those of a new
        // save: the Reef shark, 5 gems, no coins and no finished runs.
        Boot();
        // The order of the list matters, since reports leave state behind. The second portal has
        // Arctic as its origin because the first one led there, and the purchase numbers run 1, 1,
        // 2, 2, 3 over the five purchases. Inserting, removing or moving an entry can therefore
        // change what later entries should expect.
        foreach (var (report, line) in Values)
        {
            report();
            // Only the end of the line is compared, so an expectation may begin in the middle of
            // an event and say nothing of what stands before it. The one for the attribute bought
            // at price 0, for instance, starts at BuyNumber and leaves Sink and VirtualGood
            // unchecked. One that begins with the event's name covers the whole event.
            Assert.EndsWith(line.Trim(), LastEvent());
        }
    }

    /// <summary>The beginnings of the lines that a first run, the reward of the day and a purchase leave behind, among others.</summary>
    [Fact]
    public void The_diary_tells_the_day_of_a_new_player_in_order()
    {
        Boot();
        // The sea is chosen before the run starts, and the run has to end and lead back to the
        // menu before the popup of the daily reward is asked for. The expected list below follows
        // this same sequence.
        ChooseEmptySea();
        PlayARun();
        BackToTheMenu();
        PopupManager.Instance.GetPopupDailyReward(null);
        var reward = PopupManager.Instance.GetCurrentPopup<Popup_DailyReward>()!;
        // The popup gets some steps to open before its button is pressed, and more after the
        // claim, so that the reward is paid out and told before the popup closes.
        Step(20);
        reward.OnButton_Claim();
        Step(100);
        reward.OnButtonClose();
        Step(2);
        // The sender must be registered before the purchase starts, or it would miss the report.
        // Registration takes a type, not an object, so the instance that does the listening has to
        // be fetched afterwards.
        VelkAnalytics.Register<Purchases>();
        var purchase = VelkAnalytics.GetAnalyticsSenderInstance<Purchases>()!;
        // Buys the first gem product and names the top-up popup as the origin; that origin is what
        // the sender should hear at the end. The callback does nothing because the test watches
        // the sender instead.
        InAppPurchase.Instance.Checkout.Buy(InAppPurchase.Instance.gemProductLis[0], VelkAnalytics.EIAPOrigin.IAP_TopUpPopup, null, static _ => { });
        Step(3);
        // The purchase waits at a message popup, which the steps before have let appear. Accepting
        // it lets the purchase go on.
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        // The sale is reported some steps after the acceptance, so the test waits for the report
        // itself rather than for a fixed number of steps.
        StepUntil(() => purchase.Told.Count > 0);
        // Single also fails if the same purchase is told twice.
        Assert.Equal("ShopPack IAP_TopUpPopup", Assert.Single(purchase.Told));
        AppNotices.Quit();

        // Dropping the 20 characters of the time lets the expected texts be compared from the
        // start of the line. The copy is a list because the loop below uses it up.
        var lines = Diary().Select(static line => line[20..]).ToList();
        // These are beginnings of lines, often cut off inside a value, and other events may stand
        // between them. The multiplied reward appears twice on purpose: the first entry belongs to
        // the end of the run, the second, with the ignored video, to the daily reward.
        foreach (var expected in (string[])
        [
            """Gameplay.FirstTimeFunnel {"Step":"FirstBoot""", """Gameplay.FirstTimeFunnel {"Step":"MainMenuOpen""",
            "Gameplay.GameStart", """game.loadingTimes {"action":"GameStart""", """Gameplay.FirstTimeFunnel {"Step":"GameOver""",
            "game.multiplyRewardAd", """game.loadingTimes {"action":"GameEnd""",
            """game.DailyRewardPopUp {"popupAction":"open","rewardAvailable":true,"doubleRewardAvailable":true""",
            """Economies.Currencies.Source {"Source":"DailyReward""",
            """game.multiplyRewardAd {"multiplyRewardResult":"VideoAdIgnored""",
            """game.DailyRewardPopUp {"popupAction":"close","rewardAvailable":true""",
            """Tech.IapTask.Start {"retry":1,"origin":"make_purchase""",
            """Tech.IapTask.Result {"retry":1,"origin":"make_purchase""", "Monetisation.IAP.PurchasedIAP",
            """Economies.Currencies.Source {"Source":"IAP""",
        ])
        {
            var at = lines.FindIndex(line => line.StartsWith(expected, StringComparison.Ordinal));
            // A result of -1 can mean that the event was not written at all, or that it stands
            // before the previous match and has already been removed.
            Assert.True(at >= 0, $"{expected} is missing, or comes too early");
            // Removing the match and all before it is what enforces the order. If an entry is
            // found at index 4, five lines go, and the next entry is sought from the sixth on. It
            // also keeps one line from serving two entries.
            lines.RemoveRange(0, at + 1);
        }
    }

    /// <summary>Hears what kind of pack was sold, and where the purchase began.</summary>
    sealed class Purchases : VelkAnalyticsEventSender
    {
        /// <summary>
        /// Filled in the order in which sales are reported. The list belongs to the instance, so a
        /// test must read it from the registered sender, not from one it creates itself.
        /// </summary>
        public List<string> Told { get; } = [];
        /// <summary>
        /// Keeps the kind of pack and the origin, joined by a space, and drops the transaction
        /// numbers, the item and the price, on which the test does not depend.
        /// </summary>
        public override void ReportPlayerIAP(string storeTransactionId, string confirmationTransactionId,
            string itemId, string moneyCurrenty, float moneyIAP, string iapPackType,
            string iapPackOfferNameKey, string origin) => Told.Add($"{iapPackType} {origin}");
    }

    [Fact]
    public void Each_step_of_a_player_who_is_short_is_told_once_and_in_order()
    {
        Boot();
        // The item is named before the shortage begins, because the event written at the beginning
        // already carries it.
        VelkAnalytics.ReportUpsellSetup_Item("Basic Map");
        // Beginning writes the PopupShown event by itself, with false for gems becoming the
        // currency "Coins" and 150 the amount.
        VelkAnalytics.ReportUpsellBegin(gems: false, 150);
        // Counted after the beginning and before the steps, so index before - 1 is the PopupShown
        // line and everything from index before on comes from the loop.
        var before = Diary().Length;
        // Of these three steps one may be written. PopupShown was told at the beginning and is a
        // repeat, PurchaseCompleted is new, and PurchaseStart comes too late, since the purchase
        // is already completed.
        foreach (var step in (VelkAnalytics.EUpsellAction[])[VelkAnalytics.EUpsellAction.PopupShown,
            VelkAnalytics.EUpsellAction.PurchaseCompleted, VelkAnalytics.EUpsellAction.PurchaseStart])
            VelkAnalytics.ReportUpsellAction(step);
        Assert.Contains("\"UpsellAction\":\"PopupShown\",\"Item\":\"Basic Map\",\"Currency\":\"Coins\",\"Amount\":150", Diary()[before - 1]);
        // Single covers both rules at once: a repeated PopupShown or a late PurchaseStart would
        // add a second line and fail here.
        Assert.Contains("PurchaseCompleted", Assert.Single(Diary()[before..]));
    }

    /// <summary>Where one pack is recommended to whoever is short.</summary>
    [Fact]
    public void Each_step_past_a_recommended_pack_is_told()
    {
        Boot();
        var popups = PopupManager.Instance;
        // The override has to be in place before the configuration is applied to the popups in the
        // next statement, as that is when they take over the setting.
        RemoteConfigManager.Instance.OverrideVariable("Popups.PopupTopUp.Enabled", true);
        popups.ApplyRemoteConfig(RemoteConfigManager.Instance);
        popups.Store.OpenIAPTopUp(gems: true, 400, VelkAnalytics.EIAPStoreOrigin.TopUpButton, VelkAnalytics.ETopUpOrigin.BuyItem, null);
        // The popup does not have to be there at once, so the test steps until it is the current
        // one; the further 30 steps let it settle before a button is pressed.
        StepUntil(() => popups.GetCurrentPopup<Popup_IAP_TopUp>());
        Step(30);
        // Going on from the recommended pack to the full shop should tell the step numbered 3, and
        // closing the shop the one numbered 4.
        popups.GetCurrentPopup<Popup_IAP_TopUp>()!.OnButton_OpenIapShop();
        StepUntil(() => popups.GetCurrentPopup<Popup_IAP_Store>());
        Step(30);
        popups.GetCurrentPopup<Popup_IAP_Store>()!.OnButtonClose();
        Step(30);
        // The value of the first key is the fourth piece when a line is cut at its quotes: the
        // text before the table, action, the colon, then the value. This holds as long as action
        // stays the first key of the event. Since the whole diary is searched and the lists must
        // be equal, a repeated or additional funnel step fails the test too.
        Assert.Equal(["2-TopUpPopup_viewed", "3-StorePopup_viewed", "4-StorePopup_closed"],
            Diary().Where(static line => line.Contains("topUpFunnel")).Select(static line => line.Split('"')[3]));
    }
}
