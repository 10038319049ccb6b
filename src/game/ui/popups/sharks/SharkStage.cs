namespace Brinefang;

/// <summary>Shows a shark in 3D over the UI, where a part of the screen leaves room for it.</summary>
public sealed class SharkStage : Component
{
    const float SecondsToGrow = 0.5f;

    public Camera m_camera = null!;

    /// <summary>Ahead of the camera.</summary>
    public SceneObject m_stage = null!;

    /// <summary>The camera sees this layer only, and no other camera does.</summary>
    public int m_layer = 5;

    UiRect room = null!;
    UiCanvas canvas = null!;
    float size = 1;
    Tween? growing;

    public void Show(SharkType shark, UiRect place)
    {
        room = place;
        canvas = place.GetInParents<UiCanvas>()!;
        var body = Content.Load<SceneObject>($"Prefabs/Sharks/PF_PlayerShark{shark}") is { } own ? own.Child("Body") : null;
        if (!body) body = Content.Load<SceneObject>("Prefabs/Sharks/shark")!.Child("Body")!;
        var model = body.Instantiate(m_stage);
        var skin = model.Get<MeshRenderer>()!;
        skin.Mesh ??= Content.Load<Mesh>($"models/sharks/{shark}");
        if (skin.Mesh is { } mesh) model.Transform.LocalScale = new Vector3(1 / mesh.Bounds.Size.X);
        if (model.Get<Animation>() is { } animation) animation.Play("swim");
        SetLayer(model);
        Place();
    }

    void SetLayer(SceneObject part)
    {
        part.Layer = m_layer;
        foreach (var child in part.Children) SetLayer(child);
    }

    /// <summary>As a share of the room's width.</summary>
    public void SetSize(float share, bool animated)
    {
        growing?.Kill();
        if (animated) growing = Tween.Between(this, size, share, SecondsToGrow, value => size = value).Eased(Ease.OutBack);
        else size = share;
    }

    protected override void OnUpdate() => Place();

    void Place()
    {
        var distance = m_stage.Transform.LocalPosition.Z;
        var centre = canvas.ToScreen(room.Centre);
        var width = room.Width / canvas.UnitsPerPixel / m_camera.PixelSize.X * 2 * m_camera.Slope.X * distance;
        m_stage.Transform.Position = m_camera.ScreenToWorld(new Vector3(centre, distance));
        m_stage.Transform.LocalScale = new Vector3(width * size);
        m_stage.Transform.LocalRotation = Maths.FromEuler(0, 180 + 20 * MathF.Sin(Clock.RealTime * 0.8f), 3 * MathF.Sin(Clock.RealTime));
    }
}
