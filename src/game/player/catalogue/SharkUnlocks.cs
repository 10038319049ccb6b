using static Brinefang.SharkStats;

namespace Brinefang;

/// <summary>Which sharks can be bought, chosen and seen.</summary>
public sealed class SharkUnlocks(SharkStats sharks)
{
    const int LevelToUnlockNext = 10;   // size level of the shark before

    public bool IsSharkUnlocked(SharkType shark) => !sharks.GetStats(shark).m_progress.buyLocked;
    public bool IsSharkOwned(SharkType shark) => !sharks.GetStats(shark).m_progress.playLocked;

    public SharkType GetHighestUnlockedShark() => basicTypes.LastOrDefault(IsSharkUnlocked, SharkType.reef);

    /// <summary>Menus ask in every frame.</summary>
    public SharkType GetHighestOwnedShark()
    {
        for (var i = basicTypes.Count - 1; i > 0; i--)
            if (IsSharkOwned(basicTypes[i])) return basicTypes[i];
        return SharkType.reef;
    }

    public int GetNumOfSharksUnlocked() => basicTypes.Count(IsSharkOwned);
    public int getNumOfSharkOwn() => sharks.AllStats.Count(stats => !stats.m_progress.playLocked);
    public bool HasUnlockedAnyNoveltyShark() => noveltyTypes.Any(IsSharkOwned);

    /// <summary>Opens each basic shark whose predecessor is owned, full-grown and fully upgraded.</summary>
    public void RefreshLocks()
    {
        for (var i = 1; i < basicTypes.Count; i++)
        {
            var shark = sharks.GetStats(basicTypes[i]);
            var before = sharks.GetStats(basicTypes[i - 1]).m_progress;
            if (!IAPRechargeRewards_CN.isLocked(shark.sharkType) && shark.m_progress.buyLocked && !before.playLocked &&
                before.growth >= 1 && canUnlockBuyNextShark(before))
                shark.m_progress.buyLocked = false;
        }
    }

    public static bool canUnlockBuyNextShark(SharkProgress progress) =>
        progress.sizeLevel >= LevelToUnlockNext && progress.biteLevel >= MAX_ATTRIB_LEVELS &&
        progress.speedLevel >= MAX_ATTRIB_LEVELS && progress.boostLevel >= MAX_ATTRIB_LEVELS;

    public void checkUnlockBuyNextShark(Stats record)
    {
        if (canUnlockBuyNextShark(record.m_progress)) RemoveBuyLockFromNextShark(record.sharkType);
    }

    /// <summary>The next shark in the menus' order can be bought; evolved forms that the player lacks are passed over.</summary>
    public void RemoveBuyLockFromNextShark(SharkType shark)
    {
        var at = sharks.indexOfBasicSharksOrder(shark);
        if (IsNoveltyShark(shark) || at < 0 || at == sharks.m_basicSharksOrder.Length - 1) return;

        Stats next;
        do next = sharks.GetStats(sharks.m_basicSharksOrder[++at]);
        while (next.isEvolution && next.m_progress.playLocked && at < sharks.m_basicSharksOrder.Length - 1);

        var chosen = nextSharkToUnlockBuy(shark);
        if (chosen == SharkType.none || !next.m_progress.buyLocked) return;
        next.m_progress.buyLocked = false;
        next.m_progress.hasBeenUnlocked = true;
        VelkAnalytics.ReportSharkUnlocked(chosen);
    }

    /// <summary>The first one after it that the menus may select and that is not the prize of the recharge rewards.</summary>
    public SharkType nextSharkToUnlockBuy(SharkType shark) =>
        After(shark, next => isSelectable(next) && !IAPRechargeRewards_CN.isLocked(next));

    public SharkType GetNextBasicSharkType(SharkType shark) => After(shark, isSelectable);
    public SharkType maxSelectableBasicShark => sharks.m_basicSharksOrder.LastOrDefault(isSelectable, SharkType.none);

    public bool isSelectable(SharkType shark) => isSelectable(sharks.GetStats(shark));

    /// <summary>Of a base shark and its evolved form the menus show one.</summary>
    public bool isSelectable(Stats record)
    {
        if (record.IsEvolved) return false;
        if (record.isEvolution && !sharks.GetStats(record.baseSharkType).IsEvolved) return false;
        if (!record.m_progress.playLocked) return true;
        if (RixPointShopManager.isItem(record.sharkType.ToString()) && !PVPUIManager.isEnablePVPMode) return false;
        return !record.isEvolution;
    }

    /// <summary>A secret shark is a silhouette until the one before it is owned.</summary>
    public SecretSharkVisibility GetSharkVisibility(SharkType shark)
    {
        var stats = sharks.GetStats(shark);
        if (IAPRechargeRewards_CN.isLocked(shark)) return SecretSharkVisibility.siluette;
        if (!stats.m_progress.buyLocked || !stats.isSecretShark) return SecretSharkVisibility.shark;
        for (var before = sharks.indexOfBasicSharksOrder(shark) - 1; before >= 0; before--)
        {
            if (IsSharkOwned(sharks.m_basicSharksOrder[before])) return SecretSharkVisibility.shark;
            if (!IsEvolvedShark(sharks.m_basicSharksOrder[before])) break;
        }
        return SecretSharkVisibility.siluette;
    }

    SharkType After(SharkType shark, Func<SharkType, bool> wanted)
    {
        var at = IsNoveltyShark(shark) ? -1 : sharks.indexOfBasicSharksOrder(shark);
        return at < 0 ? SharkType.none : sharks.m_basicSharksOrder.Skip(at + 1).FirstOrDefault(wanted, SharkType.none);
    }
}
