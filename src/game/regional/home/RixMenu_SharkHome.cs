namespace Brinefang;

/// <summary>Base of what the windows of the home show below their title.</summary>
[Pending("it stays empty")]
public class Popup_Additive_Base_SharkRadio : Component
{
    public void DestroyAdditive() { }
}

/// <summary>The sharks' home, with a page for each room.</summary>
[Pending("there are no rooms")]
public class RixMenu_SharkHome : UIMenu
{
    /// <summary>`title` is localised already.</summary>
    public static T ShowPopWnd<T>(string title, Action<UIPopup.ECloseAction>? closeFunc)
        where T : Popup_Additive_Base_SharkRadio, new() =>
        PopupManager.Instance.Messages.OpenShowMessage(title, "", closeFunc).Object.Add<T>();
}
