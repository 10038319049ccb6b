namespace Brinefang;

/// <summary>The front end: its menu, and what may pop up in it.</summary>
public partial class FlowManager
{
    public void LaunchFrontEnd(bool fromGamePlay)
    {
        State = EState.InFrontEnd;
        mNewFLowStateIsReady = false;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        mNewFLowStateIsReady = true;
    }
}
