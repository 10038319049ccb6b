namespace Brinefang;

/// <summary>
/// The effects of a run, by preset. Pooled ones hang on something that moves until they are switched off; batched ones burst
/// once at a place.
/// </summary>
public partial class ParticleManager : Component
{
    const int SmallPool = 5;   // stays whole on weak devices

    readonly PresetInfo?[] m_presets = new PresetInfo?[(int)ID.numID];
    ParticleSystem? candy;

    /// <summary>Of the current run. Without one, nothing is shown.</summary>
    [PerSession] public static partial ParticleManager Instance { get; private set; }

    public static bool Present => Alive(Instance);

    protected override void OnCreate()
    {
        Instance = this;
        if (Content.Load<SceneObject>("Effects/Prefabs/PS_RixBatBit") is { } regional) m_batSmoke = regional;
        InitPresets();
        ParticleAtlas.Texture.PaintAhead();
        candy = RixApp.Instance.rixStarCandy.Instantiate().GetInChildren<ParticleSystem>();
    }

    /// <summary>Hangs a pooled effect on something. Null when none is free; it switches itself off when it has lost its parent.</summary>
    public static Emitter? SpawnAttached(ID fx, Transform? attachParent, float lifeTime)
    {
        var emitter = IsBlood(fx) || !Present ? null : Allocate(fx);
        if (!emitter) return null;
        if (attachParent)
        {
            emitter.Object.SetParent(attachParent.Object, keepWorldPose: false);
            emitter.Transform.LocalPosition = Vector3.Zero;
            emitter.Transform.LocalRotation = Quaternion.Identity;
            emitter.Transform.LocalScale = Vector3.One;
        }
        emitter.OnSpawn(lifeTime, requireParent: true);
        return emitter;
    }

    /// <summary>Bursts once at a place.</summary>
    public static void EmitBatchedParticle(ID particleSystemId, Vector3 pos, float scale = 1) =>
        EmitBatchedParticles(particleSystemId, new BatchedParticleManager.BurstParams(pos), scale);

    public static void EmitBatchedParticles(ID particleSystemId, BatchedParticleManager.BurstParams emitParams, float scale)
    {
        if (particleSystemId == ID.none || IsBlood(particleSystemId) || !Present) return;
        if (Preset(particleSystemId) is not { } preset) VelkLogger.LogError($"Trying to EmitBatchedParticles without a presetInfo! {particleSystemId}");
        else if (preset.particleBatcher is not { } batcher) VelkLogger.LogError($"Trying to emit particles without a batcher: {particleSystemId}");
        else batcher.Play(emitParams, scale);
    }

    public static void StopBatchedParticle(ID particleSystemId) => Preset(particleSystemId)?.particleBatcher?.Stop();

    public static void EmitMineExplosion(Vector3 pos, float scale = 1) =>
        EmitBatchedParticle(pos.Y > GameLogic.WaterHeight ? ID.mineExplosionNoBubbles : ID.mineExplosion, pos, scale);

    public static void EmitDustExplosion(Vector3 pos) => EmitBatchedParticle(ID.dustExplosion, pos);

    /// <summary>Pieces of flesh are never shown.</summary>
    public static void SpawnGibs(int numSpawn, Vector3 pos, float spawnRadius, float scale, bool checkBlood) { }

    /// <summary>People turn into stars.</summary>
    public void EmitHumanEatParticle(Vector3 pos)
    {
        if (!candy) return;
        candy.Transform.Position = pos;
        candy.Play();
    }

    /// <summary>Nor is blood, whatever the settings say.</summary>
    static bool IsBlood(ID id) => id is ID.bloodTrail or ID.bloodCloud;

    static PresetInfo? Preset(ID id) => Present && id is > ID.none and < ID.numID ? Instance.m_presets[(int)id] : null;

    public void InitPreset(ID id, SceneObject? template, int count, bool underWaterOnly, PlaybackType playbackType)
    {
        if (King._Instance && PlatformUtils.Instance.m_deviceType == PlatformUtils.DeviceType.low && count > SmallPool) count /= 2;
        var preset = m_presets[(int)id] = new PresetInfo(template, count, underWaterOnly);
        if (count == 0 || !template) return;
        if (playbackType == PlaybackType.Batched)
        {
            preset.particleBatcher = BatchedParticleManager.Instance.GetParticleBatcher(template);
            return;
        }
        preset.freeList = [];
        preset.Fill(id);
    }

    /// <summary>Takes a pooled effect, not yet switched on. Null when all are in use.</summary>
    public static Emitter? Allocate(ID id)
    {
        if (Preset(id) is not { } preset)
        {
            VelkLogger.LogError($"Missing PresetInfo for id: {id}");
            return null;
        }
        if (preset.freeList is not { } free) return null;
        if (free.Count == 0) preset.ReplaceOne(id);
        if (free.Count == 0) return null;
        var emitter = free[^1];
        free.RemoveAt(free.Count - 1);
        emitter.Object.SetActive(true);
        return emitter;
    }

    public void Free(ID id, Emitter emitter)
    {
        emitter.Object.SetParent(null);
        emitter.Object.SetActive(false);
        m_presets[(int)id]?.freeList?.Add(emitter);
    }

    public static void KillObject(Emitter emitter)
    {
        if (Present) Instance.Free(emitter.id, emitter);
    }

    /// <summary>It went with the thing it hung on, or while it was free.</summary>
    internal static void Forget(Emitter emitter)
    {
        if (Preset(emitter.id) is not { } preset) return;
        preset.existing--;
        preset.freeList?.Remove(emitter);
    }
}
