namespace Brinefang;

/// <summary>What follows the camera: the water's surface, specks in the water, and behind all else open water and sky.</summary>
public sealed class SeaBackdrop : Component
{
    const float Spacing = 1.5f;      // of the surface's points

    Material sky = null!, water = null!;
    SceneObject behind = null!, surface = null!, motes = null!;

    protected override void OnCreate()
    {
        behind = Add("Sky", Square(), sky = Material("Background"));
        surface = Add("Water", Surface(), water = Material("Water"));
        motes = Add("Motes", Motes(), Material("Motes"));
    }

    /// <summary>One of `content/materials/sea/`.</summary>
    public static Material Material(string name) => Content.Load<Material>($"materials/sea/{name}") ?? new Material();

    public void Show(SeaLook look, SeaLook next, float blend)
    {
        Set(sky.Values, look.m_background, next.m_background, blend);
        Set(water.Values, look.m_water, next.m_water, blend);
    }

    internal static void Set(MaterialValues values, Texture? from, Texture? to, float blend)
    {
        if (values.Texture("_MainTex") != from) values.Set("_MainTex", from);
        if (values.Texture("_NextTex") != to) values.Set("_NextTex", to);
        values.Set("_BlendValue", blend);
    }

    protected override void OnLateUpdate()
    {
        var camera = Camera.Main;
        if (!camera) return;
        var at = camera.Transform.Position;
        behind.Transform.Position = motes.Transform.Position = at + camera.Transform.Forward * 10;
        var level = surface.Transform.Position.Y;   // sinks in some caves
        surface.Transform.Position = new Vector3(MathF.Round(at.X / Spacing) * Spacing, level, 0);
        Drawing.Globals.Set("seaLevel", level);
    }

    SceneObject Add(string name, Mesh mesh, Material material)
    {
        var part = new SceneObject(name, Object);
        var renderer = part.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterial = material;
        return part;
    }

    public static Mesh Square() => new Mesh
    {
        Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)],
        Normals = new Vector3[4],
        Triangles = [0, 1, 2, 0, 2, 3],
    }.Finish();

    /// <summary>Small squares; the shader puts them to their places.</summary>
    static Mesh Motes()
    {
        const int Many = 160;
        var dice = new SeaNoise(77);
        var places = new Vector3[Many].Select((_, i) => new Vector3(dice.Pick(i, 1), dice.Pick(i, 2), dice.Pick(i, 3))).ToArray();
        Vector3[] corners = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)];
        return new Mesh
        {
            Positions = [.. places.SelectMany(_ => corners)],
            Normals = new Vector3[Many * 4],
            Uvs = [.. places.SelectMany(place => Enumerable.Repeat(new Vector2(place.X, place.Y), 4))],
            Colors = [.. places.SelectMany(place => Enumerable.Repeat(new Color(place.Z, 0, 0), 4))],
            Triangles = [.. Enumerable.Range(0, Many).SelectMany(i => (int[])[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3])],
        }.Finish();
    }

    /// <summary>Rows 3 units apart from just before the play plane; the shader stretches them to the horizon.</summary>
    static Mesh Surface()
    {
        const int Columns = 129, Rows = 8;
        var positions = new Vector3[Columns * Rows + 2];
        var triangles = new List<int>();
        for (var i = 0; i < Columns * Rows; i++)
        {
            int column = i % Columns, row = i / Columns;
            positions[i] = new Vector3((column - Columns / 2) * Spacing, 0, row * 3 - 3);
            if (column < Columns - 1 && row < Rows - 1) triangles.AddRange([i, i + Columns, i + Columns + 1, i, i + Columns + 1, i + 1]);
        }
        (positions[^2], positions[^1]) = (new Vector3(-900, -1, -3), new Vector3(900, 1, 900));   // how far it reaches when stretched
        return new Mesh { Name = "water", Positions = positions, Normals = new Vector3[positions.Length], Triangles = [.. triangles] }.Finish();
    }
}
