/*
 * Drives a boat by forces between two X limits, at a depth of its own, with a rope to the seat it
 * was given. Each unpaused frame runs Drive for the push and the floating, then Steady for the
 * heading, both led by m_dirRight, and last sets the sag of the rope. OnBlokeDied turns driving
 * into braking for good and removes the rope.
 */
namespace Brinefang;

/// <summary>Tows a paraglider to and fro, behind the play plane.</summary>
public sealed class AIParagliderBoat : AI
{
    /// <summary>
    /// Full thrust up to 3 units a second, none from 5 on: at 4 it is half, which is 10.
    /// </summary>
    const float Thrust = 20, FullSpeed = 5, EasesFrom = 3;
    const float FarthestFromWater = 2;

    public float m_zDepth = 20;

    /// <summary>The stretch that it rides.</summary>
    public float m_wanderRangeX = 20;
    public SceneObject? m_ropePrefab;

    /// <summary>So far from the seat the rope is straight.</summary>
    public float m_ropeTautDistance = 20;

    Body body = null!;
    GenericRope? rope;
    /// <summary>
    /// The range is the whole stretch here, so half of it lies on each side: from X 100 with 20, 90
    /// to 110.
    /// </summary>
    float left, right;
    bool m_dirRight, m_blokeDead;

    /// <summary>
    /// Has to be set before OnStart, or no rope is hung.
    /// </summary>
    public SceneObject? objSeat { get; set; }

    protected override void OnStart()
    {
        body = Get<Body>()!;
        var x = Transform.Position.X;
        (left, right) = (x - m_wanderRangeX / 2, x + m_wanderRangeX / 2);
        m_dirRight = Util.RandBool();
        Transform.SetPose(new Vector3(x, GameLogic.WaterHeight, m_zDepth), Maths.AngleAxis(m_dirRight ? 0 : 180, Vector3.UnitY));
        if (m_ropePrefab && objSeat) HangRope(objSeat);
    }

    void HangRope(SceneObject seat)
    {
        rope = App.ms_spawnerManager.Spawn(m_ropePrefab!, null, Vector3.Zero, Quaternion.Identity).Get<GenericRope>();
        if (rope) rope.SetTransforms(RopePoint(Object), RopePoint(seat));
    }

    /// <summary>
    /// Falls back to the object's own transform if it has no such child.
    /// </summary>
    static Transform RopePoint(SceneObject one) => one.Find("RopePoint") is { } point ? point.Transform : one.Transform;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Drive();
        Steady();
        // Slack at 1, straight at 0, by distance in X alone: 5 units of 20 give 0.75.
        if (rope && objSeat) rope.sagFactor = 1 - Math.Clamp(MathF.Abs(Transform.Position.X - objSeat.Transform.Position.X) / m_ropeTautDistance, 0, 1);
    }

    void Drive()
    {
        var at = Transform.Position;
        var velocity = body.Velocity;
        // Buoyancy acts only near the surface, so a boat farther off is set back on it without its
        // rise or fall.
        if (MathF.Abs(at.Y - GameLogic.WaterHeight) > FarthestFromWater)
        {
            at.Y = GameLogic.WaterHeight;
            Transform.Position = at;
            body.Velocity = velocity with { Y = 0 };
        }
        if (m_dirRight ? at.X >= right : at.X <= left) m_dirRight = !m_dirRight;
        // Speed along the way it wants to go; just after a turn it is negative, which gives full
        // thrust.
        var forward = m_dirRight ? velocity.X : -velocity.X;
        var thrust = (m_dirRight ? Thrust : -Thrust) * Math.Clamp((FullSpeed - forward) / (FullSpeed - EasesFrom), 0, 1);
        // Pushes against its motion, less as it slows, so it comes to rest without being driven
        // back.
        if (m_blokeDead) thrust = Math.Clamp(-velocity.X, -Thrust, Thrust);
        // Nothing from 0.3 above the water, 12 at its level, and the full 40 from 0.7 below.
        var lift = 40 * Math.Clamp(GameLogic.WaterHeight - (at.Y - 0.3f), 0, 1) - 0.1f * velocity.Y * velocity.Y;
        body.AddForce(new Vector3(thrust, Physics.Gravity.Y / 2 + lift, 0), ForceMode.Acceleration);
    }

    /// <summary>Turns round with a tilt, and lifts its nose at speed.</summary>
    void Steady()
    {
        var ahead = Maths.Normalized(Transform.Right);
        // The Z of the nose is 0 along the way and 1 halfway through a turn, so the tilt grows to
        // 45 degrees there, while the nose sinks from 5 degrees to 0.
        var tilt = (ahead.X < 0 ? -45 : 45) * MathF.Abs(ahead.Z);
        var wanted = Maths.FromEuler(tilt, m_dirRight ? 0 : 180, (1 - MathF.Abs(ahead.Z)) * 5);
        body.AngularVelocity = Util.GetAngularVelocityForRotationBlend(Transform.Rotation, wanted, 100, 20);
    }

    /// <summary>Nobody hangs on it any more: it brakes, and the rope is gone.</summary>
    public void OnBlokeDied()
    {
        m_blokeDead = true;
        if (Get<Splasher>() is { } splasher) splasher.Enabled = false;
        DropRope();
    }

    void DropRope()
    {
        // Reached from OnBlokeDied and from OnDestroy, and also by boats that never had a rope.
        if (rope) App.ms_spawnerManager.KillObject(rope.Object, onlyCulled: false);
    }

    public override bool CanBeLured() => false;

    protected override void OnDestroy()
    {
        if (!Scenes.Unloading) DropRope();
    }
}
