/*
 * Drives the store offers, video ads, gift popups and the daily video limit through the running
 * game. Popups are mostly opened with PopupTricks, buttons are pressed by calling their handlers
 * or tapping keys, and frames are stepped until the effect must be there. The video tests collect
 * answers in a list, whose length and order show that each request is answered once and at the
 * right time. DesktopPartner.Mood sets how the video partner behaves.
 */
namespace Brinefang.Tests;

/// <summary>What advertises packs, sharks and videos.</summary>
public sealed class OffersTests : FlowTest
{
    static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The clock stands still at the given time until this is called again.
    /// </summary>
    static void SetClock(DateTime now) => Clock.DeviceUtc = () => now;

    /// <summary>Forwards and back, around both ends, and with a step before the last one has ended.</summary>
    [Theory]
    [InlineData(3, "nnnnpppp", "12010210")]
    [InlineData(3, "NNn", "120")]
    [InlineData(2, "nnpn", "1010")]
    [InlineData(1, "n", "0")]
    public void The_chosen_page_comes_into_sight(int pages, string steps, string expected)
    {
        Boot();
        PopupTricks.All["show Offers"]();
        Step(2);
        var carousel = PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store_Screen>()!.GetInChildren<OffersPanelIAPShop>()!;
        carousel.m_waitDuration = 0;
        while (carousel.items.Count > pages) carousel.RemovePanel(carousel.items[^1].m_panel);
        // Remembered in starting order, because the digits in expected count from there while the
        // carousel's own children change places.
        var all = carousel.items.Select(static page => page.m_panel).ToList();
        // One digit belongs to each step. With three pages, four steps forward give 1, 2, 0, 1 and
        // four back give 0, 2, 1, 0.
        foreach (var (step, place) in steps.Zip(expected))
        {
            if (char.ToLowerInvariant(step) == 'n') carousel.SelectNextItem();
            else carousel.SelectPreviousItem();
            // An upper-case step is followed by the next after 3 frames and isn't checked, so its
            // digit only keeps the two texts aligned.
            Step(char.IsUpper(step) ? 3 : 20);
            if (char.IsUpper(step)) continue;
            Assert.Equal(all[place - '0'], carousel.m_content.Object.Children[0]);
            Assert.Equal(0, carousel.m_content.AnchoredPosition.X, 0.01);
        }
        var dots = carousel.m_dotsContainer.Children.Where(static dot => dot.Find("Dot_active")!.ActiveSelf);
        // Exactly one dot is lit when there is something to turn to, and none for a single page.
        Assert.Equal(pages > 1 ? 1 : 0, dots.Count());
    }

    [Fact]
    public void An_offer_brings_its_pack_and_all_that_comes_on_top()
    {
        Boot();
        var before = King._Instance._SharkStats.PremiumCurrency;
        PopupTricks.All["show Offers"]();
        Step(20);
        PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store_Screen>()!.GetInChildren<OffersPanelView>()!.OnButton_Purchase();
        Step(25);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();   // the test store's own
        Step(20);
        // Counted from the balance before the purchase: 345 and 30 make the 375 that the label
        // must show as well.
        Assert.Equal(before + 345 + 30, King._Instance._SharkStats.PremiumCurrency);
        Assert.Equal($"{before + 375}", CurrencyManager.Instance.GetUICurrencyScript()!.m_gemsLabel.Text);
        Assert.Equal(1, King._Instance._InventoryManager.GetItemQuantity("Bicorne"));
    }

    /// <summary>Enter would start a run behind it, and whoever clears the screen would leave its viewer waiting, without popups.</summary>
    [Fact]
    public void A_video_holds_the_game_behind_it_and_answers_once_in_any_case()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        StepSeconds(1);
        var answers = new List<AdResultType>();
        VideoAdsManager.Instance.ShowAd(AdLocationName.v4vcGems, answer => answers.Add(answer.type));
        Step(5);
        // Pressed while the video is up. The state checked after it shows that no run was started.
        DeviceEvents.Tap(Key.Enter);
        StepSeconds(6);
        Assert.Equal(FlowManager.EState.InFrontEnd, Flow.State);
        Assert.Equal([AdResultType.Success], answers);

