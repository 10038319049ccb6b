
using Biz = Brinefang.GameProgress.BizLogic;

namespace Brinefang;
/// <summary>The keys that stand for one value each, and the blocks that managers keep for themselves.</summary>
public partial class PersistencePopulation
{
    static readonly IReadOnlyList<Key> Settings = Array.AsReadOnly(
    [
        Bool("IsSoundMuted", () => King._Instance._SoundPlayer.IsSoundMuted, muted => King._Instance._SoundPlayer.IsSoundMuted = muted),
        Bool("IsTilt", () => InputManager.Instance.TiltEnabled, on => InputManager.Instance.TiltEnabled = on),
        Date("LastSaved", () => Clock.Now, date => Biz.Past.m_lastSaved = date, () => Clock.Now),
        PastDay("LastPlayed", () => Today, day => Biz.Past.m_lastPlayed = day, () => Today),
        PastDay("DailyRewardLastCollected", () => Biz.Past.m_dailyRewardLastCollected, day => Biz.Past.m_dailyRewardLastCollected = day,
            () => DateTime.MinValue),
        PastDay("FirstGame", () => Biz.Past.m_firstGame, day => Biz.Past.m_firstGame = day, () => Today),
        Date("LastIAPDone", () => Biz.Past.m_lastIAPDone, date => Biz.Past.m_lastIAPDone = date, () => DateTime.MinValue),
        Int("DailyRewardCounter", () => Biz.Past.DailyRewardCounter, value => Biz.Past.DailyRewardCounter = value),
        Int("DailyRewardTotalConsecutiveDays", () => Biz.Past.DailyRewardTotalConsecutiveDays,
            value => Biz.Past.DailyRewardTotalConsecutiveDays = value),
        Bool("ControlsNessieShown", () => Biz.ControlsNessieShown, value => Biz.ControlsNessieShown = value),
        Bool("ControlsGGJShown", () => Biz.Past.ControlsGGJShown, value => Biz.Past.ControlsGGJShown = value),
        Int("EvolveScreenVisits", () => Biz.Past.m_evolveScreenVisits, value => Biz.Past.m_evolveScreenVisits = value),
        Int("FacebookLikePrompts", () => Biz.Past.m_facebookLikePrompts, value => Biz.Past.m_facebookLikePrompts = value),
        Int("TwitterFollowPrompts", () => Biz.Past.m_twitterFollowPrompts, value => Biz.Past.m_twitterFollowPrompts = value),
        Bool("HasEverUnlockedRirevLab", () => Biz.Past.m_hasEverUnlockedRirevLab, value => Biz.Past.m_hasEverUnlockedRirevLab = value),
        Bool("SpecialSharkLabAlert", () => Biz.Past.SpecialSharkLabAlert, value => Biz.Past.SpecialSharkLabAlert = value),
        Bool("FrameRateAt60fps", () => Biz.m_frameRateAt60fps, value => Biz.m_frameRateAt60fps = value),
        Bool("FrameRateChanged", () => Biz.m_frameRateChanged, value => Biz.m_frameRateChanged = value),
        Text("PersistenceCreationBy", () => Provenance.mPersistenceCreationBy, value => Provenance.mPersistenceCreationBy = value),
        Text("PersistenceCreationVersion", () => Provenance.mPersistenceCreationVersion,
            value => Provenance.mPersistenceCreationVersion = value),
        Text("PersistenceCreationDate", () => Provenance.mPersistenceCreationDate, value => Provenance.mPersistenceCreationDate = value),
        Text("PersistenceSavedBy", () => Provenance.mPersistenceSavedBy, value => Provenance.mPersistenceSavedBy = value),
        Bool("IsAdsFree", () => Biz.IsAdsFree, value => Biz.IsAdsFree = value),
    ]);

    static readonly IReadOnlyList<Key> World = Array.AsReadOnly(
    [
        new Key(keys => keys.AddValue("PermanentDeletedSpawners", SpawnerManager.GetPermanentDeletedSpawners()),
            keys => SpawnerManager.LoadPermanentDeletedSpawners(keys.GetString("PermanentDeletedSpawners", ""))),
        Int("BizLogic.numHighscoreAchieved", () => Biz.Past.m_numHighscoreAchieved, value => Biz.Past.m_numHighscoreAchieved = value),
        Int("VelkAnalytics.GameLoopCount", CompletedRuns, SetRuns),
        Int("VelkAnalytics.TimeTotal", () => VelkAnalytics.m_TimeSpentInGame, value => VelkAnalytics.m_TimeSpentInGame = value),
        new Key(keys => keys.AddValue("VelkAnalytics.SessionNum", VelkAnalytics.m_SessionNum + 1),
            keys => VelkAnalytics.m_SessionNum = keys.GetInt32("VelkAnalytics.SessionNum", 1)),
        Int("storeVisits", () => Biz.Past.m_storeVisits, value => Biz.Past.m_storeVisits = value),
        Int("adsStartedCount", () => Biz.Past.m_adsStartedCount, value => Biz.Past.m_adsStartedCount = value),
        Int("adsSessionsWithAnyAdShownCount", () => Biz.Past.m_adsSessionsWithAnyAdShownCount,
            value => Biz.Past.m_adsSessionsWithAnyAdShownCount = value),
        Bool("CloudSaveBonusRewarded", () => Biz.Past.mCloudSaveBonusRewarded, value => Biz.Past.mCloudSaveBonusRewarded = value),
        new Key(keys => keys.AddValue("Metrics_userInCleanGroup", Biz.m_userInCleanGroup),
            keys => Biz.m_userInCleanGroup = keys.GetBoolean("Metrics_userInCleanGroup", Biz.m_userInCleanGroup)),
        new Key(keys => keys.AddValue("LastGameRunRecovered", Biz.Past.m_lastGameRunRecovered),
            keys => Biz.Past.m_lastGameRunRecovered = keys.GetInt32("LastGameRunRecovered", Biz.Past.m_lastGameRunRecovered)),
    ]);

    /// <summary>What managers keep for themselves; each joins when its owner is built.</summary>
    static readonly IReadOnlyList<(string Name, Func<Dictionary<string, object?>?> Save, Action<Dictionary<string, object?>> Load)> Blocks = [];

    /// <summary>The run in progress doesn't count: if the program ends before it does, the next start can still recover it.</summary>
    static int CompletedRuns() => King._FlowManager.State == FlowManager.EState.InGame ? VelkAnalytics.m_GameLoopDone : VelkAnalytics.m_GameLoopCount;

    static void SetRuns(int runs) => VelkAnalytics.m_GameLoopCount = VelkAnalytics.m_GameLoopDone = runs;
}
