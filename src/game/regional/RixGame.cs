namespace Brinefang;

/// <summary>What the regional edition starts first: the play-time counter, the server's clock and the bridge to partners.</summary>
[Pending("there is no server or partner")]
public class RixGame : RixMonoSingleton<RixGame>
{
    public RixGameTime GameTime { get; } = new();

    public void gameLaunch() { }
}

/// <summary>How long the game has been played on this device.</summary>
[Pending("no time passes")]
public sealed class RixGameTime
{
    /// <summary>In seconds.</summary>
    public float PlayedTime => 0;
}
