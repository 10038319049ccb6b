namespace Brinefang;

/// <summary>What the regional edition starts first: the play-time counter and the server's clock.</summary>
public class RixGame : RixMonoSingleton<RixGame>
{
    public RixGameTime GameTime { get; } = new();

    public void gameLaunch() => ServerTimeManager.Instance.init();

    protected override void OnAppPause(bool paused)
    {
        if (paused) GameTime.saveTime();
        else GameTime.Resume();
    }

    protected override void OnAppQuit()
    {
        if (!AppNotices.Paused) GameTime.saveTime();
    }
}

/// <summary>How long the game has been played on this device, in seconds. Time in the background doesn't count.</summary>
public sealed class RixGameTime
{
    const string Key = "RixGameTime";

    float savedTime = Preferences.GetFloat(Key);
    double timeBeginPoint = Clock.ExactRealTime;

    public float PlayedTime => savedTime + (float)(Clock.ExactRealTime - timeBeginPoint);

    public void Resume() => timeBeginPoint = Clock.ExactRealTime;

    public void saveTime()
    {
        savedTime = PlayedTime;
        Resume();
        Preferences.Set(Key, savedTime);
    }
}
