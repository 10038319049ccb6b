namespace Brinefang;

/// <summary>Shows a pack in a popup and sells it. Only a finished purchase closes the popup.</summary>
public abstract class IAPPack : Component
{
    public PackLocalStoreProduct? product { get; private set; }

    /// <summary>Opens a popup with the template at `path`, which has a view of a pack.</summary>
    public static void Open(string path, PackLocalStoreProduct pack, Action<UIPopup.ECloseAction>? onClose) =>
        BrinAPI.showOnPopup(path, pack.PackName, onClose, alwaysShowClose: true).GetInChildren<IAPPack>()!.setup(pack);

    public void setup(PackLocalStoreProduct pack)
    {
        product = pack;
        onSetup();
    }

    public void onBuyClick()
    {
        if (product is not { } pack || BrinAPI.ignoreButtonDoubleClick()) return;
        var popup = BrinAPI.getUIPopup(Transform);
        onBuyClicked();
        BuyingProgress.Instance.BuyIAP(pack, VelkAnalytics.EIAPOrigin.Rix, result =>
        {
            if (result != BuyingProgress.Result.Purchased) return;
            if (popup) popup.CloseNow(UIPopup.ECloseAction.AcceptButton);
            onBuySuccess();
        });
    }

    protected virtual void onSetup() { }
    protected virtual void onBuyClicked() { }
    protected virtual void onBuySuccess() { }
}

/// <summary>A pack of coins and gems.</summary>
public sealed class IAPPackCoinGem : IAPPack
{
    public RichLabel coins = null!, gems = null!, description = null!, price = null!;
    public Image coinImage = null!, gemImage = null!;

    protected override void onSetup()
    {
        var pack = product!;
        (coins.Text, gems.Text) = ($"+{Texts.Number(pack.Goods.Coins)}", $"+{Texts.Number(pack.Goods.Gems)}");
        (description.Text, price.Text) = (pack.Description, pack.RemoteProductInfo?.FormattedPrice ?? "");
        (coinImage.Sprite, gemImage.Sprite) = (RixSprite.Instance.coin(pack.Goods.Coins), RixSprite.Instance.gem(pack.Goods.Gems));
    }
}

/// <summary>A pack of things. What the player can't carry comes back as money.</summary>
public sealed class IAPPackBackItems : IAPPack
{
    public UIGoodsItemBack itemBack = null!;
    public RichLabel description = null!, price = null!;

    protected override void onSetup()
    {
        var pack = product!;
        new Rows<UIGoodsItemBack>(itemBack).Show(pack.Goods.ShopItems, static (row, item) => row.setup(item));
        description.Text = pack.Description + PayBack(pack.Goods);
        price.Text = pack.RemoteProductInfo?.FormattedPrice ?? "";
    }

    static string PayBack(Goods goods)
    {
        var (coins, gems) = goods.back();
        var parts = new List<string>();
        if (coins > 0) parts.Add(coins + Localization.Get("FE_POPUP_IAP_COINS"));
        if (gems > 0) parts.Add(gems + Localization.Get("FE_POPUP_IAP_GEMS"));
        var comma = Localization.Get("RIX_COMMA");
        return parts.Count == 0 ? "" : comma + Localization.Get("RIX_UPGRADE_PAYBACK") + string.Join(comma, parts);
    }
}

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

    static PackLocalStoreProduct? PackOf(ShopManager.ShopItem item) => InAppPurchase.Instance.GetByProductId(shopItemPIDs[item.id]) as PackLocalStoreProduct;

    public override bool Sells(ShopManager.ShopItem item) => shopItemPIDs.ContainsKey(item.id);

    /// <summary>The first box waits for the first run.</summary>
    public override bool IsOnOffer(ShopManager.ShopItem item) => !item.IsPurchased() && (item.id != "GIFT_BOX_10" || Counters.m_GameLoopCount > 0) && PackOf(item) is not null;

    public override string? PriceOf(ShopManager.ShopItem item) => PackOf(item) is { } pack ? Localization.Format("RIX_IAP_PRICE_RMB", pack.UsdPriceEstimation) : null;

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = shopItemPIDs.Keys.ToDictionary(static id => $"show {id}", static id => (Action)(() => new GiftBoxes().Open(King._Instance._ShopManager.GetItemFromName(id)!, static () => { })));

    public override void Open(ShopManager.ShopItem item, Action sold) => PopupManager.Instance.Store.tryOpenIAP(() =>
    {
        if (PackOf(item) is not { } pack) return;
        IAPPack.Open(pack.Goods.ShopItems.Count == 0 ? "prefabs/IAPPackCoinGem" : "prefabs/IAPPackBackItems", pack, action =>
        {
            if (action != UIPopup.ECloseAction.AcceptButton) return;
            King._Instance._InventoryManager.AddItemToInventory(item.id, 1, autoEquip: true, SharkType.none);
            BrinAPI.savePlayerData();
            sold();
        });
    });
}
