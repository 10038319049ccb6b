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

/// <summary>A corner of a quad. `Effect` is for the shader, which reads it in place of a mesh's `Rig`.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Corner(Vector3 Position, Vector2 Uv, Color Color, Vector4 Effect = default);

/// <summary>One call of the graphics card: instances of a mesh, or quads when there is none.</summary>
public readonly record struct DrawCall(Mesh? Mesh, Material Material, int First, int Count, bool Mirrored)
{
    public int Triangles => Mesh is null ? Count * 2 : Mesh.Corners / 3 * Count;
}

/// <summary>Some neighbours in a list.</summary>
public readonly record struct Stretch(int First, int Count)
{
    public int End => First + Count;
}

/// <summary>What one camera draws: calls, effects on the whole, and over it layers of UI.</summary>
public readonly record struct CameraPass(Camera Camera, Matrix4x4 ViewProjection, Stretch Calls, Stretch Effects, Stretch Layers);

/// <summary>
/// Everything that is drawn at one moment, sorted and batched, ready for an <see cref="IDrawBackend"/>. Its lists are
/// used again for the next one.
/// </summary>
public sealed partial class Picture
{
    readonly List<CameraPass> passes = [];
    readonly List<DrawCall> calls = [];
    readonly List<ImageEffect> effects = [];
    readonly List<UiPicture> layers = [];
    Instance[] instances = new Instance[1024];
    int instanceCount;

    Corner[] corners = new Corner[4096];
    int cornerCount;

    // Of the camera at hand, not sorted yet.
    Item[] items = new Item[1024];
    ulong[] keys = new ulong[1024];
    int[] order = new int[1024];
    int itemCount;
    readonly Dictionary<ulong, int> looks = [];   // numbered as they come, so that equal ones are sorted side by side
    Corner[] loose = new Corner[4096];
    int looseCount;
    Camera camera = null!;
    Vector3 eye, ahead;
    float pixelsPerSlope;

    /// <summary>An instance of a mesh, or a stretch of the loose corners.</summary>
    record struct Item(Mesh? Mesh, Material Material, bool Mirrored, Instance Instance, int First, int Count);

    public IReadOnlyList<CameraPass> Passes => passes;
    public IReadOnlyList<DrawCall> Calls => calls;
    public IReadOnlyList<ImageEffect> Effects => effects;
    public IReadOnlyList<UiPicture> Layers => layers;
    public ReadOnlySpan<Instance> Instances => instances.AsSpan(0, instanceCount);

