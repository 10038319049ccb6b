using System.Collections;

namespace Brinefang;

/// <summary>
/// Everything on offer side by side, a bookmark before each category. A few tiles are enough: those that leave on one side
/// come back on the other with other things.
/// </summary>
public sealed class EquipStrip : Component
{
    const int MAX_POOL_ITEM_VIEW = 10;
    const float m_bookmarkWidth = 100;

    // Moving by itself
    const float WayLeft = 2 / 3f;         // after each frame
    const float WorthIt = 30;             // units; a shorter way is none
    const float Arrived = 9;              // units
    const float LongestScroll = 1.5f;     // seconds

    public ScrollArea m_scrollRect = null!;
    public SceneObject m_itemViewPrefab = null!, m_bookmarkPrefab = null!;

    /// <summary>The first thing of a category, how many there are, and where its bookmark stands.</summary>
    readonly record struct Section(Category Category, int First, int Count, float X);

    readonly List<Section> sections = [];
    readonly List<MenuEdit_ItemView> m_poolItemView = [];
    readonly int[] shown = new int[MAX_POOL_ITEM_VIEW];   // by tile: the place of its thing, or -1
    readonly Dictionary<Category, SceneObject> m_bookmarks = [];
    readonly HashSet<ShopManager.ShopItem> painted = [], built = [];
    UIMenu_Main_SharkEquip equip = null!;
    IReadOnlyList<ShopManager.ShopItem> m_allItems = [];
    float m_itemViewWidth;
    float? mAutoScroll_targetX;
    float mAutoScroll_Timer;
    Task? preparing;

    /// <summary>The player has moved the strip to another category.</summary>
    public event Action<Category>? Reached;

    public IEnumerable<MenuEdit_ItemView> Tiles => m_poolItemView.Where(static tile => tile.Object.ActiveSelf);
    public bool IsAtEnd => X <= EndX + 1;

    UiRect Strip => m_scrollRect.Content!;
    float ViewWidth => m_scrollRect.Rect.Width;
    float EndX => Math.Min(ViewWidth - Strip.Width, 0);
    float X { get => Strip.AnchoredPosition.X; set => Strip.AnchoredPosition = Strip.AnchoredPosition with { X = value }; }

    /// <summary>Takes up a new list, and starts at its beginning.</summary>
    internal void Show(UIMenu_Main_SharkEquip owner, EquipItems items)
    {
        equip = owner;
        m_allItems = items.m_allItems;
        MakeTiles();
        LayOut(items);
        mAutoScroll_targetX = null;
        m_scrollRect.StopMoving();
        X = 0;
        Array.Fill(shown, -1);
        RefreshItemsScrollPosition();
        if (preparing is null or { IsCompleted: true }) preparing = PrepareItems();
    }

    void MakeTiles()
    {
        while (m_poolItemView.Count < MAX_POOL_ITEM_VIEW) MakeTile();
        if (m_bookmarks.Count > 0) return;
        m_scrollRect.Moved += _ => OnMoved();
        m_itemViewWidth = m_poolItemView[0].Get<LayoutItem>()!.Width;
        foreach (var category in ShopManager.m_categoriesOrder)
        {
            var bookmark = m_bookmarkPrefab.Instantiate(Strip.Object);
            bookmark.Child("IcCategory")!.Get<Image>()!.Sprite = Atlas.GetBookmarkCategoryIcon(category);
            m_bookmarks[category] = bookmark;
        }
    }

    void MakeTile() => m_poolItemView.Add(m_itemViewPrefab.Instantiate(Strip.Object).Get<MenuEdit_ItemView>()!);

    /// <summary>One tile in each frame, so that the strip opens at once.</summary>
    public IEnumerator MakeTilesAhead()
    {
        while (m_poolItemView.Count < MAX_POOL_ITEM_VIEW)
        {
            MakeTile();
            yield return null;   // meanwhile the strip may have opened and made the rest
        }
    }

    void LayOut(EquipItems items)
    {
        sections.Clear();
        var (first, x) = (0, 0f);
        foreach (var (category, bookmark) in m_bookmarks)
        {
            var count = items.GetCategoryItemsList(category).Count;
            bookmark.SetActive(count > 0);
            if (count == 0) continue;
            sections.Add(new(category, first, count, x));
            bookmark.Get<UiRect>()!.AnchoredPosition = new(x, 0);
            first += count;
            x += m_bookmarkWidth + m_itemViewWidth * count;
        }
        Strip.Width = x;
    }

