using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// The live events of the stand-in of the server: two competitions a week, against rivals who don't exist. Everything follows
/// from the event's id, the time and the score that was sent, so nothing is kept, no rival's score falls, and the prize is the
/// one that the last leaderboard promised.
/// </summary>
public sealed class LocalEvents : Asset
{
    /// <param name="Document">What the feed says about it, besides what is the same for all.</param>
    /// <param name="Best">The score of the best rival at the end.</param>
    /// <param name="Tip">The picture of its button.</param>
    /// <param name="Pack">Sold as long as it lasts; mostly none.</param>
    public sealed record Competition(Dictionary<string, string> Document, int Best, string Tip, string Pack = "");

    /// <summary>Takes the turn of the others on its days of the year.</summary>
    /// <param name="First">Month and day of the first on which it may begin; `Last` for the last one.</param>
    /// <param name="Switch">Brings its things into the sea.</param>
    public sealed record Festival(string First, string Last, string Switch, Competition Competition);

    public sealed record Tier(float m_percentile, int coinsRewardAmount, int gemsRewardAmount, string spriteID, string m_key, string itemRewardId = "")
    {
        public Record Write() => new()
        {
            [nameof(m_percentile)] = m_percentile,
            [nameof(coinsRewardAmount)] = coinsRewardAmount,
            [nameof(gemsRewardAmount)] = gemsRewardAmount,
            [nameof(itemRewardId)] = itemRewardId,
            [nameof(spriteID)] = spriteID,
            [nameof(m_key)] = m_key,
        };
    }

    public sealed record Season(int TokensPerInterval, int TimeInterval, int MaxTokensPerStorage, int TokensPerLevel, int TokenRespawnTime, bool UseGems,
        int BasePassPriceInGems, int FastPassPriceInGems, int FastPremiumTokensToGive, string[] Rewards, string[] PremiumRewards);

    const string Path = "missions/events", IdStart = "event", IdDate = "yyyyMMdd";
    const int MostShown = 30, Better = 10;   // entries of a leaderboard, and how many of them stand before the player
    const int Hour = 20;                     // UTC, when one follows the other

    public Competition[] competitions = [];
    public Festival[] festivals = [];
    public Tier[] prizeTiers = [];
    public string[] rivals = [];

    const int SeasonDays = 24, PauseDays = 4;   // of the battle pass

    public Season season = new(0, 0, 0, 0, 0, false, 0, 0, 0, [], []);
    public string[] themes = [];

    static LocalEvents Instance => Content.Load<LocalEvents>(Path)!;

    /// <summary>Mondays and Thursdays.</summary>
    static DateTime StartBefore(DateTime now)
    {
        var day = now.AddHours(-Hour).Date;
        while (day.DayOfWeek is not (DayOfWeek.Monday or DayOfWeek.Thursday)) day = day.AddDays(-1);
        return day.AddHours(Hour);
    }

    static DateTime EndOf(DateTime start) => start.AddDays(start.DayOfWeek == DayOfWeek.Monday ? 3 : 4);

    static int Number(DateTime start) => (int)((start - DateTime.UnixEpoch).TotalDays / 3.5);

    Festival? FestivalAt(DateTime start) => Array.Find(festivals, one => SeasonCalendar.IsWithin(start, one.First, one.Last));

    Competition At(DateTime start) => FestivalAt(start)?.Competition ?? competitions[Number(start) % competitions.Length];

    public static List<object?> Running() => [Instance.RecordOf(StartBefore(Clock.UtcNow)), .. Instance.Pass(), .. Rescue()];

    const int DaysAfterRescue = 60;

    /// <summary>From the tenth of May to the ninth of June. Its rewards can be taken for some weeks more.</summary>
    static IEnumerable<Record> Rescue()
    {
        var start = new DateTime(Clock.UtcNow.Year, 5, 10);
        if (Clock.UtcNow >= start && Clock.UtcNow < start.AddDays(31 + DaysAfterRescue)) yield return MonthOf("Rescue", start);
    }

    /// <summary>An event of 31 days, as its document says.</summary>
    internal static Record MonthOf(string name, DateTime start) => new()
    {
        ["eventID"] = name + start.ToString("yyyy", CultureInfo.InvariantCulture),
        ["start"] = Seconds(start),
        ["end"] = Seconds(start.AddDays(31)),
        ["isDBUpdate"] = true,
        ["rawData"] = Content.Text($"JsonConfig/{name}Config") ?? "",
    };

