/*
 * Times an engine frame with the regional services launched, less the same frame before, and then
 * single requests that a RegionalServer answers by a direct call. The empty frame has to be
 * measured before gameLaunch, or it would contain what is to be found. Notes gives the server one
 * command, which keeps a text under the number at the end of the path.
 */
using System.Diagnostics;

namespace Brinefang.Bench;

/// <summary>What the regional services cost while nothing happens, and how long a run stands still while its server writes something down.</summary>
public sealed class Servers : Measure
{
    const int Things = 500;

    sealed class Notes : ServerSubject<Dictionary<string, string>>
    {
        public override IEnumerable<ServerCommand> Commands =>
            [new(HttpVerb.Post, "note", call => Yes(Kept[call.Parameters[0]] = "something that was won, and when"))];
    }

    public override string Name => "servers";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        var empty = InUnits(Engine.Step);
        RixGame.Instance.gameLaunch();
        RixManager.Instance.onPersistenceLoadDone();
        yield return new("a frame of the regional services", InUnits(Engine.Step) - empty, 0.01, "U");
        yield return new("its garbage", Garbage(Engine.Step), 0, "bytes");

        var server = new RegionalServer(new Notes());
        // 500 notes go in first, so that the timed writes meet a filled store; these times are
        // dropped.
        for (var i = 0; i < Things; i++) Write(i);
        yield return new("longest time to write down one thing more", Enumerable.Range(0, 100).Max(Write), 16, "ms");

        double Write(int number)
        {
            var start = Stopwatch.GetTimestamp();
            server.Answer(new(HttpVerb.Post, $"{RegionalServer.Base}note/{number}", [], new Dictionary<string, string>(), 15));
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
