/*
 * The ways to start, authored or on call, end in PlayRut, which looks up the target's components,
 * resets the time and enables the component. From then on OnLateUpdate sits out a wait, if one is
 * set, then advances the time and has Apply write the value that Way gives for it. At the end it
 * waits for the next pass or disables itself, and then calls the OnFinish handlers.
 */
namespace Brinefang;

/// <summary>Moves, turns, scales or colours an object from one value to another, as authored or on call.</summary>
public sealed class RixTween : Component
{
    public enum TweenType { LocalPosition, AnchoredPostion, Scale, Color, Rotation, Position, UIColorFX_Brightness }
    public enum TweenEffect { Lineal, Accelerate, Decelerate, PingPong, ParabolaZ, ParabolaY }

    public TweenType m_tweentype;
    public TweenEffect m_tweenEffect;

    /// <summary>Its own object unless one is named.</summary>
    public SceneObject? m_target;
    public float m_tweenDuration = 1;

    /// <summary>Seconds before each further pass of a loop.</summary>
    public float m_tweenTimeInterval;
    public Vector3 m_from, m_to;
    public Color m_colorFrom = Color.White, m_colorTo = Color.White;
    public float m_floatFrom, m_floatTo;
    public bool m_loop, m_playOnAwake;

    /// <summary>How high a parabola lifts the object on its way; of the way's length unless the height is given.</summary>
    public Curve m_curve = new([new(0, 0), new(1, 1)]);
    public bool m_useFixedValueForCurve;
    public float m_valueForCurve;

    /// <summary>At the next end, once.</summary>
    public event Action? OnFinish;

    Graphic? m_targetGraphic;
    UIColorFX? m_uiColorFX;
    UiRect? m_rectTransform;
    float m_currentInterval, m_tweenTime;   // seconds
    bool m_playInverse;

    SceneObject Target => m_target ? m_target : Object;

    public static RixTween Begin(SceneObject target, Vector3 from, Vector3 to, float duration, TweenType type, TweenEffect effect)
    {
        var tween = target.Add<RixTween>();
        tween.Begin(from, to, duration, type, effect);
        return tween;
    }

    /// <summary>From where it is now.</summary>
    public static RixTween Begin(SceneObject target, Vector3 to, float duration, TweenType type, TweenEffect effect)
    {
        var tween = target.Add<RixTween>();
        tween.Begin(to, duration, type, effect);
        return tween;
    }

    /// <summary>An object has only one for its colour.</summary>
    public static RixTween Begin(SceneObject target, Color from, Color to, float duration)
    {
        // A RixTween already there is reused, whatever it did before; its effect, target, loop and
        // waiting OnFinish handlers stay.
        var tween = target.GetOrAdd<RixTween>();
        (tween.m_tweentype, tween.m_colorFrom, tween.m_colorTo, tween.m_tweenDuration) = (TweenType.Color, from, to, duration);
        tween.PlayRut(-1, playReverse: false, null);
        return tween;
    }

    /// <summary>
    /// For Rotation the present turn isn't read: the way begins at m_from as last set.
    /// </summary>
    public void Begin(Vector3 to, float duration, TweenType type, TweenEffect effect) => Begin(type switch
    {
        TweenType.LocalPosition => Target.Transform.LocalPosition,
        TweenType.AnchoredPostion => new(Target.Get<UiRect>()!.AnchoredPosition, 0),
        TweenType.Scale => Target.Transform.LocalScale,
        TweenType.Position => Target.Transform.Position,
        _ => m_from,
    }, to, duration, type, effect);

    public void Begin(Vector3 from, Vector3 to, float duration, TweenType type, TweenEffect effect)
    {
        (m_from, m_to, m_tweenDuration, m_tweentype, m_tweenEffect) = (from, to, duration, type, effect);
        PlayRut(-1, playReverse: false, null);
    }

    public void Play(Action? callback = null) => PlayRut(-1, playReverse: false, callback);
    public void PlayInverse(Action? callback = null) => PlayRut(-1, playReverse: true, callback);

    /// <summary>
    /// PlayRut leaves m_currentInterval alone, so the delay survives it. For the same reason a Play
    /// during a loop's pause still waits for the rest of that pause.
    /// </summary>
    public void PlayDelayed(float delay, Action? callback = null)
    {
        m_currentInterval = delay;
        PlayRut(-1, playReverse: false, callback);
    }

