/*
 * Turns the records of a feed into items of one kind, keeps them by sku and picks those that can
 * be shown now. Read hands each record to Add, where Parse builds the item or refuses it;
 * Available then asks StateOf again on each call. View counts and first-seen times live in the
 * preferences under the sku plus a suffix: Parse loads the counts, CountView saves them, and
 * ForgetOld drops those of vanished items once a feed has been read to its end.
 */
using System.Collections;
using System.Globalization;
using static Brinefang.NewsOfferManager;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// What the news hold of one kind. How often each thing was seen is remembered on this device. `read` takes what only this kind
/// has, and says false to what can't be shown.
/// </summary>
public sealed class NewsList<T>(NewsKind kind, Func<T, NestedDictionary, bool> read, Func<T, bool> isTaken) where T : NewsItem, new()
{
    const int LastMinuteOfDay = 1439, RecordsPerFrame = 10;
    /// <summary>
    /// Parts of stored keys: with another text here, counts already on the device are no longer
    /// found.
    /// </summary>
    const string Views = "NumViews", LastView = "TimeSinceShown", Begun = ".StartedAt";

    static readonly string[] DateFormats = ["yyyy-MM-dd HH:mm", "yyyy-MM-dd"];

    /// <summary>These mean the same here as in any document.</summary>
    static readonly string[] CommonCriteria = ["HiddenForChildren", "HiddenFor", "MinAppVersion", "MinDeviceType", "CountriesAllowed", "CountriesExcluded"];

    readonly Dictionary<string, T> all = [];

    string Tag => $"[News{kind.Name}] ";

    public IReadOnlyCollection<T> All => all.Values;

    /// <summary>A whole feed, over some frames. What is no longer in it needs no memory.</summary>
    public IEnumerator Read(IReadOnlyList<Record> records)
    {
        for (var i = 0; i < records.Count; i++)
        {
            Add(records[i]);
            // Pauses after indexes 9, 19, 29 and so on.
            if (i % RecordsPerFrame == RecordsPerFrame - 1) yield return null;
        }
        // Has to wait for the last record, or items not yet read would lose their counts.
        ForgetOld();
    }

    /// <summary>What is damaged costs one line of the log; what is not for this player or device is left out.</summary>
    public void Add(Record record)
    {
        try
        {
            if (Parse(new(record)) is not { } item) return;
            Add(item);
            if (StateOf(item) == AvailabilityState.Active) VelkAnalytics.ReportLiveOpsCalendar(kind.Event, item.sku);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            VelkLogger.LogError($"{Tag}Something is wrong with the json couldn't parse it: {e.Message}");
        }
    }

    public void Add(T item) => all.TryAdd(item.sku, item);

    /// <summary>Those for this player at this time, the most important first.</summary>
    public IReadOnlyList<T> Available()
    {
        if (all.Count == 0) return [];
        // Expired and Purchased are final for an item in this list; only the other two states are
        // worked out anew.
        foreach (var item in all.Values)
            if (item.availableState is AvailabilityState.Pending or AvailabilityState.Active) item.availableState = StateOf(item);
        return [.. all.Values.Where(static item => item.availableState == AvailabilityState.Active).OrderByDescending(static item => item.priority)];
    }

    /// <summary>
    /// Who doesn't fit the segment now gets Pending rather than Expired, so the item can still turn
    /// Active later. With maxViews 3, the third counted view expires it; 0 sets no limit.
    /// </summary>
    AvailabilityState StateOf(T item) =>
        Clock.Now < item.startDateTime ? AvailabilityState.Pending
        : Clock.Now > item.endDateTime || (item.maxViews > 0 && item.numberOfViews >= item.maxViews) ? AvailabilityState.Expired
        : isTaken(item) ? AvailabilityState.Purchased
        : item.isForPlayer() ? AvailabilityState.Active : AvailabilityState.Pending;

    /// <summary>
    /// Leaves the state alone: the next Available notices that the views are used up.
    /// </summary>
    public void CountView(T item)
    {
        (item.numberOfViews, item.timeLastShown) = (item.numberOfViews + 1, NewsItem.Now);
        Preferences.Set(item.sku + Views, item.numberOfViews);
        Preferences.Set(item.sku + LastView, item.timeLastShown);
        Preferences.Save();
    }

    void ForgetOld()
    {
        // The stored list is from the previous feed, and it is replaced below by the skus of this
        // one.
        foreach (var sku in Preferences.GetText(kind.Memory).Split(',').Where(sku => !all.ContainsKey(sku)))
        {
            Preferences.Delete(sku + Views);
            Preferences.Delete(sku + LastView);
        }
        Preferences.Set(kind.Memory, string.Join(',', all.Keys));
        Preferences.Save();
    }

