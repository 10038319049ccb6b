/*
 * Keeps reminders in a list in memory and judges them by the clock. SyncWithNativeCode files them
 * under category and sku, Send under a number, and both share the list. Once its time has come a
 * notice counts as posted: TakeNotificationThatLaunchedApp names the latest of these, and
 * CleanAllAlreadyPostedNotifications removes them. ShowList puts the whole list into a text popup.
 */
namespace Brinefang;

/// <summary>Stands in for the notices of a phone: it remembers them as long as the game runs. Who comes back after one was due, came because of it.</summary>
public sealed partial class PhoneNotices : LocalNotificationsEngine
{
    internal sealed record Notice(string Id, DateTime At, string Text);

    readonly List<Notice> notices = [];

    /// <summary>
    /// A new list on each call, earliest first. It includes notices already due until they are
    /// cleaned away.
    /// </summary>
    internal IReadOnlyList<Notice> Coming => [.. notices.OrderBy(static one => one.At)];

    [PerSession] public static partial StandInMood Mood { get; set; }
    [ScriptWords] public static IReadOnlyDictionary<string, Action> Moods { get; } = StandInMoods.Words("notices", static mood => Mood = mood);
    [ScriptWords] public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action> { ["show Notices"] = ShowList };

    public override bool HasAppNotificationsAllowed => Mood == StandInMood.Well;

    /// <summary>It has said yes or no already.</summary>
    public override void RequestAppNotificationsPermission() { }

    public override void SyncWithNativeCode(IReadOnlyList<NotifEntry> entries)
    {
        foreach (var entry in entries)
        {
            // Dropping first lets a repeated sync replace a notice instead of doubling it.
            Drop(entry.def.categoryAndSku);
            if (!entry.toBeRemoved) notices.Add(new(entry.def.categoryAndSku, entry.notifyAt, entry.message));
        }
    }

    /// <summary>
    /// Spares the numbered notices of Send: "1" stays, while an id with a category and an
    /// underscore goes.
    /// </summary>
    public override void CancelAll() => notices.RemoveAll(static one => !int.TryParse(one.Id, out _));
    public override void CleanAllAlreadyPostedNotifications() => notices.RemoveAll(static one => one.At <= Clock.Now);
    public override string TakeNotificationThatLaunchedApp() => notices.Where(static one => one.At <= Clock.Now).MaxBy(static one => one.At)?.Id ?? "";

    /// <summary>
    /// Doesn't replace an earlier notice of the same number, which is why NotificationManager
    /// cancels before it sends.
    /// </summary>
    public override void Send(int id, TimeSpan delay, string title, string message) => notices.Add(new($"{id}", Clock.Now + delay, $"{title} {message}"));
    public override void Cancel(int id) => Drop($"{id}");

    void Drop(string id) => notices.RemoveAll(one => one.Id == id);

    /// <summary>On a desktop, what a phone would show if the game were left now.</summary>
    static void ShowList()
    {
        if (platform is null) LocalNotificationsManager.Instance.Start();
        if (!Device.Profile.IsPhone) LocalNotificationsManager.Instance.UpdateAllNotifications();
        var page = PopupManager.Instance.OpenPopup<Popup_LegalText>(PopupManager.EPopupType.LegalText);
        if (!page || platform is not PhoneNotices phone) return;
        page.SetPopupTitle(Localization.Get("NOTICES_TITLE"));
        page.SetScrollText(phone.Coming.Count == 0 ? Localization.Get("NOTICES_NONE")
            : string.Join("\n\n", phone.Coming.Select(static one => $"<color=@gold>{one.At:yyyy-MM-dd HH:mm}</color>\n{one.Text}")));
    }
}
