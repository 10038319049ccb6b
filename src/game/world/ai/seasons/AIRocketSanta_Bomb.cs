/*
 * Lets a dropped bomb fall under gravity, adds the forces of the sea each frame, and splashes once
 * at the surface. Depth or time, whichever comes first, then enables the AutoDeleter, which has to
 * be on the object already.
 */
namespace Brinefang;

/// <summary>Falls, splashes, sinks and fades. What it does to the shark is up to what else it carries.</summary>
public sealed class AIRocketSanta_Bomb : Component
{
    const float LongestFall = 5;   // seconds until it fades where it is

    public float m_gravityScale = 1;
    public float m_buoyancy = 20, m_buoyancyMaxDepth = 20;
    public float m_fadeOutDepth = 5;

    Body body = null!;
    float m_killTimer;
    bool m_doneFallSplash;

    protected override void OnCreate()
    {
        body = Get<Body>()!;
        // Held still until the first update that isn't paused, which hands it over to gravity.
        body.Kinematic = true;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        (body.Kinematic, body.UseGravity) = (false, true);
        var at = Transform.Position;
        body.AddForce(SeaPhysics.Acceleration(at.Y, body.Velocity, m_buoyancy, m_buoyancyMaxDepth, m_gravityScale), ForceMode.Acceleration);
        // The flag keeps it to one splash, even if buoyancy lifts it out and it falls in again.
        if (at.Y < 0 && !m_doneFallSplash) Splash(at with { Y = GameLogic.WaterHeight });
        m_killTimer += Clock.Delta;
        if ((at.Y < -m_fadeOutDepth || m_killTimer >= LongestFall) && Get<AutoDeleter>() is { } deleter) deleter.Enabled = true;
    }

    void Splash(Vector3 at)
    {
        m_doneFallSplash = true;
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.splashMedium, at);
        Signals.PlayAt(at, SoundPlayer.SoundEffect.sfx_water_splash_01);
    }
}
