/*
 * Turns the raw record of a season into typed rules that do not change afterwards. Parse first
 * checks what the road of levels depends on and gives null if that fails; other values fall back
 * to defaults. BattlePassEvent relies on these checks when it builds its rewards, and it saves
 * Data, from which Parse can make the same rules again.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What a live event or the configuration says about a season of the battle pass.</summary>
public sealed class SeasonRules
{
    /// <summary>As it came; the save keeps it.</summary>
    public Record Data { get; private init; } = [];

    /// <summary>Its name in reports.</summary>
    public string Sku { get; private init; } = "";

    public int Revision { get; private init; }
    /// <summary>
    /// 5 when the data gives none.
    /// </summary>
    public int Priority { get; private init; }
    public int Duration { get; private init; }   // seconds; 0 for one that ends with its live event
    public int ActivateAtGameRunDone { get; private init; }
    public SharkType ActivateAtSharkAcquired { get; private init; }
    public SharkType ActivateAtMinSharkAcquired { get; private init; }

    /// <summary>
    /// Ends the names of both the plain prefab and the plain icon, "PF_TokenTicket" and
    /// "IC_TokenTicket".
    /// </summary>
    const string PlainToken = "TokenTicket";

    public string TidTitle { get; private init; } = "";
    public string TidToken { get; private init; } = "";
    public string PrefabName { get; private init; } = "";
    public string IconName { get; private init; } = "";
    /// <summary>
    /// Looked up at each read and not kept here; it can be null, so callers check it.
    /// </summary>
    [Living] public SceneObject? Token => FeedContent.Load<SceneObject>("Prefabs/LiveEventsCollectables", PrefabName, "PF_" + PlainToken);
    public Sprite? Icon => FeedContent.Load<Sprite>("Textures/CollectablesIcons", IconName, "IC_" + PlainToken);

    public int TokensPerLevel { get; private init; }
    public int TokensPerInterval { get; private init; }
    /// <summary>
    /// The data gives hours: 0.5 becomes 1800. Without a value it is 0, and no tokens come with
    /// time.
    /// </summary>
    public float TimeInterval { get; private init; }       // seconds
    public int MaxTokensPerStorage { get; private init; }
    /// <summary>
    /// Read as a whole number, although the field is a float.
    /// </summary>
    public float TokenRespawnTime { get; private init; }   // seconds from one token to the next

    /// <summary>
    /// 1230 when the data names no price, and 4560 for the fast pass.
    /// </summary>
    public int BasePassPriceInGems { get; private init; }
    public int FastPassPriceInGems { get; private init; }
    public int FastPremiumTokensToGive { get; private init; }
    public bool UseGems { get; private init; }             // passes cost gems, not money

    /// <summary>Null, with a line in the log, for a season that could not be played.</summary>
    public static SeasonRules? Parse(Record data, string id)
    {
        // The premium list may be missing, but if its key is there it must match: 10 rewards with
        // 9 premium ones give null. Both roads are indexed by the same level, so a shorter one
        // would be overrun. Count answers -1 for a list it can't use, which fails both tests.
        if (data.TryGetValue("TokensPerLevel", out int perLevel) && perLevel > 0 &&
            Count("Rewards") is > 0 and var levels && (!data.ContainsKey("PremiumRewards") || Count("PremiumRewards") == levels))
            return new SeasonRules
            {
                Data = data,
                Revision = Number("Revision"),
                Priority = Number("Priority", 5),
                Duration = data.ParseTimeToSeconds("Duration", 0),
                Sku = Text("Sku") is { Length: > 0 } sku ? sku : id,
                ActivateAtGameRunDone = Number("ActivateAtGameRunDone"),
                ActivateAtSharkAcquired = GameProgress.SharkNamed(Text("ActivateAtSharkAcquired")),
                ActivateAtMinSharkAcquired = GameProgress.SharkNamed(Text("ActivateAtMinSharkAcquired")),
                TidTitle = Markup.Plain(Text("TidTitle")),
                TidToken = Markup.Plain(Text("TidToken")),
                PrefabName = Text("PrefabName"),
                IconName = Text("IconName"),
                TokensPerLevel = perLevel,
                TokensPerInterval = Number("TokensPerInterval"),
                TimeInterval = data.TryGetValue("TimeInterval", out float hours) ? hours * 3600 : 0,
                MaxTokensPerStorage = Number("MaxTokensPerStorage"),
                TokenRespawnTime = Number("TokenRespawnTime"),
                BasePassPriceInGems = Number("BasePassPriceInGems", 1230),
                FastPassPriceInGems = Number("FastPassPriceInGems", 4560),
                FastPremiumTokensToGive = Number("FastPremiumTokensToGive"),
                UseGems = data.TryGetValue("UseGems", out bool gems) && gems,
            };
        // Reached only when one of the checks above has failed.
        VelkLogger.LogError($"[BattlePass] Parsing JSON event '{id}' failed: it needs \"TokensPerLevel\" and as many \"PremiumRewards\" as \"Rewards\"");
        return null;

        // A missing number is 0 unless the caller names another default.
        int Number(string key, int otherwise = 0) => data.TryGetValue(key, out int value) ? value : otherwise;
        string Text(string key) => data.TryGetValue<string>(key, out var value) ? value : "";
        // Tries each text with Reward.Parse, so one bad entry spoils the whole list; an entry that
        // is no string counts as an empty text, which Parse refuses. The premium flag plays no
        // part in this.
        int Count(string key) =>
            data.GetValueOrDefault(key) is List<object?> texts &&
            texts.TrueForAll(static text => BattlePassManager.Reward.Parse(text as string ?? "", premium: false) is not null)
                ? texts.Count : -1;
    }
}