        VideoAdsManager.Instance.ShowAd(AdLocationName.v4vcGems, answer => answers.Add(answer.type));
        Step(5);
        // Takes the second video away before its end. Its viewer hears Failure, and the list of
        // two shows that the first viewer wasn't called again.
        GUIRoot.Instance.CleanTopLayer();
        Step(3);
        Assert.Equal([AdResultType.Success, AdResultType.Failure], answers);
    }

    [Fact]
    public void Popup_that_opens_during_a_video_waits_for_its_end()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        StepSeconds(1);
        var answers = new List<string>();
        VideoAdsManager.Instance.ShowAd(AdLocationName.v4vcGems, answer => answers.Add($"{answer.type}"));
        Step(5);
        PopupManager.Instance.Messages.showMessage("IG_POPUP_QUIT", "", "IG_POPUP_QUIT_YES",
            "IG_POPUP_QUIT_NO", how => answers.Add($"{how}"), alwaysShowCloseButton: true);
        StepSeconds(1);
        // This Enter comes while the video still plays and must not reach the message. Only the
        // second one, after the video, accepts it, hence the order of the two answers.
        DeviceEvents.Tap(Key.Enter);
        StepSeconds(6);
        DeviceEvents.Tap(Key.Enter);
        StepSeconds(1);
        Assert.Equal(["Success", "AcceptButton"], answers);
    }

    /// <summary>A partner that doesn't answer holds nobody up, nor does a second request: each is answered once.</summary>
    [Theory]
    [InlineData(StandInMood.Silent, 14)]
    [InlineData(StandInMood.Slow, 14)]
    public void Waiting_for_a_video_has_an_end(StandInMood mood, float secondsWithSpinner)
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        StepSeconds(1);
        DesktopPartner.Mood = mood;
        var answers = new List<string>();
        VideoAdsManager.Instance.Watch(AdLocationName.v4vcGems, answer => answers.Add($"first {answer}"));
        VideoAdsManager.Instance.Watch(AdLocationName.v4vcGems, answer => answers.Add($"second {answer}"));
        GUIRoot.Instance.SetSpinner(true);
        // After 14 seconds the first request has failed, but the second still waits and keeps the
        // spinner on.
        StepSeconds(secondsWithSpinner);
        Assert.Equal((true, "first Failure"), (GUIRoot.Instance.IsSpinnerEnabled(), string.Join(", ", answers)));
        StepSeconds(40);
        // A callback after both requests have failed must add no answer and open no video.
        RixOrbelPlayerReceiver.Instance.ShowVideoADCallback("2");
        Assert.Equal((false, "first Failure, second Failure"), (GUIRoot.Instance.IsSpinnerEnabled(), string.Join(", ", answers)));
        Assert.False(Scenes.FindByType<VideoCard>());
    }

    /// <summary>The answers to three requests come late, and the first one already plays the video of the last.</summary>
    [Fact]
    public void Late_videos_come_one_at_a_time()
    {
        Boot();
        DesktopPartner.Mood = StandInMood.Slow;
        // The requests go out at 0, 2 and 18 seconds, and the look at the screen comes at 32.5.
        foreach (var seconds in (ReadOnlySpan<float>)[2, 16, 14.5f])
        {
            VideoAdsManager.Instance.ShowAd(AdLocationName.v4vcGems, null);
            StepSeconds(seconds);
        }
        Assert.Single(Scenes.FindAllByType<VideoCard>());
    }

    [Fact]
    public void Escape_collects_a_gift()
    {
        Boot();
        PopupTricks.All["show IncomingReward"]();
        Step(20);
        // Closing with Escape has to leave no popup at all, not even a follow-up.
        DeviceEvents.Tap(Key.Escape);
        Step(12);
        Assert.Equal(0, PopupManager.Instance.GetPopupsCount());
    }

    [Fact]
    public void A_gift_box_leads_to_the_shark_until_it_is_bought()
    {
        Boot();
        PopupTricks.OfMenu["show GiftBox"]();
        Step(5);
        var box = MenuManager.Instance.GetCurrentMenu!.GetInChildren<GiftBoxView>()!;
        Assert.Equal((true, true, false), (box.mRoot.ActiveSelf, box.mSharkSprite.ActiveSelf, box.mPresentSprite.ActiveSelf));
        // The box looks at the lock again while it is shown, so one frame after the purchase it
        // hides.
        King._Instance._SharkStats.GetStats(SharkType.hammerheadEvolved).m_progress.playLocked = false;
        Step();
        Assert.False(box.mRoot.ActiveSelf);
    }

    [Fact]
    public void Five_videos_a_day_are_enough()
    {
        Clock.Zone = TimeZoneInfo.Utc;
        SetClock(Noon);
        // Stored text that can't be read must neither throw nor use up any of the five videos.
        Preferences.Set("CoinsAdsShownAt", "nonsense;");
        var limit = new VideoLimit("CoinsAdsShownAt");
        for (var i = 0; i < 5; i++) limit.CountOne();
        limit = new VideoLimit("CoinsAdsShownAt");   // the next start
        // The count survives in the preferences. From noon it is 12 hours, or 43200 seconds, to
        // midnight in the zone set above, and then the same object allows five again.
        Assert.Equal((0, 12 * 3600), (limit.Left, limit.SecondsToNext));
        SetClock(Noon.AddHours(12));
        Assert.Equal(5, limit.Left);
    }
}
