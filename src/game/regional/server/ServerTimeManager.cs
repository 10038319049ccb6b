namespace Brinefang;

/// <summary>The clock of the regional server.</summary>
[Pending("it is that of the device")]
public class ServerTimeManager : RixMonoSingleton<ServerTimeManager>
{
    public DateTime Now => Clock.Now;

    /// <summary>The server has told its time.</summary>
    public bool isReady => true;
}
