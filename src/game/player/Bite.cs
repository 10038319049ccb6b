namespace Brinefang;

/// <summary>Something that died for the player. `Mouth` is that of the shark, or of a companion.</summary>
public readonly record struct Kill(Edible Victim, Edible.DeathCause Cause, Eater Mouth);

/// <summary>First a look ahead that starts the bite, then, while a biting clip plays, everything in front of the mouth is eaten.</summary>
public sealed class Bite : SharkPart
{
    const float BiteKick = 0.12f;            // how much the camera shakes
    const float FastestPrey = 20;            // units a second, for the size of the look ahead
    const float PlaneDepth = 2;              // nearer to the play plane than this counts as on it
    const float VortexRadius = 2, VortexPower = 0.5f;

    public float m_biteRadiusFraction = 0.4f;
    public float m_bitePredictTime = 0.25f;
    public float m_biteRadiusBoostModifier = 1;
    public float m_biteAnimationSpeed = 1;
    public float m_shakeTimeScaleAtMinPower = 1;
    public float m_shakeTimeScaleAtMaxPower = 0.5f;
    public float m_shakeAnimationSpeed = 1;

    /// <summary>It shakes nothing.</summary>
    public bool m_swallowsWhole;

    /// <summary>It also snaps at what is right beside it.</summary>
    public bool m_bitesSideways;

    /// <summary>It has a clip of its own for bites on land.</summary>
    public bool m_bitesStanding = true;

    /// <summary>Every second bite shows this clip.</summary>
    public AnimControl.AnimID m_otherBite = AnimControl.AnimID.attack;

    public bool isTorpedoEater;
    public bool IsSailFishEater;

    /// <summary>Victims below this height give more points; 0 for none.</summary>
    public float m_nocturnHunterDepth;
    public int m_nocturnHunterMultiplier = 10;

    readonly List<Collider> found = [];
    float m_sharkDamage;

    /// <summary>Each victim by itself, before it is taken away.</summary>
    public event Action<Kill>? Killed;

    /// <summary>A bite has killed something.</summary>
    public event Action? AttackOther;

    /// <summary>It has seen prey and opens its mouth; the clip of that bite is over.</summary>
    public event Action? Snapped, SnapEnded;

    /// <summary>It eats whatever touches its mouth, without snapping at it first.</summary>
    public Hold BitesAll { get; } = new();

    /// <summary>Its victims vanish at once.</summary>
    public Hold NeverShakes { get; } = new();

    /// <summary>How the victims of its bites die at present.</summary>
    public LastSay<Edible.DeathCause> Cause { get; } = new(Edible.DeathCause.Eaten);

    public float bitePower { get; set; } = 0.5f;
    public float biteRadius { get; set; }

    /// <summary>What it does to invaders.</summary>
    public float SharkDamage => m_sharkDamage * Shark.Factors.Damage.Value;

    internal void TakeCatalogueValues(CurrentShark values) => m_sharkDamage = values.sharkDamage;

    internal void TakeSizeAndStrength(CurrentShark values)
    {
        bitePower = values.sharkBitePower;
        biteRadius = m_biteRadiusFraction * values.sharkSize;
    }

    public void OnAttackOther() => AttackOther?.Invoke();

    internal void CheckStartBiteAttempt()
    {
        if (Shark.Cinematics.isInCinematic || PortalController.IsOpen) return;
        var way = Shark.velocity * m_bitePredictTime;
        var mouth = Shark.mouthPoint!.Position + way;
        mouth.Z = Shark.position.Z;
        var radius = biteRadius * ReachFactor * (Shark.Boost.isBoosting || Shark.Jets.isJetPackBoosting ? m_biteRadiusBoostModifier : 1);
        Physics.OverlapSphere(mouth, radius + way.Length() + FastestPrey * m_bitePredictTime, found, GameLogic.layerBitsEdible);
        foreach (var collider in found)
        {
            var prey = collider.Body;
            if (!prey || !IsAhead(prey) || !WillMeet(prey, collider.Bounds, mouth, radius)) continue;
            if (prey.Get<Edible>() is not { } edible || !edible.CanBeBitten() || !ClearPathToVictim(prey.Transform)) continue;
            StartBite();
            if (Shark.Powers.AlienMouth is var second && second && edible.m_activatesAlienMouth) second.RequestAlienMouthAttackAnim();
            return;
        }
    }

    float ReachFactor => Shark.Factors.BiteReach.Value * (Shark.Gear.isVortexSuctionActive ? VortexRadius : 1);

    bool IsAhead(Body prey)
    {
        var ahead = Vector3.Dot(Shark.Transform.Right, prey.Transform.Position - Shark.position);
        return ahead > 0 || (ahead == 0 && (m_bitesSideways || Shark.Gear.isVortexSuctionActive));
    }

