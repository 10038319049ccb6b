namespace Brinefang;

/// <summary>Changes the balances, and tells those who count where coins and gems come from and go.</summary>
public static class Currency
{
    public enum Type { Coins, Gems, Points }

    static SharkStats Balances => King._Instance._SharkStats;

    public static int coins => Balances.Currency;
    public static int gems => Balances.PremiumCurrency;
    public static int points => RixManager.Instance.points;

    public static void addCoins(int amount, VelkAnalytics.CURRENCY_SOURCES source, SharkStats.EAddCurrencyMode mode)
    {
        Balances.AddCurrency(amount, mode);
        if (amount > 0) VelkAnalytics.ReportCoinsCollected(amount, multiplayer: false, source);
        else if (amount < 0) RixTracking.currencyChange(Type.Coins, amount, source);
    }

    public static void addGems(int amount, VelkAnalytics.CURRENCY_SOURCES source, SharkStats.EAddCurrencyMode mode)
    {
        Balances.AddPremiumCurrency(amount, mode);
        if (amount > 0) VelkAnalytics.ReportGemsCollected(amount, multiplayer: false, source);
        else if (amount < 0) RixTracking.currencyChange(Type.Gems, amount, source);
    }

    /// <summary>Spends gems on `virtualGood`.</summary>
    public static void minusGems(int amount, VelkAnalytics.CURRENCY_SOURCES sink, string virtualGood, int buyNumber, SharkStats.EAddCurrencyMode mode)
    {
        Balances.AddPremiumCurrency(-amount, mode);
        RixTracking.economySink($"{sink}", virtualGood, "Gems", buyNumber, amount);
        RixTracking.currencyChange(Type.Gems, amount, sink);
    }
}
