namespace Brinefang;

[Pending("nobody can be challenged")]
public class PVPUIManager : RixMonoSingleton<PVPUIManager>
{
    static readonly PerSession<bool> playing = new();

    /// <summary>The run is part of a duel.</summary>
    public static bool isPVP { get => playing.Value; set => playing.Value = value; }

    /// <summary>Open from the second basic shark on.</summary>
    public static bool isEnablePVPMode =>
        SharkStats.basicTypes.Any(shark => shark != SharkType.reef && King._Instance._SharkStats.Unlocks.IsSharkOwned(shark));

    public void gotoPVPFromGame() => isPVP = false;
}
