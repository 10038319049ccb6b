using static Brinefang.Edible;

namespace Brinefang;

/// <summary>
/// Stuns, ice, fire, stone, vortex and lures, as an edible has them. Callers ask the test first. The behaviour of the creature
/// runs the state and calls the matching time-out at its end.
/// </summary>
public sealed class EdibleStatus(Edible edible)
{
    bool m_laserStunned, m_hitStunned, m_frozenStunned, m_ignited, m_medusaStunned, m_vortexStunned;
    bool m_despawnedWhileIgnited;
    bool m_killOnFreeze, m_killOnMedusaStun;
    float m_hitStunTime, m_hitStunColdDownCurrentTimer;

    /// <summary>The ice around it.</summary>
    IceCube? m_iceCubeChild;
    AttachedParticleEmitter? m_flames;

    /// <summary>What its colliders met before a vortex caught it, and how far from the play plane it was.</summary>
    (SceneObject Part, int Layer)[] layers = [];
    float depth;

    /// <summary>Caught by a vortex that is a mouth.</summary>
    internal bool m_isVoidMouth { get; private set; }

    public bool IsLaserStunned() => m_laserStunned;
    public bool IsHitStunned() => m_hitStunned;
    public bool IsFrozen() => m_frozenStunned;
    public bool IsVortexStunned() => m_vortexStunned;
    public bool IsStone() => m_medusaStunned;
    public bool IsBurning => m_ignited;

    public bool diedWhileLaserStunned { get; private set; }
    public bool diedWhileFrozenStunned { get; private set; }
    public bool diedWhileIgnited { get; private set; }

    /// <summary>Whoever kills it now gets double points.</summary>
    public bool IsHelpless =>
        m_laserStunned || diedWhileLaserStunned || m_frozenStunned || diedWhileFrozenStunned || m_hitStunned ||
        (m_ignited || diedWhileIgnited) && !m_despawnedWhileIgnited;

    /// <summary>Baby sharks hold it, a lure draws it: only its behaviour knows.</summary>
    AI? Mind => edible.Ai;
    bool OutOfReach => edible.isDying || edible.m_theImpaleBehaviour == ImpaleBehaviour.firedImpaleOnly;
    bool IsForBiggerSharks => Tier < edible.m_minSharkType;

    // Tests

    /// <summary>`hasToBeBigger` lifts the limit of the shark's size.</summary>
    public bool CanBeLaserStunned(bool hasToBeBigger) =>
        edible.m_allowLaserStun && !m_laserStunned && !m_vortexStunned && !m_hitStunned && !OutOfReach &&
        (hasToBeBigger || !IsForBiggerSharks) && (!Mind || Mind.CanBeLaserStunned());

    public bool CanBeHitStunned(bool hasTobeBigger) => m_hitStunColdDownCurrentTimer <= 0 && CanBeLaserStunned(hasTobeBigger);
    public bool CanBeStunnedByHit() => Mind && Mind.CanBeLaserStunned();
    public bool CanBeLandingStunned() => CanBeLaserStunned(false) && Mind && Mind.CanBeLandingStunned();
    public bool CanBeMindControlled() => edible.IsInitialized && CanBeLaserStunned(false);

    public bool CanBeFrozen() =>
        edible.m_allowFreeze && !m_frozenStunned && !m_vortexStunned && !m_ignited && !OutOfReach &&
        (!IsForBiggerSharks || edible.TypeID == TypeAttributes.TypeID.enemySharkPyro) && (!Mind || Mind.CanBeFrozen());

    public bool CanBeMedusaStunned() => edible.m_allowMedusaStunned && !m_medusaStunned && !m_vortexStunned && !edible.isDying;

    public bool CanBeVortexStunned() =>
        edible.m_allowVortexStun && !m_vortexStunned && !OutOfReach && !IsForBiggerSharks && (!Mind || Mind.CanBeVortexStunned());

