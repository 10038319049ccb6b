namespace Brinefang;

/// <summary>Walks along the sea floor and along ceilings, and falls where there is neither.</summary>
public class CrabMovementControl : MovementControl
{
    public enum GroundState
    {
        floor, ceiling, fall,
    }

    /// <summary>Degrees a second, less and less over the last 15 degrees.</summary>
    const float TurnRate = 150, TurnDampingRange = 15;

    /// <summary>How much farther than its radius it feels for the ground.</summary>
    const float FeelingRange = 1.3f;

    /// <summary>In radii: how far ahead it looks for a ledge, and how much deeper than its back the ground may lie there.</summary>
    const float StepAhead = 1.5f, LedgeDepth = 3.2f;

    /// <summary>A giant has long legs: it feels for the ground in several directions.</summary>
    const int GiantRays = 7;
    const float GiantRaysAngle = 90;

    float m_snapRadius, m_scale = 1;
    Quaternion m_desiredRot = Quaternion.Identity;
    Vector3? m_collisionSlopeNormal;
    Vector3 m_groundPos;
    bool m_isGiant, m_vortexStunned;

    public float radius { get; private set; }
    public GroundState groundState { get; private set; } = GroundState.fall;

    protected override void OnStart()
    {
        RefreshCollisionRadius();
        m_isGiant = Get<AIGiantCrab>() is not null;
        m_groundPos = m_transform.Position;
        m_transform.Rotation = m_desiredRot = Upright(StandOnNearestGround());
    }

    /// <summary>Puts it on the floor, or on the ceiling if that is nearer, and returns the ground's normal.</summary>
    Vector3 StandOnNearestGround()
    {
        var at = m_transform.Position;
        var hasFloor = Feel(at, -Vector3.UnitY, out var floor);
        var hasCeiling = Feel(at, Vector3.UnitY, out var ceiling);
        if (hasCeiling && (!hasFloor || ceiling.Distance < floor.Distance)) return StandOn(GroundState.ceiling, ceiling, -radius);
        return hasFloor ? StandOn(GroundState.floor, floor, radius) : Vector3.UnitY;
    }

    Vector3 StandOn(GroundState ground, RayHit hit, float height)
    {
        groundState = ground;
        m_transform.Position = m_transform.Position with { Y = hit.Point.Y + height };
        return hit.Normal;
    }

    /// <summary>After a change of its scale or collider.</summary>
    public void RefreshCollisionRadius()
    {
        m_scale = m_transform.LocalScale.X;
        if (Get<SphereCollider>() is { } ball) radius = ball.Radius * m_scale;
        m_snapRadius = radius * FeelingRange;
    }

    /// <summary>The ground that it touches tells its slope more exactly than a single ray.</summary>
    public void SetCollisionSlopeNormal(Vector3 normal) => m_collisionSlopeNormal = normal;

    /// <summary>From now on it follows no ground.</summary>
    public void OnVortexStun() => m_vortexStunned = true;

    protected override void OnUpdate()
    {
        if (App.paused || m_vortexStunned || Clock.Delta == 0) return;
        m_desiredRot = m_transform.Rotation;
        FollowGround();
        if (m_collisionSlopeNormal is { } normal) m_desiredRot = Upright(normal);
        m_collisionSlopeNormal = null;
        TurnToGround();
    }

    void FollowGround()
    {
        var reach = groundState == GroundState.ceiling ? 2 * m_snapRadius : m_snapRadius;
        if (FeelGround(groundState != GroundState.ceiling, reach, out var hit))
        {
            if (groundState == GroundState.fall) groundState = GroundState.floor;
            SnapToRayHit(hit);
        }
        else if (groundState == GroundState.fall) m_rigidbody!.AddForce(Physics.Gravity, ForceMode.Acceleration);
        else groundState = GroundState.fall;
    }

