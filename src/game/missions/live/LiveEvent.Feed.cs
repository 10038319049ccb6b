using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

// Reading the records of the server, of the save and of local templates: all are alike.
public partial class LiveEvent
{
    const string DEBUG_TAG = "[LiveEvents] ", AnyBaby = "baby";
    const int MostDays = 60;

    /// <summary>Something that a record must have is missing or wrong.</summary>
    sealed class Unusable(string message) : Exception(message);

    /// <summary>Null for a record that is broken, which costs one line in the log, or not meant for this player.</summary>
    public static LiveEvent? Parse(Record? data)
    {
        var id = data.TryGetValue<string>("eventID", out var name) ? name : "";
        try
        {
            if (data is null or { Count: 0 }) throw new Unusable("Parse :: No data");
            var document = Document(data);
            if (document.ContainsKey("AB-Test")) ABTestEntry.ApplyABTest(new NestedDictionary(document), "", "AB-Test", null, DEBUG_TAG + id);
            return IsMeantForPlayer(document) ? Read(id, data, document) : null;
        }
        catch (Unusable broken)
        {
            VelkLogger.LogError($"{DEBUG_TAG}-> '{id}': {broken.Message}");
            return null;
        }
    }

    static Record Document(Record data) =>
        SaveJson.TryRead(Need<string>(data, "rawData")) ?? throw new Unusable("Failed to parse 'rawData' JSON!");

    static bool IsMeantForPlayer(Record document) =>
        !(document.TryGetValue("Disabled", out bool disabled) && disabled)
        && (document.GetValueOrDefault("Criteria") is not Record criteria || ContentCriteria.MeetsCriteria(criteria, DEBUG_TAG))
        && (!PlatformUtils.Instance.IsAndroidPC || (document.TryGetValue("AndroidPCReady", out bool ready) && ready));

    static LiveEvent Read(string id, Record data, Record document)
    {
        if (id == "") throw new Unusable("Failed to parse 'eventID'");
        var found = new LiveEvent
        {
            m_jsonData = data,
            EventId = id,
            StartDate = Date(data, "start"),
            EndDate = EndOf(data),
            IsDBUpdate = Need<bool>(data, "isDBUpdate"),
            ScoreToPost = data.TryGetValue("ScoreToPost", out int score) ? Math.Max(score, 0) : 0,
            m_dirtyScore = data.TryGetValue("DirtyScore", out bool dirty) && dirty,
            ClaimedReward = data.TryGetValue("ClaimedReward", out bool claimed) && claimed,
            ViewedPrizes = data.TryGetValue("ViewedPrizes", out bool viewed) && viewed,
            MinDeviceType = Choice<PlatformUtils.DeviceType>(document, "minDeviceType"),
            MinimumBundleVersion = Need<string>(document, "minBundleVersion"),
            DisableClientUpdateButton = Need<bool>(document, "disableClientUpdateButton"),
            IsHiddenForX = IsHidden(document),
        };
        if (!found.MeetsMinimumBundleVersionRequirement) return found;   // it is known only so that the player can be told to update
        found.Config = new NestedDictionary(document.GetValueOrDefault("remoteConfig") as Record ?? throw new Unusable("Could not parse 'remoteConfig'"));
        if (!found.IsDBUpdate) found.ReadCompetition(data, document);
        return found;
    }

    void ReadCompetition(Record data, Record document)
    {
        NameKey = Markup.Plain(Need<string>(document, "nameKey"));
        if (Need<string>(document, "requiredShark") != "") RequiredShark = Choice<SharkType>(document, "requiredShark");
        RequiredAccessory = Need<string>(document, "requiredAccessory");
        if (RequiredAccessory is not ("" or AnyBaby) && King._Instance._ShopManager.GetItemFromName(RequiredAccessory) is null)
            throw new Unusable($"Failed to validate 'requiredAccessory': {RequiredAccessory}");
        if (RequiredAccessory != "" && RequiredShark != SharkType.none)
            throw new Unusable("Not allowed to have a requiredSharkType and a requiredAccessory at the same time!");
        if (Need<string>(document, "requiredArea") != "") RequiredArea = Choice<AreaTransitionManager.Area>(document, "requiredArea");
        EventType = Choice<Type>(document, "type");
        if (IsGenericEvent) GenericEventKey = Need<string>(document, "genericEventKey");
        if (IsEnemyTypeEvent && !Enum.TryParse(Need<string>(document, "targetEnemy"), out m_targetEnemyType))
            TargetEnemySpecies = Choice<TypeAttributes.Species>(document, "targetEnemy");
        if (data.GetValueOrDefault("prizeTiers") is not List<object?> tiers) throw new Unusable("Failed to parse 'prizeTiers'");
        PrizeTiers = [.. tiers.Select(static tier => PrizeTier.Parse(SaveJson.TryRead(tier as string ?? "")) ?? throw new Unusable(PrizeTier.Wanted))
            .OrderBy(static tier => tier.Percentile)];
    }

    static bool IsHidden(Record document)
    {
        if (ContentCriteria.MustBeHiddenFor((document.GetValueOrDefault("hiddenFor") ?? document.GetValueOrDefault("HiddenFor")) as string ?? "")) return true;
        if (!PlatformUtils.Instance.IsAndroidPC && Flag(document, "hiddenForMainPlatform")) return true;
        if (Flag(document, "hiddenForChildren") && AgeGateManager.IsUserAChild()) return true;
        var country = CountryLocator.Instance.mCountry;
        return (Countries(document, "Allowed") is { } allowed && (country == "" || !allowed.Contains(country, StringComparison.OrdinalIgnoreCase)))
            || (Countries(document, "Excluded") is { } excluded && (country == "" || excluded.Contains(country, StringComparison.OrdinalIgnoreCase)));
    }

    static bool Flag(Record document, string key) => document.ContainsKey(key) && Need<bool>(document, key);

    static string? Countries(Record document, string which)
    {
        if (!document.TryGetValue<string>("countries" + which, out var countries) && !document.TryGetValue("Countries" + which, out countries)) return null;
        return countries != "" ? countries : throw new Unusable($"'countries{which}' could NOT be empty!");
    }

    /// <summary>An end that is too far away is a mistake: such an event is over.</summary>
    static DateTime EndOf(Record data)
    {
        var end = Date(data, "end");
        return end > Clock.UtcNow.AddDays(MostDays) ? Clock.UtcNow.AddDays(-1) : end;
    }

    static DateTime Date(Record data, string key) => TimeTexts.GetDateTimeFromUnixTimestamp(Need<long>(data, key));

    static T Need<T>(Record data, string key) => data.TryGetValue<T>(key, out var value) ? value : throw new Unusable($"Failed to parse '{key}'");

    static T Choice<T>(Record data, string key) where T : struct, Enum =>
        Need<string>(data, key) is var name && Enum.TryParse<T>(name, out var value) && Enum.IsDefined(value) && !char.IsDigit(name[0])
            ? value : throw new Unusable($"Failed to parse '{key}': {name}");
}
