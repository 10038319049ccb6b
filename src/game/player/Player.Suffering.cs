/*
 * Handles the harm that lasts: touches and attacks start it, and per-frame methods turn it into
 * damage. Ice and poison each keep one time and rate, and a new touch replaces them only if it
 * would do more damage in total. Fire and shocks stack in TimedStackingDamage components, which
 * UpdateTimedStackingDamage reads. FreezingDamage and PoisonDamage also advance their timers, so
 * each should be called once a frame.
 */
namespace Brinefang;

// Ice, poison, fire and shocks: what hurts for some time.
public partial class Player
{
    public bool CanBePoisoned => m_canBePoisoned;
    public bool IceImmunity => GameLogic.m_accessoryEffects.m_iceImmunity;
    public bool FireImmunityByTime => FireImmunityTime > 0;
    /// <summary>
    /// Any one source is enough; the timed one holds while FireImmunityTime is above 0.
    /// </summary>
    public bool FireImmunity => GameLogic.m_accessoryEffects.m_fireImmunity || IsPyro || FireImmunityByTime || MoonShieldActive || FireImmunitySpecial;
    public bool ElectricityImmunity => GameLogic.m_accessoryEffects.m_electricityImmunity || MoonShieldActive;
    public bool BeachAndDeepWaterImmunity => GameLogic.m_accessoryEffects.m_deepAndBeachImmunity;

