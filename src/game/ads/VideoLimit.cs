using System.Globalization;

namespace Brinefang;

/// <summary>
/// How many videos of one currency the store still plays. At midnight the player gets all of them back, or each a day after it
/// was watched. `key` is the preference that remembers when that was.
/// </summary>
public sealed class VideoLimit(string key)
{
    public enum EResetMethod { DAILY, HOURS }

    public int m_maxAdsByInterval = 5;
    public EResetMethod m_resetMethod;

    /// <summary>By the device's clock, the oldest first.</summary>
    readonly List<DateTime> shownAt = [.. Read(key)];

    public int Left
    {
        get
        {
            for (var i = shownAt.Count - 1; i >= 0; i--)
                if (shownAt[i] > Clock.Now || FreeAgainAt(shownAt[i]) <= Clock.Now) shownAt.RemoveAt(i);   // a clock that was set back holds nothing up
            return Math.Max(0, m_maxAdsByInterval - shownAt.Count);
        }
    }

    public int SecondsToNext => shownAt.Count == 0 ? 0 : (int)(FreeAgainAt(shownAt[0]) - Clock.Now).TotalSeconds;

    DateTime FreeAgainAt(DateTime shown) => (m_resetMethod == EResetMethod.DAILY ? shown.Date : shown).AddDays(1);

    public void CountOne()
    {
        shownAt.Add(Clock.Now);
        if (shownAt.Count > m_maxAdsByInterval) shownAt.RemoveAt(0);
        Preferences.Set(key, string.Join(';', shownAt.Select(static shown => (long)(shown - DateTime.UnixEpoch).TotalSeconds)));
        Preferences.Save();
    }

    static IEnumerable<DateTime> Read(string key)
    {
        foreach (var seconds in Preferences.GetText(key).Split(';'))
            if (int.TryParse(seconds, NumberStyles.None, CultureInfo.InvariantCulture, out var shown)) yield return DateTime.UnixEpoch.AddSeconds(shown);
    }
}
