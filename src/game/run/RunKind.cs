namespace Brinefang;

/// <summary>
/// The usual run. Whatever is different in another one derives from this and stands beside its feature. Whoever starts a
/// run says its kind, so that nothing can be left set from an earlier one.
/// </summary>
public class RunKind
{
    static readonly PerSession<RunKind> now = new(static () => new());

    /// <summary>Of the run that is being loaded or played, until it is unloaded; in menus the usual one.</summary>
    public static RunKind Now { get => now.Value; internal set => now.Value = value; }

    /// <summary>The scene that takes the place of the sea. Who plays there does without missions, map and protection.</summary>
    public virtual string? World => null;

    /// <summary>Opens the menu that the player came from; null for the main menu.</summary>
    public virtual Action? OpenMenu => null;
}
