namespace Brinefang;

public static partial class GameProgress
{
    /// <summary>Facts and settings of the business side.</summary>
    public static partial class BizLogic
    {
        public enum EGameMapFlow { AvailableInShop, AvailableInGame, AvailableForFree }

        static readonly PerSession<DateTime> startedOrResumedAt = new(static () => Clock.Now);

        /// <summary>The start of this stretch of play, for notifications that count from it.</summary>
        public static ref DateTime m_AppStartedOrResumedAt => ref startedOrResumedAt.Value;
        [PerSession] public static partial ref bool ControlsNessieShown { get; }
        [PerSession] public static partial ref bool IsAdsFree { get; }

        /// <summary>Sees no tests and no offers, for comparison.</summary>
        [PerSession] public static partial ref bool m_userInCleanGroup { get; }

        /// <summary>What leads to the offers looks like a "Pig", "Fish", "Shark" or "ShopCar".</summary>
        [PerSession("Pig")] public static partial ref string m_offersIcon { get; }

        // Pictures a second: the player's choice, once `m_frameRateChanged` is set
        [PerSession] public static partial ref bool m_frameRateAt60fps { get; }
        [PerSession] public static partial ref bool m_frameRateChanged { get; }
        [PerSession] public static partial ref bool m_frameRateEnabled { get; }
        [PerSession] public static partial ref bool m_frameRateSet30fpsByDefault { get; }
        [PerSession] public static partial ref bool m_frameRateSet60fpsByDefault { get; }
        [PerSession(PlatformUtils.DeviceType.ultra)] public static partial ref PlatformUtils.DeviceType m_frameRateMinDeviceType { get; }

        // Customer support
        [PerSession(true)] public static partial ref bool m_enabledContactButton { get; }
        [PerSession] public static partial ref bool m_forceContactUsWebsite { get; }
        [PerSession("")] public static partial ref string m_forceContactUsWebsiteUntilVersion { get; }
        [PerSession("")] public static partial ref string m_contactUsURL { get; }

        /// <summary>How often the coins of a run are paid after a video, and without one to those who bought the ads away.</summary>
        [PerSession(2)] public static partial ref int mResultsVideoAdMultiplier { get; }
        [PerSession(2)] public static partial ref int mResultsAdsFreeMultiplier { get; }

        // The offer to save the dying shark
        [PerSession(3)] public static partial ref int mSaveMe_SecondsToWait { get; }
        [PerSession(8)] public static partial ref int mSaveMe_MaxTotalSaves { get; }
        [PerSession(2)] public static partial ref int mSaveMe_MaxVideoAdsAllowed { get; }
        [PerSession(true)] public static partial ref bool mSaveMe_LastSaveAtLastGemsSlot { get; }
        [PerSession] public static partial ref bool mSaveMe_AdsSavesAdvanceGemsSlots { get; }
        [PerSession] public static partial ref bool mSaveMe_FreeSavesAdvanceGemsSlots { get; }

        static readonly PerSession<IReadOnlyList<int>> gemsSlotsCost = new(static () => [1, 2, 4, 8, 16, 32]);
        public static ref IReadOnlyList<int> mSaveMe_GemsSlotsCost => ref gemsSlotsCost.Value;

        /// <summary>Whether runs offer the map too, and after how many of them.</summary>
        [PerSession] public static partial ref EGameMapFlow mGameMapFlow { get; }
        [PerSession(2)] public static partial ref int mGameMapAvailableInGameSinceGameRun { get; }

        /// <summary>Dates and counters that only the save and later screens use.</summary>
        public sealed class History
        {
            public DateTime m_lastSaved = Clock.Now, m_lastPlayed, m_firstGame, m_lastIAPDone, m_dailyRewardLastCollected;
            public int DailyRewardCounter, DailyRewardTotalConsecutiveDays, m_evolveScreenVisits, m_facebookLikePrompts;
            public int m_twitterFollowPrompts, m_numHighscoreAchieved, m_storeVisits, m_adsStartedCount;
            public int m_adsSessionsWithAnyAdShownCount, m_lastGameRunRecovered;
            public bool ControlsGGJShown, m_hasEverUnlockedRirevLab, SpecialSharkLabAlert, mCloudSaveBonusRewarded;
        }

        static readonly PerSession<History> history = new(static () => new());
        public static History Past => history.Value;
    }
}
