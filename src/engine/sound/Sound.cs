using System.Numerics;

namespace Keel;

/// <summary>
/// The whole output. Sources keep their own time, one logic frame after the other, so the game hears the same on every
/// device. Those that matter most get one of the voices, which a <see cref="Mixer"/> turns into samples.
/// </summary>
public static class Sound
{
    /// <summary>How many sources sound at the same time.</summary>
    public const int MaxVoices = 40;

    /// <summary>Samples of one logic frame.</summary>
    public const int SamplesPerFrame = SoundClip.Rate / 60;

    static readonly List<SoundSource> playing = [];
    static float volume = 1;

    /// <summary>Of everything, from 0 to 1.</summary>
    public static float Volume { get => volume; set => volume = Math.Clamp(value, 0, 1); }

    /// <summary>Holds every source where it is.</summary>
    public static bool Paused { get; set; }

    internal static void Join(SoundSource source)
    {
        if (!playing.Contains(source)) playing.Add(source);
    }

    /// <summary>The end of a logic frame: what is heard until the next one.</summary>
    internal static void Step()
    {
        playing.RemoveAll(static source => !source.IsPlaying);
        foreach (var source in playing) source.Listen(volume);
        if (Paused)
            foreach (var source in playing) source.Silence();
        else GiveVoices();
        Voices.Publish();
        if (Paused) return;
        foreach (var source in playing) source.Advance();
    }

    /// <summary>The most important ones sound, then the loudest; silent ones need no voice.</summary>
    static void GiveVoices()
    {
        if (playing.Count > MaxVoices)
            playing.Sort(static (a, b) => a.Priority != b.Priority ? a.Priority.CompareTo(b.Priority)
                : a.Claim != b.Claim ? b.Claim.CompareTo(a.Claim) : a.order.CompareTo(b.order));
        var free = MaxVoices;
        foreach (var source in playing)   // first all that fall silent, so that their voices are free for others
            if (source.Loudness <= 0 || free-- <= 0) source.Silence();
        free = MaxVoices;
        foreach (var source in playing)
            if (source.Loudness > 0 && free-- > 0) source.Speak();
    }

    internal static void Reset()
    {
        playing.Clear();
        Voices.Reset();
        Studio.Open = false;
        volume = 1;
        Paused = false;
    }
}

/// <summary>Where positional sources are heard from. The one that was switched on last counts.</summary>
public sealed class SoundListener : Component
{
    static readonly List<SoundListener> listening = [];

    /// <summary>Null: positional sources are silent.</summary>
    public static SoundListener? Current => listening.Count > 0 ? listening[^1] : null;

    protected internal override void OnEnable() => listening.Add(this);
    protected internal override void OnDisable() => listening.Remove(this);

    /// <summary>How far a place is away, and how far to the right (-1 to 1).</summary>
    internal (float Distance, float Side) Hear(Vector3 place)
    {
        var way = place - Transform.Position;
        var distance = way.Length();
        return (distance, Vector3.Dot(way, Transform.Right) / MathF.Max(distance, 1));
    }
}
