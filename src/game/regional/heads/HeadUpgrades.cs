namespace Brinefang;

/// <summary>Where a head stands on its way up.</summary>
public enum Upgrade_ShowItemsStat { canUp, lockCantUp, maxLevel, upgradeObject }

/// <summary>Copies of a head, and whether they can be raised, or help to raise another one.</summary>
/// <param name="IsReady">All that it takes lies in the bag, beside the head itself.</param>
public sealed record UpgradeHeadNeedConfig(CameraHeadConfig Head, int m_level, int m_num, Upgrade_ShowItemsStat m_showStat, bool IsReady = false)
    : CameraHeadNumAdLevel(Head, m_level, m_num);

/// <summary>Sorts what a player has by what can be made of it.</summary>
public sealed class HeadUpgrades(HeadCatalogue catalogue, HeadBag bag)
{
    /// <summary>
    /// Of each kind the highest level that can go up first, then the rest of those,
    /// then what can't go up, at last what is as high as it gets.
    /// </summary>
    public IReadOnlyList<UpgradeHeadNeedConfig> All()
    {
        var (first, rest, locked, highest, known) = (NewGroup(), NewGroup(), NewGroup(), NewGroup(), new HashSet<AllHeadNameCate>());
        var all = bag.All.ToArray();
        foreach (var one in all)
        {
            var entry = Judge(one, all);
            if (entry.m_showStat == Upgrade_ShowItemsStat.maxLevel) highest.Add(entry);
            else if (entry.m_showStat == Upgrade_ShowItemsStat.lockCantUp) locked.Add(entry);
            else if (known.Add(one.Head.m_nameId) || one.m_level > 1) first.Add(entry);
            else rest.Add(entry);
        }
        return [.. first, .. rest, .. locked, .. highest];

        static List<UpgradeHeadNeedConfig> NewGroup() => [];
    }

    /// <summary>The head that goes up counts as one of its own kind here: whoever has one copy sees what else it takes.</summary>
    UpgradeHeadNeedConfig Judge(CameraHeadNumAdLevel one, CameraHeadNumAdLevel[] all)
    {
        if (one.m_level >= one.Head.m_maxLevel) return new(one.Head, one.m_level, one.m_num, Upgrade_ShowItemsStat.maxLevel);
        var (self, other) = (catalogue.StepFrom(one.m_level).m_needSelf, catalogue.StepFrom(one.m_level).m_needOther);
        var canUp = bag.Count(one.Head.m_nameId, self.m_needLevel) >= self.m_needNum && Array.Exists(all, have => Suffices(Beside(have, one), other));
        var isReady = canUp && Array.Exists(all, have => IsOther(one, Beside(have, one))) &&
            (self.m_needNum == 0 || Array.Exists(all, have => IsSelf(one, Beside(have, one))));
        return new(one.Head, one.m_level, one.m_num, canUp ? Upgrade_ShowItemsStat.canUp : Upgrade_ShowItemsStat.lockCantUp, isReady);
    }

    /// <summary>The head itself, then what it can be raised with, the least valuable first, then all else.</summary>
    public IReadOnlyList<UpgradeHeadNeedConfig> For(CameraHeadNumAdLevel raised)
    {
        var others = bag.All.Select(have => Beside(have, raised))
            .Where(static have => have.m_num > 0).ToLookup(have => IsSelf(raised, have) || IsOther(raised, have));
        return
        [
            new(raised.Head, raised.m_level, 1, Upgrade_ShowItemsStat.upgradeObject),
            .. others[true].Reverse().Select(static have => new UpgradeHeadNeedConfig(have.Head, have.m_level, have.m_num, Upgrade_ShowItemsStat.canUp)),
            .. others[false].Select(static have => new UpgradeHeadNeedConfig(have.Head, have.m_level, have.m_num, Upgrade_ShowItemsStat.lockCantUp)),
        ];
    }

    /// <summary>Without the copy that goes up.</summary>
    static CameraHeadNumAdLevel Beside(CameraHeadNumAdLevel have, CameraHeadNumAdLevel raised) =>
        have.Head == raised.Head && have.m_level == raised.m_level ? have with { m_num = have.m_num - 1 } : have;

    /// <summary>It serves as the copy of the same kind.</summary>
    public bool IsSelf(CameraHeadNumAdLevel raised, CameraHeadNumAdLevel have) =>
        have.Head == raised.Head && Suffices(have, catalogue.StepFrom(raised.m_level).m_needSelf);

    /// <summary>It serves as the other head.</summary>
    public bool IsOther(CameraHeadNumAdLevel raised, CameraHeadNumAdLevel have) =>
        !IsSelf(raised, have) && Suffices(have, catalogue.StepFrom(raised.m_level).m_needOther);

    static bool Suffices(CameraHeadNumAdLevel have, UpgradeObj need) => need.m_needNum > 0 && have.m_level == need.m_needLevel && have.m_num >= need.m_needNum;
}
