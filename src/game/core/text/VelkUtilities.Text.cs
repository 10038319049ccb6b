using System.Text;

namespace Brinefang;

/// <summary>Dates, versions, colours and clean texts.</summary>
public static partial class VelkUtilities
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    public static DateTime UnixTimeStampToDateTime(long unixTimeStamp) => UnixEpoch.AddSeconds(unixTimeStamp);

    /// <summary>A date that isn't marked as universal is one of this device.</summary>
    public static long DateTimeToUnixTimeStamp(DateTime dateTime)
    {
        if (dateTime.Kind != DateTimeKind.Utc)
            dateTime = TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified), Clock.Zone);
        return (long)(dateTime - UnixEpoch).TotalSeconds;
    }

    /// <summary>01:15, and with hours from one hour up.</summary>
    public static string FormatSeconds(int elapsed) => Math.Abs(elapsed) < 3600
        ? $"{elapsed / 60:00}:{elapsed % 60:00}"
        : $"{elapsed / 3600:00}:{elapsed / 60 % 60:00}:{elapsed % 60:00}";

    public static int[] ParseBundleVersion(string bundleVersion) => Array.ConvertAll(bundleVersion.Split('.'), int.Parse);

    /// <summary>-1, 0 or 1 by the first three numbers.</summary>
    public static int CompareBundleVersions(string compareVersion, string baseVersion)
    {
        int[] compared = ParseBundleVersion(compareVersion), to = ParseBundleVersion(baseVersion);
        for (var i = 0; i < 3; i++)
            if (compared.ElementAtOrDefault(i).CompareTo(to.ElementAtOrDefault(i)) is not 0 and var order) return order;
        return 0;
    }

    /// <summary>Two digits for each of four numbers: 1.2.3 becomes 01020300.</summary>
    public static string formatBundleVersions(string bundleVersion)
    {
        var fields = ParseBundleVersion(bundleVersion);
        return string.Concat(Enumerable.Range(0, 4).Select(i => fields.ElementAtOrDefault(i).ToString("00")));
    }

    /// <summary>#RGB, #RRGGBB, #RGBA or #RRGGBBAA, also without the #; all zeros for anything else.</summary>
    public static Color HexToColor(string hex)
    {
        var digits = hex.TrimStart('#');
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        Color.TryParse(digits, out var color);
        return color;
    }

    /// <summary>Code points that no font and no store accepts.</summary>
    public static string ReplaceNonCharacters(string aString, string replacement)
    {
        var text = new StringBuilder(aString.Length);
        for (var i = 0; i < aString.Length; i++)
        {
            var pair = char.IsSurrogatePair(aString, i);
            if (!IsCharacter(pair ? char.ConvertToUtf32(aString, i) : aString[i])) text.Append(replacement);
            else text.Append(aString, i, pair ? 2 : 1);
            if (pair) i++;
        }
        return text.ToString();
    }

    public static bool IsCharacter(int point) => point is < 0xFDD0 or > 0xFDEF && (point & 0xFFFE) != 0xFFFE;

    public static string? ConvertNGUIColorTagsToRichText(string? text) =>
        text?.Replace("[-]", "</color>").Replace("[", "<color=#").Replace("]", ">");

    /// <summary>A copy in which no text is longer than 10 characters.</summary>
    public static Dictionary<string, object?> TruncateStrings(Dictionary<string, object?> data) =>
        data.ToDictionary(entry => entry.Key, entry => entry.Value switch
        {
            string { Length: > 10 } text => text[..10],
            Dictionary<string, object?> inner => TruncateStrings(inner),
            var other => other,
        });

    public static IEnumerable<string> Split(string str, int chunkSize) => str.Chunk(chunkSize).Select(piece => new string(piece));
}
