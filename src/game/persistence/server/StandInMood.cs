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

public static class StandInMoods
{
    /// <summary>What a script can say of the stand-in called `name`: `store-refuses`, `server-silent`...</summary>
    public static IReadOnlyDictionary<string, Action> Words(string name, Action<StandInMood> change) =>
        Enum.GetValues<StandInMood>().ToDictionary(mood => $"{name}-{mood}".ToLowerInvariant(), mood => (Action)(() => change(mood)));
}
