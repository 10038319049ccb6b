/*
 * Writes reports as lines of the developers' log. The overrides put their values into a list and
 * hand it to LogFunctionAndParametersString, which sets the name of the report before them. A line
 * holds no parameter names, so the order in the list is the only key to reading it. Some overrides
 * leave parameters out, and a few add state of the game, read at that moment from Counters,
 * GGJManager, VelkAnalytics or App. The class keeps no state, so the order of calls doesn't matter
 * to it.
 */
using System.Runtime.CompilerServices;

namespace Brinefang;

/// <summary>Writes each report with its values into the log, for developers. Who the player is stays out of it.</summary>
public class VelkAnalyticsDummy : VelkAnalyticsEventSender
{
    /// <summary>
    /// The compiler fills `report` with the name of the calling method, so an override must call
    /// this directly: from a shared helper the line would carry the helper's name. Null becomes
    /// empty text but keeps its separator, and a bool is written as True or False.
    /// ReportUIButtonClick with "Play" and no origin gives "[Analytics] ReportUIButtonClick: Play,
    /// ". Fractions follow the current culture, so 0.5 may appear as 0,5.
    /// </summary>
    static void LogFunctionAndParametersString(object?[] values, [CallerMemberName] string report = "") =>
        Log.Info($"[Analytics] {report}: {string.Join(", ", values)}");

    /// <summary>How far the clean-up has come.</summary>
    static object?[] CleanUp()
    {
        // Ten values: the runs done, three about garbage, three about tokens and three about good
        // actions, the last six from Global. They are those of the moment of the call. This only
        // builds the list and leaves the logging to the caller, which keeps the caller's name on
        // the line.
        var state = GGJManager.Instance;
        return
        [
            state.GameRunsDone, state.GarbageCollectedCurrentRun, state.TotalGarbageCollected, state.TotalGarbageToCollect,
            state.Global.TokensGotCurrentRun, state.Global.CurrentTokensAmount, state.Global.TotalTokensToGet,
            state.Global.GoodActionsDoneCurrentRun, state.Global.GoodActionsDone, state.Global.GoodActionsToDo,
        ];
    }

