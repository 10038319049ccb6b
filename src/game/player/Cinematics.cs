/*
 * Takes the shark out of the player's hands for a passage through a door and gives it back
 * afterwards. OnPortalEnter takes the holds and sends it along a curve to the inside; OnPortalExit
 * aims it at the outside point. Move steers towards the current target and notes the arrival, and
 * Tick ends the scene once an exit has arrived. The holds are taken and released under this object
 * as key, so PrepareEnterCinematic needs its PrepareExitCinematic. Apart from that it spaces out
 * the slow-motion leaps with prey.
 */
namespace Brinefang;

/// <summary>When something else steers the shark: doors into caves, changes of area, and the camera's own scenes.</summary>
public sealed class Cinematics(Player shark)
{
    const float SlowestInDoor = 12, FastestInDoor = 17.5f;
    const float MegaBreachSpacing = 90;

    Portal? m_cinematicPortal;
    Emitter? m_portalBubbles;
    Vector3 m_cinematicTargetPos, m_cinematicEnterPos;
    float m_cinematicSwimSpeed, m_cinematicSplineLerpValue;
    /// <summary>
    /// m_cinematicAtTargetPos latches: once within reach of the target, Move stops steering until a
    /// new target clears it. m_portalEnterInitialStage is true while the target still travels along
    /// the curve.
    /// </summary>
    bool m_cinematicAtTargetPos, m_portalEnterInitialStage;
    float m_megaBreachNextAllowedTime;

    public Player.CinematicState cinematicState { get; set; }

    /// <summary>In a cinematic, or held by something.</summary>
    public bool isInCinematic => cinematicState != Player.CinematicState.none || !shark.SharkCanMove;

    public bool CanEnterPortal() => !shark.isDead && !isInCinematic;

    public bool EnablePortalBubbles
    {
        set
        {
            // The emitter is given an endless life, so setting false is what takes it away.
            if (value) m_portalBubbles = ParticleManager.SpawnAttached(ParticleManager.ID.bubbleSphereBoostMassive, shark.Transform, float.PositiveInfinity);
            else if (m_portalBubbles) EngineObject.Destroy(m_portalBubbles.Object);
        }
    }

    /// <summary>The shark hands over its body: nothing steers, holds or touches it.</summary>
    public void PrepareEnterCinematic()
    {
        shark.eater.StopShaking();
        shark.Ailments.StopPoisoning(invincible: false);
        // Also empties the energy bar and ends a drill, which gives back what the drill had taken
        // from Bite and Wounds.
        shark.Boost.StopBoost();
        m_cinematicAtTargetPos = false;
        shark.Holds.Carried.Take(this);
        shark.Holds.OutOfPhysics.Take(this);
        SetCamera(GameCamera.State.playerFixed);
        LetGoOfEverything();
        shark.Jets.Silence();
    }

    public void PrepareExitCinematic()
    {
        // Gives back what PrepareEnterCinematic took. The cinematicState is left alone, so the
        // caller has to set it, as Tick does.
        shark.Holds.Carried.Release(this);
        shark.Holds.OutOfPhysics.Release(this);
        shark.MovementControl.MoveTowardsVelocity(Vector3.Zero, false, false);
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
        foreach (var projectile in shark.GetAllInChildren<Projectile>()) projectile.Object.SetParent(null);
        if (!shark.mouthPoint) return;
        foreach (var victim in shark.mouthPoint.Object.GetAllInChildren<Edible>()) victim.Object.SetParent(null);
    }

    public void OnPortalEnter(Portal p)
    {
        PrepareEnterCinematic();
        cinematicState = Player.CinematicState.portalEnter;
        m_cinematicPortal = p;
        // Only a first value: the initial stage set below makes the next Move replace it with a
        // point on the curve.
        m_cinematicTargetPos = p.m_outsidePoint!.Position;
        m_cinematicEnterPos = shark.position;
        m_cinematicSplineLerpValue = 0;
        m_portalEnterInitialStage = true;
        OnPortalAllowFasterMovement();
        shark.velocity = Vector3.Zero;
    }

    public void OnPortalExit(Portal p)
    {
        cinematicState = Player.CinematicState.portalExit;
        m_cinematicPortal = p;
        m_cinematicTargetPos = p.m_outsidePoint!.Position;
        // The way in may have left this set, and Tick would then end the exit before the shark had
        // moved.
        m_cinematicAtTargetPos = false;
        shark.Transform.Rotation = Maths.FromEuler(0, 90, 0);
        OnPortalAllowFasterMovement();
    }

