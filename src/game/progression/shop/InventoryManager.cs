namespace Brinefang;

/// <summary>Gives and takes what the player owns, says who wears what, and packs it for a run.</summary>
public class InventoryManager
{
    /// <summary>It was sold as something else once.</summary>
    const string OldVortex = "Vortex", Vortex = "Vortex250";

    public Inventory TheInventory { get; } = new();

    /// <summary>The baby sharks that swim with each basic shark.</summary>
    public SharkSquads Squads { get; }

    /// <summary>Which descriptions the player has read.</summary>
    public ShopItemInteractions Interactions { get; } = new();

    /// <summary>Templates that the shark of the coming run wears, and of the baby sharks that come along, without the first one.</summary>
    public List<Accessory> m_inGameAccessoryRefs { get; } = [];
    public List<SceneObject> m_inGameBabySharksRefs { get; } = [];

    /// <summary>Changes with everything that is put on or off, so that models know when to dress anew.</summary>
    public int mEquippingItemsSync { get; private set; } = 123;

    /// <summary>The shark that the menus show; what is bought is put on this one.</summary>
    public SharkType mCurrentMenuShark { get; set; } = SharkType.none;

    public InventoryManager() => Squads = new SharkSquads(this);

    static ShopManager Shop => King._Instance._ShopManager;
    static SharkStats Sharks => King._Instance._SharkStats;

    public int GetItemQuantity(string name) => TheInventory.FindItemByName(name)?.m_quantity ?? 0;
    public bool HasBoughtItem(string itemName) => GetItemQuantity(itemName) > 0;

    /// <summary>Below 0 it takes away. What is new is put on `sharkType`, or on the shark in the menu.</summary>
    public void AddItemToInventory(string itemName, int quantity, bool autoEquip, SharkType sharkType)
    {
        if (itemName == OldVortex) itemName = Vortex;
        if (Shop.GetItemFromName(itemName) is not { } shopItem)
        {
            VelkLogger.LogError($"shopItem was not found for itemName: {itemName}. Your save file is most likely from a newer version!");
            return;
        }
        if (TheInventory.FindItemByName(itemName) is { } owned)
        {
            owned.m_quantity = Math.Min(owned.m_quantity + quantity, shopItem.MaxCarryable);
            if (quantity < 0 && owned.m_quantity <= 0) TheInventory.RemoveItem(owned);
            return;
        }
        if (quantity < 0) return;
        var item = new Inventory.Item
        {
            m_name = shopItem.id,
            m_quantity = Math.Min(quantity, shopItem.MaxCarryable),
            m_shopItem = shopItem,
            m_ItemType = shopItem.itemtype,
            m_isEnabled = shopItem.IsSwitchable,
        };
        TheInventory.AddItem(item);
        if (autoEquip) PutOn(shopItem, sharkType == SharkType.none ? SharkInMenu() : sharkType);
    }

    SharkType SharkInMenu()
    {
        if (mCurrentMenuShark != SharkType.none && Sharks.GetStats(mCurrentMenuShark) is { IsEvolved: true } stats) mCurrentMenuShark = stats.evolvedSharkType;
        return mCurrentMenuShark;
    }

    /// <summary>What only one shark can wear, that one gets.</summary>
    void PutOn(ShopManager.ShopItem item, SharkType shark)
    {
        if (!IsWorn(item) || item.removeFromInventory || shark == SharkType.none || !Sharks.Unlocks.IsSharkOwned(shark)) return;
        SetEquipped(item.sharkExclusivityID == SharkType.none ? shark : item.sharkExclusivityID, item.id, true);
        if (item.sharkExclusivityID != SharkType.none && shark == item.sharkEvolvedExclusiveID) SetEquipped(shark, item.id, true);
    }

    /// <summary>Each shark for itself.</summary>
    static bool IsWorn(ShopManager.ShopItem item) => item.IsEquipable || item.itemtype == ItemType.BabyShark;

    public void GiftItem(string itemName, int quantity, VelkAnalytics.FreeItemSource freeItemSource, bool autoEquip)
    {
        VelkAnalytics.ReportGiftedItem(itemName, freeItemSource);
        AddItemToInventory(itemName, quantity, autoEquip, SharkType.none);
        if (Shop.GetItemFromName(itemName) is { } item) VelkAnalytics.ReportItemStatus(item, autoEquip);
    }

