/*
 * Keeps the effects that can come over a creature and decides when each may begin. A caller asks a
 * test, then calls the matching On method, which sets a flag, tells m_ai and changes the look.
 * Laser stun, ice and stone end through OnTimeOut; the stars of a hit, fire and poison run on
 * timers of their own. Most exclusions between effects stand in the tests, so calling an On method
 * without its test can lay one effect over another. Effects that kill do so mostly through
 * KillForPlayer, in the player's name.
 */
namespace Brinefang;

/// <summary>
/// Stuns, ice, fire, stone, vortex, poison and lures. Callers ask the test first. The behaviour of the creature runs the
/// state and calls the matching time-out at its end.
/// </summary>
public partial class Edible
{
    /// <summary>
    /// Half a cycle: the tint swells for 0.1 seconds and fades for 0.1.
    /// </summary>
    const float PoisonBlinkTime = 0.1f;
    static readonly Color PoisonColor = Color.Parse("#7F09F8");

    bool m_laserStunned, m_hitStunned, m_frozenStunned, m_ignited, m_medusaStunned, m_vortexStunned, m_isPoisoned;

    /// <summary>Caught by a vortex that is a mouth.</summary>
    bool m_isVoidMouth;
    /// <summary>
    /// Set when the effect begins and read when it ends, to decide whether the end kills.
    /// </summary>
    bool m_killOnFreeze, m_killOnMedusaStun;
    /// <summary>
    /// Seconds left of the stars, and seconds until the next hit stun is allowed. The second starts
    /// when the first runs out.
    /// </summary>
    float m_hitStunTime, m_hitStunColdDownCurrentTimer;
    float m_poisonedTime;

    /// <summary>The ice around it.</summary>
    protected IceCube? m_iceCubeChild;

    /// <summary>
    /// True for hit stuns and poison as well, since OnHitStun sets the same flag through StunFor.
    /// </summary>
    public bool IsLaserStunned() => m_laserStunned;
    public bool IsHitStunned() => m_hitStunned;
    public bool IsFrozen() => m_frozenStunned;
    public bool IsVortexStunned() => m_vortexStunned;

    bool OutOfReach => isDying || m_theImpaleBehaviour == ImpaleBehaviour.firedImpaleOnly;
    bool IsForBiggerSharks => Tier < m_minSharkType;

    // Tests

    /// <summary>`hasToBeBigger` lifts the limit of the shark's size.</summary>
    public bool CanBeLaserStunned(bool hasToBeBigger) =>
        m_allowLaserStun && !m_laserStunned && !m_vortexStunned && !m_hitStunned && !OutOfReach &&
        (hasToBeBigger || !IsForBiggerSharks) && (!m_ai || m_ai.CanBeLaserStunned());

    public bool CanBeHitStunned(bool hasTobeBigger) => m_hitStunColdDownCurrentTimer <= 0 && CanBeLaserStunned(hasTobeBigger);
    /// <summary>
    /// Needs a behaviour, while CanBeLaserStunned lets a thing without one pass. Flags and size
    /// aren't asked here.
    /// </summary>
    public bool CanBeStunnedByHit() => m_ai && m_ai.CanBeLaserStunned();
    public bool CanBeLandingStunned() => CanBeLaserStunned(false) && m_ai && m_ai.CanBeLandingStunned();
    public bool CanBeMindControlled() => m_initialized && CanBeLaserStunned(false);

    /// <summary>
    /// The pyro shark passes at any size because OnFreeze kills it instead of freezing it. What
    /// burns can't be frozen.
    /// </summary>
    public bool CanBeFrozen() =>
        m_allowFreeze && !m_frozenStunned && !m_vortexStunned && !m_ignited && !OutOfReach &&
        (!IsForBiggerSharks || TypeID == TypeAttributes.TypeID.enemySharkPyro) && (!m_ai || m_ai.CanBeFrozen());

    /// <summary>
    /// Neither the shark's size nor the behaviour has a say in this one.
    /// </summary>
    public bool CanBeMedusaStunned() => m_allowMedusaStunned && !m_medusaStunned && !m_vortexStunned && !isDying;

    public bool CanBeVortexStunned() =>
        m_allowVortexStun && !m_vortexStunned && !OutOfReach && !IsForBiggerSharks && (!m_ai || m_ai.CanBeVortexStunned());

