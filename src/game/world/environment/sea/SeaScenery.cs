using System.Collections.Concurrent;

namespace Brinefang;

/// <summary>
/// Shows the main sea around the camera: ground in tiles that are made when the camera comes near, ridges far behind,
/// the water's surface, open water and sky.
/// </summary>
public sealed class SeaScenery : Component
{
    const float Ahead = 70;          // units around the picture where tiles are made in advance

    public SeaLook? m_look;

    /// <summary>A small sea of its own, for menus; without one it shows that of the run.</summary>
    public SeaPlan? m_plan;

    readonly Dictionary<(int Column, int Row), Task<Tile>> tiles = [];
    readonly HashSet<(int Column, int Row)> shown = [];
    readonly ConcurrentBag<GroundMesher> meshers = [];
    readonly Mesh halo = SeaBackdrop.Square();
    Material ground = null!, plants = null!, halos = null!;
    SeaMap map = null!;
    GroundPalette palette = null!;
    SeaPlanter planter = null!;
    Range shownLast, madeLast;
    float fineness;
    SeaBackdrop backdrop = null!;

    readonly record struct Tile(Mesh? Ground, List<Planted> Planted);

    protected override void OnStart()
    {
        map = m_plan is null ? SeaMap.Current! : new SeaMap(m_plan);
        (ground, plants, halos) = (SeaBackdrop.Material("Ground"), SeaBackdrop.Material("Plants"), SeaBackdrop.Material("Halos"));
        var grounds = Content.Load<SeaGrounds>("sea/grounds") ?? new SeaGrounds();
        palette = new GroundPalette(map, grounds.kinds);
        planter = new SeaPlanter(map, grounds, Device.Tier == DeviceTier.Low ? 0.55f : 1);
        fineness = Device.Tier == DeviceTier.Low ? 2.5f : 1.5f;
        Drawing.Globals.Set("_InSea", 1);
        Drawing.Globals.SetKeyword("LOW_DETAIL", Device.Tier == DeviceTier.Low);
        Drawing.Globals.Set("rockTexture", SeaTextures.Rock());
        Drawing.Globals.Set("causticTexture", SeaTextures.Caustics());
        AddFarGround();
        foreach (var landmark in map.Plan.landmarks) Add(landmark);
        backdrop = new SceneObject("Backdrop", Object).Add<SeaBackdrop>();
        if (m_look is not null) Show(m_look);
    }

    /// <summary>Colours everything.</summary>
    void Show(SeaLook look)
    {
        var values = Drawing.Globals;
        values.Set("m_waterLevelFogColor", look.m_waterLevelFogColor);
        values.Set("m_waterMediumFogColor", look.m_waterMediumFogColor);
        values.Set("m_waterDeeperFogColor", look.m_waterDeeperFogColor);
        values.Set("m_deepSeaFogColor", look.m_deepSeaFogColor);
        values.Set("m_fogStart", look.m_fogStart);
        backdrop.Show(look);
    }

    protected override void OnDestroy() => Drawing.Globals.Set("_InSea", 0);

    /// <summary>Moves the camera to a place by its name, or to a point like "12,-30"; ":50" behind it is the distance.</summary>
    public static void LookAt(string place)
    {
        var parts = place.Split(':');
        var distance = parts.Length > 1 && float.TryParse(parts[1], out var given) ? given : 34;
        var point = parts[0].Split(',');
        if (SeaMap.Current?.Place(parts[0]) is { } known) Move(known.start);
        else if (point.Length == 2 && float.TryParse(point[0], out var x) && float.TryParse(point[1], out var y)) Move(new Vector2(x, y));
        else Log.Warning($"There is no place \"{place}\" in the sea");

        void Move(Vector2 to) => Camera.Main!.Transform.Position = new Vector3(to, -distance);
    }

    protected override void OnLateUpdate()
    {
        var camera = Camera.Main;
        if (!camera) return;
        var view = camera.VisibleAt(GroundMesher.Back);
        ShowAll(new Range(view));
        MakeOne(new Range(view.Grown(Ahead)));
    }

    /// <summary>Tiles from the lower left one to the upper right one.</summary>
    readonly record struct Range(int Left, int Bottom, int Right, int Top)
    {
        public Range(Bounds area) : this(Index(area.Min.X), Index(area.Min.Y), Index(area.Max.X), Index(area.Max.Y)) { }

        static int Index(float at) => (int)MathF.Floor(at / GroundMesher.Tile);
    }

    void ShowAll(Range seen)
    {
        if (seen == shownLast) return;
        shownLast = seen;
        for (var row = seen.Bottom; row <= seen.Top; row++)   // all at once, on several threads
            for (var column = seen.Left; column <= seen.Right; column++) Make((column, row));
        for (var row = seen.Bottom; row <= seen.Top; row++)
            for (var column = seen.Left; column <= seen.Right; column++)
                if (shown.Add((column, row))) Add(Make((column, row)).Result);
    }

    /// <summary>The next missing tile around the picture, so that none has to be waited for later.</summary>
    void MakeOne(Range around)
    {
        if (around == madeLast) return;
        for (var row = around.Bottom; row <= around.Top; row++)
            for (var column = around.Left; column <= around.Right; column++)
            {
                if (tiles.ContainsKey((column, row))) continue;
                Make((column, row));
                return;
            }
        madeLast = around;
    }

    Task<Tile> Make((int Column, int Row) at)
    {
        if (tiles.TryGetValue(at, out var known)) return known;
        return tiles[at] = Task.Run(() =>
        {
            if (!meshers.TryTake(out var mesher)) mesher = new GroundMesher(map, palette, fineness);
            var mesh = mesher.Build(at.Column * GroundMesher.Tile, at.Row * GroundMesher.Tile);
            meshers.Add(mesher);
            return new Tile(mesh, mesh is null ? [] : planter.Plant(mesh));
        });
    }

    void Add(Tile tile)
    {
        if (tile.Ground is null) return;
        Add(tile.Ground, ground);
        Add(tile.Planted);
    }

    void Add(List<Planted> all)
    {
        var (things, lights) = (Scatter("Plants", plants), Scatter("Halos", halos));
        foreach (var planted in all)
        {
            things.Add(planted.Model, planted.World, planted.Tint);
            if (planted.Halo.A > 0) lights.Add(halo, planted.HaloWorld, planted.Halo.Vector);
        }
    }

    Scatter Scatter(string name, Material material)
    {
        var scatter = new SceneObject(name, Object).Add<Scatter>();
        scatter.Material = material;
        return scatter;
    }

    void AddFarGround()
    {
        var far = SeaBackdrop.Material("FarGround");
        foreach (var mesh in FarGround.Build(map))
        {
            Add(mesh, far);
            if (mesh.Bounds.Min.Z < FarGround.Nearest) Add(planter.PlantCrest(mesh));
        }
    }

    void Add(SeaLandmark landmark)
    {
        if (landmark.model is not { } model) return;
        var renderer = Add(model, plants);
        var at = landmark.at;
        if (landmark.onGround) at.Y += map.FloorBelow(at.X, map.Plan.top);
        renderer.Transform.SetPose(at, Maths.FromEuler(landmark.turn));
        renderer.Transform.LocalScale = new Vector3(landmark.scale);
        renderer.tint = landmark.color.WithAlpha(palette.Daylight(at.X, at.Y + 4)).Vector;
        if (landmark.floats) renderer.Add<Afloat>();
    }

    MeshRenderer Add(Mesh mesh, Material material)
    {
        var renderer = new SceneObject(mesh.Name, Object).Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterial = material;
        return renderer;
    }
}
