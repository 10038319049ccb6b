/*
 * Tracks four ailments of the shark in two ways. Ice and poison each hold one rate and one
 * remaining time, and a new touch replaces them only if it would do more damage. Fire and shocks
 * go to TimedStackingDamage components, under the attacker's name. FreezingDamage and PoisonDamage
 * count down by the frame's time and return the damage to their caller, while Tick deals that of
 * fire and shocks itself. Each of the three therefore belongs in a frame just once. Cure ends all
 * four ailments.
 */
namespace Brinefang;

/// <summary>Ice, poison, fire and shocks: what hurts for some time.</summary>
public sealed class Ailments : SharkPart
{
    /// <summary>
    /// Without it the shark still gets cold, but no block forms.
    /// </summary>
    public SceneObject? m_iceCubePrefab;
    public float m_poisonInvulnerabilityDuration = 5;
    public bool m_canBePoisoned = true;

    /// <summary>Neither cold nor poison reaches it.</summary>
    public bool m_isMachine;

    /// <summary>Factor on what the cold takes.</summary>
    public float m_coldSensitivity = 1;
    public bool m_isFireproof, m_isShockproof;

    /// <summary>
    /// Times are seconds left and rates are damage per second, so their product is the damage still
    /// to come.
    /// </summary>
    float m_icedTime, m_icedDamageRate, m_poisonTime, m_poisonDamageRate;
    SceneObject? m_iceCubeChild;
    TimedStackingDamage m_igniteStackingDamage = null!;
    AttachedParticleEmitter? m_ignitedEmitter;
    Emitter? m_shockedEmitter;

    public TimedStackingDamage ShockStackingDamage { get; private set; } = null!;
    /// <summary>
    /// Runs down in PoisonDamage, and only while no poison is active.
    /// </summary>
    public float poisonInvulnerabilityTimer { get; private set; }
    /// <summary>
    /// Only compared with zero here; whoever sets it must also count it down.
    /// </summary>
    public float FireImmunityTime { get; set; }

    /// <summary>A totem gave the fire immunity.</summary>
    public bool FireImmunityFromTotem { get; set; }
    public bool FireImmunitySpecial { get; set; }

    public bool CanBePoisoned => m_canBePoisoned;
    public bool IceImmunity => GameLogic.m_accessoryEffects.m_iceImmunity;
    public bool FireImmunityByTime => FireImmunityTime > 0;
    public bool FireImmunity =>
        GameLogic.m_accessoryEffects.m_fireImmunity || m_isFireproof || FireImmunityByTime || Shark.Shield.MoonShieldActive || FireImmunitySpecial;
    public bool ElectricityImmunity => GameLogic.m_accessoryEffects.m_electricityImmunity || Shark.Shield.MoonShieldActive;

    /// <summary>Seconds that are left of each.</summary>
    public float IcedTime => m_icedTime;
    public float PoisonTime => m_poisonTime;

    /// <summary>Cold limbs are slow, and ice is heavy.</summary>
    public float ColdSpeed => m_icedTime <= 0 ? 1 : m_iceCubeChild ? 0.25f : 0.5f;

    protected override void OnCreate()
    {
        m_igniteStackingDamage = Add<TimedStackingDamage>();
        ShockStackingDamage = Add<TimedStackingDamage>();
    }

    public bool IsBurning => m_igniteStackingDamage.IsUnderAttack;

    /// <summary>In a block of ice.</summary>
    public bool IsFrozen => m_iceCubeChild;

