/*
 * Converts between JSON text and plain .NET objects, with Deserialize walking the parsed document
 * recursively through Tree, which copies each value out so that the result outlives the disposed
 * document.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brinefang;

/// <summary>JSON as a tree of dictionaries, lists, texts, whole numbers (64 bits), numbers, truth values and null.</summary>
public static class RixJson
{
    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Null for an empty text.</summary>
    public static object? Deserialize(string text)
    {
        if (text.Length == 0) return null;
        using var document = JsonDocument.Parse(text);
        return Tree(document.RootElement);
    }

    public static string Serialize(object? tree) => JsonSerializer.Serialize(tree, Readable);

    static object? Tree(JsonElement at)
    {
        switch (at.ValueKind)
        {
            case JsonValueKind.Object:
                var table = new Dictionary<string, object?>();
                // Assigning through the indexer lets the last of several equal names win, where
                // Add would throw.
                foreach (var entry in at.EnumerateObject()) table[entry.Name] = Tree(entry.Value);
                return table;
            case JsonValueKind.Array: return at.EnumerateArray().Select(Tree).ToList();
            // The cast to object keeps a whole number a long; without it both branches would
            // become double. So 7 gives a long and 7.5 a double.
            case JsonValueKind.Number: return at.TryGetInt64(out var whole) ? (object)whole : at.GetDouble();
            case JsonValueKind.String: return at.GetString();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            default: return null;
        }
    }
}
