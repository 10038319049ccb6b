/*
 * Keeps the state of one hunt for things that a live event hides in the world, and does the
 * hiding. LiveEventCollectables reads goal, daily number and rewards from the event's record,
 * while Save and Load carry what was found and given under the event's id. On creation,
 * LiveEventCollectablesSpawnerManager asks the current hunt how many things are due, gives its
 * template to that many random spawners and destroys the others. A thing that is taken comes back
 * through the spawner's event and raises the total, which lowers what is due next time.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

public partial class LiveEventCollectablesManager
{
    /// <summary>One hunt.</summary>
    public sealed class LiveEventCollectables
    {
        readonly int m_startedAtRun = Counters.m_GameLoopCount;
        readonly string m_id, m_collectablePrefabName, m_iconName;
        readonly DateTime m_startDate, m_endDate;   // UTC

        public string m_tidTitle { get; }
        public string m_tidDesc { get; }
        public int m_maxCollectablesToCollect { get; }
        public int m_collectablesToCollectPerInterval { get; }   // a day
        public Reward[] m_rewards { get; }
        public int m_totalItemsCollected { get; private set; }

        public bool IsActive => m_startDate <= Clock.UtcNow && Clock.UtcNow <= m_endDate;
        public SceneObject? Template => FeedContent.Load<SceneObject>("Prefabs/LiveEventsCollectables", m_collectablePrefabName, "PF_TokenStar");
        public Sprite? Icon => FeedContent.Load<Sprite>("Textures/ShopIcons", m_iconName, "Star Glasses");

        public LiveEventCollectables(Record data, LiveEvent liveEvent)
        {
            (m_id, m_startDate, m_endDate) = (liveEvent.EventId, liveEvent.StartDate, liveEvent.EndDate);
            (m_tidTitle, m_tidDesc) = (Text(data, "TidTitle"), Text(data, "TidDescription"));
            (m_collectablePrefabName, m_iconName) = (Text(data, "PrefabName"), Text(data, "IconName"));
            (m_maxCollectablesToCollect, m_collectablesToCollectPerInterval) = (Number(data, "CollectablesCount"), Number(data, "CollectablesPerInterval"));
            // Entries that are not records are dropped. The order left here gives each reward the
            // index under which Save and Load keep it, so another order in the data would move the
            // given marks to other rewards.
            m_rewards = [.. (data.GetValueOrDefault("Rewards") as Record ?? []).Values.OfType<Record>().Select(static reward => new Reward(reward))];
        }

        /// <summary>
        /// A failed lookup gives an empty text here and 0 in Number, so an event without
        /// CollectablesCount has a goal of 0 and nothing is ever due.
        /// </summary>
        static string Text(Record data, string key) => data.TryGetValue<string>(key, out var value) ? value : "";
        static int Number(Record data, string key) => data.TryGetValue(key, out int value) ? value : 0;

        /// <summary>What was not found on earlier days is still there.</summary>
        public int GetAmountOfCollectablesToday() => m_totalItemsCollected >= m_maxCollectablesToCollect ? 0
            : Math.Min(m_maxCollectablesToCollect,
                (int)Math.Ceiling((Clock.UtcNow - m_startDate).TotalDays) * m_collectablesToCollectPerInterval - m_totalItemsCollected);

        /// <summary>At the next midnight.</summary>
        public static string GetTimeLeftToNextCollectables() => TimeTexts.TimeLeftToString2Units((long)(Clock.Now.Date.AddDays(1) - Clock.Now).TotalSeconds);

        /// <summary>
        /// The total stops at the goal, where GetAmountOfCollectablesToday turns to 0.
        /// </summary>
        public void CollectableCollected() => m_totalItemsCollected = Math.Min(m_totalItemsCollected + 1, m_maxCollectablesToCollect);

        public Record Save()
        {
            // Rewards are flattened into numbered keys: the second one becomes RewardGiven1 and
            // RewardGivenType1.
            var saved = new Record { ["TotalItemsCollected"] = m_totalItemsCollected, ["StartedAtRun"] = m_startedAtRun };
            for (var i = 0; i < m_rewards.Length; i++)
                (saved[$"RewardGiven{i}"], saved[$"RewardGivenType{i}"]) = (m_rewards[i].mGiven, m_rewards[i].mGivenType);
            return new() { [m_id] = saved };
        }

        public void Load(Record data)
        {
            // With no record under this event's id, the hunt keeps the values it has.
            if (data.GetValueOrDefault(m_id) is not Record saved) return;
            m_totalItemsCollected = Number(saved, "TotalItemsCollected");
            // The type is enough, because mGiven follows from it: any text but the empty one means
            // given.
            for (var i = 0; i < m_rewards.Length; i++) m_rewards[i].mGivenType = Text(saved, $"RewardGivenType{i}");
        }

        /// <summary>A shark, "Coins", "Gems" or an item of the shop, and what is paid instead for one that is owned.</summary>
        public sealed class Reward(Record data)
        {
            public string mSku { get; } = Text(data, "Sku");
            public int mAmount { get; } = Number(data, "Amount");
            public string mAltSku { get; } = Text(data, "AltSku");
            public int mAltAmount { get; } = Number(data, "AltAmount");

            /// <summary>Empty until it was given.</summary>
            public string mGivenType { get; set; } = "";
            public bool mGiven => mGivenType != "";

            /// <summary>What it brings, or has brought: money instead for who has the thing already.</summary>
            public (string Sku, int Amount) Shown =>
                (mGiven ? mGivenType == ALT_REWARD : GameProgress.OwnsReward(mSku)) ? (mAltSku, mAltAmount) : (mSku, mAmount);
        }
    }
}

/// <summary>Hides the things of the day at some of the places below it.</summary>
public sealed class LiveEventCollectablesSpawnerManager : Component
{
    protected override void OnCreate()
    {
        var places = GetAllInChildren<Spawner>();
        // With no active hunt, or while the run counter stands at 1, hunt and thing are both null
        // and the whole object is removed.
        var hunt = LiveEventCollectablesManager.Instance.IsActive() && Counters.m_GameLoopCount != 1
            ? LiveEventCollectablesManager.Instance.m_currentLiveEvent : null;
        var thing = hunt?.Template;
        if (!thing)
        {
            Destroy(Object);
            return;
        }
        // Days are rounded up: 2.3 days after the start, with 5 a day, a goal of 50 and 4 found, 3
        // * 5 - 4 = 11 are due.
        var count = hunt!.GetAmountOfCollectablesToday();
        for (var i = 0; i < places.Count; i++)
        {
            // Swaps a random one of the places not yet handled into position i, so none is drawn
            // twice. With 6 places and a count of 2, the first two drawn get the thing and the
            // other four are destroyed.
            var other = Rng.Range(i, places.Count);
            (places[i], places[other]) = (places[other], places[i]);
            if (i >= count) Destroy(places[i].Object);
            else
            {
                places[i].m_spawnObject = thing;
                places[i].OnSpawnedObjectedKilledEvent += CollectableCollected;
            }
        }
    }

    static void CollectableCollected(Spawner spawner, bool onlyCulled)
    {
        // A culled thing was not found, so its spawner stays and the total does not move.
        if (onlyCulled) return;
        LiveEventCollectablesManager.Instance.m_currentLiveEvent!.CollectableCollected();
        // Without its spawner the thing can't come back here and be counted again.
        Destroy(spawner.Object);
    }
}
