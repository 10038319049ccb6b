using System.Numerics;

namespace Keel;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public Body? Body => Collider.Body;
    public SceneObject Object => Collider.Object;
}

public readonly record struct ContactPoint(Vector3 Position, Vector3 Normal);

/// <summary>
/// Two solid colliders that touch, as one side sees it. Valid during the callback. Normals point away from the other
/// one; relative velocity is other minus own.
/// </summary>
public sealed class Contact
{
    public Collider Own { get; internal set; } = null!;
    public Collider Other { get; internal set; } = null!;
    public SceneObject OtherObject => Other.Object;
    public Body? OtherBody => Other.Body;
    public List<ContactPoint> Points { get; } = [];
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>The own body's velocity before the solver changed it.</summary>
    public Vector3 VelocityBefore { get; internal set; }
}

/// <summary>Which layers meet, symmetric.</summary>
public sealed class LayerTable
{
    readonly uint[] masks = new uint[32];

    public LayerTable() => Array.Fill(masks, uint.MaxValue);

    public bool this[int a, int b]
    {
        get => (masks[a] & 1u << b) != 0;
        set
        {
            masks[a] = value ? masks[a] | 1u << b : masks[a] & ~(1u << b);
            masks[b] = value ? masks[b] | 1u << a : masks[b] & ~(1u << a);
        }
    }

    /// <summary>Lets a layer meet only the given ones.</summary>
    public void Only(int layer, params ReadOnlySpan<int> others)
    {
        for (var i = 0; i < 32; i++) this[layer, i] = false;
        foreach (var other in others) this[layer, other] = true;
    }
}

/// <summary>Solid contacts, triggers and queries. Queries write into the caller's list and make no garbage.</summary>
public static partial class Physics
{
    public const int AllLayers = -1;

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);
    public static LayerTable SolidPairs { get; private set; } = new();
    public static LayerTable TriggerPairs { get; private set; } = new();

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }
}

public static partial class Physics
{
    internal static void Step(float seconds) { }
    internal static void Reset() { SolidPairs = new(); TriggerPairs = new(); Gravity = new(0, -9.81f, 0); }
}
