namespace Brinefang;

/// <summary>Base of the regional menus: a button and Escape lead back, and the balances show.</summary>
[Pending("nothing leads back")]
public abstract class Menu : UIMenu
{
    protected abstract void OnBackButtonClicked();
    protected void hideBackButton() { }
    protected static void hideCurrencies() => CurrencyManager.Instance.HideUICurrency();
}
