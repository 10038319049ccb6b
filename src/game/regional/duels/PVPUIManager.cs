namespace Brinefang;

[Pending("nobody can be challenged")]
public class PVPUIManager : RixMonoSingleton<PVPUIManager>
{
    /// <summary>The run is part of a duel.</summary>
    public static bool isPVP => RunKind.Now is DuelRun;

    /// <summary>Open from the second basic shark on.</summary>
    public static bool isEnablePVPMode =>
        SharkStats.basicTypes.Any(shark => shark != SharkType.reef && King._Instance._SharkStats.Unlocks.IsSharkOwned(shark));

    public void gotoPVPFromGame() { }

    /// <summary>Sends the score of a duel, then goes on.</summary>
    public void checkResultPopup(Action callback) => callback();
}

/// <summary>The usual sea, against the clock and a rival's score.</summary>
public sealed class DuelRun : RunKind
{
    public override bool HasOwnClock => true;
    public override void AddTo(UIHudManager hud) => RixUIHud.createOnMenu(hud.m_hud.m_time, hud.m_hud.SetTime);
    public override string KeepsGatesShut => "RIX_PVP_IG_PORTAL_DISABLE";
    public override int ModeInTasks => 2;
    public override string Mode => RixPVPManager.Instance.currentMatchVo?.VadoPVPModeString ?? base.Mode;
    public override long? Match => RixPVPManager.Instance.matchId;

    /// <summary>The score is sent first.</summary>
    public override void Leave(Popup_ResultsScreen results)
    {
        if (GUIRoot.Instance.IsSpinnerEnabled()) results.ActivateButtons();
        else PVPUIManager.Instance.checkResultPopup(results.Leave);
    }

    public override Action OpenMenu => PVPUIManager.Instance.gotoPVPFromGame;
}
