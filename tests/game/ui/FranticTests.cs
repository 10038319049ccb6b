/*
 * Plays the game at random from a seed and checks that a player can still find the way out and
 * back in. The one test boots the game and sends a thousand inputs, with a random number of steps
 * after each. At regular intervals it stops to make sure that Escape leads to the main menu and
 * then to the question about quitting, and that Play does something. The check ends by pressing
 * Play, so the next stretch of inputs starts wherever that led. Choices are drawn from one
 * generator made from the seed, so a failing seed can be run again.
 */
namespace Brinefang.Tests;

/// <summary>Somebody clicks and presses whatever there is, over menus, popups, rewards and runs, and whatever comes up meanwhile.</summary>
public sealed class FranticTests : FlowTest
{
    /// <summary>
    /// This gives 1000 / 125 = 8 checks for a seed, the last right after the final press. If the
    /// first number stops being a multiple of the second, the last presses go unchecked.
    /// </summary>
    const int Presses = 1000, PressesBetweenChecks = 125;

    /// <summary>
    /// Escape and Enter stand here twice, so each is drawn 2 times in 14.
    /// </summary>
    static readonly Key[] Keys =
    [
        Key.Escape, Key.Enter, Key.Space, Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow,
        Key.M, Key.N, Key.Tab, Key.C, Key.LeftShift, Key.Escape, Key.Enter,
    ];

    static readonly PadButton[] PadButtons =
    [
        PadButton.South, PadButton.East, PadButton.West, PadButton.North, PadButton.Start, PadButton.Select,
        PadButton.Up, PadButton.Down, PadButton.Left, PadButton.Right, PadButton.South, PadButton.East,
    ];

    /// <summary>
    /// Null selects the short run: seeds 1 and 2, the popups of PopupTricks and a start in the main
    /// menu.
    /// </summary>
    static readonly string? Wanted = Environment.GetEnvironmentVariable("SEEDS");
    // They end the program, or lay a menu over another
    static readonly string[] LastWords = ["show Account", "show Ban", "show Bedtime", "show NoNetwork", "show SeasonMenu"];
    /// <summary>
    /// Static fields are set from top to bottom, so Wanted and LastWords must stay above this one.
    /// </summary>
    static readonly Action[] Shown =
        [.. (Wanted is null ? PopupTricks.All : ScriptWords.All).Where(static word => word.Key.StartsWith("show ") && !LastWords.Contains(word.Key))
            .Select(static word => word.Value)];

    Random random = null!;

    /// <summary>Every other time there is one.</summary>
    Gamepad? pad;

    static PopupManager Popups => PopupManager.Instance;
    /// <summary>
    /// Anything outside these three states counts as loading, and so does a spinner over one of
    /// them.
    /// </summary>
    static bool IsLoading =>
        Flow.State is not (FlowManager.EState.InFrontEnd or FlowManager.EState.InGame or FlowManager.EState.ResultsScreen) ||
        GUIRoot.Instance.IsSpinnerEnabled();

