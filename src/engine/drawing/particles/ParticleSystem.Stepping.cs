using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Keel;

public sealed partial class ParticleSystem
{
    enum State { Stopped, Playing, Paused }

    const int SmallestPool = 16;

    /// <summary>Steps in which the past of a system that starts full is made up.</summary>
    const float WarmUpStep = 1 / 10f;

    Particle[] particles = [];
    int count;
    State state;
    float time, owed;
    bool fresh, moved;
    Vector3 lastPosition;
    Bounds bounds;

    // What the current frame's particles have in common
    Matrix4x4 matrix;
    Quaternion rotation;
    float scale;

    protected internal override void OnEnable()
    {
        moved = false;
        if (PlaysOnStart) Start();
    }

    protected internal override void OnDisable()
    {
        state = State.Stopped;
        count = 0;
    }

    void PlayOne()
    {
        if (!Running || (state == State.Playing && Loops && !fresh)) return;
        if (state == State.Paused) { state = State.Playing; return; }
        Start();
        if (StartsFull && Loops) return;
        fresh = false;
        ReadPose();
        if (StartDelay > 0) return;
        BurstsBetween(float.NegativeInfinity, 0);
        Finish(0);
    }

    void PauseOne()
    {
        if (state == State.Playing) state = State.Paused;
    }

    /// <summary>The first particles come with the next step, so that a system that is stopped at once shows nothing.</summary>
    void Start()
    {
        state = State.Playing;
        time = owed = 0;
        fresh = true;
        Particles.Join(this);
    }

    void ForChildren(Action<ParticleSystem> call)
    {
        foreach (var child in Object.Children) Below(child, call);

        static void Below(SceneObject at, Action<ParticleSystem> call)
        {
            foreach (var component in at.Components)
                if (component is ParticleSystem system) call(system);
            foreach (var child in at.Children) Below(child, call);
        }
    }

    static bool IsAliveBelow(SceneObject at)
    {
        foreach (var component in at.Components)
            if (component is ParticleSystem system && system.IsAlive(withChildren: false)) return true;
        foreach (var child in at.Children)
            if (IsAliveBelow(child)) return true;
        return false;
    }

    bool IEffect.Joined { get; set; }

    bool IEffect.Step()
    {
        if (gone || !Running) return false;
        var delta = state == State.Paused ? 0 : RealTime ? Clock.RealDelta : Clock.Delta;
        ReadPose();
        if (fresh && StartsFull && Loops && delta > 0) WarmUp();
        Advance(delta);
        return count > 0 || state != State.Stopped;
    }

    void Advance(float delta)
    {
        Move(delta);
        if (state == State.Playing && delta > 0) EmitFor(delta);
        time += delta;
        if (state == State.Playing && !Loops && count == 0 && time >= StartDelay + Duration) state = State.Stopped;
        lastPosition = Transform.Position;
        moved = true;
        Finish(delta);
    }

    void WarmUp()
    {
        lastPosition = Transform.Position;
        for (var past = Lifetime.Y; past > 0; past -= WarmUpStep) Advance(WarmUpStep);
    }

    void ReadPose()
    {
        matrix = Transform.Matrix;
        rotation = Transform.Rotation;
        var size = Vector3.Abs(Transform.Scale);
        scale = MathF.Min(size.X, size.Y);   // a system stretched along one axis keeps its particles small
        if (!moved) lastPosition = Transform.Position;
    }

    // Birth

