/*
 * Loads a run and starts it, as one long routine. It puts up the loading screen, readies the
 * managers, then works through a list of loading steps: one world for an event run, otherwise a
 * sea chosen by device tier. Once the loading screen reports the player ready, it either hands
 * over to LaunchGamePlay or, with the world or the shark missing, returns to the front end. The
 * ready flag is false from the first line until play or the front end has been set up, so the tick
 * rests meanwhile.
 */
using System.Collections;

namespace Brinefang;

/// <summary>From the Play button to the first frame of play.</summary>
public partial class FlowManager
{
    /// <summary>One step of loading a run: what the loading screen says, and what to wait for; nothing means one frame.</summary>
    public sealed record LoadingStep(string Info, Func<IWait?> LoadMethod);

    const string LoadingScreen = "UIPrefabs/Menus/Menu_loading_screen";
    const string Hud = "UIPrefabs/HUD/HUD_ingame";

    /// <summary>Where the templates of everything that lives in the sea lie.</summary>
    static readonly string[] Life = ["Prefabs/Fish", "Prefabs/Jellyfish", "Prefabs/Crabs", "Prefabs/EnemySharks", "Prefabs/Hazards", "Prefabs/Far"];

    /// <summary>
    /// Set after the first full pass over the templates in Life, so that later runs skip it.
    /// </summary>
    static readonly PerSession<bool> knowsLife = new();

    /// <summary>Seconds that the last run took to load.</summary>
    public float mLoadGamePlayTaskDuration { get; private set; }

    /// <summary>A clean-up run or one of a game event: it has a world and rules of its own.</summary>
    public static bool IsEventRun => GGJManager.Instance.mIsGGJRun || GameEventManager.Instance.IsPlayingGameEvent;

    /// <summary>Starts a run with the current shark; run it on <see cref="King._Instance"/>.</summary>
    public IEnumerator LaunchGamePlay_fromLoadingTips()
    {
        mNewFLowStateIsReady = mIsStartSession = false;
        MenuManager.Instance.CloseMenu();
        State = EState.LoadingGame;
        ShowLoadingScreen();
        PrepareRun();
        // Both ways out of this routine have to clear this again: the failed load below and the
        // normal start.
        App.paused = true;
        yield return LoadScenes();
        while (LoadingScreenManager.Instance && !LoadingScreenManager.Instance.PlayerIsReady) yield return null;
        // Checked only after the wait, when all scenes had their chance. Without the early exit,
        // the lines below would use a spawner manager or a player that is not there.
        if (!App.ms_instance || !GameLogic.ms_player)
        {
            VelkLogger.LogError($"The {(App.ms_instance ? "shark" : "world")} of the run could not be loaded");
            App.paused = false;
            yield return LaunchFrontEnd_fromInGame();
            yield break;
        }
        // Not waited for: preloading goes on beside the rest of the start.
        if (Scenes.FindByType<PrefabLoader>() is { } loader) King._Instance.Run(loader.PreloadCoroutine());
        App.ms_spawnerManager.CreateSpawnerGrid();
        App.paused = false;
        // Read before the three frames below, so they do not count as loading time. The
        // measurement began in PrepareRun under the same action.
        mLoadGamePlayTaskDuration = VelkAnalytics.ReportLoadingTimeNow(VelkAnalytics.ELoadingTimesAction.GameStart);
        for (var frame = 0; frame < 3; frame++) yield return null;
        LaunchGamePlay();
    }

    /// <summary>
    /// A missing screen is only logged, and the run loads without it: the step loop and the wait
    /// for the player both check that a loading screen exists.
    /// </summary>
    static void ShowLoadingScreen()
    {
        GUIRoot.Instance.CleanMenuLayer();
        GUIRoot.Instance.CleanPopupLayer();
        if (Content.Load<SceneObject>(LoadingScreen) is { } screen) GUIRoot.Instance.AddToTopLayer(screen);
        else VelkLogger.LogError($"There is no loading screen: {LoadingScreen}");
    }

