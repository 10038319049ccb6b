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
        new Rows<RichLabel>(m_scrollLabel).Show([.. text.Split('\n').Chunk(LinesOfALabel)], static (label, lines) => label.Text = string.Join('\n', lines));
    }
}
