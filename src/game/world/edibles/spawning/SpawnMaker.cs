/*
 * Makes the objects of one spawner in steps: Know reads the template and picks the model,
 * BeginBatch rolls one size for a whole batch, Make places a thing, and Finish gives it its wander
 * range and riders. Model and size are kept between calls, so the things of a batch share them.
 * BeginBatch must come before the first Make, as the size is 0 until then.
 */
namespace Brinefang;

/// <summary>Makes the things of a spawner as it wants them: their place, size, model, home range and riders.</summary>
sealed class SpawnMaker(Spawner spawner)
{
    float m_batchScale;
    AIGenericFishData? m_fishData;

    /// <summary>Which of its models a thing gets; -1 when it has only one.</summary>
    public int Variant { get; private set; } = -1;

    public void Know(SceneObject? template)
    {
        m_fishData = spawner.Get<AIGenericFishData>();
        if (template && template.GetInChildren<Variant>(inactiveToo: true) is { } models && models.m_variants.Length > 0)
            Variant = spawner.m_overrideVariant ? spawner.m_overrideVariantValue : Rng.Range(0, models.m_variants.Length);
    }

    public void BeginBatch() => m_batchScale = Rng.Range(spawner.m_scaleMin, spawner.m_scaleMax);

    public SceneObject Make(SceneObject template)
    {
        var aside = Util.RandInsideUnitCircle() * spawner.m_randomSpawnRadius;
        if (spawner.m_spawnAtFixedHeight) aside.Y = 0;
        var rotation = spawner.m_inheritTransform ? spawner.Transform.Rotation : Quaternion.Identity;
        var made = App.ms_spawnerManager.Spawn(template, spawner, spawner.Transform.Position + aside, rotation, m_batchScale, Variant);
        // Has to follow the spawn, since it overwrites the local scale that the new object came
        // with.
        if (spawner.m_inheritTransform) made.Transform.LocalScale = spawner.Transform.LocalScale;
        if (spawner.m_attachSpawnedObjectToParent) made.SetParent(spawner.Object.Parent);
        return made;
    }

    public void Finish(SceneObject made)
    {
        if (m_fishData && made.Get<AIGenericFish>() is { } fish)
            (fish.m_wanderRangeX, fish.m_wanderRangeY) = (m_fishData.m_moveRangeX, m_fishData.m_moveRangeY);
        if (!SettingConfigManager.Instance.generativepersonswitch) return;
        // Riders that are alive or dead get no new body; a dead one stays away until his state is
        // back to waiting.
        foreach (var component in spawner.Object.Components)
            if (component is AttachedChildSpawner { state: AttachedChildSpawner.State.waiting or AttachedChildSpawner.State.sleeping } rider)
                rider.SpawnOn(made, m_batchScale, Variant);
    }
}