    /// <summary>
    /// Without TypeAttributes the answer is false, because the species must be in largeEnemiesList.
    /// The size only counts while m_useMinSharkType is set.
    /// </summary>
    public virtual bool CanBeLured() =>
        !OutOfReach && CauseOfDeath != DeathCause.Skewered && !(m_useMinSharkType && IsForBiggerSharks) &&
        TypeAttributes is { } attributes && attributes.OwnsToSpecies(largeEnemiesList) &&
        (!m_ai || m_ai.CanBeLured());

    // Stuns

    public void OnStun(Eater? eater) { if (m_ai) m_ai.OnStun(eater); }
    public void OnStunEscape(Eater? eater) { if (m_ai) m_ai.OnStunEscape(eater); }
    public void OnLured(Transform? target, bool on) { if (m_ai) m_ai.OnLured(target, on); }

    /// <summary>Stars around the head; 0 seconds end them.</summary>
    public void OnStunHitStars(float stunTime)
    {
        // Ending the stars with 0 starts no cooldown, because StepHitStun returns before it gets
        // there.
        m_hitStunned = stunTime != 0;
        if (m_ai) m_ai.OnStunByHit(stunTime);
        m_hitStunTime = stunTime;
    }

    void StepHitStun()
    {
        // Taking off no more than is left stops the timer at exactly 0: with 0.01 left and a frame
        // of 0.016 it loses 0.01.
        m_hitStunColdDownCurrentTimer -= MathF.Min(Clock.Delta, m_hitStunColdDownCurrentTimer);
        if (m_hitStunTime <= 0) return;
        m_hitStunTime -= Clock.Delta;
        if (m_hitStunTime > 0) return;
        m_hitStunTime = 0;
        m_hitStunned = false;
        m_hitStunColdDownCurrentTimer = m_hitStunColdDown;
    }

    public void OnHitStun(float stunTime, ParticleManager.ID fx)
    {
        // Sets m_laserStunned and not m_hitStunned, so this stun ends through OnLaserStunTimeOut.
        StunFor(stunTime);
        // The poison cloud has to stay with the creature; other effects are a single burst where
        // it is now.
        if (fx == ParticleManager.ID.poisonCloud) ParticleManager.SpawnAttached(fx, Transform, float.PositiveInfinity);
        else ParticleManager.EmitBatchedParticle(fx, position);
    }

    public void OnLaserStun(float stunTime, bool electricShark)
    {
        EndHorrorShock();
        StunFor(stunTime);
        TintEffect(m_brightLaserTint ? new Color(1, 0.5f, 0.5f) : new Color(1, 0, 0), 1);
        var effect = (electricShark, m_bigLaserStunParticle) switch
        {
            (false, false) => ParticleManager.ID.laserStunSmall,
            (false, true) => ParticleManager.ID.laserStunLarge,
            (true, false) => ParticleManager.ID.laserStunBlue,
            (true, true) => ParticleManager.ID.laserStunBlueLarge,
        };
        // The particles stop a second before the stun, but last at least 0.1: a stun of 3 gives 2,
        // one of 0.5 gives 0.1.
        ParticleManager.SpawnAttached(effect, Transform, MathF.Max(stunTime - 1, 0.1f));
        if (electricShark) MissionEventManager.FireShockEdibleEvent(this);
    }

