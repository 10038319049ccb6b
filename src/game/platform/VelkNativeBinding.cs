namespace Brinefang;

/// <summary>What the game asks of the device it runs on.</summary>
public class VelkNativeBinding
{
    public static string PersistentDataPath => Device.DataDirectory;
    public static string GetBundleVersion() => AppConfig.bundleVersion;

    /// <summary>Nobody knows: no country.</summary>
    public static string GetUserLocation() => "XX";

    /// <summary>The shop that installed a program; this edition never knows.</summary>
    public static string GetInstallerPackageName(string packageId) => "";

    /// <summary>The player listens to something else; the game keeps its own music and sea quiet.</summary>
    public static bool IsIPodMusicPlaying() => false;
}

/// <summary>What the device tells by itself.</summary>
public static class VelkNativeReceiver
{
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } =
        new Dictionary<string, Action> { ["screen unplugged"] = static () => OnHdmiPlug("0") };

    /// <summary>"0": the cable to the TV was pulled out. A run waits until somebody sees it again.</summary>
    public static void OnHdmiPlug(string hdmiPlugState)
    {
        if (int.TryParse(hdmiPlugState, out var state) && state == 0) UIHudManager.AppWasPaused = true;
    }
}
