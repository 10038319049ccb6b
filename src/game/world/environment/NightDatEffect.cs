namespace Brinefang;

/// <summary>
/// A simpler day: it goes on in every area, or stands still, begins with the clock only once, and can be told to change.
/// </summary>
public sealed class NightDatEffect : NightDayEffect
{
    /// <summary>The period of the start stays.</summary>
    public bool m_permanent;

    public void ChangeStateDay(Environment.DayState newState)
    {
        if (newState == DayPhase()) return;
        m_nextPeriodIndex = (int)newState;
        m_nextDayPeriod = Periods[m_nextPeriodIndex];
        (m_timer, m_inTransition) = (0, true);
    }

    protected override void OnLateUpdate() { }

    protected override void OnUpdate()
    {
        if (IsHeld) return;
        m_timer += Clock.Delta;
        if (m_inTransition) Blend();
        else if (m_timer >= m_currentDayPeriod.m_duration && !m_permanent) (m_timer, m_inTransition) = (0, true);
    }

    void Blend()
    {
        if (m_timer >= m_transitionDuration)
        {
            m_timer = 0;
            FinishPeriod();
        }
        looks.Show(m_currentDayPeriod, m_nextDayPeriod, m_timer / m_transitionDuration);
    }

    private protected override void Enter(AreaTransitionManager.Area area)
    {
        ChooseEnvironment(area);
        TakePeriods();
        TakeFogOf(area);
    }
}
