using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// A small record of the run in progress, among the preferences. When the program ends in the middle of a run, the next
/// start gives the player what the run had brought. It also notes coins that are about to be multiplied.
/// </summary>
public static class RunRecovery
{
    const string RecoveryKey = "RunRecovery";
    const float GrowthUnit = 100000, LoadingUnit = 10000;   // both are kept as whole numbers

    static readonly (string Key, AreaTransitionManager.Area Area)[] RecordedAreas =
    [
        ("aa", AreaTransitionManager.Area.Arctic), ("ax", AreaTransitionManager.Area.AlienWorld),
        ("av", AreaTransitionManager.Area.VolcanoIsland), ("at", AreaTransitionManager.Area.Titanic),
    ];

    static SharkStats Sharks => King._Instance._SharkStats;
    static BattlePassManager.BattlePassEvent? Season => BattlePassManager.Instance.IsActive() ? BattlePassManager.Instance.m_currentEvent : null;
    static bool IsRecoveryDisabled => RemoteConfigManager.Instance.GetVariableBoolean("GameRunRecovery.Disabled", false);
    static bool IsMultiplicationDisabled => RemoteConfigManager.Instance.GetVariableBoolean("GameRunRecovery.DisableMultiplyCoins", false);

    public static void BackupGameRunProgress(int coins, int gems, bool waitForDisk = true)
    {
        if (IsRecoveryDisabled || QuickStart.Playing) return;
        var competition = App.ms_gameLogic.m_liveEventSession;
        var record = new Record
        {
            ["r"] = Counters.m_GameLoopCount,
            ["h"] = Sharks.currentShark.ToString(),
            ["c"] = coins,
            ["g"] = gems,
            ["o"] = Season?.m_tokensCollectedInCurrentGameRun ?? 0,
            ["ot"] = Season?.CumulativeTokens ?? 0,
            ["e"] = competition?.LiveEvent.EventId ?? "",
            ["es"] = competition?.ScoreSoFar ?? 0,
            ["ga"] = GGJManager.Instance.TotalGarbageCollected,
            ["ep"] = GameEventManager.Instance.TotalEventPointsCollected,
            ["s"] = GameLogic.playerScore,
            ["t"] = (int)GameLogic.GameTime,
            ["k"] = SharkInvadersManager.Instance.mInvadersKilledInCurrentRun,
            ["in"] = SharkInvadersManager.Instance.Backup(),
            ["sm"] = GameLogic.mNumSaveMeDoneWithGems,
            ["gr"] = (int)(GameLogic.ms_player.Growth.growthFactor * GrowthUnit),
            ["lu"] = VelkAnalytics.GetLevelUpsDataForGameRunRecovery(),   // an array, as stored records have it
        };
        foreach (var (key, area) in RecordedAreas) record[key] = (int)GameLogic.m_areaGameTimes.GetValueOrDefault(area);
        record["ld"] = (int)(King._FlowManager.RunStart.mLoadGamePlayTaskDuration * LoadingUnit);
        Preferences.Set(RecoveryKey, SaveJson.Write(record));
        Preferences.Save(waitForDisk);
    }

    /// <summary>Before a video that multiplies the coins of the run; zeros when it has ended.</summary>
    public static void BackupGameCoinsMultiply(int coins, int multiply)
    {
        if (IsRecoveryDisabled || IsMultiplicationDisabled || SaveJson.TryRead(Preferences.GetText(RecoveryKey)) is not { } run) return;
        (run["c"], run["m"]) = (coins, multiply);
        Preferences.Set(RecoveryKey, SaveJson.Write(run));
        Preferences.Save();
    }

    /// <summary>Whether the last run was interrupted and had brought something; shows it, and gives it when the player has seen it.</summary>
    public static bool CheckGameRunRecovery(bool showPopup)
    {
        if (IsRecoveryDisabled || SaveJson.TryRead(Preferences.GetText(RecoveryKey)) is not { } run) return false;
        var (coins, gems, tokens, multiplier) = (Number(run, "c"), Number(run, "g"), Season is null ? -1 : Number(run, "o"), Math.Max(Number(run, "m"), 1));
        if (!(multiplier > 1 ? IsMultiplicationOpen(run) : Number(run, "r") == Counters.m_GameLoopDone + 1)) return false;
        if (multiplier == 1) RestorePieces(run);
        if (coins == 0 && gems == 0 && tokens < 1) return false;
        if (!showPopup) return true;

        if (multiplier > 1) CurrencyManager.Instance.SetCurrency(Sharks.Currency - coins, CurrencyManager.ECurrencyType.Coins);
        else RestoreGrowth(run);
        var (kind, restore) = multiplier > 1 ? ("multiplyCoinsRecovery", () => Multiply(coins, multiplier))
            : ("runProgressRecovery", (Action)(() => Recover(run)));
        var popup = PopupManager.Instance.GetPopup<Popup_GameRunRecovery>(PopupManager.EPopupType.GameRunRecovery);
        if (popup)
        {
            popup.Setup(Number(run, "s"), Number(run, "t"), Number(run, "k"), coins, gems, tokens, multiplier);
            popup.ShowPopup(_ =>
            {
                restore();
                VelkAnalytics.ReportGameRunRecoveryPopup(Number(run, "r"), kind, multiplier, coins, gems, Math.Max(tokens, 0));
            });
        }
        else restore();
        return true;
    }

