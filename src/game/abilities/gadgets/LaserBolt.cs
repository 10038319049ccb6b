/*
 * Sweeps a line from the bolt's last position to its present one each frame, and ends the bolt at
 * the first hit or after LongestFlight. LaserHat spawns it, hands over itself and the stun time
 * through Init, and sets its velocity; the hit calls back to the hat for the sound.
 */
namespace Brinefang;

/// <summary>Flies until it meets something, and stuns that.</summary>
public sealed class LaserBolt : Component
{
    const float LongestFlight = 4;   // seconds

    LaserHat? m_shooter;
    Vector3 m_lastPos;
    float m_stunTime, age;

    public void Init(LaserHat shooter, float stunTime) => (m_shooter, m_stunTime) = (shooter, stunTime);

    protected override void OnCreate() => m_lastPos = Transform.Position;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var from = m_lastPos with { Z = 0 };
        m_lastPos = Transform.Position;
        age += Clock.Delta;
        // The line covers the whole step, so a fast bolt can't skip a thin collider between two
        // frames.
        if (Physics.Line(from, m_lastPos with { Z = 0 }, out var hit, GameLogic.layerBitsLaserHit)) Hit(hit);
        else if (age > LongestFlight) App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }

    void Hit(RayHit hit)
    {
        var thing = Util.GetRootPrefab(hit.Collider.Transform).Object;
        if (thing.Get<Edible>() is { } edible && edible.Status.CanBeLaserStunned(hasToBeBigger: false))
            edible.Status.OnLaserStun(m_stunTime, electricShark: false);
        // The shift binds before the mask: layer 3 gives bit 8, which is then looked up among the
        // solid layers.
        var isSolid = (1 << thing.Layer & GameLogic.layerBitsSolid) != 0;
        ParticleManager.EmitBatchedParticle(isSolid ? ParticleManager.ID.laserHit : ParticleManager.ID.laserFlash, hit.Point);
        if (m_shooter) m_shooter.AttemptPlayStunSound();
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }
}
