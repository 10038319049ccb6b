/*
 * Buys goods for real money in a test store and checks that they arrive exactly once, whatever
 * interrupts the purchase. A purchase starts at Checkout or BuyingProgress, the store asks its
 * question in a message popup, and after the tap it answers as TestStore.Mood says while the test
 * steps frames. The crash tests collect the states of the disk during a purchase with
 * WatchPurchase and start the game again from them. There the order is fixed: reset the engine,
 * restore the files, switch on, boot. Other tests cover the catalogue, its table, and packs and
 * passes with rules of their own.
 */
using ClientExcelData;

namespace Brinefang.Tests;

public sealed class StoreTests : RestartTest
{
    static IAPCheckout Checkout => InAppPurchase.Instance.Checkout;
    /// <summary>
    /// Null for a name that isn't in the catalogue, in spite of the exclamation mark; the test of
    /// the damaged row relies on that.
    /// </summary>
    static ILocalStoreProduct Product(string name) => InAppPurchase.Instance.getByAnalyticsName(name)!;
    /// <summary>
    /// Any message popup that is now on top of the matter counts, the store's question among them,
    /// so a test must have stepped far enough before it answers.
    /// </summary>
    static Popup_Message? Question => PopupManager.Instance.GetCurrentPopup<Popup_Message>();
    static Popup_IAP_InProgress? Progress => PopupManager.Instance.GetCurrentPopup<Popup_IAP_InProgress>();

    /// <summary>
    /// The readable table is written out and compared byte for byte with the binary one, so a
    /// change to just one of them fails here.
    /// </summary>
    [Fact]
    public void The_table_is_what_people_have_written() =>
        Assert.Equal(IAPAndroid.Write(Content.Load<IAPAndroid[]>("store")!), Content.Bytes("Buffers/IAPAndroid"));

    [Fact]
    public void The_catalogue_holds_all_kinds_once()
    {
        Boot();
        var store = InAppPurchase.Instance;
        Assert.Equal((6, 6, 2), (store.coinProductLis.Count, store.gemProductLis.Count, store.battlePassList.Count));
        Assert.Equal(SharkType.tiger, store.getOneKeyFull(SharkType.tiger)!.Shark);
        Assert.Null(store.getOneKeyFull(SharkType.kraken));
        Assert.NotNull(store.getByPropID(store.packsLegacyLis[0].VessickSettings.propID));
        // Legacy packs are found by their prop id but must not turn up under their product id.
        Assert.Null(store.GetByProductId(store.packsLegacyLis[0].ProductIdentifier));
        Assert.All(store.Products, product => Assert.NotEqual("", product.GetPackTitle()));
    }

