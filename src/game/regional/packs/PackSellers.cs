/*
 * Sells wardrobe items through the store in two ways: fixed boxes tied to product ids, and the
 * pack that a live event has on. Both go through tryOpenIAP, look the pack up inside its callback
 * and show it with IAPPack.Open. The caller's `sold` runs when the popup closes with AcceptButton,
 * which IAPPack uses after a finished purchase.
 */
namespace Brinefang;

/// <summary>Boxes in the wardrobe, which the store sells, each once.</summary>
public sealed class GiftBoxes : Seller
{
    static readonly IReadOnlyDictionary<string, string> shopItemPIDs = new Dictionary<string, string>
    {
        ["GIFT_BOX_10"] = "com.kolvar.brin.expand9",
        ["GIFT_BOX_15"] = "com.kolvar.brin.expand3",
        ["GIFT_BOX_20"] = "com.kolvar.brin.expand4",
        ["GIFT_BOX_30"] = "com.kolvar.brin.expand10",
    };

    /// <summary>
    /// Throws for an item outside the table, so Sells has to be true first. Null when the store has
    /// no such pack.
    /// </summary>
    static PackLocalStoreProduct? PackOf(ShopManager.ShopItem item) => InAppPurchase.Instance.GetByProductId(shopItemPIDs[item.id]) as PackLocalStoreProduct;

    public override bool Sells(ShopManager.ShopItem item) => shopItemPIDs.ContainsKey(item.id);

    /// <summary>The first box waits for the first run.</summary>
    public override bool IsOnOffer(ShopManager.ShopItem item) =>
        !item.IsPurchased() && (item.id != "GIFT_BOX_10" || Counters.m_GameLoopCount > 0) && PackOf(item) is not null;

    public override string? PriceOf(ShopManager.ShopItem item) =>
        PackOf(item) is { } pack ? Localization.Format("RIX_IAP_PRICE_RMB", pack.UsdPriceEstimation) : null;

    /// <summary>
    /// Has to stay below shopItemPIDs: static initializers run in textual order, and this one reads
    /// its keys.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = shopItemPIDs.Keys.ToDictionary(static id => $"show {id}",
        static id => (Action)(() => new GiftBoxes().Open(King._Instance._ShopManager.GetItemFromName(id)!, static () => { })));

    public override void Open(ShopManager.ShopItem item, Action sold) => PopupManager.Instance.Store.tryOpenIAP(() =>
    {
        if (item.IsPurchased()) sold();   // late: the wardrobe shows it still
        else if (PackOf(item) is { } pack)
        {
            // A pack without shop items gets the coin and gem template. The box itself travels as
            // an extra, one piece under its own id.
            IAPPack.Open(pack.Goods.ShopItems.Count == 0 ? "prefabs/IAPPackCoinGem" : "prefabs/IAPPackBackItems", pack, action =>
            {
                if (action == UIPopup.ECloseAction.AcceptButton) sold();
            }, onTop: new($"box {item.id}", new Dictionary<string, int> { [item.id] = 1 }));
        }
    });
}

/// <summary>What a live event sells in a pack, as long as it lasts.</summary>
public sealed class EventPacks : Seller
{
    static ShopManager Shop => King._Instance._ShopManager;

    public override bool Sells(ShopManager.ShopItem item) => Shop.purchaseItemInIAP(item.id) && !item.IsPurchased();
    public override string PriceOf(ShopManager.ShopItem item) => Localization.Get("RIX_BUTTON_GOT");

    public override void Open(ShopManager.ShopItem item, Action sold) => PopupManager.Instance.Store.tryOpenIAP(() =>
    {
        // The pack is read when the callback runs, not at the click; with none there, nothing
        // opens and `sold` isn't called.
        if (Shop.lastPackFromLiveEvent is not { } pack) return;
        IAPPack.Open("prefabs/IAPPackShopItem", pack, action =>
        {
            if (action == UIPopup.ECloseAction.AcceptButton) sold();
        }, isWide: true);
    });
}
