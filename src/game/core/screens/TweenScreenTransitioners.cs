/*
 * Builds the transitions that bring a screen in and out by moving, turning, scaling or tinting its
 * object, or by playing a clip. The tweening classes pass a lambda to ShowBy or HideBy, which
 * supply the duration and easer for that direction, and TweenFactory makes the Transition. Moving,
 * turning and tinting read what OnCreate stored, so it has to run before they create a transition.
 * The clip variant stands apart from the tween base and takes neither its durations nor its
 * easers.
 */
namespace Brinefang;

/// <summary>Base of those that tween their own object.</summary>
public abstract class TweenScreenTransitioner : ScreenTransitioner
{
    /// <summary>Seconds.</summary>
    public float showDuration = 0.5f, hideDuration = 0.5f;
    /// <summary>
    /// Looked up by name whenever a transition is created, so a change counts from the next one on.
    /// </summary>
    public string showEaseType = "Linear", hideEaseType = "Linear";

    /// <summary>A tween of the object for a duration with an easer.</summary>
    protected delegate Transition Tweening(float duration, TweenEaser easer);

    /// <summary>
    /// An instant show is the same tween with duration 0, so callers get a Transition either way
    /// and the end state is set by one path.
    /// </summary>
    protected Transition ShowBy(Tweening tween, bool instant) => tween(instant ? 0 : showDuration, TweenFactory.GetEaserByName(showEaseType));
    protected Transition HideBy(Tweening tween, bool instant) => tween(instant ? 0 : hideDuration, TweenFactory.GetEaserByName(hideEaseType));
}

/// <summary>Comes from one side and leaves to another.</summary>
public class MoveScreenTransitioner : TweenScreenTransitioner
{
    public Vector3 showStartOffset, hideEndOffset;
    /// <summary>
    /// Local resting place. Both directions reckon from it and not from the current position, so
    /// repeated shows and hides don't add up their offsets.
    /// </summary>
    Vector3 m_initialPosition;

    protected override void OnCreate() => m_initialPosition = Transform.LocalPosition;

    protected override Transition CreateShowTransition(bool instant)
    {
        // The jump to the start happens on creation, before the transition begins. With a resting
        // x of 10 and an offset of -200, the object is put at -190 and then tweens back to 10.
        Transform.LocalPosition = m_initialPosition + showStartOffset;
        return ShowBy((duration, easer) => MoveTo(m_initialPosition, duration, easer), instant);
    }

    /// <summary>
    /// Unlike the show, this doesn't place the object first.
    /// </summary>
    protected override Transition CreateHideTransition(bool instant) =>
        HideBy((duration, easer) => MoveTo(m_initialPosition + hideEndOffset, duration, easer), instant);

    Transition MoveTo(Vector3 place, float duration, TweenEaser easer) =>
        TweenFactory.MoveTo(Object, place, null, duration, easer, isLocal: true);
}

/// <summary>Turns in and out of view. Offsets in degrees.</summary>
public class RotateScreenTransitioner : TweenScreenTransitioner
{
    public Vector3 showStartOffset, hideEndOffset;
    Vector3 m_initialRotation;

    protected override void OnCreate() => m_initialRotation = Transform.LocalEuler;

    protected override Transition CreateShowTransition(bool instant)
    {
        Transform.LocalEuler = m_initialRotation + showStartOffset;
        return ShowBy((duration, easer) => RotateTo(m_initialRotation, duration, easer), instant);
    }

    protected override Transition CreateHideTransition(bool instant) =>
        HideBy((duration, easer) => RotateTo(m_initialRotation + hideEndOffset, duration, easer), instant);

    /// <summary>
    /// Offsets are added as Euler angles, axis by axis; only the sum is turned into a rotation
    /// here.
    /// </summary>
    Transition RotateTo(Vector3 angles, float duration, TweenEaser easer) =>
        TweenFactory.RotateTo(Object, Maths.FromEuler(angles), null, duration, easer, isLocal: true);
}

public class ScaleScreenTransitioner : TweenScreenTransitioner
{
    /// <summary>
    /// Scales to reach, not offsets, so no initial scale is stored. Unless set, hideScale is zero
    /// and the object shrinks to nothing.
    /// </summary>
    public Vector3 showScale = Vector3.One, hideScale;

    protected override Transition CreateShowTransition(bool instant) =>
        ShowBy((duration, easer) => TweenFactory.ScaleTo(Object, showScale, null, duration, easer, isLocal: true), instant);

    protected override Transition CreateHideTransition(bool instant) =>
        HideBy((duration, easer) => TweenFactory.ScaleTo(Object, hideScale, null, duration, easer, isLocal: true), instant);
}

/// <summary>Fades the colour of the object's own material.</summary>
public class TintScreenTransitioner : TweenScreenTransitioner, FloatTweenOutput.IFloatTweenOutputHelper
{
    public Color hideColor = new(0, 0, 0, 0);
    public Color showColor = Color.White;

    Material m_cachedMaterial = null!;
    /// <summary>
    /// Last value put out, where 0 stands for hideColor and 1 for showColor. GetStartValue hands it
    /// on, so a show after a hide that stopped at 0.4 can go on from 0.4.
    /// </summary>
    float m_currentTweenValue;

    /// <summary>
    /// Needs a MeshRenderer on the same object; without one this throws.
    /// </summary>
    protected override void OnCreate() => m_cachedMaterial = Get<MeshRenderer>()!.Material;

    protected override Transition CreateShowTransition(bool instant) =>
        ShowBy((duration, easer) => TweenFactory.ValueTo(Object, 1, this, null, duration, easer), instant);

    protected override Transition CreateHideTransition(bool instant) =>
        HideBy((duration, easer) => TweenFactory.ValueTo(Object, 0, this, null, duration, easer), instant);

    public float GetStartValue() => m_currentTweenValue;

    public void Output(float value)
    {
        m_currentTweenValue = value;
        // The clamp keeps the colour between the two ends even if an easer overshoots: 1.1 gives
        // showColor, while the field above keeps 1.1.
        m_cachedMaterial.Values.Set("_Color", Color.Lerp(hideColor, showColor, Math.Clamp(value, 0, 1)));
    }
}

/// <summary>Plays a clip when it shows and one when it hides, each for a second.</summary>
public class AnimationScreenTransitioner : ScreenTransitioner
{
    public Animation animationController = null!;
    public string showClip = "", hideClip = "";
    public bool reverseShowClip, reverseHideClip;

    protected override Transition CreateShowTransition(bool instant) => Animate(showClip, reverseShowClip, instant);
    protected override Transition CreateHideTransition(bool instant) => Animate(hideClip, reverseHideClip, instant);

    /// <summary>
    /// Reversing lets one clip serve both ways: name it in showClip and hideClip and set
    /// reverseHideClip.
    /// </summary>
    Transition Animate(string clip, bool reverse, bool instant) => TweenFactory.Animate(Object, animationController, clip,
        duration: instant ? 0 : 1,
        playbackMode: reverse ? TimeBasedTransition.PlaybackMode.Reverse : TimeBasedTransition.PlaybackMode.Once);
}
