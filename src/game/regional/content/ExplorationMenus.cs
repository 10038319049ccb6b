namespace Brinefang;

/// <summary>A journey that a shark can be sent on.</summary>
[Pending("no shark can be sent away")]
public sealed class ExplorationMission;

/// <summary>Picks the shark for a journey.</summary>
[Pending("no shark can be sent away")]
public class MenuSelectExplorer : UIMenu
{
    [NotAuthored] public ExplorationMission? mission;
    [NotAuthored] public bool isViaAd;

    public void hideMenuButtonOnStartScroll() { }
    public void onSharkChanged() { }
}
