using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Brinefang;

/// <summary>Arrays, lists and untyped dictionaries, such as those read from JSON.</summary>
public static partial class VelkUtilities
{
    /// <summary>Each piece becomes a T: "1,2.5" an array of two numbers.</summary>
    public static T[] StringToArray<T>(string value, char separator) =>
        Array.ConvertAll(value.Split(separator), piece => (T)Convert.ChangeType(piece, typeof(T), CultureInfo.CurrentCulture));

    public static string ArrayToString<T>(T[] array) => string.Join(',', array);
    public static T[] SubArray<T>(T[] data, int index, int length) => data.AsSpan(index, length).ToArray();
    public static U[] ToArray<T, U>(Dictionary<T, U> collection) where T : notnull => [.. collection.Values];
    public static List<T> ToList<T>(System.Collections.IList arrayList) => [.. arrayList.Cast<T>()];
}

public static class ExtensionMethods
{
    public static void Swap<T>(this T[] array, int first, int second) =>
        (array[first], array[second]) = (array[second], array[first]);

    /// <summary>Exchanges the two; the others stay where they are.</summary>
    public static void Move<T>(this IList<T> list, int oldIndex, int newIndex) =>
        (list[oldIndex], list[newIndex]) = (list[newIndex], list[oldIndex]);

    public static T[] RemoveAt<T>(this T[] source, int index) => [.. source[..index], .. source[(index + 1)..]];
}

public static partial class MyExtensions
{
    /// <summary>The value as a T, as below. False for a missing one, too.</summary>
    public static bool TryGetValue<T>(this Dictionary<string, object?>? dict, string key, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        return dict is not null && dict.TryGetValue(key, out object? stored) && TryConvert(stored, out value);
    }

    /// <summary>Numbers, texts and truth values become each other where they can. False for null and for what can't.</summary>
    public static bool TryConvert<T>(object? stored, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        if (stored is null) return false;
        if (stored is not T)
        {
            try { stored = Convert.ChangeType(stored, typeof(T), CultureInfo.InvariantCulture); }
            catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException) { return false; }
        }
        value = (T)stored;
        return true;
    }

    public static string[] ExportKeys<T>(this Dictionary<string, T> dict) => [.. dict.Keys];
}

public static partial class MyUtils
{
    /// <summary>By name in any letter case, or by number.</summary>
    public static T ParseEnum<T>(string? strValue, T defaultValue) where T : struct, Enum =>
        Enum.TryParse<T>(strValue, ignoreCase: true, out var value) ? value : defaultValue;
}

/// <summary>A dictionary with two keys. The inner ones are made when they are first asked for.</summary>
public class MultiKeyDictionary<T1, T2, T3> : Dictionary<T1, Dictionary<T2, T3>> where T1 : notnull where T2 : notnull
{
    public new Dictionary<T2, T3> this[T1 key1]
    {
        get
        {
            if (!TryGetValue(key1, out var inner)) Add(key1, inner = []);
            return inner;
        }
    }

    public bool ContainsKey(T1 key1, T2 key2) => TryGetValue(key1, out var inner) && inner.ContainsKey(key2);
}
