using System.Text;

namespace Brinefang;

/// <summary>Stands in for the regional server: checks a request's proof, and hands it to the subject that knows the command.</summary>
public sealed class RegionalServer
{
    /// <summary>Where requests go as long as no address is set.</summary>
    public const string Base = "/regional/";
    const string Subjects = "regional/server";

    readonly Dictionary<(HttpVerb, string), (ServerCommand Command, ServerSubject Subject)> commands = [];

    /// <summary>Knows every subject that has a file.</summary>
    public RegionalServer() : this([.. Content.List(Subjects).Select(Content.Load<ServerSubject>).OfType<ServerSubject>()]) { }

    public RegionalServer(params ServerSubject[] subjects)
    {
        foreach (var subject in subjects)
            foreach (var command in subject.Commands) commands.Add((command.Verb, command.Name), (command, subject));
    }

    /// <summary>The text of the answer.</summary>
    public string Answer(HttpCall call)
    {
        var path = call.Url[Base.Length..];
        if (Find(call.Verb, path) is not var (command, subject)) return Refuse($"knows no {call.Verb} {path.Split('/')[0]}");
        if (!RequestProof.Holds(command.Proof, path, call.Headers)) return Refuse($"doesn't believe who sends {command.Name}");
        var parameters = path[command.Name.Length..].Split('/', StringSplitOptions.RemoveEmptyEntries).Select(Uri.UnescapeDataString);
        try
        {
            var answer = command.Answer(new([.. parameters], SaveJson.TryRead(Encoding.UTF8.GetString(call.Body)) ?? []));
            if (call.Verb == HttpVerb.Post) subject.Keep();
            return answer as string ?? SaveJson.Write(answer);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Refuse($"can't write down {command.Name}: {e.GetType().Name}"); }
    }

    /// <summary>Names of files have a slash.</summary>
    (ServerCommand, ServerSubject)? Find(HttpVerb verb, string path)
    {
        var parts = path.Split('/');
        return commands.TryGetValue((verb, string.Join('/', parts.Take(2))), out var found) || commands.TryGetValue((verb, parts[0]), out found) ? found : null;
    }

    static string Refuse(string why)
    {
        Log.Warning($"The regional server {why}");
        return """{"err":"refused","errcode":403}""";
    }
}
