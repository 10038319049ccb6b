using System.Collections;

namespace Brinefang;

/// <summary>Makes a sound now and then, but not in the results, where time goes on.</summary>
public class PlayRandomSoundAtRandomTime : Component
{
    public SoundPlayer.SoundEffect[] audioClips = [];

    /// <summary>Seconds from the end of one sound to the next.</summary>
    public float m_minTimeToPlay = 3, m_maxTimeToPlay = 8;

    protected override void OnStart() => Run(PlayAgainAndAgain(GetAll<SoundSource>().LastOrDefault()));

    IEnumerator PlayAgainAndAgain(SoundSource? source)
    {
        while (true)
        {
            var wait = Util.RandRange(m_minTimeToPlay, m_maxTimeToPlay);
            if (source && !App.paused)
            {
                Signals.PlayFrom(source, VelkUtilities.Rand(audioClips));
                wait += source.Clip?.Length ?? 0;
            }
            yield return Wait.Seconds(wait);
        }
    }
}

/// <summary>Makes one of its sounds when it comes into the world. Voices give their place back when it goes.</summary>
public class PlayRandomSoundAtStart : Component
{
    public SoundPlayer.SoundEffect[] audioClips = [];

    SoundPlayer.SoundEffect m_currentSoundEffect = SoundPlayer.SoundEffect.sfx_Illegal;

    protected override void OnStart() =>
        m_currentSoundEffect = Signals.PlayFrom(Get<SoundSource>(), VelkUtilities.Rand(audioClips));

    protected override void OnDestroy()
    {
        if (App.ms_soundPlayer) App.ms_soundPlayer.Voices.RemoveTukkaVoice(m_currentSoundEffect);
    }
}

/// <summary>Makes a sound again and again, softer the farther the shark is away, and not in the results either.</summary>
public class PlaySfxRepeating : Component
{
    const float FadePerUnit = 0.05f;
    const float VolumeWithoutShark = 0.8f;

    public SoundPlayer.SoundEffect[] m_effects = [];

    /// <summary>Seconds to wait, over chance from 0 to 1.</summary>
    public Curve m_waitTimeRand = 1;

    protected override void OnStart() => Run(PlayAgainAndAgain());

    IEnumerator PlayAgainAndAgain()
    {
        yield return null;
        while (!App.ms_soundPlayer) yield return null;
        while (true)
        {
            var volume = Volume();
            if (volume > 0 && !App.paused)
                Signals.PlayAt(Transform.Position, VelkUtilities.Rand(m_effects), volume, Util.RandRange(0.95f, 1.05f));
            yield return Wait.Seconds(m_waitTimeRand.At(Util.Rand01()));
        }
    }

    float Volume() => GameLogic.ms_player
        ? Math.Clamp(1 - FadePerUnit * Vector3.Distance(Transform.Position, GameLogic.ms_player.position), 0, 1)
        : VolumeWithoutShark;
}

/// <summary>Makes a sound whenever it is switched on.</summary>
public class PlaySoundAtStart : Component
{
    public SoundPlayer.SoundEffect audioClip = SoundPlayer.SoundEffect.sfx_Illegal;

    protected override void OnEnable() => Signals.PlayFrom(Get<SoundSource>(), audioClip);
}
