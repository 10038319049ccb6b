/*
 * Decides whether a dying shark may be saved and at what price, then books the answer. ShowSaveMe
 * works out the price from the saves counted so far and hands the buttons a handler;
 * OnSaveMeAnswered then charges, counts and reports. The counts live in GameLogic, not here, so
 * they carry over from one offer to the next.
 */
namespace Brinefang;

/// <summary>The offer to save a dying shark: for gems that cost more each time, free with an extra life, or for a video.</summary>
public sealed class SaveMeOffer(UIHudManager hud)
{
    static int Count(bool counts, int continues) => counts ? continues : 0;

    /// <summary>Continues that make the next one dearer, apart from those paid with gems.</summary>
    static int SlotsUsedOtherwise =>
        Count(GameProgress.BizLogic.mSaveMe_AdsSavesAdvanceGemsSlots, GameLogic.mNumSaveMeDoneWithVideoAds) +
        Count(GameProgress.BizLogic.mSaveMe_FreeSavesAdvanceGemsSlots, GameLogic.mNumSaveMeDoneWithFreeContinue);

    /// <summary>Calls back whether the shark was saved, and whether by watching a video.</summary>
    public void ShowSaveMe(float time, Action<bool, bool> callback)
    {
        var prices = GameProgress.BizLogic.mSaveMe_GemsSlotsCost;
        // Counts from 0. With three prices, slot 3 is past the end: either no offer is made, or
        // the third price is asked again.
        var slot = SlotsUsedOtherwise + GameLogic.mNumSaveMeDoneWithGems;
        if (GameLogic.mNumSaveMeDone >= GameProgress.BizLogic.mSaveMe_MaxTotalSaves ||
            (GameProgress.BizLogic.mSaveMe_LastSaveAtLastGemsSlot && slot >= prices.Count))
        {
            callback(false, false);
            return;
        }
        // Fixed here and captured by the handler, so what is charged is the price that was shown,
        // even if the counts change meanwhile.
        var cost = GameLogic.ms_player is { Gear.ExtraLifes: > 0 } ? 0 : prices[Math.Min(slot, prices.Count - 1)];
        hud.m_saveMe.ShowSaveMeButtons(time, cost, result => OnSaveMeAnswered(result, cost, callback));
    }

    void OnSaveMeAnswered(SharkDeath.SaveMeResult result, int cost, Action<bool, bool> callback)
    {
        // The run may have ended while the offer was open; then a click costs nothing and saves
        // nobody.
        if (result == SharkDeath.SaveMeResult.NotClicked || RunKind.Now.IsOver)
        {
            callback(false, false);
            return;
        }
        // Raised before Report, which sends this number, so the first save is reported as 1.
        GameLogic.mNumSaveMeDone++;
        Counters.Add(Counters.ETotal.SaveMeUseCount, 1);
        if (result == SharkDeath.SaveMeResult.VideoAds)
        {
            GameLogic.mNumSaveMeDoneWithVideoAds++;
            callback(true, true);
            Report(VelkAnalytics.ESaveMeUsing.VideoAd, 0);
            VelkAnalytics.ReportBoughtItemWithVideoView("SaveMe", "SaveMe", consumable: false, multiplayer: false);
            return;
        }
        // A cost of 0 stands for the extra life, so this branch uses up a free continue.
        if (cost > 0) PayWithGems(cost);
        else UseFreeContinue();
        callback(true, false);
    }

    void PayWithGems(int cost)
    {
        Currency.SpendInRun(cost);
        // Shown after spending: the stored gems plus those collected in this session.
        hud.SetGems(App.ms_sharkStats.PremiumCurrency + GameLogic.m_sessionPremiumCurrency);
        GameLogic.mNumSaveMeDoneWithGems++;
        Report(VelkAnalytics.ESaveMeUsing.Gems, cost);
        VelkAnalytics.ReportSpendGemsDuringGame(cost);
        VelkAnalytics.ReportBoughtItemWithGems("SaveMe", "SaveMe", cost, consumable: true, increaseBuyNumber: false, "gameRun", setSku: null);
    }

    void UseFreeContinue()
    {
        GameLogic.m_accessoryEffects.m_freeContinues--;
        GameLogic.mNumSaveMeDoneWithFreeContinue++;
        Report(GameProgress.BizLogic.IsAdsFree ? VelkAnalytics.ESaveMeUsing.AdsFreePack : VelkAnalytics.ESaveMeUsing.ExtraLifeItem, 0);
    }

    void Report(VelkAnalytics.ESaveMeUsing paidWith, int cost) =>
        VelkAnalytics.ReportSaveMeUsed(GameLogic.mNumSaveMeDone, paidWith, cost,
            hud.m_saveMe.mIapDone, hud.m_saveMe.mAdsButtonShown, hud.m_saveMe.mAdsFailedToShown);
}
