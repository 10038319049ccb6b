/*
 * Moves the player's belongings between the live managers and the numbered keys of a save. Each
 * Write method has an Apply method that reads the same keys back, so a key text must change in
 * both or old values are lost. Lists are stored as a count and then one group of keys per index.
 * ApplySquads asks the inventory what a shark wears, so ApplyInventory has to run before it. No
 * state is held here: it lives in the managers behind King._Instance and in NewsOfferManager.
 */
namespace Brinefang;

/// <summary>What the player owns and wears, and what the museum has counted.</summary>
static class SavedThings
{
    /// <summary>Older builds sold it.</summary>
    const string SoldNoMore = "Healing potion";

    static InventoryManager Owned => King._Instance._InventoryManager;

    public static void WriteMuseum(SavedValues keys)
    {
        // The key holds the English name, not a position, so groups may change their order between
        // builds, but a renamed one starts again at 0.
        foreach (var group in King._Instance._MuseumManager.items)
        {
            keys.AddValue($"MuseumFish[{group.EnglishName}].TimesEaten", group.TimesEaten);
            keys.AddValue($"MuseumFish[{group.EnglishName}].IsNew", group.IsNew);
        }
    }

    public static void ApplyMuseum(SavedValues keys)
    {
        foreach (var group in King._Instance._MuseumManager.items)
        {
            // A group that the save doesn't mention is set to 0 and false, so nothing from an
            // earlier load stays behind.
            group.TimesEaten = keys.GetInt32($"MuseumFish[{group.EnglishName}].TimesEaten", 0);
            group.IsNew = keys.GetBoolean($"MuseumFish[{group.EnglishName}].IsNew", false);
        }
    }

    public static void WriteInteractions(SavedValues keys)
    {
        var items = King._Instance._ShopManager.m_shopItems;
        keys.AddValue("NumShopItemInteractions", items.Count);
        for (var i = 0; i < items.Count; i++)
        {
            // The name is stored in upper case and ApplyInteractions hands it back that way, while
            // the flag below is looked up with the id as it stands.
            keys.AddValue($"ShopItemInteractions[{i}].name", items[i].id.ToUpperInvariant());
            keys.AddValue($"ShopItemInteractions[{i}].descriptionRead", Owned.Interactions.GetShopItemInteractionDescriptionRead(items[i].id));
        }
    }

    public static void ApplyInteractions(SavedValues keys)
    {
        // The loop only sets entries, so without this an interaction that is missing from the save
        // would survive the load.
        Owned.Interactions.ClearShopItemInteractions();
        // An entry without its flag counts as read, and a save without the count leaves the list
        // empty.
        for (int i = 0, count = keys.GetInt32("NumShopItemInteractions", 0); i < count; i++)
            Owned.Interactions.SetShopItemInteractionDescriptionRead(keys.GetString($"ShopItemInteractions[{i}].name", ""),
                keys.GetBoolean($"ShopItemInteractions[{i}].descriptionRead", true));
    }

    public static void WriteInventory(SavedValues keys)
    {
        var items = Owned.TheInventory.GetAllItems();
        keys.AddValue("NumInventoryItems", items.Count);
        var i = 0;
        // The index goes up inside the key, so items get 0, 1, 2 in the order of GetAllItems,
        // which matches the count written above.
        foreach (var item in items) WriteItem(keys, $"Inventory[{i++}].", item);
    }

    /// <summary>
    /// The key is a prefix that ends with a dot, such as "Inventory[3].", and the field names are
    /// put right behind it.
    /// </summary>
    static void WriteItem(SavedValues keys, string key, Inventory.Item item)
    {
        keys.AddValue($"{key}Name", item.m_name);
        keys.AddValue($"{key}Quantity", item.m_quantity);
        keys.AddValue($"{key}Source", 1);
        keys.AddValue($"{key}IsEnabled", item.m_isEnabled);
        // One flag per player shark; the index is the number of the SharkType, so renumbering that
        // enum would give equipment to other sharks.
        for (var shark = 0; shark < SharkStats.numPlayerSharkTypes; shark++) keys.AddValue($"{key}IsEquipped[{shark}]", item.m_isEquipped[shark]);
        if (!HasColours(item)) return;
        keys.AddValue($"{key}skinColor1", item.m_shopItem.m_skinColor1);
        keys.AddValue($"{key}skinColor2", item.m_shopItem.m_skinColor2);
        keys.AddValue($"{key}skinColor3", item.m_shopItem.m_skinColor3);
    }

    /// <summary>
    /// The pattern fails on a null m_shopItem too, so the colours are touched only where a shop
    /// item exists. Writing and applying share this test and so agree on which items have colours.
    /// </summary>
    static bool HasColours(Inventory.Item item) => item is { m_ItemType: ItemType.Skin, m_shopItem.m_isEditableSkin: true };

    /// <summary>First all things are there, then each gets back how it was used.</summary>
    public static void ApplyInventory(SavedValues keys)
    {
        // Items are added below, so the inventory must be empty first or quantities from before
        // the load would remain.
        Owned.TheInventory.ResetItems();
        var count = keys.GetInt32("NumInventoryItems", 0);
        // Nothing is equipped on adding, because the second pass sets the equipped flags from the
        // save. The entry that is no longer sold is passed over here.
        for (var i = 0; i < count; i++)
            if (keys.GetString($"Inventory[{i}].Name", "") is var name and not SoldNoMore)
                Owned.AddItemToInventory(name, keys.GetInt32($"Inventory[{i}].Quantity", 0), autoEquip: false, SharkType.none);
        // This pass finds items by name, so a skipped entry doesn't shift the others: with the
        // potion at index 1 of three, entries 0 and 2 still read their own keys. A name that isn't
        // in the inventory is passed over.
        for (var i = 0; i < count; i++)
            if (Owned.TheInventory.FindItemByName(keys.GetString($"Inventory[{i}].Name", "")) is { } item) ApplyItem(keys, $"Inventory[{i}].", item);
    }

