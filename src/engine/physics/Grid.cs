using System.Numerics;
using System.Runtime.Intrinsics;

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
    const int LargestRange = 16384;   // cells, more than any rock has; what is larger is looked at by every search

    // Cells hold slots, and each slot's flat box lies here, close together: most searches end at these.
    readonly List<int> free = [];
    Piece[] pieces = [];
    Vector4[] boxes = [];

    SlotList[] cells = [];   // made with the first piece
    SlotList large;
    uint search;

    /// <summary>Everything that was ever here lies inside.</summary>
    Bounds reach;

    public void Put(Piece piece)
    {
        var range = Cover(piece.box);
        var isPlace = float.IsFinite(piece.box.Size.LengthSquared());   // nobody can meet it elsewhere
        if (isPlace) reach = reach.With(piece.box);
        if (isPlace && piece.slot >= 0 && piece.cells == range) { boxes[piece.slot] = Flat(piece.box); return; }
        Remove(piece);
        if (!isPlace) return;
        var slot = piece.slot = TakeSlot();
        pieces[slot] = piece;
        boxes[slot] = Flat(piece.box);
        piece.cells = range;
        if (range.Count > LargestRange) { large.Add(slot); return; }
        for (var y = range.MinY; y <= range.MaxY; y++)
            for (var x = range.MinX; x <= range.MaxX; x++) cells[Index(x, y)].Add(slot);
    }

    public void Remove(Piece piece)
    {
        var slot = piece.slot;
        if (slot < 0) return;
        piece.slot = -1;
        pieces[slot] = null!;
        free.Add(slot);
        var range = piece.cells;
        if (range.Count > LargestRange) { large.Remove(slot); return; }
        for (var y = range.MinY; y <= range.MaxY; y++)
            for (var x = range.MinX; x <= range.MaxX; x++) cells[Index(x, y)].Remove(slot);
    }

    int TakeSlot()
    {
        if (free.Count == 0)
        {
            var (old, size) = (pieces.Length, Math.Max(64, pieces.Length * 2));
            if (old == 0) cells = new SlotList[Columns * Rows];
            Array.Resize(ref pieces, size);
            Array.Resize(ref boxes, size);
            for (var i = size - 1; i >= old; i--) free.Add(i);
        }
        var slot = free[^1];
        free.RemoveAt(free.Count - 1);
        return slot;
    }

    /// <summary>Width and height of a box, so that two of them meet where each value is at most the other's <see cref="Facing"/>.</summary>
    static Vector4 Flat(in Bounds box) => new(box.Min.X, box.Min.Y, -box.Max.X, -box.Max.Y);
    static Vector4 Facing(in Bounds box) => new(box.Max.X, box.Max.Y, -box.Min.X, -box.Min.Y);

    /// <summary>Fills the list with all pieces whose boxes meet this one, seen from the front.</summary>
    public void Find(in Bounds box, List<Piece> found)
    {
        found.Clear();
        if (cells.Length == 0) return;
        search++;
        var facing = Facing(box);
        Pick(large, facing, found);
        var range = Cover(box);
        var (lastX, lastY) = (Math.Min(range.MaxX, range.MinX + Columns - 1), Math.Min(range.MaxY, range.MinY + Rows - 1));
        for (var y = range.MinY; y <= lastY; y++)
            for (var x = range.MinX; x <= lastX; x++) Pick(cells[Index(x, y)], facing, found);
    }

    void Pick(in SlotList cell, Vector4 facing, List<Piece> found)
    {
        for (var i = 0; i < cell.Count; i++)
        {
            var slot = cell.Slots[i];
            if (!Vector4.LessThanOrEqualAll(boxes[slot], facing)) continue;
            var piece = pieces[slot];
            if (piece.seen == search) continue;
            piece.seen = search;
            found.Add(piece);
        }
    }

    /// <summary>Fills the list with all pieces whose boxes a ray crosses.</summary>
    public void Find(Vector3 from, Vector3 direction, float length, List<Piece> found)
    {
        found.Clear();
        if (cells.Length == 0) return;
        search++;
        var ray = new Line(from, direction);
        if (!ray.Crosses(reach, 0, length, out var start, out var end)) return;
        Pick(large, ray, length, found);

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

    void Pick(in SlotList cell, in Line ray, float length, List<Piece> found)
    {
        for (var i = 0; i < cell.Count; i++)
        {
            var piece = pieces[cell.Slots[i]];
            if (piece.seen == search) continue;
            piece.seen = search;
            if (ray.Crosses(piece.box, 0, length, out _, out _)) found.Add(piece);
        }
    }

    static CellRange Cover(in Bounds box)
    {
        var ends = new Vector4(box.Min.X, box.Min.Y, box.Max.X, box.Max.Y) / CellSize;
        var cells = Vector128.ConvertToInt32(Vector128.Floor(Vector4.Clamp(ends, new(-1e6f), new(1e6f)).AsVector128()));
        return new(cells[0], cells[1], cells[2], cells[3]);
    }

    static int Cell(float at) => (int)MathF.Floor(Math.Clamp(at / CellSize, -1e6f, 1e6f));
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
struct SlotList
{
    public int[] Slots;
    public int Count;

    public void Add(int slot)
    {
        if (Slots is null) Slots = new int[4];
        else if (Count == Slots.Length) Array.Resize(ref Slots, Count * 2);
        Slots[Count++] = slot;
    }

    public void Remove(int slot) => Slots[Array.IndexOf(Slots, slot, 0, Count)] = Slots[--Count];
}
