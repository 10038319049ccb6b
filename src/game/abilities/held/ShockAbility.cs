/*
 * Sends out shock pulses around its owner while the power is held. HeldPower calls Begin and End
 * at the switches and GoOn in each unpaused frame between them. GoOn limits its own rate, collects
 * colliders in a reused list, and gives each to ShockPlayer or ShockPrey, whose answers decide
 * whether the pulse is heard.
 */
namespace Brinefang;

/// <summary>Stuns everything around its shark, fifteen times a second.</summary>
public sealed class ShockAbility : HeldPower
{
    const float Interval = 1 / 15f;      // seconds
    const float StunSeconds = 3;
    const float EffectForRadius = 0.6f;  // size of a spark for each unit

    public float m_shockRadius = 2;

    /// <summary>For each two metres of the player's shark.</summary>
    public bool m_multiplyShockRadiusByPlayerSize;
    public SoundSource? m_sfx;
    public float m_playerShockTime = 10;       // seconds
    public float m_playerShockDamageRate = 8;  // a second

    readonly List<Collider> found = [];
    Emitter? m_particleSystemEmitter;
    ParticleSystem? m_particleSystem;
    float m_shockCooldown;

    /// <summary>
    /// With m_shockRadius 2, a shark of size 6 gets 2 * 6 / 2 = 6 units, and one of size 2 keeps
    /// the plain 2.
    /// </summary>
    float Radius => m_multiplyShockRadiusByPlayerSize ? m_shockRadius * App.ms_sharkStats.Current.sharkSize / 2 : m_shockRadius;

    public bool IsCurrentlyShocking() => IsOn;

    protected override void Begin()
    {
        // The emitter has infinite life and End only pauses it, so it is spawned at the first use
        // and resumed afterwards.
        if (m_particleSystemEmitter) m_particleSystemEmitter.UnPause();
        else
        {
            m_particleSystemEmitter = ParticleManager.SpawnAttached(ParticleManager.ID.laserStunBlueLarge, Transform, Emitter.InfiniteLife);
            m_particleSystem = m_particleSystemEmitter ? m_particleSystemEmitter.GetInChildren<ParticleSystem>() : null;
        }
        EnableVisualEffect(true);
    }

    protected override void GoOn()
    {
        // One pulse a frame at most, and missed ones aren't made up: at ten frames a second there
        // are ten pulses, not fifteen.
        if (Clock.Time < m_shockCooldown) return;
        m_shockCooldown = Clock.Time + Interval;
        var radius = Radius;
        if (m_particleSystem) m_particleSystem.Size = new(radius * EffectForRadius);
        Physics.OverlapSphere(Transform.Position, radius, found, m_attacksPlayer ? GameLogic.layerBitPlayer : GameLogic.layerBitsEdible);
        var hits = false;
        // The right side of |= runs even after a hit, so the first victim doesn't spare the
        // others.
        foreach (var collider in found) hits |= m_attacksPlayer ? ShockPlayer(collider) : ShockPrey(collider);
        if (hits) Signals.PlayFrom(m_sfx, SoundPlayer.SoundEffect.sfx_LaserStun);
    }

    bool ShockPlayer(Collider collider)
    {
        if (!collider.Object.GetInParents<Player>()) return false;
        // Read before the shock is applied, so the text appears only when the shock sets in and
        // not again with each pulse.
        var wasShocked = Shark.Ailments.ShockStackingDamage.IsUnderAttack;
        Shark.Ailments.TryShockForSeconds("EnemyHorrorShock", m_playerShockDamageRate, m_playerShockTime);
        if (!wasShocked && Shark.Ailments.ShockStackingDamage.IsUnderAttack)
            Signals.Show(Localization.Get(Util.RandBool() ? "IG_TEXTPULSE_ATK_ELECTRO_3" : "IG_TEXTPULSE_ATK_ELECTRO_4"), Signals.Tone.danger);
        return true;
    }

    static bool ShockPrey(Collider collider)
    {
        if (Util.GetRootPrefab(collider.Transform).Object.Get<Edible>() is not { } prey || !prey.Status.CanBeLaserStunned(false)) return false;
        prey.Status.OnLaserStun(StunSeconds, electricShark: true);
        return true;
    }

    protected override void End()
    {
        if (m_particleSystemEmitter) m_particleSystemEmitter.Pause();
        EnableVisualEffect(false);
    }
}
