/*
 * Measures the news in the front end, first while no manager has anything to show, then with a
 * made-up feed. Ask puts the question to four managers and throws if one of them opens a popup.
 * Read feeds 500 offers to a fresh NewsList and steps through the reading; the last list it
 * returns then serves the search for available offers.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Bench;

/// <summary>What the news cost: asleep, as everybody has them, and with a long feed.</summary>
public sealed class News : Measure
{
    const int Records = 500;

    public override string Name => "news";

    public override IEnumerable<Reading> Take()
    {
        OpenMenu();
        yield return new("asleep: all questions of a return from a run", InUnits(Ask), 0.01, "U");
        yield return new("their garbage", Garbage(Ask), 0, "bytes");
        // The first reading sets the mark and three more can only lower it: of four longest frames
        // the smallest counts.
        var (news, longest) = (Read(out var first), first);
        for (var i = 0; i < 3; i++)   // the machine has other things to do
        {
            news = Read(out var other);
            longest = Math.Min(longest, other);
        }
        yield return new($"longest frame while {Records} offers are read", longest * UnitsInASecond(), 100, "U");
        yield return new("to look for those that are on offer", InUnits(() => news.Available(), 100), 100, "U");
    }

    static NewsList<NewsOffer> Read(out double longest)
    {
        var news = new NewsList<NewsOffer>(NewsKind.Offer, NewsOffer.Read, static _ => false);
        var reading = news.Read([.. Enumerable.Range(0, Records).Select(Offer)]);
        // Each MoveNext is one frame's portion of the work. 500 / 5 = 100 calls have to suffice,
        // so a portion must average at least five records; otherwise the count in the next line
        // doesn't match and it throws.
        longest = LongestOf(Records / 5, () => reading.MoveNext());
        return news.All.Count == Records ? news : throw new InvalidOperationException($"{news.All.Count} offers were read");
    }

    static void Ask()
    {
        // The chain goes on only while the answers are false, so a measured call has asked all
        // four.
        if (NewsOfferManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu, default, dontDebugLog: true) ||
            NewsPromoManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu, default) ||
            NewsInterstitialManager.Instance.TryDisplayPopup(NewsInterstitialManager.Zones.gameplay_to_menu, dontDebugLog: true) ||
            GameCrossPromoManager.Instance.TryDisplayCrossPromoReminderPopup()) throw new InvalidOperationException("Somebody is awake");
    }

    /// <summary>
    /// A raw string without interpolation, so its braces are plain JSON. NUMBER occurs only in the
    /// Sku, which gives each offer one of its own.
    /// </summary>
    static Record Offer(int number) => SaveJson.TryRead("""
        {"publicationDate":"2020-01-01","expirationDate":"2099-01-01","obj":{"Offer":{"Sku":"NUMBER","AndroidPCReady":true,"IAPPackID":"com.kolvar.brin.gems2",
        "Segmentation":{"ItemsNotOwned":"Treasure Map","SharksLocked":"megalodon"},"Rewards":[{"ItemKey":"Treasure Map","Quantity":1,"Type":"Gems"}]}}}
        """.Replace("NUMBER", $"{number}"))!;

    /// <summary>
    /// Waits for the shop's remote info as well, so that its arrival doesn't fall into a
    /// measurement.
    /// </summary>
    static void OpenMenu()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd || !InAppPurchase.Instance.IsRemoteInfoLoaded) Engine.Step();
    }
}
