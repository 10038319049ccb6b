/*
 * Builds short messages in two ways. The showMessage overloads call one another, from two buttons
 * to one to none, down to OpenShowMessage, which gets the popup from PopupManager; each adds its
 * own part on the way back. The toast, the interstitial and the dialog load their own templates
 * and go onto the popup layer through GUIRoot, leaving the menu's input group on. The interstitial
 * and the dialog are also added to popups.Layers, after the focus was remembered.
 */
namespace Brinefang;

/// <summary>Short messages: popups with up to two buttons, the toast, a reward on show, a dialog in a run.</summary>
public sealed class PopupMessages(PopupManager popups)
{
    /// <summary>The toast, while there is one.</summary>
    [Living] public UINotification? m_notification { get => field ? field : null; private set; }

    /// <summary>Texts that are localised already.</summary>
    public Popup_Message OpenShowMessage(string title, string message, Action<UIPopup.ECloseAction>? onCloseCallback = null)
    {
        var popup = popups.OpenPopup<Popup_Message>(PopupManager.EPopupType.MessagePopup, onCloseCallback);
        // Throwing here lets the overloads below use the popup without a null check.
        if (!popup) throw new InvalidOperationException("Messages need their popup");
        popup.SetTitle(title);
        popup.SetMessage(message);
        return popup;
    }

    public Popup_Message showMessage(string titleKey, string messageKey, Action<UIPopup.ECloseAction>? onCloseCallback, bool alwaysShowCloseButton)
    {
        var popup = OpenShowMessage(Localization.Get(titleKey), Localization.Get(messageKey), onCloseCallback);
        // False leaves the popup's own setting alone; it doesn't hide the button.
        if (alwaysShowCloseButton) popup.ShowClosePopupButton = true;
        return popup;
    }

    public Popup_Message showMessage(string titleKey, string messageKey, string buttonKey, Action<UIPopup.ECloseAction>? onCloseCallback,
        bool alwaysShowCloseButton, Popup_Message.ELayoutType layoutType = Popup_Message.ELayoutType.One_Button)
    {
        var popup = showMessage(titleKey, messageKey, onCloseCallback, alwaysShowCloseButton);
        // The button gets no action of its own. Its press comes out through onCloseCallback as
        // AcceptButton, which OfferPack tests for.
        popup.SetButtonAccept(buttonKey, null);
        popup.SetLayoutType(layoutType);
        return popup;
    }

    public Popup_Message showMessage(string titleKey, string messageKey, string yesButtonKey, string noButtonKey,
        Action<UIPopup.ECloseAction>? onCloseCallback, bool alwaysShowCloseButton)
    {
        var popup = showMessage(titleKey, messageKey, yesButtonKey, onCloseCallback, alwaysShowCloseButton, Popup_Message.ELayoutType.Two_Buttons);
        popup.SetButtonCancel(noButtonKey, null);
        return popup;
    }

    public Popup_Message OpenShowMessage_PlayVideoAdFailed(Action? callback)
    {
        var saveFailed = VideoAdsManager.closeSaveVideoMid;
        var title = saveFailed ? "RIX_MSG_VIDEO_SAVE_TITLE" : "MSG_NOVIDEO_TITLE";
        // Being offline decides the message before a failed save does, while the title follows the
        // failed save alone.
        var message = !Device.Reachable ? "MSG_NOVIDEO_NO_INTERNET" : saveFailed ? "RIX_MEG_VIDEO_SAVE" : "MSG_NOVIDEO";
        // The callback runs whichever way the popup was closed, as the action is dropped.
        return showMessage(title, message, _ => callback?.Invoke(), alwaysShowCloseButton: true);
    }

    /// <summary>One toast at a time: a second text takes over the first one's, and the rest of its time.</summary>
    public void ShowNotification(string message, Action? callback = null)
    {
        // The property gives null once the toast is gone, so a new one is made then and a living
        // one is used again.
        if (!m_notification)
        {
            var template = Content.Load<SceneObject>("UIPrefabs/Notifications/Notification")!;
            // As a toast it leaves the currency bar as it is, where other additions to this layer
            // fade it.
            m_notification = GUIRoot.Instance.AddToPopupLayer(template, disableCanvasGroup: false, isToast: true).Get<UINotification>()!;
        }
        m_notification.SetMessage(message, callback);
        m_notification.Object.SiblingIndex = int.MaxValue;   // a popup may have opened since
        m_notification.Object.SetActive(true);
    }

    /// <summary>Shows a shark, coins, gems or an item of the shop over everything, until it is tapped.</summary>
    public InterstitialRewards? OpenRewardInterstitial(string sku, int amount, Action? callback) => OpenInterstitial(reward =>
    {
        var (picture, text) = Atlas.Reward(sku, amount);
        reward.Show(picture, text, sku is GameProgress.Coins or GameProgress.Gems ? Atlas.GetCurrencySprite(isGem: sku == GameProgress.Gems) : null);
    }, callback);

    public InterstitialRewards? OpenInterstitial(Action<InterstitialRewards> fill, Action? callback)
    {
        var template = Content.Load<SceneObject>(PopupManager.POPUPS_PATH + "BaseInterstitial");
        // Without the template the caller gets null, and neither `fill` nor `callback` runs.
        if (!template) return null;
        // Comes before the view is created, while the selection is still that of the screen below.
        popups.Layers.RememberFocus();
        var reward = GUIRoot.Instance.AddToPopupLayer(template, disableCanvasGroup: false).Get<InterstitialRewards>()!;
        fill(reward);
        // Set after `fill`, so a callback that `fill` puts there is replaced.
        reward.m_callback = callback;
        popups.Layers.Add(reward);
        return reward;
    }

    /// <summary>A picture with a text that holds the run until it is tapped.</summary>
    public void OpenDialog(string sprite, string title, string text, string callback)
    {
        var template = Content.Load<SceneObject>(PopupManager.POPUPS_PATH + "Base_Dialog");
        if (!template) return;
        popups.Layers.RememberFocus();
        var dialog = GUIRoot.Instance.AddToPopupLayer(template, disableCanvasGroup: false).Get<DialogView>()!;
        popups.Layers.Add(dialog);
        dialog.Setup(sprite, title, text);
        // The callback is a name, not code: "ShowGPS" is the one known here, and it counts only
        // while its controller exists. With any other text the dialog opens without a callback.
        if (callback == "ShowGPS" && GGJ2023SpawnersController.Instance) dialog.SetCallback(GGJ2023SpawnersController.Instance.ActivateGPS);
        // The pause and the lack of touch both outlast this method, since the dialog is still open
        // when it returns.
        App.AddToPauseStack(dialog.Object);
        UIHudManager.Instance.EnableTouch(false);
    }
}
