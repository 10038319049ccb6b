namespace Brinefang.Bench;

/// <summary>What the season menu costs, and four invaders around the shark.</summary>
public sealed class Seasons : Measure
{
    public override string Name => "seasons";

    public override IEnumerable<Reading> Take()
    {
        Engine.Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        foreach (var shark in SharkStats.basicTypes) King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = false;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        for (var frame = 0; frame < 60 || !King._FlowManager.FrontEnd.PopupsAhead.IsCompleted; frame++)
        {
            Frame();
            Thread.Sleep(5);
        }
        SharkInvadersManager.Instance.TryEnableIt();
        yield return new("season menu: first opening", OnceInUnits(Open), 100, "U");
        yield return new("season menu: later openings", InUnits(Open, 50), 100, "U");

        RunWorld.Stage = "EmptyRun";
        King._Instance._SharkStats.currentShark = SharkType.hammerhead;
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new InvadersRun()));
        while (King._FlowManager.State != FlowManager.EState.InGame) Engine.Step();
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is var help && help) help.OnAcceptClicked();
        var (watch, places) = (System.Diagnostics.Stopwatch.StartNew(), Content.Load<SceneObject>("Prefabs/SeassonalSpawners/SP_SharkInvaders")!.Instantiate());
        yield return new("a run with invaders starts later by", (float)watch.Elapsed.TotalSeconds, 0.1f, "s");
        EngineObject.DestroyNow(places);
        for (var frame = 0; frame < 120; frame++) Swim();
        var (time, garbage) = (InUnits(Swim, 600), Garbage(Swim, 300));
        foreach (var name in (string[])["reef", "mako", "hammerhead", "tiger"])
            Content.Load<SceneObject>("GamePrefabs/SharkInvaders/PF_SharkInvader" + name)!.Instantiate(position: GameLogic.ms_player.position + new Vector3(4, 3, 0));
        for (var frame = 0; frame < 120; frame++) Swim();
        yield return new("four invaders in view, more than the run's frame", InUnits(Swim, 600) - time, 0.05, "U");
        yield return new("their garbage", Math.Max(0, Garbage(Swim, 300) - garbage), 0, "bytes");
    }

    static void Open()
    {
        MenuManager.Instance.OpenMenuSharkInvaders();
        Frame();
    }

    static void Swim()
    {
        GameLogic.ms_player.healthPower = 100;
        Engine.Step();
    }

    static void Frame()
    {
        Engine.Step();
        foreach (var canvas in UiCanvas.All) _ = canvas.Picture;
    }
}
