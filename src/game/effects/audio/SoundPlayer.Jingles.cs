/*
 * Gives SoundPlayer its jingle state: the source and id of the current jingle, the music source,
 * and a note of whether that music was playing. BeginJingle pauses the music and records the new
 * jingle without starting it, and EndJingle reverses this. Two timers, advanced by
 * UpdateJingleDebounce and FadeMusicIn, shape the volume of the jingle going out and of the music
 * coming back.
 */
namespace Brinefang;

// Short pieces of music that push the background music aside.
public partial class SoundPlayer
{
    const float MusicFadeIn = 1;   // seconds

    /// <summary>Seconds in which a stopped jingle fades out.</summary>
    public float m_jingleDebounceThreshold = 2;

    SoundSource? m_bgmSource, m_jingleSource;
    SoundEffect m_currentJingleID = SoundEffect.sfx_Illegal;
    float m_bgmFadeTime, m_jingleDebounceTimout;
    bool preJingleBGMPlayingState;

    public bool IsJingling() => m_jingleSource && m_jingleSource.IsPlaying;

    /// <summary>False when the one that plays goes on.</summary>
    bool BeginJingle(SoundEffect requested, SoundEffect jingle, SoundSource source)
    {
        // A jingle that ran out by itself counts as not playing, so any request may follow it
        // without asking MayReplace.
        var replaces = IsJingling();
        if (replaces)
        {
            if (m_currentJingleID == jingle)
            {
                m_jingleDebounceTimout = 0;
                return false;
            }
            if (!MayReplace(m_currentJingleID, requested)) return false;
            // The old source has to stop here, because its reference is overwritten below and
            // EndJingle could no longer reach it.
            m_jingleSource!.Stop();
        }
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
        // Playing music sets the note; otherwise an older note survives only while a jingle is
        // being replaced, so it cannot leak into a later, separate jingle.
        preJingleBGMPlayingState = playing || (keepNote && preJingleBGMPlayingState);
        if (playing) m_bgmSource!.Pause();
    }

    public void UpdateJingleDebounce()
    {
        if (m_jingleDebounceTimout <= 0) return;
        // The volume is the share of the fade time that is left: 1.5 of 2 seconds gives 0.75.
        if (m_jingleSource) m_jingleSource.Volume = m_jingleDebounceTimout / m_jingleDebounceThreshold;
        m_jingleDebounceTimout -= Clock.Delta;
        if (m_jingleDebounceTimout <= 0) EndJingle();
    }

    void EndJingle()
    {
        m_jingleDebounceTimout = 0;
        // Without a jingle there is nothing to undo, so a repeated call leaves the music alone.
        if (!m_jingleSource) return;
        ResumeMusic();
        m_jingleSource.Stop();
        (m_jingleSource, m_currentJingleID) = (null, SoundEffect.sfx_Illegal);
    }

    void ResumeMusic()
    {
        if (!m_bgmSource || m_bgmSource.IsPlaying || !preJingleBGMPlayingState) return;
        m_bgmFadeTime = MusicFadeIn;
        // Silence comes before Resume, so that the music is not heard at its old volume until
        // FadeMusicIn first runs.
        m_bgmSource.Volume = 0;
        m_bgmSource.Resume();
    }

    void FadeMusicIn()
    {
        if (m_bgmFadeTime <= 0) return;
        m_bgmFadeTime = MathF.Max(0, m_bgmFadeTime - Clock.Delta);
        if (m_bgmSource) m_bgmSource.Volume = 1 - m_bgmFadeTime;
    }
}
