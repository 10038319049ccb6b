/*
 * Keeps the two balances and passes their changes to the currency display. Both add methods first
 * store a sum that stops at the limits of int, then `Show` picks by mode what the display gets:
 * the new balance, the change or nothing.
 */
namespace Brinefang;

/// <summary>Coins and gems. They may fall below 0: whoever spends looks first.</summary>
public partial class SharkStats
{
    public const int premiumCurrencyToNormalCurrencyRatio = 100;
    const int NewPlayerGems = 5;

    /// <summary>Setting a balance never touches what the screen shows.</summary>
    public int Currency { get; set; }
    public int PremiumCurrency { get; set; }

    public bool CoinMultiplierEnabled { get; set; }
    public bool[] PumpkinsCollected { get; set; } = new bool[15];
    public int SharkOfLibertyPieces { get; set; }

    public void AddCurrency(int amount, EAddCurrencyMode mode)
    {
        // At the top the balance stops, but the display still gets the full amount: int.MaxValue -
        // 10 plus 50 stores int.MaxValue and shows 50.
        Currency = Sum(Currency, amount);
        Show(amount, Currency, CurrencyManager.ECurrencyType.Coins, mode);
    }

    public void AddPremiumCurrency(int amount, EAddCurrencyMode mode)
    {
        PremiumCurrency = Sum(PremiumCurrency, amount);
        Show(amount, PremiumCurrency, CurrencyManager.ECurrencyType.Gems, mode);
    }

    /// <summary>A very rich player stays rich.</summary>
    static int Sum(int balance, int amount) => int.CreateSaturating((long)balance + amount);

    static void Show(int amount, int balance, CurrencyManager.ECurrencyType type, EAddCurrencyMode mode)
    {
        // `Set` sends the whole balance, so the sum must be stored before. On a low device `None`
        // sends the amount as well; elsewhere it shows nothing.
        if (mode == EAddCurrencyMode.Set) CurrencyManager.Instance.SetCurrency(balance, type);
        else if (mode == EAddCurrencyMode.Animated || PlatformUtils.Instance.m_deviceType == PlatformUtils.DeviceType.low)
            CurrencyManager.Instance.AddCurrency(amount, type);
    }
}
