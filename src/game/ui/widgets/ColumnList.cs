using System.Collections;

namespace Brinefang;

/// <summary>
/// A long list that moves sideways: cells in columns, each group after its bookmark in a column of its own. A few cells are
/// enough: those that leave on one side come back on the other with other things.
/// </summary>
public abstract class ColumnList<TCell, TItem> : Component where TCell : Component
{
    // Moving by itself
    const float WayLeft = 2 / 3f;         // after each frame
    const float WorthIt = 30;             // units; a shorter way is none
    const float Arrived = 9;              // units
    const float LongestScroll = 1.5f;     // seconds
    const float SomethingBefore = 100;    // units that stay in view to the left

    public ScrollArea m_scrollRect = null!;

    /// <summary>The `LayoutItem` of a cell says how much room it takes.</summary>
    public SceneObject m_itemViewPrefab = null!;
    public SceneObject? m_bookmarkPrefab;

    /// <summary>The cells that there are, in view or just outside.</summary>
    public int MAX_POOL_ITEM_VIEW = 10;

    /// <summary>Cells one below the other.</summary>
    public int m_numberOfLine = 1;

    /// <summary>A group that has something: its place among all groups, its first thing, and where its bookmark stands.</summary>
    readonly record struct Section(int Group, int First, float X);

    readonly List<Section> sections = [];
    readonly List<SceneObject> m_bookmarks = [];
    readonly List<TCell> m_poolItemView = [];
    readonly List<int> shown = [];             // by cell: the place of its thing, or -1
    readonly List<TItem> m_allItems = [];
    readonly List<Vector2> places = [];        // by thing
    float m_itemViewWidth, m_itemViewHeight;
    float? mAutoScroll_targetX;
    float mAutoScroll_Timer;
    bool hasArrived;         // in this frame: the group that it went to stays the current one
    int m_currentCategory;   // among the sections
    bool listens;

    /// <summary>A list that is shorter than the view stands in its middle.</summary>
    protected virtual bool IsCentred => false;

    /// <summary>The player has moved the list to another group.</summary>
    public event Action<int>? Reached;

    public IEnumerable<TCell> Tiles => m_poolItemView.Where(static tile => tile.Object.ActiveSelf);
    public IReadOnlyList<TItem> Items => m_allItems;
    public bool IsAtStart => X >= -1;
    public bool IsAtEnd => X <= EndX + 1;

    UiRect Strip => m_scrollRect.Content!;
    float ViewWidth => m_scrollRect.Rect.Width;
    float EndX => Math.Min(ViewWidth - Strip.Width, 0);
    float X { get => Strip.AnchoredPosition.X; set => Strip.AnchoredPosition = Strip.AnchoredPosition with { X = value }; }

    /// <summary>The cell has shown something else before.</summary>
    protected abstract void Fill(TCell cell, TItem item);

    protected virtual void Label(SceneObject bookmark, int group) { }

    /// <summary>Takes up other things, and starts at their beginning. A group may be empty.</summary>
    public void Show(IReadOnlyList<IReadOnlyList<TItem>> groups)
    {
        MakeTiles();
        LayOut(groups);
        (mAutoScroll_targetX, m_currentCategory) = (null, 0);
        m_scrollRect.StopMoving();
        X = 0;
        Refresh();
    }