    /// <summary>False when it was refused. Of two freezes the one with more damage left holds.</summary>
    public bool OnIceTouch(float damageRate, float damageTime, Color damageTint, SceneObject? go, bool freezePlayer, string sender)
    {
        // The accessory protects against this one sender; ice from others goes on to the checks
        // below.
        if (IceImmunity && sender == "EnemySharkIce") return false;
        if (IsGodMode) return true;
        if (isInvincible || IsRobo || canFreeze || IsGoldRushAndInvencible) return false;
        if (IsPyro) damageRate *= 2;

        // Reports the hit with 0 damage, since FreezingDamage takes the real amount frame by
        // frame. The source object is passed only when the shark was not iced already.
        OnAttackDamage(0, m_icedTime > 0 ? null : go, DamageBlood.none, true);
        PlayHere(SoundPlayer.SoundEffect.sfx_IceFrozen);
        // Compares damage still to come. With 3 a second for 2 more seconds, 6 is left: a touch of
        // 4 for 1 second loses, one of 5 for 2 seconds wins with 10. For IsPyro the rate has been
        // doubled by now.
        if (damageRate * damageTime > m_icedDamageRate * m_icedTime)
        {
            (m_icedTime, m_icedDamageRate) = (damageTime, damageRate);
            Tint(damageTint, 1);
        }
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.icicles, position);
        if (freezePlayer && !m_iceCubeChild) FreezeSolid();
        return true;
    }

    void FreezeSolid()
    {
        if (!m_iceCubePrefab) return;
        m_iceCubeChild = m_iceCubePrefab.Instantiate();
        if (m_iceCubeChild.Get<IceCubeScaler>() is { } scaler) scaler.SetEncapsulatedObj(Object);
        PlayHere(SoundPlayer.SoundEffect.sfx_IceFrozen);
    }

    void Thaw()
    {
        m_icedTime = 0;
        // Cracks the cube before the reference is dropped; clearing it lets a later freeze make a
        // new one.
        if (m_iceCubeChild && m_iceCubeChild.Get<IceCube>() is { } cube) cube.Crack();
        m_iceCubeChild = null;
    }

    /// <summary>What the cold takes in this frame.</summary>
    float FreezingDamage()
    {
        if (m_icedTime <= 0) return 0;
        if (Util.SubClamp(ref m_icedTime, Clock.Delta, 0)) Thaw();
        // Charged for the whole frame even when the ice ends in it: a rate of 5 over 0.02 s takes
        // 0.1.
        return m_icedDamageRate * Clock.Delta;
    }

    /// <summary>False when it was refused, or cured by an antidote.</summary>
    public bool OnPoisonTouch(float damageRate, float damageTime, Color damageTint, SceneObject? go)
    {
        if (IsGodMode) return true;
        if (isInvincible || IsGoldRushAndInvencible || IsRobo || poisonInvulnerabilityTimer > 0) return false;
        // Comes after the refusals above, so a shark that is immune anyway does not use up an
        // antidote.
        if (m_itemAntidote is { m_quantity: > 0 })
        {
            TakeAntidote(m_itemAntidote);
            return false;
        }
        MissionEventManager.FirePlayerPoisonedEvent();
        OnAttackDamage(0, m_poisonTime > 0 ? null : go, DamageBlood.none, true);
        // The same rule as for ice: the larger product of rate and time holds, and the two never
        // add up.
        if (damageRate * damageTime > m_poisonDamageRate * m_poisonTime)
        {
            (m_poisonTime, m_poisonDamageRate) = (damageTime, damageRate);
            Tint(damageTint, 1);
        }
        return true;
    }

    public void StopPoisoning(bool invincible)
    {
        m_poisonTime = 0;
        // Without the flag the poison ends, but protection that is already running stays as it
        // was.
        if (invincible) poisonInvulnerabilityTimer = m_poisonInvulnerabilityDuration;
    }

    void TakeAntidote(Inventory.Item antidote)
    {
        // Lowered first, so the message shows what is left: with 3 in stock it says 2.
        antidote.m_quantity--;
        StopPoisoning(invincible: true);
        Show(Localization.Format("INGAME_USED_ANTIDOTE", antidote.m_quantity));
        VelkAnalytics.ReportConsumableUsed("Antidote");
        m_syringeVisibleTimer = 2;
        PlayHere(SoundPlayer.SoundEffect.sfx_AntidotePowerUp);
    }

    /// <summary>What the poison takes in this frame; without any, the protection of the last antidote runs out.</summary>
    float PoisonDamage()
    {
        if (m_poisonTime > 0)
        {
            m_poisonTime = MathF.Max(m_poisonTime - Clock.Delta, 0);
            return m_poisonDamageRate * Clock.Delta;
        }
        // Reached only without poison. An antidote sets the poison time to 0, so its protection
        // starts to run down at once.
        poisonInvulnerabilityTimer = MathF.Max(poisonInvulnerabilityTimer - Clock.Delta, 0);
        return 0;
    }

    /// <summary>The syringe sticks in the shark for a while, then shrinks away.</summary>
    void UpdateSyringe()
    {
        if (!m_objSyringe) return;
        // TakeAntidote only sets the timer; the hidden syringe is woken here at full size.
        if (m_syringeVisibleTimer > 0 && !m_objSyringe.ActiveSelf)
        {
            m_syringeScale = 1;
            m_objSyringe.SetActive(true);
            if (m_objSyringe.GetInChildren<Animation>() is { } show) show.Play(show.FirstClip);
        }
        if (!m_objSyringe.ActiveSelf) return;
        m_syringeVisibleTimer = MathF.Max(m_syringeVisibleTimer - Clock.Delta, 0);
        // After 2 seconds at full size the scale falls by 6 a second, so it is gone in about a
        // sixth of a second. At 0 the object is deactivated, ready for the next antidote.
        if (m_syringeVisibleTimer == 0) m_syringeScale = MathF.Max(m_syringeScale - 6 * Clock.Delta, 0);
        m_objSyringe.Transform.LocalScale = new(m_syringeScale);
        m_objSyringe.SetActive(m_syringeScale > 0);
    }

    public void TryIgniteForSeconds(string attacker, float damagePerSecond, float igniteTimeSeconds)
    {
        // Immunity shows the shield before the refusal, while a gold rush refuses without any
        // sign.
        if (FireImmunity) FlashFireShield();
        if (FireImmunity || IsGoldRush) return;
        // Read before AddAttack, which would otherwise make each attack look like a second one and
        // suppress the message.
        var wasBurning = m_igniteStackingDamage.IsUnderAttack;
        m_igniteStackingDamage.AddAttack(attacker, damagePerSecond, igniteTimeSeconds);
        if (wasBurning) return;
        Show(Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_ATK_PYRO_3" : "IG_TEXTPULSE_ATK_PYRO_4"), Tone.danger);
        // The emitter outlasts the fire, so a later ignition shows the message but adds no second
        // component.
        if (m_ignitedEmitter) return;
        m_ignitedEmitter = Add<AttachedParticleEmitter>();
        m_ignitedEmitter.m_particlesToEmit = ParticleManager.ID.ignited;
        m_ignitedEmitter.ParticleWorldOffset = new(0, 0, -3);
        m_ignitedEmitter.DistanceToSecondRatio = 15;
    }

    public void TryShockForSeconds(string attacker, float shockDamageRate, float shockDuration)
    {
        if (ElectricityImmunity) FlashMoonShield();
        // Immunity has flashed the shield above; the other exemptions refuse silently.
        if (ElectricityImmunity || canShock || IsXeno || SharkType == SharkType.horror) return;
        var wasShocked = ShockStackingDamage.IsUnderAttack;
        ShockStackingDamage.AddAttack(attacker, shockDamageRate, shockDuration);
        if (!wasShocked && !m_shockedEmitter) m_shockedEmitter = AttachSparks();
    }

    /// <summary>As large as the shark needs them.</summary>
    Emitter? AttachSparks()
    {
        var emitter = Attach(ParticleManager.ID.laserStunBlue, Transform);
        if (!emitter) return null;
        // A model 5 metres long gets sparks of size 2. The emitter comes paused from Attach and
        // waits for UpdateTimedStackingDamage to switch it on.
        var size = App.ms_sharkStats.GetStats(SharkType).actualModelSizeMetres * 0.4f;
        foreach (var sparks in emitter.GetAllInChildren<ParticleSystem>(inactiveToo: true)) sparks.Size = new(size);
        return emitter;
    }

    void UpdateTimedStackingDamage()
    {
        var burning = m_igniteStackingDamage.DamagePerSecond;
        if (m_ignitedEmitter) m_ignitedEmitter.EmissionRate = burning > 0 ? 10 : 0;
        if (burning > 0) OnAttackDamage(burning * Clock.Delta, null, DamageBlood.none, true);

        var shock = ShockStackingDamage.DamagePerSecond;
        if (m_shockedEmitter) Switch(m_shockedEmitter, shock > 0);
        // Relies on the order of the SharkType values: those up to greatWhite lose health, 0.2 in
        // a frame of 0.02 s at 10 a second. Larger ones still get the sparks and the slowdown in
        // GetSpeed.
        if (shock > 0 && IsSmall) OnAttackDamage(shock * Clock.Delta, null, DamageBlood.none, true);
    }

    /// <summary>Shocks tickle the others.</summary>
    bool IsSmall => SharkType <= SharkType.greatWhite;
}
