using System.Text.Json;
using System.Text.Json.Serialization;

namespace Brinefang;

/// <summary>What a stand-in remembers: a file of its own in the folder `server` of the data folder.</summary>
public sealed class ServerMemory<T>(string name) where T : class, new()
{
    static readonly JsonSerializerOptions Options = new() { IncludeFields = true, RespectRequiredConstructorParameters = true };
    static readonly JsonSerializerOptions Exact = new(Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    T? value;

    public T Value => value ??= Read();
    string File => Path.Combine(Device.DataDirectory, "server", name + ".json");
    string Copy => File + ".copy";

    /// <summary>
    /// Cards and points were paid for: a damaged file has a copy beside it. A name that nobody knows is damage, too, unless both
    /// hold it: then another version wrote them.
    /// </summary>
    T Read() => Read(File, Exact) ?? Read(Copy, Exact) ?? Read(File, Options) ?? Read(Copy, Options) ?? new T();

    T? Read(string file, JsonSerializerOptions options)
    {
        if (!System.IO.File.Exists(file)) return null;
        try { return Parse(System.IO.File.ReadAllBytes(file), options); }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            if (options == Options)
                VelkUtilities.CallSafely(name, () =>
                    Log.Warning($"{name} of the regional server can't be read; its damaged file is now {SafeFile.KeepDamaged(file)}"));
            return null;
        }
    }

    /// <summary>Nobody keeps a null: where one stands, the file is damaged.</summary>
    static T? Parse(byte[] text, JsonSerializerOptions options)
    {
        var reader = new Utf8JsonReader(text);
        while (reader.Read())
            if (reader.TokenType == JsonTokenType.Null) throw new JsonException();
        return JsonSerializer.Deserialize<T>(text, options);
    }

    /// <summary>Within a frame of a run. What can't be written is forgotten, too: then nothing of it has happened.</summary>
    public void Keep()
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(Value, Options);
        try { SafeFile.Write(File, text, waitForDisk: false); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            value = null;
            throw;
        }
        VelkUtilities.CallSafely($"copy of {name}", () => SafeFile.Write(Copy, text, waitForDisk: false));   // without it, it has happened all the same
    }
}
