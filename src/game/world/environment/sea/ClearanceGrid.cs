namespace Brinefang;

/// <summary>
/// How far the nearest ground is, on a grid: positive in water and air, negative inside the ground. Read between the
/// grid's points it is smooth, so that outlines, meshes and tests of the same place agree.
/// </summary>
public sealed class ClearanceGrid
{
    public const float Cell = 2;
    const float Far = 64;            // nobody asks for more

    readonly float[] values;

    public ClearanceGrid(float left, float bottom, float right, float top)
    {
        Left = left;
        Bottom = bottom;
        Columns = (int)MathF.Ceiling((right - left) / Cell) + 1;
        Rows = (int)MathF.Ceiling((top - bottom) / Cell) + 1;
        values = new float[Columns * Rows];
    }

    public float Left { get; }
    public float Bottom { get; }
    public int Columns { get; }
    public int Rows { get; }

    public ref float this[int column, int row] => ref values[row * Columns + column];

    public float X(int column) => Left + column * Cell;
    public float Y(int row) => Bottom + row * Cell;

    /// <summary>Cubic and a little softer than the stored values.</summary>
    public float At(float x, float y)
    {
        var gridX = Math.Clamp((x - Left) / Cell, 1, Columns - 2.001f);
        var gridY = Math.Clamp((y - Bottom) / Cell, 1, Rows - 2.001f);
        int column = (int)gridX, row = (int)gridY;
        var across = Weights(gridX - column);
        var up = Weights(gridY - row);
        var at = (row - 1) * Columns + column - 1;
        return up.X * Row(at) + up.Y * Row(at + Columns) + up.Z * Row(at + 2 * Columns) + up.W * Row(at + 3 * Columns);

        float Row(int start) => Vector4.Dot(across, new Vector4(values.AsSpan(start, 4)));
    }

    /// <summary>The way to open water, of length 1.</summary>
    public Vector2 Outward(float x, float y)
    {
        const float Step = 0.5f;
        var way = new Vector2(At(x + Step, y) - At(x - Step, y), At(x, y + Step) - At(x, y - Step));
        return Maths.Normalized(way);
    }

    static Vector4 Weights(float t)
    {
        float s = 1 - t, t2 = t * t, t3 = t2 * t;
        return new Vector4(s * s * s, 3 * t3 - 6 * t2 + 4, -3 * t3 + 3 * t2 + 3 * t + 1, t3) / 6;
    }

    /// <summary>Turns any values with the right sign into true distances from the line where they are zero.</summary>
    public void Measure()
    {
        var distance = new float[values.Length];
        Parallel.For(0, Rows, row => { for (var column = 0; column < Columns; column++) distance[row * Columns + column] = FromLine(column, row); });
        Spread(distance);
        for (var i = 0; i < values.Length; i++) values[i] = values[i] < 0 ? -distance[i] : distance[i];
    }

    /// <summary>Exact beside the line, endless elsewhere.</summary>
    float FromLine(int column, int row)
    {
        var own = this[column, row];
        var across = MathF.Min(Cut(own, column - 1, row), Cut(own, column + 1, row));
        var up = MathF.Min(Cut(own, column, row - 1), Cut(own, column, row + 1));
        if (across >= Far && up >= Far) return Far;
        if (across >= Far) return up;
        if (up >= Far) return across;
        return across * up / MathF.Max(0.0001f, MathF.Sqrt(across * across + up * up));
    }

    float Cut(float own, int column, int row)
    {
        if (column < 0 || row < 0 || column >= Columns || row >= Rows) return Far;
        var other = this[column, row];
        return own < 0 == other < 0 ? Far : Cell * own / (own - other);
    }

    /// <summary>Carries distances over the grid from all four corners (fast sweeping).</summary>
    void Spread(float[] distance)
    {
        for (var row = 0; row < Rows; row++) SweepRow(distance, row);
        for (var row = Rows - 1; row >= 0; row--) SweepRow(distance, row);
    }

    void SweepRow(float[] distance, int row)
    {
        var own = distance.AsSpan(row * Columns, Columns);
        var below = row > 0 ? distance.AsSpan((row - 1) * Columns, Columns) : own;
        var above = row < Rows - 1 ? distance.AsSpan((row + 1) * Columns, Columns) : own;
        for (var column = 1; column < own.Length; column++) Reach(ref own[column], own[column - 1], MathF.Min(below[column], above[column]));
        for (var column = own.Length - 2; column >= 0; column--) Reach(ref own[column], own[column + 1], MathF.Min(below[column], above[column]));
    }

    static void Reach(ref float distance, float beside, float next)
    {
        if (MathF.Min(beside, next) >= distance) return;
        var apart = MathF.Abs(beside - next);
        var reached = apart >= Cell
            ? MathF.Min(beside, next) + Cell
            : (beside + next + MathF.Sqrt(2 * Cell * Cell - apart * apart)) / 2;
        if (reached < distance) distance = reached;
    }
}
