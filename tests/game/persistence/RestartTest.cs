namespace Brinefang.Tests;

/// <summary>A device that keeps its files while the program ends and starts again.</summary>
public abstract class RestartTest : FlowTest
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("brinefang-save").FullName;

    protected string SaveFile => Path.Combine(Folder, "local.sav");
    protected static SharkStats Sharks => King._Instance._SharkStats;

    protected RestartTest() => SwitchOn();

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>The device's clock stands at `time`.</summary>
    protected static void SetTime(DateTime time)
    {
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => time;
    }

    protected void SwitchOn()
    {
        Device.DataDirectory = Folder;
        Preferences.Open(Path.Combine(Folder, "preferences.json"));
    }

    /// <summary>The program dies and starts again.</summary>
    protected void Restart()
    {
        Engine.Reset();
        SwitchOn();
        Boot();
    }

    /// <summary>Starts once from every state of the disk.</summary>
    protected void AfterEachDeath(DyingDisk disk, Action<IReadOnlyDictionary<string, byte[]>> check)
    {
        foreach (var state in disk.States)
        {
            Engine.Reset();
            disk.Restore(state);
            SwitchOn();
            Boot();
            check(state);
        }
    }
}
