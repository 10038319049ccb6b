/*
 * Checks what the notifications manager hands to the device when the app is paused. Phone stands
 * in for the device and writes each sync down as one text, with a minus before entries to be
 * removed. The constructor installs it in the shared manager and ties the device clock to a field.
 * Tests then add reminders with Remind, pause the app and compare the texts in order.
 */
namespace Brinefang.Tests;

public sealed class NotificationTests : EngineTest
{
    sealed class Phone : LocalNotificationsEngine
    {
        public readonly List<string> told = [];

        public override bool HasAppNotificationsAllowed => true;
        public override void RequestAppNotificationsPermission() { }
        /// <summary>
        /// A sync without entries still adds an empty text, so the tests can tell it from no sync
        /// at all.
        /// </summary>
        public override void SyncWithNativeCode(IReadOnlyList<NotifEntry> entries) =>
            told.Add(string.Join(' ', entries.Select(static entry => (entry.toBeRemoved ? "-" : "") + entry.def.Sku)));
        public override void CancelAll() => told.Add("none");
        public override void CleanAllAlreadyPostedNotifications() { }
        public override string TakeNotificationThatLaunchedApp() => "";
        public override void Send(int id, TimeSpan delay, string title, string message) { }
        public override void Cancel(int id) { }
    }

    static readonly DateTime Noon = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    readonly Phone phone = new();
    DateTime now = Noon;

    static LocalNotificationsManager Manager => LocalNotificationsManager.Instance;

    public NotificationTests()
    {
        // The lambda reads the field at each call, so assigning now later moves the clock.
        Clock.DeviceUtc = () => now;
        (Manager.engine, Manager.mEnabled) = (phone, true);
        Manager.SetNotificationsActive(true);
    }

    static void Remind(string name, int seconds, int priority = 1) => Manager.mAllNotifDefs.Add(new(NotifDefs.ECategories.Inactivity, name)
    {
        Enabled = true,
        DelayedSeconds = seconds,
        Priority = priority,
        TimeStart = NotifDefs.ETimeStart.AppClosed,
        TID = name,
    });

    /// <summary>
    /// The higher priority number wins. Reminders 1799 seconds apart are too close and a goes,
    /// while 1800 is enough. With one a day, 7200 seconds still falls on the same day, but 86400
    /// reaches the next.
    /// </summary>
    [Theory]
    [InlineData(1799, 100, "-a b")]
    [InlineData(1800, 100, "a b")]
    [InlineData(7200, 1, "-a b")]
    [InlineData(86400, 1, "a b")]   // another day
    public void The_more_important_one_of_two_stays_when_they_are_too_many(int apart, int mostADay, string told)
    {
        Manager.mMaxDailyNotifications = mostADay;
        Remind("a", 60);
        Remind("b", 60 + apart, priority: 2);
        Manager.OnAppPausedOrResumed(paused: true);
        Assert.Equal([told], phone.told);
    }

    [Fact]
    public void The_device_hears_once_of_what_falls_away_and_nothing_of_quick_pauses()
    {
        Remind("soon", 5);   // too soon to be of use
        Remind("a", 60);
        Manager.OnAppPausedOrResumed(paused: true);
        Manager.mAllNotifDefs.Clear();
        now = Noon.AddSeconds(20);
        Manager.OnAppPausedOrResumed(paused: true);
        now = Noon.AddSeconds(21);
        Manager.OnAppPausedOrResumed(paused: true);
        now = Noon.AddSeconds(42);
        Manager.OnAppPausedOrResumed(paused: true);
        Manager.SetNotificationsActive(false);
        now = Noon.AddSeconds(80);
        Manager.OnAppPausedOrResumed(paused: true);
        // The pauses at 0, 20, 21 and 42 seconds give only three syncs, as one that follows too
        // soon is swallowed. The removal of a is told once, then comes an empty sync. Switching
        // off and the pause at 80 seconds add a single "none".
        Assert.Equal(["a", "-a", "", "none"], phone.told);
    }
}
