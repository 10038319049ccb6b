namespace Brinefang;

/// <summary>A field for the player's new name. What it may be is checked where it is saved.</summary>
public sealed class Popup_Additive_SharkCamera_ChangeName : Popup_Additive_Base_SharkRadio
{
    public TextField m_inputField = null!;

    Action<string> m_onPopupChangedName = null!;

    public static void Open(string name, Action<string> onChanged)
    {
        var content = RixMenu_SharkHome.ShowPopWnd<Popup_Additive_SharkCamera_ChangeName>(Localization.Get("RIX_HOME_PHOTO_TITLE12"), null);
        content.m_inputField.Text = name;
        content.m_onPopupChangedName = onChanged;
    }

    /// <summary>One can type at once; Enter takes the name.</summary>
    protected override void OnStart()
    {
        m_inputField.Entered += OnButton_ChangeName;
        m_inputField.StartTyping();
    }

    public void OnButton_ChangeName()
    {
        m_onPopupChangedName(m_inputField.Text);
        Window.Close(UIPopup.ECloseAction.AcceptButton);
    }

    public void OnButton_RandomName() => m_inputField.Text = NameRules.RandomUserName();
}
