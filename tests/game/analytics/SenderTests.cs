using System.Text.Json;

namespace Brinefang.Tests;

public sealed class SenderTests : FlowTest
{
    /// <summary>
    /// Throws if the file is missing, so a test can only call it after the waiting events were
    /// written, by quitting or by writeUnsentEventsToCache.
    /// </summary>
    static string[] Cached() => JsonSerializer.Deserialize<string[]>(File.ReadAllText(Path.Combine(Device.DataDirectory, "rixevcache")))!;
    static string[] Diary() => File.ReadAllLines(Path.Combine(Device.DataDirectory, "events.txt"));

    [Fact]
    public void Four_hear_the_reports()
    {
        Boot();
        var senders = new List<string>();
        VelkAnalytics.Each(sender => senders.Add(sender.GetType().Name));
        // Sequences are compared element by element, so this pins the order of the senders as well
        // as their number.
        Assert.Equal([nameof(VelkAnalyticsVado), nameof(RixTrackerUmeng), nameof(RixTrackerVessick), nameof(VelkAnalyticsAppsFlyer)], senders);
    }

    /// <summary>The file holds texts of objects, each with the text of another object.</summary>
    [Fact]
    public void Events_wait_in_order_and_a_file_keeps_them_at_the_end_without_the_person()
    {
        Boot();
        VelkAnalytics.ReportConsumableUsed("Antidote");
        VelkAnalyticsVado.sendEvent("player.channel", new() { ["channel"] = "taptap", ["age"] = 9 });
        AppNotices.Quit();
        // Only the last two entries are compared, because the boot may have left events of its own
        // before them. The age of 9 comes out as null while its key stays, and the channel is
        // untouched.
        Assert.Equal(
            ["""{"e":"Economies.VirtualGoods.UsedItem","o":"{\"Item\":\"Antidote\"}"}""",
                """{"e":"player.channel","o":"{\"channel\":\"taptap\",\"age\":null}"}"""],
            Cached()[^2..]);
    }

    /// <summary>Damaged entries of the file are left out, and the rest goes on.</summary>
    [Fact]
    public void A_session_takes_what_has_waited_and_then_what_the_last_start_has_left()
    {
        var file = Path.Combine(Device.DataDirectory, "rixevcache");
        // Of the four entries only the last can be sent: the first is an object that names no
        // event, the second a number and the third a text that breaks off.
        File.WriteAllText(file, """["{}", 3, "{", "{\"e\":\"old\",\"o\":\"{\\\"a\\\":1}\"}"]""");
        Boot();
        VelkAnalytics.ReportConsumableUsed("Antidote");
        VadoManager.Mood = StandInMood.Well;
        // Waits up to 2100 frames, 35 seconds at 60 a second, until the old event is the latest
        // line.
        StepUntil(static () => Diary()[^1].Contains(" sent old "), 60 * 35);
        Assert.EndsWith("""sent old {"a":1}""", Diary()[^1]);
        // The waiting event was sent exactly once, and before the old one, since the old one is
        // the last line.
        Assert.Single(Diary(), static line => line.EndsWith("""sent Economies.VirtualGoods.UsedItem {"Item":"Antidote"}"""));
        VelkAnalytics.ReportConsumableUsed("FlakJacket");
        // No frame passes between the report and this check, so with a session running an event
        // goes out at once.
        Assert.EndsWith("""sent Economies.VirtualGoods.UsedItem {"Item":"FlakJacket"}""", Diary()[^1]);
        AppNotices.Quit();
        // Nothing waits any more, and quitting must not leave the old file for the next start to
        // send again.
        Assert.False(File.Exists(file));
    }

    /// <summary>Nor does anybody learn from the log how the player's folders are called.</summary>
    [Fact]
    public void A_diary_that_cannot_be_written_is_one_line_in_the_log()
    {
        // A folder under the name of the diary makes writing the file fail.
        Directory.CreateDirectory(Path.Combine(Device.DataDirectory, "events.txt"));
        var lines = new List<string>();
        Log.Written += line => lines.Add(line.Message);
        Boot();
        for (var i = 0; i < 3; i++) VelkAnalytics.ReportConsumableUsed("Antidote");
        // Assert.Single returns the one matching line, which is then searched for the folder's
        // path. Three reports must not give three lines.
        Assert.DoesNotContain(Device.DataDirectory, Assert.Single(lines, static line => line.Contains("diary")));
    }

    [Fact]
    public void Without_consent_nothing_is_kept()
    {
        Boot();
        VelkAnalytics.ReportConsumableUsed("Antidote");
        // Counted before consent is withdrawn, so a line for the second report would show. The
        // first report was made with consent, yet it must not reach the file at the end either.
        var lines = Diary().Length;
        AgeGateManager.Instance.AnalyticsTickState = false;
        VelkAnalytics.ReportConsumableUsed("FlakJacket");
        AppNotices.Quit();
        Assert.Equal((lines, false), (Diary().Length, File.Exists(Path.Combine(Device.DataDirectory, "rixevcache"))));
    }

    /// <summary>Fails at everything that an end of a run and a purchase tell.</summary>
    sealed class Broken : VelkAnalyticsEventSender
    {
        /// <summary>
        /// The other overrides end here too, so a single message covers whatever the sender is
        /// told.
        /// </summary>
        public override void ReportConsumableUsed(string item_name) => throw new InvalidOperationException("A broken sender");
        public override void ReportCurrencyCollected(string currencyType, int amount, int currencyBalance, string source) => ReportConsumableUsed(source);
        public override void ReportIAPPurchased(string transactionId, string productIdentifier, string currentyCode, float price) =>
            ReportConsumableUsed(transactionId);
        public override void ReportGemsPurchased(string package_name, int gems, int dollarPrice, string spenderType, int purchaseNum, string transactionID) =>
            ReportConsumableUsed(package_name);
    }

