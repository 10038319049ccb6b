/*
 * Builds the events for the end of a run, for the invaders and for the GGJ rewards, and passes
 * them to SendEvent, which decides whether they are dropped, sent or kept waiting. The methods are
 * no overrides, so a caller needs this very sender, for example from VadoAnalytics. They combine
 * arguments with static state of the current run and season, and so must be called while that
 * state still describes what is being reported.
 */
namespace Brinefang;

/// <summary>Events that the server knows, but that nobody sends in this edition.</summary>
public sealed partial class VelkAnalyticsVado
{
    public void SendGameEnded(string shark, int score, int gameDuration, int coinsCollected, int gemsCollected,
        int continuesUsed, string postPurchase, IReadOnlyDictionary<AreaTransitionManager.Area, float> areaGameTimes,
        float loadTime, float averageFps, float minFps, float maxFps, string? fpsHeatmapData)
    {
        // The dictionary keeps the order of insertion, so the entries assigned further down follow
        // these in the event. The distance loses its fraction: 841.7 becomes 841.
        OrderedDictionary<string, object?> end = new()
        {
            ["Shark"] = shark,
            ["GameDuration"] = gameDuration,
            ["GameScore"] = score,
            ["CoinsCollected"] = coinsCollected,
            ["GemsCollected"] = gemsCollected,
            ["UsedContinue"] = continuesUsed,
            ["PostPurchaseFlag"] = postPurchase,
            ["FriendBonus"] = 0,
            ["UnitsSwam"] = (int)GameLogic.distSwamThisTime,
            ["SessionCount"] = Counters.m_SessionNum,
            ["GameLoop"] = Counters.m_GameLoopCount,
        };
        // Yields the keys TimeInArctic, TimeInXeno, TimeInVolcanoIsland and TimeInTitanic. An area
        // missing from areaGameTimes counts as 0, so all four keys are present even if the player
        // visited none of them.
        foreach (var (name, area) in (ReadOnlySpan<(string, AreaTransitionManager.Area)>)
            [("Arctic", AreaTransitionManager.Area.Arctic), ("Xeno", AreaTransitionManager.Area.AlienWorld),
                ("VolcanoIsland", AreaTransitionManager.Area.VolcanoIsland), ("Titanic", AreaTransitionManager.Area.Titanic)])
            end["TimeIn" + name] = areaGameTimes.GetValueOrDefault(area);
        end["DeviceModel"] = Device.Profile.Model;
        end["DeviceType"] = $"{PlatformUtils.Instance.m_deviceType}";
        end["LoadTime"] = loadTime;
        // The lowest and highest rates are cut to whole numbers, 29.8 to 29, while the average
        // keeps its fraction.
        end["Min"] = (int)minFps;
        end["Max"] = (int)maxFps;
        end["Average"] = averageFps;
        end["FPSData"] = fpsHeatmapData;
        end["BatteryLevel"] = 0;
        end["ControlChoice"] = $"{InputManager.Instance.CurrentControlMethod}";
        end["MaxSharkProgression"] = MaxSharkProgression;
        // The kinds are tested in this order: a clean-up run has a fixed name, a duel brings its
        // own, and whatever is left counts as "PVE".
        end["Mode"] = RunKind.Now is CleanUpRun ? "mangrove_mode" : RunKind.Now is DuelRun ? RunKind.Now.Mode : "PVE";
        end["is_trial"] = RunKind.Now.IsTrial;
        end["nbMapUsed"] = VelkAnalytics.Run.m_nbMapUsed;
        end["nbGoldRushDone"] = VelkAnalytics.Run.m_nbGoldRushDone;
        SendEvent("Gameplay.GameEnd", end);
    }

    /// <summary>
    /// A season that is over reports 0 seconds left, not a negative number: -12.5 becomes 0, and
    /// 90.7 becomes 90.
    /// </summary>
    public void SendInvadersBattleResult(string invaderIA, string sharkName, string result, string killStreak, string spawnerSku, string coordinates) =>
        SendEvent("Gameplay.InvadersResults", new()
        {
            ["seasonID"] = SharkInvadersManager.Instance.mCurrentSeasonId,
            ["seasonTimeLeft"] = (int)Math.Max(SharkInvadersManager.Instance.GetSeasonTimeSpan().TotalSeconds, 0),
            ["invaderIA"] = invaderIA,
            ["sharkName"] = sharkName,
            ["result"] = result,
            ["killStreak"] = killStreak,
            ["spawnerSku"] = spawnerSku,
            ["coordinates"] = coordinates,
            ["MaxSharkProgression"] = MaxSharkProgression,
        });

    public void SendInvadersRewards(string challengeID, string rewardType, int quantity) => SendEvent("Gameplay.InvadersRewards", new()
    {
        ["seasonID"] = SharkInvadersManager.Instance.mCurrentSeasonId,
        ["challengeID"] = challengeID,
        ["rewardType"] = rewardType,
        ["quantity"] = quantity,
        ["MaxSharkProgression"] = MaxSharkProgression,
    });

    /// <summary>
    /// The progression goes out under the key maxSharkProgress here, unlike in the other events of
    /// this class.
    /// </summary>
    public void SendGGJRewardsCollected(int trashCollected, string sku, int amount, int numRuns, int numRunsGGJ, bool isAlternative) =>
        SendEvent("game.GGJRewardsCollected", new()
        {
            ["trashCollected"] = trashCollected,
            ["rewardSku"] = sku,
            ["rewardAmount"] = amount,
            ["maxSharkProgress"] = MaxSharkProgression,
            ["numRuns"] = numRuns,
            ["numRunsGGJ"] = numRunsGGJ,
            ["isAlternative"] = isAlternative,
        });
}
