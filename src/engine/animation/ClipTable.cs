using System.Numerics;

namespace Keel;

/// <summary>The clips of a kind of creature as authored, by name.</summary>
public sealed class ClipTable : IRecipe<ClipSet>
{
    public Dictionary<string, ClipRecord> clips = [];

    public ClipSet Build()
    {
        var parts = clips.Values.SelectMany(clip => clip.parts.Keys).Distinct().ToArray();
        return new ClipSet(clips.Select(clip => clip.Value.Build(clip.Key, parts)), parts);
    }
}

/// <summary>One clip: values that it holds, and values that move through points of (seconds, value).</summary>
public sealed class ClipRecord
{
    public float seconds = 1;
    public ClipWrap wrap = ClipWrap.Loop;

    /// <summary>Swimming waves, wing beats or steps in one run.</summary>
    public float beats;
    public Dictionary<Channel, float> hold = [];
    public Dictionary<Channel, Vector2[]> move = [];

    /// <summary>The same for objects below the animated one, by their paths.</summary>
    public Dictionary<string, Dictionary<Channel, Vector2[]>> parts = [];
    public ClipEvent[] events = [];

    internal Clip Build(string name, string[] partNames)
    {
        var tracks = hold.Select(one => new Track(one.Key, [(0, one.Value)])).ToList();
        tracks.AddRange(move.Select(one => Moving(one.Key, one.Value, 0)));
        foreach (var (part, values) in parts)
            tracks.AddRange(values.Select(one => Moving(one.Key, one.Value, Array.IndexOf(partNames, part) + 1)));
        return new Clip { Name = name, Length = seconds, Wrap = wrap, Beats = beats, Tracks = [.. tracks], Events = events };

        static Track Moving(Channel channel, Vector2[] points, int part) =>
            new(channel, Array.ConvertAll(points, point => (point.X, point.Y)), part);
    }
}
