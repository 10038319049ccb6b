using System.Text.Json;

namespace Brinefang;

/// <summary>What a stand-in remembers: a file of its own in the folder `server` of the data folder.</summary>
public sealed class ServerMemory<T>(string name) where T : class, new()
{
    static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    T? value;

    public T Value => value ??= Read();
    string File => Path.Combine(Device.DataDirectory, "server", name + ".json");

    T Read()
    {
        if (!System.IO.File.Exists(File)) return new T();
        try { return JsonSerializer.Deserialize<T>(System.IO.File.ReadAllBytes(File), Options) ?? new T(); }
        catch (JsonException)
        {
            Log.Warning($"{name} of the regional server starts afresh; its damaged file is now {SafeFile.KeepDamaged(File)}");
            return new T();
        }
    }

    /// <summary>Within a frame of a run. What can't be written is forgotten, too: then nothing of it has happened.</summary>
    public void Keep()
    {
        try { SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(Value, Options), waitForDisk: false); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            value = null;
            throw;
        }
    }
}
