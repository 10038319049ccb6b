/*
 * Handles a row through its reflected columns instead of its named fields. Texts come in by column
 * name: setParams and json both pass their pairs to Set. Numbers go by position through the
 * indexer, on which the sums, differences, draws and comparisons rest. Positions follow propList,
 * so reordering that list changes what a given index means to callers.
 */
using System.Text.Json;

namespace Brinefang;

/// <summary>Rows by column, as texts and as numbers. Nothing calls these in this edition.</summary>
public sealed partial class ActivityBase
{
    public string finishNumJson { get => JsonSerializer.Serialize(finishNum); set => finishNum = JsonSerializer.Deserialize<List<ulong>>(value)!; }
    public string finishDescJson { get => RixJson.Serialize(finishDesc); set => finishDesc = Strings(value); }
    public string finishIconJson { get => RixJson.Serialize(finishIcon); set => finishIcon = Strings(value); }
    public string finishNameJson { get => RixJson.Serialize(finishName); set => finishName = Strings(value); }
    public string finishRewardJson { get => RixJson.Serialize(finishReward); set => finishReward = Strings(value); }

    static List<string> Strings(string json) => JsonSerializer.Deserialize<List<string>>(json)!;

    public override string ToString() => string.Concat(columns.Select(column => $"{column.Name}={column.GetValue(this)}"));

    /// <summary>Takes over all columns. Lists are shared.</summary>
    public void clone(ActivityBase from)
    {
        foreach (var column in columns) column.SetValue(this, column.GetValue(from));
    }

    /// <summary>Names and values in turn.</summary>
    public void setParams(IReadOnlyList<string> list)
    {
        // A last name without a value is ignored: five entries set at most two columns.
        for (var i = 0; i + 1 < list.Count; i += 2) Set(list[i], list[i + 1]);
    }

    public static void json(ActivityBase row, string text)
    {
        using var document = JsonDocument.Parse(text);
        // Values pass as text, so 7 and "7" have the same effect on a number column.
        foreach (var property in document.RootElement.EnumerateObject()) row.Set(property.Name, property.Value.ToString());
    }

    /// <summary>Only texts and numbers; what is no number counts as 0.</summary>
    void Set(string name, string value)
    {
        // The name must match exactly, including case. Unknown names and list columns are passed
        // over without an error.
        var column = columns.FirstOrDefault(column => column.Name == name);
        if (column?.FieldType == typeof(string)) column.SetValue(this, value);
        else if (column?.FieldType == typeof(int)) column.SetValue(this, int.TryParse(value, out var number) ? number : 0);
    }

    /// <summary>
    /// Position 0 is id, 1 activityClass and 2 activityType. The column must convert to an unsigned
    /// number: a list, a negative number or a text without digits throws.
    /// </summary>
    uint this[int column]
    {
        get => Convert.ToUInt32(columns[column].GetValue(this));
        set => columns[column].SetValue(this, Convert.ChangeType(value, columns[column].FieldType));
    }

    /// <summary>A new row with the sums of some columns, none above its limit.</summary>
    public static ActivityBase add(ActivityBase a, ActivityBase b, int start, int end, ActivityBase? limit = null)
    {
        // The end is exclusive: 1 to 3 adds activityClass and activityType, and other columns keep
        // the defaults of a new row. With 3, 4 and a limit of 5 the sum is 5.
        var sum = new ActivityBase();
        for (var i = start; i < end; i++) sum[i] = Math.Min(a[i] + b[i], limit?[i] ?? uint.MaxValue);
        return sum;
    }

    public static ActivityBase sub(ActivityBase a, ActivityBase b, int start, int end)
    {
        var difference = new ActivityBase();
        for (var i = start; i < end; i++) difference[i] = a[i] - b[i];
        return difference;
    }

    /// <summary>Draws a number for a column that has none yet.</summary>
    public static string random(ActivityBase row, int i)
    {
        // Zero stands for no number yet. The draw stays in the range of int, so an int column can
        // hold it.
        if (row[i] == 0) row[i] = (uint)Rng.Range(0, int.MaxValue);
        return RixJson.Serialize(columns.ToDictionary(column => column.Name, column => column.GetValue(row)));
    }

    public static bool larger(ActivityBase a, ActivityBase b, int i) => a[i] > b[i];
    /// <summary>
    /// On a tie the second row is returned.
    /// </summary>
    public static ActivityBase max(ActivityBase a, ActivityBase b, int i) => larger(a, b, i) ? a : b;
}
