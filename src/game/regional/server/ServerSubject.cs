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

    /// <summary>Writes what the subject remembers. The server calls it after each POST, before anybody hears the answer.</summary>
    internal virtual void Keep() { }

    protected static Record Yes(object? data) => new() { ["data"] = data };
    protected static Record No(string err, int errcode) => new() { ["err"] = err, ["errcode"] = errcode };
}

/// <summary>A subject with a memory, which lasts.</summary>
public abstract class ServerSubject<T> : ServerSubject where T : class, new()
{
    readonly ServerMemory<T> memory;

    protected ServerSubject() => memory = new(GetType().Name);

    protected T Kept => memory.Value;
    internal override void Keep() => memory.Keep();
}