    /// <summary>What was in its place goes off. Novelty sharks wear nothing.</summary>
    public void SetEquipped(SharkType sharkType, string name, bool state)
    {
        if (SharkStats.IsNoveltyShark(sharkType) || TheInventory.FindItemByName(name) is not { } item) return;
        var isWorn = IsWorn(item.m_shopItem);
        var place = isWorn ? Shop.GetAccessoryAttachType(item.m_shopItem) : Accessory.AttachType.invalid;
        if (isWorn && state) ClearPlace(place, sharkType);
        item.m_isEquipped[isWorn ? (int)sharkType : 0] = state;
        if (place == Accessory.AttachType.secondaryBaby) Squads.EquipBabyToSharkSquad(sharkType, item.m_name, state);
        mEquippingItemsSync++;
    }

    /// <summary>A baby shark only has to go when the squad is full.</summary>
    void ClearPlace(Accessory.AttachType place, SharkType shark)
    {
        var replaced = Squads.FindFreeBabySharkSlot(shark);
        foreach (var other in TheInventory.GetAllItems())
        {
            if (!other.m_isEquipped[(int)shark] || !IsWorn(other.m_shopItem) || Shop.GetAccessoryAttachType(other.m_shopItem) != place) continue;
            if (place == Accessory.AttachType.secondaryBaby)
            {
                if (other.m_name != replaced) continue;
                Squads.EquipBabyToSharkSquad(shark, other.m_name, equip: false);
            }
            other.m_isEquipped[(int)shark] = false;
            mEquippingItemsSync++;
        }
    }

    /// <summary>On the chosen shark.</summary>
    public bool IsEquipped(string name) => TheInventory.FindItemByName(name) is { } item && IsWornBy(Sharks.currentShark, item);
    public bool IsEquipped(SharkType sharkType, string name) => TheInventory.FindItemByName(name) is { } item && IsWornBy(sharkType, item);

    static bool IsWornBy(SharkType shark, Inventory.Item item) =>
        IsWorn(item.m_shopItem) ? item.m_isEquipped[(int)shark] : IsExclusiveTo(item.m_shopItem, shark) && item.m_isEquipped[0];

    static bool IsExclusiveTo(ShopManager.ShopItem item, SharkType shark) => item.sharkExclusivityID == shark || item.sharkEvolvedExclusiveID == shark;
    internal static bool Fits(ShopManager.ShopItem item, SharkType shark) => item.sharkExclusivityID == SharkType.none || IsExclusiveTo(item, shark);

    public bool IsEnabled(string name) => TheInventory.FindItemByName(name) is { m_isEnabled: true } item &&
        PlatformUtils.Instance.m_deviceType >= item.m_shopItem.minDeviceType;

    public IEnumerable<Inventory.Item> GetEquippedItems(SharkType shark) => TheInventory.GetAllItems().Where(item => item.m_isEquipped[(int)shark]);

    /// <summary>Collects what the current shark wears in the coming run.</summary>
    public void PrepareAccessoryRefsForNewGame()
    {
        m_inGameAccessoryRefs.Clear();
        m_inGameBabySharksRefs.Clear();
        SetFirstBaby(null);
        foreach (var item in TheInventory.GetAllItems())
            if (!item.m_shopItem.removeFromInventory) Pack(item, Sharks.currentShark);
    }

    void Pack(Inventory.Item item, SharkType shark)
    {
        if (!IsTaken(item, shark)) return;
        var template = Shop.GetAccessoryPrefab(item.m_shopItem);
        if (!template) return;
        if (item.m_ItemType == ItemType.BabyShark) SetFirstBaby(template.Object);
        else if (item.m_ItemType == ItemType.SecondaryBabyShark) m_inGameBabySharksRefs.Add(template.Object);
        else m_inGameAccessoryRefs.Add(template);
    }

    /// <summary>Special sharks wear nothing; the large baby that is switched on follows them all the same.</summary>
    static bool IsTaken(Inventory.Item item, SharkType shark)
    {
        var shopItem = item.m_shopItem;
        if (!IsWorn(shopItem)) return item.m_quantity != 0 && IsProtected(shark, shopItem.itemtype);
        return Fits(shopItem, shark) && (shopItem.itemtype == ItemType.BabyShark && SharkStats.IsNoveltyShark(shark) ? item.m_isEnabled : item.m_isEquipped[(int)shark]);
    }

    static void SetFirstBaby(SceneObject? template) =>
        Sharks.Current.PrimaryBabyPrefab = Sharks.GetStats(Sharks.currentShark).PrimaryBabyPrefab = template;

    /// <summary>Antidotes and flak jackets are for those who need them: the sharks up to the robo shark.</summary>
    static bool IsProtected(SharkType shark, ItemType with) => shark <= SharkType.robo && !SharkStats.IsNoveltyShark(shark) &&
        (with == ItemType.FlakJacket || with == ItemType.Antidote && shark != SharkType.megalodon);
}
