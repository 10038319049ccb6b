/*
 * Checks the helpers for stored values, time texts, scene objects, window size and timestamps.
 * Stored values go by dotted keys into nested dictionaries of the save, which is why those tests
 * boot, write, save and restart before they read. The remaining tests call one helper each, and
 * those that depend on the device or the clock set its size or zone first.
 */
namespace Brinefang.Tests;

public sealed class RixToolTests : RestartTest
{
    [Fact]
    public void Values_last_in_the_save()
    {
        // The 7 ticks show how exact each store is: RixTool gives them back, RixPlayerPrefHelper
        // drops them.
        var time = new DateTime(2026, 12, 24, 18, 30, 5).AddTicks(7);
        // Has no effect without a loaded save, so the read after booting returns its default of 1.
        RixTool.setUserDataByKey("rix.guest.t", 3f);   // before the save is there
        Boot();
        Assert.Equal(1f, RixTool.getUserDataByKey("rix.guest.t", 1f));
        RixTool.setUserDataByKey("rix.guest.t", 12.5f);
        RixTool.setUserDataByKey("rix.guest.s", true);
        RixTool.setUserDataByKey("rix.recharge.ID", 7);
        RixTool.setUserDataByKey(UserDataKey.taskValue("3"), "x");
        RixTool.setUserDataByKey("rix.day", time);
        RixPlayerPrefHelper.setUserDataByKey("since", time);
        King.SaveGame(uploadToCloudNOW: false);
        Restart();
        Assert.Equal((12.5f, true, 7, "x", time), (RixTool.getUserDataByKey("rix.guest.t", 0f), RixTool.getUserDataByKey("rix.guest.s", false),
            RixTool.getUserDataByKey("rix.recharge.ID", 0), RixTool.getUserDataByKey(UserDataKey.taskValue("3"), ""),
            RixTool.getUserDataByKey("rix.day", DateTime.MinValue)));
        Assert.Equal(time.AddTicks(-7), RixPlayerPrefHelper.getUserDataByKey("since", DateTime.MinValue));

        // The key of task 3 leads through "rix.task" and "3" to "v", so resetting "rix.task"
        // removes the value with it.
        Assert.Equal("x", ((Dictionary<string, object?>)RixTool.getUserDataDictionaryByKey("rix.task")!["3"]!)["v"]);
        RixTool.resetUserDataDictionaryByKey("rix.task");
        Assert.Equal("", RixTool.getUserDataByKey(UserDataKey.taskValue("3"), ""));
    }

    /// <summary>A damaged save stops no menu.</summary>
    [Fact]
    public void What_is_of_another_kind_counts_as_missing()
    {
        Boot();
        // Puts a text where the path needs a dictionary, so nothing below it can be found and the
        // default of 5 is returned.
        RixTool.setUserDataByKey("rix", "broken");
        Assert.Equal(5, RixTool.getUserDataByKey("rix.recharge.ID", 5));
        RixTool.setUserDataByKey("rix.recharge.ID", "many");
        Assert.Equal((5, DateTime.MaxValue, null),
            (RixTool.getUserDataByKey("rix.recharge.ID", 5), RixTool.getUserDataByKey("rix.recharge.ID", DateTime.MaxValue),
                RixTool.getUserDataDictionaryByKey("rix.recharge.ID")));
    }

    /// <summary>
    /// Parts of a second are cut off, not rounded, and a unit of zero is left out. 3661 seconds
    /// lose their last second because hours and minutes already make two units.
    /// </summary>
    [Theory]
    [InlineData(59.9, "59秒"), InlineData(60, "1分钟"), InlineData(3661, "1小时1分钟"), InlineData(3600, "1小时"), InlineData(90000, "1天1小时")]
    public void Time_is_told_in_two_units(double seconds, string text) => Assert.Equal(text, RixTool.formatTimeSpan(TimeSpan.FromSeconds(seconds)));

    [Fact]
    public void All_objects_of_a_name_are_found()
    {
        var boat = new SceneObject("Net");
        // The second argument is the parent: Crew hangs below the boat, and another Net below
        // Crew.
        new SceneObject("Net", new SceneObject("Crew", boat));
        Assert.Null(RixUtil.FindSubObjects(null, "Net", recursive: true));
        // The start object counts itself, hence 1. Only the recursive search gets past Crew to the
        // second Net.
        Assert.Equal((1, 2), (RixUtil.FindSubObjects(boat, "Net", recursive: false)!.Count, RixUtil.FindSubObjects(boat, "Net", recursive: true)!.Count));
        // No match gives null, not an empty list.
        Assert.Null(RixUtil.FindSubObjects<Camera>(boat, "Net", recursive: true));
    }

    sealed class Listener : RixManager.ResolutionChangedEvent
    {
        public int Heard;
        public void EventFired(string _) => Heard++;
    }

    [Fact]
    public void Listeners_hear_of_each_new_size_of_the_window()
    {
        Boot();
        var listener = new Listener();
        RixManager.Instance.registerResolutionChanged(listener);
        Step(2);
        Device.ScreenSize = new(800, 600);
        Step(2);
        Assert.Equal(1, listener.Heard);
        RixManager.Instance.removeResolutionChanged(listener);
        Device.ScreenSize = new(1280, 720);
        Step(2);
        Assert.Equal(1, listener.Heard);
    }

    /// <summary>By the zone's rule of that day: summer here is an hour ahead.</summary>
    [Theory]
    [InlineData("2026-01-01 01:00", 1767225600), InlineData("2026-07-01 02:00", 1782864000), InlineData("1970-01-01 01:00:01.5", 2)]
    public void Dates_and_seconds_since_1970_fit_together(string date, long seconds)
    {
        // Adds an hour to the zone's one from March 28 to October 28, so 02:00 in July and 01:00
        // in January are both midnight in UTC.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(new(2000, 1, 1), DateTime.MaxValue.Date,
            TimeSpan.FromHours(1), TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 3, 28),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), 10, 28));
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("north", TimeSpan.FromHours(1), "north", "north", "summer", [summer]);
        var local = DateTime.Parse(date);
        Assert.Equal(seconds, DateTimeUlti.GetTimeStamp(local));
        // Timestamps are whole seconds and 1.5 becomes 2, so the way back may be off by a part of
        // a second.
        Assert.True((DateTimeUlti.GetDateTime(seconds) - local).Duration() < TimeSpan.FromSeconds(1));
    }
}
