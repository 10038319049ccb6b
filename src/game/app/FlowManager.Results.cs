/*
 * Shows the results popup of a finished run; the popup's callback starts a second routine, which
 * goes by way of an empty scene to the main menu.
 */
using System.Collections;

namespace Brinefang;

/// <summary>From the end of a run back to the front end.</summary>
public partial class FlowManager
{
    /// <summary>Shows the results of the run; run it on <see cref="King._Instance"/>.</summary>
    public IEnumerator LaunchResultsScreen()
    {
        mNewFLowStateIsReady = false;
        State = EState.ResultsScreen;
        App.pausedForResults = true;
        yield return null;
        if (UIHudManager.Instance) UIHudManager.Instance.ShowHUD(false);
        var popup = PopupManager.Instance.GetPopup<Popup_ResultsScreen>(PopupManager.EPopupType.ResultsScreen);
        popup.Setup();
        popup.ShowPopup(_ => King._Instance.Run(LaunchFrontEnd_fromInGame()));
        mNewFLowStateIsReady = true;
    }

    /// <summary>
    /// Also the way out when a run could not be loaded. The ready flag stays false even after the
    /// state turns to InFrontEnd, until LaunchFrontEnd sets it, so the tick starts no front end
    /// tasks before the MainMenu scene is there.
    /// </summary>
    IEnumerator LaunchFrontEnd_fromInGame()
    {
        mNewFLowStateIsReady = false;
        State = EState.UnloadingGame;
        yield return null;
        yield return null;
        GUIRoot.Instance.CleanMenuLayer();
        GUIRoot.Instance.CleanPopupLayer();
        GUIRoot.Instance.SetSpinner(true);
        yield return null;
        yield return null;
        yield return Scenes.LoadSlowly("Empty");
        State = EState.InFrontEnd;
        yield return Scenes.LoadSlowly("MainMenu");
        GUIRoot.Instance.SetSpinner(false);
        GUIRoot.Instance.EnableAudioListener = true;
        LaunchFrontEnd(fromGamePlay: true);
    }
}
