/*
 * Adds to the common companion its choice of prey, an orbit that changes every few seconds,
 * sounds, and a place ahead of the boosting shark. OnCreate hands the hunt either IsPrey or
 * IsEnemy, and what the hunt chooses comes back through Begin, which starts a chase at once or
 * after the prey was turned to gold. A protector gives its target to the shooter on the same
 * object when near enough, and chooses no other while that shooter has one.
 */
using System.Collections;

namespace Brinefang;

/// <summary>A baby shark. Most of them hunt; protectors mark enemies for their shooter, and some turn their prey to gold first.</summary>
public class BabyShark : Companion
{
    const float LeastRadius = 1, MostRadius = 3, LeastSpeed = 50, MostSpeed = 100;   // of its orbit: units, degrees a second
    const float AheadOfMovingShark = 3;

    /// <summary>How far ahead of the shark it swims: seconds.</summary>
    public float m_wanderScanAheadTime = 1;

    /// <summary>Kinds that it may take: all of them with the next one, whatever the size of the shark.</summary>
    public List<TypeAttributes.TypeID> m_eatebleTypes = [], m_dontAttackTypes = [];
    public bool m_overideMainSharkType;

    public List<SoundPlayer.SoundEffect> m_sfxOnBitten = [], m_chasingSound = [];
    public float m_sfxOnBittenCooldownMin = 1, m_sfxOnBittenCooldownMax = 2;   // seconds

    /// <summary>Every so many chases it cries.</summary>
    public int m_chasingSoundTimesToWait = 5;

    /// <summary>Never bites: its shooter stops what it has chosen.</summary>
    public bool m_isProtector;
    public bool m_checkCanBeEaten;
    public float m_shootDistance = 4;
    public bool m_convertPreyInGold;
    public bool m_forceZeroZ;

    /// <summary>Leaves smoke where others leave blood.</summary>
    public bool m_smokeWhenKill;

    /// <summary>It has bitten something to death.</summary>
    public event Action? Killed { add => Hunt.Bitten += value; remove => Hunt.Bitten -= value; }

    AIShooter? shooter;
    Vector3 formation;
    float switchTime, nextBiteSound;
    int chases;

    public bool IsProtector => m_isProtector;
    /// <summary>
    /// Not while it holds prey, follows a boost, turns prey to gold or gets off the beach.
    /// </summary>
    public bool CanShoot() => state is State.wander or State.chase or State.recover;
    public bool CanProtectorShoot() => state == State.chase;
    /// <summary>
    /// Goes by the list alone, even without m_overideMainSharkType. With an empty list nothing can
    /// be shot.
    /// </summary>
    public bool CanShootThis(Edible? edible) => edible && m_eatebleTypes.Contains(edible.TypeID);
    protected override List<TypeAttributes.TypeID>? AlsoEats => m_overideMainSharkType ? m_eatebleTypes : null;

    protected override void OnCreate()
    {
        base.OnCreate();
        shooter = Get<AIShooter>();
        // Chase counts up before it compares: with 5 to wait, 4 becomes 5 and cries, then the
        // sixth and eleventh chases do.
        chases = m_chasingSoundTimesToWait - 1;   // the first chase cries
        Hunt.Wants = m_isProtector ? IsEnemy : IsPrey;
        Hunt.Bitten += CryOverPrey;
    }

    protected override void OnStart()
    {
        if (m_forceZeroZ)
        {
            // Must come before the base call, which keeps the present Z as HomeZ.
            Transform.Position = position with { Z = 0 };
            Body.Locked = Axes.Z;
        }
        base.OnStart();
    }

    bool IsPrey(Edible edible)
    {
        // The forbidden kinds win over the edible ones.
        if (!edible.CanBeBitten() || m_dontAttackTypes.Contains(edible.TypeID)) return false;
        return CompanionHunt.IsForUs(edible) || (m_overideMainSharkType && m_eatebleTypes.Contains(edible.TypeID));
    }

