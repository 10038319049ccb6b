/*
 * Follows an evolved hammerhead through its menu: tried for gems or a video, bought for coins or
 * gems, and read back from saves. Open gives a known start, 5000 coins, 100 gems and a hammerhead
 * of size 6 and bite 4, and leads into the menu; PlayToTheEnd takes a started trial through the
 * run and back there. DataSharkEvo holds how many trials are left today and which are owed, and a
 * trial is owed from its payment until its run begins. Several tests kill the game between these
 * points to see what the save has kept.
 */
namespace Brinefang.Tests;

/// <summary>The menu that sells evolved sharks and lends them.</summary>
public sealed class EvolutionTests : RestartTest
{
    const SharkType Evolved = SharkType.hammerheadEvolved;

    static DataSharkEvo Data => DataSharkEvo.Instance;
    /// <summary>
    /// Looks the menu up anew on each use, and fails the test at once when another menu is open.
    /// </summary>
    static MenuSharkEvo Menu => Assert.IsType<MenuSharkEvo>(MenuManager.Instance.GetCurrentMenu);

    /// <summary>From a hammerhead that has come far.</summary>
    static void Open()
    {
        Boot();
        var own = Sharks.GetStats(SharkType.hammerhead).m_progress;
        (own.playLocked, own.buyLocked, own.sizeLevel, own.biteLevel) = (false, false, 6, 4);
        Sharks.lastPlayedBasicShark = Sharks.currentShark = SharkType.hammerhead;
        (Sharks.Currency, Sharks.PremiumCurrency) = (5000, 100);
        OpenFromMainMenu();
    }

