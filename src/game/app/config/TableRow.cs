using System.Reflection;
using System.Text.Json;

namespace Brinefang;

/// <summary>
/// A row of a table that is made from a spreadsheet. The public fields of `T` are its columns, in this order; the first one
/// is its key.
/// </summary>
public abstract class TableRow<T> where T : TableRow<T>, new()
{
    static readonly IReadOnlyList<FieldInfo> columns = Array.AsReadOnly(
        [.. typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(static field => field.MetadataToken)]);

    /// <summary>The names of the columns.</summary>
    public static readonly IReadOnlyList<string> propList = Array.AsReadOnly([.. columns.Select(static column => column.Name)]);

    /// <summary>The rows by their keys, in the order of the file.</summary>
    public sealed class Holder
    {
        public Dictionary<string, T> dataList = [];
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
    public static Dictionary<string, T> GetDataList => _instance.Value.dataList;

    /// <summary>Null, with an error line, without the table; what was read before then stays.</summary>
    public static Dictionary<string, T>? readAllData()
    {
        _instance.Value.isInitData = true;
        if (Content.Bytes("Buffers/" + typeof(T).Name) is { } table) return _instance.Value.dataList = Read(table);
        VelkLogger.LogError($"表格{typeof(T).Name} 读取错误：数据未找到");
        return null;
    }

    /// <summary>A row that can't be used, or an end that comes too early, costs a line in the log and itself.</summary>
    internal static Dictionary<string, T> Read(byte[] table)
    {
        var rows = new Dictionary<string, T>();
        try
        {
            var reader = new TableReader(table);
            for (var left = reader.RowCount(); left > 0; left--)
            {
                var row = new T();
                foreach (var column in columns) column.SetValue(row, reader.Read(column.FieldType));
                if (!rows.TryAdd((string)columns[0].GetValue(row)!, row))
                    VelkLogger.LogError($"{typeof(T).Name} has two rows {columns[0].GetValue(row)}; the second one is left out");
            }
        }
        catch (Exception e) when (e is ArgumentException or OverflowException)
        {
            VelkLogger.LogError($"{typeof(T).Name} is damaged after {rows.Count} rows: {e.Message}");
        }
        return rows;
    }

    /// <summary>The table as `Read` takes it. Only for columns of texts and numbers.</summary>
    public static byte[] Write(IReadOnlyCollection<T> rows)
    {
        var table = new MemoryStream();
        using var writer = new BinaryWriter(table);
        writer.Write(columns.Count);
        foreach (var column in columns)
        {
            Text(column.Name);
            Text(column.FieldType.Name);
        }
        writer.Write(rows.Count);
        writer.Write(0);   // reserved
        foreach (var row in rows)
            foreach (var column in columns) Cell(column.GetValue(row));
        return table.ToArray();

        void Cell(object? value)
        {
            if (value is string text) Text(text);
            else if (value is bool flag) writer.Write(flag);
            else if (value is float number) writer.Write(number);
            else writer.Write(Convert.ToInt32(value));
        }

        void Text(string text)
        {
            var bytes = System.Text.Encoding.UTF8.GetBytes(text);
            writer.Write((ushort)bytes.Length);
            writer.Write(bytes);
        }
    }

    // Rows by column, as texts and as numbers. Nothing calls these in this edition

    public override string ToString() => string.Concat(columns.Select(column => $"{column.Name}={column.GetValue(this)}"));

    /// <summary>Takes over all columns. Lists are shared.</summary>
    public void clone(T from)
    {
        foreach (var column in columns) column.SetValue(this, column.GetValue(from));
    }

    /// <summary>Names and values in turn.</summary>
    public void setParams(IReadOnlyList<string> list)
    {
        for (var i = 0; i + 1 < list.Count; i += 2) Set(list[i], list[i + 1]);
    }

    public static void json(T row, string text)
    {
        using var document = JsonDocument.Parse(text);
        foreach (var property in document.RootElement.EnumerateObject()) row.Set(property.Name, property.Value.ToString());
    }

    /// <summary>Only texts and numbers; what is no number counts as 0.</summary>
    void Set(string name, string value)
    {
        var column = columns.FirstOrDefault(column => column.Name == name);
        if (column?.FieldType == typeof(string)) column.SetValue(this, value);
        else if (column?.FieldType == typeof(int)) column.SetValue(this, int.TryParse(value, out var number) ? number : 0);
    }

    uint this[int column]
    {
        get => Convert.ToUInt32(columns[column].GetValue(this));
        set => columns[column].SetValue(this, Convert.ChangeType(value, columns[column].FieldType));
    }

    /// <summary>A new row with the sums of some columns, none above its limit.</summary>
    public static T add(T a, T b, int start, int end, T? limit = null)
    {
        var sum = new T();
        for (var i = start; i < end; i++) sum[i] = Math.Min(a[i] + b[i], limit?[i] ?? uint.MaxValue);
        return sum;
    }

    public static T sub(T a, T b, int start, int end)
    {
        var difference = new T();
        for (var i = start; i < end; i++) difference[i] = a[i] - b[i];
        return difference;
    }

    /// <summary>Draws a number for a column that has none yet.</summary>
    public static string random(T row, int i)
    {
        if (row[i] == 0) row[i] = (uint)Rng.Range(0, int.MaxValue);
        return RixJson.Serialize(columns.ToDictionary(column => column.Name, column => column.GetValue(row)));
    }

    public static bool larger(T a, T b, int i) => a[i] > b[i];
    public static T max(T a, T b, int i) => larger(a, b, i) ? a : b;
}
