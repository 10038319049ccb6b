/*
 * Boots the game with a chosen account, clock or failure and checks what the login, the rules for
 * minors and the shop then allow. Start sets the clock and the partner's account before Boot, then
 * waits for the login and the end of the splash. PressPlay and Close work the menu and the
 * messages, and Buy takes one purchase to its end. Clock, partner, server and managers are static,
 * so what a test sets must be in place before the step that reads it.
 */
using static Brinefang.RixKidsIAPPolicy.IAPPolicyResult;

namespace Brinefang.Tests;

/// <summary>Who plays, and what the rules for minors and for those without a name let them do.</summary>
public sealed class AccountTests : RestartTest
{
    const string Id = "11010519491231002X";   // an example that the standard prints

    static PopupManager Popups => PopupManager.Instance;
    static VessickLogin Login => RixKidsValidate.Instance.vessickLogin;
    /// <summary>
    /// Looked up anew at each use, so it is the message on show at that moment, not one kept from
    /// before.
    /// </summary>
    static Popup_Message Message => Popups.GetCurrentPopup<Popup_Message>()!;

    /// <summary>
    /// The account is an age in digits, or a word such as "unnamed", "guest" or "banned".
    /// </summary>
    static void Start(string account = "30", string time = "2026-12-25T20:10")
    {
        // The clock runs on from the given time with ExactRealTime, which lets a test play past
        // nine o'clock. With UTC as the zone, the hour the game sees is the one written here.
        var start = DateTime.Parse(time);   // a Friday
        (Clock.DeviceUtc, Clock.Zone) = (() => start.AddSeconds(Clock.ExactRealTime), TimeZoneInfo.Utc);
        DesktopPartner.Other = PartnerAccount.Parse(account);
        Boot();
        StepUntil(() => VessickLogin.openidStr != "" && !SplashIsThere);
        StepSeconds(0.5f);
    }

    /// <summary>
    /// A loader whose canvas is gone no longer counts, even if it is still found.
    /// </summary>
    static bool SplashIsThere => Scenes.FindByType<SplashLoader>() is { } splash && splash.m_splashCanvas;

    static void PressPlay()
    {
        // The cast below needs the first menu to be the current one; with another menu up it
        // throws.
        ChooseEmptySea();
        ((UIMenu_FirstRun)MenuManager.Instance.GetCurrentMenu!).OnButton_Play();
        Step(3);
    }

    /// <summary>
    /// The wait gives the message time to go and the next one time to come up before a test looks.
    /// </summary>
    static void Close(UIPopup.ECloseAction how)
    {
        Message.Close(how);
        StepSeconds(0.3f);
    }

    [Fact]
    public void A_grown_up_only_presses_play()
    {
        Start();
        Assert.Equal((true, true, 30, false, false), (Login.IsAutonym, Login.IsAdult, Login.Age, Popups.IsPopupOpen, GUIRoot.Instance.IsSpinnerEnabled()));
        // PressPlay calls the button's method directly, so this checks that a real touch at that
        // place would reach the button and not something lying over it.
        Assert.Contains("Play", $"{UiInput.HitTest(new(Device.ScreenSize.X / 2, Device.ScreenSize.Y * 0.18f))!.Object}");
        PressPlay();
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
    }

    /// <summary>As those do who know the game.</summary>
    [Fact]
    public void Play_can_be_pressed_before_the_login_has_ended()
    {
        // There is no wait after Boot, so the login is still under way when Play is pressed.
        Boot();
        Assert.False(Login.IsAutonym);
        PressPlay();
        Assert.False(Popups.IsPopupOpen);
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
    }

    /// <summary>The login of the start would bring up the partner's page over the question.</summary>
    [Fact]
    public void Who_is_quick_is_asked_once()
    {
        DesktopPartner.Other = PartnerAccount.Parse("unnamed");
        Boot();
        PressPlay();
        StepUntil(() => Popups.IsPopupOpen && !SplashIsThere);
        // This second gives the login of the start time to end; if it opened the page as well, the
        // next line would find it.
        StepSeconds(1);
        Assert.Null(Scenes.FindByType<CNRealNamePopup>());
        Close(UIPopup.ECloseAction.PopupXButton);
        Assert.False(Popups.IsPopupOpen);
    }

