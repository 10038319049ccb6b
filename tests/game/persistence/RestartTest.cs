namespace Brinefang.Tests;

/// <summary>A device that keeps its files while the program ends and starts again.</summary>
public abstract class RestartTest : FlowTest
{
    readonly string folder = Directory.CreateTempSubdirectory("brinefang-save").FullName;

    protected string SaveFile => Path.Combine(folder, "local.sav");
    protected static SharkStats Sharks => King._Instance._SharkStats;

    protected RestartTest() => SwitchOn();

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void SwitchOn()
    {
        Device.DataDirectory = folder;
        Preferences.Open(Path.Combine(folder, "preferences.json"));
    }

    /// <summary>The program dies and starts again.</summary>
    protected void Restart()
    {
        Engine.Reset();
        SwitchOn();
        Boot();
    }
}
