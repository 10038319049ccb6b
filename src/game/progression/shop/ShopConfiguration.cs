/*
 * Overwrites prices, sale flags, discounts and unlock sharks directly on the shop's own items, so
 * whoever holds an item sees the change. One path reads nested sections of a content dictionary,
 * the other asks a provider for one variable per field. Both end by clearing the prices of live
 * event items. Neither sorts the list; that is left to RebuildShop.
 */
namespace Brinefang;

/// <summary>What the configuration changes in the catalogue.</summary>
public sealed class ShopConfiguration(ShopManager shop)
{
    public void ApplyContentChanges(NestedDictionary content)
    {
        foreach (var item in shop.m_shopItems)
        {
            // The first section found wins whole: with an entry under "Items", the one under
            // "ShopItems" is not read, even for keys that the first lacks.
            var changes = Section(content, "Items", item.id) ?? Section(content, "ShopItems", item.id);
            if (changes is null) continue;
            Take(changes, "priceInCoins", ref item.priceInCoins);
            Take(changes, "priceInGems", ref item.priceInGems);
            Take(changes, "liveEventOnly", ref item.liveEventOnly);
            Take(changes, "removeFromInventory", ref item.removeFromInventory);
            Take(changes, "removeFromSale", ref item.removeFromSale);
            Take(changes, "discountSale", ref item.m_fakeDiscount);
            if (changes.TryGetValue("minSharkToUnlock", out string? shark)) item.minSharkToUnlock = MyUtils.ParseEnum(shark, item.minSharkToUnlock);
            // Must follow the price and flag lines: priceInGems 50 together with liveEventOnly
            // true ends at 0. A flag set earlier counts too, but only for items that have a
            // section.
            if (item.liveEventOnly) item.priceInCoins = item.priceInGems = 0;
        }
    }

    /// <summary>The same by single variables, "SM.Santa Hat.PremiumCurrencyPrice". Nobody asks for them in this edition.</summary>
    public void ApplyRemoteConfig(RemoteConfigManager provider)
    {
        foreach (var item in shop.m_shopItems)
        {
            var prefix = $"SM.{item.id}.";
            // The present value goes along as the default for each variable.
            item.priceInCoins = provider.GetVariableInt(prefix + "StandardCurrencyPrice", item.priceInCoins);
            item.priceInGems = provider.GetVariableInt(prefix + "PremiumCurrencyPrice", item.priceInGems);
            item.removeFromSale = provider.GetVariableBoolean(prefix + "RemoveFromSale", item.removeFromSale);
            item.liveEventOnly = provider.GetVariableBoolean(prefix + "liveEventOnly", item.liveEventOnly);
            item.removeFromInventory = provider.GetVariableBoolean(prefix + "RemoveFromInventory", item.removeFromInventory);
            item.m_fakeDiscount = (float)provider.GetVariableDouble(prefix + "DiscountSale", item.m_fakeDiscount);
            item.minSharkToUnlock =
                MyUtils.ParseEnum(provider.GetVariableString(prefix + "MinSharkToUnlock", $"{item.minSharkToUnlock}"), item.minSharkToUnlock);
            // Unlike the content path, this reaches every item, as none is skipped.
            if (item.liveEventOnly) item.priceInCoins = item.priceInGems = 0;
        }
    }

    /// <summary>Ids may hold anything, so they are no part of a path.</summary>
    static Dictionary<string, object?>? Section(NestedDictionary content, string section, string id) =>
        (content.Data.GetValueOrDefault(section) as Dictionary<string, object?>)?.GetValueOrDefault(id) as Dictionary<string, object?>;

    /// <summary>What is missing or of another kind leaves the value as it is.</summary>
    static void Take<T>(Dictionary<string, object?> changes, string key, ref T value)
    {
        // T comes from the field passed by ref, so the field's type decides which kind of value is
        // accepted.
        if (changes.TryGetValue<T>(key, out var changed)) value = changed;
    }
}
