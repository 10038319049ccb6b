namespace Keel;

/// <summary>The whole output: volume, pause, and the mixer that turns playing sources into samples.</summary>
public static partial class Sound
{
    internal static void Reset() { }
}

/// <summary>Samples at 44,100 a second.</summary>
public sealed class SoundClip : Asset
{
    public const int Rate = 44100;

    public required float[] Left { get; init; }

    /// <summary>The same array as the left one for a clip with one channel.</summary>
    public required float[] Right { get; init; }
    public float Length => Left.Length / (float)Rate;
}
