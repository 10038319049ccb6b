using System.Numerics;

namespace Keel;

/// <summary>Anything that is seen in the UI or catches the pointer there.</summary>
public abstract class Graphic : UiPart
{
    internal readonly UiMesh mesh = new();
    Vector2 builtFor = new(-1);

    [Authored] public Color Color { get; set { if (field != value) { field = value; Redraw(); } } } = Color.White;

    /// <summary>Of everything that it draws.</summary>
    [Authored] public float Alpha { get; set { if (field != value) { field = value; TellCanvas(); } } } = 1;

    /// <summary>Over all its colours; controls show their state with it.</summary>
    public Color Tint { get; set { if (field != value) { field = value; TellCanvas(); } } } = Color.White;

    /// <summary>The pointer stops at it; else it passes through to what is behind.</summary>
    [Authored] public bool CatchesPointer { get; set; } = true;

    /// <summary>
    /// Recolours it by values of the shader `ui`: "_ColorMultiply", "_ColorAdd", "_Alpha", "_BrightnessAmount",
    /// "_SaturationAmount" (-1 is grey), "_ContrastAmount", "_ColorRampEnabled" with "_ColorRampTex", "_LateMultiply".
    /// </summary>
    [Authored] public Material? Material { get; set { field = value; TellCanvas(); } }

    /// <summary>Draws its quads into an empty mesh; the rectangle reaches from `corner` over `size`.</summary>
    protected abstract void Draw(UiMesh mesh, Vector2 corner, Vector2 size);

    /// <summary>What it shows has changed.</summary>
    protected void Redraw()
    {
        builtFor = new(-1);
        TellCanvas();
    }

    /// <summary>And with it how much room it needs.</summary>
    protected void ContentChanged()
    {
        Redraw();
        if (Object && Transform.placement is UiRect rect) rect.ContentChanged();
    }

    internal override void OnSwitched(bool on)
    {
        base.OnSwitched(on);
        TellTree();
    }

    /// <summary>Brings the mesh up to date.</summary>
    internal void Refresh()
    {
        var size = Rect.Size;
        if (builtFor == size) return;
        builtFor = size;
        mesh.Clear();
        Draw(mesh, Rect.Corner, size);
    }
}

/// <summary>Shows nothing but catches the pointer.</summary>
public class ClickArea : Graphic
{
    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size) { }
}
