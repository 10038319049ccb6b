namespace Brinefang;

/// <summary>What shows reminders while the game is away.</summary>
public abstract partial class LocalNotificationsEngine
{
    /// <summary>The device's own; absent where reminders have no place, as on a desktop.</summary>
    [PerSession] public static partial LocalNotificationsEngine? platform { get; private set; }

    public static LocalNotificationsEngine CreateInstance() => platform ??= new PhoneNotices();

    public abstract bool HasAppNotificationsAllowed { get; }
    public abstract void RequestAppNotificationsPermission();
    public abstract void SyncWithNativeCode(IReadOnlyList<NotifEntry> entries);
    public abstract void CancelAll();
    public abstract void CleanAllAlreadyPostedNotifications();

    /// <summary>Empty when the player has opened the game without one. Answers once.</summary>
    public abstract string TakeNotificationThatLaunchedApp();

    // Single ones, by a number

    public abstract void Send(int id, TimeSpan delay, string title, string message);
    public abstract void Cancel(int id);
}
