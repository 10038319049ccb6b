using System.Globalization;

namespace Brinefang;

/// <summary>Typed reads of documents from servers: whatever doesn't fit gives the default.</summary>
public static partial class GameDataUtils
{
    public static T GetValue<T>(Dictionary<string, object?>? dictionary, string key, T otherwise)
    {
        TryConvertValue(dictionary, key, out T value, otherwise);
        return value;
    }

    public static bool TryConvertValue<T>(Dictionary<string, object?>? dictionary, string key, out T value, T otherwise)
    {
        value = otherwise;
        if (dictionary is null || !dictionary.TryGetValue(key, out var stored) || stored is null) return false;
        try { value = stored is T already ? already : (T)Convert.ChangeType(stored, typeof(T), CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException) { return false; }
        return true;
    }
}
