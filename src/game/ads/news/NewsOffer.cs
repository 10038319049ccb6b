namespace Brinefang;

/// <summary>A pack that the news advertise for a while, with things that come on top of it.</summary>
public sealed class NewsOffer
{
    public enum MainReward { CoinsPack, GemsPack, SharkPack }

    /// <summary>`position` is its place among all that the offer shows.</summary>
    public sealed record Reward(string itemKey, int quantity, int position);

    public string sku = "", title = "", iapProductID = "";
    public int iapProductPosition, iapProductAmount;
    public DateTime endDateTime;

    /// <summary>In percent.</summary>
    public int discount;
    public int numberOfViews;
    public NewsOfferManager.AvailabilityState availableState = NewsOfferManager.AvailabilityState.Active;
    public MainReward mainRewardType;
    public SharkType sharkOfferedForIAP = SharkType.none;

    /// <summary>Otherwise the pack comes first, and the rest in its order.</summary>
    public bool useItemPositions;
    public List<Reward> rewards = [];

    /// <summary>All that it brings. What comes on top of a pack of coins or gems in the same currency is added to it.</summary>
    public List<Reward> Contents()
    {
        var main = new Reward(mainRewardType switch { MainReward.CoinsPack => GameProgress.Coins, MainReward.GemsPack => GameProgress.Gems, _ => $"{sharkOfferedForIAP}" }, iapProductAmount, iapProductPosition);
        foreach (var same in rewards.Where(one => one.itemKey == main.itemKey))
            main = main with { quantity = main.quantity + same.quantity, position = Math.Min(main.position, same.position) };
        var all = rewards.Where(one => one.itemKey != main.itemKey).Prepend(main);
        return [.. useItemPositions ? all.OrderBy(static one => one.position) : all];
    }
}
