/*
 * Moves the shark while the player has no say. A door starts with OnPortalEnter, which takes the
 * holds and sets a target; UpdateCinematicMovement swims towards it, and OnPortalExit sets the
 * next target on the far side. When that one is reached, UpdateCinematicBehaviour ends the scene
 * and PrepareExitCinematic gives the holds back. m_cinematicAtTargetPos links these steps and has
 * to be cleared for each new leg. The leap with prey and the struggle against what clings to the
 * shark are separate from this.
 */
namespace Brinefang;

// When something else steers the shark: doors into caves, changes of area, and the camera's own scenes.
public partial class Player
{
    const float SlowestInDoor = 12, FastestInDoor = 17.5f;
    const float MegaBreachSpacing = 90;

    /// <summary>In a cinematic, or held by something.</summary>
    public bool isInCinematic => cinematicState != CinematicState.none || !SharkCanMove;

    public bool CanEnterPortal() => !isDead && !isInCinematic;

    /// <summary>
    /// The bubbles have no end of their own, and only one effect is remembered, so each true needs
    /// its false before the next.
    /// </summary>
    public bool EnablePortalBubbles
    {
        set
        {
            if (value) m_portalBubbles = ParticleManager.SpawnAttached(ParticleManager.ID.bubbleSphereBoostMassive, Transform, float.PositiveInfinity);
            else if (m_portalBubbles) Destroy(m_portalBubbles.Object);
        }
    }

    /// <summary>The shark hands over its body: nothing steers, holds or touches it.</summary>
    public void PrepareEnterCinematic()
    {
        AbortShake();
        m_poisonTime = 0;
        // This takes the stored energy as well as the burst.
        StopBoost();
        m_cinematicAtTargetPos = false;
        Holds.Carried.Take(this);
        Holds.OutOfPhysics.Take(this);
        SetCamera(GameCamera.State.playerFixed);
        LetGoOfEverything();
        if (m_jetPack) m_jetPack.ForceStopSounds();
    }

    public void PrepareExitCinematic()
    {
        // Holds are released under the same key, this, that PrepareEnterCinematic took them with;
        // another key wouldn't match.
        Holds.Carried.Release(this);
        Holds.OutOfPhysics.Release(this);
        MovementControl.MoveTowardsVelocity(Vector3.Zero, false, false);
        SetCamera(GameCamera.State.ahead);
        m_cinematicPortal = null;
        LetGoOfEverything();
    }

    static void SetCamera(GameCamera.State state)
    {
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.m_state = state;
    }

    /// <summary>What is in its mouth or sticks to it stays in the world.</summary>
    void LetGoOfEverything()
    {
        // Projectiles are let go from anywhere on the body, victims only from the mouth point.
        foreach (var projectile in GetAllInChildren<Projectile>()) projectile.Object.SetParent(null);
        if (!mouthPoint) return;
        foreach (var victim in mouthPoint.Object.GetAllInChildren<Edible>()) victim.Object.SetParent(null);
    }

    public void OnPortalEnter(Portal p)
    {
        PrepareEnterCinematic();
        cinematicState = CinematicState.portalEnter;
        m_cinematicPortal = p;
        m_cinematicTargetPos = p.m_outsidePoint!.Position;
        // Kept as the fixed start of the curve in FollowWayIn; the shark's moving position would
        // bend it every frame.
        m_cinematicEnterPos = position;
        m_cinematicSplineLerpValue = 0;
        m_portalEnterInitialStage = true;
        OnPortalAllowFasterMovement();
        velocity = Vector3.Zero;
    }

    public void OnPortalExit(Portal p)
    {
        cinematicState = CinematicState.portalExit;
        m_cinematicPortal = p;
        m_cinematicTargetPos = p.m_outsidePoint!.Position;
        // The arrival of the leg before would otherwise count for this one, and
        // UpdateCinematicBehaviour would end the scene before the shark has swum out.
        m_cinematicAtTargetPos = false;
        Transform.Rotation = Maths.FromEuler(0, 90, 0);
        OnPortalAllowFasterMovement();
    }

    /// <summary>
    /// A base speed of 8 is raised to 12, one of 20 lowered to 17.5, and 15 stays as it is.
    /// </summary>
    public void OnPortalAllowFasterMovement() => m_cinematicSwimSpeed = Math.Clamp(baseSpeed, SlowestInDoor, FastestInDoor);

