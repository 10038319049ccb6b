/*
 * Shows one trail at the surface to suit the shark's horizontal speed, and bursts a splash with a
 * sound when its height crosses the water. The emitters are taken once at the start and stay
 * paused until the choice of wake falls on them. Each unpaused frame first settles the wake and
 * then the splash. Both carry state between frames: whether a trail has had its frame to move, and
 * how far the shark got from the surface since the last crossing.
 */
using static Brinefang.SharkType;

namespace Brinefang;

/// <summary>The wake and the splashes of the player's shark.</summary>
public partial class SplashManager : Component
{
    /// <summary>Horizontal speeds in units per second: from which a shark leaves a wake, and above which it is a larger one.</summary>
    readonly record struct Wake(float Min, float Medium, float Large);

    // Less far from the surface, and slower, a shark only skims it: it would splash ten times a second
    const float SkimDepth = 0.3f, SkimSpeed = 4;

    readonly Emitter?[] m_frothEmitters = new Emitter?[4];
    bool m_frothPauseDelay;
    float farthest;   // from the surface since it was crossed

    [PerSession] public static partial SplashManager? Instance { get; private set; }

    protected override void OnStart()
    {
        Instance = this;
        var shark = GameLogic.ms_player ? GameLogic.ms_player.Transform : null;
        for (var i = 0; i < m_frothEmitters.Length; i++)
        {
            // The three trail IDs must follow one another from small to large, because the index
            // here is also the size that ChooseWake returns.
            var size = i < 3 ? ParticleManager.ID.surfaceTrailSmall + i : ParticleManager.ID.surfaceFroth;
            var emitter = m_frothEmitters[i] = ParticleManager.SpawnAttached(size, shark, Emitter.InfiniteLife);
            if (emitter) emitter.Pause();
        }
    }

    protected override void OnUpdate()
    {
        if (App.paused || !GameLogic.ms_player) return;
        try { UpdatePlayer(GameLogic.ms_player); }
        catch (Exception e) { VelkLogger.LogError($"SplashManager.UpdatePlayer: {e}"); }
    }

    void UpdatePlayer(Player shark)
    {
        var wake = ChooseWake(shark);
        // Without a wake the delay starts over, so the next trail is again moved for one frame
        // before it shows.
        if (wake < 0) m_frothPauseDelay = false;
        for (var i = 0; i < m_frothEmitters.Length; i++)
        {
            var emitter = m_frothEmitters[i];
            if (!emitter) VelkLogger.LogError($"SplashManager.UpdatePlayer: m_frothEmitters[{i}] is null");
            else if (i == wake) ShowWake(emitter, shark.position);
            else emitter.Pause();
        }
        Splash(shark);
    }

    /// <summary>0 small to 2 large, -1 none.</summary>
    static int ChooseWake(Player shark)
    {
        // A reef shark within 1 unit of height 0 gets the small trail at a speed of 15 and the
        // medium one at 16, as the upper bounds themselves belong to the smaller size.
        var reach = shark.SharkType == alien ? 1.5f : 1;
        var speed = MathF.Abs(shark.velocity.X);
        var wake = WakeOf(App.ms_sharkStats.currentShark);
        if (MathF.Abs(shark.position.Y) > reach || speed < wake.Min) return -1;
        return speed > wake.Large ? 2 : speed > wake.Medium ? 1 : 0;
    }

    /// <summary>It moves one frame before it shows, so that it draws no line from where it was.</summary>
    void ShowWake(Emitter emitter, Vector3 shark)
    {
        emitter.Transform.Position = Afloat.OnTheWaves(shark);
        if (!emitter.isPaused) return;
        // The first frame only moves the paused emitter and sets the flag; the second switches it
        // on and clears the flag for the next change of size.
        if (m_frothPauseDelay)
        {
            emitter.Object.SetActive(true);
            emitter.UnPause();
        }
        m_frothPauseDelay = !m_frothPauseDelay;
    }

    void Splash(Player shark)
    {
        var (now, speed) = (shark.position.Y, MathF.Abs(shark.velocity.Y));
        // The height before is worked out from the velocity: at -0.05 with a speed of -6 and a
        // frame of 0.02 seconds it was 0.07, so water at 0 was crossed downwards.
        var before = now - shark.velocity.Y * Clock.Delta;
        var water = GameLogic.WaterHeight;
        // This must be read before the next line, which sets the distance back to 0 at a crossing.
        // Both limits have to hold: after straying only 0.2 units a shark is quiet at speed 3 but
        // splashes at 5.
        var skims = farthest < SkimDepth && speed < SkimSpeed;
        farthest = now > water == before > water ? MathF.Max(farthest, MathF.Abs(now - water)) : 0;
        if (skims) return;
        if (now < water && before > water)
            Splash(shark.position, SoundPlayer.SoundEffect.sfx_water_splash_01,
                speed > 20 ? ParticleManager.ID.splashLarge : speed > 15 ? ParticleManager.ID.splashMedium : ParticleManager.ID.splashSmall);
        else if (now > water && before < water)
            Splash(shark.position, SoundPlayer.SoundEffect.sfx_water_splash_breach_01,
                speed > 12 ? ParticleManager.ID.splashJumpMedium : ParticleManager.ID.splashJumpSmall);
    }

    static void Splash(Vector3 at, SoundPlayer.SoundEffect sound, ParticleManager.ID effect)
    {
        Signals.PlayAt(at, sound);
        ParticleManager.EmitBatchedParticle(effect, at with { Z = at.Z - 1 });
    }

    /// <summary>
    /// Trails change only above these speeds, so a last value of 100 keeps the large one for a
    /// shark that is faster than that.
    /// </summary>
    static Wake WakeOf(SharkType shark) => shark switch
    {
        reef => new(1, 15, 100),
        mako => new(1, 10, 100),
        hammerhead or hammerheadEvolved => new(1, 10, 20),
        tiger or horror or tigerEvolved or xenoEvolved or abyssharkEvolved => new(1, 8, 15),
        megalodon or alien or moby or dino or nessie or sharkjira or abysshark or kraken or luminite or sharkjiraEvolved or behemoth or viking =>
            new(2, 14, 24),
        cookieCutter => new(1, 14, 100),
        _ => new(1, 7, 12),
    };
}
