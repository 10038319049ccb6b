/*
 * Checks what is drawn over a run: bars, texts, the offer to continue, the pause, the radar and
 * the ability button. Apart from the one about time formats, the tests begin with StartRun, then
 * set the run's state in GameLogic or the purse in SharkStats, and call the HUD or send keys. Time
 * passes through the Step calls, 60 steps to a second, so an assertion without a step before it
 * checks what happens at once. The offer reports its outcome through a callback, which the tests
 * catch in a local variable.
 */
namespace Brinefang.Tests;

public sealed class HudTests : FlowTest
{
    static UIHudManager Hud => UIHudManager.Instance;
    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>
    /// Must come before anything that reads Hud or the player. The kind goes on to PlayARun; the
    /// duel test passes one.
    /// </summary>
    void StartRun(RunKind? kind = null)
    {
        Boot();
        ChooseEmptySea();
        PlayARun(kind);
        Step(2);
    }

    /// <summary>
    /// Parts of a second are cut off, not rounded: 59.9 gives 00:59. 3661 seconds are 1 h 1 min 1
    /// s, and without hours the text is just 01:01.
    /// </summary>
    [Theory]
    [InlineData(59.9f, false, "00:59")]
    [InlineData(600, false, "10:00")]
    [InlineData(3661, false, "01:01")]
    [InlineData(3661, true, "1:01:01")]
    public void Times_read_well(float seconds, bool hours, string text) => Assert.Equal(text, UIHud.FormatSeconds(seconds, hours));

    /// <summary>
    /// The width runs from 279 for nothing to 964 at 650 and stays there, so 900 draws no longer
    /// bar.
    /// </summary>
    [Theory]
    [InlineData(0, 279)]
    [InlineData(650, 964)]
    [InlineData(900, 964)]
    public void Bar_grows_with_what_it_holds(float size, float width)
    {
        StartRun();
        Hud.SetHealthSize(size);
        Assert.Equal(width, Hud.m_hud.m_health.m_slider.Rect.Width, 0.1f);
    }

    [Fact]
    public void Time_left_in_a_place_stands_between_the_longest_bar_and_the_money()
    {
        StartRun();
        // 900 is past the size where the bar stops growing, so this is its widest.
        Hud.SetHealthSize(900);
        Hud.m_hud.SetSpecialWorldtime(90);
        Step();
        var time = Hud.m_hud.m_specialWorldTime.Rect;
        Assert.True(Edge(Hud.m_hud.m_health.m_slider.Rect, 1) < Edge(time, 0));
        // The text's own width is added to its left edge, as the rect may be wider or narrower
        // than the words.
        Assert.True(Edge(time, 0) + time.PreferredWidth < Edge(Hud.m_credits.m_coinsPosition.Object.Get<UiRect>()!, 0));

        // Share 0 gives the left edge and 1 the right one. World coordinates make rects with
        // different parents comparable.
        static float Edge(UiRect rect, float share) => rect.Transform.PointToWorld(new(rect.Corner + share * rect.Size, 0)).X;
    }

    /// <summary>Two gem continues were paid: the third costs 4, of which the run's 3 gems go first.</summary>
    [Fact]
    public void Continue_takes_the_gems_of_the_run_first()
    {
        StartRun();
        GameLogic.mNumSaveMeDone = GameLogic.mNumSaveMeDoneWithGems = 2;
        GameLogic.m_sessionPremiumCurrency = 3;
        Sharks.PremiumCurrency = 5;
        (bool, bool)? answer = null;
        Hud.SaveMe.ShowSaveMe(3, (saved, byVideo) => answer = (saved, byVideo));
        Assert.Equal("4", Hud.m_saveMe.m_gemsAmountLabel.Text);
        Assert.False(Hud.m_saveMe.m_saveMeVideoButton.Active);   // two continues are the most with videos
        Hud.m_saveMe.OnClickBuyWithGems();
        // A second click must neither pay nor count again.
        Hud.m_saveMe.OnClickBuyWithGems();
        Assert.Equal((true, false), answer);
        // The run's 3 gems are used up, the fourth comes from the purse (5 - 1 = 4), and the count
        // of continues goes from 2 to 3.
        Assert.Equal((0, 4, 3), (GameLogic.m_sessionPremiumCurrency, Sharks.PremiumCurrency, GameLogic.mNumSaveMeDone));
    }

