using System.Text.Encodings.Web;
using System.Text.Json;

namespace Keel;

/// <summary>
/// Small typed values that outlive the program: whole numbers, numbers and texts. In memory only until the program names a file.
/// </summary>
public static class Preferences
{
    static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);   // double or string
    static string? file;
    static bool changed;
    static Action? writing;

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        values.GetValueOrDefault(key) is double value && value == (int)value ? (int)value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        values.GetValueOrDefault(key) is double value ? (float)value : otherwise;

    public static string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    public static void Set(string key, int value) => Put(key, (double)value);
    public static void Set(string key, string value) => Put(key, value);

    public static void Set(string key, float value)
    {
        if (float.IsFinite(value)) Put(key, (double)value);
        else Log.Error($"The preference \"{key}\" can't be {value}");
    }

    public static void Delete(string key) => changed |= values.Remove(key);

    static void Put(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key))) return;
        values[key] = value;
        changed = true;
    }

    /// <summary>Writes what has changed. In the middle of play no frame waits for the disk: what goes wrong there is told at the next save.</summary>
    public static void Save(bool waitForDisk = true)
    {
        FinishWriting();
        if (file is { } path && changed)
        {
            var text = Text();
            changed = false;
            writing = SafeFile.Start(() => SafeFile.Write(path, text), waitForDisk);
        }
        if (waitForDisk) FinishWriting();
    }

    /// <summary>Whatever went wrong is the fault of no later caller: it is tried again with the next save.</summary>
    static void FinishWriting()
    {
        try { writing?.Invoke(); }
        catch (Exception e)
        {
            changed = true;
            Log.Error($"The preferences could not be saved: {e.Message}");
        }
        writing = null;
    }

    /// <summary>Reads the file and writes there from now on. A damaged one is kept beside the new one.</summary>
    public static void Open(string path)
    {
        Reset();
        file = path;
        if (!File.Exists(path)) return;
        try
        {
            Read(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)   // texts and numbers throw the others
        {
            values.Clear();
            Log.Warning($"The preferences were damaged and start afresh; the old file is now {SafeFile.KeepDamaged(path)}");
        }
    }

    static void Read(byte[] text)
    {
        using var document = JsonDocument.Parse(text);
        if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException();
        foreach (var one in document.RootElement.EnumerateObject())
            values[one.Name] = one.Value.ValueKind switch
            {
                JsonValueKind.Number when double.IsFinite(one.Value.GetDouble()) => one.Value.GetDouble(),
                JsonValueKind.String => one.Value.GetString()!,
                _ => throw new JsonException(),
            };
    }

    static byte[] Text()
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, Readable))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values)
                if (value is double number) json.WriteNumber(key, number);
                else json.WriteString(key, (string)value);
            json.WriteEndObject();
        }
        return stream.ToArray();
    }

    internal static void Reset()
    {
        FinishWriting();
        values.Clear();
        file = null;
        changed = false;
    }
}
