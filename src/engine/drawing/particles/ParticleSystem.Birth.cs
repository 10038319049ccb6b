/*
 * Decides how many particles a step brings and gives each its first state. EmitFor counts the
 * births owed for time and for the way moved, BurstsBetween those of the bursts; both leave the
 * making to Bear, which takes a place and a heading from Origin and appends to the shared array.
 * ReadPose must have run before, as Bear uses its matrix, rotation and scale, and Finish must
 * follow, as Bear leaves Position and Size unset.
 */
using System.Numerics;

namespace Keel;

public sealed partial class ParticleSystem
{
    void EmitFor(float delta)
    {
        var (from, to) = (time - StartDelay, time - StartDelay + delta);
        if (to < 0 || (!Loops && from >= Duration)) { fresh = false; return; }
        // The window leaves out its own start, so a burst at 0 would be missed in a first step
        // from 0; minus infinity lets it in.
        BurstsBetween(fresh ? float.NegativeInfinity : from, to);
        fresh = false;

        var position = Transform.Position;
        var way = position - lastPosition;
        // Fractions carry over: Rate 10 and a delta of 0.25 owe 2.5, so 2 are born and 0.5 waits.
        owed += Rate * delta + RatePerUnit * way.Length();
        var births = (int)owed;
        owed -= births;
        // As owed is settled before this return, births due while Emission is off lapse instead of
        // piling up.
        if (!Emission) return;
        for (var i = 0; i < births; i++)
        {
            var back = (i + Particles.Random.Value) / births;   // spread over the frame, so that fast ones leave an even trail
            Bear(position - way * back, way / delta, delta * back);
        }
    }

    /// <summary>Times since the start of emission: after the first, up to the second.</summary>
    void BurstsBetween(float from, float to)
    {
        if (!Emission) return;
        foreach (var burst in Bursts)
        {
            var due = burst.Time;
            // Moves the burst to its latest round that is not after `to`: Time 0.5, Duration 2 and
            // `to` 4.6 give 4.5.
            if (Loops && to > due && Duration > 0) due += MathF.Floor((to - due) / Duration) * Duration;
            if (due <= from || due > to) continue;
            var number = (int)MathF.Round(Particles.Random.Range(burst.Count));
            for (var i = 0; i < number; i++) Bear(Transform.Position, Vector3.Zero, 0);
        }
    }

    void Bear(Vector3 at, Vector3 emitterVelocity, float age)
    {
        if (count >= MaxCount) return;
        // Must come before the ref below is taken, which would otherwise point into the old array.
        if (count == particles.Length) Array.Resize(ref particles, Math.Min(Math.Max(count * 2, SmallestPool), MaxCount));

        ref var random = ref Particles.Random;
        var (offset, direction) = Origin(ref random);
        var speed = random.Range(Speed);
        ref var born = ref particles[count++];
        born = new Particle
        {
            Look = Looks.Length > 0 ? Looks[random.Below(Looks.Length)] : default,
            Rotation = random.Range(Rotation) * Maths.Radians,
            Age = age,
            Life = random.Range(Lifetime),
            spin = random.Range(Spin) * Maths.Radians,
            phase = random.Value,
            startSize = random.Range(Size),
            startColor = Color.Along(Colors, random.Value),
        };
        // Local particles stay in the object's space and get its scale in Finish; the others take
        // it once, at birth.
        if (Local)
        {
            born.place = offset;
            born.velocity = direction * speed;
            return;
        }
        born.place = at + Vector3.TransformNormal(offset, matrix);
        born.velocity = Vector3.Transform(direction, rotation) * (speed * scale) + emitterVelocity * Inherits;
        born.startSize *= scale;
    }

    /// <summary>In the object's space.</summary>
    (Vector3 Offset, Vector3 Direction) Origin(ref RandomStream random)
    {
        switch (Shape)
        {
            case ParticleShape.Point:
                return (Vector3.Zero, Maths.Normalized(random.OnUnitSphere * Flatness));
            case ParticleShape.Sphere:
                var way = Maths.Normalized(random.OnUnitSphere * Flatness);
                // A value of 0.25 gives half the radius, which holds a quarter of a disc's area,
                // so a flat shape fills evenly.
                return (way * Extent * MathF.Sqrt(random.Value), way);
            case ParticleShape.Cone:
                var (around, side) = Around(ref random);
                return (side * (Extent.X * MathF.Sqrt(random.Value)), around);
            case ParticleShape.Line:
                return (new Vector3(random.Signed * Extent.X, 0, 0), Around(ref random).Way);
            default:
                return (new Vector3(random.Signed, random.Signed, random.Signed) * Extent, Around(ref random).Way);
        }
    }

    /// <summary>1 for each axis along which the shape has a size.</summary>
    Vector3 Flatness => new(Extent.X == 0 ? 0 : 1, Extent.Y == 0 ? 0 : 1, Extent.Z == 0 ? 0 : 1);

    /// <summary>A way that differs a little from the direction, and to which side it does.</summary>
    (Vector3 Way, Vector3 Side) Around(ref RandomStream random)
    {
        var straight = Maths.Normalized(Direction);
        var side = new Vector3(-straight.Y, straight.X, 0) * (random.Value < 0.5f ? -1 : 1);
        // With depth, the side may point anywhere round the direction; flat shapes know only the
        // two sides.
        if (Extent.Z != 0) side = Vector3.Transform(side, Quaternion.CreateFromAxisAngle(straight, random.Value * MathF.Tau));
        var (sin, cos) = MathF.SinCos(Spread * Maths.Radians * MathF.Sqrt(random.Value));
        return (straight * cos + side * sin, side);
    }
}
