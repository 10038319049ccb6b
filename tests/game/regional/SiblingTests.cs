namespace Brinefang.Tests;

/// <summary>Prizes that other games of the maker bring, all of them switched off in this edition.</summary>
public sealed class SiblingTests : RestartTest
{
    const string Prize = "Reva Zezida";

    [Fact]
    public void Phones_are_reminded_of_the_shops_prize_five_times_and_get_it_once()
    {
        StartPhone();
        var manager = GameCrossPromoManager.Instance;
        var promo = manager.FindCrossPromo(Prize)!;
        var now = Clock.UtcNow;
        Clock.DeviceUtc = () => now;
        promo.enabled = true;
        Assert.False(manager.TryDisplayCrossPromoReminderPopup());   // at first there is other news
        var reminders = 0;
        for (var day = 0; day < 8; day++)
        {
            now = now.AddHours(25);
            if (manager.TryDisplayCrossPromoReminderPopup()) reminders++;
            GUIRoot.Instance.CleanPopupLayer();
        }
        Assert.Equal(5, reminders);
        new EquipItems().PopulateItems(SharkType.reef, numMissionsCompleted: 0);
        Assert.True(promo.wasSeenInShop);
        promo.mTargetAppInstalled = true;
        for (var tap = 0; tap < 2; tap++) Assert.Same(promo, manager.TryAwardCrossPromo(Prize));
        Assert.Equal(1, King._Instance._InventoryManager.GetItemQuantity(Prize));
        StartPhone();
        promo = GameCrossPromoManager.Instance.FindCrossPromo(Prize)!;
        Assert.Equal((true, 5), (promo.mUserHasBeenAwarded, promo.mNumPopupRemindersShown));
    }

    void StartPhone()
    {
        Engine.Reset();
        SwitchOn();
        Device.Profile = DeviceProfile.Known.First(static one => one.Name == "phone");
        Boot();
    }

    [Fact]
    public void Presents_come_one_each_day_and_owned_ones_as_gems()
    {
        Boot();
        var now = Clock.UtcNow;
        Clock.DeviceUtc = () => now;
        RemoteConfigManager.Instance.OverrideVariable("Xpromo.Enabled", true);
        var days = XpromoManager.Instance;
        days.ApplyRemoteConfig(RemoteConfigManager.Instance);
        King._Instance._InventoryManager.AddItemToInventory("Baby Reef", 1, autoEquip: false, SharkType.none);
        var (before, given) = (Sharks.PremiumCurrency, new List<int>());
        for (var day = 0; day < 4; day++)
        {
            for (var tap = 0; tap < 2; tap++) days.GiveRewardAndIncreaseCycle(GUIRoot.Instance.Transform);
            given.Add(Sharks.PremiumCurrency - before);
            now = now.AddDays(1);
        }
        Assert.Equal([10, 10, 30, 30], given);   // the second day's is for the other game
    }

    [Fact]
    public void Arrows_lead_from_day_to_day()
    {
        Boot();
        Popup_Xpromo.Words["show SiblingDays"]();
        Step(45);
        var (popup, days) = (Scenes.FindByType<Popup_Xpromo>()!, new List<int>());
        foreach (var press in (Action[])[popup.OnButton_ArrowRight, popup.OnButton_ArrowRight, popup.OnButton_ArrowLeft])
        {
            press();
            Step(60);
            days.Add(popup.m_scroll.GetCurrendIndex + 1);
        }
        Assert.Equal([2, 3, 2], days);
    }

    [Fact]
    public void Present_by_a_link_waits_and_comes_once()
    {
        Boot();
        Open();
        XpromoManager.Instance.OnDeepLinkReceived("ej", 0, "A", "");
        Assert.Null(XpromoManager.Instance.WaitingReward);
        XpromoManager.Instance.OnDeepLinkReceived("ej", 1, "A", "");
        Restart();
        Open();
        Assert.Equal("Bicorne", XpromoManager.Instance.WaitingReward!.rewardSku);
        XpromoManager.Instance.SetIncomingRewardAsGiven();
        XpromoManager.Instance.OnDeepLinkReceived("ej", 1, "A", "");
        Assert.Null(XpromoManager.Instance.WaitingReward);

        static void Open()
        {
            RemoteConfigManager.Instance.OverrideVariable("Xpromo.Enabled", true);
            XpromoManager.Instance.LoadPendingRewards();
            XpromoManager.Instance.ApplyRemoteConfig(RemoteConfigManager.Instance);
        }
    }

