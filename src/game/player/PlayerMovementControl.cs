namespace Brinefang;

/// <summary>Moves the player's shark: the common steering with breaches, walks on land, boards and jets.</summary>
public class PlayerMovementControl : MovementControl
{
    const float SkateboardGravityScale = 5;
    const float DeathSpin = 2;   // radians a second, about the upright axis
    const float AgainstCurrents = 256;   // units a second each second
    const float FloorSteepness = 0.5f, FloorMemory = 0.1f;   // least upward part of the normal, and seconds

    /// <summary>Walks on land.</summary>
    public bool m_canWalk;

    /// <summary>Rate of the walking clip after standing up.</summary>
    public float m_walkSpeedMultiplier = 0.75f;

    /// <summary>Stands up where it reaches land, and lies down in the water.</summary>
    public bool m_walkStandUp;

    /// <summary>Degrees still to turn, from which on a turn clip is asked for.</summary>
    public float m_turnAnimRotThreshold = 150;
    public float m_turnAnimMinSpeedThreshold;

    /// <summary>Leaps without a boost, too, right after another leap.</summary>
    public bool m_leapsFreely;

    /// <summary>How fast it takes up speed, in units a second each second; large sharks are heavy.</summary>
    public float m_acceleration = 256;

    /// <summary>Turns slower above the water.</summary>
    public bool m_reduceBlendAmount = true;

    Player m_player = null!;
    Vector3 m_floor;
    float m_floorSeconds;

    public bool turnAnimEnabled { get; set; } = true;
    public bool beached { get; set; }
    public bool beachedOnLand { get; set; }

    /// <summary>On a board, or as a ghost.</summary>
    public bool canSlideOnLand { get; set; }
    public Quaternion beachFixRot { get; set; } = Quaternion.Identity;

    /// <summary>Where to look instead of along the motion, while the other one is set.</summary>
    public Vector3 desiredMoveDir { get; set; }
    public bool overrideDesiredMoveDir { get; set; }

    /// <summary>The vector laid onto the plane across a normal, at its full length.</summary>
    public static Vector3 Align(Vector3 vector, Vector3 normal) =>
        Maths.Normalized(-Vector3.Cross(normal, Vector3.Cross(normal, vector))) * vector.Length();

    public void SetInitialDeathRot() => m_setAngularVelocity = new(0, DeathSpin, 0);

    protected override void OnStart()
    {
        m_player = Get<Player>()!;
        m_animControl = Get<AnimControl>();
        m_wasAboveWater = IsAboveWater;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (m_player.Boost.isBoosting || m_leapsFreely) m_breachLock = false;
        NoteSurface();
        FadeCollisionReaction();
        if (m_animControl!.hasFastSwim) m_animControl.SetFastSwimBlend((m_setMovementVelocity.Length() - 15) / 10);
        canApplyUpdate = true;
    }

    public override bool LooksAhead =>
        base.LooksAhead && !beached && !m_player.isDead && !(m_player.Gear.m_donutFloat is var ring && ring && ring.m_hasBeenBitten);

    public override void ApplyUpdate()
    {
        if (!CanSteer) return;
        if (MathF.Abs(m_transform.Position.Z) > 0.01f) m_transform.Position = m_transform.Position with { Z = 0 };
        if (IsWalking && m_setMovementVelocity.X == 0) m_setMovementVelocity = m_setAngularVelocity = Vector3.Zero;
        base.ApplyUpdate();
    }

    public override void MoveTowardsVelocity(Vector3 desiredVelocity, bool snap, bool reverse)
    {
        if (!CanSteer) return;
        var ring = m_player.Gear.m_donutFloat;
        if (ring && ring.m_hasBeenBitten)
        {
            m_setMovementVelocity = ring.CurrentSpeed;
            m_setAngularVelocity = new(15, 15, 15);
            return;
        }

        desiredVelocity += m_waterCurrentVelocity;
        if (beached && beachedOnLand) desiredVelocity = OnLand(desiredVelocity);
        if (canSlideOnLand && m_player.Gear.isSkateBoardInUse && !beached && !m_player.Jets.isJetPackBoosting && desiredVelocity.Y > 0)
            desiredVelocity = new(desiredVelocity.X, desiredVelocity.Y * 0.5f, 0);
        if (m_floorSeconds > 0) desiredVelocity = AlongFloor(desiredVelocity);
        var wanted = desiredVelocity;

        var velocity = m_rigidbody!.Velocity;
        var rising = velocity.Y;
        if (IsFalling && !m_player.Jets.isJetPackBoosting) Fall(ref velocity, ref desiredVelocity, GravityScale);
        var faceWanted = m_collReactBlend > 0;
        faceWanted |= HoldBelowSurface(ref desiredVelocity, rising);

        if (snap) velocity = desiredVelocity;
        else Approach(ref velocity, desiredVelocity, ApproachRate(desiredVelocity));
        LimitClimb(ref velocity);

        m_setMovementVelocity = velocity;
        UpdateRotation(faceWanted, wanted, velocity, reverse, snap);
        m_setMovementVelocity = Vector3.Lerp(m_setMovementVelocity, m_collReactVel, BounceShare);
    }

