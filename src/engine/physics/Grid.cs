using System.Numerics;

namespace Keel;

/// <summary>The cells that a piece touches, both ends included.</summary>
readonly record struct CellRange(int MinX, int MinY, int MaxX, int MaxY)
{
    public long Count => (MaxX - MinX + 1L) * (MaxY - MinY + 1L);
}

/// <summary>
/// Finds pieces by place: square cells in x and y. The game is played in a plane, so depth is left to the boxes. Cells
/// far apart share a list, which the boxes sort out, too.
/// </summary>
sealed class Grid
{
    const float CellSize = 4;   // units; a few times the size of a common fish
    const int Columns = 512, Rows = 128;
    const int LargestRange = 1024;   // cells; what is larger is looked at by every search

    readonly PieceList[] cells = new PieceList[Columns * Rows];
    PieceList large;
    uint search;

    /// <summary>Everything that was ever here lies inside.</summary>
    Bounds reach;

    public void Put(Piece piece)
    {
        var range = Cover(piece.box);
        if (piece.inGrid && piece.cells == range) return;
        Remove(piece);
        piece.cells = range;
        piece.inGrid = true;
        reach = reach.With(piece.box);
        if (range.Count > LargestRange) { large.Add(piece); return; }
        for (var y = range.MinY; y <= range.MaxY; y++)
            for (var x = range.MinX; x <= range.MaxX; x++) cells[Index(x, y)].Add(piece);
    }

    public void Remove(Piece piece)
    {
        if (!piece.inGrid) return;
        piece.inGrid = false;
        var range = piece.cells;
        if (range.Count > LargestRange) { large.Remove(piece); return; }
        for (var y = range.MinY; y <= range.MaxY; y++)
            for (var x = range.MinX; x <= range.MaxX; x++) cells[Index(x, y)].Remove(piece);
    }

    /// <summary>Fills the list with all pieces whose boxes meet this one.</summary>
    public void Find(in Bounds box, List<Piece> found)
    {
        found.Clear();
        search++;
        Pick(large, box, found);
        var range = Cover(box);
        for (var y = range.MinY; y <= range.MaxY; y++)
            for (var x = range.MinX; x <= range.MaxX; x++) Pick(cells[Index(x, y)], box, found);
    }

    void Pick(in PieceList cell, in Bounds box, List<Piece> found)
    {
        for (var i = 0; i < cell.Count; i++)
        {
            var piece = cell.Items[i];
            if (piece.seen == search || !piece.box.Intersects(box)) continue;
            piece.seen = search;
            found.Add(piece);
        }
    }

    /// <summary>How far a ray can go before there is nothing more to hit.</summary>
    public float WayOut(Vector3 from, Vector3 direction)
    {
        var x = direction.X == 0 ? float.MaxValue : ((direction.X > 0 ? reach.Max.X : reach.Min.X) - from.X) / direction.X;
        var y = direction.Y == 0 ? float.MaxValue : ((direction.Y > 0 ? reach.Max.Y : reach.Min.Y) - from.Y) / direction.Y;
        var z = direction.Z == 0 ? float.MaxValue : ((direction.Z > 0 ? reach.Max.Z : reach.Min.Z) - from.Z) / direction.Z;
        return MathF.Min(x, MathF.Min(y, z));
    }

    /// <summary>Fills the list with all pieces whose boxes a line crosses.</summary>
    public void Find(Vector3 from, Vector3 way, List<Piece> found)
    {
        found.Clear();
        search++;
        var line = new Line(from, way);
        Pick(large, line, found);

        var (x, y) = (Cell(from.X), Cell(from.Y));
        var (lastX, lastY) = (Cell(from.X + way.X), Cell(from.Y + way.Y));
        var (stepX, stepY) = (Math.Sign(lastX - x), Math.Sign(lastY - y));
        var nextX = NextEdge(from.X, way.X, x, stepX);   // parts of the way
        var nextY = NextEdge(from.Y, way.Y, y, stepY);
        var (widthX, widthY) = (CellSize / MathF.Abs(way.X), CellSize / MathF.Abs(way.Y));
        while (true)
        {
            Pick(cells[Index(x, y)], line, found);
            if (x == lastX && y == lastY) return;
            if (y == lastY || (x != lastX && nextX < nextY)) { x += stepX; nextX += widthX; }
            else { y += stepY; nextY += widthY; }
        }

        static float NextEdge(float from, float way, int cell, int step) =>
            step == 0 ? float.MaxValue : ((step > 0 ? cell + 1 : cell) * CellSize - from) / way;
    }

    void Pick(in PieceList cell, in Line line, List<Piece> found)
    {
        for (var i = 0; i < cell.Count; i++)
        {
            var piece = cell.Items[i];
            if (piece.seen == search) continue;
            piece.seen = search;
            if (line.Crosses(piece.box)) found.Add(piece);
        }
    }

    static CellRange Cover(in Bounds box) => new(Cell(box.Min.X), Cell(box.Min.Y), Cell(box.Max.X), Cell(box.Max.Y));
    static int Cell(float at) => (int)MathF.Floor(Math.Clamp(at, -1e6f, 1e6f) / CellSize);
    static int Index(int x, int y) => (y & Rows - 1) * Columns + (x & Columns - 1);

    /// <summary>A stretch of a line, made ready for many boxes.</summary>
    readonly struct Line(Vector3 from, Vector3 way)
    {
        readonly Vector3 from = from, inverse = Vector3.One / way;

        public bool Crosses(in Bounds box)
        {
            var a = (box.Min - from) * inverse;
            var b = (box.Max - from) * inverse;
            // 0 × infinity: the line runs inside the face, which counts as a hit
            var enter = Vector3.MinNumber(a, b);
            var leave = Vector3.MaxNumber(a, b);
            var first = MathF.Max(0, MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)));
            var last = MathF.Min(1, MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z)));
            return !(first > last);
        }
    }
}

/// <summary>An unordered list that costs nothing while it is empty.</summary>
struct PieceList
{
    public Piece[] Items;
    public int Count;

    public void Add(Piece piece)
    {
        if (Items is null) Items = new Piece[4];
        else if (Count == Items.Length) Array.Resize(ref Items, Count * 2);
        Items[Count++] = piece;
    }

    public void Remove(Piece piece)
    {
        var at = Array.IndexOf(Items, piece, 0, Count);
        Items[at] = Items[--Count];
        Items[Count] = null!;
    }
}