    static void ApplyItem(SavedValues keys, string key, Inventory.Item item)
    {
        item.m_isEnabled = keys.GetBoolean(key + "IsEnabled", false);
        // Items marked removeFromInventory keep the equipped flags they got when they were added;
        // the saved ones are ignored.
        if (!item.m_shopItem.removeFromInventory)
            for (var shark = 0; shark < SharkStats.numPlayerSharkTypes; shark++) item.m_isEquipped[shark] = keys.GetBoolean($"{key}IsEquipped[{shark}]", false);
        if (!HasColours(item)) return;
        // The colours belong to the shop item, not to the inventory item, and its present colour
        // is what remains when the save has none that can be read.
        item.m_shopItem.m_skinColor1 = GetColour(keys, key + "skinColor1", item.m_shopItem.m_skinColor1);
        item.m_shopItem.m_skinColor2 = GetColour(keys, key + "skinColor2", item.m_shopItem.m_skinColor2);
        item.m_shopItem.m_skinColor3 = GetColour(keys, key + "skinColor3", item.m_shopItem.m_skinColor3);
    }

    /// <summary>
    /// A missing key yields the fallback through GetString, and a text that Color can't parse
    /// yields it through the test, so a damaged colour never reaches the skin.
    /// </summary>
    static string GetColour(SavedValues keys, string key, string otherwise) =>
        keys.GetString(key, otherwise) is var digits && Color.TryParse(digits, out _) ? digits : otherwise;

    public static void WriteOffers(SavedValues keys)
    {
        var bought = NewsOfferManager.Instance.offersAlreadyPurchased;
        keys.AddValue("PromoOffers_Purchased_amount", bought.Count);
        for (var i = 0; i < bought.Count; i++) keys.AddValue($"PromoOffers_Purchased[{i}]", bought[i]);
    }

    public static void ApplyOffers(SavedValues keys)
    {
        var bought = NewsOfferManager.Instance.offersAlreadyPurchased;
        bought.Clear();
        // Reading ends at the count or at the first missing or empty entry, whichever comes first:
        // with a count of 3 and nothing at index 1, only entry 0 is restored.
        for (int i = 0, count = keys.GetInt32("PromoOffers_Purchased_amount", 0); i < count &&
            keys.GetString($"PromoOffers_Purchased[{i}]", "") is { Length: > 0 } sku; i++)
            bought.Add(sku);
    }

    public static void WriteSquads(SavedValues keys)
    {
        // Sharks are saved by their position in basicTypes, so a new one has to go to the end of
        // that list, or saved squads move to other sharks.
        var sharks = SharkStats.basicTypes;
        keys.AddValue("SharkSquad_NumSharks", sharks.Count);
        for (var i = 0; i < sharks.Count; i++)
        {
            var babies = Owned.Squads.SlotsOf(sharks[i]);
            keys.AddValue($"SharkSquad_NumBabySharks[{i}]", babies.Count);
            // An empty slot is written as an empty text, so the babies behind it keep their
            // places.
            for (var place = 0; place < babies.Count; place++) keys.AddValue($"SharkSquad_BabySharkId[{i}][{place}].Id", babies[place] ?? "");
            keys.AddValue($"SharkSquad_BabySharkOrder[{i}].NextIndex", Owned.Squads.NextIndexOf(sharks[i]));
        }
    }

    public static void ApplySquads(SavedValues keys)
    {
        var (sharks, count) = (SharkStats.basicTypes, keys.GetInt32("SharkSquad_NumSharks", 0));
        // A save with more sharks is reported but still loaded as far as possible: with 12 saved
        // and 10 known, 0 to 9 are restored and the last two dropped. With fewer saved, the
        // remaining sharks aren't touched.
        if (count > sharks.Count)
            VelkLogger.LogError($"Loaded 'CloudSaveData' has more BasicShaks: '{count}' than the current game can support: '{sharks.Count}'");
        for (var i = 0; i < Math.Min(count, sharks.Count); i++)
        {
            var babies = new List<string?>();
            // A baby that isn't owned, or that this shark doesn't wear, leaves null in its slot
            // instead of closing the gap, so the later places stay right.
            for (int place = 0, places = keys.GetInt32($"SharkSquad_NumBabySharks[{i}]", 0); place < places; place++)
                babies.Add(keys.GetString($"SharkSquad_BabySharkId[{i}][{place}].Id", "") is var baby && SwimsWith(baby, sharks[i]) ? baby : null);
            Owned.Squads.Restore(sharks[i], babies, keys.GetInt32($"SharkSquad_BabySharkOrder[{i}].NextIndex", 0));
        }
    }

    /// <summary>With the shark or with its evolved form.</summary>
    static bool SwimsWith(string baby, SharkType shark) => Owned.TheInventory.FindItemByName(baby) is { } item &&
        (item.m_isEquipped[(int)shark] || Sharks.GetStats(shark).evolvedSharkType is var evolved and not SharkType.none && item.m_isEquipped[(int)evolved]);

    static SharkStats Sharks => King._Instance._SharkStats;
}
