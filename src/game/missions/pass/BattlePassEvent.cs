using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

public partial class BattlePassManager
{
    /// <summary>One season: its rules come from the feed, its progress from the save.</summary>
    public sealed class BattlePassEvent
    {
        Record mEventData = [];
        DateTime m_newTokensSince;
        int m_tokensAvailable;

        public string m_id { get; private init; } = "";
        public DateTime m_startDate { get; private init; }
        public DateTime m_endDate { get; private init; }

        // Rules
        public int mPriority { get; private init; }
        public int mActivateAtGameRunDone { get; private init; }
        public string m_tidTitle { get; private init; } = "";
        public string m_tidToken { get; private init; } = "";
        public string m_collectablePrefabName { get; private init; } = "";
        public string m_iconName { get; private init; } = "";
        public float m_tokenSpawnTime { get; private init; }   // seconds from one token to the next
        public int m_BasePassPriceInGems { get; private init; }
        public int m_tokensPerLevel { get; private init; }
        int m_tokensToCollectPerInterval, m_maxTokensStorage;
        float m_timeInterval;   // seconds

        /// <summary>One for each level. The premium ones are for those who have bought the pass; there may be none.</summary>
        public Reward[] m_rewards { get; private init; } = [];
        public Reward[] m_premiumRewards { get; private init; } = [];

        // Progress
        public int m_level { get; private set; } = 1;
        public int m_totalTokensCollected { get; private set; }   // towards the next level
        public int m_tokensCollectedInCurrentGameRun { get; set; }
        public bool m_premiumBattlePassBought { get; set; }

        public int m_maxLevel => m_rewards.Length;
        public bool MaxLevelReached => m_level == m_maxLevel;
        public bool IsActive => Clock.UtcNow >= m_startDate && Clock.UtcNow <= m_endDate;
        public TimeSpan TimeLeft => m_endDate - Clock.UtcNow;

        /// <summary>Null, with a line in the log, for one that could not be played.</summary>
        public static BattlePassEvent? Parse(Record data, string id, DateTime start, DateTime end)
        {
            var rewards = Rewards(data, "Rewards", premium: false);
            var premium = data.ContainsKey("PremiumRewards") ? Rewards(data, "PremiumRewards", premium: true) : [];
            if (rewards is not { Length: > 0 } || premium is null || (premium.Length > 0 && premium.Length != rewards.Length) ||
                !data.TryGetValue("TokensPerLevel", out int perLevel) || perLevel < 1)
            {
                VelkLogger.LogError($"[BattlePass] Parsing JSON event '{id}' failed: it needs \"TokensPerLevel\" and as many \"PremiumRewards\" as \"Rewards\"");
                return null;
            }
            var perInterval = Number(data, "TokensPerInterval");
            return new BattlePassEvent
            {
                mEventData = data,
                m_id = id,
                m_startDate = start,
                m_endDate = end,
                m_newTokensSince = start,
                m_tokensAvailable = perInterval,
                m_tokensToCollectPerInterval = perInterval,
                m_timeInterval = data.TryGetValue("TimeInterval", out float hours) ? hours * 3600 : 0,
                m_maxTokensStorage = Number(data, "MaxTokensPerStorage"),
                m_tokensPerLevel = perLevel,
                m_tokenSpawnTime = Number(data, "TokenRespawnTime"),
                mPriority = Number(data, "Priority", 5),
                mActivateAtGameRunDone = Number(data, "ActivateAtGameRunDone"),
                m_BasePassPriceInGems = Number(data, "BasePassPriceInGems", 1230),
                m_tidTitle = Text(data, "TidTitle"),
                m_tidToken = Text(data, "TidToken"),
                m_collectablePrefabName = Text(data, "PrefabName"),
                m_iconName = Text(data, "IconName"),
                m_rewards = rewards,
                m_premiumRewards = premium,
            };
        }

        static int Number(Record data, string key, int otherwise = 0) => data.TryGetValue(key, out int value) ? value : otherwise;
        static string Text(Record data, string key) => data.TryGetValue<string>(key, out var value) ? value : "";

        static Reward[]? Rewards(Record data, string key, bool premium)
        {
            if (data.GetValueOrDefault(key) is not List<object?> texts) return null;
            var rewards = texts.ConvertAll(text => Reward.Parse(text as string ?? "", premium));
            if (rewards.Contains(null)) return null;
            if (rewards is [{ } first, ..]) first.mState = Reward.EState.Ready;
            return [.. rewards.OfType<Reward>()];
        }

        /// <summary>They come by and by, also while nobody plays, until the store is full.</summary>
        public int GetCurrentTokensAvailable()
        {
            if (m_timeInterval > 0 && (Clock.UtcNow - m_newTokensSince).TotalSeconds is var seconds && seconds >= m_timeInterval)
            {
                m_tokensAvailable += (int)Math.Min(seconds / m_timeInterval, m_maxTokensStorage) * m_tokensToCollectPerInterval;
                m_newTokensSince = Clock.UtcNow.AddSeconds(-(seconds % m_timeInterval));
            }
            if (m_tokensAvailable >= m_maxTokensStorage)
            {
                m_tokensAvailable = m_maxTokensStorage;
                m_newTokensSince = Clock.UtcNow;
            }
            return m_tokensAvailable;
        }

