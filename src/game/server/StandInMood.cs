using System.Collections;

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
    /// <summary>In real time, also before the rest of the game is there.</summary>
    public static void After(float seconds, Action answer)
    {
        CoroutineUtils.StartCoroutine("Answer", Wait());

        IEnumerator Wait()
        {
            yield return Keel.Wait.RealSeconds(seconds);
            answer();
        }
    }

    /// <summary>What a script can say of the stand-in called `name`: `store-refuses`, `server-silent`...</summary>
    public static IReadOnlyDictionary<string, Action> Words(string name, Action<StandInMood> change) =>
        Enum.GetValues<StandInMood>().ToDictionary(mood => $"{name}-{mood}".ToLowerInvariant(), mood => (Action)(() => change(mood)));
}
