namespace Brinefang;

/// <summary>Removes its object when nothing can be seen of its effects any more.</summary>
public sealed class ParticleSystemDestroyer : Component
{
    public ParticleSystem[] ParticleSystems = [];

    protected override void OnUpdate()
    {
        foreach (var system in ParticleSystems)
            if (system && system.IsAlive()) return;
        Destroy(Object);
    }
}

/// <summary>Lets an effect follow the speed of a body.</summary>
public sealed class ParticleSystemEmissionRateController : Component
{
    public float emissionPerMeterPerSecond = 1;
    public Body? emissionRigidbody;

    ParticleSystem? m_cachedParticleSystem;

    protected override void OnStart() => m_cachedParticleSystem = Get<ParticleSystem>();

    protected override void OnUpdate()
    {
        if (emissionRigidbody && m_cachedParticleSystem)
            m_cachedParticleSystem.Rate = emissionRigidbody.Velocity.Length() * emissionPerMeterPerSecond;
    }
}
