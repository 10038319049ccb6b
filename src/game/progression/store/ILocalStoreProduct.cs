namespace Brinefang;

/// <summary>A product for real money, as the game knows it.</summary>
public interface ILocalStoreProduct
{
    string ProductIdentifier { get; }

    /// <summary>Absent until the store has told its prices.</summary>
    StoreOffer? RemoteProductInfo { get; set; }

    /// <summary>The list price in whole units.</summary>
    int UsdPriceEstimation { get; }
    bool IsBestValue { get; }
    bool IsPromoPack { get; }

    // For analytics; by the first one live events name a pack
    string AnalyticsName { get; }
    string AnalyticsType { get; }
    string AnalyticsAmount { get; }

    /// <summary>Gives everything that the delivery doesn't have yet.</summary>
    void Finalise(IAPDelivery delivery);
    string GetPackTitle();
    SoundPlayer.SoundEffect SoundToPlayOnPurchase { get; }
}

/// <summary>What the partner's payment wants to know about a product.</summary>
public sealed record Vessick(string propID, string propName, string propDes, string packageId);

/// <summary>A product with such settings.</summary>
public interface IVessickProduct : ILocalStoreProduct
{
    Vessick VessickSettings { get; }
}
