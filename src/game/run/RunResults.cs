/*
 * Ends a run. LaunchResultsScreen closes and reports the session, shows the results popup, then
 * saves without waiting for the popup to close. Closing it clears the session's currencies and
 * starts LaunchFrontEnd_fromInGame as a coroutine of its own; without a popup that coroutine
 * starts at once. It swaps the run's world for an empty scene, shows an ad where one is due and
 * loads the menu. RunStart takes the same way back when a run fails to load.
 */
using System.Collections;
using static Brinefang.FlowManager;

namespace Brinefang;

/// <summary>From the end of a run back to the front end.</summary>
public sealed class RunResults(FlowManager flow)
{
    /// <summary>Shows the results of the run and saves; run it on <see cref="King._Instance"/>.</summary>
    public IEnumerator LaunchResultsScreen()
    {
        flow.Enter(EState.ResultsScreen);
        App.pausedForResults = true;
        yield return null;
        Counters.m_GameLoopDone = Counters.m_GameLoopCount;
        CloseRun();
        if (UIHudManager.Instance)
        {
            if (UIHudManager.ScreenMessage is { } texts) texts.DesactivateAllTexts();
            UIHudManager.Instance.ShowHUD(false);
        }
        GameLogic.isSessionCurrencyValid = false;
        if (CurrencyManager.Instance) CurrencyManager.Instance.InitializeUICurrency();
        ShowResults();
        yield return null;   // the screen stands before the save is written
        QueuePrompts();
        King.SaveGame(uploadToCloudNOW: true);
        if (Poolers.HasInstance) Poolers.Instance.ClearPools();
        flow.Settle();
    }

    static void CloseRun()
    {
        // A run may have no live event session. Where there is one, it ends before the reports
        // below, and its score is posted after them.
        var session = App.ms_gameLogic.m_liveEventSession;
        session?.EndSession();
        VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.GameOver);
        VelkAnalytics.ReportGamePlaySessionStop();
        session?.PostScore();
        SocialFeatures.Leaderboard_UpdateScore(GameLogic.playerScore);
        SocialFeatures.Achievements_FlushAll();
        SharkInvadersManager.Instance.OnGamePlay_GameRunOver();
        BattlePassManager.Instance.OnGamePlay_GameRunOver();
        EndOfRun.CheckEndGameAchievements();
    }

    void ShowResults()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_ResultsScreen>(PopupManager.EPopupType.ResultsScreen);
        // Only the popup's close callback leads on to the menu, so without a popup the way back
        // must start here, or the player would stay in the results state.
        if (!popup)
        {
            King._Instance.Run(LaunchFrontEnd_fromInGame());
            return;
        }
        popup.Setup();
        popup.ShowPopup(_ => OnResultsClosed(popup));
        NewsOfferManager.Instance.OnResultsScreenShown();
        NewsInterstitialManager.Instance.OnResultsScreenShown();
    }

    void OnResultsClosed(Popup_ResultsScreen results)
    {
        // The coins reported below come from the popup's own total, so the session's counters can
        // be cleared first.
        GameLogic.m_sessionStandardCurrency = GameLogic.m_sessionPremiumCurrency = 0;
        VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.ResultsScreenClosed);
        var multiplier = GameProgress.BizLogic.IsAdsFree ? GameProgress.BizLogic.mResultsAdsFreeMultiplier : GameProgress.BizLogic.mResultsVideoAdMultiplier;
        VelkAnalytics.ReportMultiplyEarnedCoinsByVideoAdWatch(results.mMultiplyEarnedCoinsResult, multiplier, results.m_totalCoinsCollected);
        King._Instance.Run(LaunchFrontEnd_fromInGame());
    }

    static void QueuePrompts()
    {
        var prompts = GameInterstitialManager.Instance;
        prompts.TryAddInterstitial_RateMe();
        prompts.TryAddInterstitial_EnableCloudSave();
        prompts.TryAddInterstitial_SpecialSharkUnlocked();
        prompts.TryAddInterstitial_NotificationsActivationQuery();
    }

    /// <summary>Leaves nothing of the run behind and brings the menu back.</summary>
    internal IEnumerator LaunchFrontEnd_fromInGame()
    {
        // The finished kind is kept for the menu, which gets it in the last step. Now goes back to
        // a default kind before anything loads.
        var ended = RunKind.Now;
        RunKind.Now = new();
        flow.Enter(EState.UnloadingGame);
        yield return null;
        yield return null;
        VelkAnalytics.ReportLoadingTimeStart(VelkAnalytics.ELoadingTimesAction.GameEnd);
        GUIRoot.Instance.CleanMenuLayer();
        GUIRoot.Instance.CleanPopupLayer();
        GUIRoot.Instance.CleanTopLayer();
        GUIRoot.Instance.SetSpinner(true);
        yield return null;
        yield return null;
        // The empty scene comes between world and menu, and memory is released after it, so the
        // run's objects can go before the menu's arrive.
        yield return Scenes.LoadSlowly("Empty");
        yield return null;
        yield return null;
        Memory.Release();
        yield return null;
        BonusMultiplier.Instance.Reset();
        yield return ShowAdAtEnd();
        VideoAdsManager.Instance.StartSession(false);
        flow.Enter(EState.InFrontEnd);
        Drawing.Globals.Set("_Saturation", 0);
        yield return Scenes.LoadSlowly("MainMenu");
        Memory.Release();
        yield return null;
        VelkAnalytics.ReportLoadingTimeNow(VelkAnalytics.ELoadingTimesAction.GameEnd);
        GUIRoot.Instance.SetSpinner(false);
        MenuManager.Instance.OpenLoadingSpinner();
        GUIRoot.Instance.EnableAudioListener = true;
        App.paused = false;   // the results held the run; in the menu sharks show what they can do
        flow.FrontEnd.LaunchFrontEnd(ended);
    }

    static IEnumerator ShowAdAtEnd()
    {
        // For payers, for ad-free players and when no ad can be shown, this ends at once and the
        // menu loads without a wait.
        if (GameProgress.IAP_IsPayer() || GameProgress.BizLogic.IsAdsFree || !VideoAdsManager.Instance.CanShowAdNow(AdLocationName.endGameAd)) yield break;
        var over = false;
        // The callback's argument is ignored: whatever came of the ad, the flag is set, and the
        // loop below, which looks once a frame, lets the menu load.
        VideoAdsManager.Instance.ShowAd(AdLocationName.endGameAd, _ => over = true);
        while (!over) yield return null;
    }
}
