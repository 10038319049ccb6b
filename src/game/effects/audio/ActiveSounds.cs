using static Brinefang.SoundPlayer;

namespace Brinefang;

/// <summary>Remembers which sources play, so that they stop and go on with the run.</summary>
public sealed class ActiveSounds(SoundPlayer sounds)
{
    readonly record struct ActiveAudioSource(SoundSource m_audioSource, SoundEffect m_id);

    readonly List<ActiveAudioSource> m_activeAudioSources = [];

    public bool m_allPaused { get; private set; }

    public void Register(SoundInfo info, SoundEffect id, SoundSource source, bool sourceIsFromPool)
    {
        if (info.m_pauseProof || FindMatchingAudioSourceInActiveAudioRegister(source)) return;
        m_activeAudioSources.Add(new ActiveAudioSource(source, id));
        info.PlayingSource = sourceIsFromPool ? source : null;
    }

    public void PauseAll()
    {
        foreach (var (source, id) in m_activeAudioSources)
            if (source && sounds.Info(id) is { m_pauseProof: false }) source.Pause();
        m_allPaused = true;
    }

    /// <summary>While the output is muted, what was paused stays so for good; after a jingle the music still goes on.</summary>
    public void UnPauseAll()
    {
        if (sounds.IsSoundMuted)
        {
            if (m_activeAudioSources.Exists(active => sounds.Jingles.IsJingle(active.m_audioSource))) sounds.Jingles.EndJingle();
            ClearActiveAudioRegister();
        }
        foreach (var (source, _) in m_activeAudioSources)
            if (source) source.Resume();
        m_allPaused = false;
    }

    public void ClearActiveAudioRegister() => m_activeAudioSources.Clear();

    /// <summary>Its source may play something else in this frame.</summary>
    public void Forget(SoundSource source) => m_activeAudioSources.RemoveAll(active => active.m_audioSource == source);

    public void UpdateActiveAudioRegister()
    {
        for (var i = m_activeAudioSources.Count - 1; i >= 0; i--)
            if (m_activeAudioSources[i].m_audioSource is var source && (!source || !source.IsPlaying)) m_activeAudioSources.RemoveAt(i);
    }

    public bool FindMatchingAudioSourceInActiveAudioRegister(SoundSource source)
    {
        foreach (var active in m_activeAudioSources)
            if (active.m_audioSource == source) return true;
        return false;
    }
}
