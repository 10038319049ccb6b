/*
 * Checks how the shop finds, locks, orders and prices its items, what the inventory lets a player
 * own and a shark wear, and, beside these, shark discounts and the museum's counts. The
 * constructor loads the main menu before each test, which brings the managers that the static
 * properties look up. Tests put goods straight into the inventory and then read the shop's or
 * inventory's answer. Only the test that goes through a purchase boots the whole game, as it needs
 * popups and frames.
 */
namespace Brinefang.Tests;

public sealed class ShopTests : FlowTest
{
    static ShopManager Shop => King._Instance._ShopManager;
    static InventoryManager Owned => King._Instance._InventoryManager;
    static SharkStats Sharks => King._Instance._SharkStats;

    public ShopTests() => Scenes.Load("MainMenu");

    /// <summary>
    /// A wrong id gives null here in spite of the exclamation mark, and the test then fails where
    /// it uses the item.
    /// </summary>
    static ShopManager.ShopItem Item(string id) => Shop.GetItemFromName(id)!;

    [Fact]
    public void Items_are_found_however_their_names_are_written()
    {
        Assert.Equal("Flak Jacket", Shop.GetItemFromName("flak jacket")!.id);
        Assert.Equal("Flak Jacket", Shop.GetItemFromNameWithoutSpaces("FLAKJACKET")!.id);
        Assert.Null(Shop.GetItemFromName(""));
    }

    /// <summary>What every item needs, so that nothing in the shop shows a key or nothing at all.</summary>
    [Fact]
    public void Every_item_has_its_texts_a_category_and_a_way_to_the_player()
    {
        foreach (var item in Shop.m_shopItems)
        {
            // A text that is missing shows up as its own key, so comparing the two finds it.
            Assert.NotEqual(item.NameLocalisationKey, item.LocalisedName);
            Assert.NotEqual(item.DescriptionLocalisationKey, item.LocalisedDescription);
            if (item.IsLockable) Assert.NotEqual(item.UnlockItemDescriptionLocalisationKey, item.LocalisedUnlockDescription);
            // A price may be in coins or in gems but not in both; an item with neither passes. The
            // id tells which item failed.
            Assert.True(item.priceInCoins == 0 || item.priceInGems == 0, item.id);
            if (item.itemtype is not (ItemType.Antidote or ItemType.FlakJacket or ItemType.Consumable or ItemType.Switchable))
                Assert.NotEqual(Category.Unassigned, Shop.GetShopItemCategory(item));
        }
    }

    /// <summary>
    /// A half goes to the even neighbour: 30 less a quarter is 22.5 and becomes 22, while 10 less a
    /// quarter is 7.5 and becomes 8.
    /// </summary>
    [Theory]
    [InlineData(30, 0.25f, 22), InlineData(10, 0.25f, 8), InlineData(10, 0, 10), InlineData(10, 0.2f, 8)]
    public void Discounted_prices_round_to_even(int price, float discount, int expected) =>
        Assert.Equal(expected, new ShopManager.ShopItem { priceInGems = price, m_fakeDiscount = discount }.DiscountedPrice);

    /// <summary>
    /// The item belongs to the megalodon. The tiger sees it locked, the megalodon can have it, and
    /// for the mosasaur it is hidden although the item is marked visible while locked.
    /// </summary>
    [Theory]
    [InlineData(SharkType.tiger, ShopManager.ShopItem.LockState.lockedVisible)]
    [InlineData(SharkType.megalodon, ShopManager.ShopItem.LockState.unlocked)]
    [InlineData(SharkType.mosasaur, ShopManager.ShopItem.LockState.lockedInvisible)]
    public void Items_of_one_shark_show_to_smaller_ones(SharkType current, ShopManager.ShopItem.LockState expected)
    {
        Sharks.currentShark = current;
        Assert.Equal(expected, new ShopManager.ShopItem { sharkExclusivityID = SharkType.megalodon, visibleWhileLockedByShark = true }.IsLocked());
    }