    float PlaceOf(int index)
    {
        var section = sections.FindLast(one => one.First <= index);
        return section.X + m_bookmarkWidth + m_itemViewWidth * (index - section.First);
    }

    /// <summary>Gives the tiles the things that are in view now.</summary>
    void RefreshItemsScrollPosition()
    {
        var first = 0;
        while (first < m_allItems.Count - MAX_POOL_ITEM_VIEW && PlaceOf(first) + m_itemViewWidth < -X) first++;
        for (var index = first; index < first + MAX_POOL_ITEM_VIEW; index++)
        {
            var (tile, place) = (m_poolItemView[index % MAX_POOL_ITEM_VIEW], index < m_allItems.Count ? index : -1);
            tile.Object.SetActive(place >= 0);
            if (place < 0 || shown[index % MAX_POOL_ITEM_VIEW] == place) continue;
            shown[index % MAX_POOL_ITEM_VIEW] = place;
            tile.Get<UiRect>()!.AnchoredPosition = new(PlaceOf(place), 0);
            tile.Setup(equip, m_allItems[place]);
        }
    }

    void OnMoved()
    {
        RefreshItemsScrollPosition();
        if (mAutoScroll_targetX is null && sections.Count > 0) Reached?.Invoke(CategoryInView());
    }

    Category CategoryInView()
    {
        var middle = -X > 0.5f ? -X + ViewWidth / 2 : 0;
        return sections[Math.Max(sections.FindLastIndex(one => one.X < middle), 0)].Category;
    }

    /// <summary>With its bookmark at the left edge.</summary>
    public void ScrollTo(Category category) => AutoScrollTo(-sections.Find(one => one.Category == category).X);

    public void ScrollTo(ShopManager.ShopItem item)
    {
        for (var i = 0; i < m_allItems.Count; i++)
            if (m_allItems[i] == item) AutoScrollTo(m_bookmarkWidth - PlaceOf(i));
    }

    public void ScrollToEnd() => AutoScrollTo(EndX);

    void AutoScrollTo(float targetX)
    {
        targetX = Math.Max(targetX, EndX);
        if (MathF.Abs(targetX - X) > WorthIt) (mAutoScroll_targetX, mAutoScroll_Timer) = (targetX, 0);
    }

    protected override void OnUpdate()
    {
        if (mAutoScroll_targetX is not { } target) return;
        if (m_scrollRect.Dragging)
        {
            mAutoScroll_targetX = null;
            return;
        }
        mAutoScroll_Timer += Clock.RealDelta;
        m_scrollRect.StopMoving();
        var hasArrived = MathF.Abs(target - X) < Arrived || mAutoScroll_Timer > LongestScroll;
        X = hasArrived ? target : float.Lerp(target, X, WayLeft);
        RefreshItemsScrollPosition();
        if (hasArrived) mAutoScroll_targetX = null;
    }

    // Icons are painted and models built in the background

    internal bool IsPainted(ShopManager.ShopItem item) => painted.Contains(item);

    /// <summary>Its template is quickly loaded now.</summary>
    internal bool IsBuilt(ShopManager.ShopItem item) => built.Contains(item);

    /// <summary>One after the other, to leave the frames their time; first what is in view.</summary>
    async Task PrepareItems()
    {
        while (this && (Missing(Tiles.Select(static tile => tile.m_shopItem)) ?? Missing(m_allItems)) is { } item)
        {
            if (painted.Contains(item))
            {
                if (item.PrefabResourcePath is { } template) await Content.BuildModelsOf(template);
                built.Add(item);
            }
            else
            {
                await Content.PaintAhead([item.IconResourcePath]);
                painted.Add(item);
            }
            if (!this) return;
            foreach (var tile in Tiles)
                if (tile.m_shopItem == item) tile.UpdateButton();
        }
    }

    /// <summary>Pictures come first.</summary>
    ShopManager.ShopItem? Missing(IEnumerable<ShopManager.ShopItem> items) =>
        items.FirstOrDefault(item => !painted.Contains(item)) ?? items.FirstOrDefault(item => !built.Contains(item));
}