    void EmitFor(float delta)
    {
        var (from, to) = (time - StartDelay, time - StartDelay + delta);
        if (to < 0 || (!Loops && from >= Duration)) { fresh = false; return; }
        BurstsBetween(fresh ? float.NegativeInfinity : from, to);
        fresh = false;

        var position = Transform.Position;
        var way = position - lastPosition;
        owed += Rate * delta + RatePerUnit * way.Length();
        var births = (int)owed;
        owed -= births;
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
            if (Loops && to > due && Duration > 0) due += MathF.Floor((to - due) / Duration) * Duration;
            if (due <= from || due > to) continue;
            var number = (int)MathF.Round(Particles.Random.Range(burst.Count));
            for (var i = 0; i < number; i++) Bear(Transform.Position, Vector3.Zero, 0);
        }
    }

    void Bear(Vector3 at, Vector3 emitterVelocity, float age)
    {
        if (count >= MaxCount) return;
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
        if (Extent.Z != 0) side = Vector3.Transform(side, Quaternion.CreateFromAxisAngle(straight, random.Value * MathF.Tau));
        var (sin, cos) = MathF.SinCos(Spread * Maths.Radians * MathF.Sqrt(random.Value));
        return (straight * cos + side * sin, side);
    }

    // Life

    /// <summary>Ages and moves what lives, and closes the gaps of what died; the order stays.</summary>
    void Move(float delta)
    {
        var kept = 0;
        var slowing = MathF.Exp(-Drag * delta);
        var down = new Vector3(0, -Gravity * delta, 0);
        var up = new Vector3(0, Buoyancy * delta, 0);
        if (Local) (down, up) = (Transform.DirectionToLocal(down), Transform.DirectionToLocal(up));

        for (var i = 0; i < count; i++)
        {
            ref var one = ref particles[i];
            one.Age += delta;
            if (one.Age >= one.Life) continue;
            var inWater = one.Position.Y < Particles.waterHeight;
            if (Home != ParticleHome.Anywhere && inWater != (Home == ParticleHome.Water) && !Rising(one)) continue;

            one.velocity = one.velocity * slowing + down;
            if (inWater) one.velocity += up;
            one.place += one.velocity * delta;
            one.Rotation += one.spin * delta;
            if (Noise > 0) one.place += Wander(one) * delta;
            if (kept != i) particles[kept] = one;
            kept++;
        }
        count = kept;
    }

    /// <summary>Drops may start below the surface on their way up.</summary>
    bool Rising(in Particle one) => Home == ParticleHome.Air && one.velocity.Y > 0;

    Vector3 Wander(in Particle one)
    {
        var turn = one.phase + one.Age * NoisePace;
        return new Vector3(Sway(turn), Sway(turn * 0.73f + one.phase), Sway(turn * 0.61f + 2 * one.phase)) * Noise;
    }

    /// <summary>Goes to and fro once a turn, like a sine but quicker to work out.</summary>
    static float Sway(float turns)
    {
        var place = (turns - MathF.Floor(turns)) * 2 - 1;
        return 4 * place * (MathF.Abs(place) - 1);
    }

    /// <summary>What is drawn: place, size and colour at this age.</summary>
    void Finish(float delta)
    {
        if (count == 0) return;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var widest = 0f;
        var fade = MemoryMarshal.Cast<Color, Vector4>(ColorOverLife);
        for (var i = 0; i < count; i++)
        {
            ref var one = ref particles[i];
            var life = one.Life > 0 ? one.Age / one.Life : 1;
            var size = one.startSize * SizeOverLife.At(life);
            one.Position = one.place;
            if (fade.Length > 0) one.Color = Unsafe.BitCast<Vector4, Color>(one.startColor.Vector * Along(fade, life));
            if (Local)
            {
                one.Position = Vector3.Transform(one.place, matrix);
                size *= scale;
            }
            one.Size = new Vector2(size);
            if (Stretch > 0) DrawLong(ref one, size);
            low = Vector3.Min(low, one.Position);
            high = Vector3.Max(high, one.Position);
            widest = MathF.Max(widest, one.Size.X);
        }
        bounds = new Bounds(low, high).Grown(widest / 2);
    }

    /// <summary>As <see cref="Color.Along"/>, for thousands in a frame.</summary>
    static Vector4 Along(ReadOnlySpan<Vector4> line, float place)
    {
        var at = place * (line.Length - 1);
        var first = Math.Min((int)at, line.Length - 1);
        var next = Math.Min(first + 1, line.Length - 1);
        return line[first] + (line[next] - line[first]) * (at - first);
    }

    void DrawLong(ref Particle one, float size)
    {
        var velocity = Local ? Vector3.TransformNormal(one.velocity, matrix) : one.velocity;
        var speed = MathF.Sqrt(velocity.X * velocity.X + velocity.Y * velocity.Y);
        if (speed < 0.001f) return;
        one.Size.X = size + speed * Stretch;
        one.Rotation = MathF.Atan2(velocity.Y, velocity.X);
    }
}
