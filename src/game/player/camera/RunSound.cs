namespace Brinefang;

/// <summary>The run is heard from the game camera: the sea below and above the water, the music, and jingles.</summary>
public sealed class RunSound : Component
{
    const float SilentHeight = 20;   // the waves are not heard from higher up

    /// <summary>The depth at which only the sound below the water is heard.</summary>
    public float m_underwaterSoundAttenuationDistance = 30;

    /// <summary>They take turns, a run each.</summary>
    public SoundClip[] m_songs = [];

    /// <summary>They hear the game when this one is switched off.</summary>
    public Camera[] otherCameras = [];

    SoundSource? m_underWaterAudioSource;
    SoundSource m_aboveWaterAudioSource = null!, m_musicAudioSource = null!;

    static Player Shark => GameLogic.ms_player;

    /// <summary>Jingles of the run are played on it.</summary>
    public SoundSource jingleSource { get; private set; } = null!;

    internal void Begin()
    {
        m_underWaterAudioSource = Get<SoundSource>();
        m_aboveWaterAudioSource = Add<SoundSource>();
        m_aboveWaterAudioSource.Volume = 0;
        m_musicAudioSource = Add<SoundSource>();
        jingleSource = Add<SoundSource>();
        StartMusic();
        if (GUIRoot.Instance) GUIRoot.Instance.EnableAudioListener = false;
    }

    internal void Tick()
    {
        if (!m_underWaterAudioSource || !App.ms_soundPlayer) return;
        SwitchAmbience(!App.paused && !VelkNativeBinding.IsIPodMusicPlaying());
        var below = MathF.Min(-Transform.Position.Y / m_underwaterSoundAttenuationDistance, 1);
        var near = Maths.InverseLerp(SilentHeight, 0, Object.Parent!.Transform.Position.Y);   // without the shaking
        var starving = Shark.healthPower < Shark.healthPowerMax * App.ms_sharkStats.healthThresholdStarving / 100;
        var loudness = starving ? 0.5f : 1;
        m_underWaterAudioSource.Volume = below * loudness;
        m_aboveWaterAudioSource.Volume = (1 - below) * near * loudness;
    }

    /// <summary>Once in a run; while the sound is muted, nothing starts.</summary>
    void StartMusic()
    {
        if (m_musicAudioSource.Clip is not null) return;
        Signals.PlayFrom(m_musicAudioSource, SoundPlayer.SoundEffect.sfx_Music);
        if (m_songs.Length == 0 || !m_musicAudioSource.IsPlaying) return;
        m_musicAudioSource.Clip = m_songs[Counters.m_GameLoopCount % m_songs.Length];
        m_musicAudioSource.Play();
    }

    void SwitchAmbience(bool on)
    {
        if (m_underWaterAudioSource!.IsPlaying == on) return;
        if (on)
        {
            Signals.PlayFrom(m_underWaterAudioSource, SoundPlayer.SoundEffect.sfx_UnderwaterAmbient);
            Signals.PlayFrom(m_aboveWaterAudioSource, SoundPlayer.SoundEffect.sfx_AboveWaterAmbient);
            StartMusic();
            return;
        }
        m_underWaterAudioSource.Stop();
        m_aboveWaterAudioSource.Stop();
    }

    protected override void OnDisable()
    {
        var gui = Layers.Named("GUI");
        foreach (var camera in otherCameras)
            if (camera && camera.Object.Layer == gui && !camera.Get<SoundListener>()) camera.Add<SoundListener>();
    }
}
