namespace Keel;

/// <summary>Anything that a camera can see. Disabled or inactive ones are not drawn.</summary>
public abstract class Renderer : Component
{
    /// <summary>Its place in the list of all renderers; -1 while it is not drawn.</summary>
    internal int listed = -1;

    /// <summary>In the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>The same with room for what a pose may add: a camera that doesn't see this box leaves it out.</summary>
    internal virtual Bounds SeenBounds => Bounds;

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
