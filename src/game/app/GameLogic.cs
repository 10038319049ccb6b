/*
 * Sets up a run when its component is created, advances it each frame and clears part of it at the
 * end. OnCreate finds the shark and camera, resets the numbers and enters the main area; OnStart
 * then clears IsGameOver and follows area changes. OnUpdate moves GameTime before the second, area
 * and minute counts, which rely on the new time. The numbers live in the shared run state, which
 * outlasts this component, while the timers here start anew with each one.
 */
namespace Brinefang;

/// <summary>The state of a run: its clock, score, coins and distances, from the first frame of play to the last account.</summary>
public partial class GameLogic : Component
{
    const float SecondsBetweenReleases = 300;
    const float SecondsBetweenBackups = 20;
    const float DeepWater = -150;
    const int LastPulseMinute = 10;

    /// <summary>
    /// Starts full, so the first release waits 300 seconds, while m_runProgressTimer starts at 0
    /// and lets the first backup through at once.
    /// </summary>
    float ms_freeCounter = SecondsBetweenReleases;
    float m_runProgressTimer;
    int m_gameTimeRounded;
    AnalyticsFPSHeatmapRunner frameRates = null!;

    /// <summary>Scores this run for the current live event; null without one.</summary>
    public LiveEventSession? m_liveEventSession { get; private set; }

    static bool SharkAlive => ms_player && !ms_player.isDead;

    protected override void OnCreate()
    {
        FindSharkAndCamera();
        run.Value.StartAfresh(App.ms_GameStats);
        App.ms_missionAchievementsManager.SetMissionsSystemEnabled(true);
        King._Instance._MuseumManager.ResetIsNewForAllFish();
        _ = CoinsDealer.Instance;   // there before the first coin flies
        run.Value.extraGore = App.ms_InventoryManager.IsEnabled("Blood Bath");
        Projectile.ResetPersistantLives();
        Areas.EnterArea(AreaTransitionManager.Area.MainMap);
        frameRates = Object.GetOrAdd<AnalyticsFPSHeatmapRunner>();
        OpenLiveEventSession();
    }

    /// <summary>
    /// Where the tagged object or its component is missing, the camera or player reference stays as
    /// it was; the baby sharks are replaced in either case.
    /// </summary>
    void FindSharkAndCamera()
    {
        var camera = Scenes.FindByTag("MainCamera");
        if (camera && camera.Get<GameCamera>() is { } gameCamera) ms_gameCamera = gameCamera;
        var shark = Scenes.FindByTag("Player");
        if (shark && shark.Get<Player>() is { } player)
        {
            ms_player = player;
            shark.SetActive(false);   // until play begins
        }
        ms_babySharks = FindBabySharks();
    }

    /// <summary>
    /// Null means that nothing carries the tag. If tagged objects all lack the component the result
    /// is an empty array, so callers must expect both.
    /// </summary>
    static BabyShark[]? FindBabySharks()
    {
        var tagged = Scenes.FindAllByTag("BabyShark");
        if (tagged.Count == 0) return null;
        var found = new List<BabyShark>();
        foreach (var one in tagged)
            if (one.Get<BabyShark>() is { } baby) found.Add(baby);
            else VelkLogger.LogError($"Got an object tagged with BabyShark but without the component: {one.Name}");
        return [.. found];
    }

    void OpenLiveEventSession()
    {
        if (LiveEventsManager.Instance.CurrentLiveEvent is { Active: true } liveEvent)
        {
            var session = new LiveEventSession(liveEvent);
            session.BeginSession();
            // The session has begun either way, but unless it is kept here it gets no time from
            // OnUpdate and no counted events.
            if (liveEvent.MeetsParticipationRequirements) m_liveEventSession = session;
        }
        LiveEventsManager.Instance.RefreshConfigEvents();
    }

    protected override void OnStart()
    {
        IsGameOver = false;
        AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
        SetCurrentAreaClampBounds(Areas.currentArea);
    }

