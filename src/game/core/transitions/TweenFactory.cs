/*
 * Turns a request into a transition that has yet to begin. Methods that change an object add an
 * output component to it, fill in the target values and pass it to `CreateTweenTransition`, which
 * fills gaps from the singleton's defaults. So they need a living instance, and the two name
 * lookups also need `OnCreate` to have filled their tables. The output reads its start values only
 * when the tween begins, and the tween destroys it when cleaned up. Waits and groups are built
 * from their arguments alone.
 */
using static Brinefang.TimeBasedTransition;

namespace Brinefang;

/// <summary>
/// Makes tweens, waits and groups of them, and never begins one: the caller does. Its children are the clocks and easers,
/// known by the names of their objects. No clock, no easer and a negative duration stand for the default ones.
/// </summary>
public class TweenFactory : MonoSingleton<TweenFactory>
{
    public TweenClock defaultTweenClock = null!;
    public TweenEaser defaultTweenEaser = null!;

    /// <summary>Seconds.</summary>
    public float defaultDuration = 1;

    /// <summary>
    /// Keyed by object name; looking up a name that isn't there throws `KeyNotFoundException`.
    /// </summary>
    readonly Dictionary<string, TweenEaser> m_easersDict = [];
    readonly Dictionary<string, TweenClock> m_clocksDict = [];

    public static TweenClock DefaultTweenClock => Instance.defaultTweenClock;
    public static TweenEaser GetEaserByName(string name) => Instance.m_easersDict[name];
    public static TweenClock GetClockByName(string name) => Instance.m_clocksDict[name];

    protected override void OnCreate()
    {
        base.OnCreate();
        // `Add` throws on a repeated key, so two easers can't share a name. An easer and a clock
        // can, as each kind has its own table.
        foreach (var easer in GetAllInChildren<TweenEaser>()) m_easersDict.Add(easer.Name, easer);
        foreach (var clock in GetAllInChildren<TweenClock>()) m_clocksDict.Add(clock.Name, clock);
    }

    public static TweenTransition CreateTweenTransition(TweenOutput output, TweenClock? clock, float duration, TweenEaser? easer,
        PlaybackMode playbackMode)
    {
        if (!clock) clock = Instance.defaultTweenClock;
        if (!easer) easer = Instance.defaultTweenEaser;
        // Zero is kept, not replaced: such a tween writes its value for time 1 and finishes inside
        // `Begin`, without waiting for a tick.
        if (duration < 0) duration = Instance.defaultDuration;
        return new TweenTransition(clock, duration, easer, output, playbackMode);
    }

    /// <summary>
    /// The position isn't clamped, so an easer that returns 1.1 takes a move from 0 to 10 as far as
    /// 11.
    /// </summary>
    public static TweenTransition MoveTo(SceneObject target, Vector3 position, TweenClock? clock = null, float duration = -1,
        TweenEaser? easer = null, bool isLocal = false, PlaybackMode playbackMode = PlaybackMode.Once) =>
        To<PositionTweenOutput, Vector3>(target, position, clock, duration, easer, isLocal, playbackMode);

    /// <summary>
    /// Eased time is clamped to 0 to 1 here, so an overshooting easer holds at the target rotation.
    /// </summary>
    public static TweenTransition RotateTo(SceneObject target, Quaternion rotation, TweenClock? clock = null, float duration = -1,
        TweenEaser? easer = null, bool isLocal = false, PlaybackMode playbackMode = PlaybackMode.Once) =>
        To<RotationTweenOutput, Quaternion>(target, rotation, clock, duration, easer, isLocal, playbackMode);

    /// <summary>Degrees, angle by angle: may turn more than once round.</summary>
    public static TweenTransition EulerAnglesTo(SceneObject target, Vector3 rotation, TweenClock? clock = null,
        float duration = -1, TweenEaser? easer = null, bool isLocal = false, PlaybackMode playbackMode = PlaybackMode.Once) =>
        To<EulerAnglesTweenOutput, Vector3>(target, rotation, clock, duration, easer, isLocal, playbackMode);

    public static TweenTransition ScaleTo(SceneObject target, Vector3 scale, TweenClock? clock = null, float duration = -1,
        TweenEaser? easer = null, bool isLocal = false, PlaybackMode playbackMode = PlaybackMode.Once) =>
        To<ScaleTweenOutput, Vector3>(target, scale, clock, duration, easer, isLocal, playbackMode);

