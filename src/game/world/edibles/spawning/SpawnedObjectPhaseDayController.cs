/*
 * Fades a spawned object away once a phase of the day begins in which it doesn't belong, then has
 * it killed. The event handler only raises a flag; the frame updates do the fading, and a return
 * of the right phase doesn't stop it.
 */
namespace Brinefang;

/// <summary>Fades its object out when its time of the day is over.</summary>
public class SpawnedObjectPhaseDayController : Component
{
    const float m_maxTime = 0.5f;   // seconds

    public NightDayEffect.Environment.DayState m_phaseDayNeeded = NightDayEffect.Environment.DayState.AnyTime;

    bool m_doDesapear;
    float m_currentTime;

    protected override void OnCreate()
    {
        if (NightDayEffect.Instance is { } day) day.OnPhaseDayChanged += OnPhaseDayChanged;
    }

    protected override void OnDestroy()
    {
        if (NightDayEffect.Instance is { } day) day.OnPhaseDayChanged -= OnPhaseDayChanged;
    }

    void OnPhaseDayChanged(NightDayEffect.Environment.DayState now)
    {
        if (m_phaseDayNeeded != NightDayEffect.Environment.DayState.AnyTime && now != m_phaseDayNeeded) m_doDesapear = true;
    }

    protected override void OnUpdate()
    {
        if (!m_doDesapear || App.paused) return;
        m_currentTime += Clock.Delta;
        // At 0.25 of the 0.5 seconds alpha is 0.5; the Min keeps a long last frame from taking it
        // below 0.
        foreach (var renderer in GetAllInChildren<MeshRenderer>()) renderer.Material.Values.Set("_Alpha", 1 - MathF.Min(m_currentTime / m_maxTime, 1));
        if (m_currentTime < m_maxTime) return;
        m_doDesapear = false;
        // Counts as a real death, not as a cull.
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }
}
