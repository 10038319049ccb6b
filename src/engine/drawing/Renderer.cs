using System.Numerics;

namespace Keel;

/// <summary>Anything that a camera can see. Disabled or inactive ones are not drawn.</summary>
public abstract class Renderer : Component
{
    /// <summary>In the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Within the view of a camera that draws its layer, in the last logic frame.</summary>
    public bool Visible { get; internal set; }

    /// <summary>Among transparent things of one queue: lower numbers first.</summary>
    [Authored] public int SortOrder { get; set; }
}

/// <summary>Draws a mesh. Objects that share mesh and material are drawn as one batch.</summary>
public class MeshRenderer : Renderer
{
    Material? shared;
    Material? own;

    [Authored] public Mesh? Mesh { get; set; }

    /// <summary>The material that it shares with others; setting it drops an own copy.</summary>
    [Authored]
    public Material? SharedMaterial { get => shared; set { shared = value; own = null; } }

    /// <summary>Reading this makes a copy for this renderer alone.</summary>
    public Material Material { get => own ??= (shared ?? new Material()).Copy(); set => own = value; }

    internal override void OnCopied(Component original) => own = ((MeshRenderer)original).own?.Copy();

    /// <summary>What it is drawn with.</summary>
    public Material? DrawnMaterial => own ?? shared;

    /// <summary>How a rigged mesh stands; it travels with the instance, so that the batch stays whole.</summary>
    [NotAuthored] public Pose pose;

    /// <summary>Red, green and blue blended over the surface by w; a negative w darkens.</summary>
    [NotAuthored] public Vector4 tint;

    public override Bounds Bounds => Mesh is null ? new Bounds(Transform.Position, Transform.Position) : Mesh.Bounds.Transformed(Transform.Matrix);
}
