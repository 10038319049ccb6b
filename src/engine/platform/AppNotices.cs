namespace Keel;

/// <summary>What happens to the program as a whole. `desktop` and tests report it here, and every active component is told.</summary>
public static class AppNotices
{
    /// <summary>Minimised or hidden; losing the focus alone is no pause.</summary>
    public static bool Paused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Messages.Tell(component => component.OnAppPause(value));
        }
    }

    public static bool Focused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Messages.Tell(component => component.OnAppFocus(value));
        }
    } = true;

    /// <summary>The last call before the program ends: everything is told, then the preferences are saved.</summary>
    public static void Quit()
    {
        Messages.Tell(static component => component.OnAppQuit());
        Preferences.Save();
    }

    internal static void Reset()
    {
        Paused = false;
        Focused = true;
    }
}
