namespace Brinefang;

/// <summary>
/// Shows what a run may bring later for the first time, behind the loading screen. Drivers make a shader ready when something
/// is drawn with it, and the game would halt for that.
/// </summary>
public sealed class ShaderRehearsal : Component
{
    const float Distance = 12;   // from the camera

    readonly Mesh bare = NewSample(null), painted = NewSample(new Texture { Name = "sample", Width = 4, Height = 4, Pixels = new byte[4 * 4 * 4] });

    readonly Queue<(Material Material, Mesh Mesh)> toShow = new();
    ParticleSystem particles = null!;

    static Mesh NewSample(Texture? skin) => new Mesh
    {
        Name = "sample",
        Positions = [new(-2, -2, 0), new(0, 2, 0), new(2, -2, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Triangles = [0, 1, 2],
        Skin = skin,
    }.Finish();

    protected override void OnCreate()
    {
        var (fading, glass) = (new Material(), new Material { Blend = Blend.Alpha, WritesDepth = false });
        fading.Values.Set("_Alpha", 0.5f);
        Add(painted, fading, glass, Load("creature"), Load("background_fish"), Load("walls/rock"), Load("sea/FarWrecks"), Load("sea/PlantsInFront"));
        Add(bare, fading, glass, Load("creature"), Load("shield"), Load("sea/PlantsInFront"));
        particles = Object.Add<ParticleSystem>();
        particles.Emission = false;
    }

    static Material Load(string name) => Content.Load<Material>($"materials/{name}") ?? new Material();

    void Add(Mesh mesh, params ReadOnlySpan<Material> materials)
    {
        foreach (var material in materials) toShow.Enqueue((material, mesh));
    }

    /// <summary>One more in each frame, so that the loading bar moves on. All stay until the end: not every frame is drawn.</summary>
    protected override void OnLateUpdate()
    {
        if (!App.paused || !LoadingScreenManager.Instance)
        {
            Object.SetActive(false);
            Destroy(Object);
            return;
        }
        var camera = Camera.Main;
        if (!camera) return;
        Transform.Position = camera.Transform.Position + camera.Transform.Forward * Distance;
        if (particles.Count == 0) particles.Emit(1);
        if (!toShow.TryDequeue(out var next)) return;
        var renderer = new SceneObject(next.Material.Name, Object).Add<MeshRenderer>();
        (renderer.SharedMaterial, renderer.Mesh) = next;
    }
}
