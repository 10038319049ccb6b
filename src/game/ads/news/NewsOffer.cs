using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>A pack that the news advertise for a while, with things that come on top of it.</summary>
public sealed class NewsOffer : NewsItem
{
    public enum MainReward { CoinsPack, GemsPack, SharkPack }

    /// <summary>`position` is its place among all that the offer shows; `currencyType` says which price of an item counts.</summary>
    public sealed record Reward(string itemKey, int quantity, int position, string currencyType = "");

    const int MostOfOneThing = 1_000_000;

    public string title = "", iapProductID = "";
    public int iapProductPosition, iapProductAmount;

    /// <summary>In percent.</summary>
    public int discount;
    public MainReward mainRewardType;
    public SharkType sharkOfferedForIAP = SharkType.none;

    /// <summary>Otherwise the pack comes first, and the rest in its order.</summary>
    public bool useItemPositions;
    public List<Reward> rewards = [];

    static InAppPurchase Store => InAppPurchase.Instance;

    /// <summary>All that it brings. What comes on top of a pack of coins or gems in the same currency is added to it.</summary>
    public List<Reward> Contents()
    {
        var main = new Reward(mainRewardType switch
        {
            MainReward.CoinsPack => GameProgress.Coins,
            MainReward.GemsPack => GameProgress.Gems,
            _ => $"{sharkOfferedForIAP}"
        }, iapProductAmount, iapProductPosition);
        foreach (var same in rewards.Where(one => one.itemKey == main.itemKey))
            main = main with { quantity = main.quantity + same.quantity, position = Math.Min(main.position, same.position) };
        var all = rewards.Where(one => one.itemKey != main.itemKey).Prepend(main);
        return [.. useItemPositions ? all.OrderBy(static one => one.position) : all];
    }

    /// <summary>False where the store doesn't sell its pack.</summary>
    public static bool Read(NewsOffer offer, NestedDictionary body)
    {
        offer.iapProductID = body.GetString("IAPPackID", "")!;
        offer.title = Localization.Get(body.GetString("TextOfferTitle", "")!);
        offer.iapProductPosition = body.GetInt("UIPosition", 0);
        offer.rewards = [.. (body["Rewards"] as List<object?> ?? throw new FormatException("it has no Rewards")).Cast<Record>().Select(ReadReward)];
        offer.useItemPositions = offer.iapProductPosition != 0 && offer.rewards.TrueForAll(static one => one.position != 0);
        if (offer.iapProductID == "" || Store.GetByProductId(offer.iapProductID) is not { RemoteProductInfo: not null } product) return false;
        switch (product)
        {
            case CoinsLocalStoreProduct coins: (offer.mainRewardType, offer.iapProductAmount) = (MainReward.CoinsPack, coins.NumCoins); break;
            case GemsLocalStoreProduct gems: (offer.mainRewardType, offer.iapProductAmount) = (MainReward.GemsPack, gems.NumGems); break;
            case PackLocalStoreProduct { Goods: { Sharks: [], Gems: > 0 and var gems } }:
                (offer.mainRewardType, offer.iapProductAmount) = (MainReward.GemsPack, gems);
                break;
            case PackLocalStoreProduct { Goods.Sharks: [var shark, ..] }: offer.SellShark(shark); break;
            default: return false;
        }
        offer.discount = body.ContainsKey("DiscountPercent") ? body.GetInt("DiscountPercent", 0) : offer.CalculateDiscount(product.RemoteProductInfo.Price);
        return true;
    }

    /// <summary>To who lacks it; an evolved one to who has its basic form.</summary>
    void SellShark(SharkType shark)
    {
        var isForOthers = isForPlayer;
        (mainRewardType, sharkOfferedForIAP, iapProductAmount) = (MainReward.SharkPack, shark, 1);
        isForPlayer = () => isForOthers() && !GameProgress.OwnsReward($"{shark}") &&
            (SharkStats.GetBasicSharkFromEvolved(shark) is var basic && basic == shark || GameProgress.OwnsReward($"{basic}"));
    }

    static Reward ReadReward(Record line)
    {
        var reward = new Reward($"{line.GetValueOrDefault("ItemKey")}", line.TryGetValue("Quantity", out int quantity) ? quantity : 0,
            line.TryGetValue("UIPosition", out int position) ? position : 0, $"{line.GetValueOrDefault("Type")}");
        if (!GameProgress.IsRewardSkuValid(reward.itemKey)) throw new FormatException($"reward SKU: '{reward.itemKey}' is unknown!");
        return quantity is > 0 and <= MostOfOneThing ? reward : throw new FormatException($"nobody gets {quantity} {reward.itemKey}");
    }

    int CalculateDiscount(decimal price) => Contents().Sum(Worth) is > 0 and var worth ? Math.Max((int)((1 - price / worth) * 100), 0) : 0;

    /// <summary>What it costs by itself, by the smallest packs of the store.</summary>
    static decimal Worth(Reward reward)
    {
        if (reward.itemKey == GameProgress.Coins) return Money(reward.quantity, 0);
        if (reward.itemKey == GameProgress.Gems) return Money(0, reward.quantity);
        if (GameProgress.SharkNamed(reward.itemKey) is var shark and not SharkType.none)
        {
            var stats = King._Instance._SharkStats.GetStats(shark);
            return GameProgress.OwnsReward(reward.itemKey) ? Money(stats.priceInCoins, 0) : Money(0, stats.priceInGems);
        }
        return reward.currencyType != "" && King._Instance._ShopManager.GetItemFromName(reward.itemKey) is { } item
            ? reward.quantity * Money(item.priceInCoins, item.priceInGems) : 0;
    }

    static decimal Money(int coins, int gems) =>
        (coins > 0 ? coins / Store.coinProductLis[0].AmountPerPrice : 0) + (gems > 0 ? gems / Store.gemProductLis[0].AmountPerPrice : 0);
}