        /// <summary>Of the whole season.</summary>
        public int CumulativeTokens => m_totalTokensCollected + m_tokensPerLevel * (m_level - 1);

        /// <summary>`granted`: not found in this run.</summary>
        public void CollectableCollected(bool granted = false)
        {
            if (MaxLevelReached) return;
            m_tokensAvailable--;
            if (!granted) m_tokensCollectedInCurrentGameRun++;
            if (++m_totalTokensCollected < m_tokensPerLevel) return;
            m_totalTokensCollected = 0;
            m_rewards[m_level].mState = Reward.EState.Ready;
            if (m_premiumRewards.Length > 0) m_premiumRewards[m_level].mState = Reward.EState.Ready;
            m_level++;
        }

        public bool CanCollect(Reward reward) => reward is { mState: Reward.EState.Ready, IsEmpty: false } && (!reward.mIsPremium || m_premiumBattlePassBought);
        public int GetPendantRewardsToCollect() => m_rewards.Count(CanCollect) + m_premiumRewards.Count(CanCollect);

        static int Seconds(DateTime date) => (int)(date - DateTime.UnixEpoch).TotalSeconds;
        static DateTime Date(Record data, string key) => DateTime.UnixEpoch.AddSeconds(Number(data, key));

        public Record Save() => new()
        {
            ["EventId"] = m_id,
            ["RewardState"] = States(m_rewards),
            ["PremiumRewardState"] = States(m_premiumRewards),
            ["NewTokensSince"] = Seconds(m_newTokensSince),
            ["TokensAvailable"] = m_tokensAvailable,
            ["TotalTokensCollected"] = m_totalTokensCollected,
            ["Level"] = m_level,
            ["PremiumBattlePassBought"] = m_premiumBattlePassBought,
            ["StartDate"] = Seconds(m_startDate),
            ["EndDate"] = Seconds(m_endDate),
            ["EventData"] = mEventData,
        };

        static List<object?> States(Reward[] rewards) => [.. rewards.Select(static reward => (object?)(int)reward.mState)];

        public static BattlePassEvent? Load(Record data)
        {
            if (data.GetValueOrDefault("EventData") is not Record rules || Parse(rules, Text(data, "EventId"), Date(data, "StartDate"), Date(data, "EndDate")) is not { } season) return null;
            TakeStates(season.m_rewards, data, "RewardState");
            TakeStates(season.m_premiumRewards, data, "PremiumRewardState");
            season.m_newTokensSince = Date(data, "NewTokensSince");
            season.m_tokensAvailable = Number(data, "TokensAvailable");
            season.m_totalTokensCollected = Math.Clamp(Number(data, "TotalTokensCollected"), 0, season.m_tokensPerLevel - 1);
            season.m_level = Math.Clamp(Number(data, "Level", 1), 1, season.m_maxLevel);
            season.m_premiumBattlePassBought = data.TryGetValue("PremiumBattlePassBought", out bool bought) && bought;
            return season;
        }

        static void TakeStates(Reward[] rewards, Record data, string key)
        {
            if (data.GetValueOrDefault(key) is not List<object?> states) return;
            for (var i = 0; i < Math.Min(rewards.Length, states.Count); i++)
                if (MyExtensions.TryConvert<int>(states[i], out var state) && Enum.IsDefined((Reward.EState)state)) rewards[i].mState = (Reward.EState)state;
        }
    }

    /// <summary>What a level gives: "Coins:500", or "Coins:500:Sunglasses" for who has no sunglasses yet.</summary>
    public sealed class Reward
    {
        public enum EState { Locked, Ready, Given }

        const string Empty = "Empty";

        public string mRewardSku { get; private init; } = Empty;
        public int mRewardAmount { get; private init; }
        public string mMainRewardSku { get; private init; } = "";
        public bool mIsPremium { get; private init; }
        public EState mState { get; set; }

        public bool IsEmpty => mRewardSku == Empty;

        public static Reward? Parse(string text, bool premium)
        {
            var parts = text.Split(':');
            var amount = 0;
            if (parts[0] == "" || (parts.Length > 1 && !int.TryParse(parts[1], out amount))) return null;
            return new Reward { mRewardSku = parts[0], mRewardAmount = amount, mMainRewardSku = parts.ElementAtOrDefault(2) ?? "", mIsPremium = premium };
        }

        /// <summary>The better one, as long as the player lacks it.</summary>
        public (string Sku, int Amount) Shown => mMainRewardSku != "" && !GameProgress.OwnsReward(mMainRewardSku) ? (mMainRewardSku, 1) : (mRewardSku, mRewardAmount);
    }
}
