namespace Brinefang;

/// <summary>Ticks its listeners with a time step. The factory knows it by the name of its object.</summary>
public abstract class TweenClock : Component
{
    [Authored] public float TimeScale { get; set; } = 1;

    readonly List<Action<float>> m_tickListeners = [];
    int ticking = -1;   // the listener whose turn it is

    /// <summary>The sum of all steps, unscaled.</summary>
    public float CurrentTime { get; private set; }

    /// <summary>Listeners may come and go during a tick: new ones still get it, removed ones no more.</summary>
    public event Action<float> Ticked
    {
        add => m_tickListeners.Add(value);
        remove
        {
            var at = m_tickListeners.IndexOf(value);
            if (at < 0) return;
            m_tickListeners.RemoveAt(at);
            if (at <= ticking) ticking--;
        }
    }

    protected void OnTick(float deltaTime)
    {
        CurrentTime += deltaTime;
        try
        {
            for (ticking = 0; ticking < m_tickListeners.Count; ticking++) m_tickListeners[ticking](TimeScale * deltaTime);
        }
        finally { ticking = -1; }
    }
}

/// <summary>Game time, once a frame.</summary>
public class UpdateTweenClock : TweenClock
{
    protected override void OnUpdate() => OnTick(Clock.Delta);
}

/// <summary>Game time, with the physics.</summary>
public class FixedUpdateTweenClock : TweenClock
{
    protected override void OnPhysicsStep() => OnTick(Clock.Delta);
}

/// <summary>Real time, also while the game is paused.</summary>
public class DateTimeTweenClock : TweenClock
{
    double m_lastTickTime;

    protected override void OnCreate() => m_lastTickTime = Clock.ExactRealTime;

    protected override void OnUpdate()
    {
        var passed = Clock.ExactRealTime - m_lastTickTime;
        m_lastTickTime = Clock.ExactRealTime;
        OnTick((float)passed);
    }
}

/// <summary>Game time in coarse steps.</summary>
public class IntervalClock : TweenClock
{
    /// <summary>Seconds.</summary>
    public float interval = 1;

    float passed;

    protected override void OnUpdate()
    {
        passed += Clock.Delta;
        if (passed < interval - Rounding) return;
        passed -= interval;
        OnTick(interval);
    }

    const float Rounding = 1e-4f;   // sums of 1/60 fall short
}
