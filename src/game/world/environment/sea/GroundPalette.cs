namespace Brinefang;

/// <summary>Colours of the ground: by place, by the way a surface faces, and by how much daylight gets there.</summary>
public sealed class GroundPalette
{
    const float Cell = 8;

    readonly SeaMap map;
    readonly int columns, rows;
    readonly float left, bottom;
    readonly GroundColors[] colors;
    readonly float[] daylight;
    readonly SeaNoise noise;

    public GroundPalette(SeaMap map, IReadOnlyDictionary<string, GroundColors> grounds)
    {
        this.map = map;
        noise = new SeaNoise(map.Plan.seed + 2);
        (left, bottom) = (map.Ground.Left, map.Ground.Bottom);
        columns = (int)(map.Ground.Columns * ClearanceGrid.Cell / Cell) + 1;
        rows = (int)(map.Ground.Rows * ClearanceGrid.Cell / Cell) + 1;
        colors = new GroundColors[columns * rows];
        daylight = new float[columns * rows];
        for (var i = 0; i < colors.Length; i++)
        {
            float x = left + i % columns * Cell, y = bottom + i / columns * Cell;
            var place = map.PlaceAt(x + noise.At(x / 20, y / 20) * 14, y + noise.At(y / 20, x / 20) * 10);
            colors[i] = grounds.TryGetValue(place.ground, out var known) ? known : new GroundColors();
        }
        SpreadDaylight();
    }

    /// <summary>Daylight from 0 in closed caves to 1 under open sky, whatever the depth.</summary>
    public float Daylight(float x, float y) => Read(x, y, i => daylight[i]);

    /// <summary>The surface's own colour; its opacity is the daylight that reaches it.</summary>
    public Color At(Vector3 position, Vector3 normal)
    {
        var (x, y) = (position.X, position.Y);
        var up = Math.Clamp(normal.Y * 1.6f - 0.25f + noise.At(x / 5, y / 5) * 0.35f, 0, 1);
        var inside = Math.Clamp(-map.Clearance(x, y) / 16, 0, 1);
        var top = Read(x, y, i => colors[i].top);
        var side = Read(x, y, i => colors[i].side);
        var patch = 1 + 0.16f * noise.Layers(x / 14 + position.Z / 9, y / 10, 2);
        var color = Color.Lerp(side, top, up) * (patch * (1 - 0.55f * inside));
        return color.WithAlpha(Daylight(x, y + 3));
    }

    /// <summary>Light falls from the sky and spreads a little sideways on its way down.</summary>
    void SpreadDaylight()
    {
        for (var row = rows - 1; row >= 0; row--)
            for (var column = 0; column < columns; column++)
            {
                float above = row == rows - 1 ? 1 : Above(column, row);
                var room = map.Clearance(left + column * Cell, bottom + row * Cell);
                daylight[row * columns + column] = above * Math.Clamp(0.75f + room / 8, 0, 1);
            }

        float Above(int column, int row)
        {
            var at = (row + 1) * columns;
            int before = Math.Max(0, column - 1), after = Math.Min(columns - 1, column + 1);
            return daylight[at + column] * 0.5f + (daylight[at + before] + daylight[at + after]) * 0.25f;
        }
    }

    (int At, float Across, float Up) Find(float x, float y)
    {
        var gridX = Math.Clamp((x - left) / Cell, 0, columns - 1.001f);
        var gridY = Math.Clamp((y - bottom) / Cell, 0, rows - 1.001f);
        return ((int)gridY * columns + (int)gridX, gridX - (int)gridX, gridY - (int)gridY);
    }

    float Read(float x, float y, Func<int, float> value)
    {
        var (at, across, up) = Find(x, y);
        return Maths.Lerp(Maths.Lerp(value(at), value(at + 1), across), Maths.Lerp(value(at + columns), value(at + columns + 1), across), up);
    }

    Color Read(float x, float y, Func<int, Color> value)
    {
        var (at, across, up) = Find(x, y);
        return Color.Lerp(Color.Lerp(value(at), value(at + 1), across), Color.Lerp(value(at + columns), value(at + columns + 1), across), up);
    }
}

/// <summary>The colours of one kind of ground in `content/sea/grounds.json`.</summary>
public sealed class GroundColors
{
    /// <summary>Of surfaces that face up, and of walls and ceilings.</summary>
    public Color top = new(0.85f, 0.78f, 0.58f), side = new(0.42f, 0.38f, 0.36f);
}
