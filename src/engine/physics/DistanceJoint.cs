using System.Numerics;

namespace Keel;

/// <summary>
/// Holds the body of its object at a distance from a point of another body, or from a fixed point: cages and nets on
/// their ropes.
/// </summary>
public sealed class DistanceJoint : Component
{
    const float LongestPull = 1;   // units; farther than that, the other end was put elsewhere

    /// <summary>Where it holds the body, in the object's space.</summary>
    [Authored] public Vector3 Anchor { get; set; }

    /// <summary>The body at the other end; without one, that end is a fixed point.</summary>
    [Authored] public Body? Other { get; set; }

    /// <summary>The other end, in the space of the other body's object, or in the world.</summary>
    [Authored] public Vector3 OtherAnchor { get; set; }

    /// <summary>Units; 0 takes the distance that it finds.</summary>
    [Authored] public float Length { get; set; }

    /// <summary>Like a rope: the ends may come nearer.</summary>
    [Authored] public bool Slack { get; set; } = true;

    Body? body;

    public Vector3 Start => Transform.PointToWorld(Anchor);
    public Vector3 End => Other ? Other.Transform.PointToWorld(OtherAnchor) : OtherAnchor;

    protected internal override void OnEnable() => Physics.Add(this);
    protected internal override void OnDisable() => Physics.Remove(this);

    internal void Limit(Solver solver)
    {
        if (!body) body = GetInParents<Body>();
        var own = body && body.moves ? body : null;
        var other = Other && Other.moves ? Other : null;
        if (!own && !other) return;

        var way = End - Start;
        var distance = way.Length();
        if (Length <= 0) Length = distance;
        if (distance < 1e-4f) return;
        var towards = way / distance;
        if (distance > Length + LongestPull)
        {
            if (own) own.Transform.Position += towards * (distance - Length);
            else other!.Transform.Position -= towards * (distance - Length);
            distance = Length;
        }
        Limit(solver, towards, own, other, Length - distance);
        if (!Slack) Limit(solver, -towards, own, other, distance - Length);
    }

    static void Limit(Solver solver, Vector3 normal, Body? own, Body? other, float gap)
    {
        if (own) solver.AddJoint(normal, own, other, gap);
        else solver.AddJoint(-normal, other!, null, gap);
    }
}
