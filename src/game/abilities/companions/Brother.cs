namespace Brinefang;

/// <summary>One of the cookie-cutter's: it has a place behind that shark, whirls around it while it boosts, and grows with it.</summary>
public sealed class Brother : Companion
{
    const float Radius = 2, WhirlDegrees = 25;   // a frame

    /// <summary>Of its place behind the swimming shark. Below 0 it also whirls the other way.</summary>
    public float m_angleToPosition = 45;

    float angleRotation;

    protected override (float Near, float Far) Loyalty => (1, 4);

    protected override void OnStart()
    {
        base.OnStart();
        if (Shark) Shark.Growth.LevelUp += Grow;
    }

    protected override void OnDestroy()
    {
        if (Shark) Shark.Growth.LevelUp -= Grow;
    }

    void Grow(int level) => Transform.LocalScale = new(App.ms_sharkStats.Current.sharkScale);

    protected override Vector3 Goal(Vector3 centre, float radius) =>
        centre + (Shark.Steering.isMoving() ? Util.RotateXYDegrees(-Shark.Transform.Right, m_angleToPosition) * Radius : OnOrbit(radius));

    internal override void PlaySwim()
    {
        if (Shark && Shark.Boost.isBoosting) Clips.PlayFastSwim();
        else base.PlaySwim();
    }

    protected override void Follow()
    {
        base.Follow();
        if (state == State.chasePlayer) Clips.PlayFastSwim();
    }

    protected override (Vector3 Place, float Haste) Formation()
    {
        angleRotation = Util.FixAngleDegrees(angleRotation + (m_angleToPosition < 0 ? -WhirlDegrees : WhirlDegrees));
        var ahead = Shark.Transform.Right;
        var (sin, cos) = MathF.SinCos(angleRotation * Maths.Radians);
        return (Shark.position + ahead + new Vector3(ahead.X >= 0 ? -0.25f : 0.25f, Radius * sin, Radius * cos), 2);
    }
}
