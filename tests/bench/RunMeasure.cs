namespace Brinefang.Bench;

/// <summary>Something to be measured in a real run, with a shark that lives on.</summary>
public abstract class RunMeasure : Measure
{
    protected static void StartRun()
    {
        Engine.Reset();
        Rng.Seed(5);
        Scenes.Load("Splash");
        StepUntil(() => King._Instance && King._FlowManager.State == FlowManager.EState.InFrontEnd);
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips());
        StepUntil(() => King._FlowManager.State == FlowManager.EState.InGame);
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        GameLogic.ms_player.Holds.Invulnerable.Take(GameLogic.ms_player);   // it must not starve
    }

    protected static void StepUntil(Func<bool> reached)
    {
        while (!reached()) Engine.Step();
    }
}
