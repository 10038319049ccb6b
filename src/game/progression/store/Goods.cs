/*
 * Hands over the content of a pack and works out its title, its excess worth and whether the
 * player still needs it. Goods splits the pack into named parts for IAPDelivery and asks each
 * ShopItemIAP for its share. An entry holds just an id and an amount; the item is looked up in the
 * catalogue at each use, so one that the shop lacks is noticed only then.
 */
namespace Brinefang;

/// <summary>Some of one item of the shop, as part of a pack.</summary>
public sealed record ShopItemIAP(string ID, int Amount = 1)
{
    static InventoryManager Owned => King._Instance._InventoryManager;
    ShopManager.ShopItem? Item => King._Instance._ShopManager.GetItemFromName(ID);

    public void addToInventory()
    {
        // IAPDelivery.Give catches this and takes the part off its notes, so the purchase stays
        // open and the item can follow later.
        if (Item is null) throw new InvalidOperationException($"the shop has no {ID}");
        Owned.AddItemToInventory(ID, Amount, autoEquip: true, SharkType.none);
    }

    /// <summary>The worth of those that the player can't carry any more.</summary>
    public (int Coins, int Gems) back()
    {
        if (Item is not { } item) return default;
        // With 3 owned, 5 in the pack and room for 6, 5 + 3 - 6 = 2 are too many; at 100 coins
        // each that is 200. Must run before the goods are added, or they count twice.
        var overflow = Math.Max(0, Amount + Owned.GetItemQuantity(ID) - item.MaxCarryable);
        return (overflow * item.priceInCoins, overflow * item.priceInGems);
    }

    /// <summary>
    /// An unknown item gets an empty title, which Goods.getTitle leaves out.
    /// </summary>
    public string getTitle() => Item is not { } item ? "" : Amount < 2 ? item.LocalisedName : $"{item.LocalisedName}X{Amount}";

    public bool needPurchase => Item is null || !Owned.HasBoughtItem(ID);

    /// <summary>`reason` tells the player what they have already.</summary>
    public bool needPurchaseDO(out string reason)
    {
        // Item can't be null where its name is read, because needPurchase is true for an unknown
        // item.
        reason = needPurchase ? "" : Localization.Format("IASP_TIP", Item!.LocalisedName);
        return needPurchase;
    }
}

/// <summary>What a pack holds.</summary>
public sealed record Goods(IReadOnlyList<SharkType> Sharks, IReadOnlyList<ShopItemIAP> ShopItems, int Gems, int Coins)
{
    public void addToInventory(IAPDelivery delivery, VelkAnalytics.CURRENCY_SOURCES source)
    {
        foreach (var shark in Sharks) delivery.Give($"{shark}", () => RixTool.UnlockShark(shark, "IAP"));
        // The index keeps two entries with the same id apart, as in 0:Antidote and 1:Antidote. The
        // names are saved with an open purchase, so after a change of order or format a resumed
        // one could give things again.
        for (var i = 0; i < ShopItems.Count; i++) delivery.Give($"{i}:{ShopItems[i].ID}", ShopItems[i].addToInventory);
        if (Gems > 0) delivery.Give(GameProgress.Gems, () => Currency.addGems(Gems, source, SharkStats.EAddCurrencyMode.Animated));
        if (Coins > 0) delivery.Give(GameProgress.Coins, () => Currency.addCoins(Coins, source, SharkStats.EAddCurrencyMode.Animated));
    }

    /// <summary>The worth of everything that the player can't carry any more.</summary>
    public (int Coins, int Gems) back()
    {
        var sum = (Coins: 0, Gems: 0);
        foreach (var item in ShopItems)
        {
            var (coins, gems) = item.back();
            sum = (sum.Coins + coins, sum.Gems + gems);
        }
        return sum;
    }

    public string getTitle()
    {
        var parts = Sharks.Select(static shark => King._Instance._SharkStats.GetStats(shark).LocalisedName)
            .Concat(ShopItems.Select(static item => item.getTitle())).Where(static title => title != "").ToList();
        if (Gems > 0) parts.Add($"{Texts.Number(Gems)} {Localization.Get("FE_POPUP_IAP_GEMS")}");
        if (Coins > 0) parts.Add($"{Texts.Number(Coins)} {Localization.Get("FE_POPUP_IAP_COINS")}");
        return Localization.List(parts);
    }

    /// <summary>None of its sharks and items is the player's yet.</summary>
    public bool needPurchase => !Sharks.Any(King._Instance._SharkStats.Unlocks.IsSharkOwned) && ShopItems.All(static item => item.needPurchase);

    /// <summary>
    /// A pack of items alone falls through to the coin sound.
    /// </summary>
    public SoundPlayer.SoundEffect SoundToPlayOnPurchase => Sharks.Count > 0 ? SoundPlayer.SoundEffect.sfx_BuyShark
        : Gems > 0 ? SoundPlayer.SoundEffect.sfx_BuyGems : SoundPlayer.SoundEffect.sfx_BuyCoins;
}
