/*
 * Checks what the game takes from its servers: the time, the account, the feature switches and the
 * recharge period. Some tests boot against the local server and change its mood, while others put
 * OneAnswer in place of the HTTP layer to give an exact text. Answers are only seen after some
 * steps, so each test steps before it compares. Restarts show which values are kept.
 */
using System.Text;

namespace Brinefang.Tests;

/// <summary>What the game learns from the regional servers at its start.</summary>
public sealed class ServerAnswersTests : RestartTest
{
    static ServerTimeManager Time => ServerTimeManager.Instance;

    /// <summary>Counts the requests with a name, and answers them with one text.</summary>
    sealed class OneAnswer(string name, string text) : IHttp
    {
        public int Asked;

        public void Send(HttpCall call, Action<HttpAnswer> answer)
        {
            // Only matching addresses are counted, but each request gets the same text, and gets
            // it within the call.
            if (call.Url.Contains(name)) Asked++;
            answer(new HttpAnswer(200, Encoding.UTF8.GetBytes(text), new Dictionary<string, string>()));
        }
    }

    /// <summary>
    /// Call this before the request under test. It replaces the HTTP layer and also sets the
    /// regional address.
    /// </summary>
    static OneAnswer Server(string name, string text)
    {
        var server = new OneAnswer(name, text);
        Device.Http = server;
        ServerAddresses.Instance.Regional = "https://regional.example";
        return server;
    }

    [Fact]
    public void The_clock_is_that_of_the_server()
    {
        var now = new DateTime(2026, 12, 24, 12, 0, 0, DateTimeKind.Utc);
        (Clock.DeviceUtc, Clock.Zone) = (() => now, TimeZoneInfo.Utc);
        Server("servertime", $$$"""{"data":{"time":"{{{DateTimeUlti.GetTimeStamp(now.AddSeconds(10))}}}"}}""");
        // Until the server has answered, the device's clock is used and isReady stays false.
        Assert.Equal((now, false), (Time.Now, Time.isReady));
        Time.init();
        Step(3);
        Assert.Equal((now.AddSeconds(10), true), (Time.Now, Time.isReady));

        // A pause of up to 10 seconds keeps the server's time valid. After 11 it counts as not
        // ready, yet the known lead of 10 seconds is still applied.
        foreach (var (away, stays) in new[] { (10, true), (11, false) })
        {
            AppNotices.Paused = true;
            now = now.AddSeconds(away);
            AppNotices.Paused = false;
            Assert.Equal((now.AddSeconds(10), stays), (Time.Now, Time.isReady));
        }
    }

    /// <summary>At once, then after 5, 10, 20, 40, 60 and 60 seconds.</summary>
    [Fact]
    public void A_server_without_the_time_is_asked_less_and_less()
    {
        // "noon" is no number, so each answer counts as a failure and leads to another try.
        var server = Server("servertime", """{"data":{"time":"noon"}}""");
        Time.init();
        StepSeconds(1);
        Assert.Equal(2, server.Asked);
        StepSeconds(200);
        // Two requests fall in the first second. The waits add up to 195 seconds, so six more fit
        // into the 201 seconds stepped.
        Assert.Equal((8, false), (server.Asked, Time.isReady));
    }

    /// <summary>Silence from the first frame on; the clock is asked again after 15 seconds.</summary>
    [Fact]
    public void Servers_that_wake_up_late_are_heard()
    {
        AllowErrors();
        // Set before booting, so that the very first requests already go unanswered.
        LocalServer.Mood = StandInMood.Silent;
        Boot();
        StepSeconds(5);
        Assert.Equal((false, false), (Time.isReady, RixPVPManager.Instance.HasUserID));
        LocalServer.Mood = StandInMood.Well;
        StepSeconds(40);
        Assert.Equal((true, true), (Time.isReady, RixPVPManager.Instance.HasUserID));
    }

    [Fact]
    public void The_player_keeps_one_account_also_without_its_name()
    {
        Boot();
        StepUntil(() => RixPVPManager.Instance.HasUserID);
        var account = RixPVPManager.Instance.UserID;
        Assert.Matches("^[0-9]{10}$", account);
        for (var start = 0; start < 3; start++)
        {
            Restart();   // protected texts are gone, too
            StepUntil(() => RixPVPManager.Instance.HasUserID);
            Assert.Equal(account, RixPVPManager.Instance.UserID);
        }
        Engine.Reset();
        SwitchOn();
        // Has to be there before booting, which is why the steps of a restart are written out
        // here. An ID found in the protected texts goes before the remembered account.
        ProtectedTexts.Set("SocialID", "77");
        Boot();
        StepUntil(() => RixPVPManager.Instance.HasUserID);
        Assert.Equal("77", RixPVPManager.Instance.UserID);
    }

