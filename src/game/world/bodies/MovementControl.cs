namespace Brinefang;

/// <summary>Moved by water currents: told the current's velocity in each physics step that it spends there.</summary>
public interface IWaterCurrentReceiver : IComponent
{
    void OnWaterCurrentVelocityDetected(Vector3 vel);
}

/// <summary>
/// Steers a body towards points or at velocities, and turns it to face its motion. Requests come once a frame; the next
/// physics step hands their result to the body.
/// </summary>
public partial class MovementControl : Component, IWaterCurrentReceiver
{
    const float SoftestApproach = 8;   // units a second: the last part of each change of velocity is damped

    SpawnedObject? m_spawnedObject;
    AI? m_ai;
    bool m_isBabyShark;

    protected override void OnCreate()
    {
        m_transform = Transform;
        m_rigidbody = GetInChildren<Body>();
    }

    protected override void OnStart()
    {
        m_animControl = Get<AnimControl>();
        m_ai = Get<AI>();
        m_spawnedObject = Get<SpawnedObject>();
        m_isBabyShark = Get<BabyShark>() is not null;
        m_wasAboveWater = IsAboveWater;
        if (m_noPhysicsOffScreen && m_spawnedObject) m_spawnedObject.physicsCull = true;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        NoteSurface();
        FadeCollisionReaction();
        canApplyUpdate = true;
    }

    protected override void OnPhysicsStep()
    {
        if (!canApplyUpdate) return;
        ApplyUpdate();
        canApplyUpdate = false;
    }

    /// <summary>Hands the planned velocities to the body.</summary>
    public virtual void ApplyUpdate()
    {
        if (!CanSteer) return;
        m_rigidbody!.Velocity = m_setMovementVelocity;
        if (!m_alwaysFacingRight) m_rigidbody.AngularVelocity = m_setAngularVelocity;
        m_waterCurrentVelocity = Vector3.Zero;
    }

    /// <summary>At cruising speed, slower near the end; `atTargetPoint` then tells whether it has arrived.</summary>
    public virtual void MoveTowardsPoint(Vector3 targetPos, bool snapVelocity, bool reverse)
    {
        var way = targetPos - m_transform.Position;
        if (m_spawnedObject && !m_spawnedObject.isOnScreen)
        {
            if (m_noPhysicsOffScreen) return;
            if (m_cheapMovementOffScreen)
            {
                m_setMovementVelocity = Maths.Normalized(way) * m_movementSpeed;
                m_setAngularVelocity = Vector3.Zero;
                return;
            }
        }
        MoveTowardsVelocity(VelocityAlong(way, m_movementSpeed * m_movementSpeedScaleModifier * SlowedByWolf()), snapVelocity, reverse);
    }

    /// <summary>`snap` takes the velocity at once; with `reverse` the body swims backwards.</summary>
    public virtual void MoveTowardsVelocity(Vector3 desiredVelocity, bool snap, bool reverse)
    {
        if (!CanSteer) return;
        desiredVelocity += m_waterCurrentVelocity;
        var requested = desiredVelocity;
        var velocity = m_rigidbody!.Velocity;
        var rising = velocity.Y;
        var falling = IsFalling;
        if (falling)
            Fall(ref velocity, ref desiredVelocity, m_isBabyShark ? NormalGravityScale * GameLogic.ms_player.Steering.GravityScale : NormalGravityScale);

        var faceRequest = m_collReactBlend > 0 && !m_collReactAffectRotation;
        faceRequest |= HoldBelowSurface(ref desiredVelocity, rising);

        if (snap) velocity = desiredVelocity;
        else Approach(ref velocity, desiredVelocity, falling || m_smoothVelocityChange ? 32 : 256);

        var bounce = BounceShare;
        if (bounce > 0 && m_collReactAffectRotation) velocity = Vector3.Lerp(m_setMovementVelocity, m_collReactVel, bounce);
        if (m_isBabyShark) LimitClimb(ref velocity);

        m_setMovementVelocity = velocity;
        UpdateRotation(faceRequest, requested, velocity, reverse, snap);
        if (bounce > 0 && !m_collReactAffectRotation)
            m_setMovementVelocity = Vector3.Lerp(m_setMovementVelocity, m_collReactVel, bounce);
    }

