/*
 * Shows the player the popups and the notification for a save that can't be written, needs a newer
 * app or is damaged. The caller hands in what should happen on a retry or a new start, and the
 * callback for the closing of the popup chooses between that and quitting. Message builds the form
 * with one button; the popup for a damaged save sets up its two buttons itself.
 */
namespace Brinefang;

/// <summary>What the player is told when the save can't be used.</summary>
static class SaveProblems
{
    /// <summary>
    /// The numbers follow the arguments of string.Format, not the order in the text: {7} comes
    /// before {2} and makes it "LocalSave Version". Colour tags are replaced in this template
    /// before the values go in, so the inserted message is not searched for them.
    /// </summary>
    const string DetailsOfCorruptSave = "{0}\n\n[ff0000]{1}[-]\n\n{7}Save Version: {2}, App Version: {3}\nCloud-ID: {4}\nVado-ID: {5}\nOS: {6}";

    /// <summary>In the middle of a game, which goes on.</summary>
    public static void TellUnsaved() => PopupManager.Instance.Messages.ShowNotification(Localization.Get("FE_CLOUDSAVE_PREEMPT_SAVE_FAILURE_MSG"));

    /// <summary>Closed by its button it tries again, in any other way it ends the game.</summary>
    public static void ShowStorageProblem(Action tryAgain)
    {
        var popup = Message("FE_CLOUDSAVE_PREEMPT_SAVE_FAILURE_TITLE", "FE_CLOUDSAVE_PREEMPT_SAVE_FAILURE_MSG", "FE_CLOUDSAVE_TRY_AGAIN",
            action =>
            {
                if (action == UIPopup.ECloseAction.AcceptButton) tryAgain();
                else King.quitGame();
            });
        popup.ShowClosePopupButton = true;
    }

    public static void ShowUpdateNeeded()
    {
        var popup = Message("FE_CLOUDSAVE_UPGRADE_THIS_DEVICE_TITLE", "FE_LOCALSAVE_UPGRADE_THIS_DEVICE_MSG",
            "FE_CLOUDSAVE_UPGRADE_THIS_DEVICE_OK", null);
        // Message has set this button without an action; setting it again gives it the way to the
        // store.
        popup.SetButtonAccept("FE_CLOUDSAVE_UPGRADE_THIS_DEVICE_OK", King.OpenStoreToInstallBrin);
        popup.ShowClosePopupButton = false;
    }

    public static void ShowPopup_PersistenceIsCorrupt(string saveVersion, string message, string cloudId, Action startAnew)
    {
        var text = string.Format(Localization.ReplaceColorTags(DetailsOfCorruptSave), Localization.Get("FE_POPUP_ERROR_LOADING_EXCEPTION"),
            message, saveVersion, VelkNativeBinding.GetBundleVersion(), cloudId, "", Device.Profile.OsText, "Local");
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("FE_CLOUDSAVE_LOAD_ERROR_TITLE"), text, action =>
        {
            // Starting anew sits on the cancel button, so that only a press on it gives up the old
            // progress; the accept button and any other way of closing quit.
            if (action == UIPopup.ECloseAction.CancelButton) startAnew();
            else King.quitGame();
        });
        popup.SetPopupIconType(UIPopup.ETypeIcon.error);
        popup.SetButtonAccept("IG_POPUP_QUIT_YES", null);
        popup.SetButtonCancel("SAVE_START_ANEW", null);
        popup.SetLayoutType(Popup_Message.ELayoutType.Two_Buttons);
        popup.ShowClosePopupButton = true;
    }

    /// <summary>
    /// Title and message are keys and are translated here, while the button's key is passed on as
    /// it is. A null callback leaves the closing without a consequence of its own.
    /// </summary>
    static Popup_Message Message(string title, string message, string button, Action<UIPopup.ECloseAction>? whenClosed)
    {
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get(title), Localization.Get(message), whenClosed);
        popup.SetPopupIconType(UIPopup.ETypeIcon.error);
        popup.SetButtonAccept(button, null);
        popup.SetLayoutType(Popup_Message.ELayoutType.One_Button);
        return popup;
    }
}
