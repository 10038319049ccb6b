namespace Keel;

/// <summary>Plays clips, one at a time. An object may have several sources, told apart by their order.</summary>
public sealed class SoundSource : Component
{
    enum State { Stopped, Playing, Paused }

    const float SpeedOfSound = 340;   // units per second

    SoundClip? clip;
    float volume = 1, pitch = 1;
    State state;

    /// <summary>Held while it plays, so that long clips stay in memory for just that time.</summary>
    Samples? samples;

    /// <summary>In samples of the clip.</summary>
    double position;
    int voice = Voices.None;
    float left, right, bend = 1, lastDistance;

    /// <summary>Another clip ends the one that plays.</summary>
    [Authored]
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    /// <summary>From 0 to 1.</summary>
    [Authored] public float Volume { get => volume; set => volume = Math.Clamp(value, 0, 1); }

    /// <summary>2: twice as fast and an octave higher.</summary>
    [Authored] public float Pitch { get => pitch; set => pitch = Math.Clamp(value, 0, 8); }
    [Authored] public bool Loops { get; set; }

    /// <summary>When too many play, those with the highest numbers fall silent.</summary>
    [Authored] public int Priority { get; set; } = 128;
    [Authored] public bool PlaysOnStart { get; set; }

    /// <summary>Heard from its place, as the listener stands to it; else the same everywhere.</summary>
    [Authored] public bool Positional { get; set; }

    /// <summary>Full volume up to the first distance, then evenly down to silence at the second.</summary>
    [Authored] public float MinDistance { get; set; } = 1;
    [Authored] public float MaxDistance { get; set; } = 500;

    /// <summary>How much movement bends the pitch: 0 not at all, 1 as in nature.</summary>
    [Authored] public float Doppler { get; set; }

    /// <summary>False while paused and after the end.</summary>
    public bool IsPlaying => state == State.Playing;

    /// <summary>Seconds since the start of the clip; can be set while it plays or is paused.</summary>
    public float Time
    {
        get => (float)(position / SoundClip.Rate);
        set
        {
            position = Math.Max(0, value) * SoundClip.Rate;
            Silence();
        }
    }

    /// <summary>Starts the clip, anew if it plays or is paused.</summary>
    public void Play(float from = 0)
    {
        Stop();
        if (clip is null || !Running) return;
        samples = clip.NextVariant();
        position = Math.Max(0, from) * SoundClip.Rate;
        state = State.Playing;
        Sound.Join(this);
    }

    public void Pause()
    {
        if (state != State.Playing) return;
        state = State.Paused;
        Silence();
    }

    /// <summary>Goes on after a pause; does nothing otherwise.</summary>
    public void Resume()
    {
        if (state != State.Paused) return;
        state = State.Playing;
        Sound.Join(this);
    }

    public void Stop()
    {
        Silence();
        state = State.Stopped;
        samples = null;
        position = lastDistance = 0;
    }

    protected internal override void OnEnable()
    {
        if (PlaysOnStart) Play();
    }

    protected internal override void OnDisable() => Stop();

    /// <summary>Works out how it is heard now.</summary>
    internal void Listen(float overall)
    {
        left = right = volume * overall;
        bend = 1;
        if (!Positional) return;

        var listener = SoundListener.Current;
        if (!listener) { left = right = 0; return; }
        var (distance, side) = listener.Hear(Transform.Position);
        var near = MaxDistance > MinDistance ? Math.Clamp((MaxDistance - distance) / (MaxDistance - MinDistance), 0, 1) : distance <= MinDistance ? 1 : 0;
        left *= near * MathF.Sqrt(1 - side);
        right *= near * MathF.Sqrt(1 + side);
        if (Doppler > 0 && lastDistance > 0)
            bend = Math.Clamp(1 + (lastDistance - distance) / Clock.Step * Doppler / SpeedOfSound, 0.5f, 2);
        lastDistance = distance;
    }

    internal float Loudness => left + right;

    /// <summary>Among sources of one priority. Who sounds already has the better one, so that voices don't change hands all the time.</summary>
    internal float Claim => voice == Voices.None ? Loudness : Loudness * 1.25f;

    /// <summary>Takes a voice, or tells the one that it has what has changed.</summary>
    internal void Speak()
    {
        if (voice == Voices.None) voice = Voices.Start(samples!, position, Loops);
        Voices.Set(voice, left, right, pitch * bend, Loops);
    }

    /// <summary>Gives its voice back; its time may go on.</summary>
    internal void Silence()
    {
        if (voice != Voices.None) Voices.Stop(voice);
        voice = Voices.None;
    }

    /// <summary>One logic frame further in the clip.</summary>
    internal void Advance()
    {
        position += Sound.SamplesPerFrame * (double)pitch * bend;
        var (end, start) = (clip!.Frames, clip.LoopStart);
        if (position < end) return;
        if (Loops && end > start)
        {
            position = start + (position - end) % (end - start);
            return;
        }
        if (voice != Voices.None) Voices.LetEnd(voice);
        voice = Voices.None;
        Stop();
    }
}
