namespace Brinefang;

/// <summary>Holds some spikes and fires them one after the other at prey that comes near.</summary>
public sealed class SpikeThrower : Component
{
    const float Damage = 1000, SharksSpeeds = 1.5f;

    /// <summary>Seconds after each spike; a new set grows after the last one.</summary>
    public float[] m_coolDownTimes = [1, 2, 3];
    public SceneObject? m_projectilePrefab;
    public Transform[] m_projectilePosition = [];

    /// <summary>In lengths of the shark.</summary>
    public float m_reach = 2.5f;

    readonly PreySearch search = new();
    int m_projectileIndex;
    float m_coolDownTime;

    static Player Shark => GameLogic.ms_player;

    protected override void OnUpdate()
    {
        if (App.paused || !Shark || Shark.isDead) return;
        m_coolDownTime -= Clock.Delta;
        if (m_coolDownTime > 0) return;
        var reach = m_reach * App.ms_sharkStats.Current.sharkSize;
        if (search.Nearest(Shark.position, reach, static edible => edible.CanBeBitten()) is { } prey) Shoot(prey.Object);
    }

    void Shoot(SceneObject prey)
    {
        var holder = m_projectilePosition[m_projectileIndex];
        if (m_projectileIndex == 0)
            foreach (var one in m_projectilePosition) one.Object.SetActive(true);
        holder.Object.SetActive(false);
        var from = holder.Position with { Z = 0 };
        var spike = (AIAccurateProjectile)Shot.Make(m_projectilePrefab!, from, prey.Transform.Position);
        spike.m_projectileSpeed += Shark.Steering.baseSpeed * SharksSpeeds;
        spike.Init(from, prey, Damage, spawnedByPlayer: true);
        m_coolDownTime = m_coolDownTimes[m_projectileIndex];
        m_projectileIndex = (m_projectileIndex + 1) % m_projectilePosition.Length;
    }
}
