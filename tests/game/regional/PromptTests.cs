/*
 * Checks the prompts offered between runs: which ones join the queue, in what order they open,
 * what their buttons do and what outlives a restart. Most tests boot, set the counters or flags
 * that a prompt depends on, ask the manager to add it and then read the waiting list. Others drive
 * a popup or the pack of video offers directly. Queue is read through the manager each time, so
 * after a restart it is the new one.
 */
namespace Brinefang.Tests;

/// <summary>What waits for the player's return from a run.</summary>
public sealed class PromptTests : RestartTest
{
    static GameInterstitialQueue Queue => GameInterstitialManager.Instance.GetQueue;

    [Fact]
    public void Best_score_brings_special_sharks_to_light_one_for_each_return()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 300_000);
        GameInterstitialManager.Instance.TryAddInterstitial_SpecialSharkUnlocked();
        GameInterstitialManager.Instance.TryAddInterstitial_SpecialSharkUnlocked();
        // Two calls leave each shark in the queue once.
        Assert.Equal(["horror", "ice"], Queue.Waiting.Select(static prompt => prompt.ContextID));
        Assert.True(Queue.TryDisplayNextInterstitial());
        Assert.False(Queue.TryDisplayNextInterstitial());   // while that one is open
        Step(45);
        PopupManager.Instance.GetCurrentPopup<Popup_GameInterstitial_SpecialSharkUnlocked>()!.OnButtonAcceptClicked();
        Step(60);
        Assert.Equal(SharkType.horror, SharksCarouselManager.Instance!.ActiveShark);
        // The prompt that was shown has left the queue, and the other still waits for the next
        // return.
        Assert.Equal(["ice"], Queue.Waiting.Select(static prompt => prompt.ContextID));
    }

    /// <summary>Told apart by who asks: the first answer turns the window to the next question.</summary>
    [Theory]
    [InlineData(true, true, UIPopup.ECloseAction.AcceptButton)]
    [InlineData(true, false, UIPopup.ECloseAction.LaterButton)]
    [InlineData(false, true, UIPopup.ECloseAction.AcceptButton)]
    [InlineData(false, false, UIPopup.ECloseAction.CancelButton)]
    public void Rating_is_asked_for_in_two_steps(bool likes, bool then, UIPopup.ECloseAction expected)
    {
        Boot();
        var closed = new List<UIPopup.ECloseAction>();
        var popup = PopupManager.Instance.OpenPopup<Popup_GameInterstitial_RateUs>(PopupManager.EPopupType.GameInterstitial_RateUs, closed.Add)!;
        Step(30);
        // The second answer decides how the window closes. Yes gives AcceptButton on both paths,
        // while no gives LaterButton to those who like the game and CancelButton to the others.
        // The list holds a single entry, so the first answer must not close anything.
        foreach (var answer in (bool[])[likes, then])
        {
            if (answer) popup.OnButtonAcceptClicked();
            else popup.OnButtonCancelClicked();
            Step(40);
        }
        Assert.Equal([expected], closed);
    }

    [Fact]
    public void Ratings_and_notices_are_asked_for_when_the_player_is_in_the_mood()
    {
        Boot();
        GameInterstitialManager.Instance.TryAddInterstitial_NotificationsActivationQuery();   // this edition doesn't
        (Counters.m_GameDay, Counters.m_GameLoopCount, GameLogic.GameTime) = (1, 7, 60);
        RixTool.UnlockShark(SharkType.greatWhite, "");
        GameInterstitialManager.Instance.TryAddInterstitial_RateMeVelk();   // has never paid
        Assert.Empty(Queue.Waiting);
        // With a purchase counted, the same call that added nothing above now adds the prompt.
        Counters.Add(Counters.ETotal.TotalGemsPurchased, 60);
        GameInterstitialManager.Instance.TryAddInterstitial_RateMeVelk();
        // Both the flag and the collected daily reward are in place before the second query, which
        // this time joins the queue behind the rating.
        LocalNotificationsManager.Instance.AskForUserPermissionWithInterstitial = true;
        GameProgress.BizLogic.Past.m_dailyRewardLastCollected = Clock.Now;
        GameInterstitialManager.Instance.TryAddInterstitial_NotificationsActivationQuery();
        Assert.Equal(["RateMe", "NotificationsActivationQuery"], Queue.Waiting.Select(static prompt => prompt.TypeID));
    }

    [Fact]
    public void Ratings_are_remembered()
    {
        Boot();
        GameInterstitialManager.Instance.ShownRateApp();
        GameInterstitialManager.Instance.RatedApp();
        King._PersistenceManager.SaveNow(false);
        Restart();
        // Fetched after the restart, so the values come from the save and not from the object that
        // was changed above.
        var asked = GameInterstitialManager.Instance;
        Assert.Equal((true, true, VelkNativeBinding.GetBundleVersion(), Clock.Now.Date),
            (asked.m_alreadyRated, asked.m_alreadyRateMeShown, asked.m_latestRatedVersion, asked.m_appRatedLastUpdate));
    }

    [Fact]
    public void Peace_from_videos_is_offered_after_a_run_once_a_day()
    {
        Boot();
        StepUntil(static () => InAppPurchase.Instance.IsRemoteInfoLoaded);
        var pack = AdsFreeOfferPackManager.Instance;
        Assert.False(pack.TryDislayInterstitial(withMaxPrio: false));   // this edition doesn't
        pack.SwitchOnAfterRuns();
        // The offer is declined with top priority and accepted without it. The declined try
        // doesn't use up the day's offer, as the next line shows.
        Assert.False(pack.TryDislayInterstitial(withMaxPrio: true));
        Assert.True(pack.TryDislayInterstitial(withMaxPrio: false));
        Assert.False(pack.TryDislayInterstitial(withMaxPrio: false));
        // Read once outside the lambda, so the device clock then stands still at one day ahead.
        var tomorrow = Clock.UtcNow.AddDays(1);
        Clock.DeviceUtc = () => tomorrow;
        Assert.True(pack.CanInterstitialBeShown());
        GameProgress.BizLogic.IsAdsFree = true;
        Assert.False(pack.CanInterstitialBeShown());
    }

    [Fact]
    public void Videos_pay_by_the_best_shark()
    {
        Boot();
        var rewards = Content_VideoAdsRewards.Instance;
        Assert.Equal((200, 1), (rewards.GetVideoRewardInCoins(), rewards.GetVideoRewardInGems()));
        RixTool.UnlockShark(SharkType.mosasaur, "");
        // Errors have to be announced before the call that logs them.
        ExpectError("Minimum two values in format '<coins:gems>' required: '9000' for shark: reef");
        ExpectError("Exception parsing values 'many:1' for shark: mako");
        // The best shark owned is now mosasaur, whose "650: 3" is read in spite of the space. Bad
        // entries are reported and skipped without stopping the rest, and ghost still pays the
        // default 200, not 9000.
        rewards.PopulateRewardsByShark(new Dictionary<string, object?>
        {
            ["mosasaur"] = "650: 3",
            ["reef"] = "9000",
            ["mako"] = "many:1",
            ["ghost"] = "9000:9"
        });
        Assert.Equal((650, 3, 200), (rewards.GetVideoRewardInCoins(), rewards.GetVideoRewardInGems(), rewards.GetVideoRewardInCoins(SharkType.ghost)));
    }

    [Fact]
    public void Prompts_come_by_weight_and_only_lasting_ones_survive()
    {
        Boot();
        var shown = new List<string>();
        // By answering that nothing was shown, the delegate lets the queue go on, so one call
        // walks through all three prompts and still returns false.
        Queue.RegisterDisplayInterstitialDelegate("A", (prompt, dismissed) =>
        {
            shown.Add(prompt.ContextID);
            dismissed("NotShown");   // nothing to show: the next one may come
        });
        Queue.AddInterstitialToQueue(new("A", "light", -1, OnlyDisplayOnce: true, Persistent: true));
        Queue.AddInterstitialToQueue(new("A", "heavy", 100));
        Queue.AddInterstitialToQueue(new("A", "Also heavy", 100, OnlyDisplayOnce: true));
        Assert.False(Queue.TryDisplayNextInterstitial());
        // Higher weights come first, and of two equal ones the later added leads: 100, 100, then
        // -1.
        Assert.Equal("Also heavy, heavy, light", string.Join(", ", shown));

        // No delegate is registered for "B", so both prompts are still waiting when the game is
        // saved. Only the persistent one comes back, with its number still a long.
        Queue.AddInterstitialToQueue(new("B", "lasting", 5, Persistent: true, Data: new() { ["n"] = 7L }));
        Queue.AddInterstitialToQueue(new("B", "passing", 5));
        King._PersistenceManager.SaveNow(false);
        Restart();
        Queue.AddInterstitialToQueue(new("A", "light", -1, OnlyDisplayOnce: true, Persistent: true));   // seen before
        Assert.Equal(("lasting", 7L), (Assert.Single(Queue.Waiting).ContextID, Queue.Waiting[0].Data!["n"]));
    }
}
