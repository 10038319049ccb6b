namespace Brinefang;

/// <summary>The emitters of one preset, or the batcher that bursts for all.</summary>
sealed class PresetInfo(SceneObject? template, int count, bool underWaterOnly)
{
    /// <summary>Last freed at the end. None for batched presets.</summary>
    public List<Emitter>? freeList;
    public BatchedParticleManager.ParticleBatcher? particleBatcher;

    /// <summary>Emitters that exist, in use or not; some go with the things they hang on.</summary>
    public int existing;

    public void Fill(ParticleManager.ID id)
    {
        while (existing < count) freeList!.Add(Make(id));
    }

    /// <summary>One of those that were destroyed in use: all at once would be felt.</summary>
    public void ReplaceOne(ParticleManager.ID id)
    {
        if (existing < count) freeList!.Add(Make(id));
    }

    Emitter Make(ParticleManager.ID id)
    {
        var emitter = App.ms_spawnerManager.Spawn(template!, null, Vector3.Zero, Maths.FromEuler(180, 0, 0)).Add<Emitter>();
        emitter.Init(id, underWaterOnly);
        emitter.Object.SetActive(false);
        existing++;
        return emitter;
    }
}
