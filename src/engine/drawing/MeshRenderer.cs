using System.Numerics;

namespace Keel;

/// <summary>Draws a mesh. Objects that share mesh and material are drawn as one batch.</summary>
public class MeshRenderer : Renderer
{
    const float PoseMargin = 0.2f;   // of its size: how far a pose may reach beyond the resting mesh

    Material? shared;
    Material? own;
    Bounds bounds, seenBounds;
    Mesh? boundsOf;
    int boundsAt = -1;

    [Authored] public Mesh? Mesh { get; set; }

    /// <summary>A slice of the mesh to draw in its place, while others draw the rest.</summary>
    public Mesh? Slice { get; set; }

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

    public override Bounds Bounds { get { Measure(); return bounds; } }
    internal override Bounds SeenBounds { get { Measure(); return seenBounds; } }

    /// <summary>Of its size: some room for tails and wings in motion.</summary>
    private protected virtual float Room => 0;

    void Measure()
    {
        var at = Transform.Version;
        if (at == boundsAt && Mesh == boundsOf) return;
        (boundsAt, boundsOf) = (at, Mesh);
        var still = Mesh is null ? new Bounds(Transform.Position, Transform.Position) : Mesh.Bounds.Transformed(Transform.Matrix);
        bounds = Room == 0 ? still : still.Grown(Room * still.Size.Length());
        seenBounds = Mesh is { Bends: true } ? bounds.Grown(PoseMargin * MathF.Max(still.Size.X, still.Size.Y)) : bounds;
    }

    internal override void Draw(Picture picture, Camera camera)
    {
        if ((Slice ?? Mesh) is { } mesh && DrawnMaterial is { } material)
            picture.Add(picture.Coarsened(mesh, Bounds), material, Transform.Matrix, pose, tint, SortOrder);
    }
}
