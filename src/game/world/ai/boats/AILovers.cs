namespace Brinefang;

/// <summary>Has only eyes for the other one, until the boat throws them out.</summary>
public sealed class AILovers : AI
{
    public enum LoversState
    {
        Idle, Panic,
    }

    /// <summary>Units a second at which they are thrown off.</summary>
    public float m_ejectSpeedX = 2, m_ejectSpeedY = 7;
    public float m_gravityScale = 1;
    public float m_buoyancy = 20, m_buoyancyMaxDepth = 2;

    public LoversState m_loverState { get; private set; }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Afflictions.Tick();
        if (m_loverState != LoversState.Panic || Get<Body>() is not { } body) return;
        body.AddForce(SeaPhysics.Acceleration(Transform.Position.Y, body.Velocity, m_buoyancy, m_buoyancyMaxDepth, m_gravityScale), ForceMode.Acceleration);
    }

    public void Eject()
    {
        Overboard.Throw(this, m_ejectSpeedX, m_ejectSpeedY);
        SetPanicState();
    }

    public void SetPanicState()
    {
        m_loverState = LoversState.Panic;
        if (GetInChildren<StateMachine>() is { } animator) animator.Set("IsPanic", true);
    }

    public override bool CanBeLured() => false;
}
