/*
 * Follows a run from start to end, and a new player through the first steps. ReportGameStarted
 * puts fresh notes in place; ReportSharkLevelUp, the boss methods and others then write to them,
 * and ReportGameEnded adds time and score to the shark's totals and sends the level-ups that were
 * held back. Coins and gems reach the totals through the collecting methods, which need the same
 * notes. If a run breaks off, its level-ups can be saved as text and told later.
 */
namespace Brinefang;

/// <summary>Reports of a run from its start to its end, and of a new player's first steps.</summary>
public partial class VelkAnalytics
{
    /// <summary>
    /// The order matters: ReportFirstTimeFunnelStage compares steps by number, so a new one belongs
    /// at its place in the sequence.
    /// </summary>
    public enum FUNNEL_STEPS
    {
        FirstBoot, MainMenuOpen, LoadingGame, ControlSelect, StartGame, GameOver, ResultsScreenClosed, UpgradeScreenOpen, SecondGame,
    }

    public enum KILLED_BY
    {
        Hunger, LionFish, SailFish, Shark, Crab, Angler, Gulper, MineSmall, MineLarge, Hazard, Jelly, Beach, Diver, Torpedo,
        GiantEnemyCrab, TimerRanOut, Inuit, Iceshark, MegaShark, AlienShark, Snowman, Santa, Stingray, Quit, Unknown,
    }

    public enum ESaveMeUsing { VideoAd, Gems, AdsFreePack, ExtraLifeItem }

    /// <summary>Up to the start of the second run.</summary>
    [PerSession(true)] public static partial ref bool m_IsUserInFirstTimeFunnel { get; }

    /// <summary>Seconds in which the program ran, at the last of those steps.</summary>
    [PerSession] public static partial ref long m_LastFunnelEventTime { get; }
    /// <summary>
    /// Starts at -1 so that FirstBoot, which is 0, passes the test for a later step.
    /// </summary>
    [PerSession(-1)] static partial int mLastFirstFunnelStep { get; set; }

    [PerSession] public static partial bool m_GiantCrabCaveFound { get; set; }

    /// <summary>The run has been counted.</summary>
    public static void ReportGameStarted(SharkType shark, bool multiplayer)
    {
        // Comes first, so that level-ups, spending and bosses left from an earlier run can't leak
        // into this one.
        run.Value = new();
        // The count already includes this run, so 2 ends the funnel. Steps told after this are
        // dropped, so SecondGame must be reported before.
        if (Counters.m_GameLoopCount > 1) m_IsUserInFirstTimeFunnel = false;
        var levels = Sharks.CurrentRecord.m_progress;
        var set = King._Instance._AccessoriesSetManager.GetFullEquippedSku() ?? "";
        Each(sender => sender.ReportGameStarted(NameOf(shark), $"{Counters.m_GameLoopCount}",
            levels.biteLevel, levels.speedLevel, levels.boostLevel, levels.sizeLevel, set));
        Upsell = new();
        // The enum counts from 0 and the text from 1: the shark with value 0 is "shark1".
        IAPCNManager.Instance.UMStart($"shark{(int)shark + 1}");
    }

    /// <summary>Told at the end of the run, together with the others.</summary>
    public static void ReportSharkLevelUp(int levelReached)
    {
        var (shark, now) = (ActiveShark, RunNotes.Stand.Now);
        // What was gained belongs to the level just finished, so reaching 4 books to level 3. This
        // must come before LevelBegan moves to now, or the difference would be nothing.
        int[] level = Book(shark, levelReached - 1, now);
        (Run.LevelBegan, Run.m_GameLevelCoinsSpent, Run.m_GameLevelGemsSpent) = (now, 0, 0);
        // Makes the 11 numbers that TellLevelUp reads by position: the level, four from Book, then
        // six sums. The run's own gains are added to those sums because the shark's totals get
        // them only at the end of the run. They wait here until ReportGameEnded.
        Run.m_LevelUpDatas.Add((NameOf(shark),
        [
            levelReached, .. level,
            SharkTotals.Of(shark, SharkTotals.Count.Score) + now.Score, SharkTotals.Of(shark, SharkTotals.Count.Time) + now.Time,
            SharkTotals.Of(shark, SharkTotals.Count.CoinsCollected) + now.Coins, SharkTotals.Of(shark, SharkTotals.Count.GemsCollected) + now.Gems,
            Currency.coins + now.Coins, Currency.gems + now.Gems,
        ]));
        ReportPlayerProgression($"{Counters.GetMaxSharkProgression()}");
    }

