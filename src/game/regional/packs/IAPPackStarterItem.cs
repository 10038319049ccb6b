namespace Brinefang;

/// <summary>A pack for beginners, as a tile of the store. Once its shark is owned, it stays there in grey.</summary>
public sealed class IAPPackStarterItem : IAPPack
{
    /// <summary>The product.</summary>
    public string pid = "";
    public RichLabel discount = null!, packName = null!, originalPrice = null!, price = null!, description = null!;
    public Image m_picture = null!;

    PackLocalStoreProduct? Pack => InAppPurchase.Instance.GetByProductId(pid) as PackLocalStoreProduct;

    /// <summary>The store has told its price.</summary>
    public bool IsSold => Pack?.RemoteProductInfo is not null;
    public bool IsAvailable =>
        Pack?.Goods.Sharks is not [not SharkType.reef and var shark, ..] || King._Instance._SharkStats.GetStats(shark).m_progress.playLocked;

    protected override void OnStart()
    {
        if (Pack is { } pack) setup(pack);
    }

    protected override void onSetup()
    {
        var (pack, isAvailable) = (product!, IsAvailable);
        (packName.Text, originalPrice.Text, price.Text) = (pack.PackName, pack.OriginalPrice, pack.RemoteProductInfo?.FormattedPrice ?? "");
        discount.Text = pack.Discount;
        discount.Object.Parent!.SetActive(isAvailable && pack.Discount != "");
        description.Text = pack.Goods switch
        {
            { Coins: > 0 and var coins } => Localization.Format("OBTAIN_X_COINS", Texts.Number(coins)),
            { Gems: > 0 and var gems } => Localization.Format("OBTAIN_X_GEMS", gems),
            _ => pack.Description,
        };
        if (pack.Goods.Sharks is [var shark, ..]) m_picture.Sprite = Atlas.GetSharkMuseum(shark);
        Get<Button>()!.Interactable = isAvailable;
        Get<UIColorFX>()!.saturation = isAvailable ? 0 : -1;
    }

    protected override void onBuySuccess() => IAPPackSharkCoinGem.Welcome(product!);
}

/// <summary>In the store: says while purchases count for the prizes of the month.</summary>
public sealed class PopupIAP : Component
{
    public SceneObject tip = null!;

    protected override void OnStart() =>
        tip.SetActive(RechargeButton.IsOpen && IAPRechargeRewards_CN.canCumulate(DateTimeUlti.GetTimeStamp(ServerTimeManager.Instance.Now)));
}