    /// <summary>Fills the cells in view once more.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++) shown[i] = -1;
        RefreshItemsScrollPosition();
    }

    void MakeTiles()
    {
        while (m_poolItemView.Count < MAX_POOL_ITEM_VIEW) MakeTile();
        if (listens) return;
        listens = true;
        m_scrollRect.Moved += _ => OnMoved();
        var room = m_poolItemView[0].Get<LayoutItem>()!;
        (m_itemViewWidth, m_itemViewHeight) = (room.Width, room.Height);
    }

    void MakeTile()
    {
        var tile = m_itemViewPrefab.Instantiate(Strip.Object).Get<TCell>()!;
        tile.Object.SetActive(false);
        m_poolItemView.Add(tile);
        shown.Add(-1);
    }

    /// <summary>One cell in each frame, so that the list opens at once.</summary>
    public IEnumerator MakeTilesAhead()
    {
        while (m_poolItemView.Count < MAX_POOL_ITEM_VIEW)
        {
            MakeTile();
            yield return null;   // meanwhile the list may have opened and made the rest
        }
    }

    void LayOut(IReadOnlyList<IReadOnlyList<TItem>> groups)
    {
        sections.Clear();
        m_allItems.Clear();
        places.Clear();
        var x = 0f;
        for (var group = 0; group < groups.Count; group++)
        {
            var (items, bookmark) = (groups[group], Bookmark(group));
            if (bookmark) bookmark.SetActive(items.Count > 0);
            if (items.Count == 0) continue;
            sections.Add(new(group, m_allItems.Count, x));
            if (bookmark) x = Place(bookmark, group, x);
            for (var i = 0; i < items.Count; i++)
            {
                m_allItems.Add(items[i]);
                places.Add(new(x + m_itemViewWidth * (i / m_numberOfLine), m_itemViewHeight * ((m_numberOfLine - 1) / 2f - i % m_numberOfLine)));
            }
            x += m_itemViewWidth * ((items.Count + m_numberOfLine - 1) / m_numberOfLine);
        }
        for (var group = groups.Count; group < m_bookmarks.Count; group++) m_bookmarks[group].SetActive(false);
        Strip.Width = x;
        if (IsCentred && x < ViewWidth) Centre();
    }

    void Centre()
    {
        var room = new Vector2((ViewWidth - Strip.Width) / 2, 0);
        for (var i = 0; i < places.Count; i++) places[i] += room;
        foreach (var bookmark in m_bookmarks) bookmark.Get<UiRect>()!.AnchoredPosition += room;
        Strip.Width = ViewWidth;
    }

    SceneObject? Bookmark(int group)
    {
        if (!m_bookmarkPrefab) return null;
        while (m_bookmarks.Count <= group) m_bookmarks.Add(m_bookmarkPrefab.Instantiate(Strip.Object));
        return m_bookmarks[group];
    }

    float Place(SceneObject bookmark, int group, float x)
    {
        Label(bookmark, group);
        var place = bookmark.Get<UiRect>()!;
        place.AnchoredPosition = new(x, 0);
        return x + place.Width;
    }

    /// <summary>Gives the cells the things that are in view now.</summary>
    void RefreshItemsScrollPosition()
    {
        var first = 0;
        while (first < m_allItems.Count - MAX_POOL_ITEM_VIEW && places[first].X + m_itemViewWidth < -X) first++;
        for (var index = first; index < first + MAX_POOL_ITEM_VIEW; index++)
        {
            var (cell, place) = (index % MAX_POOL_ITEM_VIEW, index < m_allItems.Count ? index : -1);
            var tile = m_poolItemView[cell];
            tile.Object.SetActive(place >= 0);
            if (place < 0 || shown[cell] == place) continue;
            shown[cell] = place;
            tile.Get<UiRect>()!.AnchoredPosition = places[place];
            Fill(tile, m_allItems[place]);
        }
    }

    void OnMoved()
    {
        RefreshItemsScrollPosition();
        if (mAutoScroll_targetX is not null || sections.Count == 0) return;
        var middle = -X > 0.5f ? -X + ViewWidth / 2 : 0;
        m_currentCategory = Math.Max(sections.FindLastIndex(one => one.X < middle), 0);
        Reached?.Invoke(sections[m_currentCategory].Group);
    }

    /// <summary>To the next group, or to the end.</summary>
    public void OnButton_NextCategory()
    {
        if (m_currentCategory + 1 < sections.Count) AutoScrollTo(-sections[++m_currentCategory].X);
        else ScrollToEnd();
    }

    /// <summary>To the last group that begins further left than the view.</summary>
    public void OnButton_PreviousCategory()
    {
        do m_currentCategory = Math.Max(m_currentCategory - 1, 0);
        while (m_currentCategory > 0 && -sections[m_currentCategory].X < X);
        if (sections.Count > 0) AutoScrollTo(-sections[m_currentCategory].X);
    }

    /// <summary>With its bookmark at the left edge.</summary>
    public void ScrollToGroup(int group) => AutoScrollTo(-sections.Find(one => one.Group == group).X);

    /// <summary>With its column near the left edge.</summary>
    public void ScrollTo(TItem item)
    {
        if (m_allItems.IndexOf(item) is var index and >= 0) AutoScrollTo(SomethingBefore - places[index].X);
    }

    /// <summary>The same at once.</summary>
    public void JumpTo(TItem item)
    {
        if (m_allItems.IndexOf(item) is not (var index and >= 0)) return;
        X = Math.Clamp(SomethingBefore - places[index].X, EndX, 0);
        RefreshItemsScrollPosition();
    }

    public void ScrollToEnd() => AutoScrollTo(EndX);

    void AutoScrollTo(float targetX)
    {
        targetX = Math.Max(targetX, EndX);
        if (MathF.Abs(targetX - X) > WorthIt) (mAutoScroll_targetX, mAutoScroll_Timer, hasArrived) = (targetX, 0, false);
    }

    protected override void OnUpdate()
    {
        if (mAutoScroll_targetX is not { } target) return;
        if (m_scrollRect.Dragging || hasArrived)
        {
            mAutoScroll_targetX = null;
            return;
        }
        mAutoScroll_Timer += Clock.RealDelta;
        m_scrollRect.StopMoving();
        hasArrived = MathF.Abs(target - X) < Arrived || mAutoScroll_Timer > LongestScroll;
        X = hasArrived ? target : float.Lerp(target, X, WayLeft);
        RefreshItemsScrollPosition();
    }
}
