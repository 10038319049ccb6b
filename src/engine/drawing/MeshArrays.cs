using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Keel;

/// <summary>The points and triangles of a mesh, which can be packed into a third of their space.</summary>
sealed class MeshArrays
{
    public Vector3[] positions = [], normals = [];
    public int[] triangles = [];
    public Color[]? colors;
    public Vector2[]? uvs;
    public Vector4[]? rig;

    public byte[] Pack()
    {
        using var small = new MemoryStream();
        using (var into = new DeflateStream(small, CompressionLevel.Fastest))
        {
            Write(into, positions);
            Write(into, normals);
            Write(into, triangles);
            Write(into, colors);
            Write(into, uvs);
            Write(into, rig);
        }
        return small.ToArray();
    }

    public static MeshArrays Unpack(byte[] packed)
    {
        using var from = new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress);
        return new()
        {
            positions = Read<Vector3>(from)!,
            normals = Read<Vector3>(from)!,
            triangles = Read<int>(from)!,
            colors = Read<Color>(from),
            uvs = Read<Vector2>(from),
            rig = Read<Vector4>(from),
        };
    }

    /// <summary>Its length comes first, -1 for none. Neighbours are alike byte by byte, so all first bytes stand together, then all second ones.</summary>
    static void Write<T>(Stream into, T[]? array) where T : unmanaged
    {
        into.Write(BitConverter.GetBytes(array?.Length ?? -1));
        if (array is null) return;
        var bytes = MemoryMarshal.AsBytes(array.AsSpan());
        var size = Unsafe.SizeOf<T>();
        var sorted = new byte[bytes.Length];
        for (int lane = 0, at = 0; lane < size; lane++)
            for (var i = lane; i < bytes.Length; i += size) sorted[at++] = bytes[i];
        into.Write(sorted);
    }

    static T[]? Read<T>(Stream from) where T : unmanaged
    {
        Span<byte> length = stackalloc byte[4];
        from.ReadExactly(length);
        if (BitConverter.ToInt32(length) is var count && count < 0) return null;
        var array = new T[count];
        var bytes = MemoryMarshal.AsBytes(array.AsSpan());
        var size = Unsafe.SizeOf<T>();
        var sorted = new byte[bytes.Length];
        from.ReadExactly(sorted);
        for (int lane = 0, at = 0; lane < size; lane++)
            for (var i = lane; i < bytes.Length; i += size) bytes[i] = sorted[at++];
        return array;
    }
}