    void UpdateCinematicMovement()
    {
        // The first stage can't do without a portal; OnPortalEnter sets both together.
        if (m_portalEnterInitialStage) FollowWayIn(m_cinematicPortal!);
        var way = m_cinematicTargetPos - position;
        // Arrival is latched, so drifting out of the half unit again doesn't restart the swim.
        // Returning here also keeps a distance of 0 away from the normalizing below.
        m_cinematicAtTargetPos |= way.Length() <= 0.5f;
        if (m_cinematicAtTargetPos) return;

        var direction = Vector3.Normalize(way);
        var swims = velocity;
        Util.MoveTowardsVector3WithDamping(ref swims, direction * m_cinematicSwimSpeed, Clock.Delta * 100, 1, 0.125f);
        velocity = swims;
        // LookRotation turns the forward axis to the direction, but the shark's nose is its Right
        // axis, hence the quarter turn back.
        var facing = Maths.LookRotation(direction, Vector3.UnitY) * Maths.FromEuler(0, -90, 0);
        cachedRigidbody.AngularVelocity = Util.GetAngularVelocityForRotationBlend(Transform.Rotation, facing, 200, 45);
    }

    /// <summary>For a second the target itself moves, on a curve through the door.</summary>
    void FollowWayIn(Portal door)
    {
        // The curve begins at the shark itself, within the half unit that counts as arrival.
        // Without clearing the latch every frame, it would stop before the target has moved away.
        m_cinematicAtTargetPos = false;
        if (Util.AddClamp(ref m_cinematicSplineLerpValue, Clock.Delta, 1)) m_portalEnterInitialStage = false;
        // When the value reaches 1, the target is no longer moved and the shark swims on to the
        // last point.
        m_cinematicTargetPos = Util.GetSimpleSplinePoint(m_cinematicEnterPos, door.m_insideGuidePoint!.Position,
            door.m_insidePoint!.Position, m_cinematicSplineLerpValue);
    }

    void UpdateCinematicBehaviour()
    {
        // Only the way out ends by arriving; on the way in the shark waits at its target until
        // OnPortalExit.
        if (cinematicState != CinematicState.portalExit || !m_cinematicAtTargetPos) return;
        cinematicState = CinematicState.none;
        PrepareExitCinematic();
        if (!IsIn(AreaTransitionManager.Area.CrabCave) && UIHudManager.Instance) UIHudManager.Instance.HideAbilityButton(false);
    }

    /// <summary>Now and then it roars when it leaps with prey in its mouth.</summary>
    void UpdateMegaBreach()
    {
        // The leap has to rise faster than 5 and be more than 1 unit above the water. The spacing
        // starts only with a leap that counted, so one without prey costs nothing.
        if (GameLogic.GameTime < m_megaBreachNextAllowedTime || velocity.Y <= 5 || position.Y <= GameLogic.WaterHeight + 1) return;
        if (!mouthPoint || mouthPoint.Object.Children.Count == 0) return;
        SlowMotion.StartMegaBreach(2, false, true);
        m_megaBreachNextAllowedTime = GameLogic.GameTime + MegaBreachSpacing;
    }

    /// <summary>Quick turns shake off what holds on to the shark.</summary>
    public void CheckStruggleEscape(float linearSpeed, float desiredPitch)
    {
        var stats = App.ms_sharkStats;
        // The difference is wrapped, so a turn from 350 to 10 degrees counts as 20, not 340.
        var turned = MathF.Abs(Util.FixAnglePlusMinusDegrees(desiredPitch - m_lastStruggleAngle));
        m_lastStruggleAngle = desiredPitch;
        // Each sharp turn adds a fixed amount per call, double while boosting, up to 1.5; anything
        // else decays by time down to 0. With an amount of 0.25, six sharp turns in a row fill it,
        // or three with boost.
        struggleFactor = linearSpeed > 0.1f && turned > stats.struggleMinAngle
            ? MathF.Min(struggleFactor + stats.struggleAddAmount * (isBoosting ? 2 : 1), 1.5f)
            : MathF.Max(struggleFactor - stats.struggleDecayRate * Clock.Delta, 0);
    }
}