    /// <summary>False when it was refused. Of two freezes the one with more damage left holds.</summary>
    public bool OnIceTouch(float damageRate, float damageTime, Color damageTint, SceneObject? go, bool freezePlayer, string sender)
    {
        // The accessory stops only this sender; cold from others goes on to the checks below.
        if (IceImmunity && sender == "EnemySharkIce") return false;
        // God mode answers true, as if the touch had worked, but nothing is applied.
        if (Shark.IsGodMode) return true;
        if (Shark.Wounds.isInvincible || m_isMachine || Shark.Powers.canFreeze || Shark.GoldRush.IsGoldRushAndInvencible) return false;
        // Scaled before the comparison below, so that both sides are damage as this shark feels
        // it.
        damageRate *= m_coldSensitivity;

        // A hit of zero damage; the source is passed only if the shark was not cold already.
        Shark.Wounds.OnAttackDamage(0, m_icedTime > 0 ? null : go, Player.DamageBlood.none, true);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_IceFrozen);
        // With 4 a second for 3 more seconds, 12 is left: 5 for 2 seconds (10) changes nothing, 5
        // for 3 (15) replaces both values. They are never added, and a tie keeps the old ones.
        if (damageRate * damageTime > m_icedDamageRate * m_icedTime)
        {
            (m_icedTime, m_icedDamageRate) = (damageTime, damageRate);
            Shark.Skin.Tint(damageTint, 1);
        }
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.icicles, Shark.position);
        // Outside the comparison, so even a weaker touch can freeze; a block that is already there
        // is not doubled.
        if (freezePlayer && !m_iceCubeChild) FreezeSolid();
        return true;
    }

    void FreezeSolid()
    {
        if (!m_iceCubePrefab) return;
        m_iceCubeChild = m_iceCubePrefab.Instantiate();
        if (m_iceCubeChild.Get<IceCubeScaler>() is { } scaler) scaler.SetEncapsulatedObj(Object);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_IceFrozen);
    }

    /// <summary>
    /// Dropping the reference ends IsFrozen and lets a later freeze make a new block.
    /// </summary>
    void Thaw()
    {
        m_icedTime = 0;
        if (m_iceCubeChild && m_iceCubeChild.Get<IceCube>() is { } cube) cube.Crack();
        m_iceCubeChild = null;
    }

    /// <summary>What the cold takes in this frame.</summary>
    internal float FreezingDamage()
    {
        if (m_icedTime <= 0) return 0;
        // Thaw leaves the rate alone, which the next line needs: the last frame still counts in
        // full, even if less time was left.
        if (Util.SubClamp(ref m_icedTime, Clock.Delta, 0)) Thaw();
        return m_icedDamageRate * Clock.Delta;
    }

    /// <summary>False when it was refused, or cured by an antidote.</summary>
    public bool OnPoisonTouch(float damageRate, float damageTime, Color damageTint, SceneObject? go)
    {
        if (Shark.IsGodMode) return true;
        if (Shark.Wounds.isInvincible || Shark.GoldRush.IsGoldRushAndInvencible || m_isMachine || poisonInvulnerabilityTimer > 0) return false;
        // Asked last, so that no antidote is spent on poison that would be refused anyway.
        if (Shark.Supplies.TakeAntidote()) return false;
        MissionEventManager.FirePlayerPoisonedEvent();
        Shark.Wounds.OnAttackDamage(0, m_poisonTime > 0 ? null : go, Player.DamageBlood.none, true);
        // The same rule as for ice: the greater remaining damage wins, and a tie changes nothing.
        if (damageRate * damageTime > m_poisonDamageRate * m_poisonTime)
        {
            (m_poisonTime, m_poisonDamageRate) = (damageTime, damageRate);
            Shark.Skin.Tint(damageTint, 1);
        }
        return true;
    }

    /// <summary>
    /// Without `invincible`, protection that is already running stays as it is.
    /// </summary>
    public void StopPoisoning(bool invincible)
    {
        m_poisonTime = 0;
        if (invincible) poisonInvulnerabilityTimer = m_poisonInvulnerabilityDuration;
    }

    /// <summary>What the poison takes in this frame; without any, the protection of the last antidote runs out.</summary>
    internal float PoisonDamage()
    {
        if (m_poisonTime > 0)
        {
            m_poisonTime = MathF.Max(m_poisonTime - Clock.Delta, 0);
            return m_poisonDamageRate * Clock.Delta;
        }
        poisonInvulnerabilityTimer = MathF.Max(poisonInvulnerabilityTimer - Clock.Delta, 0);
        return 0;
    }

    public void TryIgniteForSeconds(string attacker, float damagePerSecond, float igniteTimeSeconds)
    {
        if (FireImmunity) Shark.Shield.FlashFireShield();
        // A gold rush refuses fire as well, but without the flash of the shield.
        if (FireImmunity || Shark.GoldRush.IsGoldRush) return;
        // Read before the attack is added, because the text and the emitter belong only to the
        // start of a fire.
        var wasBurning = IsBurning;
        m_igniteStackingDamage.AddAttack(attacker, damagePerSecond, igniteTimeSeconds);
        if (wasBurning) return;
        Signals.Show(Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_ATK_PYRO_3" : "IG_TEXTPULSE_ATK_PYRO_4"), Signals.Tone.danger);
        // The emitter stays for later fires; Tick turns its rate to 10 or 0.
        if (m_ignitedEmitter) return;
        m_ignitedEmitter = Add<AttachedParticleEmitter>();
        m_ignitedEmitter.m_particlesToEmit = ParticleManager.ID.ignited;
        m_ignitedEmitter.ParticleWorldOffset = new(0, 0, -3);
        m_ignitedEmitter.DistanceToSecondRatio = 15;
    }

    public void TryShockForSeconds(string attacker, float shockDamageRate, float shockDuration)
    {
        if (ElectricityImmunity) Shark.Shield.FlashMoonShield();
        // Only immunity flashes the shield; sharks that can shock or are shockproof refuse
        // silently.
        if (ElectricityImmunity || Shark.Powers.canShock || m_isShockproof) return;
        var wasShocked = ShockStackingDamage.IsUnderAttack;
        ShockStackingDamage.AddAttack(attacker, shockDamageRate, shockDuration);
        // Made once and kept. If none could be had, the next shock that starts afresh tries again.
        if (!wasShocked && !m_shockedEmitter) m_shockedEmitter = AttachSparks();
    }

    /// <summary>As large as the shark needs them.</summary>
    Emitter? AttachSparks()
    {
        // Attach returns it paused and without an end; Tick lets it run while a shock lasts.
        var emitter = Shark.Attach(ParticleManager.ID.laserStunBlue);
        if (!emitter) return null;
        // A model of 5 metres gets sparks of size 2.
        var size = App.ms_sharkStats.GetStats(Shark.SharkType).actualModelSizeMetres * 0.4f;
        foreach (var sparks in emitter.GetAllInChildren<ParticleSystem>(inactiveToo: true)) sparks.Size = new(size);
        return emitter;
    }

    /// <summary>Fire and shocks; the others are taken with the hunger.</summary>
    internal void Tick()
    {
        var burning = m_igniteStackingDamage.DamagePerSecond;
        if (m_ignitedEmitter) m_ignitedEmitter.EmissionRate = burning > 0 ? 10 : 0;
        if (burning > 0) Shark.Wounds.OnAttackDamage(burning * Clock.Delta, null, Player.DamageBlood.none, true);

        var shock = ShockStackingDamage.DamagePerSecond;
        if (m_shockedEmitter) m_shockedEmitter.SetPaused(shock <= 0);
        // Sparks show on every size, but only small sharks lose health. IsSmall relies on the
        // order of SharkType, so a type inserted there may change sides.
        if (shock > 0 && IsSmall) Shark.Wounds.OnAttackDamage(shock * Clock.Delta, null, Player.DamageBlood.none, true);
    }

    /// <summary>Shocks tickle the others.</summary>
    bool IsSmall => Shark.SharkType <= SharkType.greatWhite;

    /// <summary>
    /// Takes the poison protection away too, but leaves the fire immunities. Thaw cracks the block,
    /// and the next Tick quiets both emitters.
    /// </summary>
    internal void Cure()
    {
        m_poisonTime = poisonInvulnerabilityTimer = 0;
        Thaw();
        m_igniteStackingDamage.ClearAllAttacks();
        ShockStackingDamage.ClearAllAttacks();
    }
}
