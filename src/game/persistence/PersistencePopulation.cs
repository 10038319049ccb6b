/*
 * Drives saving and loading from one table, so that both directions share the same key names and
 * order. GenerateData and ApplyData each wrap the document in a new SavedValues and walk Keys from
 * top to bottom, calling Write or Apply on each entry. An entry handles one value, a manager's
 * whole block, or a group of keys through classes such as SavedSharks and SavedMissions. The
 * game's state stays in the managers and static fields that the entries reach; this class holds
 * only the table. The two directions treat errors differently: saving logs them and goes on,
 * loading stops.
 */
using static Brinefang.SavedKey;
using Biz = Brinefang.GameProgress.BizLogic;

namespace Brinefang;

/// <summary>
/// Turns the state of the game into the keys of the save document and back. The keys are a file format: other builds
/// read them. Nothing is ever removed, so keys whose owner doesn't exist here stay as they were read.
/// </summary>
public class PersistencePopulation
{
    /// <summary>
    /// Goes into the document as the first entry of the table, so it heads a new document. Its
    /// apply side is Nothing: loading doesn't branch on the number, and each entry copes by itself
    /// with keys that are absent. A change in what a key holds therefore has to be handled in that
    /// key's own apply function.
    /// </summary>
    const int DataFormatVersion = 2;

