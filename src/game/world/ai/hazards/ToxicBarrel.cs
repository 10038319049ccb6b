/*
 * Runs a barrel through two states. While idle, it tests each frame whether a leaked particle
 * touches the shark's capsule, and if so does damage for that frame. Ignite stops the leak and
 * starts a short clock; Burn then calls Explode, which can also be called directly. Poison and
 * fire exclude each other, since OnUpdate follows only one of them.
 */
namespace Brinefang;

/// <summary>Leaks poison into the water. Fire sets it alight, and a moment later it explodes.</summary>
public sealed class ToxicBarrel : Component
{
    public enum EState { Idle, Ignited }

    /// <summary>
    /// Caps the distance tests in one frame; particles beyond it are not looked at.
    /// </summary>
    const int MostParticles = 100;
    const float PoisonousShare = 0.9f;   // of a particle's life

    public EState m_state;
    public float m_damagePerSecond = 1;

    /// <summary>A particle poisons from so far away.</summary>
    public float m_particleHitDistance = 0.2f;
    public ParticleSystem? m_particleSystemPrefab, m_igniteParticleSystemPrefab;
    public float m_maxIgnitedTime = 0.3f;   // seconds

    /// <summary>Carries a `MineExplosion`.</summary>
    public SceneObject? m_mineExplosionPrefab;
    public int m_pointsForBlowingUp = 500;

    ParticleSystem? leak;
    float m_ignitedTime;
    bool m_exploded;

    static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        Transform.Rotation = Maths.FromEuler(270, 0, 0);   // it leaks along its z axis
        if (m_particleSystemPrefab) leak = m_particleSystemPrefab.Instantiate(Object, Transform.Position, Transform.Rotation);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (m_state == EState.Ignited) Burn();
        else if (player && leak && player.CachedCollider is CapsuleCollider shark && Reaches(leak, shark)) Poison();
    }

    // The leak

    bool Reaches(ParticleSystem cloud, CapsuleCollider shark)
    {
        if (player.Ailments.poisonInvulnerabilityTimer > 0 || !player.Ailments.CanBePoisoned) return false;
        // The shark is a line from front to rear with a thickness; the particle's own range is
        // added to that.
        var reach = MathUtils.GetCapsuleColliderInfo2D(shark, out _, out var front, out var rear) + m_particleHitDistance;
        // The smaller count keeps the slice within the live particles when there are fewer than
        // the cap.
        foreach (var drop in cloud.Live[..Math.Min(cloud.Count, MostParticles)])
        {
            // A particle that lives 10 seconds is harmless from its ninth on.
            if (drop.Age >= drop.Life * PoisonousShare) continue;
            // Depth is dropped, so only the distance within the picture counts.
            var at = new Vector2(drop.Position.X, drop.Position.Y);
            if (Vector2.Distance(at, MathUtils.GetClosestPointOnLineSegment(front, rear, at)) < reach) return true;
        }
        return false;
    }

    /// <summary>
    /// Scaled by frame time, so the rate doesn't depend on the frame rate. One touching particle
    /// hurts as much as fifty, as Reaches stops at the first.
    /// </summary>
    void Poison() => player.Wounds.OnAttackDamage(m_damagePerSecond * Clock.Delta, Object, Player.DamageBlood.none, true);

    // Its end

    public void Ignite()
    {
        // Without a leak it can't be lit, so this also does nothing when no particle prefab was
        // set.
        if (m_state == EState.Ignited || !leak) return;
        m_state = EState.Ignited;
        leak.Stop();
        leak.Enabled = false;
        if (m_igniteParticleSystemPrefab) m_igniteParticleSystemPrefab.Instantiate(Object, Transform.Position);
    }

    void Burn()
    {
        m_ignitedTime += Clock.Delta;
        if (m_ignitedTime >= m_maxIgnitedTime) Explode(damagePlayer: false, killEdibles: true);
    }

    /// <summary>Only once, and always to the shark's credit.</summary>
    public void Explode(bool damagePlayer, bool killEdibles)
    {
        if (m_exploded) return;
        // Set before the blast, so that a call coming back from it ends at the guard above.
        m_exploded = true;
        player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_pointsForBlowingUp, 0, 0, 0, 0, 0);
        FloatingText.Points(m_pointsForBlowingUp, Transform.Position);
        FloatingText.Explosive(Localization.Get("IG_TEXTPULSE_SHARKJIRA_BARREL"), Transform.Position - 3 * Vector3.UnitY);
        MineExplosion.BlowUp(Object, m_mineExplosionPrefab, damagePlayer, killEdibles, Edible.DeathCause.BlownUp);
    }
}
