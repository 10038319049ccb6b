/*
 * Holds the player's way through one season with its plain and premium rewards.
 * GetCurrentTokensAvailable fills the store of tokens from the clock when asked;
 * CollectableCollected takes one out, counts it towards the next level and makes that level's
 * rewards Ready. CanCollect tells which rewards may be handed over, and Reward.Give hands one over
 * and remembers which of its two gifts it was. Save writes the progress together with the data of
 * the rules, so Load can rebuild the season from that record alone: it runs the constructor first
 * and then lays the saved values over it.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

public partial class BattlePassManager
{
    /// <summary>One season, and how far the player has come in it.</summary>
    public sealed class BattlePassEvent
    {
        /// <summary>
        /// Where the running interval began. GetCurrentTokensAvailable moves it forward as it pays
        /// out, keeping the time already waited towards the next tokens.
        /// </summary>
        DateTime m_newTokensSince;
        /// <summary>
        /// Starts with the tokens of one interval, so a new season need not be waited for.
        /// </summary>
        int m_tokensAvailable;

        public SeasonRules Rules { get; }
        public string m_id { get; }
        public DateTime m_startDate { get; }
        public DateTime m_endDate { get; }

        /// <summary>One for each level. The premium ones are for those who have bought the pass; there may be none.</summary>
        public Reward[] m_rewards { get; }
        public Reward[] m_premiumRewards { get; }

        /// <summary>
        /// Level n belongs to the reward at index n - 1, which is why index m_level is the reward
        /// of the next level.
        /// </summary>
        public int m_level { get; private set; } = 1;
        /// <summary>
        /// Stays from 0 to TokensPerLevel - 1, because a full count turns into a level at once.
        /// </summary>
        public int m_totalTokensCollected { get; private set; }   // towards the next level
        /// <summary>
        /// Granted tokens are left out, and Save does not write it.
        /// </summary>
        public int m_tokensCollectedInCurrentGameRun { get; set; }
        public bool m_premiumBattlePassBought { get; private set; }
        public bool m_fastPassBought { get; private set; }
        /// <summary>
        /// Saved under the key "StartedAtRun".
        /// </summary>
        public int m_battlePassGameLoop { get; set; }             // runs

        // The last level that analytics know, and the seconds played until then
        public int m_lastUnlockInMetrics { get; set; } = -1;
        public int m_lastUnlockPlayTime { get; set; }

        public int m_maxLevel => m_rewards.Length;
        /// <summary>
        /// Equality is enough, as the level rises by one at a time and Load keeps it between 1 and
        /// m_maxLevel.
        /// </summary>
        public bool MaxLevelReached => m_level == m_maxLevel;
        public bool IsActive => Clock.UtcNow >= m_startDate && Clock.UtcNow <= m_endDate;
        /// <summary>
        /// Negative once the season is over.
        /// </summary>
        public TimeSpan TimeLeft => m_endDate - Clock.UtcNow;

        /// <summary>One that would end before it starts begins now and lasts as long as it says.</summary>
        public BattlePassEvent(SeasonRules rules, string id, DateTime start, DateTime end)
        {
            (Rules, m_id) = (rules, id);
            (m_startDate, m_endDate) = start > end && rules.Duration > 0 ? (Clock.UtcNow, Clock.UtcNow.AddSeconds(rules.Duration)) : (start, end);
            (m_newTokensSince, m_tokensAvailable) = (m_startDate, rules.TokensPerInterval);
            // Rewards reads Rules, so this has to come after Rules is set.
            m_rewards = Rewards("Rewards", premium: false);
            m_premiumRewards = Rewards("PremiumRewards", premium: true);
        }

        /// <summary>
        /// Builds a road from the texts under the key; without such a list the road is empty, which
        /// only the premium one may be.
        /// </summary>
        Reward[] Rewards(string key, bool premium)
        {
            if (Rules.Data.GetValueOrDefault(key) is not List<object?> texts) return [];
            // SeasonRules.Parse has already tried each text with Reward.Parse, so no null is
            // expected here; the premium flag does not change whether a text can be read.
            var rewards = texts.ConvertAll(text => Reward.Parse((string)text!, premium)!).ToArray();
            // The player begins on level 1, so its reward waits from the start; Load may replace
            // this state with the saved one.
            rewards[0].mState = Reward.EState.Ready;
            return rewards;
        }

        // Tokens

        /// <summary>They come by and by, also while nobody plays, until the store is full.</summary>
        public int GetCurrentTokensAvailable()
        {
            if (m_newTokensSince > Clock.UtcNow) m_newTokensSince = Clock.UtcNow;   // the clock was set back
            // With an interval of 0 nothing comes with time, and the division below is never
            // reached.
            if (Rules.TimeInterval > 0 && (Clock.UtcNow - m_newTokensSince).TotalSeconds is var seconds && seconds >= Rules.TimeInterval)
            {
                // Only whole intervals pay: with 3600 seconds, 2 tokens each time and 9000 seconds
                // gone, 2.5 becomes 2 and brings 4 tokens. The number of intervals is capped
                // before the cast, so a very long absence cannot overflow it.
                m_tokensAvailable += (int)Math.Min(seconds / Rules.TimeInterval, Rules.MaxTokensPerStorage) * Rules.TokensPerInterval;
                // The unpaid rest is kept: in that example 1800 seconds, so the next tokens are
                // half an interval away.
                m_newTokensSince = Clock.UtcNow.AddSeconds(-(seconds % Rules.TimeInterval));
            }
            // While the store is full the interval starts anew at each call, so waiting time does
            // not pile up and the next wait begins about when a token is taken.
            if (m_tokensAvailable >= Rules.MaxTokensPerStorage)
            {
                m_tokensAvailable = Rules.MaxTokensPerStorage;
                m_newTokensSince = Clock.UtcNow;
            }
            return m_tokensAvailable;
        }

        /// <summary>Until the next ones come.</summary>
        public string GetTimeIntervalLeftToGetToken() => Rules.TimeInterval <= 0 ? ""
            : TimeLeftLabel.TextOf((int)(Rules.TimeInterval - (Clock.UtcNow - m_newTokensSince).TotalSeconds % Rules.TimeInterval) + 1);

        /// <summary>Of the whole season.</summary>
        public int CumulativeTokens => m_totalTokensCollected + Rules.TokensPerLevel * (m_level - 1);

        /// <summary>`granted`: not found in this run.</summary>
        public void CollectableCollected(bool granted = false)
        {
            // On the last level there is no next reward to unlock, and index m_level would lie
            // past the end of the road.
            if (MaxLevelReached) return;
            m_tokensAvailable--;
            if (!granted) m_tokensCollectedInCurrentGameRun++;
            if (++m_totalTokensCollected < Rules.TokensPerLevel) return;
            m_totalTokensCollected = 0;
            // Runs before m_level rises: going from level 3 to 4 unlocks index 3, the fourth
            // reward.
            m_rewards[m_level].mState = Reward.EState.Ready;
            // The same index fits here, since SeasonRules.Parse accepts premium rewards only in
            // the same number as the plain ones.
            if (m_premiumRewards.Length > 0) m_premiumRewards[m_level].mState = Reward.EState.Ready;
            m_level++;
        }

        // Passes

        /// <summary>The fast one brings tokens at once.</summary>
        public void TakePass(bool fast)
        {
            // Either pass opens the premium rewards; those of levels already reached are Ready and
            // can be collected from now on.
            m_premiumBattlePassBought = true;
            if (!fast) return;
            m_fastPassBought = true;
            // One by one, so that each level on the way unlocks its rewards: with 10 tokens a
            // level and 4 collected, 25 more give two levels and leave 9.
            for (var i = 0; i < Rules.FastPremiumTokensToGive; i++)
            {
                // Makes up for the one that CollectableCollected takes out, so that a granted
                // token does not use up the store.
                m_tokensAvailable++;
                CollectableCollected(granted: true);
            }
        }

        /// <summary>Not when the levels would end before its tokens do.</summary>
        public bool CanUseFastPass => Rules.TokensPerLevel * (m_maxLevel - 1) >= CumulativeTokens + Rules.FastPremiumTokensToGive - 1;

        /// <summary>
        /// Ready alone is not enough: an "Empty" reward has nothing to give, and a premium one
        /// waits for the pass.
        /// </summary>
        public bool CanCollect(Reward reward) => reward is { mState: Reward.EState.Ready, IsEmpty: false } && (!reward.mIsPremium || m_premiumBattlePassBought);

        /// <summary>On its road, from 1.</summary>
        public int PlaceOf(Reward reward) => Array.IndexOf(reward.mIsPremium ? m_premiumRewards : m_rewards, reward) + 1;
        /// <summary>
        /// Premium rewards add nothing until the pass is bought, because WaitingOf asks CanCollect.
        /// </summary>
        public int GetPendantRewardsToCollect() => WaitingOf(m_rewards) + WaitingOf(m_premiumRewards);

        int WaitingOf(Reward[] rewards)
        {
            var waiting = 0;
            foreach (var reward in rewards)
                if (CanCollect(reward)) waiting++;
            return waiting;
        }

        // The save

        public Record Save() => new()
        {
            ["EventId"] = m_id,
            ["RewardState"] = Each(m_rewards, static reward => (int)reward.mState),
            ["MainSkuUsed"] = Each(m_rewards, static reward => reward.mMainRewardSkuUsed ? 1 : 0),
            ["PremiumRewardState"] = Each(m_premiumRewards, static reward => (int)reward.mState),
            ["PremiumMainSkuUsed"] = Each(m_premiumRewards, static reward => reward.mMainRewardSkuUsed ? 1 : 0),
            ["NewTokensSince"] = TimeTexts.GetUnixTimestamp(m_newTokensSince),
            ["TokensAvailable"] = m_tokensAvailable,
            ["TotalTokensCollected"] = m_totalTokensCollected,
            ["StartedAtRun"] = m_battlePassGameLoop,
            ["Level"] = m_level,
            ["LastUnlockInMetrics"] = m_lastUnlockInMetrics,
            ["LastUnlockPlayTime"] = m_lastUnlockPlayTime,
            ["PremiumBattlePassBought"] = m_premiumBattlePassBought,
            ["FastPassBought"] = m_fastPassBought,
            ["StartDate"] = TimeTexts.GetUnixTimestamp(m_startDate),
            ["EndDate"] = TimeTexts.GetUnixTimestamp(m_endDate),
            ["EventData"] = Rules.Data,
        };

        /// <summary>
        /// The numbers are boxed into a list of objects, the kind of list that TakeRewards looks
        /// for.
        /// </summary>
        static List<object?> Each(Reward[] rewards, Func<Reward, int> value) => [.. rewards.Select(reward => (object?)value(reward))];

        /// <summary>
        /// Null when the record has no rules or they can't be parsed; other missing values fall
        /// back to defaults.
        /// </summary>
        public static BattlePassEvent? Load(Record data)
        {
            var id = data.TryGetValue<string>("EventId", out var name) ? name : "";
            if (data.GetValueOrDefault("EventData") is not Record rules || SeasonRules.Parse(rules, id) is not { } parsed) return null;
            var season = new BattlePassEvent(parsed, id, Date("StartDate"), Date("EndDate"));
            season.TakeRewards(data);
            season.m_newTokensSince = Date("NewTokensSince");
            season.m_tokensAvailable = Number("TokensAvailable");
            // A full count would already have been a level, so the highest value left is one less;
            // the parsed rules ensure TokensPerLevel is at least 1.
            season.m_totalTokensCollected = Math.Clamp(Number("TotalTokensCollected"), 0, parsed.TokensPerLevel - 1);
            season.m_battlePassGameLoop = Number("StartedAtRun");
            // Keeps the level on the road even if the saved number lies outside it, as
            // CollectableCollected uses it as an index.
            season.m_level = Math.Clamp(Number("Level", 1), 1, season.m_maxLevel);
            season.m_lastUnlockInMetrics = Number("LastUnlockInMetrics", -1);
            season.m_lastUnlockPlayTime = Number("LastUnlockPlayTime");
            season.m_premiumBattlePassBought = data.TryGetValue("PremiumBattlePassBought", out bool bought) && bought;
            season.m_fastPassBought = data.TryGetValue("FastPassBought", out bool fast) && fast;
            return season;

            int Number(string key, int otherwise = 0) => data.TryGetValue(key, out int value) ? value : otherwise;
            DateTime Date(string key) => TimeTexts.GetDateTimeFromUnixTimestamp(data.TryGetValue(key, out long seconds) ? seconds : 0);
        }

        /// <summary>
        /// Works on rewards the constructor has just built; a missing list leaves them as they are.
        /// </summary>
        void TakeRewards(Record data)
        {
            Take("RewardState", m_rewards, static (reward, state) => reward.mState = state);
            Take("PremiumRewardState", m_premiumRewards, static (reward, state) => reward.mState = state);
            // The flags travel through the same helper as the states: a saved 1 arrives as Ready,
            // 0 as Locked, and only "not 0" matters.
            Take("MainSkuUsed", m_rewards, static (reward, used) => reward.mMainRewardSkuUsed = used != 0);
            Take("PremiumMainSkuUsed", m_premiumRewards, static (reward, used) => reward.mMainRewardSkuUsed = used != 0);

            void Take(string key, Reward[] rewards, Action<Reward, Reward.EState> take)
            {
                if (data.GetValueOrDefault(key) is not List<object?> values) return;
                // Zip stops at the shorter list, and a value that is no known state is passed
                // over, so its reward keeps what it had.
                foreach (var (reward, value) in rewards.Zip(values))
                    if (MyExtensions.TryConvert<int>(value, out var number) && Enum.IsDefined((Reward.EState)number)) take(reward, (Reward.EState)number);
            }
        }
    }

    /// <summary>What a level gives: "Coins:500", or "Coins:500:Sunglasses" for who has no sunglasses yet.</summary>
    public sealed class Reward
    {
        /// <summary>
        /// Saved as the numbers 0, 1 and 2, so changing the order would change the meaning of
        /// existing saves.
        /// </summary>
        public enum EState { Locked, Ready, Given }

        /// <summary>
        /// The text for a level that gives nothing; CanCollect refuses such a reward.
        /// </summary>
        const string Empty = "Empty";

        public string mRewardSku { get; private init; } = Empty;
        public int mRewardAmount { get; private init; }
        public string mMainRewardSku { get; private init; } = "";
        public bool mIsPremium { get; private init; }
        public EState mState { get; set; }

        /// <summary>The better one was given.</summary>
        public bool mMainRewardSkuUsed { get; set; }

        public bool IsEmpty => mRewardSku == Empty;

        /// <summary>
        /// "Coins:500:Sunglasses" gives 500 coins with sunglasses as the better gift, "Coins" alone
        /// an amount of 0; "Coins:many" and an empty text give null.
        /// </summary>
        public static Reward? Parse(string text, bool premium)
        {
            var parts = text.Split(':');
            var amount = 0;
            if (parts[0] == "" || (parts.Length > 1 && !int.TryParse(parts[1], out amount))) return null;
            return new Reward { mRewardSku = parts[0], mRewardAmount = amount, mMainRewardSku = parts.ElementAtOrDefault(2) ?? "", mIsPremium = premium };
        }

        /// <summary>The better one, if it was given or the player can still use it.</summary>
        public (string Sku, int Amount) Shown =>
            mMainRewardSkuUsed || (mState != EState.Given && mMainRewardSku != "" && IsWanted(mMainRewardSku))
                ? (mMainRewardSku, 1) : (mRewardSku, mRewardAmount);

        /// <summary>It is the player's. Whoever calls tells analytics, and saves.</summary>
        public (string Sku, int Amount) Give(Transform? from)
        {
            // Read before the state becomes Given and before the gift is applied, since both can
            // change what Shown answers.
            var (sku, amount) = Shown;
            // Keeps Shown on the gift really given, even when the player owns it by then.
            mMainRewardSkuUsed = sku == mMainRewardSku;
            mState = EState.Given;
            GameProgress.ApplyReward(sku, amount, from, autoequip: true);
            return (sku, amount);
        }

        /// <summary>
        /// A shop item is wanted while fewer than MaxCarryable are held; anything the shop does not
        /// know, while it is not owned.
        /// </summary>
        static bool IsWanted(string sku) => King._Instance._ShopManager.GetItemFromName(sku) is { } item
            ? King._Instance._InventoryManager.GetItemQuantity(sku) < item.MaxCarryable : !GameProgress.OwnsReward(sku);
    }
}