    [Fact]
    public void What_comes_first_has_to_be_bought_first()
    {
        Assert.Equal(ShopManager.ShopItem.LockState.lockedVisible, Item("Treasure Map").IsLocked());
        Owned.AddItemToInventory("Basic Map", 1, autoEquip: false, SharkType.none);
        Assert.Equal(ShopManager.ShopItem.LockState.unlocked, Item("Treasure Map").IsLocked());
    }

    [Fact]
    public void The_shop_puts_in_front_what_can_be_bought_and_at_the_end_what_is_complete()
    {
        // Prepares the three cases before the shop is built: a discounted item, one at its limit
        // of 10, and one with 9 that can still be bought.
        Item("Tie").m_fakeDiscount = 0.5f;
        Owned.AddItemToInventory("Antidote", 10, autoEquip: false, SharkType.none);
        Owned.AddItemToInventory("Flak Jacket", 9, autoEquip: false, SharkType.none);
        Shop.Order.RebuildShop(basicOnly: false);
        Assert.Equal("Tie", Shop.m_shopItems[0].id);
        Assert.Equal(("Antidote", "ExchangeBox"), (Shop.m_shopItems[^2].id, Shop.m_shopItems[^1].id));
        // Nine Flak Jackets are not complete, so they must not stand next to the complete items at
        // the end.
        Assert.NotEqual("Flak Jacket", Shop.m_shopItems[^3].id);
        Shop.Order.RebuildShop(basicOnly: true);
        // Items that have a seller of their own are passed over; the first of the others must be
        // the Antidote, although it is complete.
        Assert.Equal("Antidote", Shop.m_shopItems.First(static item => Seller.Of(item) is null).id);
    }

    [Fact]
    public void The_configuration_changes_prices_but_not_those_of_prizes()
    {
        // One good value stands beside two that can't be read. The price of 7 must arrive all the
        // same, the unknown shark becomes none and the unreadable switch counts as false.
        Shop.Configuration.ApplyContentChanges(new NestedDictionary((Dictionary<string, object?>)RixJson.Deserialize(
            """{"Items":{"Tie":{"priceInGems":7,"minSharkToUnlock":"unicorn","removeFromSale":"maybe"},"Talisman":{"priceInCoins":5}}}""")!));
        Assert.Equal((7, SharkType.none, false), (Item("Tie").priceInGems, Item("Tie").minSharkToUnlock, Item("Tie").removeFromSale));
        // The Talisman is only for live events, so its price stays 0 although the configuration
        // says 5.
        Assert.Equal((true, 0), (Item("Talisman").liveEventOnly, Item("Talisman").priceInCoins));
    }

    /// <summary>
    /// Amounts are held between 0 and 10: 9 and 5 would be 14 and stop at 10, 3 less 7 would be -4
    /// and stops at 0.
    /// </summary>
    [Theory]
    [InlineData(9, 5, 10), InlineData(10, -10, 0), InlineData(3, -1, 2), InlineData(3, -7, 0)]
    public void Nobody_carries_too_many_or_less_than_nothing(int before, int added, int after)
    {
        Owned.AddItemToInventory("Antidote", before, autoEquip: false, SharkType.none);
        Owned.AddItemToInventory("Antidote", added, autoEquip: false, SharkType.none);
        Assert.Equal(after, Owned.GetItemQuantity("Antidote"));
        // At zero the entry itself has to go, not just its number.
        Assert.Equal(after > 0, Owned.TheInventory.FindItemByName("Antidote") is not null);
    }

    /// <summary>
    /// Puts one of each into the inventory without equipping it, so the tests decide themselves who
    /// wears what and in which order.
    /// </summary>
    static void Give(params string[] items)
    {
        foreach (var item in items) Owned.AddItemToInventory(item, 1, autoEquip: false, SharkType.none);
    }

