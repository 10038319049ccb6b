/*
 * Plays purchases, card gifts, prizes for what was paid in a month and festival reports through
 * menus and popups, and compares coins, gems, locks and buttons with what they should be. A test
 * begins with a boot, mostly at a fixed time through StartAt, then opens a view, clicks, and steps
 * the engine so that answers can arrive. RestartAt boots again at another time to see what was
 * kept. The moods of LocalServer and TestStore decide how a request or a purchase goes, so they
 * have to be set before the click that they are meant for. Balances are read just before the step
 * under test, and the expected sums are differences from them.
 */
namespace Brinefang.Tests;

/// <summary>Cards, prizes for what was paid, the first purchase and the festival: each brings its things once.</summary>
public sealed class PackTests : RestartTest
{
    /// <summary>
    /// The clock is set before booting, so that whatever reads the time on the way up sees the day
    /// of the test. It returns only once the server's time and the start of the recharge period are
    /// known, because the offers depend on dates.
    /// </summary>
    void StartAt(DateTime time)
    {
        SetTime(time);
        Boot();
        StepUntil(static () => ServerTimeManager.Instance.isReady && RixManager.Instance.rechargeStartTime > 0);
        Counters.m_GameLoopCount = 5;
    }

    /// <summary>
    /// Objects fetched before this call belong to the run that was reset. Tests get menus, items
    /// and managers anew afterwards and keep only plain values such as balances.
    /// </summary>
    void RestartAt(DateTime time)
    {
        Engine.Reset();
        SwitchOn();
        StartAt(time);
    }

    /// <summary>
    /// The cast throws if another menu is on top after the steps, so a menu that fails to open ends
    /// the test here and not at a later assertion.
    /// </summary>
    static T Open<T>(Action open) where T : UIMenu
    {
        open();
        Step(120);
        return (T)MenuManager.Instance.GetCurrentMenu!;
    }

    /// <summary>
    /// Expects the buy button to have been pressed already. The first steps let the question come
    /// up; without it the line after them throws. The tip that follows a purchase is optional, and
    /// it is removed because it would lie over what the test does next.
    /// </summary>
    static void AcceptPurchase()
    {
        Step(40);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        Step(60);
        // The var pattern matches null too; it is the second half, the object's own conversion to
        // bool, that tells whether there is a tip to destroy.
        if (GUIRoot.Instance.topLayerChild() is var tip && tip) EngineObject.DestroyNow(tip);
    }

    static void CloseTip()
    {
        Step(40);
        if (GUIRoot.Instance.topLayerChild() is var tip && tip) EngineObject.DestroyNow(tip);
    }

    [Fact]
    public void A_card_pays_once_a_day_until_its_days_are_over()
    {
        var day = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        StartAt(day);
        var card = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly;
        // Read before the purchase, so the later sum of 75 holds both payments: 60 for buying the
        // card and 15 for the first claim.
        var gems = Currency.gems;
        card.OnButton_Buy();
        AcceptPurchase();
        Assert.Equal(gems + 60, Currency.gems);
        var coins = Currency.coins;
        card.OnButton_Claim();
        CloseTip();
        // The second claim on the same day must add nothing: coins stay at 1500 more and gems at
        // 75 more.
        card.OnButton_Claim();
        CloseTip();
        Assert.Equal((coins + 1500, gems + 75), (Currency.coins, Currency.gems));
        RestartAt(day.AddDays(1));
        // The day's claim has used one of seven days, so 6 are left on the next morning. If the
        // view is missing the comparison gets 0 and fails.
        Assert.Equal(6, Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly is var again && again
            ? CardManager.Instance.cardWeekly.remainingDays : 0);
        Assert.True(CardManager.Instance.cardWeekly.canClaim);
        Assert.False(CardManager.Instance.cardMonthly.hasCard);
    }

