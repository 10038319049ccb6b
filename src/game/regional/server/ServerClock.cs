namespace Brinefang;

/// <summary>The time of the regional server: that of the device, which a script may have changed.</summary>
public sealed class ServerClock : ServerSubject
{
    public override IEnumerable<ServerCommand> Commands =>
    [
        new(HttpVerb.Get, RixProtocol.SERVER_TIME,
            static _ => Yes(new Dictionary<string, object?> { ["time"] = $"{(long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds}" })),
    ];
}
