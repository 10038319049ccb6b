/*
 * Lets the player pick a language: the name of a button is the language it stands for, so a click
 * writes that name to Localization, saves the game and closes the popup.
 */
namespace Brinefang;

/// <summary>One button for each language, named after it. Whatever is chosen, this edition speaks simplified Chinese.</summary>
public sealed class Popup_LanguageSelection : UIPopup
{
    public Button[] m_buttons = [];

    Button? m_currentButton;

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var button in m_buttons) button.Clicked += () => OnLanguageClicked(button);
        SetCurrentButton(Localization.instance.currentLanguage);
    }

    public void OnLanguageClicked(Button button)
    {
        // A click on the current language saves nothing and leaves the popup open.
        if (button == m_currentButton) return;
        SetCurrentButton(button.Name);
        Localization.instance.currentLanguage = button.Name;
        King.SaveGame(uploadToCloudNOW: false);
        Close(ECloseAction.AcceptButton);
    }

    void SetCurrentButton(string language)
    {
        // Without a matching button this is null, and nothing is selected.
        m_currentButton = Array.FindLast(m_buttons, button => button.Name == language);
        if (m_currentButton) m_currentButton.Select();
    }
}
