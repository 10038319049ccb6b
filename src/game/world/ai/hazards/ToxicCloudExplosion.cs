namespace Brinefang;

/// <summary>A cloud of the shark's that grows for some seconds and kills those of its species list that it reaches.</summary>
public sealed class ToxicCloudExplosion : Component
{
    public SphereCollider? m_collider;

    /// <summary>Grows with it, and stays until it has faded.</summary>
    public ParticleSystem? m_gas;

    /// <summary>Share of the full radius over the share of its life.</summary>
    public Curve m_speedCurve = 1;
    public float m_maxRadius = 10;
    public float m_expanseMaxTime = 4;   // seconds
    public TypeAttributes.Species[] m_enemySpecies =
    [
        TypeAttributes.Species.bird, TypeAttributes.Species.fish, TypeAttributes.Species.shark,
        TypeAttributes.Species.sharkInvader, TypeAttributes.Species.human,
    ];

    float m_expanseCurrentTime;

    protected override void OnStart()
    {
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_direv_toxicity);
    }

    protected override void OnUpdate()
    {
        m_expanseCurrentTime += Clock.Delta;
        var share = m_speedCurve.At(MathF.Min(m_expanseCurrentTime / m_expanseMaxTime, 1));
        if (m_collider) m_collider.Radius = m_maxRadius * share;
        if (m_gas) m_gas.Transform.LocalScale = new Vector3(share);
        if (m_expanseCurrentTime >= m_expanseMaxTime) Vanish();
    }

    void Vanish()
    {
        if (m_gas)
        {
            m_gas.Stop();
            m_gas.Object.SetParent(null);
        }
        Destroy(Object);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Get<Edible>() is { } edible && edible.TypeAttributes is { } attributes && attributes.OwnsToSpecies(m_enemySpecies))
            edible.KillForPlayer(Edible.KillStyle.instagibs, showAt: other.Transform.Position);
    }
}