    /// <summary>
    /// Null drops a record silently, while an exception reaches the log through Add.
    /// </summary>
    T? Parse(NestedDictionary record)
    {
        if (!DateTime.TryParse(record.GetString("publicationDate", ""), CultureInfo.InvariantCulture, out var start) ||
            record.GetNestedDictionary("obj." + kind.Name, null) is not { } body)
            return null;
        if (body.ContainsKey("AB-Test")) ABTestEntry.ApplyABTest(body, "", "AB-Test", null, Tag);
        var item = new T { sku = body.GetString("Sku", null) ?? body.GetString(kind == NewsKind.Offer ? "PromotionKey" : kind.Name + "Key", "")! };
        // Stands before SetTime, which may store a start time, so what is refused here leaves none
        // behind. Of two records with one sku, the first wins.
        if (item.sku == "" || all.ContainsKey(item.sku) || body.GetInt("JSONVersion", 0) > kind.JSONVersion || !IsForDevice(body)) return null;

        // An end equal to the start tells SetTime that none was given.
        if (!DateTime.TryParse(record.GetString("expirationDate", ""), CultureInfo.InvariantCulture, out var end)) end = start;
        SetTime(item, start, end, body);
        item.priority = body.GetInt("Priority", 1);
        item.zone = body.GetString("Display.Zone", "")!;
        item.maxViews = body.GetInt("Display.MaxViews", 0);
        // The feed counts in minutes, the item in seconds. 40,000,000 minutes would exceed an int,
        // so checked throws and Add logs the record instead of keeping a wrapped number.
        item.frequency = checked(body.GetInt("Display.Frequency", 0) * 60);
        if (body.GetNestedDictionary("Segmentation", null) is { } segment)
        {
            if (NewsSegment.Read(segment, Tag, kind) is not { } isForPlayer) return null;
            item.isForPlayer = isForPlayer;
        }
        (item.numberOfViews, item.timeLastShown) = (Preferences.GetInt(item.sku + Views), Preferences.GetInt(item.sku + LastView));
        // Comes last because the readers build on what is set above: NewsInterstitial needs sku
        // and zone, and NewsOffer wraps isForPlayer.
        return read(item, body) ? item : null;
    }

    bool IsForDevice(NestedDictionary body)
    {
        var (isPc, criteria) = (PlatformUtils.Instance.IsAndroidPC, kind.HasCriteria ? body.GetDictionary("Criteria", null) : null);
        // On a PC, an item without criteria needs AndroidPCReady; one with criteria is left to the
        // check below.
        if (isPc ? criteria is null && !body.GetBool("AndroidPCReady", false) : body.GetBool("HiddenForMainPlatform", false)) return false;
        // Only this exact version passes, not later ones.
        if (body.GetString("AppVersion", "") is { Length: > 0 } version && version != AppConfig.bundleVersion) return false;
        return (criteria is null || ContentCriteria.MeetsCriteria(criteria, Tag)) &&
            ContentCriteria.MeetsCriteria(CommonCriteria.Where(body.ContainsKey).ToDictionary(static key => key, key => body[key]), Tag);
    }

    /// <summary>The dates of the thing itself count more than those of the feed. A duration begins when this device first hears of it.</summary>
    static void SetTime(T item, DateTime start, DateTime end, NestedDictionary body)
    {
        if (TryRead("StartDate", out var date)) start = date;
        // A date without a time lasts through its day, until 23:59.
        if (TryRead("EndDate", out date)) end = body.GetString("EndDate", "")!.Contains(':') ? date : date.AddMinutes(LastMinuteOfDay);
        if (body.GetString("Duration", "") is { Length: > 0 } duration)
        {
            var begun = Preferences.GetInt(item.sku + Begun);
            // Stored once and found again at later reads, so restarting the game doesn't restart
            // the duration.
            if (begun == 0) Preferences.Set(item.sku + Begun, begun = (int)(Clock.Now - DateTime.UnixEpoch).TotalSeconds);
            var last = DateTime.UnixEpoch.AddSeconds(begun + (double)MyUtils.TimeToSeconds(duration));
            // A duration sets a missing end or shortens a later one, but never extends one. Two
            // hours begun at 10:00 turn an end at 18:00 into 12:00, while an end at 11:00 stays.
            if (end == start || end >= last) end = last;
        }
        (item.startDateTime, item.endDateTime) = (start, end);

        bool TryRead(string key, out DateTime found) =>
            DateTime.TryParseExact(body.GetString(key, ""), DateFormats, CultureInfo.InvariantCulture, DateTimeStyles.None, out found);
    }
}