    public bool CanBeLured() =>
        !OutOfReach && edible.CauseOfDeath != DeathCause.Skewered && !(edible.m_useMinSharkType && IsForBiggerSharks) &&
        edible.TypeAttributes is { } attributes && attributes.OwnsToSpecies(edible.largeEnemiesList) && (!Mind || Mind.CanBeLured());

    // Stuns

    public void OnStun(Eater? eater) { if (Mind) Mind.OnStun(eater); }
    public void OnStunEscape(Eater? eater) { if (Mind) Mind.OnStunEscape(eater); }
    public void OnLured(Transform? target, bool on) { if (Mind) Mind.OnLured(target, on); }

    /// <summary>Stars around the head; 0 seconds end them.</summary>
    public void OnStunHitStars(float stunTime)
    {
        m_hitStunned = stunTime != 0;
        if (Mind) Mind.OnStunByHit(stunTime);
        m_hitStunTime = stunTime;
    }

    /// <summary>One frame of the stars, and of the pause after them.</summary>
    internal void Tick()
    {
        m_hitStunColdDownCurrentTimer -= MathF.Min(Clock.Delta, m_hitStunColdDownCurrentTimer);
        if (m_hitStunTime <= 0) return;
        m_hitStunTime -= Clock.Delta;
        if (m_hitStunTime > 0) return;
        m_hitStunTime = 0;
        m_hitStunned = false;
        m_hitStunColdDownCurrentTimer = edible.m_hitStunColdDown;
    }

    public void OnHitStun(float stunTime, ParticleManager.ID fx)
    {
        StunFor(stunTime);
        if (fx == ParticleManager.ID.poisonCloud) ParticleManager.SpawnAttached(fx, edible.Transform, float.PositiveInfinity);
        else ParticleManager.EmitBatchedParticle(fx, edible.position);
    }

    public void OnLaserStun(float stunTime, bool electricShark)
    {
        EndHorrorShock();
        StunFor(stunTime);
        edible.Look.TintEffect(edible.m_brightLaserTint ? new Color(1, 0.5f, 0.5f) : new Color(1, 0, 0), 1);
        var effect = (electricShark, edible.m_bigLaserStunParticle) switch
        {
            (false, false) => ParticleManager.ID.laserStunSmall,
            (false, true) => ParticleManager.ID.laserStunLarge,
            (true, false) => ParticleManager.ID.laserStunBlue,
            (true, true) => ParticleManager.ID.laserStunBlueLarge,
        };
        ParticleManager.SpawnAttached(effect, edible.Transform, MathF.Max(stunTime - 1, 0.1f));
        if (electricShark) MissionEventManager.FireShockEdibleEvent(edible);
    }

    void StunFor(float stunTime)
    {
        m_laserStunned = true;
        if (Mind) Mind.OnLaserStun(stunTime);
    }

    /// <summary>The creature's behaviour has ended the state of an effect.</summary>
    public void OnTimeOut(AI.State effect)
    {
        switch (effect)
        {
            case AI.State.laserStunned: OnLaserStunTimeOut(); break;
            case AI.State.frozen: OnFrozenTimeOut(); break;
            case AI.State.medusaStunned: OnMedusaStunTimeOut(); break;
        }
    }

    /// <summary>Something else came over it before the time of an effect was up: only what is newer shows.</summary>
    internal void OnReplaced(AI.State effect)
    {
        if (effect == AI.State.frozen) OnFrozenTimeOut();
        if (effect == AI.State.vortexStunned && !edible.isDying) LeaveVortex();
        if (edible.isDying || effect is not (AI.State.laserStunned or AI.State.medusaStunned)) return;
        if (effect == AI.State.laserStunned) m_laserStunned = false;
        else m_medusaStunned = false;
        if (!m_laserStunned && !m_medusaStunned && !m_ignited) edible.Look.ClearCustomMaterial();
    }

    /// <summary>The end of laser and hit stuns.</summary>
    public void OnLaserStunTimeOut()
    {
        m_laserStunned = false;
        if (!edible.isDying) edible.Look.ClearCustomMaterial();
    }

