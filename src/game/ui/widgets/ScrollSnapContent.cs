namespace Brinefang;

/// <summary>A scroll area that tells when a finger lets go.</summary>
public sealed class ScrollView : ScrollArea
{
    public event Action? onEndDrag;

    public override void OnDragEnd(PointerEvent e)
    {
        base.OnDragEnd(e);
        onEndDrag?.Invoke();
    }
}

/// <summary>Brings the element that is nearest to a mark to rest under it. All stand equally far apart.</summary>
public sealed class ScrollSnapContent : Component
{
    const float Arrived = 0.1f, Pull = 10;   // units; of the way, each second

    public ScrollView m_scroll = null!;
    public UiRect m_content = null!, m_center = null!;

    UiRect[] m_elements = [];
    int m_elementDistance;

    /// <summary>It goes to a chosen element.</summary>
    public bool IsScrolling { get; private set; }
    public bool IsDragging => m_scroll.Dragging;
    public int GetCurrendIndex { get; private set; }

    float Target => -m_elementDistance * GetCurrendIndex;

    protected override void OnStart() => Setup();

    /// <summary>After the strip was filled. What is hidden counts, too.</summary>
    public void Setup()
    {
        m_elements = [.. m_content.Object.Children.Select(static child => child.Get<UiRect>()!)];
        if (m_elements.Length > 1) m_elementDistance = (int)MathF.Abs(m_elements[1].AnchoredPosition.X - m_elements[0].AnchoredPosition.X);
    }

    public void SetCurrentElement(int index, bool direct)
    {
        GetCurrendIndex = index;
        IsScrolling = !direct;
        if (direct) MoveTo(Target);
    }

    void MoveTo(float x) => m_content.AnchoredPosition = m_content.AnchoredPosition with { X = x };

    protected override void OnUpdate()
    {
        if (IsScrolling && MathF.Abs(m_content.AnchoredPosition.X - Target) < Arrived)
        {
            IsScrolling = false;
            MoveTo(Target);
        }
        if (!IsScrolling) FindNearest();
        if (IsDragging || m_content.AnchoredPosition.X == Target) return;
        m_scroll.StopMoving();
        MoveTo(float.Lerp(m_content.AnchoredPosition.X, Target, Math.Min(Clock.RealDelta * Pull, 1)));
    }

    /// <summary>Of two that are equally near the later one.</summary>
    void FindNearest()
    {
        var least = float.MaxValue;
        for (var i = 0; i < m_elements.Length; i++)
        {
            var away = MathF.Abs(m_center.Centre.X - m_elements[i].Centre.X);
            if (away > least) continue;
            (least, GetCurrendIndex) = (away, i);
        }
    }
}
