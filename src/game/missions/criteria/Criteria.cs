namespace Brinefang;

/// <summary>A condition that content puts together from small ones. It looks at what happened and at the run as it is now.</summary>
public abstract class Criteria
{
    public abstract bool Meets(MissionEventBase eb);

    /// <summary>The number in the texts of a mission that needs so many.</summary>
    public virtual string FormatRequiredEventQuantity(int required) => Texts.Number(required);

    /// <summary>What sets it apart from others of its class, for logs.</summary>
    protected virtual string? Detail => null;

    public override string ToString() => Detail is null ? GetType().Name : $"{GetType().Name}: {Detail}";

    [Living] protected static Player? Shark => GameLogic.ms_player;

    /// <summary>The creature that an event is about.</summary>
    [Living]
    protected static TypeAttributes? KindOf(MissionEventBase eb) => eb is EdibleMissionEvent happened && happened.Attrib ? happened.Attrib : null;

    protected static string List<T>(T[]? values, string end = ", ") => string.Concat((values ?? []).Select(value => value + end));
}

/// <summary>Conditions under a name of their own. Without a start it asks for nothing.</summary>
public sealed class CriteriaGraph : Criteria
{
    public Criteria? CriteriaStart;
    public Criteria[] EventCriteria = [];

    public override bool Meets(MissionEventBase eb) => CriteriaStart?.Meets(eb) ?? true;
    public override string ToString() => nameof(CriteriaGraph) + List(EventCriteria);
}

public sealed class And : Criteria
{
    public Criteria[] m_ands = [];

    public override bool Meets(MissionEventBase eb)
    {
        foreach (var one in m_ands)
            if (!one.Meets(eb)) return false;
        return true;
    }

    public override string FormatRequiredEventQuantity(int required) =>
        (m_ands.FirstOrDefault(one => one is MustBeType { m_requiredTypeString: nameof(TimeMissionEvent) }) is { } time
            ? time.FormatRequiredEventQuantity(required) : null)
        ?? base.FormatRequiredEventQuantity(required);

    protected override string Detail => string.Concat(m_ands.Select(one => $" {{ {one} }},"));
}

public sealed class Or : Criteria
{
    public Criteria[] m_ors = [];

    public override bool Meets(MissionEventBase eb)
    {
        foreach (var one in m_ors)
            if (one.Meets(eb)) return true;
        return false;
    }

    protected override string Detail => string.Concat(m_ors.Select(one => $" {{ {one} }},"));
}

public sealed class Not : Criteria
{
    public Criteria? m_not;

    public override bool Meets(MissionEventBase eb) => m_not is not null && !m_not.Meets(eb);
    public override string ToString() => $"!: {m_not}";
}

public sealed class ReferenceCriteria : Criteria
{
    public Criteria? m_ref;

    public override bool Meets(MissionEventBase eb) => m_ref?.Meets(eb) ?? false;
    public override string ToString() => $"Ref: {m_ref}";
}
