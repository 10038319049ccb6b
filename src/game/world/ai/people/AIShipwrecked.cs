namespace Brinefang;

/// <summary>Treads water where the ship went down, faces the viewer, and paddles away from a shark that it sees.</summary>
public class AIShipwrecked : AI
{
    const float TreadingSpeed = 2, FleeingSpeed = 5;
    const float FlightTime = 5;   // seconds, unless it comes to the surface
    const float SafeAside = 1.5f, TooNear = 5, AtSurfaceWithin = 0.1f;
    const float FranticClipRate = 3;

    public float m_checkEvadeDistance = 20;

    /// <summary>Cosine of the angle to the side that it faces within which it sees the shark.</summary>
    public float m_anglePlayerFacing;

    CageDiverMovementControl movement = null!;
    AnimControl clips = null!;
    Emitter? bubbles;
    Transform? m_targetObject;
    Vector3 m_safePosition, m_desiredSurfacePos, m_stunPos;
    bool m_atSurface, m_isFemale;

    static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        movement = Get<CageDiverMovementControl>()!;
        clips = Get<AnimControl>()!;
        m_safePosition = Transform.Position with { Y = GameLogic.WaterHeight };
        m_isFemale = Get<TypeAttributes>() is { ID: TypeAttributes.TypeID.sharkCageWoman };
        if (!App.LowOrMediumDevice) bubbles = ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStream, Transform, float.PositiveInfinity);
        if (bubbles) bubbles.Pause();
        SetStateIdle();
    }

    void SetMovementControlForFacingForwards(bool on)
    {
        movement.movementSpeed = on ? TreadingSpeed : FleeingSpeed;
        movement.RotatesToMovement = !on;
        movement.slowDistance = on ? 0.1f : 0.5f;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        UpdateBubbles();
        if (!Afflictions.Tick())
            switch (m_state)
            {
                case State.idle: UpdateIdle(); break;
                case State.evade: UpdateEvade(); break;
                case State.lure: if (m_targetObject) movement.MoveTowardsPoint(m_targetObject.Position, false, false); break;
            }
        if (clips.state == AnimControl.State.attack && clips.isFinished) clips.PlaySwim(0);
    }

    void UpdateBubbles()
    {
        if (!bubbles) return;
        if (m_state == State.evade && Transform.Position.Y < GameLogic.WaterHeight) bubbles.UnPause();
        else bubbles.Pause();
    }

    protected void SetStateIdle()
    {
        Enter(State.idle);
        SetMovementControlForFacingForwards(true);
    }

    void UpdateIdle()
    {
        movement.MoveTowardsPoint(m_safePosition, true, false);
        FaceViewer();
        if (!player) return;
        var way = player.position - Transform.Position;
        if (way.Length() <= m_checkEvadeDistance && Vector3.Dot(Transform.Right, Maths.Normalized(way)) >= m_anglePlayerFacing) SetStateEvade(player.Transform);
    }

    void FaceViewer() => movement.RotateToPointInDirection3D(-Vector3.UnitZ);

    protected void SetStateEvade(Transform target)
    {
        Enter(State.evade);
        m_targetObject = target;
        m_atSurface = false;
        SetMovementControlForFacingForwards(false);
        clips.PlaySwim(0);
        m_desiredSurfacePos = Transform.Position with { X = Transform.Position.X + Util.RandRange(-5f, 5f), Y = GameLogic.WaterHeight };
        if (Util.RandBool())
            App.ms_soundPlayer.PlaySoundEffectAtPos(m_isFemale ? SoundPlayer.SoundEffect.sfx_UnderwaterFemaleScream1 : SoundPlayer.SoundEffect.sfx_UnderwaterMaleScream1, Transform.Position);
    }

    void UpdateEvade()
    {
        var at = Transform.Position;
        if (!m_atSurface && m_targetObject)
        {
            var away = Maths.Normalized(m_safePosition - m_targetObject.Position);
            movement.MoveTowardsPoint(m_safePosition + away * SafeAside, false, false);
            if (m_stateTime > FlightTime) SetStateIdle();
        }
        else movement.MoveTowardsPoint(m_desiredSurfacePos, false, false);
        if (MathF.Abs(at.Y - GameLogic.WaterHeight) <= AtSurfaceWithin)
        {
            m_atSurface = true;
            FaceViewer();
        }
        if (m_atSurface && m_targetObject && MathF.Abs(m_targetObject.Position.X - at.X) < TooNear)
            m_desiredSurfacePos.X = at.X + (m_targetObject.Position.X > at.X ? -1000 : 1000);
    }

    public override void OnLured(Transform? target, bool on)
    {
        if (!on)
        {
            SetStateEvade(player.Transform);
            return;
        }
        Enter(State.lure);
        m_targetObject = target;
        movement.movementSpeed = App.ms_sharkStats.Current.sharkSpeed / 2;
    }

    // What happens to it

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        m_targetObject = null;
        Enter(State.die);
    }

    /// <summary>A grab lasts only for a moment.</summary>
    public override void OnStun(Eater? eater) => OnStunByHit(0);

    public override void OnStunEscape(Eater? eater)
    {
        Afflictions.Clear();
        SetStateEvade(player.Transform);
    }

    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.hitStunned => new(Speed: 0, ClipRate: FranticClipRate),
        State.laserStunned => new(ClipRate: FranticClipRate),
        State.frozen => new(Speed: 0, ClipRate: 0),
        State.ignited => new(ClipRate: 0),
        State.vortexStunned => new(Speed: 10),
        _ => null,   // stone does nothing to it
    };

    protected internal override void OnAfflicted(State effect)
    {
        m_targetObject = null;
        m_stunPos = Transform.Position;
        if (effect == State.vortexStunned) clips.PlayDie(false);
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        if (effect == State.vortexStunned) VortexPull.Steer(movement, time);
        else movement.MoveTowardsPoint(m_stunPos, false, false);
    }

    protected internal override void OnRecovered(State effect) => SetStateEvade(player.Transform);
}
