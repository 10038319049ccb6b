namespace Brinefang;

/// <summary>Something that happened in a run. Missions name its class in content, so the names of these classes stay.</summary>
public abstract class MissionEventBase
{
    /// <summary>How many times it happened.</summary>
    public int Count = 1;
}

/// <summary>Something that happened to a creature, which may be unknown.</summary>
public abstract class EdibleMissionEvent : MissionEventBase
{
    public Edible? Edible;
    public TypeAttributes? Attrib;
}

public sealed class KillMissionEvent : EdibleMissionEvent
{
    public Edible.DeathCause CauseOfDeath;
}

public sealed class IgniteEdibleMissionEvent : EdibleMissionEvent;
public sealed class FreezeEdibleMissionEvent : EdibleMissionEvent;
public sealed class ShockEdibleMissionEvent : EdibleMissionEvent;

/// <summary>An abyss shark got away from another one, or ate it.</summary>
public sealed class ScapeEncounterMissionEvent : EdibleMissionEvent;

public sealed class TravelMissionEvent : MissionEventBase
{
    public Vector3 CurrentPosition;
}

// Seconds of a run, and of a run under some condition
public sealed class TimeMissionEvent : MissionEventBase;
public sealed class CriticHealthTimeMissionEvent : MissionEventBase;
public sealed class StealthTimeMissionEvent : MissionEventBase;
public sealed class SurviveDepthTimeMissionEvent : MissionEventBase;

// What a run earns
public sealed class ScoreMissionEvent : MissionEventBase;
public sealed class CoinsMissionEvent : MissionEventBase;
public sealed class GemsMissionEvent : MissionEventBase;

// What happens to the shark
public sealed class PlayerBittenMissionEvent : MissionEventBase;
public sealed class PlayerPoisonedMissionEvent : MissionEventBase;
public sealed class PlayerCrossWallMissionEvent : MissionEventBase;
public sealed class PlayerGoldRushMissionEvent : MissionEventBase;

public sealed class ReachSharkLevelMissionEvent : MissionEventBase
{
    public int Level;
}

// Where it gets
public sealed class BreakWallMissionEvent : MissionEventBase;
public sealed class EnterCrabCaveMissionEvent : MissionEventBase;
public sealed class CreatePortalMissionEvent : MissionEventBase;
public sealed class EnterHyperSpaceMissionEvent : MissionEventBase;
public sealed class ExitPortalMissionEvent : MissionEventBase;

public sealed class ReachPointMissionEvent : MissionEventBase
{
    public EventReachTriggerMission.TriggerTypes m_triggerType;
}

// What its powers do
public sealed class StunMissionEvent : MissionEventBase;
public sealed class MetamorfingMissionEvent : MissionEventBase;
public sealed class KillStolenSkillMissionEvent : MissionEventBase;
public sealed class NightsWolfMissionEvent : MissionEventBase;
public sealed class ChangeColorMissionEvent : MissionEventBase;
public sealed class MindControlEvent : MissionEventBase;
