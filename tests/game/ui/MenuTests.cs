/*
 * Tests the main menu with its row of sharks, bar, wardrobe, purchases, evolution and key focus. A
 * test that needs the running game boots it, sets locks, levels or balances in the shark stats,
 * and then opens the menu, which takes its state from them. It goes on by calling button handlers
 * or by sending device events. Swimming, evolving and popups take frames, so the Step counts
 * decide whether a press comes during a movement or after it. The shark stage belongs to
 * SharksCarouselManager and is used again by the next menu, so what one menu does to it can show
 * in another.
 */
namespace Brinefang.Tests;

public sealed class MenuTests : FlowTest
{
    static SharkStats Sharks => King._Instance._SharkStats;

    [Fact]
    public void Same_menu_opens_afresh_and_the_old_one_goes_at_the_end_of_the_frame()
    {
        Boot();
        var first = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        var second = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Assert.True(first);
        Assert.Equal(second, MenuManager.Instance.GetCurrentMenu);
        // Both menus exist until the frame ends, so the old one has to refuse clicks meanwhile.
        Assert.True(first!.IsMenuTouchBlocked());
        Step();
        Assert.False(first);
        Assert.Single(GUIRoot.Instance.m_menusLayer.Children);
    }

    [Fact]
    public void Every_button_of_the_menus_clicks_but_the_camera_which_does_so_itself()
    {
        // Looks through the menu prefabs themselves without a boot, hidden buttons included. A new
        // button without a click sound makes the list longer and fails here.
        var silent = Content.List("UIPrefabs/Menus")
            .SelectMany(static menu => Content.Load<SceneObject>(menu)!.GetAllInChildren<Button>(inactiveToo: true))
            .Where(static button => button.Get<ButtonAddOns>() is not { m_playSound: true });
        Assert.Equal("Take", Assert.Single(silent).Object.Name);
    }

    /// <summary>Nobody has to open the wardrobe first.</summary>
    [Fact]
    public void Shark_in_view_wears_what_the_player_gets()
    {
        Boot();
        Sharks.GetStats(SharkType.mako).m_progress.playLocked = false;
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        GameProgress.ApplyReward("Sailor Cap", 1, transform: null, autoequip: true);
        // No frame passes before the next reward, so the hat must go to the shark the view is
        // heading for, wherever the view is by then.
        menu.OnTryScrollToShark(SharkType.mako);
        GameProgress.ApplyReward("Pirate Hat", 1, transform: null, autoequip: true);
        var inventory = King._Instance._InventoryManager;
        Assert.True(inventory.IsEquipped(SharkType.reef, "Sailor Cap") && inventory.IsEquipped(SharkType.mako, "Pirate Hat"));
    }

