namespace Brinefang;

/// <summary>Base of the popups.</summary>
public partial class UIPopup : UIJoystickLayer
{
    Action<ECloseAction>? whenClosed;

    public void ShowPopup(Action<ECloseAction>? onCloseCallback)
    {
        whenClosed = onCloseCallback;
        PopupManager.Instance.OnShowPopup(this);
    }

    public virtual void Close(ECloseAction closeAction)
    {
        PopupManager.Instance.OnClosePopup(closeAction, this);
        Destroy(Object);
        whenClosed?.Invoke(closeAction);
        whenClosed = null;
    }

    public virtual void OnButtonClose() => Close(ECloseAction.PopupXButton);
}
