/*
 * Moves the data of a mesh between plain arrays, compressed bytes and a vertex buffer. Pack writes
 * the arrays one after another, and both Unpack methods must read them in that same order, since
 * the stream holds only lengths and bytes, no names. Mesh lets go of its arrays after packing,
 * then either restores them or fills a buffer straight from the bytes. Write and the generic Read
 * mirror each other: one groups the bytes by their place in an item, the other puts them back.
 */
using System.Buffers;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Keel;

/// <summary>The points and triangles of a mesh, which can be packed into a quarter of their space.</summary>
sealed class MeshArrays
{
    public Vector3[] positions = [], normals = [];
    public int[] triangles = [];
    public Color[]? colors;
    public Vector2[]? uvs;
    public Vector4[]? rig;

    /// <summary>
    /// The positions set the number of points, so the other arrays that are present need at least
    /// as many entries.
    /// </summary>
    public void CopyTo(VertexBuffer buffer)
    {
        var points = buffer.MakePoints(positions.Length);
        for (var i = 0; i < points.Length; i++)
        {
            ref var point = ref points[i];
            (point.position, point.normal) = (positions[i], normals[i]);
            if (uvs is not null) point.uv = uvs[i];
            if (colors is not null) point.color = colors[i];
            if (rig is not null) point.rig = rig[i];
        }
        var corners = buffer.MakeCorners(triangles.Length);
        // Indices fit 16 bits because Mesh.Finish refuses more than 65536 points, which makes
        // 65535 the highest.
        for (var i = 0; i < corners.Length; i++) corners[i] = (ushort)triangles[i];
    }

    public byte[] Pack()
    {
        using var small = new MemoryStream();
        // Has its own block because the deflate stream writes its last bytes when it is disposed.
        // ToArray still works on the memory stream that this closes.
        using (var into = new DeflateStream(small, CompressionLevel.Fastest))
        {
            Write(into, positions);
            Write(into, normals);
            Write(into, uvs);
            Write(into, colors);
            Write(into, rig);
            Write(into, Array.ConvertAll(triangles, static corner => (ushort)corner));
        }
        return small.ToArray();
    }

    public static MeshArrays Unpack(byte[] packed)
    {
        using var from = new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress);
        // Initializers run in the order they are written, so these lines must keep the order of
        // Pack; swapping two would read the wrong bytes.
        return new()
        {
            positions = Read<Vector3>(from)!,
            normals = Read<Vector3>(from)!,
            uvs = Read<Vector2>(from),
            colors = Read<Color>(from),
            rig = Read<Vector4>(from),
            triangles = Array.ConvertAll(Read<ushort>(from)!, static corner => (int)corner),
        };
    }

    /// <summary>Without making the arrays.</summary>
    public static void Unpack(byte[] packed, VertexBuffer buffer)
    {
        using var from = new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress);
        var points = buffer.MakePoints(ReadCount(from));
        // Without points there is no points[0] to refer to below.
        if (points.IsEmpty) { buffer.MakeCorners(0); return; }
        Read(from, points, ref points[0].position);
        // The count only tells whether the list is there: -1 and 0 both skip it. The number of
        // items read is that of the points, so a list of another length would shift everything
        // after it.
        if (ReadCount(from) > 0) Read(from, points, ref points[0].normal);
        if (ReadCount(from) > 0) Read(from, points, ref points[0].uv);
        if (ReadCount(from) > 0) Read(from, points, ref points[0].color);
        if (ReadCount(from) > 0) Read(from, points, ref points[0].rig);
        var corners = buffer.MakeCorners(ReadCount(from));
        Read(from, corners, ref corners[0]);
    }

    /// <summary>Its length comes first, -1 for none. Neighbours are alike byte by byte, so all first bytes stand together, then all second ones.</summary>
    static void Write<T>(Stream into, T[]? array) where T : unmanaged
    {
        // Keeps a missing array (-1) apart from an empty one (0), so that Read gives back null or
        // an empty array.
        into.Write(BitConverter.GetBytes(array?.Length ?? -1));
        if (array is null) return;
        var bytes = MemoryMarshal.AsBytes(array.AsSpan());
        var size = Unsafe.SizeOf<T>();
        var sorted = ArrayPool<byte>.Shared.Rent(bytes.Length);
        // For two corners, 0x0102 and 0x0103, the bytes 02 01 03 01 become 02 03 01 01 on a
        // little-endian machine, which puts like beside like for the compressor.
        for (int lane = 0, at = 0; lane < size; lane++)
            for (var i = lane; i < bytes.Length; i += size) sorted[at++] = bytes[i];
        // A rented array may be longer than asked for, so the length is given.
        into.Write(sorted, 0, bytes.Length);
        ArrayPool<byte>.Shared.Return(sorted);
    }

    static int ReadCount(Stream from)
    {
        Span<byte> count = stackalloc byte[sizeof(int)];
        from.ReadExactly(count);
        return BitConverter.ToInt32(count);
    }

    static T[]? Read<T>(Stream from) where T : unmanaged
    {
        if (ReadCount(from) is var count && count < 0) return null;
        var array = new T[count];
        // An empty array has no first item to refer to.
        if (count > 0) Read<T, T>(from, array, ref array[0]);
        return array;
    }

    /// <summary>One field of all items, told by that of the first.</summary>
    static void Read<TItem, TField>(Stream from, Span<TItem> items, ref TField first) where TItem : unmanaged where TField : unmanaged
    {
        // Needs at least one item, and first must lie within items[0], because its distance from
        // the start tells which bytes to fill.
        var size = Unsafe.SizeOf<TField>();
        var all = MemoryMarshal.AsBytes(items);
        var sorted = ArrayPool<byte>.Shared.Rent(items.Length * size);
        from.ReadExactly(sorted, 0, items.Length * size);
        var at = 0;
        // Starts at the field's offset and counts size down over its bytes, stepping a whole item
        // each time. A field 12 bytes into items of 64 bytes fills 12, 76, 140 and so on, then 13,
        // 77, 141, leaving the other fields untouched.
        for (var lane = (int)Unsafe.ByteOffset(ref all[0], ref Unsafe.As<TField, byte>(ref first)); size > 0; lane++, size--)
            for (var i = lane; i < all.Length; i += Unsafe.SizeOf<TItem>()) all[i] = sorted[at++];
        ArrayPool<byte>.Shared.Return(sorted);
    }
}