    /// <summary>
    /// A base speed of 8 is raised to 12 and one of 20 is cut to 17.5, so slow sharks don't dawdle
    /// and fast ones don't overshoot.
    /// </summary>
    public void OnPortalAllowFasterMovement() => m_cinematicSwimSpeed = Math.Clamp(shark.Steering.baseSpeed, SlowestInDoor, FastestInDoor);

    internal void Move()
    {
        if (m_portalEnterInitialStage) FollowWayIn(m_cinematicPortal!);
        var way = m_cinematicTargetPos - shark.position;
        // Half a unit counts as there. Past the return below the way is longer than that, so
        // Normalize never gets a zero vector.
        m_cinematicAtTargetPos |= way.Length() <= 0.5f;
        if (m_cinematicAtTargetPos) return;

        var direction = Vector3.Normalize(way);
        var swims = shark.velocity;
        Util.MoveTowardsVector3WithDamping(ref swims, direction * m_cinematicSwimSpeed, Clock.Delta * 100, 1, 0.125f);
        shark.velocity = swims;
        // The quarter turn makes a side axis of the body, not its forward axis, point along the
        // way.
        var facing = Maths.LookRotation(direction, Vector3.UnitY) * Maths.FromEuler(0, -90, 0);
        // Turned through its angular velocity, not by setting the rotation, so it blends into the
        // new heading.
        shark.cachedRigidbody.AngularVelocity = Util.GetAngularVelocityForRotationBlend(shark.Transform.Rotation, facing, 200, 45);
    }

    /// <summary>For a second the target itself moves, on a curve through the door.</summary>
    void FollowWayIn(Portal door)
    {
        // The curve begins at the shark itself, so its first points count as reached. Clearing
        // this on each call lets the shark set off as soon as the target has moved away.
        m_cinematicAtTargetPos = false;
        // The call that completes the second still places the target, with the value at 1, and
        // there it stays.
        if (Util.AddClamp(ref m_cinematicSplineLerpValue, Clock.Delta, 1)) m_portalEnterInitialStage = false;
        m_cinematicTargetPos = Util.GetSimpleSplinePoint(m_cinematicEnterPos, door.m_insideGuidePoint!.Position,
            door.m_insidePoint!.Position, m_cinematicSplineLerpValue);
    }

    /// <summary>Out of the door it is the player's again.</summary>
    internal void Tick()
    {
        // Only an exit ends here. After an entry the shark stays in portalEnter until something
        // else changes the state.
        if (cinematicState != Player.CinematicState.portalExit || !m_cinematicAtTargetPos) return;
        cinematicState = Player.CinematicState.none;
        PrepareExitCinematic();
        var isInCave = AreaTransitionManager.Instance is { currentArea: AreaTransitionManager.Area.CrabCave };
        if (!isInCave && UIHudManager.Instance) UIHudManager.Instance.Abilities.HideAbilityButton(false);
    }

    /// <summary>
    /// The first chance comes at a random time within the next 90 seconds; after that, each success
    /// sets the spacing.
    /// </summary>
    internal void ChooseFirstBreach() => m_megaBreachNextAllowedTime = GameLogic.GameTime + Rng.Range(0f, MegaBreachSpacing);

    /// <summary>Now and then it roars when it leaps with prey in its mouth.</summary>
    internal void RoarInLeap()
    {
        // It must rise faster than 5 and be more than 1 above the water, so a jump near its top or
        // on its way down doesn't count.
        if (GameLogic.GameTime < m_megaBreachNextAllowedTime || shark.velocity.Y <= 5 || shark.position.Y <= GameLogic.WaterHeight + 1) return;
        // Anything attached to the mouth point counts as prey.
        if (!shark.mouthPoint || shark.mouthPoint.Object.Children.Count == 0) return;
        SlowMotion.StartMegaBreach(2, false, true);
        // Moved on only after a success, so a leap without prey doesn't use up the chance.
        m_megaBreachNextAllowedTime = GameLogic.GameTime + MegaBreachSpacing;
    }

    /// <summary>Heard everywhere.</summary>
    public void PlayRoar() => Signals.PlayAt(CameraView.position, SoundPlayer.SoundEffect.sfx_SharkRoar);
}
