namespace Brinefang;

/// <summary>Shows the time that is left until a date, in days, hours or minutes.</summary>
public class DateTimeObserver : MonoObserver<DateTime?>
{
    public RichLabel? cooldownLabel;

    /// <summary>Above so many days or hours, the text counts in them.</summary>
    public float displayDaysThreshold = 1.5f, displayHoursThreshold = 1;

    /// <summary>The label goes when the time is over; else it says so.</summary>
    public bool NeedDisableWhenCoolDownOver = true;

    /// <summary>Comes in each frame after the end, until somebody hides this.</summary>
    public event Action? CooldownComplete;

    int minutesShown = -1;

    protected override void StartObserving(DateTime? subject) => minutesShown = -1;

    protected override void OnUpdate()
    {
        if (Model is { } end && Clock.Now <= end)
        {
            if (cooldownLabel) Show(cooldownLabel, end - Clock.Now);
            return;
        }
        CooldownComplete?.Invoke();
        if (!cooldownLabel) return;
        cooldownLabel.Object.SetActive(!NeedDisableWhenCoolDownOver);
        if (!NeedDisableWhenCoolDownOver) cooldownLabel.Text = Localization.Get("FE_EVENT_TIME_ENDED");
    }

    void Show(RichLabel label, TimeSpan left)
    {
        label.Object.SetActive(true);
        if ((int)left.TotalMinutes == minutesShown) return;
        minutesShown = (int)left.TotalMinutes;
        label.Text = TextOf(left, displayDaysThreshold, displayHoursThreshold, "FE_EVENT_TIME_MINUTE");
    }

    /// <summary>In days above so many days, in hours above so many hours, else in minutes; the last minute has a text of its own.</summary>
    internal static string TextOf(TimeSpan left, float days, float hours, string lastMinute) =>
        left.TotalDays > days ? Count("FE_EVENT_TIME_DAYS", left.TotalDays) :
        left.TotalHours > hours ? Count("FE_EVENT_TIME_HOURS", left.TotalHours) :
        left.TotalMinutes > 1 ? Count("FE_EVENT_TIME_MINUTES", left.TotalMinutes) :
        Localization.Get(lastMinute);

    static string Count(string key, double amount) => Localization.Format(key, Math.Ceiling(amount));
}
