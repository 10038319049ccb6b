using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What the best of a competition get, up to a certain share of all players.</summary>
public sealed record PrizeTier(float Percentile, int CoinsRewardAmount, int GemsRewardAmount, string ItemRewardId, string SpriteId, string Key)
{
    public const string Wanted =
        "a prize needs m_percentile, coinsRewardAmount, gemsRewardAmount, itemRewardId, spriteID and m_key, and an item of the shop or none";

    /// <summary>Feeds tell the share as a fraction. Null when it isn't as <see cref="Wanted"/>.</summary>
    public static PrizeTier? Parse(Record? data) =>
        data.TryGetValue("m_percentile", out float percentile) && data.TryGetValue("coinsRewardAmount", out int coins) &&
        data.TryGetValue("gemsRewardAmount", out int gems) && data.TryGetValue<string>("itemRewardId", out var item) &&
        data.TryGetValue<string>("spriteID", out var sprite) && data.TryGetValue<string>("m_key", out var key) &&
        coins >= 0 && gems >= 0 && (item == "" || King._Instance._ShopManager.GetItemFromName(item) is not null)
            ? new PrizeTier(percentile * 100, coins, gems, item, sprite, key) : null;

    /// <summary>The digits of its key, as in "Tier3": 0 without any, -1 when it names no tier.</summary>
    int Number => Key.Split("Tier", 2) is [_, var digits] ? int.TryParse(digits, out var number) ? number : 0 : -1;

    public void GrantReward(string eventId)
    {
        if (CoinsRewardAmount > 0) Currency.addCoins(CoinsRewardAmount, VelkAnalytics.CURRENCY_SOURCES.GameSparks, SharkStats.EAddCurrencyMode.None);
        if (GemsRewardAmount > 0) Currency.addGems(GemsRewardAmount, VelkAnalytics.CURRENCY_SOURCES.GameSparks, SharkStats.EAddCurrencyMode.None);
        if (ItemRewardId != "") King._Instance._InventoryManager.GiftItem(ItemRewardId, 1, VelkAnalytics.FreeItemSource.GameSparks, autoEquip: true);
        var (currency, amount) = CoinsRewardAmount > 0 ? ("Coins", CoinsRewardAmount) : GemsRewardAmount > 0 ? ("Gems", GemsRewardAmount) : ("", 0);
        VelkAnalytics.ReportLiveEventPrizeCollected(eventId, "obsolete", currency, amount, ItemRewardId, Number);
    }
}
