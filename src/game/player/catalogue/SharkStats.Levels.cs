namespace Brinefang;

public partial class SharkStats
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
        var stats = Current;
        liveGrowth = current;
        var level = 1;
        while (level < stats.maxNumLevels && stats.levelBands[level - 1] <= current) level++;
        nextLevelGrowth = stats.levelBands[level - 1];
        remainingLevelGrowth = nextLevelGrowth - current;
        var lower = stats.levelBands[Math.Max(level - 2, 0)];
        levelCompletion = nextLevelGrowth == lower ? current / nextLevelGrowth : (current - lower) / (nextLevelGrowth - lower);
        return stats.m_progress.sizeLevel = level;
    }

    /// <summary>Banks what a run has brought. A full-grown shark opens the next one.</summary>
    public void AddToSharkStats(int coins, int gems, float growth)
    {
        Currency = Sum(Currency, coins);
        VelkAnalytics.ReportCoinsCollected(coins, false, RunSource);
        PremiumCurrency = Sum(PremiumCurrency, gems);
        VelkAnalytics.ReportGemsCollected(gems, false, RunSource);

        var stats = Current;
        stats.m_progress.growth += growth;
        SettleLevel(stats);
        if (stats.m_progress.sizeLevel == stats.maxNumLevels) stats.m_progress.growth = 1;
        if (stats.m_progress.growth >= 1) RemoveBuyLockFromNextShark(currentShark);
    }

    static VelkAnalytics.ECurrencySource RunSource =>
        GGJManager.Instance.mIsGGJRun ? VelkAnalytics.ECurrencySource.magrove_mode
        : GameEventManager.Instance.IsPlayingGameEvent ? VelkAnalytics.ECurrencySource.ggj23_mode
        : VelkAnalytics.ECurrencySource.GameRun;

    /// <summary>One size level as a present: for the current shark, or else for the mightiest that can take it.</summary>
    public void addOneLevelForPlayerMaxBasicShark()
    {
        if (checkAndAddOneLevel(currentShark)) return;
        for (var i = m_basicSharksOrder.Length - 1; i >= 0; i--)
            if (checkAndAddOneLevel(m_basicSharksOrder[i])) return;
    }

    public bool checkAndAddOneLevel(SharkType shark)
    {
        var stats = GetStats(shark);
        var progress = stats.m_progress;
        if (!isSelectable(stats) || IsNoveltyShark(shark) || progress.playLocked || progress.growth >= 1) return false;
        progress.growth += stats.growthPerLevel[progress.sizeLevel - 1] + 0.0000001f;
        SettleLevel(stats);
        checkUnlockBuyNextShark(stats);
        return true;
    }

    /// <summary>With the level that belongs to it.</summary>
    public void SetGrowth(SharkType shark, float growth)
    {
        GetStats(shark).m_progress.growth = growth;
        SettleLevel(GetStats(shark));
    }

    static void SettleLevel(Stats stats) => GetLevelAndProgress(stats.growthPerLevel, stats.m_progress.growth,
        out stats.m_progress.currentLevelGrowth, out stats.m_progress.sizeLevel);
}
