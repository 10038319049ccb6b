namespace Brinefang;

/// <summary>What the regional edition starts first: the play-time counter, the server's clock and the bridge to partners.</summary>
[Pending("there is no server or partner")]
public class RixGame : RixMonoSingleton<RixGame>
{
    public void gameLaunch() { }
}
