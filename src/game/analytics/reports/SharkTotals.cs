namespace Brinefang;

/// <summary>What each shark has brought, in all and at each of its levels. Only reports tell of it.</summary>
public static class SharkTotals
{
    /// <summary>By their names in the save.</summary>
    public enum Count { Time, Score, CoinsCollected, GemsCollected }

    const int Levels = 21, Counts = 4, PerShark = (1 + Levels) * Counts;

    static readonly PerSession<int[]> totals = new(static () => new int[SharkStats.numPlayerSharkTypes * PerShark]);

    /// <summary>In the order of the save: first each shark's own, then those of its levels.</summary>
    static readonly IReadOnlyList<string> Keys = Array.AsReadOnly([.. Enumerable.Range(0, SharkStats.numPlayerSharkTypes * PerShark).Select(KeyOf)]);

    static string KeyOf(int place)
    {
        var (shark, level) = (place / PerShark, place % PerShark / Counts - 1);
        return $"VelkAnalytics.Shark[{shark}]{(level < 0 ? "" : $"[{level}]")}.{(Count)(place % Counts)}";
    }

    public static ref int Of(SharkType shark, Count count) => ref totals.Value[(int)shark * PerShark + (int)count];
    public static ref int Of(SharkType shark, int level, Count count) => ref totals.Value[(int)shark * PerShark + (1 + level) * Counts + (int)count];

    internal static void Save(SavedValues keys)
    {
        for (var i = 0; i < Keys.Count; i++) keys.AddValue(Keys[i], totals.Value[i]);
    }

    internal static void Load(SavedValues keys)
    {
        for (var i = 0; i < Keys.Count; i++) totals.Value[i] = keys.GetInt32(Keys[i], 0);
    }
}
