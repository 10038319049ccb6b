/*
 * Gathers the statistics of the regional features and hands them to the analytics senders. The
 * public methods turn a game action into an event id with named values, and nearly all go through
 * Send, often by way of Count, Interact or Explore. currencyChange is the exception: it goes
 * straight to RixTrackerVessick. Balances and the best shark are read at the moment of the call,
 * so a caller that wants the new balance told must change it first.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>What players do with the regional features, for whoever counts it: each event has an id and named values.</summary>
public static class RixTracking
{
    // Money and packs

    /// <summary>Negative for what was spent. The partner hears of it.</summary>
    public static void currencyChange(Currency.Type kind, int amount, VelkAnalytics.CURRENCY_SOURCES source) =>
        RixTrackerVessick.roleIncomeUpdate(amount > 0, kind, Math.Abs(amount),
            kind switch { Currency.Type.Coins => Currency.coins, Currency.Type.Gems => Currency.gems, _ => Currency.points }, $"{source}");

    /// <summary>
    /// BuyNumber comes from the caller here, whereas spendPoint reads it from VelkAnalytics.
    /// PostPurchaseFlag is the text "True" or "False".
    /// </summary>
    public static void economySink(string sink, string virtualGood, string currency, int buyNumber, int amount) => Send("Economies.Currencies.Sink",
        ("Sink", sink), ("VirtualGood", virtualGood), ("Currency", currency), ("BuyNumber", buyNumber), ("Amount", amount), ("PostPurchaseFlag", $"{HasPaid}"),
        ("GemsBalance", Currency.gems), ("CoinsBalance", Currency.coins));

    /// <summary>
    /// Shares its event id with economySink; the sink "PointItem" and the prefix tell them apart,
    /// so an item "hat" goes out as "Point_hat".
    /// </summary>
    public static void spendPoint(int point, string virtualGood, string purchaseFlag) => Send("Economies.Currencies.Sink",
        ("Sink", "PointItem"), ("VirtualGood", "Point_" + virtualGood), ("Currency", "Points"),
        ("BuyNumber", VelkAnalytics.BuyNumber), ("Amount", point), ("PostPurchaseFlag", purchaseFlag),
        ("GemsBalance", Currency.gems), ("CoinsBalance", Currency.coins), ("PointsBalance", PointsBalance));

    public static void earnPoint(int point)
    {
        // A duel that brought no points leaves no event.
        if (point != 0) Send("Economies.Currencies.Source", ("Source", "PVP"), ("Currency", "Points"), ("Amount", point),
            ("GemsBalance", Currency.gems), ("CoinsBalance", Currency.coins), ("PointsBalance", PointsBalance));
    }

    public static void IAPPackClick(string AnalyticsName, string context, string actionName) =>
        Send("Monetisation.IAPPack.Click", ("AnalyticsName", AnalyticsName), ("Context", context), ("ActionName", actionName));

    /// <summary>Only what the store's catalogue sells is told. An amount that is no number counts as 0.</summary>
    public static void IAPPurchased(ILocalStoreProduct product, StoreTransaction transaction)
    {
        // Other kinds of ILocalStoreProduct end here without an event.
        if (product is not LocalStoreProduct) return;
        // Takes plain whole numbers only: "500" gives 500, while "1,000", empty text and null give
        // 0. The result can be dropped because a failed parse sets amount to 0.
        _ = int.TryParse(product.AnalyticsAmount, CultureInfo.InvariantCulture, out var amount);
        // PurchaseNumber is the total less one, so a total of 1 is told as 0.
        Send("Monetisation.IAP.PurchasedIAP", ("SpenderType", VelkAnalytics.GetSpenderType()),
            ("IAPResult", "Succeeded"), ("IAP", product.AnalyticsName), ("DollarPrice", product.UsdPriceEstimation),
            ("PurchaseNumber", Counters.Total(Counters.ETotal.TotalPurchaseCount) - 1),
            ("CurrencyIssued", product.AnalyticsType), ("Amount", amount), ("CoinsBalance", Currency.coins),
            ("GemsBalance", Currency.gems), ("TransactionID", transaction.TransactionId));
    }

    /// <summary>
    /// The gems become part of the name, so each price is counted apart: "Pack" and 60 give
    /// "Pack_60".
    /// </summary>
    public static void purchasedRandomPack(string analytics, int gems) => Count($"{analytics}_{gems}");
    public static void findTreasure() => Count("FindTreasure");

    /// <summary>The pack, never the code.</summary>
    public static void redeem(string packName) => Count("duihuan" + packName);

    // Sharks

    public static void sharkObtained(SharkType sharkType, string source) => Send("gameplay.sharkobtained", ("obtaintype", source), ("shark", $"{sharkType}"));

    public static void evolutionClick(string shark) => Send("game.evolution.click",
        ("shark", shark), ("coinsbalance", Currency.coins), ("gemsbalance", Currency.gems),
        ("max_shark", $"{MaxShark.Type}"), ("max_shark_level", MaxShark.Level));

    /// <summary>
    /// Both balances are the caller's figures and not read from Currency, unlike those of
    /// evolutionClick.
    /// </summary>
    public static void trial(string trialType, string currentType, int amount, int currentGold, int currentGem, string shark) => Send("game.shark.trial",
        ("trialType", trialType), ("current", currentType), ("amount", amount), ("coinsbalance", currentGold), ("gemsbalance", currentGem),
        ("max_shark", $"{MaxShark.Type}"), ("max_shark_level", MaxShark.Level), ("trial_shark", shark));

    // Duels and their shop

    public static void entrancePVP(string from) => Count("PVPFrom_" + from);
    public static void pvpMatchMakingSuccess() => Count("PVP");
    public static void entrancePointShop(string from) => Count("PointFrom_" + from);
    public static void clickBuyPointShopItem(string item) => Count("PointClick_" + item);
    public static void clickWantPoint(string from) => Count("PointWant_" + from);

    // Tasks, journeys, other games

    public static void dailyMissionClick() => Count("DailyTask");
    public static void dailyMissionOffline() => Count("DailyTask_Offline");
    /// <summary>
    /// The prefix marks daily tasks among other missions: "9" becomes "DT_9".
    /// </summary>
    public static void dailyMissionCompleted(string dmid) => Send("Gameplay.MissionComplete", ("MissionName", "DT_" + dmid));

    /// <summary>
    /// At the start there is neither time nor reward to tell, hence 0 and an empty tier.
    /// </summary>
    public static void exploring(MissionData mission) => Explore("exploring", mission, 0, "");
    /// <summary>
    /// The duration is worked out against the server's clock and cut to a whole number.
    /// </summary>
    public static void exploreClaim(MissionData mission, string rewardTier) =>
        Explore("prizecollected", mission, (int)mission.duration(ServerTimeManager.Instance.Now), rewardTier);

    static void Explore(string status, MissionData mission, int seconds, string rewardTier)
    {
        // An explorer whose name parses to no shark falls back to the active one. This affects
        // only the level below; the event still carries the explorer's name as it stands.
        var shark = SharkStats.ParseSharkType(mission.explorer) is not SharkType.none and var away ? away : VelkAnalytics.ActiveShark;
        // The territory goes out under its localised title, so its value follows the language of
        // the player.
        Send("gameplay.territoryexplore", ("territoryStatus", status), ("territory", Localization.Get(mission.title)),
            ("Shark", mission.explorer), ("SharkLevel", Counters.GetProgressForSharkAbsolute(shark)),
            ("isSpecial", mission.matchSpecialCondition), ("territoryTime", seconds), ("RewardTier", rewardTier),
            ("adviewed", mission.isAd));
    }

    public static void crossPromotionOpen() => Interact("interaction_free_gift");
    public static void crossPromotionInstall() => Interact("interaction_instatll_game");
    public static void crossPromotionClaim() => Interact("interaction_get_reward");
    public static void crossPromotionRun() => Interact("interaction_run_game");

    // Who plays. Of a person nothing is told but the age

    public static void playerInfo(string channelName, int playerAge) => Send("player.channel", ("channel", channelName), ("age", playerAge));
    public static void authSuccess() => Send("identity.authentication.success", ("max_shark", $"{MaxShark.Type}"), ("max_shark_level", MaxShark.Level));
    public static void authFail(string type) =>
        Send("identity.authentication.fail", ("max_shark", $"{MaxShark.Type}"), ("max_shark_level", MaxShark.Level), ("ID_fail_type", type));

    public static void iapLimit(string productAnalyticsName, int price, string reason) =>
        Send("player.antiaddicted.iapintercept", ("item", productAnalyticsName), ("price", price), ("intercept", reason));
    public static void timeLimited(string reasonLimited) => Send("player.antiaddicted.timelimited", ("limitreason", reasonLimited));
    public static void kitOfflineExit() => Count("offline-exit");
    public static void kitOfflineRetry() => Count("offline-retry");
    public static void guestClick() => Count("TouristModeClick");
    /// <summary>
    /// Start and end of guest play share one event id; only the step differs.
    /// </summary>
    public static void guestStart(int duration) => Send("gameplay.touristmode", ("step", "step1_modestart"), ("duration", duration));
    public static void guestEnd(int duration) => Send("gameplay.touristmode", ("step", "step2_modeend"), ("duration", duration));

    // Nobody counts these

    public static void saveMe(int gemAmount) { }
    public static void rateMeShown() { }
    public static void survey() { }

    static float PointsBalance => (float)RixManager.Instance.pointController.pointAmount;
    /// <summary>
    /// True once any money has been counted as spent, however little.
    /// </summary>
    static bool HasPaid => Counters.Total(Counters.ETotal.TotalDollarsPurchased) > 0;

    /// <summary>The best plain shark that the player has.</summary>
    static (SharkType Type, int Level) MaxShark
    {
        get
        {
            var sharks = King._Instance._SharkStats;
            // Best means last in the order of basicTypes among those that are unlocked and not
            // evolved; levels are not compared. If only the first three qualify, the third is
            // taken. Where none does, reef stands in, whatever its state. The list is walked on
            // every read of MaxShark.
            var best = SharkStats.basicTypes.Select(sharks.GetStats).LastOrDefault(static stats => !stats.m_progress.playLocked && !stats.IsEvolved)
                ?? sharks.GetStats(SharkType.reef);
            return (best.sharkType, best.m_progress.sizeLevel);
        }
    }

    /// <summary>
    /// Simple counters share a single event id and differ in the eventName value, so a new counter
    /// needs only a new name.
    /// </summary>
    static void Count(string eventName) => Send("General.countEvent", ("eventName", eventName));
    /// <summary>
    /// These events also carry the user's id from RixPVPManager.
    /// </summary>
    static void Interact(string context) => Send("interaction.click", ("Context", context), ("VelkID", RixPVPManager.Instance.UserID));

    /// <summary>
    /// Every event built here leaves through this method, so a change to it affects them all.
    /// </summary>
    static void Send(string eventID, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        // A span cannot be captured by the lambda below, so the values are first copied into a
        // dictionary, which also keeps their order.
        var parameters = new OrderedDictionary<string, object?>();
        // A name given twice keeps its later value and does not throw.
        foreach (var (name, value) in values) parameters[name] = value;
        // All senders get the same dictionary, so one that altered it would change what the next
        // ones see.
        VelkAnalytics.Each(sender => sender.SendCustomizeEvent(eventID, parameters));
    }
}
