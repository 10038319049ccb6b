/*
 * Holds the journey and the ad flag for a picker whose two scroll handlers do nothing.
 */
namespace Brinefang;

/// <summary>Picks the shark for a journey.</summary>
[Pending("no shark can be sent away")]
public class MenuSelectExplorer : UIMenu
{
    [NotAuthored] public MissionData? mission;
    [NotAuthored] public bool isViaAd;

    public void hideMenuButtonOnStartScroll() { }
    public void onSharkChanged() { }
}
