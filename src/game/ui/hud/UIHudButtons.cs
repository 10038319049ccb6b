/*
 * Turns keys and HUD buttons into the pause popup, the missions popup and the map. UIHudManager
 * calls HandleButtons each frame while the shark lives and no popup is on top; its button handlers
 * call the same methods directly, which therefore check the shark themselves. AppWasPaused acts as
 * a request to pause that waits until the HUD is shown.
 */
namespace Brinefang;

/// <summary>Pause, map and missions. The code that opens a popup in a run also stops the run.</summary>
public sealed class UIHudButtons(UIHudManager hud)
{
    readonly MapManager m_mapManager = new();

    [Living] static Player? Shark => GameLogic.ms_player;

    public bool IsMapOpened() => m_mapManager.m_isMapOpened;
    public bool CanShowMap() => m_mapManager.CanShowMap();
    public void ShowMapButton(bool value) => hud.m_hud.ShowMapButton(value);
    public void ShowMissionsButton(bool value) => hud.m_hud.ShowMissionsButton(value && !FlowManager.IsEventRun && !InputManager.Instance.IsRemote);
    public void SetMissionButtonPulse(bool value) => hud.m_hud.SetMissionButtonPulse(value);

    internal void HandleButtons()
    {
        if (!GUIRoot.Instance.InteractableUI) return;   // within a door a popup could not be clicked away
        var input = InputManager.Instance;
        // Only one branch runs per frame: pause comes before map, and map before missions.
        if (King.IsBackButtonPressed() || input.IsGamePadButtonStartPressed() || (UIHudManager.AppWasPaused && hud.IsShown))
        {
            // Cleared before pausing, so the request is spent even if PauseGame returns early.
            UIHudManager.AppWasPaused = false;
            PauseGame();
        }
        else if (input.IsMapButtonPressed())
        {
            // A map that can't be shown gets a message only when the basic map has not been
            // bought, and never in an event run.
            if (m_mapManager.CanShowMap()) OnMapButtonClicked();
            else if (!FlowManager.IsEventRun && !MapManager.HasBoughtMapItem("Basic Map")) Signals.Show(Localization.Get("IG_MAP_MISSING"));
        }
        else if (input.IsMissionsButtonPressed() && !FlowManager.IsEventRun) OnMissionsButtonClicked();
    }

    public void PauseGame()
    {
        if (!Shark || Shark.isDead) return;
        // Progress is saved before the popup is fetched, so it is kept even when there is no popup
        // to show.
        RunRecovery.BackupGameRunProgress(GameLogic.m_sessionStandardCurrency, GameLogic.m_sessionPremiumCurrency);
        var popup = PopupManager.Instance.GetPopup<UIPopup>(PopupManager.EPopupType.Pause);
        if (!popup) return;
        popup.SetTitleId("FE_MAINMENU_BTN_OPTIONS");
        App.AddToPauseStack(popup.Object);
        popup.ShowPopup(OnPauseClosed);
        // Start can be pressed with the map open. The call that opens the map also closes it, so
        // it must be made only when the map is open.
        if (IsMapOpened()) OnMapButtonClicked();
        VideoAdsManager.Instance.showInterstitial();
    }

    static void OnPauseClosed(UIPopup.ECloseAction closeAction)
    {
        // Quitting counts as a death with its own cause, which is set before the run is ended.
        // Other ways of closing only clear the flag below.
        if (closeAction == UIPopup.ECloseAction.QuitGameRun)
        {
            GameLogic.m_KilledBy = nameof(VelkAnalytics.KILLED_BY.Quit);
            if (Shark is { } shark) VelkAnalytics.ReportDeath(shark.position.X, shark.position.Y, (int)GameLogic.GameTime, multiplayer: false);
            App.ms_gameLogic.End.OnPlayerDeath();
        }
        // A flag raised while the popup was open would otherwise pause the game again at once.
        UIHudManager.AppWasPaused = false;
    }

    public void OnMissionsButtonClicked()
    {
        // A dead shark may still look at its missions, but only while the missions button is there
        // and active.
        if (Shark && Shark.isDead && !(hud.m_hud.m_missionsButton && hud.m_hud.m_missionsButton.ActiveSelf)) return;
        var popup = PopupManager.Instance.GetPopup<Popup_MissionsView>(PopupManager.EPopupType.MissionsView);
        if (!popup) return;
        SetMissionButtonPulse(false);
        popup.Setup(App.ms_sharkStats.currentShark);
        App.AddToPauseStack(popup.Object);
        popup.ShowPopup(null);
    }

    public void OnMapButtonClicked()
    {
        if (!Shark || Shark.isDead) return;
        if (hud.m_uiSharkInvader) hud.m_uiSharkInvader.HideFeedback();
        m_mapManager.OnButtonMapClicked();
    }
}
