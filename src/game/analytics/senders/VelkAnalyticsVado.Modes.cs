/*
 * Reports what happens in Shark Invaders, the mangrove and ggj23 events, the Christmas event, live
 * events and battle passes. Callers pass what happened; the progress of the run comes from
 * singletons (GGJManager, GameEventManager, SharkInvadersManager) and from Counters when the event
 * is built. A report therefore has to be made while those still hold the figures of the run it is
 * about. Nearly everything goes straight to SendEvent, but a battle pass bought with gems goes
 * through Sink, so that it is counted with the other spending.
 */
namespace Brinefang;

/// <summary>Events of special modes, seasons, live events and battle passes.</summary>
public sealed partial class VelkAnalyticsVado
{
    /// <summary>
    /// Looks the manager up at each use instead of keeping it, so a replaced Instance is picked up
    /// by the next event.
    /// </summary>
    static GGJManager CleanUp => GGJManager.Instance;

    /// <summary>
    /// The caller names only the popup and the action; the season is whichever one the manager
    /// holds as current at that moment.
    /// </summary>
    public override void ReportInvadersPopups(string popUpName, string action) => SendEvent("Gameplay.InvadersPopups", new()
    {
        ["seasonID"] = SharkInvadersManager.Instance.mCurrentSeasonId,
        ["popupName"] = popUpName,
        ["action"] = action,
        ["MaxSharkProgression"] = MaxSharkProgression,
    });

    /// <summary>
    /// Points, seeds and trees are each sent as three figures: this run, the total so far and the
    /// goal. They are read from the manager here, so calling this after the run's counters are
    /// cleared would report an empty run. GameLoop comes from the general run counter,
    /// mangroveGameLoop from the manager's own count of runs.
    /// </summary>
    public override void ReportGGJ2GameEnded(string eventId, string startDate, string endDate) => SendEvent("game.MangroveGameEnd", new()
    {
        ["eventName"] = eventId,
        ["eventStartDate"] = startDate,
        ["eventEndDate"] = endDate,
        ["shark"] = $"{VelkAnalytics.ActiveShark}",
        ["maxSharkProgress"] = MaxSharkProgression,
        ["GameLoop"] = Counters.m_GameLoopCount,
        ["mangroveGameLoop"] = CleanUp.GameRunsDone,
        ["nbMangrovePointCurrentRun"] = CleanUp.GarbageCollectedCurrentRun,
        ["nbMangrovePointTotal"] = CleanUp.TotalGarbageCollected,
        ["nbMangrovePointGoal"] = CleanUp.TotalGarbageToCollect,
        ["nbSeedCurrentRun"] = CleanUp.Global.TokensGotCurrentRun,
        ["nbSeedTotal"] = CleanUp.Global.FinalTokensGot,
        ["nbSeedGoal"] = CleanUp.Global.TotalTokensToGet,
        ["nbTreeCurrentRun"] = CleanUp.Global.GoodActionsDoneCurrentRun,
        ["nbTreeTotal"] = CleanUp.Global.GoodActionsDone,
        ["nbTreeGoal"] = CleanUp.Global.GoodActionsToDo,
    });

    /// <summary>
    /// Carries two run counts: GameLoop from Counters and ggj23GameLoop from the event's manager.
    /// timeToMilestone is passed on as given, with no conversion, so its unit is up to the caller.
    /// </summary>
    public override void ReportGGJ23EventMilestone(string eventId, string eventStep, string eventAction, int timeToMilestone) =>
        SendEvent("game.ggj23EventMilestone", new()
        {
            ["eventName"] = eventId,
            ["eventStep"] = eventStep,
            ["eventAction"] = eventAction,
            ["shark"] = $"{VelkAnalytics.ActiveShark}",
            ["maxSharkProgress"] = MaxSharkProgression,
            ["GameLoop"] = Counters.m_GameLoopCount,
            ["ggj23GameLoop"] = GameEventManager.Instance.GameRunsDone,
            ["timeToMilestone"] = timeToMilestone,
        });

    /// <summary>
    /// Follows the mangrove report but takes its figures from GameEventManager, and sends points
    /// for this run and in total without a goal. Here too the run's points must still be in the
    /// manager when this is called.
    /// </summary>
    public override void ReportGGJ23GameEnded(string eventId, string startDate, string endDate) => SendEvent("game.ggj23GameEnd", new()
    {
        ["eventName"] = eventId,
        ["eventStartDate"] = startDate,
        ["eventEndDate"] = endDate,
        ["shark"] = $"{VelkAnalytics.ActiveShark}",
        ["maxSharkProgress"] = MaxSharkProgression,
        ["GameLoop"] = Counters.m_GameLoopCount,
        ["ggj23GameLoop"] = GameEventManager.Instance.GameRunsDone,
        ["nbGgj23PointCurrentRun"] = GameEventManager.Instance.EventPointsCollectedCurrentRun,
        ["nbGgj23PointTotal"] = GameEventManager.Instance.TotalEventPointsCollected,
        ["tokens"] = GameEventManager.Instance.GetTipsTokensCollected(),
    });

