using System.Globalization;

namespace Brinefang;

/// <summary>One reminder: when it comes, and what it says.</summary>
public sealed record NotifDefs(NotifDefs.ECategories Category, string Sku)
{
    public enum ECategories { None, Retention, Inactivity, DailyReward, LiveEvents, PromoOffers, SharkDiscounts, Seasons }

    /// <summary>What the delay counts from.</summary>
    public enum ETimeStart { Unknown, AppStarted, AppClosed, Tomorrow, EventEnds, NotificationDate }

    const string DateFormat = "yyyy-MM-dd HH:mm", LongAgo = "2022-02-22 22:22";

    public bool Enabled { get; init; }

    /// <summary>Negative for so long before.</summary>
    public int DelayedSeconds { get; init; }
    public int Priority { get; init; } = 1;

    /// <summary>Key of the text.</summary>
    public string TID { get; init; } = "";
    public string Icon { get; init; } = "";
    public ETimeStart TimeStart { get; init; } = ETimeStart.AppStarted;

    /// <summary>By the device's clock.</summary>
    public DateTime NotificationDate { get; init; } = Clock.Now;
    public Dictionary<string, object?>? Criteria { get; init; }

    /// <summary>By which the device knows it.</summary>
    public string categoryAndSku => $"{Category}_{Sku}";

    /// <summary>Those of seasons have a date, all others wait for something.</summary>
    public static NotifDefs Read(ECategories category, string sku, NestedDictionary values)
    {
        var hasDate = category == ECategories.Seasons;
        return new(category, sku)
        {
            Enabled = values.GetBool("Enabled", false),
            DelayedSeconds = MyUtils.TimeToSeconds(values.GetString("DelayTime", "0s")!),
            Priority = values.GetInt("Priority", 1),
            TID = values.GetString("TID", "")!,
            Icon = values.GetString("Icon", "")!,
            TimeStart = hasDate ? ETimeStart.NotificationDate : Enum.Parse<ETimeStart>(values.GetString("TimeStart", nameof(ETimeStart.AppStarted))!),
            NotificationDate = hasDate
                ? DateTime.ParseExact(values.GetString("NotificationDate", LongAgo)!, DateFormat, CultureInfo.InvariantCulture) : Clock.Now,
            Criteria = values.ContainsKey("Criteria") ? values["Criteria"] as Dictionary<string, object?> : null,
        };
    }
}

/// <summary>A reminder with its time. The device drops those to be removed.</summary>
public sealed class NotifEntry
{
    public NotifDefs def = null!;
    public DateTime notifyAt;
    public string message = "";
    public bool toBeRemoved;
}
