namespace Brinefang;

/// <summary>Everything on offer side by side, a bookmark before each category.</summary>
public sealed class EquipStrip : ColumnList<MenuEdit_ItemView, ShopManager.ShopItem>
{
    readonly HashSet<ShopManager.ShopItem> painted = [], built = [];
    IEquipOwner equip = null!;
    Category[] categories = [];
    Task? preparing;

    internal void Show(IEquipOwner owner, EquipItems items) =>
        Show(owner, [.. ShopManager.m_categoriesOrder.Select(category => (category,
            (IReadOnlyList<ShopManager.ShopItem>)items.GetCategoryItemsList(category)))]);

    /// <summary>Each group stands behind the sign of a category.</summary>
    internal void Show(IEquipOwner owner, (Category Category, IReadOnlyList<ShopManager.ShopItem> Items)[] groups)
    {
        equip = owner;
        categories = Array.ConvertAll(groups, static group => group.Category);
        Show([.. groups.Select(static group => group.Items)]);
        if (preparing is null or { IsCompleted: true }) preparing = PrepareItems();
    }

    protected override void Fill(MenuEdit_ItemView tile, ShopManager.ShopItem item) => tile.Setup(equip, item);

    protected override void Label(SceneObject bookmark, int group) =>
        bookmark.Child("IcCategory")!.Get<Image>()!.Sprite = Atlas.GetBookmarkCategoryIcon(categories[group]);

    public void ScrollTo(Category category) => ScrollToGroup(Array.IndexOf(categories, category));

    // Icons are painted and models built in the background

    internal bool IsPainted(ShopManager.ShopItem item) => painted.Contains(item);

    /// <summary>Its template is quickly loaded now.</summary>
    internal bool IsBuilt(ShopManager.ShopItem item) => built.Contains(item);

    /// <summary>One after the other, to leave the frames their time; first what is in view.</summary>
    async Task PrepareItems()
    {
        while (this && (Missing(Tiles.Select(static tile => tile.m_shopItem)) ?? Missing(Items)) is { } item)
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
