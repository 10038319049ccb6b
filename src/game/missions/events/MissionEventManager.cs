namespace Brinefang;

/// <summary>
/// Tells all active missions what happens in a run. What happens often has one record that is used again and again, so
/// a listener reads it during its call and doesn't keep it.
/// </summary>
public sealed partial class MissionEventManager : ListEventListener<MissionEventBase>
{
    readonly KillMissionEvent m_killMissionEvent = new();
    readonly TravelMissionEvent m_travelMissionEvent = new();
    readonly TimeMissionEvent m_timeMissionEvent = new();
    readonly CriticHealthTimeMissionEvent m_criticHealthTimeMissionEvent = new();
    readonly PlayerPoisonedMissionEvent m_playerPoisonedMissionEvent = new();
    readonly PlayerBittenMissionEvent m_playerBittenMissionEvent = new();
    readonly PlayerCrossWallMissionEvent m_playerCrossWallMissionEvent = new();
    readonly PlayerGoldRushMissionEvent m_playerGoldRushMissionEvent = new();
    readonly ScoreMissionEvent m_scoreMissionEvent = new();
    readonly IgniteEdibleMissionEvent m_igniteEdibleMissionEvent = new();
    readonly FreezeEdibleMissionEvent m_freezeEdibleMissionEvent = new();
    readonly ShockEdibleMissionEvent m_shockEdibleMissionEvent = new();
    readonly CoinsMissionEvent m_coinsMissionEvent = new();
    readonly GemsMissionEvent m_gemsMissionEvent = new();
    readonly StunMissionEvent m_stunMissionEvent = new();
    readonly BreakWallMissionEvent m_breakWallMissionEvent = new();
    readonly SurviveDepthTimeMissionEvent m_surviveMissionEvent = new();

    /// <summary>Who hears the events that are under way, the innermost last.</summary>
    readonly List<IEventListener<MissionEventBase>> hearing = [];

    [PerSession] public static partial MissionEventManager Instance { get; }

    public static void FireKillEvent(Edible edible, int amount = 1) =>
        Instance.Fire(Instance.m_killMissionEvent, edible, edible.TypeAttributes, edible.CauseOfDeath, amount);

    /// <summary>Something that is no creature, or none any more.</summary>
    public static void FireKillEvent(TypeAttributes? attrib, Edible.DeathCause cause) => Instance.Fire(Instance.m_killMissionEvent, null, attrib, cause);

    public static void FireIgniteEdibleEvent(Edible edible) => Instance.Fire(Instance.m_igniteEdibleMissionEvent, edible);
    public static void FireFreezeEdibleEvent(Edible edible) => Instance.Fire(Instance.m_freezeEdibleMissionEvent, edible);
    public static void FireShockEdibleEvent(Edible edible) => Instance.Fire(Instance.m_shockEdibleMissionEvent, edible);
    public static void FireStunEvent(int count) => Instance.Fire(Instance.m_stunMissionEvent, count);
    public static void FireKillByStoleSkillEvent() => Instance.EventFired(new KillStolenSkillMissionEvent());
    public static void FireMetamorfingEvent() => Instance.EventFired(new MetamorfingMissionEvent());
    public static void FireChangeColorEvent() => Instance.EventFired(new ChangeColorMissionEvent());
    public static void FireNightsWolfEvent() => Instance.EventFired(new NightsWolfMissionEvent());

    /// <summary>An abyss shark has given up chasing the player's.</summary>
    public static void FireScapeEncounterEvent() => Instance.EventFired(new ScapeEncounterMissionEvent());

    /// <summary>One more second of the run, and of a run under a certain condition.</summary>
    public static void FireTimeEvent() => Instance.EventFired(Instance.m_timeMissionEvent);
    public static void FireCriticHealthTimeEvent() => Instance.EventFired(Instance.m_criticHealthTimeMissionEvent);
    public static void FireStealhTimeEvent() => Instance.EventFired(new StealthTimeMissionEvent());
    public static void FireSurviveDepthTimeEvent() => Instance.EventFired(Instance.m_surviveMissionEvent);

    public static void FireTravelEvent(int units)
    {
        Instance.m_travelMissionEvent.CurrentPosition = GameLogic.ms_player.position;
        Instance.Fire(Instance.m_travelMissionEvent, units);
    }

    public static void FireCoinsEvent(int coins) => Instance.Fire(Instance.m_coinsMissionEvent, coins);
    public static void FireGemsEvent(int gems) => Instance.Fire(Instance.m_gemsMissionEvent, gems);
    public static void FireScoreEvent(int points) => Instance.Fire(Instance.m_scoreMissionEvent, points);
    public static void FirePlayerBittenEvent() => Instance.EventFired(Instance.m_playerBittenMissionEvent);
    public static void FirePlayerPoisonedEvent() => Instance.EventFired(Instance.m_playerPoisonedMissionEvent);
    public static void FirePlayerCrossWall() => Instance.EventFired(Instance.m_playerCrossWallMissionEvent);
    public static void FirePlayerGoldRush() => Instance.EventFired(Instance.m_playerGoldRushMissionEvent);
    public static void FireBreakWallEvent() => Instance.EventFired(Instance.m_breakWallMissionEvent);
    public static void FireReachSharkLevelEvent(int level) => Instance.EventFired(new ReachSharkLevelMissionEvent { Level = level });
    public static void FireEnterCrabCaveEvent() => Instance.EventFired(new EnterCrabCaveMissionEvent());

    /// <summary>Everyone who listens now hears it once, also when others leave meanwhile. Who has left doesn't.</summary>
    public override void EventFired(MissionEventBase eb)
    {
        if (FlowManager.IsEventRun) return;
        var first = hearing.Count;
        hearing.AddRange(Listeners);
        var end = hearing.Count;
        try
        {
            for (var i = first; i < end; i++)
                if (Listeners.Contains(hearing[i])) hearing[i].EventFired(eb);
        }
        finally { hearing.RemoveRange(first, hearing.Count - first); }
    }

    /// <summary>The reward of a mission may fire the same record again; who comes after still hears the first amount.</summary>
    void Fire(MissionEventBase record, int count)
    {
        var outer = record.Count;
        record.Count = count;
        EventFired(record);
        record.Count = outer;
    }

    void Fire(EdibleMissionEvent record, Edible edible)
    {
        var outer = (record.Edible, record.Attrib);
        (record.Edible, record.Attrib) = (edible, edible.TypeAttributes);
        EventFired(record);
        (record.Edible, record.Attrib) = outer;
    }

    void Fire(KillMissionEvent record, Edible? edible, TypeAttributes? attrib, Edible.DeathCause cause, int amount = 1)
    {
        var outer = (record.Edible, record.Attrib, record.CauseOfDeath);
        (record.Edible, record.Attrib, record.CauseOfDeath) = (edible, attrib, cause);
        Fire(record, amount);
        (record.Edible, record.Attrib, record.CauseOfDeath) = outer;
    }
}