    /// <summary>`time` below 0 keeps the duration.</summary>
    public void PlayRut(float time, bool playReverse, Action? callback)
    {
        // Handlers add up: one from a run that was stopped or restarted stays until the next end.
        if (callback is not null) OnFinish += callback;
        m_playInverse = playReverse;
        if (time >= 0) m_tweenDuration = time;
        m_rectTransform = Target.Get<UiRect>();
        m_targetGraphic = Target.Get<Graphic>();
        m_uiColorFX = Target.Get<UIColorFX>();
        if ((m_tweentype == TweenType.Color && !m_targetGraphic) || (m_tweentype == TweenType.UIColorFX_Brightness && !m_uiColorFX))
        {
            VelkLogger.LogError($"{Target.Name} Target for tween {m_tweentype} hasn't a graphic component");
            Enabled = false;
            return;
        }
        m_tweenTime = 0;
        // Position and scale take their first value at once, even before a delay; colour,
        // brightness and rotation stay as they are until the wait is over.
        if (m_tweentype is not (TweenType.Color or TweenType.UIColorFX_Brightness or TweenType.Rotation)) Apply();
        Enabled = true;
    }

    /// <summary>
    /// Goes back to the beginning of the way instead of halting midway, and calls no handlers.
    /// </summary>
    public void Stop()
    {
        m_currentInterval = m_tweenTime = 0;
        Apply();
        Enabled = false;
    }

    /// <summary>
    /// A delay and a loop's pause count as running, too.
    /// </summary>
    public bool IsRunning() => Enabled;

    protected override void OnCreate()
    {
        if (m_playOnAwake) Play();
        else Enabled = false;
    }

    /// <summary>In a paused game it goes on; only a delay waits.</summary>
    protected override void OnLateUpdate()
    {
        if (m_currentInterval > 0)
        {
            m_currentInterval -= Clock.Delta;
            return;
        }
        m_tweenTime += Clock.Scale == 0 ? Clock.RealDelta : Clock.Delta;
        Apply();
        if (m_tweenTime < m_tweenDuration) return;
        m_tweenTime = 0;
        Enabled = m_loop;
        m_currentInterval = m_loop ? m_tweenTimeInterval : 0;
        // The handlers come last because they may call Play: the lines above would undo the new
        // run. The event is emptied first, so a callback added by a handler waits for the next
        // end, and a loop tells only of the pass that is ending.
        var finished = OnFinish;
        OnFinish = null;
        finished?.Invoke();
    }

    /// <summary>
    /// Halfway, Accelerate gives about 0.29 and Decelerate 0.71. PingPong is a full sine: 1 at a
    /// quarter, 0 at half, -1 at three quarters, so a position swings as far beyond its start as
    /// towards its goal. A duration of 0 counts as already at the end.
    /// </summary>
    float Way()
    {
        var t = m_tweenDuration > 0 ? Math.Clamp(m_tweenTime / m_tweenDuration, 0, 1) : 1;
        return m_tweenEffect switch
        {
            TweenEffect.Accelerate => 1 - MathF.Sin((1 - t) * MathF.PI / 2),
            TweenEffect.Decelerate => MathF.Sin(t * MathF.PI / 2),
            TweenEffect.PingPong => MathF.Sin(t * MathF.Tau),
            _ => t,
        };
    }

    void Apply()
    {
        var way = Way();
        var (from, to) = m_playInverse ? (m_to, m_from) : (m_from, m_to);
        var value = from + (to - from) * way;
        // With 4 units between the ends in X and 2 in Z, a curve value of 1 lifts by 2 + 0.5 * 4 =
        // 4. The object lands on its goal only if the curve is back at 0 by then.
        if (m_tweenEffect == TweenEffect.ParabolaZ)
            value.Z += m_curve.At(way) * (m_useFixedValueForCurve ? m_valueForCurve : MathF.Abs(m_to.Z - m_from.Z) + 0.5f * MathF.Abs(m_to.X - m_from.X));
        var transform = Target.Transform;
        switch (m_tweentype)
        {
            case TweenType.LocalPosition: transform.LocalPosition = value; break;
            case TweenType.AnchoredPostion: if (m_rectTransform) m_rectTransform.AnchoredPosition = new(value.X, value.Y); break;
            case TweenType.Scale: transform.LocalScale = value; break;
            case TweenType.Position: transform.Position = value; break;
            case TweenType.Rotation: transform.Rotation = Maths.FromEuler(value); break;
            // Clamped, so in the negative half of PingPong the colour rests at m_colorFrom.
            case TweenType.Color: if (m_targetGraphic) m_targetGraphic.Color = Color.Lerp(m_colorFrom, m_colorTo, Math.Clamp(way, 0, 1)); break;
            case TweenType.UIColorFX_Brightness: if (m_uiColorFX) m_uiColorFX.brightness = float.Lerp(m_floatFrom, m_floatTo, Math.Clamp(way, 0, 1)); break;
        }
    }
}
