namespace Brinefang;

/// <summary>The edges of the parent that an element keeps its distance from; two opposite ones stretch it.</summary>
[Flags]
public enum layoutOption { LEFT = 1, TOP = 2, RIGHT = 4, BOTTOM = 8, H_CENTER = 16, V_CENTER = 32 }

/// <summary>The combinations that have anchors.</summary>
public enum AnchorsType
{
    LEFT = 1, TOP, LEFT_TOP, RIGHT, LEFT_RIGHT, RIGHT_TOP, LEFT_RIGHT_TOP, BOTTOM, LEFT_BOTTOM, TOP_BOTTOM, LEFT_TOP_BOTTOM, RIGHT_BOTTOM,
    LEFT_RIGHT_BOTTOM, RIGHT_TOP_BOTTOM, LEFT_RIGHT_TOP_BOTTOM, CENTER_TOP = 18, CENTER_BOTTOM = 24, TOP_BOTTOM_CENTER = 26,
    LEFT_CENTER = 33, RIGHT_CENTER = 36, CENTER = 48, RIGHT_STRETCH = 998, TOP_STRETCH,
}

public static class AnchorsTypeClass
{
    /// <summary>Of any other value, and of `RIGHT_STRETCH`, nothing comes.</summary>
    public static void setAnchorsType(UiRect rect, AnchorsType type)
    {
        if (type == AnchorsType.RIGHT_STRETCH || !Enum.IsDefined(type)) return;
        var edges = type == AnchorsType.TOP_STRETCH ? layoutOption.LEFT | layoutOption.RIGHT | layoutOption.TOP : (layoutOption)type;
        var (left, right) = Span(edges.HasFlag(layoutOption.LEFT), edges.HasFlag(layoutOption.RIGHT));
        var (bottom, top) = Span(edges.HasFlag(layoutOption.BOTTOM), edges.HasFlag(layoutOption.TOP));
        (rect.AnchorMin, rect.AnchorMax) = (new(left, bottom), new(right, top));

        static (float, float) Span(bool low, bool high) => low && high ? (0, 1) : low ? (0, 0) : high ? (1, 1) : (0.5f, 0.5f);
    }
}

/// <summary>Reads and sets a rectangle by its distances from the edges of its parent, also as percentages of the parent's size.</summary>
public sealed class transform2D(UiRect rect)
{
    readonly List<transform2D> children = [];
    Dictionary<layoutOption, float>? percents;

    public UiRect rectTrans => rect;
    public transform2D? getParent { get; private set; }
    public float width { get => rect.Width; set => rect.Width = value; }
    public float height { get => rect.Height; set => rect.Height = value; }
    public Vector2 localTranslate { get => rect.AnchoredPosition; set => rect.AnchoredPosition = value; }
    public Vector2 localScale { get => new(rect.Transform.LocalScale.X, rect.Transform.LocalScale.Y); set => rect.Transform.LocalScale = new(value, 1); }
    public float localRotate
    {
        get => float.DegreesToRadians(rect.Transform.LocalEuler.Z);
        set => rect.Transform.LocalEuler = rect.Transform.LocalEuler with { Z = float.RadiansToDegrees(value) };
    }
    public bool visible { get => rect.Object.ActiveSelf; set => rect.Object.SetActive(value); }

    /// <summary>Setting it leaves the element where it is.</summary>
    public Vector2 pivot
    {
        get => rect.Pivot;
        set
        {
            var place = rect.AnchoredPosition + rect.Size * (value - rect.Pivot);
            rect.Pivot = value;
            rect.AnchoredPosition = place;
        }
    }

    /// <summary>Whether it hides what stands out; switching that off hides the element, too.</summary>
    public bool isMask
    {
        get => visible && rect.Get<Mask>() != null;
        set
        {
            rect.Object.GetOrAdd<Mask>();
            visible = value;
        }
    }

