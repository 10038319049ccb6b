/*
 * Plays runs of several kinds and checks that the kind chosen in the menu holds until the player
 * is back there. Each test boots the game and chooses an empty sea before it starts a run. The
 * first three go through the real menu and popup buttons and look at the flow's state and the mode
 * flags. The last one hands in Regatta, whose overrides write their names into Told, and compares
 * that list with the expected order.
 */
namespace Brinefang.Tests;

public sealed class RunKindTests : FlowTest
{
    /// <summary>
    /// The marks of four special modes. A usual state has all of them false, which is why default
    /// can stand for it.
    /// </summary>
    static (bool, bool, bool, bool) Flags =>
        (GGJManager.Instance.mIsGGJRun, GameEventManager.Instance.IsPlayingGameEvent, PVPUIManager.isPVP, DataSharkEvo.Instance.isTrial);

    [Fact]
    public void A_run_is_what_its_menu_asked_for_and_the_next_one_is_usual()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;   // no popup in between
        ChooseEmptySea();
        PlayARun();
        BackToTheMenu();
        ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).Play(new GameEventRun());
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.Equal((false, true, false, false), Flags);
        BackToTheMenu();
        Assert.Equal(default, Flags);
        // Started without naming a kind, so anything left over from the event run would show here.
        PlayARun();
        Assert.False(FlowManager.IsEventRun);
    }

    /// <summary>It begins a moment after the popup has closed.</summary>
    [Theory]
    [InlineData(false, FlowManager.EState.InGame), InlineData(true, FlowManager.EState.InFrontEnd)]
    public void The_run_of_an_event_gives_way_to_what_the_player_has_opened_meanwhile(bool opensOptions, FlowManager.EState expected)
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        ChooseEmptySea();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        GGJManager.Instance.Global.OpenPopupGreenGameJam();
        Step(60);
        PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards>()!.OnButton_Play();
        // Options has to open in the gap between the closed popup and the start of the run, so the
        // test waits for exactly that moment.
        StepUntil(static () => !PopupManager.Instance.IsPopupOpen);
        if (opensOptions) PopupManager.Instance.OpenPopup(PopupManager.EPopupType.Options);
        StepSeconds(3);
        Assert.Equal(expected, Flow.State);
    }

    /// <summary>Who has pressed Play wants to play, whatever is on offer.</summary>
    [Fact]
    public void No_popup_comes_by_itself_before_the_run_of_an_event()
    {
        // The clean group isn't set here, unlike in the other tests, so popups are free to come.
        Boot();
        ChooseEmptySea();
        AwaitContest();
        Flow.FrontEnd.LaunchFrontEnd(null);
        GGJManager.Instance.Global.OpenPopupGreenGameJam();
        StepSeconds(2);
        PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards>()!.OnButton_Play();
        StepSeconds(3);
        Assert.Equal(FlowManager.EState.InGame, Flow.State);
    }

    /// <summary>Writes down when it is asked, and has an event of its own.</summary>
    sealed class Regatta : RunKind
    {
        /// <summary>
        /// Note enters a name at its first call, while hud, begin and leave are added at every
        /// call. A second Begin would therefore show up as a surplus entry.
        /// </summary>
        public List<string> Told { get; } = [];
        public int Points { get; private set; }

        public override IEnumerable<Accessory?> Gear => Note<IEnumerable<Accessory?>>("gear", []);
        public override bool HasOwnClock => true;
        public override VelkAnalytics.CURRENCY_SOURCES Source => Note("source", VelkAnalytics.CURRENCY_SOURCES.PVP);
        public override void AddTo(UIHudManager hud) => Told.Add("hud");
        public override void Begin() => Told.Add("begin");

        public override void Tick()
        {
            // Note runs as the argument of SetTime, so a tick before the HUD exists leaves no
            // entry. 61 seconds must read 01:01.
            if (UIHudManager.Instance) UIHudManager.Instance.m_hud.SetTime(Note("tick", 61));
        }

        public override bool TryDisplayPopup() => Note("popup", true);

        protected override bool Collect(int points)
        {
            Points += points;
            return true;
        }

        public override void Leave(Popup_ResultsScreen results)
        {
            Told.Add("leave");
            base.Leave(results);
        }

        T Note<T>(string what, T answer)
        {
            if (!Told.Contains(what)) Told.Add(what);
            return answer;
        }
    }

    [Fact]
    public void A_new_kind_shapes_its_run_from_the_loading_to_the_menu_after_it()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        ChooseEmptySea();
        PlayARun();
        // A usual run comes first, so regatta has to replace a kind that was already in use.
        BackToTheMenu();
        var regatta = new Regatta();
        PlayARun(regatta);
        Step(90);
        Assert.Equal("01:01", UIHudManager.Instance.m_hud.m_time.Text);
        // The points reach regatta through RunKind.Now, which proves that it is the current kind.
        RunKind.Now.CollectAt(default, 3);
        Assert.Equal(3, regatta.Points);
        BackToTheMenu();
        // popup stands last because it is asked for after the run has been left.
        Assert.Equal(["hud", "tick", "begin", "gear", "source", "leave", "popup"], regatta.Told);
    }
}
