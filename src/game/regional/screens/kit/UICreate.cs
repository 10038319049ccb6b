namespace Brinefang;

/// <summary>A part of the UI that code has made, and where it is. What else it can do, the part itself says.</summary>
public sealed class UIElement<T>(T part) where T : Component
{
    public T Part => part;
    public transform2D transform { get; } = new(part.Object.GetOrAdd<UiRect>());

    public void localPosition(int x, int y) => transform.localTranslate = new(x, y);
    public void size(int width, int height) => transform.rectTrans.SizeDelta = new(width, height);
    public void setAnchorsType(AnchorsType type) => AnchorsTypeClass.setAnchorsType(transform.rectTrans, type);
    public void setSetOff(int left, int right, int top, int bottom) =>
        (transform.rectTrans.OffsetMin, transform.rectTrans.OffsetMax) = (new(left, bottom), new(right, top));
}

/// <summary>How far something has come: `cutPanel` covers so much of the background, and the picture on top is as wide as that.</summary>
public sealed class ProgressBar : Component
{
    public UiRect? cutPanel, barBg, barOverImg;

    public float value { get; set { field = Math.Clamp(value, 0, 1); refreshBar(); } } = 1;

    public void refreshBar()
    {
        if (!barBg) return;
        if (cutPanel) cutPanel.Width = value * barBg.Width;
        if (barOverImg) barOverImg.Width = barBg.Width;
    }
}

/// <summary>One channel after the other of a graphic's colour.</summary>
public sealed class NewColor(Graphic img)
{
    public float r { get => img.Color.R; set => img.Color = img.Color with { R = value }; }
    public float g { get => img.Color.G; set => img.Color = img.Color with { G = value }; }
    public float b { get => img.Color.B; set => img.Color = img.Color with { B = value }; }
    public float a { get => img.Color.A; set => img.Color = img.Color with { A = value }; }

    public void setColor(Graphic other) => img.Color = other.Color;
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

    /// <summary>A texture as it is.</summary>
    public static UIElement<RawImage> CreateRawImage(string name, Texture? texture, SceneObject parent)
    {
        var image = Create<RawImage>(name, parent);
        image.Part.Texture = texture;
        return image;
    }

    /// <summary>Its content is as wide as itself and hangs from its top.</summary>
    public static UIElement<ScrollArea> CreateScrollView(string name, SceneObject parent)
    {
        var scroll = Create<ScrollArea>(name, parent);
        scroll.Part.Add<ClickArea>();
        scroll.Part.Add<Mask>();
        var content = Create<UiRect>("Content", scroll.Part.Object);
        content.Part.Anchor = UiAnchor.FillTop;
        (scroll.Part.Content, scroll.Part.Horizontal, scroll.Part.Edges) = (content.Part, false, ScrollEdges.Hard);
        return scroll;
    }

    /// <summary>Filled from the left, by one picture over another.</summary>
    public static UIElement<ProgressBar> CreateProgressBar(string name, string background, string filling, SceneObject parent)
    {
        var bar = Create<ProgressBar>(name, parent);
        bar.Part.barBg = Piece("barBg", background);
        bar.Part.cutPanel = Piece("cutPanel", filling);
        return bar;

        UiRect Piece(string part, string sprite)
        {
            var piece = CreateImage(part, sprite, bar.Part.Object);
            piece.Part.Kind = ImageKind.Sliced;
            piece.transform.rectTrans.Anchor = part == "barBg" ? UiAnchor.Fill : UiAnchor.FillLeft;
            return piece.transform.rectTrans;
        }
    }

    static UIElement<T> Create<T>(string name, SceneObject parent) where T : Component, new() =>
        new(new SceneObject(name, parent) { Layer = parent.Layer }.Add<T>());
}
