namespace Brinefang;

/// <summary>Colours of the ground: by place, by the way a surface faces, and by how much daylight gets there.</summary>
public sealed class GroundPalette
{
    const float Cell = 8;
    static readonly Vector4 Mossy = new(0.86f, 1.06f, 0.88f, 1), Rosy = new(1.12f, 0.95f, 1, 1);   // of walls
    static readonly Vector4 Redder = new(3, 0.6f, 1.2f, 1), Greener = new(0.4f, 1.7f, 1, 1);

    readonly SeaMap map;
    readonly int columns, rows;
    readonly float left, bottom;
    readonly Vector4[] tops, sides, glows;   // opacity of `tops` is the daylight
    readonly SeaNoise noise;

    public GroundPalette(SeaMap map, IReadOnlyDictionary<string, GroundLook> grounds)
    {
        this.map = map;
        noise = new SeaNoise(map.Plan.seed + 2);
        (left, bottom) = (map.Ground.Left, map.Ground.Bottom);
        columns = (int)(map.Ground.Columns * ClearanceGrid.Cell / Cell) + 1;
        rows = (int)(map.Ground.Rows * ClearanceGrid.Cell / Cell) + 1;
        (tops, sides, glows) = (new Vector4[columns * rows], new Vector4[columns * rows], new Vector4[columns * rows]);
        for (var i = 0; i < tops.Length; i++)
        {
            float x = left + i % columns * Cell, y = bottom + i / columns * Cell;
            var place = map.PlaceAt(x + noise.At(x / 20, y / 20) * 14, y + noise.At(y / 20, x / 20) * 10);
            var look = grounds.TryGetValue(place.ground, out var known) ? known : new GroundLook();
            (tops[i], sides[i], glows[i]) = (look.top.Vector, look.side.Vector, look.glow.Vector);
        }
        SpreadDaylight();
    }

    /// <summary>Daylight from 0 in closed caves to 1 under open sky, whatever the depth.</summary>
    public float Daylight(float x, float y) => Read(tops, x, y).W;

    /// <summary>What shines from cracks, here and there, and now more violet, now more green.</summary>
    public Vector4 Glow(float x, float y) =>
        Read(glows, x, y) * Vector4.Lerp(Greener, Redder, 0.5f + noise.At(y / 33, x / 37)) * Math.Clamp(0.6f + noise.At(x / 21, y / 17) * 1.8f, 0, 1.3f);

    /// <summary>The surface's own colour; its opacity is the daylight that reaches it.</summary>
    /// <param name="clearance">Of the outline there.</param>
    public Color At(Vector3 position, Vector3 normal, float clearance)
    {
        var (x, y) = (position.X, position.Y);
        var up = Math.Clamp(normal.Y * 1.6f - 0.25f + noise.At(x / 5, y / 5) * 0.35f, 0, 1);
        var inside = Math.Clamp(-clearance / 16, 0, 1);
        var patch = 1 + 0.26f * noise.At(x / 14 + position.Z / 9, y / 10);
        var top = Read(tops, x, y + 3);
        var growth = Vector4.Lerp(Mossy, Rosy, Math.Clamp(0.5f + 1.2f * noise.At(x / 11 + position.Z / 7, y / 9), 0, 1));
        var color = Vector4.Lerp(Read(sides, x, y) * growth, top, up) * (patch * (1 - 0.55f * inside));
        return new Color(color.X, color.Y, color.Z, top.W);
    }

    /// <summary>Light falls from the sky and spreads a little sideways on its way down.</summary>
    void SpreadDaylight()
    {
        for (var i = tops.Length - 1; i >= 0; i--)
        {
            int column = i % columns, row = i / columns;
            var above = row == rows - 1 ? 1 : Above(i + columns, column);
            var room = map.Clearance(left + column * Cell, bottom + row * Cell);
            tops[i].W = above * Math.Clamp(0.75f + room / 8, 0, 1);
        }

        float Above(int at, int column) =>
            tops[at].W * 0.5f + (tops[column == 0 ? at : at - 1].W + tops[column == columns - 1 ? at : at + 1].W) * 0.25f;
    }

    Vector4 Read(Vector4[] from, float x, float y)
    {
        var gridX = Math.Clamp((x - left) / Cell, 0, columns - 1.001f);
        var gridY = Math.Clamp((y - bottom) / Cell, 0, rows - 1.001f);
        int column = (int)gridX, row = (int)gridY, at = row * columns + column;
        return Vector4.Lerp(Vector4.Lerp(from[at], from[at + 1], gridX - column),
            Vector4.Lerp(from[at + columns], from[at + columns + 1], gridX - column), gridY - row);
    }
}
