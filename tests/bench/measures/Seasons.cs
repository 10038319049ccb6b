namespace Brinefang.Bench;

/// <summary>What the season menu costs, and four invaders around the shark.</summary>
public sealed class Seasons : Measure
{
    const int Pairs = 9;

    static SceneObject[] invaders = [];

    public override string Name => "seasons";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        foreach (var shark in SharkStats.basicTypes) King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = false;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Wait(60);
        SharkInvadersManager.Instance.TryEnableIt();
        yield return new("season menu: slowest frame of the first opening", Math.Max(OnceInUnits(Open), OnceInUnits(Frame)), 100, "U");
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
        // Each pair in the same second, as the machine has other things to do
        var more = Enumerable.Range(0, Pairs).Select(static _ => WithInvaders(Time) - Time()).Order().ElementAt(Pairs / 2);
        // Each is a whole shark, with bones, watchful eyes, a halo and a crackling helmet
        yield return new("four invaders in view, more than the run's frame", more, 0.07, "U");
        yield return new("their garbage", Math.Max(0, WithInvaders(GarbageOfASecond) - GarbageOfASecond()), 0, "bytes");
    }

    static double Time() => InUnits(Swim, 300);

    static double WithInvaders(Func<double> measure)
    {
        invaders = [.. new[] { "reef", "mako", "hammerhead", "tiger" }.Select(static name =>
            Content.Load<SceneObject>("GamePrefabs/SharkInvaders/PF_SharkInvader" + name)!.Instantiate())];
        foreach (var invader in invaders) invader.Get<AIEnemyPlayers>()!.m_maxHealthPoint = float.MaxValue;   // the shark bites back
        for (var frame = 0; frame < 120; frame++) Swim();
        var taken = measure();
        foreach (var invader in invaders) EngineObject.DestroyNow(invader);
        invaders = [];
        return taken;
    }

    /// <summary>The clock writes one text in each second. A save now and then makes more, so the best of some counts.</summary>
    static double GarbageOfASecond() => Enumerable.Range(0, 4).Min(static _ => Garbage(Swim, 120));

    /// <summary>A click comes in the middle of a frame; the menu starts in the next one.</summary>
    static void Open()
    {
        Engine.Step();
        MenuManager.Instance.OpenMenuSharkInvaders();
        Paint();
    }

    /// <summary>Invaders are brought back around the shark before they are out of view.</summary>
    static void Swim()
    {
        GameLogic.ms_player.healthPower = 100;
        for (var i = 0; i < invaders.Length && Clock.Frame % 40 == 0; i++)
            invaders[i].Transform.Position = GameLogic.ms_player.position + new Vector3(i % 2 * 12 - 6, i / 2 * 6 - 3, 0);
        Engine.Step();
    }
}
