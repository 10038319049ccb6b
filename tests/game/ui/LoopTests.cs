namespace Brinefang.Tests;

/// <summary>From a new save to the first run, its end, the second shark and the next run, with one device alone.</summary>
public sealed class LoopTests : FlowTest
{
    static readonly Gamepad Pad = new("Gamepad");

    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>What each of the four keys of this game is called on the device.</summary>
    static readonly Dictionary<string, (Key Key, PadButton Button)> Keys = new()
    {
        ["ok"] = (Key.Enter, PadButton.South),
        ["up"] = (Key.UpArrow, PadButton.Up),
        ["down"] = (Key.DownArrow, PadButton.Down),
        ["pause"] = (Key.Escape, PadButton.Start),
    };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void By_keys_or_gamepad(bool gamepad)
    {
        if (gamepad) DeviceEvents.Plug(Pad);
        BootWithoutEvents();
        Step(75);
        Sharks.PremiumCurrency = 100;
        Press("ok");
        Await<Popup_ShowControlsOrCalibration>();
        Press("ok");
        Assert.False(App.paused);
        Press("pause", "down", "down", "ok");   // give up
        Await<Popup_ResultsScreen>();
        Press("ok", "ok");   // skip, and go on
        StepUntil(() => MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main && Flow.State == FlowManager.EState.InFrontEnd);
        Step(30);
        Press("up", "ok", "down", "ok", "ok", "ok");   // the next shark, its card, buy it, play
        PlaysTheSecondShark();

        void Press(params string[] keys)
        {
            foreach (var (key, button) in keys.Select(name => Keys[name]))
            {
                Tap(gamepad, key, button);
                Step(75);   // until popups are open and menus take the next click
            }
        }
    }

    static void Tap(bool gamepad, Key key, PadButton button)
    {
        if (!gamepad)
        {
            DeviceEvents.Tap(key);
            return;
        }
        DeviceEvents.Pad(Pad, button, true);
        DeviceEvents.Pad(Pad, button, false);
    }

    /// <summary>Only the pause needs a key.</summary>
    [Fact]
    public void By_mouse()
    {
        BootWithoutEvents();
        Step(75);
        Sharks.PremiumCurrency = 100;
        Click("Play");
        Await<Popup_ShowControlsOrCalibration>();
        Click("Accept");
        DeviceEvents.Tap(Key.Escape);
        Step(75);
        Click("Quit");
        Await<Popup_ResultsScreen>();
        Click("Skip");
        Click("Next");
        StepUntil(() => MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main && Flow.State == FlowManager.EState.InFrontEnd);
        Step(30);
        foreach (var button in (string[])["Next", "ForGems", "ForGems", "Play"]) Click(button);
        PlaysTheSecondShark();
    }

    /// <summary>None asks for attention in between.</summary>
    static void BootWithoutEvents()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        RixTool.setUserDataByKey("rix.antiaddiction.claim", true);   // its button lies on the way of the keys
    }

    static void Click(string name)
    {
        var button = GUIRoot.Instance.GetAllInChildren<Button>().FindLast(one => one.Name == name)!;
        DeviceEvents.Click(GUIRoot.Instance.m_menusLayer.GetInParents<UiCanvas>()!.ToScreen(button.Rect.Centre));
        Step(75);
    }

    static void Await<T>() where T : Component
    {
        StepUntil(() => Scenes.FindByType<T>() != null);
        Step(75);
    }

    static void PlaysTheSecondShark()
    {
        StepUntil(() => Flow.State == FlowManager.EState.InGame);
        Assert.Equal((SharkType.mako, SharkType.mako), (Sharks.currentShark, GameLogic.ms_player!.SharkType));
    }
}