    protected override void OnUpdate()
    {
        ReleaseMemoryNowAndThen();
        var minute = (int)(GameTime / 60);
        GameTime += Clock.Delta;
        CountSeconds();
        CountAreaTime();
        if (SharkAlive)
        {
            m_liveEventSession?.AddTime(Clock.Delta);
            // Pulses when a whole minute from 1 to 10 is crossed: going from 59.99 to 60.01
            // seconds turns minute 0 into 1, while at 660 seconds 11 < 11 fails.
            if ((int)(GameTime / 60) != minute && GameTime / 60 < LastPulseMinute + 1) ShowSurvivalPulse();
        }
        if (GGJManager.Instance.mIsGGJRun) MoveWater();
        BackUpNowAndThen();
        GameTriggersManager.UpdateGameEvents();
    }

    protected override void OnDestroy()
    {
        AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;
        if (App.ms_missionAchievementsManager) App.ms_missionAchievementsManager.SetMissionsSystemEnabled(false);
        // StartAfresh does not touch the water, so without these two resets the next run would
        // begin at this one's level.
        WaterHeight = 0;
        run.Value.WaterUp = true;
    }

    void ReleaseMemoryNowAndThen()
    {
        ms_freeCounter -= Clock.Delta;
        if (ms_freeCounter > 0) return;
        ms_freeCounter = SecondsBetweenReleases;
        Memory.Release();
    }

    /// <summary>Missions hear of each second; after a long frame they hear of one in each of the next frames.</summary>
    void CountSeconds()
    {
        // Seconds are rounded, so the first event comes once GameTime passes 0.5, and the second
        // at 1.5, which rounds to the even 2.
        if (MathF.Round(GameTime) < m_gameTimeRounded + 1) return;
        m_gameTimeRounded++;
        MissionEventManager.FireTimeEvent();
        if (!ms_player) return;
        if (ms_player.IsHealthCritic) MissionEventManager.FireCriticHealthTimeEvent();
        if (ms_player.IsCloaking) MissionEventManager.FireStealhTimeEvent();
        if (ms_player.position.Y <= DeepWater) MissionEventManager.FireSurviveDepthTimeEvent();
    }

    static void CountAreaTime()
    {
        var area = Areas.currentArea;
        // The frame that first meets an area only makes its entry, at 0; time is added from the
        // next frame on.
        m_areaGameTimes[area] = m_areaGameTimes.TryGetValue(area, out var spent) ? spent + Clock.Delta : 0;
    }

    static void ShowSurvivalPulse()
    {
        var texts = UIHudManager.ScreenMessage;
        if (texts) texts.ShowMessage(ScreenMessage.EPresetStyle.InfoBlink, Localization.Get("IG_TEXTPULSE_SURVIVAL"), texts.m_multiplierColor, texts.m_multiplierMaterial);
        PlayJingle(SoundPlayer.SoundEffect.sfx_SurvivalBonus);
        if (UIHudManager.Instance) UIHudManager.Instance.StartTimeBlink();
    }

    static void PlayJingle(SoundPlayer.SoundEffect jingle)
    {
        if (App.ms_soundPlayer && ms_gameCamera) App.ms_soundPlayer.PlaySoundEffectFromSource(jingle, ms_gameCamera.jingleSource);
    }

    /// <summary>What the run has brought so far is kept, in case the program ends in its middle.</summary>
    void BackUpNowAndThen()
    {
        // Outside play the timer stands still and does not start over, so the wait goes on where
        // it stopped.
        if (King._FlowManager.State != FlowManager.EState.InGame || App.paused || !SharkAlive) return;
        m_runProgressTimer -= Clock.Delta;
        if (m_runProgressTimer > 0) return;
        m_runProgressTimer = SecondsBetweenBackups;
        GameProgress.BackupGameRunProgress(m_sessionStandardCurrency, m_sessionPremiumCurrency);
    }
}
