namespace Brinefang;

/// <summary>Shows changes of coins and gems where the player looks: in the HUD of a run, else in the bar of the menus.</summary>
public partial class CurrencyManager : Component
{
    public enum ECurrencyType { Coins, Gems }

    public UICurrency m_uISimpleCurrencyScript = null!, m_uIMultpleCurrencyScript = null!;

    /// <summary>Absent before there is any UI.</summary>
    [PerSession] public static partial CurrencyManager Instance { get; private set; }

    /// <summary>The bar of the menus.</summary>
    public UICurrency? m_uICurrencyScript { get; private set; }

    public UICurrency? GetUICurrencyScript() => m_uICurrencyScript;

    protected override void OnCreate()
    {
        if (Instance) return;   // the root that it belongs to is about to go
        Instance = this;
        m_uICurrencyScript = m_uIMultpleCurrencyScript;
        if (Flies) MakeIcons();
    }

    /// <summary>Without an animation.</summary>
    public void SetCurrency(int amount, ECurrencyType type)
    {
        if (!m_uICurrencyScript) return;
        if (type == ECurrencyType.Gems) m_uICurrencyScript.SetGems(amount);
        else m_uICurrencyScript.SetGold(amount);
    }

    /// <summary>An amount below 0 counts down.</summary>
    public void AddCurrency(int amount, ECurrencyType type)
    {
        if (King._FlowManager.State == FlowManager.EState.InGame && UIHudManager.Instance)
        {
            if (type == ECurrencyType.Gems) UIHudManager.Instance.AddGems(amount);
            else UIHudManager.Instance.AddGold(amount);
        }
        else if (m_uICurrencyScript) m_uICurrencyScript.Count(amount, type);
    }

    public void InitializeUICurrency()
    {
        EnableUICurrency();
        ShowCurrencyBar();
    }

    public void ShowCurrencyBar()
    {
        if (!m_uICurrencyScript) return;
        m_uICurrencyScript.CurrencyInteractable(true);
        m_uICurrencyScript.ActivateCurrencyHud();
    }

    /// <summary>It stays in sight, because rewards fly there; only its buttons rest.</summary>
    public void FadeCurrencyBar()
    {
        if (m_uICurrencyScript) m_uICurrencyScript.CurrencyInteractable(false);
    }

    public void HideUICurrency() => Enable(false);
    public void EnableUICurrency() => Enable(true);
    public bool isUICurrencyEnabled() => m_uICurrencyScript && m_uICurrencyScript.Object.ActiveSelf;

    void Enable(bool value)
    {
        if (m_uICurrencyScript) m_uICurrencyScript.Object.SetActive(value);
    }

    public void CurrencyButtonsActive(bool value)
    {
        if (m_uICurrencyScript) m_uICurrencyScript.CurrencyButtonsActive(value);
    }

    public void OnButton_AddCurrency() => OpenStore(PopupManager.EIAPTab.Gems);
    public void OnButton_AddCurrencyCoins() => OpenStore(PopupManager.EIAPTab.Coins);

    static void OpenStore(PopupManager.EIAPTab tab)
    {
        if (MenuManager.Instance.GetCurrentMenu is { } menu && !menu.IsMenuTouchBlocked())
            PopupManager.Instance.OpenIAPStore(tab, VelkAnalytics.EIAPStoreOrigin.MenuButton);
    }

    /// <summary>The simple bar or the one with everything.</summary>
    public void SetAbTestCurrency(int value)
    {
        var shown = isUICurrencyEnabled();
        HideUICurrency();
        m_uICurrencyScript = value != 0 ? m_uISimpleCurrencyScript : m_uIMultpleCurrencyScript;
        SetCurrency(King._Instance._SharkStats.Currency, ECurrencyType.Coins);
        SetCurrency(King._Instance._SharkStats.PremiumCurrency, ECurrencyType.Gems);
        Enable(shown);
    }
}