    /// <summary>That run was played to its end, and nothing was given for it since.</summary>
    static bool IsMultiplicationOpen(Record run) =>
        !IsMultiplicationDisabled && Number(run, "r") == Counters.m_GameLoopDone && GameProgress.BizLogic.Past.m_lastGameRunRecovered < Counters.m_GameLoopDone;

    static void Multiply(int coins, int multiplier)
    {
        Currency.Receive(Currency.Type.Coins, coins * (multiplier - 1));
        CurrencyManager.Instance.ShowBalance(CurrencyManager.ECurrencyType.Coins);
        VelkAnalytics.ReportMultiplyEarnedCoinsByVideoAdWatch(VelkAnalytics.EMultiplyEarnedCoinsResult.VideoAdShown,
            GameProgress.BizLogic.IsAdsFree ? GameProgress.BizLogic.mResultsAdsFreeMultiplier : multiplier, coins);
        CloseRecord();
    }

    static void CloseRecord()
    {
        GameProgress.BizLogic.Past.m_lastGameRunRecovered = Counters.m_GameLoopDone;
        King.SaveGame(uploadToCloudNOW: false);
    }

    /// <summary>Those of the mangrove, and beaten invaders. They are counted, not paid, so nothing has to be shown.</summary>
    static void RestorePieces(Record run)
    {
        SharkInvadersManager.Instance.Recover(run.GetValueOrDefault("in") as Record);
        GGJManager.Instance.RecoverGarbage(Number(run, "ga"));
        GameEventManager.Instance.RecoverPoints(Number(run, "ep"));
    }

    static void RestoreGrowth(Record run)
    {
        var shark = SharkStats.ParseSharkType(run.GetValueOrDefault("h") as string ?? "");
        if (shark == SharkType.none || SharkStats.IsNoveltyShark(shark)) return;
        Sharks.KeepGrowth(shark, Math.Max(Number(run, "gr") / GrowthUnit, Sharks.GetStats(shark).progress.growth));   // the record rounds down
        if (MenuManager.Instance.GetCurrentMenu is not UIMenu_Main menu || !menu) return;
        if (shark == Sharks.currentShark) menu.UpdateSharkProgress();
        else menu.OnTryScrollToShark(SharkStats.GetBasicSharkFromEvolved(shark));
    }

    /// <summary>The run counts as played from here on, not earlier: a save in between would cost the player what it brought.</summary>
    static void Recover(Record run)
    {
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = Number(run, "r");
        var (coins, gems) = (Number(run, "c"), Number(run, "g"));
        if (GameProgress.BizLogic.IsAdsFree) coins *= GameProgress.BizLogic.mResultsAdsFreeMultiplier;
        Currency.Earn(Currency.Type.Coins, coins, VelkAnalytics.CURRENCY_SOURCES.GameRun);
        Currency.Earn(Currency.Type.Gems, gems, VelkAnalytics.CURRENCY_SOURCES.GameRun);
        BattlePassManager.Instance.RecoverTokens(Number(run, "o"), Number(run, "ot"));
        LiveEventsManager.Instance.RecoverScore(run.GetValueOrDefault("e") as string ?? "", Number(run, "es"));
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, Number(run, "s"));
        King._Instance._GameStats.Raise(GameStats.StatsType.bestSurvivalTime, Number(run, "t"));
        Counters.AddRun(Number(run, "t"), Number(run, "s"));
        VelkAnalytics.ReportGameRunRecoveryLevelUps(SharkStats.ParseSharkType(run.GetValueOrDefault("h") as string ?? ""),
            (run.GetValueOrDefault("lu") as List<object?> ?? []).OfType<string>());
        VelkAnalytics.ReportGameEnded(Number(run, "t"), Number(run, "s"), coins, gems, Number(run, "sm"),
            RecordedAreas.ToDictionary(one => one.Area, one => (float)Number(run, one.Key)), Number(run, "ld") / LoadingUnit, 0, 0, 0);
        CloseRecord();
    }

    /// <summary>0 for anything that was never written.</summary>
    static int Number(Record run, string key) => run.GetValueOrDefault(key) is long number ? (int)Math.Clamp(number, 0, int.MaxValue) : 0;
}
