/*
 * Lets the player write a letter, then keep it as a file or copy it. OnStart settles the facts and
 * the file name once; the Letter property joins them with the words as they are at that moment.
 * Both buttons refuse a letter without words.
 */
using System.Globalization;
using System.Text;

namespace Brinefang;

/// <summary>A letter to support: the player's own words, and below them all that goes along.</summary>
public sealed class Popup_Ticket : UIPopup
{
    public TextField m_words = null!;
    public RichLabel m_facts = null!;

    /// <summary>
    /// Read once at the start, so the letter carries the same facts that m_facts shows.
    /// </summary>
    IReadOnlyList<CSTSManager.IssueField> fields = [];

    /// <summary>One for each letter: kept twice, it holds the last words.</summary>
    string file = "";

    string Letter => $"{m_words.Text}\n\n{string.Join('\n', fields)}\n";

    protected override void OnStart()
    {
        base.OnStart();
        fields = CSTSManager.CustomIssueFields();
        // The invariant culture keeps the digits and calendar the same everywhere; dots divide the
        // time because Windows allows no colons in file names.
        file = Path.Combine(Device.DataDirectory, "support", $"{Clock.Now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture)}.txt");
        m_facts.Text = string.Join("　", fields);
        if (Input.LastUsed != DeviceKind.Gamepad) m_words.StartTyping();
    }

    public void OnButton_Keep()
    {
        if (HasNoWords()) return;
        // Only file and access errors are reported to the player here; others pass through.
        try
        {
            SafeFile.Write(file, Encoding.UTF8.GetBytes(Letter));
            PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("SUPPORT_KEPT"), file).SetButtonAccept("FE_POPUP_CONFIRM", null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"A letter to support could not be kept: {e.GetType().Name}");   // the message would name the player's folders
            PopupManager.Instance.Messages.showMessage("SUPPORT_NOT_KEPT", "SUPPORT_NOT_KEPT_DESC", "FE_POPUP_CONFIRM", null, alwaysShowCloseButton: false);
        }
    }

    public void OnButton_Copy()
    {
        if (HasNoWords()) return;
        Device.Copy(Letter);
        PopupManager.Instance.Messages.ShowNotification(Localization.Get("SUPPORT_COPIED"));
    }

    /// <summary>
    /// Also tells the player, so callers just return. Spaces alone count as no words.
    /// </summary>
    bool HasNoWords()
    {
        if (!string.IsNullOrWhiteSpace(m_words.Text)) return false;
        PopupManager.Instance.Messages.ShowNotification(Localization.Get("SUPPORT_NO_WORDS"));
        return true;
    }
}
