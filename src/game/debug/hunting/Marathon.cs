namespace Brinefang;

/// <summary>
/// Plays for hours by itself: run after run, each with another shark, with a look into some screens in between. The log tells
/// what that costs. `marathon` in a `--script` starts it; with `--hurry` an hour takes some minutes, and with `--account 30`
/// nobody is sent to bed.
/// </summary>
public sealed class Marathon : Component
{
    const int Reaction = 30;              // frames
    const float LongestRun = 4 * 60;      // seconds
    const int ScreensBetweenRuns = 6;
    const int MostTries = 20;             // to close a screen

    static readonly SharkType[] Sharks = [.. SharkStats.basicTypes, .. SharkStats.noveltyTypes];

    /// <summary>What a player opens on the way, and what opens by itself.</summary>
    static readonly string[] Screens =
    [
        "Missions", "Upgrades", "SharkInfo", "BuyShark", "DailyReward", "Store", "Season", "Tasks", "Journeys",
        "Home", "Heads", "Camera", "Duels", "PointShop", "Pass", "Event", "Evolution", "Recharge", "Cards",
        "Options", "Keys", "Offers", "TrophyRoad", "Set", "BuyItem", "CleanUpRoad", "Festival", "ProfileCard",
    ];

    readonly CostDiary costs = new();
    int runs, screens, tries;

    static FlowManager Flow => King._FlowManager;
    [Living] static UIJoystickLayer? Top => PopupManager.Instance.Layers.Top;

    public static void Start()
    {
        new SceneObject("Marathon").Add<Marathon>().Object.StayOnLoad();
        Hunter.Start();
    }

    protected override void OnEnable() => FrameTimes.Enabled = true;
    protected override void OnDisable() => FrameTimes.Enabled = false;

    protected override void OnUpdate()
    {
        if (!King._Instance) return;
        costs.Note();
        if (Clock.Frame % Reaction != 0) return;
        switch (Flow.State)
        {
            case FlowManager.EState.InGame: EndLongRun(); break;
            case FlowManager.EState.ResultsScreen: CloseTop(); break;
            case FlowManager.EState.InFrontEnd: LookAround(); break;
        }
    }

    /// <summary>The shark starves.</summary>
    static void EndLongRun()
    {
        if (GameLogic.ms_player is { isDead: false } shark && shark && GameLogic.GameTime > LongestRun) shark.healthPower = 0;
    }

    void LookAround()
    {
        if (Top is UIMenu_FirstRun) PlayNextShark();
        else if (Top is not UIMenu_Main) CloseTop();
        else if (screens < runs * ScreensBetweenRuns) ShowNextScreen();
        else PlayNextShark();
    }

    void ShowNextScreen()
    {
        tries = 0;
        ScriptWords.All[$"show {Screens[screens++ % Screens.Length]}"]();
    }

    /// <summary>Most screens end with Escape, some want an answer, and those that wait for something better are left.</summary>
    void CloseTop()
    {
        DeviceEvents.Tap(++tries % 3 == 0 ? Key.Enter : Key.Escape);
        if (tries < MostTries) return;
        tries = 0;
        Log.Warning($"{Top} stays open");
        if (Flow.State != FlowManager.EState.InFrontEnd) return;
        PopupManager.Instance.ClearPopupsStack();
        GUIRoot.Instance.CleanPopupLayer();
        GUIRoot.Instance.CleanTopLayer();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
    }

    void PlayNextShark()
    {
        var catalogue = King._Instance._SharkStats;
        var shark = catalogue.currentShark = Sharks[runs++ % Sharks.Length];
        var owned = catalogue.GetStats(shark);
        (owned.m_progress.playLocked, owned.m_progress.buyLocked, owned.m_lastVisibility, tries) = (false, false, SecretSharkVisibility.shark, 0);
        Log.Info($"Run {runs}: {shark}");
        King._Instance.Run(Flow.RunStart.LaunchGamePlay_fromLoadingTips());
    }
}