    /// <summary>
    /// gameLoopXmas holds the same counter that other events send as GameLoop; it is not a separate
    /// count of Christmas runs.
    /// </summary>
    public override void ReportXmasTreePartCollected(string partName) =>
        SendEvent("game.xmas.part.collect", new() { ["partName"] = partName, ["gameLoopXmas"] = Counters.m_GameLoopCount });

    /// <summary>
    /// Takes no arguments: shark, progress and the number all come from shared state, so call it
    /// once the run's statistics already include the kill that is being reported.
    /// </summary>
    public override void ReportXmasEnemyKilled() => SendEvent("Gameplay.christmasEnemy.Killed", new()
    {
        ["GameLoop"] = Counters.m_GameLoopCount,
        ["sharkName"] = $"{VelkAnalytics.ActiveShark}",
        ["MaxSharkProgression"] = MaxSharkProgression,
        ["enemyKilledNb"] = King._Instance._GameStats.GetStat(GameStats.StatsType.totalEats),
    });

    public override void ReportXmasRewardCollected(string rewardSku, int rewardAmount, bool altReward) =>
        SendEvent("Gameplay.christmasEnemy.RewardsCollected", new()
        {
            ["rewardSku"] = rewardSku,
            ["rewardAmount"] = rewardAmount,
            ["MaxSharkProgression"] = MaxSharkProgression,
            ["GameLoop"] = Counters.m_GameLoopCount,
            ["altReward"] = altReward,
        });

    /// <summary>
    /// The tier is turned into text while the amount stays a number: tier 3 with 50 coins leaves as
    /// "3" and 50. Whoever reads the events sees those types, so keep them when changing this.
    /// </summary>
    public override void ReportLiveEventPrizeCollected(string eventID, string messageID,
        string currencyType, int currencyAmount, string virtualGood, int rewardTier) =>
        SendEvent("Gameplay.Event.PrizeCollected", new()
        {
            ["LiveEventID"] = eventID,
            ["MessageID"] = messageID,
            ["CurrencyType"] = currencyType,
            ["CurrencyAmount"] = currencyAmount,
            ["VirtualGood"] = virtualGood,
            ["RewardTier"] = $"{rewardTier}",
        });

    public override void ReportLiveEventScoreUpdated(string eventID, string eventType, int score) =>
        SendEvent("Gameplay.Event.LiveEventScoreUpdated", new() { ["LiveEventID"] = eventID, ["LiveEventType"] = eventType, ["Score"] = score });
    public override void ReportViewedLiveEventInfo(string eventId, string context) =>
        SendEvent("Gameplay.Event.InfoViewed", new() { ["Event"] = eventId, ["Referrer"] = context });
    public override void ReportViewedLiveEventLeaderboard(string eventId) => SendEvent("Gameplay.Event.LeaderboardViewed", new() { ["Event"] = eventId });
    public override void ReportLiveOpsCalendar(string eventType, string nameKey) =>
        SendEvent("General.LiveOpsCalendar", new() { ["sourceEvent"] = eventType, ["nameKey"] = nameKey });

    /// <summary>
    /// The balances show what the player could spend when the popup was reported, before or after a
    /// purchase depending on when the caller reports.
    /// </summary>
    public override void ReportBattlePassPopup(string eventSku, string origin) => SendEvent("game.battlepass.popup", new()
    {
        ["eventSku"] = eventSku,
        ["origin"] = origin,
        ["coinsBalance"] = Currency.coins,
        ["gemsBalance"] = Currency.gems,
        ["MaxSharkProgression"] = MaxSharkProgression,
    });

    public override void ReportBattlePassTierUnlocked(string eventSku, int tier, bool premium, int timeToUnlock, int numRuns) =>
        SendEvent("game.battlepass.tierUnlocked", new()
        {
            ["eventSku"] = eventSku,
            ["tier"] = tier,
            ["premium"] = premium,
            ["timeToUnlock"] = timeToUnlock,
            ["numRuns"] = numRuns,
        });

    /// <summary>
    /// tier and rewardTier are separate values with separate types: tier 4 and rewardTier 2 leave
    /// as the number 4 and the text "2". premium and premiumReward are likewise independent, and
    /// neither is checked against the other.
    /// </summary>
    public override void ReportBattlePassRewardCollected(string eventSku, int tier,
        bool premium, bool premiumReward, string rewardSku, int rewardAmount, int rewardTier,
        bool isAlternative, int numRuns) => SendEvent("game.battlepass.rewardCollected", new()
        {
            ["eventSku"] = eventSku,
            ["tier"] = tier,
            ["premium"] = premium,
            ["premiumReward"] = premiumReward,
            ["rewardSku"] = rewardSku,
            ["rewardAmount"] = rewardAmount,
            ["RewardTier"] = $"{rewardTier}",
            ["alternativeReward"] = isAlternative,
            ["numRuns"] = numRuns,
            ["MaxSharkProgression"] = MaxSharkProgression,
        });

    /// <summary>
    /// Sink adds the purchase number and both balances. A fast pass for 500 gems becomes sink
    /// "BattlePass", good "BattleFastPass", currency "Gems", amount 500.
    /// </summary>
    public override void ReportBoughtBattlePassWithGems(int gems, bool isFastPass) =>
        Sink("BattlePass", isFastPass ? "BattleFastPass" : "BattleBasePass", "Gems", gems, "");
}
