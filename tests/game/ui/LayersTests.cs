/*
 * Checks which layer gets keys and clicks when popups, messages, rewards and regional offers lie
 * over the main menu, and where the selection goes once they close. The constructor boots the game
 * and opens the menu, so each test starts from there. Press sends a key and lets frames pass; the
 * number of frames matters, because a layer that has just opened or come back lets quick presses
 * go by. Results are read from the selection, the popup count, the menu's touch block and the
 * answers that callbacks have collected.
 */
namespace Brinefang.Tests;

/// <summary>Who has the keys when several things lie over each other.</summary>
public sealed class LayersTests : FlowTest
{
    static PopupManager Popups => PopupManager.Instance;
    static UIMenu Menu => MenuManager.Instance.GetCurrentMenu!;

    public LayersTests()
    {
        Boot();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(30);
    }

    /// <summary>
    /// The usual 25 frames let a popup become ready for the next key. Tests pass a smaller wait
    /// where the following press has to come too early.
    /// </summary>
    static void Press(Key key, int wait = 25)
    {
        DeviceEvents.Tap(key);
        Step(wait);
    }

    [Fact]
    public void Reward_after_reward_over_a_popup_over_the_menu()
    {
        var heard = new List<string>();
        Press(Key.DownArrow);
        // Kept for the end, when the selection must be back on this very object after three layers
        // have closed.
        var ofMenu = GUIRoot.Instance.Selected;
        Popups.Messages.showMessage("A", "B", "C", "D", answer => heard.Add($"{answer}"), alwaysShowCloseButton: true);
        Step(25);
        Press(Key.RightArrow);
        Popups.Messages.OpenRewardInterstitial(GameProgress.Coins, 50, () =>
        {
            heard.Add("first");
            // Opened from the callback of the first reward, so one takes the place of the other
            // while the message still waits below.
            Popups.Messages.OpenRewardInterstitial(GameProgress.Gems, 5, () => heard.Add("second"));
        });
        Press(Key.Enter, wait: 2);   // meant for what was there before
        Assert.Empty(heard);
        Step(20);
        Press(Key.DownArrow);
        Press(Key.Enter, wait: 2);
        Press(Key.Enter);   // a second press must not take the next one unseen
        Assert.Equal(["first"], heard);
        Assert.True(Popups.RewardInterstitialOpened);
        Popups.GetCurrentPopup<UIPopup>()!.OnButtonClose();
        // Follows a close without a frame between them. It must neither report the second reward
        // twice nor answer the message underneath.
        Press(Key.Escape);
        Assert.Equal(["first", "second"], heard);
        Assert.False(Popups.RewardInterstitialOpened);
        Assert.Equal("Cancel", GUIRoot.Instance.Selected!.Name);
        Press(Key.Enter);
        Assert.Equal(["first", "second", "CancelButton"], heard);
        Assert.Equal((ofMenu, false), (GUIRoot.Instance.Selected, Menu.IsMenuTouchBlocked()));
    }

    [Fact]
    public void Enter_alone_leads_to_the_places_of_a_contest_and_out()
    {
        AwaitContest();
        Press(Key.DownArrow);
        LiveEventsManager.Instance.OpenLiveEventInfoPopup(showLeaderboardButton: true);
        Step(25);
        Press(Key.Enter, wait: 60);
        Assert.IsType<Popup_LiveEventLeaderboard>(Popups.GetCurrentPopup<UIPopup>());
        Press(Key.Enter);
        Press(Key.DownArrow);   // they can be seen again
        Press(Key.Enter, wait: 60);
        Assert.IsType<Popup_LiveEventLeaderboard>(Popups.GetCurrentPopup<UIPopup>());
        Press(Key.Enter);
        // With no arrow pressed in between, this Enter closes the info popup instead of opening
        // the places again, so Enter alone doesn't go round in circles.
        Press(Key.Enter);
        Assert.False(Popups.IsPopupOpen);
    }

    [Fact]
    public void Regional_popups_keep_keys_and_clicks_from_the_menu_and_go_with_Escape()
    {
        new SceneObject("Festival", GUIRoot.Instance.m_popupsLayer).Add<DunmoreUIPopup>().ShowPopup();
        // A regional popup isn't reported by IsPopupShowing, yet it blocks the menu; whoever asks
        // about one can't conclude the other.
        Assert.Equal((false, true), (Popups.IsPopupShowing(), Menu.IsMenuTouchBlocked()));
        Step(25);
        Press(Key.Escape);
        Assert.Equal((0, false), (Popups.GetPopupsCount(), Menu.IsMenuTouchBlocked()));
        Press(Key.Escape);
        Assert.Equal(1, Popups.GetPopupsCount());   // whether to leave the game
    }

    /// <summary>As when somebody doesn't buy, or is offered something during a message.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Regional_popup_and_message_give_back_what_they_have_covered(bool messageFirst)
    {
        var (heard, offer) = (0, (DunmoreUIPopup?)null);
        if (!messageFirst) Offer();
        Popups.Messages.showMessage("A", "B", _ => heard++, alwaysShowCloseButton: true);
        Step(25);
        if (messageFirst) Offer();
        Press(Key.Escape);
        var message = Popups.GetCurrentPopup<UIPopup>();
        // Escape takes the upper one only. With the message first, the offer goes and the message
        // is active again, unanswered: (false, true, 0). The other way round the offer stays and
        // the message is answered: (true, false, 1).
        Assert.Equal((!messageFirst, messageFirst, messageFirst ? 0 : 1), (offer!, message && message.Object.Active, heard));
        Assert.True(Menu.IsMenuTouchBlocked());
        Press(Key.Escape);
        Assert.Equal((false, false, 1), (offer!, Menu.IsMenuTouchBlocked(), heard));

        void Offer()
        {
            offer = Popups.Regional.DunmoreOpenPopup(PopupManager.EPopupType.DoubleEleven);
            Step(25);
        }
    }

