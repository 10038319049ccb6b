namespace Brinefang;

/// <summary>Runs with a shark that the player only tries.</summary>
[Pending("no shark can be tried")]
public class DataSharkEvo : RixMonoSingleton<DataSharkEvo>
{
    public bool isTrial => RunKind.Now is TrialRun;

    public void gotoSharkEvoMenuFromGame() { }
}

/// <summary>One run with a shark that isn't the player's.</summary>
public sealed class TrialRun : RunKind
{
    public override Action OpenMenu => DataSharkEvo.Instance.gotoSharkEvoMenuFromGame;
}
