/*
 * Sorts the shop's items for one shark into a list per category and counts the new ones in each.
 * PopulateItems does this from whatever the shop holds at the time, and the lists stay as they are
 * until it or RemoveAllItems runs again. IsListed decides what gets in, both there and in
 * GetItemsNewCount, which counts straight from the shop and leaves the lists alone.
 */
namespace Brinefang;

/// <summary>What the shop has for one shark, by category, and how much of it the player hasn't seen yet.</summary>
public sealed class EquipItems
{
    /// <summary>
    /// Made once and then only cleared, so a list handed out by GetCategoryItemsList empties and
    /// refills with the next PopulateItems. A category missing from `m_categoriesOrder` has no
    /// list, and asking for it throws.
    /// </summary>
    readonly Dictionary<Category, List<ShopManager.ShopItem>> lists =
        ShopManager.m_categoriesOrder.ToDictionary(static category => category, static _ => new List<ShopManager.ShopItem>());
    /// <summary>
    /// No entry means none; read it through GetNewCount.
    /// </summary>
    readonly Dictionary<Category, int> m_categoriesNewNotifications = [];

    /// <summary>One category after the other.</summary>
    public List<ShopManager.ShopItem> m_allItems { get; } = [];

    static ShopManager Shop => King._Instance._ShopManager;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static SharkStats Sharks => King._Instance._SharkStats;

    public List<ShopManager.ShopItem> GetCategoryItemsList(Category category) => lists[category];
    public int GetNewCount(Category category) => m_categoriesNewNotifications.GetValueOrDefault(category);

    /// <summary>Those that have something, in their order.</summary>
    public IEnumerable<Category> Filled => ShopManager.m_categoriesOrder.Where(category => lists[category].Count > 0);

    /// <summary>After `numMissionsCompleted` some things are a gift.</summary>
    public void PopulateItems(SharkType shark, int numMissionsCompleted)
    {
        // Otherwise a second call would list and count everything twice.
        RemoveAllItems();
        foreach (var item in Shop.m_shopItems)
        {
            if (!IsListed(item, shark)) continue;
            MakeGift(item, numMissionsCompleted);
            if (item.IsCrossPromoItem && !item.IsPurchased()) GameCrossPromoManager.Instance.OnSeenInShop(item.id);
            var category = Shop.GetShopItemCategory(item);
            lists[category].Add(item);
            if (ShopItemIsNew(item, shark)) m_categoriesNewNotifications[category] = GetNewCount(category) + 1;
        }
        // Waits until the lists are complete. Items end up in the order of the categories, and
        // within each in the order of the shop.
        foreach (var category in ShopManager.m_categoriesOrder) m_allItems.AddRange(lists[category]);
    }

    /// <summary>Some things are for those who have completed enough missions.</summary>
    public static void MakeGift(ShopManager.ShopItem item, int numMissionsCompleted)
    {
        // A threshold of 0 means never a gift. With 5, the price stands after 4 missions and is
        // gone after 5. It is the shop's own item that changes, so the new price holds wherever
        // that item is used.
        if (item.freeAfterCompletedMissions > 0 && numMissionsCompleted >= item.freeAfterCompletedMissions) item.priceInCoins = item.priceInGems = 0;
    }

    public void RemoveAllItems()
    {
        foreach (var list in lists.Values) list.Clear();
        m_categoriesNewNotifications.Clear();
        m_allItems.Clear();
    }

    /// <summary>
    /// Lowers the count by one item, not the whole category, and stops at 0. Call it once for each
    /// item seen.
    /// </summary>
    public void MarkRead(Category category) => m_categoriesNewNotifications[category] = Math.Max(GetNewCount(category) - 1, 0);