    /// <summary>Chooses where to look: along `vel`, or along `fixVel` if that is to be used.</summary>
    public virtual void UpdateRotation(bool useFixVel, Vector3 fixVel, Vector3 vel, bool reverse, bool snap)
    {
        if (!m_rotateToMovementDirection) return;
        var direction = useFixVel ? fixVel : vel;
        RotateToPointInDirection(reverse ? -direction : direction, snap);
    }

    /// <summary>Plans the turn that makes the body face a direction.</summary>
    public virtual void RotateToPointInDirection(Vector3 dir, bool snap)
    {
        if (dir.LengthSquared() < 0.01f)
        {
            m_setAngularVelocity = Vector3.Zero;
            return;
        }
        var speed = m_setMovementVelocity.Length();
        var pitch = Util.ToAngleDegreesXY(dir);
        var roll = m_rotateFlat ? MathF.Abs(pitch) > 90 ? 180 : 0 : pitch;
        var turned = TurnTowards(Facing(pitch, roll), IsFalling ? 0.2f : 1, speed);
        CheckRequestTurnAnim(speed, pitch, turned);
    }

    /// <summary>Asks for a turn clip where a half turn would look stiff; `deltaAng` is what is left to turn.</summary>
    public virtual void CheckRequestTurnAnim(float linearSpeed, float desiredPitch, float deltaAng) => m_requestStartTurn = false;

    /// <summary>A turn clip has ended, and the body was turned by `qFix`.</summary>
    public void FixRotAtEndOfTurnAnim(Quaternion qFix) => m_requestStartTurn = false;

    /// <summary>Pushes the body away; a `joltTime` of 1 lasts a quarter of a second.</summary>
    public void ApplyJolt(Vector3 joltVel, float joltTime)
    {
        m_collReactVel = joltVel;
        m_collReactBlend = joltTime;
    }

    public void OnWaterCurrentVelocityDetected(Vector3 vel) => m_waterCurrentVelocity = vel * m_waterCurrentInfluence;

    protected override void OnContactStay(Contact contact)
    {
        if (m_bounceOffCollision && contact.OtherObject.Layer is GameLogic.layerIndexDefault or GameLogic.layerIndexSolidEnemy)
            CheckJoltCollision(contact);
    }

    /// <summary>Bounces off walls, but not off ground near the surface.</summary>
    public virtual void CheckJoltCollision(Contact collInfo)
    {
        var wall = Vector3.Zero;
        foreach (var point in collInfo.Points)
            if (point.Position.Y < GameLogic.WaterHeight - 2 || point.Normal.Y <= 0.5f) wall += point.Normal;
        wall = Util.NormalizedXY(wall);
        if (wall == Vector3.Zero) return;

        var away = Vector3.Reflect(-collInfo.RelativeVelocity, wall);
        if (Vector3.Dot(away, wall) <= 0) return;
        ApplyJolt(away * m_defaultBounceScale, 1);
        if (m_ai) m_ai.OnCollReactBounce();
    }

    protected bool CanSteer => m_rigidbody && !m_rigidbody.Kinematic;
    protected bool IsAboveWater => m_transform.Position.Y > GameLogic.WaterHeight;
    protected bool IsFalling => m_aboveWaterMovement == AboveWaterMovement.fall && IsAboveWater;

    /// <summary>How much of the velocity is the bounce's: all for its first half, then less and less.</summary>
    protected float BounceShare => 2 * MathF.Min(m_collReactBlend, 0.5f);

    protected void FadeCollisionReaction() => m_collReactBlend = MathF.Max(m_collReactBlend - m_collReactBlendRate * Clock.Step, 0);

    /// <summary>Back in the water: no new breach at once.</summary>
    protected void NoteSurface()
    {
        var above = IsAboveWater;
        if (m_wasAboveWater && !above) m_breachLock = true;
        m_wasAboveWater = above;
    }

