/*
 * Finds the font loader below the GUI root, subscribes its label there and unsubscribes when
 * destroyed.
 */
namespace Brinefang;

/// <summary>Lets the label beside it follow the font of the language.</summary>
public partial class UIFontReplacer : Component
{
    Label? m_text;

    static UIFontLoader? Loader => GUIRoot.Instance ? GUIRoot.Instance.GetInChildren<UIFontLoader>() : null;

    protected override void OnStart()
    {
        m_text = Get<Label>();
        if (!m_text || !Alive(Loader)) return;
        Loader!.OnFontChanged += Take;
        // The event reports only later changes, so a font that is already loaded has to be taken
        // here.
        Take(Loader.m_currentFont);
    }

    protected override void OnDestroy()
    {
        if (m_text && Alive(Loader)) Loader!.OnFontChanged -= Take;
    }

    void Take(Font? font)
    {
        if (m_text && font is not null) m_text.Font = font;
    }
}
