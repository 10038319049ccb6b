using System.Globalization;
using System.Text;

namespace Brinefang;

/// <summary>Texts of configuration documents, and texts for developers.</summary>
public static partial class MyUtils
{
    /// <summary>
    /// A whole number and a unit: 90s, 15m, 2h, 1d, 1w. Another unit is reported and counts as 0; a text without a number fails.
    /// </summary>
    public static int TimeToSeconds(string time)
    {
        var unit = time.Length == 0 ? 0 : char.ToLowerInvariant(time[^1]) switch
        {
            's' => 1,
            'm' => 60,
            'h' => 3600,
            'd' => 86400,
            'w' => 604800,
            _ => 0,
        };
        if (unit > 0) return (int)Math.Min(int.Parse(time[..^1]) * (long)unit, int.MaxValue);
        VelkLogger.LogError($"TimeToSeconds({time}) must end with 's' 'm' 'h' 'd' 'w'");
        return 0;
    }

    public static DateTime ParseDateTime(string dateStr) =>
        DateTime.ParseExact(dateStr, dateStr.Contains(':') ? "yyyy-MM-dd hh:mm" : "yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>Also where the culture keeps a dotless i small.</summary>
    public static string? GetUpperCase(string? text) => text?.ToUpper(CultureInfo.CurrentCulture).Replace('ı', 'I');

    public static string secondsToReadable(long seconds, bool hideSecondsIfPossible) =>
        Readable(seconds, hideSecondsIfPossible, [" day", " hour", " min", " seg"]);

    public static string secondsToReadableMini(long seconds, bool hideSecondsIfPossible) =>
        Readable(seconds, hideSecondsIfPossible, [" d", " h", " m", " s"]);

    public static string millisToReadable(long millis, bool hideSecondsIfPossible) =>
        secondsToReadable(Math.Abs(millis) / 1000, hideSecondsIfPossible);

    static string Readable(long seconds, bool hideSeconds, string[] units)
    {
        var time = TimeSpan.FromSeconds(Math.Abs(seconds));
        int[] amounts = [time.Days, time.Hours, time.Minutes, hideSeconds && time.TotalHours >= 1 ? 0 : time.Seconds];
        var parts = amounts.Zip(units, (amount, unit) => amount > 0 ? amount + unit : "").Where(part => part.Length > 0);
        return $"({(seconds < 0 ? "- " : "")}{string.Join(", ", parts)})";
    }

    /// <summary>The part behind the question mark of an address; a dotted key nests.</summary>
    public static NestedDictionary ParseURLParams(string urlParams)
    {
        var found = new NestedDictionary();
        foreach (var piece in urlParams[Math.Max(urlParams.IndexOf('?'), 0)..].Split('&'))
            if (piece.Split('=') is [var key, var value, ..]) found[key.Trim('?', ' ')] = value.Trim();
        return found;
    }

    /// <summary>Lines of "key = value" in UTF-8; \n in a value is a line break.</summary>
    public static Dictionary<string, string> TextToDictionary(byte[]? buffer)
    {
        var found = new Dictionary<string, string>();
        foreach (var line in Encoding.UTF8.GetString(buffer ?? []).Split('\r', '\n'))
            if (line.Split('=', 2) is [{ Length: > 0 } key, { Length: > 0 } value])
                found[key.Trim()] = value.Trim().Replace("\\n", "\n");
        return found;
    }
}

public static partial class MyExtensions
{
    /// <summary>-1 and false when the key is missing or, after an error line, when it holds no duration.</summary>
    public static bool TryParseTimeToSeconds(this Dictionary<string, object?>? dict, string key, out int value)
    {
        value = -1;
        if (dict is null || !dict.TryGetValue(key, out object? text)) return false;
        try { value = MyUtils.TimeToSeconds(Convert.ToString(text, CultureInfo.InvariantCulture) ?? ""); }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            VelkLogger.LogError($"{key} is {text}, but a duration like 90s or 2h is expected");
            return false;
        }
        return true;
    }

    public static int ParseTimeToSeconds(this Dictionary<string, object?>? dict, string key, int defaultValue) =>
        dict.TryParseTimeToSeconds(key, out var seconds) ? seconds : defaultValue;
}
