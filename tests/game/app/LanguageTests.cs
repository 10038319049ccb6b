/*
 * Checks the language popup and the font replacer in a booted game. The popup is driven by
 * clicking its buttons and stepping frames, and its close actions are gathered in a list; the
 * other test compares a label's font with the one the GUI root's loader holds.
 */
namespace Brinefang.Tests;

/// <summary>The choice of a language, and the font that follows it.</summary>
public sealed class LanguageTests : FlowTest
{
    [Fact]
    public void Whatever_is_chosen_saves_and_speaks_simplified_chinese()
    {
        Boot();
        var closed = new List<UIPopup.ECloseAction>();
        var popup = PopupManager.Instance.OpenPopup<Popup_LanguageSelection>(PopupManager.EPopupType.LanguageSelection, closed.Add)!;
        Step(20);
        // Buttons are found by their object name, which is the language name; a name without a
        // button gives null.
        Button Of(string language) => Array.Find(popup.m_buttons, button => button.Name == language)!;
        Assert.True(Of("Simplified Chinese").IsSelected);

        Of("Simplified Chinese").Click();   // it is chosen already
        Step(2);
        Assert.Empty(closed);

        var save = new FileInfo(PersistenceUtils.GetSavePath("local"));
        // With the old save deleted, a file that exists at the end can only have been written
        // after the click on French.
        save.Delete();
        Of("French").Click();
        Step(2);
        Assert.Equal([UIPopup.ECloseAction.AcceptButton], closed);
        Assert.Equal("Simplified Chinese", Localization.instance.currentLanguage);
        Assert.True(save.Exists);
    }

    [Fact]
    public void Labels_with_a_replacer_take_the_font_of_the_language()
    {
        Boot();
        var languages = Content.Load<Font>("fonts/FNT_Normal_zh-cn");
        Assert.NotNull(languages);
        Assert.Same(languages, GUIRoot.Instance.FontLoader.m_currentFont);

        var label = new SceneObject("Text").Add<Label>();
        label.Add<UIFontReplacer>();
        Step();
        Assert.Same(languages, label.Font);
    }
}
