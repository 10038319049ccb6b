/*
 * Tests what a mission event tells: its class, its creature, the cause of death, a level or a
 * point reached. NewMission.EventFired calls Meets, first on the reset criteria and then on the
 * event criteria, and the event counts only if the latter agree. Some classes also read the run as
 * it is at that moment, so equal events may get different answers. Shark and KindOf give null
 * without a player or creature, and the test then fails.
 */
namespace Brinefang;

// Conditions on what happened

/// <summary>An event of exactly this class.</summary>
public sealed class MustBeType : Criteria
{
    /// <summary>
    /// The bare class name, without namespace; an event of a derived class does not match. And
    /// reads this text too: a part that asks for TimeMissionEvent decides how the whole group tells
    /// its number.
    /// </summary>
    public string m_requiredTypeString = "";

    public override bool Meets(MissionEventBase eb) => eb.GetType().Name == m_requiredTypeString;

    /// <summary>Times are told in minutes.</summary>
    public override string FormatRequiredEventQuantity(int required) =>
        m_requiredTypeString is nameof(TimeMissionEvent) or nameof(StealthTimeMissionEvent) or nameof(SurviveDepthTimeMissionEvent)
            ? Texts.Number(required / 60)
            : base.FormatRequiredEventQuantity(required);

    protected override string Detail => m_requiredTypeString;
}

/// <summary>An event of a class at a certain time of day, while the wereshark is a wolf in a rush.</summary>
public sealed class MustBeType_LapseTime : Criteria
{
    public string m_requiredTypeString = "";
    public NightDayEffect.Environment.DayState m_timeLapse;

    /// <summary>
    /// Only the class comes from the event; the time of day, the wolf and the rush are read from
    /// the run now. Without a NightDayEffect the answer is false.
    /// </summary>
    public override bool Meets(MissionEventBase eb) =>
        NightDayEffect.Instance is { } day && eb.GetType().Name == m_requiredTypeString && day.DayPhase() == m_timeLapse
        && Shark is { IsWolf: true } shark && shark.GoldRush.IsGoldRush;

    /// <summary>
    /// Whole minutes, with the rest dropped: 150 seconds give 2, and 45 give 0.
    /// </summary>
    public override string FormatRequiredEventQuantity(int required) =>
        m_requiredTypeString == nameof(TimeMissionEvent) ? Texts.Number(required / 60) : base.FormatRequiredEventQuantity(required);

    protected override string Detail => m_requiredTypeString;
}

/// <summary>The abyss shark has held its mouth open no longer than this in the run so far.</summary>
public sealed class MustBeType_MaxTime : Criteria
{
    public float m_maxTime;   // seconds

    /// <summary>
    /// The event itself is not looked at, so any kind passes while the timer is within the limit;
    /// what should count has to be asked by another criterion, joined by an And.
    /// </summary>
    public override bool Meets(MissionEventBase eb) =>
        Shark is { } shark && shark.Powers.m_ultimateAbility is VoidMouthAbility mouth && mouth.VoidMouthMissionTimer <= m_maxTime;

    public override string FormatRequiredEventQuantity(int required) => Texts.Number(required / 60);
    protected override string Detail => $"{m_maxTime} s";
}

public class MustBeEdibleSpecies : Criteria
{
    public TypeAttributes.Species[]? m_requiredSpecies;

    /// <summary>
    /// Not limited to kills; a null list meets nothing.
    /// </summary>
    public override bool Meets(MissionEventBase eb) =>
        m_requiredSpecies is not null && KindOf(eb) is { } kind && kind.OwnsToSpecies(m_requiredSpecies);

    protected override string Detail => List(m_requiredSpecies);
}

public sealed class MustKillSpecies : MustBeEdibleSpecies
{
    public override bool Meets(MissionEventBase eb) => eb is KillMissionEvent && base.Meets(eb);
}

