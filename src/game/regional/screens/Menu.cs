namespace Brinefang;

/// <summary>
/// Base of the regional menus: a button and Escape lead back, and the balances show.
/// <para>
/// To add one: derive from this, name its kind in `MenuManager.EMenuType`, put its template into `UIPrefabs/Menus`, and open it
/// with `MenuManager.OpenMenu`. Then it has the keys whenever nothing lies over it (<see cref="ScreenLayers"/>). They begin at
/// `m_firstButton`; `OnBackButtonClicked` is what Escape does, so read no Escape by yourself. Each button asks
/// `IsMenuTouchBlocked` once for a click. What nothing may interrupt takes a hold of `Busy` in its routine.
/// </para>
/// </summary>
public abstract class Menu : UIMenu
{
    MenuBase bar = null!;

    protected override void OnCreate()
    {
        bar = MenuBase.createOn(this);
        if (!m_firstButton) m_firstButton = bar.m_back;
        CurrencyManager.Instance.InitializeUICurrency();
    }

    protected abstract void OnBackButtonClicked();

    internal void Back() => OnBackButtonClicked();

    protected sealed override bool GoesBack()
    {
        var answers = bar.m_back.ActiveSelf;
        OnBackButtonClicked();
        return answers;
    }

    /// <summary>To the first one that is there, else to the way back; under a popup, once that is gone.</summary>
    protected void LeadKeysTo(IEnumerable<SceneObject?> buttons)
    {
        var first = buttons.FirstOrDefault(static button => button != null);
        var next = first ? first : bar.m_back;
        if (IsOnTop()) ButtonSelectedForJoystick = next;
        else ButtonFocusForJoystick = next;
    }

    /// <summary>For menus with nothing to go back to.</summary>
    protected void hideBackButton() => bar.hideBackButton();
    protected static void hideCurrencies() => CurrencyManager.Instance.HideUICurrency();
}
