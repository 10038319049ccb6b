using System.Collections;

namespace Brinefang;

/// <summary>From the Play button to the first frame of play.</summary>
public partial class FlowManager
{
    const string LoadingScreen = "UIPrefabs/Menus/Menu_loading_screen";
    const string Hud = "UIPrefabs/HUD/HUD_ingame";

    /// <summary>Seconds that the last run took to load.</summary>
    public float mLoadGamePlayTaskDuration { get; private set; }

    /// <summary>Starts a run with the current shark; run it on <see cref="King._Instance"/>.</summary>
    public IEnumerator LaunchGamePlay_fromLoadingTips()
    {
        mNewFLowStateIsReady = false;
        MenuManager.Instance.CloseMenu();
        State = EState.LoadingGame;
        GUIRoot.Instance.CleanMenuLayer();
        GUIRoot.Instance.CleanPopupLayer();
        GUIRoot.Instance.AddToTopLayer(Content.Load<SceneObject>(LoadingScreen)!);
        App.paused = true;
        yield return LoadAllGamePlayScenesInSteps();
        while (LoadingScreenManager.Instance && !LoadingScreenManager.Instance.PlayerIsReady) yield return null;
        App.paused = false;
        for (var frame = 0; frame < 3; frame++) yield return null;
        mNewFLowStateIsReady = true;
        LaunchGamePlay();
    }

    IEnumerator LoadAllGamePlayScenesInSteps()
    {
        var tier = PlatformUtils.Instance.m_deviceType;
        var tag = tier switch
        {
            PlatformUtils.DeviceType.low => "low",
            PlatformUtils.DeviceType.medium => "medium",
            _ => "high",
        };
        var steps = new List<LoadingStep>
        {
            new("Load Empty Scene", () => Scenes.LoadSlowly("Empty")),
            new($"Load Master_{tag}", () => Scenes.LoadSlowly($"Master_{tag}")),
            new($"Load Master_spawn_{tag}", () => Scenes.LoadSlowly($"Master_spawn_{tag}", beside: true)),
            new("Load Hud", ShowHud),
        };
        if (tier >= PlatformUtils.DeviceType.medium) steps.Add(new("Load World Titanic", () => Scenes.LoadSlowly("World_Titanic", beside: true)));
        if (tier >= PlatformUtils.DeviceType.high) steps.Add(new("Load World Volcano Island", () => Scenes.LoadSlowly("World_VolcanoIsland", beside: true)));
        return Run(steps);
    }

    static IWait? ShowHud()
    {
        GUIRoot.Instance.SetMenuLayer(Content.Load<SceneObject>(Hud)!, cleanLayer: true);
        return null;
    }

    static IEnumerator Run(List<LoadingStep> steps)
    {
        var screen = LoadingScreenManager.Instance;
        for (var i = 0; i < steps.Count; i++)
        {
            if (screen) screen.SetLoadingInfo(steps[i].Info, (float)i / steps.Count);
            yield return steps[i].LoadMethod();
        }
        if (screen) screen.OnLoadingComplete();
    }

    void LaunchGamePlay()
    {
        mNewFLowStateIsReady = false;
        if (GameLogic.ms_player) GameLogic.ms_player.Object.SetActive(true);
        GUIRoot.Instance.CleanTopLayer();
        if (UIHudManager.Instance) UIHudManager.Instance.ShowHUD(true);
        State = EState.InGame;
        mNewFLowStateIsReady = true;
    }
}