public class MustBeEdibleType : Criteria
{
    public TypeAttributes.TypeID[] m_edibleTypes = [];

    /// <summary>
    /// Compares the exact ID, and the empty list it starts with meets nothing.
    /// </summary>
    public override bool Meets(MissionEventBase eb) => KindOf(eb) is { } kind && m_edibleTypes.Contains(kind.ID);
    protected override string Detail => List(m_edibleTypes);
}

public sealed class MustKillType : MustBeEdibleType
{
    public override bool Meets(MissionEventBase eb) => eb is KillMissionEvent && base.Meets(eb);
}

public sealed class MustKillWithCauseOfDeath : Criteria
{
    public Edible.DeathCause[]? m_requiredCauses;

    /// <summary>
    /// Causes must be named: a null or empty list meets no kill.
    /// </summary>
    public override bool Meets(MissionEventBase eb) =>
        eb is KillMissionEvent kill && m_requiredCauses is not null && m_requiredCauses.Contains(kill.CauseOfDeath);
    protected override string Detail => List(m_requiredCauses, ",");
}

/// <summary>A pelican caught in a leap.</summary>
public sealed class MustKillAirPelican : Criteria
{
    /// <summary>
    /// The height is that of the shark, not of the pelican.
    /// </summary>
    public override bool Meets(MissionEventBase eb) =>
        eb is KillMissionEvent && KindOf(eb) is { ID: TypeAttributes.TypeID.pelican } && Shark is { } shark && shark.position.Y > GameLogic.WaterHeight;
}

public sealed class EatEventMustBeAboveHeight : Criteria
{
    public float m_requiredHeight = 1;

    /// <summary>
    /// Measured on the creature in world height, not from the water line; a kill without an Edible
    /// fails.
    /// </summary>
    public override bool Meets(MissionEventBase eb) => eb is KillMissionEvent kill && kill.Edible && kill.Edible.position.Y >= m_requiredHeight;
    protected override string Detail => $"{m_requiredHeight}";
}

public sealed class MustFreezeEdible : Criteria
{
    public override bool Meets(MissionEventBase eb) => eb is FreezeEdibleMissionEvent;
}

/// <summary>Hears of a level only when it is reached: no goal for a super mission, which may come later.</summary>
public sealed class MustBeSharkLevel : Criteria
{
    public int m_requiredSharkLevel;
    public bool m_mustBeAboveOrEqualTo = true;

    /// <summary>
    /// The comparison is made before the equality. With 10 required, level 12 passes if the flag is
    /// true; if it is false, 9 passes and 10 does not.
    /// </summary>
    public override bool Meets(MissionEventBase eb) =>
        eb is ReachSharkLevelMissionEvent reached && reached.Level >= m_requiredSharkLevel == m_mustBeAboveOrEqualTo;
    /// <summary>
    /// Tells the level to reach and ignores the number of events.
    /// </summary>
    public override string FormatRequiredEventQuantity(int required) => Texts.Number(m_requiredSharkLevel);
    protected override string Detail => $"{(m_mustBeAboveOrEqualTo ? "Above Or Equal To" : "Below")} {m_requiredSharkLevel}";
}

public sealed class MustBeReachPoint : Criteria
{
    public EventReachTriggerMission.TriggerTypes m_triggerType;

    public override bool Meets(MissionEventBase eb) => eb is ReachPointMissionEvent point && point.m_triggerType == m_triggerType;
    protected override string Detail => $"{m_triggerType}";
}

/// <summary>The same under an older name.</summary>
public sealed class MustReachPoint : Criteria
{
    public EventReachTriggerMission.TriggerTypes m_reachPoint;

    public override bool Meets(MissionEventBase eb) => eb is ReachPointMissionEvent point && point.m_triggerType == m_reachPoint;
    /// <summary>
    /// Replaces the whole text, so logs show the point without the class name.
    /// </summary>
    public override string ToString() => $"{m_reachPoint}";
}
