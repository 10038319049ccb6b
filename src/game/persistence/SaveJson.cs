/*
 * Turns a tree of dictionaries, lists, texts and numbers into JSON and reads such text back. Write
 * picks the form by the type of the value and comes back to itself through WriteTable and
 * WriteList for what lies inside; they append to the one buffer that the caller passes, so the
 * order of the calls is the order of the output. Read parses the text as it stands, and only when
 * that fails lets RepairCommas patch it and parses once more.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;

namespace Brinefang;

/// <summary>The text form of the save document: compact, pure ASCII, in the order of the dictionaries.</summary>
public static class SaveJson
{
    /// <summary>
    /// The opening quote keeps the second key from matching the tail of the first; the colon puts
    /// the end of the match where the value begins.
    /// </summary>
    static readonly string[] GrowthKeys = ["\"CurrentLevelGrowth\":", "\"Growth\":"];

    public static string Write(object? tree)
    {
        var text = new ArrayBufferWriter<byte>();
        Write(tree, text);
        return Encoding.ASCII.GetString(text.WrittenSpan);
    }

    /// <summary>A save is written in the middle of play: it leaves little garbage.</summary>
    public static void Write(object? tree, ArrayBufferWriter<byte> text)
    {
        switch (tree)
        {
            case null: text.Write("null"u8); break;
            case bool truth: text.Write(truth ? "true"u8 : "false"u8); break;
            case string words: WriteText(words, text); break;
            // Stays ahead of IDictionary, which this type implements too: there Plain would copy
            // it for nothing.
            case Dictionary<string, object?> table: WriteTable(table, text); break;
            case IDictionary table: WriteTable(Plain(table), text); break;
            case IList list: WriteList(list, text); break;
            case float or double or sbyte or byte or short or ushort or int or uint or long or ulong: WriteNumber((IUtf8SpanFormattable)tree, text); break;
            // An enum or a decimal ends here as quoted text, which is no number when read back;
            // whoever wants a number casts first.
            default: WriteText(tree.ToString() ?? "", text); break;
        }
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
        // An array or a bare value parses but fails the cast, so it gives null like broken text
        // does.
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
        // Places found in the untouched text hold for the copy as well, because a repair
        // overwrites one character and moves none. The search goes on where RepairValue stopped,
        // which is past the key, so it can't find the same one again.
        foreach (var key in GrowthKeys)
            for (var at = text.IndexOf(key, StringComparison.Ordinal); at >= 0; at = text.IndexOf(key, at, StringComparison.Ordinal))
                at = RepairValue(fixedText, at + key.Length);
        return new string(fixedText);
    }

    /// <summary>
    /// Walks from the start of a value to its end and returns where it stopped. In 0,5,"a" the
    /// second comma proves that the first was a decimal one: 0.5,"a". In 0,"a" the quote comes
    /// first and nothing changes; the walk stops on the quote itself, since it may open the next
    /// growth key.
    /// </summary>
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
                    // The last value of an object has no comma after it: 0,5} has a digit between
                    // comma and brace and becomes 0.5}, while 0,} stays.
                    if (comma >= 0 && at - comma > 1) text[comma] = '.';
                    return at;
            }
        return at;
    }

    static Dictionary<string, object?> Plain(IDictionary table)
    {
        var plain = new Dictionary<string, object?>();
        foreach (DictionaryEntry entry in table) plain[entry.Key.ToString()!] = entry.Value;
        return plain;
    }

    static void WriteTable(Dictionary<string, object?> table, ArrayBufferWriter<byte> text)
    {
        var before = "{"u8;
        foreach (var (key, value) in table)
        {
            text.Write(before);
            WriteText(key, text);
            text.Write(":"u8);
            Write(value, text);
            before = ","u8;
        }
        // The opening brace is written with the first entry, so an empty table needs both here.
        text.Write(table.Count == 0 ? "{}"u8 : "}"u8);
    }

    static void WriteList(IList list, ArrayBufferWriter<byte> text)
    {
        text.Write("["u8);
        for (var i = 0; i < list.Count; i++)
        {
            if (i > 0) text.Write(","u8);
            Write(list[i], text);
        }
        text.Write("]"u8);
    }

    /// <summary>No reader takes a number that is not finite, so it would cost the whole save.</summary>
    static void WriteNumber(IUtf8SpanFormattable number, ArrayBufferWriter<byte> text)
    {
        // Room enough for the longest, a double of 24 characters such as -1.7976931348623157E+308.
        const int longest = 32;
        if (number is float.NaN or float.PositiveInfinity or float.NegativeInfinity or double.NaN or double.PositiveInfinity or double.NegativeInfinity)
        {
            VelkLogger.LogError($"The save got the number {number}; 0 is written instead");
            number = 0;
        }
        // The invariant culture keeps the decimal point in any language of the device; a comma
        // here would break the document.
        number.TryFormat(text.GetSpan(longest), out var length, default, CultureInfo.InvariantCulture);
        text.Advance(length);
    }

    static void WriteText(string words, ArrayBufferWriter<byte> text)
    {
        text.Write("\""u8);
        foreach (var letter in words)
        {
            if (letter is >= ' ' and <= '~' and not '"' and not '\\')
            {
                text.GetSpan(1)[0] = (byte)letter;
                text.Advance(1);
                continue;
            }
            text.Write(letter switch
            {
                '"' => "\\\""u8,
                '\\' => "\\\\"u8,
                '\b' => "\\b"u8,
                '\f' => "\\f"u8,
                '\n' => "\\n"u8,
                '\r' => "\\r"u8,
                '\t' => "\\t"u8,
                _ => Encoding.ASCII.GetBytes($"\\u{(int)letter:x4}"),
            });
        }
        text.Write("\""u8);
    }
}
