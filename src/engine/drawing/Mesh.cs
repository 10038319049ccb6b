using System.IO.Compression;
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

    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }
    public required int[] Triangles { get; init; }
    public Color[]? Colors { get; init; }
    public Vector2[]? Uvs { get; init; }

    /// <summary>The picture for its `Uvs`, multiplied with its colours, wherever the material brings no "_MainTex" of its own.</summary>
    public Texture? Skin { get; init; }

    /// <summary>For each point: x how far along the body (0 head, 1 tail), y its joint (0 none), z how far it turns with that, w glow.</summary>
    public Vector4[]? Rig { get; init; }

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

    /// <summary>Raised after the arrays were written again; the drawing side then uploads anew.</summary>
    public int Version { get; private set; }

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
        if (Positions.Length > MaxPoints) throw new ArgumentException($"Mesh {Name} has {Positions.Length} points, {MaxPoints} are possible: build it in parts");
        Version++;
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

/// <summary>A picture in memory: 4 bytes a pixel, rows from the top.</summary>
public class Texture : Asset
{
    public required int Width { get; init; }
    public required int Height { get; init; }
    public byte[] Pixels
    {
        get
        {
            if (pixels is { } known) return known;
            lock (painting) return pixels ??= packed is null ? Painter?.Invoke() ?? [] : Unpack(packed);
        }
        init => pixels = value;
    }

    readonly Lock painting = new();
    volatile byte[]? pixels;
    byte[]? packed;

    /// <summary>Nobody but the graphics card reads its pixels, so they can wait in a small space until they are needed again.</summary>
    public bool Packs { get; init; }

    /// <summary>When they are not needed for now, in the background.</summary>
    public void Pack()
    {
        if (!Packs || pixels is null) return;
        Task.Run(() =>
        {
            lock (painting)
            {
                if (pixels is { } whole) packed ??= Packed(whole);
                pixels = null;
            }
        });
    }

    static byte[] Packed(byte[] whole)
    {
        using var small = new MemoryStream();
        using (var into = new DeflateStream(small, CompressionLevel.Fastest)) into.Write(whole);
        return small.ToArray();
    }

    byte[] Unpack(byte[] from)
    {
        var whole = new byte[Width * Height * 4];
        using var source = new DeflateStream(new MemoryStream(from), CompressionMode.Decompress);
        source.ReadExactly(whole);
        return whole;
    }

    /// <summary>Makes the pixels when they are first needed; without a window that is never.</summary>
    public Func<byte[]>? Painter { get; init; }
    public bool Repeats { get; init; }

    /// <summary>Smaller versions are made for views from afar; flat pictures stay crisper without.</summary>
    public bool Shrinks { get; init; } = true;
    public int Version { get; private set; }

    /// <summary>In the background, so that the picture doesn't halt when it first shows.</summary>
    public void PaintAhead() => Task.Run(() => Pixels);

    /// <summary>After the pixels were written again.</summary>
    public void Changed() => Version++;

    /// <summary>As a picture file.</summary>
    public byte[] ToPng()
    {
        using var file = new MemoryStream();
        new StbImageWriteSharp.ImageWriter().WritePng(Pixels, Width, Height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    /// <summary>How large the picture in a file is, before anybody makes room for it; null for anything else.</summary>
    public static (int Width, int Height)? Measure(byte[] file)
    {
        using var stream = new MemoryStream(file);
        return StbImageSharp.ImageInfo.FromStream(stream) is { } info ? (info.Width, info.Height) : null;
    }

    /// <summary>From the bytes of a picture file; fails for anything else.</summary>
    public static Texture Decode(byte[] file, string name = "")
    {
        var picture = StbImageSharp.ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        return new Texture { Name = name, Width = picture.Width, Height = picture.Height, Pixels = picture.Data };
    }
}
