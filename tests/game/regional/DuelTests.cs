/*
 * Plays duels from the hall to the result against a local server, and checks coins, points and
 * what survives bad answers, pauses and a killed game. BeReady gives a purse of 1000 coins, Begin
 * fixes the outcome, pays the fee and enters the sea, and End dies with a score and waits for the
 * result; Duel strings the three together. Duels.Next and LocalServer.Mood are static and steer
 * the server, so they are set before the step that depends on them. The last tests look at the
 * point shop, at rivals' sharks and at the reading of matches.
 */
namespace Brinefang.Tests;

/// <summary>A duel costs once and pays once. The server keeps the points and sells for them.</summary>
public sealed class DuelTests : RestartTest
{
    static T Screen<T>() where T : Menu => (T)MenuManager.Instance.GetCurrentMenu!;
    static bool Shows<T>() where T : Menu => MenuManager.Instance.GetCurrentMenu is T;
    static RixPVPManager Manager => RixPVPManager.Instance;

    static void Own(SharkType shark) => (Sharks.GetStats(shark).m_progress.playLocked, Sharks.GetStats(shark).m_progress.buyLocked) = (false, false);

    /// <summary>
    /// The hall is asked for once the user has an id. The menu alone isn't enough to go on: callers
    /// press its buttons, so this also waits until the enter grid shows.
    /// </summary>
    static void OpenHall()
    {
        StepUntil(static () => Manager.HasUserID, 2000);
        Manager.TryOpenPVPMenu();
        StepUntil(static () => Shows<Menu_PVP>() && Screen<Menu_PVP>().m_EnterGridAnimation.ActiveSelf, 2000);
    }

    /// <summary>From the main menu into the sea, by the buttons that a player presses.</summary>
    static void Begin(string end)
    {
        // The outcome is fixed before the hall opens and a rival is searched for.
        Duels.Next = end;
        OpenHall();
        var before = Currency.coins;
        var hall = Screen<Menu_PVP>();
        hall.OnEnterCoinsClick();
        // The second click comes while the first is still being worked on and must not pay again:
        // 1000 becomes 850, not 700.
        hall.OnEnterCoinsClick();
        StepUntil(Shows<PVPEquip>, 4000);
        Assert.Equal(before - 150, Currency.coins);
        Screen<PVPEquip>().onButtonPlay();
        StepUntil(static () => Flow.State == FlowManager.EState.InGame);
        Assert.True(PVPUIManager.isPVP && Scenes.FindByType<RixUIHud>());
    }

    /// <summary>
    /// Needs a run in the sea, as Begin leaves it. The score is set before the death, so that the
    /// run ends with it, and the results have to be closed before the result menu can come.
    /// </summary>
    static void End()
    {
        GameLogic.playerScore = 5000;
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Scenes.FindByType<Popup_ResultsScreen>()!.OnButtonClose();
        StepUntil(Shows<Menu_PVPResult>, 4000);
    }

