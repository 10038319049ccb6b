/*
 * Carries a fish from pursuit to bite. Chase runs while it hunts: it steers through Follow, then
 * CheckStrike starts the lunge or the attack animation once the victim is close. Damage is a
 * separate step: CheckInflictAttackDamage tests state, target and reach anew, so a started attack
 * can still miss. FindPoints must come first, because it sets the sight angle and the point that
 * hurts.
 */
namespace Brinefang;

/// <summary>Told when a fish on the same object has struck.</summary>
public interface IBitTarget : IComponent
{
    void BitTarget();
}

/// <summary>The chase of a fish, the strike at its end, and what that does to the shark or to its prey.</summary>
public sealed class FishStrike(AIGenericFish fish)
{
    Transform? m_damagePoint;
    Animation? m_alienMouthAnim;

    /// <summary>Cosine of the angle within which it sees a victim.</summary>
    internal float m_minAttackDot { get; private set; }

    static Player player => GameLogic.ms_player;

    /// <summary>The part of the body that hurts.</summary>
    public Vector3 Point => m_damagePoint ? m_damagePoint.Position : fish.Transform.Position;

    /// <summary>
    /// Read from the current speed, with no flag of its own: any other speed ends the lunge.
    /// </summary>
    internal bool IsLunging => fish.m_lungeAttack && fish.m_movementControl && fish.m_movementControl.movementSpeed == fish.m_lungeAttackSpeed;

    internal void FindPoints()
    {
        if (fish.m_eater) GiveMouth(fish.m_eater);
        // Kept as a cosine so that it compares directly with a dot product: 60 degrees gives 0.5,
        // and a larger dot lies inside the angle. FishSenses uses it too.
        m_minAttackDot = MathF.Cos(fish.m_attackAngleToTarget * Maths.Radians);
        if (fish.m_damagePointName.Length > 0) m_damagePoint = Util.FindSubObjectTransform(fish, fish.m_damagePointName);
        if (fish.m_isEnemyAlienShark && Util.FindSubObjectTransform(fish, "alien-shark-mouth") is { } mouth) m_alienMouthAnim = mouth.Object.Get<Animation>();
    }

    void GiveMouth(Eater eater)
    {
        var mouth = Util.FindSubObjectTransform(fish, "MouthPoint");
        var swallow = fish.Object.Child("SwallowPoint");
        eater.Init(mouth, swallow ? swallow.Transform : null, mouth, emitsBlood: false, isPlayer: false, null, null);
    }

    internal void Chase(Transform target)
    {
        // Taken before anything moves or strikes, so steering and strike test agree on whether an
        // attack was already under way.
        var wasAttacking = IsPlaying;
        Follow(target.Position, wasAttacking);
        if (fish.m_stateTime > fish.m_evadeTimeout)
        {
            // Past the timeout no new strike begins, but a running attack animation may finish
            // before it gives up.
            if (!IsPlaying) fish.SetStateWander();
        }
        else if (fish.m_animControl && fish.m_animControl.state == AnimControl.State.swim) CheckStrike(target, wasAttacking);
    }

    bool IsPlaying => fish.m_animControl && fish.m_animControl.state == AnimControl.State.attack;

    void Follow(Vector3 to, bool attacking)
    {
        var from = fish.Transform.Position;
        var lunging = fish.m_lungeAttack && Vector3.Distance(from, to) < fish.m_lungeAttackDistance;
        // Backs up only until it attacks or lunges; then it heads for the victim itself.
        var backing = fish.m_attackBackwards && !attacking && !lunging;
        var goal = fish.m_targetIsPlayer && !backing ? KeepAway(from, to) : to;
        // Mirrors the goal through its own position, so it swims directly away: from x = 10, a
        // goal at 14 becomes 6.
        if (backing) goal = from * 2 - goal;
        // Comes after the mirroring, which could have moved the goal off the play plane.
        goal.Z = 0;
        fish.Home.ClampToWaterLine(ref goal);
        fish.MoveTowardsPoint(goal, lunging, lunging && fish.m_attackBackwards);
    }