    [Fact]
    public void A_shark_wears_one_thing_in_each_place()
    {
        Give("Sailor Cap", "Pirate Hat", "Sunglasses");
        // The order matters: the Pirate Hat comes last and takes the place of the Sailor Cap,
        // while the Sunglasses, which sit elsewhere, stay on.
        foreach (var item in new[] { "Sailor Cap", "Sunglasses", "Pirate Hat" }) Owned.SetEquipped(SharkType.reef, item, true);
        Assert.Equal(["Pirate Hat", "Sunglasses"], Owned.GetEquippedItems(SharkType.reef).Select(item => item.m_name));
        Assert.Empty(Owned.GetEquippedItems(SharkType.mako));
        Owned.SetEquipped(SharkType.horror, "Sailor Cap", true);
        Assert.Empty(Owned.GetEquippedItems(SharkType.horror));   // novelty sharks wear nothing
    }

    [Fact]
    public void New_baby_sharks_replace_the_old_ones_in_turn()
    {
        Give("Baby Reef", "Baby Seal", "Baby Ice", "Baby Ball", "Shark Signal Upgrade1");
        foreach (var baby in new[] { "Baby Reef", "Baby Seal", "Baby Ice" }) Owned.SetEquipped(SharkType.reef, baby, true);
        // There are two slots. Reef went into the first and Seal into the second, so Ice, the
        // third, replaced Reef in the first.
        Assert.Equal(["Baby Ice", "Baby Seal"], Owned.Squads.SlotsOf(SharkType.reef));
        Owned.SetEquipped(SharkType.reef, "Baby Ball", true);
        // The turn has moved on to the second slot, so Ball replaces Seal and not the newer Ice.
        Assert.Equal(["Baby Ice", "Baby Ball"], Owned.Squads.SlotsOf(SharkType.reef));
        Assert.False(Owned.IsEquipped(SharkType.reef, "Baby Seal"));
        Owned.SetEquipped(SharkType.reef, "Baby Ice", false);
        // Taking a baby off leaves its slot empty; the other one does not move up.
        Assert.Equal([null, "Baby Ball"], Owned.Squads.SlotsOf(SharkType.reef));
    }

    [Fact]
    public void Each_shark_takes_the_one_large_baby_along_that_it_wears()
    {
        Give("Baby Mako", "Baby Moby");
        foreach (var shark in new[] { SharkType.reef, SharkType.mako }) Owned.SetEquipped(shark, "Baby Moby", true);
        Owned.SetEquipped(SharkType.reef, "Baby Mako", true);
        // The reef shark shows the baby it put on last, the mako its own choice and the hammerhead
        // none. The horror shark was given nothing here and still comes with PF_BabyMoby.
        Assert.Equal(["PF_BabyMako", "PF_BabyMoby", "", "PF_BabyMoby"],
            new[] { SharkType.reef, SharkType.mako, SharkType.hammerhead, SharkType.horror }.Select(BabyWith));

        static string BabyWith(SharkType shark)
        {
            // The shark has to be chosen before the references are prepared, since these are made
            // for the current one.
            Sharks.currentShark = shark;
            Owned.PrepareAccessoryRefsForNewGame();
            var baby = Sharks.Current.PrimaryBabyPrefab;
            return baby ? baby.Name : "";
        }
    }

    [Fact]
    public void Two_of_a_set_help_and_four_are_complete()
    {
        var (sets, pirate) = (King._Instance._AccessoriesSetManager, King._Instance._AccessoriesSetManager.GetDataById("Pirate Set")!);
        Give(pirate.m_itemsNeeded);
        Owned.SetEquipped(SharkType.reef, pirate.m_itemsNeeded[0], true);
        // One piece of the set gives nothing and the second brings 10 for gold, but the set has no
        // name to report until all its pieces are worn.
        Assert.Equal(0, sets.GetGameplayEffects().m_gold);
        Owned.SetEquipped(SharkType.reef, pirate.m_itemsNeeded[1], true);
        Assert.Equal(10, sets.GetGameplayEffects().m_gold);
        Assert.Null(sets.GetFullEquippedSku());
        // Puts the first two on a second time, which must leave them on.
        foreach (var item in pirate.m_itemsNeeded) Owned.SetEquipped(SharkType.reef, item, true);
        Assert.Equal("Pirate Set", sets.GetFullEquippedSku());
    }

