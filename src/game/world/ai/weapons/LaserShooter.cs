namespace Brinefang;

/// <summary>A gun that fires bursts of laser bolts at the shark: stronger ones at larger sharks, and where nothing stands between.</summary>
public class LaserShooter : Component
{
    const float LongestLead = 1;   // seconds of the target's way

    const int Obstacles = GameLogic.layerBitsSolid | GameLogic.layerBitsPlayerGeometry;

    public sealed record ShotStats
    {
        public float m_boltBaseSpeed = 20, m_damage = 30;
        public int m_burstSize = 3;

        /// <summary>Shots a second within a burst; with 0 it never fires.</summary>
        public float m_burstRateOfFire = 10;

        /// <summary>Seconds from one burst to the next.</summary>
        public float m_burstDelay = 1;
    }

    /// <summary>A bolt leaves each of them with every shot.</summary>
    public List<Transform> m_shotPoints = [];
    public BulletSpawner? m_bulletSpawner;
    public ShotStats m_shotStatsReef = new(), m_shotStatsMako = new(), m_shotStatsHammerhead = new();
    public ShotStats m_shotStatsTiger = new(), m_shotStatsGreatWhite = new(), m_shotStatsMegalodon = new();
    public float m_attackRangeMax = 50;

    /// <summary>Seconds from the sound of its motors, when the shark comes near, to its first shot.</summary>
    public float m_warningTime;

    /// <summary>It aims from here.</summary>
    public Transform? m_transMuzzlePoint;
    public SoundPlayer.SoundEffect m_shootSfxID = SoundPlayer.SoundEffect.sfx_spaceLaser;

    protected ShotStats m_shotStats = null!;
    protected Vector3 m_directionToTarget;
    protected bool m_canAttackTarget = true;
    float m_shotTimer;
    int m_numBurstShotsDone;

    protected static Player player => GameLogic.ms_player;
    Vector3 Muzzle => m_transMuzzlePoint ? m_transMuzzlePoint.Position : Transform.Position;

    protected override void OnStart()
    {
        m_shotStats = ShotStrength.For(
            Edible.Tier, m_shotStatsReef, m_shotStatsMako, m_shotStatsHammerhead, m_shotStatsTiger, m_shotStatsGreatWhite, m_shotStatsMegalodon);
        m_shotTimer = m_warningTime;
    }

    protected override void OnUpdate()
    {
        if (!App.paused) UpdateStateActive();
    }

    protected virtual void UpdateStateActive()
    {
        LookForTarget();
        if (IsLoaded() && m_canAttackTarget && CollisionFree()) Shoot();
    }

    protected void LookForTarget()
    {
        var could = m_canAttackTarget;
        m_canAttackTarget = CalculateCanAttackTarget();
        if (could || !m_canAttackTarget || m_warningTime <= 0) return;
        m_shotTimer = MathF.Max(m_shotTimer, m_warningTime);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_LaserMove);
    }

    /// <summary>Nobody is shot by what he can't see. Its muzzle won't do for that: as it turns it would leave the picture and come back.</summary>
    protected virtual bool CalculateCanAttackTarget()
    {
        if (!player) return false;
        m_directionToTarget = player.position - Transform.Position;
        return m_directionToTarget.Length() <= m_attackRangeMax && player.Wounds.CanBeAttacked() && GameLogic.ms_gameCamera.View.IsOnScreen2D(Transform.Position);
    }

    protected bool IsLoaded()
    {
        m_shotTimer -= Clock.Delta;
        return m_shotTimer <= 0 && m_shotStats.m_burstRateOfFire > 0;
    }

    /// <summary>Ahead of the shark, by at most one second of its way.</summary>
    public Vector3 GetInterceptDirection()
    {
        var way = player.position - Muzzle;
        return Maths.Normalized(way + player.velocity * MathF.Min(way.Length() / m_shotStats.m_boltBaseSpeed, LongestLead));
    }

    /// <summary>Rocks and whatever else stands still block the view; what passes by doesn't.</summary>
    public bool CollisionFree()
    {
        if (!Physics.Ray(Transform.Position, GetInterceptDirection(), out var hit, m_attackRangeMax, Obstacles, triggers: false)) return true;
        var root = hit.Collider.Object.Root;
        return root == player.Object || root == Object.Root || (hit.Collider.Body is var body && body && body.Velocity != Vector3.Zero);
    }

    protected void Shoot()
    {
        FireBolt();
        m_numBurstShotsDone++;
        m_shotTimer = 1 / m_shotStats.m_burstRateOfFire;
        if (m_numBurstShotsDone < m_shotStats.m_burstSize) return;
        (m_shotTimer, m_numBurstShotsDone) = (m_shotStats.m_burstDelay, 0);
    }

    protected virtual void FireBolt()
    {
        if (!m_bulletSpawner) return;
        var direction = GetInterceptDirection();
        foreach (var point in m_shotPoints)
            EnemyLaserBolt.Fire(m_bulletSpawner, point.Position, direction * m_shotStats.m_boltBaseSpeed, m_shotStats.m_damage);
        Signals.PlayAt(Muzzle, m_shootSfxID);
    }
}
