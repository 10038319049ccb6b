namespace Brinefang;

/// <summary>One reminder: when it comes, and what it says.</summary>
public sealed record NotifDefs(NotifDefs.ECategories Category, string Sku)
{
    public enum ECategories { None, Retention, Inactivity, DailyReward, LiveEvents, PromoOffers, SharkDiscounts, Seasons }

    /// <summary>What the delay counts from.</summary>
    public enum ETimeStart { Unknown, AppStarted, AppClosed, Tomorrow, EventEnds, NotificationDate }

    public bool Enabled { get; init; }
    public int DelayedSeconds { get; init; }
    public int Priority { get; init; } = 1;

    /// <summary>Key of the text.</summary>
    public string TID { get; init; } = "";
    public ETimeStart TimeStart { get; init; } = ETimeStart.AppStarted;
    public DateTime NotificationDate { get; init; }
    public Dictionary<string, object?>? Criteria { get; init; }

    /// <summary>By which the device knows it.</summary>
    public string categoryAndSku => $"{Category}_{Sku}";
}

/// <summary>A reminder with its time. The device drops those to be removed.</summary>
public sealed class NotifEntry
{
    public NotifDefs def = null!;
    public DateTime notifyAt;
    public string message = "";
    public bool toBeRemoved;
}

/// <summary>What shows reminders while the game is away.</summary>
public abstract class LocalNotificationsEngine
{
    public abstract bool HasAppNotificationsAllowed { get; }
    public abstract void RequestAppNotificationsPermission();
    public abstract void SyncWithNativeCode(IReadOnlyList<NotifEntry> entries);
    public abstract void CancelAll();
    public abstract void CleanAllAlreadyPostedNotifications();

    /// <summary>Empty when the player has opened the game without one. Answers once.</summary>
    public abstract string TakeNotificationThatLaunchedApp();
}
