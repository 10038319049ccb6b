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

    PieceList[] cells = [];   // made with the first piece
    PieceList large;
    uint search;

    /// <summary>Everything that was ever here lies inside.</summary>
    Bounds reach;

    public void Put(Piece piece)
    {
        var range = Cover(piece.box);
        if (piece.inGrid && piece.cells == range) return;
        Remove(piece);
        if (!float.IsFinite(piece.box.Size.LengthSquared())) return;   // nobody can meet it there
        piece.cells = range;
        piece.inGrid = true;
        reach = reach.With(piece.box);
        if (range.Count > LargestRange) { large.Add(piece); return; }
        if (cells.Length == 0) cells = new PieceList[Columns * Rows];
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
        if (cells.Length == 0) return;
        var range = Cover(box);
        var (lastX, lastY) = (Math.Min(range.MaxX, range.MinX + Columns - 1), Math.Min(range.MaxY, range.MinY + Rows - 1));
        for (var y = range.MinY; y <= lastY; y++)
            for (var x = range.MinX; x <= lastX; x++) Pick(cells[Index(x, y)], box, found);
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

    /// <summary>Fills the list with all pieces whose boxes a ray crosses.</summary>
    public void Find(Vector3 from, Vector3 direction, float length, List<Piece> found)
    {
        found.Clear();
        search++;
        var ray = new Line(from, direction);
        if (!ray.Crosses(reach, 0, length, out var start, out var end)) return;
        Pick(large, ray, length, found);
        if (cells.Length == 0) return;

        var (first, last) = (from + direction * start, from + direction * end);
        var (x, y) = (Cell(first.X), Cell(first.Y));
        var (lastX, lastY) = (Cell(last.X), Cell(last.Y));
        var (stepX, stepY) = (Math.Sign(lastX - x), Math.Sign(lastY - y));
        var nextX = NextEdge(first.X, direction.X, x, stepX);   // units along the ray
        var nextY = NextEdge(first.Y, direction.Y, y, stepY);
        var (widthX, widthY) = (CellSize / MathF.Abs(direction.X), CellSize / MathF.Abs(direction.Y));
        while (true)
        {
            Pick(cells[Index(x, y)], ray, length, found);
            if (x == lastX && y == lastY) return;
            if (y == lastY || (x != lastX && nextX < nextY)) { x += stepX; nextX += widthX; }
            else { y += stepY; nextY += widthY; }
        }

        static float NextEdge(float from, float way, int cell, int step) =>
            step == 0 ? float.MaxValue : ((step > 0 ? cell + 1 : cell) * CellSize - from) / way;
    }

    void Pick(in PieceList cell, in Line ray, float length, List<Piece> found)
    {
        for (var i = 0; i < cell.Count; i++)
        {
            var piece = cell.Items[i];
            if (piece.seen == search) continue;
            piece.seen = search;
            if (ray.Crosses(piece.box, 0, length, out _, out _)) found.Add(piece);
        }
    }

    static CellRange Cover(in Bounds box) => new(Cell(box.Min.X), Cell(box.Min.Y), Cell(box.Max.X), Cell(box.Max.Y));
    static int Cell(float at) => (int)MathF.Floor(Math.Clamp(at, -1e6f, 1e6f) / CellSize);
    static int Index(int x, int y) => (y & Rows - 1) * Columns + (x & Columns - 1);

    /// <summary>A line, made ready for many boxes.</summary>
    readonly struct Line(Vector3 from, Vector3 direction)
    {
        readonly Vector3 from = from, inverse = Vector3.One / direction;

        /// <summary>Narrows a stretch of the line to what lies inside the box.</summary>
        public bool Crosses(in Bounds box, float start, float end, out float first, out float last)
        {
            var a = (box.Min - from) * inverse;
            var b = (box.Max - from) * inverse;
            // 0 × infinity: the line runs inside the face, which counts as a hit
            var enter = Vector3.MinNumber(a, b);
            var leave = Vector3.MaxNumber(a, b);
            first = MathF.Max(start, MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)));
            last = MathF.Min(end, MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z)));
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
