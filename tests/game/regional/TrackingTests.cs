using System.Text.Json;

namespace Brinefang.Tests;

public sealed class TrackingTests : RestartTest
{
    /// <summary>With ids and names that those who count know. Who the player is stays out of the file.</summary>
    [Fact]
    public void Regional_events_reach_those_who_count()
    {
        Boot();
        Step(3);
        File.Delete(Path.Combine(Folder, "events.txt"));
        RixTracking.redeem("oldStarter");
        RixTracking.purchasedRandomPack("pack", 30);
        RixTracking.earnPoint(0);
        RixTracking.guestStart(12);
        RixTracking.playerInfo("desktop", 12);
        Assert.Equal(
        [
            """General.countEvent {"eventName":"duihuanoldStarter"}""", """General.countEvent {"eventName":"pack_30"}""",
            """gameplay.touristmode {"step":"step1_modestart","duration":12}""", """player.channel {"channel":"desktop","age":null}""",
        ], File.ReadLines(Path.Combine(Folder, "events.txt")).Select(static line => line[20..]));
    }

    [Fact]
    public void A_journey_tells_who_went_where_and_for_how_long()
    {
        SetTime(new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        Boot();
        StepUntil(static () => ServerTimeManager.Instance.isReady);
        var journey = RixManager.Instance.missionDiscovery.missions[0];
        journey.startDiscover(ServerTimeManager.Instance.Now.AddSeconds(-90.5), "mako", viaAd: true);
        RixTracking.exploreClaim(journey, "Coins_100");
        var told = File.ReadLines(Path.Combine(Folder, "events.txt")).Last();
        using var values = JsonDocument.Parse(told[told.IndexOf('{')..]);
        Assert.Equal(["prizecollected", Localization.Get(journey.title), "mako", "0", $"{journey.matchSpecialCondition}", "90", "Coins_100", "True"],
            values.RootElement.EnumerateObject().Select(static one => one.Value.ToString()));
    }
}
