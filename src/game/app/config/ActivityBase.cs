using System.Buffers.Binary;
using System.Text;

namespace Brinefang;

/// <summary>One goal of the summer celebration, from a table below "Buffers/" or from the event's server.</summary>
public sealed partial class ActivityBase
{
    public string id = "";

    /// <summary>1 for a goal of the week, 2 for one of the month.</summary>
    public int activityClass;
    public int activityType;
    public string tipsDesc = "", startTime = "", endTime = "", activityDesc = "", finishTarget = "";

    // One entry for each stage
    public List<ulong> finishNum = [];
    public List<string> finishDesc = [], finishIcon = [], finishName = [], finishReward = [];

    /// <summary>The rows by their ids; null, with an error line, without the table.</summary>
    public static Dictionary<string, ActivityBase>? readAllData()
    {
        if (Content.Bytes("Buffers/ActivityBase") is { } table) return Read(table);
        VelkLogger.LogError("表格ActivityBase 读取错误：数据未找到");
        return null;
    }

    internal static Dictionary<string, ActivityBase> Read(byte[] table)
    {
        var reader = new TableReader(table);
        for (var columns = reader.Int(); columns > 0; columns--)
        {
            reader.Text();
            reader.Text();
        }
        var rows = new Dictionary<string, ActivityBase>();
        var count = reader.Int();
        reader.Int();   // reserved
        for (; count > 0; count--)
        {
            var row = new ActivityBase
            {
                id = reader.Text(),
                activityClass = reader.Int(),
                activityType = reader.Int(),
                tipsDesc = reader.Text(),
                startTime = reader.Text(),
                endTime = reader.Text(),
                activityDesc = reader.Text(),
                finishTarget = reader.Text(),
                finishNum = reader.List(reader.Long),
                finishDesc = reader.List(reader.Text),
                finishIcon = reader.List(reader.Text),
                finishName = reader.List(reader.Text),
                finishReward = reader.List(reader.Text),
            };
            rows.Add(row.id, row);
        }
        return rows;
    }
}

/// <summary>Numbers little-endian; texts and lists with their count in front.</summary>
sealed class TableReader(byte[] table)
{
    int at;

    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public ulong Long() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));
    public string Text() => Encoding.UTF8.GetString(Take(BinaryPrimitives.ReadUInt16LittleEndian(Take(2))));

    public List<T> List<T>(Func<T> read)
    {
        var items = new List<T>();
        for (var left = Int(); left > 0; left--) items.Add(read());
        return items;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        at += count;
        return table.AsSpan(at - count, count);
    }
}
