namespace Keel;

/// <summary>
/// A sound of known length at 44,100 samples a second. One from a recipe is worked out in the background when it is first
/// heard, and each start takes the next of its variants.
/// </summary>
public sealed class SoundClip : Asset
{
    public const int Rate = 44100;

    readonly Samples?[] kept;
    readonly WeakReference<Samples>? passing;
    readonly Func<int, Samples> make;
    int next;

    /// <summary>A finished sound; without a right side it has one channel.</summary>
    public SoundClip(float[] left, float[]? right = null) : this(left.Length, 1, _ => Samples.Of(left, right)) { }

    internal SoundClip(int frames, int variants, Func<int, Samples> make)
    {
        Frames = frames;
        this.make = make;
        kept = new Samples?[variants];
        if (Samples.IsLongFor(frames)) passing = new WeakReference<Samples>(null!);
    }

    /// <summary>Seconds.</summary>
    public float Length => Frames / (float)Rate;
    internal int Frames { get; }

    /// <summary>A loop goes on from here after its end: a song's first moments lack the echo of its last ones.</summary>
    internal int LoopStart { get; init; }

    /// <summary>Works out the first variant before it is needed, if anybody listens at all. The others follow as they are heard.</summary>
    internal void PrepareAhead()
    {
        if (Studio.Open && passing is null) Studio.Request(kept[0] ??= make(0), urgent: false);
    }

    internal Samples NextVariant()
    {
        if (passing is not null)
        {
            if (!passing.TryGetTarget(out var samples)) passing.SetTarget(samples = make(0));
            return samples;
        }
        var variant = next;
        next = (next + 1) % kept.Length;
        return kept[variant] ??= make(variant);
    }
}
