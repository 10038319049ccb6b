namespace Brinefang;

/// <summary>An override document laid over a base document. Switched off in this edition: nothing calls it.</summary>
public static partial class GameDataUtils
{
    /// <summary>The base with the override in it; null when the text is no document.</summary>
    public static Dictionary<string, object?>? GetMergedData(Dictionary<string, object?> baseData, string overrideJson)
    {
        try
        {
            if (RixJson.Deserialize(overrideJson) is Dictionary<string, object?> changes) return MergeGameDictionaries(baseData, changes);
        }
        catch (System.Text.Json.JsonException) { }
        VelkLogger.LogError("GameDataUtils :: Failed to deserialize cached gameDB json!");
        return null;
    }

    /// <summary>Changes the base in place; null takes an entry away.</summary>
    public static Dictionary<string, object?> MergeGameDictionaries(Dictionary<string, object?> baseData, Dictionary<string, object?> changes)
    {
        foreach (var (key, change) in changes)
            if (change is null) baseData.Remove(key);
            else baseData[key] = Merged(baseData.GetValueOrDefault(key), change);
        return baseData;
    }

    /// <summary>As long as the override: null leaves an element as it is.</summary>
    public static List<object?> MergeGameLists(List<object?> baseList, List<object?> changes)
    {
        var merged = baseList.Take(changes.Count).ToList();
        for (var i = 0; i < changes.Count; i++)
        {
            if (changes[i] is not { } change) continue;
            if (i < merged.Count) merged[i] = Merged(merged[i], change);
            else merged.Add(change);
        }
        return merged;
    }

    static object Merged(object? present, object change) => (present, change) switch
    {
        (Dictionary<string, object?> inner, Dictionary<string, object?> changes) => MergeGameDictionaries(inner, changes),
        (List<object?> inner, List<object?> changes) => MergeGameLists(inner, changes),
        _ => change,
    };
}
