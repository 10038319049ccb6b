/*
 * Gives analytics senders a base in which each report is a virtual method with an empty body, so a
 * subclass compiles with no overrides and a new report can be added without touching the senders
 * that ignore it. The methods do not call one another, overloads included, and no order of calls
 * is enforced here. The only shared state is one public flag. Arguments reach an override as the
 * caller passed them, without a check, and an exception thrown by an override goes back to the
 * caller. A changed signature must be changed in the overrides too, since an override that matches
 * no base method does not compile.
 */
namespace Brinefang;

/// <summary>Hears every report of the game. A sender overrides what it passes on; whatever it leaves out costs nothing.</summary>
public abstract class VelkAnalyticsEventSender
{
    /// <summary>Set by the facade right before the one call of `InitAnalytics`.</summary>
    public bool mAlreadyInitialized;

    /// <summary>
    /// The flag above is already set when this runs, so an override can read it here, while in a
    /// constructor it still has its default, false. The base body does not test it, so a sender
    /// that must not repeat its setup has to do so itself.
    /// </summary>
    public virtual void InitAnalytics(string userID) { }
    /// <summary>
    /// Neither session method gets the user's id, so a sender that needs it during a session has to
    /// keep it from InitAnalytics.
    /// </summary>
    public virtual void StartSession() { }
    public virtual void EndSession() { }
    /// <summary>
    /// The hours and the number of portals arrive as text, so an override that wants to send
    /// numbers must parse them and cope with text that is not a number.
    /// </summary>
    public virtual void ReportAreaPortalEntered(string portalName, string hoursSinceLastEntry, string numPortalsEntered) { }
    public virtual void ReportBoughtAttribute(string shark, string attribute, int level, int coins, string PostPurchaseFlag) { }
    public virtual void ReportBoughtItemByName(string name, string spenderType, string PostPurchaseFlag) { }
    /// <summary>
    /// setSku may be null here and in the gems variant, so an override must test it before use. The
    /// price is a plain int in both, and only the method called tells which currency it is in.
    /// </summary>
    public virtual void ReportBoughtItemWithCoins(string item_type, string item_name, int coins, string PostPurchaseFlag, string? setSku) { }
    public virtual void ReportBoughtItemWithGems(string item_type, string item_name, int gems, string PostPurchaseFlag, string? setSku) { }
    /// <summary>
    /// Carries neither a price nor a setSku, so an override cannot share one body with the coins
    /// and gems variants without filling in those two.
    /// </summary>
    public virtual void ReportBoughtItemWithVideoView(string item_type, string item_name, string PostPurchaseFlag) { }
    /// <summary>
    /// The price and the discount are both ints on either side of a string. Nothing here relates
    /// one to the other or checks that the percentage lies in a range.
    /// </summary>
    public virtual void ReportBoughtSharkWithCoins(string shark, int coins, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) { }
    public virtual void ReportBoughtSharkWithGems(string shark, int gems, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) { }
    public virtual void ReportBoughtBattlePassWithGems(int gems, bool isFastPass) { }
    public virtual void ReportRerollPinataWithGems(int gems) { }
    public virtual void ReportCloudSavePrompt(string context, string deviceModel, string outcome) { }
    public virtual void ReportCloudSaveError(string errorMessage) { }
    /// <summary>
    /// dollarPrice is an int, so cents cannot be carried: a price of 4.99 has to be rounded or cut
    /// before the call. The gems counterpart further down has the same shape.
    /// </summary>
    public virtual void ReportCoinsPurchased(string package_name, int coins, int dollarPrice, string spenderType, int purchaseNum, string transactionID) { }
    public virtual void ReportConsumableUsed(string item_name) { }
    public virtual void ReportDeath(string shark, float x, float y) { }
    /// <summary>
    /// Not linked to the overload above: a call with three arguments reaches only that one, a call
    /// with four only this one. A sender that wants both must override both.
    /// </summary>
    public virtual void ReportDeath(string shark, float x, float y, string multiplayer) { }
    public virtual void ReportDeathPosition(string eventName, string shark, float x, float y) { }
    /// <summary>
    /// Unlike ReportCoinsPurchased, the amount and purchaseNum are strings here, and there is no
    /// transaction id. The gems version below has the same types.
    /// </summary>
    public virtual void ReportFirstPurchaseCoins(string package_name, string coins, int dollarPrice, string spenderType, string purchaseNum) { }
    public virtual void ReportFirstPurchaseGems(string package_name, string gems, int dollarPrice, string spenderType, string purchaseNum) { }
    public virtual void ReportFirstTimeFunnelStage(string stage, int timeSinceLastFunnel) { }
    /// <summary>
    /// Shares its first seven parameters with the later overload, then takes four area times as
    /// separate floats. The two are chosen by their argument lists alone and do not forward to each
    /// other, so overriding one leaves the other silent.
    /// </summary>
    public virtual void ReportGameEnded(string shark, int score, int gameDuration, int coinsCollected,
        int gemsCollected, int continuesUsed, string postPurchase, float areaArtic, float areaXeno, float areaVolcano,
        float areaTitanic, float gameLoadDuration, float averageFps, float minFps, float maxFps, string fullSetEquipped)
    { }
    /// <summary>
    /// Four levels follow one another as ints, so swapping two of them compiles without a warning.
    /// Keep the order bite, speed, boost, shark in callers and overrides.
    /// </summary>
    public virtual void ReportGameStarted(string shark, string gameLoop, int biteLevel,
        int speedLevel, int boostLevel, int sharkLevel, string fullSetEquipped)
    { }
    /// <summary>
    /// Area times come as a dictionary, so an area may be missing; use TryGetValue, since indexing
    /// a missing key of an ordinary dictionary throws. fpsHeatmapData may be null. The dictionary
    /// is passed by reference, so a sender that works on it later should take a copy.
    /// </summary>
    public virtual void ReportGameEnded(string shark, int score, int gameDuration, int coinsCollected,
        int gemsCollected, int continuesUsed, string postPurchase, int FriendBonus,
        IReadOnlyDictionary<AreaTransitionManager.Area, float> areaGameTimes, string deviceModel, string deviceType,
        float gameLoadDuration, float averageFps, float minFps, float maxFps, string? fpsHeatmapData)
    { }
    public virtual void ReportLiveEventPrizeCollected(string eventID, string messageID,
        string currencyType, int currencyAmount, string virtualGood, int rewardTier)
    { }
    public virtual void ReportLiveEventScoreUpdated(string eventID, string eventType, int score) { }
    public virtual void ReportGemsPurchased(string package_name, int gems, int dollarPrice, string spenderType, int purchaseNum, string transactionID) { }
    /// <summary>
    /// The amount comes before the balance, and both are ints, so a swap goes unnoticed by the
    /// compiler.
    /// </summary>
    public virtual void ReportCurrencyCollected(string currencyType, int amount, int currencyBalance, string source) { }
    public virtual void ReportGiftedItem(string itemName, string source) { }
    public virtual void ReportGiftedShark(string shark, string source) { }
    /// <summary>
    /// The price is a float, with about seven significant digits. Widened to double, 19.99 becomes
    /// 19.98999977, so format it or round it before sending it as a double.
    /// </summary>
    public virtual void ReportIAPPurchased(string transactionId, string productIdentifier, string currentyCode, float price) { }
    public virtual void ReportIAPResult(string package, string result) { }
    public virtual void ReportInstallReferrer(string referrer, string utm_source, string utm_campaign) { }
    public virtual void ReportMissionCompleted(string shark, string mission) { }
    public virtual void ReportNewGameButtonClicked(string promoName) { }
    public virtual void ReportRateThisApp(string result) { }
    public virtual void ReportReengagementNotification(string notification_day) { }
    /// <summary>
    /// The day counters are strings while FriendBonus and facebookFriends are ints, so an override
    /// cannot treat the counters alike without converting.
    /// </summary>
    public virtual void ReportRetentionCounters(string spenderType, string gameDay, string realDay, string daysInARow, string shark, string sharkProgression,
        int FriendBonus, bool loggedInFacebook, int facebookFriends)
    { }
    public virtual void ReportRetentionSharkLevel(string spenderType, string sharkProgression) { }
    /// <summary>
    /// Ten ints in a row, in three groups: four values per level, four since the first level in the
    /// same order (score, time, coins, gems), then the coin and gem balances. The compiler cannot
    /// catch a mix-up between the groups, so named arguments help at the call.
    /// </summary>
    public virtual void ReportSharkLevelUp(string shark, int levelReached, int scorePerLevel, int timePerLevel, int coinsPerLevel, int gemsPerLevel,
        int scoreSinceFirstLevel, int timeSinceFirstLevel, int coinsSinceFirstLevel, int gemsSinceFirstLevel, int coinsBalance, int gemsBalance)
    { }
    public virtual void ReportSharkUnlocked(string sharkName) { }
    /// <summary>
    /// Two groups of four ints in the same order: score, time, coins and gems, then the total of
    /// each. Moving one value without its partner would pair the wrong figures.
    /// </summary>
    public virtual void ReportSharkTotals(string shark, int score, int time, int coins,
        int gems, int scoreTotal, int timeTotal, int coinsTotal, int gemsTotal)
    { }
    public virtual void ReportUpsell(string source, string action, string itemName, string currencyType, int currencyAmount) { }
    public virtual void ReportVideoViewFailure(string provider, string currencyType, int currencyAmount, string reason, string placement) { }
    public virtual void ReportVideoViewSuccess(string provider, string currencyType, int currencyAmount, string placement) { }
    public virtual void ReportViewedInterstitial(string typeId, string contextId, string dismissResult) { }
    public virtual void ReportViewedItemPreview(string itemName, string outcome, bool completedVideo, bool boughtItem, int timesViewed) { }
    public virtual void ReportViewedItemPopUp(string itemName, string itemType, string popupAction, int priceDiscount, string? setSku) { }
    public virtual void ReportViewedLiveEventInfo(string eventId, string context) { }
    public virtual void ReportViewedLiveEventLeaderboard(string eventId) { }
    public virtual void ReportABTestExperiment(string experimentName, string experimentGroup, bool justStarted, string mainExperimentName) { }
    /// <summary>
    /// The name discount0to100 states a range that nothing here enforces, so a value outside it
    /// reaches the override unchanged. The strings around the numbers are easy to swap unnoticed.
    /// </summary>
    public virtual void ReportOfferAction(string offerSku, string zone, string action, string type,
        string iapProduct, int USDollarsStimation, int discount0to100, bool firstImpresion,
        string allRequestNames, string origin, int numOffersViewed, int maxOffers, int index, string popupId)
    { }
    public virtual void ReportOfferItemObtained(string offerSku, string itemId) { }
    public virtual void ReportNewsPopupAction(string newsKey, string zone, string action) { }
    /// <summary>
    /// The last three arguments may be null, each independently of the others, so an override has
    /// to test them one by one.
    /// </summary>
    public virtual void ReportGameCrossPromoAction(string name, string action, string? linkData, string? context, string? installing) { }
    /// <summary>
    /// The size is a long because an int ends at 2,147,483,647: 3 GiB is 3,221,225,472 bytes and
    /// would overflow. An override should not narrow it.
    /// </summary>
    public virtual void ReportEstimatedMemoryUsage(PlatformUtils.DeviceType deviceType, int mipMapLevel, long estimatedBytes) { }
    public virtual void ReportVadoLoading(string action) { }
    public virtual void ReportXmasTreePartCollected(string partName) { }
    public virtual void ReportGamePlaySession() { }
    public virtual void ReportAppSessionStop(string stopCause) { }
    public virtual void ReportSocialPlatformLoggin(string provider, int yearOfBirth, string gender) { }
    public virtual void ReportPlayerIAP(string storeTransactionId, string confirmationTransactionId, string itemId, string moneyCurrenty, float moneyIAP,
        string iapPackType, string iapPackOfferNameKey, string origin)
    { }
    public virtual void ReportAdStart(bool adWasAvailable, string rewardType, string provider, string adsType) { }
    /// <summary>
    /// No id ties this to an earlier ReportAdStart. A sender that wants to pair them has only
    /// provider and adsType in common, and must keep the start's rewardType itself if it needs it
    /// here.
    /// </summary>
    public virtual void ReportAdEnd(bool success, string provider, string adsType, int adViewingDuration) { }
    public virtual void ReportGameLocalization(string userCountry) { }
    public virtual void ReportAgeGatePopupShown(string source) { }
    public virtual void ReportAgeGatePopupCompleted(int age, int duration, bool analytics, bool marketing) { }
    public virtual void ReportPlayerInfo(bool forcedToSendEvent) { }
    public virtual void ReportLoadingTimes(string action, float time) { }
    public virtual void ReportTrevCSTSLaunch() { }
    public virtual void ReportIAPPackAction(string action, string iapProductID) { }
    public virtual void ReportSharkDiscountPopup(string action, string shark, string currencyWithDiscount, int percentageDiscounted, int priceDiscounted,
        string placement)
    { }
    public virtual void ReportSharkDiscountRedirection(string shark, string placement) { }
    public virtual void ReportSharkProgressionJump(int initialValue, int finalValue, int numberOfJumps) { }
    public virtual void ReportMiscInfo(string key, string value) { }
    public virtual void ReportLiveOpsCalendar(string eventType, string nameKey) { }
    public virtual void ReportIAPStoreEntry(string origin, string tabName) { }
    public virtual void ReportItemsShopEntry(int entryCounter, string shark) { }
    public virtual void ReportLocalNotificationShown(string category, string sku, string text, string appState) { }
    public virtual void ReportLocalNotificationReturn(string category, string sku, string text, string appState) { }
    public virtual void ReportLocalNotificationPermissionState(bool enabled, string zone) { }
    public virtual void ReportLocalNotificationOSPermissionQuery(bool enabled, string zone) { }
    public virtual void ReportDailyRewardCollected(string rewardsCycle, int day, int overallDay, int cycleLength,
        string currenty, int amount, bool doubleRewardApplied, string doubleRewardSource, string origin)
    { }
    public virtual void ReportMultiplyEarnedCoinsByVideoAdWatch(string multiplyEarnedCoinsResult, float coinsMultiplier, int earnedCoins) { }
    public virtual void ReportUIButtonClick(string uiButton, string? origin) { }
    public virtual void ReportIAPStoreProductAction(string action, string itemType, string productId, string origin, int opennedCount) { }
    public virtual void ReportCloudSavePopupAction(string popupName, string popupAction) { }
    public virtual void ReportIAPTaskStart(int retry, string origin) { }
    /// <summary>
    /// Shares retry and origin with ReportIAPTaskStart, which are the only values to match the two
    /// by. errorMessage is not nullable, so a caller without an error still has to pass some
    /// string.
    /// </summary>
    public virtual void ReportIAPTaskResult(int retry, string origin, int secondsElapsed, string result, string errorMessage) { }
    public virtual void ReportDeviceInfo() { }
    public virtual void ReportTopUpFunnel(string action, string origin, int attent, string recommendedIAP, string purchasedIAP) { }
    public virtual void ReportInvadersBattleResult(string invaderIA, string sharkName,
        string result, string killStreak, string spawnerSku, string coordinates)
    { }
    public virtual void ReportInvadersRewards(string challengeID, string rewardType, int quantity) { }
    public virtual void ReportInvadersPopups(string popUpName, string action) { }
    public virtual void ReportBuySharkPopup(string sharkType, string entryCurrency,
        int sharkprice, string checkboxState, string action, bool discountActive)
    { }
    public virtual void ReportATTPopup(string source, string value, string videoType, string videoAdPlacement) { }
    /// <summary>
    /// Three bools stand side by side, so a swapped pair compiles; name them at the call.
    /// </summary>
    public virtual void ReportSaveMeUsed(int saveMeCount, string saveMeUsing, int gemsCost, bool iapDone, bool adsButtonShown, bool adsFailedToShown) { }
    public virtual void ReportXmasEnemyKilled() { }
    public virtual void ReportXmasRewardCollected(string rewardSku, int rewardAmount, bool altReward) { }
    public virtual void ReportBattlePassPopup(string eventSku, string origin) { }
    public virtual void ReportBattlePassTierUnlocked(string eventSku, int tier, bool premium, int timeToUnlock, int numRuns) { }
    /// <summary>
    /// Holds two pairs that are easily confused: tier and rewardTier, premium and premiumReward.
    /// Each is passed separately, and nothing here requires the two halves to agree.
    /// </summary>
    public virtual void ReportBattlePassRewardCollected(string eventSku, int tier, bool premium,
        bool premiumReward, string rewardSku, int rewardAmount, int rewardTier, bool isAlternative, int numRuns)
    { }
    public virtual void ReportVirtualGoodEarned(int amount, string item, string source,
        string type, int virtualGoodBalance, string sourceType, string? setSku)
    { }
    /// <summary>
    /// The shorter form does not call the one with setSku. A sender that overrides only the longer
    /// one misses calls made with six arguments; it can override this one to forward with a null
    /// setSku.
    /// </summary>
    public virtual void ReportVirtualGoodEarned(int amount, string item, string source, string type, int virtualGoodBalance, string sourceType) { }
    public virtual void ReportMapUsed(float x, float y) { }
    public virtual void ReportGGJ2GameEnded(string eventId, string startDate, string endDate) { }
    public virtual void ReportItemStatus(string itemName, string itemCategory, string itemStatus) { }
    public virtual void ReportFirstLoadingStep(string step, float secondsElapsed, int appSession) { }
    public virtual void ReportGGJRewardsCollected(int trashCollected, string sku, int amount, int numRuns, int numRunsGGJ, bool isAlternative) { }
    /// <summary>
    /// The frame rates are ints in the order min, max, average, whereas ReportGameEnded takes
    /// floats in the order average, min, max. Code copied from one to the other would mix them up
    /// without an error.
    /// </summary>
    public virtual void ReportIAPShopTime(string prevScreen, string currentScreen, float timeSpent, int minFPS, int maxFPS, int avgFPS) { }
    public virtual void ReportPlayerProgression(string progression) { }
    /// <summary>
    /// The name is spelled without the t, and overrides must match it exactly. Renaming it means
    /// renaming each override and call together.
    /// </summary>
    public virtual void ReporAccessoriesSetPopup(string popupAction, string? setSku,
        string origin, int setItemsOwned, int setItemsEquipped, string setBonus)
    { }
    public virtual void ReportGameRunRecoveryPopup(int run, string type, int multiplier, int coins, int gems, int tokens) { }
    public virtual void ReportDailyRewardPopup(string popupAction, bool rewardAvailable, bool doubleRewardAvailable, string origin) { }
    public virtual void ReportInGameAds(string provider, string placement) { }
    public virtual void ReportGGJ23EventMilestone(string eventId, string eventStep, string eventAction, int timeToMilestone) { }
    /// <summary>
    /// Has the same parameters as ReportGGJ2GameEnded and a name that differs by one digit, so
    /// check which of the two an override is meant to hear.
    /// </summary>
    public virtual void ReportGGJ23GameEnded(string eventId, string startDate, string endDate) { }
    public virtual void ReportConsentFlowLegalTermsPopUp(string optionSelected) { }
    public virtual void ReportConsentFlow(string step) { }
    /// <summary>
    /// Both the dictionary and any value in it may be null. The sender receives the caller's own
    /// instance, not a copy, so adding or removing entries would change it for the caller as well.
    /// </summary>
    public virtual void SendCustomizeEvent(string eventID, OrderedDictionary<string, object?>? optParams) { }
    /// <summary>
    /// The currency is told by a bool here and by a string in the next method, while both carry the
    /// two balances, coins first.
    /// </summary>
    public virtual void ReportCurrencyCollectedWithHonor(string source, bool isPremiumCurrency, int amount, int coinBalance, int gemBalance) { }
    public virtual void ReportCurrencyCollectedWithStrSource(string source, string currency, int amount, int coinBalance, int gemBalance) { }
    /// <summary>
    /// Carries no balances, unlike the two collecting reports above, so an override cannot send the
    /// remaining amount from these arguments.
    /// </summary>
    public virtual void ReportCurrenciesSinkWithStrSource(string sink, string currency, int amount) { }
    public virtual void ReportUseLogin() { }
    public virtual void ReportCompleteRegistration() { }
}
