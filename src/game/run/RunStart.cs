/*
 * Brings the player from the menu into a run. LaunchGamePlay_fromLoadingTips sets RunKind.Now,
 * counts and reports the run in PrepareRun, has RunWorld load the scenes while the game is paused,
 * and waits until the loading screen says that the player is ready. If the world or the shark is
 * missing, it goes back to the menu through RunResults. Otherwise LaunchGamePlay uncovers the sea,
 * enters InGame and shows at most one popup.
 */
using System.Collections;
using static Brinefang.FlowManager;

namespace Brinefang;

/// <summary>From the Play button to the first frame of play.</summary>
public sealed class RunStart(FlowManager flow)
{
    const string LoadingScreen = "UIPrefabs/Menus/Menu_loading_screen";

    /// <summary>Seconds that the last run took to load.</summary>
    public float mLoadGamePlayTaskDuration { get; private set; }

    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>In the first runs.</summary>
    static bool ExplainsControls => !QuickStart.Playing && Counters.m_GameLoopCount < 2;

    /// <summary>Starts a run with the current shark, the usual one unless told otherwise; run it on <see cref="King._Instance"/>.</summary>
    public IEnumerator LaunchGamePlay_fromLoadingTips(RunKind? kind = null)
    {
        // Set before the rest, because RunWorld reads its World to choose the scenes, and the
        // start of play calls Begin and ExplainRules on it.
        RunKind.Now = kind ?? new();
        flow.FrontEnd.mIsStartSession = false;
        MenuManager.Instance.CloseMenu();
        flow.Enter(EState.LoadingGame);
        ShowLoadingScreen();
        PrepareRun();
        App.paused = true;
        yield return RunWorld.LoadScenes();
        if (ExplainsControls) PopupManager.GetPopupPrefab(PopupManager.EPopupType.ShowControlsOrCalibration);   // it opens with the first picture of the sea
        while (LoadingScreenManager.Instance && !LoadingScreenManager.Instance.PlayerIsReady) yield return null;
        // Without App.ms_instance the log names the world; with it but without a player, the
        // shark. Either way the pause is lifted, the menu comes back and the coroutine ends before
        // play begins.
        if (!App.ms_instance || !GameLogic.ms_player)
        {
            VelkLogger.LogError($"The {(App.ms_instance ? "shark" : "world")} of the run could not be loaded");
            App.paused = false;
            yield return flow.Results.LaunchFrontEnd_fromInGame();
            yield break;
        }
        if (Scenes.FindByType<PrefabLoader>() is { } loader) King._Instance.Run(loader.PreloadCoroutine());
        App.ms_spawnerManager.CreateSpawnerGrid();
        App.paused = false;
        mLoadGamePlayTaskDuration = VelkAnalytics.ReportLoadingTimeNow(VelkAnalytics.ELoadingTimesAction.GameStart);
        // The game already runs unpaused in these three frames, behind the loading screen that
        // LaunchGamePlay then takes away.
        for (var frame = 0; frame < 3; frame++) yield return null;
        LaunchGamePlay();
    }

    static void ShowLoadingScreen()
    {
        GUIRoot.Instance.CleanMenuLayer();
        GUIRoot.Instance.CleanPopupLayer();
        // A missing screen is only logged. The wait for the player is skipped when there is no
        // LoadingScreenManager, so the run can still start.
        if (Content.Load<SceneObject>(LoadingScreen) is { } screen) GUIRoot.Instance.AddToTopLayer(screen);
        else VelkLogger.LogError($"There is no loading screen: {LoadingScreen}");
    }

