namespace Brinefang;

/// <summary>Turns to where the shark will be, and fires spears at it in bursts.</summary>
public sealed class HarpoonGun : Component
{
    const float LooksAhead = 2;   // times the shark's velocity

    /// <summary>What turns, and what recoils.</summary>
    public string m_gunPivotName = "GunPivot", m_gunBarrelName = "GunBarrel";

    /// <summary>Degrees, centred on straight down, and how fast it turns.</summary>
    public float m_gunFOV = 140, m_gunRotSpeed = 150;
    public SceneObject? m_spearPrefab;
    public float m_seePlayerRange = 20, m_shootPlayerRange = 10;

    /// <summary>Shots a second within a burst; 0 for a gun that never fires.</summary>
    public float m_maxRateOfFire = 1;
    public int m_shotBurstSize = 3;
    public float m_shotBurstDelay = 2;   // seconds, on top of the time between two shots
    public float m_spearSpeed = 20, m_spearDamage = 25;
    public float m_gunRecoilDistance = 0.2f, m_gunRecoilTime = 0.5f;

    Transform pivot = null!, barrel = null!;
    float m_gunRot, m_gunDesiredRot, m_shotTimer, m_gunRecoilBlend, m_gunInitLocalX;
    int m_burstShotsDone;

    static Player player => GameLogic.ms_player;

    float SecondsBetweenShots => 1 / m_maxRateOfFire;

    protected override void OnStart()
    {
        (pivot, barrel) = (Object.Find(m_gunPivotName)!.Transform, Object.Find(m_gunBarrelName)!.Transform);
        m_gunInitLocalX = barrel.LocalPosition.X;
    }

    /// <summary>Called by its boat, while somebody serves it.</summary>
    internal void Tick()
    {
        var distance = Vector3.Distance(pivot.Position, player.position);
        var firing = m_burstShotsDone > 0;
        if (firing || distance <= m_seePlayerRange) Aim();
        m_shotTimer = MathF.Max(0, m_shotTimer - Clock.Delta);
        if (m_shotTimer == 0 && m_maxRateOfFire > 0 && (firing || distance <= m_shootPlayerRange)) Shoot();
        Turn();
    }

    void Aim()
    {
        var way = Util.GetInterceptDirectionXY(pivot.Position, m_spearSpeed, player.position, LooksAhead * player.velocity);
        var limit = m_gunFOV / 2;
        m_gunDesiredRot = Math.Clamp(Util.FixAnglePlusMinusDegrees(Util.ToAngleDegreesXY(way) + 90), -limit, limit);
    }

    void Turn()
    {
        m_gunRot = Util.MoveTowardsWithDamping(m_gunRot, m_gunDesiredRot, Clock.Delta * m_gunRotSpeed, 5, 0.125f);
        pivot.LocalRotation = Maths.AngleAxis(m_gunRot - 90, Vector3.UnitZ);
        barrel.LocalPosition = barrel.LocalPosition with { X = m_gunInitLocalX - m_gunRecoilDistance * m_gunRecoilBlend };
        m_gunRecoilBlend = MathF.Max(0, m_gunRecoilBlend - Clock.Delta / m_gunRecoilTime);
    }

    /// <summary>A burst is completed wherever the shark has gone.</summary>
    void Shoot()
    {
        var way = Maths.Normalized(pivot.Right with { Z = 0 });
        Spears.Fire(m_spearPrefab, pivot.Position with { Z = 0 }, way * m_spearSpeed, m_spearDamage);
        Signals.PlayAt(pivot.Position, SoundPlayer.SoundEffect.sfx_torpidolauch);
        m_gunRecoilBlend = 1;
        m_shotTimer = SecondsBetweenShots;
        if (++m_burstShotsDone < m_shotBurstSize) return;
        m_burstShotsDone = 0;
        m_shotTimer += m_shotBurstDelay;
    }
}
