/*
 * OnStart ties each button to its index and opens page 0. A press then marks its button, removes
 * the page before it and puts the new prefab into the scroll area. One id picks from both
 * m_buttons and Pages, so the two must keep the same order and length.
 */
namespace Brinefang;

/// <summary>Three pages behind three buttons: statistics, tips and credits.</summary>
public class Popup_options_more_settings : UIPopup
{
    static readonly Color Current = new(1, 0.87f, 0.3f);
    static readonly string[] Pages = ["stats", "tips", "credits"];

    public Button[] m_buttons = [];
    public ScrollArea m_scrollRect = null!;

    int m_currentButton = -1;
    SceneObject? m_content;

    protected override void OnStart()
    {
        base.OnStart();
        for (var i = 0; i < m_buttons.Length; i++)
        {
            // Each handler needs its own copy: with i itself, all would pass m_buttons.Length once
            // the loop has ended.
            var id = i;
            m_buttons[i].Clicked += () => OnButtonPressed(id);
        }
        OnButtonPressed(0);
    }

    public void OnButtonPressed(int id)
    {
        // A second press on the open page loads nothing; -1 at first lets the call for page 0
        // through.
        if (id == m_currentButton) return;
        m_showDefaultButtonForConsole = m_buttons[id].Object;
        m_currentButton = id;
        for (var i = 0; i < m_buttons.Length; i++) m_buttons[i].GetInChildren<RichLabel>()!.Color = i == id ? Current : Color.White;
        Destroy(m_content);
        if (Keel.Content.Load<SceneObject>($"UIPrefabs/Nested/Nested_more_settings_{Pages[id]}") is not { } page) return;
        m_content = page.Instantiate(m_scrollRect.Content!.Object);
        m_scrollRect.Velocity = default;
        m_scrollRect.Position = new(0, 1);
    }
}
