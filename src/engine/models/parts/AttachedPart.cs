using System.Numerics;

namespace Keel;

/// <summary>A part that finds its place on the surface of a body.</summary>
public abstract class AttachedPart : ModelPart
{
    /// <summary>The body's name.</summary>
    public string on = "body";

    protected override Matrix4x4 Base(ModelRecipe model) => BodyOf(model).PlaceOf(0);

    protected Loft BodyOf(ModelRecipe model) => model.BodyOf(on, name);
}
