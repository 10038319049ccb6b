namespace Brinefang;

/// <summary>One page of a <see cref="MissionScroll"/>.</summary>
public sealed class MissionItem : IUISelectorItem
{
    public bool CanBeSelected() => true;
}

/// <summary>Leafs through the missions of a shark, a few at a time, with a dot for each page: by keys, gamepad, wheel or swipe.</summary>
public sealed class MissionScroll : UISelectorTemplate<MissionItem>
{
    public int m_missionsPerPage = 3;
    public float m_scrollDuration = 0.2f;   // seconds, also in a pause

    /// <summary>Holds the missions, one below the other.</summary>
    public UiRect m_scrollContent = null!;

    /// <summary>The dot of the first page; copies beside it stand for the others.</summary>
    public Image m_dotPrefab = null!;

    Image[] m_dots = [];
    float m_distance;   // from one mission to the next
    Vector2 m_scrollFrom, m_scrollTo;
    float m_scrollTime;
    bool m_isScrolling;

    protected override void OnStart()
    {
        var missions = m_scrollContent.Object.Children;
        var pages = (missions.Count + m_missionsPerPage - 1) / m_missionsPerPage;
        m_dots = [.. Enumerable.Range(0, pages).Select(page => page == 0 ? m_dotPrefab : m_dotPrefab.Instantiate(m_dotPrefab.Object.Parent))];
        Init([.. m_dots.Select(static _ => new MissionItem())]);
        LightDot();
        if (missions.Count > 1) m_distance = MathF.Abs(missions[0].Get<UiRect>()!.AnchoredPosition.Y - missions[1].Get<UiRect>()!.AnchoredPosition.Y);
        OnSelectionIndexChanged += (_, page, _) => ScrollTo(page);
        enableEvents = true;
    }

    void LightDot()
    {
        for (var page = 0; page < m_dots.Length; page++) m_dots[page].Color = page == selectedIdx ? Color.White : Color.Black;
    }

    void ScrollTo(int page)
    {
        m_scrollFrom = m_scrollContent.AnchoredPosition;
        m_scrollTo = m_scrollFrom with { Y = m_distance * page * m_missionsPerPage };
        (m_isScrolling, m_scrollTime) = (true, 0);
    }

    protected override void OnUpdate()
    {
        if (m_isScrolling) Scroll();
        else Listen();
    }

    void Scroll()
    {
        m_scrollTime += Clock.RealDelta;
        m_scrollContent.AnchoredPosition = Vector2.Lerp(m_scrollFrom, m_scrollTo, MathF.Min(m_scrollTime / m_scrollDuration, 1));
        if (m_scrollTime < m_scrollDuration) return;
        m_isScrolling = false;
        LightDot();
    }

    void Listen()
    {
        var way = InputManager.Instance.UINavigationVertical();
        if (way == 0) way = InputManager.Instance.GetMouseWheelDelta().Y;
        if (way < 0) SelectNextItem();
        else if (way > 0) SelectPreviousItem();
    }
}
