/*
 * Turns rows of the pack table into products that can tell their title and price and hand over
 * what was paid for. IAPCheckout fills RemoteProductInfo when the store answers, and calls
 * Finalise once a purchase is paid. Each class then passes its goods to the IAPDelivery as named
 * parts, and the delivery skips those already given, so Finalise may run again for the same
 * purchase. Packs leave this to Goods; the offer without ads has no row and implements the
 * interface by itself.
 */
namespace Brinefang;

/// <summary>What all products from the pack table have in common.</summary>
public abstract class LocalStoreProduct(ClientExcelData.IAPAndroid row) : IVessickProduct
{
    protected ClientExcelData.IAPAndroid Row { get; } = row;

    public string ProductIdentifier => Row.ProductIdentifier;
    public StoreOffer? RemoteProductInfo { get; set; }
    public bool HasLoaded => RemoteProductInfo is not null;
    /// <summary>
    /// Parsed once, so a row whose price is not a whole number throws a FormatException when the
    /// product is made, not when it is sold.
    /// </summary>
    public int UsdPriceEstimation { get; } = row.Price;
    public string AnalyticsName => Row.AnalyticsName;
    public Vessick VessickSettings { get; } = new(row.PropID, row.PropName, row.PropDes, $"{row.PackageId}");

    /// <summary>
    /// Coins and gems override these two with the flags of their row; the other classes here stay
    /// at false whatever the row says.
    /// </summary>
    public virtual bool IsBestValue => false;
    public virtual bool IsPromoPack => false;
    public abstract string AnalyticsType { get; }
    public abstract string AnalyticsAmount { get; }
    public abstract SoundPlayer.SoundEffect SoundToPlayOnPurchase { get; }
    public abstract string GetPackTitle();
    /// <summary>
    /// Whatever must come just once belongs inside delivery.Give. Part names must differ within a
    /// purchase, also from "month" and "report", which IAPCheckout adds itself, because a second
    /// part of the same name is skipped. They are saved, so renaming one would give it again to a
    /// purchase that is still open.
    /// </summary>
    public abstract void Finalise(IAPDelivery delivery);

    public override string ToString() =>
        $"{AnalyticsName}: {GetPackTitle()} by {RemoteProductInfo?.FormattedPrice} (about ${UsdPriceEstimation}) ProductID: {ProductIdentifier}";

    /// <summary>For as many as one unit of money buys.</summary>
    protected decimal PerPrice(int amount) => amount / (RemoteProductInfo is { Price: > 0 } offer ? offer.Price : Math.Max(UsdPriceEstimation, 1));
}

public sealed class CoinsLocalStoreProduct(ClientExcelData.IAPAndroid row) : LocalStoreProduct(row)
{
    public int NumCoins => Row.NumCoins;
    /// <summary>
    /// 500 coins at a store price of 4 give 125. Without a store price above zero the estimate
    /// divides instead, raised to at least 1 so that a row with price 0 can't divide by zero.
    /// </summary>
    public decimal AmountPerPrice => PerPrice(NumCoins);
    public override bool IsBestValue => Row.IsBestValue;
    public override bool IsPromoPack => Row.IsPromoPack;
    public override string AnalyticsType => "Standard";
    public override string AnalyticsAmount => $"{NumCoins}";
    public override SoundPlayer.SoundEffect SoundToPlayOnPurchase => SoundPlayer.SoundEffect.sfx_BuyCoins;
    public override string GetPackTitle() => $"{Texts.Number(NumCoins)} {Localization.Get("FE_POPUP_IAP_COINS")}";

    public override void Finalise(IAPDelivery delivery) => delivery.Give(GameProgress.Coins, () => Currency.Deliver(Currency.Type.Coins, NumCoins));
}

public sealed class GemsLocalStoreProduct(ClientExcelData.IAPAndroid row) : LocalStoreProduct(row)
{
    public int NumGems => Row.NumGems;
    public decimal AmountPerPrice => PerPrice(NumGems);
    public override bool IsBestValue => Row.IsBestValue;
    public override bool IsPromoPack => Row.IsPromoPack;
    public override string AnalyticsType => "Premium";
    public override string AnalyticsAmount => $"{NumGems}";
    public override SoundPlayer.SoundEffect SoundToPlayOnPurchase => SoundPlayer.SoundEffect.sfx_BuyGems;
    public override string GetPackTitle() => $"{Texts.Number(NumGems)} {Localization.Get("FE_POPUP_IAP_GEMS")}";

    public override void Finalise(IAPDelivery delivery) => delivery.Give(GameProgress.Gems, () => Currency.Deliver(Currency.Type.Gems, NumGems));
}

/// <summary>`LocalID` tells the two passes apart.</summary>
public sealed class BattlePassLocalStoreProduct(ClientExcelData.IAPAndroid row) : LocalStoreProduct(row)
{
    public string LocalID => Row.LocalId;
    public override string AnalyticsType => "Standard";
    public override string AnalyticsAmount => "0";
    public override SoundPlayer.SoundEffect SoundToPlayOnPurchase => SoundPlayer.SoundEffect.sfx_BuyGems;
    public override string GetPackTitle() => Localization.Get(Row.TidTitle);
    public override void Finalise(IAPDelivery delivery) => delivery.Give(LocalID, () => BattlePassManager.Instance.ConsumePurchase(LocalID));
}

