namespace Brinefang;

/// <summary>Sells some of the things in the wardrobe in its own way, in place of coins and gems.</summary>
public abstract class Seller
{
    /// <summary>Each thing belongs to the first that says so. Whoever has goods of its own adds a line.</summary>
    static readonly IReadOnlyList<Seller> All = Array.AsReadOnly<Seller>(
    [
        new CodeDesk(), new PointShopSeller(), new GiftBoxes(), new EventPacks(), new DiscoveryPackSeller(),
    ]);

    public static Seller? Of(ShopManager.ShopItem item)
    {
        foreach (var seller in All)
            if (seller.Sells(item)) return seller;
        return null;
    }

    /// <summary>Asked often: looks at its name only.</summary>
    public abstract bool Sells(ShopManager.ShopItem item);

    /// <summary>Now. What can't be worn, or is locked, isn't shown anyway.</summary>
    public virtual bool IsOnOffer(ShopManager.ShopItem item) => true;

    /// <summary>On the button, localised; null for its price in coins or gems.</summary>
    public virtual string? PriceOf(ShopManager.ShopItem item) => null;

    /// <summary>Leads to where it is sold. `sold`: the wardrobe has to look again at what the player owns.</summary>
    public abstract void Open(ShopManager.ShopItem item, Action sold);
}
