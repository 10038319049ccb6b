using System.Numerics;
using System.Runtime.InteropServices;

namespace Keel;

/// <summary>A place where two colliders touch; the normal points from b to a.</summary>
readonly record struct Touch(Collider A, Collider B, Vector3 Point, Vector3 Normal);

/// <summary>Keeps two things from moving further than a gap towards each other along a normal.</summary>
struct Limit
{
    public Touch Touch;
    public Vector3 Normal;
    public Body A;
    public Body? B;
    public Vector3 LightnessA, LightnessB;   // 1 / mass for each axis, 0 where it can't be pushed
    public float Gap, Resistance, MaxPush;
    public Piece? Met;
    public bool Joint;   // corrected with full speed
    public float Impulse, PushImpulse;
    public Vector3 Rub;
}

/// <summary>
/// Changes the velocities of a step so that no limit is broken: each limit is put right by itself, in turn, until all
/// hold. What already overlaps is pushed apart beside the velocities, which keep their energy.
/// </summary>
sealed class Solver
{
    const int Rounds = 10;
    const float Friction = 0.2f;
    const float Slop = 0.005f;         // units of overlap that are left alone
    const float PushShare = 0.4f;      // of an overlap, for each step

    readonly List<Limit> limits = [];

    public Span<Limit> Limits => CollectionsMarshal.AsSpan(limits);

    public int Count => limits.Count;
    public void Clear() => limits.Clear();

    public void AddContact(in Touch touch, Body a, Body? b, Piece met, float gap) =>
        Add(new Limit { Touch = touch, Normal = touch.Normal, A = a, B = b, Met = met, Gap = gap });

    public void AddJoint(Vector3 normal, Body a, Body? b, float gap) =>
        Add(new Limit { Normal = normal, A = a, B = b, Gap = gap, Joint = true });

    void Add(Limit limit)
    {
        var (a, b) = (limit.A, limit.B);
        // Who has no mass gives way to who has
        limit.LightnessA = b && b.Mass <= 0 && a.Mass > 0 ? Vector3.Zero : a.Lightness;
        limit.LightnessB = !b || (a.Mass <= 0 && b.Mass > 0) ? Vector3.Zero : b.Lightness;
        var give = Vector3.Dot(limit.Normal * limit.Normal, limit.LightnessA + limit.LightnessB);
        if (give <= 1e-9f) give = float.PositiveInfinity;   // neither can yield: noted, not solved
        limit.Resistance = 1 / give;
        var most = !b ? a.MaxDepenetrationSpeed : MathF.Min(a.MaxDepenetrationSpeed, b.MaxDepenetrationSpeed);
        limit.MaxPush = most * Progress(limit, give);
        a.free = false;
        if (b) b.free = false;
        limits.Add(limit);
    }

    /// <summary>
    /// How much of a move along the free axes takes them apart: all of it, or next to nothing where the normal points to a
    /// locked one. Pushed apart as fast as elsewhere, they would fly off sideways.
    /// </summary>
    static float Progress(in Limit limit, float give)
    {
        var most = Largest(limit.LightnessA) + Largest(limit.LightnessB);
        return give < most ? MathF.Sqrt(give / most) : 1;

        static float Largest(Vector3 lightness) => MathF.Max(lightness.X, MathF.Max(lightness.Y, lightness.Z));
    }

    /// <summary>
    /// Ground is made of blocks. Where two meet in one surface, the side or edge of the next block would stop what slides
    /// along it: what doesn't stand out from a face that is touched as well is left out.
    /// </summary>
    public void SmoothSeams(int first)
    {
        for (var i = limits.Count - 1; i >= first; i--)
            if (limits[i].Met!.corners is not null && LiesBelowAnother(i, first)) limits.RemoveAt(i);
    }

    bool LiesBelowAnother(int one, int first)
    {
        const float standsOut = 0.02f;   // units
        var met = limits[one].Met!;
        var onEdge = !met.HasFace(limits[one].Normal);
        for (var i = first; i < limits.Count; i++)
        {
            var (normal, floor) = (limits[i].Normal, limits[i].Touch.Point);
            if (i == one || !limits[i].Met!.HasFace(normal)) continue;
            var highest = onEdge ? limits[one].Touch.Point : met.centre + met.Farthest(normal);
            if (Vector3.Dot(highest - floor, normal) < standsOut) return true;
        }
        return false;
    }

    public void Solve(float seconds)
    {
        var all = Limits;
        for (var round = 0; round < Rounds; round++)
        {
            var settled = true;
            foreach (ref var limit in all) settled &= Brake(ref limit, seconds) & PushApart(ref limit, seconds);
            if (settled) return;
        }
    }

    /// <summary>False while it still changes something.</summary>
    static bool Brake(ref Limit limit, float seconds)
    {
        var speed = !limit.B ? limit.A.speed : limit.A.speed - limit.B.speed;
        var allowed = limit.Gap > 0 || limit.Joint ? -limit.Gap / seconds : 0;
        var wanted = limit.Impulse + (allowed - Vector3.Dot(speed, limit.Normal)) * limit.Resistance;
        var change = MathF.Max(0, wanted) - limit.Impulse;
        if (change == 0) return true;
        limit.Impulse += change;
        Apply(ref limit, limit.Normal * change);
        if (!limit.Joint) Rub(ref limit);
        return MathF.Abs(change) <= 1e-4f * limit.Impulse;
    }

    static void Rub(ref Limit limit)
    {
        var speed = !limit.B ? limit.A.speed : limit.A.speed - limit.B.speed;
        var along = speed - limit.Normal * Vector3.Dot(speed, limit.Normal);
        var rub = limit.Rub - along * limit.Resistance;
        var most = Friction * limit.Impulse;
        if (rub.LengthSquared() > most * most) rub = Maths.Normalized(rub) * most;
        Apply(ref limit, rub - limit.Rub);
        limit.Rub = rub;
    }

    static void Apply(ref Limit limit, Vector3 impulse)
    {
        limit.A.speed += impulse * limit.LightnessA;
        if (limit.B) limit.B.speed -= impulse * limit.LightnessB;
    }

    static bool PushApart(ref Limit limit, float seconds)
    {
        if (limit.Joint || limit.Gap >= -Slop) return true;
        var push = !limit.B ? limit.A.push : limit.A.push - limit.B.push;
        var speed = MathF.Min((-limit.Gap - Slop) * PushShare / seconds, limit.MaxPush);
        var wanted = limit.PushImpulse + (speed - Vector3.Dot(push, limit.Normal)) * limit.Resistance;
        var change = MathF.Max(0, wanted) - limit.PushImpulse;
        limit.PushImpulse += change;
        limit.A.push += limit.Normal * change * limit.LightnessA;
        if (limit.B) limit.B.push -= limit.Normal * change * limit.LightnessB;
        return MathF.Abs(change) <= 1e-4f * limit.PushImpulse;
    }
}
