namespace Brinefang;

public partial class ParticleManager
{
    const int SmallPool = 5;   // stays whole on weak devices

    sealed class PresetInfo(SceneObject? template, int count, bool underWaterOnly)
    {
        /// <summary>Last freed at the end. None for batched presets.</summary>
        public List<Emitter>? freeList;
        public BatchedParticleManager.ParticleBatcher? particleBatcher;

        /// <summary>Emitters that exist, in use or not; some go with the things they hang on.</summary>
        public int existing;

        public void Fill(ID id)
        {
            while (existing < count) freeList!.Add(Make(id));
        }

        Emitter Make(ID id)
        {
            var emitter = App.ms_spawnerManager.Spawn(template!, null, Vector3.Zero, Maths.FromEuler(180, 0, 0)).Add<Emitter>();
            emitter.Init(id, underWaterOnly);
            emitter.Object.SetActive(false);
            existing++;
            return emitter;
        }
    }

    readonly PresetInfo?[] m_presets = new PresetInfo?[(int)ID.numID];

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
        if (free.Count == 0) preset.Fill(id);   // replaces those that were destroyed in use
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
