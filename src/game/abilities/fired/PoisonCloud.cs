namespace Brinefang;

/// <summary>Hangs in the water for a while and poisons what swims into it.</summary>
public sealed class PoisonCloud : Component
{
    /// <summary>Seconds that it poisons, and until the last of it has faded.</summary>
    public float m_seconds = 5, m_fadeSeconds = 2;
    public ParticleSystem m_gas = null!;
    public Collider m_reach = null!;

    float time;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        time += Clock.Delta;
        if (time >= m_seconds && m_reach.Enabled)
        {
            m_reach.Enabled = false;
            m_gas.Stop();
        }
        if (time >= m_seconds + m_fadeSeconds) Destroy(Object);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.GetInParents<Edible>() is { isDying: false } prey) prey.Poison.OnPoisonEnemy();
    }
}