    static TweenTransition To<TOutput, T>(SceneObject target, T value, TweenClock? clock, float duration, TweenEaser? easer,
        bool isLocal, PlaybackMode playbackMode) where TOutput : ValueTweenOutput<T>, new()
    {
        var output = target.Add<TOutput>();
        output.FinalValue = value;
        // Set before the tween begins, because `Init` reads the start value through this flag.
        // Switching it later would blend a start from one space with writes in the other.
        output.IsLocal = isLocal;
        return CreateTweenTransition(output, clock, duration, easer, playbackMode);
    }

    /// <summary>Through all points of a path.</summary>
    public static TweenTransition SplineTo(SceneObject target, Vector3[] points, TweenClock? clock = null, float duration = -1,
        TweenEaser? easer = null, bool isLocal = false, PlaybackMode playbackMode = PlaybackMode.Once)
    {
        var output = target.Add<SplineTweenOutput>();
        // The setter reads the first two and last two points, so fewer than two throw. The
        // object's present place isn't part of the path; put it first if the object shouldn't jump
        // there.
        output.Points = points;
        output.IsLocal = isLocal;
        return CreateTweenTransition(output, clock, duration, easer, playbackMode);
    }

    /// <summary>From the helper's own start value.</summary>
    public static TweenTransition ValueTo(SceneObject target, float value, FloatTweenOutput.IFloatTweenOutputHelper helper,
        TweenClock? clock = null, float duration = -1, TweenEaser? easer = null, PlaybackMode playbackMode = PlaybackMode.Once)
    {
        // Conflicts are found by output type, not by helper: a second `ValueTo` on the same object
        // interrupts a running first one when it begins.
        var output = target.Add<FloatTweenOutput>();
        output.EndValue = value;
        output.Helper = helper;
        return CreateTweenTransition(output, clock, duration, easer, playbackMode);
    }

    /// <summary>Leads a clip through its poses; a negative duration is the clip's own length.</summary>
    public static TweenTransition Animate(SceneObject target, Animation animation, string clip,
        TweenClock? clock = null, float duration = -1, TweenEaser? easer = null, PlaybackMode playbackMode = PlaybackMode.Once)
    {
        var output = target.Add<AnimationTweenOutput>();
        output.Animation = animation;
        output.AnimationStateName = clip;
        // Must come before the shared defaults, which would replace the negative value. For a clip
        // that isn't found it stays negative and becomes `defaultDuration`.
        if (duration < 0 && animation[clip] is { } state) duration = state.Length;
        return CreateTweenTransition(output, clock, duration, easer, playbackMode);
    }

    /// <summary>In world space.</summary>
    public static TweenTransition Follow(SceneObject target, Transform followTransform, Vector3 offset,
        TweenClock? clock = null, float duration = -1, TweenEaser? easer = null, PlaybackMode playbackMode = PlaybackMode.Once)
    {
        // Each tick blends from where the object is by then, not from a stored start, so it closes
        // in faster than the easer alone suggests. With a still goal at 10, time 0.5 leads from 0
        // to 5, and time 0.75 then leads to 8.75.
        var output = target.Add<FollowTransformTweenOutput>();
        output.FollowTransform = followTransform;
        output.Offset = offset;
        return CreateTweenTransition(output, clock, duration, easer, playbackMode);
    }

    /// <summary>
    /// A time of zero or less finishes inside `Begin`, so the first transition of a stagger, which
    /// waits 0 seconds, starts at once.
    /// </summary>
    public static Transition Wait(TweenClock clock, float time) => new TimeBasedTransition(clock, time, PlaybackMode.Once);

    /// <summary>Each starts `staggerTime` seconds after the one before.</summary>
    public static Transition StaggerTransition(TweenClock clock, float staggerTime, Transition[] transitions) =>
        new ParallelTransition([.. transitions.Select((one, i) => new SerialTransition([Wait(clock, i * staggerTime), one]))]);

    /// <summary>Lower priorities first, equal ones together, in the order given.</summary>
    public static Transition PriorityTransition(Transition[] transitions)
    {
        // Finishes as it begins, so a caller that waits for the end of an empty group still goes
        // on.
        if (transitions.Length == 0) return new NullTransition();
        // Priorities are read now; changing one later doesn't move it. Priorities 2, 0, 2 give the
        // groups [0] and [2, 2].
        var groups = transitions.GroupBy(one => one.Priority).OrderBy(group => group.Key).Select(group => group.ToArray());
        return new SerialTransition([.. groups.Select(group => group is [var single] ? single : new ParallelTransition(group))]);
    }
}
