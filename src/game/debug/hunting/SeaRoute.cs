namespace Brinefang;

/// <summary>Finds ways through the water of the main sea: around rocks, and in and out of its caves.</summary>
public sealed class SeaRoute(SeaMap map)
{
    const float Cell = 4;             // units between two points of a way
    const float Room = 2;             // units of water that a shark needs around it
    const float NarrowCost = 2;       // a cell without a hand's breadth to spare is so much longer

    static readonly (int X, int Y)[] Steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly int columns = (int)((map.Plan.right - map.Plan.left) / Cell) + 1;
    readonly int rows = (int)(-map.Plan.bottom / Cell);
    readonly Dictionary<int, (float Length, int Before)> reached = [];
    readonly PriorityQueue<int, float> open = new();

    /// <summary>The points to swim to one after another; none if there is no way.</summary>
    public List<Vector2> Find(Vector2 from, Vector2 to)
    {
        reached.Clear();
        open.Clear();
        var (start, goal) = (CellAt(from), CellAt(to));
        reached[start] = (0, start);
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var cell, out _))
        {
            if (cell == goal) return WayTo(goal, to);
            foreach (var (x, y) in Steps) Try(cell, cell % columns + x, cell / columns + y, to);
        }
        return [];
    }

    /// <summary>Nothing solid comes near the straight line.</summary>
    public bool IsFree(Vector2 from, Vector2 to, float room = Room)
    {
        const float LeastStep = 0.5f;
        var length = Vector2.Distance(from, to);
        for (var along = 0f; along < length;)
        {
            var at = Vector2.Lerp(from, to, along / length);
            var spare = map.Clearance(at.X, at.Y) - room;
            if (spare < 0 && along > room) return false;   // it may be close to a wall already
            along += MathF.Max(spare, LeastStep);
        }
        return true;
    }

    void Try(int from, int x, int y, Vector2 goal)
    {
        if (x < 0 || y < 0 || x >= columns || y >= rows) return;
        var place = PlaceOf(x, y);
        var spare = map.Clearance(place.X, place.Y) - Room;
        if (spare < 0) return;
        var step = Vector2.Distance(PlaceOf(from % columns, from / columns), place) * (spare < Room ? NarrowCost : 1);
        var (cell, length) = (y * columns + x, reached[from].Length + step);
        if (reached.TryGetValue(cell, out var known) && known.Length <= length) return;
        reached[cell] = (length, from);
        open.Enqueue(cell, length + Vector2.Distance(place, goal));
    }

    List<Vector2> WayTo(int goal, Vector2 end)
    {
        var way = new List<Vector2> { end };
        for (var cell = goal; reached[cell].Before != cell; cell = reached[cell].Before) way.Add(PlaceOf(cell % columns, cell / columns));
        way.Reverse();
        return way;
    }

    int CellAt(Vector2 place)
    {
        var x = Math.Clamp((int)MathF.Round((place.X - map.Plan.left) / Cell), 0, columns - 1);
        var y = Math.Clamp((int)MathF.Round(-place.Y / Cell) - 1, 0, rows - 1);
        return y * columns + x;
    }

    Vector2 PlaceOf(int x, int y) => new(map.Plan.left + x * Cell, -(y + 1) * Cell);
}
