/*
 * Turns calendar days into the eight digits of the save and back, and tests whether a moment lies
 * between two such days. The invariant culture keeps the digits the same whatever the language of
 * the device.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>A day as the save names it: 20250307.</summary>
public readonly record struct RixDate(int year, int month, int day)
{
    const string Format = "yyyyMMdd";

    public RixDate(DateTime date) : this(date.Year, date.Month, date.Day) { }

    /// <summary>
    /// The record accepts any three numbers; an impossible day such as 30 February throws here, and
    /// so also in formatString.
    /// </summary>
    public DateTime DateTime => new(year, month, day);
    public string formatString() => DateTime.ToString(Format, CultureInfo.InvariantCulture);

    public static bool TryParseExact(string text, out DateTime date) =>
        DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces | DateTimeStyles.AdjustToUniversal, out date);
}

/// <summary>From the midnight that begins one day to the midnight that begins another.</summary>
public readonly record struct RixDateBlock(RixDate start, RixDate end)
{
    public RixDateBlock(DateTime start, DateTime end) : this(new RixDate(start), new RixDate(end)) { }

    public string startString() => start.formatString();
    public DateTime StartDateTime => start.DateTime;
    public DateTime EndDateTime => end.DateTime;
    /// <summary>
    /// Both ends count. A block from 20250307 to 20250309 contains midnight at the start of the
    /// 9th, but nothing later on that day.
    /// </summary>
    public bool containsDateTime(DateTime date) => date >= StartDateTime && date <= EndDateTime;
}
