namespace Brinefang;

/// <summary>From the player's wish to the velocity that the movement control is asked for.</summary>
public sealed class Steering : SharkPart
{
    const float GlideSeconds = 1;            // from letting go to standing still
    const float Throw = 8;                   // units a second faster than it should glide
    const float DeathSinkSpeed = 3;
    const float HyperspaceMargin = 2.5f;     // kept from the upper and lower edge of the screen

    public float m_speedModifier = 1;
    public float m_shockedSpeedMultiplier = 0.5f;

    Vector3 m_previousPos;
    bool m_isLiveEventLoading = true;
    bool mIsDeaccelerating, m_wasInAir, m_hasMoved;
    Vector3 mInitialSpeed;
    float mDeaccelerateTime;
    float m_lastStruggleAngle;

    public float baseSpeed { get; set; } = 10;
    public bool controllerIsPressedForward { get; private set; }
    public float struggleFactor { get; private set; }

    /// <summary>What the movement control was asked for last.</summary>
    public Vector3 Desired { get; private set; }

    /// <summary>It has not been under water yet in this run.</summary>
    public bool isFallingFromSky { get; private set; } = true;
    public Vector3 lastGoodPosition { get; set; }
    public Vector3 LastUnderwaterPosition { get; set; }
    public float LastFrameMoveDelta { get; set; }

    public float GravityScale => GameLogic.m_accessoryEffects.m_gravityScale * Shark.Factors.Gravity.Value;
    public bool IsUnderWater => Shark.position.Y < GameLogic.WaterHeight;

    public float GetSpeed()
    {
        var jets = Shark.Jets;
        var speed = baseSpeed * m_speedModifier * Shark.Factors.Speed.Value;
        if (Shark.Boost.isBoosting || (jets.jetpackInAdvancedMode && !jets.IsPartOfShark))
            speed *= (jets.isJetPackBoosting ? jets.m_boostingJetPackSpeedModifier : BoostingModifier);
        if (Shark.GoldRush.IsGoldRush) speed *= Shark.GoldRush.SpeedMultiplier;
        if (Shark.Ailments.ShockStackingDamage.IsUnderAttack) speed *= m_shockedSpeedMultiplier;
        if (Shark.Bumps.isTouchingWorldBounds) speed *= 0.25f;
        return speed;
    }

    public float GetMaxSpeedAvailable() =>
        baseSpeed * m_speedModifier * Shark.Factors.Speed.Value * BoostingModifier;

    float BoostingModifier => Shark.Jets.hasJetPack ? Shark.Jets.m_boostingJetPackUnderWaterSpeedModifier : Shark.Boost.m_boostingSpeedModifier;

    /// <summary>It has got somewhere between its last two steps.</summary>
    public bool isMoving() => m_hasMoved;

    /// <summary>Throws the shark away from something.</summary>
    public void ApplyJolt(Vector3 joltVel, float joltTime)
    {
        if (!Shark.Cinematics.isInCinematic) Shark.MovementControl.ApplyJolt(joltVel, joltTime);
    }

    /// <summary>Stands still at once, and counts no way to here: it was carried.</summary>
    public void ResetVelocity()
    {
        Shark.MovementControl.MoveTowardsVelocity(Vector3.Zero, true, false);
        m_previousPos = Shark.position;
    }

    /// <summary>Play begins: from now on distances count.</summary>
    public void OnLiveEventStart()
    {
        m_isLiveEventLoading = false;
        m_previousPos = Shark.position;
    }

    /// <summary>Quick turns shake off what holds on to the shark.</summary>
    public void CheckStruggleEscape(float linearSpeed, float desiredPitch)
    {
        var stats = App.ms_sharkStats;
        var turned = MathF.Abs(Util.FixAnglePlusMinusDegrees(desiredPitch - m_lastStruggleAngle));
        m_lastStruggleAngle = desiredPitch;
        struggleFactor = linearSpeed > 0.1f && turned > stats.struggleMinAngle
            ? MathF.Min(struggleFactor + stats.struggleAddAmount * (Shark.Boost.isBoosting ? 2 : 1), 1.5f)
            : MathF.Max(struggleFactor - stats.struggleDecayRate * Clock.Delta, 0);
    }

    internal void Tick()
    {
        if (Clock.Delta <= 0) return;
        m_hasMoved = Shark.SharkCanMove && Shark.position != m_previousPos;
        if (!Shark.SharkCanMove)
        {
            Shark.Shore.HandOver();   // else it slides back into the water while it gets up
            mInitialSpeed = Desired = Vector3.Zero;   // else it walks on by itself afterwards
            Shark.MovementControl.MoveTowardsVelocity(Vector3.Zero, false, false);
            return;
        }
        CountDistance();
        if (Shark.Cinematics.cinematicState != Player.CinematicState.none) Shark.Cinematics.Move();
        else Steer();
    }

