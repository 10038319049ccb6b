/*
 * Checks the letter to support that a player can write, alone or from the help popup. Keeping a
 * letter writes a file into the "support" folder of the data directory, and the tests read it back
 * from there. The constructor boots the game for each test, as xunit makes a new instance every
 * time.
 */
namespace Brinefang.Tests;

public sealed class HelpTests : FlowTest
{
    public HelpTests() => Boot();

    /// <summary>
    /// Throws while the folder is missing, so call it after a letter was kept.
    /// </summary>
    static string[] Letters() => Directory.GetFiles(Path.Combine(Device.DataDirectory, "support"));

    [Fact]
    public void A_letter_is_kept_with_all_facts_and_without_the_persons_name()
    {
        var letter = PopupManager.Instance.OpenPopup<Popup_Ticket>(PopupManager.EPopupType.Ticket)!;
        Step();
        letter.OnButton_Keep();
        Assert.False(Directory.Exists(Path.Combine(Device.DataDirectory, "support")));   // nothing was written yet
        letter.m_words.Text = "鲨鱼不见了";
        letter.OnButton_Keep();
        // The second press must not write a second file, which Assert.Single finds out.
        letter.OnButton_Keep();
        var lines = File.ReadAllLines(Assert.Single(Letters()));
        // The player's words are the first line, and 16 lines follow.
        Assert.Equal(("鲨鱼不见了", 2 + 15), (lines[0], lines.Length));
        Assert.DoesNotContain(lines, static line => line.Contains(Environment.MachineName) || line.Contains(Device.DataDirectory));
    }

    [Fact]
    public void A_letter_that_cannot_be_kept_stays_on_the_screen()
    {
        ExpectError("could not be kept");
        // A file of that name stands where the folder should go, so the write fails.
        File.WriteAllText(Path.Combine(Device.DataDirectory, "support"), "in the way");
        var letter = PopupManager.Instance.OpenPopup<Popup_Ticket>(PopupManager.EPopupType.Ticket)!;
        Step();
        letter.m_words.Text = "鲨鱼不见了";
        letter.OnButton_Keep();
        var message = PopupManager.Instance.GetCurrentPopup<Popup_Message>()!;
        message.OnAcceptClicked();
        Step(2);
        Assert.Equal((true, "鲨鱼不见了"), (letter.Object.Active, letter.m_words.Text));
    }

    [Fact]
    public void Who_finds_no_answer_can_send_the_question_without_a_keyboard()
    {
        var help = PopupManager.Instance.OpenPopup<Popup_Help>(PopupManager.EPopupType.Help)!;
        Step();
        help.GetAllInChildren<HelpQuestion>()[1].OnClick();
        PopupManager.Instance.GetCurrentPopup<Popup_LegalText>()!.OnButtonClose();
        Step(3);
        help.OnButton_Write();
        Step();
        // Nothing was typed: the words come from the question that was opened before.
        PopupManager.Instance.GetCurrentPopup<Popup_Ticket>()!.OnButton_Keep();
        Assert.StartsWith(Localization.Get("HELP_LOST_RUN"), File.ReadAllText(Assert.Single(Letters())));
    }
}
