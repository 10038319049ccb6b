namespace Brinefang;

/// <summary>The run waits behind it.</summary>
[Pending("the plain form: go on or give up")]
public class Popup_Pause : UIPopup
{
    public void OnButton_Continue() => Close(ECloseAction.PopupXButton);

    /// <summary>Asks first: what was eaten counts, but the run is over.</summary>
    public void OnButton_Quit() => PopupManager.Instance.showMessage("PAUSE_QUIT_TITLE", "PAUSE_QUIT_TEXT", "IG_POPUP_QUIT_YES", "IG_POPUP_QUIT_NO", OnAnswered, alwaysShowCloseButton: false);

    void OnAnswered(ECloseAction answer)
    {
        if (answer == ECloseAction.AcceptButton) Close(ECloseAction.QuitGameRun);
    }
}
