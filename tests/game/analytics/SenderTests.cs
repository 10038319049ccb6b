using System.Text.Json;

namespace Brinefang.Tests;

public sealed class SenderTests : FlowTest
{
    static string[] Cached() => JsonSerializer.Deserialize<string[]>(File.ReadAllText(Path.Combine(Device.DataDirectory, "rixevcache")))!;

    /// <summary>The file holds texts of objects, each with the text of another object.</summary>
    [Fact]
    public void Events_wait_in_order_and_a_file_keeps_them_at_the_end_without_the_person()
    {
        Boot();
        VelkAnalytics.ReportConsumableUsed("Antidote");
        VelkAnalyticsVado.sendEvent("player.channel", new() { ["channel"] = "taptap", ["age"] = 9 });
        AppNotices.Quit();
        Assert.Equal(
            ["""{"e":"Economies.VirtualGoods.UsedItem","o":"{\"Item\":\"Antidote\"}"}""", """{"e":"player.channel","o":"{\"channel\":\"taptap\",\"age\":null}"}"""],
            Cached()[^2..]);
    }

    sealed class Broken : VelkAnalyticsEventSender
    {
        public override void ReportConsumableUsed(string item_name) => throw new InvalidOperationException("A broken sender");
    }

    [Fact]
    public void A_broken_sender_is_logged_once_and_costs_the_others_nothing()
    {
        ExpectError("A broken sender");
        VelkAnalytics.Register<Broken>();
        VelkAnalytics.Register<VelkAnalyticsVado>();
        for (var i = 0; i < 3; i++) VelkAnalytics.ReportConsumableUsed("Antidote");
        VelkAnalyticsVado.writeUnsentEventsToCache();
        Assert.Equal(3, Cached().Length);
    }
}
