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
}
