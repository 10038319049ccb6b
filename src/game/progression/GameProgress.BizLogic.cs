namespace Brinefang;

public static partial class GameProgress
{
    /// <summary>Facts and settings of the business side.</summary>
    public static partial class BizLogic
    {
        public enum EGameMapFlow { AvailableInShop, AvailableInGame, AvailableForFree }

        sealed class Values
        {
            public DateTime startedOrResumedAt = Clock.Now;
            public bool controlsNessieShown, isAdsFree, userInCleanGroup;
            public bool frameRateAt60fps, frameRateChanged, frameRateEnabled, frameRateSet30fps, frameRateSet60fps;
            public bool enabledContactButton = true, forceContactUsWebsite;
            public string forceContactUsWebsiteUntilVersion = "", contactUsURL = "";
            public PlatformUtils.DeviceType frameRateMinDeviceType = PlatformUtils.DeviceType.ultra;
        }

        static readonly PerSession<Values> values = new(static () => new());

        /// <summary>The start of this stretch of play, for notifications that count from it.</summary>
        public static ref DateTime m_AppStartedOrResumedAt => ref values.Value.startedOrResumedAt;
        public static ref bool ControlsNessieShown => ref values.Value.controlsNessieShown;
        public static ref bool IsAdsFree => ref values.Value.isAdsFree;

        /// <summary>Sees no tests and no offers, for comparison.</summary>
        public static ref bool m_userInCleanGroup => ref values.Value.userInCleanGroup;

        // Pictures a second: the player's choice, once `m_frameRateChanged` is set
        public static ref bool m_frameRateAt60fps => ref values.Value.frameRateAt60fps;
        public static ref bool m_frameRateChanged => ref values.Value.frameRateChanged;
        public static ref bool m_frameRateEnabled => ref values.Value.frameRateEnabled;
        public static ref bool m_frameRateSet30fpsByDefault => ref values.Value.frameRateSet30fps;
        public static ref bool m_frameRateSet60fpsByDefault => ref values.Value.frameRateSet60fps;
        public static ref PlatformUtils.DeviceType m_frameRateMinDeviceType => ref values.Value.frameRateMinDeviceType;

        // Customer support
        public static ref bool m_enabledContactButton => ref values.Value.enabledContactButton;
        public static ref bool m_forceContactUsWebsite => ref values.Value.forceContactUsWebsite;
        public static ref string m_forceContactUsWebsiteUntilVersion => ref values.Value.forceContactUsWebsiteUntilVersion;
        public static ref string m_contactUsURL => ref values.Value.contactUsURL;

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

        public static EGameMapFlow mGameMapFlow => EGameMapFlow.AvailableInShop;
    }
}
