namespace Brinefang;

/// <summary>In the stand-in of the regional server: when the sibling games are promoted, in seconds since 1970.</summary>
public sealed class Promotions : ServerSubject
{
    public long starttime, endtime;

    public override IEnumerable<ServerCommand> Commands =>
        [new(HttpVerb.Get, RixProtocol.CROSS_PROMOTION,
            _ => Yes(new Dictionary<string, object?> { ["starttime"] = starttime, ["endtime"] = endtime }), Proof.Signature)];
}