    /// <summary>With 1,000 coins and a mako.</summary>
    static void BeReady()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        Own(SharkType.mako);
        ChooseEmptySea();
        PlayARun();
        BackToTheMenu();
        // Earns just the difference, so the purse holds 1000 whatever the run brought; with 40
        // coins it would add 960. That is why it comes after the run. The save that follows lets a
        // later Restart find the same sum.
        Currency.Earn(Currency.Type.Coins, 1000 - Currency.coins, VelkAnalytics.CURRENCY_SOURCES.PVP);
        BrinAPI.savePlayerData();
    }

    static void Duel(string end)
    {
        BeReady();
        Begin(end);
        End();
    }

    [Fact]
    public void Another_menu_answers_though_the_duels_were_still_loading()
    {
        BeReady();
        StepUntil(static () => Manager.HasUserID, 2000);
        Manager.TryOpenPVPMenu();
        StepUntil(static () => BrinAPI.isSpinnerRunning);
        // Leaving for another menu while the spinner runs has to stop it, and the hall must still
        // open afterwards.
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(2);
        Assert.False(BrinAPI.isSpinnerRunning);
        OpenHall();
    }

    [Fact]
    public void One_press_too_many_on_the_arrow_to_the_first_shark_begins_no_duel()
    {
        BeReady();
        Own(SharkType.hammerhead);
        OpenHall();
        var hall = Screen<Menu_PVP>();
        hall.onArrowRight();
        StepUntil(() => hall.arrowLeft.ActiveSelf);
        // The left arrow is selected, takes the row back to its first shark and then disappears.
        // The selection must move to the right arrow, so that one more press turns the row instead
        // of entering a duel.
        GUIRoot.Instance.Selected = hall.arrowLeft;
        Step(20);
        hall.onArrowLeft();
        StepUntil(() => !hall.arrowLeft.ActiveSelf);
        Assert.Equal(hall.arrowRight, GUIRoot.Instance.Selected);
    }

    /// <summary>
    /// The fee leaves 850. A win makes that 850 + 270 = 1120, a draw gives the 150 back for 1000,
    /// and a loss leaves 850. Winner and loser both get 10 points, a draw brings none.
    /// </summary>
    [Theory]
    [InlineData("win", 270, 10), InlineData("lose", 0, 10), InlineData("draw", 150, 0)]
    public void A_duel_costs_once_and_pays_once(string end, int prize, int points)
    {
        Duel(end);
        var match = Manager.currentMatchVo!;
        // Waits for both signs, the mark on the match and the end of the pending claim, before the
        // purse is read.
        StepUntil(() => match.hasClaimedReward && !PVPUIManager.Instance.isPendingMatch(match), 2000);
        Assert.Equal((850 + prize, points), (Currency.coins, (int)RixManager.Instance.pointController.pointAmount));
        MenuManager.Instance.OpenPVPResult(match);   // to look at it again brings nothing
        Step(200);
        Assert.Equal(850 + prize, Currency.coins);
    }

    /// <summary>The row has no place for the plain form of a shark that has evolved, whatever swam in the last duel.</summary>
    [Theory]
    [InlineData(SharkType.reef), InlineData(SharkType.hammerheadEvolved)]
    public void Who_has_evolved_a_shark_duels_with_another(SharkType current)
    {
        BeReady();
        // playerVo comes with the profile, so the shark of the last duel can be set once that is
        // there.
        StepUntil(static () => Manager.hasRixProfile, 2000);
        Manager.playerVo!.sharkType = SharkType.hammerhead;
        Own(SharkType.hammerhead);
        Own(SharkType.hammerheadEvolved);
        SharkEvolution.Change(SharkType.hammerhead);
        Sharks.currentShark = current;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        OpenHall();
        // The hall settles on the mako though the last duel's shark was a hammerhead, and without
        // a right arrow nothing stands after it in the row.
        Assert.Equal((SharkType.mako, false), (SharksCarouselManager.Instance!.ActiveShark, Screen<Menu_PVP>().arrowRight.ActiveSelf));
    }

    [Fact]
    public void Nobody_pays_for_a_life_when_the_time_is_over()
    {
        BeReady();
        Currency.Earn(Currency.Type.Gems, 100, VelkAnalytics.CURRENCY_SOURCES.PVP);
        Begin("win");
        var gems = Currency.gems;
        App.ms_gameLogic.End.OnSharkDeath(5);
        Step(5);
        // The death has opened the offer of a life. Ending the run behind it doesn't finish the
        // game at once, and the click that follows comes too late: it must cost no gems, and the
        // results come.
        RixUIHud.EndRun();
        Assert.False(GameLogic.IsGameOver);   // not behind the offer
        UIHudManager.Instance.m_saveMe.OnClickBuyWithGems();
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Assert.Equal(gems, Currency.gems);
    }

    [Fact]
    public void A_video_for_a_life_takes_no_time_from_the_duel()
    {
        BeReady();
        Begin("win");
        Step(30);
        Scenes.FindByType<UIHudManager>()!.OnButton_Pause();
        // Sixty steps are a second. The duel's time runs on during the pause, so with the 30 steps
        // before it about two and a half seconds are left when the pause is closed.
        Step((PVPUIManager.secondsInGame - 3) * 60);
        PopupManager.Instance.GetCurrentPopup<UIPopup>()!.OnButtonClose();
        App.ms_gameLogic.End.OnSharkDeath(5);
        Step(5);
        UIHudManager.Instance.m_saveMe.OnClickSaveMeVideo();
        StepUntil(static () => GameLogic.mNumSaveMeDoneWithVideoAds == 1);
        // Had the video used up the time, the duel would be over by now. The rest must then run
        // out within 180 steps, which shows that the life didn't start the time anew either.
        Step(60);
        Assert.False(GameLogic.IsGameOver);
        StepUntil(static () => GameLogic.IsGameOver, 180);
    }

    [Fact]
    public void Time_that_runs_out_takes_back_the_offer_of_a_life()
    {
        BeReady();
        Begin("win");
        App.ms_gameLogic.End.OnSharkDeath(30);
        Step(5);
        // Nobody answers the offer here. The end of the run must withdraw it and go on to the
        // results by itself, and a second death must not bring it back.
        RixUIHud.EndRun();
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null, 120);
        App.ms_gameLogic.End.OnSharkDeath(30);   // it was dying already
        Assert.False(UIHudManager.Instance.m_saveMe.Object.ActiveSelf);
    }

    /// <summary>The button to press is always the one that is selected.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_duel_needs_no_mouse(bool usesPad)
    {
        var pad = new Gamepad("Gamepad");
        BeReady();
        if (usesPad) DeviceEvents.Plug(pad);
        MenuManager.Instance.GetCurrentMenu!.GetInChildren<RixPVPButton>()!.OnButton_Open();
        Press(Key.DownArrow, PadButton.Down);
        StepUntil(static () => Shows<Menu_PVP>() && Screen<Menu_PVP>().m_EnterGridAnimation.ActiveSelf, 2000);
        // From here on each press confirms whatever is selected. If a menu had selected another
        // button or none, the wait after the press would not be fulfilled.
        Press(Key.Enter, PadButton.South);
        StepUntil(Shows<PVPEquip>, 4000);
        Press(Key.Enter, PadButton.South);
        StepUntil(static () => Flow.State == FlowManager.EState.InGame);
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Step(400);
        Press(Key.Enter, PadButton.South);
        StepUntil(Shows<Menu_PVPResult>, 4000);
        Press(Key.Enter, PadButton.South);
        StepUntil(Shows<Menu_PVP>, 2000);

        // A pad button goes down and up with steps between, a key is tapped in one call. The 60
        // steps before give a new menu time to answer, the 20 after let the press take effect.
        void Press(Key key, PadButton button)
        {
            Step(60);
            if (usesPad) DeviceEvents.Pad(pad, button, true);
            else DeviceEvents.Tap(key);
            Step(2);
            if (usesPad) DeviceEvents.Pad(pad, button, false);
            Step(20);
        }
    }

    /// <summary>It costs nothing without a rival, the score can be sent again, and the prize waits.</summary>
    [Theory]
    [InlineData(StandInMood.Refuses), InlineData(StandInMood.Silent), InlineData(StandInMood.Half)]
    public void Bad_servers_lose_nothing(StandInMood mood)
    {
        BeReady();
        OpenHall();
        // The hall was opened while the server was well, so the search for a rival is what fails.
        // The fee must not be taken then, and 1000 stays.
        LocalServer.Mood = mood;
        Screen<Menu_PVP>().OnEnterCoinsClick();
        AnswerMessage(UIPopup.ECloseAction.AcceptButton);
        Assert.Equal(1000, Currency.coins);

        LocalServer.Mood = StandInMood.Well;
        Begin("win");
        // The duel has begun and cost 150. Now the score can't be delivered, and a message says
        // so.
        LocalServer.Mood = mood;
        GameLogic.playerScore = 5000;
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        Scenes.FindByType<Popup_ResultsScreen>()!.OnButtonClose();
        StepUntil(static () => Message != null, 2000);
        // The server is well again before the message is answered, because the score goes out once
        // more with that answer and the match can end.
        LocalServer.Mood = StandInMood.Well;
        AnswerMessage(UIPopup.ECloseAction.CancelButton);
        StepUntil(static () => Manager.currentMatchVo!.isOver, 2000);

        // Next it is the claim of the prize that fails. The player closes the message and is back
        // in the hall with 850 coins, the win still unpaid.
        LocalServer.Mood = mood;
        StepUntil(Shows<Menu_PVPResult>, 2000);
        AnswerMessage(UIPopup.ECloseAction.PopupXButton);
        Assert.Equal((850, true), (Currency.coins, Shows<Menu_PVP>()));
        LocalServer.Mood = StandInMood.Well;
        Screen<Menu_PVP>().OnBattleRecordClick();
        StepUntil(static () => !BrinAPI.isSpinnerRunning, 2000);
        Step(60);
        if (!Records) Screen<Menu_PVP>().OnBattleRecordClick();   // an answer may have been on its way
        StepUntil(static () => Records, 2000);
        // The records lead back to the waiting prize: 850 + 270 = 1120.
        Records!.m_rixPVPBattleRecordView.OnFindClick();
        Step(300);
        Assert.Equal(1120, Currency.coins);
    }

    static RixPopupMessage? Message => Scenes.FindByType<RixPopupMessage>();

    static Popup_PVPBattleRecord? Records => Scenes.FindByType<Popup_PVPBattleRecord>();

    /// <summary>
    /// Waits for a message, lets it settle and closes it with the given answer, which decides how
    /// the game goes on: for a score that wasn't delivered CancelButton tries again, and
    /// PopupXButton on the result leads back to the hall.
    /// </summary>
    static void AnswerMessage(UIPopup.ECloseAction answer)
    {
        StepUntil(static () => PopupManager.Instance.GetCurrentPopup<Popup_Message>() != null, 2000);
        Step(40);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.Close(answer);
        Step(60);
    }

    /// <summary>
    /// In the order in which a duel passes through them, since the test asks for phase &gt;
    /// Phase.Search.
    /// </summary>
    public enum Phase { Search, Supplies, Run }

    /// <summary>The fee is gone once there was a rival. Who never sends a score has lost after ten minutes, and gets the loser's points.</summary>
    [Theory]
    [InlineData(Phase.Search, 1000), InlineData(Phase.Supplies, 850), InlineData(Phase.Run, 850)]
    public void Game_that_dies_in_a_duel_pays_once(Phase phase, int coins)
    {
        BeReady();
        Duels.Next = "win";
        OpenHall();
        Screen<Menu_PVP>().OnEnterCoinsClick();
        // For Search the game dies these 30 steps after the click, before a rival has cost
        // anything.
        Step(30);
        if (phase > Phase.Search) StepUntil(Shows<PVPEquip>, 4000);
        if (phase == Phase.Run)
        {
            Screen<PVPEquip>().onButtonPlay();
            StepUntil(static () => Flow.State == FlowManager.EState.InGame);
            Step(60);
        }
        Restart();
        Assert.Equal(coins, Currency.coins);
        // Without a rival there was no fee and there is no match to settle.
        if (phase == Phase.Search) return;
        Content.Load<SceneObject>("UIPrefabs/Duels/Balance")!.Instantiate(GUIRoot.Instance.m_popupsLayer);
        StepUntil(static () => RixManager.Instance.pointController.hasPoint, 2000);   // whoever shows them asks for them

        // Eleven minutes are more than the ten that a missing score is given. The history is
        // forgotten, so that the hall has to fetch the match with its outcome.
        SetTime(Clock.UtcNow.AddMinutes(11));
        Manager.ForgetHistory();
        OpenHall();
        StepUntil(static () => Screen<Menu_PVP>().m_tips.ActiveSelf, 2000);   // a prize waits
        MenuManager.Instance.OpenPVPResult(Manager.historyMatchList[0]);
        Step(300);
        // Duels.Next asked for a win, but no score was sent: 850 stays 850, and the loser's 10
        // points arrive.
        Assert.Equal((coins, 10), (Currency.coins, (int)RixManager.Instance.pointController.pointAmount));
    }

    [Fact]
    public void Paused_duel_ends_in_time()
    {
        BeReady();
        Begin("win");
        Step(30);
        Scenes.FindByType<UIHudManager>()!.OnButton_Pause();
        Step((PVPUIManager.secondsInGame - 3) * 60);
        // The pause has not ended the run early; about two and a half seconds are left.
        Assert.Equal(FlowManager.EState.InGame, Flow.State);
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null, 600);
        // The one popup is the results, so the pause must have been closed when the time ran out.
        Assert.Equal(1, PopupManager.Instance.GetPopupsCount());
    }

    [Fact]
    public void A_prize_that_the_server_paid_before_the_game_died_is_claimed_from_the_records()
    {
        Duel("win");
        var answered = false;
        StepUntil(() => PVPUIManager.Instance.isPendingMatch(Manager.currentMatchVo!) || Currency.coins > 850, 2000);
        Assert.Equal(850, Currency.coins);   // the claim is on its way
        // Takes the prize at the server directly, so that it counts as paid there whether or not
        // the game has heard of it.
        DuelServer.Withdraw(Manager.currentMatchVo!.matchId, _ => answered = true);
        while (!answered && Currency.coins == 850) Step();
        // Holds 850 or 1120, depending on which answer came first. The restart must keep that sum,
        // and the records must bring either to 1120: the missing 270 is paid, and one that arrived
        // isn't paid twice.
        var before = Currency.coins;
        Restart();
        Assert.Equal(before, Currency.coins);
        Manager.FetchHistory();
        StepUntil(static () => Manager.historyMatchList.Count > 0, 2000);
        MenuManager.Instance.OpenPVPResult(Manager.historyMatchList[0]);
        Step(600);
        Assert.Equal((1120, false), (Currency.coins, PVPUIManager.Instance.hasAwaitReward(Manager.historyMatchList[0])));
    }

    [Fact]
    public void The_server_sells_once_and_only_for_points_that_are_there()
    {
        Boot();
        Own(SharkType.mako);
        StepUntil(static () => Manager.HasUserID, 2000);
        var shop = RixPointShopManager.Instance;
        shop.Prepare(static _ => { });
        StepUntil(() => shop.items.All(static item => item.key != ""), 2000);
        var moustache = shop.items.Single(static item => item.id == "Moustache");
        Assert.Equal(80, moustache.price);
        // Without points the server refuses, so the callback for a success must not run.
        shop.buy(moustache, static () => Assert.Fail("Nothing is free"));
        Step(300);
        Assert.False(moustache.isOwned);
        // The four events together bring the price of 80 points, as the balance is 0 after the
        // purchase. The 60 steps after them let the points arrive before anything is bought.
        foreach (var day in Enumerable.Range(1, 4))
            RixConnectionManager.Instance.SendParamsHttpRequest(RixProtocol.DAILY_EVENT,
                [Manager.UserID, "duel", $"{day}"], null, null, null, HttpVerb.Post, withAuth: true);
        Step(60);
        var bought = 0;
        shop.buy(moustache, () => bought++);
        shop.buy(moustache, () => bought++);   // a second press
        Step(300);
        Assert.Equal((1, true, 0), (bought, moustache.isOwned, (int)RixManager.Instance.pointController.pointAmount));
        Assert.IsType<PointShopSeller>(Seller.Of(King._Instance._ShopManager.GetItemFromName("Moustache")!));   // the wardrobe sends there
    }

    [Fact]
    public void The_menu_sends_to_the_point_shop_for_the_shark_that_has_no_price()
    {
        Boot();
        Own(SharkType.mako);
        var menu = MenuManager.Instance.OpenMainMenu(SharkType.sharkeleon, isSharkDiscount: false)!;
        Step(120);
        // This shark shows no ordinary buy button; the way to it is PointSharkButton, which opens
        // the point shop.
        Assert.Equal((SharkType.sharkeleon, false), (menu.CurrentShark, menu.m_buy.Object.ActiveSelf));
        menu.GetInChildren<PointSharkButton>()!.OnButton_Open();
        StepUntil(Shows<Menu_PVPPointShop>, 2000);
        Assert.Equal("Info", MenuManager.Instance.GetCurrentMenu!.m_firstButton!.Name);   // keys begin at the goods, and a second Enter buys none
    }

    /// <summary>Rivals are as strong as what a duel brings with the player's shark.</summary>
    [Fact]
    public void The_server_has_rivals_for_each_shark()
    {
        var server = Content.Load<Duels>("regional/server/duels")!;
        // Except leaves the sharks that stand in a class but have no median, and there must be
        // none.
        Assert.Empty(server.Classes.Values.SelectMany(static one => one.Sharks).Except(server.Medians.Keys));
    }

    [Theory]
    [InlineData(SharkType.hammerhead, true), InlineData(SharkType.hammerheadEvolved, true), InlineData(SharkType.mako, false)]
    public void A_rivals_shark_wears_no_skin_that_belongs_to_another(SharkType shark, bool fits)
    {
        Boot();
        // The skin is a hammerhead's: it stays on the plain and on the evolved form, and LoadGuest
        // leaves it off a mako.
        var rival = Menu_Shark.LoadGuest(Sharks.GetStats(shark), new SceneObject("Guests"), ["Skin Hammerhead Reefcamo"], looksRight: true);
        Assert.Equal(fits, rival.Places.GetAttachedSkin());
    }

    [Fact]
    public void Only_whole_matches_and_known_sharks_count()
    {
        Boot();
        // The first lacks the index and the status, the second the id, and neither makes a match.
        Assert.Null(RixMatchVO.Parse(new() { ["match_id"] = 3L }));
        Assert.Null(RixMatchVO.Parse(new() { ["user_index"] = 3L, ["status"] = "end" }));
        // The player is number 2, so shark1 is the rival's. That 7 is no shark to display doesn't
        // spoil the match, and neither does a status in capitals. Winner and withdraw carry the
        // player's own number, so he has won and has claimed.
        var odd = RixMatchVO.Parse(new() { ["match_id"] = 3L, ["user_index"] = 2L, ["status"] = "END", ["shark1"] = "7", ["winner"] = 2L, ["withdraw"] = 2L })!;
        Assert.Equal((false, 1, true), (odd.opponent.canDisplayShark, odd.isWinner, odd.hasClaimedReward));
        // Neither name in the list is a known shark, and the second class isn't a dictionary. Both
        // are passed over without an exception, which leaves nothing.
        Assert.Empty(RixPvpSharkConfig.Parse(new()
        {
            ["1"] = new Dictionary<string, object?> { ["shark"] = new List<object?> { "12", "bogus" } },
            ["2"] = "text"
        }));
    }
}
