using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Takes the orders of events. One of them asks what is switched on.</summary>
public sealed class Uploads : ServerSubject
{
    /// <summary>Days of each year, like "10-31", both included.</summary>
    public sealed class Season
    {
        public string First = "01-01", Last = "12-31";

        /// <summary>Seconds since 1970; zeros on other days. What is always open closes neither at New Year nor for a clock that is put right.</summary>
        public (long Start, long End) Window(DateTime now)
        {
            var (start, end) = (On(First), On(Last).AddDays(1));
            if (end == start.AddYears(1)) return (1, int.MaxValue);
            return now >= start && now < end ? (DateTimeUlti.GetTimeStamp(start), DateTimeUlti.GetTimeStamp(end)) : (0, 0);

            DateTime On(string day) => DateTime.ParseExact($"{now.Year}-{day}", "yyyy-MM-dd", CultureInfo.InvariantCulture);
        }
    }

    public bool People = true, GiftCodes = true;
    public Season Anniversary = new(), DailyRewards = new();
    public Festival Festival = new();

    public override IEnumerable<ServerCommand> Commands => [new(HttpVerb.Post, AppConfig.UploadCommand, Answer)];

    Record Answer(ServerCall call) => call.Body.GetValueOrDefault("OrderType") is (long)SettingConfigManager.SwitchOrder
        ? new Record { ["request"] = "", ["recode"] = 200, ["result"] = 0, ["swhichDatas"] = Switches() }
        : Festival.Answer(call.Body, Clock.Now);

    Record Switches()
    {
        var (anniversary, rewards) = (Anniversary.Window(Clock.Now), DailyRewards.Window(Clock.Now));
        return new()
        {
            ["exchangestate"] = GiftCodes ? 1 : 0,
            ["anniversarystart"] = anniversary.Start,
            ["anniversaryend"] = anniversary.End,
            ["dailyrewardstart"] = rewards.Start,
            ["dailyrewardend"] = rewards.End,
            ["generativepersonswitch"] = People ? 1 : 0,
        };
    }
}
