/*
 * Fills a strip with the shop items of one category that the current shark can use, and turns taps
 * into changes of the inventory. OpenEquipPanel has to run first, because the filter, wearing and
 * taking off all read the shark it stores. ShowCategory throws the old views away and builds new
 * ones, each of which is handed this panel in Setup. Wearing and removing end in Changed, which
 * repaints the buttons and saves, while buying only repaints them.
 */
namespace Brinefang;

/// <summary>Dresses the shark of the main menu: one category of the shop at a time, to buy, to wear and to take off.</summary>
[Pending("the plain form: no counters of new things, no colours of skins")]
public sealed class UIMenu_Main_SharkEquip : Component
{
    public UIMenu_Main m_menuMain = null!;
    public ScrollArea m_scrollRect = null!;

    /// <summary>In the order of `Categories`.</summary>
    public Button[] m_categoriesBar = [];
    public SceneObject m_removeAllButton = null!, m_itemViewPrefab = null!;

    static readonly Color Current = new(1, 0.87f, 0.3f);
    /// <summary>
    /// Paired with `m_categoriesBar` by index. The bar may be shorter than this list, but a tenth
    /// button would run past its end in OnStart and ShowCategory.
    /// </summary>
    static readonly Category[] Categories = [Category.Skins, Category.Babies, Category.Hat, Category.Face, Category.Neck, Category.Fin, Category.Body, Category.Belly, Category.Misc];

    readonly List<MenuEdit_ItemView> views = [];
    SharkType m_currentShark;
    /// <summary>
    /// Kept while the panel is closed, so it opens again on the category last shown.
    /// </summary>
    Category m_currentCategory = Category.Hat;

    static InventoryManager Inventory => King._Instance._InventoryManager;
    static ShopManager Shop => King._Instance._ShopManager;

    protected override void OnStart()
    {
        for (var i = 0; i < m_categoriesBar.Length; i++)
        {
            // Declared inside the loop so that each handler keeps its own category; a handler that
            // read `i` would find its value after the last round.
            var category = Categories[i];
            m_categoriesBar[i].Clicked += () => OnButton_CategoryBar(category);
        }
    }

    public void OpenEquipPanel(SharkType shark)
    {
        // The shark comes first and the shop second, since ShowCategory filters `m_shopItems` by
        // `m_currentShark`.
        Inventory.mCurrentMenuShark = m_currentShark = shark;
        Shop.Order.RebuildShop(false);
        Object.SetActive(true);
        ShowCategory(m_currentCategory);
        // In an empty category the joystick selection stays where it was.
        if (views.Count > 0) m_menuMain.ButtonSelectedForJoystick = views[0].Object;
    }

    public void CloseEquipPanel() => Object.SetActive(false);

    public void OnButton_CategoryBar(Category category)
    {
        if (!m_menuMain.IsMenuTouchBlocked()) ShowCategory(category);
    }

    public void OnButton_CloseEquipPanel()
    {
        if (!m_menuMain.IsMenuTouchBlocked()) m_menuMain.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkNavigator);
    }

    public void OnButton_RemoveAll()
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        // Walks a copy, because SetEquipped changes the very set that GetEquippedItems reports.
        foreach (var item in Inventory.GetEquippedItems(m_currentShark).ToArray()) Inventory.SetEquipped(m_currentShark, item.m_name, false);
        Changed();
    }

    void ShowCategory(Category category)
    {
        m_currentCategory = category;
        for (var i = 0; i < m_categoriesBar.Length; i++) m_categoriesBar[i].GetInChildren<RichLabel>()!.Color = Categories[i] == category ? Current : Color.White;
        // Objects and list go together, or UpdateItemsBar would call views whose objects are
        // destroyed.
        foreach (var view in views) Destroy(view.Object);
        views.Clear();
        foreach (var item in Shop.m_shopItems.Where(item => Shop.GetShopItemCategory(item) == category && ShopItemCanBePopuplated(item)))
        {
            var view = m_itemViewPrefab.Instantiate(m_scrollRect.Content!.Object).Get<MenuEdit_ItemView>()!;
            view.Setup(this, item);
            views.Add(view);
        }
        // Stopped before it is placed, so that a scroll still under way doesn't carry the new
        // items off.
        m_scrollRect.StopMoving();
        m_scrollRect.Position = new(0, 1);
        UpdateItemsBar();
    }

    /// <summary>What this shark can use, and what can be had.</summary>
    bool ShopItemCanBePopuplated(ShopManager.ShopItem item)
    {
        var owned = item.IsPurchased();
        // Owning a thing lifts the limits of sale, live event and collectables, but not those of
        // device, lock or shark. The last line picks one step of an upgrade: with A leading to B
        // and B to C, and A and B bought, A is out because B is owned, C is out because it isn't
        // owned, and B shows.
        return !item.removeFromInventory && PlatformUtils.Instance.m_deviceType >= item.minDeviceType &&
            item.IsLocked() != ShopManager.ShopItem.LockState.lockedInvisible && (owned || !item.removeFromSale) &&
            (item.itemtype != ItemType.Skin || item.sharkExclusivityID == m_currentShark) && !item.dontUseWithSharks.Contains(m_currentShark) &&
            (owned || !item.liveEventOnly || item.IsEventPrize()) && (owned || !item.isCollectablesReward || IsHuntOn(item)) &&
            !Inventory.HasBoughtItem(item.m_updateTo) && (item.m_updateFrom == "" || (owned && Inventory.HasBoughtItem(item.m_updateFrom)));
    }

    /// <summary>
    /// A reward without a collectable of its own counts as not on, since null fails the pattern.
    /// </summary>
    static bool IsHuntOn(ShopManager.ShopItem reward) => King._Instance._CollectablesManager.GetCollectableByReward(reward.id) is { m_isActive: true };

    void UpdateItemsBar()
    {
        foreach (var view in views) view.UpdateButton(m_currentShark);
        m_removeAllButton.SetActive(Inventory.GetEquippedItems(m_currentShark).Any());
    }

    /// <summary>
    /// Call it after the inventory has changed: the buttons are painted from it, and the save takes
    /// the state of that moment.
    /// </summary>
    void Changed()
    {
        UpdateItemsBar();
        King.SaveGame(uploadToCloudNOW: false);
    }

    /// <summary>Worn things go on and off this shark, others are switched on and off for all.</summary>
    internal void OnButton_Equip(ShopManager.ShopItem item)
    {
        if (m_menuMain.IsMenuTouchBlocked() || Inventory.TheInventory.FindItemByName(item.id) is not { } owned) return;
        // Baby sharks are worn per shark even if they aren't marked equipable. The switch below
        // belongs to the owned item, so it holds for every shark.
        if (item.IsEquipable || item.itemtype == ItemType.BabyShark) Inventory.SetEquipped(m_currentShark, item.id, !Inventory.IsEquipped(m_currentShark, item.id));
        else if (item.IsSwitchable) owned.m_isEnabled = !owned.m_isEnabled;
        Changed();
    }

    internal void OnButton_Buy(ShopManager.ShopItem item)
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        var popup = PopupManager.Instance.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem);
        if (!popup) return;
        popup.Setup(item);
        popup.ShowPopup(action =>
        {
            // The buttons are repainted from the purchase's own callback, not right after the
            // call. The views stay as they are; a new selection of items needs ShowCategory.
            if (action == UIPopup.ECloseAction.AcceptButton) BuyingProgress.Instance.BuyAndKeepItem(item, null, _ => UpdateItemsBar());
            else UpdateItemsBar();   // several of a kind are bought in the popup itself
        });
    }
}
