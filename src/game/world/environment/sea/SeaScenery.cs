namespace Brinefang;

/// <summary>
/// Shows a sea around the camera: ground in tiles that are made when the camera comes near, and ridges far behind. A sea
/// that the camera is not in waits unseen; when the shark is on its way there, everything is put up piece by piece.
/// </summary>
public sealed partial class SeaScenery : Component
{
    const float Ahead = 70;          // units around the picture where tiles are made in advance
    const float Front = -0.5f;       // what stands nearer to the viewer can hide the shark
    const float Back = 24;           // behind it beams of light fall between a thing and the viewer
    const float Beyond = 190;        // the far ground reaches so far beyond the sea's limits
    static readonly Vector3 ArrivalView = new(60, 40, 0);   // units that may be seen to each side of a shark that arrives

    /// <summary>The main sea of a scene has one, and with it water, specks and sky for all others.</summary>
    public SeaLook? m_look;
    public SeaPlan m_plan = new();

    /// <summary>For the sea behind the menus, which comes back after each run: its ground is made only once.</summary>
    public bool m_keepsGround;

    [PerSession] static partial Task<SeaTiles>? Kept { get; set; }

    readonly HashSet<(int Column, int Row)> shown = [];
    readonly Queue<Action> toAdd = new();
    readonly Mesh halo = SeaBackdrop.Square();
    Material ground = null!, plants = null!, plantsInFront = null!, farWrecks = null!, halos = null!;
    SeaMap map = null!;
    Task<SeaTiles>? making;
    SeaTiles.Range shownLast, madeLast;
    SeaBackdrop? backdrop;

    /// <summary>Waits for them if need be.</summary>
    SeaTiles Tiles => making!.Result;

    protected override void OnStart()
    {
        map = m_plan.Map;
        (ground, halos) = (SeaBackdrop.Material("Ground"), SeaBackdrop.Material("Halos"));
        (plants, plantsInFront, farWrecks) = (SeaBackdrop.Material("Plants"), SeaBackdrop.Material("PlantsInFront"), SeaBackdrop.Material("FarWrecks"));
        if (m_look is null) return;
        Drawing.Globals.Set("_InSea", 1);
        PlatformUtils.SetShaderKeywords();
        Drawing.Globals.Set("rockTexture", SeaTextures.Rock);
        Drawing.Globals.Set("causticTexture", SeaTextures.Caustics);
        SeaTextures.Rock.PaintAhead();
        SeaTextures.Caustics.PaintAhead();
        backdrop = new SceneObject("Backdrop", Object).Add<SeaBackdrop>();
        Show(m_look);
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
        backdrop!.Show(look);
    }

    protected override void OnDestroy()
    {
        if (m_look is not null) Drawing.Globals.Set("_InSea", 0);
    }

    /// <summary>Moves the camera to a place by its name, or to a point like "12,-30"; ":50" behind it is the distance.</summary>
    public static void LookAt(string place)
    {
        var parts = place.Split(':');
        var distance = parts.Length > 1 && float.TryParse(parts[1], out var given) ? given : 34;
        var point = parts[0].Split(',');
        var known = Scenes.FindAllByType<SeaGround>().Select(sea => sea.Map.Place(parts[0])).FirstOrDefault(static one => one is not null);
        if (known is not null) Move(known.start);
        else if (point.Length == 2 && float.TryParse(point[0], out var x) && float.TryParse(point[1], out var y)) Move(new Vector2(x, y));
        else Log.Warning($"There is no place \"{place}\" in the sea");

        void Move(Vector2 to) => Camera.Main!.Transform.Position = new Vector3(to, -distance);
    }