    /// <summary>The sea waits while the store is open. Who leaves it without gems has the offer again.</summary>
    [Fact]
    public void Who_is_short_of_gems_can_buy_some_and_go_on()
    {
        StartRun();
        GameLogic.mNumSaveMeDoneWithGems = 5;   // the next one costs 32
        Sharks.PremiumCurrency = 5;
        bool? saved = null;
        Hud.SaveMe.ShowSaveMe(1, (answer, _) => saved = answer);
        // 5 gems don't pay the 32, so the click opens the store.
        var store = OpenStoreFromOffer();
        store.OnButtonClose();
        Step(5);
        // Closing the store without buying lets the sea go on and brings the offer back, still
        // unanswered.
        Assert.Equal((false, true, null), (App.paused, Hud.m_saveMe.Object.Active, saved));

        store = OpenStoreFromOffer();
        var pack = store.m_gems.GetInChildren<UIIAPInfoView>()!;
        store.OnButton_IAPClicked(pack);
        StepUntil(() => PopupManager.Instance.GetCurrentPopup<Popup_Message>() is not null);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        // Once the message is accepted the continue is paid without another click on the offer.
        StepUntil(() => saved is not null);
        Step(5);
        // The 5 gems and those of the pack are added up before the 32 are taken.
        Assert.Equal((true, false, 5 + pack.Amount - 32), (saved, App.paused, Sharks.PremiumCurrency));
        Assert.Equal(Texts.Number(Sharks.PremiumCurrency), Hud.m_credits.m_gemsLabel.Text);
    }

    /// <summary>
    /// Needs a visible offer and too few gems, or the click would buy the continue. It also checks
    /// that the sea is paused and the offer hidden meanwhile.
    /// </summary>
    static Popup_IAP_Store OpenStoreFromOffer()
    {
        Hud.m_saveMe.OnClickBuyWithGems();
        StepUntil(() => PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store>() is not null);
        Assert.Equal((true, false), (App.paused, Hud.m_saveMe.Object.Active));
        return PopupManager.Instance.GetCurrentPopup<Popup_IAP_Store>()!;
    }

    /// <summary>Keys of the shark also confirm.</summary>
    [Fact]
    public void Who_boosts_while_dying_buys_nothing()
    {
        StartRun();
        Sharks.PremiumCurrency = 5;
        bool? saved = null;
        // The key is already down when the offer appears, as with a player who is still boosting.
        DeviceEvents.Key(Key.Space, true);
        Step(2);
        Hud.SaveMe.ShowSaveMe(3, (answer, _) => saved = answer);
        // 15 presses, 5 steps apart, go on for 75 steps, or 1.25 seconds, and none may count.
        for (var i = 0; i < 15; i++)
        {
            DeviceEvents.Key(Key.Space, false);
            DeviceEvents.Key(Key.Space, true);
            Step(5);
        }
        StepSeconds(0.5f);   // still held
        DeviceEvents.Key(Key.Space, false);
        StepSeconds(0.6f);
        Assert.Null(saved);
        // After 0.6 seconds without the key, a new press is meant for the offer and buys.
        DeviceEvents.Tap(Key.Space);
        Step(3);
        Assert.True(saved);
    }

    [Fact]
    public void Offer_ends_by_itself_and_none_comes_after_the_last_price()
    {
        StartRun();
        var answers = new List<bool>();
        Hud.SaveMe.ShowSaveMe(1, (saved, _) => answers.Add(saved));
        // After 78 steps the offer is still open; within 25 more it must have answered no.
        Step(78);
        Assert.Empty(answers);
        Step(25);   // it slides out first
        Assert.Equal([false], answers);

        // The sixth gem continue, after five, was the last with a price. After six the answer is
        // no at once, without a step.
        GameLogic.mNumSaveMeDoneWithGems = 6;
        Hud.SaveMe.ShowSaveMe(1, (saved, _) => answers.Add(saved));
        Assert.Equal([false, false], answers);
    }

    [Fact]
    public void Escape_declines_the_offer_once_it_has_been_seen()
    {
        StartRun();
        // Without health the shark dies in the run itself, and the offer follows from that rather
        // than from a direct call.
        GameLogic.ms_player.healthPower = 0;
        StepUntil(() => Hud.m_saveMe.Object.Active);
        DeviceEvents.Tap(Key.Escape);   // too early, for who wanted a pause
        // The first Escape came just as the offer appeared and must be ignored; 0.6 seconds later
        // the same key declines.
        StepSeconds(0.6f);
        Assert.True(Hud.m_saveMe.Object.Active);
        DeviceEvents.Tap(Key.Escape);
        StepSeconds(0.5f);
        Assert.False(Hud.m_saveMe.Object.Active);
    }

