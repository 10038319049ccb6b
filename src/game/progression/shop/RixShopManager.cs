namespace Brinefang;

/// <summary>What the regional edition sells in its own way: extra items, and changes to those of the catalogue.</summary>
public class RixShopManager : Component
{
    /// <summary>They stand in front of the others.</summary>
    public ShopManager.ShopItem[] shopItems = [];

    /// <summary>In this order; what the catalogue doesn't have is passed over.</summary>
    static readonly IReadOnlyList<(string Name, Action<ShopManager.ShopItem> Action)> shopItemAdjust = Array.AsReadOnly<(string, Action<ShopManager.ShopItem>)>(
    [
        ("Facebook", removeFromSale),
        ("Twitter", removeFromSale),
        ("Gold Medal", removeFromSale),
        ("Talisman", liveEventReward),
        ("Telescope", SoldFor(gems: 200) + noMarkAsNew),
        ("Shark Signal Upgrade1", markAsNew),
        ("Shark Signal Upgrade2", Costs(gems: 400) + markAsNew),
        ("Shark Signal Upgrade3", Costs(gems: 600) + markAsNew),
        ("Baby Narwhal", SoldFor(gems: 100) + noMarkAsNew),
        ("Baby Oceana", removeFromSale),
        ("Baby Pyro", noMarkAsNew),
        ("Baby Horror", noMarkAsNew),
        ("Baby Ball", SoldFor(gems: 100) + noMarkAsNew),
        ("Baby Alien Reef", SoldFor(gems: 100) + noMarkAsNew),
        ("Baby Bunny", SoldFor(gems: 150) + noMarkAsNew),
        ("Baby Mexican", removeFromSale),
        ("Baby Monkey", removeFromSale),
        ("Baby Ice", SoldFor(gems: 100) + noMarkAsNew),
        ("Baby Robo", noMarkAsNew),
        ("Carnival Hat", SoldFor(gems: 100) + noMarkAsNew),
        ("Bicorne", SoldFor(gems: 150) + noMarkAsNew),
        ("Shark Week Hat", removeFromSale),
        ("Jawsome Hat", SoldFor(gems: 300)),
        ("Custard Pie", removeFromSale),
        ("Venetian Mask", SoldFor(gems: 200) + markAsNew),
        ("Cupid Arrow", SoldFor(gems: 100) + markAsNew),
        ("Party hat", removeFromSale),
        ("Santa Hat", removeFromSale),
        ("Shamrock", SoldFor(gems: 100) + noMarkAsNew),
        ("Baby Wobbit", noRemoveFromSale + markAsNew),
        ("Baby Veilblades", noRemoveFromSale + markAsNew),
        ("Tie", SoldFor(gems: 120)),
        ("Baby Pirate", noRemoveFromSale),
        ("Blood Bath", removeFromSale),
        ("Baby Pyro", setLockLevelSharkID(SharkType.hammerhead)),
        ("Baby Horror", SoldFor(gems: 80)),
        ("Baby Moby", markAsNew),
        ("Baby Skelmor", removeFromSale),
        ("Plunger", removeFromSale),
        ("Antler Hat", removeFromSale),
        ("Ribbon", liveEventReward),
        ("Commando", Costs(gems: 150)),
        ("Sharkinator", Costs(gems: 150)),
        ("Chelonoid", Costs(gems: 150)),
        ("Firescale", Costs(gems: 150)),
        ("Harlequin", Costs(gems: 150)),
        ("MossyDick", Costs(gems: 150)),
        ("Crocoshark", Costs(gems: 150)),
        ("Skin GreatWhite Scarfin", Costs(coins: 25000)),
        ("Skin Megalodon Darkalodon", Costs(coins: 25000)),
        ("Skin Alien BigSkin", Costs(gems: 150)),
        ("Skin Mosasaur Pinchy", Costs(gems: 150)),
        ("Skin Xeno TheMartian", Costs(gems: 150)),
        ("Skin Moby Melville", Costs(gems: 150)),
        ("Skin Dino Stegoshark", Costs(gems: 150)),
        ("Skin Nessie Harajuku", Costs(gems: 150)),
        ("Skin Sharkjira NuclearThreat", Costs(gems: 150)),
    ]);

    static Action<ShopManager.ShopItem> removeFromSale => static item => item.removeFromSale = true;
    static Action<ShopManager.ShopItem> noRemoveFromSale => static item => item.removeFromSale = false;
    static Action<ShopManager.ShopItem> markAsNew => static item => item.markAsNew = true;
    static Action<ShopManager.ShopItem> noMarkAsNew => static item => item.markAsNew = false;
    static Action<ShopManager.ShopItem> liveEventReward => static item => (item.removeFromSale, item.liveEventOnly) = (false, true);
    static Action<ShopManager.ShopItem> setLockLevelSharkID(SharkType shark) => item => item.minSharkToUnlock = shark;

    /// <summary>A new price alone.</summary>
    static Action<ShopManager.ShopItem> Costs(int gems = 0, int coins = 0) => item => (item.priceInGems, item.priceInCoins) = (gems, coins);

    /// <summary>Everybody can buy it, too.</summary>
    static Action<ShopManager.ShopItem> SoldFor(int gems) => Costs(gems) + (static item => item.removeFromSale = item.liveEventOnly = false);

    public void addShopItemsFromRix(ShopManager shop) => shop.m_shopItems.InsertRange(0, shopItems);

    public static void modifyOldItems(ShopManager shop)
    {
        foreach (var (name, change) in shopItemAdjust)
            if (shop.GetItemFromName(name) is { } item) change(item);
    }
}