    static void PrepareRun()
    {
        VelkAnalytics.ReportLoadingTimeStart(VelkAnalytics.ELoadingTimesAction.GameStart);
        // Only the first two runs report a stage here: count 0 reports LoadingGame, count 1
        // SecondGame, and from 2 on neither.
        if (VelkAnalytics.m_GameLoopCount == 0) VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.LoadingGame);
        if (VelkAnalytics.m_GameLoopCount == 1) VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.SecondGame);
        Sharks.Current.RefreshCurrentSharkStats();
        Sharks.UpdateLastPlayedShark();
        King._Instance._InventoryManager.PrepareAccessoryRefsForNewGame();
        Sharks.ResetNoveltySharksProgress();
        GGJManager.Instance.OnGameRunStart();
        GameEventManager.Instance.OnGameRunStart();
        RemoteConfigManager.Instance.OverrideVariable("RemoteConfigSwitch.BattlePass", BattlePassManager.Instance.m_currentEvent is not null);
        VelkAnalytics.ReportGameStarted(Sharks.currentShark, multiplayer: false);
        VelkAnalytics.ReportGamePlaySessionStart();
        VideoAdsManager.Instance.StartSession(true);
        SharkInvadersManager.Instance.OnGamePlay_GameRunInit();
    }

    /// <summary>
    /// The clean-up run is asked first, so it wins if a game event is on as well. Only the ordinary
    /// sea goes on to fetch names, after its steps have already told the loading screen that they
    /// are complete.
    /// </summary>
    static IEnumerator LoadScenes()
    {
        if (GGJManager.Instance.mIsGGJRun) yield return Run(StepsOfWorld("World_Mangrove"));
        else if (GameEventManager.Instance.IsPlayingGameEvent) yield return Run(StepsOfWorld(GameEventManager.Instance.WorldToLoad));
        else
        {
            yield return Run(StepsOfSea(PlatformUtils.Instance.m_deviceType));
            yield return LoadLeaderboardNames();
        }
    }

    /// <summary>Weaker devices get a smaller sea.</summary>
    public static List<LoadingStep> StepsOfSea(PlatformUtils.DeviceType tier)
    {
        var size = tier switch
        {
            PlatformUtils.DeviceType.low => "low",
            PlatformUtils.DeviceType.medium => "medium",
            _ => "high",
        };
        var steps = new List<LoadingStep>
        {
            new("Load Empty Scene", () => Scenes.LoadSlowly("Empty")),
            new($"Load Master_{size}", () => Scenes.LoadSlowly($"Master_{size}")),
            new($"Load Master_spawn_{size}", () => King._Instance.Run(LoadLife($"Master_spawn_{size}"))),
            new("Load Hud", LoadHud),
        };
        // These comparisons need the enum to rise from low to high. A medium device then gets
        // Master_medium, Master_spawn_medium and the Titanic, but no Volcano Island.
        if (tier >= PlatformUtils.DeviceType.medium) steps.Add(Beside("Load World Titanic", "World_Titanic"));
        if (tier >= PlatformUtils.DeviceType.high) steps.Add(Beside("Load World Volcano Island", "World_VolcanoIsland"));
        return WithHyperSpace(steps);
    }

    /// <summary>The first load of a creature takes a while. One in each frame lets the loading screen move meanwhile.</summary>
    static IEnumerator LoadLife(string scene)
    {
        // One frame for each template, and the flag is set only after the last. If the routine is
        // stopped halfway, the next run starts the pass again.
        if (!knowsLife.Value)
            foreach (var template in Life.SelectMany(Content.List))
            {
                Content.Load<SceneObject>(template);
                yield return null;
            }
        knowsLife.Value = true;
        yield return Scenes.LoadSlowly(scene, beside: true);
    }

    /// <summary>Events have one world of their own.</summary>
    static List<LoadingStep> StepsOfWorld(string scene) => WithHyperSpace(
        [new($"Load{scene}", () => Scenes.LoadSlowly(scene)), new("Load Hud", LoadHud)]);

    /// <summary>Nessie alone leaves the world for a while.</summary>
    static List<LoadingStep> WithHyperSpace(List<LoadingStep> steps)
    {
        if (Sharks.currentShark == SharkType.nessie) steps.Add(Beside("Load HyperSpace", "HyperSpace"));
        return steps;
    }

    static LoadingStep Beside(string info, string scene) => new(info, () => Scenes.LoadSlowly(scene, beside: true));

    /// <summary>
    /// Returns null because the HUD is there at once; the step loop then waits just a frame.
    /// </summary>
    static IWait? LoadHud()
    {
        if (Content.Load<SceneObject>(Hud) is { } hud) GUIRoot.Instance.SetMenuLayer(hud, cleanLayer: true);
        else VelkLogger.LogError($"There is no HUD: {Hud}");
        return null;
    }

    /// <summary>
    /// Each load begins only when its turn comes, after the one before has finished. Progress is
    /// the share of steps already done: five steps show 0, 0.2, 0.4, 0.6 and 0.8, and the end is
    /// told by OnLoadingComplete. The cast keeps the division from rounding down to 0.
    /// </summary>
    static IEnumerator Run(List<LoadingStep> steps)
    {
        var screen = LoadingScreenManager.Instance;
        for (var i = 0; i < steps.Count; i++)
        {
            if (screen) screen.SetLoadingInfo(steps[i].Info, (float)i / steps.Count);
            yield return steps[i].LoadMethod();
            Memory.Release();
            yield return null;
        }
        if (screen) screen.OnLoadingComplete();
    }

    /// <summary>Invaders are called like the players of the current event.</summary>
    static IEnumerator LoadLeaderboardNames()
    {
        if (LiveEventsManager.Instance.CurrentLiveEvent is not { } liveEvent || !SharkInvadersManager.Instance.IsAvailable()) yield break;
        var answered = false;
        LiveEventsManager.Instance.RequestLeaderboardEntries(liveEvent, (success, entries) =>
        {
            // A failed answer counts too, so it ends the wait at once. An answer after the time
            // limit no longer holds up loading, but can still set the names.
            answered = true;
            if (success) SharkInvadersManager.Instance.InitLeaderboardName(entries);
        });
        yield return WaitAtMost(MostSecondsForAnswers, () => answered);
    }

    void LaunchGamePlay()
    {
        mNewFLowStateIsReady = false;
        if (GameLogic.ms_player) GameLogic.ms_player.Object.SetActive(true);
        GUIRoot.Instance.CleanTopLayer();
        King._Instance._CollectablesManager.OnGamePlayStart();
        VideoAdsManager.Instance.StartSession(true);
        if (GGJManager.Instance.mIsGGJRun) GGJManager.Instance.SetIngameBackgroundSaturation();
        if (IsEventRun) SharkInvadersManager.Instance.ResetKills();
        else SharkInvadersManager.Instance.OnGamePlay_GameRunStarted();
        BattlePassManager.Instance.OnGamePlay_GameRunStarted();
        // Guarded, like the popups below, so that an exception is logged and the state, the
        // broadcast and the ready flag still follow.
        if (UIHudManager.Instance) Guarded(() => UIHudManager.Instance.ShowHUD(true));
        State = EState.InGame;
        // The second runs in scaled time, so slowed time delays the call.
        King.Wait(1, TellSharkThatPlayBegins, ignoreTimescale: false);
        Guarded(() => ShowNeededPopupsBeforeGamePlayStarts(() =>
        {
            UIHudManager.AppWasPaused = false;
            VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.StartGame);
        }));
        // Does not wait for the popup: the callback above may run at once or only when the player
        // is done with it.
        GameTriggersManager.BroadCast("StartedGame", null);
        mNewFLowStateIsReady = true;
    }

    static void TellSharkThatPlayBegins()
    {
        // The shark may have gone during the second of waiting.
        if (GameLogic.ms_player) GameLogic.ms_player.Steering.OnLiveEventStart();
    }

    /// <summary>How to steer, in the first runs; how to hold the device, always. The game waits behind the popup.</summary>
    static void ShowNeededPopupsBeforeGamePlayStarts(Action done)
    {
        VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.ControlSelect);
        var input = InputManager.Instance;
        // Must come before the method is read: a connected gamepad switches to joystick, so no
        // calibration is offered for tilting.
        if (input.mHasGamePadConnected) input.CurrentControlMethod = ControlMethod.joystick;
        var tilts = input.CurrentControlMethod == ControlMethod.tilt;
        var cleanUp = GGJManager.Instance is { mIsGGJRun: true, HasToShowInfoPopup: true };
        // QuickStart skips every popup. Otherwise one reason is enough: on the sixth run, with
        // count 5, a player who does not tilt sees none unless Nessie's controls or the clean-up
        // info are due.
        if (QuickStart.Playing || !(VelkAnalytics.m_GameLoopCount < 2 || tilts || NessieIsNewToConsole() || cleanUp))
        {
            done();
            return;
        }
        var popup = cleanUp ? OpenCleanUpInfo() : OpenControls(tilts);
        if (!popup)
        {
            // Without a popup nothing would ever call back, so the start is completed here.
            done();
            return;
        }
        // The pause stack must get back the same object that it was given, and it does so before
        // done runs.
        App.AddToPauseStack(popup.Object);
        popup.ShowPopup(_ =>
        {
            App.RemoveFromPauseStack(popup.Object);
            done();
        });
    }

    static bool NessieIsNewToConsole() =>
        PlatformUtils.Instance.IsConsole && Sharks.currentShark == SharkType.nessie && !GameProgress.BizLogic.ControlsNessieShown;

    static UIPopup? OpenCleanUpInfo()
    {
        // Cleared before the popup is fetched, so the info is asked for once until something sets
        // the flag again.
        GGJManager.Instance.HasToShowInfoPopup = false;
        return PopupManager.Instance.GetPopup<Popup_GGJInfo>(PopupManager.EPopupType.GGJ_Info);
    }

    static UIPopup? OpenControls(bool tilts)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_ShowControlsOrCalibration>(PopupManager.EPopupType.ShowControlsOrCalibration);
        if (!popup) return null;
        if (tilts) popup.SetupCalibrate(fromOptions: false);
        else popup.SetupControls(fromOptions: false);
        return popup;
    }
}
