using System.Globalization;

namespace Brinefang;

/// <summary>How many videos of one currency the store still plays: some a day, or some within 24 hours.</summary>
public sealed class VideoLimit(string currency)
{
    public const int m_maxAdsByInterval = 5;

    string Key => currency + "AdsShownAt";

    /// <summary>By the device's clock, the oldest first.</summary>
    readonly List<DateTime> shownAt = [.. Read(currency + "AdsShownAt")];

    /// <summary>Otherwise the player gets all of them back at midnight.</summary>
    public bool ByHours { get; set; }

    public int Left
    {
        get
        {
            while (shownAt.Count > 0 && FreeAgainAt(shownAt[0]) <= Clock.Now) shownAt.RemoveAt(0);
            return Math.Max(0, m_maxAdsByInterval - shownAt.Count);
        }
    }

    public int SecondsToNext => shownAt.Count == 0 ? 0 : (int)(FreeAgainAt(shownAt[0]) - Clock.Now).TotalSeconds;

    DateTime FreeAgainAt(DateTime shown) => ByHours ? shown.AddDays(1) : shown.Date.AddDays(1);

    public void CountOne()
    {
        shownAt.Add(Clock.Now);
        if (shownAt.Count > m_maxAdsByInterval) shownAt.RemoveAt(0);
        Preferences.Set(Key, string.Join(';', shownAt.Select(static shown => (long)(shown - DateTime.UnixEpoch).TotalSeconds)));
        Preferences.Save();
    }

    static IEnumerable<DateTime> Read(string key)
    {
        foreach (var seconds in Preferences.GetText(key).Split(';'))
            if (int.TryParse(seconds, NumberStyles.None, CultureInfo.InvariantCulture, out var shown)) yield return DateTime.UnixEpoch.AddSeconds(shown);
    }
}
