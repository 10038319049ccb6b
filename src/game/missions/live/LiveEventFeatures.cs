/*
 * Turns the config blocks of live events into calls on the managers for shark discounts, game
 * events, the battle pass and the rest. Templates builds raw event records from the JSON under
 * JsonConfig/, while Apply takes parsed events and looks in each one's Config for the blocks it
 * knows by name. A block that is absent is skipped, and one event may carry several. No state is
 * kept here; what is switched on lives in the managers.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What live events switch on beside competitions, and the events that come with the game for that alone.</summary>
static class LiveEventFeatures
{
    const string Folder = "JsonConfig/", SharkHome = "LocalSharkHome", SharkHomeId = "eventLocal1102";
    const int TemplateDays = 59;

    /// <summary>The first two last from each start of the game on. One that can't be read is left out.</summary>
    public static IEnumerable<Record> Templates()
    {
        // This is an iterator, so the clock is read when the result is enumerated, and anew for
        // each enumeration.
        var (now, settings) = (TimeTexts.GetUnixTimestamp(Clock.UtcNow), SettingConfigManager.Instance);
        // 59 days are 5,097,600 seconds, counted from now, so the end moves along with each call.
        var end = now + (long)TimeSpan.FromDays(TemplateDays).TotalSeconds;
        if (Read("GGJConfig", now, end) is { } cleanUp) yield return cleanUp;
        // Takes the general template and puts its own id, name and rawData over it. Without a
        // SharkHomeConfig the event still comes, with an empty rawData.
        if (Read("UniversalTemplate", now, end) is { } home)
        {
            (home["eventID"], home["name"], home["rawData"]) = (SharkHomeId, SharkHome, Content.Text(Folder + "SharkHomeConfig") ?? "");
            yield return home;
        }
        // Here the window comes from the settings, not from now, and the file isn't read while the
        // switch is off.
        if (AppConfig.anniversaryActivityOpen && Read("AnniversaryConfig", settings.anniversarystart, settings.anniversaryend) is { } anniversary)
            yield return anniversary;
    }

    static Record? Read(string name, long start, long end)
    {
        if (SaveJson.TryRead(Content.Text(Folder + name) ?? "") is not { } record)
        {
            VelkLogger.LogError($"[LiveEvents] {Folder}{name} holds no event");
            return null;
        }
        (record["start"], record["end"]) = (start, end);
        // A rawData that is text already stays as it is.
        if (record.GetValueOrDefault("rawData") is Record settings) record["rawData"] = SaveJson.Write(settings);   // authored readably
        return record;
    }

    /// <summary>Also when it is over: its rewards may still wait.</summary>
    public static void ApplyGameEvent(LiveEvent liveEvent)
    {
        if (Block(liveEvent, "GameEvents") is { } gameEvent) GameEventManager.Instance.InitGameEvent(gameEvent, liveEvent);
    }

    /// <summary>Running events, the newest first.</summary>
    public static void Apply(IReadOnlyList<LiveEvent> events)
    {
        foreach (var liveEvent in events)
        {
            if (Block(liveEvent, "SharkDiscount") is { } sharks) Discount(sharks, liveEvent);
            if (Block(liveEvent, "SharkDiscountV2") is { } discount)
                Tell(SharkDiscountsManager.Instance.AddSharkDiscount(discount, liveEvent.EventId, liveEvent.LocalEndDate), liveEvent);
            // An event with a LocalGGJ block never gets to its shark home block.
            if (Block(liveEvent, "LocalGGJ") is { } cleanUp) GGJManager.Instance.InitGGJ(cleanUp, liveEvent);
            else if (Block(liveEvent, SharkHome) is { } home) RixSharkHomeManager.Instance.InitSharkHome(home, liveEvent);
            ApplyGameEvent(liveEvent);
        }
        SharkDiscountsManager.Instance.ApplyDiscountsFromRemoteConfig();   // events change that, too
        if (!GameProgress.BizLogic.m_userInCleanGroup) ApplyBattlePass(events);
    }

    static void Tell(bool isDiscounted, LiveEvent liveEvent)
    {
        if (isDiscounted) VelkAnalytics.ReportLiveOpsCalendar(VelkAnalytics.ELiveOpsEventType.SharkDiscount, liveEvent.EventId);
    }

    /// <summary>
    /// Null both for a missing block and for a value that isn't an object.
    /// </summary>
    static Record? Block(LiveEvent liveEvent, string name) => liveEvent.Config.GetObject(name, null) as Record;

    static void ApplyBattlePass(IReadOnlyList<LiveEvent> events)
    {
        BattlePassManager.Instance.AddBattlePassEventsFromRemoteConfig();
        foreach (var liveEvent in events)
            if (Block(liveEvent, "BattlePass_v2") is { } season)
                BattlePassManager.Instance.AddBattlePassEvent(season, liveEvent.EventId, liveEvent.StartDate, liveEvent.EndDate);
        // Comes once, after the seasons of the remote config and of the events have been added.
        BattlePassManager.Instance.TryEnableBattlePass();
    }

    static void Discount(Record sharks, LiveEvent liveEvent)
    {
        foreach (var (name, value) in sharks)
        {
            // Each key names a shark; an entry that isn't an object is passed over, the others
            // still count.
            if (value is not Record discount) continue;
            Tell(SharkDiscountsManager.Instance.AddSharkDiscount(SharkStats.ParseSharkType(name),
                Value<float>("HardCurrencyDiscount"), Value<float>("SoftCurrencyDiscount"),
                liveEvent.LocalEndDate, liveEvent.EventId, Value<int>("HardCurrencyPriceAfterDiscount"),
                Value<int>("SoftCurrencyPriceAfterDiscount"), Value<int>("Priority")), liveEvent);

            // A key that can't be read gives the default, so an entry with only a Priority has
            // discounts and prices of 0.
            T? Value<T>(string key) => discount.TryGetValue<T>(key, out var found) ? found : default;
        }
    }
}