    /// <summary>What fire or companions kill feeds it.</summary>
    [Fact]
    public void A_dead_shark_asks_for_no_food()
    {
        StartRun();
        GameLogic.ms_player.healthPower = 0;
        StepUntil(() => Hud.m_saveMe.Object.Active);
        Hud.m_screenMessage.DesactivateAllTexts();
        // Health above zero while the offer is up stands for food that comes after death. A
        // blinking text now would be a warning to a shark that is already lost.
        GameLogic.ms_player.healthPower = 1;
        Step(5);
        Assert.False(Hud.m_screenMessage.m_presetInfoBlink.IsActive());
    }

    /// <summary>The tip about leaping comes after 28 seconds without a boost.</summary>
    [Fact]
    public void A_dying_shark_has_the_last_word()
    {
        StartRun();
        // Half a second before the tip is due. The second that passes after the death below
        // crosses that mark, so the tip would show up if dying did not hold it back.
        StepSeconds(27.5f);
        var texts = Hud.m_screenMessage;
        texts.ShowMessage(ScreenMessage.EPresetStyle.InfoBlink, "hungry", Color.White, null);
        GameLogic.ms_player.healthPower = 0;
        StepSeconds(1);
        Assert.False(texts.m_presetInfo.IsActive());
        Assert.NotEqual("HUNGRY", texts.m_presetInfoBlink.Get<Label>()!.Text);
    }

