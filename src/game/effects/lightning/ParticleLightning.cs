namespace Brinefang;

/// <summary>A bolt of particles, stretched from a point to another one, with an effect where it strikes.</summary>
public sealed class ParticleLightning : Component
{
    const int StruckLayers = 0x48201;   // ground and everything that can be eaten

    /// <summary>Reaches one unit along its z axis, which lies along the x axis of this object.</summary>
    public ParticleSystem m_particle = null!;
    public ParticleSystem m_impact = null!;

    public Vector3 m_origin, m_target;

    public void Play()
    {
        if (m_particle.IsPlaying) return;
        var way = m_target - m_origin;
        Transform.Position = m_origin;
        m_particle.Transform.LocalScale = m_particle.Transform.LocalScale with { Z = way.Length() };
        Transform.Rotation = Maths.FromEuler(0, 0, MathF.Atan2(way.Y, way.X) * Maths.Degrees);
        m_particle.Play();

        m_impact.Transform.Position = Landing(way);
        m_impact.Play();
    }

    public void Stop()
    {
        m_particle.Stop();
        m_impact.Stop();
    }

    /// <summary>In the menu things may stand in the way; in a run each bolt reaches its prey.</summary>
    Vector3 Landing(Vector3 way) =>
        King._FlowManager is { State: FlowManager.EState.InFrontEnd } && Physics.Ray(Transform.Position, way, out var hit, way.Length(), StruckLayers)
            ? hit.Point : m_target;
}
