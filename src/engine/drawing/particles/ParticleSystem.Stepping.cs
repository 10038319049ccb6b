/*
 * Runs a system's life and moves its particles. Start joins it to Particles, which steps it in
 * each logic frame until Step returns false. A step reads the object's pose, then Advance moves
 * the living, lets EmitFor add new ones, moves time on and has Finish work out what is drawn. The
 * simulation works on place and velocity, in the object's space when Local, while Position and
 * Size are made anew from its results. Particles live on after Stop, but disabling takes them away
 * at once.
 */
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

    /// <summary>
    /// The first `count` entries are alive; what lies behind them is left over and gets overwritten
    /// by Bear.
    /// </summary>
    Particle[] particles = [];
    int count;
    State state;
    float time, owed;
    /// <summary>
    /// While fresh, the bursts at the very start are still to come; once moved, lastPosition stems
    /// from a step and the way since then counts.
    /// </summary>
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
        // A playing loop is left alone, unless its first step is still to come: then its first
        // bursts are given at once.
        if (!Running || (state == State.Playing && Loops && !fresh)) return;
        if (state == State.Paused) { state = State.Playing; return; }
        Start();
        if (StartsFull && Loops) return;
        // Cleared, or EmitFor would give the bursts at 0 a second time. The return above leaves it
        // set, because Step warms up only a fresh system.
        fresh = false;
        ReadPose();
        if (StartDelay > 0) return;
        BurstsBetween(float.NegativeInfinity, 0);
        Finish();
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
        moved = false;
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

    bool IEffect.Joined
    {
        get;
        set { field = value; base.OnSwitched(value); }
    }

    /// <summary>Cameras look at it only while it has something to do: most systems rest.</summary>
    internal override void OnSwitched(bool on) => base.OnSwitched(on && ((IEffect)this).Joined);

    bool IEffect.Step()
    {
        if (Gone || !Running) return false;
        // A pause still runs the step, with 0, so that Local particles follow their object and the
        // way it moves meanwhile brings no births.
        var delta = state == State.Paused ? 0 : Clock.DeltaFor(Object, RealTime);
        ReadPose();
        if (fresh && StartsFull && Loops && delta > 0) WarmUp();
        Advance(delta);
        return count > 0 || state != State.Stopped;
    }

    void Advance(float delta)
    {
        // Comes before the births, since new particles already carry their share of this step in
        // their age. The time grows only after them, as EmitFor counts from its old value.
        Move(delta);
        if (state == State.Playing && delta > 0) EmitFor(delta);
        time += delta;
        if (state == State.Playing && !Loops && count == 0 && time >= StartDelay + Duration) state = State.Stopped;
        lastPosition = Transform.Position;
        moved = true;
        Finish();
    }

    void WarmUp()
    {
        lastPosition = Transform.Position;
        // Goes back by the longest life, as nothing born earlier would still be alive: 0.25 takes
        // 3 steps. The object counts as standing still, so RatePerUnit adds nothing.
        for (var past = Lifetime.Y; past > 0; past -= WarmUpStep) Advance(WarmUpStep);
    }

    void ReadPose()
    {
        matrix = Transform.Matrix;
        rotation = Transform.Rotation;
        var size = Vector3.Abs(Transform.Scale);
        scale = MathF.Min(size.X, size.Y);   // a system stretched along one axis keeps its particles small
        // After a start there is no earlier place to measure from; a stale one would strew births
        // along the whole leap.
        if (!moved) lastPosition = Transform.Position;
    }

    /// <summary>Ages and moves what lives, and closes the gaps of what died; the order stays.</summary>
    void Move(float delta)
    {
        // Exponential, so that the loss doesn't depend on the step: with Drag 1, two steps of 0.5
        // keep 0.61 each, together the same 0.37 as one step of 1.
        var slowing = Drag > 0 ? MathF.Exp(-Drag * delta) : 1;
        var down = new Vector3(0, -Gravity * delta, 0);
        var up = new Vector3(0, Buoyancy * delta, 0);
        // Both pull along the world's vertical, so for Local velocities they are turned into the
        // object's space.
        if (Local && (down != Vector3.Zero || up != Vector3.Zero)) (down, up) = (Transform.DirectionToLocal(down), Transform.DirectionToLocal(up));
        Move(delta, slowing, down, up);
    }

    // A method of its own, so that the vectors stay in registers: above they would be read from memory for each particle
    void Move(float delta, float slowing, Vector3 down, Vector3 up)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var one = ref particles[i];
            var age = one.Age + delta;
            if (age >= one.Life) continue;
            // Position is the world place from the last Finish, so whatever bears particles must
            // call Finish before the next step.
            var inWater = one.Position.Y < Particles.waterHeight;
            if (Home != ParticleHome.Anywhere && inWater != (Home == ParticleHome.Water) && !Rising(one)) continue;
            // `kept` never passes i, so nothing unread is overwritten. From here on `one` must
            // mean the new slot, or the changes would stay in the old one.
            if (kept != i) particles[kept] = one;
            one = ref particles[kept++];

            var velocity = one.velocity * slowing + down;
            if (inWater) velocity += up;
            var place = one.place + velocity * delta;
            if (Noise > 0) place += Wander(one.phase, age) * delta;
            (one.Age, one.velocity, one.place) = (age, velocity, place);
            one.Rotation += one.spin * delta;
        }
        count = kept;
    }

    /// <summary>Drops may start below the surface on their way up.</summary>
    bool Rising(in Particle one) => Home == ParticleHome.Air && one.velocity.Y > 0;

    Vector3 Wander(float phase, float age)
    {
        var turn = phase + age * NoisePace;
        return new Vector3(Sway(turn), Sway(turn * 0.73f + phase), Sway(turn * 0.61f + 2 * phase)) * Noise;
    }

    /// <summary>Goes to and fro once a turn, like a sine but quicker to work out.</summary>
    static float Sway(float turns)
    {
        // Two parabolas: 0.25 turns give a place of -0.5 and a sway of 1, 0.75 turns give -1, and
        // whole and half turns give 0.
        var place = (turns - MathF.Floor(turns)) * 2 - 1;
        return 4 * place * (MathF.Abs(place) - 1);
    }

    /// <summary>What is drawn: place, size and colour at this age.</summary>
    void Finish()
    {
        if (count == 0) return;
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
        }
        bounds = Around(Live);
    }

    static Bounds Around(ReadOnlySpan<Particle> particles)
    {
        // Needs at least one particle, or low would stay above high; Finish returns early when
        // there is none. Size.X is enough for the width, as DrawLong lengthens only that side.
        var (low, high, widest) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), 0f);
        foreach (ref readonly var one in particles)
        {
            low = Vector3.MinNative(low, one.Position);
            high = Vector3.MaxNative(high, one.Position);
            widest = MathF.Max(widest, one.Size.X);
        }
        return new Bounds(low, high).Grown(widest / 2);
    }

    /// <summary>As <see cref="Color.Along"/>, for thousands in a frame.</summary>
    static Vector4 Along(ReadOnlySpan<Vector4> line, float place)
    {
        if (line.Length == 1) return line[0];
        var at = place * (line.Length - 1);
        // With 3 colours a place of 0.75 gives 1.5, halfway from the second to the third. At 1 or
        // beyond, both ends are the last colour, so nothing is read past the end.
        var first = Math.Min((int)at, line.Length - 1);
        var next = Math.Min(first + 1, line.Length - 1);
        return line[first] + (line[next] - line[first]) * (at - first);
    }

    void DrawLong(ref Particle one, float size)
    {
        var velocity = Local ? Vector3.TransformNormal(one.velocity, matrix) : one.velocity;
        var speed = MathF.Sqrt(velocity.X * velocity.X + velocity.Y * velocity.Y);
        // Too slow to have a heading: it stays square and keeps its own rotation, which is
        // otherwise replaced by the way it flies.
        if (speed < 0.001f) return;
        one.Size.X = size + speed * Stretch;
        one.Rotation = MathF.Atan2(velocity.Y, velocity.X);
    }
}