    /// <summary>
    /// The user's ID is left out; the line only marks the moment, with nothing after the colon.
    /// </summary>
    public override void InitAnalytics(string userID) => LogFunctionAndParametersString([]);
    /// <summary>
    /// An empty list still gives a line, so the start and the end of a session frame the reports
    /// between them.
    /// </summary>
    public override void StartSession() => LogFunctionAndParametersString([]);
    public override void EndSession() => LogFunctionAndParametersString([]);
    /// <summary>
    /// Hours and number come as ready text, so their format is up to the caller.
    /// </summary>
    public override void ReportAreaPortalEntered(string portalName, string hoursSinceLastEntry, string numPortalsEntered) =>
        LogFunctionAndParametersString([portalName, hoursSinceLastEntry, numPortalsEntered]);
    public override void ReportBoughtAttribute(string shark, string attribute, int level, int coins, string PostPurchaseFlag) =>
        LogFunctionAndParametersString([shark, attribute, level, coins, PostPurchaseFlag]);
    /// <summary>
    /// No amount is given here; spenderType takes the second place instead.
    /// </summary>
    public override void ReportBoughtItemByName(string name, string spenderType, string PostPurchaseFlag) =>
        LogFunctionAndParametersString([name, spenderType, PostPurchaseFlag]);
    /// <summary>
    /// The price stands third, after type and name. The set isn't part of the line, so read it
    /// elsewhere if it matters.
    /// </summary>
    public override void ReportBoughtItemWithCoins(string item_type, string item_name, int coins, string PostPurchaseFlag, string? setSku) =>
        LogFunctionAndParametersString([item_type, item_name, coins, PostPurchaseFlag]);
    /// <summary>
    /// The same four places as for coins: only the name before the colon tells that the price is in
    /// gems.
    /// </summary>
    public override void ReportBoughtItemWithGems(string item_type, string item_name, int gems, string PostPurchaseFlag, string? setSku) =>
        LogFunctionAndParametersString([item_type, item_name, gems, PostPurchaseFlag]);
    /// <summary>
    /// Without a price PostPurchaseFlag moves up to the third place.
    /// </summary>
    public override void ReportBoughtItemWithVideoView(string item_type, string item_name, string PostPurchaseFlag) =>
        LogFunctionAndParametersString([item_type, item_name, PostPurchaseFlag]);
    /// <summary>
    /// The percentage and the ID of the discount are written whatever they hold, so the line has
    /// five values with or without a discount.
    /// </summary>
    public override void ReportBoughtSharkWithCoins(string shark, int coins, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        LogFunctionAndParametersString([shark, coins, PostPurchaseFlag, percentageDiscounted, discountEventId]);
    public override void ReportBoughtSharkWithGems(string shark, int gems, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        LogFunctionAndParametersString([shark, gems, PostPurchaseFlag, percentageDiscounted, discountEventId]);
    /// <summary>
    /// For 500 gems and the fast pass the line ends in "500, True".
    /// </summary>
    public override void ReportBoughtBattlePassWithGems(int gems, bool isFastPass) => LogFunctionAndParametersString([gems, isFastPass]);
    public override void ReportCloudSavePrompt(string context, string deviceModel, string outcome) =>
        LogFunctionAndParametersString([context, deviceModel, outcome]);
    public override void ReportCloudSaveError(string errorMessage) => LogFunctionAndParametersString([errorMessage]);
    public override void ReportCoinsPurchased(string package_name, int coins, int dollarPrice, string spenderType, int purchaseNum, string transactionID) =>
        LogFunctionAndParametersString([package_name, coins, dollarPrice, spenderType, purchaseNum, transactionID]);
    public override void ReportConsumableUsed(string item_name) => LogFunctionAndParametersString([item_name]);
    /// <summary>
    /// The separator is a comma and a space. Where the culture writes decimal commas, the position
    /// 1.5 and 2.5 reads "1,5, 2,5".
    /// </summary>
    public override void ReportDeath(string shark, float x, float y) => LogFunctionAndParametersString([shark, x, y]);
    /// <summary>
    /// The name of the event comes first, so shark and position stand one place further on than in
    /// ReportDeath.
    /// </summary>
    public override void ReportDeathPosition(string eventName, string shark, float x, float y) => LogFunctionAndParametersString([eventName, shark, x, y]);
    /// <summary>
    /// Coins and purchase number arrive as text, in ReportCoinsPurchased as numbers. The lines look
    /// alike, but this one has no transaction ID at its end.
    /// </summary>
    public override void ReportFirstPurchaseCoins(string package_name, string coins, int dollarPrice, string spenderType, string purchaseNum) =>
        LogFunctionAndParametersString([package_name, coins, dollarPrice, spenderType, purchaseNum]);
    public override void ReportFirstPurchaseGems(string package_name, string gems, int dollarPrice, string spenderType, string purchaseNum) =>
        LogFunctionAndParametersString([package_name, gems, dollarPrice, spenderType, purchaseNum]);
    public override void ReportFirstTimeFunnelStage(string stage, int timeSinceLastFunnel) => LogFunctionAndParametersString([stage, timeSinceLastFunnel]);
    /// <summary>
    /// Eight of the sixteen parameters are logged. The four areas, the loading time and the three
    /// frame rates are left out, so fullSetEquipped follows directly after postPurchase.
    /// </summary>
    public override void ReportGameEnded(string shark, int score, int gameDuration, int coinsCollected, int gemsCollected,
        int continuesUsed, string postPurchase, float areaArtic, float areaXeno, float areaVolcano, float areaTitanic,
        float gameLoadDuration, float averageFps, float minFps, float maxFps, string fullSetEquipped) =>
        LogFunctionAndParametersString([shark, score, gameDuration, coinsCollected, gemsCollected, continuesUsed, postPurchase, fullSetEquipped]);
    /// <summary>
    /// Seven parameters give eight values: before the last one comes a mark for evolved sharks,
    /// taken from the end of the name. "makoEvolved" gives 1 and "mako" gives -1. The comparison is
    /// ordinal, so "makoevolved" gives -1 too. The name must not be null, as EndsWith is called on
    /// it.
    /// </summary>
    public override void ReportGameStarted(string shark, string gameLoop, int biteLevel,
        int speedLevel, int boostLevel, int sharkLevel, string fullSetEquipped) =>
        LogFunctionAndParametersString([shark, gameLoop, biteLevel, speedLevel, boostLevel,
            sharkLevel, shark.EndsWith("Evolved", StringComparison.Ordinal) ? 1 : -1, fullSetEquipped]);
    public override void ReportLiveEventPrizeCollected(string eventID, string messageID,
        string currencyType, int currencyAmount, string virtualGood, int rewardTier) =>
        LogFunctionAndParametersString([eventID, messageID, currencyType, currencyAmount, virtualGood, rewardTier]);
    public override void ReportLiveEventScoreUpdated(string eventID, string eventType, int score) =>
        LogFunctionAndParametersString([eventID, eventType, score]);
    /// <summary>
    /// Built like ReportCoinsPurchased with gems in the second place, so only the name of the
    /// report tells the two apart.
    /// </summary>
    public override void ReportGemsPurchased(string package_name, int gems, int dollarPrice, string spenderType, int purchaseNum, string transactionID) =>
        LogFunctionAndParametersString([package_name, gems, dollarPrice, spenderType, purchaseNum, transactionID]);
    /// <summary>
    /// The balance is the caller's figure and isn't read here. Whether it already includes the
    /// amount depends on when the caller took it.
    /// </summary>
    public override void ReportCurrencyCollected(string currencyType, int amount, int currencyBalance, string source) =>
        LogFunctionAndParametersString([currencyType, amount, currencyBalance, source]);
    public override void ReportGiftedItem(string itemName, string source) => LogFunctionAndParametersString([itemName, source]);
    public override void ReportGiftedShark(string shark, string source) => LogFunctionAndParametersString([shark, source]);
    public override void ReportInstallReferrer(string referrer, string utm_source, string utm_campaign) =>
        LogFunctionAndParametersString([referrer, utm_source, utm_campaign]);
    public override void ReportMissionCompleted(string shark, string mission) => LogFunctionAndParametersString([shark, mission]);
    public override void ReportNewGameButtonClicked(string promoName) => LogFunctionAndParametersString([promoName]);
    public override void ReportRateThisApp(string result) => LogFunctionAndParametersString([result]);
    public override void ReportReengagementNotification(string notification_day) => LogFunctionAndParametersString([notification_day]);
    /// <summary>
    /// The day counters come as text, the friends' values as numbers and a bool; in the log this
    /// makes no difference. A line may end in "5, True, 12" for bonus, login and friends.
    /// </summary>
    public override void ReportRetentionCounters(string spenderType, string gameDay, string realDay, string daysInARow, string shark, string sharkProgression,
        int FriendBonus, bool loggedInFacebook, int facebookFriends) =>
        LogFunctionAndParametersString([spenderType, gameDay, realDay, daysInARow, shark, sharkProgression, FriendBonus, loggedInFacebook, facebookFriends]);
    /// <summary>
    /// The progression stands second here but sixth in ReportRetentionCounters, which matters to
    /// whoever compares the two.
    /// </summary>
    public override void ReportRetentionSharkLevel(string spenderType, string sharkProgression) =>
        LogFunctionAndParametersString([spenderType, sharkProgression]);
    /// <summary>
    /// After shark and level come four values for the level and four since the first level, both in
    /// the order score, time, coins, gems, and then the two balances. These are ints, so the
    /// compiler wouldn't notice if two were swapped.
    /// </summary>
    public override void ReportSharkLevelUp(string shark, int levelReached, int scorePerLevel, int timePerLevel, int coinsPerLevel, int gemsPerLevel,
        int scoreSinceFirstLevel, int timeSinceFirstLevel, int coinsSinceFirstLevel, int gemsSinceFirstLevel, int coinsBalance, int gemsBalance) =>
        LogFunctionAndParametersString([shark, levelReached, scorePerLevel, timePerLevel, coinsPerLevel, gemsPerLevel,
            scoreSinceFirstLevel, timeSinceFirstLevel, coinsSinceFirstLevel, gemsSinceFirstLevel, coinsBalance, gemsBalance]);
    /// <summary>
    /// VelkAnalyticsAppsFlyer takes the same report as a signal to look for reached milestones;
    /// here it is only written down.
    /// </summary>
    public override void ReportSharkUnlocked(string sharkName) => LogFunctionAndParametersString([sharkName]);
    /// <summary>
    /// A value and its total stand four places apart: time is third and timeTotal seventh.
    /// </summary>
    public override void ReportSharkTotals(string shark, int score, int time,
        int coins, int gems, int scoreTotal, int timeTotal, int coinsTotal, int gemsTotal) =>
        LogFunctionAndParametersString([shark, score, time, coins, gems, scoreTotal, timeTotal, coinsTotal, gemsTotal]);
    /// <summary>
    /// VelkAnalytics lets a step through only if it lies beyond the last one, so between two setups
    /// the steps in the log rise. A player who lacks 500 coins for a mako gives "Shark, PopupShown,
    /// mako, Coins, 500". Without a setup, source and item read UNDEFINED.
    /// </summary>
    public override void ReportUpsell(string source, string action, string itemName, string currencyType, int currencyAmount) =>
        LogFunctionAndParametersString([source, action, itemName, currencyType, currencyAmount]);
    /// <summary>
    /// The reason stands before the placement, which is therefore fifth here and fourth in
    /// ReportVideoViewSuccess.
    /// </summary>
    public override void ReportVideoViewFailure(string provider, string currencyType, int currencyAmount, string reason, string placement) =>
        LogFunctionAndParametersString([provider, currencyType, currencyAmount, reason, placement]);
    public override void ReportVideoViewSuccess(string provider, string currencyType, int currencyAmount, string placement) =>
        LogFunctionAndParametersString([provider, currencyType, currencyAmount, placement]);
    public override void ReportViewedInterstitial(string typeId, string contextId, string dismissResult) =>
        LogFunctionAndParametersString([typeId, contextId, dismissResult]);
    /// <summary>
    /// Two bools stand side by side, the video before the purchase: "True, False" means that the
    /// video was completed and the item not bought.
    /// </summary>
    public override void ReportViewedItemPreview(string itemName, string outcome, bool completedVideo, bool boughtItem, int timesViewed) =>
        LogFunctionAndParametersString([itemName, outcome, completedVideo, boughtItem, timesViewed]);
    /// <summary>
    /// The type of the item isn't in the line, so the action stands second. VelkAnalytics passes
    /// the discount through Percent, and a set that may be null; then the line ends with an empty
    /// place.
    /// </summary>
    public override void ReportViewedItemPopUp(string itemName, string itemType, string popupAction, int priceDiscount, string? setSku) =>
        LogFunctionAndParametersString([itemName, popupAction, priceDiscount, setSku]);
    public override void ReportViewedLiveEventInfo(string eventId, string context) => LogFunctionAndParametersString([eventId, context]);
    public override void ReportViewedLiveEventLeaderboard(string eventId) => LogFunctionAndParametersString([eventId]);
    public override void ReportABTestExperiment(string experimentName, string experimentGroup, bool justStarted, string mainExperimentName) =>
        LogFunctionAndParametersString([experimentName, experimentGroup, justStarted, mainExperimentName]);
    /// <summary>
    /// Fourteen values in the order of the parameters. numOffersViewed, maxOffers and index are
    /// neighbouring ints, so a swap would compile and only make the log misleading.
    /// </summary>
    public override void ReportOfferAction(string offerSku, string zone, string action, string type,
        string iapProduct, int USDollarsStimation, int discount0to100, bool firstImpresion,
        string allRequestNames, string origin, int numOffersViewed, int maxOffers, int index, string popupId) =>
        LogFunctionAndParametersString([offerSku, zone, action, type, iapProduct, USDollarsStimation,
            discount0to100, firstImpresion, allRequestNames, origin, numOffersViewed, maxOffers, index, popupId]);
    public override void ReportOfferItemObtained(string offerSku, string itemId) => LogFunctionAndParametersString([offerSku, itemId]);
    public override void ReportNewsPopupAction(string newsKey, string zone, string action) => LogFunctionAndParametersString([newsKey, zone, action]);
    /// <summary>
    /// The last three may be null. Their places stay, so a link without context and installing
    /// still stands third, followed by two empty places.
    /// </summary>
    public override void ReportGameCrossPromoAction(string name, string action, string? linkData, string? context, string? installing) =>
        LogFunctionAndParametersString([name, action, linkData, context, installing]);
    public override void ReportXmasTreePartCollected(string partName) => LogFunctionAndParametersString([partName]);
    public override void ReportGamePlaySession() => LogFunctionAndParametersString([]);
    public override void ReportAppSessionStop(string stopCause) => LogFunctionAndParametersString([stopCause]);
    /// <summary>
    /// Year of birth and gender are left out, as the class promises. A personal parameter added to
    /// this report has to stay out of the list as well.
    /// </summary>
    public override void ReportSocialPlatformLoggin(string provider, int yearOfBirth, string gender) => LogFunctionAndParametersString([provider]);
    /// <summary>
    /// The ID from the store comes before that of the confirmation. The currency stands before the
    /// price, as in "USD, 4.99".
    /// </summary>
    public override void ReportPlayerIAP(string storeTransactionId, string confirmationTransactionId, string itemId, string moneyCurrenty, float moneyIAP,
        string iapPackType, string iapPackOfferNameKey, string origin) =>
        LogFunctionAndParametersString([storeTransactionId, confirmationTransactionId,
            itemId, moneyCurrenty, moneyIAP, iapPackType, iapPackOfferNameKey, origin]);
    /// <summary>
    /// Provider and type of the ad are third and fourth here but second and third in ReportAdEnd,
    /// so matching a start with its end means comparing different places.
    /// </summary>
    public override void ReportAdStart(bool adWasAvailable, string rewardType, string provider, string adsType) =>
        LogFunctionAndParametersString([adWasAvailable, rewardType, provider, adsType]);
    /// <summary>
    /// Failed ads are written as well, with False in front, whereas VelkAnalyticsAppsFlyer passes
    /// over them.
    /// </summary>
    public override void ReportAdEnd(bool success, string provider, string adsType, int adViewingDuration) =>
        LogFunctionAndParametersString([success, provider, adsType, adViewingDuration]);
    public override void ReportGameLocalization(string userCountry) => LogFunctionAndParametersString([userCountry]);
    public override void ReportAgeGatePopupShown(string source) => LogFunctionAndParametersString([source]);
    /// <summary>
    /// The age is left out, so the line begins with the duration. "12, True, False" stands for a
    /// duration of 12, analytics allowed and marketing refused.
    /// </summary>
    public override void ReportAgeGatePopupCompleted(int age, int duration, bool analytics, bool marketing) =>
        LogFunctionAndParametersString([duration, analytics, marketing]);
    public override void ReportLoadingTimes(string action, float time) => LogFunctionAndParametersString([action, time]);
    public override void ReportTrevCSTSLaunch() => LogFunctionAndParametersString([]);
    public override void ReportIAPPackAction(string action, string iapProductID) => LogFunctionAndParametersString([action, iapProductID]);
    /// <summary>
    /// The percentage comes before the price. Both are ints, so only their places tell them apart.
    /// </summary>
    public override void ReportSharkDiscountPopup(string action, string shark,
        string currencyWithDiscount, int percentageDiscounted, int priceDiscounted, string placement) =>
        LogFunctionAndParametersString([action, shark, currencyWithDiscount, percentageDiscounted, priceDiscounted, placement]);
    public override void ReportSharkDiscountRedirection(string shark, string placement) => LogFunctionAndParametersString([shark, placement]);
    public override void ReportMiscInfo(string key, string value) => LogFunctionAndParametersString([key, value]);
    public override void ReportLiveOpsCalendar(string eventType, string nameKey) => LogFunctionAndParametersString([eventType, nameKey]);
    /// <summary>
    /// The origin is the name of an EIAPStoreOrigin. StoreTabButton can appear here, although
    /// NoteStore doesn't keep it as the way into the store.
    /// </summary>
    public override void ReportIAPStoreEntry(string origin, string tabName) => LogFunctionAndParametersString([origin, tabName]);
    /// <summary>
    /// VelkAnalytics raises the counter before it reports, so the number includes this entry.
    /// </summary>
    public override void ReportItemsShopEntry(int entryCounter, string shark) => LogFunctionAndParametersString([entryCounter, shark]);
    /// <summary>
    /// day, overallDay and cycleLength are three ints in a row, known only by their order. The
    /// source of the double reward is written even when doubleRewardApplied is False.
    /// </summary>
    public override void ReportDailyRewardCollected(string rewardsCycle, int day, int overallDay, int cycleLength,
        string currenty, int amount, bool doubleRewardApplied, string doubleRewardSource, string origin) =>
        LogFunctionAndParametersString([rewardsCycle, day, overallDay, cycleLength, currenty, amount, doubleRewardApplied, doubleRewardSource, origin]);
    /// <summary>
    /// Nothing is multiplied here: multiplier and coins are logged as they come, and it is the
    /// caller who decides whether the coins already include the multiplier.
    /// </summary>
    public override void ReportMultiplyEarnedCoinsByVideoAdWatch(string multiplyEarnedCoinsResult, float coinsMultiplier, int earnedCoins) =>
        LogFunctionAndParametersString([multiplyEarnedCoinsResult, coinsMultiplier, earnedCoins]);
    public override void ReportUIButtonClick(string uiButton, string? origin) => LogFunctionAndParametersString([uiButton, origin]);
    /// <summary>
    /// The last two values come from what NoteStore stored. After a switch of tabs the origin is
    /// still the way by which the player came, while the count has grown.
    /// </summary>
    public override void ReportIAPStoreProductAction(string action, string itemType, string productId, string origin, int opennedCount) =>
        LogFunctionAndParametersString([action, itemType, productId, origin, opennedCount]);
    public override void ReportCloudSavePopupAction(string popupName, string popupAction) => LogFunctionAndParametersString([popupName, popupAction]);
    /// <summary>
    /// Retry and origin take the first two places in ReportIAPTaskResult too, so a start can be
    /// matched with its result.
    /// </summary>
    public override void ReportIAPTaskStart(int retry, string origin) => LogFunctionAndParametersString([retry, origin]);
    /// <summary>
    /// Commas inside a text aren't escaped. With the error message in the last place, they can't
    /// shift the values before it.
    /// </summary>
    public override void ReportIAPTaskResult(int retry, string origin, int secondsElapsed, string result, string errorMessage) =>
        LogFunctionAndParametersString([retry, origin, secondsElapsed, result, errorMessage]);
    /// <summary>
    /// VelkAnalytics holds this report back unless the top-up popup is enabled, so an absent line
    /// doesn't mean that nobody was short of money. The action begins with its step, as in
    /// "3-TopUpPopup_purchased", and `attent` shows which lines belong to the same try.
    /// </summary>
    public override void ReportTopUpFunnel(string action, string origin, int attent, string recommendedIAP, string purchasedIAP) =>
        LogFunctionAndParametersString([action, origin, attent, recommendedIAP, purchasedIAP]);
    /// <summary>
    /// Kill streak and coordinates come as ready text. The coordinates stand last, so a comma
    /// within them moves no other value.
    /// </summary>
    public override void ReportInvadersBattleResult(string invaderIA, string sharkName,
        string result, string killStreak, string spawnerSku, string coordinates) =>
        LogFunctionAndParametersString([invaderIA, sharkName, result, killStreak, spawnerSku, coordinates]);
    public override void ReportInvadersRewards(string challengeID, string rewardType, int quantity) =>
        LogFunctionAndParametersString([challengeID, rewardType, quantity]);
    public override void ReportInvadersPopups(string popUpName, string action) => LogFunctionAndParametersString([popUpName, action]);
    /// <summary>
    /// VelkAnalytics sends "ON" for the checkbox when the game no longer asks before buying,
    /// otherwise "OFF". The price is in the entry currency, and the last value is True when a
    /// discount was handed over.
    /// </summary>
    public override void ReportBuySharkPopup(string sharkType, string entryCurrency,
        int sharkprice, string checkboxState, string action, bool discountActive) =>
        LogFunctionAndParametersString([sharkType, entryCurrency, sharkprice, checkboxState, action, discountActive]);
    public override void ReportATTPopup(string source, string value, string videoType, string videoAdPlacement) =>
        LogFunctionAndParametersString([source, value, videoType, videoAdPlacement]);
    /// <summary>
    /// Three bools end the line in the order purchase done, ad button shown, ad failed. Nothing but
    /// this order tells them apart.
    /// </summary>
    public override void ReportSaveMeUsed(int saveMeCount, string saveMeUsing, int gemsCost, bool iapDone, bool adsButtonShown, bool adsFailedToShown) =>
        LogFunctionAndParametersString([saveMeCount, saveMeUsing, gemsCost, iapDone, adsButtonShown, adsFailedToShown]);
    /// <summary>
    /// The report brings no values, so four are read here: runs, active shark, progression and
    /// total eats. They show the state at the time of logging, which may differ from that of the
    /// kill if the report comes late.
    /// </summary>
    public override void ReportXmasEnemyKilled() =>
        LogFunctionAndParametersString([Counters.m_GameLoopCount, VelkAnalytics.ActiveShark,
            Counters.GetMaxSharkProgression(), App.ms_GameStats.GetStat(GameStats.StatsType.totalEats)]);
    /// <summary>
    /// Progression and runs are read here and stand between the amount and altReward, with the
    /// progression first; ReportXmasEnemyKilled has the runs first.
    /// </summary>
    public override void ReportXmasRewardCollected(string rewardSku, int rewardAmount, bool altReward) =>
        LogFunctionAndParametersString([rewardSku, rewardAmount, Counters.GetMaxSharkProgression(), Counters.m_GameLoopCount, altReward]);
    public override void ReportBattlePassPopup(string eventSku, string origin) => LogFunctionAndParametersString([eventSku, origin]);
    /// <summary>
    /// The line begins with the tier, as the event isn't logged; in ReportBattlePassRewardCollected
    /// the event comes first and the tier second.
    /// </summary>
    public override void ReportBattlePassTierUnlocked(string eventSku, int tier, bool premium, int timeToUnlock, int numRuns) =>
        LogFunctionAndParametersString([tier, premium, timeToUnlock, numRuns]);
    /// <summary>
    /// Two pairs are easily confused: tier is second and rewardTier seventh, premium third and
    /// premiumReward fourth. Each pair has one type, so the compiler wouldn't catch a swap.
    /// </summary>
    public override void ReportBattlePassRewardCollected(string eventSku, int tier, bool premium,
        bool premiumReward, string rewardSku, int rewardAmount, int rewardTier, bool isAlternative, int numRuns) =>
        LogFunctionAndParametersString([eventSku, tier, premium, premiumReward, rewardSku, rewardAmount, rewardTier, isAlternative, numRuns]);
    /// <summary>
    /// The amount comes first, unlike in ReportCurrencyCollected. The balance is again the caller's
    /// figure, and a missing set leaves the last place empty.
    /// </summary>
    public override void ReportVirtualGoodEarned(int amount, string item, string source,
        string type, int virtualGoodBalance, string sourceType, string? setSku) =>
        LogFunctionAndParametersString([amount, item, source, type, virtualGoodBalance, sourceType, setSku]);
    public override void ReportMapUsed(float x, float y) => LogFunctionAndParametersString([x, y]);
    /// <summary>
    /// Sixteen values: three from the caller, three read from the game and the ten of CleanUp,
    /// which the spread puts into the same flat list. Without the spread the list would hold the
    /// array as one value, and the log would show its type name instead of the numbers.
    /// </summary>
    public override void ReportGGJ2GameEnded(string eventId, string startDate, string endDate) =>
        LogFunctionAndParametersString([eventId, startDate, endDate, VelkAnalytics.ActiveShark,
            Counters.GetMaxSharkProgression(), Counters.m_GameLoopCount, .. CleanUp()]);
    /// <summary>
    /// VelkAnalytics reports only equipable items and baby sharks, with "equip" or "unequip" as the
    /// status.
    /// </summary>
    public override void ReportItemStatus(string itemName, string itemCategory, string itemStatus) =>
        LogFunctionAndParametersString([itemName, itemCategory, itemStatus]);
    public override void ReportFirstLoadingStep(string step, float secondsElapsed, int appSession) =>
        LogFunctionAndParametersString([step, secondsElapsed, appSession]);
    /// <summary>
    /// The progression isn't a parameter; it is read here and put fourth, so the runs follow in the
    /// fifth place and the GGJ runs in the sixth.
    /// </summary>
    public override void ReportGGJRewardsCollected(int trashCollected, string sku, int amount, int numRuns, int numRunsGGJ, bool isAlternative) =>
        LogFunctionAndParametersString([trashCollected, sku, amount, Counters.GetMaxSharkProgression(), numRuns, numRunsGGJ, isAlternative]);
    /// <summary>
    /// The frame rates stand in the order lowest, highest, average, as in "30, 60, 55".
    /// </summary>
    public override void ReportIAPShopTime(string prevScreen, string currentScreen, float timeSpent, int minFPS, int maxFPS, int avgFPS) =>
        LogFunctionAndParametersString([prevScreen, currentScreen, timeSpent, minFPS, maxFPS, avgFPS]);
    public override void ReportPlayerProgression(string progression) => LogFunctionAndParametersString([progression]);
    /// <summary>
    /// The set may be null; its empty place between two separators keeps the origin third.
    /// </summary>
    public override void ReporAccessoriesSetPopup(string popupAction, string? setSku,
        string origin, int setItemsOwned, int setItemsEquipped, string setBonus) =>
        LogFunctionAndParametersString([popupAction, setSku, origin, setItemsOwned, setItemsEquipped, setBonus]);
    public override void ReportGameRunRecoveryPopup(int run, string type, int multiplier, int coins, int gems, int tokens) =>
        LogFunctionAndParametersString([run, type, multiplier, coins, gems, tokens]);
    /// <summary>
    /// The reward's bool comes before that of the double reward: "True, False" means that only the
    /// plain one is available.
    /// </summary>
    public override void ReportDailyRewardPopup(string popupAction, bool rewardAvailable, bool doubleRewardAvailable, string origin) =>
        LogFunctionAndParametersString([popupAction, rewardAvailable, doubleRewardAvailable, origin]);
    public override void ReportInGameAds(string provider, string placement) => LogFunctionAndParametersString([provider, placement]);
    public override void ReportGGJ23EventMilestone(string eventId, string eventStep, string eventAction, int timeToMilestone) =>
        LogFunctionAndParametersString([eventId, eventStep, eventAction, timeToMilestone]);
    /// <summary>
    /// Only the caller's three values are logged, while ReportGGJ2GameEnded adds the shark, the
    /// runs and the state of the clean-up.
    /// </summary>
    public override void ReportGGJ23GameEnded(string eventId, string startDate, string endDate) =>
        LogFunctionAndParametersString([eventId, startDate, endDate]);
    public override void ReportConsentFlowLegalTermsPopUp(string optionSelected) => LogFunctionAndParametersString([optionSelected]);
    /// <summary>
    /// The step is logged as it comes and compared with no list, so a new step needs no change
    /// here.
    /// </summary>
    public override void ReportConsentFlow(string step) => LogFunctionAndParametersString([step]);
}
