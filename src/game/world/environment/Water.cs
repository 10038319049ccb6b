/*
 * Builds a flat grid for the water's surface and keeps it near the camera. Build fills the
 * vertices row by row from front to back, and Connect joins them into triangles by the same counts
 * and spacing. Each late update adjusts _Position, the piece's own record of its place, then
 * writes it to the Transform and gives the sea level to the shaders.
 */
namespace Brinefang;

/// <summary>
/// A piece of the water's surface. Two of them leapfrog along with the camera. The shader makes the waves; the mesh says where
/// they begin and which row hangs down at the cut.
/// </summary>
public class Water : Component
{
    const float FirstRow = -3;   // in front of the play plane
    const float FineDepth = 5;

    public sealed class AreaWaterInfo
    {
        public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
        public Texture? m_texture;
    }

    public int NumVertsPerRow = 65, NumVertsPerCol = 8, CellSpacing = 3;

    /// <summary>Another piece whose mesh this one shows too.</summary>
    public Water? copyFrom;
    public List<AreaWaterInfo> m_areaWaterInfos = [];

    Material? m_waterMaterial;
    Vector3 _Position;
    Mesh _Mesh = null!;

    int Width => CellSpacing * (NumVertsPerRow - 1);
    int Depth => CellSpacing * (NumVertsPerCol - 1);

    protected override void OnCreate()
    {
        _Mesh = Build();
        if (Get<MeshRenderer>() is { } renderer) m_waterMaterial = renderer.DrawnMaterial;
    }

    protected override void OnStart()
    {
        _Position = Transform.Position;
        // Meshes are built in OnCreate, so that of copyFrom must have run by now, or there is no
        // mesh to share.
        Get<MeshRenderer>()!.Mesh = copyFrom ? copyFrom._Mesh : _Mesh;
        if (m_areaWaterInfos.Count > 0) AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
    }

    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;

    void HandleCurrentAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change)
    {
        if (m_areaWaterInfos.Find(info => info.m_area == change.NewValue) is { } info) m_waterMaterial?.Values.Set("_MainTex", info.m_texture);
    }

    protected override void OnLateUpdate()
    {
        var camera = Camera.Main;
        if (!camera) return;
        Follow(camera.Transform.Position.X);
        if (_Position.Y != GameLogic.WaterHeight)
        {
            // Has to be worked out before _Position.Y takes the new height, as it needs the
            // difference: a rise from 0 to 0.5 sends 50.
            Drawing.Globals.Set("_WaterPos", _Position.Y + (GameLogic.WaterHeight - _Position.Y) * 100);
            _Position.Y = GameLogic.WaterHeight;
        }
        Transform.Position = _Position;
        Drawing.Globals.Set("seaLevel", _Position.Y);
    }

    /// <summary>Over the neighbour, as often as it takes.</summary>
    void Follow(float x)
    {
        // A jump of two widths passes over a neighbour one width away. With width 192 and the
        // piece at 0, a camera at 200 moves it to 384, where the distance of -184 ends the loop.
        // The width must not be zero, or a loop would never end.
        var width = MathF.Abs(Transform.LocalScale.X) * Width;
        while (x - _Position.X <= -width) _Position.X -= 2 * width;
        while (x - _Position.X >= width) _Position.X += 2 * width;
    }

    Mesh Build()
    {
        int rows = NumVertsPerCol, columns = NumVertsPerRow;
        var positions = new Vector3[rows * columns];
        var colors = new Color[rows * columns];
        var uvs = new Vector2[rows * columns];
        var phase = 0f;
        for (var row = 0; row < rows && FirstRow + row * CellSpacing <= Depth; row++)
        {
            var z = FirstRow + row * CellSpacing;
            for (var column = 0; column < columns; column++)
            {
                var i = row * columns + column;
                positions[i] = new Vector3(column * CellSpacing - Width / 2, 1, z);
                // Green is 0 only in a row less than 1 away from z 0; the default spacing has one
                // at row 1 (-3 + 3). A spacing of 5 gives -3, 2, 7 and marks none.
                colors[i] = new Color(MathF.Sin(phase), MathF.Abs(z) < 1 ? 0 : 1, 1, 0);
                uvs[i] = new Vector2(column, row) * 0.5f;
                phase += 0.01f + Rng.Range(0.01f, 0.02f);
            }
            phase += 0.3f + Rng.Range(0.1f, 1.4f);
        }
        return new Mesh
        {
            Name = "water",
            Positions = positions,
            Normals = new Vector3[positions.Length],
            Colors = colors,
            Uvs = uvs,
            Triangles = Connect(columns, rows),
            Reach = new Bounds(new(-900, -3, FirstRow), new(900, 3, 900)),   // the shader stretches it to the horizon
        }.Finish();
    }

    /// <summary>Waves are small far behind the play plane: there only every second column counts.</summary>
    int[] Connect(int columns, int rows)
    {
        const int Broad = 2;
        // With spacing 3 this is 8 / 3, cut to 2: rows 0 to 2 use every column, later ones every
        // second.
        var fineRows = (int)(FineDepth - FirstRow) / CellSpacing;
        var triangles = new List<int>();
        for (var row = 0; row < rows - 1; row++)
        {
            if (FirstRow + (row + 1) * CellSpacing < 0) continue;   // all rows in front hang down at the same place
            var (step, nextStep) = (StepOf(row), StepOf(row + 1));
            for (var column = 0; column + nextStep < columns; column += nextStep)
            {
                var (low, high) = (row * columns + column, (row + 1) * columns + column);
                // Where a fine row meets a broad one, step is 1 and nextStep 2: two triangles
                // share the point high and a third closes the cell, so no fine vertex is left out
                // and no gap opens.
                for (var i = 0; i < nextStep; i += step) triangles.AddRange([low + i, low + i + step, high]);
                triangles.AddRange([high, low + nextStep, high + nextStep]);
            }
        }
        return [.. triangles];

        // Steps of two reach the last column only if the number of cells is even, as with 65
        // columns; otherwise all rows stay fine.
        int StepOf(int row) => row > fineRows && (columns - 1) % Broad == 0 ? Broad : 1;
    }
}
