/*
 * Keeps loose quads in one growing vertex buffer and draws ranges of them. Upload writes from the
 * start of the buffer, after making the vertex array and a larger buffer where they are needed.
 * Draw reads what was uploaded last, so it has to come after Upload.
 */
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>The loose quads of one picture on the graphics card: particles, lines, UI.</summary>
sealed unsafe class QuadStore
{
    const int MostAtOnce = Keel.Mesh.MaxPoints / 4;

    uint array, points;
    int room;

    public void Upload(ReadOnlySpan<Corner> corners)
    {
        if (corners.Length == 0) return;
        // Room for half as many again saves reallocating at each small growth: 100 corners reserve
        // 150.
        if (corners.Length > room) Grow(corners.Length * 3 / 2);
        fixed (Corner* data = corners) Rlgl.UpdateVertexBuffer(points, data, corners.Length * sizeof(Corner), 0);
    }

    void Grow(int corners)
    {
        if (array == 0) MakeArray();
        else Rlgl.UnloadVertexBuffer(points);
        room = corners;
        points = Rlgl.LoadVertexBuffer(null, room * sizeof(Corner), true);
    }

    /// <summary>All quads are made of the same two triangles.</summary>
    void MakeArray()
    {
        var triangles = new ushort[MostAtOnce * 6];
        // Quad 1, for example, gets the corners 4, 5, 6 and 4, 6, 7.
        for (var i = 0; i < triangles.Length; i++) triangles[i] = (ushort)(i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (ushort* data = triangles) Rlgl.LoadVertexBufferElement(data, triangles.Length * sizeof(ushort), false);
    }

    public void Draw(int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(points);
        for (var drawn = 0; drawn < count; drawn += MostAtOnce)
        {
            // The 16-bit indexes start at 0 in each call, so the attributes move to the first
            // corner of the batch instead.
            var at = (first + drawn) * 4 * sizeof(Corner);
            foreach (var (attribute, size) in (ReadOnlySpan<(uint, int)>)[(MeshStore.Position, 3), (MeshStore.Uv, 2), (MeshStore.Color, 4), (MeshStore.Rig, 4)])
            {
                Rlgl.SetVertexAttribute(attribute, size, MeshStore.Float, false, sizeof(Corner), at);
                Rlgl.EnableVertexAttribute(attribute);
                at += size * sizeof(float);
            }
            Rlgl.DrawVertexArrayElements(0, Math.Min(count - drawn, MostAtOnce) * 6, null);
        }
    }
}
