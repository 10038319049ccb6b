namespace Brinefang;

/// <summary>Base of the menus that fill the screen.</summary>
public partial class UIMenu : UIJoystickLayer
{
    public virtual void OnMenuClosed() { }
    public virtual void OnPopupsClosed() { }
}