    [Fact]
    public void Videos_of_the_global_edition_answer_when_their_service_runs()
    {
        Boot();
        Device.Tier = DeviceTier.High;
        var (videos, answers) = (GlobalVideos.Instance, new List<AdResultType>());
        videos.Manager.adsProvider = new AdProviderDummy();
        videos.ShowAd(AdLocationName.endGameAd, Note);
        videos.StartEngine();
        StepSeconds(5);
        videos.ShowAd(AdLocationName.endGameAd, Note, force: true);
        Assert.True(King._Instance._SoundPlayer.IsSoundMuted);
        StepSeconds(2);
        Assert.Equal(("Failure Success", false, 1),
            (string.Join(' ', answers), King._Instance._SoundPlayer.IsSoundMuted, Preferences.GetInt("NbVideoWatched")));

        void Note(AdResult result) => answers.Add(result.type);
    }

    /// <summary>Nobody reads it in this edition.</summary>
    [Fact]
    public void Configuration_wakes_them_on_phones()
    {
        StartPhone();
        Device.Tier = DeviceTier.High;
        var configuration = RemoteConfigManager.Instance;
        configuration.OverrideWithLiveEventsRemoteConfigs([new(SaveJson.TryRead("""
            {
              "NewGamePromo":{"Enabled":true,"ActivePromosIds":"Other, Saltmaw","Saltmaw":{"MaxSessions":1}},
              "SM":{"Emberjaw":{"Enabled":true,"FrequencyOfRemindersHours":2}},
              "BidStackNativeAds":{"Enabled":true,"AdUnit":{"reef":"one"}},
              "VideoAds":{"AdSegmentation":{"0":{"SessionsBetweenTwoAds":0,"TimeBetweenTwoAds":0}},"AdLimits":{"MaxAdsByInterval":2,"ResetMethod":"HOURS"}}
            }
            """)!)]);
        GameCrossPromoManager.Instance.LoadRemoteConfiguration(configuration);
        Assert.True(GameCrossPromoManager.Instance.IsCrossPromoActive(Prize));
        BidStackNativeAdsManager.Instance.ApplyRemoteConfig(configuration);
        Assert.Equal((true, "one", "none"),
            (BidStackNativeAdsManager.Instance.IsEnabled, BidStackNativeAdsManager.Instance.GetAdUnit(AdStackBillboard.ELocation.reef),
                BidStackNativeAdsManager.Instance.GetAdUnit(AdStackBillboard.ELocation.alien)));
        GlobalVideos.Instance.LoadRemoteConfiguration(configuration);
        Assert.Equal((true, 2), (GlobalVideos.Instance.Manager.MeetsAdSegmentation(20), VideoAdsManager.Instance.Coins.Left));
        Assert.Equal((true, false, true), (ShowsNewGame(), ShowsNewGame(), ShowsNewGame()));   // after its one session they begin again

        bool ShowsNewGame()
        {
            (NewGamePromo.Now.mPromo, NewGamePromo.Now.isCounted) = (null, false);
            Counters.m_GameLoopCount = 1;
            NewGamePromo.LoadRemoteConfiguration(configuration);
            return MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!.GetInChildren<NewGamePromo>(inactiveToo: true)!.IsShown;
        }
    }

    [Fact]
    public void Places_and_services_of_adverts_come_from_a_document()
    {
        AllowErrors();
        Device.Profile = DeviceProfile.Known.First(static one => one.Name == "phone");
        const string Document = """
            {"AdConfiguration":{
              "Locations":[{"Name":"saveme","Type":"v4vc","Timeout":"7","IDs":{"google":{"phone":"x"}}},{"Name":"Nowhere","Type":"Video","IDs":{}},{"Name":"SaveMe","Type":"Video"}],
              "Providers":[{"Name":"IronSource","Settings":{}},{"Name":"Other","Settings":{}},5]}}
            """;
        Assert.Equal(new AdLocation(AdLocationName.SaveMe, AdType.V4VC, "") { Timeout = 7 }, Assert.Single(AdConfiguration.ReadLocations(Document)));
        Assert.Equal("Other", Assert.Single(AdConfiguration.ReadProviders(Document, ["Other"])).Name);
        Assert.Empty(AdConfiguration.ReadLocations("<html>"));
    }

    [Theory]
    [InlineData(VideoLimit.EResetMethod.DAILY, 13, 5), InlineData(VideoLimit.EResetMethod.HOURS, 13, 3),
        InlineData(VideoLimit.EResetMethod.HOURS, 23.5, 4), InlineData(VideoLimit.EResetMethod.HOURS, 24.5, 5)]
    [InlineData(VideoLimit.EResetMethod.DAILY, -9000, 5)]   // the clock was ahead
    public void Videos_are_free_again_at_midnight_or_a_day_later(VideoLimit.EResetMethod method, double hoursLater, int expected)
    {
        var now = new DateTime(2026, 12, 24, 12, 0, 0, DateTimeKind.Utc);
        Clock.DeviceUtc = () => now;
        var limit = new VideoLimit("Any") { m_resetMethod = method };
        limit.CountOne();
        now = now.AddHours(1);
        limit.CountOne();
        now = now.AddHours(hoursLater - (hoursLater > 20 ? 0 : 1));
        Assert.Equal(expected, limit.Left);
    }
}
