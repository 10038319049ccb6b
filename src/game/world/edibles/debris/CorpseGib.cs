/*
 * Carries one torn-off piece of a corpse from Detach until its time runs out. OnCreate holds the
 * body still, Detach gives it a velocity, frees it from its parent and starts the countdown, and
 * OnUpdate spins and fades it before giving it to the spawner manager. Without a fade material
 * from Detach, OnUpdate does nothing.
 */
namespace Brinefang;

/// <summary>A piece of a corpse: drifts away from the bite, spins, fades and is gone.</summary>
public class CorpseGib : Component
{
    Renderer? m_cachedRenderer;
    Body m_rigidbody = null!;
    FadeMaterial? m_fade;
    Vector3 m_rotAxis = Vector3.UnitY;
    float m_rotSpeed;        // degrees a second
    float m_floatingTimer;   // seconds left

    protected override void OnCreate()
    {
        m_cachedRenderer = Get<Renderer>();
        m_rigidbody = Object.GetOrAdd<Body>();
        m_rigidbody.Kinematic = true;
    }

    public void Detach(Corpse corpse, FadeMaterial fade, float floatingTime)
    {
        var speed = Rng.Range(0.3f, 1.1f);
        var drift = Rng.OnUnitSphere * 0.3f;
        if (corpse.attacker is var eater && eater)
        {
            // A quarter of the eater's velocity carries over: from a shark at 8 units a second the
            // piece gets 2, besides its own push away from the bite.
            var carried = eater.GetInParents<Body>() is { } body ? body.Velocity * 0.25f : Vector3.Zero;
            m_rigidbody.Velocity = carried + speed * (Maths.Normalized(Transform.Position - eater.Transform.Position) + drift);
        }
        else m_rigidbody.Velocity = speed * (Maths.Normalized(Transform.Position - corpse.position) + drift);

        Object.SetParent(null);
        m_rigidbody.Kinematic = false;
        m_fade = fade;
        m_floatingTimer = floatingTime;
        m_rotAxis = Rng.OnUnitSphere;
        m_rotSpeed = Rng.Range(0f, 200f);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_fade is null) return;
        Transform.Rotate(m_rotAxis, m_rotSpeed * Clock.Delta);
        // Pieces thrown out of the water fall back, while those below the surface float on.
        m_rigidbody.UseGravity = Transform.Position.Y > GameLogic.WaterHeight;
        m_floatingTimer -= Clock.Delta;
        if (m_floatingTimer <= 0) App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
        else if (m_floatingTimer <= 1 && m_cachedRenderer) m_fade.Show(m_cachedRenderer, m_floatingTimer);
    }
}