    /// <summary>Whoever stops the horror shark ends the shocks that it gave.</summary>
    void EndHorrorShock()
    {
        if (edible.TypeID == TypeAttributes.TypeID.enemySharkHorror && GameLogic.ms_player && GameLogic.ms_player.Ailments.ShockStackingDamage)
            GameLogic.ms_player.Ailments.ShockStackingDamage.ClearAllAttacks();
    }

    // Ice

    public void OnFreeze(float freezeTime, bool noSound, bool killOnFreeze)
    {
        EndHorrorShock();
        if (edible.TypeID == TypeAttributes.TypeID.enemySharkPyro) { DieOfIce(); return; }
        if (m_ignited || (Mind is AIGenericFish fish && fish.m_isEnemyIceShark)) return;

        m_frozenStunned = true;
        if (Mind) Mind.OnFreeze(freezeTime);
        if (!m_iceCubeChild)
        {
            m_iceCubeChild = edible.PutIntoIce();
            if (m_iceCubeChild && !noSound) edible.PlaySound(SoundPlayer.SoundEffect.sfx_IceFrozen);
            MissionEventManager.FireFreezeEdibleEvent(edible);
        }
        m_killOnFreeze = killOnFreeze && edible.DiesOfIce;
    }

    void DieOfIce()
    {
        diedWhileFrozenStunned = true;
        var player = GameLogic.ms_player;
        edible.KillForPlayer(KillStyle.instagibs, showAt: player && player.mouthPoint is var mouth && mouth ? mouth.Position : edible.position);
        MissionEventManager.FireFreezeEdibleEvent(edible);
    }

    /// <summary>The end of the ice, by itself or by fire.</summary>
    public void OnFrozenTimeOut()
    {
        if (!m_frozenStunned) return;
        m_frozenStunned = false;
        if (edible.isDying) return;
        if (m_iceCubeChild) m_iceCubeChild.Crack();
        if (m_killOnFreeze) edible.KillForPlayer(KillStyle.instakill);
    }

    // Fire

    /// <summary>It burns, and blows up after some seconds.</summary>
    public void OnIgnite(float igniteTime, KillAccumulator? killAccumulator)
    {
        if (m_ignited) return;
        EndHorrorShock();
        if (edible.m_theImpaleBehaviour == ImpaleBehaviour.firedImpaleOnly || !edible.m_allowIgnite) return;
        Burn(igniteTime, killAccumulator, ParticleManager.ID.ignited);
    }

    /// <summary>The same for a breath that also bursts what doesn't burn.</summary>
    public void OnIgniteAll(float igniteTime, KillAccumulator killAccumulator, ParticleManager.ID particleId)
    {
        if (m_ignited) return;
        EndHorrorShock();
        if (edible.m_theImpaleBehaviour == ImpaleBehaviour.firedImpaleOnly) return;
        if (!edible.m_allowIgnite) edible.OnBitten(null, KillStyle.instagibs, killAccumulator);
        else if (Burn(igniteTime, killAccumulator, particleId)) MissionEventManager.FireKillEvent(edible);
    }

    bool Burn(float igniteTime, KillAccumulator? killAccumulator, ParticleManager.ID flames)
    {
        OnFrozenTimeOut();
        if (edible.isDying) return false;   // the thaw has killed it
        if (Mind && Mind.CanBeIgnited()) Mind.OnIgnite(igniteTime, killAccumulator);
        m_ignited = true;
        var emitter = edible.Add<AttachedParticleEmitter>();
        emitter.m_particlesToEmit = flames;
        emitter.EmissionInterval = Rng.Range(1f, 1.5f);
        emitter.DistanceToSecondRatio = 4;
        m_flames = emitter;
        edible.Look.WearEffect(ShaderManager.igniteMaterial);
        edible.Delay(igniteTime, BlowUp);
        MissionEventManager.FireIgniteEdibleEvent(edible);
        return true;
    }

