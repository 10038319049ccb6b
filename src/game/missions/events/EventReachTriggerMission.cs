namespace Brinefang;

/// <summary>A place that missions ask for. Its layer decides who reaches it.</summary>
public sealed class EventReachTriggerMission : Component
{
    public enum TriggerTypes { CrabCave, VolcanoPortal, TitanicPortal, RirevCave }

    public TriggerTypes m_triggerType;

    readonly ReachPointMissionEvent reached = new();

    protected override void OnTriggerEnter(Collider other)
    {
        reached.m_triggerType = m_triggerType;
        MissionEventManager.Instance.EventFired(reached);
    }
}