    [Fact]
    public void A_broken_sender_is_logged_once_and_costs_the_others_nothing()
    {
        ExpectError("A broken sender");
        VelkAnalytics.Register<Broken>();
        // Registered after the broken sender, so an exception that got through would keep the
        // reports from this one.
        VelkAnalytics.Register<VelkAnalyticsVado>();
        for (var i = 0; i < 3; i++) VelkAnalytics.ReportConsumableUsed("Antidote");
        VelkAnalyticsVado.writeUnsentEventsToCache();
        // There is no boot in this test, so the three reports are the only events that can be
        // waiting.
        Assert.Equal(3, Cached().Length);
    }

    [Fact]
    public void A_broken_sender_changes_neither_a_run_nor_a_purchase()
    {
        ExpectError("A broken sender");
        // Has to come before Boot, so that the broken sender is there for what follows.
        VelkAnalytics.Register<Broken>();
        Boot();
        Currency.Bank(300, 2, VelkAnalytics.CURRENCY_SOURCES.GameRun);
        var pack = InAppPurchase.Instance.gemProductLis[0];
        pack.Finalise(IAPDelivery.Gift(pack));
        Counters.AddPurchase(pack);
        VelkAnalytics.ReportIAPPurchased(pack, new("1", pack.ProductIdentifier));
        // Of the 7 gems 2 come from Bank, and the other 5 are neither banked nor part of the pack.
        // The totals below keep the 2 collected gems apart from the purchased ones.
        Assert.Equal((300, 7 + pack.NumGems), (Currency.coins, Currency.gems));
        Assert.Equal((300, 2, pack.NumGems, 1), (Counters.Total(Counters.ETotal.CoinsCollectedTotal), Counters.Total(Counters.ETotal.GemsCollectedTotal),
            Counters.Total(Counters.ETotal.TotalGemsPurchased), Counters.Total(Counters.ETotal.TotalPurchaseCount)));
        Assert.Equal(300, SharkTotals.Of(SharkType.reef, 1, SharkTotals.Count.CoinsCollected));
    }

    /// <summary>Writes down what the attribution service is told.</summary>
    sealed class Attribution : IAttribution
    {
        public List<string> Told { get; } = [];
        public void SetCustomerUserId(string userID) { }
        public void SetCurrencyCode(string code) { }
        /// <summary>
        /// The name comes first and then the values without their keys, so an event without
        /// parameters is told as its bare name.
        /// </summary>
        public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) => Told.Add(string.Join(' ', parameters.Values.Prepend(name)));
    }

    /// <summary>Only new players, and each milestone once, also after a restart.</summary>
    [Fact]
    public void Attribution_hears_how_far_new_players_come()
    {
        var service = new Attribution();
        AppsFlyerManager.Service = service;
        Boot();
        // The shark is unlocked in the stats first, because the report alone does not buy it. Two
        // reports then give one milestone.
        King._Instance._SharkStats.GetStats(SharkType.tiger).m_progress.buyLocked = false;
        VelkAnalytics.ReportSharkUnlocked(SharkType.tiger);
        VelkAnalytics.ReportSharkUnlocked(SharkType.tiger);
        // The failed ad tells nothing, the first success tells two events and the second only
        // af_ad_shown, which makes three in all.
        foreach (var success in (bool[])[false, true, true]) VelkAnalytics.ReportAdEnd(success, "none", "video", 0);
        Assert.Equal(["af_app_launch", "af_4_shark_unlocked", "af_first_ad_shown", "af_ad_shown", "af_ad_shown"], service.Told);

        service.Told.Clear();
        Counters.m_GameLoopCount = 12;
        // A new sender stands for a restart. Twelve runs cover both the tutorial and the first
        // ten, while the shark and the first ad were told before and stay silent.
        var sender = new VelkAnalyticsAppsFlyer();
        sender.InitAnalytics("someone");
        Assert.Equal(["af_app_launch", "af_tutorial_completion", "af_first_10_runs_completed"], service.Told);

        service.Told.Clear();
        // After an empty save is loaded a new sender tells nothing, not even the launch, although
        // the count of 12 runs still stands.
        VelkAnalyticsAppsFlyer.Load([]);
        new VelkAnalyticsAppsFlyer().InitAnalytics("someone");
        Assert.Empty(service.Told);
    }

    /// <summary>Its signature belongs to the parameters alone.</summary>
    [Fact]
    public void A_single_event_is_signed()
    {
        Boot();
        string Signature(string code, int score) =>
            $"{SaveJson.TryRead(VelkAnalyticsQuick.Event("brin", code, new Dictionary<string, object?> { ["Score"] = score }, "secret"))!["sign"]}";
        var text = VelkAnalyticsQuick.Event("brin", "Shop.Open", new Dictionary<string, object?> { ["Score"] = 3 }, "secret");
        // The code is put in lower case with its dot turned into an underscore, and the parameter
        // Score gets a prefix and lower case too.
        Assert.Contains("\"event_code\":\"shop_open\"", text);
        Assert.Contains("\"custom_score\":3", text);
        Assert.DoesNotContain("secret", text);
        Assert.Equal(Signature("Shop.Open", 3), Signature("Other", 3));
        Assert.NotEqual(Signature("Shop.Open", 3), Signature("Shop.Open", 4));
    }
}
