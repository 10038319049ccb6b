namespace Brinefang;

/// <summary>Progress from 0 to 1 over a duration, driven by a clock. By itself it is a wait.</summary>
public class TimeBasedTransition : Transition
{
    public enum PlaybackMode
    {
        /// <summary>From 0 to 1.</summary>
        Once,
        /// <summary>From 0 to 1 again and again.</summary>
        Cycle,
        /// <summary>To and fro without end: upwards...</summary>
        Ping,
        /// <summary>...and downwards.</summary>
        Pong,
        /// <summary>From 1 to 0.</summary>
        Reverse,
    }

    readonly TweenClock m_clock;
    float m_iDuration;
    bool m_paused;

    public TimeBasedTransition(TweenClock clock, float duration, PlaybackMode playbackMode)
    {
        m_clock = clock;
        Duration = duration;
        CurrentPlaybackMode = playbackMode;
    }

    public float NormalizedTime { get; set; }

    /// <summary>Changes by itself on the way to and fro.</summary>
    public PlaybackMode CurrentPlaybackMode { get; set; }

    /// <summary>Seconds.</summary>
    public float Duration
    {
        get;
        set
        {
            field = value;
            m_iDuration = 1 / value;
        }
    } = 1;

    bool Backwards => CurrentPlaybackMode is PlaybackMode.Pong or PlaybackMode.Reverse;

    public void Pause()
    {
        if (!m_paused) m_clock.Ticked -= HandleClockTicked;
        m_paused = true;
    }

    public void Resume()
    {
        if (m_paused) m_clock.Ticked += HandleClockTicked;
        m_paused = false;
    }

    protected override void OnBegan()
    {
        base.OnBegan();
        m_clock.Ticked += HandleClockTicked;
        NormalizedTime = Backwards || Duration <= 0 ? 1 : 0;
        if (Duration > 0) return;
        UpdateTween();
        Finish();
    }

    protected override void OnCleanedUp() => m_clock.Ticked -= HandleClockTicked;

    /// <summary>After every change of the normalised time.</summary>
    protected virtual void UpdateTween() { }

    void HandleClockTicked(float dt)
    {
        NormalizedTime = Math.Clamp(NormalizedTime + (Backwards ? -dt : dt) * m_iDuration, 0, 1);
        UpdateTween();
        if (NormalizedTime == 1) ReachTop();
        else if (NormalizedTime == 0) ReachBottom();
    }

    void ReachTop()
    {
        if (CurrentPlaybackMode == PlaybackMode.Once) Finish();
        else if (CurrentPlaybackMode == PlaybackMode.Cycle) NormalizedTime = 0;
        else if (CurrentPlaybackMode == PlaybackMode.Ping) CurrentPlaybackMode = PlaybackMode.Pong;
    }

    void ReachBottom()
    {
        if (CurrentPlaybackMode == PlaybackMode.Reverse) Finish();
        else if (CurrentPlaybackMode == PlaybackMode.Pong) CurrentPlaybackMode = PlaybackMode.Ping;
    }

    public override string ToString() => $"Duration: {Duration}, Normalized Time: {NormalizedTime}";
}