    /// <summary>Gravity takes the place of the wish to go up or down.</summary>
    protected static void Fall(ref Vector3 velocity, ref Vector3 desired, float gravityScale)
    {
        velocity += Physics.Gravity * (gravityScale * Clock.Delta);
        desired.Y = velocity.Y;
    }

    /// <summary>While the breach lock holds, the body rises no faster than it is deep. False when there is no lock.</summary>
    protected bool HoldBelowSurface(ref Vector3 desired, float rising)
    {
        if (!m_breachLock) return false;
        var depth = GameLogic.WaterHeight - m_transform.Position.Y;
        if (desired.Y <= 0 || depth > 1.5f)
        {
            m_breachLock = false;
            return false;
        }
        var share = Math.Clamp(depth, 0, 1);
        desired.Y = rising < 0 ? Maths.Lerp(rising, desired.Y, share) : share;
        return true;
    }

    protected static void Approach(ref Vector3 velocity, Vector3 desired, float rate) =>
        Util.MoveTowardsVector3WithDamping(ref velocity, desired, Clock.Step * rate, SoftestApproach, 0.125f);

    /// <summary>The last 10 units below the ceiling slow every climb.</summary>
    protected void LimitClimb(ref Vector3 velocity)
    {
        var room = FlightCeiling - m_transform.Position.Y;
        if (room < 10) velocity.Y = MathF.Min(velocity.Y, m_breachSpeedClampSurface * MathF.Max(room, 0) / 10);
    }

    /// <summary>The turn of a body that looks along a pitch; while a turn clip plays, it shows the other half of the turn.</summary>
    protected Quaternion Facing(float pitch, float roll)
    {
        var facing = Maths.AngleAxis(pitch, Vector3.UnitZ) * Maths.AngleAxis(roll, Vector3.UnitX);
        return HalfTurnNow is { } half ? facing * half : facing;
    }

    /// <summary>The half turn that a clip shows at this moment, before the body itself takes it over.</summary>
    public Quaternion? HalfTurnNow => m_animControl && m_animControl.state == AnimControl.State.turn ? HalfTurn(m_animControl.turnType) : null;

    /// <summary>It turns to where it swims; else something turns it about: death, the shore, a swimming ring.</summary>
    public virtual bool LooksAhead => Enabled && m_rotateToMovementDirection;

    public static Quaternion HalfTurn(AnimControl.TurnType type) =>
        Maths.AngleAxis(180, type == AnimControl.TurnType.vertical ? Vector3.UnitZ : Vector3.UnitY);

    /// <summary>Plans the turn, with a share of the full rate; returns the degrees that are left.</summary>
    protected float TurnTowards(Quaternion facing, float rate, float speed, bool limited = true)
    {
        if (limited && m_rotateLimitedAtLowSpeed) rate *= Math.Clamp(speed - 1, 0, 1);
        m_setAngularVelocity = speed == 0
            ? Vector3.Zero
            : Util.GetAngularVelocityForRotationBlend(m_transform.Rotation, facing, m_rotBlendSpeed * rate, 20);
        return Maths.Angle(m_transform.Rotation, facing);
    }

    /// <summary>The speed, slowed near the end of the way so that it never shoots past.</summary>
    Vector3 VelocityAlong(Vector3 way, float speed)
    {
        const float steps = 30;   // a second: what is nearer than one step is reached in it
        var distance = way.Length();
        atTargetPoint = distance <= m_veryCloseDist;
        if (atTargetPoint) return way;
        if (distance < m_slowDistance) speed *= distance / m_slowDistance;
        atTargetPoint = distance * steps < speed;
        return atTargetPoint ? way * steps : way * (speed / distance);
    }

    /// <summary>In the wolf's gold rush everyone else is slow.</summary>
    float SlowedByWolf()
    {
        var player = GameLogic.ms_player;
        var scale = player && player.GoldRush.IsGoldRush && player.IsWolf ? m_movementSpeedScalerWolf : 1;
        if (m_animControl) m_animControl.SetGlobalRateScale(scale);
        return scale;
    }
}
