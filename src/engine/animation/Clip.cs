namespace Keel;

public enum ClipWrap { Once, Loop, BackAndForth }

/// <summary>What a clip can move. The first ones are values of <see cref="Pose"/>, the others place and turn the object.</summary>
public enum Channel
{
    Height, Open, Bend, BendSideways, Raise, Swell, Stretch, Blink,

    /// <summary>Units, in the object's own space at rest.</summary>
    X, Y, Z,

    /// <summary>Degrees about the object's x, y and z axis: roll, half turns, nose up.</summary>
    Roll, Yaw, Tilt,
}

/// <summary>A movement with a name: values over time for a model and the parts below it.</summary>
public sealed class Clip
{
    public required string Name { get; init; }

    /// <summary>Seconds, at speed 1.</summary>
    public required float Length { get; init; }
    public ClipWrap Wrap { get; init; } = ClipWrap.Loop;

    /// <summary>Swimming waves, wing beats or steps in one run of the clip.</summary>
    public float Beats { get; init; }
    public Track[] Tracks { get; init; } = [];

    /// <summary>In the order of their times.</summary>
    public ClipEvent[] Events { get; init => field = [.. value.OrderBy(static one => one.Time)]; } = [];
}

/// <summary>Raised by <see cref="Animation.Passed"/> when its time is passed.</summary>
public sealed record ClipEvent(float Time, string Name, float Value = 0);

/// <summary>The clips of one kind of creature or thing, by name.</summary>
public sealed class ClipSet : Asset
{
    internal const int Channels = (int)Channel.Tilt + 1;

    public ClipSet(IEnumerable<Clip> clips, params string[] parts)
    {
        Clips = [.. clips];
        Parts = ["", .. parts];
        Places = new bool[Parts.Length];
        foreach (var clip in Clips)
            foreach (var track in clip.Tracks)
                if (track.Channel >= Channel.X) Places[track.Part] = true;
    }

    public Clip[] Clips { get; }

    /// <summary>Paths of the moved objects below the animated one, which is the first, with an empty path.</summary>
    internal string[] Parts { get; }

    /// <summary>For each part: some clip places or turns it. The others keep the place that code gives them.</summary>
    internal bool[] Places { get; }
}

/// <summary>One value over the time of a clip (0 to 1). Keys ease into each other.</summary>
public sealed class Track(Channel channel, (float Time, float Value)[] keys, int part = 0)
{
    public Channel Channel => channel;
    public int Part => part;

    /// <summary>Where the value goes among those of all parts.</summary>
    internal int Slot { get; } = part * ClipSet.Channels + (int)channel;

    public float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            var (from, to) = (keys[i - 1], keys[i]);
            var t = (time - from.Time) / (to.Time - from.Time);
            return from.Value + (to.Value - from.Value) * t * t * (3 - 2 * t);
        }
        return keys[^1].Value;
    }
}
