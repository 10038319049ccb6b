using System.Numerics;

namespace Keel;

/// <summary>A part with one coat all over.</summary>
public abstract class CoatedPart : ModelPart
{
    public Coat coat = new();

    SkinTile? tile;

    protected abstract void Shape(MeshMaker make);

    protected sealed override void Build(MeshMaker make, ModelRecipe model)
    {
        tile = coat.pattern == Pattern.Plain ? null : make.Skin.Tile(name, coat.pixels, coat.pixels, coat.At);
        Shape(make);
    }

    /// <summary>A point of the surface, at a place of the coat from (0, 0) to (1, 1); `shade` darkens it.</summary>
    protected int Point(MeshMaker make, Vector3 position, float u, float v, float shade = 1) =>
        tile is { } painted ? make.Point(position, painted.At(u, v), Color.White * shade) : make.Point(position, coat.Ground(v) * shade);
}
