/*
 * Keeps one running record for the tab that is open and reports it when the player leaves that
 * tab. Open closes the record of the tab before and starts a new one, Tick adds each frame to it,
 * and End closes the last. The tab None means that no record is open.
 */
using static Brinefang.VelkAnalytics;

namespace Brinefang;

/// <summary>Tells of a visit to the store: what lay on each tab, how long the player stayed there, and how smoothly it was shown.</summary>
public sealed class StoreVisit
{
    /// <summary>
    /// Outlives the change of tabs, so coming back to a tab doesn't report its goods a second time.
    /// </summary>
    readonly HashSet<PopupManager.EIAPTab> seen = [];
    PopupManager.EIAPTab tab = PopupManager.EIAPTab.None;
    float seconds, slowest, fastest, sum;
    int pictures;

    public void Open(PopupManager.EIAPTab next, EIAPStoreOrigin origin)
    {
        // Has to come before the reset below, because LeaveFor reads the old tab and its sums.
        if (tab != PopupManager.EIAPTab.None) LeaveFor($"{next}");
        (tab, seconds, slowest, fastest, sum, pictures) = (next, 0, float.MaxValue, 0, 0, 0);
        NoteStore(origin);
        ReportIAPStoreEntry(origin, $"{tab}");
        if (seen.Add(tab)) ReportGoods();
        if (tab is PopupManager.EIAPTab.Coins or PopupManager.EIAPTab.Gems) ReportUpsellAction(EUpsellAction.PopupShown);
    }

    void ReportGoods()
    {
        switch (tab)
        {
            case PopupManager.EIAPTab.Coins: View(EIAPStoreKey.Coins, InAppPurchase.Instance.coinProductLis); break;
            case PopupManager.EIAPTab.Gems: View(EIAPStoreKey.Gems, InAppPurchase.Instance.gemProductLis); break;
            case PopupManager.EIAPTab.Ads: ReportIAPStoreProductAction(EIAPStoreAction.View, EIAPStoreKey.VideoAds_Reward, ""); break;
            case PopupManager.EIAPTab.AdsFree:
                ReportIAPStoreProductAction(EIAPStoreAction.View,
                    GameProgress.BizLogic.IsAdsFree ? EIAPStoreKey.AdsFreeOffer_Claim : EIAPStoreKey.AdsFreeOffer_Purchase, "");
                break;
        }
    }

    static void View(EIAPStoreKey key, IReadOnlyList<ILocalStoreProduct> products)
    {
        foreach (var product in products) ReportIAPStoreProductAction(EIAPStoreAction.View, key, product.ProductIdentifier);
    }

    public void Tick()
    {
        // Rates of 60, 30 and 40 give slowest 30, fastest 60 and, from a sum of 130 over 3
        // pictures, a mean of 43.
        var rate = AnalyticsFPSHeatmapRunner.GetFps();
        (slowest, fastest) = (Math.Min(slowest, rate), Math.Max(fastest, rate));
        sum += rate;
        seconds += Clock.Delta;
        pictures++;
    }

    public void End()
    {
        if (tab != PopupManager.EIAPTab.None) LeaveFor("main_menu");
        // With the tab back at None, a second End reports nothing.
        tab = PopupManager.EIAPTab.None;
    }

    void LeaveFor(string screen) =>
        ReportIAPShopTime($"{tab}", screen, seconds, pictures > 0 ? (int)slowest : 0, (int)fastest, (int)(sum / Math.Max(pictures, 1)));
}
