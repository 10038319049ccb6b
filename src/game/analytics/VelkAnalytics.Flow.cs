/*
 * Keeps the little state that reports of runs and loading need, and accepts the other reports
 * without doing anything. The session methods switch one flag that can be read from outside.
 * Loading times work in pairs: ReportLoadingTimeStart notes a moment for an action, and
 * ReportLoadingTimeNow returns the seconds since and clears it. The remaining Report methods and
 * InitAndRunProviders have empty bodies.
 */
namespace Brinefang;

/// <summary>Reports of runs, sessions and loading times.</summary>
public partial class VelkAnalytics
{
    public enum FUNNEL_STEPS
    {
        FirstBoot, MainMenuOpen, LoadingGame, ControlSelect, StartGame, GameOver, ResultsScreenClosed, UpgradeScreenOpen, SecondGame,
    }

    /// <summary>
    /// The values index loadingSince, so they have to stay 0, 1 and 2; a fourth needs a longer
    /// array there, or its first use throws.
    /// </summary>
    public enum ELoadingTimesAction { SessionStart, GameStart, GameEnd }
    public enum EMiscInfoKey { InstallerPackageName = 1, CloudStateResultAtBoot = 3, AndroidType = 9 }
    public enum EOfferOrigin { AppBootInterstitial, EndGameInterstitial, IAPShopInterstitial, MainMenuIcon, IAPShopIcon }
    public enum ESharkDiscountPopupPlacement { None, AppBootInterstitial, EndGameInterstitial, GifBox }
    public enum ESharkDiscountRedirection { SharkDiscountPopup, ShopButton, AllSharksSelectionBar }

    public enum EMultiplyEarnedCoinsResult
    {
        NoCoinsCollected, NoVideoAdsSupported, NoInternetReady, NoVideoAdToShow, RewardWithoutAdSupport, VideoAdIgnored,
        VideoAdFailedToPlay, VideoAdShown, UserOwnsAdsFree,
    }

    [PerSession] public static partial bool m_GamePlaySessionRunning { get; private set; }

    /// <summary>
    /// One slot for each ELoadingTimesAction; null means that no measurement is running.
    /// </summary>
    static readonly PerSession<DateTime?[]> loadingSince = new(static () => new DateTime?[3]);

    public static void ReportGameStarted(SharkType shark, bool multiplayer) { }
    public static void ReportGameEnded(int time, int score, int coins, int gems, int continuesUsed,
        IReadOnlyDictionary<AreaTransitionManager.Area, float> areaGameTimes, float loadingSeconds, float averageFps, float minFps, float maxFps)
    { }

    public static void ReportGamePlaySessionStart() => m_GamePlaySessionRunning = true;
    /// <summary>
    /// Sets the same flag as a start, so readers of it can't tell a resumed session from a new one.
    /// </summary>
    public static void ReportGamePlaySessionResumed() => m_GamePlaySessionRunning = true;
    public static void ReportGamePlaySessionStop() => m_GamePlaySessionRunning = false;

    /// <summary>The first start counts until its end was reported.</summary>
    public static void ReportLoadingTimeStart(ELoadingTimesAction action) => loadingSince.Value[(int)action] ??= Clock.Now;

    /// <summary>Seconds since the start; 0 without one.</summary>
    public static float ReportLoadingTimeNow(ELoadingTimesAction action)
    {
        // Taken by reference so that setting it to null below empties the slot in the array, not a
        // copy. With starts at 0 s and 5 s and this call at 8 s the result is 8, as the second
        // start was ignored; calling again gives 0.
        ref var since = ref loadingSince.Value[(int)action];
        var seconds = since is { } start ? (Clock.Now - start).TotalSeconds : 0;
        since = null;
        return (float)seconds;
    }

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
