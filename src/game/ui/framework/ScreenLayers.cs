namespace Brinefang;

/// <summary>
/// What lies over what: the menu at the bottom, over it popups, dialogs, rewards on show, videos. The top one alone has the
/// keys: arrows and Enter stay within it, and Escape is told to nobody else. Where there is neither menu nor popup, in a run,
/// the keys are the shark's.
/// <para>
/// Menus and popups join by being opened through their managers. Whatever else wants keys derives from <see cref="UIJoystickLayer"/>, calls
/// `RememberFocus` before it is made, then <see cref="Add"/>, and <see cref="Remove"/> when it goes.
/// </para>
/// </summary>
public sealed class ScreenLayers
{
    /// <summary>Whoever still presses for what was in sight before must not choose by accident.</summary>
    const float SecondsWithoutKeys = 0.3f;

    /// <summary>Whoever presses fast through popups needs this long to see that the last one has gone, and to stop before Play.</summary>
    const float SecondsToSeeMenu = 0.7f;

    /// <summary>Over the menu; the top is the last one.</summary>
    readonly List<UIJoystickLayer> over = [];

    [Living]
    public UIJoystickLayer? Top => TopOf<UIJoystickLayer>() ?? MenuManager.Instance.GetCurrentMenu;

    public bool Any<T>() where T : UIJoystickLayer => TopOf<T>() is not null;

    /// <summary>The highest one of a kind, whatever lies over it.</summary>
    [Living]
    public T? TopOf<T>() where T : UIJoystickLayer => (T?)over.FindLast(static layer => layer is T && layer);

    /// <summary>The top is the last one.</summary>
    public List<T> All<T>() where T : UIJoystickLayer
    {
        var found = new List<T>();
        foreach (var layer in over)
            if (layer is T one && one) found.Add(one);
        return found;
    }

    /// <summary>Comes before a new layer is made: the top one gets its selected button back later.</summary>
    public void RememberFocus()
    {
        var selected = GUIRoot.Instance.Selected;
        if (selected && Top is { } top) top.ButtonFocusForJoystick = selected;   // without one, the button to begin with stays
        GUIRoot.Instance.Selected = null;
    }

    public void Add(UIJoystickLayer layer)
    {
        over.Remove(layer);
        over.Add(layer);
        LetKeysRest();
        GUIRoot.Instance.m_eventSystem.IgnoreSubmits(SecondsWithoutKeys);   // no longer, though a popup has closed just before
        LeadKeys();
    }

    /// <summary>Whatever fills the screen anew begins with it, so that a double press does one thing only.</summary>
    public static void LetKeysRest() => GUIRoot.Instance.m_eventSystem.IgnoreKeys(SecondsWithoutKeys);

    /// <summary>What lay below has its selected button again. A layer that is destroyed goes by itself, too.</summary>
    public void Remove(UIJoystickLayer layer)
    {
        if (!over.Remove(layer)) return;
        LeadKeys();
        if (GUIRoot.Instance) GUIRoot.Instance.m_eventSystem.IgnoreSubmits(Top is UIMenu ? SecondsToSeeMenu : SecondsWithoutKeys);
        var focus = Top?.ButtonFocusForJoystick;
        if (focus) GUIRoot.Instance.Selected = focus;
    }

    /// <summary>Nobody is told.</summary>
    public void Forget<T>() where T : UIJoystickLayer
    {
        over.RemoveAll(static layer => layer is T);
        LeadKeys();
    }

    /// <summary>Once a frame.</summary>
    internal void Step()
    {
        for (var i = over.Count - 1; i >= 0; i--)
            if (!over[i]) Remove(over[i]);
        if (Top is not { } top || UiInput.IgnoresKeys || !King.IsBackButtonPressed()) return;
        if (PopupManager.Instance.Messages.m_notification is { } toast) toast.OnNotification_Clicked();
        else top.OnBack();
    }

    /// <summary>A menu shares its keys with what hangs beside it.</summary>
    void LeadKeys()
    {
        if (GUIRoot.Instance) GUIRoot.Instance.m_eventSystem.KeysStayIn = TopOf<UIJoystickLayer>() is { } top ? top.Object : null;
    }
}