    /// <summary>For a shark that is perhaps only looked at.</summary>
    public static int GetItemsNewCount(SharkType shark)
    {
        // This rebuilds the one shared shop, so other readers of `m_shopItems` get the basic
        // selection too until it is rebuilt.
        Shop.Order.RebuildShop(basicOnly: true);
        return Shop.m_shopItems.Count(item => ShopItemIsNew(item, shark) && IsListed(item, shark));
    }

    /// <summary>
    /// A thing that shows but is still locked for this shark isn't counted; it becomes new when the
    /// lock goes, unless its description has been read by then.
    /// </summary>
    public static bool ShopItemIsNew(ShopManager.ShopItem item, SharkType shark) => item.markAsNew &&
        !Inventory.Interactions.GetShopItemInteractionDescriptionRead(item.id) && item.IsLocked(shark) != ShopManager.ShopItem.LockState.lockedVisible;

    /// <summary>
    /// Whatever passes here is added to `lists`, so its category must be in `m_categoriesOrder`.
    /// Unassigned things and shielded categories stop here, even if they are owned.
    /// </summary>
    static bool IsListed(ShopManager.ShopItem item, SharkType shark) => ShopItemCanBePopuplated(item, shark) &&
        Shop.GetShopItemCategory(item) is not Category.Unassigned and var category && !AppConfig.Instance.equipTypeShieldList.Contains(category);

    /// <summary>What this shark can use, and what can be had.</summary>
    public static bool ShopItemCanBePopuplated(ShopManager.ShopItem item, SharkType shark) =>
        !item.removeFromInventory && PlatformUtils.Instance.m_deviceType >= item.minDeviceType &&
        item.IsLocked(shark) != ShopManager.ShopItem.LockState.lockedInvisible &&
        Suits(item, shark) && (item.IsPurchased() || CanBeHad(item)) && !IsReplaced(item) && Seller.Of(item)?.IsOnOffer(item) != false;

    /// <summary>
    /// The comparisons rest on the order of SharkType: the megalodon itself may have the flak
    /// jacket but not the antidote, and those after it have neither. Babies from the megalodon on
    /// need their shark to be fully visible first. Moving a value in the enum changes who gets
    /// what.
    /// </summary>
    static bool Suits(ShopManager.ShopItem item, SharkType shark) => !item.dontUseWithSharks.Contains(shark) && item.itemtype switch
    {
        ItemType.Skin => (item.sharkExclusivityID == shark || item.sharkEvolvedExclusiveID == shark) &&
            Sharks.GetStats(shark) is not { isEvolution: true, ShowEvolved: false },
        ItemType.BabyShark => item.sharkExclusivityID < SharkType.megalodon ||
            Sharks.Unlocks.GetSharkVisibility(item.sharkExclusivityID) == SecretSharkVisibility.shark,
        ItemType.FlakJacket => shark <= SharkType.megalodon,
        ItemType.Antidote => shark < SharkType.megalodon,
        _ => true,
    };

    /// <summary>
    /// Asked only for things not yet owned. A collectables reward is barred only by a collectable
    /// that exists and isn't active; without one it can be had.
    /// </summary>
    static bool CanBeHad(ShopManager.ShopItem item) =>
        !item.removeFromSale && (!item.IsCrossPromoItem || GameCrossPromoManager.Instance.IsCrossPromoActive(item.id)) &&
        (!item.liveEventOnly || item.IsEventPrize()) &&
        (!item.isCollectablesReward || King._Instance._CollectablesManager.GetCollectableByReward(item.id) is null or { m_isActive: true }) &&
        (Shop.GetShopItemCategory(item) != Category.Packs || DiscoveryPackManager.Instance.IsShopItemAvailable(item.id));

    /// <summary>Of the steps of an upgrade the last one that is owned shows.</summary>
    static bool IsReplaced(ShopManager.ShopItem item) => Inventory.HasBoughtItem(item.m_updateTo) ||
        (item.m_updateFrom != "" && !(item.IsPurchased() && Inventory.HasBoughtItem(item.m_updateFrom)));
}
