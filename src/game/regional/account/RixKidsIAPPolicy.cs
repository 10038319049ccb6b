using static Brinefang.RixKidsIAPPolicy.IAPPolicyResult;

namespace Brinefang;

/// <summary>What minors may buy for real money, by age: at once, and in a month.</summary>
public static class RixKidsIAPPolicy
{
    public enum IAPPolicyResult { OK, UNDER_8_NO_IAP, UNDER_16_ONCE_OVER, UNDER_16_MONTH_OVER, UNDER_18_ONCE_OVER, UNDER_18_MONTH_OVER }

    /// <summary>`price` in yuan. Nothing is known of those who have given no name.</summary>
    public static IAPPolicyResult doCheck(int price) =>
        RixKidsValidate.IsMinor ? doCheck(RixKidsValidate.Instance.vessickLogin.Age, price, RixKidsRecordManager.SpentThisMonth) : OK;

    public static IAPPolicyResult doCheck(int age, int price, int spent) => age switch
    {
        < 8 => UNDER_8_NO_IAP,
        < 16 => price > 50 ? UNDER_16_ONCE_OVER : price + spent > 200 ? UNDER_16_MONTH_OVER : OK,
        _ => price > 100 ? UNDER_18_ONCE_OVER : price + spent > 400 ? UNDER_18_MONTH_OVER : OK,
    };

    /// <summary>Says why not; true when it may be bought.</summary>
    public static bool Allows(ILocalStoreProduct product)
    {
        var price = PriceOf(product);
        var verdict = doCheck(price);
        if (verdict == OK) return true;
        RixTracking.iapLimit(product.AnalyticsName, price, $"{verdict}");
        RixPopupMessage.show("RIX_KIDS_TITLE_IAPLIMIT", TextKey.tipIAPLimit(verdict),
            RixPopupMessage.ContentIconType.Interrupt, acceptButton: "FE_POPUP_CONFIRM");
        return false;
    }

    /// <summary>A purchase has been delivered.</summary>
    public static void Count(ILocalStoreProduct product, StoreTransaction transaction) =>
        RixKidsRecordManager.updateIAPRecord(PriceOf(product), transaction.TransactionId);

    static int PriceOf(ILocalStoreProduct product) => product.UsdPriceEstimation;
}