    /// <summary>One that lunges at the shark has to wait: it would be let go at once, and chosen again.</summary>
    bool IsEnemy(Edible edible) =>
        CanShootThis(edible) && edible.CanBeBitten() && edible.Status.CanBeStunnedByHit() && shooter && !shooter.GetTarget() &&
        (!m_checkCanBeEaten || App.ms_sharkStats.Current.currentGameplaySharkType >= edible.m_minSharkType);

    public override void Wander(float rest)
    {
        // Chosen first because the base call copies radius and speed as they are. Later choices
        // are blended in slowly instead.
        ChooseOrbit();
        base.Wander(rest);
    }

    void ChooseOrbit()
    {
        orbitRadius = Rng.Range(LeastRadius, MostRadius);
        orbitSpeed = Rng.Range(LeastSpeed, MostSpeed) * (Util.RandBool() ? 1 : -1);
        switchTime = Rng.Range(2f, 4f);
    }

    protected override void GoOnWandering()
    {
        base.GoOnWandering();
        switchTime -= Clock.Delta;
        if (switchTime <= 0) ChooseOrbit();
    }

    protected override Vector3 Goal(Vector3 centre, float radius)
    {
        var offset = OnOrbit(radius);
        // Folds the orbit onto the side the shark faces: an offset of -2 becomes 5 when it looks
        // right and -5 when it looks left.
        if (Shark.Steering.isMoving()) offset.X = (MathF.Abs(offset.X) + AheadOfMovingShark) * (Shark.Transform.Right.X > 0 ? 1 : -1);
        return centre + offset + Shark.velocity * m_wanderScanAheadTime;
    }

    protected override void Begin(Edible prey)
    {
        if (m_convertPreyInGold && prey.Reward.CanBeConvertedIntoGold()) Run(TurnToGold(prey));
        else Chase(prey);
    }

    IEnumerator TurnToGold(Edible prey)
    {
        // OnUpdate has no step for this state, so nothing steers towards the prey until the wait
        // is over.
        Enter(State.convertGold);
        Movement.smoothVelocityChange = true;
        Hunt.Take(prey);
        Clips.PlayShoot();
        yield return Wait.Seconds(0.5f);
        PlaySwim();
        // A boost may have called it away during the wait; the new state must not be overwritten
        // with a chase.
        if (state != State.convertGold) yield break;
        if (prey && shooter) shooter.ShootToTarget(prey.Object);
        if (prey) Chase(prey);
        else Wander(0);
    }

    public override void Chase(Edible prey)
    {
        base.Chase(prey);
        // Only a protector counts its chases, and only if it has sounds.
        if (!m_isProtector || m_chasingSound.Count == 0 || ++chases < m_chasingSoundTimesToWait) return;
        chases = 0;
        Signals.PlayAt(position, m_chasingSound[Rng.Range(0, m_chasingSound.Count)]);
    }

    protected override void GoOnChasing()
    {
        base.GoOnChasing();
        // The base step may have ended the chase or lost the target, so both are looked at again.
        if (m_isProtector && state == State.chase && shooter && Hunt.Target is var target &&
            target && Vector3.Distance(target.position, position) <= m_shootDistance)
            shooter.SetTarget(target.Object);
    }

    void CryOverPrey()
    {
        if (m_sfxOnBitten.Count == 0 || Clock.Time < nextBiteSound) return;
        // A random pause keeps quick kills from crying one over another.
        nextBiteSound = Clock.Time + Rng.Range(m_sfxOnBittenCooldownMin, m_sfxOnBittenCooldownMax);
        Signals.PlayAt(position, m_sfxOnBitten[Rng.Range(0, m_sfxOnBitten.Count)]);
    }

    protected override void Follow()
    {
        base.Follow();
        // Drawn once for each boost, so that the place stays steady while it follows.
        formation = new Vector3(Rng.Range(3, 6), Util.RandBool() ? 1 : -1, Util.RandBool() ? 1 : -1);
    }

    protected override (Vector3 Place, float Haste) Formation()
    {
        // The sign turns the whole offset with the shark: (4, 1, -1) becomes (-4, -1, 1) when it
        // faces left.
        var place = Shark.position + formation * MathF.Sign(Shark.Transform.Right.X);
        return (place, Vector3.Distance(place, position) > 1 ? 1.5f : 1);
    }
}
