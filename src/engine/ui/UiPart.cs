namespace Keel;

/// <summary>A component that works on its object's rectangle, which comes by itself where none is authored.</summary>
public abstract class UiPart : Component
{
    public UiRect Rect => UiRect.Of(Object)!;

    /// <summary>The canvas that it lies on.</summary>
    [Living]
    public UiCanvas? Canvas => GetInParents<UiCanvas>(inactiveToo: true);

    /// <summary>What it needs of room comes and goes with it.</summary>
    internal override void OnSwitched(bool on)
    {
        if (Transform.placement is UiRect rect) rect.ContentChanged();
    }

    /// <summary>The picture has to be made again.</summary>
    private protected void TellCanvas()
    {
        if (Object && Transform.placement is UiRect { canvas: var canvas } && canvas) canvas.Changed();
    }

    /// <summary>And other parts belong to it.</summary>
    private protected void TellTree()
    {
        if (Object && Canvas is { } canvas) canvas.TreeChanged();
    }
}

/// <summary>Components that know how much room they need.</summary>
interface IContent
{
    float PreferredWidth { get; }
    float PreferredHeight(float width);
}
