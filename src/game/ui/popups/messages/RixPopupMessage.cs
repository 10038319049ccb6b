/*
 * Builds message popups whose text and icons come from prefabs put into the popup's content.
 * RixPopupMessage.show opens the popup with an empty message of its own, adds the body, fills it
 * through setup, and adds buttons only if an accept text is given. The countdown version goes
 * through the same show first, then adds a second prefab to the same content and sets its time and
 * text. It returns the countdown component instead of the popup, so that callers can subscribe to
 * CountdownComplete and call closeNow.
 */
namespace Brinefang;

/// <summary>The regional body of a message popup: a text with an icon in the title and one in the content.</summary>
public class RixPopupMessage : Component
{
    public enum TitleIconType { None, Autonym, NetNotReachable, Warning }
    public enum ContentIconType { Fault, Interrupt, Insular, Blank }

    public RichLabel text = null!;

    /// <summary>Each holds one hidden child for every icon, named like it.</summary>
    public SceneObject titleIconRoot = null!, contentIconRoot = null!;

    /// <summary>One or two buttons come with their texts, and close the popup.</summary>
    public static Popup_Message show(string titleKey, string messageKey, ContentIconType contentIcon, TitleIconType titleIcon = TitleIconType.None,
        bool alwaysShowCloseButton = false, Action<UIPopup.ECloseAction>? onCloseCallback = null,
        string? acceptButton = null, string? cancelButton = null)
    {
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get(titleKey), "", onCloseCallback);
        if (alwaysShowCloseButton) popup.ShowClosePopupButton = true;
        var content = Content.Load<SceneObject>("prefabs/RixPopupMessage")!.Instantiate(popup.Content.Object);
        content.Get<RixPopupMessage>()!.setup(messageKey, contentIcon, titleIcon);
        // Without an accept text a cancel text is ignored, too, and the popup keeps the layout it
        // was opened with.
        if (acceptButton is null) return popup;

        popup.SetButtonAccept(acceptButton, null);
        // The null callbacks make both buttons close the popup, with AcceptButton or CancelButton
        // as the action. The layout is set after the accept button, which by itself only turns
        // Message_Only into One_Button.
        popup.SetLayoutType(cancelButton is null ? Popup_Message.ELayoutType.One_Button : Popup_Message.ELayoutType.Two_Buttons);
        if (cancelButton is not null) popup.SetButtonCancel(cancelButton, null);
        return popup;
    }

    public void setup(string messageKey, ContentIconType contentIcon, TitleIconType titleIcon)
    {
        text.Text = Localization.Get(messageKey);
        Show(contentIconRoot, contentIcon.ToString());
        Show(titleIconRoot, titleIcon.ToString());
    }

    internal static void Show(SceneObject icons, string name)
    {
        // The name of the enum value is the name of the child, so the two must be renamed
        // together. A name without a child shows nothing.
        if (icons.Find(name) is { } icon) icon.SetActive(true);
    }
}

/// <summary>The same with a countdown. The message stands in the countdown's own label.</summary>
public class RixPopupMessageCountdown : Component
{
    public RichLabel text = null!;
    public RixCountdownRealtime countdownRealtime = null!;

    public event Action? CountdownComplete
    {
        add => countdownRealtime.CountdownComplete += value;
        remove => countdownRealtime.CountdownComplete -= value;
    }

    public static RixPopupMessageCountdown show(int countdownSeconds, string titleKey, string messageKey, RixPopupMessage.ContentIconType contentIcon,
        string acceptButton, string cancelButton, RixPopupMessage.TitleIconType titleIcon = RixPopupMessage.TitleIconType.None,
        bool alwaysShowCloseButton = false, Action<UIPopup.ECloseAction>? onCloseCallback = null)
    {
        var popup = RixPopupMessage.show(titleKey, "", contentIcon, titleIcon,
            alwaysShowCloseButton, onCloseCallback, acceptButton, cancelButton: cancelButton);
        var countdown = Content.Load<SceneObject>("prefabs/RixPopupMessageCountdown")!.Instantiate(popup.Content.Object).Get<RixPopupMessageCountdown>()!;
        countdown.countdownRealtime.setCountdownTime(countdownSeconds);
        countdown.text.Text = Localization.Get(messageKey);
        return countdown;
    }

    /// <summary>
    /// No popup is stored here; it is looked up from this component's own Transform.
    /// </summary>
    public void closeNow(UIPopup.ECloseAction closeAction) => BrinAPI.getUIPopup(Transform).CloseNow(closeAction);
}
