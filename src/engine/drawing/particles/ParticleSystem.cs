using System.Numerics;

namespace Keel;

/// <summary>
/// Makes particles and moves them in the logic frame. Here stand what is authored and what callers do. Pairs of numbers
/// are ranges: at least and at most.
/// </summary>
public sealed partial class ParticleSystem : Renderer, IEffect
{
    /// <summary>Seconds of one round of emission.</summary>
    [Authored] public float Duration { get; set; } = 1;
    [Authored] public bool Loops { get; set; }
    [Authored] public float StartDelay { get; set; }
    [Authored] public bool PlaysOnStart { get; set; } = true;

    /// <summary>Starts as if it had played for long; for things that always float about.</summary>
    [Authored] public bool StartsFull { get; set; }

    /// <summary>Runs on while the game is paused, as everything in the UI does.</summary>
    [Authored] public bool RealTime { get; set; }

    /// <summary>Particles keep their place relative to the object and turn with it.</summary>
    [Authored] public bool Local { get; set; }
    [Authored] public int MaxCount { get; set; } = 1000;

    /// <summary>New particles per second, and per unit of the way that the object moved.</summary>
    [Authored] public float Rate { get; set; }
    [Authored] public float RatePerUnit { get; set; }
    [Authored] public ParticleBurst[] Bursts { get; set; } = [];

    /// <summary>Switched off, nothing new is born; what lives goes on.</summary>
    [Authored] public bool Emission { get; set; } = true;

    [Authored] public ParticleShape Shape { get; set; }

    /// <summary>Radii of the sphere, half sizes of the box; a line and the mouth of a cone use x. With z 0 all is flat.</summary>
    [Authored] public Vector3 Extent { get; set; } = Vector3.One;

    /// <summary>The way that particles of a cone, box or line start, and how many degrees they may differ from it.</summary>
    [Authored] public Vector3 Direction { get; set; } = Vector3.UnitY;
    [Authored] public float Spread { get; set; } = 20;

    [Authored] public Vector2 Lifetime { get; set; } = Vector2.One;
    [Authored] public Vector2 Size { get; set; } = Vector2.One;
    [Authored] public Vector2 Speed { get; set; } = Vector2.One;

    /// <summary>Degrees, and degrees per second.</summary>
    [Authored] public Vector2 Rotation { get; set; }
    [Authored] public Vector2 Spin { get; set; }

    /// <summary>Each particle takes a colour anywhere on the line through these.</summary>
    [Authored] public Color[] Colors { get; set; } = [Color.White];

    /// <summary>Each particle takes one of these pictures.</summary>
    [Authored] public ParticleLook[] Looks { get; set; } = [ParticleLook.Dot];

    /// <summary>Factors from birth (0) to death (1); the colours stand at even distances.</summary>
    [Authored] public Curve SizeOverLife { get; set; } = 1;
    [Authored] public Color[] ColorOverLife { get; set; } = [Color.White];

    /// <summary>Downwards, in units per second².</summary>
    [Authored] public float Gravity { get; set; }

    /// <summary>Upwards while under water, in units per second².</summary>
    [Authored] public float Buoyancy { get; set; }

    /// <summary>The part of the speed that is lost per second.</summary>
    [Authored] public float Drag { get; set; }

    /// <summary>Speed of wandering about, and how many times a second it turns.</summary>
    [Authored] public float Noise { get; set; }
    [Authored] public float NoisePace { get; set; } = 0.5f;

    /// <summary>The part of the object's own speed that new particles take along.</summary>
    [Authored] public float Inherits { get; set; }
    [Authored] public ParticleHome Home { get; set; }

    /// <summary>Seconds of movement that a particle is drawn long, along its way. 0: a square.</summary>
    [Authored] public float Stretch { get; set; }

    /// <summary>0 covers what is behind, 1 only adds light.</summary>
    [Authored] public float Glow { get; set; }

    /// <summary>In place of the atlas: one picture for all particles.</summary>
    [Authored] public Texture? Texture { get; set; }

    /// <summary>The water's surface, for all systems.</summary>
    public static float WaterHeight { get => Particles.waterHeight; set => Particles.waterHeight = value; }

    /// <summary>All live particles, to draw and to read. Holds until the next frame.</summary>
    public ReadOnlySpan<Particle> Live => particles.AsSpan(0, count);
    public int Count => count;

    /// <summary>Seconds since it was last started.</summary>
    public float Time => time;

    /// <summary>Started, and neither stopped nor paused. One that doesn't loop stops by itself after its last particle.</summary>
    public bool IsPlaying => state == State.Playing;

    public override Bounds Bounds => count > 0 ? bounds : new Bounds(Transform.Position, Transform.Position);

    internal override void Draw(Picture picture, Camera camera) => EffectQuads.Draw(this, picture, camera);

    /// <summary>
    /// Starts, or goes on after a pause. Each call on a system that doesn't loop gives its bursts again, at once and where
    /// the object is now.
    /// </summary>
    public void Play(bool withChildren = true)
    {
        if (withChildren) ForChildren(static child => child.PlayOne());
        PlayOne();
    }

    /// <summary>Nothing new is born; what lives goes on to its end.</summary>
    public void Stop(bool withChildren = true)
    {
        if (withChildren) ForChildren(static child => child.state = State.Stopped);
        state = State.Stopped;
    }

    /// <summary>Everything stands still.</summary>
    public void Pause(bool withChildren = true)
    {
        if (withChildren) ForChildren(static child => child.PauseOne());
        PauseOne();
    }

    /// <summary>Takes all live particles away.</summary>
    public void Clear(bool withChildren = true)
    {
        if (withChildren) ForChildren(static child => child.count = 0);
        count = 0;
    }

    /// <summary>Makes some particles now, whether it plays or not.</summary>
    public void Emit(int number)
    {
        if (!Running) return;
        Particles.Join(this);
        ReadPose();
        for (var i = 0; i < number; i++) Bear(Transform.Position, Vector3.Zero, 0);
        Finish();
    }

    /// <summary>Something may still be seen of it.</summary>
    public bool IsAlive(bool withChildren = true)
    {
        if (count > 0 || state != State.Stopped) return true;
        if (!withChildren) return false;
        foreach (var child in Object.Children)
            if (IsAliveBelow(child)) return true;
        return false;
    }
}