    public override void UpdateRotation(bool useFixVel, Vector3 fixVel, Vector3 vel, bool reverse, bool snap)
    {
        if (m_player.isDead) m_setAngularVelocity = Maths.MoveTowards(m_setAngularVelocity, Vector3.Zero, 0.5f * Clock.Step);
        else if (overrideDesiredMoveDir) base.UpdateRotation(true, desiredMoveDir, vel, reverse, snap);
        else base.UpdateRotation(useFixVel, fixVel, vel, reverse, snap);
    }

    public override void RotateToPointInDirection(Vector3 dir, bool snap)
    {
        if (dir.LengthSquared() < 0.01f)
        {
            m_setAngularVelocity = Vector3.Zero;
            m_player.Steering.CheckStruggleEscape(0, 0);
            return;
        }
        var speed = m_setMovementVelocity.Length();
        var pitch = Util.ToAngleDegreesXY(dir);
        var turned = beached
            ? TurnTowards(beachFixRot, 1, speed, limited: false)
            : TurnTowards(Facing(pitch, pitch), IsFalling && m_reduceBlendAmount && !m_player.Jets.isJetPackFlying ? 0.2f : 1, speed);
        CheckRequestTurnAnim(speed, pitch, turned);
        m_player.Steering.CheckStruggleEscape(speed, pitch);
    }

    public override void CheckRequestTurnAnim(float linearSpeed, float desiredPitch, float deltaAng)
    {
        if (AreaTransitionManager.InHyperspace) return;
        m_requestStartTurn = turnAnimEnabled && m_animControl!.hasTurn && m_animControl.state == AnimControl.State.swim
            && linearSpeed >= m_turnAnimMinSpeedThreshold && deltaAng > m_turnAnimRotThreshold;
        var steepness = MathF.Min(MathF.Abs(desiredPitch), 180 - MathF.Abs(desiredPitch));
        m_requestTurnType = m_animControl!.hasVerticalTurn && steepness > 45 && !m_player.Gear.isSkateBoardInUse
            ? AnimControl.TurnType.vertical
            : AnimControl.TurnType.horizontal;
    }

    /// <summary>Walls throw it back; along the sea floor it slides.</summary>
    public override void CheckJoltCollision(Contact collInfo)
    {
        if (canSlideOnLand || m_canWalk || m_player.isDead) return;
        var floor = Vector3.Zero;
        foreach (var point in collInfo.Points)
        {
            if (point.Normal.Y > FloorSteepness) floor += point.Normal;
            else
            {
                base.CheckJoltCollision(collInfo);
                return;
            }
        }
        (m_floor, m_floorSeconds) = (Util.NormalizedXY(floor), FloorMemory);
    }

    /// <summary>Nearly all of the wish to go deeper is lost; the rest keeps it there.</summary>
    Vector3 AlongFloor(Vector3 desired)
    {
        m_floorSeconds -= Clock.Delta;
        var into = MathF.Min(Vector3.Dot(desired, m_floor), 0);
        return desired - m_floor * (0.9f * into);
    }

    /// <summary>The swimming ring bounces off everything but the sea floor.</summary>
    protected override void OnContactBegin(Contact contact)
    {
        var ring = m_player.Gear.m_donutFloat;
        if (!ring || m_canWalk || contact.OtherObject.Layer != GameLogic.layerIndexDefault) return;
        var (point, normal) = contact.Points[0];
        if (point.Y <= GameLogic.WaterHeight - 1 && normal.Y > 0.5f) return;
        if (Rng.Value < ring.m_bounceQuipChance) Signals.Show(Localization.Get("IG_TEXTPULSE_DONUT_FLOAT"));
        ApplyJolt(Vector3.Reflect(-contact.RelativeVelocity, normal) * ring.m_bounciness, 0.9f);
    }

    bool IsWalking => m_canWalk && beached && !m_player.Jets.isJetPackBoosting && !m_player.Gear.isSkateBoardInUse;

    /// <summary>Walkers follow the ground, boards and ghosts slide fast; the others drag themselves along, unless they are huge.</summary>
    Vector3 OnLand(Vector3 desired)
    {
        if (IsWalking) return Align(desired, m_player.Shore.beachNormal);
        if (m_canWalk) return desired;
        if (canSlideOnLand) return desired * 1.5f;
        return m_player.IsMegaShark && !m_player.Jets.isJetPackBoosting ? desired : desired * 0.33f;
    }

    float GravityScale => m_player.Steering.GravityScale *
        (canSlideOnLand && m_player.Gear.isSkateBoardInUse && !beached ? SkateboardGravityScale : NormalGravityScale);

    /// <summary>
    /// Crisp in the water, sluggish in the air, and faster with fast jets. Feet carry everybody up a steep shore. An up-current
    /// throws heavy sharks hardly higher than light ones.
    /// </summary>
    float ApproachRate(Vector3 desired)
    {
        var rate = (IsFalling && !beached) || (m_smoothVelocityChange && !IsWalking) ? 32 : m_acceleration;
        if (m_player.ConstantForce.Enabled && !IsFalling) rate = AgainstCurrents;
        return m_player.Jets.isJetPackBoosting ? rate * Util.Remap(desired.Length(), 25, 60, 1, 2) : rate;
    }
}
