namespace Brinefang;

/// <summary>One thing of the news: when, where, how often, and for whom it is shown.</summary>
public class NewsItem
{
    public string sku = "", zone = "";

    /// <summary>By the device's clock.</summary>
    public DateTime startDateTime, endDateTime;

    /// <summary>The higher, the further in front.</summary>
    public int priority = 1;

    /// <summary>0 for any number.</summary>
    public int maxViews;
    public int numberOfViews;
    public int frequency;   // seconds between two views

    /// <summary>In seconds since 1970; 0 for never.</summary>
    public int timeLastShown;
    public NewsOfferManager.AvailabilityState availableState = NewsOfferManager.AvailabilityState.Active;

    /// <summary>Asked again whenever it matters: players change.</summary>
    public Func<bool> isForPlayer = static () => true;

    public static int Now => (int)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>A clock that was set back holds nothing up.</summary>
    public bool IsDue => timeLastShown == 0 || Now < timeLastShown || Now - timeLastShown >= frequency;
}
