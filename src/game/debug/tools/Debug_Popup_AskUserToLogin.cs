/*
 * Ties every button to one handler at the start; a click keeps the name of the button's object and
 * only then closes the popup as accepted, so the choice can be read once it closes.
 */
namespace Brinefang;

/// <summary>Asks a developer which test user signs in.</summary>
public sealed class Debug_Popup_AskUserToLogin : UIPopup
{
    public Button[] m_buttons = [];

    public string mUserSelected { get; private set; } = "";

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var button in m_buttons) button.Clicked += () => OnButtonClicked(button);
    }

    void OnButtonClicked(Button button)
    {
        mUserSelected = button.Object.Name;
        Close(ECloseAction.AcceptButton);
    }
}
