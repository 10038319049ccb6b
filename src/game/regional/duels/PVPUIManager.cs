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
    public override Action OpenMenu => PVPUIManager.Instance.gotoPVPFromGame;
}
