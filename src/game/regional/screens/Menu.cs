namespace Brinefang;

/// <summary>Base of the regional menus: a button and Escape lead back, and the balances show.</summary>
public abstract class Menu : UIMenu
{
    MenuBase bar = null!;

    protected override void OnCreate()
    {
        m_backQuits = true;   // Escape comes to GoesBack
        bar = MenuBase.createOn(this);
        if (!m_firstButton) m_firstButton = bar.m_back;
        CurrencyManager.Instance.InitializeUICurrency();
    }

    protected abstract void OnBackButtonClicked();

    internal void Back() => OnBackButtonClicked();

    protected sealed override bool GoesBack()
    {
        OnBackButtonClicked();
        return true;
    }

    /// <summary>For menus with nothing to go back to.</summary>
    protected void hideBackButton() => bar.hideBackButton();
    protected static void hideCurrencies() => CurrencyManager.Instance.HideUICurrency();
}
