using static Brinefang.GameLogic;

namespace Brinefang;

/// <summary>The end of a run: the offer to save the shark, then the books.</summary>
public sealed class EndOfRun(GameLogic run)
{
    const float SecondsBeforeResults = 1;

    /// <summary>Coins that the end of the run added; the results show them.</summary>
    public int survivalBonus { get; private set; }
    public int bonusObjBonus { get; private set; }
    public int accessoryBonus { get; private set; }

    /// <summary>The shark has died: offers to save it for `time` seconds, unless the run has ended meanwhile.</summary>
    public void OnSharkDeath(float time)
    {
        if (IsGameOver) return;
        RunRecovery.BackupGameRunProgress(m_sessionStandardCurrency, m_sessionPremiumCurrency);
        if (UIHudManager.Instance) UIHudManager.Instance.SaveMe.ShowSaveMe(time, OnSaveMeAnswered);
        else OnSaveMeAnswered(sharkSaved: false, savedByVideoAd: false);
        RixTracking.saveMe((int)time);
    }

    void OnSaveMeAnswered(bool sharkSaved, bool savedByVideoAd)
    {
        if (sharkSaved)
        {
            ms_player.Death.ComeBackToLife(savedByVideoAd);
            PlayJingle(SoundPlayer.SoundEffect.sfx_SaveMe);
        }
        else King.Wait(SecondsBeforeResults, OnPlayerDeath, ignoreTimescale: true);
    }

    /// <summary>Closes the books of the run, once, and shows the results.</summary>
    public void OnPlayerDeath()
    {
        if (IsGameOver) return;
        IsGameOver = true;
        run.SlowMotion.StopSlowMotion();
        if (ms_player)
        {
            ms_player.Holds.ReleaseAll();
            ms_player.GoldRush.Stop();
            ms_player.cachedRigidbody.Kinematic = true;   // drifting on behind the results, it would go through doors
        }
        if (UIHudManager.Instance) UIHudManager.Instance.ActivateMoonRushEffect(false);

        var (found, gems) = (CountCoins(), m_sessionPremiumCurrency);
        RunRecovery.BackupGameRunProgress(found, gems);   // which multiplies them by itself
        var coins = GameProgress.BizLogic.IsAdsFree ? found * GameProgress.BizLogic.mResultsAdsFreeMultiplier : found;
        App.ms_GameStats.AddToStat(GameStats.StatsType.totalCoins, coins);
        App.ms_GameStats.AddToStat(GameStats.StatsType.totalGems, gems);
        GachaManager.Instance.GiveSessionRewards();
        ReportEnd(coins, gems);
        GGJManager.Instance.OnGameRunEnd();
        GameEventManager.Instance.OnGameRunEnd();
        Currency.Bank(coins, gems, RunKind.Now.Source);
        App.ms_sharkStats.AddToSharkStats(GrowthOf(App.ms_sharkStats));
        King._Instance.Run(King._FlowManager.Results.LaunchResultsScreen());
    }

    /// <summary>What the run brought, with everything that the end adds.</summary>
    int CountCoins()
    {
        survivalBonus = BonusMultiplier.Instance.GetSurvivalBonus(GameTime);
        bonusObjBonus = BonusMultiplier.Instance.GetBonusObjectPoints();
        accessoryBonus = (int)MathF.Ceiling((m_accessoryEffects.m_gold - 1) * m_sessionStandardCurrency);
        return m_sessionStandardCurrency + survivalBonus + bonusObjBonus + accessoryBonus;
    }

    /// <summary>Novelty sharks grow in their run only.</summary>
    static float GrowthOf(SharkStats sharks) =>
        SharkStats.IsNoveltyShark(sharks.currentShark) ? 0 : ms_player.Growth.growthFactor - m_sessionStartGrowth;

    void ReportEnd(int coins, int gems)
    {
        var average = run.frameRates.GetAverage();
        run.frameRates.Stop();
        Counters.AddRun((int)GameTime, playerScore);
        VelkAnalytics.ReportGameEnded((int)GameTime, playerScore, coins, gems, mNumSaveMeDoneWithGems, m_areaGameTimes,
            King._FlowManager.RunStart.mLoadGamePlayTaskDuration, average, run.frameRates.Min, run.frameRates.Max);
    }

    /// <summary>Distances and times of the run, once its results are shown.</summary>
    public static void CheckEndGameAchievements()
    {
        var stats = App.ms_GameStats;
        stats.Raise(GameStats.StatsType.longestSwim, (int)distSwamThisTime);
        stats.AddToStat(GameStats.StatsType.totalSwam, (int)distSwamThisTime);
        distSwamThisTime = 0;
        stats.AddToStat(GameStats.StatsType.totalTime, (int)GameTime);
        stats.Raise(GameStats.StatsType.bestSurvivalTime, (int)GameTime);
    }
}
