using System.Diagnostics.CodeAnalysis;

namespace Brinefang;

/// <summary>Typed reads of documents from servers: whatever doesn't fit gives the default.</summary>
public static partial class GameDataUtils
{
    [return: NotNullIfNotNull(nameof(otherwise))]
    public static T? GetValue<T>(Dictionary<string, object?>? dictionary, string key, T? otherwise) =>
        dictionary.TryGetValue(key, out T? value) ? value : otherwise;

    /// <summary>False with the default.</summary>
    public static bool TryConvertValue<T>(Dictionary<string, object?>? dictionary, string key, out T? value, T? otherwise)
    {
        var found = dictionary.TryGetValue(key, out value);
        if (!found) value = otherwise;
        return found;
    }
}
