/*
 * Answers the three requests of the event: which goals run now, how far a player has come, and a
 * report of new duels. Answer picks one by OrderType, and With wraps the result. No period is
 * stored: WeekOf and MonthOf derive an id and a start from the given time, and these ids tie the
 * goals, the progress and the reports together. Take adds to `counts` by player and id, and
 * Progress reads it, so a new week or month begins at zero because its id is new.
 */
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The events' server of the festival: a goal for each week and one for each month, and who is how far.</summary>
public sealed class Festival
{
    public sealed class Goal
    {
        public string Description = "", Tips = "";
        /// <summary>
        /// Entry i belongs with entry i of Names, Icons and Packs, since the client reads a stage
        /// by one index; all four need the same length.
        /// </summary>
        public int[] Numbers = [];
        public string[] Names = [], Icons = [], Packs = [];
    }

    /// <summary>Months, both included.</summary>
    public int First = 7, Last = 8;
    public Goal Week = new(), Month = new();

    /// <summary>A duel counts.</summary>
    const int Kind = (int)ReportedSummerCelebrationType.PVP;

    readonly ServerMemory<Dictionary<string, long>> counts = new("Festival");

    static string Time(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// The patterns match only a boxed long. Any other OrderType, a missing one too, is handled as
    /// a report.
    /// </summary>
    public Record Answer(Record body, DateTime now) => body.GetValueOrDefault("OrderType") switch
    {
        1L => With("Activitys", Activities(now)),
        2L => With("ActivityDatas", Progress($"{body.GetValueOrDefault("Token")}", now)),
        _ => Take($"{body.GetValueOrDefault("Token")}", body.GetValueOrDefault("activityData") as Record ?? [], now),
    };

    static Record With(string name, object? data) => new() { ["request"] = "", ["recode"] = 200, ["result"] = 0, [name] = data };

    /// <summary>
    /// DayOfWeek is 0 on Sunday, so (day + 6) % 7 gives the days since Monday: 0 on Monday, 2 on
    /// Wednesday, 6 on Sunday. `is var` matches any value and only names it, so `default` is never
    /// reached.
    /// </summary>
    static (string Id, DateTime Start) WeekOf(DateTime now) =>
        now.Date.AddDays(-((int)now.DayOfWeek + 6) % 7) is var monday ? ($"w{monday:yyyyMMdd}", monday) : default;
    static (string Id, DateTime Start) MonthOf(DateTime now) => ($"m{now:yyyyMM}", new(now.Year, now.Month, 1));

    Record Activities(DateTime now)
    {
        // The season has to lie within one year: with First above Last, every month would be
        // turned away.
        if (now.Month < First || now.Month > Last) return [];
        var (week, month) = (WeekOf(now), MonthOf(now));
        return new()
        {
            [week.Id] = Row(Week, week.Id, 1, week.Start, week.Start.AddDays(7)),
            [month.Id] = Row(Month, month.Id, 2, month.Start, month.Start.AddMonths(1))
        };
    }

    /// <summary>
    /// `end` is the first moment of the next period. One second less makes a week end on Sunday at
    /// 23:59:59.
    /// </summary>
    static Record Row(Goal goal, string id, int kind, DateTime start, DateTime end) => new()
    {
        ["baseData"] = new Record
        {
            ["id"] = id,
            ["activityClass"] = kind,
            ["activityType"] = Kind,
            ["tipsDesc"] = goal.Tips,
            ["activityDesc"] = goal.Description,
            ["finishTarget"] = "",
            ["startTime"] = Time(start),
            ["endTime"] = Time(end.AddSeconds(-1)),
            ["finishNum"] = goal.Numbers.Select(static one => (object?)one).ToList(),
            ["finishDesc"] = goal.Numbers.Select(static one => (object?)$"{one}场").ToList(),
            ["finishIcon"] = goal.Icons.ToList<object?>(),
            ["finishName"] = goal.Names.ToList<object?>(),
            ["finishReward"] = goal.Packs.ToList<object?>(),
        },
    };

    /// <summary>
    /// An id without a count is given as 0, and no entry is made for it.
    /// </summary>
    Record Progress(string player, DateTime now) => new[] { WeekOf(now).Id, MonthOf(now).Id }.ToDictionary(static id => id, id =>
        (object?)new Record { ["id"] = id, ["totleCount"] = counts.Value.GetValueOrDefault($"{player}/{id}") });

    /// <summary>Nobody reports the month's goal: what counts for a week counts for it, too. A duel of Sunday night is told on Monday.</summary>
    Record Take(string player, Record reported, DateTime now)
    {
        foreach (var week in (string[])[WeekOf(now).Id, WeekOf(now.AddDays(-7)).Id])
        {
            // Only a long from 1 to 999 counts; anything else skips that week and leaves the other
            // one to be read.
            if (reported.GetValueOrDefault(week) is not (long and > 0 and < 1000 and var count)) continue;
            // Reports are added, not set. With 3 for this week and 2 for the last, the weeks gain
            // 3 and 2, and the current month gains 5.
            foreach (var id in (string[])[week, MonthOf(now).Id])
                counts.Value[$"{player}/{id}"] = counts.Value.GetValueOrDefault($"{player}/{id}") + count;
        }
        counts.Keep();
        return With("Activitys", null);
    }
}
