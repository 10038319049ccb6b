/*
 * Three small effects for labels. UIBlink swings the scale and colour of its own label until its
 * time is up. RixSwitchLabel picks a key at intervals and hands it to RixPingpangShow, which
 * writes it into whichever of its two texts is out of view and then slides them both.
 */
namespace Brinefang;

/// <summary>Lets the text beside it pulse in another colour for a while.</summary>
public sealed class UIBlink : Component
{
    public Vector3 m_from = Vector3.One, m_to = new(1.5f);
    public float m_stateDuration = 0.1f;   // seconds from one size to the other
    public Color m_normalColor = Color.White, m_blinkColor = new(1, 0.92156863f, 0.015686275f);

    float m_stateTime, m_blinkTime, m_blinkDuration;
    bool m_up, m_isBlinking;

    /// <summary>Seconds; more of them while it blinks already.</summary>
    public void Blink(float duration)
    {
        if (m_isBlinking)
        {
            // Only the end moves: 1 second asked for during a blink of 2 makes 3 from its start,
            // and the swing goes on without a jump.
            m_blinkDuration += duration;
            return;
        }
        (m_blinkDuration, m_blinkTime, m_stateTime, m_up, m_isBlinking) = (duration, 0, 0, true, true);
        Get<RichLabel>()!.Color = m_blinkColor;
    }

    protected override void OnUpdate()
    {
        if (!m_isBlinking) return;
        m_stateTime += Clock.Delta;
        // With 0.1 seconds a swing, 0.05 gives 0.5 and a scale of 1.25 between 1 and 1.5. The cap
        // at 1 makes the last step land exactly on the end size, and the test for 1 below turns
        // the swing round.
        var way = Math.Min(m_stateTime / m_stateDuration, 1);
        Transform.LocalScale = Vector3.Lerp(m_from, m_to, m_up ? way : 1 - way);
        if (way == 1) (m_stateTime, m_up) = (0, !m_up);
        m_blinkTime += Clock.Delta;
        if (m_blinkTime <= m_blinkDuration) return;
        m_isBlinking = false;
        Get<RichLabel>()!.Color = m_normalColor;
        Transform.LocalScale = Vector3.One;
    }
}

/// <summary>Two texts, one above the other: the next one slides into view.</summary>
public sealed class RixPingpangShow : Component
{
    public UILocalizePro ping = null!, pong = null!;
    public float secondsDuration = 0.4f;

    bool isPing;
    float offsetPongY;

    /// <summary>
    /// Moving this object up by as much as pong lies below it brings pong to where ping was: pong
    /// at -40 gives 40.
    /// </summary>
    protected override void OnCreate() => offsetPongY = -pong.Transform.LocalPosition.Y;

    public void showNext(string textKey)
    {
        // Starts out false, so the first text goes to ping, the second to pong.
        isPing = !isPing;
        (isPing ? ping : pong).SetKey(textKey);
        var to = new Vector3(0, isPing ? 0 : offsetPongY, 0);
        if (Get<RixTween>() is { } tween) tween.Begin(to, secondsDuration, RixTween.TweenType.AnchoredPostion, RixTween.TweenEffect.Decelerate);
        else RixTween.Begin(Object, to, secondsDuration, RixTween.TweenType.AnchoredPostion, RixTween.TweenEffect.Decelerate);
    }
}

/// <summary>Shows several texts in turn.</summary>
public sealed class RixSwitchLabel : Component
{
    public string[] tipKeys = [];
    public RixPingpangShow pingpongShow = null!;
    public float secondsToSwitch = 3;

    RixIndexGenerator indexGenerator = null!;

    protected override void OnStart()
    {
        indexGenerator = new(tipKeys.Length);
        indexGenerator.random();
        showNext();
    }

    public void showNext()
    {
        pingpongShow.showNext(tipKeys[indexGenerator.next]);
        // Each call books the next one, so the single call in OnStart keeps the texts changing.
        Delay(secondsToSwitch, showNext);
    }
}
