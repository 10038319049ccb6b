/*
 * Turns what happens in special modes, seasons, live events and battle passes into calls on every
 * sender through `Each`, with enum values written out by name. Most reports go out at once and
 * keep nothing. Invader fights are the exception: they gather in a list per session until the
 * flush at the end of the run, because the kill streak that goes with them is only given then.
 * Christmas gifts are merely counted in `Run`, and a battle pass bought with gems also raises
 * `BuyNumber`.
 */
namespace Brinefang;

/// <summary>Reports of special modes, seasons, live events and battle passes.</summary>
public partial class VelkAnalytics
{
    /// <summary>
    /// The members of this and the following enums reach the senders as their names, so renaming
    /// one changes the reported text.
    /// </summary>
    public enum EInvadersPopupName { SeasonStarts, SeasonRewardsInfo, ChallengesInfo, SeasonOver }
    public enum EInvadersPopupAction { Shown, Closed }
    public enum EInvadersBattleResult { PlayerLose, PlayerWins }
    public enum EBattlePassPopupSource { mainMenu, endRun }
    public enum ELiveOpsEventType { LiveEvent, SharkDiscount, NewsInterstitial, NewsPromotion }

    // Invaders

    sealed record InvadersBattle(string AI, string Shark, string Result, string SpawnerSku, string Coordinates);

    /// <summary>The fights of a run are told when it ends.</summary>
    static readonly PerSession<List<InvadersBattle>> mInvadersBattleStruct = new(static () => []);

    /// <summary>
    /// Throws the gathered fights away without telling anyone, so a call before the flush loses
    /// them.
    /// </summary>
    public static void ReportInvadersCleanAllBattleResults() => mInvadersBattleStruct.Value.Clear();
    /// <summary>
    /// Only stores the fight; nothing is sent yet. The shark goes in under the plain name of its
    /// enum value, not the one that `NameOf` gives.
    /// </summary>
    public static void ReportInvadersBattleResult(SharkInvadersManager.AI invader,
        SharkType shark, EInvadersBattleResult result, string spawnerSku, string coordinates) =>
        mInvadersBattleStruct.Value.Add(new($"{invader}", $"{shark}", $"{result}", spawnerSku, coordinates));

    /// <summary>
    /// Every gathered fight is told with the same final streak: after three fights and a
    /// `killStreak` of 2, each sender gets three reports that all say "2". With no fights nothing
    /// is sent.
    /// </summary>
    public static void ReportInvadersFlushAllBattleResults(int killStreak)
    {
        // The fights go out in the order in which they were added. Adding one from within a sender
        // would break this loop, since the list may not change while it is walked through.
        foreach (var (ai, shark, result, spawner, place) in mInvadersBattleStruct.Value)
            Each(sender => sender.ReportInvadersBattleResult(ai, shark, result, $"{killStreak}", spawner, place));
        // Without this the next flush would tell the same fights again, with the streak of another
        // run.
        ReportInvadersCleanAllBattleResults();
    }

    public static void ReportInvadersRewards(SharkInvadersManager.EChallenge challenge, string rewardType, int quantity) =>
        Each(sender => sender.ReportInvadersRewards($"{challenge}", rewardType, quantity));
    public static void ReportInvadersPopups(EInvadersPopupName popup, EInvadersPopupAction action) =>
        Each(sender => sender.ReportInvadersPopups($"{popup}", $"{action}"));

    // Clean-up and game events

    public static void ReportGGJ2GameEnded(string eventId, string startDate, string endDate) =>
        Each(sender => sender.ReportGGJ2GameEnded(eventId, startDate, endDate));
    public static void ReportGGJ23GameEnded(string eventId, string startDate, string endDate) =>
        Each(sender => sender.ReportGGJ23GameEnded(eventId, startDate, endDate));
    public static void ReportGGJ23EventMilestone(string eventId, string eventStep, string eventAction, int timeToMilestone) =>
        Each(sender => sender.ReportGGJ23EventMilestone(eventId, eventStep, eventAction, timeToMilestone));
    public static void ReportGGJRewardsCollected(int trashCollected, string sku, int amount, int numRuns, int numRunsGGJ, bool isAlternative) =>
        Each(sender => sender.ReportGGJRewardsCollected(trashCollected, sku, amount, numRuns, numRunsGGJ, isAlternative));

