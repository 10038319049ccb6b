/*
 * Passes events to VadoManager once a session is open and holds them in m_queuedEvents until then.
 * InitAnalytics starts a coroutine that tries to open the session until OnVadoInitialized reports
 * success; that callback sets m_isReady, empties the queue and then sends what an earlier start
 * left in the cache file. If the game ends without a session, writeQueuedEventsToCache puts the
 * queue into that file. SendEvent, the session loop and the writing of the file first ask
 * IsForbidden, which also wipes the queue and the file when analytics aren't allowed.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Brinefang;

/// <summary>
/// Turns reports into events for the makers' server. As long as it opens no session, the events wait in memory, and a file
/// keeps them when the game ends. Each subject of reports has a file of its own beside this one.
/// </summary>
public sealed partial class VelkAnalyticsVado : VelkAnalyticsEventSender
{
    /// <summary>
    /// The pause after an attempt that failed or was skipped, in real seconds.
    /// </summary>
    const int SecondsToNextTry = 30;
    /// <summary>
    /// Tested before an id is appended, so the stored text can grow past it once: 400 letters and
    /// an id of 20 make 421, and after that nothing is added.
    /// </summary>
    const int LongestHistory = 400;   // letters

    /// <summary>Those that the server may keep while it can't be reached.</summary>
    static readonly IReadOnlyList<string> EventsIDs = Array.AsReadOnly(
    [
        "player.start", "player.authentication", "player.iap", "player.info", "player.topUpFunnel", "player.attpopup",
        "mobile.start", "mobile.stop", "game.ad.start", "game.ad.finished", "game.consentpopup", "game.cs", "game.xmas.pinata",
        "game.xmas.pinata.reward", "game.xmas.part.collect", "game.xmas.gift.collect", "game.loadingTimes",
        "game.multiplyRewardAd", "game.GGJPopup", "game.GGJRewardsCollected", "game.popup.displayed", "game.battlepass.popup",
        "game.battlepass.mapFragments", "game.battlepass.rewardCollected", "game.battlepass.tierUnlocked", "game.itemStatus",
        "game.inGameAds", "game.runRecoveryPopup", "game.DailyRewardPopUp", "Gameplay.CloudSavePrompt",
        "Gameplay.Event.InfoViewed", "Gameplay.Event.LeaderboardViewed", "Gameplay.Event.LiveEventScoreUpdated",
        "Gameplay.Event.PrizeCollected", "Gameplay.FirstTimeFunnel", "Gameplay.GameEnd", "Gameplay.MangroveGameEnd",
        "Gameplay.ggj23GameEnd", "Gameplay.ggj23EventUnlocked", "Gameplay.GameStart", "Gameplay.KilledBy", "Gameplay.LevelUp",
        "Gameplay.MissionComplete", "Gameplay.RateThisApp", "Gameplay.PortalEntered", "Gameplay.SharkUnlocked",
        "Gameplay.Special.FoundSharkOfLibertyPiece", "Gameplay.DailyRewardCollected", "Gameplay.InvadersResults",
        "Gameplay.InvadersRewards", "Gameplay.InvadersPopups", "gameplay.GGJBoss", "gameplay.GGJStart", "gameplay.GGJEnd",
        "Gameplay.SaveMeUsed", "Gameplay.MapUsed", "Economies.Currencies.Sink", "Economies.Currencies.Source",
        "Economies.VirtualGoods.UsedItem", "Economies.VirtualGoods.ViewedItem", "Economies.VirtualGoods.ViewedItemPreview",
        "Economies.VirtualGoods.Earned", "Errors.CloudSave.CloudSaveError", "Monetisation.IAP.PurchasedIAP",
        "monetisation.iappack.click", "Monetisation.Upsell.UpsellFunnel", "Monetisation.Video.VideoView",
        "CrossPromo.NewGameButtonClicked", "CrossPromo.onAction", "General.ViewedInterstitial", "General.ABTest.Experiment",
        "Retention.SessionStart", "gameplay.SharkDiscountPopUp", "gameplay.SharkDiscountRedirection", "offer.onAction",
        "General.MiscInfo", "General.LiveOpsCalendar", "General.IapStoreEntry", "General.ItemShopEntry",
        "General.LocalNotification.Shown", "General.LocalNotification.Return", "General.LocalNotification.PermissionState",
        "General.LocalNotification.OSPermissionQuery", "General.UIButton", "General.IapStore.Product",
        "General.CloudSavePopup", "general.ConsentFlow", "general.ConsentFlowLegalTermsPopUp", "Tech.DeviceInfo",
        "Tech.IapTask.Start", "Tech.IapTask.Result",
    ]);

    /// <summary>
    /// Events in the order in which they were raised, filled only while m_isReady is false. The
    /// dictionaries are held as they were passed in, so a caller that changes one afterwards
    /// changes the waiting event too.
    /// </summary>
    readonly List<(string Id, OrderedDictionary<string, object?>? Parameters)> m_queuedEvents = [];
    readonly VadoManager m_vadoManager = new();

    /// <summary>There is a session.</summary>
    bool m_isReady;

    static string CacheFile => Path.Combine(VelkNativeBinding.PersistentDataPath, "rixevcache");

    /// <summary>
    /// Null if there is no such sender. The static helpers then do nothing, and the event is lost
    /// without a message.
    /// </summary>
    public static VelkAnalyticsVado? VadoAnalytics() => VelkAnalytics.GetAnalyticsSenderInstance<VelkAnalyticsVado>();

    // Events

    /// <summary>For events that belong to no report.</summary>
    public static void sendEvent(string eventID, OrderedDictionary<string, object?>? optParams) => VadoAnalytics()?.SendEvent(eventID, optParams);

    public override void SendCustomizeEvent(string eventID, OrderedDictionary<string, object?>? optParams) => SendEvent(eventID, optParams);

    public void SendEvent(string eventID, OrderedDictionary<string, object?>? optParams)
    {
        // Must come first: permission is asked for each event, so a withdrawal takes effect at
        // once, even in an open session.
        if (IsForbidden()) return;
        if (m_isReady) m_vadoManager.Send(eventID, optParams);
        else
        {
            m_queuedEvents.Add((eventID, optParams));
            EventDiary.Write(eventID, optParams);
        }
    }

    /// <summary>Whoever doesn't want to be watched any more isn't, and what waits is forgotten.</summary>
    bool IsForbidden()
    {
        // The answer has a side effect: each refusal empties the queue and deletes the file.
        // Deleting a file that doesn't exist raises no error, so this may be repeated.
        if (AgeGateManager.IsAdultWithAnalyticsAllowed()) return false;
        m_queuedEvents.Clear();
        Try(static () => File.Delete(CacheFile));
        return true;
    }

    // The session

    public override void InitAnalytics(string userID) => King._Instance.Run(InitBackgroundTask());

    /// <summary>Not during a run.</summary>
    IEnumerator InitBackgroundTask()
    {
        while (true)
        {
            // The first attempt is made at once. During a run, without a connection or without
            // permission it is skipped, and the loop comes back after the pause. The start
            // parameters are built anew for each attempt, so they show the state of that moment.
            if (King._FlowManager.State != FlowManager.EState.InGame && Device.Reachable && !IsForbidden())
                yield return m_vadoManager.StartSession(OnVadoInitialized, "Mobile_BRIN",
                    SaveJson.Write(GetGameStartParams()), SaveJson.Write(GetPlayerStartParams()), EventsIDs);
            // OnVadoInitialized sets this flag on success; a failed attempt leaves it false and
            // the queue untouched for the next one.
            if (m_isReady) break;
            yield return Wait.RealSeconds(SecondsToNextTry);
        }
        ReportProfileHistory();
    }

    /// <summary>What has waited goes out in order: first that of this start, then that of the last one.</summary>
    void OnVadoInitialized(bool success)
    {
        if (!success) return;
        // Set before the loop, so that an event raised meanwhile goes straight out and isn't added
        // to the list being enumerated.
        m_isReady = true;
        foreach (var (id, parameters) in m_queuedEvents) m_vadoManager.Send(id, parameters);
        m_queuedEvents.Clear();
        sendCachedEvents();
    }

    /// <summary>Under which names the server has known this device.</summary>
    static void ReportProfileHistory()
    {
        const string key = "vadoProfileIdHistory";
        if (VadoManager.VadoProfileID is not { Length: > 0 } id) return;
        var history = Preferences.GetText(key);
        // The first id is stored in any case. Later ones are appended only if the text doesn't
        // already end with them and isn't too long: "A,B" stays as it is for B but becomes "A,B,A"
        // for A.
        if (history == "" || !history.EndsWith(id, StringComparison.Ordinal) && history.Length <= LongestHistory)
        {
            history += history == "" ? id : "," + id;
            Preferences.Set(key, history);
            Preferences.Save();
        }
        // A comma means at least two entries. Such a history is reported at each start that gets a
        // session, not only when it has changed.
        if (history.Contains(',')) VelkAnalytics.ReportMiscInfo(VelkAnalytics.EMiscInfoKey.VadoProfileIdHistory, history);
    }

    /// <summary>
    /// playerID is "NotLogged" until SetSocialPlatformPlayerID has stored an account.
    /// </summary>
    static OrderedDictionary<string, object?> GetGameStartParams() => new()
    {
        ["subVersion"] = "CNLaunch",
        ["osVersion"] = Device.Profile.OsText,
        ["hardware"] = Device.Profile.Model,
        ["pushNotif"] = 0,
        ["typeNotif"] = "",
        ["providerAuth"] = SocialPlatform.InstanceForFeatures.VADO_PROVIDER_AUTH_NAME,
        ["playerID"] = Preferences.GetText(PREFS_KEY_CACHED_SOCIAL_PLATFORM_PLAYER_ID, "NotLogged"),
        ["installDate"] = InstallDate(),
        ["acq_marketing_id"] = "",
        ["DeviceType"] = $"{PlatformUtils.Instance.ReportedDeviceType}",
        ["clean_group"] = GameProgress.BizLogic.m_userInCleanGroup,
    };

    static OrderedDictionary<string, object?> GetPlayerStartParams() => new() { ["playerProgress"] = Preferences.GetText("cached_MaxSharkProgression", "0") };

    static string InstallDate()
    {
        const string key = "Vado_installDate";
        // Written once, when the parameters are first built, and only read afterwards, so it is
        // the time of that first call. The invariant culture keeps the month's name in English on
        // any device.
        if (!Preferences.Has(key)) Preferences.Set(key, Clock.Now.ToString("HH:mm dd MMMM, yyyy", CultureInfo.InvariantCulture));
        return Preferences.GetText(key);
    }

    const string PREFS_KEY_CACHED_SOCIAL_PLATFORM_PLAYER_ID = "cached_SocialPlatformPlayerID";

    /// <summary>The account that has just signed in.</summary>
    public static void SetSocialPlatformPlayerID(string playerID) => Preferences.Set(PREFS_KEY_CACHED_SOCIAL_PLATFORM_PLAYER_ID, playerID);

    // The file

    public static void writeUnsentEventsToCache() => VadoAnalytics()?.writeQueuedEventsToCache();

    /// <summary>
    /// Writes nothing once the session is open, because the queue is empty then. Each event becomes
    /// a JSON text of its own within a JSON list, so a damaged entry can be skipped without losing
    /// the rest. The parameters pass through EventDiary.WithoutPerson before they reach the disk.
    /// </summary>
    public void writeQueuedEventsToCache()
    {
        if (IsForbidden() || m_queuedEvents.Count == 0) return;
        var events = m_queuedEvents.ConvertAll(static one => toJson(one.Id, EventDiary.WithoutPerson(one.Parameters)));
        Try(() => SafeFile.Write(CacheFile, Encoding.UTF8.GetBytes(SaveJson.Write(events))));
    }

    /// <summary>Errors of files name their folder, which may be named after the player.</summary>
    static void Try(Action change)
    {
        // Only errors of access to files are swallowed; any other exception reaches the caller.
        try { change(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The file of events that were not sent can't be changed: {e.GetType().Name}");
        }
    }

    /// <summary>
    /// The parameters are JSON inside JSON: "o" holds a text, not an object. fromJson undoes both
    /// layers, so the two must change together.
    /// </summary>
    public static string toJson(string id, OrderedDictionary<string, object?>? parameters) =>
        SaveJson.Write(new OrderedDictionary<string, object?> { ["e"] = id, ["o"] = SaveJson.Write(parameters) });

    /// <summary>Null for what is no event.</summary>
    public static (string Id, OrderedDictionary<string, object?>? Parameters)? fromJson(string text) =>
        SaveJson.TryRead(text) is { } one && one.GetValueOrDefault("e") is string { Length: > 0 } id
            ? (id, SaveJson.TryRead($"{one.GetValueOrDefault("o")}") is { } parameters ? new(parameters) : null) : null;

    /// <summary>Damaged ones are left out.</summary>
    void sendCachedEvents() => Try(() =>
    {
        if (!File.Exists(CacheFile)) return;
        // Entries that aren't texts are dropped by OfType, and texts without a usable id by
        // fromJson.
        foreach (var text in Read(File.ReadAllText(CacheFile)).OfType<string>())
            if (fromJson(text) is var (id, parameters)) m_vadoManager.Send(id, parameters);
        // Comes last, so a file that couldn't be read stays for the next start.
        File.Delete(CacheFile);
    });

    /// <summary>
    /// Text that isn't JSON, or is no list, gives an empty list. The caller then sends nothing and
    /// still deletes the file.
    /// </summary>
    static List<object?> Read(string list)
    {
        try { return RixJson.Deserialize(list) as List<object?> ?? []; }
        catch (System.Text.Json.JsonException) { return []; }
    }
}
