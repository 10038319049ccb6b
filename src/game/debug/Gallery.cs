/*
 * Loads the models once at the start and lays them out as cells in a grid that runs to the right
 * and down from the origin. Every frame it first moves the camera along the rows, then turns and
 * poses each cell and puts its name below it. That order matters, since names are placed by
 * projecting through the camera's new position.
 */
namespace Brinefang;

/// <summary>
/// Shows every model with its name in rows, each as large as its cell and in motion. Arrow keys, the wheel and page keys
/// move along.
/// </summary>
public sealed class Gallery : Component
{
    public string[] m_folders = ["models"];
    public int m_columns = 5;
    public float m_cellWidth = 4, m_cellHeight = 2.8f;
    public float m_rowsPerSecond = 3;
    public UiCanvas? m_names;

    /// <summary>Models that are shown once more for each clip of a table, by their paths: what they can do.</summary>
    public Dictionary<string, ClipSet> m_moves = [];

    readonly Material material = new();
    readonly List<Cell> cells = [];
    Camera view = null!;
    float row;

    sealed record Cell(Transform Place, MeshRenderer Model, UiRect? Name, float Start, bool Moves);

    /// <summary>
    /// Rounds up, so that a last row that isn't full counts: 11 cells in 5 columns make 3 rows.
    /// </summary>
    int Rows => (cells.Count + m_columns - 1) / m_columns;

    /// <summary>Rows that the window shows at once; all columns always fit.</summary>
    float VisibleRows => m_columns * m_cellWidth / view.Aspect / m_cellHeight;

    protected override void OnStart()
    {
        view = Camera.Main!;
        foreach (var folder in m_folders)
            foreach (var path in Content.List(folder))
                if (Content.Load<Mesh>(path) is { } mesh) Add(path[(path.LastIndexOf('/') + 1)..], mesh);
        foreach (var (path, clips) in m_moves)
            foreach (var clip in clips.Clips) Add(clip.Name, Content.Load<Mesh>(path)!, clips);
    }

    void Add(string name, Mesh mesh, ClipSet? clips = null)
    {
        var holder = new SceneObject(name, Object);
        // `cells.Count` is still the index of the new cell here. With the default sizes, index 7
        // is column 2, row 1, and lands at (10, -4.06).
        holder.Transform.LocalPosition =
            new Vector3(cells.Count % m_columns + 0.5f, -(cells.Count / m_columns) - 0.45f, 0) * new Vector3(m_cellWidth, m_cellHeight, 1);
        var size = mesh.Bounds.Size;
        // The smaller ratio wins, so the model keeps its proportions and fits both ways. A 2 by 2
        // model in a default cell gets min(1.68, 0.952) = 0.952.
        holder.Transform.LocalScale = new Vector3(MathF.Min(m_cellWidth * 0.84f / size.X, m_cellHeight * 0.68f / size.Y));

        // The holder takes place, scale and sway, the body the animation, and the model the offset
        // that centres its mesh.
        var body = new SceneObject("Body", holder);
        var model = new SceneObject("Model", body).Add<MeshRenderer>();
        model.Mesh = mesh;
        model.SharedMaterial = material;
        model.Transform.LocalPosition = -mesh.Bounds.Centre;
        // The growing start time puts neighbours out of step with each other.
        cells.Add(new Cell(holder.Transform, model, m_names ? NameBelow(name) : null, cells.Count * 0.37f, clips is not null));
        if (clips is null) return;
        var animation = body.Add<Animation>();
        animation.Clips = clips;
        animation.Play(name);
    }

    UiRect NameBelow(string name)
    {
        var label = new SceneObject(name, m_names!.Object).Add<Label>();
        label.Text = name;
        label.Size = 26;
        label.Rect.SizeDelta = new Vector2(360, 40);
        return label.Rect;
    }

    protected override void OnUpdate()
    {
        MoveAlong();
        foreach (var cell in cells) Show(cell);
    }

    void MoveAlong()
    {
        var way = 0f;
        if (Input.Held(Key.DownArrow)) way += m_rowsPerSecond * Clock.RealDelta;
        if (Input.Held(Key.UpArrow)) way -= m_rowsPerSecond * Clock.RealDelta;
        if (Input.Pressed(Key.PageDown)) way += MathF.Floor(VisibleRows);
        if (Input.Pressed(Key.PageUp)) way -= MathF.Floor(VisibleRows);
        // When all rows fit, the upper limit would be negative and `Math.Clamp` would throw; `Max`
        // keeps it at 0.
        row = Math.Clamp(row + way - Input.Wheel.Y, 0, MathF.Max(Rows - VisibleRows, 0));

        var width = m_columns * m_cellWidth;
        // `row` is the one at the top edge, so the camera aims half a window further down.
        view.Transform.Position = new Vector3(width / 2, -(row + VisibleRows / 2) * m_cellHeight, -width / 2 / view.Slope.X);
    }

    void Show(Cell cell)
    {
        var time = Clock.Time + cell.Start;
        cell.Place.LocalRotation = Maths.FromEuler(0, 28 * MathF.Sin(time * 0.5f), 0);
        // Cells made for a clip are left to their `Animation`.
        if (!cell.Moves) Pose(ref cell.Model.pose, time);
        if (!cell.Name) return;
        var below = view.WorldToViewport(cell.Place.Position - Vector3.UnitY * m_cellHeight * 0.46f);
        // Viewport 0.5 becomes offset 0, the middle; 0.75 becomes a quarter of the canvas to the
        // right.
        cell.Name!.AnchoredPosition = new Vector2(below.X - 0.5f, below.Y - 0.5f) * m_names!.Size;
    }

    /// <summary>Everything that a model can do, one after another.</summary>
    static void Pose(ref Pose pose, float time)
    {
        pose.phase = time * 6;
        pose.height = 0.08f;
        pose.open = Now(0);
        (pose.lookAhead, pose.lookUp) = (MathF.Sin(time * 1.7f), MathF.Sin(time * 2.3f));
        pose.blink = Now(0.5f);
        pose.raise = Now(2.1f);
        pose.swell = Now(4.2f);

        // Stays 0 until the sine passes about 0.53 and holds 1 above about 0.87. A `since` of 2.1
        // delays the move by about 1.9 seconds.
        float Now(float since) => Math.Clamp(MathF.Sin(time * 1.1f - since) * 3 - 1.6f, 0, 1);
    }
}
