using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Whether an account may play.</summary>
public sealed class Restrictions : ServerSubject
{
    public const string Restricted = "restricted user";
    const int Fine = -1;

    /// <summary>The partner's names of those who may not.</summary>
    public string[] Banned = [];

    public override IEnumerable<ServerCommand> Commands => [new(HttpVerb.Post, RixProtocol.RESTRICTCHECK, Check)];

    Record Check(ServerCall call) => Banned.Contains(call.Parameters[^1]) ? No(Restricted, 1) : new() { ["errcode"] = Fine, ["data"] = new Record() };
}
