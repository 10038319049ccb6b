using static Brinefang.SharkStats;

namespace Brinefang;

/// <summary>The size levels through which a shark grows.</summary>
public sealed class SharkLevels(SharkStats sharks)
{
    /// <summary>The growth at the end of each size level. The last one is 1, whatever the amounts add up to.</summary>
    public static void GetTotal(int numLevels, float[] growthPerLevel, ref float[] bands)
    {
        var sum = 0f;
        for (var i = 0; i < numLevels; i++)
        {
            sum += growthPerLevel[i];
            bands[i] = i == growthPerLevel.Length - 1 ? 1 : sum;
        }
    }

    /// <summary>The size level, from 1, that a growth stands in, and the part of that level that is grown.</summary>
    public static void GetLevelAndProgress(float[] growthPerLevel, float total, out float levelProgress, out int level)
    {
        var bands = new float[growthPerLevel.Length];
        GetTotal(bands.Length, growthPerLevel, ref bands);
        var at = Array.FindIndex(bands, band => band >= total);
        var amount = growthPerLevel[at];
        levelProgress = (amount == 0 ? 1000 : 100 / amount) * (amount - (bands[at] - total)) / 100;
        level = at + 1;
    }

    /// <summary>The level for a growth during a run; the HUD shows what is left of it.</summary>
    public int CalculateCurrentLevel(float current, out float remainingLevelGrowth, out float liveGrowth, out float nextLevelGrowth,
        out float levelCompletion)
    {
        var stats = sharks.CurrentRecord;
        liveGrowth = current;
        var level = 1;
        while (level < stats.maxNumLevels && stats.levelBands[level - 1] <= current) level++;
        nextLevelGrowth = stats.levelBands[level - 1];
        remainingLevelGrowth = nextLevelGrowth - current;
        var lower = stats.levelBands[Math.Max(level - 2, 0)];
        levelCompletion = nextLevelGrowth == lower ? current / nextLevelGrowth : (current - lower) / (nextLevelGrowth - lower);
        return stats.m_progress.sizeLevel = level;
    }

    /// <summary>One size level as a present: for the current shark, or else for the mightiest that can take it.</summary>
    public void addOneLevelForPlayerMaxBasicShark()
    {
        if (checkAndAddOneLevel(sharks.currentShark)) return;
        for (var i = sharks.m_basicSharksOrder.Length - 1; i >= 0; i--)
            if (checkAndAddOneLevel(sharks.m_basicSharksOrder[i])) return;
    }

    public bool checkAndAddOneLevel(SharkType shark)
    {
        var stats = sharks.GetStats(shark);
        var progress = stats.m_progress;
        if (!sharks.Unlocks.isSelectable(stats) || IsNoveltyShark(shark) || progress.playLocked || progress.growth >= 1) return false;
        progress.growth += stats.growthPerLevel[progress.sizeLevel - 1] + 0.0000001f;
        SettleLevel(stats);
        sharks.Unlocks.checkUnlockBuyNextShark(stats);
        return true;
    }

    /// <summary>With the level that belongs to it.</summary>
    public void SetGrowth(SharkType shark, float growth)
    {
        var stats = sharks.GetStats(shark);
        stats.m_progress.growth = growth;
        SettleLevel(stats);
    }

    /// <summary>Works out the size level that belongs to the growth.</summary>
    internal static void SettleLevel(Stats stats) => GetLevelAndProgress(stats.growthPerLevel, stats.m_progress.growth,
        out stats.m_progress.currentLevelGrowth, out stats.m_progress.sizeLevel);
}
