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

/// <summary>An icon with an amount of coins or gems.</summary>
public class CurrencyView : Component
{
    public Image icon = null!;
    public RichLabel amount = null!;

    public void setCoins(int count) => Show(count, isGem: false);
    public void setGems(int count) => Show(count, isGem: true);

    void Show(int count, bool isGem)
    {
        icon.Sprite = Atlas.GetCurrencySprite(isGem);
        amount.Text = Texts.Number(count);
    }
}

/// <summary>A number that can count to its next value.</summary>
public class RixQuantities : Component
{
    const float limitTime = 0.8f;   // seconds

    public Label text = null!;

    int curAmount, tarAmount, oriAmount;
    float totalTime;

    /// <summary>What it shows in the end.</summary>
    public int amount => tarAmount;

    public void setQuantities(int amount, bool step)
    {
        tarAmount = amount;
        oriAmount = curAmount;
        totalTime = 0;
        if (!step) Show(amount);
    }

    protected override void OnUpdate()
    {
        if (curAmount == tarAmount) return;
        totalTime += Clock.Delta;
        Show(totalTime >= limitTime ? tarAmount : (int)MathF.Floor(oriAmount + (tarAmount - oriAmount) * (totalTime / limitTime)));
    }

    void Show(int amount)
    {
        curAmount = amount;
        text.Text = Texts.Number(amount);
    }
}

/// <summary>A reward of coins or gems, and of points, that can fly to the counters.</summary>
public class RixCurrencyUI : Component
{
    public SceneObject coin = null!, gem = null!;
    public RixQuantities quantities = null!, pointAmount = null!;
    public Transform point = null!;

    /// <summary>A reward of 0 hides its group.</summary>
    public void showQuantities(int amount, bool isGem, bool step, int point)
    {
        if (amount == 0) quantities.Object.Parent!.SetActive(false);
        else
        {
            gem.SetActive(isGem);
            coin.SetActive(!isGem);
            quantities.setQuantities(amount, step);
        }
        if (point == 0) pointAmount.Object.Parent!.SetActive(false);
        else pointAmount.setQuantities(point, step);
    }

    public void showEffect()
    {
        var isGem = gem.ActiveSelf;
        if (quantities.Object.Parent!.ActiveSelf)
            CurrencyManager.Instance.PlayCurrencies((isGem ? gem : coin).Transform.Position, quantities.amount,
                isGem ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins, null);
        if (pointAmount.Object.Parent!.ActiveSelf) CurrencyManager.Instance.playPoints(point.Position, pointAmount.amount, null);
    }
}

/// <summary>"X5" beside a coin or a gem.</summary>
public class RixItemAmountView : Component
{
    public SceneObject m_iconCoins = null!, m_iconGems = null!;
    public RichLabel m_textAmount = null!;

    public void Step(PopupManager.EIAPTab type, int amount)
    {
        m_iconGems.SetActive(type == PopupManager.EIAPTab.Gems);
        m_iconCoins.SetActive(type != PopupManager.EIAPTab.Gems);
        m_textAmount.Text = $"X{amount}";
    }
}
