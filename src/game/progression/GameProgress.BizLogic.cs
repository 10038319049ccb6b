namespace Brinefang;

public static partial class GameProgress
{
    /// <summary>Dates, counters and settings of the business side. The settings keep their defaults in this edition.</summary>
    public static partial class BizLogic
    {
        sealed class Values
        {
            public DateTime startedOrResumedAt = Clock.Now;
            public bool controlsNessieShown, isAdsFree, frameRateAt60fps, frameRateChanged, userInCleanGroup;
            public bool enabledContactButton = true, forceContactUsWebsite, frameRateEnabled, frameRateSet30fps, frameRateSet60fps;
            public string forceContactUsWebsiteUntilVersion = "", contactUsURL = "";
            public int resultsVideoAdMultiplier = 2, resultsAdsFreeMultiplier = 2, saveMeSecondsToWait = 3;
            public PlatformUtils.DeviceType frameRateMinDeviceType = PlatformUtils.DeviceType.ultra;
        }

        static readonly PerSession<Values> values = new(static () => new());

        /// <summary>The start of this stretch of play, for notifications that count from it.</summary>
        public static ref DateTime m_AppStartedOrResumedAt => ref values.Value.startedOrResumedAt;

        public static ref bool ControlsNessieShown => ref values.Value.controlsNessieShown;
        public static ref bool IsAdsFree => ref values.Value.isAdsFree;
        public static ref bool m_userInCleanGroup => ref values.Value.userInCleanGroup;

        /// <summary>The player's choice, once `m_frameRateChanged` is set.</summary>
        public static ref bool m_frameRateAt60fps => ref values.Value.frameRateAt60fps;
        public static ref bool m_frameRateChanged => ref values.Value.frameRateChanged;
        public static ref bool m_frameRateEnabled => ref values.Value.frameRateEnabled;
        public static ref bool m_frameRateSet30fpsByDefault => ref values.Value.frameRateSet30fps;
        public static ref bool m_frameRateSet60fpsByDefault => ref values.Value.frameRateSet60fps;
        public static ref PlatformUtils.DeviceType m_frameRateMinDeviceType => ref values.Value.frameRateMinDeviceType;

        public static ref bool m_enabledContactButton => ref values.Value.enabledContactButton;
        public static ref bool m_forceContactUsWebsite => ref values.Value.forceContactUsWebsite;
        public static ref string m_forceContactUsWebsiteUntilVersion => ref values.Value.forceContactUsWebsiteUntilVersion;
        public static ref string m_contactUsURL => ref values.Value.contactUsURL;

        /// <summary>How often the coins of a run are paid after a video, and without one to those who bought the ads away.</summary>
        public static ref int mResultsVideoAdMultiplier => ref values.Value.resultsVideoAdMultiplier;
        public static ref int mResultsAdsFreeMultiplier => ref values.Value.resultsAdsFreeMultiplier;

        /// <summary>How long the dying shark can be saved.</summary>
        public static ref int mSaveMe_SecondsToWait => ref values.Value.saveMeSecondsToWait;
    }
}
