namespace Brinefang;

/// <summary>
/// The player's purse. All coins and gems come in and go out here, are shown as they do, and are told to those who count
/// them. Points are the server's: it has changed them before anybody here hears of it.
/// </summary>
public static class Currency
{
    public enum Type { Coins, Gems, Points }

    static SharkStats Balances => King._Instance._SharkStats;

    public static int coins => Balances.Currency;
    public static int gems => Balances.PremiumCurrency;
    public static int points => RixManager.Instance.points;

    /// <summary>They fly from `from` to their counter; without a place the counter just runs.</summary>
    public static void Earn(Type money, int amount, VelkAnalytics.CURRENCY_SOURCES source, Transform? from = null)
    {
        Receive(money, amount, from);
        Tell(money, amount, source);
    }

    /// <summary>Earns without a report, for those who have a more exact one.</summary>
    public static void Receive(Type money, int amount, Transform? from = null)
    {
        if (amount == 0) return;
        Receive(money, amount, from ? SharkStats.EAddCurrencyMode.None : SharkStats.EAddCurrencyMode.Animated);
        if (!from) return;
        if (money == Type.Points) CurrencyManager.Instance.playPoints(from.Position, amount, null);
        else CurrencyManager.Instance.PlayCurrencies(from.Position, amount, (CurrencyManager.ECurrencyType)money, null);
    }

    /// <summary>What a run has brought. Its results show it.</summary>
    public static void Bank(int coins, int gems, VelkAnalytics.CURRENCY_SOURCES source)
    {
        Collect(Type.Coins, coins);
        Tell(Type.Coins, coins, source);
        Collect(Type.Gems, gems);
        Tell(Type.Gems, gems, source);
    }

    /// <summary>A pack that was bought for real money: the purchase is counted, and the screen that sold it moves the counter.</summary>
    public static void Deliver(Type money, int amount) => Add(money, amount);

    /// <summary>For screens that show it in their own way.</summary>
    public static void Receive(Type money, int amount, SharkStats.EAddCurrencyMode mode) => Change(money, amount, mode);

    /// <summary>
    /// The caller has made sure that it is there (`BuyingProgress.UpsellWithX`), and reports what was bought. Money is heard as
    /// it goes, unless what it brings is.
    /// </summary>
    public static void Spend(Type money, int amount, bool silent = false)
    {
        Change(money, -amount, SharkStats.EAddCurrencyMode.Animated);
        CountSpent(money, amount);
        if (amount > 0 && !silent) LetHear(money);
    }

    static void LetHear(Type spent) => King._Instance._SoundPlayer.PlaySoundEffectAtPos(
        spent == Type.Gems ? SoundPlayer.SoundEffect.sfx_SpendGems : SoundPlayer.SoundEffect.sfx_SpendCoins, Vector3.Zero);

    /// <summary>In a run, whose own gems go first. The display of the run shows the rest.</summary>
    public static void SpendInRun(int gems)
    {
        var fromRun = Math.Min(gems, GameLogic.m_sessionPremiumCurrency);
        GameLogic.m_sessionPremiumCurrency -= fromRun;
        Balances.PremiumCurrency -= gems - fromRun;
        CountSpent(Type.Gems, gems);
    }

    public static void addCoins(int amount, VelkAnalytics.CURRENCY_SOURCES source, SharkStats.EAddCurrencyMode mode)
    {
        Change(Type.Coins, amount, mode);
        Tell(Type.Coins, amount, source);
    }

    public static void addGems(int amount, VelkAnalytics.CURRENCY_SOURCES source, SharkStats.EAddCurrencyMode mode)
    {
        Change(Type.Gems, amount, mode);
        Tell(Type.Gems, amount, source);
    }

    /// <summary>Spends gems on `virtualGood`.</summary>
    public static void minusGems(int amount, VelkAnalytics.CURRENCY_SOURCES sink, string virtualGood, int buyNumber, SharkStats.EAddCurrencyMode mode)
    {
        Change(Type.Gems, -amount, mode);
        CountSpent(Type.Gems, amount);
        LetHear(Type.Gems);
        RixTracking.economySink($"{sink}", virtualGood, "Gems", buyNumber, amount);
        RixTracking.currencyChange(Type.Gems, -amount, sink);
    }

    static void CountSpent(Type money, int amount)
    {
        if (money != Type.Points) Counters.Add(money == Type.Coins ? Counters.ETotal.TotalCoinsSpent : Counters.ETotal.TotalGemsSpent, amount);
    }

    static void Change(Type money, int amount, SharkStats.EAddCurrencyMode mode)
    {
        if (money == Type.Points) return;
        Collect(money, amount);
        var (balance, shown) = money == Type.Coins ? (coins, CurrencyManager.ECurrencyType.Coins) : (gems, CurrencyManager.ECurrencyType.Gems);
        if (mode == SharkStats.EAddCurrencyMode.Set) CurrencyManager.Instance.SetCurrency(balance, shown);
        else if (mode == SharkStats.EAddCurrencyMode.Animated || PlatformUtils.Instance.m_deviceType == PlatformUtils.DeviceType.low)
            CurrencyManager.Instance.AddCurrency(amount, shown);
    }

    static void Collect(Type money, int amount)
    {
        Add(money, amount);
        if (amount > 0) Counters.Add(money == Type.Coins ? Counters.ETotal.CoinsCollectedTotal : Counters.ETotal.GemsCollectedTotal, amount);
    }

    /// <summary>A very rich player stays rich.</summary>
    static void Add(Type money, int amount)
    {
        if (money == Type.Coins) Balances.Currency = int.CreateSaturating((long)coins + amount);
        else Balances.PremiumCurrency = int.CreateSaturating((long)gems + amount);
    }

    static void Tell(Type money, int amount, VelkAnalytics.CURRENCY_SOURCES source)
    {
        if (amount < 0 || money == Type.Points) RixTracking.currencyChange(money, amount, source);
        else if (money == Type.Coins) VelkAnalytics.ReportCoinsCollected(amount, multiplayer: false, source);
        else VelkAnalytics.ReportGemsCollected(amount, multiplayer: false, source);
    }
}
