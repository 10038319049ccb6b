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
        public static int mResultsVideoAdMultiplier => 2;
        public static int mResultsAdsFreeMultiplier => 2;

        // The offer to save the dying shark
        public static int mSaveMe_SecondsToWait => 3;
        public static int mSaveMe_MaxTotalSaves => 8;
        public static int mSaveMe_MaxVideoAdsAllowed => 2;
        public static bool mSaveMe_LastSaveAtLastGemsSlot => true;
        public static bool mSaveMe_AdsSavesAdvanceGemsSlots => false;
        public static bool mSaveMe_FreeSavesAdvanceGemsSlots => false;
        public static ReadOnlySpan<int> mSaveMe_GemsSlotsCost => [1, 2, 4, 8, 16, 32];

        /// <summary>Whether runs offer the map too, and after how many of them.</summary>
        [PerSession] public static partial EGameMapFlow mGameMapFlow { get; set; }
        [PerSession(2)] public static partial int mGameMapAvailableInGameSinceGameRun { get; set; }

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