    static void PrepareRun()
    {
        VelkAnalytics.ReportLoadingTimeStart(VelkAnalytics.ELoadingTimesAction.GameStart);
        // Both checks come before CountRun below, so they see the earlier count: 0 reports
        // LoadingGame, 1 reports SecondGame, and from 2 on neither is sent.
        if (Counters.m_GameLoopCount == 0) VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.LoadingGame);
        if (Counters.m_GameLoopCount == 1) VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.SecondGame);
        Sharks.Current.RefreshCurrentSharkStats();
        Sharks.UpdateLastPlayedShark();
        King._Instance._InventoryManager.PrepareAccessoryRefsForNewGame();
        Sharks.ResetNoveltySharksProgress();
        GGJManager.Instance.OnGameRunStart();
        GameEventManager.Instance.OnGameRunStart();
        RemoteConfigManager.Instance.OverrideVariable("RemoteConfigSwitch.BattlePass", BattlePassManager.Instance.m_currentEvent is not null);
        Counters.CountRun();
        VelkAnalytics.ReportGameStarted(Sharks.currentShark, multiplayer: false);
        BattlePassManager.Instance.IncreaseBattlePassGameLoop();
        VelkAnalytics.ReportGamePlaySessionStart();
        VideoAdsManager.Instance.StartSession(true);
        SharkInvadersManager.Instance.OnGamePlay_GameRunInit();
    }

    void LaunchGamePlay()
    {
        if (GameLogic.ms_player) GameLogic.ms_player.Object.SetActive(true);
        GUIRoot.Instance.CleanTopLayer();
        King._Instance._CollectablesManager.OnGamePlayStart();
        VideoAdsManager.Instance.StartSession(true);
        RunKind.Now.Begin();
        BattlePassManager.Instance.OnGamePlay_GameRunStarted();
        if (UIHudManager.Instance) Guarded(() => UIHudManager.Instance.ShowHUD(true));
        flow.Enter(EState.InGame);
        King.Wait(1, TellSharkThatPlayBegins, ignoreTimescale: false);
        // The broadcast and Settle below don't wait for a popup. Only the callback does, so
        // StartGame is reported once the popup has closed, or at once without one.
        Guarded(() => ShowNeededPopupsBeforeGamePlayStarts(() =>
        {
            UIHudManager.AppWasPaused = false;
            VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.StartGame);
        }));
        GameTriggersManager.BroadCast("StartedGame", null);
        flow.Settle();
    }

    static void TellSharkThatPlayBegins()
    {
        // This runs a second after play began, and the player may be gone by then.
        if (GameLogic.ms_player) GameLogic.ms_player.Steering.OnLiveEventStart();
    }

    /// <summary>How to steer, in the first runs; how to hold the device, always. The game waits behind the popup.</summary>
    static void ShowNeededPopupsBeforeGamePlayStarts(Action done)
    {
        VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.ControlSelect);
        var input = InputManager.Instance;
        // This must come before tilts is read: a player set to tilt who has a gamepad connected
        // becomes a joystick player and gets no calibration.
        if (input.mHasGamePadConnected) input.CurrentControlMethod = ControlMethod.joystick;
        var tilts = input.CurrentControlMethod == ControlMethod.tilt;
        var popup = QuickStart.Playing ? null : RunKind.Now.ExplainRules();
        // The rules of the run go first, and controls are tried only without them. With a count of
        // 10, a tilt player still gets the calibration, while a joystick player gets nothing
        // unless Nessie is new to the console.
        if (!popup && !QuickStart.Playing && (ExplainsControls || tilts || NessieIsNewToConsole())) popup = OpenControls(tilts);
        if (!popup)
        {
            done();
            return;
        }
        App.AddToPauseStack(popup.Object);
        popup.ShowPopup(_ =>
        {
            App.RemoveFromPauseStack(popup.Object);
            done();
        });
    }

    static bool NessieIsNewToConsole() =>
        PlatformUtils.Instance.IsConsole && Sharks.currentShark == SharkType.nessie && !GameProgress.BizLogic.ControlsNessieShown;

    static UIPopup? OpenControls(bool tilts)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_ShowControlsOrCalibration>(PopupManager.EPopupType.ShowControlsOrCalibration);
        // On null the caller goes straight on to done, so a missing popup doesn't hold up play.
        if (!popup) return null;
        if (tilts) popup.SetupCalibrate(fromOptions: false);
        else popup.SetupControls(fromOptions: false);
        return popup;
    }
}