    /// <summary>What came since the shark's level began. Gives all that this level has ever brought: score, time, coins, gems.</summary>
    static int[] Book(SharkType shark, int level, RunNotes.Stand now)
    {
        // Time comes before score here but after it in the result, whose order TellLevelUp relies
        // on.
        var (time, score, coins, gems) = now.Since(Run.LevelBegan);
        return
        [
            SharkTotals.Of(shark, level, SharkTotals.Count.Score) += score, SharkTotals.Of(shark, level, SharkTotals.Count.Time) += time,
            SharkTotals.Of(shark, level, SharkTotals.Count.CoinsCollected) += coins, SharkTotals.Of(shark, level, SharkTotals.Count.GemsCollected) += gems,
        ];
    }

    /// <summary>
    /// Needs at least 11 values; a shorter array throws.
    /// </summary>
    static void TellLevelUp(string shark, int[] v) =>
        Each(sender => sender.ReportSharkLevelUp(shark, v[0], v[1], v[2], v[3], v[4], v[5], v[6], v[7], v[8], v[9], v[10]));

    public static void ReportPlayerProgression(string progression) => Each(sender => sender.ReportPlayerProgression(progression));

    public static void ReportDeath(float x, float y, int time_this_game, bool multiplayer)
    {
        // Whole minutes decide: 59 seconds is "Under1min", 60 to 119 "1-2mins", 120 to 299
        // "2-5mins", and 300 or more "5+mins".
        var bucket = (time_this_game / 60) switch { 0 => "Under1min", 1 => "1-2mins", < 5 => "2-5mins", _ => "5+mins" };
        Each(sender => sender.ReportDeath(NameOf(ActiveShark), x, y, $"{multiplayer}"));
        Each(sender => sender.ReportDeathPosition("DeathPosition" + bucket, NameOf(ActiveShark), x, y));
    }

    /// <summary>The coins and gems are told by the purse.</summary>
    public static void ReportGameEnded(int time, int score, int coins, int gems, int continuesUsed,
        IReadOnlyDictionary<AreaTransitionManager.Area, float> areaGameTimes, float loadingSeconds, float averageFps, float minFps, float maxFps)
    {
        var (shark, name) = (ActiveShark, NameOf(ActiveShark));
        SharkTotals.Of(shark, SharkTotals.Count.Time) += time;
        SharkTotals.Of(shark, SharkTotals.Count.Score) += score;
        // Levels passed earlier in the run were booked as they ended, so the last one gets only
        // the rest: with 300 seconds in all and 180 when it began, it gets 120.
        SharkTotals.Of(shark, SharkGrowthLevel, SharkTotals.Count.Time) += time - Run.LevelBegan.Time;
        SharkTotals.Of(shark, SharkGrowthLevel, SharkTotals.Count.Score) += score - Run.LevelBegan.Score;
        foreach (var (grown, values) in Run.m_LevelUpDatas) TellLevelUp(grown, values);
        // Emptied once told, so that a second end or a recovery can't tell them again.
        Run.m_LevelUpDatas.Clear();
        Each(sender => sender.ReportGameEnded(name, score, time, coins, gems, continuesUsed, PostPurchaseFlag, FriendBonus: 0, areaGameTimes,
            Device.Profile.Model, $"{PlatformUtils.Instance.m_deviceType}", loadingSeconds, averageFps, minFps, maxFps, fpsHeatmapData: null));
    }

    // A run that was interrupted

    /// <summary>One text for each level that was reached.</summary>
    public static string[] GetLevelUpsDataForGameRunRecovery() => [.. Run.m_LevelUpDatas.Select(static one => string.Join(';', one.Values))];