    protected override void OnLateUpdate()
    {
        var camera = Camera.Main;
        if (!camera) return;
        var view = camera.VisibleAt(GroundMesher.Back);
        if (view.Max.X > m_plan.left - Beyond && view.Min.X < m_plan.right + Beyond)
        {
            if (making is null) Prepare();   // even its first line makes garbage
            while (toAdd.TryDequeue(out var add)) add();
            ShowAll(new(view));
            MakeOne(new(view.Grown(Ahead)));
        }
        if (AreaTransitionManager.Instance is { } areas && areas.Destination is { } soon && soon.X > m_plan.left && soon.X < m_plan.right)
            ExpectAt(soon);
    }

    /// <summary>Everything but the tiles begins to be made.</summary>
    void Prepare()
    {
        if (making is not null) return;
        var grounds = Content.Load<SeaGrounds>("sea/grounds") ?? new SeaGrounds();
        making = (m_keepsGround ? Kept : null) ?? Task.Run(() => new SeaTiles(map, grounds));
        if (m_keepsGround) Kept = making;
        toAdd.Enqueue(() =>
        {
            var far = SeaBackdrop.Material("FarGround");
            foreach (var ridge in Tiles.FarGround) toAdd.Enqueue(() => Add(ridge, far));
            foreach (var landmark in m_plan.landmarks) toAdd.Enqueue(() => Add(landmark));
        });
    }

    /// <summary>One piece in each frame, as soon as it has been made.</summary>
    void ExpectAt(Vector3 place)
    {
        Prepare();
        if (!making!.IsCompleted) return;
        var around = new SeaTiles.Range(new Bounds(place - ArrivalView, place + ArrivalView));
        foreach (var at in around.All()) Tiles.Make(at);
        if (toAdd.TryDequeue(out var add)) add();
        foreach (var at in around.All())
        {
            if (shown.Contains(at) || !Tiles.Make(at).IsCompleted) continue;
            shown.Add(at);
            Add(Tiles.Make(at).Result, ground);
            return;
        }
    }

    void ShowAll(SeaTiles.Range seen)
    {
        if (seen == shownLast) return;
        shownLast = seen;
        foreach (var at in seen.All()) Tiles.Make(at);   // all at once, on several threads
        foreach (var at in seen.All())
            if (shown.Add(at)) Add(Tiles.Make(at).Result, ground);
    }

    /// <summary>The next missing tile around the picture, so that none has to be waited for later.</summary>
    void MakeOne(SeaTiles.Range around)
    {
        if (around == madeLast) return;
        foreach (var at in around.All())
        {
            if (Tiles.Knows(at)) continue;
            Tiles.Make(at);
            return;
        }
        madeLast = around;
    }

    void Add(SeaTiles.Tile tile, Material material)
    {
        if (tile.Ground is { } mesh) Add(mesh, material).SortOrder = (int)mesh.Bounds.Max.Z;   // near ridges first: what they hide costs nothing
        if (tile.Planted.Count == 0) return;
        var (things, front, lights) = (Scatter("Plants", plants), Scatter("Plants in front", plantsInFront), Scatter("Halos", halos));
        foreach (var planted in tile.Planted)
        {
            (planted.World.Translation.Z < Front ? front : things).Add(planted.Model, planted.World, planted.Tint);
            if (planted.Halo.A > 0) lights.Add(halo, planted.HaloWorld, planted.Halo.Vector);
        }
    }

    Scatter Scatter(string name, Material material)
    {
        var scatter = new SceneObject(name, Object).Add<Scatter>();
        scatter.Material = material;
        return scatter;
    }

    void Add(SeaLandmark landmark)
    {
        if (landmark.model is not { } model) return;
        var renderer = Add(model, landmark.at.Z < Front ? plantsInFront : landmark.at.Z > Back ? farWrecks : plants);
        var at = landmark.at;
        if (landmark.onGround) at.Y += map.FloorBelow(at.X, map.Plan.top);
        renderer.Transform.SetPose(at, Maths.FromEuler(landmark.turn));
        renderer.Transform.LocalScale = new Vector3(landmark.scale);
        renderer.tint = landmark.color.WithAlpha(Tiles.Palette.Daylight(at.X, at.Y + 4)).Vector;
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
