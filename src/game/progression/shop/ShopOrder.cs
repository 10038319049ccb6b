/*
 * Sorts the shop's item list in place, so that whoever reads m_shopItems sees the new order.
 * RebuildShop refreshes the new marks first, because the sort reads them, then sorts, and brings
 * the live event's pack item and the event prizes forward last. Each step can overrule the place
 * that an earlier one gave, so their sequence matters.
 */
namespace Brinefang;

/// <summary>What stands in front when the shop opens.</summary>
public sealed class ShopOrder(ShopManager shop)
{
    /// <summary>They go to the end once nobody needs more of them.</summary>
    static readonly IReadOnlyList<string> LastWhenComplete = Array.AsReadOnly(
    [
        "Antidote", "Flak Jacket", "Blood Bath", "Basic Map", "Zazir Arevovad Map", "Treasure Map", "Shark Signal Upgrade1",
        "Shark Signal Upgrade2", "Shark Signal Upgrade3",
    ]);

    const string Last = "ExchangeBox";

    /// <summary>`basicOnly` keeps the order of the catalogue.</summary>
    public void RebuildShop(bool basicOnly)
    {
        foreach (var item in shop.m_shopItems) MarkAsNew(item);
        shop.m_shopItems.Sort();
        if (!basicOnly)
        {
            SortForSale();
            foreach (var id in LastWhenComplete)
                if (shop.GetItemFromName(id) is { } item && item.IsMaxPurchased()) MoveToEnd(item);
            // Goes after the completed items, so that it ends up behind them too.
            if (shop.GetItemFromName(Last) is { } last) MoveToEnd(last);
        }
        SellPackOfLiveEvent();
        // Moving item i to the front shifts those before it by one, so place i then holds one
        // already visited and none is skipped. Of two unpurchased prizes, the later one ends up
        // first.
        for (var i = 0; i < shop.m_shopItems.Count; i++)
            if (shop.m_shopItems[i].IsEventPrize()) moveShopItemToFirstIfUnpurchased(shop.m_shopItems[i]);
    }

    static void MarkAsNew(ShopManager.ShopItem item)
    {
        if (item.liveEventOnly) item.markAsNew = true;
        // Read or bought wins over the live event above. Where neither branch applies, the mark
        // keeps its value.
        if (Owned.Interactions.GetShopItemInteractionDescriptionRead(item.id) || item.IsPurchased()) item.markAsNew = false;
        else if (item.IsLockable && item.IsLocked() == ShopManager.ShopItem.LockState.unlocked) item.markAsNew = true;
    }

    /// <summary>What decides is asked once for each item, not in each comparison.</summary>
    void SortForSale()
    {
        // Smaller keys come first, and false before true, hence the minus signs and negations: a
        // discount of 50 becomes -50 and stands before 20. The list must be complete before Clear,
        // because the query reads the same one.
        var sorted = shop.m_shopItems
            .Select(static item => (item, order: (
                -(int)item.IsLocked(), item.IsPurchased(), -item.FakeDiscount, !item.Recommended, !item.markAsNew, item.IsEquipped(), item.ShopOrderIndex)))
            .OrderBy(static one => one.order).Select(static one => one.item).ToList();
        shop.m_shopItems.Clear();
        shop.m_shopItems.AddRange(sorted);
    }

    void MoveToEnd(ShopManager.ShopItem item)
    {
        shop.m_shopItems.Remove(item);
        shop.m_shopItems.Add(item);
    }

    public void moveShopItemToFirstIfUnpurchased(ShopManager.ShopItem item)
    {
        if (item.IsPurchased() || shop.m_shopItems[0] == item) return;
        shop.m_shopItems.Remove(item);
        shop.m_shopItems.Insert(0, item);
    }

    /// <summary>The item of the last pack can't be bought any more, that of the present one can.</summary>
    void SellPackOfLiveEvent()
    {
        // Runs before the new pack's item is freed, so that a pack which simply goes on ends with
        // liveEventOnly false.
        if (shop.lastPackFromLiveEvent is { Goods.ShopItems: [var last, ..] }) shop.makeShopItemAsLiveEventOnly(last.ID);
        // Stays null on both early returns below, and purchaseItemInIAP then answers false.
        shop.lastPackFromLiveEvent = null;
        if (LiveEventsManager.Instance.needPurchasePackViaLiveEventConfig() is not { Goods.ShopItems: [var first, ..] } pack) return;
        if (shop.GetItemFromName(first.ID) is not { } item) return;
        item.liveEventOnly = false;
        moveShopItemToFirstIfUnpurchased(item);
        shop.lastPackFromLiveEvent = pack;
    }

    static InventoryManager Owned => King._Instance._InventoryManager;
}
