/*
 * Reads the document of a game event into typed rules and rejects one whose entries don't fit
 * together. Read takes the plain values first, turns reward texts and token records into objects,
 * then checks the number of rewards, the world and the parts of the HUD. A missing key gets a
 * default, while a plain value of the wrong kind throws.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What the document of a game event says.</summary>
public sealed class GameEventRules
{
    const int MostCategories = 5;

    public int MinRunsToActivate { get; init; } = 3;
    public string TidTitle { get; init; } = "";
    public int TotalEventPointsToCollect { get; init; }

    /// <summary>Chapters of the event. Each has a reward.</summary>
    public int EventPointsSegmentsGoal { get; init; }
    /// <summary>
    /// Whole division drops the remainder: 1000 points in 3 chapters make 333 each, so the last
    /// chapter is reached at 999. No chapters give 0 instead of a division by zero.
    /// </summary>
    public int EventPointsPerSegment => EventPointsSegmentsGoal == 0 ? 0 : TotalEventPointsToCollect / EventPointsSegmentsGoal;

    /// <summary>The bar shows the whole goal, not only the chapter.</summary>
    public bool UseSegmentedFillBar { get; init; }

    /// <summary>The page of those who help in earnest; "" for none.</summary>
    public string Link { get; init; } = "";

    /// <summary>Of its button.</summary>
    public string EventIcon { get; init; } = "";

    /// <summary>Templates that the HUD gets.</summary>
    public string[] GameEventHUD { get; init; } = [];
    public string WorldToLoad { get; init; } = "";
    public string EventPointPrefab { get; init; } = "TrashCoin";
    public BattlePassManager.Reward[] Rewards { get; init; } = [];
    public GameEventManager.TipToken[] TipsTokens { get; init; } = [];

    /// <summary>Name of the document with its triggers, and the first of them; "" for none.</summary>
    public string GameTriggers { get; init; } = "";
    public string FirstGameTrigger { get; init; } = "";

    /// <summary>Says by a <see cref="FormatException"/> what is wrong with it.</summary>
    public static GameEventRules Read(Record config)
    {
        // Keys taken from nameof change with the property's name, and documents would have to
        // follow. EventPointsSegmentsGoal and Link are read under keys of their own. The defaults
        // given here are the ones that count for a document: a missing WorldToLoad becomes
        // World_Mangrove, not the property's initial value.
        var rules = new GameEventRules
        {
            MinRunsToActivate = Get(nameof(MinRunsToActivate), 3),
            TidTitle = Get(nameof(TidTitle), ""),
            TotalEventPointsToCollect = Get(nameof(TotalEventPointsToCollect), 0),
            EventPointsSegmentsGoal = Get("EventPointsSegmentGoals", 0),
            UseSegmentedFillBar = Get(nameof(UseSegmentedFillBar), false),
            Link = Get("PartnerLink", ""),
            EventIcon = Get(nameof(EventIcon), ""),
            GameEventHUD = Get(nameof(GameEventHUD), "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries),
            WorldToLoad = Get(nameof(WorldToLoad), "World_Mangrove"),
            EventPointPrefab = Get(nameof(EventPointPrefab), "TrashCoin"),
            Rewards = [.. List(config, nameof(Rewards)).Select(static text => Reward(text as string))],
            TipsTokens = [.. List(config.GetValueOrDefault("Tips") as Record, "Tokens").Select(static token => Token(token as Record))],
            GameTriggers = Get(nameof(GameTriggers), ""),
            FirstGameTrigger = Get(nameof(FirstGameTrigger), ""),
        };
        // Spare rewards are accepted, missing ones are not: 4 chapters need at least 4 rewards.
        if (rules.EventPointsSegmentsGoal < 0 || rules.Rewards.Length < rules.EventPointsSegmentsGoal)
            throw new FormatException($"There are {rules.Rewards.Length} rewards for {rules.EventPointsSegmentsGoal} chapters");
        Check(Content.Text("scenes/" + rules.WorldToLoad) is not null, $"There is no world '{rules.WorldToLoad}'");
        // GameEventRun.AddTo relies on this, as it loads the same paths and instantiates each
        // result.
        foreach (var part in rules.GameEventHUD) Check(Content.Text("UIPrefabs/HUD/" + part) is not null, $"There is no part of the HUD '{part}'");
        return rules;

        T Get<T>(string key, T otherwise) => !config.ContainsKey(key) ? otherwise
            : config.TryGetValue<T>(key, out var value) ? value : throw new FormatException($"'{key}' should be of the kind {typeof(T).Name}");
    }

    /// <summary>
    /// A missing key, a null record and a value that is no list all give an empty list, so an event
    /// without tips needs no entry for them.
    /// </summary>
    static List<object?> List(Record? from, string key) => from?.GetValueOrDefault(key) as List<object?> ?? [];

    static BattlePassManager.Reward Reward(string? text)
    {
        // It must both parse and carry a sku that GameProgress accepts; the message quotes the
        // text that failed.
        var reward = BattlePassManager.Reward.Parse(text ?? "", premium: false);
        return reward is not null && GameProgress.IsRewardSkuValid(reward.mRewardSku) ? reward : throw new FormatException($"There is no reward '{text}'");
    }

    static GameEventManager.TipToken Token(Record? token)
    {
        var reward = Reward(token.TryGetValue<string>("reward", out var text) ? text : "Coins:1");
        var category = token.TryGetValue("category", out int number) ? number : 0;
        // Documents count categories from 1, the code from 0, and the clamp keeps the result
        // within 0 to 4: category 1 gives 0, 5 gives 4, 9 gives 4 too, and a missing one goes from
        // 0 over -1 to 0.
        return new(Math.Clamp(category - 1, 0, MostCategories - 1), Text("title"), Text("text"), reward.mRewardSku, reward.mRewardAmount);

        string Text(string key) => token.TryGetValue<string>(key, out var found) ? found : "";
    }

    static void Check(bool isRight, string mistake)
    {
        if (!isRight) throw new FormatException(mistake);
    }
}
