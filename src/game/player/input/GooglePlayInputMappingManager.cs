namespace Brinefang;

/// <summary>Tells a platform with a keyboard which keys do what, so that it can show them.</summary>
public sealed partial class GooglePlayInputMappingManager
{
    public enum EAction { LEFT, RIGHT, UP, DOWN, BOOST, ABILITY, MISSIONS, MAP, ACCEPT, CANCEL, PAUSE }

    /// <summary>The label is in the player's language; keys are numbered as the platform does it.</summary>
    public readonly record struct MappedAction(string Label, EAction Id, int KeyCode);
    public sealed record Group(string Label, IReadOnlyList<MappedAction> Actions);
    public sealed record InputMap(IReadOnlyList<Group> Groups, bool AllowMouseSensitivity, bool InvertMouse);

    /// <summary>Who answers when the platform asks; null where it never will.</summary>
    [PerSession] public static partial GooglePlayInputMappingManager? Provider { get; private set; }

    public static void Init() => Provider = new();

    public InputMap OnProvideInputMap() => new(
    [
        Named("MENU_SECTION_1_TITLE",
            ("MENU_UP", EAction.UP, 19), ("MENU_DOWN", EAction.DOWN, 20), ("MENU_LEFT", EAction.LEFT, 21),
            ("MENU_RIGHT", EAction.RIGHT, 22), ("MENU_CANCEL", EAction.CANCEL, 111), ("MENU_ACCEPT", EAction.ACCEPT, 62)),
        Named("MENU_SECTION_2_TITLE",
            ("INGAME_PAUSE", EAction.PAUSE, 111), ("INGAME_ABILITY", EAction.ABILITY, 62), ("INGAME_BOOST", EAction.BOOST, 59),
            ("INGAME_MISSIONS", EAction.MISSIONS, 38), ("INGAME_MAP", EAction.MAP, 41), ("INGAME_UP", EAction.UP, 19),
            ("INGAME_DOWN", EAction.DOWN, 20), ("INGAME_LEFT", EAction.LEFT, 21), ("INGAME_RIGHT", EAction.RIGHT, 22)),
    ], AllowMouseSensitivity: true, InvertMouse: false);

    static Group Named(string title, params (string Label, EAction Id, int KeyCode)[] actions) =>
        new(Text(title), [.. actions.Select(static one => new MappedAction(Text(one.Label), one.Id, one.KeyCode))]);

    static string Text(string key) => Localization.Get("ANDROID_PC_CONTROLS_" + key);
}
