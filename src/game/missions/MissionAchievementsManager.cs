using System.Collections;

namespace Brinefang;

/// <summary>
/// The missions of all sharks. During a run up to eight of the current shark's are active; when all are done, its last
/// one opens, the super mission. Only what has become of each is saved, by its place in its list.
/// </summary>
public sealed class MissionAchievementsManager : Component
{
    const int maxMissionsAtATime = 8;

    /// <summary>Whose missions platforms count as achievements.</summary>
    public static readonly SharkType[] WithAchievements =
    [
        SharkType.reef, SharkType.mako, SharkType.hammerhead, SharkType.tiger, SharkType.greatWhite, SharkType.megalodon, SharkType.alien,
    ];

    // The last of each list is the super mission
    public NewMission[] missionsReef = [], missionsMako = [], missionsHammerhead = [], missionsTiger = [], missionsGreatwhite = [];
    public NewMission[] missionsMegalodon = [], missionsHorror = [], missionsIce = [], missionsRobo = [], missionsAlien = [];
    public NewMission[] missionsMosasaur = [], missionsXeno = [], missionsPyro = [], missionsBox = [], missionNarwhal = [];
    public NewMission[] missionMoby = [], missionGhost = [], missionDino = [], missionSharkeleon = [], missionWereshark = [];
    public NewMission[] missionsNessie = [], missionsVududozada = [], missionsAbysshark = [], missionsKraken = [];
    public NewMission[] missionsLuminite = [], missionsBehemoth = [], missionsViking = [], missionCookieCutter = [];

    readonly List<NewMission> currentSharkActiveMissionsList = [];
    bool m_missionsEnabled;

    /// <summary>By `SharkType`. An evolved shark has the very missions of its base.</summary>
    public NewMission[][] newMissions { get; private set; } = [];

    public SharkType currentShark => King._Instance._SharkStats.currentShark;
    NewMission[] CurrentMissions => MissionsOf(currentShark);
    NewMission? SuperMission => CurrentMissions.LastOrDefault();

    protected override void OnCreate()
    {
        newMissions =
        [
            missionsReef, missionsMako, missionsHammerhead, missionsTiger, missionsGreatwhite, missionsMegalodon, missionsHorror, missionsIce,
            missionsRobo, missionsAlien, missionsMosasaur, missionsXeno, missionsPyro, missionsBox, missionNarwhal, missionMoby, missionGhost,
            missionDino, missionSharkeleon, missionWereshark, missionsNessie, missionsVududozada, missionsAbysshark, missionsKraken, missionsLuminite,
            missionsHammerhead, missionsMosasaur, missionsVududozada, missionsTiger, missionsXeno, missionsAbysshark,
            missionsBehemoth, missionsViking, missionCookieCutter,
        ];
        foreach (var missions in newMissions)
            if (missions.Length > 0) missions[^1].IsSuperMission = true;
    }

    protected override void OnUpdate()
    {
        if (App.paused || King._FlowManager.State != FlowManager.EState.InGame) return;
        foreach (var mission in CurrentMissions)
        {
            if (mission.Status == MissionStatus.eUnavailable && !mission.IsSuperMission) mission.SetAvailable();
            if (mission.Status == MissionStatus.eAvailable && currentSharkActiveMissionsList.Count < maxMissionsAtATime)
            {
                mission.SetActive();
                ListActiveMissions();
            }
            if (mission.Status == MissionStatus.eActive) mission.PrefabUpdate();
        }
    }

    /// <summary>Missions count during runs only, and start anew with each.</summary>
    public void SetMissionsSystemEnabled(bool on)
    {
        if (on == m_missionsEnabled) return;
        m_missionsEnabled = on;
        if (on)
        {
            ListActiveMissions();
            foreach (var mission in currentSharkActiveMissionsList) mission.SetActive();
            return;
        }
        foreach (var mission in currentSharkActiveMissionsList)
        {
            mission.SetAvailable();
            mission.ResetMission();
        }
        currentSharkActiveMissionsList.Clear();
    }

    public void OnMissionSuccess(NewMission mission)
    {
        ListActiveMissions();
        if (SuperMission is { Status: MissionStatus.eUnavailable } && CurrentMissions[..^1].All(IsCompleted)) UnlockSuperMission(SuperMission);
        if (WithAchievements.Contains(currentShark)) SocialFeatures.Achievements_SetAsCompleted(mission.GetAchievementID);
        VelkAnalytics.ReportMissionCompleted(mission.Name);
        if (mission.rewardType == NewMission.RewardType.eGems)
            VelkAnalytics.ReportGemsCollected(mission.rewardAmount, false, VelkAnalytics.CURRENCY_SOURCES.Mission);
        else VelkAnalytics.ReportCoinsCollected(mission.rewardAmount, false, VelkAnalytics.CURRENCY_SOURCES.Mission);

        // Together with what it pays: should the program end now, neither gets lost, and nobody is paid twice
        if (King._FlowManager.State == FlowManager.EState.InGame && !GameLogic.IsGameOver) Presence.KeepEverything();
    }

    /// <summary>`standardOnly` leaves out the super mission.</summary>
    public static int GetNumMissionsComplete(bool standardOnly, NewMission[]? missions) =>
        (missions ?? []).Count(mission => IsCompleted(mission) && !(standardOnly && mission.IsSuperMission));

    /// <summary>Those that an evolved shark shares with its base count for both.</summary>
    public int GetTotalNumCompleteMissions() => newMissions.Sum(missions => GetNumMissionsComplete(false, missions));

    public bool HasMissions(SharkType shark) => MissionsOf(shark).Length > 0;

    public float GetCompletionPercentageNormalized(SharkType shark) =>
        HasMissions(shark) ? MissionsOf(shark).Average(mission => mission.GetPercentageOfCompletionNormalized) : 0;

    public NewMission[] MissionsOf(SharkType shark) => newMissions.ElementAtOrDefault((int)shark) ?? [];

    static bool IsCompleted(NewMission mission) => mission.Status == MissionStatus.eCompleted;

    void ListActiveMissions()
    {
        currentSharkActiveMissionsList.Clear();
        foreach (var mission in CurrentMissions)
            if (mission.Status == MissionStatus.eActive) currentSharkActiveMissionsList.Add(mission);
    }

    void UnlockSuperMission(NewMission mission)
    {
        mission.SetAvailable();
        if (UIHudManager.Instance) UIHudManager.Instance.Buttons.SetMissionButtonPulse(true);
        Run(AnnounceSuperMission());
        if (GameLogic.ms_player is { } shark) Signals.PlayAt(shark.position, SoundPlayer.SoundEffect.sfx_MissionShell);
        if (mission is EventSumMission { m_hasToCheckSuperMissionWhenUnlocked: true, HasToSetCompleted: true }) mission.SetComplete();
    }

    /// <summary>After the text that counts the missions, which takes the same place.</summary>
    static IEnumerator AnnounceSuperMission()
    {
        while (UIHudManager.ScreenMessage is var messages && messages && !messages.GetPreset(ScreenMessage.EPresetStyle.InfoBlink)) yield return null;
        Signals.Show(Localization.Get("IG_TEXTPULSE_SUPERMISSION"), Signals.Tone.multiplier, ScreenMessage.EPresetStyle.InfoBlink);
    }
}
