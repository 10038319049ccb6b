using System.Globalization;
using Brinefang;

namespace ClientExcelData;

/// <summary>What a row of the pack table becomes.</summary>
public enum IapDataType
{
    Coins, Gems, SharkOffers, Packs, PacksBack, OneKeyFulls, BattlePass, PacksRedeemOnly, PacksLegacy, SpecialCurrency = 999,
}

/// <summary>One product of the store. People write them in `content/store/`; every build makes the table out of it.</summary>
public sealed class IAPAndroid : TableRow<IAPAndroid>
{
    public const string getFileName = "IAP_Android.xlsx";

    public string id = "";
    public IapDataType IAPType;
    public string AnalyticsName = "";
    public bool IsBestValue, IsPromoPack;
    public int NumCoins, NumGems;
    public bool IsGreatValue;
    public int OldPrice;
    public string ProductIdentifier = "";

    /// <summary>A whole number.</summary>
    public string UsdPriceEstimation = "";
    public string OriginalPrice = "";
    public float Discount;

    /// <summary>Text keys.</summary>
    public string PackName = "", Description = "";

    // For the partner's payment
    public string PropID = "", PropName = "", PropDes = "";
    public int PackageId;
    public bool NeedCountTowardsRecharge;

    /// <summary>0 for none, so that nobody can sell the first shark.</summary>
    public int GoodsSharks;

    /// <summary>"Antidote:5,Flak Jacket:5".</summary>
    public string GoodsShopItems = "";
    public int GoodsGems, GoodsCoins;
    public SharkType OneKeyFullSharkType;
    public string AnalyticsType = "", RemoteProductInfo = "", SoundToPlayOnPurchase = "";
    public string TidTitle = "", LocalId = "";

    public int Price => Number(UsdPriceEstimation, nameof(UsdPriceEstimation));

    public Goods Goods => new(GoodsSharks == 0 ? [] : [(SharkType)GoodsSharks], [.. Items()], GoodsGems, GoodsCoins);

    IEnumerable<ShopItemIAP> Items()
    {
        foreach (var entry in GoodsShopItems.Split(','))
            if (entry.Split(':') is [var item, var amount, ..]) yield return new ShopItemIAP(item, Number(amount, item));
    }

    static int Number(string text, string what) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"{what} is \"{text}\", not a whole number");
}
