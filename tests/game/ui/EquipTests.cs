/*
 * Checks the wardrobe of the main menu through its own methods: buying, wearing, upgrading,
 * recolouring, and which items and buttons are offered. Open boots the game with known money and
 * an unlocked shark and enters the wardrobe. Tile then scrolls the strip and finds the item's
 * tile. A purchase runs through the tile's button, Accept for the popup and, for most items,
 * TapReward for the reward shown after it. Prices are checked as the difference to the 100,000
 * coins given at the start.
 */
using State = Brinefang.ShopManager.ShopItem.LockState;

namespace Brinefang.Tests;

/// <summary>The part of the main menu in which sharks are dressed.</summary>
public sealed class EquipTests : FlowTest
{
    static SharkStats Sharks => King._Instance._SharkStats;
    static InventoryManager Inventory => King._Instance._InventoryManager;
    static ShopManager Shop => King._Instance._ShopManager;

    /// <summary>
    /// Money and the shark's lock are set before the menu opens, so that it is built from them.
    /// framesBefore says how long the menu runs before the wardrobe opens; a small number catches
    /// it while it is still at work.
    /// </summary>
    static UIMenu_Main Open(SharkType shark = SharkType.reef, int framesBefore = 100)
    {
        Boot();
        (Sharks.Currency, Sharks.PremiumCurrency) = (100_000, 10_000);
        Sharks.GetStats(shark).m_progress.playLocked = false;
        Sharks.GetStats(shark).m_lastVisibility = SecretSharkVisibility.shark;
        var menu = MenuManager.Instance.OpenMainMenu(shark, isSharkDiscount: false)!;
        Step(framesBefore);
        menu.OnButton_Equip();
        Step(10);
        return menu;
    }

    /// <summary>Scrolls to it as a player would.</summary>
    static MenuEdit_ItemView Tile(UIMenu_Main menu, string id)
    {
        // The strip has few tiles and gives them new items as it scrolls, so the tile is looked up
        // after scrolling. A tile kept from before may show another item later.
        menu.m_sharkEquip.m_strip.ScrollTo(Shop.GetItemFromName(id)!);
        Step(60);
        return menu.m_sharkEquip.m_strip.Tiles.Single(tile => tile.m_shopItem.id == id);
    }

    static void Accept()
    {
        // The popup needs the steps before it can be found, and the steps after the click let the
        // purchase go on to its reward.
        Step(20);
        PopupManager.Instance.GetCurrentPopup<Popup_BuyItem>()!.OnBuyItemClicked();
        Step(20);
    }

    static void TapReward()
    {
        GUIRoot.Instance.m_popupsLayer.GetInChildren<InterstitialRewards>()!.OnTap();
        Step(10);
    }

    /// <summary>Also when the wardrobe opens while the menu still makes its tiles.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(4)]
    public void What_is_bought_is_paid_once_it_was_seen_and_worn(int framesBefore)
    {
        var menu = Open(framesBefore: framesBefore);
        var tile = Tile(menu, "Sailor Cap");
        tile.OnButton_Buy();
        Accept();
        // Accepting alone moves neither money nor item; both follow when the reward is tapped. The
        // cap costs 300, hence 99,700 below.
        Assert.Equal((100_000, 0), (Sharks.Currency, Inventory.GetItemQuantity("Sailor Cap")));
        TapReward();
        Assert.Equal((99_700, true, true), (Sharks.Currency, Inventory.IsEquipped(SharkType.reef, "Sailor Cap"), tile.m_wornMark.ActiveSelf));

        Inventory.AddItemToInventory("Pirate Hat", 1, autoEquip: false, SharkType.reef);
        Tile(menu, "Pirate Hat").OnButton_Equip();
        // The second hat takes the place of the first, as one item is left on the shark.
        Assert.Equal("Pirate Hat", Assert.Single(Inventory.GetEquippedItems(SharkType.reef)).m_name);
        Step(10);
        menu.m_sharkEquip.OnButton_UnequipAll();
        Step(20);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        Step(10);
        Assert.Equal((0, false), (Inventory.GetEquippedItems(SharkType.reef).Count(), menu.m_sharkEquip.m_removeAllButton.ActiveSelf));
    }

    /// <summary>Keys press the tile, and the tile its button.</summary>
    [Fact]
    public void Each_press_clicks_once_and_money_is_heard_as_it_goes()
    {
        var menu = Open();
        // Sound is unmuted first, as the test counts the effects played.
        King._Instance._SoundPlayer.IsSoundMuted = false;
        Tile(menu, "Sailor Cap").Get<Button>()!.Select();
        DeviceEvents.Tap(Key.Enter);
        Step(3);
        // The tile passes the key press on to its button; a count of 2 would mean that both had
        // clicked.
        Assert.Equal(1, Heard(SoundPlayer.SoundEffect.sfx_button));
        Accept();
        Assert.Equal(0, Heard(SoundPlayer.SoundEffect.sfx_SpendCoins));
        TapReward();
        Assert.Equal(1, Heard(SoundPlayer.SoundEffect.sfx_SpendCoins));
    }

