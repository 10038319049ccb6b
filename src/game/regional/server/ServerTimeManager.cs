using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// Sets the clock of the regional server, which all that is limited in time goes by. It is asked for at the start, and again when
/// the game was away for a while. Until the answer, the last difference to the device's clock holds.
/// </summary>
public class ServerTimeManager : RixMonoSingleton<ServerTimeManager>
{
    const int LongestAway = 10;   // seconds

    DateTime lastAppPausedAt = Clock.UtcNow;
    bool isDoing;
    Retry retry;

    public DateTime Now => Clock.ServerNow;

    /// <summary>The server has told its time, and the game wasn't away since.</summary>
    public bool isReady { get; private set; }

    /// <summary>There is something to do only while the time isn't known.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        Enabled = false;
    }

    public void init()
    {
        isReady = false;
        retry = new();
        Enabled = true;
    }

    protected override void OnUpdate()
    {
        if (isDoing || !retry.IsDue || !Device.Reachable) return;
        isDoing = true;
        RixConnectionManager.Instance.SendHttpRequest(RixProtocol.SERVER_TIME, Take);
    }

    void Take(Record? _, Record? response)
    {
        isDoing = false;
        if (response?.GetValueOrDefault("data") is Record data &&
            long.TryParse($"{data.GetValueOrDefault("time")}", CultureInfo.InvariantCulture, out var seconds) &&
            seconds is > 0 and < uint.MaxValue)
        {
            Clock.ServerOffset = TimeSpan.FromSeconds(seconds - DateTimeUlti.GetTimeStamp(Clock.Now));
            isReady = true;
            Enabled = false;
        }
        else retry.Failed();
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused) lastAppPausedAt = Clock.UtcNow;
        else if ((Clock.UtcNow - lastAppPausedAt).Duration() > TimeSpan.FromSeconds(LongestAway)) init();
    }
}