    /// <summary>Setting it leaves the element where it is, and as large.</summary>
    public layoutOption layoutState
    {
        get =>
            Flag(rect.AnchorMin.X == 0, layoutOption.LEFT) | Flag(rect.AnchorMax.X == 1, layoutOption.RIGHT) |
            Flag(rect.AnchorMin.Y == 0, layoutOption.BOTTOM) | Flag(rect.AnchorMax.Y == 1, layoutOption.TOP) |
            Flag(rect.AnchorMin.X == 0.5f, layoutOption.H_CENTER) | Flag(rect.AnchorMin.Y == 0.5f, layoutOption.V_CENTER);
        set
        {
            var (place, size) = (rect.Transform.LocalPosition, rect.Size);
            AnchorsTypeClass.setAnchorsType(rect, (AnchorsType)value);
            rect.Size = size;
            rect.Transform.LocalPosition = place;
        }
    }

    static layoutOption Flag(bool on, layoutOption flag) => on ? flag : 0;

    /// <summary>Inwards from the parent's edge, or from its middle to the right and down; 0 for edges that it doesn't hold on to.</summary>
    public float getLayoutValue(layoutOption edge) => !layoutState.HasFlag(edge) ? 0 : edge switch
    {
        layoutOption.LEFT => rect.OffsetMin.X,
        layoutOption.RIGHT => -rect.OffsetMax.X,
        layoutOption.BOTTOM => rect.OffsetMin.Y,
        layoutOption.TOP => -rect.OffsetMax.Y,
        layoutOption.H_CENTER => (rect.OffsetMin.X + rect.OffsetMax.X) / 2,
        layoutOption.V_CENTER => -(rect.OffsetMin.Y + rect.OffsetMax.Y) / 2,
        _ => 0,
    };

    /// <summary>Moves it, or makes a stretched one wider or narrower at this edge.</summary>
    public void setLayoutValue(layoutOption edge, float value)
    {
        var (by, state) = (value - getLayoutValue(edge), layoutState);
        var stretches = state.HasFlag(edge is layoutOption.LEFT or layoutOption.RIGHT
            ? layoutOption.LEFT | layoutOption.RIGHT : layoutOption.TOP | layoutOption.BOTTOM);
        switch (edge)
        {
            case layoutOption.LEFT when stretches: rect.OffsetMin += new Vector2(by, 0); break;
            case layoutOption.RIGHT when stretches: rect.OffsetMax -= new Vector2(by, 0); break;
            case layoutOption.BOTTOM when stretches: rect.OffsetMin += new Vector2(0, by); break;
            case layoutOption.TOP when stretches: rect.OffsetMax -= new Vector2(0, by); break;
            case layoutOption.LEFT or layoutOption.H_CENTER: rect.AnchoredPosition += new Vector2(by, 0); break;
            case layoutOption.RIGHT: rect.AnchoredPosition -= new Vector2(by, 0); break;
            case layoutOption.BOTTOM: rect.AnchoredPosition += new Vector2(0, by); break;
            case layoutOption.TOP or layoutOption.V_CENTER: rect.AnchoredPosition -= new Vector2(0, by); break;
        }
    }

    /// <summary>From now on <see cref="RefreshPer"/> keeps these distances at so many percent of the parent's size.</summary>
    public void SetPerStats(layoutOption[] edges, float[] percent) =>
        percents = edges.Select((edge, i) => (edge, i < percent.Length ? percent[i] : 0)).ToDictionary();

    public void RefreshPer()
    {
        if (percents is not null && getParent is { } parent)
            foreach (var (edge, percent) in percents)
                setLayoutValue(edge, percent / 100 * (edge is layoutOption.LEFT or layoutOption.RIGHT or layoutOption.H_CENTER ? parent.width : parent.height));
        foreach (var child in children) child.RefreshPer();
    }

    /// <summary>It stays where it is, but in the plane of its parent and in its scale.</summary>
    public void addChild(transform2D child)
    {
        if (children.Contains(child)) return;
        child.rectTrans.Object.SetParent(rect.Object);
        child.rectTrans.Transform.LocalPosition = child.rectTrans.Transform.LocalPosition with { Z = 0 };
        child.localScale = Vector2.One;
        children.Add(child);
        child.getParent = this;
    }

    /// <summary>Without a parent.</summary>
    public transform2D clone() => new(rect.Object.Instantiate().Get<UiRect>()!);

    public void removeChild(transform2D child)
    {
        if (!children.Remove(child) || child.rectTrans.Object.Parent != rect.Object) return;
        child.rectTrans.Object.SetParent(null);
        child.getParent = null;
    }
}
