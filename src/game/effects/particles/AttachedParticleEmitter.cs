namespace Brinefang;

/// <summary>Leaves bursts along its object's way, spaced by distance and, where it stands still, by time.</summary>
public class AttachedParticleEmitter : Component
{
    /// <summary>Units. Nothing moves as far in a frame: it was put elsewhere, and no trail leads there.</summary>
    const float Jump = 15;

    public ParticleManager.ID m_particlesToEmit;
    public bool m_underwaterOnly;

    Vector3 m_previousEmitPosition;

    /// <summary>Seconds of movement or of time that are owed; below 0 while nothing is due.</summary>
    float m_emissionBacklog;

    public ParticleManager.ID ParticlesToEmit { get => m_particlesToEmit; set => m_particlesToEmit = value; }
    public bool UnderwaterOnly { get => m_underwaterOnly; set => m_underwaterOnly = value; }

    /// <summary>Seconds from one burst to the next; 0 switches the trail off.</summary>
    [Authored] public float EmissionInterval { get; set; }

    /// <summary>Seconds' worth of bursts since somebody last set this to 0.</summary>
    public float AmountEmitted { get; set; }

    /// <summary>Units of the way that count as one second.</summary>
    [Authored] public float DistanceToSecondRatio { get; set; } = 1;

    /// <summary>From the object to where the bursts are, in the world.</summary>
    [Authored] public Vector3 ParticleWorldOffset { get; set; } = new(0, 0, -1);

    /// <summary>Bursts a second. A trail that begins again leaves no line back to its old end.</summary>
    public float EmissionRate
    {
        set
        {
            if (value > 0 && EmissionInterval <= 0) m_previousEmitPosition = EmitPosition;
            EmissionInterval = value > 0 ? 1 / value : 0;
        }
    }

    Vector3 EmitPosition => Transform.Position + ParticleWorldOffset;

    protected override void OnStart() => m_previousEmitPosition = EmitPosition;

    protected override void OnUpdate()
    {
        if (EmissionInterval <= 0) return;
        var at = EmitPosition;
        if (Vector3.DistanceSquared(m_previousEmitPosition, at) > Jump * Jump) m_previousEmitPosition = at;
        m_emissionBacklog += MathF.Max(Vector3.Distance(m_previousEmitPosition, at) / DistanceToSecondRatio, Clock.Delta);
        if (m_emissionBacklog < 0) return;

        var bursts = (int)(m_emissionBacklog / EmissionInterval) + 1;
        m_emissionBacklog -= bursts * EmissionInterval;
        AmountEmitted += bursts * EmissionInterval;
        for (var i = 0; i < bursts; i++) Emit(Vector3.Lerp(m_previousEmitPosition, at, i / (float)bursts));
        m_previousEmitPosition = at;
    }

    void Emit(Vector3 at)
    {
        if (!m_underwaterOnly || at.Y < 0) ParticleManager.EmitBatchedParticle(m_particlesToEmit, at);
    }
}
