namespace Brinefang;

/// <summary>Swings about and lets rockets off, which find their prey themselves.</summary>
public sealed class ProjectileLauncherHat : Component, IShownInMenu
{
    const float SwingRate = 500, Widest = 45;   // degrees a second, degrees

    public ShotStats[] m_shotStats = [new() { m_burstSize = 1 }];
    public Transform m_launcher = null!, m_muzzle = null!;
    public SceneObject m_boltPrefab = null!;
    public ParticleSystem? m_launchingFlush;
    public SoundSource? m_shootSound;

    ShotStats stats = null!;
    Burst burst = null!;
    float swingTime, wanted, angle;
    bool isOnShow;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        isOnShow = this.IsOnShow();
        if (isOnShow) return;
        stats = ShotStats.For(m_shotStats);
        burst = new(stats);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Swing();
        if (isOnShow || Shark.isDead || !burst.IsDue()) return;
        FireMissile();
        burst.Shot();
    }

    void Swing()
    {
        swingTime -= Clock.Delta;
        if (swingTime <= 0) (swingTime, wanted) = (Rng.Range(0.3f, 1f), Rng.Range(0f, Widest));
        angle = Maths.MoveTowards(angle, wanted, SwingRate * Clock.Delta);
        m_launcher.LocalRotation = Maths.AngleAxis(angle, Vector3.UnitZ);
    }

    void FireMissile()
    {
        var missile = App.ms_spawnerManager.Spawn(m_boltPrefab, null, m_muzzle.Position with { Z = 0 }, Quaternion.Identity);
        missile.Get<AIHommingProyectile>()!.Init(stats.m_boltBaseSpeed, Shark.Bite.bitePower);
        missile.Transform.Forward = Util.NormalizedXY(m_muzzle.Right);
        if (m_launchingFlush) m_launchingFlush.Play();
        Signals.PlayFrom(m_shootSound, SoundPlayer.SoundEffect.sfx_LaserShoot);
    }
}
