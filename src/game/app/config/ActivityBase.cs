using System.Reflection;

namespace Brinefang;

/// <summary>One goal of the summer celebration, from the table below or from the event's server.</summary>
public sealed partial class ActivityBase
{
    public const string getFileName = "ActivityBase.xlsx";
    const string Table = "Buffers/ActivityBase";

    public string id = "";

    /// <summary>1 for a goal of the week, 2 for one of the month.</summary>
    public int activityClass;
    public int activityType;
    public string tipsDesc = "", startTime = "", endTime = "", activityDesc = "", finishTarget = "";

    // One entry for each stage
    public List<ulong> finishNum = [];
    public List<string> finishDesc = [], finishIcon = [], finishName = [], finishReward = [];

    /// <summary>The columns in their order in the table.</summary>
    public static readonly IReadOnlyList<string> propList = Array.AsReadOnly(
    [
        nameof(id), nameof(activityClass), nameof(activityType), nameof(tipsDesc), nameof(startTime), nameof(endTime), nameof(activityDesc),
        nameof(finishTarget), nameof(finishNum), nameof(finishDesc), nameof(finishIcon), nameof(finishName), nameof(finishReward),
    ]);

    static readonly IReadOnlyList<FieldInfo> columns = Array.AsReadOnly([.. propList.Select(name => typeof(ActivityBase).GetField(name)!)]);

    /// <summary>The rows by their ids.</summary>
    public sealed class Holder
    {
        public Dictionary<string, ActivityBase> dataList = [];
        public bool isInitData;
    }

    static readonly PerSession<Holder> _instance = new(static () => new());

    /// <summary>Reads the table when it is first asked for.</summary>
    public static Holder Instance
    {
        get
        {
            if (!_instance.Value.isInitData) readAllData();
            return _instance.Value;
        }
    }

    /// <summary>What has been read so far.</summary>
    public static Dictionary<string, ActivityBase> GetDataList => _instance.Value.dataList;

    /// <summary>Null, with an error line, without the table; what was read before then stays.</summary>
    public static Dictionary<string, ActivityBase>? readAllData()
    {
        _instance.Value.isInitData = true;
        if (Content.Bytes(Table) is { } table) return _instance.Value.dataList = Read(table);
        VelkLogger.LogError("表格ActivityBase 读取错误：数据未找到");
        return null;
    }

    internal static Dictionary<string, ActivityBase> Read(byte[] table)
    {
        var rows = new Dictionary<string, ActivityBase>();
        var reader = new TableReader(table);
        for (var left = reader.RowCount(); left > 0; left--)
        {
            var row = new ActivityBase();
            foreach (var column in columns) column.SetValue(row, reader.Read(column.FieldType));
            rows.Add(row.id, row);
        }
        return rows;
    }
}
