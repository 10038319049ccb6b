namespace Brinefang;

/// <summary>A part of the UI that code has made, and where it is. What else it can do, the part itself says.</summary>
public sealed class UIElement<T>(T part) where T : Component
{
    public T Part => part;
    public transform2D transform { get; } = new(part.Object.GetOrAdd<UiRect>());

    public void localPosition(int x, int y) => transform.localTranslate = new(x, y);
    public void size(int width, int height) => transform.rectTrans.SizeDelta = new(width, height);
    public void setAnchorsType(AnchorsType type) => AnchorsTypeClass.setAnchorsType(transform.rectTrans, type);
    public void setSetOff(int left, int right, int top, int bottom) => (transform.rectTrans.OffsetMin, transform.rectTrans.OffsetMax) = (new(left, bottom), new(right, top));
}

/// <summary>Makes UI without a template, for tools and trials.</summary>
public static class UICreate
{
    const int LongestInput = 100;

    public static UIElement<UiRect> CreatePanel(string name, SceneObject parent)
    {
        var panel = Create<UiRect>(name, parent);
        panel.setAnchorsType(AnchorsType.LEFT_RIGHT_TOP_BOTTOM);
        panel.setSetOff(0, 0, 0, 0);
        return panel;
    }

    public static UIElement<Image> CreateImage(string name, string sprite, SceneObject parent)
    {
        var image = Create<Image>(name, parent);
        image.Part.Sprite = Content.Load<Sprite>(sprite);
        return image;
    }

    /// <summary>With a text in its middle, if there is one.</summary>
    public static UIElement<Button> CreateButton(string name, string sprite, SceneObject parent, string labelText = "")
    {
        var face = CreateImage(name, sprite, parent).Part;
        face.Kind = ImageKind.Sliced;
        var button = face.Add<Button>();
        button.Target = face;
        if (labelText != "") CreateLabel("label", labelText, button.Object).setAnchorsType(AnchorsType.CENTER);
        return new(button);
    }

    /// <summary>It takes no clicks.</summary>
    public static UIElement<Label> CreateLabel(string name, string text, SceneObject parent, Alignment alignment = Alignment.Centre)
    {
        var label = Create<Label>(name, parent);
        (label.Part.Text, label.Part.Align, label.Part.Wraps, label.Part.CatchesPointer) = (text, alignment, false, false);
        return label;
    }

    /// <summary>One line; what is pasted loses its breaks.</summary>
    public static UIElement<TextField> CreateInputField(string name, string text, SceneObject parent)
    {
        var field = Create<TextField>(name, parent);
        field.Part.Add<ClickArea>();
        (field.Part.Label, field.Part.Limit, field.Part.Text) = (CreateLabel("label", text, field.Part.Object, Alignment.Left).Part, LongestInput, text);
        return field;
    }

    static UIElement<T> Create<T>(string name, SceneObject parent) where T : Component, new() => new(new SceneObject(name, parent) { Layer = parent.Layer }.Add<T>());
}
