namespace Brinefang;

[Pending("nobody can be challenged")]
public partial class PVPUIManager : RixMonoSingleton<PVPUIManager>
{
    /// <summary>The run is part of a duel.</summary>
    [PerSession] public static partial bool isPVP { get; set; }

    /// <summary>Open from the second basic shark on.</summary>
    public static bool isEnablePVPMode =>
        SharkStats.basicTypes.Any(shark => shark != SharkType.reef && King._Instance._SharkStats.Unlocks.IsSharkOwned(shark));

    public void gotoPVPFromGame() => isPVP = false;

    /// <summary>Sends the score of a duel, then goes on.</summary>
    public void checkResultPopup(Action callback) => callback();
}