    /// <summary>
    /// Every key in the order in which it is written, and so in which it stands in a new document. `Carried` ones belong to
    /// managers that keep nothing yet.
    /// </summary>
    static readonly IReadOnlyList<SavedKey> Keys = Array.AsReadOnly(
    [
        new(keys => keys.AddValue("DataFormatVersion", DataFormatVersion), Nothing),
        new(keys => keys.AddValue("CurrentLanguage", Localization.instance.currentLanguage), ApplyLanguage),
        new(SavedWorld.WriteStatistics, SavedWorld.ApplyStatistics),
        Bool("IsSoundMuted", () => King._Instance._SoundPlayer.IsSoundMuted, muted => King._Instance._SoundPlayer.IsSoundMuted = muted),
        Bool("IsTilt", () => InputManager.Instance.TiltEnabled, on => InputManager.Instance.TiltEnabled = on),
        new(keys => keys.AddValue("LastSaved", Clock.Now), keys => Biz.Past.m_lastSaved = keys.GetDateTime("LastSaved", Clock.Now)),
        new(keys => keys.AddValue("LastPlayed", SavedValues.Today), keys => Biz.Past.m_lastPlayed = keys.GetPastDay("LastPlayed", SavedValues.Today)),
        Date("DailyRewardLastCollected", () => ref Biz.Past.m_dailyRewardLastCollected),   // a block below knows more about it
        PastDay("FirstGame", () => ref Biz.Past.m_firstGame, () => SavedValues.Today),
        Date("LastIAPDone", () => ref Biz.Past.m_lastIAPDone),
        Int("DailyRewardCounter", () => ref Biz.Past.DailyRewardCounter),
        Int("DailyRewardTotalConsecutiveDays", () => ref Biz.Past.DailyRewardTotalConsecutiveDays),
        Bool("ControlsNessieShown", () => ref Biz.ControlsNessieShown),
        Bool("ControlsGGJShown", () => ref Biz.Past.ControlsGGJShown),
        Bool("RatedThisApp", () => ref GameInterstitialManager.Instance.m_alreadyRated),
        Bool("RatedThisAppShown", () => ref GameInterstitialManager.Instance.m_alreadyRateMeShown),
        Int("RateAppAfterShownGameLoops", () => ref GameInterstitialManager.Instance.m_gameLoopsAfterRateMeShown),
        Text("LatestRatedVersion", () => ref GameInterstitialManager.Instance.m_latestRatedVersion),
        PastDay("LastUpdatedApp", () => ref GameInterstitialManager.Instance.m_appRatedLastUpdate, () => SavedValues.Today),
        KeptInt("GameLoopsSinceLastUpdate", () => ref GameInterstitialManager.Instance.m_gameLoopsSinceLastUpdate),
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
        new(keys => keys.AddValue("AdsFree_TimeLastRewardClaimed_rev2", AdsFreeOfferPackManager.Instance.m_timeLastRewardClaimed),
            keys => AdsFreeOfferPackManager.Instance.m_timeLastRewardClaimed = keys.GetDateTime("AdsFree_TimeLastRewardClaimed_rev2", Clock.Now)),
        Int("AdsFree_TimeLastRewardClaimed_rev2cnt", () => ref AdsFreeOfferPackManager.Instance.mRewardsClaimAchieved),
        Bool("DontAskConfirmBuy", () => BuyingProgress.m_dontAskConfirmBuy, dontAsk => BuyingProgress.m_dontAskConfirmBuy = dontAsk),
        new(SavedMissions.Write, SavedMissions.Apply),
        new(SavedSharks.Write, SavedSharks.Apply),
        new(SavedThings.WriteMuseum, SavedThings.ApplyMuseum),
        new(SavedThings.WriteInteractions, SavedThings.ApplyInteractions),
        new(SavedThings.WriteInventory, SavedThings.ApplyInventory),
        new(keys => keys.AddValue("PermanentDeletedSpawners", DeletedSpawners.GetPermanentDeletedSpawners()),
            keys => DeletedSpawners.LoadPermanentDeletedSpawners(keys.GetString("PermanentDeletedSpawners", ""))),
        new(keys => keys.AddValue("GiantCrabLastKilledType", (int)GiantCrabSpawnerData.ms_lastKilledType),
            keys => GiantCrabSpawnerData.Restore(keys.GetInt32("GiantCrabLastKilledType", 0))),
        Int("VelkSocial.bestScore", () => ref SocialFeatures.m_bestScore),
        Int("VelkSocial.unpostedScore", () => ref SocialFeatures.m_unpostedScore),
        new(keys => keys.AddValue("VelkSocial.unpostedAchievements", SocialFeatures.GetUnpostedAchievements()),
            keys => SocialFeatures.SetUnpostedAchievements(keys.GetString("VelkSocial.unpostedAchievements", ""))),
        Int("BizLogic.numHighscoreAchieved", () => ref Biz.Past.m_numHighscoreAchieved),
        KeptBool("IsFirstTime", () => ref VelkAnalytics.m_IsUserInFirstTimeFunnel),
        new(keys => keys.AddValue("VelkAnalytics.UserGUID", VelkAnalytics.m_UserGUID),
            keys => VelkAnalytics.m_UserGUID = keys.GetString("VelkAnalytics.UserGUID", "")),
        Int("VelkAnalytics.GameLoopCount", CompletedRuns, runs => Counters.m_GameLoopCount = Counters.m_GameLoopDone = runs),
        Int("VelkAnalytics.GameDay", () => ref Counters.m_GameDay),
        Int("VelkAnalytics.DaysInARow", () => ref Counters.m_DaysInARow),
        new(SavedCounts.WriteOpenTime, keys => Counters.m_TotalAppOpenTime = keys.GetLong("VelkAnalytics.TotalAppOpenTime", 0)),
        new(keys => keys.AddValue("VelkAnalytics.LastFunnelEventTime", VelkAnalytics.m_LastFunnelEventTime),
            keys => VelkAnalytics.m_LastFunnelEventTime = keys.GetLong("VelkAnalytics.LastFunnelEventTime", 0)),
        new(SavedCounts.WriteTotals, SavedCounts.ApplyTotals),
        new(keys => keys.AddValue("VelkAnalytics.SessionNum", Counters.m_SessionNum + 1),
            keys => Counters.m_SessionNum = keys.GetInt32("VelkAnalytics.SessionNum", 1)),
        new(SharkTotals.Save, SharkTotals.Load),
        new(SavedCounts.WriteRunsOfDays, SavedCounts.ApplyRunsOfDays),
        Int("VelkAnalytics.BuyNumber", () => ref VelkAnalytics.BuyNumber),
        new(SavedWorld.WritePortalLocks, SavedWorld.ApplyPortalLocks),
        new(SavedWorld.WriteCollections, SavedWorld.ApplyCollections),
        Block("LiveEventsFacade", () => LiveEventsManager.Instance.Save(), data => LiveEventsManager.Instance.Load(data)),
        Block("BrinCrossPromotion", () => GameCrossPromoManager.Instance.Save(), data => GameCrossPromoManager.Instance.Load(data)),
        Block("InterstitialQueue", () => GameInterstitialManager.Instance.GetQueue.Save(), data => GameInterstitialManager.Instance.GetQueue.Load(data)),
        Carried("ABTestEquipButton", -1),
        new(keys => keys.AddValue("Vado_ProfileID", VadoManager.VadoProfileID), Nothing),
        new(SavedThings.WriteSquads, SavedThings.ApplySquads),
        new(SavedThings.WriteOffers, SavedThings.ApplyOffers),
        Int("storeVisits", () => ref Biz.Past.m_storeVisits),
        Int("adsStartedCount", () => ref Biz.Past.m_adsStartedCount),
        Int("adsSessionsWithAnyAdShownCount", () => ref Biz.Past.m_adsSessionsWithAnyAdShownCount),
        Block("Collectables", () => King._Instance._CollectablesManager.Save(), data => King._Instance._CollectablesManager.Load(data)),
        Block("BattlePass_v2", () => BattlePassManager.Instance.Save(), data => BattlePassManager.Instance.Load(data)),
        Block("AppsFlyer", VelkAnalyticsAppsFlyer.Save, VelkAnalyticsAppsFlyer.Load),
        new(keys => keys.AddValue("AgeGate_age", AgeGateManager.Instance.mAge), Nothing),
        new(keys => keys.AddValue("AgeGate_ageSetAt", AgeGateManager.Instance.mAgeSetAt), Nothing),
        new(keys => keys.AddValue("AgeGate_country", AgeGateManager.Instance.mCountry), Nothing),
        Bool("CloudSaveBonusRewarded", () => ref Biz.Past.mCloudSaveBonusRewarded),
        Bool("PlatformGooglePlayLinked", () => ref Provenance.mSocialPlatform_GooglePlay_linked),
        Bool("PlatformFacebookLinked", () => ref Provenance.mSocialPlatform_Facebook_linked),
        Bool("PlatformAppleSignInLinked", () => ref Provenance.mSocialPlatform_AppleSignIn_linked),
        new(keys => keys.Put("OfferWall.Rewards", OfferWallManager.Instance.Save()), keys => OfferWallManager.Instance.Load(keys.GetBlock("OfferWall"))),
        Block("SharkInvaders", () => SharkInvadersManager.Instance.Save(), data => SharkInvadersManager.Instance.Load(data)),
        Block("GreenGameJam", () => GGJManager.Instance.Save(), data => GGJManager.Instance.Load(data)),
        Block("GameEvents", () => GameEventManager.Instance.Save(), data => GameEventManager.Instance.Load(data)),
        Block("IncomingRewards", () => IncomingRewardsManager.Instance.Save(), data => IncomingRewardsManager.Instance.Load(data)),
        Block("DailyRewards", () => DailyRewardManager.Instance.Save(), data => DailyRewardManager.Instance.Load(data)),
        KeptBool("Metrics_userInCleanGroup", () => ref Biz.m_userInCleanGroup),
        KeptInt("LastGameRunRecovered", () => ref Biz.Past.m_lastGameRunRecovered),
        Carried("AreaTransitionPortal.PortalReactivationTime", "0"),
        Block("rix.pvp.pMIDs", () => PVPUIManager.Instance.save(), data => PVPUIManager.Instance.load(data)),
        Block("rix.mDiscovery", () => RixManager.Instance.missionDiscovery.save(), data => RixManager.Instance.missionDiscovery.load(data)),
        Block("rix.evo", () => DataSharkEvo.Instance.save(), data => DataSharkEvo.Instance.load(data)),
        new(WriteHome, static keys => RixSharkHomeManager.Instance.Load(keys.GetBlock("rix.sharkHome"))),
        Block("OpenPurchases", () => InAppPurchase.Instance.Checkout.Save(), data => InAppPurchase.Instance.Checkout.Load(data)),
    ]);

