/*
 * Reads and writes RFC 3339 dates; Parse is TryParse with an exception for failure, and ToString
 * refuses a date that isn't marked as universal.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>Dates such as 2024-05-01T12:30:00.000Z, always in universal time.</summary>
public static class Rfc3339DateTime
{
    /// <summary>
    /// The fraction may be missing or have up to seven digits.
    /// </summary>
    static readonly string[] Patterns = ["yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK", "u", "s"];

    public static DateTime Parse(string s) => TryParse(s, out var result)
        ? result
        : throw new FormatException($"{s} is not a valid RFC 3339 string representation of a date and time.");

    /// <summary>
    /// A text without an offset counts as universal; 14:30:00+02:00 becomes 12:30:00.
    /// </summary>
    public static bool TryParse(string? s, out DateTime result) =>
        DateTime.TryParseExact(s, Patterns, CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out result);

    public static string ToString(DateTime utcDateTime) => utcDateTime.Kind == DateTimeKind.Utc
        ? utcDateTime.ToString("yyyy-MM-dd'T'HH:mm:ss.fffK", CultureInfo.InvariantCulture)
        : throw new ArgumentException("The date must be in universal time", nameof(utcDateTime));
}
