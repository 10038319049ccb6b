/*
 * Plays short runs and checks the results screen that follows: its counting figures, skipping,
 * leaving, and doubling the coins by a video. Tests start a run, set the session's static figures,
 * and then open the screen with Open or let the player's death bring it. Next becomes interactable
 * when the counting has ended or was skipped, and the tests wait for that before they leave or
 * watch a video. Leaving may still be held up by another popup or by flying coins.
 */
namespace Brinefang.Tests;

/// <summary>The screen at the end of a run.</summary>
public sealed class ResultsTests : FlowTest
{
    /// <summary>
    /// Setup has to come before ShowPopup, since it hands over the end of the run and whether a
    /// video is offered.
    /// </summary>
    static Popup_ResultsScreen Open(bool offersVideo = false)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_ResultsScreen>(PopupManager.EPopupType.ResultsScreen)!;
        popup.Setup(App.ms_gameLogic.End, offersVideo);
        popup.ShowPopup(null);
        return popup;
    }

    void StartRun()
    {
        Boot();
        ChooseEmptySea();
        PlayARun();
        Step(10);
    }

    [Fact]
    public void Skipping_in_any_frame_shows_the_figures_of_those_who_wait()
    {
        StartRun();
        GameProgress.BizLogic.IsAdsFree = true;
        GameLogic.m_sessionStandardCurrency = 12345;
        GameLogic.m_sessionStartScore = 10;
        GameLogic.playerScore = 6789;
        King._Instance._SharkStats.Levels.SetGrowth(King._Instance._SharkStats.currentShark, 0.4f);

        var season = PopupTricks.Season();
        season.m_tokensCollectedInCurrentGameRun = 0;
        // Counting from zero, TokensPerLevel + 3 tokens fill one level and leave three, which is
        // the "3/" looked for below.
        for (var i = 0; i < season.Rules.TokensPerLevel + 3; i++) season.CollectableCollected();

        // The frame int.MaxValue is never reached, so this run is not skipped and gives the
        // figures that the others are compared with.
        var patient = Figures(skipAt: int.MaxValue);
        Assert.Contains($"3/{season.Rules.TokensPerLevel}", patient);   // a level and three tokens have come
        // Twice the 12,345 coins of the session, with IsAdsFree switched on above.
        Assert.Contains("24,690", patient);
        Assert.Contains("6,789", patient);
        // The frames are spread from before the first step to late in the counting, so that a skip
        // meets different stages of it.
        foreach (var frame in (int[])[0, 1, 20, 90, 200, 300]) Assert.Equal(patient, Figures(frame));
    }

    /// <summary>Also a tall flag on a large shark, below its name.</summary>
    [Fact]
    public void Shark_keeps_on_what_it_wore_in_the_run()
    {
        Boot();
        ChooseEmptySea();
        var shark = King._Instance._SharkStats.currentShark;
        King._Instance._InventoryManager.AddItemToInventory("Pirate Flag", 1, autoEquip: true, shark);
        // Full growth makes the shark as large as it gets, the hardest case for fitting the flag
        // under the name.
        King._Instance._SharkStats.Levels.SetGrowth(shark, 1);
        PlayARun();
        Step(10);
        var name = Open().m_sharkProgress.m_sharkName;
        Step(60);
        var stage = Scenes.FindByType<SharkStage>()!;
        var flag = stage.GetInChildren<Accessory>()!;
        Assert.Equal("Pirate Flag", flag.m_shopItemId);
        // The highest point of all the flag's parts on the screen. Screen Y grows upwards here, so
        // the range below means inside the picture and not above the middle of the name.
        var top = flag.GetAllInChildren<MeshRenderer>().Max(part => stage.m_camera.WorldToScreen(part.Bounds.Max).Y);
        Assert.InRange(top, 0, name.GetInParents<UiCanvas>()!.ToScreen(name.Rect.Centre).Y);
    }

    /// <summary>
    /// Opens the screen, runs it until Next can be pressed, and returns the text of its labels and
    /// the value of the level bar. The same GameTime is set on each call, so two lists differ only
    /// if the screen counted differently.
    /// </summary>
    static List<string> Figures(int skipAt)
    {
        GameLogic.GameTime = 754;
        var popup = Open();
        for (var frame = 0; !popup.m_nextButton.Interactable; frame++)
        {
            // Fails the test instead of looping forever when the counting never ends.
            Assert.True(frame < 900);
            if (frame == skipAt) popup.OnTab_Exit();
            Step();
        }
        var seen = popup.GetAllInChildren<Label>().ConvertAll(static label => label.Text);
        seen.Add($"{popup.m_sharkProgress.m_panel.m_levelBar.Value}");
        // Empties the layer so that the next call opens its screen over nothing.
        GUIRoot.Instance.CleanPopupLayer();
        return seen;
    }

    /// <summary>After a run that ended by itself: one press skips, and the next one leaves.</summary>
    [Theory]
    [InlineData("click")]
    [InlineData("boost")]
    [InlineData("pad")]
    [InlineData("Enter")]
    [InlineData("Escape")]
    public void Each_device_skips_and_leaves_also_with_a_gamepad_merely_plugged_in(string way)
    {
        var pad = new Gamepad("Pad");
        StartRun();
        DeviceEvents.Plug(pad);
        Step(5);
        GameLogic.m_sessionStandardCurrency = 50;
        App.ms_gameLogic.End.OnPlayerDeath();
        StepUntil(static () => Scenes.FindByType<Popup_ResultsScreen>() != null);
        var popup = Scenes.FindByType<Popup_ResultsScreen>()!;
        Step(30);
        // After 30 frames the counting must still be running, or the first press would leave
        // instead of skip.
        Assert.False(popup.m_nextButton.Interactable);

        Press();
        Step(3);
        Assert.True(popup.m_nextButton.Interactable);
        // The first press may only skip; 20 frames later the same device has to be able to leave.
        Assert.False(popup.IsPopupOver());
        Step(20);
        Press();
        StepUntil(static () => Flow.State == FlowManager.EState.UnloadingGame);

        // Sends one press of the device under test. The click goes to the place of Next even while
        // that is not interactable. Boost is LeftShift for skipping and Enter for leaving, and the
        // remaining names are parsed as keys.
        void Press()
        {
            var next = popup.m_nextButton.Get<UiRect>()!;
            if (way == "click") DeviceEvents.Click(next.GetInParents<UiCanvas>()!.ToScreen(next.Centre));
            else if (way == "pad")
            {
                DeviceEvents.Pad(pad, PadButton.South, true);
                DeviceEvents.Pad(pad, PadButton.South, false);
            }
            else DeviceEvents.Tap(way == "boost" && !popup.m_nextButton.Interactable ? Key.LeftShift : Enum.Parse<Key>(way == "boost" ? "Enter" : way));
        }
    }

    [Fact]
    public void Next_works_again_when_something_keeps_the_screen_open()
    {
        StartRun();
        var popup = Open();
        popup.OnTab_Exit();
        StepUntil(() => popup.m_nextButton.Interactable);
        var reward = PopupManager.Instance.Messages.OpenRewardInterstitial(GameProgress.Coins, 50, null)!;
        // The reward on top keeps the screen from closing. Next has to stay usable after this vain
        // attempt, or the player would be stuck once the reward is gone.
        popup.OnButtonClicked_Close();
        Assert.True(popup.m_nextButton.Interactable);

        reward.OnTap();
        popup.OnButtonClicked_Close();
        Assert.True(popup.IsPopupOver());
    }

    /// <summary>The player had pressed Next, and then the video.</summary>
    [Fact]
    public void A_video_doubles_the_coins_also_when_the_results_have_closed_meanwhile()
    {
        StartRun();
        GameLogic.m_sessionStandardCurrency = 500;
        // Read before the screen opens, so the sum at the end proves that exactly one extra 500
        // was paid, although the popup that started the video no longer exists.
        var coins = Currency.coins;
        var popup = Open(offersVideo: true);
        popup.OnTab_Exit();
        StepUntil(() => popup.m_nextButton.Interactable);
        Watch(popup);
        EngineObject.DestroyNow(popup.Object);
        StepUntil(static () => !Scenes.FindByType<VideoCard>());
        Assert.Equal(coins + 500, Currency.coins);
    }

    [Fact]
    public void Nothing_opens_over_a_screen_that_is_about_to_go()
    {
        StartRun();
        GameLogic.m_sessionStandardCurrency = 500;
        LiveEventsManager.Instance.CurrentLiveEvent = LiveEvent.Parse((Dictionary<string, object?>)LocalEvents.Running()[0]!);
        var popup = Open();
        // Switched on by hand so that the button could react if the closing screen let it.
        popup.m_leaderboardButton.Object.SetActive(true);
        popup.OnTab_Exit();
        StepUntil(() => popup.m_nextButton.Interactable);

        popup.OnButtonClicked_Close();
        Step(5);
        Assert.False(popup.IsPopupOver());   // its coins still fly
        // While the coins fly the screen is still there but already closing, so the button must
        // open nothing and the results stay on top.
        popup.m_leaderboardButton.OnSubmit();
        Assert.Equal(popup, PopupManager.Instance.Layers.Top);
    }

    [Fact]
    public void A_video_doubles_the_coins_once_for_who_sees_its_end()
    {
        StartRun();
        GameLogic.m_sessionStandardCurrency = 500;
        var popup = Open(offersVideo: true);
        popup.OnTab_Exit();
        StepUntil(() => popup.m_nextButton.Interactable);
        var before = Currency.coins;

        Watch(popup);
        // A cancelled video pays nothing and leaves the video button in place, so the player can
        // try again.
        Scenes.FindAllByType<VideoCard>()[0].OnButton_Cancel();
        Step(60);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnButtonClose();   // says so
        Step(10);
        Assert.Equal((before, 500, true), (Currency.coins, popup.m_totalCoinsCollected, popup.m_adButton.ActiveSelf));

        Watch(popup);
        DeviceEvents.Tap(Key.Enter);   // nothing below the video answers
        Step(60);
        Assert.Single(Scenes.FindAllByType<VideoCard>());
        // The card has to be gone and Next usable again; waiting for the card alone could read the
        // total while it is still counting up.
        StepUntil(() => !Scenes.FindByType<VideoCard>() && popup.m_nextButton.Interactable);
        // The second video is seen to its end: 500 more coins, a total of 1000, and the video
        // button gone so that it cannot pay twice.
        Assert.Equal((before + 500, 1000, false), (Currency.coins, popup.m_totalCoinsCollected, popup.m_adButton.ActiveSelf));
        Assert.Equal("1,000", popup.m_totalCoins.Text);
    }

    /// <summary>
    /// The 5 frames after the click give the VideoCard time to appear, because callers look for it
    /// at once.
    /// </summary>
    void Watch(Popup_ResultsScreen popup)
    {
        Step(20);   // clicks are heard one by one
        popup.OnButton_PlayAd();
        Step(5);
    }
}