    [Fact]
    public void An_item_is_bought_only_with_enough_money()
    {
        Boot();
        // One coin less than the 300 that the cap costs.
        Sharks.Currency = 299;
        bool? bought = null;
        BuyingProgress.Instance.BuyAndKeepItem(Item("Sailor Cap"), null, answer => bought = answer);
        // Short of money, the player is led to the store popup; the answer comes after that has
        // been closed.
        Step(45);
        PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store>()!.OnButtonClose();
        Step(10);
        // The answer starts as null, so false proves that the caller was really told.
        Assert.Equal((false, 299, false), (bought, Sharks.Currency, Owned.HasBoughtItem("Sailor Cap")));

        Sharks.Currency = 300;
        // With enough money the answer is there before the next frame, so no step is needed.
        BuyingProgress.Instance.BuyAndKeepItem(Item("Sailor Cap"), null, answer => bought = answer);
        Assert.Equal((true, 0, true), (bought, Sharks.Currency, Owned.HasBoughtItem("Sailor Cap")));
        BuyingProgress.Instance.BuyAndKeepItem(Item("Sailor Cap"), null, answer => bought = answer);
        Assert.False(bought);   // one is enough
    }

    /// <summary>
    /// A given price counts only if it is above zero: 500 is taken as it is, while -1 and 0 lead to
    /// the computed one. 999 less a quarter is 749.25 and becomes 749.
    /// </summary>
    [Theory]
    [InlineData(1000, 0.25f, -1, 750), InlineData(999, 0.25f, -1, 749), InlineData(1000, 0.2f, 500, 500), InlineData(1000, 0.2f, 0, 800)]
    public void A_shark_costs_less_for_some_days(int price, float discount, int given, int expected)
    {
        var discounts = SharkDiscountsManager.Instance;
        Sharks.GetStats(SharkType.tiger).priceInGems = price;
        Assert.True(discounts.AddSharkDiscount(SharkType.tiger, discount, 0, Clock.Now.AddDays(1), "event", fakeGemsPriceWithDiscount: given));
        Assert.Equal(expected, discounts.GetSharkDiscountIfExists(SharkType.tiger, ignoreTimeExpiration: false)!.gemsWithDiscount);
        Assert.False(discounts.AddSharkDiscount(SharkType.reef, discount, 0, Clock.Now.AddDays(1), "event"));   // owned
        // Worked out before the clock is replaced, so that the new clock gives one fixed time. It
        // lies a day after the discount's end.
        var later = Clock.UtcNow.AddDays(2);
        Clock.DeviceUtc = () => later;
        Assert.False(discounts.HasDiscountAlive(SharkType.tiger, ignoreTimeExpiration: false));
    }

    [Fact]
    public void The_museum_counts_each_creature_for_its_first_group()
    {
        var museum = King._Instance._MuseumManager;
        var tuna = new SceneObject("Tuna").Add<TypeAttributes>();
        tuna.ID = TypeAttributes.TypeID.tuna;
        museum.IncreaseTimesEaten(tuna);
        museum.IncreaseTimesEaten(tuna);
        // Only tuna were eaten, but the barracuda is asked for: both belong to one group, which
        // shows 2. No other group may have counted them.
        Assert.Equal(2, museum.GetTimesEatenByTypeID(TypeAttributes.TypeID.barracuda));
        Assert.True(Assert.Single(museum.items, group => group.TimesEaten > 0).IsNew);
        museum.ResetIsNewForAllFish();
        Assert.DoesNotContain(museum.items, group => group.IsNew);
    }
}
