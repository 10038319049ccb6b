using System.Collections;

namespace Brinefang;

/// <summary>Moves the game between front end, run and results.</summary>
public partial class FlowManager
{
    public EState State { get; private set; } = EState.LoadingFrontEnd;

    /// <summary>The video ads start once this is set.</summary>
    public bool mFirstRemoteConfigurationLoaded { get; private set; }

    /// <summary>Seconds that the last run took to load.</summary>
    public float mLoadGamePlayTaskDuration { get; private set; }

    public void LogicUpdate() { }
    public void LaunchFrontEnd(bool fromGamePlay) { }
    public void OnMenuOpenned(MenuManager.EMenuType menuType) { }

    /// <summary>Shows a shark in the main menu, opening it first where needed.</summary>
    public void AttentToFocusOnShark(SharkType sharkType) { }
    public void ChangeLanguage(string lang) { }

    /// <summary>The routine that starts a run with the current shark; run it on <see cref="King._Instance"/>.</summary>
    public IEnumerator LaunchGamePlay_fromLoadingTips() { yield break; }

    /// <summary>The routine that shows the results of the run.</summary>
    public IEnumerator LaunchResultsScreen() { yield break; }
}
