namespace Brinefang;

/// <summary>How what stands in for the outside world behaves; for tests and scripts.</summary>
public enum StandInMood
{
    Well, Refuses, Silent,

    /// <summary>Answers after half a minute.</summary>
    Slow,

    /// <summary>Half an answer, and nonsense.</summary>
    Half, Nonsense,

    /// <summary>A purchase waits for somebody's approval.</summary>
    Pending,
}

public static class StandIns
{
    /// <summary>What a script can say: `store-refuses`, `server-silent`...</summary>
    public static IReadOnlyDictionary<string, Action> Tricks { get; } = Enum.GetValues<StandInMood>().SelectMany(static mood => new[]
    {
        KeyValuePair.Create($"store-{mood}".ToLowerInvariant(), () => { TestStore.Mood = mood; }),
        KeyValuePair.Create($"server-{mood}".ToLowerInvariant(), () => { LocalServer.Mood = mood; }),
    }).ToDictionary();
}
