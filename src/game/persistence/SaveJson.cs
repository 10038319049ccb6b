using System.Globalization;
using System.Text;

namespace Brinefang;

/// <summary>The text form of the save document: compact, pure ASCII, in the order of the dictionaries.</summary>
public static class SaveJson
{
    static readonly string[] GrowthKeys = ["\"CurrentLevelGrowth\":", "\"Growth\":"];

    public static string Write(object? tree)
    {
        var text = new StringBuilder();
        Append(text, tree);
        return text.ToString();
    }

    /// <summary>Null when it can't be read, even after the repair of old files.</summary>
    public static Dictionary<string, object?>? Read(string text)
    {
        if (TryRead(text) is { } tree) return tree;
        Log.Warning("PERSISTENCE JSON parsing FAILED... trying to FIX it...");
        return TryRead(RepairCommas(text));
    }

    /// <summary>Null for anything but an object.</summary>
    public static Dictionary<string, object?>? TryRead(string text)
    {
        try { return RixJson.Deserialize(text) as Dictionary<string, object?>; }
        catch (System.Text.Json.JsonException) { return null; }
    }

    /// <summary>
    /// Early builds wrote growth with the decimal comma of the device's language. A growth value with one comma too many
    /// gets its first comma turned into a point.
    /// </summary>
    static string RepairCommas(string text)
    {
        var fixedText = text.ToCharArray();
        foreach (var key in GrowthKeys)
            for (var at = text.IndexOf(key, StringComparison.Ordinal); at >= 0; at = text.IndexOf(key, at, StringComparison.Ordinal))
                at = RepairValue(fixedText, at + key.Length);
        return new string(fixedText);
    }

    static int RepairValue(char[] text, int at)
    {
        var comma = -1;
        for (; at < text.Length; at++)
            switch (text[at])
            {
                case '"' or '[' or '{':
                    return at;
                case ',' when comma < 0:
                    comma = at;
                    break;
                case ',':
                    text[comma] = '.';
                    return at;
                case ']' or '}':
                    if (comma >= 0 && at - comma > 1) text[comma] = '.';
                    return at;
            }
        return at;
    }

    static void Append(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool truth: text.Append(truth ? "true" : "false"); break;
            case string words: AppendText(text, words); break;
            case System.Collections.IDictionary table: AppendTable(text, table); break;
            case System.Collections.IList list: AppendList(text, list); break;
            case float number: AppendNumber(text, number, float.IsFinite(number)); break;
            case double number: AppendNumber(text, number, double.IsFinite(number)); break;
            case sbyte or byte or short or ushort or int or uint or long or ulong:
                text.Append(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture));
                break;
            default: AppendText(text, value.ToString() ?? ""); break;
        }
    }

    static void AppendTable(StringBuilder text, System.Collections.IDictionary table)
    {
        text.Append('{');
        var first = true;
        foreach (System.Collections.DictionaryEntry entry in table)
        {
            if (!first) text.Append(',');
            first = false;
            AppendText(text, entry.Key.ToString()!);
            text.Append(':');
            Append(text, entry.Value);
        }
        text.Append('}');
    }

    static void AppendList(StringBuilder text, System.Collections.IList list)
    {
        text.Append('[');
        for (var i = 0; i < list.Count; i++)
        {
            if (i > 0) text.Append(',');
            Append(text, list[i]);
        }
        text.Append(']');
    }

    /// <summary>No reader takes a number that is not finite, so it would cost the whole save.</summary>
    static void AppendNumber(StringBuilder text, IFormattable number, bool finite)
    {
        if (!finite) VelkLogger.LogError($"The save got the number {number}; 0 is written instead");
        text.Append(finite ? number.ToString(null, CultureInfo.InvariantCulture) : "0");
    }

    static void AppendText(StringBuilder text, string words)
    {
        text.Append('"');
        foreach (var letter in words)
            text.Append(letter switch
            {
                '"' => "\\\"",
                '\\' => "\\\\",
                '\b' => "\\b",
                '\f' => "\\f",
                '\n' => "\\n",
                '\r' => "\\r",
                '\t' => "\\t",
                < ' ' or > '~' => $"\\u{(int)letter:x4}",
                _ => letter.ToString(),
            });
        text.Append('"');
    }
}