    /// <summary>What can't be read is left out.</summary>
    public static void ReportGameRunRecoveryLevelUps(SharkType sharkType, IEnumerable<string> levelUps)
    {
        foreach (var text in levelUps)
        {
            // A part that is no number becomes -1. The text is dropped if it hasn't 11 parts or
            // its level isn't above 0; a -1 further on is sent as it is.
            int[] values = [.. text.Split(';').Select(static part => int.TryParse(part, out var number) ? number : -1)];
            if (values.Length == 11 && values[0] > 0) TellLevelUp(NameOf(sharkType), values);
        }
    }

    public static void ReportGameRunRecoveryPopup(int run, string type, int multiplier, int coins, int gems, int tokens) =>
        Each(sender => sender.ReportGameRunRecoveryPopup(run, type, multiplier, coins, gems, tokens));

    // On the way

    public static void ReportFirstTimeFunnelStage(FUNNEL_STEPS step)
    {
        // Each step is told once and only forwards: a repeated step, or one before the last told,
        // is ignored.
        if (!m_IsUserInFirstTimeFunnel || (int)step <= mLastFirstFunnelStep) return;
        mLastFirstFunnelStep = (int)step;
        var now = Counters.GetAppOpenTime();
        // Seconds since the last step that was told, so a skipped step's time falls to the next
        // one: 40 then and 65 now gives 25.
        var elapsed = (int)(now - m_LastFunnelEventTime);
        m_LastFunnelEventTime = now;
        Each(sender => sender.ReportFirstTimeFunnelStage($"{step}", elapsed));
    }

    public static void ReportMissionCompleted(string mission) => Each(sender => sender.ReportMissionCompleted(NameOf(ActiveShark), mission));
    public static void ReportSharkUnlocked(SharkType shark) => Each(sender => sender.ReportSharkUnlocked($"{shark}"));
    public static void ReportSharkProgressionJump(int initialValue, int finalValue, int numberOfJumps) =>
        Each(sender => sender.ReportSharkProgressionJump(initialValue, finalValue, numberOfJumps));

    public static void ReportAreaPortalEntered(string area)
    {
        // Reads the total without raising it, so the entry must be counted before the call if it
        // is to be included.
        Each(sender => sender.ReportAreaPortalEntered(area, "-1", $"{Counters.Total(Counters.ETotal.AreaPortalsEntered)}"));
        Run.m_AreaPortalName = area;
    }

    /// <summary>
    /// Only counts in the run's notes; the counts are read out as text by GetBossesSpawnedData.
    /// </summary>
    public static void ReportBossSpawned(Boss boss) => Run.Of(boss).spawned++;
    public static void ReportBossKilled(Boss boss) => Run.Of(boss).killed++;
    public static string GetBossesSpawnedData() => Bosses(static data => data.spawned);
    public static string GetBossesKilledData() => Bosses(static data => data.killed);

    /// <summary>Like "GiantCrab:1,Kraken:2".</summary>
    static string Bosses(Func<RunNotes.BossesKilledData, int> count) =>
        string.Join(',', Run.m_bossesKilled.Where(one => count(one.Value) > 0).Select(one => $"{one.Key}:{count(one.Value)}"));

    /// <summary>
    /// Sends nothing; the name is kept in the run's notes and goes when the next run starts.
    /// </summary>
    public static void ReportFoundObject(string name) => Run.m_NamesObjectsFound.Add(name);
    public static void ReportConsumableUsed(string item_name) => Each(sender => sender.ReportConsumableUsed(item_name));
    public static void ReportMapUsed(float x, float y) => Each(sender => sender.ReportMapUsed(x, y));

    public static void ReportSaveMeUsed(int saveMeCount, ESaveMeUsing saveMeUsing, int gemsCost, bool iapDone, bool adsButtonShown, bool adsFailedToShown) =>
        Each(sender => sender.ReportSaveMeUsed(saveMeCount, $"{saveMeUsing}", gemsCost, iapDone, adsButtonShown, adsFailedToShown));

    public static void ReportNewGameButtonClicked(string promoName) => Each(sender => sender.ReportNewGameButtonClicked(promoName));
}
