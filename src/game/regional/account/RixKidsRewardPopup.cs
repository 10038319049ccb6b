/*
 * Sets a prefab of its own into the common message window. `show` opens the message, hangs the
 * prefab into its content, lets `setup` fill in icon, texts and rewards, and then sets the
 * buttons. The answer reaches the caller through `onClose`, and the rewards are those of
 * AutonymRewardBtn, read from RixKidsValidate at that moment.
 */
using static Brinefang.UIPopup;

namespace Brinefang;

/// <summary>A question about the player's name, with what the answer brings.</summary>
public sealed class RixKidsRewardPopup : Component
{
    public RichLabel tipUp = null!, tipDown = null!;

    /// <summary>Holds one hidden child for every icon, named like it.</summary>
    public SceneObject titleIconRoot = null!;

    /// <summary>The first of the rewards.</summary>
    public RixTipItemView m_reward = null!;

    /// <summary>All texts by key.</summary>
    public static Popup_Message show(string title, string messageUp, string? messageDown,
        string acceptButton, string? cancelButton, bool alwaysShowCloseButton, Action<ECloseAction> onClose,
        RixPopupMessage.TitleIconType titleIcon = RixPopupMessage.TitleIconType.Autonym)
    {
        // The message's own text stays empty, because `tipUp` and `tipDown` in the prefab take its
        // place.
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get(title), "", onClose);
        popup.ShowClosePopupButton = alwaysShowCloseButton;
        var content = Content.Load<SceneObject>("prefabs/RixKidsRewardPopup")!.Instantiate(popup.Content.Object);
        content.Get<RixKidsRewardPopup>()!.setup(messageUp, messageDown, titleIcon);
        popup.SetButtonAccept(acceptButton, null);
        // A null `cancelButton` alone decides on the layout with one button; its label is set only
        // where there are two.
        popup.SetLayoutType(cancelButton is null ? Popup_Message.ELayoutType.One_Button : Popup_Message.ELayoutType.Two_Buttons);
        if (cancelButton is not null) popup.SetButtonCancel(cancelButton, null);
        return popup;
    }

    void setup(string messageUp, string? messageDown, RixPopupMessage.TitleIconType titleIcon)
    {
        // The enum member's name serves as the child's name, so renaming either one alone parts
        // them.
        RixPopupMessage.Show(titleIconRoot, $"{titleIcon}");
        (tipUp.Text, tipDown.Text) = (Localization.Get(messageUp), messageDown is null ? "" : Localization.Get(messageDown));
        new Rows<RixTipItemView>(m_reward).Show([.. AutonymRewardBtn.Items], static (row, item) => row.setup(item));
    }
}