    void StunFor(float stunTime)
    {
        m_laserStunned = true;
        // The time is handed to the behaviour, which reports the end through OnTimeOut. Nothing
        // here counts it down.
        if (m_ai) m_ai.OnLaserStun(stunTime);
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

    /// <summary>The end of laser and hit stuns.</summary>
    public void OnLaserStunTimeOut()
    {
        m_laserStunned = false;
        // A dying creature keeps its look; KeepStateOfDeath has already cleared the tint of one
        // that was paid for.
        if (!isDying) ClearCustomMaterial();
    }

    /// <summary>Whoever stops the horror shark ends the shocks that it gave.</summary>
    void EndHorrorShock()
    {
        if (TypeID == TypeAttributes.TypeID.enemySharkHorror && GameLogic.ms_player && GameLogic.ms_player.ShockStackingDamage)
            GameLogic.ms_player.ShockStackingDamage.ClearAllAttacks();
    }

    // Ice

    public virtual void OnFreeze(float freezeTime, bool noSound, bool killOnFreeze)
    {
        // Stands before the refusals below, so the shocks end even when no ice forms.
        EndHorrorShock();
        // The pyro shark dies at once, whatever killOnFreeze says.
        if (TypeID == TypeAttributes.TypeID.enemySharkPyro) { DieOfIce(); return; }
        if (m_ignited || (AIGenericFish && AIGenericFish.m_isEnemyIceShark)) return;

        m_frozenStunned = true;
        if (m_ai) m_ai.OnFreeze(freezeTime);
        // Freezing it again while the ice is there passes on the new time and the new
        // killOnFreeze, but makes no second cube, sound or mission event.
        if (!m_iceCubeChild)
        {
            if (PutIntoIce(Object) && !noSound) PlaySound(SoundPlayer.SoundEffect.sfx_IceFrozen);
            MissionEventManager.FireFreezeEdibleEvent(this);
        }
        m_killOnFreeze = killOnFreeze;
    }

    void DieOfIce()
    {
        // It was never in ice, so the flag is set by hand, and before the kill, for the points to
        // be doubled.
        diedWhileFrozenStunned = true;
        var player = GameLogic.ms_player;
        KillForPlayer(KillStyle.instagibs, showAt: player && player.mouthPoint is var mouth && mouth ? mouth.Position : position);
        MissionEventManager.FireFreezeEdibleEvent(this);
    }

    /// <summary>False when there is no ice to be had.</summary>
    protected bool PutIntoIce(SceneObject frozen)
    {
        if (!GameLogic.ms_player || GameLogic.ms_player.m_iceCubePrefab is var template && !template) return false;
        var ice = template.Instantiate(position: position);
        m_iceCubeChild = ice.Get<IceCube>();
        // The scaler is optional; without one the ice keeps the size of its template.
        if (ice.Get<IceCubeScaler>() is { } scaler) scaler.SetEncapsulatedObj(frozen);
        return true;
    }

    /// <summary>The end of the ice, by itself or by fire.</summary>
    public void OnFrozenTimeOut()
    {
        // Lets Burn call this for anything, frozen or not.
        if (!m_frozenStunned) return;
        // Cleared before the kill below, so a death by thawing isn't booked as a death in ice.
        m_frozenStunned = false;
        if (isDying) return;
        if (m_iceCubeChild) m_iceCubeChild.Crack();
        if (m_killOnFreeze) KillForPlayer(KillStyle.instakill);
    }

    // Fire

    /// <summary>It burns, and blows up after some seconds.</summary>
    public virtual void OnIgnite(float igniteTime, KillAccumulator? killAccumulator)
    {
        if (m_ignited) return;
        EndHorrorShock();
        if (m_theImpaleBehaviour == ImpaleBehaviour.firedImpaleOnly || !m_allowIgnite) return;
        Burn(igniteTime, killAccumulator, ParticleManager.ID.ignited);
    }

    /// <summary>The same for a breath that also bursts what doesn't burn.</summary>
    public void OnIgniteAll(float igniteTime, KillAccumulator killAccumulator, ParticleManager.ID particleId)
    {
        if (m_ignited) return;
        EndHorrorShock();
        if (m_theImpaleBehaviour == ImpaleBehaviour.firedImpaleOnly) return;
        // What can't burn bursts at once with no eater, so nobody is paid for it. The kill event
        // is only sent when a fire has really begun.
        if (!m_allowIgnite) OnBitten(null, KillStyle.instagibs, killAccumulator);
        else if (Burn(igniteTime, killAccumulator, particleId)) MissionEventManager.FireKillEvent(this);
    }

    bool Burn(float igniteTime, KillAccumulator? killAccumulator, ParticleManager.ID flames)
    {
        // Ice and fire exclude each other, so it thaws first. If the ice was deadly, the thaw
        // kills it here.
        OnFrozenTimeOut();
        if (isDying) return false;   // the thaw has killed it
        // A behaviour that refuses fire isn't told, yet the thing still burns and blows up.
        if (m_ai && m_ai.CanBeIgnited()) m_ai.OnIgnite(igniteTime, killAccumulator);
        m_ignited = true;
        var emitter = Add<AttachedParticleEmitter>();
        emitter.m_particlesToEmit = flames;
        // The random interval keeps several burning things from flaring in step.
        emitter.EmissionInterval = Rng.Range(1f, 1.5f);
        emitter.DistanceToSecondRatio = 4;
        WearEffect(ShaderManager.igniteMaterial);
        Delay(igniteTime, BlowUp);
        MissionEventManager.FireIgniteEdibleEvent(this);
        return true;
    }

    void BlowUp()
    {
        // The delay runs on regardless, so by now the fire may be out, the creature dead or the
        // run over.
        if (!m_ignited || isDying || !InGame) return;
        var dry = position.Y > GameLogic.WaterHeight;
        ParticleManager.EmitBatchedParticle(dry ? ParticleManager.ID.mineExplosion : ParticleManager.ID.bubbleExplosion, position);
        PlaySound(SoundPlayer.SoundEffect.sfx_explosion_short, Rng.Range(0.5f, 1f), Rng.Range(0.7f, 1.3f));
        // Set before the kill, because the payout counts the eat under this cause.
        CauseOfDeath = DeathCause.BlownUp;
        KillForPlayer(KillStyle.instagibs, showAt: position);
    }

    // Stone

    public void OnMedusaStun(float stunTime, bool killOnMedusaStun)
    {
        m_killOnMedusaStun = killOnMedusaStun;
        if (m_ai)
        {
            m_ai.OnMedusaStun(stunTime);
            // Without a behaviour nothing would report the end, so the flag stays off and only the
            // look changes.
            m_medusaStunned = true;
        }
        WearEffect(ShaderManager.rockMaterial);
    }

    public void OnMedusaStunTimeOut()
    {
        if (!m_medusaStunned) return;
        m_medusaStunned = false;
        // The stone look goes unless this call kills it. KillForPlayer is only asked when the
        // stone is deadly and the creature isn't dying yet.
        if (!m_killOnMedusaStun || isDying || !KillForPlayer(KillStyle.instakill)) ClearCustomMaterial();
    }

    // Vortex

    public void OnVortexStun(bool isVoidMouth)
    {
        EndHorrorShock();
        if (m_ai) m_ai.OnVortexStun();
        m_vortexStunned = true;
        // Read at the kill: NoteCause then books the death as VoidMouth.
        m_isVoidMouth = isVoidMouth;
        foreach (var collider in GetAllInChildren<Collider>()) collider.Object.Layer = GameLogic.layerIndexNonCollidingEnemy;
    }

    public void ResetVortexStun() => m_vortexStunned = false;

    // Poison

    /// <summary>Poison kills after some seconds. False when it has no effect.</summary>
    public bool OnPoisonEnemy()
    {
        // m_allowIgnite decides about poison too, and only objects on the fish layer can take it.
        if (m_isPoisoned || !m_allowIgnite || Object.Layer != GameLogic.layerIndexFish) return false;
        if (m_ai && (m_ai is AIMine || !m_ai.CanBeBitten())) return false;
        m_isPoisoned = true;
        // The stun lasts as long as the poison, so the victim can't act before it dies.
        OnHitStun(m_poisonedMaxTime, ParticleManager.ID.poisonCloud);
        TintEffect(PoisonColor, 0);
        return true;
    }

    /// <summary>The tint swells and fades ten times a second.</summary>
    void StepPoison()
    {
        m_poisonedTime += Clock.Delta;
        // Runs from 0 to 2 and starts again. At 0.05 seconds blink is 0.5 and the opacity 0.25, at
        // 0.1 it peaks at 0.5, and at 0.15 it is back to 0.25.
        var blink = m_poisonedTime / PoisonBlinkTime % 2;
        Tint(PoisonColor.Vector with { W = 0.5f * MathF.Min(blink, 2 - blink) });
        // The player's death ends the poison early, and then the victim lives.
        if (m_poisonedTime < m_poisonedMaxTime && !(GameLogic.ms_player && GameLogic.ms_player.isDead)) return;

        if (m_poisonedTime >= m_poisonedMaxTime)
        {
            CauseOfDeath = DeathCause.Poisoned;
            if (KillForPlayer(KillStyle.instakill)) return;
            // The bite was refused, so the cause goes back to its default and the poison is taken
            // off.
            CauseOfDeath = DeathCause.Eaten;
        }
        FinishPoison();
    }

    void FinishPoison()
    {
        m_isPoisoned = false;
        m_poisonedTime = 0;
        Tint(Vector4.Zero);
    }
}
