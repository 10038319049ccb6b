/*
 * Runs a carousel of offer pages. AddPanel only collects pages; InitPanels must follow to put them
 * in order, build the dots and hand the list to the base class. From then on a change of the
 * selected index, by the timer in OnLateUpdate or otherwise, reaches IndexChanged, which starts a
 * scroll that later frames carry to its end. Between scrolls the row rests at X = 0 with the page
 * in sight first, and a scroll in either direction has to restore that.
 */
namespace Brinefang;

/// <summary>One page of the offers that take turns.</summary>
public sealed class OfferItem(SceneObject panel) : IUISelectorItem
{
    public SceneObject m_panel => panel;
    public float Width => panel.Get<UiRect>()!.Width;
    public bool CanBeSelected() => true;
}

/// <summary>Offers that take turns in the store: the pages move on by themselves or by a swipe, and a dot marks the one in sight.</summary>
public sealed class OffersPanelIAPShop : UISelectorTemplate<OfferItem>
{
    const string ActiveDot = "Dot_active";

    /// <summary>Holds the pages in a row, the one in sight first.</summary>
    public UiRect m_content = null!;
    public float m_scrollDuration = 0.2f, m_waitDuration = 2;   // seconds
    public SceneObject m_dotsContainer = null!, m_dotInstance = null!;

    readonly List<OfferItem> m_panels = [];
    readonly List<SceneObject> m_dots = [];
    bool m_isScrolling, m_forward = true;
    float m_currentTime;
    int m_oldIndex;
    Vector2 m_anchoredPosition, m_newPosition;   // where the scroll starts and ends

    public event Action? OnFinishScroll;

    protected override void OnCreate()
    {
        OnSelectionIndexChanged += IndexChanged;
        enableEvents = true;
    }

    /// <summary>Takes effect with <see cref="InitPanels"/>.</summary>
    public void AddPanel(SceneObject panel) => m_panels.Add(new OfferItem(panel));

    public void RemovePanel(SceneObject panel) => RemovePanel(m_panels.FindIndex(page => page.m_panel == panel));

    public void RemovePanel(int index)
    {
        if (index < 0 || index >= m_panels.Count) return;
        DestroyNow(m_panels[index].m_panel);
        m_panels.RemoveAt(index);
        InitPanels();
    }

    public void InitPanels()
    {
        foreach (var dot in m_dots) DestroyNow(dot);
        m_dots.Clear();
        // A scroll under way is dropped, since its m_oldIndex may no longer fit the list once a
        // page is gone.
        m_isScrolling = false;
        m_content.AnchoredPosition = m_content.AnchoredPosition with { X = 0 };
        for (var i = 0; i < m_panels.Count; i++) m_panels[i].m_panel.SiblingIndex = i;
        Init(m_panels);

        m_dotsContainer.SetActive(m_panels.Count > 1);
        // A single page gets no dot, which is why the other methods test m_dots.Count before they
        // index it.
        for (var i = 0; i < m_panels.Count && m_panels.Count > 1; i++)
        {
            var dot = m_dotInstance.Instantiate(m_dotsContainer);
            dot.SetActive(true);
            ActivateDot(dot, i == selectedIdx);
            m_dots.Add(dot);
        }
    }

    static void ActivateDot(SceneObject dot, bool value)
    {
        if (dot.Find(ActiveDot) is { } mark) mark.SetActive(value);
    }

    void IndexChanged(int oldIndex, int newIndex, bool loop)
    {
        if (oldIndex != newIndex) StartScroll(oldIndex, newIndex, loop);
        if (!VelkControllerMapper.HasJoypadConnected() && !PlatformUtils.Instance.IsAndroidPC) return;
        for (var i = 0; i < m_panels.Count; i++) m_panels[i].m_panel.GetOrAdd<UiGroup>().Interactable = i == newIndex;
    }

    void StartScroll(int oldIndex, int newIndex, bool loop)
    {
        // EndScroll still needs the m_oldIndex and m_forward of the scroll that it cuts short, so
        // it has to run before they are overwritten.
        if (m_isScrolling) EndScroll();   // a quick second swipe
        (m_isScrolling, m_currentTime, m_oldIndex) = (true, 0, oldIndex);
        // From three pages on, only a step to the next index or from the last to the first runs
        // forward: of 3 pages, 2 to 0 does and 0 to 2 doesn't. With two pages, 0 to 1 is forward,
        // and 1 to 0 only if loop is set.
        m_forward = m_panels.Count > 2 ? newIndex == oldIndex + 1 || (oldIndex == m_panels.Count - 1 && newIndex == 0) : newIndex > oldIndex || loop;
        if (m_forward) m_newPosition = new Vector2(-m_panels[0].Width, 0);
        else
        {
            // Going back, the new page is put first and the row shifted left by one page width in
            // the same step, so the old page stays in sight until the row slides to 0.
            m_panels[newIndex].m_panel.SiblingIndex = 0;
            m_content.AnchoredPosition = m_content.AnchoredPosition with { X = -m_panels[0].Width };
            m_newPosition = Vector2.Zero;
        }
        m_anchoredPosition = m_content.AnchoredPosition;
        if (m_dots.Count > 0) ActivateDot(m_dots[oldIndex], false);
    }

    protected override void OnLateUpdate()
    {
        if (m_panels.Count == 0) return;
        // One clock times both the wait and the scroll, so each has to start it from 0.
        m_currentTime += Clock.RealDelta;
        if (m_isScrolling) Scroll();
        else if (m_waitDuration > 0 && m_currentTime >= m_waitDuration)
        {
            m_currentTime = 0;
            SelectNextItem();
        }
    }

    void Scroll()
    {
        m_currentTime = Math.Min(m_currentTime, m_scrollDuration);
        m_content.AnchoredPosition = Vector2.Lerp(m_anchoredPosition, m_newPosition, m_currentTime / m_scrollDuration);
        if (m_currentTime < m_scrollDuration) return;
        EndScroll();
        if (m_dots.Count > 0) ActivateDot(m_dots[selectedIdx], true);
        OnFinishScroll?.Invoke();
    }

    void EndScroll()
    {
        (m_isScrolling, m_currentTime) = (false, 0);
        if (m_forward)
        {
            // The row has come to rest one page to the left. Sending the old page to the end moves
            // the new one up by a page, and X = 0 makes up for that, so nothing jumps.
            m_panels[m_oldIndex].m_panel.SiblingIndex = m_panels.Count - 1;
            m_content.AnchoredPosition = m_content.AnchoredPosition with { X = 0 };
        }
    }
}