    /// <summary>
    /// Runs as the second entry of the table, so the language is settled before the sharks,
    /// missions and manager blocks further down are applied. It is the counterpart of the entry's
    /// write lambda, which stores Localization's current language under the same key.
    /// </summary>
    static void ApplyLanguage(SavedValues keys)
    {
        // The empty default makes an absent key and an empty one look alike, and both fail the
        // length test, so the present language stays. A saved language goes through the flow
        // manager's ChangeLanguage instead of being assigned to Localization directly, and that
        // call is made even when it equals the present one.
        if (keys.GetString("CurrentLanguage", "") is { Length: > 0 } language) King._FlowManager.ChangeLanguage(language);
    }

    /// <summary>A home that is shut keeps what the document has of it.</summary>
    static void WriteHome(SavedValues keys)
    {
        // Save returns null for a shut home. Skipping the Put is what preserves the saved one:
        // putting the null would overwrite the key, and the next load would find no home there.
        // Loading makes no such distinction and hands the manager whatever block GetBlock gives.
        if (RixSharkHomeManager.Instance.Save() is { } home) keys.Put("rix.sharkHome", home);
    }

    /// <summary>A run that has begun doesn't count: if the program ends before it does, the next start can still recover it.</summary>
    static int CompletedRuns() =>
        King._FlowManager.State is FlowManager.EState.LoadingGame or FlowManager.EState.InGame ? Counters.m_GameLoopDone : Counters.m_GameLoopCount;

    /// <summary>A manager that fails keeps what the document has of it, and costs the others nothing.</summary>
    public void GenerateData(PersistenceData document)
    {
        // The document passed in is updated in place, not built anew. That is why it should be the
        // one that was loaded: keys that no entry writes, and those whose entry fails or declines
        // to write, survive only because they are already in it.
        var values = new SavedValues(document);
        // The try stands inside the loop so that an exception ends one entry only. Arguments are
        // evaluated before the call, so if AgeGateManager.Instance throws, AddValue never runs and
        // AgeGate_age keeps its old value. Some entries don't write the plain field: SessionNum is
        // stored one higher for the next start, and GameLoopCount comes from CompletedRuns. With
        // count 8 and done 7, a save while loading or in a run stores 7, and one made elsewhere
        // stores 8.
        foreach (var key in Keys)
            try { key.Write(values); }
            catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Absent keys give their defaults; anything else that is wrong ends it with an error.</summary>
    public void ApplyData(PersistenceData document)
    {
        // Loading goes through the same kind of wrapper as saving, but only reads. Everything it
        // yields lands in live managers and static fields, so those that the table reaches through
        // an Instance must be able to exist by the time this is called.
        var values = new SavedValues(document);
        // There is no try here, so an exception reaches the caller with the entries before it
        // already applied and those after it not; a caller that catches it has a partly loaded
        // game. The order counts as well: DailyRewardLastCollected is set early and the
        // DailyRewards block is loaded after it, so the block can refine the date. In the same way
        // the rating fields of GameInterstitialManager are filled before its queue is loaded. A
        // new entry that relies on another's result belongs below it.
        foreach (var key in Keys) key.Apply(values);
    }
}
