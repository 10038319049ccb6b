namespace Brinefang;

/// <summary>What follows the camera: the water's surface, specks in the water, and behind all else open water and sky.</summary>
public sealed class SeaBackdrop : Component
{
    const int PieceWidth = 192, FramesToShowAll = 20;
    const float DeepestWave = 1.3f;   // with its foam
    const float FarthestRidge = 120, DeepRidges = -110;   // z, and y below which their veins glow

    Material sky = null!, water = null!;
    SceneObject behind = null!;
    int framesToShowAll = FramesToShowAll;

    protected override void OnCreate()
    {
        behind = Add("Sky", sky = Material("Background"), Grid());
        behind.Add<SkyPlane>().m_underwaterUScrollRate = 0.0001f;
        water = Material("Water");
        var first = AddWater("Water", 0, null);
        AddWater("Water beside", PieceWidth, first);
        AddSpecks();
        if (LoadingScreenManager.Instance) new SceneObject("Rehearsal", Object).Add<ShaderRehearsal>();
    }

    /// <summary>Fine waves need points close to each other; weak devices get coarse ones.</summary>
    Water AddWater(string name, float x, Water? copyFrom)
    {
        var coarse = Device.Tier == DeviceTier.Low;
        var piece = Add(name, water);
        piece.Transform.Position = new Vector3(x, GameLogic.WaterHeight, 0);
        piece.SetActive(false);
        var surface = piece.Add<Water>();
        surface.CellSpacing = coarse ? 3 : 1;
        surface.NumVertsPerRow = PieceWidth / surface.CellSpacing + 1;
        surface.NumVertsPerCol = coarse ? 8 : 22;
        surface.copyFrom = copyFrom;
        piece.SetActive(true);
        return surface;
    }

    void AddSpecks()
    {
        var material = Material("Motes");
        material.Values.Set("_MainTex", SeaTextures.Specks());
        var field = new SceneObject("Specks", Object).Add<VelkParticles>();
        (field._Material, field._AtlasName) = (material, "sea/specks");
        field._Quality = Device.Tier == DeviceTier.Low
            ? VelkParticles.eVelkParticleQualityLevel.eLowQuality : VelkParticles.eVelkParticleQualityLevel.eHighQuality;
        (field._LowerWorldX, field._UpperWorldX, field._LowerWorldY, field._UpperWorldY) = (-60, 60, -40, 40);
        (field._PlanktonCountLowQuiality, field._PlanktonCountHighQuality, field._BubblesCountLowQuality, field._BubblesCountHighQuality) = (160, 420, 12, 40);
        (field._PlanktonSizeLowerLimit, field._PlanktonSizeUpperLimit, field._PlanktonLowerZLimit, field._PlanktonUpperZLimit) = (0.07f, 0.18f, -6, 20);
        (field._BubblesSizeLowerLimit, field._BubblesSizeUpperLimit, field._BubblesLowerZLimit, field._BubblesUpperZLimit) = (0.12f, 0.34f, 2, 20);
    }

    /// <summary>One of `content/materials/sea/`.</summary>
    public static Material Material(string name) => Content.Load<Material>($"materials/sea/{name}") ?? new Material();

    public void Show(SeaLook look)
    {
        Set(sky.Values, look.m_background, look.m_background, 0);
        Set(water.Values, look.m_water, look.m_water, 0);
    }

    /// <summary>A picture that turns into another one.</summary>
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
        behind.Transform.Position = camera.Transform.Position + camera.Transform.Forward * 10;
        LeaveOut(camera);
    }

    /// <summary>
    /// What costs much and can't be seen from here. At first nothing, and then even pictures blend as at dusk, so that all of
    /// it is ready before the player plays.
    /// </summary>
    void LeaveOut(Camera camera)
    {
        var all = framesToShowAll > 0;
        if (all)
            foreach (var one in (ReadOnlySpan<Material>)[sky, water]) one.Values.Set("_BlendValue", framesToShowAll > FramesToShowAll / 2 ? 0.5f : 0);
        framesToShowAll--;
        sky.Values.SetKeyword("SKY_IN_SIGHT", all || camera.VisibleAt().Max.Y > GameLogic.WaterHeight - DeepestWave);
        Drawing.Globals.SetKeyword("LIGHTS_IN_THE_DARK", all || IsMoonlit || camera.VisibleAt(FarthestRidge).Min.Y < DeepRidges);
    }

    /// <summary>The same as the shaders' `night()`.</summary>
    static bool IsMoonlit
    {
        get
        {
            var water = Drawing.Globals.Vector("m_waterLevelFogColor");
            return MathF.Max(water.X, MathF.Max(water.Y, water.Z)) < 0.78f;
        }
    }

    SceneObject Add(string name, Material material, Mesh? mesh = null)
    {
        var part = new SceneObject(name, Object) { Layer = Layers.Named("Backdrop") };
        var renderer = part.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterial = material;
        return part;
    }

    /// <summary>The same square in many parts, for what is lit point by point.</summary>
    static Mesh Grid()
    {
        const int columns = 65, rows = 19;   // beams stand upright, nearly
        var points = new Vector3[columns * rows];
        for (var i = 0; i < points.Length; i++) points[i] = new(i % columns * 2f / (columns - 1) - 1, 1 - i / columns * 2f / (rows - 1), 0);
        return new Mesh { Positions = points, Normals = new Vector3[points.Length], Triangles = Mesh.Rows(columns, rows) }.Finish();
    }

    public static Mesh Square() => new Mesh
    {
        Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)],
        Normals = new Vector3[4],
        Triangles = [0, 1, 2, 0, 2, 3],
    }.Finish();
}
