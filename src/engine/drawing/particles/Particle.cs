using System.Numerics;

namespace Keel;

/// <summary>One live particle: a square that faces the camera, with a picture of the atlas.</summary>
public struct Particle
{
    /// <summary>In the world.</summary>
    public Vector3 Position;

    /// <summary>Width and height in the world; a streak is long in x.</summary>
    public Vector2 Size;

    /// <summary>Anticlockwise, in radians.</summary>
    public float Rotation;
    public Color Color;
    public ParticleLook Look;

    /// <summary>Seconds since its birth, and how long it lives in all.</summary>
    public float Age, Life;

    /// <summary>In the space that it moves in: the world, or its system's object.</summary>
    internal Vector3 place, velocity;
    internal Color startColor;
    internal float startSize, spin, phase;
}

/// <summary>The pictures of <see cref="ParticleAtlas"/>, in its order.</summary>
public enum ParticleLook
{
    Dot, Bubble, Spark, Star, Ring, Drop, Foam, Smoke, Shard, Feather, Heart, Coin, Leaf, Snowflake, Flash, Bolt,
}

/// <summary>Where particles are born, and which way they start: from a point or sphere outwards, else in the system's direction.</summary>
public enum ParticleShape { Point, Sphere, Cone, Box, Line }

/// <summary>Some particles end when they leave the water or fall back into it.</summary>
public enum ParticleHome { Anywhere, Water, Air }

/// <summary>Many particles at one moment of a system's time.</summary>
public sealed class ParticleBurst
{
    /// <summary>Seconds after the start.</summary>
    public float Time;

    /// <summary>At least and at most.</summary>
    public Vector2 Count = new(10);
}
