namespace Brinefang;

/// <summary>Says how many rams its trash boss bears.</summary>
public sealed class TrashBossSpawner : Spawner
{
    public int m_bossHitsToKill = 5;

    protected override void InitSpawnedObject(SceneObject spawned)
    {
        if (spawned.Get<AITrashBoss>() is { } boss) boss.m_hitsToKillIt = m_bossHitsToKill;
    }
}