    void Steer()
    {
        RememberPlaces();
        Shark.Clips.CheckDisableTurnAnims();

        var speed = GetSpeed();
        var inHyperspace = AreaTransitionManager.InHyperspace;
        var desired = SteeredVelocity(speed);
        if (inHyperspace) desired.X = speed;
        // Advanced jets carry it straight ahead, too, and would go on and off in each frame of a glide
        controllerIsPressedForward = Shark.Jets.jetpackInAdvancedMode ? InputManager.Instance.GetMoveDirection() != Vector2.Zero : desired.Y != 0;
        if (!mIsDeaccelerating) desired = Shark.Jets.Flown(desired, speed);   // what glides has got its speed from them already
        if (Shark.Shore.isBeached && Shark.MovementControl.m_canWalk && !Shark.isDead) Shark.Clips.PlayWalk(desired.X != 0);
        if (Shark.Gear.isSkateBoardInUse) desired = Skated(desired);
        Desired = desired;
        Shark.Shore.HandOver();
        if (Shark.isDead) desired = new(0, -DeathSinkSpeed, 0);
        Shark.Jets.FaceAsFlown(desired);
        desired *= Shark.Ailments.ColdSpeed;
        if (inHyperspace)
        {
            StayOnScreen();
            desired.X = speed;
        }
        Shark.MovementControl.m_alwaysFacingRight = inHyperspace;
        Shark.MovementControl.m_rotateToMovementDirection = true;
        Shark.MovementControl.MoveTowardsVelocity(desired, false, false);
    }

    void CountDistance()
    {
        if (Shark.Cinematics.cinematicState == Player.CinematicState.none && !m_isLiveEventLoading)
        {
            LastFrameMoveDelta = Vector3.Distance(Shark.position, m_previousPos);
            GameLogic.distTravelledThisTime += LastFrameMoveDelta;
            if (IsUnderWater) GameLogic.distSwamThisTime += LastFrameMoveDelta;
        }
        m_previousPos = Shark.position;
    }

    /// <summary>The highest jump, and the places to which a revived shark and its companions return.</summary>
    void RememberPlaces()
    {
        var height = Shark.position.Y;
        if (isFallingFromSky) isFallingFromSky = height > GameLogic.WaterHeight;
        else App.ms_GameStats.Raise(GameStats.StatsType.highestJump, (int)height);

        var isFree = !Shark.Shore.isBeached || Shark.Jets.isJetPackFlying || Shark.Shore.SlidesOnLand;
        var area = AreaTransitionManager.Instance;
        if (isFree && !(area && (area.IsInTransition || area.currentArea == AreaTransitionManager.Area.Arctic))) lastGoodPosition = Shark.position;
        if (height < 0) LastUnderwaterPosition = Shark.position;
    }

    Vector3 SteeredVelocity(float speed)
    {
        var direction = InputManager.Instance.GetMoveDirection();
        var desired = direction == Vector2.Zero ? GlidingVelocity() : new Vector3(direction * speed, 0);
        mIsDeaccelerating &= direction == Vector2.Zero;
        m_wasInAir = !IsUnderWater;
        return desired;
    }

    /// <summary>It glides on from the speed at which the player let go, or at which something threw it through the water.</summary>
    Vector3 GlidingVelocity()
    {
        if (Shark.Jets.jetpackInAdvancedMode && Shark.Jets.isJetPackBoosting && Shark.position.Y > GameLogic.WaterHeight + 5) return Vector3.Zero;
        var own = (Shark.velocity - Shark.MovementControl.waterCurrentVelocity) with { Z = 0 };
        if (!mIsDeaccelerating || (IsUnderWater && (m_wasInAir || own.Length() > Glide().Length() + Throw)))
        {
            mIsDeaccelerating = true;
            mDeaccelerateTime = 0;
            mInitialSpeed = LastWishOnLand ?? own;
        }
        mDeaccelerateTime += Clock.Delta;
        return Glide();
    }

    /// <summary>The ground makes another speed of each wish, so there the wish fades. What a board has kept of it stays.</summary>
    Vector3? LastWishOnLand =>
        IsUnderWater ? null : Shark.Gear.isSkateBoardInUse ? Desired - Shark.Gear.SkateBoard!.m_angularMomentum : Shark.Shore.isBeached ? Desired : null;

    Vector3 Glide() => mInitialSpeed * MathF.Max(1 - mDeaccelerateTime / GlideSeconds, 0);

    /// <summary>The board keeps the last push, and rolls on with it when there is none.</summary>
    Vector3 Skated(Vector3 desired)
    {
        var board = Shark.Gear.SkateBoard!;
        var pushed = PlatformUtils.Instance.IsConsole
            ? desired != Vector3.Zero
            : Shark.Jets.isJetPackBoosting || InputManager.Instance.GetMoveDirection() != Vector2.Zero;
        if (!pushed) return desired + board.m_angularMomentum;
        board.m_angularMomentum = desired;
        return desired;
    }

    void StayOnScreen()
    {
        var screen = CameraView.screenWorldBoundsFast;
        var height = MathF.Max(MathF.Min(Shark.position.Y, screen.y1 - HyperspaceMargin), screen.y0 + HyperspaceMargin);
        Shark.Transform.Position = Shark.position with { Y = height };
    }

    /// <summary>In a current the water tells; the text stays until it has been read.</summary>
    internal void TellOfCurrent()
    {
        if (!Shark.isDead && Shark.MovementControl.waterCurrentVelocity != Vector3.Zero) Signals.Show(Localization.Get("IG_TEXTPULSE_UNDERWATER"), Signals.Tone.water);
    }
}
