using System.Numerics;

namespace Keel;

/// <summary>A part that is shaped after the surface of a body, in that body's own space.</summary>
public abstract class AttachedPart : ModelPart
{
    protected AttachedPart() => on = "body";

    protected override Matrix4x4 Base(ModelRecipe model) => BodyOf(model).Place(model);

    protected Loft BodyOf(ModelRecipe model) => model.BodyOf(on!, name);
}
