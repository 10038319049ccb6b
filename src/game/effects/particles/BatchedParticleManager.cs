/*
 * Serves bursts from one instance per template, which is moved, scaled and played anew for each
 * burst. GetParticleBatcher makes the instance on first request and keeps it in the map, so
 * presets with the same template share it.
 */
namespace Brinefang;

/// <summary>Keeps one object for each effect that comes in bursts, and moves it to wherever the next burst is.</summary>
public class BatchedParticleManager : MonoSingleton<BatchedParticleManager>
{
    const string MeshGibs = "GibsMeshEmitter";

    public sealed class ParticleBatcher(ParticleSystem m_emitter)
    {
        /// <summary>
        /// Taken once, because Play overwrites the emitter's scale; otherwise the factors of
        /// successive bursts would multiply up.
        /// </summary>
        readonly Vector3 m_scale = m_emitter.Transform.LocalScale;

        /// <summary>A size other than 0 stands for any scale.</summary>
        public void Play(BurstParams emitParams, float scale)
        {
            m_emitter.Transform.LocalScale = emitParams.startSize != 0 ? new Vector3(emitParams.startSize) : m_scale * scale;
            m_emitter.Transform.Position = emitParams.position;
            m_emitter.Play();
        }

        public void Stop() => m_emitter.Stop();
    }

    public readonly record struct BurstParams(Vector3 position, float startSize = 0);

    readonly Dictionary<SceneObject, ParticleBatcher> m_particleBatcherMap = [];

    public ParticleBatcher GetParticleBatcher(SceneObject template)
    {
        if (m_particleBatcherMap.TryGetValue(template, out var known)) return known;
        var made = template.Instantiate(Object);
        made.Name = $"ParticleBatcher({template.Name})";
        var emitter = made.Get<ParticleSystem>()!;
        emitter.Stop();
        // The setting is read only when the object is made. The batcher is returned and kept
        // either way.
        if (template.Name == MeshGibs && !SettingConfigManager.Instance.generativepersonswitch) made.SetActive(false);
        return m_particleBatcherMap[template] = new ParticleBatcher(emitter);
    }
}