    bool WillMeet(Body prey, Bounds bounds, Vector3 mouth, float radius)
    {
        var there = bounds.Centre + prey.Velocity * m_bitePredictTime;
        if (MathF.Abs(there.Z) < PlaneDepth) there.Z = 0;
        var reach = radius + MathF.Max(bounds.Extents.X, bounds.Extents.Y);
        return Vector3.DistanceSquared(mouth, there) < reach * reach;
    }

    void StartBite()
    {
        if (Shark.MovementControl.m_canWalk && Shark.Shore.isBeached && m_bitesStanding)
        {
            Shark.animControl.PlayAttackOnEarth();
            return;
        }
        if (m_otherBite != AnimControl.AnimID.attack && Util.RandBool()) Shark.animControl.PlaySimpleOneShot(AnimControl.State.attack, m_otherBite);
        else Shark.animControl.PlayAttack();
        Snapped?.Invoke();
        Shark.animControl.SetLocalRateScale(m_biteAnimationSpeed);
    }

    internal void EndBite() => SnapEnded?.Invoke();

    public void BiteKill()
    {
        var centre = Shark.mouthPoint!.Position with { Z = 0 };
        var power = MathF.Min(bitePower * Shark.Factors.BiteStrength.Value + (Shark.Gear.isVortexSuctionActive ? VortexPower : 0), 1);
        Physics.OverlapSphere(centre, biteRadius * ReachFactor, found, GameLogic.layerBitsEdible);
        if (found.Count == 0) return;

        var kills = new KillAccumulator(centre, 0, true);
        var shakes = 0;
        var wasRefused = false;
        foreach (var collider in found)
        {
            if (!collider || Util.GetRootPrefab(collider.Transform).Object.Get<Edible>() is not { } edible) continue;
            if (!edible.Enabled || !edible.CanBeBitten() || !ClearPathToVictim(edible.Transform)) continue;
            var hasBody = edible.Get<Body>() is not null;
            if (!edible.OnBitten(Shark.eater, hasBody ? Edible.KillStyle.normal : Edible.KillStyle.instakill, kills)) wasRefused = true;
            else shakes = Math.Max(shakes, ShakesOf(edible, power));
        }
        if (!wasRefused) Shake(shakes, power);
        if (!kills.ProcessKills(true)) return;
        OnAttackOther();
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.ApplyCameraShake(BiteKick);
    }

    static int ShakesOf(Edible victim, float power) =>
        Math.Max((int)MathF.Ceiling(Maths.Lerp(victim.m_playerShakesMinPower, victim.m_playerShakesMaxPower, power)), 1);

    void Shake(int shakes, float power)
    {
        if (shakes == 0 || m_swallowsWhole || NeverShakes.IsOn || Shark.animControl.state == AnimControl.State.roar) return;
        var seconds = shakes * Eater.GlobalTimePerShake * Maths.Lerp(m_shakeTimeScaleAtMinPower, m_shakeTimeScaleAtMaxPower, power);
        if (seconds <= 0) return;
        Shark.eater.SetShakeTime(Shark.Boost.isBoosting ? seconds / 2 : seconds);
        Shark.animControl.PlayShake();
        if (m_shakeAnimationSpeed != 1) Shark.animControl.SetLocalRateScale(m_shakeAnimationSpeed);
    }

    /// <summary>Nothing solid stands between the mouth and the victim, or it doesn't matter for this one.</summary>
    bool ClearPathToVictim(Transform victim) =>
        victim.Object.Get<MovementControl>() is { m_eatThroughObstructions: true }
        || victim.Object.Get<AI>() is { m_eatThroughObstructions: true }
        || Physics.Sees(Shark.mouthPoint!.Position, victim.Position, GameLogic.layerBitDefault | GameLogic.layerBitSolidEnemy);

    /// <summary>Kills by one of the shark's weapons.</summary>
    public void RemoteKillGameObject(SceneObject go, KillAccumulator killAccumulator, bool doublePoints, Edible.DeathCause deathCause)
    {
        var edible = go.GetInParents<Edible>();
        if (edible)
        {
            var wasDying = edible.isDying;
            if (!wasDying && !edible.m_projectileHitImmunity)
            {
                edible.CauseOfDeath = deathCause;
                edible.Reward.DoublePoints = doublePoints;
                edible.OnBitten(Shark.eater, Edible.KillStyle.instagibs, killAccumulator);
            }
            ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodTrail, go.Transform.Position);
            if (wasDying) return;
        }
        if (go.Get<SelfDestruct>() is { } part) part.OnDestruct(killAccumulator);
        else go.Send<ISelfDestruct>(one => one.OnSelfDestruct(killAccumulator), Reach.Tree);
    }

    /// <summary>How a victim of this moment dies.</summary>
    public Edible.DeathCause GetDeathCause() =>
        Shark.animControl.state == AnimControl.State.saw ? Edible.DeathCause.Saw : Cause.Value;

    public void NoteKill(Edible victim, Eater mouth)
    {
        if (Killed is null) return;
        var cause = victim.CauseOfDeath;
        Killed(new Kill(victim, cause == Edible.DeathCause.Eaten ? GetDeathCause() : cause, mouth));
    }
}
