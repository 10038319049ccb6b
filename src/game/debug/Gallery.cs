namespace Brinefang;

/// <summary>
/// Shows every model in rows, each as large as its cell and in motion. Arrow keys, the wheel and page keys move along.
/// </summary>
public sealed class Gallery : Component
{
    public string m_folder = "models";
    public int m_columns = 4;
    public float m_cellWidth = 4, m_cellHeight = 2.6f;

    readonly Material material = new();
    readonly List<Cell> cells = [];
    Camera view = null!;
    float row;

    sealed record Cell(string Name, Transform Place, MeshRenderer Model, float Start);

    int Rows => (cells.Count + m_columns - 1) / m_columns;

    /// <summary>Rows that the window shows at once; all columns always fit.</summary>
    float Visible => m_columns * m_cellWidth / view.Aspect / m_cellHeight;

    protected override void OnStart()
    {
        view = Camera.Main!;
        foreach (var path in Content.List(m_folder))
            if (Content.Load<Mesh>(path) is { } mesh) Show(path, mesh);
        row = 0;
    }

    void Show(string path, Mesh mesh)
    {
        var place = new Vector3((cells.Count % m_columns + 0.5f) * m_cellWidth, -(cells.Count / m_columns + 0.5f) * m_cellHeight, 0);
        var holder = new SceneObject(path, Object);
        holder.Transform.LocalPosition = place;
        var size = mesh.Bounds.Size;
        holder.Transform.LocalScale = new Vector3(MathF.Min(m_cellWidth * 0.86f / size.X, m_cellHeight * 0.7f / size.Y));

        var model = new SceneObject("Model", holder).Add<MeshRenderer>();
        model.Mesh = mesh;
        model.SharedMaterial = material;
        model.Transform.LocalPosition = -mesh.Bounds.Centre;
        cells.Add(new Cell(path, holder.Transform, model, cells.Count * 0.37f));
    }

    protected override void OnUpdate()
    {
        Move();
        foreach (var cell in cells) Swim(cell);
    }

    void Move()
    {
        var asked = 0f;
        if (Input.Held(Key.DownArrow)) asked += 3 * Clock.RealDelta;
        if (Input.Held(Key.UpArrow)) asked -= 3 * Clock.RealDelta;
        if (Input.Pressed(Key.PageDown)) asked += MathF.Floor(Visible);
        if (Input.Pressed(Key.PageUp)) asked -= MathF.Floor(Visible);
        asked -= Input.Wheel.Y;
        row = Math.Clamp(row + asked, 0, MathF.Max(Rows - Visible, 0));

        var width = m_columns * m_cellWidth;
        var distance = width / 2 / view.Slope.X;
        view.Transform.Position = new Vector3(width / 2, -(row + Visible / 2) * m_cellHeight, -distance);
    }

    void Swim(Cell cell)
    {
        var time = Clock.Time + cell.Start;
        cell.Place.LocalRotation = Maths.FromEuler(0, 28 * MathF.Sin(time * 0.5f), 0);
        cell.Model.pose.phase = time * 6;
        cell.Model.pose.height = 0.07f;
        cell.Model.pose.open = Math.Clamp(MathF.Sin(time * 1.1f) * 3 - 1.6f, 0, 1);
    }
}
