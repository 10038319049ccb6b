/*
 * Swings the barrel at random through LookAbout and fires a missile along it whenever Burst says
 * one is due, without choosing a target.
 */
namespace Brinefang;

/// <summary>Swings about and lets rockets off, which find their prey themselves.</summary>
public sealed class ProjectileLauncherHat : ShootingHat
{
    public ParticleSystem? m_launchingFlush;

    protected override (float Low, float High) Sight => (0, 45);

    protected override void OnUpdate()
    {
        if (App.paused) return;
        LookAbout();
        // IsOnShow must be tested before Burst, which is null on show. A dead shark's burst clock
        // stands still.
        if (IsOnShow || Shark.isDead || !Burst.IsDue()) return;
        FireMissile();
        // The result is ignored, as no target has to be chosen after a burst.
        Burst.Shot();
    }

    void FireMissile()
    {
        var missile = App.ms_spawnerManager.Spawn(m_boltPrefab, null, m_muzzle.Position with { Z = 0 }, Quaternion.Identity);
        missile.Get<AIHommingProyectile>()!.Init(Stats.m_boltBaseSpeed, Shark.Bite.bitePower);
        missile.Transform.Forward = Util.NormalizedXY(m_muzzle.Right);
        if (m_launchingFlush) m_launchingFlush.Play();
        Signals.PlayFrom(m_shootSound, SoundPlayer.SoundEffect.sfx_LaserShoot);
    }
}