    /// <summary>Clicked with the mouse, and taken with a key.</summary>
    [Fact]
    public void What_is_bought_stays_in_view()
    {
        var menu = Open();
        var tile = Tile(menu, "Sailor Cap");
        tile.OnButton_Buy();
        Accept();
        Step(30);
        // The key takes the reward here instead of TapReward, so the change from mouse to keys is
        // part of the test.
        DeviceEvents.Tap(Key.Enter);
        Step(40);
        // Checking the id as well as the selection matters because tiles are reused: the right
        // tile with another item would mean that the strip had moved.
        Assert.Equal((tile.Object, "Sailor Cap"), (GUIRoot.Instance.Selected, tile.m_shopItem.id));
    }

    [Fact]
    public void Upgrade_takes_the_place_of_what_it_grew_from()
    {
        var menu = Open();
        Inventory.AddItemToInventory("Shell Necklace", 1, autoEquip: true, SharkType.reef);
        var tile = Tile(menu, "Shell Necklace");
        // Brings the tile's buttons up to date with the necklace just added to the inventory.
        tile.UpdateButton();
        Assert.True(tile.m_buttonUpgrade.ActiveSelf);
        tile.OnButton_Upgrade();
        Accept();
        // The upgrade costs 1,200 and is paid on accepting, with no reward to tap. One item is
        // worn afterwards, so the old necklace is replaced and not joined.
        Assert.Equal(("Pearl Necklace", 98_800), (Assert.Single(Inventory.GetEquippedItems(SharkType.reef)).m_name, Sharks.Currency));
        // The tiles are built again from the inventory before the old necklace is looked for, or
        // the list could be out of date.
        menu.m_sharkEquip.RebuildShopItems();
        Assert.DoesNotContain("Shell Necklace", menu.m_sharkEquip.m_strip.Tiles.Select(static one => one.m_shopItem.id));
        Assert.Equal("Pearl Necklace", Tile(menu, "Pearl Necklace").m_shopItem.id);
    }

    /// <summary>Whatever saves meanwhile, the skin is not there before it is paid.</summary>
    [Fact]
    public void Skin_that_is_tried_on_belongs_to_nobody_until_it_is_paid()
    {
        const string Skin = "Skin Reef Clownfish";
        var menu = Open();
        var palette = menu.m_sharkEquip.m_palettePanel;
        // The mesh before trying on, kept to prove that cancelling brings it back.
        var own = menu.m_sharkEquip.Shark.Places.GetInChildren<Model>()!.Mesh;
        Tile(menu, Skin).OnButton_Buy();
        Step(10);
        var red = new Color(1, 0, 0);
        // Parts count from 0: part 2 is the shader colour _ColorB here and is saved as
        // m_skinColor3 once the skin is paid.
        palette.m_colorGrid.OnPartColorClicked(2);
        palette.m_colorGrid.OnColorClicked(red);
        Assert.Equal(red, menu.m_sharkEquip.Shark.Places.GetSkinColor("_ColorB"));
        Assert.NotEqual(own, menu.m_sharkEquip.Shark.Places.GetInChildren<Model>()!.Mesh);
        Assert.False(Inventory.HasBoughtItem(Skin));

        palette.OnButton_CancelEditedColors();
        // Cancelling restores the mesh and costs nothing.
        Assert.Equal((own, 100_000), (menu.m_sharkEquip.Shark.Places.GetInChildren<Model>()!.Mesh, Sharks.Currency));
        Step(10);

        Tile(menu, Skin).OnButton_Buy();
        palette.m_colorGrid.OnPartColorClicked(2);
        palette.m_colorGrid.OnColorClicked(red);
        Step(10);
        palette.OnButton_ConfirmEditedColors();
        Accept();
        TapReward();
        // The skin costs 600. It is worn, and the palette has left its editing state.
        Assert.Equal((true, false, 99_400), (Inventory.IsEquipped(SharkType.reef, Skin), palette.m_isEditingColors, Sharks.Currency));
        Assert.Equal("FF0000", Shop.GetItemFromName(Skin)!.m_skinColor3);
    }