    [Fact]
    public void Menu_that_comes_under_a_popup_leaves_the_keys_to_it()
    {
        Press(Key.DownArrow);
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        // Comes in the same frame as the new menu, so both want the selection, and the popup must
        // win whichever sets it later.
        var popup = Popups.Regional.DunmoreOpenPopup(PopupManager.EPopupType.DoubleEleven);
        Step(30);
        Assert.Equal(popup.m_firstButton, GUIRoot.Instance.Selected);
        popup.OnButtonClose();
        Step(5);
        Assert.Equal(Menu.m_firstButton, GUIRoot.Instance.Selected);
    }

    /// <summary>In most menus the first button costs something.</summary>
    [Fact]
    public void Double_press_opens_a_menu_and_does_nothing_in_it()
    {
        MenuManager.Instance.openDailyShark();
        // Five frames are too few for the menu to take keys, so the Enter below acts as the second
        // half of a double press.
        Step(5);
        Press(Key.Enter, wait: 5);   // would leave, or begin a run
        Assert.IsType<MenuDailyShark>(Menu);
    }

    /// <summary>
    /// Destroys its own object while the key press is still being handled, which leaves the
    /// selection pointing to something that no longer exists.
    /// </summary>
    sealed class GoesWhenPressed : Component, ISubmit
    {
        public void OnSubmit() => DestroyNow(Object);
    }

    /// <summary>It was clicked before, and so is still selected; keys would begin at Play.</summary>
    [Fact]
    public void Enter_on_a_button_that_goes_with_it_begins_no_run()
    {
        Menu.ButtonFocusForJoystick = Menu.Object.GetAllInChildren<Button>().First(static one => one.Name == "Play").Object;
        GUIRoot.Instance.Selected = new SceneObject("Question", Menu.Object).Add<GoesWhenPressed>().Object;
        Press(Key.Enter);
        // The selection passes on to Play, but the Enter that caused this must not press it as
        // well.
        Assert.Equal(("Play", FlowManager.EState.InFrontEnd), (GUIRoot.Instance.Selected!.Name, Flow.State));
    }

    /// <summary>Play is next below, and the selection moves on at once.</summary>
    [Fact]
    public void Fast_presses_close_the_last_popup_and_begin_no_run()
    {
        Press(Key.DownArrow);
        Assert.Equal("Play", GUIRoot.Instance.Selected!.Name);
        Popups.Messages.showMessage("A", "B", null, alwaysShowCloseButton: true);
        Step(25);
        // The first Enter closes the message and the selection returns to Play, where the others
        // land 12 frames apart and must not count.
        for (var press = 0; press < 4; press++) Press(Key.Enter, wait: 12);
        Assert.Equal((0, FlowManager.EState.InFrontEnd), (Popups.GetPopupsCount(), Flow.State));
        // Leaving Play and coming back by arrows makes it answer again, so the protection ends
        // with a deliberate move.
        Press(Key.UpArrow, wait: 2);
        Assert.NotEqual("Play", GUIRoot.Instance.Selected!.Name);
        Press(Key.DownArrow);
        Press(Key.Enter, wait: 2);
        Assert.NotEqual(FlowManager.EState.InFrontEnd, Flow.State);
    }

    [Fact]
    public void Popup_that_follows_another_one_answers_as_soon_as_the_first()
    {
        var heard = new List<string>();
        Press(Key.DownArrow);
        // Closing the first message opens the second, and only that one records anything. Two
        // presses at the usual pace must therefore be enough to hear from it.
        Show(_ => Show(_ => heard.Add("second")));
        Step(25);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal(["second"], heard);

        static void Show(Action<UIPopup.ECloseAction> closed) => Popups.Messages.showMessage("A", "B", closed, alwaysShowCloseButton: true);
    }

    /// <summary>Also where the popup came before anybody had touched the gamepad.</summary>
    [Theory]
    [InlineData(PadButton.South)]
    [InlineData(PadButton.East)]
    public void Popups_without_a_choice_close_by_either_button(PadButton button)
    {
        var pad = new Gamepad("Gamepad");
        DeviceEvents.Plug(pad);
        Popups.Messages.showMessage("A", "B", null, alwaysShowCloseButton: true);
        Step(25);
        // Press and release arrive without a frame between them, and have to count as a full
        // press.
        DeviceEvents.Pad(pad, button, true);
        DeviceEvents.Pad(pad, button, false);
        Step(5);
        Assert.Equal((0, false), (Popups.GetPopupsCount(), Menu.IsMenuTouchBlocked()));
        Assert.Equal(Menu.m_firstButton, GUIRoot.Instance.Selected);
    }

    [Fact]
    public void What_is_cut_short_keeps_no_menu_from_answering()
    {
        Menu.Get<UIMenu_Main_Reveal>()!.Present(SharkType.mako);
        Assert.True(Menu.IsMenuTouchBlocked());
        // Switching the menu off ends the presentation halfway, so its own end can't lift the
        // block any more.
        Menu.Object.SetActive(false);   // a popup takes the whole screen
        Menu.Object.SetActive(true);
        Assert.False(Menu.IsMenuTouchBlocked());
    }
}
