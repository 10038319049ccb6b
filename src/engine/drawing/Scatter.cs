using System.Numerics;

namespace Keel;

/// <summary>
/// Many still copies of a few meshes that nobody needs as objects: plants, stones, debris. They are drawn in the same
/// batches as everything else, and each is left out when the camera doesn't see it.
/// </summary>
public sealed class Scatter : Renderer
{
    readonly record struct Item(Mesh Mesh, Matrix4x4 World, Vector4 Tint, Bounds Bounds);

    readonly List<Item> items = [];
    Bounds bounds;

    public Material? Material { get; set; }
    public int Count => items.Count;
    public override Bounds Bounds => bounds;

    /// <summary>Places a copy in the world.</summary>
    public void Add(Mesh mesh, in Matrix4x4 world, Vector4 tint = default)
    {
        var box = mesh.Bounds.Transformed(world);
        bounds = items.Count == 0 ? box : bounds.With(box);
        items.Add(new Item(mesh, world, tint, box));
    }

    internal override void Draw(Picture picture, Camera camera)
    {
        if (Material is not { } material) return;
        var volume = new ViewVolume(camera.View * camera.Projection);
        foreach (ref readonly var item in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(items))
            if (volume.Touches(item.Bounds)) picture.Add(picture.Coarsened(item.Mesh, item.Bounds), material, item.World, default, item.Tint, SortOrder);
    }
}
