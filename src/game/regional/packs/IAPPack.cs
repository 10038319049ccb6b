namespace Brinefang;

/// <summary>Shows a pack in a popup and sells it. Only a finished purchase closes the popup.</summary>
public abstract class IAPPack : Component
{
    static readonly Vector2 Wide = new(1400, 820);

    public PackLocalStoreProduct? product { get; private set; }

    IAPCheckout.Extras? extras;

    /// <summary>Opens a popup with the template at `path`, which has a view of a pack. `onTop` comes with its goods, however late.</summary>
    public static void Open(string path, PackLocalStoreProduct pack,
        Action<UIPopup.ECloseAction>? onClose, bool isWide = false, IAPCheckout.Extras? onTop = null)
    {
        var view = BrinAPI.showOnPopup(path, pack.PackName, onClose, alwaysShowClose: true);
        if (isWide) ((Popup_Message)BrinAPI.getUIPopup(view.Transform)).SetSize(Wide);
        var shown = view.GetInChildren<IAPPack>()!;
        shown.extras = onTop;
        shown.setup(pack);
    }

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
            if (!this || result != BuyingProgress.Result.Purchased) return;
            if (popup) popup.CloseNow(UIPopup.ECloseAction.AcceptButton);
            onBuySuccess();
        }, extras);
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
    const char FullStop = '。';

    public UIGoodsItemBack itemBack = null!;
    public RichLabel description = null!, price = null!;

    protected override void onSetup()
    {
        var pack = product!;
        new Rows<UIGoodsItemBack>(itemBack).Show(pack.Goods.ShopItems, static (row, item) => row.setup(item));
        description.Text = PayBack(pack.Goods) is { Length: > 0 } more ? pack.Description.TrimEnd(FullStop) + more + FullStop : pack.Description;
        price.Text = pack.RemoteProductInfo?.FormattedPrice ?? "";
    }

    /// <summary>Goes on with the sentence of the description. Empty when the player can carry everything.</summary>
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

/// <summary>A pack of a shark, with coins and gems for its first days.</summary>
public sealed class IAPPackSharkCoinGem : IAPPack
{
    public RichLabel description = null!, sharkName = null!, oldPrice = null!, price = null!, gems = null!, coins = null!;
    public RixShowSharkInfo sharkInfoButton = null!;
    public Image sharkImage = null!, gemImage = null!, coinImage = null!;

    protected override void onSetup()
    {
        var (pack, shark) = (product!, product!.Goods.Sharks[0]);
        sharkInfoButton.shark = shark;
        (sharkImage.Sprite, sharkName.Text) = (Atlas.GetSharkMuseum(shark), King._Instance._SharkStats.GetStats(shark).LocalisedName);
        (coins.Text, gems.Text) = ($"+{Texts.Number(pack.Goods.Coins)}", $"+{Texts.Number(pack.Goods.Gems)}");
        (coinImage.Sprite, gemImage.Sprite) = (RixSprite.Instance.coin(pack.Goods.Coins), RixSprite.Instance.gem(pack.Goods.Gems));
        (description.Text, oldPrice.Text, price.Text) = (pack.Description, pack.OriginalPrice, pack.RemoteProductInfo?.FormattedPrice ?? "");
    }

    protected override void onBuySuccess() => Welcome(product!);

    /// <summary>The main menu goes to the new shark.</summary>
    public static void Welcome(PackLocalStoreProduct pack)
    {
        if (pack.Goods.Sharks is [var shark, ..] && MenuManager.Instance.GetCurrentMenu is UIMenu_Main menu) menu.Celebrate(shark);
    }
}
