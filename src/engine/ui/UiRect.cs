using System.Numerics;

namespace Keel;

/// <summary>Common ways to hang a rectangle into its parent's.</summary>
public enum UiAnchor
{
    Custom, Centre, Top, Bottom, Left, Right, TopLeft, TopRight, BottomLeft, BottomRight,

    /// <summary>As large as the parent, less the offsets.</summary>
    Fill,

    /// <summary>As wide or high as the parent, at one of its edges.</summary>
    FillTop, FillBottom, FillLeft, FillRight,
}

/// <summary>
/// The rectangle of a UI object. Its corners hang on two anchors, points of the parent's rectangle from (0, 0) lower left
/// to (1, 1). Place and size are worked out when somebody reads them, so they are always right.
/// </summary>
public sealed class UiRect : Component, IPlacement
{
    static readonly Vector2 Half = new(0.5f);

    Vector2 anchorMin = Half, anchorMax = Half, pivot = Half, anchoredPosition, sizeDelta = new(100), size;
    bool stale = true;   // and then everything below is stale, too
    LayoutGroup? group;
    FitContent? fit;
    bool partsKnown;

    /// <summary>The canvas that shows it.</summary>
    internal UiCanvas? canvas;

    /// <summary>Sets anchors and pivot at once.</summary>
    [Authored] public UiAnchor Anchor { get => UiAnchor.Custom; set => Hang(value); }

    /// <summary>Sets the room between the edges of a rectangle that fills its parent and the parent's: left, right, top, bottom.</summary>
    [Authored]
    public Vector4? Margins
    {
        get => null;
        set
        {
            if (value is not { } room) return;
            OffsetMin = new(room.X, room.W);
            OffsetMax = new(-room.Y, -room.Z);
        }
    }

    [Authored] public Vector2 AnchorMin { get => anchorMin; set { if (anchorMin != value) { anchorMin = value; Resized(); } } }
    [Authored] public Vector2 AnchorMax { get => anchorMax; set { if (anchorMax != value) { anchorMax = value; Resized(); } } }

    /// <summary>The point of this rectangle that its position means, and about which it turns and scales.</summary>
    [Authored] public Vector2 Pivot { get => pivot; set { if (pivot != value) { pivot = value; Resized(); } } }

    /// <summary>From the anchors to the pivot.</summary>
    [Authored]
    public Vector2 AnchoredPosition
    {
        get { Settle(); return anchoredPosition; }
        set
        {
            anchoredPosition = value;
            if (!stale) Transform.PlacedAt = AnchorPoint() + value;
        }
    }

    /// <summary>What it is larger than the space between its anchors; the whole size where they are one point.</summary>
    [Authored]
    public Vector2 SizeDelta
    {
        get { Settle(); return sizeDelta; }
        set { if (sizeDelta != value) { sizeDelta = value; Resized(); } }
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * pivot;
        set
        {
            var by = value - OffsetMin;
            SizeDelta -= by;
            AnchoredPosition += by * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - pivot);
        set
        {
            var by = value - OffsetMax;
            SizeDelta += by;
            AnchoredPosition += by * pivot;
        }
    }

