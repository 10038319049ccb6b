using System.Collections;

namespace Brinefang;

/// <summary>
/// Moves the game between front end, run and results. Its long sequences are routines on <see cref="King._Instance"/>; while
/// one of them changes the state, the tick rests.
/// </summary>
public partial class FlowManager
{
    bool mNewFLowStateIsReady;

    public EState State { get; private set; } = EState.LoadingFrontEnd;

    /// <summary>Every frame.</summary>
    public void LogicUpdate()
    {
        if (!mNewFLowStateIsReady) return;
    }

    public void OnMenuOpenned(MenuManager.EMenuType menuType) { }

    /// <summary>Shows a shark in the main menu, opening it first where needed.</summary>
    public void AttentToFocusOnShark(SharkType sharkType) { }
    public void ChangeLanguage(string lang) { }
}
