namespace Brinefang;

/// <summary>A cloud that poisons the shark, and is gone when it has dispersed.</summary>
public sealed class InkController : Component
{
    /// <summary>Damage a second, and seconds.</summary>
    public float m_poisonRate = 5, m_poisonTime = 2.5f;
    public Color m_poisonTint = new(0.1f, 1, 0.1f);

    ParticleSystem ink = null!;

    protected override void OnCreate() => ink = Get<ParticleSystem>()!;

    protected override void OnUpdate()
    {
        if (!ink.IsAlive()) App.ms_spawnerManager.KillObject(Object, onlyCulled: false);   // its spawner hears of it
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player") GameLogic.ms_player.Ailments.OnPoisonTouch(m_poisonRate, m_poisonTime, m_poisonTint, Object);
    }
}
