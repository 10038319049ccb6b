namespace Brinefang;

/// <summary>Base of the menus that fill the screen.</summary>
public class UIMenu : UIJoystickLayer
{
    /// <summary>What keys and gamepads meet first.</summary>
    public SceneObject? m_firstButton;

    /// <summary>Escape asks whether to leave the game.</summary>
    public bool m_backQuits;

    /// <summary>What nothing may interrupt, such as a shark that changes its form. No button answers meanwhile.</summary>
    public Holds Busy { get; } = new();
    public bool mIsSharkEvolving => Busy.Any;

    /// <summary>Every button asks first, once for each click, and does nothing when it is true.</summary>
    public bool IsMenuTouchBlocked() =>
        !IsOnTop() || mIsSharkEvolving || IsTouchBlocked();

    protected override void OnStart()
    {
        if (!m_firstButton) return;
        if (!IsOnTop()) ButtonFocusForJoystick = m_firstButton;   // after the popup that came with it
        else if (!ButtonSelectedForJoystick) ButtonSelectedForJoystick = m_firstButton;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (HasNothingToSelect && IsOnTop()) SelectAnother();
    }

    public sealed override void OnBack()
    {
        if (Busy.Any || King._FlowManager.State != FlowManager.EState.InFrontEnd) return;
        if (GoesBack()) Click();
        else if (m_backQuits) AskToQuit();
    }

    /// <summary>
    /// The button of the keys has gone, as that of the daily reward does at the end, or with the menu before, which they can reach
    /// for one frame more: they would lead nowhere from it.
    /// </summary>
    void SelectAnother()
    {
        if (m_firstButton && m_firstButton.Active) ButtonSelectedForJoystick = m_firstButton;
        else SelectFirst();
    }

    /// <summary>Escape closes a panel of this menu, or leads to the menu before.</summary>
    protected virtual bool GoesBack() => false;

    static void AskToQuit() =>
        PopupManager.Instance.Messages.showMessage("IG_POPUP_QUIT", "IG_POPUP_QUIT_DESC", "IG_POPUP_QUIT_YES", "IG_POPUP_QUIT_NO", answer =>
        {
            if (answer != UIPopup.ECloseAction.AcceptButton) return;
            GUIRoot.Instance.SetSpinner(true);
            IAPCNManager.Instance.QuitGame();
        }, alwaysShowCloseButton: true).PreferCancel();

    public void OnButton_Options()
    {
        if (IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.settings_icon);
        PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options);
    }

    /// <summary>The next menu may begin while this one's buttons still exist.</summary>
    public virtual void OnMenuClosed()
    {
        if (ButtonSelectedByDefault is var selected && selected && selected.IsBelow(Object)) ButtonSelectedByDefault = null;
    }

    /// <summary>The last popup over this menu has closed.</summary>
    public virtual void OnPopupsClosed() { }
}