    void BlowUp()
    {
        if (!m_ignited || edible.isDying || !InGame) return;
        var dry = edible.position.Y > GameLogic.WaterHeight;
        ParticleManager.EmitBatchedParticle(dry ? ParticleManager.ID.mineExplosion : ParticleManager.ID.bubbleExplosion, edible.position);
        edible.PlaySound(SoundPlayer.SoundEffect.sfx_explosion_short, Rng.Range(0.5f, 1f), Rng.Range(0.7f, 1.3f));
        edible.CauseOfDeath = DeathCause.BlownUp;
        if (!edible.KillForPlayer(KillStyle.instagibs, showAt: edible.position)) PutOut();
    }

    /// <summary>It has withstood the blast. Else it would burn for ever, and no fire could hurt it any more.</summary>
    void PutOut()
    {
        m_ignited = false;
        SceneObject.Destroy(m_flames);
        edible.Look.ClearCustomMaterial();
        if (!Mind) return;
        if (!Mind.Enabled) LeavePortal(Mind);
        if (Mind.state == AI.State.ignited) Mind.OnRecovered(AI.State.ignited);
    }

    /// <summary>A portal lets burning ones stand still until the blast.</summary>
    void LeavePortal(AI mind)
    {
        mind.Enabled = true;
        if (edible.Get<Body>() is { } body) (body.Kinematic, body.Locked) = (false, body.Locked | Axes.Z);
    }

    /// <summary>It left the sea in flames before it could blow up: it still pays, but not double.</summary>
    internal void PayForBurntOne()
    {
        if (Rng.Chance(0.2f))
            edible.PlaySound(SoundPlayer.SoundEffect.sfx_explosion_short, Rng.Range(0.3f, 0.5f), Rng.Range(0.7f, 1.3f));
        m_despawnedWhileIgnited = true;
        var kills = new KillAccumulator(edible.position, Clock.Time, isBite: false);
        edible.Reward.AwardPointsForKill(PlayersMouth, kills);
        kills.ProcessKills(showObjectStrings: true);
    }

    // Stone

    public void OnMedusaStun(float stunTime, bool killOnMedusaStun)
    {
        m_killOnMedusaStun = killOnMedusaStun;
        if (Mind)
        {
            Mind.OnMedusaStun(stunTime);
            m_medusaStunned = true;
        }
        edible.Look.WearEffect(ShaderManager.rockMaterial);
    }

    public void OnMedusaStunTimeOut()
    {
        if (!m_medusaStunned) return;
        m_medusaStunned = false;
        if (!m_killOnMedusaStun || edible.isDying || !edible.KillForPlayer(KillStyle.instakill)) edible.Look.ClearCustomMaterial();
    }

    // Vortex

    public void OnVortexStun(bool isVoidMouth)
    {
        EndHorrorShock();
        if (Mind) Mind.OnVortexStun();
        m_vortexStunned = true;
        m_isVoidMouth = isVoidMouth;
        depth = edible.position.Z;
        layers = [.. edible.GetAllInChildren<Collider>().Select(static one => (one.Object, one.Object.Layer))];
        foreach (var (part, _) in layers) part.Layer = GameLogic.layerIndexNonCollidingEnemy;
    }

    /// <summary>It has withstood the mouth. Else it would swim through rock, and no power could touch it any more.</summary>
    void LeaveVortex()
    {
        m_vortexStunned = m_isVoidMouth = false;
        foreach (var (part, layer) in layers)
            if (part) part.Layer = layer;
        if (edible.Get<Body>() is { } body) body.Locked |= Axes.Z;
        edible.Transform.Position = edible.position with { Z = depth };
    }

    public void ResetVortexStun() => m_vortexStunned = false;

    /// <summary>The stun, ice or fire in which it died goes on counting.</summary>
    internal void KeepStateOfDeath()
    {
        if (m_laserStunned) edible.Look.ClearCustomMaterial();
        diedWhileLaserStunned |= m_laserStunned;
        diedWhileFrozenStunned |= m_frozenStunned;
        diedWhileIgnited |= m_ignited;
        m_laserStunned = m_frozenStunned = m_ignited = false;
    }
}
