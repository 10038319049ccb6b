/*
 * Patrols a stretch of surface around its starting point and bites the shark. OnUpdate runs the
 * frame in a fixed order: whoop, tick the afflictions, bite, ride. Ride picks a side and a height
 * and passes them to KingOfSummerMovementControl, which does the moving. A bite takes two stages,
 * a clip that starts when the shark is near the mouth and damage when that clip ends, with a
 * trigger flag from the physics callbacks as the link between them. m_dying switches all of this
 * off except the affliction tick.
 */
namespace Brinefang;

/// <summary>Patrols the surface with whoops, goes for the shark that comes near it, and bites.</summary>
public sealed class AIKingOfSummer : AI, ISelfDestruct
{
    const float JoltSeconds = 1;

    /// <summary>Half of the stretch that it patrols.</summary>
    public float m_wanderRangeX = 20;
    public float m_movementSpeed = 5;
    public float m_playerAttackDamage = 20, m_joltSpeed = 10;

    /// <summary>It turns to a shark between these distances to the side, and not deeper than this.</summary>
    public float m_chaseDistNear = 2, m_chaseDistFar = 15, m_chaseDepthMax = 2;
    public float m_yehawIntervalLow = 1, m_yehawIntervalHigh = 3;   // seconds

    KingOfSummerMovementControl movement = null!;
    AnimControl clips = null!;
    SoundSource voice = null!;
    Body body = null!;
    SceneObject? m_solidCollisionObj, m_mouthCollisionObj;
    /// <summary>
    /// m_left and m_right are world positions, fixed at the start: from x 10 with a range of 20
    /// they are -10 and 30.
    /// </summary>
    float m_left, m_right, m_biteRadius, m_yehawTimer;
    bool m_wanderDirRight, m_mouthTouchingPlayer, m_dying;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        (movement, clips, body, voice) = (Get<KingOfSummerMovementControl>()!, Get<AnimControl>()!, Get<Body>()!, Add<SoundSource>());
        (m_solidCollisionObj, m_mouthCollisionObj) = (Object.Find("SolidCollision"), Object.Find("MouthCollision"));
        (m_left, m_right) = (Transform.Position.X - m_wanderRangeX, Transform.Position.X + m_wanderRangeX);
        m_wanderDirRight = Util.RandBool();
        // Scaled by hand, as the collider's radius is in local units: 0.5 at scale 2 gives 1.
        // Without a mouth collider it stays 0, and the strict comparison in IsSharkAtMouth then
        // never passes, so it never bites.
        if (m_mouthCollisionObj && m_mouthCollisionObj.Get<SphereCollider>() is { } mouth) m_biteRadius = mouth.Radius * Transform.LocalScale.X;
        // Decided once, from what the shark is at this moment.
        if (m_solidCollisionObj && Shark.IsMegaShark) m_solidCollisionObj.Layer = GameLogic.layerIndexSolidEdible;
        Enter(State.wander);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        // Read before the tick, so Whoop and Bite go by the same answer even if an affliction ends
        // in between.
        var isWell = !m_dying && !Afflictions.Any;
        if (isWell) Whoop();
        Afflictions.Tick();
        if (isWell) Bite();
        if (!m_dying && !Afflictions.Has(State.vortexStunned)) Ride();
    }

    /// <summary>
    /// Cleared with each physics step and set again by OnTriggerStay while the shark is still in
    /// the trigger, so a touch that has ended doesn't linger until the bite.
    /// </summary>
    protected override void OnPhysicsStep() => m_mouthTouchingPlayer = false;

    protected override void OnTriggerStay(Collider other) => m_mouthTouchingPlayer |= Shark && other.Object.Root == Shark.Object;

    void Whoop()
    {
        if (!Util.SubClamp(ref m_yehawTimer, Clock.Delta, 0)) return;
        m_yehawTimer = Util.RandRange(m_yehawIntervalLow, m_yehawIntervalHigh);
        Signals.PlayFrom(voice, SoundPlayer.SoundEffect.sfx_KingOfSummerWoop1);
    }

    void Ride()
    {
        // Reset first, so that the lift ends as soon as the shark leaves the chase range.
        movement.extraHeight = 0;
        var x = Transform.Position.X;
        // Only the limit that it is heading for counts. At x 31 with a right limit of 30 it turns
        // left, and in the next frame, still beyond 30, it is compared with the left limit and
        // keeps going instead of flipping back.
        if (m_wanderDirRight ? x >= m_right : x <= m_left) m_wanderDirRight = !m_wanderDirRight;
        var aside = MathF.Abs(Shark.position.X - x);
        // Comes after the patrol check and overrides it, so a shark can draw it beyond its
        // stretch. Nearer than m_chaseDistNear it keeps its direction, which carries it past the
        // shark rather than turning it about on the spot.
        if (aside > m_chaseDistNear && aside < m_chaseDistFar && Shark.position.Y > -m_chaseDepthMax)
        {
            m_wanderDirRight = Shark.position.X > x;
            // Positive when the shark is higher; only then does the movement control add lift.
            movement.extraHeight = Shark.position.Y - Transform.Position.Y;
        }
        // Under an affliction the wanted speed is 0, but the call is still made, so the control
        // goes on adjusting the pitch.
        movement.MoveTowardsVelocityX(Afflictions.Any ? 0 : m_wanderDirRight ? m_movementSpeed : -m_movementSpeed);
    }

    void Bite()
    {
        if (clips.state == AnimControl.State.swim)
        {
            // Starts the clip only; nothing is hurt yet. The test looks ahead along the velocity:
            // at 5 units a second, 2.5 units in front of the mouth.
            if (m_mouthCollisionObj && Shark.Wounds.CanBeAttacked() && IsSharkAtMouth(m_mouthCollisionObj.Transform.Position)) clips.PlayAttack();
        }
        else if (clips.state == AnimControl.State.attack && clips.isFinished)
        {
            // Back to swimming whether or not the bite lands, since a new attack can only start
            // from there. Damage needs the shark in the trigger at this moment, so it can still
            // get away while the clip plays.
            clips.PlaySwim(0);
            if (m_mouthTouchingPlayer) HurtShark();
        }
    }

    /// <summary>Where the mouth will be in half a second.</summary>
    bool IsSharkAtMouth(Vector3 mouth) =>
        Shark.CachedCollider.Bounds.DistanceSquared(mouth + new Vector3(body.Velocity.X / 2, 0, 0)) < m_biteRadius * m_biteRadius;

    void HurtShark()
    {
        Shark.Wounds.OnAttackDamage(m_playerAttackDamage, Object, Player.DamageBlood.large, true);
        // The direction runs from it to the shark, so the shark is thrown away from it.
        Shark.Steering.ApplyJolt(Maths.Normalized(Shark.position - Transform.Position) * m_joltSpeed, JoltSeconds);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_chop_1);
    }

    /// <summary>Turns away from rocks and boats.</summary>
    protected override void OnContactBegin(Contact contact)
    {
        // The shift binds tighter than the &, so this tests the bit of the other's layer in the
        // mask. At x 10 with a rock at 12 the comparison below is false and it goes left. A shark
        // in chase range can turn it again in the next Ride.
        if ((1 << contact.OtherObject.Layer & GameLogic.layerBitsSolid) != 0)
            m_wanderDirRight = Transform.Position.X > contact.OtherObject.Transform.Position.X;
    }

    // What happens to it

    bool IsUnharmed => !m_dying && !Afflictions.Has(State.laserStunned) && !Afflictions.Has(State.frozen) && !Afflictions.Has(State.vortexStunned);

    /// <summary>
    /// The same rule serves all three: dying, or being under lasers, ice or the vortex already,
    /// rules out another of them, while a hit or medusa stun does not.
    /// </summary>
    public override bool CanBeLaserStunned() => IsUnharmed;
    public override bool CanBeFrozen() => IsUnharmed;
    public override bool CanBeVortexStunned() => IsUnharmed;
    public override bool CanBeLured() => false;

    /// <summary>The swell carries it on.</summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned or State.hitStunned or State.vortexStunned => new(MovesOn: true, EndsAtTime: true),
        State.frozen or State.medusaStunned => new(ClipRate: 0, MovesOn: true, EndsAtTime: true),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        // Goes with OnUpdate, which leaves out Ride under the same effect, so that nothing here
        // steers against the pull.
        if (effect == State.vortexStunned) movement.Enabled = false;
    }

    public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud)
    {
        if (showNeedBiggerSharkHud) Signals.Show(Localization.Get("IG_TEXTPULSE_PLAYER_FAILED_BITE"), Signals.Tone.danger);
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Die();
        // Both colliders go, so that the body neither blocks nor touches the shark with its mouth
        // any more.
        if (m_solidCollisionObj) m_solidCollisionObj.SetActive(false);
        if (m_mouthCollisionObj) m_mouthCollisionObj.SetActive(false);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_KingOfSummerDie);
    }

    /// <summary>
    /// Ends its behaviour without the sound and the collider changes of OnBitten.
    /// </summary>
    public void OnSelfDestruct(KillAccumulator killAccumulator) => Die();

    void Die()
    {
        m_dying = true;
        Afflictions.Clear();
    }
}
