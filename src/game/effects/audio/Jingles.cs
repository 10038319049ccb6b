/*
 * Tracks one jingle at a time and the background music it displaces. BeginJingle decides whether a
 * request may take over and pauses the music, but the caller starts the new source after a true
 * result. StopJingle only starts a fade; UpdateJingleDebounce carries it on until EndJingle stops
 * the source and resumes the music, which FadeMusicIn then brings up. Both of these updates have
 * to be called every frame for the fades to finish.
 */
using static Brinefang.SoundPlayer;

namespace Brinefang;

/// <summary>Short pieces of music that push the background music aside.</summary>
public sealed class Jingles
{
    const float MusicFadeIn = 1;   // seconds
    const float m_jingleDebounceThreshold = 2;   // seconds in which a stopped jingle fades out

    /// <summary>Plays the background music.</summary>
    public SoundSource? m_bgmSource;
    SoundSource? m_jingleSource;
    SoundEffect m_currentJingleID = SoundEffect.sfx_Illegal;
    /// <summary>
    /// Both count down in seconds, and zero means that no fade is running.
    /// </summary>
    float m_bgmFadeTime, m_jingleDebounceTimout;
    bool preJingleBGMPlayingState;

    public bool IsJingle(SoundSource source) => m_jingleSource && source == m_jingleSource;
    public bool IsJingling() => m_jingleSource && m_jingleSource.IsPlaying;

    /// <summary>False when the one that plays goes on.</summary>
    public bool BeginJingle(SoundEffect requested, SoundEffect jingle, SoundSource source)
    {
        var replaces = IsJingling();
        if (replaces)
        {
            if (m_currentJingleID == jingle)
            {
                // Asking again for the jingle that plays cancels its fade-out, so EndJingle is not
                // reached.
                m_jingleDebounceTimout = 0;
                return false;
            }
            // The rule looks at the id as it was asked for, while the comparison above uses the
            // one chosen from its group.
            if (!MayReplace(m_currentJingleID, requested)) return false;
            m_jingleSource!.Stop();
        }
        // When one jingle replaces another the music is already paused; without keepNote the note
        // would turn false and the music would not come back.
        PauseMusic(keepNote: replaces);
        (m_jingleSource, m_currentJingleID, m_jingleDebounceTimout) = (source, jingle, 0);
        return true;
    }

    static bool MayReplace(SoundEffect current, SoundEffect requested) => current switch
    {
        SoundEffect.sfx_GoldRushMusic => requested == SoundEffect.sfx_hyperspace_music,
        SoundEffect.sfx_ghoulRushMusic or SoundEffect.sfx_hyperspace_music => false,
        _ => true,
    };

    /// <summary>Notes whether it played, unless an earlier jingle already did.</summary>
    void PauseMusic(bool keepNote)
    {
        var playing = m_bgmSource && m_bgmSource.IsPlaying;
        preJingleBGMPlayingState = playing || (keepNote && preJingleBGMPlayingState);
        if (playing) m_bgmSource!.Pause();
    }

    /// <summary>Fades it out if it is the jingle that plays.</summary>
    public bool StopJingle(SoundSource source)
    {
        if (!IsJingle(source)) return false;
        m_jingleDebounceTimout = m_jingleDebounceThreshold;
        return true;
    }

    public void UpdateJingleDebounce()
    {
        if (m_jingleDebounceTimout <= 0) return;
        // With 0.5 of the 2 seconds left, the volume is 0.25.
        if (m_jingleSource) m_jingleSource.Volume = m_jingleDebounceTimout / m_jingleDebounceThreshold;
        m_jingleDebounceTimout -= Clock.Delta;
        if (m_jingleDebounceTimout <= 0) EndJingle();
    }

    public void EndJingle()
    {
        m_jingleDebounceTimout = 0;
        if (!m_jingleSource) return;
        ResumeMusic();
        m_jingleSource.Stop();
        (m_jingleSource, m_currentJingleID) = (null, SoundEffect.sfx_Illegal);
    }

    void ResumeMusic()
    {
        // Music that was not playing before the jingle stays silent after it.
        if (!m_bgmSource || m_bgmSource.IsPlaying || !preJingleBGMPlayingState) return;
        m_bgmFadeTime = MusicFadeIn;
        m_bgmSource.Volume = 0;
        m_bgmSource.Resume();
    }

    public void FadeMusicIn()
    {
        if (m_bgmFadeTime <= 0) return;
        m_bgmFadeTime = MathF.Max(0, m_bgmFadeTime - Clock.Delta);
        // This reaches from 0 to 1 because MusicFadeIn is 1 second: with 0.25 left, the volume is
        // 0.75.
        if (m_bgmSource) m_bgmSource.Volume = 1 - m_bgmFadeTime;
    }
}
