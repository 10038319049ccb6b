/*
 * Runs the wardrobe of one shark, from opening to closing. OpenEquipPanel sets the shark and calls
 * RebuildShopItems, which gathers the items, hands them to the strip and picks the first category
 * that has any. From then on SetCategory keeps the current category, the arrows and the visited
 * categories in step, whether the strip was scrolled or a button pressed. As the owner of the
 * tiles it answers their questions, and Changed refreshes them and saves. CloseEquipPanel marks
 * the visited categories as read and empties the lists.
 */
namespace Brinefang;

/// <summary>Dresses the shark of the main menu: a strip of all that it can wear, and a bar that leads to each category.</summary>
public sealed class UIMenu_Main_SharkEquip : Component, IEquipOwner
{
    public UIMenu_Main m_menuMain = null!;
    public SceneObject m_equipPanel = null!, m_removeAllButton = null!, m_arrowLeft = null!, m_arrowRight = null!;
    public Image m_iconPreviousCategory = null!, m_iconNextCategory = null!;
    public EquipStrip m_strip = null!;
    public EquipColors m_palettePanel = null!;

    /// <summary>In the order of the shop.</summary>
    public ButtonListener[] m_categoriesBar = [];

    /// <summary>Marks the category in view.</summary>
    public UiRect m_categorySelected = null!;

    readonly EquipItems items = new();
    /// <summary>
    /// Filled once in OnCreate. The lookups by category throw for one that has no button here.
    /// </summary>
    readonly Dictionary<Category, ButtonListener> bar = [];

    /// <summary>The player has been there; their things are new no longer when the wardrobe closes.</summary>
    readonly HashSet<Category> seen = [];

    /// <summary>The one that is dressed.</summary>
    public SharkType m_currentShark { get; private set; } = SharkType.none;
    public Category m_currentCategory { get; private set; }

    public EquipShopping Shopping { get; private set; } = null!;
    EquipColors? IEquipOwner.m_palettePanel => m_palettePanel;
    internal Menu_Shark Shark => SharksCarouselManager.Instance!.GetMenuShark(m_currentShark);

    public bool IsMenuTouchBlocked() => m_menuMain.IsMenuTouchBlocked();
    public bool IsPainted(ShopManager.ShopItem item) => m_strip.IsPainted(item);
    public bool IsBuilt(ShopManager.ShopItem item) => m_strip.IsBuilt(item);

    static IReadOnlyList<Category> Order => ShopManager.m_categoriesOrder;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static ShopManager Shop => King._Instance._ShopManager;

    protected override void OnCreate()
    {
        Shopping = new(this);
        // The strip reports the index of a group, which fits Order because its groups were built
        // from the same list. SetCategory is enough here, as the strip has moved already; GoTo
        // would scroll it again.
        m_strip.Reached += category => SetCategory(Order[category]);
        // Buttons and categories are paired by position, so the bar must not have more buttons
        // than Order has categories.
        for (var i = 0; i < m_categoriesBar.Length; i++)
        {
            var (button, category) = (m_categoriesBar[i], Order[i]);
            bar[category] = button;
            button.GetButton().Clicked += () => OnButton_CategoryBar(category);
            // Only for keys, which move the strip as soon as they reach a button. A pointer goes
            // through Clicked, where blocked touches are turned away.
            button.OnSelectCallback(() => { if (UiInput.KeysInUse) GoTo(category); });
            button.Object.Child("Icon")!.Get<Image>()!.Sprite = Atlas.GetBookmarkCategoryIcon(category);
        }
    }

    public void OpenEquipPanel(SharkType shark)
    {
        m_palettePanel.Close();
        // Must be set before RebuildShopItems, as the items, the tiles and the button that takes
        // everything off depend on it.
        m_currentShark = shark;
        VelkAnalytics.ReportItemsShopEntry(shark);
        Object.SetActive(true);
        RebuildShopItems();
        // With an empty strip there is no first tile, and the selection stays as it was.
        if (m_strip.Tiles.FirstOrDefault() is var first && first) m_menuMain.ButtonSelectedForJoystick = first.Object;
    }

    public void CloseEquipPanel()
    {
        m_palettePanel.Close();
        Object.SetActive(false);
        // Has to run before the two calls that clear: the query is evaluated during the loop and
        // reads both `seen` and the items.
        foreach (var item in seen.SelectMany(items.GetCategoryItemsList).Where(item => EquipItems.ShopItemIsNew(item, m_currentShark)))
            Inventory.Interactions.SetShopItemInteractionDescriptionRead(item.id, true);
        seen.Clear();
        items.RemoveAllItems();
    }

    /// <summary>What is on offer has changed.</summary>
    public void RebuildShopItems()
    {
        // The order counts: the shop is rebuilt before items are picked from it, and the strip,
        // the bar and the badges read the picked items.
        Shop.Order.RebuildShop(basicOnly: false);
        items.PopulateItems(m_currentShark, King._Instance._MissionAchievementsManager.GetTotalNumCompleteMissions());
        m_strip.Show(this, items);
        foreach (var (category, button) in bar) button.Object.SetActive(items.GetCategoryItemsList(category).Count > 0);
        UpdateNewNotifications();
        // With nothing on offer this is the default value of Category. The strip isn't scrolled
        // here.
        SetCategory(items.Filled.FirstOrDefault());
        RefreshRemoveAllButton();
    }

