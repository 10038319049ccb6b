namespace Brinefang;

/// <summary>
/// The colours of a text that a material stands for: "_FaceColor", "_OutlineColor" and "_UnderlayColor". Texts of one kind
/// share such a material.
/// </summary>
public readonly record struct TextLook(Color Face, Color Outline, Color Underlay)
{
    public static TextLook Of(RichLabel label) => new(label.FaceColor, label.OutlineColor, label.UnderlayColor);

    public void Apply(RichLabel label) => (label.FaceColor, label.OutlineColor, label.UnderlayColor) = (Face, Outline, Underlay);

    /// <summary>Colours that the material doesn't name stay as they are.</summary>
    public static void Apply(Label label, Material? material)
    {
        if (material is null || label is not RichLabel rich) return;
        var values = material.Values;
        if (values.Has("_FaceColor")) rich.FaceColor = values.Color("_FaceColor");
        if (values.Has("_OutlineColor")) rich.OutlineColor = values.Color("_OutlineColor");
        if (values.Has("_UnderlayColor")) rich.UnderlayColor = values.Color("_UnderlayColor");
    }
}
