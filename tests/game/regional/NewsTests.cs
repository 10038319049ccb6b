/*
 * Covers the path of news from the server's answer to offers, promotions, pictures and rewards,
 * and what a save keeps of them. BootWithNews is the usual entry: it resets the engine, sets how
 * the local server behaves, applies a configuration, boots and lets the news arrive. Called a
 * second time it acts as a restart, since purchases and views come back from the save. Other tests
 * feed the feed reader, the filters or an advert manager directly. Clock is replaced where days or
 * hours have to pass.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>Offers of the news, which this edition leaves switched off, and what the save keeps of them.</summary>
public sealed class NewsTests : RestartTest
{
    static InventoryManager Owned => King._Instance._InventoryManager;

    [Theory]
    [InlineData("Treasure Map", "Basic Map")]
    [InlineData("Shark Signal Upgrade3", "Shark Signal Upgrade1", "Shark Signal Upgrade2")]
    public void Later_step_of_an_upgrade_brings_those_before_it(string given, params string[] before)
    {
        Boot();
        GameProgress.ApplyReward(given, 1, transform: null, autoequip: true);
        // Given and earlier items are each owned exactly once, so nothing is handed out double.
        Assert.All([given, .. before], static item => Assert.Equal(1, Owned.GetItemQuantity(item)));
    }

    [Fact]
    public void A_phones_offers_credits_and_prizes_are_taken_back_as_they_came()
    {
        Boot();
        var document = King._PersistenceManager.rixPersistenceData;
        // Two rewards of 50 and 20 gems, of which the first is marked as given, then the state of
        // a promotion and a list of purchases saved as a count and numbered keys.
        var kept = new Record
        {
            ["OfferWall"] = new Record
            {
                ["Rewards"] = PersistenceUtils.SerializeList([50, 20],
                    static gems => new Record { ["Date"] = 1_700_000_000L, ["Gems"] = gems, ["Total"] = 70, ["Given"] = gems == 50 })
            },
            ["BrinCrossPromotion"] = new Record { ["Emberjaw.UserHasBeenAwarded"] = true, ["Emberjaw.NumPopupRemindersShown"] = 3 },
            ["PromoOffers_Purchased_amount"] = 2,
            ["PromoOffers_Purchased[0]"] = "Spring",
            ["PromoOffers_Purchased[1]"] = "Summer",
        };
        foreach (var (key, value) in kept) document[key] = value;
        // Lets the managers read the entries as if they had been loaded with the save.
        new PersistencePopulation().ApplyData(document);
        King._PersistenceManager.SaveNow(false);
        Restart();
        // The second save is the real check: it is written after the restart, from what the
        // managers have read back.
        King._PersistenceManager.SaveNow(false);
        document = King._PersistenceManager.rixPersistenceData;
        // Compared as text, because the nested records and lists are other objects after loading.
        Assert.All(kept, one => Assert.Equal(SaveJson.Write(new Record { [one.Key] = one.Value }),
            SaveJson.Write(new Record { [one.Key] = document[one.Key] })));
    }

    [Fact]
    public void Credits_are_handed_out_once_in_one_message()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        OfferWallManager.Instance.OnRewardUser(new() { ["credits"] = "50" });
        // Credits are accepted as text and as a number, and both wait together for the next
        // message.
        OfferWallManager.Instance.OnRewardUser(new() { ["credits"] = 20 });
        // The rewards are still pending here, so they have to come through the save.
        Restart();
        var answers = 0;
        // Asked for twice: the first call shows the message, the second finds nothing left to give
        // and answers at once.
        for (var i = 0; i < 2; i++)
        {
            OfferWallManager.Instance.ShowAndGivePendingRewards(() => answers++);
            Step(200);
        }
        // Single fails when a second message is open; the one message names both amounts.
        Assert.Contains("50 + 20", Assert.Single(Scenes.FindAllByType<Popup_Message>()).m_messageLabel.Text);
        Assert.Equal((before + 70, 1), (Sharks.PremiumCurrency, answers));   // the first waits for the player
    }

    static NewsOfferManager Offers => NewsOfferManager.Instance;
    /// <summary>
    /// Asks the manager at each access, so it follows a restart or a changed clock.
    /// </summary>
    static string[] Keys => [.. Offers.GetAllNewsOffers().Select(static offer => offer.sku)];

    /// <summary>
    /// The server's mood and the configuration are set before the boot, and the 120 frames after it
    /// give the news time to arrive.
    /// </summary>
    void BootWithNews(StandInMood server = StandInMood.Well, bool useOldServer = false)
    {
        Engine.Reset();
        SwitchOn();
        LocalServer.Mood = server;
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs(
            [new(new Record { ["Biz"] = new Record { ["TrevaneNewsServer"] = useOldServer ? "old" : "new" } })]);
        GameProgress.LoadRemoteConfiguration(RemoteConfigManager.Instance);   // which only other editions do
        Boot();
        Step(120);
    }

    [Fact]
    public void Offer_is_sold_once_with_all_that_it_brings()
    {
        BootWithNews();
        Assert.Equal(["Captain", "Explorer"], Keys);
        var gems = Sharks.PremiumCurrency;
        Assert.True(Offers.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu, default, dontDebugLog: false));
        Step(60);
        var front = Scenes.FindByType<IAPOfferPanel>()!.GetInChildren<OffersPanelView>()!;
        // Explorer is shown although Captain stands first in the list, and showing it has already
        // counted as a view.
        Assert.Equal(("Explorer", 1), (front.mOffer.sku, front.mOffer.numberOfViews));
        Assert.False(Offers.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu, default, dontDebugLog: false));   // not again today
        front.OnButton_Purchase();
        StepUntil(static () => Scenes.FindAllByType<Popup_Message>().Count > 0);
        Step(45);
        // The last message is the one in front. The purchase is complete only when it has been
        // accepted and the frames below have run.
        Scenes.FindAllByType<Popup_Message>()[^1].OnAcceptClicked();   // of the test store
        Step(60);
        // The offer brings its gems and the Treasure Map, and the map brings the Basic Map as the
        // step before it.
        Assert.Equal((gems + front.mOffer.iapProductAmount, 1, 1),
            (Sharks.PremiumCurrency, Owned.GetItemQuantity("Treasure Map"), Owned.GetItemQuantity("Basic Map")));
        BootWithNews();
        // The purchase is saved by the offer's name, which keeps Explorer out of the list after a
        // restart.
        Assert.Equal(["Captain"], Keys);
        Assert.Equal(["Explorer"], Offers.offersAlreadyPurchased);
    }

    /// <summary>Its promotion sells a shark, once; a save keeps what was bought.</summary>
    [Theory]
    [InlineData(false, "Captain, Explorer", true), InlineData(true, "Captain, Explorer", false)]
    public void News_come_in_one_document_or_as_rss(bool useOldServer, string offers, bool promotions)
    {
        BootWithNews(useOldServer: useOldServer);
        Assert.Equal(offers, string.Join(", ", Keys));
        // Both servers give the same offers, but a promotion is there with the new one alone.
        Assert.Equal(promotions, NewsPromoManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.gameplay_to_menu, default));
        if (!promotions) return;
        Step(60);
        var front = Scenes.FindByType<IAPOfferPanel>()!.GetInChildren<OffersPanelView>()!;
        Assert.Equal(("Ghosts", SharkType.ghost), (front.mOffer.sku, front.mOffer.sharkOfferedForIAP));
        RixTool.UnlockShark(SharkType.ghost, "");
        // Clears the popup that is still open, so that a refusal cannot come from it. What is left
        // as a reason is the shark that the player now has.
        GUIRoot.Instance.CleanPopupLayer();
        Assert.False(NewsPromoManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.any, default));
    }

    /// <summary>As other editions do at their start.</summary>
    [Fact]
    public void Configuration_wakes_what_sleeps_in_this_edition()
    {
        Boot();
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs([new(SaveJson.TryRead("""
            {
                "Biz": { "TrevaneNewsServer": "old" }, "NewGamePromo": { "Enabled": true }, "GiftBox": { "Enabled": true },
                "Gacha": { "Rewards": { "Reward0": { "sku": "Coins", "chance": 100, "amount": 5 } } }
            }
            """)!)]);
        // The boot has already run, so the new values take effect through this call.
        RemoteSettings.Apply();
        var offers = 0;
        // The answer comes by callback, hence the count that is watched below.
        TrevaneNewsManager.Instance.RequestNews(NewsKind.Offer, news => offers = news.Count);
        StepUntil(() => offers > 0);
        Assert.Equal((true, true, true), (NewGamePromo.Now.mEnabled, GiftBoxView.mEnabled, GachaManager.Instance.Enabled));
    }

    [Fact]
    public void Store_shows_its_own_offer_once_a_day()
    {
        Engine.Reset();
        SwitchOn();
        // Switched on before the boot, since this test does not go through BootWithNews.
        TrevaneNewsManager.Instance.EnableNews(useOldServer: false);
        Boot();
        Counters.m_GameLoopDone = 1;   // it is not for beginners
        Step(120);
        // The first opening counts the store and its offer, two popups; the second, on the same
        // day, the store alone.
        foreach (var expected in (int[])[2, 1])
        {
            PopupManager.Instance.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, default);
            StepUntil(static () => PopupManager.Instance.IsPopupOpen);
            Step(60);
            Assert.Equal(expected, PopupManager.Instance.GetPopupsCount());
            // Empties the layer, so that the next count begins at zero.
            GUIRoot.Instance.CleanPopupLayer();
        }
    }

    [Fact]
    public void Damaged_rss_answers_with_what_can_be_read()
    {
        // The unreadable items may report errors, which would otherwise fail the test.
        AllowErrors();
        Boot();
        const string Item =
            "<item><pubDate>Thu, 24 Dec 2026 21:30:00 GMT</pubDate><json>{\"offers\":[{\"Sku\":\"One\"},{\"Sku\":\"Two\"}],\"n\":5}</json></item>";
        // One good item holds two offers. The empty item and the one with unreadable content are
        // skipped without losing them.
        Assert.Equal(2,
            NewsFeed.ReadRss($"<rss><channel>{Item}<item/><item><pubDate>2026-12-24</pubDate><json>no</json></item></channel></rss>", "Offer").Count);
        // Dates are turned into the player's zone: 21:30 GMT with eight hours added is 05:30 on
        // the next day.
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(8), null, null);
        Assert.Equal("2026-12-25 05:30", NewsFeed.ReadRss($"<rss><channel>{Item}</channel></rss>", "Offer")[0]["publicationDate"]);
        // A document type makes the whole feed unread, although the item in it is the same good
        // one. Text that is not well formed also gives an empty list instead of an exception.
        Assert.Empty(NewsFeed.ReadRss($"<!DOCTYPE a [<!ENTITY b 'c'>]><rss><channel>{Item}</channel></rss>", "Offer"));
        Assert.Empty(NewsFeed.ReadRss("<html>", "Offer"));
    }

    [Fact]
    public void Offer_goes_for_good_when_it_was_seen_often_enough_or_its_days_are_over()
    {
        BootWithNews();
        // Taken before the restart, because the offer is no longer listed afterwards.
        var (captain, end) = (Offers.Offers[0], Offers.Offers[0].endDateTime);
        // Uses up the permitted views, after which the restart leaves Explorer alone.
        for (var i = 0; i < captain.maxViews; i++) Offers.SetOfferHasBeenShown(captain);
        BootWithNews();
        Assert.Equal(["Explorer"], Keys);
        var later = Clock.UtcNow.AddDays(6);
        Clock.DeviceUtc = () => later;
        Assert.Empty(Keys);
        // The clock now stands six days on, so an end two to four days ago means that the offer
        // ran for two to four days from the boot.
        Assert.InRange(end, Clock.Now.AddDays(-4), Clock.Now.AddDays(-2));
    }

    [Theory]
    [InlineData(StandInMood.Silent), InlineData(StandInMood.Nonsense), InlineData(StandInMood.Half), InlineData(StandInMood.Refuses)]
    public void Without_news_the_game_goes_on(StandInMood server)
    {
        AllowErrors();
        // Silence, nonsense, half an answer and a refusal must all let the boot finish and leave
        // the list of offers empty.
        BootWithNews(server);
        Assert.Empty(Keys);
    }

    /// <summary>
    /// Both ends of a range belong to it, so 500 passes and 99 does not. A range without its second
    /// number is ignored and lets everyone in, whereas an unknown kind of payer lets nobody in. The
    /// player is new: nothing bought, no game loop finished, megalodon locked.
    /// </summary>
    [Theory]
    [InlineData("""{"CoinsBalanceRange":"100:500"}""", 500, true)]
    [InlineData("""{"CoinsBalanceRange":"100:500"}""", 99, false)]
    [InlineData("""{"CoinsBalanceRange":"100"}""", 99, true)]
    [InlineData("""{"PayingUser":true}""", 0, false)]
    [InlineData("""{"PayingUser":"NotPaid","SharksLocked":"megalodon"}""", 0, true)]
    [InlineData("""{"MinGameLoops":1}""", 0, false)]
    [InlineData("""{"MinIAP":1}""", 0, false)]
    [InlineData("""{"PayingUser":"Whoever"}""", 0, false)]
    public void Offer_is_for_whom_it_names(string segment, int coins, bool expected)
    {
        AllowErrors();
        Boot();
        Step(60);
        Sharks.Currency = coins;
        var list = new NewsList<NewsItem>(NewsKind.Offer, static (_, _) => true, static _ => false);
        // The dates reach from 2020 to 2099, so the segment alone decides. With four dollar signs
        // the braces of the JSON stay text and four braces mark the inserted segment.
        list.Add(SaveJson.TryRead(
            $$$$"""{"publicationDate":"2020-01-01","expirationDate":"2099-01-01","obj":{"Offer":{"Sku":"One","AndroidPCReady":true,"Segmentation":{{{{segment}}}}}}}""")!);
        Assert.Equal(expected, list.Available().Count == 1);
    }

    [Fact]
    public void Picture_comes_when_it_has_arrived_and_never_again_after_a_click()
    {
        BootWithNews();
        Assert.True(NewsInterstitialManager.Instance.TryDisplayPopup(NewsInterstitialManager.Zones.gameplay_to_menu, dontDebugLog: false));
        // The picture has its texture as soon as the popup is there, before a further frame has
        // run.
        Assert.NotNull(Scenes.FindByType<Popup_NewsInterstitial>()!.m_bgImage.Texture);
        Step(30);
        Scenes.FindByType<Popup_NewsInterstitial>()!.OnBack();
        Step(10);
        Assert.Null(Scenes.FindByType<Popup_NewsInterstitial>());
        // Closing it does not end it: two hours later it is shown again.
        var later = Clock.UtcNow.AddHours(2);
        Clock.DeviceUtc = () => later;
        Assert.True(NewsInterstitialManager.Instance.TryDisplayPopup(NewsInterstitialManager.Zones.gameplay_to_menu, dontDebugLog: false));
        Step(30);
        Scenes.FindByType<Popup_NewsInterstitial>()!.OnImageClicked();
        Step(10);
        // The clock reads this variable, so the change moves it at once.
        later = later.AddHours(2);
        BootWithNews();
        // Set again after the restart, so that enough time has passed and the click is what keeps
        // the picture away.
        Clock.DeviceUtc = () => later;
        Assert.False(NewsInterstitialManager.Instance.TryDisplayPopup(NewsInterstitialManager.Zones.gameplay_to_menu, dontDebugLog: false));
    }

    [Fact]
    public void Adverts_that_pay_nothing_wait_for_their_time_and_others_dont()
    {
        Boot();
        // A manager of its own with a dummy provider, so the places and times of the running game
        // play no part.
        var (ads, answers) = (new AdManager { adsProvider = new AdProviderDummy() }, new List<AdResultType>());
        ads.AddAdLocation(AdLocationName.endGameAd, "", AdType.Interstitial);
        ads.AddAdLocation(AdLocationName.v4vcGems, "1", AdType.V4VC);
        Show(AdLocationName.endGameAd);
        Show(AdLocationName.v4vcGems);
        // This place was not added, which gives an error and not a mere failure.
        Show(AdLocationName.SaveMe);
        // Sessions and 301 seconds go by before the advert that pays nothing is asked for again.
        // It then succeeds once, and the next request comes too early once more.
        for (var i = 0; i < 4; i++) ads.StartSession(i % 2 == 0);
        var later = Clock.UtcNow.AddSeconds(301);
        Clock.DeviceUtc = () => later;
        Show(AdLocationName.endGameAd);
        Show(AdLocationName.endGameAd);
        Assert.Equal([AdResultType.Failure, AdResultType.Success, AdResultType.Error, AdResultType.Success, AdResultType.Failure], answers);

        void Show(AdLocationName place)
        {
            ads.TryToShowAd(place, result => answers.Add(result.type));
            // Lets the answer arrive before the next request, which keeps the answers in the order
            // of the calls.
            Step(120);
        }
    }

    /// <summary>
    /// With 10 and one session nobody fits: A needs 44, B needs two sessions, and the condition of
    /// C does not hold for 10. A second session opens B. The number 7 in A is left out, so 44 is
    /// enough even without a session.
    /// </summary>
    [Theory]
    [InlineData(10, 1, null), InlineData(10, 2, "B"), InlineData(44, 0, "A"), InlineData(-1, 5, null)]
    public void Player_is_in_the_first_group_whose_filters_hold(int progression, int sessions, string? expected)
    {
        AllowErrors();   // a condition that is no text is left out
        var groups = new AdSegmentationManager { Dimensions = { ["progression"] = progression, ["sessions"] = sessions } };
        groups.UpdateConfiguration(
            """{"AdConfiguration":{"Tiers":[{"Name":"A","progression":">=44","sessions":7},{"Name":"B","progression":">=0","Control":{"sessions":">=2"}},{"Name":"C","progression":"<>5"}]}}""");
        Assert.Equal(expected, groups.GetPlayerTier());
    }
}
