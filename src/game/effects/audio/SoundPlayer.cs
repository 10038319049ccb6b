namespace Brinefang;

/// <summary>
/// Plays every sound of the game from one authored table. It decides whether a request may be heard, remembers what plays so
/// that it can pause with the run, and lets a jingle push the music aside and bring it back.
/// </summary>
public partial class SoundPlayer : Component
{
    const float AudibleBeyondCamera = 50;   // units over which a sound fades beyond the camera's distance

    public Dictionary<SoundEffect, SoundInfo> m_sounds = [];

    /// <summary>Seconds between two pieces of chatter.</summary>
    public float m_chatterTimout = 5;

    readonly SoundInfo?[] soundInfos = new SoundInfo?[(int)SoundEffect.sfx_Num];
    bool m_IsSoundMuted;
    float m_chatterTimer;

    public SoundPlayer() => Active = new(this);

    public Jingles Jingles { get; } = new();
    public ActiveSounds Active { get; }
    public TukkaVoices Voices { get; } = new();

    /// <summary>Holds the whole output. It stays silent for requests too.</summary>
    public bool IsSoundMuted
    {
        get => m_IsSoundMuted;
        set
        {
            m_IsSoundMuted = value;
            Sound.Paused = value;
            Sound.Volume = value ? 0 : 1;
        }
    }

    protected override void OnCreate()
    {
        foreach (var (id, info) in m_sounds)
            if (!TukkaVoices.IsHumanScream(id)) soundInfos[(int)id] = info;
    }

    protected override void OnUpdate()
    {
        if (App.paused)
        {
            if (!Active.m_allPaused && King._FlowManager.State is FlowManager.EState.InGame or FlowManager.EState.ResultsScreen) Active.PauseAll();
            return;
        }
        if (Active.m_allPaused) Active.UnPauseAll();
        m_chatterTimer = MathF.Max(0, m_chatterTimer - Clock.Delta);
        Jingles.FadeMusicIn();
        Active.UpdateActiveAudioRegister();
        Jingles.UpdateJingleDebounce();
    }

    /// <summary>Plays on the caller's source; tells what started, or `sfx_Illegal` when nothing did.</summary>
    public SoundEffect PlaySoundEffectFromSource(SoundEffect sfx, SoundSource? source,
        bool overrideVals = false, float volume = 1, float pitch = 1, float time = 0) =>
        PlaySoundEffectFromSource(sfx, source, sourceIsFromPool: false, overrideVals, volume, pitch, time);

    public SoundEffect PlaySoundEffectFromSource(SoundEffect sfx, SoundSource? source,
        bool sourceIsFromPool, bool overrideVals, float volume, float pitch, float time)
    {
        if (Voices.HasTooManyVoices(sfx) || m_IsSoundMuted || !PlayStateWithRespectToIPodAudio(sfx)) return SoundEffect.sfx_Illegal;
        if (Info(sfx) is not { } requested) return SoundEffect.sfx_Illegal;

        var chosen = OneOfGroup(sfx, requested.m_randGroup);
        if (Info(chosen) is not { } info || !source) return SoundEffect.sfx_Illegal;
        if (Clock.ExactRealTime < requested.RestsUntil || !MayRestart(info, source, sourceIsFromPool)) return SoundEffect.sfx_Illegal;
        if (info.m_isChatter && m_chatterTimer > 0) return SoundEffect.sfx_Illegal;

        if (info.m_isBGM) Jingles.m_bgmSource = source;
        else Active.Register(info, chosen, source, sourceIsFromPool);
        if (info.m_isJingle && !Jingles.BeginJingle(sfx, chosen, source)) return SoundEffect.sfx_Illegal;

        source.Positional = !sourceIsFromPool && HasPlace(source);
        Start(info, source, overrideVals ? volume : info.m_volume, overrideVals ? pitch : 1, time);
        Voices.CountVoice(chosen, 1);
        if (info.m_isChatter) m_chatterTimer = m_chatterTimout;
        requested.RestsUntil = Clock.ExactRealTime + requested.m_rest;
        return chosen;
    }

    /// <summary>Plays once on a source of its own. It sounds the same wherever that is.</summary>
    public void PlaySoundEffectAtPos(SoundEffect sfx, Vector3 pos, bool overrideVals = false, float volume = 1, float pitch = 1)
    {
        if (Info(sfx) is not null) PlaySoundEffectAtPosVelk(sfx, pos, overrideVals, volume, pitch);
    }

    public void PlaySoundEffectAtPosVelk(SoundEffect sfx, Vector3 pos, bool overrideVals, float volume, float pitch)
    {
        if (m_IsSoundMuted || !PlayStateWithRespectToIPodAudio(sfx)) return;
        if (float.IsNaN(pos.X) || float.IsNaN(pos.Y))
        {
            VelkLogger.LogError($"Audio played at not-legit position. Audiofile ID{(int)sfx}");
            return;
        }
        if (AudioSlots.Instance.GetAudioSlot() is not { } slot) return;
        var started = PlaySoundEffectFromSource(sfx, slot.audio, sourceIsFromPool: true, overrideVals, volume, pitch, 0);
        if (Info(started) is not { } info) AudioSlots.Instance.FreeAudioSlot(slot);
        else AudioSlots.Instance.FreeAudioSlotAfterSeconds(slot, (info.m_audioClip?.Length ?? 0) + 0.5f, info.m_pauseProof);
    }

    /// <summary>At once; a jingle fades out.</summary>
    public void StopSoundEffect(SoundSource? source)
    {
        if (source && !Jingles.StopJingle(source)) source.Stop();
    }

    /// <summary>Music of another app is not disturbed by ours.</summary>
    public bool PlayStateWithRespectToIPodAudio(SoundEffect sfx) =>
        !VelkNativeBinding.IsIPodMusicPlaying() || Info(sfx) is not ({ m_isJingle: true } or { m_isBGM: true });

    internal SoundInfo? Info(SoundEffect sfx) => (uint)sfx < soundInfos.Length ? soundInfos[(int)sfx] : null;

    /// <summary>A group of 1 still means two sounds.</summary>
    static SoundEffect OneOfGroup(SoundEffect first, int group) =>
        group == 0 ? first : first + Util.RandRange(0, Math.Max(1, group - 1));

    bool MayRestart(SoundInfo info, SoundSource source, bool sourceIsFromPool)
    {
        if (!sourceIsFromPool) return info.m_retrigger || info.m_isJingle || !source.IsPlaying;
        if (!info.m_retrigger && info.PlayingSource is var earlier && earlier && earlier != source
            && earlier.Clip == info.m_audioClip)   // by now the source may play something else
        {
            earlier.Stop();
            Active.Forget(earlier);
            AudioSlots.Instance.FreeAudioSlot(earlier);
        }
        return true;
    }

    /// <summary>Boats, birds and people are heard from where they are; the camera's own sources sound the same everywhere.</summary>
    static bool HasPlace(SoundSource source) => GameLogic.ms_gameCamera && source.Object != GameLogic.ms_gameCamera.Object;

    static void Start(SoundInfo info, SoundSource source, float volume, float pitch, float time)
    {
        source.Clip = info.m_audioClip;
        source.Loops = info.m_loop;
        source.Volume = volume;
        source.Pitch = pitch;
        source.MinDistance = GameLogic.ms_gameCamera ? MathF.Abs(CameraView.positionZ) : 1;
        source.MaxDistance = source.MinDistance + AudibleBeyondCamera;
        source.Doppler = info.m_doppler;
        source.Priority = info.m_priority;
        source.Play(MathF.Max(0, time));
    }
}
