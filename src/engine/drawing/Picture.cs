using System.Numerics;
using System.Runtime.InteropServices;

namespace Keel;

/// <summary>One copy of a mesh as the graphics card reads it: three rows of the world matrix, pose and tint.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Instance
{
    public Vector4 rowX, rowY, rowZ;
    public Pose pose;
    public Vector4 tint;

    public Instance(in Matrix4x4 world, in Pose pose, Vector4 tint)
    {
        rowX = new Vector4(world.M11, world.M21, world.M31, world.M41);
        rowY = new Vector4(world.M12, world.M22, world.M32, world.M42);
        rowZ = new Vector4(world.M13, world.M23, world.M33, world.M43);
        this.pose = pose;
        this.tint = tint;
    }
}

/// <summary>One call of the graphics card: instances of a mesh, or quads when there is none.</summary>
public readonly record struct DrawCall(Mesh? Mesh, Material Material, int First, int Count, bool Mirrored, ScreenRectangle? Clip)
{
    public int Triangles => Mesh is null ? Count * 2 : Mesh.Triangles.Length / 3 * Count;
}

/// <summary>Pixels from the lower left.</summary>
public readonly record struct ScreenRectangle(int X, int Y, int Width, int Height);

/// <summary>What one camera draws: a stretch of the picture's calls.</summary>
public readonly record struct CameraPass(Camera Camera, Matrix4x4 ViewProjection, int FirstCall, int CallCount);

/// <summary>
/// Everything that is drawn at one moment, sorted and batched, ready for an <see cref="IDrawBackend"/>. Its lists are
/// used again for the next one.
/// </summary>
public sealed partial class Picture
{
    readonly List<CameraPass> passes = [];
    readonly List<DrawCall> calls = [];
    Instance[] instances = new Instance[1024];
    int instanceCount;

    // Of the camera at hand, not sorted yet.
    Item[] items = new Item[1024];
    ulong[] keys = new ulong[1024];
    int itemCount;
    Camera camera = null!;
    Vector3 eye, ahead;
    float pixelsPerSlope;

    record struct Item(Mesh? Mesh, Material Material, bool Mirrored, Instance Instance);

    public IReadOnlyList<CameraPass> Passes => passes;
    public IReadOnlyList<DrawCall> Calls => calls;
    public ReadOnlySpan<Instance> Instances => instances.AsSpan(0, instanceCount);

    internal void Begin()
    {
        passes.Clear();
        calls.Clear();
        instanceCount = 0;
    }

    internal void Add(Camera from)
    {
        camera = from;
        eye = from.Transform.Position;
        ahead = from.Transform.Forward;
        pixelsPerSlope = from.PixelSize.Y / from.Slope.Y / 2;
        itemCount = 0;
        foreach (var renderer in from.seen)
            if (renderer.listed >= 0) renderer.Draw(this, from);

        var first = calls.Count;
        Array.Sort(keys, items, 0, itemCount);
        for (var i = 0; i < itemCount; i++) Call(items[i]);
        passes.Add(new CameraPass(from, from.View * from.Projection, first, calls.Count - first));
    }

    internal void Add(Mesh mesh, Material material, in Matrix4x4 world, in Pose pose, Vector4 tint, int order)
    {
        if (itemCount == items.Length)
        {
            Array.Resize(ref items, itemCount * 2);
            Array.Resize(ref keys, itemCount * 2);
        }
        keys[itemCount] = Key(mesh, material, order, Vector3.Dot(world.Translation - eye, ahead));
        items[itemCount++] = new Item(mesh, material, world.GetDeterminant() < 0, new Instance(world, pose, material.Tint(tint)));
    }

    /// <summary>Queue and order first; then equal things side by side, or what is transparent from far to near.</summary>
    ulong Key(Mesh mesh, Material material, int order, float distance)
    {
        var depth = (ulong)(Math.Clamp((distance - camera.Near) / (camera.Far - camera.Near), 0, 1) * 0xFFFFFF);
        var first = (ulong)Math.Clamp(material.Queue, 0, 0x1FFF) << 51 | (ulong)Math.Clamp(order + 0x400, 0, 0x7FF) << 40;
        return material.Blend == Blend.Opaque
            ? first | (material.State & 0x3FFF) << 26 | ((ulong)mesh.id & 0x3FFF) << 12 | depth >> 12
            : first | (0xFFFFFF - depth) << 16 | (material.State & 0xFF) << 8 | (ulong)mesh.id & 0xFF;
    }

    void Call(in Item item)
    {
        if (instanceCount == instances.Length) Array.Resize(ref instances, instanceCount * 2);
        instances[instanceCount] = item.Instance;
        var last = calls.Count - 1;
        var passStart = passes.Count == 0 ? 0 : passes[^1].FirstCall + passes[^1].CallCount;
        if (last >= passStart && calls[last] is var call && call.Mesh == item.Mesh && call.Mirrored == item.Mirrored
            && (call.Material == item.Material || call.Material.State == item.Material.State))
            calls[last] = call with { Count = call.Count + 1 };
        else calls.Add(new DrawCall(item.Mesh, item.Material, instanceCount, 1, item.Mirrored, null));
        instanceCount++;
    }

    /// <summary>The version of a mesh that is fine enough for its size in the picture.</summary>
    internal Mesh Coarsened(Mesh mesh, Bounds bounds)
    {
        if (mesh.Coarser.Length == 0) return mesh;
        var distance = camera.Orthographic ? 1 : MathF.Max(Vector3.Dot(bounds.Centre - eye, ahead), camera.Near);
        var size = bounds.Size;
        var pixels = MathF.Max(size.X, size.Y) / distance * pixelsPerSlope;
        var finest = Device.Tier == DeviceTier.Low ? 2 : 1;   // low tiers begin one step coarser
        var step = finest - 1;
        for (var limit = FinestAbove / finest; pixels < limit && step < mesh.Coarser.Length; limit /= 2.5f) step++;
        return step == 0 ? mesh : mesh.Coarser[Math.Min(step, mesh.Coarser.Length) - 1];
    }

    const float FinestAbove = 250;   // pixels
}