    /// <summary>The server has heard both, and its answers got lost.</summary>
    [Fact]
    public void A_card_and_its_reward_come_once_whatever_happens_to_the_answers()
    {
        AllowErrors();
        var day = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        StartAt(day);
        var card = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly;
        card.OnButton_Buy();
        Step(40);
        // Set between the click and the acceptance, so that the question still comes up as usual
        // and just the purchase itself loses its answer.
        LocalServer.Mood = StandInMood.Half;
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        Step(60);
        RestartAt(day);
        _ = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard);
        var (cards, coins) = (CardManager.Instance.cardWeekly, Currency.coins);
        // Seven days and a claim still open: the purchase was found again after the restart, and
        // nothing of it has been used up.
        Assert.Equal((true, 7), (cards.canClaim, cards.remainingDays));
        LocalServer.Mood = StandInMood.Half;
        cards.requestClaim(static _ => { });
        Step(60);
        // The server has booked the claim, but coins are not added before its answer can be read.
        Assert.Equal(coins, Currency.coins);
        RestartAt(day.AddDays(1));
        // No claim is clicked here. Opening the menu has to bring the reward that got lost, and
        // the second visit shows that it doesn't bring it again: 1500 coins, not 3000.
        for (var visit = 0; visit < 2; visit++) _ = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard);
        Assert.Equal((coins + 1500, 6), (Currency.coins, CardManager.Instance.cardWeekly.remainingDays));
    }

    [Fact]
    public void Who_cannot_take_a_cards_gift_can_try_again_or_give_up()
    {
        StartAt(new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        var card = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly;
        card.OnButton_Buy();
        AcceptPurchase();
        // Stays in force to the end, so the second try fails like the first and there is a second
        // question to cancel.
        LocalServer.Mood = StandInMood.Refuses;
        card.OnButton_Claim();
        // The order matters: accepting tries again and leads to another question, while cancelling
        // ends the matter. The other way round there would be no popup left for the second answer.
        foreach (var answer in (Action<Popup_Message>[])[static one => one.OnAcceptClicked(), static one => one.OnCancelClicked()])
        {
            Step(40);
            answer(PopupManager.Instance.GetCurrentPopup<Popup_Message>()!);
        }
        Step(40);
        Assert.Equal((0, MenuManager.EMenuType.Main), (PopupManager.Instance.GetPopupsCount(), MenuManager.Instance.CurrentMenuType));
    }

    /// <summary>The server didn't hear of the purchase, or has paid, and its answer got lost.</summary>
    [Theory]
    [InlineData(StandInMood.Refuses, StandInMood.Well), InlineData(StandInMood.Well, StandInMood.Half)]
    public void A_second_try_brings_a_cards_gift(StandInMood whenBought, StandInMood whenTaken)
    {
        AllowErrors();
        StartAt(new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        var card = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly;
        card.OnButton_Buy();
        Step(40);
        LocalServer.Mood = whenBought;
        AcceptPurchase();
        var coins = Currency.coins;
        LocalServer.Mood = whenTaken;
        card.OnButton_Claim();
        // Set back right after the click, before any step: the request has gone out under the
        // earlier mood, and the second try finds a server that answers.
        LocalServer.Mood = StandInMood.Well;
        Step(40);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        Step(40);
        // One gift in both rows: 1500 coins, and one of the seven days used, which leaves 6 on the
        // day of the purchase itself.
        Assert.Equal((coins + 1500, 6, false), (Currency.coins, CardManager.Instance.cardWeekly.remainingDays, PopupManager.Instance.IsPopupOpen));
    }

    /// <summary>Their views are still open then, and would sell them once more.</summary>
    [Fact]
    public void A_card_and_the_first_purchase_can_be_approved_later()
    {
        StartAt(new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        // The purchase is accepted, but the store decides later. Until then nothing is owned, so
        // the button for buying has to stay.
        TestStore.Mood = StandInMood.Pending;
        var card = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly;
        card.OnButton_Buy();
        AcceptPurchase();
        Assert.True(card.m_buy.ActiveSelf);
        StepSeconds(20);
        // The view is neither closed nor reopened between the two checks; it has to swap its
        // buttons by itself when the approval comes.
        Assert.Equal((false, true), (card.m_buy.ActiveSelf, card.m_claim.ActiveSelf));
        var coins = Currency.coins;
        card.OnButton_Claim();
        CloseTip();
        Assert.Equal(coins + 1500, Currency.coins);
        // This popup type opens FirstchargeUIView, the offer for the first purchase.
        PopupManager.Instance.Regional.DunmoreOpenPopup(PopupManager.EPopupType.DoubleEleven);
        Step(40);
        Scenes.FindByType<FirstchargeUIView>()!.onChargeBtnClick();
        AcceptPurchase();
        Assert.True(Scenes.FindByType<FirstchargeUIView>()!.m_buy.Interactable);
        StepSeconds(20);
        // Approval closes the offer from outside, without another click. Left open, it could be
        // bought a second time.
        Assert.Null(Scenes.FindByType<FirstchargeUIView>());
    }

    /// <summary>It is among the first things that one can buy for coins.</summary>
    [Theory]
    [InlineData(0, 0), InlineData(1, 650)]
    public void The_first_purchase_pays_back_the_baby_of_who_has_it(int babies, int back)
    {
        StartAt(new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        // The baby has to be there before the offer opens, because the text about the money back
        // is checked on the open view.
        if (babies > 0) King._Instance._InventoryManager.AddItemToInventory("Baby Mako", babies, autoEquip: false, SharkType.none);
        var coins = Currency.coins;
        PopupManager.Instance.Regional.DunmoreOpenPopup(PopupManager.EPopupType.DoubleEleven);
        Step(40);
        var offer = Scenes.FindByType<FirstchargeUIView>()!;
        // With a baby the text must name 650. Without one it is searched for "0", so it may not
        // contain that digit at all.
        Assert.Equal(back > 0, offer.m_conversion.Text.Contains($"{back}"));
        offer.onChargeBtnClick();
        AcceptPurchase();
        // The pack itself brings 6000 coins, so the two rows expect 6000 and 6650.
        Assert.Equal(coins + 6000 + back, Currency.coins);
    }

    [Fact]
    public void A_paid_card_outlives_a_damaged_file()
    {
        AllowErrors();
        var day = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        StartAt(day);
        Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_weekly.OnButton_Buy();
        AcceptPurchase();
        // A lone brace is not valid JSON, so the file can't be read at the next start. It is
        // written after the purchase, when the card is already booked.
        File.WriteAllText(Path.Combine(Folder, "server", "PrivilegeCards.json"), "{");
        RestartAt(day);
        _ = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard);
        Assert.Equal((true, 7), (CardManager.Instance.cardWeekly.hasCard, CardManager.Instance.cardWeekly.remainingDays));
    }

    /// <summary>They go by these numbers at the partner's till.</summary>
    [Fact]
    public void No_two_products_share_a_number()
    {
        Boot();
        // Products without these settings are left out. The two numbers are compared separately,
        // so a clash in one of them is enough to fail.
        var numbers = InAppPurchase.Instance.Products.OfType<IVessickProduct>().Select(static product => product.VessickSettings).ToArray();
        Assert.Equal(numbers.Length, numbers.DistinctBy(static one => one.propID).Count());
        Assert.Equal(numbers.Length, numbers.DistinctBy(static one => one.packageId).Count());
    }

    [Fact]
    public void A_contest_sells_its_crown_only_as_long_as_it_lasts()
    {
        StartAt(new(2027, 1, 5, 12, 0, 0, DateTimeKind.Utc));
        var shop = King._Instance._ShopManager;
        var crown = shop.GetItemFromName("Crown")!;
        var menu = Open<UIMenu_Main>(static () => MenuManager.Instance.OpenMainMenu(SharkType.reef, isSharkDiscount: false));
        menu.OnButton_Equip();
        Step(60);
        // The seller depends on the date: while the contest lasts the crown belongs to the event
        // packs, and three days later it has none.
        Assert.IsType<EventPacks>(Seller.Of(crown));
        PressCrown();
        Scenes.FindByType<RixPopupPackShopItem>()!.onBuyClick();
        AcceptPurchase();
        Assert.True(crown.IsPurchased());
        PressCrown();
        Assert.Equal((true, null), (PopupManager.Instance.IsPopupOpen, Scenes.FindByType<RixPopupPackShopItem>()));   // tells what it does
        // The contest is over by now. The crown must stay bought and remain among the items that
        // can be equipped, although nobody sells it any more.
        RestartAt(new(2027, 1, 8, 12, 0, 0, DateTimeKind.Utc));
        Step(60);
        crown = King._Instance._ShopManager.GetItemFromName("Crown")!;
        Assert.Equal((null, true, true), (Seller.Of(crown), crown.IsPurchased(), EquipItems.ShopItemCanBePopuplated(crown, SharkType.reef)));

        // Uses the menu from before the restart, so it can be called only until then. First throws
        // if no tile holds the crown after the scrolling.
        void PressCrown()
        {
            menu.m_sharkEquip.m_strip.ScrollTo(crown);
            Step(60);
            menu.m_sharkEquip.m_strip.Tiles.First(tile => tile.m_shopItem == crown).OnButton_ShowInfo();
            Step(120);
        }
    }

    [Fact]
    public void A_pack_with_a_shark_closes_the_store_and_shows_the_shark()
    {
        StartAt(new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        MenuManager.Instance.OpenMainMenu(SharkType.reef, isSharkDiscount: false);
        Step(60);
        PopupManager.Instance.Store.OpenIAPStore(PopupManager.EIAPTab.Coins, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(120);
        var starter = Scenes.FindByType<IAPPackStarterItem>()!;
        // The handler is called directly below and would run for a locked button too, so the
        // button's state needs a check of its own.
        Assert.True(starter.Get<Button>()!.Interactable);
        starter.onBuyClick();
        AcceptPurchase();
        // The menu was opened with the reef shark. Seeing the mako now means that the purchase
        // changed the selection, closed the store and unlocked the shark.
        Assert.Equal((false, SharkType.mako, false),
            (PopupManager.Instance.IsPopupOpen, ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).CurrentShark,
                King._Instance._SharkStats.GetStats(SharkType.mako).m_progress.playLocked));
    }

    [Fact]
    public void A_gift_box_leaves_the_wardrobe_once_it_is_paid()
    {
        StartAt(new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        var box = King._Instance._ShopManager.GetItemFromName("GIFT_BOX_20")!;
        var (shop, sold, coins, gems) = (Seller.Of(box)!, 0, Currency.coins, Currency.gems);
        Assert.True(shop.IsOnOffer(box));
        // The callback is counted rather than just noted, so that a second call for one sale would
        // show up as 2.
        shop.Open(box, () => sold++);
        Step(120);
        Scenes.FindByType<IAPPackCoinGem>()!.onBuyClick();
        AcceptPurchase();
        Assert.Equal((1, coins + 15_000, gems + 150, false), (sold, Currency.coins, Currency.gems, shop.IsOnOffer(box)));
        shop.Open(box, () => sold++);   // the store was late, and the wardrobe shows it still
        Step(60);
        // For a box that is already paid, Open calls back without showing a popup. The callback
        // therefore means that the box is owned, not that money has just been taken.
        Assert.Equal((2, false), (sold, PopupManager.Instance.IsPopupOpen));
    }

    /// <summary>The player has stopped waiting, and the offer is still open.</summary>
    [Fact]
    public void An_offer_closes_when_the_store_has_sold_it_at_last()
    {
        StartAt(new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        var coins = Currency.coins;
        // The store answers so late that the player can close the waiting popup first. Its sale
        // arrives between the two waits of 16 seconds.
        TestStore.Mood = StandInMood.Slow;
        var sold = 0;
        var box = King._Instance._ShopManager.GetItemFromName("GIFT_BOX_20")!;
        Seller.Of(box)!.Open(box, () => sold++);
        Step(120);
        Scenes.FindByType<IAPPackCoinGem>()!.onBuyClick();
        Step(40);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        StepSeconds(16);
        PopupManager.Instance.GetCurrentPopup<Popup_IAP_InProgress>()!.OnButtonClose();
        Step(60);
        // Closing the waiting popup doesn't cancel the purchase: nothing is sold or paid yet, and
        // the popup still open is the offer.
        Assert.Equal((0, true, coins), (sold, PopupManager.Instance.IsPopupOpen, Currency.coins));
        StepSeconds(16);
        // The late sale has to do all that a quick one does: call back once, close the offer and
        // pay the coins.
        Assert.Equal((1, false, coins + 15_000), (sold, PopupManager.Instance.IsPopupOpen, Currency.coins));
    }

    [Fact]
    public void What_was_paid_in_a_month_brings_each_prize_once()
    {
        StartAt(new(2030, 5, 10, 12, 0, 0, DateTimeKind.Utc));
        var card = Open<RixMenu_MonthlyCard>(MenuManager.Instance.OpenPrivilegeCard).m_monthly;
        card.OnButton_Buy();
        AcceptPurchase();   // 30 yuan
        var menu = Open<Menu_RechargePackage>(MenuManager.Instance.OpenRechargePackage);
        var steps = menu.GetAllInChildren<RixRechargePackageItem>();
        // The 30 yuan reach the first three of the six steps; the others wait for more.
        Assert.Equal([true, true, true, false, false, false], steps.Select(static step => step.m_canRecv.ActiveSelf));
        Assert.Equal([true, false, false, true, false, false], steps.Select(static step => step.m_item.m_imageItem.Enabled));   // gems have no model
        var gems = Currency.gems;
        steps[0].OnRecvButtonClick();
        // The second click comes before any step, so the button may not have been redrawn yet. The
        // claim itself has to refuse it, and 20 gems are paid, not 40.
        steps[0].OnRecvButtonClick();
        Assert.Equal(gems + 20, Currency.gems);
        Step(45);
        DeviceEvents.Tap(Key.Escape);   // takes the prize in large away, not the menu below
        Step(20);
        Assert.Equal((null, menu), (Scenes.FindByType<Popup_RixGetRechargeReward>(), MenuManager.Instance.GetCurrentMenu));
        RestartAt(new(2030, 6, 1, 12, 0, 0, DateTimeKind.Utc));
        Open<UIMenu_Main>(static () => MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false));
        Assert.False(IAPRechargeRewards_CN.Steps[0].isClaimed);   // its button asks for this month's
        steps = Open<Menu_RechargePackage>(MenuManager.Instance.OpenRechargePackage).GetAllInChildren<RixRechargePackageItem>();
        // In June nothing has been paid and nothing taken, so no step may show either mark, though
        // May had both.
        Assert.DoesNotContain(steps, static step => step.m_canRecv.ActiveSelf || step.m_hasRecv.ActiveSelf);
        RestartAt(new(2030, 5, 10, 13, 0, 0, DateTimeKind.Utc));   // the clock was ahead
        steps = Open<Menu_RechargePackage>(MenuManager.Instance.OpenRechargePackage).GetAllInChildren<RixRechargePackageItem>();
        // Back in May, the first prize is still marked as taken in spite of the visit to June. The
        // second and third could be taken but never were.
        Assert.Equal([true, false, false], steps.Take(3).Select(static step => step.m_hasRecv.ActiveSelf));
    }

    [Fact]
    public void Who_comes_back_from_the_store_finds_the_prize_for_what_was_paid()
    {
        StartAt(new(2030, 5, 10, 12, 0, 0, DateTimeKind.Utc));
        var menu = Open<Menu_RechargePackage>(MenuManager.Instance.OpenRechargePackage);
        menu.OnRechargeButtonClick();
        Step(60);
        var store = Scenes.FindByType<Popup_IAP_Store>()!;
        // Takes the first gem pack that has an amount, as other views in the list may have none.
        store.OnButton_IAPClicked(store.m_gems.GetAllInChildren<UIIAPInfoView>().First(static pack => pack.Amount > 0));
        AcceptPurchase();
        store.OnButtonClose();
        Step(60);
        // The same menu object as before the purchase: it must bring its steps up to date when the
        // store closes, without being opened again.
        Assert.True(menu.GetInChildren<RixRechargePackageItem>()!.m_canRecv.ActiveSelf);
    }

    /// <summary>Who looks for the first time then would pay for nothing.</summary>
    [Theory]
    [InlineData(28, true), InlineData(29, false)]
    public void The_great_prize_is_promised_as_long_as_purchases_count(int day, bool promised)
    {
        StartAt(new(2030, 5, day, 12, 0, 0, DateTimeKind.Utc));
        var menu = Open<Menu_RechargePackage>(MenuManager.Instance.OpenRechargePackage);
        Assert.Equal((promised, promised), (menu.m_imageRecharge.ActiveSelf, menu.m_prizeText.Text.Contains("198")));
    }

    /// <summary>The clock jumps between them. Older saves remember one month, in either of two ways.</summary>
    [Theory]
    [InlineData(1), InlineData(203005)]
    public void A_prize_is_taken_once_in_each_month_that_was_paid_for(int inOlderSave)
    {
        StartAt(new(2030, 5, 10, 12, 0, 0, DateTimeKind.Utc));
        RixTool.setUserDataByKey("rix.recharge.ID", 203005);
        // Both forms say that the prize of May 2030 is taken. The value 1 names no month, which
        // then has to come from the key set above; 203005 holds year and month itself.
        RixTool.setUserDataByKey(UserDataKey.rechargeClaimedKey(IAPRechargeRewards_CN.Steps[0].m_rewardsID), inOlderSave);
        BrinAPI.savePlayerData();
        // June is new and gets claimed, and May must still be known from the older save. July is
        // claimed next, and then all three must be remembered together. Keeping just the latest
        // month would fail at the second visit to May or June.
        foreach (var (month, isClaimed) in ((int, bool)[])[(6, false), (5, true), (7, false), (6, true), (5, true), (7, true)])
        {
            RestartAt(new(2030, month, 10, 12, 0, 0, DateTimeKind.Utc));
            var step = IAPRechargeRewards_CN.Steps[0];
            Assert.Equal(isClaimed, step.isClaimed);
            if (isClaimed) continue;
            step.claim();
            Assert.True(step.isClaimed);
            // Each round starts with a reset, so a claim that isn't saved here would be gone when
            // its month comes up again.
            BrinAPI.savePlayerData();
        }
    }

    /// <summary>The tiger was there already: it turns into gems. Each prize is shown by itself, over a menu without models.</summary>
    [Fact]
    public void An_evolved_prize_brings_its_plain_form_too()
    {
        StartAt(new(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc));
        var asset = RixApp.Instance.rixIAPRechargeReward;
        // The asset is shared through the app's instance, so the list is kept here and put back in
        // the finally block even if an assertion fails.
        var authored = asset.m_iapRechargeRewardsList;
        asset.m_iapRechargeRewardsList = [Prize("a", SharkType.tiger), Prize("b", SharkType.tigerEvolved)];
        try
        {
            var catalogue = King._Instance._SharkStats;
            catalogue.GetStats(SharkType.tiger).m_progress.playLocked = false;
            var steps = Open<Menu_RechargePackage>(MenuManager.Instance.OpenRechargePackage).GetAllInChildren<RixRechargePackageItem>();
            Assert.Equal([false, false], steps.Select(static step => step.m_item.m_imageItem.Enabled));
            var gems = Currency.gems;
            steps[1].OnRecvButtonClick();
            // The evolved form is unlocked, and so would the plain tiger be; as it was there
            // already, its 7 gems are paid instead.
            Assert.Equal((gems + 7, false), (Currency.gems, catalogue.GetStats(SharkType.tigerEvolved).m_progress.playLocked));
            // Looks up the popup on top at each call, because after a click another one may be
            // lying there.
            Popup_RixGetRechargeReward Shown() => GUIRoot.Instance.topLayerChild()!.Get<Popup_RixGetRechargeReward>()!;
            Shown().OnImageClosedClick();
            Assert.False(Shown().conversionObj.Active);   // still growing
            Step(60);
            // While a prize is shown in large, the menu below uses pictures in place of its
            // models; before, both pictures were off.
            Assert.Equal([true, true], steps.Select(static step => step.m_item.m_imageItem.Enabled));
            // Now that the prize has its full size, the same click counts and leads on to the
            // plain tiger, the one with a conversion to show.
            Shown().OnImageClosedClick();
            Step(60);
            Assert.True(Shown().conversionObj.Active);
            Shown().OnBack();
            Step(60);
            Assert.Null(GUIRoot.Instance.topLayerChild());
            // Only the second step was clicked. The first prize came along with it, so it must
            // count as taken too.
            Assert.Equal([true, true], steps.Select(static step => step.m_hasRecv.ActiveSelf));
        }
        finally { asset.m_iapRechargeRewardsList = authored; }

        // Names no sum to pay, and the test takes the prize without having bought anything.
        static IAPRechargeRewards_CN.RechargeRewardInfo Prize(string id, SharkType shark) => new()
        {
            m_rewardsID = id,
            m_itemKey = $"{shark}",
            m_itemType = IAPRechargeRewards_CN.RechargeItemType.SharkType,
            m_conversionKey = GameProgress.Gems,
            m_conversionCount = 7,
        };
    }

    [Fact]
    public void Duels_of_the_summer_count_for_week_and_month()
    {
        StartAt(new(2030, 7, 10, 12, 0, 0, DateTimeKind.Utc));
        var festival = SummerCelebrationUIManager.Instance;
        festival.init();
        StepUntil(() => festival.activityisOpen);
        for (var i = 0; i < 3; i++) festival.reportedData(ReportedSummerCelebrationType.PVP, 1);
        festival.reportedData(ReportedSummerCelebrationType.ExpendGold, 100);
        // Eleven seconds on, the collected reports are due to be sent. Calling init after that
        // fetches the server's counts.
        SetTime(new(2030, 7, 10, 12, 0, 11, DateTimeKind.Utc));
        Step(5);
        festival.init();
        StepUntil(() => festival.activityisOpen);
        Assert.Equal((3, 3), (festival.getActivityPro(festival.nowWeekData!.id), festival.getActivityPro(festival.nowMonthData!.id)));
        var coins = Currency.coins;
        PopupManager.Instance.Regional.DunmoreOpenPopup(PopupManager.EPopupType.SummerCelebration);
        Step(25);
        DeviceEvents.Tap(Key.Enter);   // keys begin at what can be taken
        Step(5);
        Assert.False(festival.upDateRewardsState(SummerCelebrationTaskType.Week, 0));
        Assert.False(festival.upDateRewardsState(SummerCelebrationTaskType.Month, 0));
        Assert.Equal(coins + 200, Currency.coins);
    }

    [Fact]
    public void A_duel_of_Sunday_night_counts_for_the_month()
    {
        // A Sunday, five seconds before midnight. The report goes out eleven seconds later, at
        // 00:00:06 on Monday, when the next week has begun but July goes on.
        var night = new DateTime(2030, 7, 14, 23, 59, 55, DateTimeKind.Utc);
        StartAt(night);
        var festival = SummerCelebrationUIManager.Instance;
        festival.init();
        StepUntil(() => festival.activityisOpen);
        festival.reportedData(ReportedSummerCelebrationType.PVP, 1);
        SetTime(night.AddSeconds(11));
        Step(5);
        festival.init();
        StepUntil(() => festival.activityisOpen);
        // The new week starts at 0, while the month still gets the duel.
        Assert.Equal((0, 1), (festival.getActivityPro(festival.nowWeekData!.id), festival.getActivityPro(festival.nowMonthData!.id)));
    }

    /// <summary>Nobody can read the server's answer, or a file can't be written.</summary>
    [Theory]
    [InlineData(StandInMood.Half, "other"), InlineData(StandInMood.Well, "Festival.json"), InlineData(StandInMood.Well, "Festival.json.copy")]
    public void A_duel_of_the_summer_counts_once_though_its_report_went_wrong(StandInMood mood, string blocked)
    {
        AllowErrors();
        var time = new DateTime(2030, 7, 10, 12, 0, 0, DateTimeKind.Utc);
        StartAt(time);
        var festival = SummerCelebrationUIManager.Instance;
        festival.init();
        StepUntil(() => festival.activityisOpen);
        festival.reportedData(ReportedSummerCelebrationType.PVP, 1);
        LocalServer.Mood = mood;
        // A folder with this name keeps a file of the same name from being written. In the first
        // row the name "other.new" gets in nobody's way, as there the mood does the harm.
        var block = Directory.CreateDirectory(Path.Combine(Folder, "server", blocked + ".new"));
        SetTime(time.AddSeconds(11));
        Step(5);
        LocalServer.Mood = StandInMood.Well;
        // This Delete throws if the folder isn't empty. It has to go before the next report is
        // due, so that the second try can succeed.
        block.Delete();
        SetTime(time.AddSeconds(22));
        Step(5);
        festival.init();
        StepUntil(() => festival.activityisOpen);
        // A lost report would give 0 and one counted at both tries would give 2.
        Assert.Equal(1, festival.getActivityPro(festival.nowWeekData!.id));
    }

    [Fact]
    public void A_duel_of_the_summer_counts_once_though_the_program_died_after_its_report()
    {
        var time = new DateTime(2030, 7, 10, 12, 0, 0, DateTimeKind.Utc);
        StartAt(time);
        Open().reportedData(ReportedSummerCelebrationType.PVP, 1);
        // Saved after the duel but before its report is sent. What is on disk still holds the
        // report as unsent, and the next run sends it a second time.
        King.SaveGame(uploadToCloudNOW: false);
        SetTime(time.AddSeconds(11));
        Step(5);
        Engine.Reset();
        SwitchOn();
        StartAt(time.AddSeconds(22));
        // The first call and the steps let the old report go out again; only the second call reads
        // the counts that result from it.
        Open();
        Step(5);
        var festival = Open();
        Assert.Equal(1, festival.getActivityPro(festival.nowWeekData!.id));

        static SummerCelebrationUIManager Open()
        {
            var festival = SummerCelebrationUIManager.Instance;
            festival.init();
            StepUntil(() => festival.activityisOpen);
            return festival;
        }
    }

    /// <summary>
    /// On the full hour the text stops at the hour; otherwise minutes and seconds follow.
    /// </summary>
    [Theory]
    [InlineData("2030-08-15 20:00:00", "(8月15日20时结束)")]
    [InlineData("2030-08-15 20:30:15", "(8月15日20时30分15秒结束)")]
    public void The_end_of_the_festival_is_told(string time, string expected) =>
        Assert.Equal(expected, SummerCelebrationUIManager.outTime(SummerCelebrationUIManager.TimeOf(time)));
}
