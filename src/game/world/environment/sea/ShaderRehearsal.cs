namespace Brinefang;

/// <summary>
/// Shows what a run may bring later for the first time, behind the loading screen. Drivers make a shader ready when something
/// is drawn with it, and the game would halt for that.
/// </summary>
public sealed class ShaderRehearsal : Component
{
    const float Distance = 12;   // from the camera

    readonly Mesh sample = new Mesh
    {
        Name = "sample",
        Positions = [new(-2, -2, 0), new(0, 2, 0), new(2, -2, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Triangles = [0, 1, 2],
        Skin = new Texture { Name = "sample", Width = 4, Height = 4, Pixels = new byte[4 * 4 * 4] },
    }.Finish();

    readonly Queue<Material> toShow = new();

    protected override void OnCreate()
    {
        foreach (var name in (ReadOnlySpan<string>)["creature", "background_fish", "walls/rock", "shield"])
            if (Content.Load<Material>($"materials/{name}") is { } material) toShow.Enqueue(material);
        var (fading, glass) = (new Material(), new Material { Blend = Blend.Alpha, WritesDepth = false });
        fading.Values.Set("_Alpha", 0.5f);
        toShow.Enqueue(fading);
        toShow.Enqueue(glass);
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
        if (!toShow.TryDequeue(out var next)) return;
        var renderer = new SceneObject(next.Name, Object).Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (sample, next);
    }
}
