using System.Numerics;

namespace Keel;

/// <summary>
/// The root of a layer of UI. It fills the view of its camera whatever the window's shape: one unit of the canvas is one
/// unit of that camera's world, and at least 1920 × 1080 of them are seen. One inside another is a layer of its own.
/// </summary>
public sealed class UiCanvas : UiPart
{
    static readonly List<UiCanvas> Live = [];

    readonly UiPicture picture = new();
    readonly List<Shown> shown = [];
    bool changed = true, treeChanged = true;
    Vector2 size;

    /// <summary>A graphic with what covers or fades it.</summary>
    internal readonly record struct Shown(Graphic Graphic, UiGroup? Group, Mask? Mask);

    /// <summary>All active canvases in the order of drawing: each comes over everything else that its camera draws.</summary>
    public static IReadOnlyList<UiCanvas> All { get { Sort(); return Live; } }

    /// <summary>
    /// An orthographic one, made if there is none. Canvases below and above 3D models have cameras of their own, drawn
    /// before and after that of the models.
    /// </summary>
    [Authored] public Camera? Camera { get; set; }

    /// <summary>Among canvases of the same camera: higher ones cover lower ones.</summary>
    [Authored] public int Order { get; set; }

    /// <summary>The units that are seen in any window; for one in the world, its size.</summary>
    [Authored] public Vector2 Reference { get; set; } = new(1920, 1080);

    /// <summary>A board that stands among the things of the world, before the main camera's eyes. Pointers pass through it.</summary>
    [Authored] public bool InWorld { get; set; }

    /// <summary>In units; more than the reference across or up, as the window's shape wants.</summary>
    public Vector2 Size => InWorld ? Reference : Pixels * UnitsPerPixel;
    public float UnitsPerPixel => Math.Max(Reference.X / Pixels.X, Reference.Y / Pixels.Y);

    /// <summary>What it shows now. Reading it lays out and batches what changed since the last time.</summary>
    public UiPicture Picture
    {
        get
        {
            if (!changed && !picture.Recoloured) return picture;
            UiBatcher.Build(picture, Graphics);
            changed = false;
            return picture;
        }
    }

    /// <summary>From back to front.</summary>
    internal List<Shown> Graphics
    {
        get
        {
            if (!treeChanged) return shown;
            treeChanged = false;
            shown.Clear();
            Collect(Object, null, null);
            return shown;
        }
    }

    Vector2 Pixels => Camera && Camera.target is { } target ? new(target.Width, target.Height) : Device.ScreenSize;

    /// <summary>The point of the canvas's plane under a point of the screen.</summary>
    public Vector3 FromScreen(Vector2 point)
    {
        var eye = Camera ? Camera.Transform.Position : Transform.Position;
        return new(new Vector2(eye.X, eye.Y) + (point - Pixels / 2) * UnitsPerPixel, Transform.Position.Z);
    }

    public Vector2 ToScreen(Vector3 point)
    {
        var eye = Camera ? Camera.Transform.Position : Transform.Position;
        return new Vector2(point.X - eye.X, point.Y - eye.Y) / UnitsPerPixel + Pixels / 2;
    }

    internal override void OnSwitched(bool on)
    {
        if (!on) { Live.Remove(this); return; }
        var outer = Object.Parent is { } parent ? parent.GetInParents<UiCanvas>(inactiveToo: true) : null;
        if (!Camera) Camera = InWorld ? Camera.Main : outer && outer.Camera ? outer.Camera : MakeCamera();
        Live.Add(this);
        TreeChanged();
        FitWindow();
    }

    /// <summary>Counts changes of any canvas; the pointer then looks again at what is under it.</summary>
    internal static int Changes { get; private set; }

    internal void Changed()
    {
        changed = true;
        Changes++;
    }

    internal void TreeChanged()
    {
        treeChanged = true;
        Changed();
    }

    /// <summary>Follows the size of the window.</summary>
    internal static void FitWindows()
    {
        foreach (var canvas in Live) canvas.FitWindow();
    }

    void FitWindow()
    {
        if (size == Size) return;
        size = Size;
        Rect.MarkStale();
        if (!Camera || InWorld) return;
        Camera.Orthographic = true;
        Camera.HalfHeight = size.Y / 2;
    }

    Camera MakeCamera()
    {
        var made = new SceneObject("UICamera", Object).Add<Camera>();
        made.Transform.LocalPosition = new(0, 0, -made.Far / 2);
        made.Order = 100;
        made.Layers = 0;
        made.ClearsColor = false;
        return made;
    }

    void Collect(SceneObject at, UiGroup? group, Mask? mask)
    {
        if (UiRect.Of(at) is { } rect) rect.canvas = this;
        foreach (var component in at.components)
        {
            if (component.Gone) continue;
            if (component is UiGroup own) (own.outer, group) = (group, own);
            else if (component is Mask { Enabled: true } edge) (edge.outer, mask) = (mask, edge);
        }
        foreach (var component in at.components)
            if (component is Graphic { Enabled: true, Gone: false } graphic) shown.Add(new(graphic, group, mask));

        foreach (var child in at.children)
            if (child.ActiveSelf && !child.Get<UiCanvas>()) Collect(child, group, mask);
    }

    /// <summary>By camera, then by order; equals stay in the order of their making.</summary>
    static void Sort()
    {
        for (var i = 1; i < Live.Count; i++)
            for (var k = i; k > 0 && Below(Live[k], Live[k - 1]); k--) (Live[k - 1], Live[k]) = (Live[k], Live[k - 1]);

        static bool Below(UiCanvas a, UiCanvas b)
        {
            var (first, second) = (a.Camera ? a.Camera.Order : 0, b.Camera ? b.Camera.Order : 0);
            return first != second ? first < second : a.Order < b.Order;
        }
    }
}
