/*
 * Replaces the torpedo of AISub with a laser bolt whose damage is settled at the start, and blows
 * itself up when the player touches it.
 */
namespace Brinefang;

/// <summary>Fires laser bolts, stronger ones at larger sharks, and bursts at any touch of the shark.</summary>
public sealed class AIAlienSub : AISub
{
    public sealed record ShotStats
    {
        public float m_damage = 30;
    }

    public BulletSpawner? m_bulletSpawner;
    public ShotStats m_shotStatsReef = new(), m_shotStatsMako = new(), m_shotStatsHammerhead = new();
    public ShotStats m_shotStatsTiger = new(), m_shotStatsGreatWhite = new(), m_shotStatsMegalodon = new();

    /// <summary>
    /// Chosen once in OnStart by Edible.Tier, so FireTorpedo can't be called before that.
    /// </summary>
    ShotStats m_shotStats = null!;

    protected override void OnStart()
    {
        base.OnStart();
        m_shotStats = ShotStrength.For(
            Edible.Tier, m_shotStatsReef, m_shotStatsMako, m_shotStatsHammerhead, m_shotStatsTiger, m_shotStatsGreatWhite, m_shotStatsMegalodon);
    }

    protected override void FireTorpedo(Vector3 direction)
    {
        // Without a spawner the shot is simply left out.
        if (m_bulletSpawner) EnemyLaserBolt.Fire(m_bulletSpawner, muzzle.Position, direction * m_torpedoSpeed, m_shotStats.m_damage);
    }

    protected override void OnContactBegin(Contact contact)
    {
        // Contacts with anything but the player end here without effect.
        if (!IsPlayer(contact)) return;
        BlowUp(showGib: true);
        PlayImpact();
    }
}