    bool FeelGround(bool below, float reach, out RayHit nearest)
    {
        var at = m_transform.Position;
        var way = below ? -1 : 1;
        if (!m_isGiant) return Feel(at, new Vector3(0, way, 0), out nearest, reach);

        nearest = default;
        var found = false;
        for (var i = 0; i < GiantRays; i++)
        {
            var (sin, cos) = MathF.SinCos((i * GiantRaysAngle / GiantRays - GiantRaysAngle / 2) * Maths.Radians);
            if (!Feel(at, new Vector3(sin, way * cos, 0), out var hit, reach) || (found && hit.Distance >= nearest.Distance)) continue;
            nearest = hit;
            found = true;
        }
        if (found) m_groundPos = nearest.Point;
        return found;
    }

    /// <summary>Whether its next steps to one side would find ground, uphill or downhill.</summary>
    public bool HasGroundBeside(bool right)
    {
        var away = groundState == GroundState.ceiling ? -radius : radius;
        var next = m_transform.Position + new Vector3(right ? StepAhead * radius : -StepAhead * radius, away, 0);
        return Feel(next, new Vector3(0, -MathF.Sign(away), 0), out _, LedgeDepth * radius);
    }

    static bool Feel(Vector3 from, Vector3 way, out RayHit hit, float reach = float.MaxValue) =>
        Physics.Ray(from, way, out hit, reach, GameLogic.layerBitDefault, triggers: false);

    void SnapToRayHit(RayHit hit)
    {
        var at = m_transform.Position;
        m_transform.Position = m_isGiant
            ? hit.Point + Maths.Normalized(at - hit.Point) * radius
            : at with { Y = hit.Point.Y + (hit.Normal.Y > 0 ? radius : -radius) };
        m_desiredRot = Upright(hit.Normal);
    }

    static Quaternion Upright(Vector3 normal) => Maths.AngleAxis(MathF.Atan2(-normal.X, normal.Y) * Maths.Degrees, Vector3.UnitZ);

    void TurnToGround()
    {
        var angle = Maths.Angle(m_transform.Rotation, m_desiredRot);
        var rate = TurnRate * MathF.Min(angle / TurnDampingRange, 1);
        if (m_isGiant) rate *= MathF.Min(m_rigidbody!.Velocity.Length(), 1);
        if (rate > 0) m_transform.Rotation = Maths.RotateTowards(m_transform.Rotation, m_desiredRot, rate * Clock.Delta);
    }

    /// <summary>Walks along the ground; `atTargetPoint` then tells whether it has arrived.</summary>
    public void MoveTowardsPointX(float destX)
    {
        atTargetPoint = false;
        if (groundState == GroundState.fall || !CanSteer) return;
        var way = destX - NearestX(destX);
        var distance = MathF.Abs(way);
        var (slowRange, stopRange) = m_isGiant ? (2 * m_scale, 0.4f * m_scale) : (0.5f, 0.1f);
        var speed = m_movementSpeed;
        if (distance < slowRange) speed *= MathF.Max(stopRange, distance / slowRange);
        atTargetPoint = distance < stopRange;
        speed = MathF.Min(speed, 10 * distance) * MathF.Sign(way);
        m_rigidbody!.Velocity = m_transform.Right * (groundState == GroundState.floor ? speed : -speed);   // upside down, right is left
    }

    /// <summary>A giant has arrived when its body or its nearest foot has.</summary>
    float NearestX(float destX)
    {
        var x = m_transform.Position.X;
        return m_isGiant && MathF.Abs(m_groundPos.X - destX) < MathF.Abs(x - destX) ? m_groundPos.X : x;
    }

    public override void MoveTowardsPoint(Vector3 targetPos, bool snapVelocity, bool reverse)
    {
        base.MoveTowardsPoint(targetPos, snapVelocity, reverse);
        if (m_vortexStunned && m_rigidbody) m_rigidbody.Velocity = m_setMovementVelocity;
    }

    public override void ApplyUpdate() { }
}
