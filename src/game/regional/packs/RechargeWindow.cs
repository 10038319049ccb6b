using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>When recharging brings prizes: each month anew. It counts up to the 28th, and pays until the month ends.</summary>
public sealed class RechargeWindow : ServerSubject
{
    public int m_lastDay = 28;

    public override IEnumerable<ServerCommand> Commands => [new(HttpVerb.Get, RixProtocol.GETACCRECHARGEINFO, _ => Yes(Tell(Clock.UtcNow)))];

    Record Tell(DateTime now)
    {
        var start = new DateTime(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc);
        return new()
        {
            ["event"] = true,
            ["id"] = now.Year * 100 + now.Month,
            ["startTime"] = Seconds(start),
            ["deadline"] = Seconds(start.AddDays(m_lastDay)),
            ["endTime"] = Seconds(start.AddMonths(1).AddSeconds(-1))
        };
    }

    static string Seconds(DateTime time) => $"{(long)(time - DateTime.UnixEpoch).TotalSeconds}";
}
