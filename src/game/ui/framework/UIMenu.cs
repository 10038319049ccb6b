namespace Brinefang;

/// <summary>Base of the menus that fill the screen.</summary>
public class UIMenu : UIJoystickLayer
{
    /// <summary>What keys and gamepads meet first.</summary>
    public SceneObject? m_firstButton;

    /// <summary>A shark is changing its form; nothing else may happen meanwhile.</summary>
    [NotAuthored] public bool mIsSharkEvolving;

    /// <summary>Every button asks first, once for each click, and does nothing when it is true.</summary>
    public bool IsMenuTouchBlocked() =>
        MenuManager.Instance.GetCurrentMenu != this || mIsSharkEvolving || PopupManager.Instance.IsPopupShowing() || IsTouchBlocked();

    protected override void OnStart()
    {
        if (m_firstButton && !ButtonSelectedForJoystick) ButtonSelectedForJoystick = m_firstButton;
    }

    public void OnButton_Options()
    {
        if (!IsMenuTouchBlocked()) PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options);
    }

    public virtual void OnMenuClosed()
    {
        if (VelkControllerMapper.HasJoypadConnected()) ButtonSelectedForJoystick = null;
    }

    /// <summary>The last popup over this menu has closed.</summary>
    public virtual void OnPopupsClosed() { }
}
