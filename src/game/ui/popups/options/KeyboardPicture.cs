using System.Globalization;

namespace Brinefang;

/// <summary>A keyboard, drawn from rows of text. Keys that do something stand out and say what.</summary>
public sealed class KeyboardPicture : Component
{
    /// <summary>Templates, the second one with a label "What".</summary>
    public UiRect m_key = null!, m_usedKey = null!;

    /// <summary>"Q W Shift*2.25=CONTROLS_BOOST": names, widths in keys and what they do. "-" leaves room.</summary>
    public string[] m_rows = [];
    public float m_keySize = 76, m_gap = 6;   // units

    protected override void OnCreate()
    {
        for (var row = 0; row < m_rows.Length; row++)
        {
            var place = 0f;
            foreach (var key in m_rows[row].Split(' '))
            {
                var (cap, what) = Halves(key, '=');
                var (name, width) = Halves(cap, '*');
                var keys = width == "" ? 1 : float.Parse(width, CultureInfo.InvariantCulture);
                if (name != "-") Add(name, what, new Vector2(place, -row) * m_keySize, keys * m_keySize - m_gap);
                place += keys;
            }
        }
        m_key.Object.SetActive(false);
        m_usedKey.Object.SetActive(false);
    }

    void Add(string name, string what, Vector2 place, float width)
    {
        var key = (what == "" ? m_key : m_usedKey).Instantiate(Object);
        key.AnchoredPosition = place;
        key.SizeDelta = new Vector2(width, m_keySize - m_gap);
        key.Object.Find("Name")!.Get<Label>()!.Text = name;
        if (what != "") key.Object.Find("What")!.Get<Label>()!.Text = Localization.Get(what);
    }

    static (string, string) Halves(string text, char at) => text.IndexOf(at) is > 0 and var place ? (text[..place], text[(place + 1)..]) : (text, "");
}
