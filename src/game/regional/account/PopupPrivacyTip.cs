namespace Brinefang;

/// <summary>In a message with two buttons: the first one waits until the player has agreed.</summary>
public sealed class PopupPrivacyTip : Component
{
    public static void Show()
    {
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_MAINMENU_BTN_POLICY"), "");
        popup.SetButtonAccept("FE_POPUP_CONFIRM", null);
        popup.SetButtonCancel("IG_POPUP_QUIT_TITLE", null);
        popup.SetLayoutType(Popup_Message.ELayoutType.Two_Buttons);
        Content.Load<SceneObject>("prefabs/PopupPrivacyTip")!.Instantiate(popup.Content.Object);
    }

    protected override void OnStart() => interactableAccept(false);

    /// <summary>The button's own look greys it.</summary>
    void interactableAccept(bool isOn) =>
        ((Popup_Message)BrinAPI.getUIPopup(Transform)).m_twoButtonsAcceptLabel.Object.GetInParents<Button>()!.Interactable = isOn;

    public void onClickToggle(bool isOn) => interactableAccept(isOn);
    public void onClickPrivacy() => BrinAPI.showOnPopup("prefabs/Popup_Privacy", "FE_MAINMENU_BTN_POLICY", onClose: null, alwaysShowClose: true);
}
