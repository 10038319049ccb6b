using System.Collections;

namespace Brinefang;

/// <summary>Flies with a trail in the air and with bubbles in the water, hurts the shark, and is gone at whatever it meets.</summary>
public sealed class Bullet : Component
{
    public float m_damageToDeal = 1;
    public float m_autoDestroyTime = 2;   // seconds
    public Player.DamageBlood m_damageBlood = Player.DamageBlood.small;
    public TrailRenderer? m_trailRenderer;
    public ParticleSystem? m_underWaterBubblesPrefab;

    readonly List<Collider> met = [];
    ParticleSystem? bubbles;

    static Player player => GameLogic.ms_player;

    protected override void OnCreate() => Delay(m_autoDestroyTime, Destroy);

    protected override void OnStart() => Run(Dive());

    IEnumerator Dive()
    {
        while (Transform.Position.Y > GameLogic.WaterHeight) yield return null;
        DetachTrailRenderer();
        EnableUnderWaterBubbles();
    }

    /// <summary>Its trigger meets no ground: the shark is safe behind a rock.</summary>
    protected override void OnUpdate()
    {
        Physics.OverlapSphere(Transform.Position, 0, met, GameLogic.layerBitDefault, triggers: false);
        if (met.Exists(static one => !one.Body)) Destroy();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player") Hit();
        Destroy();
    }

    void Hit()
    {
        if (player.Shield.ProjectileImmunity) player.Shield.FlashFireShield();
        else player.Wounds.OnAttackDamage(m_damageToDeal, Object, m_damageBlood, true);
    }

    public void Destroy()
    {
        DetachTrailRenderer();
        if (bubbles)
        {
            bubbles.Stop();
            bubbles.Object.SetParent(null);
            Destroy(bubbles.Object, bubbles.Lifetime.Y);
            bubbles = null;
        }
        Destroy(Object);
    }

    /// <summary>It stays in the air and fades there.</summary>
    public void DetachTrailRenderer()
    {
        if (!m_trailRenderer) return;
        m_trailRenderer.Object.SetParent(null);
        (m_trailRenderer.Emitting, m_trailRenderer.EndsWhenFaded) = (false, true);
        m_trailRenderer = null;
    }

    public void EnableUnderWaterBubbles()
    {
        if (m_underWaterBubblesPrefab) bubbles = m_underWaterBubblesPrefab.Instantiate(Object, Transform.Position);
    }
}
