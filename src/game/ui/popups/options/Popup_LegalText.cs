namespace Brinefang;

/// <summary>A long text that scrolls.</summary>
public class Popup_LegalText : UIPopup
{
    const int LinesOfALabel = 11;

    /// <summary>Holds the first lines; copies below it hold the others.</summary>
    public RichLabel m_scrollLabel = null!;

    public void SetScrollText(string text)
    {
        if (text == "") return;
        var label = m_scrollLabel;
        foreach (var lines in text.Split('\n').Chunk(LinesOfALabel))
        {
            if (!label) label = m_scrollLabel.Instantiate(m_scrollLabel.Object.Parent);
            label.Text = string.Join('\n', lines);
            label = null;
        }
    }
}
