using System.Numerics;

namespace Keel;

public enum DeviceTier { Low, Medium, High, Ultra }

/// <summary>What the game may know of the machine. A desktop is a PC-class device of the highest tier.</summary>
public sealed record DeviceProfile
{
    public string Name { get; init; } = "pc";
    public bool IsPc { get; init; } = true;
    public bool IsPhone { get; init; }
    public bool IsTv { get; init; }
    public bool IsConsole { get; init; }
    public string Manufacturer { get; init; } = "";
    public string Model { get; init; } = "";
    public string OsText { get; init; } = "";
    public int Cores { get; init; } = 4;
    public int MemoryMb { get; init; } = 8192;
    public float Dpi { get; init; } = 96;

    /// <summary>What the program can pretend to be.</summary>
    public static readonly IReadOnlyList<DeviceProfile> Known =
    [
        new(),
        new() { Name = "phone", IsPc = false, IsPhone = true, Dpi = 420 },
        new() { Name = "tv", IsPc = false, IsTv = true },
        new() { Name = "console", IsPc = false, IsConsole = true },
    ];
}

public static class Device
{
    static string? dataDirectory, passing;

    public static DeviceProfile Profile { get; set; } = new();
    public static DeviceTier Tier { get; set; } = DeviceTier.Ultra;

    /// <summary>Without a graphics card triangles and effects on the whole picture cost the most, however fast the rest of the machine is.</summary>
    public static bool DrawsInSoftware { get; set; }

    /// <summary>The window in pixels.</summary>
    public static Vector2 ScreenSize { get; set; } = new(1280, 720);

    /// <summary>The part of it that no cut-out or rounded corner hides: left, upper edge, width and height. Absent where that is all of it.</summary>
    public static Vector4? SafeArea { get; set; }

    /// <summary>
    /// Where the game may write files; made on first use. Until the program names it, a folder that goes with the next reset.
    /// </summary>
    public static string DataDirectory
    {
        get => Directory.CreateDirectory(dataDirectory ?? (passing ??= Directory.CreateTempSubdirectory("keel-").FullName)).FullName;
        set => dataDirectory = value;
    }

    /// <summary>The folder of a program among the user's own data, under `XDG_DATA_HOME` where that is set.</summary>
    public static string UserDirectory(string program) =>
        Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    public static bool Reachable { get; set; } = true;

    /// <summary>Filled by the program: ends it after everything was told and saved.</summary>
    public static Action Quit { get; set; } = () => { };
    public static Action<string> OpenAddress { get; set; } = _ => { };

    /// <summary>Filled by the program: writes what the window shows to a .png or .jpg file.</summary>
    public static Action<string> SavePicture { get; set; } = _ => { };

    /// <summary>Filled by the program: a part of what the window shows; left, lower edge, width and height in pixels.</summary>
    public static Func<int, int, int, int, Texture?> ReadPicture { get; set; } = (_, _, _, _) => null;

    /// <summary>Filled by the program: for how long the main thread has worked.</summary>
    public static Func<double> WorkSeconds { get; set; } = static () => 0;

    /// <summary>Filled by the program: gives back the memory of what isn't drawn at the moment. It takes a while.</summary>
    public static Action FreeMemory { get; set; } = () => { };

    /// <summary>Filled by the program: the text that was copied last.</summary>
    public static Func<string> Clipboard { get; set; } = () => "";

    /// <summary>Filled by the program: copies a text, for other programs, too.</summary>
    public static Action<string> Copy { get; set; } = _ => { };

    /// <summary>Filled by the program: the way to servers; absent without one.</summary>
    public static IHttp? Http { get; set; }

    /// <summary>How long the last picture was seen. Filled by the program; logic frames all have the same length.</summary>
    public static float PictureSeconds { get; set; } = Clock.Step;

    /// <summary>60 or 30 pictures a second; logic always runs at 60.</summary>
    public static int TargetPictures { get; set; } = 60;

    internal static void Reset()
    {
        Profile = new();
        Tier = DeviceTier.Ultra;
        DrawsInSoftware = false;
        ScreenSize = new(1280, 720);
        SafeArea = null;
        dataDirectory = null;
        if (passing is not null) Directory.Delete(passing, recursive: true);
        passing = null;
        Reachable = true;
        Quit = () => { };
        OpenAddress = _ => { };
        SavePicture = _ => { };
        ReadPicture = (_, _, _, _) => null;
        WorkSeconds = static () => 0;
        FreeMemory = () => { };
        Clipboard = () => "";
        Copy = _ => { };
        Http = null;
        TargetPictures = 60;
        PictureSeconds = Clock.Step;
    }
}
