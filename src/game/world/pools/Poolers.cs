/*
 * Holds the pools of a run in one place, and gives the sound pool its way of making objects. The
 * PrefabTimedMonoPoolers set their own functions and work from a prefab, but the sound pool is a
 * plain MonoPooler, so OnCreate must supply both functions before the first sound is asked of it.
 */
namespace Brinefang;

/// <summary>The pools of a run: bolts, meteors and single sounds.</summary>
public class Poolers : MonoSingleton<Poolers>
{
    public PrefabTimedMonoPooler? m_enemyLaserPooler;
    public PrefabTimedMonoPooler? m_meteorPooler;
    public PrefabTimedMonoPooler? m_volcanoMeteorPooler;
    public PrefabTimedMonoPooler? m_behemothMeteorPooler;
    public MonoPooler? m_soundPlayerAudioSourcePooler;

    public PrefabTimedMonoPooler EnemyLaserPooler => m_enemyLaserPooler!;
    public PrefabTimedMonoPooler MeteorPooler => m_meteorPooler!;
    public PrefabTimedMonoPooler VolcanoMeteorPooler => m_volcanoMeteorPooler!;
    public PrefabTimedMonoPooler BehemothMeteorPooler => m_behemothMeteorPooler!;
    public MonoPooler SoundPlayerAudioSourcePooler => m_soundPlayerAudioSourcePooler!;

    /// <summary>The pools keep their objects between runs.</summary>
    public void ClearPools() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!m_soundPlayerAudioSourcePooler) return;
        m_soundPlayerAudioSourcePooler.CreateFunc = MakeSoundSource;
        // Takes the whole object, its SoundSource included, and passes over one that is already
        // gone.
        m_soundPlayerAudioSourcePooler.DestroyFunc = pooled => { if (pooled) Destroy(pooled.Object); };
    }

    static PooledObject MakeSoundSource()
    {
        var made = new SceneObject("Pooled one shot audio");
        made.Add<SoundSource>();
        return made.Add<PooledObject>();
    }
}
