namespace Brinefang;

/// <summary>An up-current: pushes a shark that stays in it along its own up axis, out of the water if it is strong enough.</summary>
public sealed class ExternalBoostTrigger : Component
{
    /// <summary>Seconds until the push begins.</summary>
    public float m_entranceDelay = 1;
    public float m_boostMagnitude = 100;

    Routine? push;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Player.IsBody(other)) push = Delay(m_entranceDelay, EnterElevatorVortex);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!Player.IsBody(other)) return;
        Stop(push);
        GameLogic.ms_player.ConstantForce.Enabled = false;
    }

    void EnterElevatorVortex()
    {
        if (PortalController.Instance is { } hyperspace && hyperspace.m_state != PortalController.EState.None) return;
        var shark = GameLogic.ms_player;
        shark.MovementControl.m_breachLock = false;
        shark.ConstantForce.Force = Vector3.Normalize(Transform.Up) * m_boostMagnitude;
        shark.ConstantForce.Enabled = true;
    }
}
