using System.Globalization;

namespace Keel;

/// <summary>How a player reads numbers, percentages and dates, the same on every machine: "1,234,567", "45%", "2024-05-01".</summary>
public static class Texts
{
    /// <summary>For formats of one's own, such as `amount.ToString("N1", Texts.Culture)`.</summary>
    public static readonly CultureInfo Culture = MakeCulture();

    public static string Number(double value, int decimals = 0) => value.ToString($"N{decimals}", Culture);
    public static string Number(long value) => value.ToString("N0", Culture);

    /// <summary>1 is 100%.</summary>
    public static string Percent(double fraction, int decimals = 0) => fraction.ToString($"P{decimals}", Culture);

    public static string Date(DateTime date, string pattern = "yyyy-MM-dd") => date.ToString(pattern, Culture);

    /// <summary>Puts values in the places {0}, {1}... of an authored text. One with wrong places is shown as it stands.</summary>
    public static string Fill(string pattern, params ReadOnlySpan<object?> values)
    {
        try { return string.Format(Culture, pattern, values); }
        catch (FormatException)
        {
            Log.Warning($"\"{pattern}\" can't take {values.Length} values");
            return pattern;
        }
    }

    static CultureInfo MakeCulture()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.PercentPositivePattern = 1;   // without a blank before the sign
        culture.NumberFormat.PercentNegativePattern = 1;
        return CultureInfo.ReadOnly(culture);
    }
}
