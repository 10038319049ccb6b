namespace Brinefang;

/// <summary>What stands in front when the shop opens.</summary>
public partial class ShopManager
{
    /// <summary>They go to the end once nobody needs more of them.</summary>
    static readonly IReadOnlyList<string> LastWhenComplete = Array.AsReadOnly(
    [
        "Antidote", "Flak Jacket", "Blood Bath", "Basic Map", "Zazir Arevovad Map", "Treasure Map", "Shark Signal Upgrade1",
        "Shark Signal Upgrade2", "Shark Signal Upgrade3",
    ]);

    /// <summary>`basicOnly` keeps the order of the catalogue.</summary>
    public void RebuildShop(bool basicOnly)
    {
        foreach (var item in m_shopItems) MarkAsNew(item);
        m_shopItems.Sort();
        if (!basicOnly)
        {
            SortForSale();
            foreach (var id in LastWhenComplete) MoveToEnd(id);
        }
        SellPackOfLiveEvent();
        for (var i = 0; i < m_shopItems.Count; i++)
            if (m_shopItems[i].IsEventPrize()) moveShopItemToFirstIfUnpurchased(m_shopItems[i]);
    }

    static void MarkAsNew(ShopItem item)
    {
        if (item.liveEventOnly) item.markAsNew = true;
        if (Owned.Interactions.GetShopItemInteractionDescriptionRead(item.id) || item.IsPurchased()) item.markAsNew = false;
        else if (item.IsLockable && item.IsLocked() == ShopItem.LockState.unlocked) item.markAsNew = true;
    }

    /// <summary>What decides is asked once for each item, not in each comparison.</summary>
    void SortForSale()
    {
        var sorted = m_shopItems
            .Select(static item => (item, order: (
                -(int)item.IsLocked(), item.IsPurchased(), -item.FakeDiscount, !item.Recommended, !item.markAsNew, item.IsEquipped(), item.ShopOrderIndex)))
            .OrderBy(static one => one.order).Select(static one => one.item).ToList();
        m_shopItems.Clear();
        m_shopItems.AddRange(sorted);
    }

    void MoveToEnd(string id)
    {
        if (GetItemFromName(id) is not { } item || !item.IsMaxPurchased()) return;
        m_shopItems.Remove(item);
        m_shopItems.Add(item);
    }

    public void moveShopItemToFirstIfUnpurchased(ShopItem item)
    {
        if (item.IsPurchased() || m_shopItems[0] == item) return;
        m_shopItems.Remove(item);
        m_shopItems.Insert(0, item);
    }

    /// <summary>The item of the last pack can't be bought any more, that of the present one can.</summary>
    void SellPackOfLiveEvent()
    {
        if (lastPackFromLiveEvent is { Goods.ShopItems: [var last, ..] }) makeShopItemAsLiveEventOnly(last.ID);
        lastPackFromLiveEvent = null;
        if (LiveEventsManager.Instance.needPurchasePackViaLiveEventConfig() is not { Goods.ShopItems: [var first, ..] } pack) return;
        if (GetItemFromName(first.ID) is not { } item) return;
        item.liveEventOnly = false;
        moveShopItemToFirstIfUnpurchased(item);
        lastPackFromLiveEvent = pack;
    }

    static InventoryManager Owned => King._Instance._InventoryManager;
}
