/*
 * Holds the states shared by people who float upright: idle, flight, lure, afflictions and death.
 * OnUpdate ticks Afflictions first and runs the current state only when none is active; derived
 * classes supply UpdateIdle and UpdateEvade and the rule for bubbles. Most disturbances end in
 * SetStateEvade with the player as the one to flee from. Derived classes read and write
 * m_safePosition, m_desiredSurfacePos and m_atSurface to steer the flight.
 */
namespace Brinefang;

/// <summary>
/// Someone who treads water upright, faces the viewer, and flees to the surface from a shark: castaways, and the people of
/// shark cages.
/// </summary>
public abstract class FloatingPerson : AI
{
    const float TreadingSpeed = 2, FleeingSpeed = 5;
    const float AtSurfaceWithin = 0.1f;
    protected const float FlightTime = 5;   // seconds
    protected const float SafeAside = 1.5f;
    protected const float FranticClipRate = 3;

    protected CageDiverMovementControl movement = null!;
    protected CageDiverAnimControl clips = null!;
    protected Transform? m_targetObject;
    protected Vector3 m_safePosition, m_desiredSurfacePos, m_stunPos;
    /// <summary>
    /// Cleared at the start of each flight.
    /// </summary>
    protected bool m_atSurface;
    Emitter? bubbles;
    bool m_isFemale;

    protected static Player player => GameLogic.ms_player;

    protected abstract bool Bubbles { get; }
    protected virtual bool FacesViewer => true;

    protected override void OnStart()
    {
        (movement, clips) = (Get<CageDiverMovementControl>()!, Get<CageDiverAnimControl>()!);
        m_isFemale = Get<TypeAttributes>() is { ID: TypeAttributes.TypeID.sharkCageWoman };
        // Not created on weaker devices, so each use has to test for null. It lives without end
        // and is paused and resumed instead of being spawned anew.
        if (!App.LowOrMediumDevice) bubbles = ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStream, Transform, float.PositiveInfinity);
        if (bubbles) bubbles.Pause();
        // Needs movement, which is why the components are fetched first.
        SetStateIdle();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        if (bubbles && Bubbles) bubbles.UnPause();
        else if (bubbles) bubbles.Pause();
        if (!Afflictions.Tick())
            switch (m_state)
            {
                case State.idle: UpdateIdle(); break;
                case State.evade: UpdateEvade(); break;
                case State.lure: if (m_targetObject) movement.MoveTowardsPoint(m_targetObject.Position, false, false); break;
            }
        // Stands outside the state switch, so a finished attack clip gives way to swimming even
        // during an affliction.
        if (clips.state == AnimControl.State.attack && clips.isFinished) clips.PlaySwim(0);
    }

    /// <summary>Treading water, or on its way.</summary>
    protected void SetMovementControlForFacingForwards(bool on)
    {
        movement.movementSpeed = on ? TreadingSpeed : FleeingSpeed;
        // While treading water, turning towards the movement is off, or it would undo the turn
        // made by FaceViewer. Those who don't face the viewer keep their setting.
        if (FacesViewer) movement.RotatesToMovement = !on;
        movement.slowDistance = on ? 0.1f : 0.5f;
    }

    protected void FaceViewer()
    {
        if (FacesViewer) movement.RotateToPointInDirection3D(-Vector3.UnitZ);
    }

    protected void SetStateIdle()
    {
        Enter(State.idle);
        SetMovementControlForFacingForwards(true);
    }

    protected abstract void UpdateIdle();

    protected virtual void SetStateEvade(Transform target)
    {
        Enter(State.evade);
        m_targetObject = target;
        m_atSurface = false;
        SetMovementControlForFacingForwards(false);
        clips.PlaySwim(0);
        // Straight up to the water line, but up to 5 units to either side, so that people don't
        // all surface at the same spot.
        m_desiredSurfacePos = Transform.Position with { X = Transform.Position.X + Util.RandRange(-5f, 5f), Y = GameLogic.WaterHeight };
        Scream();
    }

    /// <summary>Every other time.</summary>
    protected void Scream()
    {
        if (Util.RandBool())
            Signals.PlayAt(Transform.Position, m_isFemale
                ? SoundPlayer.SoundEffect.sfx_UnderwaterFemaleScream1 : SoundPlayer.SoundEffect.sfx_UnderwaterMaleScream1);
    }

    protected abstract void UpdateEvade();

    protected bool HasSurfaced => MathF.Abs(Transform.Position.Y - GameLogic.WaterHeight) <= AtSurfaceWithin;

    // What happens to it

    public override void OnLured(Transform? target, bool on)
    {
        // Released from the lure, it flees at once instead of going back to idle.
        if (!on)
        {
            SetStateEvade(player.Transform);
            return;
        }
        Enter(State.lure);
        m_targetObject = target;
        // Half the shark's current speed, so that the shark can catch up with the lured person.
        movement.movementSpeed = App.ms_sharkStats.Current.sharkSpeed / 2;
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        m_targetObject = null;
        // OnUpdate has no case for die, so no state code moves the body.
        Enter(State.die);
    }

    /// <summary>A grab lasts only for a moment.</summary>
    public override void OnStun(Eater? eater) => OnStunByHit(0);

    public override void OnStunEscape(Eater? eater) => SetStateEvade(player.Transform);

    /// <summary>
    /// Speed 0 holds the person in place and ClipRate 0 freezes the clip; effects that aren't
    /// listed yield null.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.hitStunned => new(Speed: 0, ClipRate: FranticClipRate),
        State.laserStunned => new(ClipRate: FranticClipRate),
        State.frozen or State.medusaStunned => new(Speed: 0, ClipRate: 0),
        State.ignited => new(ClipRate: 0),
        State.vortexStunned => new(Speed: 10),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        m_targetObject = null;
        // Remembered because UpdateAfflicted steers back to this point for every effect but the
        // vortex.
        m_stunPos = Transform.Position;
        if (effect == State.vortexStunned) clips.PlayDie(false);
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        if (effect == State.vortexStunned) VortexPull.Steer(movement, time);
        else movement.MoveTowardsPoint(m_stunPos, false, false);
    }

    /// <summary>
    /// The old target was dropped in OnAfflicted, so the flight is always from the player.
    /// </summary>
    protected internal override void OnRecovered(State effect) => SetStateEvade(player.Transform);
}
