using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The heads that the player has, and how far each kind has ever come.</summary>
public sealed class HeadBag
{
    const string Copies = "SCamBag", HighestLevel = "SCamBagEveryHeMaxLev", Material = "nHead_";

    readonly HeadCatalogue catalogue;
    readonly int[][] counts;     // by kind, then by level from 0
    readonly int[] m_eveHeadRecordMaxLevels;

    /// <summary>Under these the save keeps the counts.</summary>
    readonly string[][] keys;

    /// <summary>What is damaged or missing was never there.</summary>
    public HeadBag(HeadCatalogue catalogue, Record saved)
    {
        this.catalogue = catalogue;
        var kinds = Enum.GetValues<AllHeadNameCate>();
        keys = [.. kinds.Select(kind => Enumerable.Range(0, catalogue[kind].m_maxLevel).Select(level => $"{Copies}{kind}{level}").ToArray())];
        counts = [.. keys.Select(levels => levels.Select(key => Saved(saved, key)).ToArray())];
        m_eveHeadRecordMaxLevels = [.. kinds.Select(kind => Saved(saved, $"{HighestLevel}{kind}"))];
        foreach (var kind in kinds) Remember(kind, Array.FindLastIndex(counts[(int)kind], static count => count > 0) + 1);
    }

    static int Saved(Record saved, string key) => saved.TryGetValue<int>(key, out var number) ? Math.Max(number, 0) : 0;

    public void Save(Record block)
    {
        for (var kind = 0; kind < counts.Length; kind++)
        {
            for (var level = 0; level < counts[kind].Length; level++) block[keys[kind][level]] = counts[kind][level];
            if (kind > 0) block[$"{HighestLevel}{(AllHeadNameCate)kind}"] = m_eveHeadRecordMaxLevels[kind];
        }
    }

    /// <summary>The highest level that the kind has ever had; 0 for one that was never there. Frame and bonus go by it.</summary>
    public int RecordOf(AllHeadNameCate kind) => m_eveHeadRecordMaxLevels[(int)kind];

    public int Count(AllHeadNameCate kind, int level) => counts[(int)kind].ElementAtOrDefault(level - 1);

    /// <summary>So many of the kinds that sharks have were there once.</summary>
    public int Kinds => m_eveHeadRecordMaxLevels.Count(static level => level > 0);

    /// <summary>The highest level first, then the most stars.</summary>
    public IEnumerable<CameraHeadNumAdLevel> All =>
        from kind in Enum.GetValues<AllHeadNameCate>()
        from level in Enumerable.Range(1, counts[(int)kind].Length)
        let head = catalogue[kind]
        where Count(kind, level) > 0
        orderby level descending, head.m_starNum descending, head.m_index descending
        select new CameraHeadNumAdLevel(head, level, Count(kind, level));

    /// <summary>`sku` is a kind, or "nHead_" with a level of its own. What there is no place for is dropped.</summary>
    public void Give(string sku, int amount, int headLevel)
    {
        var kind = AllHeadNameCate.nHead;
        var isKnown = sku.StartsWith(Material, StringComparison.Ordinal)
            ? int.TryParse(sku.AsSpan(Material.Length), out headLevel) : Enum.TryParse(sku, out kind) && Enum.IsDefined(kind);
        if (!isKnown || amount < 1 || headLevel < 1 || headLevel > catalogue[kind].m_maxLevel) return;
        Add(kind, headLevel, amount);
        BrinAPI.savePlayerData();
    }

    /// <summary>
    /// Takes the heads that an upgrade costs, with that head itself, and puts one of the next level there. All of it, or
    /// nothing when something has gone meanwhile. The caller saves.
    /// </summary>
    public bool Raise(CameraHeadNumAdLevel raised, IReadOnlyList<CameraHeadNumAdLevel> materials)
    {
        var taken = materials.Append(raised with { m_num = 1 }).ToArray();
        if (taken.GroupBy(static one => (one.Head.m_nameId, one.m_level))
            .Any(group => Count(group.Key.m_nameId, group.Key.m_level) < group.Sum(static one => one.m_num)))
            return false;
        foreach (var one in taken) Add(one.Head.m_nameId, one.m_level, -one.m_num);
        Add(raised.Head.m_nameId, raised.m_level + 1, 1);
        return true;
    }

    void Add(AllHeadNameCate kind, int level, int amount)
    {
        ref var count = ref counts[(int)kind][level - 1];
        count = int.CreateSaturating((long)count + amount);
        if (amount > 0) Remember(kind, level);
    }

    void Remember(AllHeadNameCate kind, int level)
    {
        if (kind != AllHeadNameCate.nHead) m_eveHeadRecordMaxLevels[(int)kind] = Math.Max(m_eveHeadRecordMaxLevels[(int)kind], level);
    }
}
