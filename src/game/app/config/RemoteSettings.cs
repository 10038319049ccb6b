/*
 * Passes the one configuration manager to a fixed list of readers, each of which picks out its own
 * settings. `Apply` walks that list from top to bottom and runs every entry in a guarded call of
 * its own. Nothing is collected or returned here: the effects lie in the readers, and a new
 * consumer takes part only once it has an entry in the list.
 */
using static Brinefang.FlowManager;

namespace Brinefang;

/// <summary>
/// Hands the configuration to all who take settings of their own out of it. Other editions do so at the start, before the managers
/// begin; in this one nobody does, and the defaults hold.
/// </summary>
public static class RemoteSettings
{
    /// <summary>
    /// The lambdas look up their `Instance` or `King._Instance` when they are called, not when this
    /// list is built. A method group on an instance would fetch the manager during static
    /// initialisation and stay bound to that object, and an exception there would make the whole
    /// class unusable. Static methods have no such target and can stand by name.
    /// </summary>
    static readonly IReadOnlyList<Action<RemoteConfigManager>> Readers = Array.AsReadOnly<Action<RemoteConfigManager>>(
    [
        static all => OfferWallManager.Instance.LoadRemoteConfiguration(all),
        GameProgress.LoadRemoteConfiguration,
        static all => GemsToCoinsManager.Instance.LoadRemoteConfiguration(all),
        static all => King._Instance._ShopManager.Configuration.ApplyRemoteConfig(all),
        static all => King._Instance._SharkStats.Configuration.LoadRemoteConfiguration(all),
        static all => LogEntries.Instance.ApplyRemoteConfig(all),
        static all => GameCrossPromoManager.Instance.LoadRemoteConfiguration(all),
        static all => XpromoManager.Instance.ApplyRemoteConfig(all),
        LiveEventsManager.LoadRemoteConfiguration,
        static all => King._Instance._CollectablesManager.LoadRemoteConfig(all),
        VelkAnalyticsAppsFlyer.LoadRemoteConfiguration,
        ForceAppUpdate.LoadRemoteConfiguration,
        NewGamePromo.LoadRemoteConfiguration,
        static all => DiscoveryPackManager.Instance.LoadRemoteConfiguration(all),
        PlatformUtils.LoadRemoteConfiguration,
        static all => AdsFreeOfferPackManager.Instance.LoadRemoteConfiguration(all),
        AreaTransitionPortal.LoadRemoteConfiguration,
        static all => Content_VideoAdsRewards.Instance.LoadRemoteConfiguration(all),
        static all => GlobalVideos.Instance.LoadRemoteConfiguration(all),
        static all => BidStackNativeAdsManager.Instance.ApplyRemoteConfig(all),
        static all => PopupManager.Instance.ApplyRemoteConfig(all),
        GiftBoxView.LoadRemoteConfiguration,
        static all => SharkInvadersManager.Instance.Settings.ApplyRemoteConfig(all),
        static all => MiscManager.Instance.LoadRemoteConfiguration(all),
        static all => GachaManager.Instance.LoadRemoteConfig(all),
        static all => IncomingRewardsManager.Instance.ApplyRemoteConfig(all),
        static all => AppTrackingTransparencyManager.Instance.ApplyRemoteConfig(all),
    ]);

    /// <summary>A fault in one leaves the others alone.</summary>
    public static void Apply()
    {
        // The configuration manager is fetched inside the lambda, so a failure there falls under
        // the guard as well.
        foreach (var read in Readers) Guarded(() => read(RemoteConfigManager.Instance));
    }
}
