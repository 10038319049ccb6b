namespace Brinefang;

/// <summary>Asks whether adverts may be chosen for the player.</summary>
public class Popup_AdsTargeted : UIPopup
{
    public void OnButtonAcceptClicked() => Close(ECloseAction.AcceptButton);
    public void OnButtonDeclineClicked() => Close(ECloseAction.CancelButton);
}
