using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Stands in for the real-name service. Of all that it is told it keeps the birthday's age alone.</summary>
public sealed class RealNames : ServerSubject<Dictionary<string, int>>
{
    const int WrongNumber = 7;

    /// <summary>It takes a while to look these up.</summary>
    public string[] SlowNames = [];

    public override IEnumerable<ServerCommand> Commands =>
    [
        new(HttpVerb.Post, RixProtocol.REALNAMEVERIFY_GOV, Verify, Proof.Signature),
        new(HttpVerb.Get, RixProtocol.GETREALNAMEINFO_GOV,
            call => Kept.TryGetValue(call.Parameters[0], out var age) ? Known(age) : Answer(AutonymManager.NoRecord, []), Proof.Signature),
    ];

    Record Verify(ServerCall call)
    {
        if (!AutonymTool.CheckCardIDIsAvailed(call.Parameters[1], out _, out var birthday, out _, out _)) return Answer(WrongNumber, []);
        if (call.Body.GetValueOrDefault("name") is string name && SlowNames.Contains(name)) return Answer(AutonymManager.AskLater, []);
        return Known(Kept[call.Parameters[0]] = AutonymTool.CalculateAgeCorrect(birthday, Clock.Now));
    }

    static Record Known(int age) => Answer(AutonymManager.Verified, new() { ["pi"] = "", ["age"] = age });
    static Record Answer(int code, Record data) => new() { ["errcode"] = code, ["data"] = data };
}
