/*
 * Answers for one chosen rule whether the object must go, from the state of the managers at that
 * moment. HiddenWhere asks on creation and on each frame, and calls Hide on a yes. Hide then
 * either destroys the object or leaves it to the base class to switch it off, depending on the
 * kind of rule.
 */
using static Brinefang.SocialPlatform.ESocialPlatform;

namespace Brinefang;

/// <summary>Hides its object, or destroys it, when it doesn't fit the device, the player, the shark or the mode.</summary>
public sealed class DeactivateForX : HiddenWhere
{
    /// <summary>
    /// Hide compares these values as a range, from HideIfSharkIsntNessie to HideIfPlayerIsntGhost.
    /// A value put between them gets its object destroyed, and moving one out changes that too.
    /// </summary>
    public enum DeactivateType
    {
        HideAlways, HideIfCloudSaveDontGoViaFacebook, HideIfCloudSaveDontGoViaAppleSignIn, HideIfAppleSignInIsNotSopported, HideForChildren,
        HideIfSuperSharksNotSupported, HideIfSuperSharksNotReady, HideIfSuperSharksNotReadyOrUsingLabShark, HideForCloudGaming, HideForNonCloudGaming,
        HideIfSharkIsntNessie, HideIfGGJActive, HideIfGGJNotActive, HideIfPlayerIsGhost,
        HideIfPlayerIsntGhost, HideForAndroidPC, HideForNonAndroidPC, HideIsNotMainMenu,
    }

    public DeactivateType m_deactivateType;

    static SharkType Shark => King._Instance._SharkStats.currentShark;
    /// <summary>
    /// This reads whether the mode is enabled in the settings, not whether such a run is going on.
    /// </summary>
    static bool IsInvadersRun => SharkInvadersManager.Instance.mEnabledInSettings;
    static bool HasInvaders => SharkInvadersManager.Instance.IsAvailable();
    static GGJManager CleanUp => GGJManager.Instance;
    static bool IsGameEvent => GameEventManager.Instance.IsPlayingGameEvent;

    /// <summary>
    /// Values without an arm end in the last one and hide, HideAlways among them, so a new value
    /// hides its object until it gets an arm. The two GGJ rules aren't opposites: in a GGJ run with
    /// mIsTidewell set and no game event, both hide.
    /// </summary>
    protected override bool MustHide => m_deactivateType switch
    {
        DeactivateType.HideIfCloudSaveDontGoViaFacebook => SocialPlatform.InstanceForCloudSave.mSocialPlatform != Facebook,
        DeactivateType.HideIfCloudSaveDontGoViaAppleSignIn => SocialPlatform.InstanceForCloudSave.mSocialPlatform != AppleSignIn,
        DeactivateType.HideForChildren => AgeGateManager.IsUserAChild(),
        DeactivateType.HideIfSuperSharksNotSupported => !IsInvadersRun,
        DeactivateType.HideIfSuperSharksNotReady => !HasInvaders,
        DeactivateType.HideIfSuperSharksNotReadyOrUsingLabShark => !(HasInvaders && SharkStats.IsBasicShark(Shark)),
        DeactivateType.HideForCloudGaming => false,   // nobody streams this edition
        DeactivateType.HideIfSharkIsntNessie => Shark != SharkType.nessie,
        DeactivateType.HideIfGGJActive => CleanUp.mIsGGJRun || IsGameEvent,
        DeactivateType.HideIfGGJNotActive => !((CleanUp.mIsGGJRun && !CleanUp.mIsTidewell) || IsGameEvent),
        DeactivateType.HideIfPlayerIsGhost => Shark == SharkType.ghost,
        DeactivateType.HideIfPlayerIsntGhost => Shark != SharkType.ghost,
        DeactivateType.HideForAndroidPC => PlatformUtils.Instance.IsAndroidPC,
        DeactivateType.HideForNonAndroidPC => !PlatformUtils.Instance.IsAndroidPC,
        DeactivateType.HideIsNotMainMenu => King._FlowManager.State != FlowManager.EState.InFrontEnd,
        _ => true,
    };

    /// <summary>What belongs to a shark or a mode takes up no room in others.</summary>
    protected override void Hide()
    {
        // HideIsNotMainMenu lies outside the range and is therefore named by itself. A destroyed
        // object can't be switched on again by other code, while one hidden by the base class can.
        if (m_deactivateType is (>= DeactivateType.HideIfSharkIsntNessie and <= DeactivateType.HideIfPlayerIsntGhost) or DeactivateType.HideIsNotMainMenu)
            DestroyNow(Object);
        else base.Hide();
    }
}
