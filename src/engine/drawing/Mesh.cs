using System.Numerics;

namespace Keel;

/// <summary>
/// Triangles, built once. Clockwise corners face the viewer (left-handed space). Colours are data for the shader as
/// much as colours; `Rig` tells the vertex shader how a point follows its model's pose.
/// </summary>
public sealed class Mesh : Asset
{
    /// <summary>The graphics card counts them with 16 bits.</summary>
    public const int MaxPoints = 65536;

    static int lastId;

    /// <summary>Sorts equal meshes side by side.</summary>
    internal readonly int id = Interlocked.Increment(ref lastId);

    public required Vector3[] Positions { get => Arrays.positions; init => whole!.positions = value; }
    public required Vector3[] Normals { get => Arrays.normals; init => whole!.normals = value; }
    public required int[] Triangles { get => Arrays.triangles; init => (whole!.triangles, Corners) = (value, value.Length); }
    public Color[]? Colors { get => Arrays.colors; init => whole!.colors = value; }
    public Vector2[]? Uvs { get => Arrays.uvs; init => whole!.uvs = value; }

    /// <summary>The picture for its `Uvs`, multiplied with its colours, wherever the material brings no "_MainTex" of its own.</summary>
    public Texture? Skin { get; init; }

    /// <summary>For each point: x how far along the body (0 head, 1 tail), y its joint (0 none), z how far it turns with that, w glow.</summary>
    public Vector4[]? Rig { get => Arrays.rig; init => (whole!.rig, Bends) = (value, value is not null); }

    /// <summary>It has a rig.</summary>
    public bool Bends { get; private init; }

    /// <summary>What the vertex shader needs to know of the whole model.</summary>
    public MeshRig RigInfo { get; init; } = MeshRig.Still;

    /// <summary>Named places on the model: mouth, hat, tail...</summary>
    public IReadOnlyDictionary<string, MeshPoint> Points { get; init; } = new Dictionary<string, MeshPoint>();

    /// <summary>Coarser versions for small pictures and low tiers, finest first.</summary>
    public Mesh[] Coarser { get; init; } = [];

    /// <summary>The parts that one sees through; they are drawn after everything solid.</summary>
    public Mesh? Glass { get; init; }

    /// <summary>Pieces of it, cut across its length.</summary>
    public MeshSlices Slices => field ??= new MeshSlices(this);

    /// <summary>Where the shader may move its points, if it moves them far.</summary>
    public Bounds? Reach { get; init; }
    public Bounds Bounds { get; private set; }

    /// <summary>Three for each triangle.</summary>
    public int Corners { get; private init; }

    readonly Lock packing = new();
    volatile MeshArrays? whole = new();
    byte[]? packed;

    MeshArrays Arrays
    {
        get
        {
            if (whole is { } known) return known;
            lock (packing) return whole ??= MeshArrays.Unpack(packed!);
        }
    }

    internal void CopyTo(VertexBuffer buffer)
    {
        if (whole is { } arrays) arrays.CopyTo(buffer);
        else MeshArrays.Unpack(packed!, buffer);
    }

    /// <summary>Its points wait in a small space until somebody reads them again. In the background.</summary>
    public Task Pack() => whole is null ? Task.CompletedTask : Task.Run(() =>
    {
        lock (packing)
        {
            if (whole is null) return;
            packed ??= whole.Pack();
            whole = null;
        }
    });

    /// <summary>The triangles of a surface whose points were given row by row.</summary>
    public static int[] Rows(int columns, int rows)
    {
        var triangles = new List<int>((columns - 1) * (rows - 1) * 6);
        for (var row = 0; row < rows - 1; row++)
            for (var column = 0; column < columns - 1; column++)
            {
                var (low, high) = (row * columns + column, (row + 1) * columns + column);
                triangles.AddRange([low, low + 1, high, high, low + 1, high + 1]);
            }
        return [.. triangles];
    }

    public Mesh Finish()
    {
        if (Positions.Length > MaxPoints)
            throw new ArgumentException($"Mesh {Name} has {Positions.Length} points, {MaxPoints} are possible: build it in parts");
        if (Positions.Length == 0) return this;
        var bounds = new Bounds(Positions[0], Positions[0]);
        foreach (var position in Positions) bounds = bounds.With(position);
        Bounds = Reach is { } reach ? bounds.With(reach) : bounds;
        return this;
    }
}

/// <summary>A named place on a mesh. It moves with the pose as a point of the surface with the same `Rig` values does.</summary>
/// <param name="Girth">Half the height and half the width of the body there; zero away from bodies.</param>
public readonly record struct MeshPoint(Vector3 Position, Vector4 Rig = default, Vector2 Girth = default);
