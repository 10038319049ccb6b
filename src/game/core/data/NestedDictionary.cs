using System.Globalization;

namespace Brinefang;

/// <summary>
/// A view of a tree of dictionaries in which "A.B.C" names the value C of the dictionary B of the dictionary A. Views
/// share the tree: what one writes, all see. Typed reads convert, and give the default only for an absent path.
/// </summary>
public class NestedDictionary(Dictionary<string, object?> data)
{
    public NestedDictionary() : this([]) { }

    public Dictionary<string, object?> Data { get; set; } = data;

    public bool ContainsKey(string path)
    {
        var keys = path.Split('.');
        var at = Data;
        foreach (var key in keys[..^1])
        {
            if (!at.TryGetValue(key, out object? inner) || inner is not Dictionary<string, object?> next) return false;
            at = next;
        }
        return at.ContainsKey(keys[^1]);
    }

    /// <summary>
    /// Null for an absent path. Both ways fail when something on the path is no dictionary. Menus read in each frame: that leaves
    /// no garbage.
    /// </summary>
    public object? this[string path]
    {
        get
        {
            var at = Data;
            var rest = path.AsSpan();
            for (var depth = 0; rest.IndexOf('.') is var dot && dot >= 0; depth++)
            {
                if (!at.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(rest[..dot], out var inner)) return null;
                at = inner as Dictionary<string, object?> ?? throw NoDictionary(path.Split('.'), depth, "does not contain a value for: ");
                rest = rest[(dot + 1)..];
            }
            return at.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(rest, out var value) ? value : null;
        }
        set => Set(path, value);
    }

    /// <summary>What stands there already is left as it is.</summary>
    public void Set<T>(ReadOnlySpan<char> path, T value)
    {
        var at = Data;
        var rest = path;
        for (var depth = 0; rest.IndexOf('.') is var dot && dot >= 0; depth++)
        {
            var names = at.GetAlternateLookup<ReadOnlySpan<char>>();
            if (!names.TryGetValue(rest[..dot], out var inner)) names[rest[..dot]] = inner = new Dictionary<string, object?>();
            at = inner as Dictionary<string, object?> ?? throw NoDictionary($"{path}".Split('.'), depth, "can not store value with key: ");
            rest = rest[(dot + 1)..];
        }
        var values = at.GetAlternateLookup<ReadOnlySpan<char>>();
        if (!values.TryGetValue(rest, out var old) || old is not T same || !EqualityComparer<T>.Default.Equals(same, value)) values[rest] = value;
    }

    static FormatException NoDictionary(string[] keys, int at, string so) =>
        new($"Object at key {string.Join('.', keys[..(at + 1)])} is not a dictionary and {so}{string.Join('.', keys)}");

    public bool GetBool(string path, bool otherwise) => ContainsKey(path) ? Convert.ToBoolean(this[path], Culture) : otherwise;
    public int GetInt(string path, int otherwise) => ContainsKey(path) ? Convert.ToInt32(this[path], Culture) : otherwise;
    public float GetFloat(string path, float otherwise) =>
        ContainsKey(path) ? (float)Convert.ToDouble(this[path], Culture) : otherwise;
    public double GetDouble(string path, double otherwise) =>
        ContainsKey(path) ? Convert.ToDouble(this[path], Culture) : otherwise;
    public string? GetString(string path, string? otherwise) =>
        ContainsKey(path) ? Convert.ToString(this[path], Culture) ?? "" : otherwise;
    public object? GetObject(string path, object? otherwise) => ContainsKey(path) ? this[path] : otherwise;

    public Dictionary<string, object?>? GetDictionary(string path, Dictionary<string, object?>? otherwise) =>
        (Dictionary<string, object?>?)GetObject(path, otherwise);

    public NestedDictionary? GetNestedDictionary(string path, NestedDictionary? otherwise) =>
        GetDictionary(path, null) is { } inner ? new NestedDictionary(inner) : otherwise;

    static CultureInfo Culture => CultureInfo.InvariantCulture;
}