    /// <summary>The season that runs, if one does; each has the next theme.</summary>
    IEnumerable<Record> Pass()
    {
        var number = (int)((Clock.UtcNow - DateTime.UnixEpoch).TotalDays / (SeasonDays + PauseDays));
        var start = DateTime.UnixEpoch.AddDays(number * (SeasonDays + PauseDays));
        if (Clock.UtcNow >= start.AddDays(SeasonDays)) yield break;
        var theme = themes[number % themes.Length];
        yield return new Record
        {
            ["eventID"] = "pass" + start.ToString(IdDate, CultureInfo.InvariantCulture),
            ["start"] = Seconds(start),
            ["end"] = Seconds(start.AddDays(SeasonDays)),
            ["isDBUpdate"] = true,
            ["rawData"] = SaveJson.Write(new Record
            {
                ["AndroidPCReady"] = true,
                ["minDeviceType"] = "low",
                ["minBundleVersion"] = "1.0.0",
                ["disableClientUpdateButton"] = true,
                ["remoteConfig"] = new Record
                {
                    ["BattlePass_v2"] = new Record
                    {
                        ["TidTitle"] = "BATTLEPASS_TITLE_" + theme.ToUpperInvariant(),
                        ["TidToken"] = "BATTLEPASS_TOKEN_" + theme.ToUpperInvariant(),
                        ["PrefabName"] = "PF_Token" + theme,
                        ["IconName"] = "IC_Token" + theme,
                        [nameof(Season.TokensPerInterval)] = season.TokensPerInterval,
                        [nameof(Season.TimeInterval)] = season.TimeInterval,
                        [nameof(Season.MaxTokensPerStorage)] = season.MaxTokensPerStorage,
                        [nameof(Season.TokensPerLevel)] = season.TokensPerLevel,
                        [nameof(Season.TokenRespawnTime)] = season.TokenRespawnTime,
                        [nameof(Season.UseGems)] = season.UseGems,
                        [nameof(Season.BasePassPriceInGems)] = season.BasePassPriceInGems,
                        [nameof(Season.FastPassPriceInGems)] = season.FastPassPriceInGems,
                        [nameof(Season.FastPremiumTokensToGive)] = season.FastPremiumTokensToGive,
                        [nameof(Season.Rewards)] = season.Rewards.Select(static one => (object?)one).ToList(),
                        [nameof(Season.PremiumRewards)] = season.PremiumRewards.Select(static one => (object?)one).ToList(),
                    },
                },
            }),
        };
    }

    Record RecordOf(DateTime start)
    {
        var config = new Record { ["RIX"] = new Record { ["tip"] = At(start).Tip, ["iap"] = At(start).Pack } };
        if (FestivalAt(start) is { } festival) config["RemoteConfigSwitch"] = new Record { [festival.Switch] = true };
        var document = new Record
        {
            ["AndroidPCReady"] = true,
            ["minDeviceType"] = "low",
            ["minBundleVersion"] = "1.0.0",
            ["disableClientUpdateButton"] = false,
            ["remoteConfig"] = config,
            ["requiredShark"] = "",
            ["requiredAccessory"] = "",
            ["requiredArea"] = "",
        };
        foreach (var (key, value) in At(start).Document) document[key] = value;
        return new Record
        {
            ["eventID"] = IdStart + start.ToString(IdDate, CultureInfo.InvariantCulture),
            ["start"] = Seconds(start),
            ["end"] = Seconds(EndOf(start)),
            ["isDBUpdate"] = false,
            ["rawData"] = SaveJson.Write(document),
            ["prizeTiers"] = prizeTiers.Select(static tier => (object?)SaveJson.Write(tier.Write())).ToList(),
        };
    }

    static long Seconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;

    static DateTime? StartOf(string id) => id.StartsWith(IdStart, StringComparison.Ordinal) && DateTime.TryParseExact(id[IdStart.Length..],
        IdDate, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
        out var day) ? day.AddHours(Hour) : null;

    /// <summary>The rivals as they stand now, best first. Each has a goal of its own, and begins and ends when it likes.</summary>
    List<(string Name, long Score)> Standing(DateTime start)
    {
        var dice = new Random(Number(start));
        var gone = (Clock.UtcNow - start) / (EndOf(start) - start);
        var best = At(start).Best;
        return [.. rivals.Select((name, i) =>
        {
            var goal = best * MathF.Pow(1 - (i + dice.NextSingle()) / rivals.Length, 2.2f);
            var (begins, takes) = (dice.NextSingle() * 0.6f, 0.1f + dice.NextSingle() * 0.3f);
            return (Name: name, Score: (long)(goal * Math.Clamp((gone - begins) / takes, 0, 1)));
        }).Where(static rival => rival.Score > 0).OrderByDescending(static rival => rival.Score)];
    }

    public static List<object?> Board(string eventId, string sentScore)
    {
        if (StartOf(eventId) is not { } start) return [];
        var board = Instance.Standing(start).ConvertAll(static rival => (Id: "", rival.Name, rival.Score));
        var mine = 0;
        if (long.TryParse(sentScore, out var score) && score > 0)
        {
            mine = board.Count(rival => rival.Score > score);
            board.Insert(mine, (VelkServer.Instance.GetUserID(), LiveEventsManager.Instance.GetDisplayName(), score));
        }
        var first = Math.Clamp(mine - Better, 0, Math.Max(board.Count - MostShown, 0));
        return [.. board.Skip(first).Take(MostShown).Select((one, i) => (object?)new Record
        {
            ["velkID"] = one.Id,
            ["name"] = one.Name,
            ["score"] = one.Score,
            ["position"] = first + i + 1,
            ["percentile"] = (first + i + 1f) / board.Count,
        })];
    }

    public static Record Prizes(string userScoreData)
    {
        var owed = new Record();
        foreach (var (id, _) in SaveJson.TryRead(userScoreData) ?? [])
            if (StartOf(id) is { } start && Clock.UtcNow >= EndOf(start) && SaveJson.TryRead(userScoreData).TryGetValue(id, out long score) && score > 0)
                owed[id] = Instance.PrizeOf(start, score);
        return owed;
    }

    Record PrizeOf(DateTime start, long score)
    {
        var standing = Standing(start);
        var position = standing.Count(rival => rival.Score > score) + 1;
        var share = position / (standing.Count + 1f);
        var tier = Math.Max(Array.FindIndex(prizeTiers, tier => share <= tier.m_percentile), 0);
        return new Record
        {
            ["DailyEventRewardData"] = prizeTiers[tier].Write(),
            ["score"] = score,
            ["position"] = position,
            ["totalEntries"] = standing.Count + 1,
            ["rewardTierIndex"] = tier,
        };
    }
}
