/*
 * Plays through the popups for shop, gem store, daily reward and shark upgrades, by calling their
 * button handlers or by feeding in keys and mouse events. Each test boots the game itself, because
 * the shortcuts for stats and popups read the running instances. After an action, Step lets frames
 * go by before the next popup or balance is looked at. Several tests hand a popup a callback that
 * stores its close action, and start that variable at another value than the expected one, so that
 * a callback that did not run makes them fail.
 */
namespace Brinefang.Tests;

/// <summary>The popups in which coins, gems and rewards change hands.</summary>
public sealed class ShoppingTests : FlowTest
{
    /// <summary>
    /// Noon lies twelve hours from midnight on either side, so adding whole days crosses exactly
    /// one midnight each time, provided that the zone is UTC.
    /// </summary>
    static readonly DateTime FirstDay = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Read anew at each use, so it must not be touched before Boot() has made the instance.
    /// </summary>
    static SharkStats Sharks => King._Instance._SharkStats;
    static PopupManager Popups => PopupManager.Instance;

    /// <summary>
    /// Fails with the name of the popup type when there is no living popup of that type, which
    /// tells more than a null reference some lines later.
    /// </summary>
    static T Current<T>() where T : UIPopup
    {
        var popup = Popups.GetCurrentPopup<T>();
        Assert.True(popup, typeof(T).Name);
        return popup!;
    }

