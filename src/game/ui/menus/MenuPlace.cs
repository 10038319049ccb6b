namespace Brinefang;

/// <summary>Shows the buttons of a folder that have something to show, in the order of their names, as many as there is room for.</summary>
public sealed class MenuPlace : Component
{
    public string m_folder = "";
    public int m_room = 4;

    /// <summary>Lies behind the buttons, so that they stand out.</summary>
    public Image? m_strip;

    /// <summary>The first of its buttons has come, or the last one gone.</summary>
    public event Action? Changed;

    bool showsAny;
    readonly List<(ButtonOnMenu Button, CountBadge? Badge)> buttons = [];

    protected override void OnCreate()
    {
        foreach (var template in Content.List(m_folder).Order(StringComparer.OrdinalIgnoreCase))
            if (Content.Load<SceneObject>(template)!.Instantiate(Object).Get<ButtonOnMenu>() is { } button)
                buttons.Add((button, button.GetInChildren<CountBadge>(inactiveToo: true)));
        Look();
    }

    protected override void OnUpdate()
    {
        var before = showsAny;
        if (Look() != before) Changed?.Invoke();
    }

    /// <summary>Whether one of them has something to show now. Hidden buttons have no frames of their own.</summary>
    public bool Look()
    {
        var left = m_room;
        foreach (var (button, badge) in buttons)
        {
            var isShown = left > 0 && button.IsShown;
            if (isShown) left--;
            button.Object.SetActive(isShown);
            if (badge) badge.Show(button.Waiting, button.InvitesOnly);
        }
        showsAny = left < m_room;
        if (m_strip) m_strip.Enabled = showsAny;
        return showsAny;
    }
}
