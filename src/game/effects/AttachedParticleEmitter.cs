namespace Brinefang;

/// <summary>Leaves particles along its object's way.</summary>
[Pending("emits nothing")]
public partial class AttachedParticleEmitter : Component
{
    public ParticleManager.ID m_particlesToEmit = ParticleManager.ID.none;
    public bool m_underwaterOnly;

    /// <summary>Seconds from one to the next.</summary>
    public float EmissionInterval { get; set; }
    public float DistanceToSecondRatio { get; set; }
    public float EmissionRate { set => EmissionInterval = value > 0 ? 1 / value : 0; }

    /// <summary>Particles since someone last set this to 0.</summary>
    public int AmountEmitted { get; set; }
    public Vector3 ParticleWorldOffset { get; set; }
}