    public void RefreshRemoveAllButton() => m_removeAllButton.SetActive(Inventory.GetEquippedItems(m_currentShark).Any());

    // Categories

    Category CalcNextCategory(Category from) => items.Filled.SkipWhile(category => category != from).Skip(1).FirstOrDefault(from);
    /// <summary>
    /// Like CalcNextCategory it passes over empty categories and returns `from` when there is no
    /// neighbour, which the callers test for. With A, B and C filled, B leads back to A, and A to
    /// itself. A category that isn't filled has the last filled one as its previous and itself as
    /// its next.
    /// </summary>
    Category CalcPrevCategory(Category from) => items.Filled.TakeWhile(category => category != from).LastOrDefault(from);

    public void OnButton_NextCategory()
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_arrow);
        // In the last category there is no next one, but its tiles may reach beyond the view, so
        // the arrow goes to the end of the strip.
        if (CalcNextCategory(m_currentCategory) is var next && next != m_currentCategory) GoTo(next);
        else m_strip.ScrollToEnd();
    }

    public void OnButton_PreviousCategory()
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_arrow);
        // In the first category this is the category itself, so the strip returns to its start.
        GoTo(CalcPrevCategory(m_currentCategory));
    }

    public void OnButton_CategoryBar(Category category)
    {
        if (!m_menuMain.IsMenuTouchBlocked()) GoTo(category);
    }

    public void GoTo(Category category)
    {
        m_strip.ScrollTo(category);
        // Set at once, without waiting for the strip to report where it has arrived.
        SetCategory(category);
    }

    /// <summary>The tile's own category, or the strip would run off to another one.</summary>
    public Selectable? Above(ShopManager.ShopItem item) => bar[Shop.GetShopItemCategory(item)].GetButton();

    /// <summary>To what is wanted, or to where it would be if this shark could wear it. Keys begin there, too.</summary>
    public void LeadTo(Category category, ShopManager.ShopItem? item)
    {
        m_menuMain.ButtonSelectedForJoystick = bar[category].Object;
        GoTo(category);
        // Comes after GoTo, whose scrolling to the start of the category would otherwise have the
        // last word.
        if (item is not null) m_strip.ScrollTo(item);
    }

    void SetCategory(Category category)
    {
        m_currentCategory = category;
        // The category chosen on opening counts as visited, too.
        seen.Add(category);
        var (previous, next) = (CalcPrevCategory(category), CalcNextCategory(category));
        m_arrowLeft.SetActive(previous != category);
        m_iconPreviousCategory.Sprite = Atlas.GetBookmarkCategoryIcon(previous);
        // Only the icon is switched here. The right arrow itself follows the scroll position in
        // OnLateUpdate, because in the last category it still leads to the end.
        m_iconNextCategory.Enabled = next != category;
        m_iconNextCategory.Sprite = Atlas.GetBookmarkCategoryIcon(next);
    }

    protected override void OnLateUpdate()
    {
        m_arrowRight.SetActive(!m_strip.IsAtEnd);
        // Placed anew each frame, so the mark follows its button when the bar moves.
        m_categorySelected.Transform.Position = bar[m_currentCategory].Get<UiRect>()!.Centre;
    }

    // New things

    void UpdateNewNotifications()
    {
        // Looks at inactive children too, since RebuildShopItems hides the buttons of empty
        // categories.
        foreach (var (category, button) in bar) button.GetInChildren<CountBadge>(inactiveToo: true)!.Show(items.GetNewCount(category));
    }

    /// <summary>The player has looked at it.</summary>
    public void MarkRead(MenuEdit_ItemView tile)
    {
        m_menuMain.ButtonFocusForJoystick = tile.Object;   // keys go on from here, also after a click
        Inventory.Interactions.SetShopItemInteractionDescriptionRead(tile.m_shopItem.id, true);
        // The item is already stored as read; the rest only matters if the tile showed as new.
        // WasNew must be tested before UpdateButton, which overwrites it.
        if (!tile.WasNew) return;
        items.MarkRead(Shop.GetShopItemCategory(tile.m_shopItem));
        UpdateNewNotifications();
        tile.UpdateButton();
        m_menuMain.UpdateItemsNewCount();
    }

    public void OnButton_UnequipAll() => Shopping.OnButton_UnequipAll();

    public void OnButton_CloseEquipPanel()
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_close);
        m_menuMain.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkNavigator);
    }

    /// <summary>Escape first ends the choice of colours.</summary>
    internal bool GoesBack()
    {
        // False leaves the key to the caller; true means that it was used up by closing the
        // palette.
        if (!m_palettePanel.m_isEditingColors) return false;
        m_palettePanel.Close();
        return true;
    }

    public void UpdateItemsBar()
    {
        foreach (var tile in m_strip.Tiles) tile.UpdateButton();
        RefreshRemoveAllButton();
    }

    public void Changed()
    {
        UpdateItemsBar();
        // Saves on each change, but doesn't ask for an upload right away.
        King.SaveGame(uploadToCloudNOW: false);
    }
}
