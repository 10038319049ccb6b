/*
 * Drives the popup layer of a booted game through direct calls and simulated input, and checks
 * what shows, what is selected and what callbacks hear. xUnit makes a new instance for each test
 * case, so the constructor boots a game before each one. Time moves only when a test steps it, so
 * the frame counts are part of what is tested. Open and Press both step 20 frames after acting;
 * where an input has to arrive sooner, the test calls DeviceEvents itself.
 */
namespace Brinefang.Tests;

/// <summary>The booted game in its first menu.</summary>
public sealed class PopupTests : FlowTest
{
    static PopupManager Popups => PopupManager.Instance;

    public PopupTests() => Boot();

    /// <summary>
    /// The message is returned after its 20 frames, so a caller that needs it younger has to open
    /// it through Popups itself.
    /// </summary>
    static Popup_Message Open(Action<UIPopup.ECloseAction>? closed = null)
    {
        var popup = Popups.Messages.OpenShowMessage("A", "B", closed);
        Step(20);   // the window has bounced open
        return popup;
    }

    [Fact]
    public void Who_opened_it_hears_a_frame_later_when_the_layer_is_clean()
    {
        var heard = new List<string>();
        // The state is written down inside the callback, so "AcceptButton 0 0" proves that the
        // count was zero and the message object gone at the moment the caller was told, not merely
        // afterwards.
        var popup = Open(action => heard.Add($"{action} {Popups.GetPopupsCount()} {Scenes.FindAllByType<Popup_Message>().Count}"));
        Popups.Messages.ShowNotification("toast");

        popup.OnAcceptClicked();
        popup.OnCancelClicked();   // too late
        Assert.Empty(heard);
        // In the frame of the click the menu is still blocked; the callback and the release both
        // come with the next step.
        Assert.True(MenuManager.Instance.GetCurrentMenu!.IsMenuTouchBlocked());
        Step();
        Assert.Equal(["AcceptButton 0 0"], heard);
        Assert.False(Popups.IsPopupShowing());   // the toast went with the layer
        Assert.True(GUIRoot.Instance.m_menuCanvasGroup.Interactable);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_below_comes_back_as_it_was_covered(bool hides)
    {
        var below = Open();
        below.SetButtonAccept("A", null);
        below.SetLayoutType(Popup_Message.ELayoutType.One_Button);
        var above = Popups.GetPopup<Popup_Message>(PopupManager.EPopupType.MessagePopup)!;
        // This has to be set before ShowPopup, which is where the popup below gets covered.
        above.m_hideLastPopup = hides;
        above.ShowPopup(null);
        // With hides true the lower popup is switched off, with false it stays visible; in both
        // cases it stops running until the upper one has closed.
        Assert.Equal(!hides, below.Object.Active);
        Assert.False(below.Running);

        above.Close(UIPopup.ECloseAction.CancelButton);
        Step();
        Assert.True(below.Running);
        Assert.True(below.GetInChildren<Button>()!.Interactable);
        Assert.Equal(1, Popups.GetPopupsCount());
    }

    /// <summary>What was bought is paid when its picture has been tapped.</summary>
    [Fact]
    public void Reward_outlives_a_message_over_it()
    {
        var taken = 0;
        Popups.Messages.OpenRewardInterstitial(GameProgress.Gems, 5, () => taken++);
        // The message is accepted while the reward is still open under it. The reward has to
        // survive that and still answer Enter 60 frames later, paying exactly once and freeing the
        // menu.
        Open().OnAcceptClicked();
        Step(60);
        Press(Key.Enter);
        Assert.Equal((1, true), (taken, GUIRoot.Instance.m_menuCanvasGroup.Interactable));
    }

    [Fact]
    public void Back_button_leaves_a_message_with_one_button()
    {
        UIPopup.ECloseAction? heard = null;
        // ShowClosePopupButton is not touched here. Once SetButtonAccept has set up the single
        // button, Escape closes the message and the caller hears PopupXButton, not AcceptButton.
        Open(action => heard = action).SetButtonAccept("A", null);
        Press(Key.Escape);
        Step(3);
        Assert.Equal(UIPopup.ECloseAction.PopupXButton, heard);
    }

    /// <summary>
    /// Three presses, three results: the first does nothing because the message shows no close
    /// button, the second removes the toast and leaves the message, and the third closes the
    /// message. Press steps long enough for the callback to be counted before the assertion.
    /// </summary>
    [Fact]
    public void Back_button_takes_the_toast_first_and_only_popups_that_can_be_closed()
    {
        var closed = 0;
        var popup = Open(_ => closed++);
        Press(Key.Escape);
        Assert.Equal(0, closed);
        popup.ShowClosePopupButton = true;
        Popups.Messages.ShowNotification("toast");
        Press(Key.Escape);
        Assert.Equal(0, closed);
        Assert.False(Popups.Messages.m_notification);
        Press(Key.Escape);
        Assert.Equal(1, closed);
    }

    /// <summary>
    /// The second toast appears 90 frames after the first (70, and 20 in Open). It is still there
    /// at 118 and gone at 122, so it lives on the first one's remaining time; a fresh start at 90
    /// would keep it well past that.
    /// </summary>
    [Fact]
    public void Second_toast_takes_over_the_time_of_the_first()
    {
        Popups.Messages.ShowNotification("one");
        Step(70);
        var popup = Open();   // takes 20 frames
        Popups.Messages.ShowNotification("two");
        Assert.Equal("two", Popups.Messages.m_notification!.m_message.Text);
        // The message was opened between the two toasts, so the toast has to move past it among
        // the siblings rather than keep its old place.
        Assert.True(Popups.Messages.m_notification.Object.SiblingIndex > popup.Object.SiblingIndex);
        Step(28);
        Assert.True(Popups.Messages.m_notification);
        Step(4);
        Assert.False(Popups.Messages.m_notification);
    }

    [Fact]
    public void Keys_find_the_button_of_the_top_popup_and_then_that_of_the_menu_again()
    {
        Step();
        Press(Key.DownArrow);   // the first one shows what is selected
        var ofMenu = GUIRoot.Instance.Selected;
        Assert.Equal("Play", ofMenu!.Name);

        Popups.Messages.showMessage("A", "B", "C", "D", null, alwaysShowCloseButton: false);
        Step(20);
        // Selection works as in the menu: the first arrow reveals the preselected button, and the
        // next one moves away from it.
        Press(Key.DownArrow);
        Assert.Equal("Accept", GUIRoot.Instance.Selected!.Name);
        Press(Key.RightArrow);
        Assert.Equal("Cancel", GUIRoot.Instance.Selected!.Name);
        Press(Key.Enter);
        Assert.Equal(0, Popups.GetPopupsCount());
        // The very object that was selected before the popup has to be selected again, not just
        // some button of the menu.
        Assert.Equal(ofMenu, GUIRoot.Instance.Selected);
    }

    [Fact]
    public void After_one_popup_from_another_keys_find_the_menu()
    {
        // The second popup is opened inside the callback of the first, so the 20 frames of Open
        // run nested within the Step(30) below. It gets a close button so that Escape can take it
        // away.
        var first = Open(_ => Open().ShowClosePopupButton = true);
        first.SetButtonAccept("A", null);
        // The arrow key puts a selection on the first popup before that closes, so there is an old
        // selection that might be left pointing at something gone.
        Press(Key.DownArrow);   // by mouse so far
        first.OnAcceptClicked();
        Step(30);
        Press(Key.Escape);
        Step(30);
        Press(Key.DownArrow);
        Assert.Equal(0, Popups.GetPopupsCount());
        Assert.True(GUIRoot.Instance.Selected!.IsBelow(MenuManager.Instance.GetCurrentMenu!.Object));
    }

    [Fact]
    public void Who_wants_to_leave_the_game_has_to_choose_it()
    {
        Step(20);   // a new menu doesn't answer at once
        Press(Key.Escape);
        Assert.Equal(1, Popups.GetPopupsCount());
        // Enter takes the preselected answer, which closes the question and leaves the game
        // running; the missing spinner shows that nothing has started to unload.
        Press(Key.Enter);
        Assert.Equal(0, Popups.GetPopupsCount());
        Assert.False(GUIRoot.Instance.IsSpinnerEnabled());
    }

    [Fact]
    public void While_the_store_gets_ready_no_key_reaches_the_menu()
    {
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Step(20);
        Popups.Store.OpenIAPStore(PopupManager.EIAPTab.Gems, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        // Tap is used instead of Press because the keys have to land while the store is still
        // opening: Enter in its first frame, Escape four frames later. Had either reached the
        // menu, the state or the number of popups would differ.
        DeviceEvents.Tap(Key.Enter);
        Step(4);
        DeviceEvents.Tap(Key.Escape);
        Step(60);
        Assert.Equal(FlowManager.EState.InFrontEnd, King._FlowManager.State);
        Assert.Equal(1, Popups.GetPopupsCount());
        Assert.True(Popups.GetCurrentPopup<Popup_IAP_Store>());
    }

    /// <summary>An error line fails the test.</summary>
    [Fact]
    public void Every_popup_opens_and_closes_by_its_close_button_and_by_the_back_button()
    {
        Counters.m_GameLoopCount = 1;   // who has played may take part in events
        // The events are updated by hand until one is current, because some popups need an event
        // to show.
        StepUntil(static () =>
        {
            LiveEventsManager.Instance.LogicUpdate();
            return LiveEventsManager.Instance.CurrentLiveEvent is not null;
        });
        Step(20);
        // Starting the event may have opened popups of its own; they have to go, since the loop
        // expects exactly one.
        GUIRoot.Instance.CleanPopupLayer();
        Step(20);
        // Each popup is opened twice, once for the click and once for Escape. One without a close
        // button is only checked for opening.
        foreach (var (name, open) in PopupTricks.All)
            foreach (var byButton in (bool[])[true, false])
            {
                open();
                Step(60);   // the store asks for its prices first
                // Assert.True is used for its message, which names the popup that failed in this
                // long loop.
                Assert.True(Popups.GetPopupsCount() == 1, name);
                var popup = Popups.GetCurrentPopup<UIPopup>()!;
                if (popup.ShowClosePopupButton)
                {
                    var button = popup.Object.Find("CloseButton")!.Get<UiRect>()!;
                    // The click is sent to the screen position of the button's centre instead of
                    // calling its handler, so a button that is covered or misplaced fails too.
                    if (byButton) DeviceEvents.Click(button.GetInParents<UiCanvas>()!.ToScreen(button.Centre));
                    else Press(Key.Escape);
                    Step(12);
                    Assert.True(Popups.GetPopupsCount() == 0, $"{name} stays open");
                }
                // This also removes popups that have no close button, so the next round starts
                // from zero.
                GUIRoot.Instance.CleanPopupLayer();
            }
    }

    [Fact]
    public void What_the_options_switch_is_saved_and_shown_the_next_time()
    {
        var options = Popups.OpenPopup<Popup_Options>(PopupManager.EPopupType.Options)!;
        Assert.Equal((true, true), (options.m_sound.IsOn, options.m_purchases.IsOn));
        options.OnButton_SoundState();
        options.OnButton_ConfirmPurchases();
        Step(15);
        // The saved flags are the reverse of the switches: sound on is stored as IsSoundMuted
        // false, and asking before a purchase as DontAskConfirmBuy false. One press on each
        // therefore saves true for both, and the reopened popup shows both switches off.
        var saved = King._PersistenceManager.rixPersistenceData;
        Assert.Equal((true, true), (saved["IsSoundMuted"], saved["DontAskConfirmBuy"]));

        options.OnButtonClose();
        Step();
        options = Popups.OpenPopup<Popup_Options>(PopupManager.EPopupType.Options)!;
        Assert.Equal((false, false), (options.m_sound.IsOn, options.m_purchases.IsOn));
    }

    /// <summary>
    /// Taps a key and lets its effects settle, so two presses in a row are 20 frames apart and the
    /// second can reach a popup that the first one opened.
    /// </summary>
    static void Press(Key key)
    {
        DeviceEvents.Tap(key);
        Step(20);   // what has just come takes no keys
    }

    /// <summary>A drag is the list's own affair, but the finger is still there.</summary>
    [Fact]
    public void Credits_wait_while_a_finger_holds_them()
    {
        Boot();
        var pages = Popups.OpenPopup<Popup_options_more_settings>(PopupManager.EPopupType.Options_More_Settings)!;
        Step(30);
        pages.OnButtonPressed(2);
        StepSeconds(3);
        var list = pages.m_scrollRect;
        var finger = list.GetInParents<UiCanvas>()!.ToScreen(list.Get<UiRect>()!.Centre);
        DeviceEvents.TouchDown(0, finger);
        Step();
        DeviceEvents.TouchMove(0, finger + new Vector2(0, 50));
        Step();
        // The position is taken after the drag, so the 50 units the finger moved do not count. The
        // list has to rest there for a second and move on by itself once the finger is lifted.
        var held = list.Content!.AnchoredPosition;
        StepSeconds(1);
        Assert.Equal(held, list.Content.AnchoredPosition);
        DeviceEvents.TouchUp(0, finger + new Vector2(0, 50));
        StepSeconds(1);
        Assert.NotEqual(held, list.Content.AnchoredPosition);
    }
}