    /// <summary>
    /// More of them, with all sharks and whatever a script can show: `SEEDS=3-50 dotnet test --project tests/game/ui
    /// --filter-class "*FranticTests"`.
    /// </summary>
    public static TheoryData<int> Seeds
    {
        get
        {
            // "3-50" gives the ends 3 and 50 and so 48 seeds, both ends included. A single "7" is
            // its own first and last entry and gives one seed.
            var ends = (Wanted ?? "1-2").Split('-').Select(int.Parse).ToArray();
            return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
        }
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Play_and_Escape_always_answer(int seed)
    {
        random = new(seed);
        // Even seeds have a pad, so the default pair covers both cases.
        pad = seed % 2 == 0 ? new("Gamepad") : null;
        if (pad is not null) DeviceEvents.Plug(pad);
        ChooseEmptySea();
        Boot();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 3;
        (King._Instance._SharkStats.Currency, King._Instance._SharkStats.PremiumCurrency) = (30_000, 2_000);
        if (Wanted is null) MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        else ScriptWords.All["rich"]();
        for (var press = 1; press <= Presses; press++)
        {
            // The question about quitting is declined at once, so that no random press can accept
            // it.
            if (AsksToQuit) DeviceEvents.Tap(Key.Escape);
            else Press();
            Step(random.Next(1, 14));
            if (press % PressesBetweenChecks == 0) CheckThatAllAnswers();
        }
    }

    static bool AsksToQuit =>
        Popups.GetCurrentPopup<Popup_Message>() is { } message &&
        message.GetAllInChildren<Label>().Exists(static label => label.Text == Localization.Get("IG_POPUP_QUIT_YES"));

    void Press()
    {
        // Of 100 draws 45 click a button, 5 click anywhere and 44 go to keys or pad. With a pad
        // the even ones of these go to it: 60 is a pad button, 61 a key. From 94 on something is
        // opened from outside, which is left out while the game loads.
        var what = random.Next(100);
        if (what < 45) ClickAButton(GUIRoot.Instance);
        else if (what < 50) DeviceEvents.Click(new Vector2(random.NextSingle(), random.NextSingle()) * Device.ScreenSize);
        else if (what < 94 && pad is not null && what % 2 == 0)
        {
            var button = PadButtons[random.Next(PadButtons.Length)];
            DeviceEvents.Pad(pad, button, true);
            DeviceEvents.Pad(pad, button, false);
        }
        else if (what < 94) DeviceEvents.Tap(Keys[random.Next(Keys.Length)]);
        else if (IsLoading) return;
        else if (what < 96) Popups.Messages.OpenRewardInterstitial(GameProgress.Coins, 10, null);
        else if (what < 97) Popups.Messages.ShowNotification("A toast");
        else if (Flow.State == FlowManager.EState.InFrontEnd && Popups.GetPopupsCount() < 3 && GUIRoot.Instance.m_popupsLayer.Active)
            Shown[random.Next(Shown.Length)]();
    }

    void ClickAButton(Component within)
    {
        // Press is not called while the question is up, but Uncover can get here with it on top.
        if (AsksToQuit) return;
        var buttons = within.GetAllInChildren<Selectable>().FindAll(static one => one.Answers);
        if (buttons.Count > 0) Click(buttons[random.Next(buttons.Count)]);
    }

    static void Click(Selectable button) => DeviceEvents.Click(button.GetInParents<UiCanvas>()!.ToScreen(button.Rect.Centre));

    /// <summary>
    /// The order matters: the run is left first, then popups are cleared, then the menus are walked
    /// back, and Play comes last because it leaves the menu again.
    /// </summary>
    void CheckThatAllAnswers()
    {
        Step(40);   // a press is kept from the next screen, and Play of an event takes half a second
        if (Flow.State != FlowManager.EState.InFrontEnd || IsLoading) LeaveTheSea();
        Uncover("the menu");
        // Escape is no way out of these screens, so the duel is left to start and then abandoned
        // like any other run.
        while (Flow.State == FlowManager.EState.InFrontEnd && MenuManager.Instance.GetCurrentMenu is Menu_PVPProcess or PVPEquip)
        {
            StepUntil(static () => Flow.State != FlowManager.EState.InFrontEnd || Popups.IsPopupOpen, 5000);   // nobody leaves a duel that is paid
            LeaveTheSea();
            Uncover("the menu");
        }
        for (var tries = 0; MenuManager.Instance.GetCurrentMenu is not UIMenu_Main { mCurrentSubPanel: UIMenu_Main.ESubPanel.SharkNavigator }; tries++)
        {
            Assert.True(tries < 5, $"Escape doesn't lead out of {MenuManager.Instance.GetCurrentMenu}");
            Escape();
        }
        Escape();
        // A second Escape while the question is up would close it again, hence the test before it.
        if (!AsksToQuit) Escape();   // the first one took a toast away
        Assert.True(AsksToQuit, $"Escape doesn't ask whether to leave: {Popups.Layers.Top} {Flow.State} {IsLoading}");
        Escape();
        if (AsksToQuit) Escape();   // the first one took away a toast that has come since
        Assert.Equal(MenuManager.Instance.GetCurrentMenu, Popups.Layers.Top);

        var menu = (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;
        // Scrolling goes on until a shark with a Play button is in view; after that the rounds
        // merely wait.
        foreach (var shark in new[] { King._Instance._SharkStats.currentShark, SharkType.reef, SharkType.mako })   // one may be away
        {
            if (!menu.m_play.Active) menu.OnTryScrollToShark(shark);
            Step(60);
        }
        Click(menu.m_play.Get<Button>()!);
        Step(20);
        Assert.True(Flow.State != FlowManager.EState.InFrontEnd || Popups.IsPopupOpen, "Play does nothing");   // it may ask for a name first
    }

    /// <summary>
    /// Gets from any state to the front end: it waits for loading, pauses and clears a run, kills
    /// the shark if the run still goes on, and presses Escape through the results.
    /// </summary>
    void LeaveTheSea()
    {
        StepUntil(static () => !IsLoading, 2000);
        if (Flow.State == FlowManager.EState.InFrontEnd) return;
        Uncover("the sea");
        if (Flow.State == FlowManager.EState.InGame)
        {
            // An open map takes the first Escape for itself, so pausing needs another.
            if (UIHudManager.Instance.Buttons.IsMapOpened()) Escape();
            Escape();
            Assert.True(Popups.Layers.Top is not null, "Escape doesn't pause");
            Uncover("the sea");   // which may give up
            if (Flow.State == FlowManager.EState.InGame)
            {
                Assert.False(App.paused);
                App.ms_gameLogic.End.OnPlayerDeath();
            }
        }
        for (var tries = 0; Flow.State != FlowManager.EState.InFrontEnd || IsLoading; tries++)
        {
            Assert.True(tries < 40, $"The results stay: {Popups.Layers.Top} {Flow.State}");
            Escape();
        }
    }

    static void Escape()
    {
        DeviceEvents.Tap(Key.Escape);
        Step(45);
    }

    /// <summary>A question without a way out wants an answer.</summary>
    void Uncover(string what)
    {
        // Escape is tried first, and a random button is clicked if the same layer still lies on
        // top. It ends at a menu, at no layer at all or at the results, which LeaveTheSea handles
        // itself.
        for (var tries = 0; Popups.Layers.Top is { } top && top is not UIMenu && Flow.State != FlowManager.EState.ResultsScreen; tries++)
        {
            Assert.True(tries < 60,
                $"{string.Join(" over ", Popups.Layers.All<UIJoystickLayer>().Select(static one => one.Name).Reverse())} stays over {what}");
            Escape();
            if (!top || !top.IsOnTop()) continue;
            ClickAButton(top);
            Step(45);
        }
    }
}
