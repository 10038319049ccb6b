using System.Collections;

namespace Brinefang;

/// <summary>A fighter that rises behind the shark's way, dives along it, and fires while its nose points at the shark. Its propeller cuts.</summary>
public sealed class DogfightAI : AICollisionBasedEntity, IBitTarget
{
    public enum EState { Chase, PrepareChase }

    const float ShootingSeconds = 1, SecondsToBreakOff = 0.25f;

    public EState m_currentState = EState.PrepareChase;
    public float m_speed = 10;

    /// <summary>It aims at a point so far behind the shark; before an attack so much farther behind and above it.</summary>
    public float m_chaseDistance = 5, m_prepareChaseExtraDistance = 20, m_prepareChaseExtraHeight = 20;

    /// <summary>It has reached that point at this distance.</summary>
    public float m_endChaseDistance = 3, m_endPrepareChaseDistance = 3;
    public float m_minAltitude = 10, m_maxAltitude = 95;

    /// <summary>The share of its heading that it keeps in each frame; in a dive down here it pulls up harder.</summary>
    public float m_turnResistance = 0.75f, m_emergencyTurnResistance = 0.25f, m_emergencyAltitude = 5;

    /// <summary>With 0 it never fires.</summary>
    public float m_bulletsPerSecond = 3;

    /// <summary>On top of its own.</summary>
    public float m_bulletSpeed = 10;
    public float m_bulletFireConeAngle = 5;   // degrees to either side

    /// <summary>Cosine of the widest angle from its heading at which it fires.</summary>
    public float m_fireAlignmentFactor = 0.9f;
    public float m_propellerDamage = 10;
    public Player.DamageBlood m_propellerBlood = Player.DamageBlood.small;
    public bool m_rotateToVelocity = true;

    /// <summary>Where the nose of its model is.</summary>
    public Vector3 m_forwardDirection = Vector3.UnitZ;

    public MovementControl m_movementControl = null!;
    public Transform? m_bulletSpawnPoint;
    public Collider? m_propellerDamageCollider;
    public AnimControl? m_animControl;
    public BulletSpawner? m_bulletSpawner;

    /// <summary>Where the shark is on its way to, gently.</summary>
    Vector3 sharksWay;
    float nextShot;

    protected override void OnStart()
    {
        base.OnStart();
        m_movementControl.m_aboveWaterMovement = MovementControl.AboveWaterMovement.free;
        if (m_animControl) m_animControl.PlaySwim(0);
    }

    protected override void OnPhysicsStep()
    {
        if (m_state != State.vortexStunned) Transform.Position = Transform.Position with { Z = 0 };
    }

    protected override void Move()
    {
        var at = Transform.Position;
        var seesShark = player && player.Wounds.CanBeAttacked();
        var (target, velocity) = seesShark ? (player.position, player.velocity) : (at - 5 * Vector3.UnitX, -5 * Vector3.UnitX);

        var goal = PointToReach(target);
        CheckState(Vector3.Distance(goal, at));
        var heading = Steer(Maths.Normalized(goal - at));
        if (velocity != Vector3.Zero) sharksWay = Vector3.Lerp(sharksWay, Maths.Normalized(velocity), MathF.Min(5 * Clock.Delta, 1));

        m_movementControl.MoveTowardsVelocity((heading * m_speed) with { Z = 0 }, true, false);
        if (m_rotateToVelocity) Transform.Rotation = Maths.FromTo(m_forwardDirection, heading);
        if (seesShark) CheckFire(heading, Maths.Normalized(target - at));
    }

    Vector3 PointToReach(Vector3 target)
    {
        var preparing = m_currentState == EState.PrepareChase;
        target -= sharksWay * (m_chaseDistance + (preparing ? m_prepareChaseExtraDistance : 0));
        if (preparing) target.Y += m_prepareChaseExtraHeight;
        return target with { Y = Math.Clamp(target.Y, m_minAltitude, m_maxAltitude) };
    }

    void CheckState(float left)
    {
        var isDead = !player || player.isDead;
        if (m_currentState == EState.Chase && (isDead || left < m_endChaseDistance)) m_currentState = EState.PrepareChase;
        else if (m_currentState == EState.PrepareChase && !isDead && left < m_endPrepareChaseDistance) m_currentState = EState.Chase;
    }

    Vector3 Steer(Vector3 wanted)
    {
        if (m_rigidbody!.Velocity == Vector3.Zero) return wanted;
        var heading = Maths.Normalized(m_rigidbody.Velocity);
        var low = 1 - Maths.InverseLerp(m_emergencyAltitude, m_minAltitude, Transform.Position.Y);
        var resistance = Maths.Lerp(m_turnResistance, m_emergencyTurnResistance, low * -heading.Y);
        var turn = Util.FixAnglePlusMinusDegrees(Util.ToAngleDegreesXY(heading) - Util.ToAngleDegreesXY(wanted));
        return Util.RotateXYDegrees(wanted, turn * resistance);
    }

    // Its weapons

    void CheckFire(Vector3 heading, Vector3 toShark)
    {
        if (!m_bulletSpawner || m_bulletsPerSecond <= 0 || Clock.Time < nextShot || Vector3.Dot(heading, toShark) <= m_fireAlignmentFactor) return;
        if (!GameLogic.ms_gameCamera.View.IsOnScreen2D(Transform.Position)) return;   // nobody is shot by what he can't see
        nextShot = Clock.Time + 1 / m_bulletsPerSecond;
        var direction = Util.RotateXYDegrees(toShark, Util.RandRange(-m_bulletFireConeAngle, m_bulletFireConeAngle));
        var muzzle = m_bulletSpawnPoint ? m_bulletSpawnPoint.Position : Transform.Position;
        var bullet = m_bulletSpawner.SpawnBullet(muzzle, Maths.FromTo(Vector3.UnitX, direction), m_mainCollider, m_propellerDamageCollider);
        bullet.Velocity = direction * (m_speed + m_bulletSpeed);
        Signals.PlayAt(muzzle, SoundPlayer.SoundEffect.sfx_biPlaneMachineGun);
        if (m_animControl) Run(ShowShooting(m_animControl));
    }

    static IEnumerator ShowShooting(AnimControl clips)
    {
        clips.PlayAttack();
        yield return Wait.Seconds(ShootingSeconds);
        clips.PlaySwim(0);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.OtherObject.Tag == "Player" && contact.Own == m_propellerDamageCollider)
            player.Wounds.OnAttackDamage(m_propellerDamage, Object, m_propellerBlood, true);
    }

    /// <summary>Breaks off its attack.</summary>
    public void BitTarget() => Delay(SecondsToBreakOff, () =>
    {
        if (m_currentState == EState.Chase) m_currentState = EState.PrepareChase;
    });
}
