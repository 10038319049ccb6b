/*
 * Copies remote settings into the static business settings, the rating rules and the news manager
 * in one pass. Most go through the local functions at the end of the method, which take a field by
 * reference, ask the provider for its key under "Biz." and write the answer back. Gem prices and
 * the news server need more than a copy and are read directly. The frame rate is set last, once
 * its settings are in place.
 */
namespace Brinefang;

public static partial class GameProgress
{
    const int MostGemsSlots = 9;

    /// <summary>Changes the settings of the business side. This edition never asks the configuration for them.</summary>
    public static void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        Number("SaveMe.SecondsToWait", ref BizLogic.mSaveMe_SecondsToWait);
        Number("SaveMe.MaxTotalSaves", ref BizLogic.mSaveMe_MaxTotalSaves);
        Number("SaveMe.MaxVideoAdsAllowed", ref BizLogic.mSaveMe_MaxVideoAdsAllowed);
        Flag("SaveMe.LastSaveAtLastGemsSlot", ref BizLogic.mSaveMe_LastSaveAtLastGemsSlot);
        Flag("SaveMe.AdsSavesAdvanceGemsSlots", ref BizLogic.mSaveMe_AdsSavesAdvanceGemsSlots);
        Flag("SaveMe.FreeSavesAdvanceGemsSlots", ref BizLogic.mSaveMe_FreeSavesAdvanceGemsSlots);
        // Slots without a positive price drop out and the rest close up: 5, 0, 20 for slots 1 to 3
        // becomes 5, 20. With no price left, the earlier array stays.
        var prices = Enumerable.Range(1, MostGemsSlots).Select(slot => provider.GetVariableInt($"Biz.SaveMe.GemsSlotsCost.Slot{slot}", 0))
            .Where(static price => price > 0).ToArray();
        if (prices.Length > 0) BizLogic.mSaveMe_GemsSlotsCost = prices;

        Flag("ContactUs.EnabledSince610", ref BizLogic.m_enabledContactButton);
        Flag("ContactUs.ForceWebsite", ref BizLogic.m_forceContactUsWebsite);
        Text("ContactUs.ForceWebsiteUntilVersion", ref BizLogic.m_forceContactUsWebsiteUntilVersion);
        Text("ContactUs.URL", ref BizLogic.m_contactUsURL);
        Number("Results.VideoAdMultiplier", ref BizLogic.mResultsVideoAdMultiplier);
        Number("Results.AdsFreeMultiplier", ref BizLogic.mResultsAdsFreeMultiplier);
        Name("GameMapFlow", ref BizLogic.mGameMapFlow);
        Number("GameMapAvailableInGameSinceGameRun", ref BizLogic.mGameMapAvailableInGameSinceGameRun);
        Text("PromoOffersIcon", ref BizLogic.m_offersIcon);
        // Any answer but "new" or "old", the default included, leaves the news manager uncalled.
        var news = provider.GetVariableString("Biz.TrevaneNewsServer", "none");
        if (news is "new" or "old") TrevaneNewsManager.Instance.EnableNews(useOldServer: news == "old");

        // A ref local, so the lines below write into the manager's own rules and not into a copy.
        ref var rating = ref GameInterstitialManager.Instance.m_rateRules;
        Number("RateMe.MinSurvivalTimeOfLastGame", ref rating.MinutesOfLastRun);
        Number("RateMe.MinDaysPlayed", ref rating.Days);
        Number("RateMe.MinGamesPlayed", ref rating.Runs);
        Number("RateMe.MinSharkLevel", ref rating.Progression);
        Number("RateMe.MinGamesPlayedAfterReask", ref rating.RunsToAskAgain);

        Flag("FrameRateOption.Enabled", ref BizLogic.m_frameRateEnabled);
        Name("FrameRateOption.MinDeviceType", ref BizLogic.m_frameRateMinDeviceType);
        Flag("FrameRateOption.Set30fpsByDefault", ref BizLogic.m_frameRateSet30fpsByDefault);
        Flag("FrameRateOption.Set60fpsByDefault", ref BizLogic.m_frameRateSet60fpsByDefault);
        King.SetFrameRate();

        // The field's present value goes along as the default, to be kept when the key is absent.
        void Number(string key, ref int value) => value = provider.GetVariableInt("Biz." + key, value);
        void Flag(string key, ref bool value) => value = provider.GetVariableBoolean("Biz." + key, value);
        void Text(string key, ref string value) => value = provider.GetVariableString("Biz." + key, value);
        // Enums travel as their names; the present value also serves as the fallback for parsing.
        void Name<T>(string key, ref T value) where T : struct, Enum => value = MyUtils.ParseEnum(provider.GetVariableString("Biz." + key, $"{value}"), value);
    }
}
