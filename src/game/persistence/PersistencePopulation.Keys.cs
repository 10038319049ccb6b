/*
 * Pairs the keys of the save document with functions that write them from the game and apply them
 * to it. Simple values go through helpers such as Int, Bool and Text, which take a getter and
 * setter or a reference to the field; groups such as sharks and portal locks have a write and an
 * apply method of their own. The lambdas look up their manager or field when they run, not when
 * the table is built, so the table can exist before the managers do.
 */
using Biz = Brinefang.GameProgress.BizLogic;

namespace Brinefang;

/// <summary>
/// Every key in the order in which it is written, and so in which it stands in a new document. Later builds add theirs in between;
/// the blocks that managers keep for themselves join when their owners are built.
/// </summary>
public partial class PersistencePopulation
{
    /// <summary>
    /// A key's name is what ties a saved value to its field, so renaming one makes older documents
    /// look as if they lacked it. Absent Int and Bool keys reset their field to 0 or false, while
    /// KeptInt, KeptBool and Text leave it as it is. SessionNum is written one higher than it
    /// stands: in session 3 each save writes 4, and the next load takes 4, however often the game
    /// saved. GameLoopCount sets both run counters on loading, so a save made in a run with count 8
    /// and done 7 brings back 7 for both.
    /// </summary>
    static readonly IReadOnlyList<Key> Keys = Array.AsReadOnly(
    [
        new Key(keys => keys.AddValue("DataFormatVersion", DataFormatVersion), Nothing),
        new Key(keys => keys.AddValue("CurrentLanguage", Localization.instance.currentLanguage), ApplyLanguage),
        new Key(WriteStatistics, ApplyStatistics),
        Bool("IsSoundMuted", () => King._Instance._SoundPlayer.IsSoundMuted, muted => King._Instance._SoundPlayer.IsSoundMuted = muted),
        Bool("IsTilt", () => InputManager.Instance.TiltEnabled, on => InputManager.Instance.TiltEnabled = on),
        new Key(keys => keys.AddValue("LastSaved", Clock.Now), keys => Biz.Past.m_lastSaved = keys.GetDateTime("LastSaved", Clock.Now)),
        new Key(keys => keys.AddValue("LastPlayed", Today), keys => Biz.Past.m_lastPlayed = keys.GetPastDay("LastPlayed", Today)),
        PastDay("DailyRewardLastCollected", () => ref Biz.Past.m_dailyRewardLastCollected, () => DateTime.MinValue),
        PastDay("FirstGame", () => ref Biz.Past.m_firstGame, () => Today),
        new Key(keys => keys.AddValue("LastIAPDone", Biz.Past.m_lastIAPDone),
            keys => Biz.Past.m_lastIAPDone = keys.GetDateTime("LastIAPDone", DateTime.MinValue)),
        Int("DailyRewardCounter", () => ref Biz.Past.DailyRewardCounter),
        Int("DailyRewardTotalConsecutiveDays", () => ref Biz.Past.DailyRewardTotalConsecutiveDays),
        Bool("ControlsNessieShown", () => ref Biz.ControlsNessieShown),
        Bool("ControlsGGJShown", () => ref Biz.Past.ControlsGGJShown),
        Int("EvolveScreenVisits", () => ref Biz.Past.m_evolveScreenVisits),
        Int("FacebookLikePrompts", () => ref Biz.Past.m_facebookLikePrompts),
        Int("TwitterFollowPrompts", () => ref Biz.Past.m_twitterFollowPrompts),
        Bool("HasEverUnlockedRirevLab", () => ref Biz.Past.m_hasEverUnlockedRirevLab),
        Bool("SpecialSharkLabAlert", () => ref Biz.Past.SpecialSharkLabAlert),
        Bool("FrameRateAt60fps", () => ref Biz.m_frameRateAt60fps),
        Bool("FrameRateChanged", () => ref Biz.m_frameRateChanged),
        Text("PersistenceCreationBy", () => ref Provenance.mPersistenceCreationBy),
        Text("PersistenceCreationVersion", () => ref Provenance.mPersistenceCreationVersion),
        Text("PersistenceCreationDate", () => ref Provenance.mPersistenceCreationDate),
        Text("PersistenceSavedBy", () => ref Provenance.mPersistenceSavedBy),
        Text("PersistenceClonedDate", () => ref Provenance.mPersistenceClonedDate),
        Text("PersistenceClonedVersion", () => ref Provenance.mPersistenceClonedVersion),
        KeptBool("AndroidGOcloudCheckDone", () => ref Provenance.mAndroidGOcloudCheckDone),
        KeptBool("AndroidGOcloudCloned", () => ref Provenance.mAndroidGOcloudCloned),
        Text("AndroidGOcloudClonedDate", () => ref Provenance.mAndroidGOcloudClonedDate),
        Bool("IsAdsFree", () => ref Biz.IsAdsFree),
        new Key(WriteSharks, ApplySharks),
        new Key(keys => keys.AddValue("PermanentDeletedSpawners", SpawnerManager.GetPermanentDeletedSpawners()),
            keys => SpawnerManager.LoadPermanentDeletedSpawners(keys.GetString("PermanentDeletedSpawners", ""))),
        Int("BizLogic.numHighscoreAchieved", () => ref Biz.Past.m_numHighscoreAchieved),
        Int("VelkAnalytics.GameLoopCount", CompletedRuns, runs => VelkAnalytics.m_GameLoopCount = VelkAnalytics.m_GameLoopDone = runs),
        Int("VelkAnalytics.TimeTotal", () => ref VelkAnalytics.m_TimeSpentInGame),
        new Key(keys => keys.AddValue("VelkAnalytics.SessionNum", VelkAnalytics.m_SessionNum + 1),
            keys => VelkAnalytics.m_SessionNum = keys.GetInt32("VelkAnalytics.SessionNum", 1)),
        new Key(WritePortalLocks, ApplyPortalLocks),
        new Key(WriteCollections, ApplyCollections),
        Int("storeVisits", () => ref Biz.Past.m_storeVisits),
        Int("adsStartedCount", () => ref Biz.Past.m_adsStartedCount),
        Int("adsSessionsWithAnyAdShownCount", () => ref Biz.Past.m_adsSessionsWithAnyAdShownCount),
        Bool("CloudSaveBonusRewarded", () => ref Biz.Past.mCloudSaveBonusRewarded),
        Bool("PlatformGooglePlayLinked", () => ref Provenance.mSocialPlatform_GooglePlay_linked),
        Bool("PlatformFacebookLinked", () => ref Provenance.mSocialPlatform_Facebook_linked),
        Bool("PlatformAppleSignInLinked", () => ref Provenance.mSocialPlatform_AppleSignIn_linked),
        KeptBool("Metrics_userInCleanGroup", () => ref Biz.m_userInCleanGroup),
        KeptInt("LastGameRunRecovered", () => ref Biz.Past.m_lastGameRunRecovered),
    ]);

    /// <summary>
    /// The apply side of keys that are only written or carried: loading them changes nothing in the
    /// game.
    /// </summary>
    static void Nothing(PersistencePopulation keys) { }

    /// <summary>
    /// Unlike the Text keys, this asks for an empty string as the default and tests for it, so the
    /// language is assigned only when the document names one.
    /// </summary>
    static void ApplyLanguage(PersistencePopulation keys)
    {
        // The pattern fails on an absent or empty value, and the language that the game has
        // already chosen then stays.
        if (keys.GetString("CurrentLanguage", "") is { Length: > 0 } language) Localization.instance.currentLanguage = language;
    }

    /// <summary>The run in progress doesn't count: if the program ends before it does, the next start can still recover it.</summary>
    static int CompletedRuns() => King._FlowManager.State == FlowManager.EState.InGame ? VelkAnalytics.m_GameLoopDone : VelkAnalytics.m_GameLoopCount;
}
