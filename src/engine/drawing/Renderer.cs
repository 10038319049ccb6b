namespace Keel;

/// <summary>Anything that a camera can see. Disabled or inactive ones are not drawn.</summary>
public abstract class Renderer : Component
{
    /// <summary>Its place in the list of all renderers; -1 while it is not drawn.</summary>
    internal int listed = -1;

    /// <summary>How far it may reach beyond its bounds, in units.</summary>
    internal float margin;

    /// <summary>In the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Within the view of a camera that draws its layer, in the last logic frame.</summary>
    public bool Visible { get; internal set; }

    /// <summary>Among transparent things of one queue: lower numbers first.</summary>
    [Authored] public int SortOrder { get; set; }

    /// <summary>Adds what a camera sees of it to the picture.</summary>
    internal abstract void Draw(Picture picture, Camera camera);

    internal override void OnSwitched(bool on)
    {
        if (on) Drawing.Add(this);
        else Drawing.Remove(this);
    }
}