    /// <summary>Four for each quad, around its edge.</summary>
    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, cornerCount);

    internal void Begin()
    {
        passes.Clear();
        calls.Clear();
        looks.Clear();
        effects.Clear();
        layers.Clear();
        instanceCount = cornerCount = 0;
    }

    internal void Add(Camera from)
    {
        camera = from;
        eye = from.Transform.Position;
        ahead = from.Transform.Forward;
        pixelsPerSlope = from.PixelSize.Y / from.Slope.Y / 2;
        itemCount = looseCount = 0;
        foreach (var renderer in from.seen)
            if (renderer.listed >= 0) renderer.Draw(this, from);

        var first = calls.Count;
        Array.Sort(keys, order, 0, itemCount);
        for (var i = 0; i < itemCount; i++)
        {
            ref readonly var item = ref items[order[i]];
            if (item.Mesh is null) CallQuads(item, first);
            else CallMesh(item, first);
        }
        var (firstEffect, firstLayer) = (effects.Count, layers.Count);
        foreach (var effect in Drawing.imageEffects)
            if (effect.Object == from.Object && !(effect.IsLuxury && Device.DrawsInSoftware)) effects.Add(effect);
        var canvases = UiCanvas.All;
        for (var i = 0; i < canvases.Count; i++)
            if (canvases[i].Camera == from) layers.Add(canvases[i].Picture);
        passes.Add(new CameraPass(from, from.View * from.Projection,
            new(first, calls.Count - first), new(firstEffect, effects.Count - firstEffect), new(firstLayer, layers.Count - firstLayer)));
    }

    internal void Add(Mesh mesh, Material material, in Matrix4x4 world, in Pose pose, Vector4 tint, int sortOrder)
    {
        if (mesh.Glass is { } glass) Add(glass, material.Glass, world, pose, tint, sortOrder);
        if (mesh.Corners == 0) return;
        var distance = Vector3.Dot(world.Translation - eye, ahead);
        var instance = new Instance(world, pose, material.Tint(tint));
        Add(Key(material, sortOrder, distance, mesh.id), new Item(mesh, material, world.GetDeterminant() < 0, instance, 0, 1));
    }

    /// <summary>Room for the corners of so many quads, to be filled at once. They are sorted as one thing that stands at `centre`.</summary>
    internal Span<Corner> AddQuads(int count, Material material, Vector3 centre, int sortOrder)
    {
        var first = looseCount;
        looseCount += count * 4;
        if (looseCount > loose.Length) Array.Resize(ref loose, Math.Max(looseCount, loose.Length * 2));
        Add(Key(material, sortOrder, Vector3.Dot(centre - eye, ahead), 0), new Item(null, material, false, default, first, count));
        return loose.AsSpan(first, count * 4);
    }

    void Add(ulong key, in Item item)
    {
        if (itemCount == items.Length)
        {
            Array.Resize(ref items, itemCount * 2);
            Array.Resize(ref keys, itemCount * 2);
            Array.Resize(ref order, itemCount * 2);
        }
        keys[itemCount] = key;
        order[itemCount] = itemCount;
        items[itemCount++] = item;
    }

    /// <summary>Queue and order first; then equal things side by side, or what is transparent from far to near.</summary>
    ulong Key(Material material, int sortOrder, float distance, int mesh)
    {
        var depth = (ulong)(Math.Clamp((distance - camera.Near) / (camera.Far - camera.Near), 0, 1) * 0xFFFFFF);
        var first = (ulong)Math.Clamp(material.Queue, 0, 0x1FFF) << 51 | (ulong)Math.Clamp(sortOrder + 0x400, 0, 0x7FF) << 40;
        var look = LookOf(material);
        return material.DrawnBlend == Blend.Opaque
            ? first | (look & 0x3FFF) << 26 | ((ulong)mesh & 0x3FFF) << 12 | depth >> 12
            : first | (0xFFFFFF - depth) << 16 | (look & 0xFF) << 8 | (ulong)mesh & 0xFF;
    }

    ulong LookOf(Material material)
    {
        var state = material.State;
        if (!looks.TryGetValue(state, out var number)) looks[state] = number = looks.Count;
        return (ulong)number;
    }

    void CallMesh(in Item item, int passStart)
    {
        if (instanceCount == instances.Length) Array.Resize(ref instances, instanceCount * 2);
        instances[instanceCount] = item.Instance;
        if (!Joins(item, passStart)) calls.Add(new DrawCall(item.Mesh, item.Material, instanceCount, 1, item.Mirrored));
        instanceCount++;
    }

    void CallQuads(in Item item, int passStart)
    {
        var first = cornerCount;
        cornerCount += item.Count * 4;
        if (cornerCount > corners.Length) Array.Resize(ref corners, Math.Max(cornerCount, corners.Length * 2));
        loose.AsSpan(item.First, item.Count * 4).CopyTo(corners.AsSpan(first));
        if (!Joins(item, passStart)) calls.Add(new DrawCall(null, item.Material, first / 4, item.Count, false));
    }

    /// <summary>Makes the last call longer when the item looks like it.</summary>
    bool Joins(in Item item, int passStart)
    {
        if (calls.Count == passStart) return false;
        var last = calls[^1];
        if (last.Mesh != item.Mesh || last.Mirrored != item.Mirrored) return false;
        if (last.Material != item.Material && last.Material.State != item.Material.State) return false;
        calls[^1] = last with { Count = last.Count + item.Count };
        return true;
    }

    /// <summary>The version of a mesh that is fine enough for its size in the picture.</summary>
    internal Mesh Coarsened(Mesh mesh, Bounds bounds)
    {
        if (mesh.Coarser.Length == 0) return mesh;
        var distance = camera.Orthographic ? 1 : MathF.Max(Vector3.Dot(bounds.Centre - eye, ahead), camera.Near);
        var size = bounds.Size;
        var pixels = MathF.Max(size.X, size.Y) / distance * pixelsPerSlope;
        var step = 0;
        var tier = Device.DrawsInSoftware && Device.Tier > DeviceTier.Medium ? DeviceTier.Medium : Device.Tier;
        for (var limit = FinestAbove[(int)tier]; pixels < limit && step < mesh.Coarser.Length; limit /= 2.5f) step++;
        return step == 0 ? mesh : mesh.Coarser[step - 1];
    }

    /// <summary>Pixels, for each device tier.</summary>
    static readonly float[] FinestAbove = [450, 250, 120, 80];
}
