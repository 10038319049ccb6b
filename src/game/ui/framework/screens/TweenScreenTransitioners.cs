/*
 * Turns a request to show or hide into a tween of position, rotation, scale or colour, or into an
 * animation clip. TweenScreenTransitioner picks the duration and easer, and its subclasses build
 * the tween in TweenIn and TweenOut. Those that work with offsets measure from a pose read in
 * OnCreate, so the object must be in its resting place by then.
 */
namespace Brinefang;

/// <summary>Base of those that tween their own object.</summary>
public abstract class TweenScreenTransitioner : ScreenTransitioner
{
    /// <summary>Seconds.</summary>
    public float showDuration = 0.5f, hideDuration = 0.5f;
    public string showEaseType = "Linear", hideEaseType = "Linear";

    /// <summary>
    /// An instant change is the same tween with duration 0, so subclasses need no second path.
    /// Sealed, so they can only vary TweenIn and TweenOut.
    /// </summary>
    protected sealed override Transition CreateShowTransition(bool instant) =>
        TweenIn(instant ? 0 : showDuration, TweenFactory.GetEaserByName(showEaseType));

    protected sealed override Transition CreateHideTransition(bool instant) =>
        TweenOut(instant ? 0 : hideDuration, TweenFactory.GetEaserByName(hideEaseType));

    protected abstract Transition TweenIn(float duration, TweenEaser easer);
    protected abstract Transition TweenOut(float duration, TweenEaser easer);
}

/// <summary>Has a home pose; comes from one side of it and leaves to another.</summary>
public abstract class OffsetScreenTransitioner : TweenScreenTransitioner
{
    public Vector3 showStartOffset, hideEndOffset;
    /// <summary>
    /// Read once in OnCreate; a subclass that overrides OnCreate must call the base, or home stays
    /// at zero.
    /// </summary>
    Vector3 m_initialPose;

    protected abstract Vector3 Pose { get; set; }
    protected abstract Transition TweenTo(Vector3 pose, float duration, TweenEaser easer);

    protected override void OnCreate() => m_initialPose = Pose;

    protected override Transition TweenIn(float duration, TweenEaser easer)
    {
        // Happens when the transition is asked for, not when it begins. With home at x = 0 and an
        // offset of -100, the object jumps to -100 at once, then moves to 0.
        Pose = m_initialPose + showStartOffset;
        return TweenTo(m_initialPose, duration, easer);
    }

    protected override Transition TweenOut(float duration, TweenEaser easer) =>
        TweenTo(m_initialPose + hideEndOffset, duration, easer);
}

public class MoveScreenTransitioner : OffsetScreenTransitioner
{
    protected override Vector3 Pose { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }

    protected override Transition TweenTo(Vector3 pose, float duration, TweenEaser easer) =>
        TweenFactory.MoveTo(Object, pose, null, duration, easer, isLocal: true);
}

/// <summary>Offsets in degrees.</summary>
public class RotateScreenTransitioner : OffsetScreenTransitioner
{
    protected override Vector3 Pose { get => Transform.LocalEuler; set => Transform.LocalEuler = value; }

    /// <summary>
    /// Home and offset are added as angles, and only the sum is converted to a rotation.
    /// </summary>
    protected override Transition TweenTo(Vector3 pose, float duration, TweenEaser easer) =>
        TweenFactory.RotateTo(Object, Maths.FromEuler(pose), null, duration, easer, isLocal: true);
}

public class ScaleScreenTransitioner : TweenScreenTransitioner
{
    /// <summary>
    /// These are final scales, not factors: the object's authored scale isn't consulted. Left
    /// unset, hideScale is zero and the object shrinks to nothing.
    /// </summary>
    public Vector3 showScale = Vector3.One, hideScale;

    protected override Transition TweenIn(float duration, TweenEaser easer) =>
        TweenFactory.ScaleTo(Object, showScale, null, duration, easer, isLocal: true);

    protected override Transition TweenOut(float duration, TweenEaser easer) =>
        TweenFactory.ScaleTo(Object, hideScale, null, duration, easer, isLocal: true);
}

/// <summary>Fades the colour of the object's own material.</summary>
public class TintScreenTransitioner : TweenScreenTransitioner, FloatTweenOutput.IFloatTweenOutputHelper
{
    public Color hideColor = new(0, 0, 0, 0);
    public Color showColor = Color.White;

    Material m_cachedMaterial = null!;
    /// <summary>
    /// The last value put out, from 0 (hideColor) to 1 (showColor). GetStartValue offers it as a
    /// start, so a show broken off at 0.4 can fade back from 0.4.
    /// </summary>
    float m_currentTweenValue;

    protected override void OnCreate() => m_cachedMaterial = Get<MeshRenderer>()!.Material;

    protected override Transition TweenIn(float duration, TweenEaser easer) =>
        TweenFactory.ValueTo(Object, 1, this, null, duration, easer);
    protected override Transition TweenOut(float duration, TweenEaser easer) =>
        TweenFactory.ValueTo(Object, 0, this, null, duration, easer);

    public float GetStartValue() => m_currentTweenValue;

    public void Output(float value)
    {
        m_currentTweenValue = value;
        // Only the colour is clamped: if an easer overshoots to 1.1, showColor is set, but 1.1 is
        // remembered.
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
    /// With the same clip for both and reverseHideClip set, hiding plays the showing backwards.
    /// </summary>
    Transition Animate(string clip, bool reverse, bool instant) => TweenFactory.Animate(Object, animationController, clip,
        duration: instant ? 0 : 1,
        playbackMode: reverse ? TimeBasedTransition.PlaybackMode.Reverse : TimeBasedTransition.PlaybackMode.Once);
}
