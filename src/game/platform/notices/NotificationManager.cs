using System.Globalization;

namespace Brinefang;

/// <summary>Reminds the player of the game at a fixed time, and after that once more, some time after they leave.</summary>
public sealed class NotificationManager : Component
{
    const int Id = 1;

    /// <summary>By the device's clock.</summary>
    public string pushTime = "";
    public string title = "", message = "";
    public int delaySeconds;

    /// <summary>The preference that says when it was last sent.</summary>
    public string notificationKey = "notificationKey";

    static LocalNotificationsEngine? Phone => LocalNotificationsEngine.platform;

    /// <summary>Not above 0 once it is over.</summary>
    TimeSpan UntilPushTime => DateTime.TryParse(pushTime, CultureInfo.CurrentCulture, out var time) ? time - Clock.Now : TimeSpan.Zero;

    protected override void OnCreate()
    {
        Cancel();
        Object.StayOnLoad();
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused) Schedule();
        else Cancel();
    }

    protected override void OnAppQuit()
    {
        Cancel();
        Schedule();
    }

    void Cancel()
    {
        if (Phone is null || UntilPushTime <= TimeSpan.Zero) return;
        Preferences.Set(notificationKey, "");
        Phone.Cancel(Id);
    }

    void Schedule()
    {
        if (Phone is null) return;
        var isAhead = UntilPushTime > TimeSpan.Zero;
        if (!isAhead && Preferences.GetText(notificationKey) != "") return;
        Phone.Cancel(Id);
        Preferences.Set(notificationKey, Clock.Now.ToString(CultureInfo.InvariantCulture));
        Phone.Send(Id, TimeSpan.FromSeconds(isAhead ? Math.Round(UntilPushTime.TotalSeconds) : delaySeconds),
            Localization.Get(title), Localization.Get(message));
    }
}