    /// <summary>
    /// Also used after a restart, when the shark and the purse have to come from the save and not
    /// from Open.
    /// </summary>
    static void OpenFromMainMenu()
    {
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false)!.m_evolve.m_enter.OnButton_Open();
        Step(10);
    }

    /// <summary>
    /// Expects a trial that is loading. The controls help may or may not come up, so it is closed
    /// if it is there. The levels 6 and 4 are those of the player's hammerhead, which the trial
    /// shark must have taken over.
    /// </summary>
    static void PlayToTheEnd()
    {
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        Assert.Equal((Evolved, 6, 4), (Sharks.currentShark, Sharks.CurrentRecord.m_progress.sizeLevel, Sharks.CurrentRecord.m_progress.biteLevel));
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(() => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Scenes.FindByType<Popup_ResultsScreen>()!.OnButtonClose();
        StepUntil(() => MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.MenuSharkEvo);
        Step(10);
    }

    [Fact]
    public void Tried_shark_is_as_strong_as_ones_own_and_leads_back_here()
    {
        ChooseEmptySea();
        Open();
        Menu.trialWithGem();
        // A trial costs 5 gems, 100 - 5 = 95, and is owed as long as its run hasn't begun.
        Assert.Equal((95, true), (Sharks.PremiumCurrency, Data.OwesTrial(Evolved)));
        PlayToTheEnd();
        // The menu still shows the evolved shark, but the player is back with the hammerhead, and
        // the trial has unlocked nothing.
        Assert.Equal((Evolved, SharkType.hammerhead, SharkType.hammerhead, true),
            (Menu.shark, Sharks.currentShark, Sharks.lastPlayedBasicShark, Sharks.GetStats(Evolved).m_progress.playLocked));
        // One of the day's two trials for gems is left, and the one that was played is no longer
        // owed.
        Assert.Equal((1, false), (Data.remainingTrialsViaGem(Evolved, Clock.Now), Data.OwesTrial(Evolved)));
        Step(20);   // a new menu doesn't answer at once
        DeviceEvents.Tap(Key.Escape);
        Step(10);
        Assert.Equal(SharkType.hammerhead, ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).CurrentShark);
    }

    /// <summary>A game that ends during a trial, at its very start or in the run, begins with the player's own shark.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Killed_trial_is_kept_until_it_has_begun(bool hasBegun)
    {
        ChooseEmptySea();
        Open();
        Menu.trialWithGem();
        if (hasBegun) StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Restart();
        Assert.Equal((SharkType.hammerhead, 95, 1, !hasBegun),
            (Sharks.currentShark, Sharks.PremiumCurrency, Data.remainingTrialsViaGem(Evolved, Clock.Now), Data.OwesTrial(Evolved)));
        // A trial that had begun is used up, so there is nothing more to redeem.
        if (hasBegun) return;
        ChooseEmptySea();
        OpenFromMainMenu();
        // The owed trial is redeemed here: the gems stay at 95 and the count at 1, and the run
        // starts all the same.
        Menu.trialWithGem();
        Assert.Equal((95, 1), (Sharks.PremiumCurrency, Data.remainingTrialsViaGem(Evolved, Clock.Now)));
        PlayToTheEnd();
    }

    /// <summary>Each crash costs nobody what was paid before: not by a trial of another shark, and not by one for a video.</summary>
    [Fact]
    public void Paid_trials_outlive_those_of_other_sharks()
    {
        ChooseEmptySea();
        Open();
        Data.SaveAndStart(Evolved);
        Restart();
        Data.SaveAndStart(SharkType.tigerEvolved);
        Restart();
        ChooseEmptySea();
        // Starts the hammerhead again while an earlier trial of it is owed. The run uses up the
        // new one, so the older stays owed, and so does the tiger's.
        Data.SaveAndStart(Evolved);
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.Equal((true, true), (Data.OwesTrial(Evolved), Data.OwesTrial(SharkType.tigerEvolved)));
        Restart();
        Assert.Equal((true, true), (Data.OwesTrial(Evolved), Data.OwesTrial(SharkType.tigerEvolved)));
    }

    [Fact]
    public void Only_a_whole_video_pays_and_only_once()
    {
        ChooseEmptySea();
        Open();
        Menu.trialWithAd();
        Step(5);
        var card = Scenes.FindByType<VideoCard>()!;
        // The answer is kept before the card is cancelled, so that a success can be reported after
        // it. It must not count: one trial is left and no game loads.
        var answer = card.Answer!;
        card.OnButton_Cancel();
        answer(AdResultType.Success);
        Assert.Equal((1, FlowManager.EState.InFrontEnd), (Data.remainingTrialsViaAd(Evolved, Clock.Now), Flow.State));
        Step(60);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnButtonClose();   // says so
        Step(10);
        Menu.trialWithAd();
        Step(5);
        Scenes.FindByType<VideoCard>()!.Answer!(AdResultType.Success);
        Assert.Equal((0, FlowManager.EState.LoadingGame), (Data.remainingTrialsViaAd(Evolved, Clock.Now), Flow.State));
        // The time is taken before the clock is replaced, so the new clock stands still at
        // tomorrow. A new day brings the trial back without a restart.
        var tomorrow = Clock.UtcNow.AddDays(1);
        Clock.DeviceUtc = () => tomorrow;
        Assert.Equal(1, Data.remainingTrialsViaAd(Evolved, Clock.Now));
    }

    [Fact]
    public void Coins_want_more_sharks_and_then_it_evolves()
    {
        Open();
        Menu.buyWithCoin();
        Step(10);
        // The coins would do, but too few sharks are unlocked: nothing is paid and a notification
        // says so.
        Assert.Equal((5000, true), (Sharks.Currency, PopupManager.Instance.Messages.m_notification!.Object.Active));
        foreach (var shark in SharkStats.basicTypes.Take(5)) Sharks.GetStats(shark).m_progress.playLocked = false;
        // The menu was set up before the five sharks were unlocked, so it has to be set up again
        // to take notice of them.
        Menu.setup(Evolved);
        Step(200);
        Menu.buyWithCoin();
        Step(120);
        // 5000 - 1140 = 3860 coins are left, and the evolved shark is both the current one and the
        // one on show.
        Assert.Equal((5000 - 1140, Evolved, Evolved), (Sharks.Currency, Sharks.currentShark, SharksCarouselManager.Instance!.ActiveShark));
    }

    [Fact]
    public void The_price_on_the_button_holds_though_the_discount_has_ended_since()
    {
        Open();
        SharkDiscountsManager.Instance.AddSharkDiscount(Evolved, 0.5f, 0, Clock.Now.AddHours(1), "sale");
        // Set up again, so that the button takes the discounted price of 27. The discount ends
        // after one hour and the clock then goes on by two, but 27 is what is paid.
        Menu.setup(Evolved);
        var later = Clock.UtcNow.AddHours(2);
        Clock.DeviceUtc = () => later;
        Assert.Equal("27", Menu.priceGem.Text);
        Step(20);   // a new menu doesn't answer at once
        Menu.buyWithGem();
        Assert.Equal(100 - 27, Sharks.PremiumCurrency);
    }

    [Fact]
    public void Damaged_counts_are_left_out()
    {
        Boot();
        // A good count beside bad ones still holds: the tiger's 1 leaves no video trial, while the
        // text for xenoEvolved is dropped and leaves 1. The number under c doesn't spoil the 2
        // trials for gems, and reef, no evolved shark, is owed nothing.
        Data.load(SaveJson.TryRead($$"""{"a":"{{Clock.Now:yyyyMMdd}}","b":{"tigerEvolved":1,"whale":3,"xenoEvolved":"many"},"c":7,"d":"reef"}""")!);
        Assert.Equal((0, 1, 2, false),
            (Data.remainingTrialsViaAd(SharkType.tigerEvolved, Clock.Now), Data.remainingTrialsViaAd(SharkType.xenoEvolved, Clock.Now),
                Data.remainingTrialsViaGem(SharkType.tigerEvolved, Clock.Now), Data.OwesTrial(SharkType.reef)));
    }

    [Fact]
    public void An_older_save_still_owes_its_single_trial()
    {
        Boot();
        // Here d is a single name. It must be read as one owed trial of that shark and of no
        // other.
        Data.load(SaveJson.TryRead("""{"d":"tigerEvolved"}""")!);
        Assert.Equal((true, false), (Data.OwesTrial(SharkType.tigerEvolved), Data.OwesTrial(Evolved)));
    }
}
