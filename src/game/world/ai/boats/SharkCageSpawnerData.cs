namespace Brinefang;

/// <summary>On a spawner of cage boats: how deep their cages hang, and how the last one was left.</summary>
public sealed class SharkCageSpawnerData : Component
{
    /// <summary>0 leaves it to the boat.</summary>
    public float m_overrideCageDepth;

    [NotAuthored] public float hitPoints;
    [NotAuthored] public SharkCage.SpawnType spawnType = SharkCage.SpawnType.none;

    public static void CheckOverrideCageDepth(SceneObject obj, ref float depth)
    {
        if (obj.Get<SpawnedObject>() is { spawner: var spawner } && spawner && spawner.Get<SharkCageSpawnerData>() is { m_overrideCageDepth: > 0 } data)
            depth = data.m_overrideCageDepth;
    }
}
