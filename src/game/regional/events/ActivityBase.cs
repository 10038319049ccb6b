using System.Text.Json;

namespace Brinefang;

/// <summary>One goal of the summer celebration, from the table below or from the event's server.</summary>
public sealed class ActivityBase : TableRow<ActivityBase>
{
    public const string getFileName = "ActivityBase.xlsx";

    public string id = "";

    /// <summary>1 for a goal of the week, 2 for one of the month.</summary>
    public int activityClass;
    public int activityType;
    public string tipsDesc = "", startTime = "", endTime = "", activityDesc = "", finishTarget = "";

    // One entry for each stage
    public List<ulong> finishNum = [];
    public List<string> finishDesc = [], finishIcon = [], finishName = [], finishReward = [];

    public string finishNumJson { get => JsonSerializer.Serialize(finishNum); set => finishNum = JsonSerializer.Deserialize<List<ulong>>(value)!; }
    public string finishDescJson { get => RixJson.Serialize(finishDesc); set => finishDesc = Strings(value); }
    public string finishIconJson { get => RixJson.Serialize(finishIcon); set => finishIcon = Strings(value); }
    public string finishNameJson { get => RixJson.Serialize(finishName); set => finishName = Strings(value); }
    public string finishRewardJson { get => RixJson.Serialize(finishReward); set => finishReward = Strings(value); }

    static List<string> Strings(string json) => JsonSerializer.Deserialize<List<string>>(json)!;
}
