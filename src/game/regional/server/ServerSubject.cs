using System.Text.Json;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The parts of the path behind the command's name, and the JSON body.</summary>
public sealed record ServerCall(IReadOnlyList<string> Parameters, Record Body);

/// <summary>`Name` as in the path. What changes something is a POST. The answer is a JSON tree, or a plain text.</summary>
public sealed record ServerCommand(HttpVerb Verb, string Name, Func<ServerCall, object> Answer, Proof Proof = Proof.None);

/// <summary>
/// One subject of the stand-in of the regional server: the clock, duels, daily tasks... Its authored values are a file of
/// `content/regional/server/`; that file is also what makes the server know it.
/// </summary>
public abstract class ServerSubject : Asset
{
    public abstract IEnumerable<ServerCommand> Commands { get; }

    [NotAuthored] internal RegionalServer Server = null!;

    /// <summary>What a player has won here, less what was spent here: no subject writes into another one's memory.</summary>
    public virtual int PointsOf(string user) => 0;

    /// <summary>Writes what the subject remembers. The server calls it after each POST, before anybody hears the answer.</summary>
    internal virtual void Keep() { }

    protected static Record Yes(object? data) => new() { ["data"] = data };
    protected static Record No(string err, int errcode) => new() { ["err"] = err, ["errcode"] = errcode };
}

/// <summary>A subject with a memory: a file of its own in the folder `server` of the data folder.</summary>
public abstract class ServerSubject<T> : ServerSubject where T : class, new()
{
    static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    protected T Kept => field ??= Read();
    string File => Path.Combine(Device.DataDirectory, "server", GetType().Name + ".json");

    T Read()
    {
        if (!System.IO.File.Exists(File)) return new T();
        try { return JsonSerializer.Deserialize<T>(System.IO.File.ReadAllBytes(File), Options) ?? new T(); }
        catch (JsonException)
        {
            Log.Warning($"{GetType().Name} of the regional server starts afresh; its damaged file is now {SafeFile.KeepDamaged(File)}");
            return new T();
        }
    }

    internal override void Keep() => SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(Kept, Options));
}