/// <summary>Products with a name, a description and an old price of their own.</summary>
public abstract class NamedStoreProduct(ClientExcelData.IAPAndroid row) : LocalStoreProduct(row)
{
    public bool NeedCountTowardsRecharge => Row.NeedCountTowardsRecharge;
    public string OriginalPrice => Row.OriginalPrice;
    /// <summary>
    /// Zero means no discount and gives no text. The invariant culture writes 2.5 with a point in
    /// every language.
    /// </summary>
    public string Discount =>
        Row.Discount == 0 ? "" : Localization.Format("X_DISCOUNT", Row.Discount.ToString(System.Globalization.CultureInfo.InvariantCulture));
    public string PackName => Localization.Get(Row.PackName);
    public string Description => Localization.Get(Row.Description);
    public override string AnalyticsType => "Pack";
    public override string AnalyticsAmount => "1";
}

public class PackLocalStoreProduct(ClientExcelData.IAPAndroid row) : NamedStoreProduct(row)
{
    /// <summary>
    /// Built once, because the row parses its text anew at each read. A malformed amount therefore
    /// throws when the product is made.
    /// </summary>
    public Goods Goods { get; } = row.Goods;
    public override string GetPackTitle() => Goods.getTitle();
    public override SoundPlayer.SoundEffect SoundToPlayOnPurchase => Goods.SoundToPlayOnPurchase;
    public override void Finalise(IAPDelivery delivery) => Goods.addToInventory(delivery, VelkAnalytics.CURRENCY_SOURCES.IAP);
}

/// <summary>Pays back what the player can't carry any more.</summary>
public sealed class BackLocalStoreProduct(ClientExcelData.IAPAndroid row) : PackLocalStoreProduct(row)
{
    public override void Finalise(IAPDelivery delivery)
    {
        // Once the base has added the goods, the quantity owned would include them and the excess
        // would come out too high.
        var (coins, gems) = Goods.back();   // before the goods are there
        // Needs a name of its own: the base gives the pack's coins and gems under theirs, and
        // would skip them if this part had used the name. It is noted even when both amounts are
        // 0.
        delivery.Give("back", () =>
        {
            Currency.addCoins(coins, VelkAnalytics.CURRENCY_SOURCES.IAP, SharkStats.EAddCurrencyMode.Animated);
            Currency.addGems(gems, VelkAnalytics.CURRENCY_SOURCES.IAP, SharkStats.EAddCurrencyMode.Animated);
        });
        base.Finalise(delivery);
    }
}

/// <summary>All upgrades of one shark.</summary>
public sealed class OneKeyFullLocalStoreProduct(ClientExcelData.IAPAndroid row) : NamedStoreProduct(row)
{
    public SharkType Shark { get; } = row.OneKeyFullSharkType;
    public override string GetPackTitle() => Stats.LocalisedName + Localization.Get("FE_UPGRADE_GET_MAX_LEVEL");
    public override SoundPlayer.SoundEffect SoundToPlayOnPurchase => SoundPlayer.SoundEffect.sfx_BuyCoins;

    SharkStats.Stats Stats => King._Instance._SharkStats.GetStats(Shark);

    public override void Finalise(IAPDelivery delivery)
    {
        delivery.Give($"{Shark}", () =>
        {
            var levels = Stats.m_progress;
            // Sets the maximum instead of adding to the levels, so it doesn't matter how far the
            // shark was upgraded before.
            levels.biteLevel = levels.boostLevel = levels.speedLevel = SharkStats.MAX_ATTRIB_LEVELS;
            King._Instance._SharkStats.Unlocks.checkUnlockBuyNextShark(Stats);
        });
        // The sounds are outside Give and not noted as given, so they play at each Finalise, also
        // when the upgrade itself is skipped.
        foreach (var sound in (ReadOnlySpan<SoundPlayer.SoundEffect>)
            [SoundPlayer.SoundEffect.sfx_chop_1, SoundPlayer.SoundEffect.sfx_BubblySurge, SoundPlayer.SoundEffect.sfx_turtle_boost])
            King._Instance._SoundPlayer.PlaySoundEffectAtPos(sound, Vector3.Zero);
    }
}

/// <summary>No more ads, and a reward from time to time.</summary>
public sealed class AdsFreeOfferLocalStoreProduct : ILocalStoreProduct
{
    /// <summary>
    /// Whoever creates the product fills these in; the properties below only pass them on. The
    /// analytics name is also the part name in Finalise, and so ends up in the saved notes.
    /// </summary>
    public string m_analyticsName = "", m_productIdentifier = "";
    public int m_usdPriceEstimation;

    public string ProductIdentifier => m_productIdentifier;
    public StoreOffer? RemoteProductInfo { get; set; }
    public int UsdPriceEstimation => m_usdPriceEstimation;
    public bool IsBestValue => false;
    public bool IsPromoPack => false;
    public string AnalyticsName => m_analyticsName;
    public string AnalyticsType => "Standard";
    public string AnalyticsAmount => "0";
    public SoundPlayer.SoundEffect SoundToPlayOnPurchase => SoundPlayer.SoundEffect.sfx_BuyGems;
    public string GetPackTitle() => Localization.Get("TID_POPUP_NOADS_TITLE");
    public void Finalise(IAPDelivery delivery) => delivery.Give(m_analyticsName, AdsFreeOfferPackManager.Instance.ConsumePurchase);
}
