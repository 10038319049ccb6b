namespace Brinefang;

// From the player's wish to the velocity that the movement control is asked for.
public partial class Player
{
    const float GlideSeconds = 1;            // from letting go to standing still
    const float DeathSinkSpeed = 3;
    const float HyperspaceMargin = 2.5f;     // kept from the upper and lower edge of the screen
    const float PropellerDegrees = 2;        // a frame, for each unit of speed

    public float GetSpeed()
    {
        var speed = baseSpeed * m_speedModifier * Factors.Speed.Value;
        if (isBoosting || (jetpackInAdvancedMode && !m_jetPack!.IsHeroSkin))
            speed *= (isJetPackBoosting ? m_boostingJetPackSpeedModifier : BoostingModifier) * DashModifier;
        if (IsGoldRush) speed *= m_goldRushSpeedMultiplier;
        if (ShockStackingDamage.IsUnderAttack) speed *= m_shockedSpeedMultiplier;
        if (isTouchingWorldBounds) speed *= 0.25f;
        return speed;
    }

    public float GetMaxSpeedAvailable() => baseSpeed * m_speedModifier * Factors.Speed.Value * BoostingModifier * DashModifier;

    float BoostingModifier => hasJetPack ? m_boostingJetPackUnderWaterSpeedModifier : m_boostingSpeedModifier;
    float DashModifier => m_specialAbility == SpecialAbility.Dash && m_ability is DashAbility dash ? dash.Speed : 1;

    /// <summary>It has got somewhere since its last step.</summary>
    public bool isMoving() => position != m_previousPos;

    /// <summary>The boost input, which does something else for some sharks.</summary>
    public void SetAction(bool on)
    {
        if (m_tapAction == TapAction.boost) SetBoost(on);
        else if (m_tapAction == TapAction.fire) SetFire(on);
        else if (m_ability) m_ability.SetAbility(on);
    }

    /// <summary>Play begins: from now on distances count.</summary>
    public void OnLiveEventStart()
    {
        m_isLiveEventLoading = false;
        m_previousPos = position;
    }

    void UpdateMovementControl()
    {
        if (Clock.Delta <= 0) return;
        if (!SharkCanMove)
        {
            MovementControl.MoveTowardsVelocity(Vector3.Zero, false, false);
            return;
        }
        CountDistance();
        if (cinematicState != CinematicState.none)
        {
            UpdateCinematicMovement();
            return;
        }
        RememberPlaces();
        CheckDisableTurnAnims();

        var speed = GetSpeed();
        var inHyperspace = AreaTransitionManager.InHyperspace;
        var desired = SteeredVelocity(speed);
        if (inHyperspace) desired.X = speed;
        controllerIsPressedForward = desired.Y != 0;
        if (hasJetPack) desired = Flown(desired, speed);
        if (isBeached && MovementControl.m_canWalk && !isDead) PlayWalk(desired.X != 0);
        if (isSkateBoardInUse) desired = Skated(desired);
        if (m_robosharkPropellor) m_robosharkPropellor.Transform.Rotate(Vector3.UnitX, PropellerDegrees * desired.Length());
        HandOverBeach();
        if (isDead) desired = new(0, -DeathSinkSpeed, 0);
        FaceAsFlown(desired);
        if (m_icedTime > 0) desired *= m_iceCubeChild ? 0.25f : 0.5f;
        if (inHyperspace)
        {
            StayOnScreen();
            desired.X = speed;
        }
        MovementControl.m_alwaysFacingRight = inHyperspace;
        MovementControl.m_rotateToMovementDirection = true;
        MovementControl.MoveTowardsVelocity(desired, false, false);
    }

    void CountDistance()
    {
        if (cinematicState == CinematicState.none && !m_isLiveEventLoading)
        {
            LastFrameMoveDelta = Vector3.Distance(position, m_previousPos);
            GameLogic.distTravelledThisTime += LastFrameMoveDelta;
            if (IsUnderWater) GameLogic.distSwamThisTime += LastFrameMoveDelta;
        }
        m_previousPos = position;
    }