    // Christmas

    public static void ReportXmasTreePartCollected(string sku) => Each(sender => sender.ReportXmasTreePartCollected(sku));
    /// <summary>
    /// Sends nothing, only keeps the count in the notes of the run. A negative number takes gifts
    /// away, but not below zero: 2 gifts and then -5 leave 0.
    /// </summary>
    public static void ReportXmasGiftCollected(int gifts) => Run.m_XmasGiftsCollected = Math.Max(Run.m_XmasGiftsCollected + gifts, 0);
    public static void ReportXmasEnemyKilled() => Each(static sender => sender.ReportXmasEnemyKilled());
    public static void ReportXmasRewardCollected(string rewardSku, int rewardAmount, bool altReward) =>
        Each(sender => sender.ReportXmasRewardCollected(rewardSku, rewardAmount, altReward));

    // Live events

    public static void ReportLiveEventPrizeCollected(string eventID, string messageID,
        string currencyType, int currencyAmount, string virtualGood, int rewardTier) =>
        Each(sender => sender.ReportLiveEventPrizeCollected(eventID, messageID, currencyType, currencyAmount, virtualGood, rewardTier));
    public static void ReportLiveEventScoreUpdated(string eventID, string eventType, int score) =>
        Each(sender => sender.ReportLiveEventScoreUpdated(eventID, eventType, score));
    public static void ReportViewedLiveEventInfo(string eventId, string context) => Each(sender => sender.ReportViewedLiveEventInfo(eventId, context));
    public static void ReportViewedLiveEventLeaderboard(string eventId) => Each(sender => sender.ReportViewedLiveEventLeaderboard(eventId));
    public static void ReportLiveOpsCalendar(ELiveOpsEventType eventType, string nameKey) =>
        Each(sender => sender.ReportLiveOpsCalendar($"{eventType}", nameKey));

    // Battle passes

    public static void ReportBattlePassPopup(string eventSku, EBattlePassPopupSource source) =>
        Each(sender => sender.ReportBattlePassPopup(eventSku, $"{source}"));
    /// <summary>
    /// Tokens are told as a currency, with `tokensInRun` as the amount and `tokens` in the place of
    /// the balance. Unlike coins and gems, an amount of 0 is sent as well, and `runs` is not passed
    /// on.
    /// </summary>
    public static void ReportBattlePassTokensCollected(int tokensInRun, int tokens, int runs) =>
        Each(sender => sender.ReportCurrencyCollected("BattlePassToken", tokensInRun, tokens, $"{CURRENCY_SOURCES.GameRun}"));
    /// <summary>
    /// Here `runs` does reach the senders, together with the seconds that the caller measured;
    /// nothing is computed on the way.
    /// </summary>
    public static void ReportBattlePassTierUnlocked(string season, int tier, bool premiumPass, int secondsSinceLast, int runs) =>
        Each(sender => sender.ReportBattlePassTierUnlocked(season, tier, premiumPass, secondsSinceLast, runs));

    /// <summary>`place` of the reward on its road, from 1; `isAlternative`: in place of a better one.</summary>
    public static void ReportBattlePassRewardCollected(string season, int level, bool premiumPass,
        bool premiumReward, string reward, int amount, int place, bool isAlternative, int runs) =>
        Each(sender => sender.ReportBattlePassRewardCollected(season, level, premiumPass, premiumReward, reward, amount, place, isAlternative, runs));

    public static void ReportBoughtBattlePassWithGems(int gems, bool fastPass)
    {
        // Counted outside the callback, so one purchase adds one however many senders there are,
        // and before it, so a sender that reads `BuyNumber` finds this purchase included. `gems`
        // is only reported; taking them from the player is not done here.
        BuyNumber++;
        Each(sender => sender.ReportBoughtBattlePassWithGems(gems, fastPass));
    }
}
