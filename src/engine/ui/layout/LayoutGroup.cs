using System.Numerics;

namespace Keel;

/// <summary>Nine places in a rectangle.</summary>
public enum Alignment { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

static class Alignments
{
    /// <summary>The share of free room to the left and above.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
}

/// <summary>Puts its children in order. Inactive ones and those that are about to be destroyed take no room.</summary>
public abstract class LayoutGroup : UiPart, IContent
{
    static readonly Stack<List<UiRect>> Lists = new();

    bool arranged, measured;
    float width, height, heightForWidth = -1;

    /// <summary>Room that stays free: left, right, top, bottom.</summary>
    [Authored] public Vector4 Padding { get; set { field = value; ContentChanged(); } }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    [Authored] public Alignment Align { get; set { field = value; ContentChanged(); } }

    public float PreferredWidth
    {
        get
        {
            if (measured) return width;
            measured = true;
            heightForWidth = -1;
            var children = Children();
            width = MeasureWidth(children) + Edges.X;
            Lists.Push(children);
            return width;
        }
    }

    public float PreferredHeight(float atWidth)
    {
        if (!measured) _ = PreferredWidth;
        if (heightForWidth == atWidth) return height;
        heightForWidth = atWidth;
        var children = Children();
        height = MeasureHeight(children, atWidth - Edges.X) + Edges.Y;
        Lists.Push(children);
        return height;
    }

    Vector2 Edges => new(Padding.X + Padding.Y, Padding.Z + Padding.W);
    protected Vector2 Inset => new(Padding.X, Padding.Z);

    protected abstract float MeasureWidth(List<UiRect> children);
    protected abstract float MeasureHeight(List<UiRect> children, float width);

    /// <summary>`room` is what the padding leaves.</summary>
    protected abstract void Place(List<UiRect> children, Vector2 room);

    /// <summary>Something in it changed: all places are open again, and so is its own size for those who asked.</summary>
    internal void ContentChanged()
    {
        if (!arranged && !measured) return;
        arranged = measured = false;
        foreach (var child in Object.children)
            if (child.Transform.placement is UiRect rect) rect.MarkStale();
        Rect.ContentChanged();
    }

    /// <summary>The size of its own rectangle changed.</summary>
    internal void SizeChanged() => arranged = false;

    internal void Arrange()
    {
        if (arranged || !Enabled) return;
        arranged = true;
        var children = Children();
        Place(children, Rect.Size - Edges);
        Lists.Push(children);
    }

    internal override void OnAttached() => Announce();
    internal override void OnSwitched(bool on) => Announce();

    void Announce()
    {
        if (Transform.placement is UiRect rect) rect.PartsChanged();
    }

    List<UiRect> Children()
    {
        if (!Lists.TryPop(out var found)) found = [];
        found.Clear();
        foreach (var child in Object.children)
        {
            if (!child.ActiveSelf || child.leaving) continue;
            if (child.Get<LayoutItem>() is { } item && item.Ignored) continue;
            if (UiRect.Of(child) is { } rect) found.Add(rect);
        }
        return found;
    }
}

/// <summary>What a single child wants of the row, column or grid that it stands in.</summary>
public sealed class LayoutItem : UiPart
{
    /// <summary>In place of what its content needs; below 0: as the content needs.</summary>
    [Authored] public float Width { get; set { field = value; Tell(); } } = -1;
    [Authored] public float Height { get; set { field = value; Tell(); } } = -1;

    /// <summary>Its share of the room that is left over along the row or column.</summary>
    [Authored] public float Stretch { get; set { field = value; Tell(); } }

    /// <summary>It stands where its own anchors say.</summary>
    [Authored] public bool Ignored { get; set { field = value; Tell(); } }

    void Tell()
    {
        if (Object && Transform.placement is UiRect rect) rect.ContentChanged();
    }
}

/// <summary>Makes its rectangle as large as the content needs: a text, a row, a column...</summary>
public sealed class FitContent : UiPart
{
    [Authored] public bool Horizontal { get; set { field = value; Tell(); } }
    [Authored] public bool Vertical { get; set { field = value; Tell(); } }

    internal override void OnAttached() => Tell();
    internal override void OnSwitched(bool on) => Tell();

    void Tell()
    {
        if (Object && Transform.placement is UiRect rect) rect.PartsChanged();
    }
}