    /// <summary>A little before the shark, so that the mouth ends there and not the middle of the body.</summary>
    internal Vector3 KeepAway(Vector3 from, Vector3 to) =>
        to - Maths.Normalized(to - from) * (App.ms_sharkStats.Current.sharkSize * fish.m_attackClampDistanceFraction);

    void CheckStrike(Transform target, bool wasAttacking)
    {
        var distanceSquared = Vector3.DistanceSquared(fish.Transform.Position, target.Position);
        // The last test keeps the lunge from being started again on each frame it lasts.
        if (fish.m_lungeAttack && distanceSquared < fish.m_lungeAttackDistance * fish.m_lungeAttackDistance && !IsLunging)
        {
            fish.SetMovementSpeed(fish.m_lungeAttackSpeed);
            fish.OnStartLungeAttack();
        }
        // Reaching the goal counts as close enough even outside the attack distance, because
        // KeepAway stops the fish short of the shark.
        var arrived = !wasAttacking && fish.m_movementControl && fish.m_movementControl.atTargetPoint;
        if (!arrived && distanceSquared >= fish.m_attackDistance * fish.m_attackDistance) return;
        // The animation control can't be null here: Chase calls this only after checking it.
        if (fish.m_animControl!.IsAnimAvailable(AnimControl.AnimID.attack)) fish.m_animControl.PlayAttack();
        if (m_alienMouthAnim) m_alienMouthAnim.Play("mouth attack");
    }

    public void CheckInflictAttackDamage()
    {
        // Listeners are told before the tests below, so they hear of a strike that misses too.
        fish.Object.Send<IBitTarget>(static one => one.BitTarget());
        if (fish.m_state != AI.State.chase || fish.m_targetObject is var target && !target || !Reaches(target)) return;
        if (fish.m_targetIsPlayer) HurtPlayer();
        else if (target.Object.Get<Edible>() is { } prey && prey.CanBeBitten()) fish.BiteKillTarget(prey);
    }

    bool Reaches(Transform target)
    {
        var collider = target.Object.Get<Collider>();
        if (!collider) return false;
        // For this shark the distance to its transform decides, and its collider only has to
        // exist.
        if (fish.m_targetIsPlayer && player.SharkType == SharkType.nessie)
            return Vector3.DistanceSquared(Point, target.Position) <= fish.m_damagePointRadius * fish.m_damagePointRadius;
        return ClawBox.Hits(Point, fish.m_damagePointRadius, collider);
    }

    void HurtPlayer()
    {
        player.Wounds.OnAttackDamage(fish.m_playerAttackDamage, fish.Object, fish.m_damageBlood, true);
        Signals.PlayAt(fish.Transform.Position, SoundPlayer.SoundEffect.sfx_scuba_knife_attack);
        JoltPlayer();
        fish.OnDamagedPlayer();
    }

    /// <summary>For those that are no fun to bite.</summary>
    public void HurtBiter(Eater? eater, SoundSource source, SoundPlayer.SoundEffect sound)
    {
        // Other eaters come to no harm; a null one is turned away first, so it can't match a
        // missing player eater.
        if (!eater || eater != player.eater) return;
        player.Wounds.OnAttackDamage(fish.m_playerAttackDamage, fish.Object, fish.m_damageBlood, true);
        Signals.PlayFrom(source, sound);
        JoltPlayer();
    }

    void JoltPlayer()
    {
        // Zero or less turns the jolt off. It pushes the shark away from the fish.
        if (fish.m_damagePlayerJoltSpeed > 0)
            player.Steering.ApplyJolt(Maths.Normalized(player.position - fish.Transform.Position) * fish.m_damagePlayerJoltSpeed, 1);
    }
}