    /// <summary>Its row leaves some sharks out until they are the player's.</summary>
    [Fact]
    public void Menu_goes_to_a_shark_that_a_reward_has_just_brought()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        GameProgress.ApplyReward("sharkeleon", 1, transform: null, autoequip: true);
        menu.OnTryScrollToShark(SharkType.sharkeleon);
        Step(60);
        // The shark wasn't in the row when the menu opened. The row has to take it in before the
        // view can go there and offer Play.
        Assert.Equal((SharkType.sharkeleon, true), (menu.CurrentShark, menu.m_play.ActiveSelf));
    }

    [Fact]
    public void Shark_of_the_menu_can_wear_everything()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        var inventory = King._Instance._InventoryManager;
        // Takes the accessories that the reef shark isn't excluded from, as any of the others may
        // rightly fail to show.
        foreach (var item in King._Instance._ShopManager.m_shopItems.Where(static item =>
            item.itemtype == ItemType.Accessory && !item.dontUseWithSharks.Contains(SharkType.reef)).ToList())
        {
            inventory.AddItemToInventory(item.id, 1, autoEquip: false, SharkType.reef);
            inventory.SetEquipped(SharkType.reef, item.id, true);
            Step(2);
            // The id is the failure message, so it tells which item couldn't be worn.
            Assert.True(SharksCarouselManager.Instance!.m_stage.GetInChildren<Accessory>() is not null, item.id);
        }
    }

    [Fact]
    public void Special_sharks_stand_in_the_row_too()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        var row = SharksCarouselManager.Instance!;
        var last = row.GetSharkType(row.GetSharksCount() - 1);
        Assert.True(SharkStats.IsNoveltyShark(last));
        menu.OnTryScrollToShark(last);
        // Frames alone pass too fast for background work. With 5 ms each, 4000 tries allow at
        // least 20 seconds, and the loop ends as soon as the model is there.
        for (var tries = 0; tries < 4000 && !row.m_stage.Child($"{last}"); tries++)
        {
            Step();
            Thread.Sleep(5);   // models are made in the background
        }
        Assert.True(row.m_stage.Child($"{last}"));
    }

    [Fact]
    public void Another_menu_leads_back_to_the_shark_in_view_unless_it_is_locked()
    {
        Boot();
        Sharks.GetStats(SharkType.mako).m_progress.playLocked = false;
        // Mako is unlocked and hammerhead isn't. The second round looks at hammerhead but must
        // return to mako, which the first round left behind, so the order matters.
        foreach (var shark in (ReadOnlySpan<SharkType>)[SharkType.mako, SharkType.hammerhead])
        {
            MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!.OnTryScrollToShark(shark);
            MenuManager.Instance.OpenPrivilegeCard();
            Step();
            Assert.Equal(SharkType.mako, MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!.CurrentShark);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void No_run_starts_once_another_menu_or_a_popup_has_opened_on_the_way_to_the_shark_that_can_swim(bool isMenu)
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        menu.OnTryScrollToShark(SharkType.mako);
        // Mako is still locked, so Play first swims to a shark that can be played and would begin
        // the run on arrival.
        menu.Play(new());
        if (isMenu) MenuManager.Instance.OpenPrivilegeCard();
        else PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options);
        // Long enough for the forgotten run to begin if the menu or popup hadn't called it off.
        StepSeconds(2);
        Assert.Equal(FlowManager.EState.InFrontEnd, Flow.State);
    }

    /// <summary>Else it would start over the wardrobe, or beside a shark that was just changing its form.</summary>
    [Fact]
    public void Nothing_else_can_be_begun_on_the_way_to_the_shark_that_can_swim()
    {
        Boot();
        ChooseEmptySea();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        menu.OnTryScrollToShark(SharkType.mako);
        Step(45);
        menu.Play(new());
        Step(10);
        // Pressed while the view is on its way to the playable shark. The wardrobe must stay shut,
        // and the run must still begin.
        menu.OnButton_Equip();
        Assert.Equal(UIMenu_Main.ESubPanel.SharkNavigator, menu.mCurrentSubPanel);
        StepUntil(static () => Flow.State == FlowManager.EState.InGame);
    }

    /// <summary>By another finger, or a key.</summary>
    [Fact]
    public void Wardrobe_that_opens_while_the_bar_is_dragged_shows_its_shark()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(45);
        var (stage, slots) = (SharksCarouselManager.Instance!.m_stage.Transform, menu.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>());
        var usual = stage.LocalScale.X;
        // Drags over the first three slots and keeps the button down, which changes the scale of
        // the stage.
        for (var slot = 0; slot < 3; slot++)
        {
            DeviceEvents.MouseMove(menu.GetInParents<UiCanvas>()!.ToScreen(slots[slot].Get<UiRect>()!.Centre));
            DeviceEvents.MouseButton(MouseButton.Left, true);
            Step(10);
        }
        // Makes sure the drag did change the scale; otherwise the comparison at the end would
        // prove nothing.
        Assert.NotEqual(usual, stage.LocalScale.X, 0.01f);
        // The mouse button is released only after this, so opening the wardrobe has to end the
        // drag by itself.
        menu.OnButton_Equip();
        DeviceEvents.MouseButton(MouseButton.Left, false);
        Step(10);
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkNavigator);
        Step(60);
        Assert.Equal(usual, stage.LocalScale.X, 0.01f);
    }

    [Fact]
    public void Shark_sinks_back_when_another_menu_opens_over_its_wardrobe()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        var stage = SharksCarouselManager.Instance!.m_stage.Transform;
        // The resting place is read after two frames, once the menu has set up its stage.
        Step(2);
        var usual = stage.LocalPosition;
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkEquip);
        StepSeconds(2);
        Assert.NotEqual(usual, stage.LocalPosition);
        // Leaves without closing the wardrobe panel, so the opening of another menu has to bring
        // the stage back. It would otherwise stay displaced for the next main menu.
        MenuManager.Instance.OpenPrivilegeCard();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        StepSeconds(2);
        Assert.Equal(usual, stage.LocalPosition);
    }

    [Fact]
    public void Second_shark_is_bought_and_chosen()
    {
        Boot();
        // Purchases go through at once, without a confirmation that the test would have to answer.
        BuyingProgress.m_dontAskConfirmBuy = true;
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        var next = Sharks.Unlocks.GetNextBasicSharkType(SharkType.reef);
        var stats = Sharks.GetStats(next);
        var discount = SharkDiscountsManager.Instance.GetSharkDiscountIfExists(next, ignoreTimeExpiration: false);
        var price = BuyingProgress.PriceOf(stats, discount, gems: false);
        menu.OnButton_RightArrow();
        Step(10);
        Sharks.Currency = price;
        // One gem too few, with exactly enough coins, so that each refusal below has one cause.
        Sharks.PremiumCurrency = BuyingProgress.PriceOf(stats, discount, gems: true) - 1;
        menu.m_buy.OnButton_BuyWithCoins();   // only for gems until the first one is grown
        Step(45);
        Assert.True(PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.m_oneButtonGO.Active);   // leads to that one
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnButtonClose();
        Step(10);
        menu.m_buy.OnButton_BuyWithGems();
        DeclineOffer();
        // After both refusals the shark is still locked and the reef shark still the current one.
        Assert.Equal((true, SharkType.reef), (stats.m_progress.playLocked, Sharks.currentShark));

        // Now coins are accepted. The menu has to be told, since the stats were changed behind its
        // back.
        stats.m_progress.buyLocked = false;
        menu.UpdateSharkProgress();
        // One coin short brings the store; the exact price further down succeeds and leaves 0.
        Sharks.Currency = price - 1;
        menu.m_buy.OnButton_BuyWithCoins();
        DeclineOffer();
        Assert.True(stats.m_progress.playLocked);

        Sharks.Currency = price;
        menu.m_buy.OnButton_BuyWithCoins();
        // Buying unlocks the shark but doesn't choose it. The current shark changes when Play is
        // pressed.
        Assert.Equal((false, 0, SharkType.reef), (stats.m_progress.playLocked, Sharks.Currency, Sharks.currentShark));
        Assert.True(menu.m_play.Active);
        Step(60);
        menu.OnButton_Play();
        Assert.Equal(next, Sharks.currentShark);
    }

    [Fact]
    public void Shark_from_the_store_closes_the_wardrobe_of_another_one()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkEquip);
        var pack = (PackLocalStoreProduct)InAppPurchase.Instance.getByAnalyticsName("starterMako")!;
        GameProgress.ApplyReward($"{pack.Goods.Sharks[0]}", 1, null, autoequip: true);
        // The reward alone has unlocked the shark; Welcome then turns the open menu to it and
        // leaves the wardrobe.
        IAPPackSharkCoinGem.Welcome(pack);
        Assert.Equal((SharkType.mako, UIMenu_Main.ESubPanel.SharkNavigator, true), (menu.CurrentShark, menu.mCurrentSubPanel, menu.m_play.Active));
    }

    [Fact]
    public void What_was_looked_through_in_the_wardrobe_is_no_longer_new()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkEquip);
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkNavigator);
        Assert.NotEqual(0, EquipItems.GetItemsNewCount(SharkType.reef));   // only the first things were in view
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkEquip);
        // Visiting every category brings all the items into view, which the first short visit
        // didn't do.
        foreach (var category in ShopManager.m_categoriesOrder) menu.m_sharkEquip.GoTo(category);
        menu.SetSubMenuPanel(UIMenu_Main.ESubPanel.SharkNavigator);
        Assert.Equal(0, EquipItems.GetItemsNewCount(SharkType.reef));
    }

    [Fact]
    public void Row_of_sharks_has_two_ends_and_looking_chooses_none()
    {
        Boot();
        // Unlocks the row and marks each shark as seen in full, so no secret shark is presented
        // and moves the view while the test counts.
        foreach (var stats in SharkStats.basicTypes.Select(Sharks.GetStats))
            (stats.m_progress.playLocked, stats.m_lastVisibility) = (false, SecretSharkVisibility.shark);
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(10);
        Assert.Equal((false, true), (menu.m_btnSharkArrowLeft.ActiveSelf, menu.m_btnSharkArrowRight.ActiveSelf));
        var names = new List<string> { menu.m_sharkProgress.m_sharkName.Text };
        while (menu.m_btnSharkArrowRight.ActiveSelf)
        {
            menu.OnButton_RightArrow();
            names.Add(menu.m_sharkProgress.m_sharkName.Text);
            Step(10);   // a second click in the same moment doesn't count
        }
        // One more press beyond the end must neither move on nor start again from the left.
        menu.OnButton_RightArrow();
        Assert.Equal((true, names[^1], SharkType.reef), (menu.m_btnSharkArrowLeft.ActiveSelf, menu.m_sharkProgress.m_sharkName.Text, Sharks.currentShark));
        // A name that came twice would mean that the row had gone round or stood still.
        Assert.Equal(names.Count, names.Distinct().Count());
        Step(10);
        // Looking through the row left the current shark alone, but opening the wardrobe chooses
        // the one in view.
        menu.OnButton_Equip();
        Assert.NotEqual(SharkType.reef, Sharks.currentShark);
    }

    /// <summary>Enter would start a run there, or buy, for who presses once too often.</summary>
    [Fact]
    public void Arrow_that_ends_the_row_leads_keys_to_the_other_one()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        menu.OnTryScrollToShark(SharkType.mako);
        StepSeconds(1);
        DeviceEvents.Tap(Key.UpArrow);
        Step(10);
        // The view is on mako, with the reef shark as the last one to the left. Enter therefore
        // hides the arrow that holds the selection.
        GUIRoot.Instance.Selected = menu.m_btnSharkArrowLeft;
        Step(10);
        DeviceEvents.Tap(Key.Enter);
        Step(10);
        Assert.Equal((SharkType.reef, menu.m_btnSharkArrowRight), (menu.CurrentShark, GUIRoot.Instance.Selected));
    }

    /// <summary>Whoever is short is offered more.</summary>
    static void DeclineOffer()
    {
        // Waits until the store is open. If none has come, closing it throws, so the helper also
        // checks that the offer was made.
        Step(45);
        PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store>()!.OnButtonClose();
        Step(10);
    }

    /// <summary>By a pack whose payment took long, say. Whoever is about to buy it keeps their coins.</summary>
    [Fact]
    public void Shark_that_comes_another_way_is_no_longer_sold()
    {
        Boot();
        var warnings = new List<string>();
        // Collects warnings during the whole test, since a purchase refused with a warning would
        // otherwise go unnoticed.
        Log.Written += line => { if (line.Level == LogLevel.Warning) warnings.Add(line.Message); };
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        (Sharks.Currency, Sharks.GetStats(SharkType.mako).m_progress.buyLocked) = (0, false);
        menu.OnButton_RightArrow();
        Step(10);
        menu.m_buy.OnButton_BuyWithCoins();
        Step(10);
        // Kept, because the card stays open below the store and is pressed a second time later.
        var card = PopupManager.Instance.GetCurrentPopup<Popup_SharkInfo>()!;
        // There are no coins yet, so this opens the store over the card and leaves the purchase
        // unfinished.
        card.OnButton_BuyWithCoins();
        Step(45);
        // Coins and shark both arrive while the store is open. Closing it must not carry on with
        // the purchase, now that it could be paid.
        Sharks.Currency = 10_000;
        GameProgress.ApplyReward("mako", 1, null, autoequip: true);
        PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store>()!.OnButtonClose();
        Step(10);
        Assert.Equal(10_000, Sharks.Currency);

        card.OnButton_BuyWithCoins();
        Step(10);
        // The old card closes without taking any coins for a shark the player already has.
        Assert.Equal((10_000, 0), (Sharks.Currency, PopupManager.Instance.GetPopupsCount()));
        Assert.Equal((true, false), (menu.m_play.Active, menu.m_buy.Object.Active));
        Assert.Empty(warnings);
    }

    [Fact]
    public void Shark_whose_turn_has_not_come_costs_gems()
    {
        Boot();
        var next = Sharks.GetStats(Sharks.Unlocks.GetNextBasicSharkType(SharkType.reef));
        // Two more than the price, so the remainder shows that exactly the price was taken.
        Sharks.PremiumCurrency = next.priceInGems + 2;
        var answer = false;
        BuyingProgress.Instance.BuyShark(next.sharkType, null, bought => answer = bought, useGemsToBuySpecialShark: false);
        // The purchase was asked for without gems for a special shark, yet it is paid in gems
        // because the shark was still locked for buying. Both locks are open afterwards.
        Assert.Equal((true, 2, false, false), (answer, Sharks.PremiumCurrency, next.m_progress.buyLocked, next.m_progress.playLocked));
    }

    [Fact]
    public void Bar_leads_to_every_shark_by_click()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(10);
        var slots = menu.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>();
        Assert.Equal(26, slots.Count);
        // Starts at the far end, so the first click crosses the whole row and the 40 frames have
        // to be enough for that too.
        foreach (var slot in Enumerable.Reverse(slots))
        {
            slot.Get<Button>()!.Click();
            Step(40);
            Assert.Equal(slot.m_sharkType, SharksCarouselManager.Instance!.ActiveShark);
        }
    }

    /// <summary>Its new form has no place there yet.</summary>
    [Fact]
    public void Bar_can_not_be_dragged_while_a_shark_changes_its_form()
    {
        Boot();
        foreach (var form in new[] { SharkType.tiger, SharkType.tigerEvolved }) Sharks.GetStats(form).m_progress.playLocked = false;
        // After these two changes the bar shows the basic form: its slot is found under tiger
        // below, and evolving leads to tigerEvolved.
        SharkEvolution.Change(SharkType.tiger);
        SharkEvolution.Change(SharkType.tigerEvolved);
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.tiger, isSharkDiscount: false)!;
        Step(60);
        var slots = menu.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>();
        var tiger = slots.FindIndex(static slot => slot.m_sharkType == SharkType.tiger);
        menu.m_evolve.OnButton_Evolve();
        // Presses on the tiger, drags two slots along, comes back and lets go. At three frames a
        // step, all of it happens in 12 frames, while the form is changing.
        foreach (var (slot, down) in ((int, bool)[])[(tiger, true), (tiger + 2, true), (tiger, true), (tiger, false)])
        {
            DeviceEvents.MouseMove(menu.GetInParents<UiCanvas>()!.ToScreen(slots[slot].Get<UiRect>()!.Centre));
            DeviceEvents.MouseButton(MouseButton.Left, down);
            Step(3);
        }
        Step(90);
        // Menu and stage must agree on the new form; a drag that got through could leave them with
        // different sharks.
        Assert.Equal((SharkType.tigerEvolved, SharkType.tigerEvolved), (menu.CurrentShark, SharksCarouselManager.Instance!.ActiveShark));
    }

    [Fact]
    public void Bar_points_to_a_shark_that_can_now_be_bought_until_it_was_seen()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        var marks = menu.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>();
        Assert.DoesNotContain(marks, static slot => slot.m_notification.ActiveSelf);
        // This progress opens mako for buying, and the bar learns of it by the update that
        // follows.
        Sharks.AddToSharkStats(1);
        menu.UpdateSharkProgress();
        Assert.Equal(SharkType.mako, Assert.Single(marks, static slot => slot.m_notification.ActiveSelf).m_sharkType);
        // Going to the shark counts as having seen it, and its mark goes out.
        menu.OnButton_RightArrow();
        StepSeconds(1);
        Assert.DoesNotContain(marks, static slot => slot.m_notification.ActiveSelf);
    }

    [Fact]
    public void Secret_shark_is_presented_once_when_its_turn_comes()
    {
        Boot();
        // A first look while its turn hasn't come records it as a silhouette. The later opening
        // compares with this to find out that something is new.
        MenuManager.Instance.OpenMainMenu(SharkType.megalodon, isSharkDiscount: false);
        Step(60);
        Assert.Equal(SecretSharkVisibility.siluette, Sharks.GetStats(SharkType.megalodon).m_lastVisibility);
        // Owning the great white is what brings the megalodon's turn.
        Sharks.GetStats(SharkType.greatWhite).m_progress.playLocked = false;
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Assert.True(menu.IsMenuTouchBlocked());
        DeviceEvents.Tap(Key.Escape);   // doesn't get in its way
        Step(90);
        Assert.Equal((SharkType.megalodon, SecretSharkVisibility.shark),
            (SharksCarouselManager.Instance!.ActiveShark, Sharks.GetStats(SharkType.megalodon).m_lastVisibility));
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(90);
        // The full shape is now recorded as seen, so this opening stays with the current shark.
        Assert.Equal(SharkType.reef, SharksCarouselManager.Instance.ActiveShark);
    }

    [Fact]
    public void Shark_evolves_and_turns_back_with_its_levels_and_clothes()
    {
        Boot();
        // Each form has stats of its own, so levels and clothes have to be carried over at every
        // change.
        var (plain, evolved) = (Sharks.GetStats(SharkType.hammerhead), Sharks.GetStats(SharkType.hammerheadEvolved));
        (plain.m_progress.playLocked, plain.m_progress.buyLocked) = (false, false);
        (plain.m_progress.sizeLevel, plain.m_progress.speedLevel, plain.m_progress.currentLevelGrowth) = (6, 4, 0.5f);
        Sharks.currentShark = SharkType.hammerhead;
        Sharks.Currency = Sharks.PremiumCurrency = 100_000;
        var inventory = King._Instance._InventoryManager;
        // An accessory tied to no shark, so that both forms can wear it.
        var hat =
            King._Instance._ShopManager.m_shopItems.First(static item => item.itemtype == ItemType.Accessory && item.sharkExclusivityID == SharkType.none).id;
        inventory.AddItemToInventory(hat, 1, autoEquip: false, SharkType.hammerhead);
        inventory.SetEquipped(SharkType.hammerhead, hat, true);

        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(10);
        menu.m_evolve.m_enter.OnButton_Open();   // sold first
        Step(10);
        ((MenuSharkEvo)MenuManager.Instance.GetCurrentMenu!).buyWithGem();
        Step(120);
        // The evolution menu had replaced the main menu, so the old reference is of no more use
        // and the new one is fetched.
        menu = (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;
        Assert.Equal((SharkType.hammerheadEvolved, SharkType.hammerheadEvolved), (SharksCarouselManager.Instance!.ActiveShark, Sharks.currentShark));
        Assert.Equal((6, 4, true), (evolved.m_progress.sizeLevel, evolved.m_progress.speedLevel, inventory.IsEquipped(SharkType.hammerheadEvolved, hat)));
        // Size level 6 with half of its growth means five full levels and half of the sixth, which
        // has index 5, all in the evolved form's own amounts.
        Assert.Equal(evolved.growthPerLevel.Take(5).Sum() + evolved.growthPerLevel[5] / 2, evolved.m_progress.growth, 0.001);

        evolved.m_progress.speedLevel = 10;
        Sharks.Current.RefreshCurrentSharkStats();
        Assert.Equal(evolved.speedMax, Sharks.Current.sharkSpeed, 0.001);   // its last five levels count, too
        menu.m_evolve.OnButton_Evolve();
        // If it counted, it could turn the shark back again and the checks below would find the
        // evolved form.
        menu.m_evolve.OnButton_Evolve();   // nothing more while it turns
        Step(90);
        // Speed level 4 went over unchanged, but level 10 of the evolved form comes back as 5 in
        // the basic one.
        Assert.Equal((SharkType.hammerhead, 5, true), (SharksCarouselManager.Instance.ActiveShark,
            plain.m_progress.speedLevel, inventory.IsEquipped(SharkType.hammerhead, hat)));
        // The evolved form is paid for, yet a new menu must not turn the shark again after the
        // player has turned it back.
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(90);
        Assert.Equal(SharkType.hammerhead, Sharks.currentShark);   // it stays as the player wants it
    }

    /// <summary>Its model is still on the way.</summary>
    [Fact]
    public void Distant_shark_evolves_while_the_view_swims_there()
    {
        Boot();
        foreach (var shark in new[] { SharkType.abysshark, SharkType.abyssharkEvolved }) Sharks.GetStats(shark).m_progress.playLocked = false;
        // Keeps the menu from showing the evolved form of its own accord, so that the change comes
        // from the button below.
        Sharks.GetStats(SharkType.abysshark).ShowEvolved = false;
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(90);
        menu.OnTryScrollToShark(SharkType.abysshark);
        // Pressed in the same frame as the scroll, when the view has hardly left and the change
        // has to wait for the shark.
        menu.m_evolve.OnButton_Evolve();
        Step(150);
        // The block must be lifted as well, or the menu would stay dead after a change begun on
        // the way.
        Assert.Equal((SharkType.abyssharkEvolved, false), (SharksCarouselManager.Instance!.ActiveShark, menu.IsMenuTouchBlocked()));
    }

    [Fact]
    public void Evolved_form_that_was_paid_for_comes_with_the_next_menu()
    {
        Boot();
        // Both forms are unlocked but nobody has evolved the shark by hand, so the menu itself has
        // to go there and show the new form.
        foreach (var shark in new[] { SharkType.tiger, SharkType.tigerEvolved }) Sharks.GetStats(shark).m_progress.playLocked = false;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(90);
        Assert.Equal((SharkType.tigerEvolved, true), (SharksCarouselManager.Instance!.ActiveShark, Sharks.GetStats(SharkType.tiger).IsEvolved));

        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        menu.OnTryScrollToShark(SharkType.tiger);   // whoever asks for the basic form means this one
        Step(60);
        Assert.Equal((SharkType.tigerEvolved, true), (SharksCarouselManager.Instance.ActiveShark, menu.m_evolve.Object.ActiveSelf));
    }

    [Fact]
    public void Unknown_current_shark_becomes_the_reef_shark()
    {
        Boot();
        Sharks.currentShark = SharkType.none;
        // Announced before the menu opens, because the menu reports the error while it looks for
        // its shark.
        ExpectError("Reef shark is set as default");
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(10);
        Assert.Equal(SharkType.reef, SharksCarouselManager.Instance!.ActiveShark);
    }

    /// <summary>The second ten levels fill the same slots again.</summary>
    [Theory]
    [InlineData(SharkType.reef, 3, 3, "bar")]
    [InlineData(SharkType.reef, 10, 10, "")]
    [InlineData(SharkType.tigerEvolved, 9, 9, "bar")]
    [InlineData(SharkType.tigerEvolved, 10, 0, "bar_evolved")]
    [InlineData(SharkType.tigerEvolved, 13, 3, "bar_evolved")]
    [InlineData(SharkType.tigerEvolved, 20, 10, "")]
    public void Slots_count_the_levels(SharkType shark, int level, int lit, string bar)
    {
        Boot();
        var growth = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!.m_sharkProgress.m_growth;
        // Level and progress are given directly, so the display is tested apart from the saved
        // levels.
        growth.Show(Sharks.GetStats(shark), level, 0.5f);
        // Level 13 of an evolved shark lights 3 slots and shows the second bar. At 20 all 10 are
        // lit, and the label for the highest level takes the bar's place, as it does at 10 for the
        // reef shark.
        Assert.Equal((lit, bar != "", bar == ""), (growth.m_levelSlots.Count(static slot => slot.Object.ActiveSelf),
            growth.m_levelBar.Object.ActiveSelf, growth.m_maxLvlLabel.ActiveSelf));
        if (bar != "") Assert.Same(Content.Load<Sprite>($"ui/frames/{bar}"), growth.m_levelBarImg.Sprite);
    }

    /// <summary>An offer for another shark does it.</summary>
    [Fact]
    public void Keys_go_on_when_the_menu_opens_anew()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(75);
        DeviceEvents.Tap(Key.RightArrow);
        Step(5);
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        // Tapped in the same frame in which the new menu opened, when the selection may still be
        // in the old one.
        DeviceEvents.Tap(Key.DownArrow);
        Step(75);
        DeviceEvents.Tap(Key.RightArrow);
        Step(5);
        // The selection has to lie in the new menu; one left in the old menu would have gone with
        // it and keys would do nothing.
        Assert.True(UiInput.Current!.Selected is var selected && selected && selected.IsBelow(menu.Object));
    }

    /// <summary>A shark may be presented while a popup has come up already.</summary>
    [Fact]
    public void Keys_stay_with_the_popup()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(75);
        DeviceEvents.Tap(Key.RightArrow);
        Step(5);
        Assert.Equal(menu.m_play, UiInput.Current!.Selected);
        PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options);
        Step(45);
        // Scrolling changes the menu's buttons below the popup, which tempts the menu to take the
        // selection.
        menu.OnTryScrollToShark(SharkType.mako);   // has no Play
        Step(45);
        // No selection at all is accepted too; what matters is that it isn't in the covered menu.
        Assert.False(UiInput.Current.Selected?.IsBelow(menu.Object) ?? false);
        PopupManager.Instance.GetCurrentPopup<Popup_Options>()!.OnButtonClose();
        Step(45);
        // Play held the selection before the popup but is hidden for mako, so the selection can't
        // simply return to it.
        Assert.Equal(menu.m_btnSharkArrowLeft, UiInput.Current.Selected);   // only gems buy it
    }

    [Fact]
    public void Daily_reward_is_there_after_a_whole_cycle_and_counts_down()
    {
        Boot();
        var now = new DateTime(2030, 1, 7, 12, 0, 0, DateTimeKind.Utc);
        Step(10);   // the server has told its dates
        // The function reads the variable anew each time, so assigning to now below moves the
        // clock of the running game.
        Clock.DeviceUtc = () => now;
        SettingConfigManager.Instance.dailyrewardstart = 0;   // no end is known
        // One day more than a whole cycle, collected today, so the button must still be there and
        // count down to the next reward.
        GameProgress.BizLogic.Past.DailyRewardTotalConsecutiveDays = DailyRewardManager.Instance.GetTotalDays() + 1;
        GameProgress.BizLogic.Past.m_dailyRewardLastCollected = Clock.ServerNow.Date;
        var daily = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!.GetInChildren<DailyRewardButton>()!;
        Step(5);
        var (shown, before) = (daily.m_button.Active, daily.m_dailyTimerLabel.Text);
        // One minute is enough to change the label, which shows that it counts and isn't set just
        // once.
        now = now.AddMinutes(1);
        Step(2);
        Assert.True(shown && before != daily.m_dailyTimerLabel.Text);
        // A day later the reward can be collected, and the alert comes up.
        now = now.AddDays(1);
        Step(2);
        Assert.True(daily.m_button.Active && daily.m_alert.Active);
    }

    /// <summary>The daily reward hides its button when its time is over, and that may be where the popup gives the keys back to.</summary>
    [Fact]
    public void Keys_go_on_when_their_button_has_gone()
    {
        Boot();
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!;
        Step(75);
        DeviceEvents.Tap(Key.RightArrow);
        Step(5);
        var daily = menu.GetInChildren<DailyRewardButton>()!;
        UiInput.Current!.Selected = daily.m_button;
        Step(2);
        // Moves the start beyond any date the game reaches, and the raised event makes the button
        // look again and hide.
        SettingConfigManager.Instance.dailyrewardstart = int.MaxValue;
        DailyRewardManager.Instance.RaiseOpenTime();
        Step(5);
        Assert.False(daily.m_button.Active);
        Assert.Equal(menu.m_play, UiInput.Current.Selected);

        // Here the button is already hidden when it gets the selection, a different case from
        // hiding while selected, and keys must end up at Play again.
        GUIRoot.Instance.Selected = daily.m_button;   // as a popup does that was opened from there
        Step(5);
        Assert.Equal(menu.m_play, UiInput.Current.Selected);
    }
}
