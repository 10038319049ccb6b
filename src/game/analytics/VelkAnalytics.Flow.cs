namespace Brinefang;

/// <summary>Runs, sessions and loading times. The flow reads the counters.</summary>
public partial class VelkAnalytics
{
    public enum FUNNEL_STEPS
    {
        FirstBoot, MainMenuOpen, LoadingGame, ControlSelect, StartGame, GameOver, ResultsScreenClosed, UpgradeScreenOpen, SecondGame,
    }

    public enum ELoadingTimesAction { SessionStart, GameStart, GameEnd }
    public enum EMiscInfoKey { InstallerPackageName = 1, CloudStateResultAtBoot = 3, AndroidType = 9 }
    public enum EOfferOrigin { AppBootInterstitial, EndGameInterstitial }
    public enum ESharkDiscountPopupPlacement { None, AppBootInterstitial, EndGameInterstitial }
    public enum ESharkDiscountRedirection { SharkDiscountPopup, ShopButton, AllSharksSelectionBar }

    public enum EMultiplyEarnedCoinsResult
    {
        NoCoinsCollected, NoVideoAdsSupported, NoInternetReady, NoVideoAdToShow, RewardWithoutAdSupport, VideoAdIgnored,
        VideoAdFailedToPlay, VideoAdShown, UserOwnsAdsFree,
    }

    sealed class Counters
    {
        public int runsStarted, runsDone, session, keepPlayedSeconds;
        public bool playing;
        public readonly DateTime?[] loadingSince = new DateTime?[3];
    }

    static readonly PerSession<Counters> counters = new(static () => new());

    /// <summary>Runs that were started, ever.</summary>
    public static ref int m_GameLoopCount => ref counters.Value.runsStarted;

    /// <summary>Runs whose results were shown.</summary>
    public static ref int m_GameLoopDone => ref counters.Value.runsDone;
    public static ref int m_SessionNum => ref counters.Value.session;

    /// <summary>Seconds of play between saves, added up.</summary>
    public static ref int m_KeepPlayedTime => ref counters.Value.keepPlayedSeconds;
    public static bool m_GamePlaySessionRunning => counters.Value.playing;

    public static void ReportGameStarted(SharkType shark, bool multiplayer) => m_GameLoopCount++;
    public static void ReportGamePlaySessionStart() => counters.Value.playing = true;
    public static void ReportGamePlaySessionResumed() => counters.Value.playing = true;
    public static void ReportGamePlaySessionStop() => counters.Value.playing = false;

    /// <summary>The first start counts until its end was reported.</summary>
    public static void ReportLoadingTimeStart(ELoadingTimesAction action) => counters.Value.loadingSince[(int)action] ??= Clock.Now;

    /// <summary>Seconds since the start; 0 without one.</summary>
    public static float ReportLoadingTimeNow(ELoadingTimesAction action)
    {
        ref var since = ref counters.Value.loadingSince[(int)action];
        var seconds = since is { } start ? (Clock.Now - start).TotalSeconds : 0;
        since = null;
        return (float)seconds;
    }

    public static void AddProviders(bool onlyVado) { }
    public static void InitAndRunProviders() { }
    public static void ReportAppStartedOrMaximized() { }
    public static void ReportAppMinimizedOrQuit() { }
    public static void ReportAppSessionStop(string cause) { }
    public static void ReportFirstTimeFunnelStage(FUNNEL_STEPS step) { }
    public static void ReportMiscInfo(EMiscInfoKey key, string value) { }
    public static void ReportGameLocalization() { }
    public static void ReportDeviceInfo() { }
    public static void ReportMarketingID() { }
    public static void ReportSharkDiscountRedirection(SharkType shark, ESharkDiscountRedirection redirection, ESharkDiscountPopupPlacement placement) { }
    public static void ReportMultiplyEarnedCoinsByVideoAdWatch(EMultiplyEarnedCoinsResult result, float coinsMultiplier, int earnedCoins) { }
}
