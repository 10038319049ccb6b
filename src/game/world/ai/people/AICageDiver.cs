/*
 * Leads a diver through a caged and a free life. While caged they idle at their cage point, panic
 * when the cage is jolted and calm down after FlightTime; OnCageDestroyed frees them to swim up
 * and struggle at the surface. IsCaged chooses between the two in the overrides, and a short
 * invincible time covers the change. Init must run before OnCageDestroyed, whose delayed call
 * needs the link made there.
 */
namespace Brinefang;

/// <summary>
/// Stays at a point of a shark cage, and panics when the cage is rammed. Once it breaks, swims up and struggles at the surface,
/// where the shark can have them.
/// </summary>
public class AICageDiver : FloatingPerson
{
    const float m_noCullTime = 5;   // seconds

    public float m_invincibleTimeWhenCageBreaks = 1;

    SharkCage? m_parentCage;
    Transform? m_cagePoint;
    SpawnedObject? link;
    TriggerBossCam? bossCamera;
    float m_panicSplashTimer, m_invincibleTime;

    public bool isInvincible => m_invincibleTime > 0;

    protected bool IsCaged => m_parentCage;
    protected override bool Bubbles => IsCaged && m_state == State.evade;

    /// <summary>Right after they were made.</summary>
    public void Init(SharkCage initParentCage, Transform initCagePoint)
    {
        (m_parentCage, m_cagePoint) = (initParentCage, initCagePoint);
        link = Object.GetOrAdd<SpawnedObject>();
        link.Enabled = false;   // the cage goes with its boat, and they with the cage
    }

    public void OnCageDestroyed()
    {
        // Both are cleared before SetStateEvade, which would otherwise see a cage and start the
        // caged panic instead of the flight.
        m_parentCage = null;
        m_cagePoint = null;
        m_invincibleTime = m_invincibleTimeWhenCageBreaks;
        // Divers in any other state, such as an affliction, are left in it.
        if (m_state is State.idle or State.evade) SetStateEvade(player.Transform);
        // The link that Init switched off comes back only 5 seconds after the break.
        Delay(m_noCullTime, () => link!.Enabled = true);
    }

    protected override void OnStart()
    {
        // UpdateIdle returns here when there is no cage point.
        m_safePosition = Transform.Position;
        bossCamera = Get<TriggerBossCam>();
        base.OnStart();
    }

    protected override void OnUpdate()
    {
        // Stands still during a pause and stops at exactly zero, where isInvincible becomes false.
        if (!App.paused) m_invincibleTime = MathF.Max(0, m_invincibleTime - Clock.Delta);
        if (bossCamera) bossCamera.Enabled = !IsCaged;
        base.OnUpdate();
    }

    protected override void UpdateIdle()
    {
        movement.MoveTowardsPoint(m_cagePoint ? m_cagePoint.Position : m_safePosition, true, false);
        FaceViewer();
        // A jolt is heeded only during the swim or idle clip, so it doesn't cut into another one.
        if (m_parentCage && m_parentCage.recentlyJolted && clips.state is AnimControl.State.swim or AnimControl.State.idle) SetStateEvade(player.Transform);
    }

    protected override void SetStateEvade(Transform target)
    {
        if (!IsCaged)
        {
            base.SetStateEvade(target);
            return;
        }
        // A caged diver can't flee, so this skips the base flight and only panics on the spot.
        Enter(State.evade);
        m_targetObject = target;
        SetMovementControlForFacingForwards(true);
        clips.PlayCagePanic();
        Scream();
    }

    protected override void UpdateEvade()
    {
        if (m_cagePoint) Cower(m_cagePoint.Position);
        else Struggle();
    }

    /// <summary>On the side of the cage that is farthest from the shark.</summary>
    void Cower(Vector3 place)
    {
        // With the place at x 0 and the shark at x 6 on the same height, the diver goes SafeAside
        // units to the left. Without a target they stay put.
        if (m_targetObject) movement.MoveTowardsPoint(place + Maths.Normalized(place - m_targetObject.Position) * SafeAside, false, false);
        FaceViewer();
        if (m_stateTime <= FlightTime) return;
        clips.PlayIdle();
        SetStateIdle();
    }

    void Struggle()
    {
        movement.MoveTowardsPoint(m_desiredSurfacePos, false, false);
        // Runs once, on reaching the surface. The zeroed timer lets the first splash come in this
        // same frame.
        if (!m_atSurface && HasSurfaced)
        {
            m_atSurface = true;
            m_panicSplashTimer = 0;
            clips.PlaySurfacePanic();
            SetMovementControlForFacingForwards(true);
        }
        if (!m_atSurface) return;
        FaceViewer();
        // On weaker devices the test ends before the countdown, so no splash is made.
        if (!App.LowOrMediumDevice && (m_panicSplashTimer -= Clock.Delta) <= 0) Splash();
    }

    void Splash()
    {
        // At water level, up to half a unit to either side, whatever the diver's own height.
        var place = Transform.Position with { X = Transform.Position.X + Util.RandRange(-0.5f, 0.5f), Y = GameLogic.WaterHeight };
        ParticleManager.EmitBatchedParticle(Util.RandBool() ? ParticleManager.ID.splashJumpSmall : ParticleManager.ID.splashJumpMedium, place);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_water_splash_breach_01);
        m_panicSplashTimer = Util.RandRange(0.2f, 0.8f);
    }

    // What happens to them

    bool IsFree => !isInvincible && !IsCaged;

    /// <summary>
    /// Bites, vortex and lures need a diver out of the cage; lasers and ice also reach a caged one.
    /// The invincible time keeps all five off.
    /// </summary>
    public override bool CanBeBitten() => IsFree && base.CanBeBitten();
    public override bool CanBeVortexStunned() => IsFree && base.CanBeVortexStunned();
    public override bool CanBeLaserStunned() => !isInvincible && base.CanBeLaserStunned();
    public override bool CanBeFrozen() => !isInvincible && base.CanBeFrozen();
    public override bool CanBeLured() => IsFree && base.CanBeLured();

    /// <summary>
    /// A speed of 0 holds a stunned or burning diver in the cage, where a free one has no speed
    /// set.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned => new(Speed: IsCaged ? 0 : null, ClipRate: FranticClipRate),
        State.ignited => new(Speed: IsCaged ? 0 : null, ClipRate: 0),
        _ => base.Bears(effect),
    };

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        // The base's step for afflicted people is left out in the cage.
        if (!IsCaged) base.UpdateAfflicted(effect, time);
    }
}
