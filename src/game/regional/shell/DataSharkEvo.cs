namespace Brinefang;

/// <summary>Runs with a shark that the player only tries.</summary>
[Pending("no shark can be tried")]
public class DataSharkEvo : RixMonoSingleton<DataSharkEvo>
{
    [NotAuthored] public bool isTrial;

    public void gotoSharkEvoMenuFromGame() => isTrial = false;
}