    /// <summary>Width and height in units, before scaling.</summary>
    public Vector2 Size
    {
        get { Settle(); return size; }
        set => SizeDelta += value - Size;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>The lower left corner, seen from the pivot.</summary>
    public Vector2 Corner => -pivot * Size;

    /// <summary>The middle in the world.</summary>
    public Vector3 Centre => Transform.PointToWorld(new((Half - pivot) * Size, 0));

    /// <summary>The rectangle of the parent, if that is one.</summary>
    [Living]
    internal UiRect? Outer => Object.Parent is { } parent ? Of(parent) : null;

    /// <summary>The rectangle of an object; one that has UI parts but none yet gets it now.</summary>
    [Living]
    internal static UiRect? Of(SceneObject target) =>
        target.Transform.placement as UiRect is var rect && rect ? rect : target.Get<UiPart>() is { } part ? target.Add<UiRect>() : null;

    [Living]
    internal LayoutGroup? Group { get { FindParts(); return group ? group : null; } }

    /// <summary>Whether a point of the world lies in it.</summary>
    public bool Contains(Vector3 point)
    {
        var local = Transform.PointToLocal(point);
        var from = new Vector2(local.X, local.Y) - Corner;
        return from.X >= 0 && from.Y >= 0 && from.X <= size.X && from.Y <= size.Y;
    }

    /// <summary>What its content needs; see <see cref="FitContent"/>.</summary>
    public float PreferredWidth
    {
        get
        {
            var most = 0f;
            foreach (var component in Object.components)
            {
                if (component is LayoutItem { Width: >= 0 } item) return item.Width;
                if (component is IContent content && component.Enabled) most = Math.Max(most, content.PreferredWidth);
            }
            return most;
        }
    }

    /// <summary>The same at a given width, in which texts wrap.</summary>
    public float PreferredHeight(float width)
    {
        var most = 0f;
        foreach (var component in Object.components)
        {
            if (component is LayoutItem { Height: >= 0 } item) return item.Height;
            if (component is IContent content && component.Enabled) most = Math.Max(most, content.PreferredHeight(width));
        }
        return most;
    }

    internal override void OnAttached() => Transform.placement = this;
    protected internal override void OnDestroy() => Transform.placement = null;

    // Layout

    void Hang(UiAnchor anchor)
    {
        if (anchor == UiAnchor.Custom) return;
        var name = anchor.ToString();
        var x = name.Contains("Left") ? 0 : name.Contains("Right") ? 1 : 0.5f;
        var y = name.Contains("Bottom") ? 0 : name.Contains("Top") ? 1 : 0.5f;
        anchorMin = anchorMax = pivot = new(x, y);
        if (anchor is UiAnchor.Fill or UiAnchor.FillTop or UiAnchor.FillBottom) (anchorMin.X, anchorMax.X, sizeDelta.X) = (0, 1, 0);
        if (anchor is UiAnchor.Fill or UiAnchor.FillLeft or UiAnchor.FillRight) (anchorMin.Y, anchorMax.Y, sizeDelta.Y) = (0, 1, 0);
        Resized();
    }

    void Resized()
    {
        MarkStale();
        if (Outer is { } outer && outer.Group is { } row) row.ContentChanged();
    }

    /// <summary>What it would like to measure has changed: its own size may follow, and its row or column.</summary>
    internal void ContentChanged()
    {
        FindParts();
        if (fit) MarkStale();
        if (Outer is { } outer && outer.Group is { } row) row.ContentChanged();
    }

    internal void MarkStale()
    {
        if (stale) return;
        stale = true;
        if (group) group.SizeChanged();
        Transform.Changed();
        foreach (var child in Object.children)
            if (child.Transform.placement is UiRect inner) inner.MarkStale();
    }

    /// <summary>The layout of those above comes first; a row, column or grid among them places its children itself.</summary>
    internal void Settle()
    {
        if (!stale) return;
        var outer = Outer;
        if (outer)
        {
            outer.Settle();
            if (outer.Group is { } row) row.Arrange();
            if (!stale) return;
        }
        stale = false;
        if (outer) size = outer.size * (anchorMax - anchorMin) + sizeDelta;
        else size = Object.Get<UiCanvas>() is { } root ? root.Size : sizeDelta;
        Fit();
        Transform.PlacedAt = AnchorPoint() + anchoredPosition;
    }

    void Fit()
    {
        FindParts();
        if (!fit || !fit.Enabled) return;
        var before = size;
        if (fit.Horizontal) size.X = PreferredWidth;
        if (fit.Vertical) size.Y = PreferredHeight(size.X);
        sizeDelta += size - before;
    }

    /// <summary>A row, column or grid puts it here: the upper left corner, right and down from the parent's.</summary>
    internal void Arrange(Vector2 corner, Vector2 newSize)
    {
        stale = false;
        anchorMin = anchorMax = Vector2.UnitY;
        size = sizeDelta = newSize;
        anchoredPosition = new(corner.X + size.X * pivot.X, -corner.Y - size.Y * (1 - pivot.Y));
        Transform.PlacedAt = AnchorPoint() + anchoredPosition;
    }

    /// <summary>The size that it has by itself, for rows that leave it alone.</summary>
    internal float OwnWidth { get { FindParts(); return fit && fit.Enabled && fit.Horizontal ? PreferredWidth : sizeDelta.X; } }
    internal float OwnHeight(float width) { FindParts(); return fit && fit.Enabled && fit.Vertical ? PreferredHeight(width) : sizeDelta.Y; }

    /// <summary>The point between the anchors from which its position counts, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint()
    {
        var outer = Outer;
        return outer ? outer.size * (anchorMin + (anchorMax - anchorMin) * pivot - outer.pivot) : Vector2.Zero;
    }

    /// <summary>Layout parts of this object; they report when they come.</summary>
    void FindParts()
    {
        if (partsKnown) return;
        partsKnown = true;
        group = Object.Get<LayoutGroup>();
        fit = Object.Get<FitContent>();
    }

    internal void PartsChanged()
    {
        MarkStale();
        partsKnown = false;
        if (Outer is { } outer && outer.Group is { } row) row.ContentChanged();
    }

    void IPlacement.BeforeRead() => Settle();

    void IPlacement.Moved()
    {
        if (Outer is { } outer) outer.Settle();
        anchoredPosition = Transform.PlacedAt - AnchorPoint();
    }

    void IPlacement.Posed()
    {
        if (canvas) canvas.Changed();
    }

    void IPlacement.Rehung()
    {
        MarkStale();
        if (canvas) canvas.TreeChanged();
    }

    void IPlacement.ChildrenChanged()
    {
        if (Group is { } own) own.ContentChanged();
        if (canvas) canvas.TreeChanged();
    }
}