    [Fact]
    public void All_who_sign_in_at_once_hear_how_it_ends()
    {
        Boot();
        var heard = new List<bool>();
        foreach (var online in new[] { true, false })
        {
            Device.Reachable = online;
            // Both calls are made before any step, and each callback must still be called once
            // with the outcome.
            for (var i = 0; i < 2; i++) SocialPlatform.InstanceForFeatures.Login(heard.Add, silent: true);
            Step(3);
        }
        Assert.Equal([true, true, false, false], heard);
    }

    /// <summary>Balloons and rewards open by the server's days; people come when it allows them.</summary>
    [Theory]
    [InlineData("2026-10-15", true), InlineData("2026-11-01", false)]
    public void The_server_opens_what_has_its_days(string day, bool anniversary)
    {
        (Clock.DeviceUtc, Clock.Zone) = (() => DateTime.Parse(day).AddHours(12), TimeZoneInfo.Utc);
        Assert.False(SettingConfigManager.Instance.generativepersonswitch);
        Boot();
        StepSeconds(1);
        var settings = SettingConfigManager.Instance;
        Assert.Equal((true, true, true, false, true), (settings.generativepersonswitch,
            settings.exchangestate, settings.hasGetLogState, settings.logstate, settings.isLogServerOK));
        // The anniversary depends on the day, but the daily rewards are open on both days.
        Assert.Equal((anniversary, true), (RemoteConfigSwitch.IsOn("Anniversary", false), DailyRewardManager.IsOpen));
        foreach (var days in new[] { 100, -400 })   // in the new year, and after a clock that was ahead
        {
            Clock.ServerOffset = TimeSpan.FromDays(days);
            Assert.True(DailyRewardManager.IsOpen);
        }
    }

    /// <summary>
    /// Only the number 1 turns a switch on: 2 and the text "1" don't. A recode of 500 discards the
    /// switches that come with it, and an answer without any switches is no error.
    /// </summary>
    [Theory]
    [InlineData("<html>", "服务器返回开关数据出错"), InlineData("""{"recode":500,"swhichDatas":{"generativepersonswitch":1}}""", "500 取开关设置出错")]
    [InlineData("""{"recode":200}""", null), InlineData("""{"recode":200,"swhichDatas":{"generativepersonswitch":2,"exchangestate":"1"}}""", null)]
    public void Bad_switches_leave_everything_off(string answer, string? error)
    {
        if (error is not null) ExpectError(error);
        Boot();
        // Waits for the good answer from booting and clears it, so that it can't arrive later and
        // be taken for the result of the bad one.
        StepUntil(static () => SettingConfigManager.Instance.exchangestate);
        SettingConfigManager.Instance.generativepersonswitch = SettingConfigManager.Instance.exchangestate = false;
        Server("upload", answer);
        ServerAddresses.Instance.RegionalEvents = "https://events.example";
        SettingConfigManager.Instance.reqNewSwitchConfig();
        Step(3);
        Assert.Equal((false, false), (SettingConfigManager.Instance.generativepersonswitch, SettingConfigManager.Instance.exchangestate));
    }

    [Fact]
    public void Play_time_goes_on_after_a_break_and_a_restart()
    {
        Boot();
        var time = RixGame.Instance.GameTime;
        var start = time.PlayedTime;
        StepSeconds(2);
        AppNotices.Paused = true;
        StepSeconds(30);
        AppNotices.Paused = false;
        StepSeconds(1);
        // 2 and 1 seconds count, the 30 of the pause don't.
        Assert.Equal(start + 3, time.PlayedTime, 0.1f);
        AppNotices.Paused = true;
        StepSeconds(30);
        AppNotices.Quit();
        Restart();
        // The upper bound leaves time for starting, but is too low for a counted break, which
        // would give at least start + 33.
        Assert.InRange(RixGame.Instance.GameTime.PlayedTime, start + 3, start + 20);
    }

    [Fact]
    public void Recharging_has_the_time_that_the_server_tells()
    {
        var manager = RixManager.Instance;
        Server("getaccrechargeinfo", """{"data":{"event":false}}""");
        manager.RequestRechargeConfig();
        Step(3);
        // Missing fields become 0 and an empty text.
        Assert.Equal((0, ""), (manager.rechargeStartTime, manager.rechargeMinVersion));
        Server("getaccrechargeinfo", """{"data":{"event":false,"minVersion":"9.0","startTime":"5","deadline":"6","endTime":"7","id":3}}""");
        manager.RequestRechargeConfig();
        Step(3);
        // Mind the names: "deadline" fills rechargeEndTime and "endTime" fills rechargeCloseTime.
        // The times arrive as texts and are turned into numbers.
        Assert.Equal((5, 6, 7, 3, "9.0"), (manager.rechargeStartTime, manager.rechargeEndTime,
            manager.rechargeCloseTime, manager.rechargeID, manager.rechargeMinVersion));

        // A smaller total that comes later doesn't lower the count.
        foreach (var total in new[] { 5, 3 }) RixEventManager<RixEvents>.Instance.TriggerEvent(RixEvents.UpdateTotalRechargeCount, total);
        Assert.Equal(5, manager.totalRechargeCount);
    }
}