    /// <summary>The program ends after the store has taken the money, and before anybody hears of it.</summary>
    [Fact]
    public void What_an_offer_adds_comes_after_a_crash_too()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        // The extras include 30 gems on top of the 345 of the pack itself, which makes the 375
        // below.
        Checkout.Buy(Product("gems3"), VelkAnalytics.EIAPOrigin.IAP_ShopPopup,
            new("Sample", new Dictionary<string, int> { ["Bicorne"] = 1, [GameProgress.Gems] = 30 }), static _ => { });
        Step(3);
        Question!.OnAcceptClicked();
        // An open entry means that the store has the money but the purchase is not closed yet;
        // this is the moment at which the program ends.
        StepUntil(static () => Checkout.Store.Open.Count == 1);
        Restart();
        Assert.Equal((before + 375, 1), (Sharks.PremiumCurrency, King._Instance._InventoryManager.GetItemQuantity("Bicorne")));
        // The first restart delivered and closed the purchase, so a second one must add nothing.
        Restart();
        Assert.Equal((before + 375, 1), (Sharks.PremiumCurrency, King._Instance._InventoryManager.GetItemQuantity("Bicorne")));
    }

    static void BuyGems(string? onTop)
    {
        // The name of the item serves as the name of the offer, too; with null the pack is bought
        // without any extras.
        Checkout.Buy(Product("gems3"), VelkAnalytics.EIAPOrigin.IAP_ShopPopup,
            onTop is null ? null : new(onTop, new Dictionary<string, int> { [onTop] = 1 }), static _ => { });
        Step(3);
        // Answers only if a question is up, so the helper also works for a purchase that asks
        // nothing.
        if (Question) Question!.OnAcceptClicked();
        Step(20);
    }

    /// <summary>
    /// Gems won since the given balance, then the number of Bicornes and of Ties.
    /// </summary>
    static (int, int, int) Bought(int gemsBefore) =>
        (Sharks.PremiumCurrency - gemsBefore, King._Instance._InventoryManager.GetItemQuantity("Bicorne"),
            King._Instance._InventoryManager.GetItemQuantity("Tie"));

    [Fact]
    public void What_an_offer_adds_comes_to_who_buys_again_without_it_before_the_store_has_answered()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        TestStore.Mood = StandInMood.Slow;
        BuyGems("Bicorne");
        // The second purchase wants nothing beyond the pack, so the payment that is still open
        // serves it: 345 gems once, with the Bicorne of the first.
        BuyGems(null);
        Assert.Equal((345, 1, 0), Bought(before));
        // Time enough for a second payment to show up, if there were one.
        StepSeconds(35);
        Assert.Equal((345, 1, 0), Bought(before));
    }

    [Fact]
    public void What_an_offer_adds_takes_a_payment_of_its_own()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        TestStore.Mood = StandInMood.Slow;
        BuyGems(null);
        // The open payment was made without the Bicorne and can't stand for this purchase, so a
        // second one is needed. Its 345 gems and the Bicorne arrive later, which makes 690.
        BuyGems("Bicorne");
        Assert.Equal((345, 0, 0), Bought(before));
        StepSeconds(35);
        Assert.Equal((690, 1, 0), Bought(before));
    }

    /// <summary>The same offer is taken at last, and the program dies before the store has answered that, too.</summary>
    [Fact]
    public void What_an_offer_adds_outlives_a_late_answer_to_who_had_cancelled()
    {
        Boot();
        TestStore.Mood = StandInMood.Slow;
        var offer = new IAPCheckout.Extras("Sample", new Dictionary<string, int> { ["Bicorne"] = 1 });
        // The first round cancels and the second accepts the same offer. The waits leave the slow
        // store time to answer in between.
        for (var i = 0; i < 2; i++)
        {
            Checkout.Buy(Product("gems3"), VelkAnalytics.EIAPOrigin.IAP_ShopPopup, offer, static _ => { });
            Step(3);
            (i == 0 ? (Action)Question!.OnCancelClicked : Question!.OnAcceptClicked)();
            StepSeconds(16);
        }
        King.SaveGame(uploadToCloudNOW: false);
        Restart();
        // One Bicorne, although the offer was opened twice and the game started again before the
        // end.
        Assert.Equal(1, King._Instance._InventoryManager.GetItemQuantity("Bicorne"));
    }

    [Fact]
    public void What_an_offer_adds_waits_for_its_own_approval()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        TestStore.Mood = StandInMood.Pending;
        // This payment waits for approval, and the two after it go through at once. Their 690 gems
        // and the Tie arrive, but the Bicorne has to stay with the payment it belongs to.
        BuyGems("Bicorne");
        TestStore.Mood = StandInMood.Well;
        BuyGems("Tie");
        BuyGems(null);
        Assert.Equal((690, 0, 1), Bought(before));
        StepSeconds(25);
        // The approval brings the third 345 gems, and the Bicorne with them.
        Assert.Equal((1035, 1, 1), Bought(before));
    }

    [Fact]
    public void A_gift_code_gives_its_pack()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        Assert.Equal(Product("gems1"), InAppPurchase.Instance.redeem("gems1"));
        Assert.Null(InAppPurchase.Instance.redeem("nothing"));
        // The unknown code was tried before this, so the 60 gems also show that it gave nothing.
        Assert.Equal(before + 60, Sharks.PremiumCurrency);
    }

    [Fact]
    public void The_owner_of_the_ads_free_pack_gets_coins_and_gems_in_turn()
    {
        var now = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        // The clock reads the variable each time it is asked, so changing it below moves the
        // game's time.
        Clock.DeviceUtc = () => now;
        Boot();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 1;
        Assert.Equal(BuyingProgress.Result.Purchased, Buy("adsFreeOffer2", StandInMood.Well, take: true));
        var (coins, gems) = (Sharks.Currency, Sharks.PremiumCurrency);
        // Sums since the purchase, not single rewards: 120 coins, then 2 gems, then 120 coins
        // again.
        foreach (var expected in ((int, int)[])[(120, 0), (120, 2), (240, 2)])
        {
            Assert.True(AdsFreeOfferPackManager.Instance.IsRewardClaimable());   // the first one at once
            AdsFreeOfferPackManager.Instance.ClaimReward(icon: null);
            AdsFreeOfferPackManager.Instance.ClaimReward(icon: null);            // too soon
            // A new start after each claim, without a save asked for here: the claim, the turn and
            // the waiting time must all have been written by the claim itself.
            Engine.Reset();
            Clock.DeviceUtc = () => now;
            SwitchOn();
            Boot();
            Assert.Equal(expected, (Sharks.Currency - coins, Sharks.PremiumCurrency - gems));
            // The wait is 8640 seconds. One second before its end nothing can be claimed and the
            // timer shows 1; the second added below opens the next round.
            now = now.AddSeconds(8639);
            Assert.Equal((false, 1), (AdsFreeOfferPackManager.Instance.IsRewardClaimable(), AdsFreeOfferPackManager.Instance.GetClaimTimer()));
            now = now.AddSeconds(1);
        }
        Assert.True(GameProgress.BizLogic.IsAdsFree);
        now = now.AddDays(-30);   // it was ahead
        // With the clock set back, the last claim lies in the future. The player waits one full
        // interval and not 30 days more.
        Assert.Equal(8640, AdsFreeOfferPackManager.Instance.GetClaimTimer());
    }

    /// <summary>Of the four groups, one pays more to those with better sharks.</summary>
    [Theory]
    [InlineData(-1, -1, -1), InlineData(0, 20, 1800), InlineData(1, 20, 2700), InlineData(2, 16, 1800)]
    public void Gems_change_into_coins_as_the_test_says(int group, int gems, int coins)
    {
        Boot();
        // Opens the sharks up to the great white, as one group pays by the sharks a player has:
        // with these it gives 2700 coins where the others give 1800.
        for (var shark = SharkType.reef; shark <= SharkType.greatWhite; shark++) Sharks.GetStats(shark).m_progress.playLocked = false;
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs(
            [new(new() { ["GemsToCoins"] = new Dictionary<string, object?> { ["ABTestCase"] = (long)group } })]);
        // Has to follow the override, because the manager takes its values from the configuration
        // when it loads. For group -1 both answers are -1.
        GemsToCoinsManager.Instance.LoadRemoteConfiguration(RemoteConfigManager.Instance);
        Assert.Equal((gems, coins), (GemsToCoinsManager.Instance.GetGemsCost(1), GemsToCoinsManager.Instance.GetCoinsValue(1)));
    }

    [Fact]
    public void A_pack_around_an_item_is_offered_once_a_day_to_who_has_nothing_of_it()
    {
        Boot();
        // The pack is tied to the Tie but sells Sunglasses and Antidotes; it is these goods that
        // decide below whether it is still offered.
        var row = new IAPAndroid { ProductIdentifier = "sample", UsdPriceEstimation = "6", GoodsShopItems = "Sunglasses:1,Antidote:5" };
        var packs = DiscoveryPackManager.Instance;
        packs.mDiscoveryPacks.Add(new("Sample", "Tie", new(row) { RemoteProductInfo = new("sample", "", 6, "") })
        {
            mEnabled = true,
            mInterstitialEnabled = true
        });
        packs.Initialize();
        // Three calls in this order: the one with true shows nothing, the first with false shows
        // the pack, and the next is refused because it was already shown that day.
        Assert.Equal([false, true, false], new[] { true, false, false }.Select(packs.TryDislayInterstitial));
        Assert.True(packs.IsShopItemAvailable("Tie"));
        Scenes.FindByType<Popup_DiscoveryPack>()!.OnButtonClose();
        Step(3);
        var tie = King._Instance._ShopManager.GetItemFromName("Tie")!;
        // The daily limit holds only for the popup that comes by itself; whoever opens the item
        // still gets the offer.
        Seller.Of(tie)!.Open(tie, static () => { });   // in the wardrobe
        Assert.NotNull(Scenes.FindByType<Popup_DiscoveryPack>());
        King._Instance._InventoryManager.AddItemToInventory("Antidote", 1, autoEquip: false, SharkType.none);
        // One Antidote is enough to withdraw the pack, though it would bring five.
        Assert.False(packs.IsShopItemAvailable("Tie"));
    }

    [Fact]
    public void A_battle_pass_can_cost_money()
    {
        Clock.DeviceUtc = () => new DateTime(2030, 1, 12, 0, 0, 0, DateTimeKind.Utc);   // a season runs
        Boot();
        Assert.Equal(BuyingProgress.Result.Purchased, Buy("battlepass_fast", StandInMood.Well, take: true));
        Assert.True(BattlePassManager.Instance.m_currentEvent!.m_fastPassBought);
    }

    /// <summary>Its tokens write the save themselves.</summary>
    [Fact]
    public void Killed_while_a_battle_pass_is_delivered_its_tokens_come_once()
    {
        var inSeason = new DateTime(2030, 1, 12, 0, 0, 0, DateTimeKind.Utc);
        SetTime(inSeason);
        Boot();
        var disk = WatchPurchase("battlepass_fast");
        // What an undisturbed purchase gives is the measure for the starts below; the check that
        // follows makes sure it isn't zero.
        var tokens = BattlePassManager.Instance.m_currentEvent!.CumulativeTokens;
        Assert.True(tokens > 0);
        foreach (var state in disk.States)
        {
            Engine.Reset();
            disk.Restore(state);
            SwitchOn();
            SetTime(inSeason);
            Boot();
            // The current event is there only after the pass has been enabled, so the tokens can't
            // be read before.
            StepUntil(static () => BattlePassManager.Instance.TryEnableBattlePass());
            // All tokens if the state shows a payment, none if not. Twice the number would mean
            // that they were saved before the purchase was marked as delivered.
            Assert.Equal(DyingDisk.IsPaid(state) ? tokens : 0, BattlePassManager.Instance.m_currentEvent!.CumulativeTokens);
        }
    }

    /// <summary>
    /// Takes one purchase from the tap to its end and returns the answer, or null if none has come
    /// by then. The steps leave time for the question, for the store and for the closing of the
    /// popup.
    /// </summary>
    static BuyingProgress.Result? Buy(string product, StandInMood mood, bool take)
    {
        BuyingProgress.Result? result = null;
        TestStore.Mood = mood;
        BuyingProgress.Instance.BuyIAP(Product(product), VelkAnalytics.EIAPOrigin.IAP_ShopPopup, answer => result = answer);
        Step(5);
        if (Question) (take ? (Action)Question!.OnAcceptClicked : Question!.OnCancelClicked)();
        Step(15);
        // The progress popup is closed only when it offers that, as a player could do no more.
        if (Progress && Progress!.ShowClosePopupButton) Progress.OnButtonClose();
        Step(15);
        return result;
    }

    [Theory]
    [InlineData(StandInMood.Well, true, BuyingProgress.Result.Purchased, 60)]
    [InlineData(StandInMood.Well, false, BuyingProgress.Result.Cancelled, 0)]
    [InlineData(StandInMood.Refuses, true, BuyingProgress.Result.Failed, 0)]
    [InlineData(StandInMood.Half, true, BuyingProgress.Result.Failed, 0)]
    [InlineData(StandInMood.Pending, true, BuyingProgress.Result.PendingPurchase, 0)]
    public void A_purchase_ends_as_the_store_says(StandInMood mood, bool take, BuyingProgress.Result expected, int gems)
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        Assert.Equal(expected, Buy("gems1", mood, take));
        Assert.Equal(before + gems, Sharks.PremiumCurrency);
        // Only the pending purchase goes on: when the store approves it, the 60 gems come without
        // another tap.
        if (mood != StandInMood.Pending) return;
        TestStore.Mood = StandInMood.Well;
        StepSeconds(25);
        Assert.Equal(before + 60, Sharks.PremiumCurrency);
    }

    [Fact]
    public void A_silent_store_lets_the_player_go()
    {
        Boot();
        // Null means that the caller has heard neither yes nor no, since the store never answered.
        Assert.Null(Buy("gems1", StandInMood.Silent, take: true));
        // After this wait the progress popup can be closed, and no popup may be left behind.
        StepSeconds(16);
        Progress!.OnButtonClose();
        Step(5);
        Assert.Equal(0, PopupManager.Instance.GetPopupsCount());
    }

    [Fact]
    public void Whoever_is_short_buys_on_as_soon_as_they_can_pay()
    {
        Boot();
        // Without gems the shark can't be paid, so the purchase leads to the store popup first.
        Sharks.PremiumCurrency = 0;
        var mako = Sharks.GetStats(SharkType.mako);
        var bought = false;
        BuyingProgress.Instance.BuyShark(SharkType.mako, null, answer => bought = answer, useGemsToBuySpecialShark: false);
        Step(45);
        PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store>()!.GetAllInChildren<UIIAPInfoView>()[0].OnButton_Buy();
        Step(25);
        Question!.OnAcceptClicked();   // the test store's own
        Step(20);
        // BuyShark was called only once: after the pack was paid it went on by itself and took the
        // price from the 60 new gems.
        Assert.True(bought);
        Assert.Equal(60 - mako.priceInGems, Sharks.PremiumCurrency);
        Assert.Empty(Checkout.Store.Open);
    }

    /// <summary>Some goods write the save more than once in a frame.</summary>
    DyingDisk WatchPurchase(string product)
    {
        // Puts the present state on disk first, so the earliest recorded state is a whole game
        // before the purchase.
        King._PersistenceManager.SaveNow(false);
        var disk = new DyingDisk(Folder);
        // Looks at the disk after each save and, in the loop, after each frame, which also catches
        // files that are written without a save.
        King._PersistenceManager.OnAfterSave += disk.Look;
        BuyingProgress.Instance.BuyIAP(Product(product), VelkAnalytics.EIAPOrigin.IAP_ShopPopup, _ => { });
        for (var frame = 0; frame < 40; frame++)
        {
            // By the sixth frame the question is up; the rest of the 40 let payment, delivery and
            // closing run through.
            if (frame == 6) Question!.OnAcceptClicked();
            Step();
            disk.Look();
        }
        return disk;
    }

    /// <summary>
    /// The program dies after any frame and in the middle of any write between the tap and the closed purchase. The player gets
    /// everything once, as soon as the store has taken the money.
    /// </summary>
    [Fact]
    public void Killed_anywhere_in_a_purchase_nothing_is_lost_and_nothing_comes_twice()
    {
        Boot();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 1;
        var (coins, gems) = (Sharks.Currency, Sharks.PremiumCurrency);
        var disk = WatchPurchase("firstcharge");
        // The purchase that nobody interrupts comes first: it shows what the pack is worth before
        // the deaths are compared with it.
        Assert.Equal((coins + 6000, gems + 60), (Sharks.Currency, Sharks.PremiumCurrency));
        // With only a few states the check below would pass without having tried much.
        Assert.True(disk.States.Count >= 5, "Too little was written");

        AfterEachDeath(disk, state =>
        {
            // All or nothing: a state with a payment must lead to the coins, the gems and the baby
            // together, one without it to the old balance.
            Assert.Equal(DyingDisk.IsPaid(state) ? (coins + 6000, gems + 60, 1) : (coins, gems, 0),
                (Sharks.Currency, Sharks.PremiumCurrency, King._Instance._InventoryManager.GetItemQuantity("Baby Mako")));
            Assert.Empty(Checkout.Store.Open);
        });
    }

    /// <summary>What is open and what was ever paid lie in two files.</summary>
    [Fact]
    public void Killed_between_its_notes_the_store_counts_a_payment_all_the_same()
    {
        Boot();
        var disk = WatchPurchase("gems1");
        Engine.Reset();
        disk.Restore(disk.States.First(DyingDisk.IsPaid));
        // Removes the record of what was ever paid but keeps the list of open purchases, as if the
        // program had died between the two writes. The next start has to enter the payment again.
        Directory.Delete(Path.Combine(Folder, "server"), recursive: true);
        SwitchOn();
        Boot();
        int? spent = null;
        // A day to either side of now takes in the purchase. The answer comes through the
        // callback, so the sum stays null if none is given.
        Checkout.Store.AskSpent(Clock.UtcNow.AddDays(-1), Clock.UtcNow.AddDays(1), static _ => true, total => spent = total);
        Step(2);
        Assert.Equal(6, spent);
    }

    /// <summary>What is counted for minors lies in another file than the goods.</summary>
    [Fact]
    public void Delivered_again_because_the_save_was_not_written_a_purchase_counts_once_for_its_month()
    {
        Boot();
        var (gems, preferences) = (Sharks.PremiumCurrency, Path.Combine(Folder, "preferences.json"));
        var disk = WatchPurchase("gems1");
        // Taken after the whole purchase, so this file already holds the amount counted for the
        // month.
        var counted = File.ReadAllBytes(preferences);
        Engine.Reset();
        disk.Restore(disk.States.First(DyingDisk.IsPaid));
        // Must come after Restore, which sets the files back to the earlier state. Now the goods
        // are missing but the amount is counted: the gems have to come, and the sum must stay 6
        // and not become 12.
        File.WriteAllBytes(preferences, counted);
        SwitchOn();
        Boot();
        Assert.Equal((gems + 60, 6), (Sharks.PremiumCurrency, RixKidsRecordManager.SpentThisMonth));
    }

    /// <summary>Nothing is taken that can't be written down, and goods that are there are never called failed or given again.</summary>
    [Theory]
    [InlineData(true, BuyingProgress.Result.Failed, 0), InlineData(false, BuyingProgress.Result.Purchased, 60)]
    public void A_disk_that_fills_during_a_purchase_costs_the_buyer_nothing(bool beforePaying, BuyingProgress.Result expected, int gems)
    {
        Boot();
        Sharks.Currency = 400;
        Sharks.GetStats(SharkType.mako).m_progress.buyLocked = false;
        var before = Sharks.PremiumCurrency;
        BuyingProgress.Result? result = null;
        BuyingProgress.Instance.BuyIAP(Product("gems1"), VelkAnalytics.EIAPOrigin.IAP_ShopPopup, answer => result = answer);
        Step(5);
        // A directory with this name keeps the store from writing a file there, which acts like a
        // full disk.
        var blocked = Path.Combine(Folder, "teststore.json.new");
        if (beforePaying) Directory.CreateDirectory(blocked);
        Question!.OnAcceptClicked();
        // When the block came before the tap there is nothing to wait for. Otherwise the payment
        // must be noted first, so that only what follows it can't be written.
        StepUntil(() => beforePaying || Checkout.Store.Open.Count == 1);
        // In the first case the directory is already there, and creating it again does nothing.
        Directory.CreateDirectory(blocked);
        Step(15);
        if (Progress && Progress!.ShowClosePopupButton) Progress.OnButtonClose();   // it tells that nothing was bought
        StepUntil(() => result is not null);
        Assert.Equal((expected, before + gems), (result, Sharks.PremiumCurrency));

        var bought = false;
        // Whatever became of the pack, the buyer must be able to go on; the 400 coins and the
        // unlocked mako were prepared for this.
        BuyingProgress.Instance.BuyShark(SharkType.mako, null, answer => bought = answer, useGemsToBuySpecialShark: false);
        StepUntil(() => bought);
        // With the way free again, the next start can close what stayed open. The balance must not
        // change by that.
        Directory.Delete(blocked);
        Restart();
        Assert.Equal((before + gems, 0), (Sharks.PremiumCurrency, Checkout.Store.Open.Count));
    }

    /// <summary>
    /// A list with an empty entry, an object without content, text that breaks off, no list at all,
    /// and a good list in a file that can't be opened.
    /// </summary>
    [Theory]
    [InlineData("[null]"), InlineData("[{}]"), InlineData("{"), InlineData("null"), InlineData("[]", true)]
    public void A_damaged_list_of_open_purchases_keeps_nobody_from_buying(string list, bool isShut = false)
    {
        var file = Path.Combine(Folder, "teststore.json");
        File.WriteAllText(file, list);
        // Held without sharing until the test ends, so both the start and the purchase meet the
        // locked file. In the other cases it is null, which using allows.
        using var holder = isShut ? new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null;
        Boot();
        Assert.Equal(BuyingProgress.Result.Purchased, Buy("gems1", StandInMood.Well, take: true));
    }

    /// <summary>What can't be given is tried again; the rest doesn't come twice.</summary>
    [Fact]
    public void A_part_that_fails_follows_later()
    {
        Boot();
        var mended = false;
        // Shared by both attempts, it remembers which parts were given; that is why the second one
        // leaves out "a".
        var given = new HashSet<string>();
        var counts = new int[2];
        for (var attempt = 0; attempt < 2; attempt++, mended = true)
        {
            var delivery = new IAPDelivery(new StoreTransaction("1", "pack"), given);
            delivery.Give("a", () => counts[0]++);
            if (!mended) ExpectError("could not give b");
            // The count comes after the throw, so a failed try is not counted: the second attempt
            // alone brings "b" to 1.
            delivery.Give("b", () => { if (!mended) throw new InvalidOperationException("no room"); counts[1]++; });
            Assert.Equal(mended, delivery.Complete);
        }
        Assert.Equal([1, 1], counts);
    }

    [Theory]
    [InlineData("UsdPriceEstimation", "six", "UsdPriceEstimation is \"six\", not a whole number")]
    [InlineData("GoodsShopItems", "Moon:1", "the shop has no Moon")]
    [InlineData("GoodsShopItems", "Antidote:many", "Antidote is \"many\", not a whole number")]
    [InlineData("ProductIdentifier", "", "it has no product id")]
    public void A_damaged_row_costs_itself(string column, string value, string mistake)
    {
        var rows = Content.Load<IAPAndroid[]>("store")!;
        // The field is found by the name of its column, so one test can damage any of them.
        typeof(IAPAndroid).GetField(column)!.SetValue(Array.Find(rows, row => row.id == "firstcharge"), value);
        // Written and read back, so the bad value takes the same way into the catalogue as one in
        // the real table.
        IAPAndroid.Instance.dataList = IAPAndroid.Read(IAPAndroid.Write(rows));
        ExpectError("The store can't sell the pack firstcharge: " + mistake);
        Boot();
        // Only the damaged pack is missing; the explorer pack shows that the other rows are still
        // on sale.
        Assert.Null(Product("firstcharge"));
        Assert.NotNull(Product("explorer"));
    }

    [Fact]
    public void A_table_that_ends_early_keeps_what_came_before()
    {
        var table = Content.Bytes("Buffers/IAPAndroid")!;
        ExpectError("IAPAndroid is damaged after");
        // Half the bytes must yield at least three rows and at least three fewer than the whole
        // table, so the reader neither gives up everything nor makes up the rest.
        Assert.InRange(IAPAndroid.Read(table[..(table.Length / 2)]).Count, 3, IAPAndroid.Read(table).Count - 3);
    }
}