    /// <summary>
    /// Prepares the popup for one item but doesn't show it. The caller does that with ShowPopup,
    /// and passes the callback that hears how it was closed.
    /// </summary>
    static Popup_BuyItem Offer(string item)
    {
        var popup = Popups.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem)!;
        popup.Setup(King._Instance._ShopManager.GetItemFromName(item)!);
        return popup!;
    }

    /// <summary>
    /// Ten antidotes take 1000 coins down to 700, so one costs 30. The buy button is dead after the
    /// tenth although 700 coins are left: what stops the sale is the number owned, not the money.
    /// Closing by the button still reports AcceptButton, since something was bought.
    /// </summary>
    [Fact]
    public void Ten_antidotes_are_bought_one_by_one()
    {
        Boot();
        Sharks.Currency = 1000;
        var closed = UIPopup.ECloseAction.LaterButton;
        var popup = Offer("Antidote");
        popup.ShowPopup(action => closed = action);
        Step(20);
        for (var i = 0; i < 10; i++) popup.OnBuyItemClicked();
        Assert.Equal((700, 10), (Sharks.Currency, King._Instance._InventoryManager.GetItemQuantity("Antidote")));
        Assert.False(popup.m_buyButton.Interactable);
        popup.OnButtonClose();
        Step(2);
        Assert.Equal(UIPopup.ECloseAction.AcceptButton, closed);
    }

    /// <summary>The store opens for the gems that lack, and the purchase goes on by itself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_lacks_gems_buys_them_on_the_way(bool takes)
    {
        Boot();
        // With an empty purse the hat can't be paid, so the click on buy has to lead to the store.
        Sharks.PremiumCurrency = 0;
        var closed = UIPopup.ECloseAction.LaterButton;
        Offer("Bicorne").ShowPopup(action => closed = action);
        Step(20);
        Current<Popup_BuyItem>().OnBuyItemClicked();
        Step(45);
        var store = Current<Popup_IAP_Store>();
        // Only gems help here, so the tab for coins must be hidden.
        Assert.False(store.m_tabCoinsButtonAddon.Object.ActiveSelf);
        store.GetAllInChildren<UIIAPInfoView>()[2].OnButton_Buy();   // 345 gems
        // The test store asks back before it sells. Its message needs these frames to become the
        // current popup, and the answer is given there.
        Step(25);
        (takes ? (Action)Current<Popup_Message>().OnAcceptClicked : Current<Popup_Message>().OnCancelClicked)();
        Step(30);
        Assert.Equal(takes ? 345 : 0, Sharks.PremiumCurrency);
        Assert.Equal(takes ? UIPopup.ECloseAction.AcceptButton : UIPopup.ECloseAction.LaterButton, closed);
        // A refusal leads back to the very same store popup, not to a new one, so the player can
        // pick another pack.
        if (!takes) Assert.Same(store, Current<Popup_IAP_Store>());
    }

    /// <summary>One asks and one waits for the store; each step is heard once all the same.</summary>
    [Fact]
    public void Popups_of_a_purchase_are_heard_as_one()
    {
        Boot();
        // Sound has to be on before the purchase begins, for the effects are counted from there.
        King._Instance._SoundPlayer.IsSoundMuted = false;
        BuyingProgress.Instance.BuyIAP(InAppPurchase.Instance.gemProductLis[0], VelkAnalytics.EIAPOrigin.IAP_ShopPopup, static _ => { });
        // Checked without a step in between: both popups are there in the same frame, and together
        // they made one sound.
        Assert.Equal((2, 1), (Popups.GetPopupsCount(), Heard(SoundPlayer.SoundEffect.sfx_GUI_popup_on)));
        Step(25);
        Current<Popup_Message>().OnAcceptClicked();
        Step(8);
        Assert.Equal((0, 1, 1), (Popups.GetPopupsCount(), Heard(SoundPlayer.SoundEffect.sfx_GUI_popup_off), Heard(SoundPlayer.SoundEffect.sfx_BuyGems)));
    }

    /// <summary>
    /// Opens the popup twice on each of eight days. The first visit finds day % 7 ticks and claims;
    /// the second finds one more. On day 6 that is 6 and then 0, because the seventh claim
    /// completes the week, and on day 7 it is 0 and then 1.
    /// </summary>
    [Fact]
    public void The_days_of_the_reward_are_ticked_one_after_the_other()
    {
        // Zone and device time are set before Boot, so the game starts on the first day and its
        // midnight is that of UTC.
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => FirstDay;
        Boot();
        for (var day = 0; day < 8; day++)
        {
            // A fresh variable per round: the clock's lambda captures it, and the time stands
            // still for both visits of that day.
            var now = FirstDay.AddDays(day);
            Clock.DeviceUtc = () => now;
            Assert.Equal(day % 7, Ticks(take: true));
            Assert.Equal((day + 1) % 7, Ticks(take: false));
        }

        // Opens the popup, counts its ticks and closes it again. The argument says whether to
        // claim, and is also what the claim button must show: visible on the first visit of a day,
        // hidden on the second. The ticks are counted before the claim, so the result is the state
        // on opening.
        static int Ticks(bool take)
        {
            Popups.GetPopupDailyReward(null);
            var popup = Current<Popup_DailyReward>();
            Step(20);
            Assert.Equal(take, popup.m_claimButton.ActiveSelf);
            var ticks = popup.GetAllInChildren<DailyRewardView>().Count(static view => view.m_tick.Object.ActiveSelf);
            if (take)
            {
                popup.OnButton_Claim();
                // Were the second call to count as well, the next visit would find one tick too
                // many.
                popup.OnButton_Claim();   // once is enough
                Step(100);
            }
            popup.OnButtonClose();
            Step(2);
            return ticks;
        }
    }

    /// <summary>
    /// Here one popup stays open for eight days. The claim button has to vanish after each claim
    /// and return by itself when the date changes, and the ticks start again from 0 on the eighth
    /// day.
    /// </summary>
    [Fact]
    public void Reward_of_tomorrow_can_be_taken_once_midnight_has_passed()
    {
        // Declared outside the loop on purpose: the clock's lambda captures this one variable, so
        // adding a day to it below moves the time of the running game.
        var now = FirstDay;
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => now;
        Boot();
        Popups.GetPopupDailyReward(null);
        var popup = Current<Popup_DailyReward>();
        for (var day = 0; day < 8; day++)
        {
            Step(20);
            Assert.True(popup.m_claimButton.ActiveSelf);
            Assert.Equal(day % 7, popup.GetAllInChildren<DailyRewardView>().Count(static view => view.m_tick.Object.ActiveSelf));
            popup.OnButton_Claim();
            Step(100);
            Assert.False(popup.m_claimButton.ActiveSelf);
            now = now.AddDays(1);
        }
    }

    [Fact]
    public void An_empty_shelf_and_an_unknown_reward_leave_their_screens_usable()
    {
        Boot();
        // Empties the list that the running shop itself uses, so the store has no gem pack to lay
        // out. Opening and closing it must still work.
        InAppPurchase.Instance.gemProductLis.Clear();
        Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(45);
        Current<Popup_IAP_Store>().OnButtonClose();
        Step(2);

        DailyRewardManager.Instance.GetReward(3).type = "Seaweed";
        // Announced before the popup is built, because building it reports the error.
        ExpectError("The reward of day 3 is \"Seaweed\", which nothing is called; its tile stays empty");
        Popups.GetPopupDailyReward(null);
        // The unknown reward costs its picture but not its tile: all seven days are still there.
        Assert.Equal(7, Current<Popup_DailyReward>().GetAllInChildren<DailyRewardView>().Count);
    }

    /// <summary>
    /// One of six packs loses its price. While the store refuses, five are shown; opened again when
    /// the store is well, it shows six. So the price is asked for again on a later opening, without
    /// a new boot.
    /// </summary>
    [Fact]
    public void A_pack_without_a_price_is_offered_once_the_store_tells_it()
    {
        Boot();
        Step(5);   // the prices are there
        InAppPurchase.Instance.gemProductLis[0].RemoteProductInfo = null;
        foreach (var (mood, packs) in ((StandInMood, int)[])[(StandInMood.Refuses, 5), (StandInMood.Well, 6)])
        {
            // Changed only after the boot has fetched its prices, so the refusal hits just the
            // pack whose price was taken away.
            TestStore.Mood = mood;
            Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
            Step(45);
            Assert.Equal(packs, Current<Popup_IAP_Store>().m_gems.GetAllInChildren<UIIAPInfoView>().Count);
            Current<Popup_IAP_Store>().OnButtonClose();
            Step(2);
        }
    }

    /// <summary>Whoever asked for it would count a purchase else.</summary>
    [Fact]
    public void A_store_that_could_not_open_has_sold_nothing()
    {
        // Set before Boot, so that the store refuses from the start.
        TestStore.Mood = StandInMood.Refuses;
        Boot();
        var closed = UIPopup.ECloseAction.LaterButton;
        Popups.Store.OpenIAPTopUp(gems: true, 100, VelkAnalytics.EIAPStoreOrigin.TopUpButton, VelkAnalytics.ETopUpOrigin.BuyItem, action => closed = action);
        Step(45);
        // In place of the store comes a message, and accepting it must not be passed on as
        // AcceptButton, which stands for a purchase elsewhere in these popups.
        Current<Popup_Message>().OnAcceptClicked();
        Step(2);
        Assert.Equal(UIPopup.ECloseAction.PopupXButton, closed);
    }

    [Fact]
    public void A_missing_picture_costs_one_line_and_its_place()
    {
        Boot();
        // The same unknown name twice, while one error is expected: a missing picture is reported
        // once, and both places get Atlas.Nothing.
        Sharks.GetStats(SharkType.mako).eatIconsName = ["Seaweed", "Seaweed"];
        ExpectError("There is no picture Textures/Museum/Seaweed");
        var card = Popups.OpenPopup<Popup_SharkInfo>(PopupManager.EPopupType.SharkInfo)!;
        card.SetShark(SharkType.mako, null, isBuying: false, useGems: false, fromOffers: false);
        Assert.Equal([Atlas.Nothing, Atlas.Nothing], card.m_eats.Select(static eat => eat.Sprite));
    }

    [Fact]
    public void A_selected_tab_opens_and_the_way_up_leads_back_to_it()
    {
        Boot();
        Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Coins, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(45);
        var store = Current<Popup_IAP_Store>();
        // Selecting the tab is enough to open its page; nothing is clicked.
        GUIRoot.Instance.Selected = store.m_tabGemsButtonAddon.Object;
        Step(12);
        Assert.Equal((false, true), (store.m_coins.Object.ActiveSelf, store.m_gems.Object.ActiveSelf));
        Assert.Equal(ButtonAddOns.ERenderedAs.Highlighted, store.m_tabGemsButtonAddon.RenderedAs);

        GUIRoot.Instance.Selected = store.m_gems.First;
        // Up from the first pack must reach the tab of the open page, so that keys can get back to
        // the tabs.
        store.m_gems.First!.Get<Button>()!.OnNavigate(Vector2.UnitY);
        Assert.Equal(store.m_tabGemsButtonAddon.Object, GUIRoot.Instance.Selected);
        store.m_tabGemsButtonAddon.Get<Button>()!.OnNavigate(Vector2.UnitX);   // not to a pack at the edge
        Assert.Equal(store.m_tabGemsButtonAddon.Object, GUIRoot.Instance.Selected);
    }

    [Fact]
    public void Keys_show_the_whole_shelf_though_its_last_pack_is_sold_out()
    {
        Boot();
        // With this shark unlocked the starter pack is sold out: its button no longer answers, as
        // checked below.
        Sharks.GetStats(SharkType.greatWhite).m_progress.playLocked = false;
        Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(45);
        var store = Current<Popup_IAP_Store>();
        // Ten presses are meant to reach the end of the row. If the row followed only packs that
        // answer, it would stop short of the last one; a position of 1 and a hidden right arrow
        // say that nothing is left to scroll to.
        for (var press = 0; press < 10; press++)
        {
            DeviceEvents.Tap(Key.RightArrow);
            Step(3);
        }
        Assert.False(store.m_gems.m_starter!.Get<Button>()!.Answers);
        Assert.Equal((1, false), (store.m_gems.Scroll.Position.X, store.m_arrowRight.ActiveSelf));
    }

    /// <summary>
    /// The second press comes five frames after the first, while the row may still be gliding. Its
    /// goal must be counted from the first goal, not from where the row happens to be, or the row
    /// would end less than two tiles from its start. The content moves left, hence start minus the
    /// new position.
    /// </summary>
    [Fact]
    public void Two_quick_presses_of_an_arrow_lead_two_packs_further()
    {
        Boot();
        Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(45);
        var store = Current<Popup_IAP_Store>();
        var row = store.m_gems.Scroll.Content!;
        var start = row.AnchoredPosition.X;
        store.OnButton_ArrowRight();
        Step(5);
        store.OnButton_ArrowRight();
        Step(30);
        Assert.Equal(2 * store.m_gems.m_tile.Get<UiRect>()!.Width, start - row.AnchoredPosition.X, 1f);
    }

    /// <summary>
    /// The reward hides the purse for as long as it is shown, and a tap on it has to restore what
    /// was enabled before, with the options popup still below.
    /// </summary>
    [Fact]
    public void The_purse_is_back_after_a_reward_over_a_popup()
    {
        Boot();
        CurrencyManager.Instance.EnableUICurrency();
        Popups.OpenPopup(PopupManager.EPopupType.Options);
        var reward = Popups.Messages.OpenRewardInterstitial(GameProgress.Gems, 5, null)!;
        Assert.False(CurrencyManager.Instance.isUICurrencyEnabled());
        reward.OnTap();
        Step(2);
        Assert.True(CurrencyManager.Instance.isUICurrencyEnabled());
    }

    /// <summary>In the wardrobe it is on show after the popup that has sold it.</summary>
    [Fact]
    public void The_purse_sells_again_after_a_reward_over_the_menu()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Popups.Messages.OpenRewardInterstitial("Bicorne", 1, null)!.OnTap();
        Step(2);
        // Being visible is not enough: the gold button must take clicks again.
        Assert.True(CurrencyManager.Instance.m_uICurrencyScript!.m_goldButton.Interactable);
    }

    /// <summary>Only keys make the row move under the selection: with a mouse, the pack would slip away between press and release.</summary>
    [Theory]
    [InlineData(PopupManager.EIAPTab.Coins), InlineData(PopupManager.EIAPTab.Gems)]
    public void Keys_meet_the_cheapest_pack_and_Enter_alone_skips_no_weeks_of_play(PopupManager.EIAPTab tab)
    {
        Boot();
        var before = (Sharks.Currency, Sharks.PremiumCurrency);
        Popups.Store.OpenIAPStore(tab, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(45);
        // Up and then down, so that the selection enters the row of packs by keys, the way in
        // which it has to meet the cheapest one.
        DeviceEvents.Tap(Key.UpArrow);
        Step(5);
        DeviceEvents.Tap(Key.DownArrow);
        Step(5);
        var packs = Current<Popup_IAP_Store>().GetAllInChildren<UIIAPInfoView>();
        Assert.Equal(packs.MinBy(static pack => pack.Product.UsdPriceEstimation), GUIRoot.Instance.Selected!.Get<UIIAPInfoView>());
        // The dearest pack makes the test store warn. Enter pressed straight away must then leave
        // both balances as they were, so the button selected at first can't be the one that buys.
        packs.MaxBy(static pack => pack.Product.UsdPriceEstimation)!.OnButton_Buy();
        Step(30);
        Assert.Contains(Current<Popup_Message>().GetAllInChildren<Label>(), static label => label.Text.Contains(Localization.Get("TESTSTORE_SKIPS_WEEKS")));
        DeviceEvents.Tap(Key.Enter);
        Step(45);
        Assert.Equal(before, (Sharks.Currency, Sharks.PremiumCurrency));
    }

    [Fact]
    public void An_evolved_form_costs_what_its_popup_shows()
    {
        Boot();
        // The same amount in both purses: either currency suffices, and the unchanged purse proves
        // that just one was charged.
        Sharks.Currency = Sharks.PremiumCurrency = 50_000;
        Sharks.GetStats(SharkType.tiger).m_progress.playLocked = false;
        var popup = Popups.GetPopup<Popup_SharkEvolve>(PopupManager.EPopupType.SharkEvolve)!;
        popup.Setup(SharkType.tiger, null);
        popup.ShowPopup(null);
        Step(20);
        // The price is read from the label as a player sees it, with thousands separators: "1,500"
        // gives 1500. The icon beside it tells the currency. Were that coins, the purses should
        // end at 48,500 and 50,000.
        var shown = int.Parse(popup.m_priceAmount.Text, System.Globalization.NumberStyles.AllowThousands, System.Globalization.CultureInfo.InvariantCulture);
        var isForGems = popup.m_currencyIcon.Sprite == Atlas.GetCurrencySprite(true);
        popup.OnButton_Buy();
        Step(20);
        Assert.Equal((isForGems ? 50_000 : 50_000 - shown, isForGems ? 50_000 - shown : 50_000), (Sharks.Currency, Sharks.PremiumCurrency));
    }

    /// <summary>
    /// Uses real mouse events at the pack's centre on the screen. The button is held for six
    /// frames, so a row that moved under the pointer meanwhile would sell another pack, and the
    /// title in the message would differ.
    /// </summary>
    [Fact]
    public void A_click_on_a_pack_further_right_buys_that_one()
    {
        Boot();
        Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        Step(60);
        var pack = Current<Popup_IAP_Store>().m_gems.GetAllInChildren<UIIAPInfoView>()[3].Get<UiRect>()!;
        DeviceEvents.MouseMove(pack.GetInParents<UiCanvas>()!.ToScreen(pack.Centre));
        DeviceEvents.MouseButton(MouseButton.Left, true);
        Step(6);
        DeviceEvents.MouseButton(MouseButton.Left, false);
        Step(30);
        Assert.Contains(Current<Popup_Message>().GetAllInChildren<RichLabel>(),
            text => text.PlainText.Contains(pack.Get<UIIAPInfoView>()!.Product.GetPackTitle()));
    }

    [Fact]
    public void A_full_upgrade_fills_all_levels_and_makes_room_for_OK()
    {
        Boot();
        var popup = Popups.OpenPopup<Popup_BuySharkUpgrades>(PopupManager.EPopupType.BuySharkUpgrades)!;
        popup.Setup(SharkType.reef);
        // OK stands right of the middle as long as the button for the full upgrade needs room;
        // once that is gone, OK sits at 0.
        Assert.True(popup.btnOK.AnchoredPosition.X > 0);
        Step(20);
        popup.GetInChildren<OneKeyFullButton>()!.onClick();
        Step(45);
        Current<Popup_Message>().OnAcceptClicked();   // the offer
        Step(45);
        Current<Popup_Message>().OnAcceptClicked();   // the test store
        Step(45);
        Assert.Equal(SharkStats.MAX_ATTRIB_LEVELS, Sharks.GetStats(SharkType.reef).m_progress.boostLevel);
        Assert.Equal(0, popup.btnOK.AnchoredPosition.X);
        Assert.Null(popup.GetInChildren<OneKeyFullButton>());
    }

    /// <summary>
    /// Seven presses meet five levels, and the last two must neither cost nor count. The five
    /// together cost 270 of 1000 coins, so money is not what ends it. Index 1 is speed, and its
    /// neighbours stay at 0.
    /// </summary>
    [Fact]
    public void An_ability_is_upgraded_until_there_is_nothing_more_to_buy()
    {
        Boot();
        Sharks.Currency = 1000;
        var popup = Popups.OpenPopup<Popup_BuySharkUpgrades>(PopupManager.EPopupType.BuySharkUpgrades)!;
        popup.Setup(SharkType.reef);
        for (var i = 0; i < 7; i++)
        {
            Step(15);
            popup.m_attributes[1].OnBuyUpgrade();
        }
        var progress = Sharks.GetStats(SharkType.reef).m_progress;
        Assert.Equal((0, 5, 0), (progress.biteLevel, progress.speedLevel, progress.boostLevel));
        Assert.Equal(1000 - 270, Sharks.Currency);
        Assert.Equal(ButtonAddOns.ERenderedAs.Disabled, popup.m_attributes[1].m_btnPay.RenderedAs);
    }

    [Fact]
    public void The_last_level_opens_the_way_to_the_next_shark_also_when_a_video_paid_for_it()
    {
        Boot();
        var (reef, next) = (Sharks.GetStats(SharkType.reef), Sharks.GetStats(SharkType.mako));
        // Everything is full but for one level of boost, so the next level alone must unlock the
        // following shark. The lock is checked first, or the final check would prove nothing.
        reef.m_progress.sizeLevel = 10;
        reef.m_progress.biteLevel = reef.m_progress.speedLevel = SharkStats.MAX_ATTRIB_LEVELS;
        reef.m_progress.boostLevel = SharkStats.MAX_ATTRIB_LEVELS - 1;
        Assert.True(next.m_progress.buyLocked);

        var popup = Popups.GetPopup<Popup_BuySharkUpgrades>(PopupManager.EPopupType.BuySharkUpgrades)!;
        popup.Setup(SharkType.reef, byVideo: true);
        popup.ShowPopup(null);
        Step(20);
        popup.GetAllInChildren<EvolveAttribute>()[2].OnButton_WatchAD();
        // The level arrives once the video is over, so this waits for the result instead of a
        // fixed number of frames.
        StepUntil(() => reef.m_progress.boostLevel == SharkStats.MAX_ATTRIB_LEVELS);
        Assert.False(next.m_progress.buyLocked);
    }
}