    /// <summary>The page never comes by itself; its X changes nothing; what is typed stays nowhere.</summary>
    [Fact]
    public void Who_has_no_name_is_asked_for_it()
    {
        // Listening begins before the start, so that the search at the end covers the log of the
        // whole run.
        var lines = new List<string>();
        Log.Written += line => lines.Add(line.Message);
        Start("unnamed");
        Assert.Equal((false, false), (Login.IsAutonym, Popups.IsPopupOpen));
        // The first round closes the page with its X and must leave everything as it was, so that
        // Play asks again. The second round leaves the page open for the typing below.
        for (var again = 0; again < 2; again++)
        {
            PressPlay();
            Close(UIPopup.ECloseAction.AcceptButton);   // give a name
            Assert.NotNull(Scenes.FindByType<CNRealNamePopup>());
            if (again == 0) Close(UIPopup.ECloseAction.PopupXButton);
            Assert.False(Login.IsAutonym);
        }
        var page = Scenes.FindByType<CNRealNamePopup>()!;
        (page.m_nameInputField.Text, page.m_cardIDInputField.Text) = ("韦小宝", Id[..17] + "1");
        page.BtnSure_OnClick();
        Assert.True(page.m_errorText.Object.Active);
        // The same number with a small x at its end has to be accepted.
        page.m_cardIDInputField.Text = Id.ToLowerInvariant();
        page.BtnSure_OnClick();
        StepSeconds(0.5f);
        // The number holds the birth date 1949-12-31. On 2026-12-25 that birthday is still to
        // come, so the age is 2026 - 1949 - 1 = 76.
        Assert.Equal((true, true, 76, false), (Login.IsAutonym, Login.IsAdult, Login.Age, Popups.IsPopupOpen));
        PressPlay();
        StepUntil(() => Flow.State == FlowManager.EState.InGame);

        // Quitting comes before the search, so that what is written on leaving is searched too.
        // Looking for the first 17 digits finds the number whichever last character was typed.
        AppNotices.Quit();
        Assert.DoesNotContain(lines.Concat(Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText)),
            text => text.Contains("韦小宝") || text.Contains(Id[..17]));
    }

    /// <summary>What was typed waits among the protected texts until the service knows, and never tells an age by itself.</summary>
    [Fact]
    public void The_games_own_form_can_be_finished_later()
    {
        Start();
        var login = RixKidsValidate.Instance.Object.Add<AutonymOfficial>();
        // With the first name the service doesn't know yet: the login ends without a name and the
        // number is kept. The second round finds that name already filled in, changes it and is
        // accepted, after which the kept text is no longer the number. The callback comes once in
        // each round.
        foreach (var name in new[] { "稍后", "韦小宝" })
        {
            var ended = 0;
            login.login(() => ended++, silent: false);
            StepSeconds(0.5f);
            var form = Scenes.FindByType<CNRealNamePopup>()!;
            Assert.Equal(name == "稍后" ? "" : "稍后", form.m_nameInputField.Text);
            (form.m_nameInputField.Text, form.m_cardIDInputField.Text) = (name, Id);
            form.BtnSure_OnClick();
            StepSeconds(0.5f);
            Assert.Equal((1, false, name != "稍后", name == "稍后"), (ended, Popups.IsPopupOpen, login.IsAutonym, ProtectedTexts.Get("IDcard") == Id));
        }
        Assert.Equal(76, login.Age);
    }

    [Fact]
    public void A_guest_has_an_hour_over_all_starts()
    {
        Start("guest");
        PressPlay();
        // Declining to give a name lets the guest play on.
        Close(UIPopup.ECloseAction.CancelButton);
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.False(RixKidsValidate.checkGuestTimeOver());
        King.SaveGame(uploadToCloudNOW: false);
        // Adding 3700 seconds to the stored time stands for more than an hour of play. It is saved
        // before the reset, because the second start has to read it from there.
        Preferences.Set("RixGameTime", Preferences.GetFloat("RixGameTime") + 3700);
        Preferences.Save();
        Engine.Reset();
        SwitchOn();
        Start("guest");
        Assert.True(RixKidsValidate.checkGuestTimeOver());
        Assert.Equal(Localization.Get("IG_POPUP_QUIT_TITLE"), Message.m_twoButtonsCancelLabel.Text);
    }

    [Fact]
    public void Minors_play_until_nine()
    {
        Start("12", "2026-12-25T20:59");
        var ended = 0;
        // A count takes the place of really quitting, so the test can go on and see how often it
        // was asked for.
        Device.Quit = () => ended++;
        PressPlay();
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        // The help would count as an open popup and end the wait below too early.
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        Step(5);
        Assert.False(Popups.IsPopupOpen);
        // The start is a minute before nine, and 18000 frames are five minutes at 60 a second, so
        // there is time to spare.
        StepUntil(() => Popups.IsPopupOpen, mostFrames: 60 * 60 * 5);
        Assert.Equal((true, 21), (App.paused, Clock.Now.Hour));
        // Going back must neither close the message nor quit; only accepting it quits.
        Message.OnBack();
        Step(5);
        Assert.Equal((true, 0), (Popups.IsPopupOpen, ended));
        Message.OnAcceptClicked();
        StepSeconds(0.5f);
        Assert.Equal(1, ended);
    }

    /// <summary>
    /// Eight o'clock is in and nine is out. The 25th is a Friday and free, the 24th a Thursday and
    /// not; 1 October 2026 is a Thursday too, but a public holiday. The last two dates are both
    /// Saturdays, and the one in 2041 doesn't count as free.
    /// </summary>
    [Theory]
    [InlineData("2026-12-25T20:00", true), InlineData("2026-12-25T21:00", false), InlineData("2026-12-24T20:30", false)]
    [InlineData("2026-10-01T20:59", true), InlineData("2026-12-26T19:59", false), InlineData("2040-12-29T20:30", true), InlineData("2041-12-28T20:30", false)]
    public void Their_hours_are_in_the_evening_of_free_days(string time, bool isFree) =>
        Assert.Equal(isFree, KidsPolicyHolidayUtil.isHoliday(DateTime.Parse(time)));

    /// <summary>
    /// The price is checked alone and together with what was spent. At 10, a price of 50 after 150
    /// makes 200 and passes, while 51 is too much at once; at 15, 30 after 180 makes 210 and is
    /// over the month. At 16, 100 after 300 makes 400 and passes, and 450 doesn't.
    /// </summary>
    [Theory]
    [InlineData(7, 1, 0, UNDER_8_NO_IAP), InlineData(10, 50, 150, OK), InlineData(10, 51, 0, UNDER_16_ONCE_OVER), InlineData(15, 30, 180, UNDER_16_MONTH_OVER)]
    [InlineData(16, 100, 300, OK), InlineData(16, 100, 350, UNDER_18_MONTH_OVER), InlineData(17, 128, 0, UNDER_18_ONCE_OVER)]
    public void What_they_may_spend_grows_with_their_age(int age, int price, int spent, RixKidsIAPPolicy.IAPPolicyResult verdict) =>
        Assert.Equal(verdict, RixKidsIAPPolicy.doCheck(age, price, spent));

    /// <summary>Also after a restart; the next month begins anew.</summary>
    [Fact]
    public void Six_packs_for_30_and_no_seventh()
    {
        // Six packs at 30 make 180, and a seventh would make 210, over the 200 for this age. The
        // sum has to outlast the reset, and only the new month clears it.
        Start("12");
        for (var bought = 0; bought < 6; bought++) Assert.Equal(BuyingProgress.Result.Purchased, Buy("coins3"));
        Assert.Equal(BuyingProgress.Result.Cancelled, Buy("coins3"));
        Engine.Reset();
        SwitchOn();
        Start("12");
        Assert.Equal(BuyingProgress.Result.Cancelled, Buy("coins3"));
        Assert.Equal(BuyingProgress.Result.Cancelled, Buy("coins4"));
        Engine.Reset();
        SwitchOn();
        Start("12", "2027-01-01T20:10");
        Assert.Equal(BuyingProgress.Result.Purchased, Buy("coins3"));
    }

    /// <summary>
    /// Gives the result that the shop's callback reports, and leaves no message open, so that it
    /// can be called again at once.
    /// </summary>
    static BuyingProgress.Result? Buy(string pack)
    {
        BuyingProgress.Result? result = null;
        BuyingProgress.Instance.BuyIAP(InAppPurchase.Instance.getByAnalyticsName(pack)!, default, ended => result = ended);
        StepSeconds(0.5f);
        // Without a result after half a second, the purchase is waiting for a yes. With one, it
        // was turned down already and only the explanation is left to close.
        if (result is null) Message.OnAcceptClicked();
        else Close(UIPopup.ECloseAction.AcceptButton);   // says why not
        StepUntil(() => result is not null);
        StepSeconds(0.5f);
        return result;
    }

    [Fact]
    public void Who_is_banned_can_only_quit()
    {
        var ended = 0;
        Device.Quit = () => ended++;
        Start("banned");
        Assert.Equal(Localization.Get("RIX_ACCOUNTBAND_BTN01"), Message.m_oneButtonAcceptLabel.Text);
        Message.OnAcceptClicked();
        StepSeconds(0.3f);
        Assert.Equal(1, ended);
    }

    /// <summary>A login that was given up: the menu is there, and Play asks.</summary>
    [Fact]
    public void A_partner_that_says_nothing_holds_nobody_up()
    {
        DesktopPartner.Mood = StandInMood.Silent;
        Boot();
        // The spinner must have been seen first, or the next wait would end before the login had
        // begun.
        StepUntil(() => GUIRoot.Instance.IsSpinnerEnabled());
        StepUntil(() => !GUIRoot.Instance.IsSpinnerEnabled(), mostFrames: 60 * 16);
        Assert.False(Login.IsAutonym);
        PressPlay();
        Assert.True(Popups.IsPopupOpen);
    }

    /// <summary>There is always something to press.</summary>
    [Theory]
    [InlineData("offline", "RIX_ENTER_RETRY"), InlineData("server-silent", "RIX_ENTER_RETRY"), InlineData("server-nonsense", "RIX_ENTER_RETRY")]
    [InlineData("partner-refuses", "RIX_VISITORMODE_BTN2"), InlineData("partner-nonsense", "RIX_VISITORMODE_BTN2")]
    public void Trouble_with_the_login_is_told(string trouble, string wayOn)
    {
        AllowErrors();
        ScriptWords.All[trouble]();
        Boot();
        StepSeconds(8);
        // Some troubles bring up their message by themselves, others only when Play is pressed.
        if (!Popups.IsPopupOpen) PressPlay();
        // All labels of the message are searched, so it doesn't matter which button bears the
        // text.
        Assert.Contains(Localization.Get(wayOn), Message.Object.GetAllInChildren<RichLabel>().Select(static label => label.Text));
        Assert.False(GUIRoot.Instance.IsSpinnerEnabled());
    }

    /// <summary>People in the sea, contests and prizes: all that is asked for at the start.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Late_network_takes_nothing_away(bool isTold)
    {
        AllowErrors();
        Device.Reachable = false;
        Boot();
        // When told, the player sees the message before the network is back and then accepts it.
        // Otherwise the network returns right after the boot, and the game has to ask again
        // without any press.
        if (isTold) StepUntil(() => Popups.IsPopupOpen);
        Device.Reachable = true;
        if (isTold) Close(UIPopup.ECloseAction.AcceptButton);
        StepUntil(() => SettingConfigManager.Instance.generativepersonswitch && RixManager.Instance.rechargeStartTime > 0 &&
            VelkServer.Instance.LiveEvents.ErrorGetRunningEventsCommand is null);
    }

    [Fact]
    public void A_name_brings_its_gift_once()
    {
        Start();
        var gift = Scenes.FindByType<AutonymRewardBtn>()!;
        var coins = Currency.coins;
        gift.OnButton_Open();
        Step(5);
        Close(UIPopup.ECloseAction.AcceptButton);
        // Coins and skin are already there while the reward is still on show, so being killed at
        // that point loses nothing.
        Assert.Equal((coins + 200, true), (Currency.coins, King._Instance._InventoryManager.HasBoughtItem("Skin GreatWhite Scarfin")));
        Assert.True(King._Instance._InventoryManager.IsEquipped(SharkType.greatWhite, "Skin GreatWhite Scarfin"));   // long before it is there
        Assert.IsType<RixTipReward>(Popups.Layers.Top);   // the keys don't press Play
        Restart();   // killed while it is shown
        StepSeconds(3);
        // The same sum as before the restart shows that the gift was neither lost nor given twice.
        Assert.Equal((coins + 200, true), (Currency.coins, King._Instance._InventoryManager.HasBoughtItem("Skin GreatWhite Scarfin")));
        Assert.Null(Scenes.FindByType<AutonymRewardBtn>());
    }

    /// <summary>The next one starts from nothing.</summary>
    [Fact]
    public void Who_logs_out_takes_their_age_along()
    {
        Start("12");
        // The next account is set before the logout, so that the login which follows finds it.
        DesktopPartner.Other = PartnerAccount.Parse("unnamed");
        RixOrbelPlayerReceiver.Instance.LogoutSuccessCallback("");
        Assert.Equal((false, 0), (Login.IsAutonym, Login.Age));
        StepSeconds(1);
        // A price of 1000 would be refused at 12. With no age known, the limits for minors don't
        // apply.
        Assert.Equal((false, false, OK), (Login.IsAutonym, Login.IsAdult, RixKidsIAPPolicy.doCheck(1000)));
    }

    [Fact]
    public void An_account_of_a_network_can_be_left_when_it_has_expired()
    {
        Start();
        AllowErrors();
        ProtectedTexts.Delete("SocialID");
        // A stored user and token make the silent login try them, and the server refuses them.
        ProtectedTexts.Set("RIXWBUID", "7");
        ProtectedTexts.Set("RIXWBAT", "token");
        LocalServer.Mood = StandInMood.Refuses;
        var heard = new List<bool>();
        new SocialPlatformWeibo().Login(heard.Add, silent: true);
        StepSeconds(0.5f);
        // The caller hears nothing while the message is open, but the refused user is already
        // cleared. Closing it ends the login with true and a new SocialID.
        Assert.Equal((0, ""), (heard.Count, ProtectedTexts.Get("RIXWBUID")));
        LocalServer.Mood = StandInMood.Well;
        Close(UIPopup.ECloseAction.PopupXButton);
        Assert.Equal([true], heard);
        Assert.NotNull(ProtectedTexts.Get("SocialID"));
    }

    /// <summary>
    /// Writes down each call with a space after it, so that one text shows both the order and the
    /// values.
    /// </summary>
    sealed class Store : QuickListener
    {
        [NotAuthored] public string heard = "";
        protected override void onInitSuccess() => heard += "ready ";
        protected override void onInitFailed(ErrorMsg message) => heard += $"not ready {message.errMsg} ";
        protected override void onLoginSuccess(UserInfo userInfo) => heard += $"{userInfo.uid} {userInfo.userName} {userInfo.token} ";
        protected override void onLoginFailed(ErrorMsg errMsg) => heard += $"refused {errMsg.errMsg} ";
        protected override void onLogoutSuccess() => heard += "left ";
        protected override void onRegister() => heard += "new ";
    }

    [Fact]
    public void Another_store_tells_who_has_signed_in()
    {
        var store = new SceneObject("Store").Add<Store>();
        // The methods that take a text are inherited: they read it and hand the result to the
        // overrides above.
        store.onInitFailed("""{"msg":"late"}""");
        store.onLoginFailed("<html>");
        store.onLoginSuccess("""{"userId":"7","userName":"Mako","userToken":"t"}""");
        store.onLogoutSuccess("");
        // The text "<html>" can't be read, so its message is empty and two spaces follow
        // "refused".
        Assert.Equal("not ready late refused  7 Mako t left ", store.heard);
    }
}
