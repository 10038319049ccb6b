using System.Text;

namespace Brinefang;

/// <summary>
/// Turns reports into events for the makers' server. There is none in this edition: the events wait in memory, and a file
/// keeps them when the game ends. Each subject of reports has a file of its own beside this one.
/// </summary>
public sealed partial class VelkAnalyticsVado : VelkAnalyticsEventSender
{
    const string CacheFile = "rixevcache";

    readonly List<(string Id, OrderedDictionary<string, object?>? Parameters)> m_queuedEvents = [];

    public static VelkAnalyticsVado? VadoAnalytics() => VelkAnalytics.GetAnalyticsSenderInstance<VelkAnalyticsVado>();

    /// <summary>For events that belong to no report.</summary>
    public static void sendEvent(string eventID, OrderedDictionary<string, object?>? optParams) => VadoAnalytics()?.SendEvent(eventID, optParams);

    public void SendEvent(string eventID, OrderedDictionary<string, object?>? optParams)
    {
        m_queuedEvents.Add((eventID, optParams));
        EventDiary.Write(eventID, optParams);
    }

    public override void SendCustomizeEvent(string eventID, OrderedDictionary<string, object?>? optParams) => SendEvent(eventID, optParams);

    public static void writeUnsentEventsToCache() => VadoAnalytics()?.writeQueuedEventsToCache();

    public void writeQueuedEventsToCache()
    {
        if (m_queuedEvents.Count == 0) return;
        var events = m_queuedEvents.ConvertAll(static one => toJson(one.Id, EventDiary.WithoutPerson(one.Parameters)));
        try { SafeFile.Write(Path.Combine(VelkNativeBinding.PersistentDataPath, CacheFile), Encoding.UTF8.GetBytes(SaveJson.Write(events))); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"The events of this start are lost: {e.Message}"); }
    }

    public static string toJson(string id, OrderedDictionary<string, object?>? parameters) =>
        SaveJson.Write(new OrderedDictionary<string, object?> { ["e"] = id, ["o"] = SaveJson.Write(parameters) });
}
