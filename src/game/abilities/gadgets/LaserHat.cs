/*
 * Keeps one prey as target, turns the barrel towards where that prey will be, and fires whenever
 * Burst says that a shot is due. The target is chosen anew after each full burst, or at the pace
 * of single shots while there is none. ShootingHat supplies the turning, the stats and the burst
 * clock; LaserBolt does the stunning and calls back for its sound.
 */
namespace Brinefang;

/// <summary>A turret that aims ahead of the nearest prey and stuns it with bursts of bolts.</summary>
public sealed class LaserHat : ShootingHat
{
    const float Reach = 50;          // units
    const float LongestFlight = 1;   // second that it aims ahead
    const float GlowFade = 10;       // a second
    const float Lowest = -25;        // degrees below the head's line

    public MeshRenderer? m_light;
    public ParticleSystem? m_laseFlash;
    public SoundSource? m_moveSound, m_stunSound;

    readonly PreySearch search = new();
    Body? target;
    float glow, moveSoundLock;

    protected override (float Low, float High) Sight => (Lowest, 180 - Lowest);

    protected override void OnUpdate()
    {
        if (App.paused) return;
        // On show the base class creates neither Stats nor Burst, so this must return before
        // either is used.
        if (IsOnShow)
        {
            LookAbout();
            return;
        }
        moveSoundLock = MathF.Max(moveSoundLock - Clock.Delta, 0);
        Glow(MathF.Max(glow - GlowFade * Clock.Delta, 0));
        Aim(target ? InterceptDirection(target) : Transform.Right);
        if (!Burst.IsDue()) return;
        if (!target)
        {
            ChooseTarget();
            // Spaces out the searches: at 10 shots a second one runs every 0.1 seconds, not every
            // frame.
            Burst.Wait();
            return;
        }
        FireBolt(target);
        if (Burst.Shot()) ChooseTarget();
    }

    void Glow(float value)
    {
        if (value == glow || !m_light) return;
        glow = value;
        Skin.Tint(m_light.Material.Values, Color.White, glow * 0.5f);
    }

    void ChooseTarget()
    {
        // Cleared first, so that a shark that may not fire also loses its old target.
        target = null;
        if (!Shark.Wounds.CanFireLaser() || !Shark.SharkCanMove) return;
        target = search.Nearest(Transform.Position, Reach, static prey => prey.Status.CanBeLaserStunned(hasToBeBigger: false))?.Get<Body>();
    }

    /// <summary>To where it will be when a bolt gets there.</summary>
    Vector3 InterceptDirection(Body prey)
    {
        // Prey 30 units away at bolt speed 20 would need 1.5 seconds; the cap makes that 1, so far
        // prey isn't led too much.
        var seconds = MathF.Min(Vector3.Distance(m_muzzle.Position, prey.Transform.Position) / Stats.m_boltBaseSpeed, LongestFlight);
        return Util.NormalizedXY(prey.Transform.Position + prey.Velocity * seconds - m_muzzle.Position);
    }

    /// <summary>Over the top to either side, but not through the head.</summary>
    void Aim(Vector3 way)
    {
        // Below 0.5 the barrel is more than 60 degrees off. The lock keeps the sound from starting
        // again within 2 seconds.
        if (Vector3.Dot(way, m_barrel.Right) < 0.5f && moveSoundLock == 0 && m_moveSound && !m_moveSound.IsPlaying)
        {
            Signals.PlayFrom(m_moveSound, SoundPlayer.SoundEffect.sfx_LaserMove);
            moveSoundLock = 2;
        }
        var wanted = MathF.Atan2(Vector3.Dot(way, Transform.Up), Vector3.Dot(way, Transform.Right)) * Maths.Degrees;
        // Angles below the head's line go to the limit on their own side: -40 becomes -25, and
        // -100 becomes 205.
        if (wanted < Lowest) wanted = wanted < -90 ? 180 - Lowest : Lowest;
        Turn(wanted);
    }

    void FireBolt(Body prey)
    {
        var way = InterceptDirection(prey);
        var bolt = App.ms_spawnerManager.Spawn(m_boltPrefab, null, m_muzzle.Position with { Z = 0 },
            Maths.AngleAxis(Util.ToAngleDegreesXY(way), Vector3.UnitZ));
        bolt.Get<LaserBolt>()!.Init(this, Stats.m_stunTime);
        // The shark's velocity counts by the cosine between it and the shot: at 60 degrees half is
        // added, sideways or backwards none.
        bolt.Get<Body>()!.Velocity = way * Stats.m_boltBaseSpeed + Shark.velocity * MathF.Max(Vector3.Dot(way, Maths.Normalized(Shark.velocity)), 0);
        if (m_laseFlash) m_laseFlash.Play();
        Glow(1);
        Signals.PlayFrom(m_shootSound, SoundPlayer.SoundEffect.sfx_LaserShoot);
    }

    public void AttemptPlayStunSound() => Signals.PlayFrom(m_stunSound, SoundPlayer.SoundEffect.sfx_LaserStun);
}
