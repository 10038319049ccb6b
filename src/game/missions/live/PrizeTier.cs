using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What the best of a competition get, up to a certain share of all players.</summary>
public sealed record PrizeTier(float Percentile, int CoinsRewardAmount, int GemsRewardAmount, string ItemRewardId, string SpriteId, string Key)
{
    /// <summary>Feeds tell the share as a fraction. Null, with a line in the log, when something is missing.</summary>
    public static PrizeTier? Parse(Record? data)
    {
        string[] keys = ["m_percentile", "coinsRewardAmount", "gemsRewardAmount", "itemRewardId", "spriteID", "m_key"];
        if (data.TryGetValue(keys[0], out float percentile) && data.TryGetValue(keys[1], out int coins) && data.TryGetValue(keys[2], out int gems) &&
            data.TryGetValue<string>(keys[3], out var item) && data.TryGetValue<string>(keys[4], out var sprite) && data.TryGetValue<string>(keys[5], out var key) &&
            coins >= 0 && gems >= 0 && (item == "" || King._Instance._ShopManager.GetItemFromName(item) is not null))
            return new PrizeTier(percentile * 100, coins, gems, item, sprite, key);
        VelkLogger.LogError($"[LiveEvents] Failed to parse a prize: it needs {string.Join(", ", keys)}, and an item of the shop or none");
        return null;
    }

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
