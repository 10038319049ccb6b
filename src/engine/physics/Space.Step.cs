using System.Numerics;

namespace Keel;

/// <summary>
/// One step: forces, solid contacts, motion, then the news about contacts and triggers. Contacts never turn a body, so a
/// contact is one number along its normal; the solver is small, and shares its search with queries and triggers.
/// </summary>
sealed partial class Space
{
    /// <summary>Surfaces this near count as touching, so that resting things don't flicker.</summary>
    const float Skin = 0.01f;

    readonly Roster<Body> bodies = new();
    readonly Roster<Collider> colliders = new();
    readonly Roster<DistanceJoint> joints = new();
    readonly Solver solver = new();
    readonly Pairs contacts = new(), entries = new();

    public void Add(Body body) => bodies.Add(body);
    public void Remove(Body body) => bodies.Remove(body);
    public void Add(DistanceJoint joint) => joints.Add(joint);
    public void Remove(DistanceJoint joint) => joints.Remove(joint);

    public void Step(float seconds)
    {
        CatchUp();
        foreach (var body in bodies.Members) body.BeginStep(seconds);
        solver.Clear();
        FindContacts(seconds);
        foreach (var joint in joints.Members) joint.Limit(solver);
        solver.Solve(seconds);
        foreach (var body in bodies.Members) body.EndStep(seconds);
        CatchUp();
        NoteContacts();
        NoteEntries();
        contacts.Tell(Callbacks.Contacts);
        entries.Tell(Callbacks.Triggers);
    }

    public void Farewell(Collider collider)
    {
        contacts.End(collider, Callbacks.Contacts);
        entries.End(collider, Callbacks.Triggers);
    }

    // Solid contacts

    void FindContacts(float seconds)
    {
        foreach (var collider in colliders.Members)
        {
            var body = collider.MovingBody;
            if (!body || collider.IsTrigger) continue;
            var first = solver.Count;
            foreach (var piece in collider.pieces)
            {
                grid.Find(Reach(piece, body, seconds), near);
                foreach (var other in near)
                    if (Solid(collider, other.collider!) && !FoundFromThere(piece, other, seconds))
                        Meet(piece, body, other, seconds);
            }
            if (solver.Count > first + 1) solver.SmoothSeams(first);
        }
    }

    static Bounds Reach(Piece piece, Body body, float seconds) => Along(piece.box, body.speed * seconds).Grown(Skin);

    static bool Solid(Collider own, Collider other) =>
        !other.IsTrigger && Physics.SolidPairs[own.Object.Layer, other.Object.Layer] && MayMeet(own, other);

    static bool MayMeet(Collider own, Collider other) =>
        (!other.Body || own.Body != other.Body) && other.since != Clock.Frame && !own.Ignores(other);

    /// <summary>Two moving bodies mostly find each other; one of them is enough.</summary>
    static bool FoundFromThere(Piece own, Piece other, float seconds) =>
        other.collider!.order < own.collider!.order && other.collider.MovingBody is { } body &&
        Reach(other, body, seconds).Intersects(own.box);

    void Meet(Piece own, Body body, Piece other, float seconds)
    {
        var otherBody = other.collider!.MovingBody;
        var way = (!otherBody ? body.speed : body.speed - otherBody.speed) * seconds;
        var gap = Shapes.Gap(own, other, way.Length() + Skin, out var normal, out var point);
        if (gap > Skin)
        {
            if (-Vector3.Dot(way, normal) <= gap) return;   // not within this step
            if (!Shapes.Sweep(own, other, way, out var part, out normal, out point)) return;
            gap = MathF.Max(0, -Vector3.Dot(way, normal) * part);
        }
        solver.AddContact(new Touch(own.collider!, other.collider, point, normal), body, otherBody, other, gap);
    }

    void NoteContacts()
    {
        foreach (ref readonly var limit in solver.Limits)
            if (!limit.Joint && (limit.Gap <= Skin || limit.Impulse > 0)) contacts.Add(limit.Touch);
    }

    // Triggers

    void NoteEntries()
    {
        foreach (var trigger in colliders.Members)
        {
            if (!trigger.IsTrigger || trigger.since == Clock.Frame) continue;
            foreach (var piece in trigger.pieces)
            {
                grid.Find(piece.box, near);
                foreach (var other in near)
                    if (Enters(trigger, other.collider!) && Shapes.Overlap(piece, other))
                        entries.Add(new Touch(trigger, other.collider!, default, default));
            }
        }
    }

    static bool Enters(Collider trigger, Collider other) =>
        !ReferenceEquals(trigger, other) && (!other.IsTrigger || other.order > trigger.order) &&
        Physics.TriggerPairs[trigger.Object.Layer, other.Object.Layer] &&
        (trigger.Body || other.Body || AnyRestless(trigger, other)) && MayMeet(trigger, other);

    /// <summary>A zone of the scenery doesn't tell of the rock that it has always been in, and none tells of the ground.</summary>
    static bool AnyRestless(Collider trigger, Collider other) =>
        (trigger.restless || other.restless) && other is not GroundCollider;
}