    [Fact]
    public void Texts_wait_for_a_free_place_or_are_dropped()
    {
        StartRun();
        var texts = Hud.m_screenMessage;
        texts.DesactivateAllTexts();
        texts.ShowMessage(ScreenMessage.EPresetStyle.Info, "one", Color.White, null);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Info, "two", Color.White, null);
        // Labels turn the text into capitals. "two" is dropped, because "one" still holds the
        // place.
        Assert.Equal("ONE", texts.m_presetInfo.Get<Label>()!.Text);
        texts.ShowBigGoldRush("rush", null);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Info, "below the banner", Color.White, null);
        // The banner clears the usual place, so the next text goes to the middle one.
        Assert.Equal((false, "BELOW THE BANNER"), (texts.m_presetInfo.IsActive(), texts.m_presetInfoMiddle.Get<Label>()!.Text));
        texts.ShowMessage(ScreenMessage.EPresetStyle.Multiplier, "x2", Color.White, null);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Multiplier, "x3", Color.White, null);
        // A multiplier doesn't wait: the newer one replaces the older.
        Assert.Equal("X3", texts.m_presetMultiplier.Get<Label>()!.Text);

        texts.Object.SetActive(false);
        texts.ShowMessage(ScreenMessage.EPresetStyle.Floating, "+1", Color.White, null);
        texts.Object.SetActive(true);
        // Takes all floating presets. The places lie 10 apart, so that no text is dropped for
        // being too close to another.
        for (var i = 0; i < texts.m_maxFloatingPresets; i++) Float($"+{i}", GameLogic.ms_player.position + new Vector3(i * 10, -2, 0));
        Assert.False(texts.GetPreset(ScreenMessage.EPresetStyle.Floating));
        Step(120);
        // After 120 steps some text has ended and given its preset back.
        Assert.True(texts.GetPreset(ScreenMessage.EPresetStyle.Floating));
        // The colour changes at exactly 500 points.
        Assert.Equal((texts.m_startPointsColor, texts.m_endPointsColor), (texts.GetPointsColor(499), texts.GetPointsColor(500)));
    }

    /// <summary>A fish that is too big and nibbles at a resting shark is bitten twice a second.</summary>
    [Fact]
    public void A_warning_is_given_once_for_as_long_as_its_reason_lasts()
    {
        StartRun();
        var texts = Hud.m_screenMessage;
        // 20 warnings, half a second apart, last 10 seconds and are shown once. A pause of 6
        // seconds is enough for the next to show, so the quiet time counts from the last warning
        // and not from the last one shown.
        Assert.Equal(1, Enumerable.Range(0, 20).Count(_ => Warn()));
        StepSeconds(6);
        Assert.True(Warn());

        bool Warn()
        {
            // Clears the earlier text first, or it would be taken for a new one.
            texts.DesactivateAllTexts();
            Signals.Show("too big", Signals.Tone.danger);
            var isShown = texts.m_presetInfo.IsActive() && texts.m_presetInfo.Get<Label>()!.Text == "TOO BIG";
            StepSeconds(0.5f);
            return isShown;
        }
    }

    static void Float(string text, Vector3 place, float speed = 1) =>
        Hud.m_screenMessage.ShowMessage(ScreenMessage.EPresetStyle.Floating, text, Color.White, null, Vector3.UnitY * speed, place);

    [Fact]
    public void Texts_that_float_in_one_place_stand_on_one_another_until_they_are_too_many()
    {
        StartRun();
        // The speeds fall from 3 for the first to 0.6 for the fifth, so the texts would not rise
        // in step by themselves. Three of the five are shown.
        for (var i = 1; i <= 5; i++) Float($"+{i}", GameLogic.ms_player.position, speed: 3f / i);
        StepSeconds(0.5f);
        var shown = Hud.m_screenMessage.GetAllInChildren<TextPreset>()
            .Where(static text => text.IsActive()).OrderBy(static text => text.Transform.Position.Y).ToList();
        Assert.Equal(["+1", "+2", "+3"], shown.Select(static text => text.Get<Label>()!.Text));
        // Pairs each text with its neighbour, the first with the second and the second with the
        // third.
        Assert.All(shown.Zip(shown.Skip(1)), static pair => Assert.False(pair.First.Covers(pair.Second, 40)));

        // Places 5 to 25 away still don't make room for all five.
        for (var i = 0; i < 5; i++) Float("again", GameLogic.ms_player.position + new Vector3(5 + i * 5, 0, 0));
        Assert.Equal(3, Hud.m_screenMessage.GetAllInChildren<Label>().Count(static label => label.Text == "AGAIN"));

        Float("below the score", GameLogic.ms_player.position + new Vector3(9, 5, 0));
        Assert.DoesNotContain(Hud.m_screenMessage.GetAllInChildren<Label>(), static label => label.Text == "BELOW THE SCORE");
    }

    [Fact]
    public void Text_that_floats_goes_when_it_would_be_read_through_another()
    {
        StartRun();
        var texts = Hud.m_screenMessage;
        texts.ShowMessage(ScreenMessage.EPresetStyle.Info, "one", Color.White, null);
        // Sends a text up fast towards the one that stands above. Each step checks that they don't
        // overlap, until the floating one is gone; the standing one must outlast it.
        Float("+1", GameLogic.ms_player.position, speed: 6);
        var floating = texts.GetAllInChildren<TextPreset>().Single(static text => text.Get<Label>()!.Text == "+1");
        for (; floating.IsActive(); Step()) Assert.False(texts.m_presetInfo.Covers(floating, 46));
        Assert.True(texts.m_presetInfo.IsActive());
    }

    [Fact]
    public void Text_floats_where_the_player_sees_its_place()
    {
        StartRun();
        var place = GameLogic.ms_player.position + new Vector3(4, -2, 0);
        Float("+1", place);

        // No step is taken after Float, so the text has not yet drifted from its starting place.
        var text = Hud.m_screenMessage.GetInChildren<TextPreset>(inactiveToo: false)!;
        var seen = GameLogic.ms_gameCamera.Get<Camera>()!.WorldToScreen(place);
        var shown = text.GetInParents<UiCanvas>()!.ToScreen(text.Transform.Position);
        // The game's camera and the canvas each give a point on the screen, and the two must be
        // less than 1 apart.
        Assert.True(Vector2.Distance(new(seen.X, seen.Y), shown) < 1, $"{seen} is shown at {shown}");
    }

    [Fact]
    public void Player_who_was_away_finds_the_run_paused()
    {
        StartRun();
        UIHudManager.AppWasPaused = true;
        // The next step picks up the flag and opens the pause. Closing that must also clear the
        // flag, or the run would be paused again.
        Step();
        Assert.True(App.paused);
        var pause = PopupManager.Instance.GetCurrentPopup<Popup_Pause>()!;
        Step(20);
        pause.OnButtonClose();
        Step();
        Assert.Equal((false, false), (App.paused, UIHudManager.AppWasPaused));
    }

    [Fact]
    public void Duel_ends_after_its_time_even_while_the_game_is_paused()
    {
        StartRun(new DuelRun());
        Hud.Buttons.PauseGame();
        Step(100 * 60);
        // A duel lasts three minutes: 100 seconds of pause leave 1:20, with two seconds of
        // tolerance. The texts compare like numbers because they have the same length.
        Assert.InRange(Hud.m_hud.m_time.Text, "01:18", "01:20");
        Assert.False(GameLogic.IsGameOver);
        // 100 + 81 = 181 seconds, just past the end.
        Step(81 * 60);
        Assert.True(GameLogic.IsGameOver);
    }

    /// <summary>A target far up needs no turn of the arrow, one at the right a quarter turn; the whole radar stays on the screen.</summary>
    [Theory]
    [InlineData(0, 900, 0)]
    [InlineData(900, 0, -90)]
    [InlineData(-900, 900, 45)]
    public void Radar_points_from_the_edge_until_the_target_comes_into_sight(float x, float y, float turn)
    {
        StartRun();
        var radar = Hud.GetInChildren<UIHudRadar>(inactiveToo: true)!;
        var target = new SceneObject("Target");
        target.Transform.Position = GameLogic.ms_player!.position + new Vector3(x, y, 0);
        GameTriggersManager.BroadCast("ActivateGPS", new List<object?> { true, target, null });
        Assert.True(radar.Object.Active);
        // Turns to the right are negative. The remainder brings the angle into -180 to 180, so
        // that 270 compares as -90.
        Assert.Equal(turn, MathF.IEEERemainder(radar.m_arrowTransform.Transform.LocalEuler.Z, 360), 0.5f);
        var rect = radar.Get<UiRect>()!;
        // Half the layer less half the radar is how far its centre may lie from the middle with
        // the whole radar still inside.
        var (room, at) = (GUIRoot.Instance.m_menusLayer.Get<UiRect>()!.Size / 2 - rect.Size / 2, radar.Transform.LocalPosition);
        // A lower edge that is 60 higher moves the middle up by 30; the 1 on top is tolerance.
        Assert.True(MathF.Abs(at.X) <= room.X + 1 && MathF.Abs(at.Y) <= room.Y + 31, $"{at} lies beyond {room}");   // the HUD ends 60 above the lower edge

        // The target is now where the player is, so it is in sight and the radar hides.
        target.Transform.Position = GameLogic.ms_player.position;
        Step();
        Assert.False(radar.Object.Active);
    }

    [Fact]
    public void Ability_is_there_at_the_last_bit_of_food()
    {
        StartRun();
        Assert.False(Hud.Abilities.IsAbilityAvailable());   // the first shark has none
        var button = Hud.Abilities.m_abilityDefault!;
        button.Object.SetActive(true);
        button.m_maxFoodNeeded = 10;
        button.AbilityAmount = 9.9f;
        // 9.9 of 10 is not enough; completion needs the full amount.
        Assert.False(button.m_abilityCompleted.ActiveSelf);
        button.AbilityAmount = 10;
        Assert.True(button.m_abilityCompleted.ActiveSelf);
        Assert.Equal(1, button.m_abilityFill.FillAmount);
        Assert.False(button.IsAbilityAvailable());   // charged, but hidden
    }

    [Fact]
    public void Cancelled_video_gives_two_seconds_more()
    {
        StartRun();
        var answers = new List<bool>();
        Hud.SaveMe.ShowSaveMe(1, (saved, _) => answers.Add(saved));
        Step(30);
        // The offer has been open for 30 steps. The video pauses the run, and the card is then
        // cancelled instead of watched.
        Hud.m_saveMe.OnClickSaveMeVideo();
        Step(20);
        Assert.True(App.paused);
        Scenes.FindByType<VideoCard>()!.OnButton_Cancel();
        Step(60);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnButtonClose();   // says that it paid nothing
        Step(10);
        Assert.Equal((false, true), (App.paused, Hud.m_saveMe.Object.Active));
        // The offer is open for 10 + 150 steps after the message closes and ends within the next
        // 60, which leaves room for the two seconds and for sliding out.
        Step(150);
        Assert.Empty(answers);
        Step(60);
        Assert.Equal([false], answers);
    }
}
