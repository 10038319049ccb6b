/*
 * Draws the main sea once, at the start, from the data of SeaMap. AddPaper lays one rectangle over
 * the whole plan and has Paint work out the colour of each point of its texture; AddLine then puts
 * a closed line along each outline. Without a map of the main sea nothing is drawn.
 */
namespace Brinefang;

/// <summary>The main sea as a drawing: water by depth, the ground of each place in its colours, and a line around all ground.</summary>
public sealed class MapPicture : Component
{
    const float Pixel = 2;           // units
    const float LineWidth = 2.4f;
    const float Shore = 12;          // width of the ground that has the colours of its place
    const float Depth = 400;         // at which the water is darkest

    public Color m_shallow = new(0.36f, 0.78f, 0.9f), m_deep = new(0.05f, 0.16f, 0.36f),
        m_sky = new(0.75f, 0.9f, 0.97f), m_rock = new(0.3f, 0.29f, 0.38f), m_line = Color.White;
    public Material? m_material;

    protected override void OnStart()
    {
        if (SeaMap.Of(AreaTransitionManager.Area.MainMap) is not { } map) return;
        var plan = map.Plan;
        var (low, size) = (new Vector2(plan.left, plan.bottom), new Vector2(plan.right - plan.left, plan.top - plan.bottom));
        AddPaper(map, low, size);
        foreach (var outline in map.Outlines) AddLine(outline);
    }

    void AddPaper(SeaMap map, Vector2 low, Vector2 size)
    {
        var grounds = (Content.Load<SeaGrounds>("sea/grounds") ?? new SeaGrounds()).kinds;
        var paper = Object.Add<MeshRenderer>();
        // Corners run from low left by way of the top to low right. V is 1 at the bottom, which is
        // why Paint is given 1 - v for the height.
        paper.Mesh = new Mesh
        {
            Positions = [new(low, 0), new(low + new Vector2(0, size.Y), 0), new(low + size, 0), new(low + new Vector2(size.X, 0), 0)],
            Normals = new Vector3[4],
            Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
            Triangles = [0, 1, 2, 0, 2, 3],
        }.Finish();
        paper.SharedMaterial = m_material;
        // One pixel covers 2 units, so a plan 601 units wide gives 300 pixels, the fraction cut
        // off.
        paper.Material.Values.Set("_MainTex", SeaTextures.Paint("map", (int)(size.X / Pixel), (int)(size.Y / Pixel),
            (u, v) => Paint(low.X + u * size.X, low.Y + (1 - v) * size.Y), repeats: false));

        Color Paint(float x, float y)
        {
            var room = map.Clearance(x, y);
            // The root makes the colour change fastest near the surface: at y = -100 it is
            // sqrt(0.25) = 0.5, halfway to m_deep, which is reached at -400.
            if (room >= 0) return y > 0 ? m_sky : Color.Lerp(m_shallow, m_deep, MathF.Sqrt(Math.Clamp(-y / Depth, 0, 1)));
            var ground = grounds.TryGetValue(map.PlaceAt(x, y).ground, out var look) ? look : new GroundLook();
            // Below zero, room tells how far inside the ground the point lies: -3 gives a quarter
            // of the way to m_rock, -12 and beyond pure rock.
            return Color.Lerp(ground.top, m_rock, Math.Clamp(-room / Shore, 0, 1));
        }
    }

    void AddLine(Vector2[] outline)
    {
        var line = new SceneObject("Shore", Object) { Layer = Object.Layer }.Add<LineRenderer>();
        line.Points = [.. outline.Select(point => new Vector3(point, Transform.Position.Z - 1))];
        (line.Closed, line.StartWidth, line.EndWidth, line.Colors) = (true, LineWidth, LineWidth, [m_line]);
    }
}
