namespace Brinefang;

/// <summary>Moved by water currents: told the current's velocity in each physics step that it spends there.</summary>
public interface IWaterCurrentReceiver : IComponent
{
    void OnWaterCurrentVelocityDetected(Vector3 vel);
}

/// <summary>Steers a body towards points or at velocities, and turns it to face its motion.</summary>
public partial class MovementControl : Component, IWaterCurrentReceiver
{
    public virtual void MoveTowardsPoint(Vector3 targetPos, bool snapVelocity, bool reverse) { }
    public virtual void MoveTowardsVelocity(Vector3 desiredVelocity, bool snap, bool reverse) { }
    public virtual void UpdateRotation(bool useFixVel, Vector3 fixVel, Vector3 vel, bool reverse, bool snap) { }
    public virtual void RotateToPointInDirection(Vector3 dir, bool snap) { }
    public virtual void CheckRequestTurnAnim(float linearSpeed, float desiredPitch, float deltaAng) { }
    public virtual void ApplyUpdate() { }
    public virtual void CheckJoltCollision(Contact collInfo) { }

    public void OnWaterCurrentVelocityDetected(Vector3 vel) { }
    public void FixRotAtEndOfTurnAnim(Quaternion qFix) { }
    public void ApplyJolt(Vector3 joltVel, float joltTime) { }
}