    /// <summary>
    /// Ten antidotes are the limit: at 9 the buy button works, at 10 it is still shown but
    /// disabled.
    /// </summary>
    [Theory]
    [InlineData("Sailor Cap", 0, "Buy")]
    [InlineData("Sailor Cap", 1, "Equip")]
    [InlineData("Skin Reef Clownfish", 1, "Edit")]
    [InlineData("Basic Map", 1, "State")]
    [InlineData("Telescope", 1, "Equip")]
    [InlineData("Antidote", 9, "Buy")]
    [InlineData("Antidote", 10, "Buy")]
    [InlineData("Laser", 0, "State")]   // its shark comes later
    public void Tile_has_the_button_that_is_needed(string item, int owned, string expected)
    {
        var menu = Open();
        // Items are added after the wardrobe was opened, so the list must be rebuilt before the
        // tile is read.
        if (owned > 0) Inventory.AddItemToInventory(item, owned, autoEquip: false, SharkType.none);
        menu.m_sharkEquip.RebuildShopItems();
        var tile = Tile(menu, item);
        string[] all = ["Buy", "Equip", "Edit", "Upgrade", "State"];
        // Compares the whole list of active buttons, so a second button left on fails the test as
        // well as a missing one.
        Assert.Equal([expected], all.Where(name => tile.Object.Child(name)!.ActiveSelf));
        Assert.Equal(owned == 10, tile.m_buttonBuy.Get<ButtonAddOns>()!.RenderedAs == ButtonAddOns.ERenderedAs.Disabled);
    }

    /// <summary>
    /// An evolved shark can use the skin of the shark it came from, as tigerEvolved shows, but mako
    /// can't.
    /// </summary>
    [Theory]
    [InlineData("Flak Jacket", SharkType.megalodon, true)]
    [InlineData("Flak Jacket", SharkType.mosasaur, false)]
    [InlineData("Antidote", SharkType.greatWhite, true)]
    [InlineData("Antidote", SharkType.megalodon, false)]
    [InlineData("Skin Tiger Zebra", SharkType.tiger, true)]
    [InlineData("Skin Tiger Zebra", SharkType.tigerEvolved, true)]
    [InlineData("Skin Tiger Zebra", SharkType.mako, false)]
    [InlineData("Custard Pie", SharkType.reef, false)]
    public void Sharks_are_offered_what_they_can_use(string id, SharkType shark, bool expected)
    {
        Boot();
        var item = Shop.GetItemFromName(id);
        // An id the shop doesn't know counts as not offered, so a missing item passes where false
        // is expected.
        Assert.Equal(expected, item is not null && EquipItems.ShopItemCanBePopuplated(item, shark));
    }

    [Fact]
    public void A_few_tiles_show_everything_in_its_order()
    {
        var menu = Open();
        var (strip, seen) = (menu.m_sharkEquip.m_strip, new List<string>());
        var scroll = strip.m_scrollRect;
        // The scroll moves in small steps so that no item slips by between two looks.
        for (var way = 0f; way <= 1; way += 0.004f)
        {
            scroll.Position = new(way, 1);
            Step();
            // Reused tiles are not in the order of the screen, so they are sorted by position
            // before new ids are noted.
            foreach (var tile in strip.Tiles.OrderBy(static tile => tile.Get<UiRect>()!.AnchoredPosition.X))
                if (!seen.Contains(tile.m_shopItem.id)) seen.Add(tile.m_shopItem.id);
        }
        // Ten tiles serve the whole list, which must match EquipItems filled directly for the same
        // shark.
        Assert.Equal(10, strip.Tiles.Count());
        var expected = new EquipItems();
        expected.PopulateItems(SharkType.reef, 0);
        Assert.Equal(expected.m_allItems.Select(static item => item.id), seen);
        // The list ends with Misc, so the category must have followed the scrolling.
        Assert.Equal(Category.Misc, menu.m_sharkEquip.m_currentCategory);
    }

    [Fact]
    public void New_things_are_counted_until_they_are_looked_at()
    {
        var menu = Open();
        var badge = menu.m_newItemsNotification;
        var before = int.Parse(badge.m_count.Text);
        var tile = Tile(menu, "Venetian Mask");
        Assert.True(tile.m_newTag.ActiveSelf);
        tile.OnButton_ShowInfo();
        // Opening the info marks the item as seen: the badge drops by exactly one and the tile
        // loses its tag.
        Assert.Equal((before - 1, false), (int.Parse(badge.m_count.Text), tile.m_newTag.ActiveSelf));
    }

    /// <summary>A shark that is only looked at doesn't become the player's.</summary>
    [Fact]
    public void Counting_new_things_changes_no_shark()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(10);
        menu.OnButton_RightArrow();
        Step(60);
        // The arrow shows another shark, yet currentShark stays reef and the mako skin stays
        // locked and invisible.
        Assert.Equal((SharkType.reef, State.lockedInvisible), (Sharks.currentShark, Shop.GetItemFromName("Skin Mako Lightning")!.IsLocked()));
    }
}
