/*
 * Turns the chosen rule into a yes or no that HiddenWhere asks for on creation and on each frame.
 * The first yes switches the object off, and a controller that is plugged in later doesn't bring
 * it back.
 */
namespace Brinefang;

/// <summary>Hides its object when it doesn't fit the controller, the platform or the player's age.</summary>
public sealed class DeactivateForController : HiddenWhere
{
    public enum DeactivateType
    {
        HideWhenJoypadIsAttached, HideWhenNoJoypadAttached, HideAlways, HideForConsoles, HideForNonConsoles, HideNever,
        HideForChildren, HideForNonChildren, HideWhenNoJoypadAttachedNorAndroidPC,
    }

    /// <summary>
    /// Left unset, this is the first value, HideWhenJoypadIsAttached.
    /// </summary>
    public DeactivateType m_deactivateType;

    /// <summary>
    /// HideNever has no arm of its own and ends in the last one, as would a new value that is
    /// forgotten here.
    /// </summary>
    protected override bool MustHide => m_deactivateType switch
    {
        DeactivateType.HideWhenJoypadIsAttached => HasJoypad,
        DeactivateType.HideWhenNoJoypadAttached => !HasJoypad,
        DeactivateType.HideAlways => true,
        DeactivateType.HideForConsoles => PlatformUtils.Instance.IsConsole,
        DeactivateType.HideForNonConsoles => !PlatformUtils.Instance.IsConsole,
        DeactivateType.HideForChildren => AgeGateManager.IsUserAChild(),
        DeactivateType.HideForNonChildren => AgeGateManager.IsUserAnAdult(),
        DeactivateType.HideWhenNoJoypadAttachedNorAndroidPC => !HasJoypad && !PlatformUtils.Instance.IsAndroidPC,
        _ => false,
    };

    /// <summary>
    /// As long as there is no InputManager, this says no joypad, so the rules that hide without one
    /// apply.
    /// </summary>
    static bool HasJoypad => InputManager.Instance && InputManager.Instance.mHasGamePadConnected;
}