    /// <summary>The highest jump, and the places to which a revived shark and its companions return.</summary>
    void RememberPlaces()
    {
        var height = position.Y;
        if (isFallingFromSky) isFallingFromSky = height > GameLogic.WaterHeight;
        else App.ms_GameStats.Raise(GameStats.StatsType.highestJump, (int)height);

        var isFree = !isBeached || isJetPackFlying || SlidesOnLand;
        if (isFree && !IsChangingArea && !IsIn(AreaTransitionManager.Area.Arctic)) lastGoodPosition = position;
        if (height < 0) LastUnderwaterPosition = position;
    }

    Vector3 SteeredVelocity(float speed)
    {
        var direction = InputManager.Instance.GetMoveDirection();
        if (direction == Vector2.Zero) return GlidingVelocity();
        mIsDeaccelerating = false;
        return new(direction * speed, 0);
    }

    /// <summary>After one frame of braking it glides on from the speed at which the player let go.</summary>
    Vector3 GlidingVelocity()
    {
        if (jetpackInAdvancedMode && isJetPackBoosting && position.Y > GameLogic.WaterHeight + 5) return Vector3.Zero;
        if (!mIsDeaccelerating && velocity != Vector3.Zero)
        {
            mIsDeaccelerating = true;
            mDeaccelerateTime = 0;
            mInitialSpeed = velocity with { Z = 0 };
            return Vector3.Zero;
        }
        mDeaccelerateTime += Clock.Delta;
        if (mDeaccelerateTime < GlideSeconds) return mInitialSpeed * (1 - mDeaccelerateTime / GlideSeconds);
        mIsDeaccelerating = false;
        return Vector3.Zero;
    }

    /// <summary>Plain jets lift half as well as the shark swims, and their push sideways outlasts them.</summary>
    Vector3 Flown(Vector3 desired, float speed)
    {
        if (jetpackInAdvancedMode) return desired;
        if (isJetPackBoosting) desired.Y *= 0.5f * speed;
        else if (isJetPackFlying) desired.X *= m_jetPackBoostMomentum * (m_boostingJetPackSpeedModifier - 1) + 1;
        return desired;
    }

    /// <summary>The nose points a little upwards in flight, and trembles while the jets are on.</summary>
    void FaceAsFlown(Vector3 desired)
    {
        MovementControl.overrideDesiredMoveDir = isJetPackFlying && !jetpackInAdvancedMode;
        if (!MovementControl.overrideDesiredMoveDir) return;
        var direction = desired + new Vector3(0, 0.5f * MathF.Abs(desired.X), 0);
        if (isJetPackBoosting) direction += Util.RandInsideUnitCircle() * (0.2f * desired.Length());
        MovementControl.desiredMoveDir = direction;
    }

    /// <summary>The board keeps the last push, and rolls on with it when there is none.</summary>
    Vector3 Skated(Vector3 desired)
    {
        var board = m_objSkateboard!;
        var pushed = PlatformUtils.Instance.IsConsole
            ? desired != Vector3.Zero
            : isJetPackBoosting || InputManager.Instance.GetMoveDirection() != Vector2.Zero;
        if (!pushed) return desired + board.m_angularMomentum;
        board.m_angularMomentum = desired;
        return desired;
    }

    void StayOnScreen()
    {
        var screen = GameCamera.screenWorldBoundsFast;
        var height = MathF.Max(MathF.Min(position.Y, screen.y1 - HyperspaceMargin), screen.y0 + HyperspaceMargin);
        Transform.Position = position with { Y = height };
    }

    bool SlidesOnLand => hasSkateBoard || IsGhostShark;
    bool IsUnderWater => position.Y < GameLogic.WaterHeight;

    static bool IsIn(AreaTransitionManager.Area area) =>
        AreaTransitionManager.Instance is { } manager && manager.currentArea == area;

    static bool IsChangingArea => AreaTransitionManager.Instance is { } manager && manager.IsInTransition;

    /// <summary>On the shore the movement control turns and slows the shark, and water drips from it.</summary>
    void HandOverBeach()
    {
        MovementControl.beached = isBeached;
        if (isBeached)
        {
            MovementControl.beachedOnLand = m_isBeachedOnLand;
            MovementControl.canSlideOnLand = SlidesOnLand;
            MovementControl.beachFixRot = m_beachFixRot;
        }
        if (!m_beachedDrops) return;
        if (isBeached) m_beachedDrops.Transform.LocalRotation = Quaternion.Inverse(Transform.Rotation);
        Switch(m_beachedDrops, isBeached && !IsGhostShark && !MovementControl.m_canWalk);
    }
}
