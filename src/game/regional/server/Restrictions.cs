using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Whether an account may play.</summary>
public sealed class Restrictions : ServerSubject
{
    const int Fine = -1;

    public override IEnumerable<ServerCommand> Commands =>
        [new(HttpVerb.Post, RixProtocol.RESTRICTCHECK, static _ => new Record { ["errcode"] = Fine, ["data"] = new Record() })];
}
