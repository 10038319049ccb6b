namespace Brinefang;

/// <summary>Shows sharks and things in 3D over the UI, each where a part of the screen leaves room for it.</summary>
public sealed class SharkStage : Component
{
    const string ViewPath = "UIPrefabs/Nested/Nested_results_shark_container";

    public Camera m_camera = null!;

    /// <summary>Ahead of the camera. What is shown keeps its distance.</summary>
    public SceneObject m_stage = null!;

    /// <summary>The camera sees this layer only, and no other camera does.</summary>
    public int m_layer = 5;

    /// <summary>Draws over everything, so it goes when something covers the screen that it belongs to.</summary>
    public static SharkStage Open() => Content.Load<SceneObject>(ViewPath)!.Instantiate().Get<SharkStage>()!;

    /// <summary>As long as the room is wide.</summary>
    public StagedModel Show(SharkType shark, UiRect room) => Place(room, place => Menu_Shark.MakeBody(shark, place, length: 1));

    /// <summary>Dressed in these things of the shop, and as large as the room allows: some hats and flags are tall.</summary>
    public StagedModel Show(SharkType shark, UiRect room, IReadOnlyList<string> outfit) => Place(room, place =>
    {
        var model = Menu_Shark.LoadGuest(King._Instance._SharkStats.GetStats(shark), place, outfit, looksRight: false);
        model.Posed = new(0, -180, 0);   // its place looks around already
        if (model.GetInChildren<PowerDemonstration>() is { } power) power.Object.SetActive(false);
        Fit(model.Object, place.Transform.Position, room.Height / room.Width, ShapeOf);
    });

    /// <summary>A baby shark, or a thing to wear: as large as the room allows, and turned as in its picture.</summary>
    public StagedModel Show(Accessory thing, UiRect room, Vector3 turn) => Place(room, place =>
    {
        var model = (thing.Object.Child("Body") ?? thing.Object).Instantiate(place);
        foreach (var part in model.GetAllInChildren<Component>(inactiveToo: true))
            if (part is not (MeshRenderer or Animation or ModelPoint)) part.Enabled = false;
        if (model.Get<Animation>() is { } animation) animation.Play("swim");
        model.Transform.LocalPosition = Vector3.Zero;
        model.Transform.LocalRotation = Maths.FromEuler(0, 180, 0) * Maths.FromEuler(turn);
        Fit(model, place.Transform.Position, room.Height / room.Width, static part => part.Bounds);
    });

    /// <summary>Its bounds leave room for swimming.</summary>
    static Bounds ShapeOf(MeshRenderer part) => part.Mesh is { } mesh ? mesh.Bounds.Transformed(part.Transform.Matrix) : part.Bounds;

    /// <summary>Its middle comes to `centre`. The width is 1.</summary>
    static void Fit(SceneObject model, Vector3 centre, float height, Func<MeshRenderer, Bounds> sizeOf)
    {
        var parts = model.GetAllInChildren<MeshRenderer>();
        if (parts.Count == 0) return;
        var bounds = parts.Select(sizeOf).Aggregate(static (all, one) => all.With(one));
        var scale = Math.Min(1 / bounds.Size.X, height / bounds.Size.Y);
        model.Transform.LocalScale *= scale;
        model.Transform.LocalPosition = (centre - bounds.Centre) * scale;
    }

    StagedModel Place(UiRect room, Action<SceneObject> fill)
    {
        var place = new SceneObject("Model", m_stage);
        fill(place);
        Util.SetLayerRecursively(place, m_layer);
        var shown = place.Add<StagedModel>();
        shown.Begin(m_camera, room, m_stage.Transform.LocalPosition.Z);
        return shown;
    }
}

/// <summary>Keeps to its room on the screen, grows with it, and looks around a little.</summary>
public sealed class StagedModel : Component
{
    const float SecondsToGrow = 0.5f;

    Camera camera = null!;
    UiRect room = null!;
    UiCanvas canvas = null!;
    float distance;
    float size = 1;
    Tween? growing;

    internal void Begin(Camera seenBy, UiRect place, float ahead)
    {
        (camera, room, canvas, distance) = (seenBy, place, place.GetInParents<UiCanvas>()!, ahead);
        Place();
    }

    /// <summary>From the middle of the room, in its widths.</summary>
    [NotAuthored] public Vector3 Offset;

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
        var centre = canvas.ToScreen(room.Centre);
        var width = room.Width * room.Transform.Scale.X / canvas.UnitsPerPixel / camera.PixelSize.X * 2 * camera.Slope.X * distance;
        Transform.Position = camera.ScreenToWorld(new Vector3(centre, distance)) + Offset * width;
        Transform.LocalScale = new Vector3(width * size);
        Transform.LocalRotation = Maths.FromEuler(0, 180 + 20 * MathF.Sin(Clock.RealTime * 0.8f), 3 * MathF.Sin(Clock.RealTime));
    }
}
