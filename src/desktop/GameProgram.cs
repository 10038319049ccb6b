using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using SDL;

namespace Brinefang.Desktop;

/// <summary>Sets up everything around the window as the command line asks, and ends it in order.</summary>
sealed unsafe class GameProgram(LaunchOptions options)
{
    const string FirstScene = "Splash";
    const string MenuScene = "MainMenu";

    /// <summary>What Windows, Linux and macOS call a file that another program holds.</summary>
    const int SharingViolation = unchecked((int)0x80070020), WouldBlock = 11, WouldBlockOnMac = 35;

    const int MostSecondsToSave = 5;

    readonly LogFile log = new();

    /// <summary>
    /// The exit code of the program: 0 well, 1 this machine can't run the game,
    /// 2 something wrong on the command line, 3 a fault of the game.
    /// </summary>
    public int Run()
    {
        try
        {
            using var claim = OpenData();
            DescribeDevice();
            if (options.Date is { } date) SetClock(date);
            Device.Http = new WebConnection();
            WatchNetwork();
            DesktopPartner.Other = options.Account;
            if (options.Seed is { } seed) Rng.Seed(seed);
            using var window = new GameWindow(options);
            using var saved = new ManualResetEventSlim();
            using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
            using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
            using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
            LoadFirstScene();
            window.Play();
            AppNotices.Quit();
            saved.Set();
            return 0;

            void Quit(PosixSignalContext signal)
            {
                signal.Cancel = true;
                window.Close();
                if (OperatingSystem.IsWindows()) saved.Wait(MostSecondsToSave * 1000);   // which ends the program once this returns
            }
        }
        catch (StartException e)
        {
            Tell(e.Message);
            return e.ExitCode;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Tell($"The game had to stop because of this error. Its log is in {Device.DataDirectory}");
            return 3;
        }
    }

    /// <summary>Where no address is set, the game answers itself and needs none.</summary>
    static void WatchNetwork()
    {
        if (!ServerAddresses.Instance.AnySet) return;
        Device.Reachable = NetworkInterface.GetIsNetworkAvailable();
        NetworkChange.NetworkAvailabilityChanged += static (_, network) => MainThread.Post(() => Device.Reachable = network.IsAvailable);
    }

    /// <summary>Two games would overwrite each other's files: they stay this one's until it closes what this returns.</summary>
    FileStream OpenData()
    {
        var directory = options.Data ?? Device.UserDirectory("Brinefang");
        try
        {
            Device.DataDirectory = Directory.CreateDirectory(directory).FullName;
            var claim = Claim(Path.Combine(Device.DataDirectory, "running.lock"));
            log.Open(Device.DataDirectory);
            Preferences.Open(Path.Combine(Device.DataDirectory, "preferences.json"));
            ProtectedTexts.Open(Path.Combine(Device.DataDirectory, "protected.json"));
            return claim;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartException(1, $"The game can't keep its data in {directory}: {e.Message}{Advice(e)}");
        }
    }

    /// <summary>
    /// For a file that may not be opened, in a folder that lets it go. Without these the game starts, too: what the player has earned
    /// lies in others.
    /// </summary>
    static string Advice(Exception e) => e is UnauthorizedAccessException &&
        Array.Find(["running.lock", "preferences.json", "protected.json", "protected.json.key"],
            file => e.Message.Contains($"{file}'", StringComparison.Ordinal)) is { } file && PersistenceUtils.TestWriteFile(0)
            ? $" Move {file} out of that folder and start the game again." : "";

    /// <summary>The system takes the claim back even from a game that was killed; the file alone means nothing.</summary>
    static FileStream Claim(string file)
    {
        if (Directory.Exists(file)) SafeFile.KeepDamaged(file);
        try { return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (IOException e) when (e.HResult is SharingViolation or WouldBlock or WouldBlockOnMac)
        {
            throw new StartException(1, "The game is already running.");
        }
    }

    void DescribeDevice()
    {
        Device.DrawsInSoftware = !WindowOpener.HasGraphicsCard;
        Device.Profile = options.Profile with
        {
            Model = $"{RuntimeInformation.ProcessArchitecture}",   // the name of the computer is often a person's
            OsText = RuntimeInformation.OSDescription,
            Cores = Environment.ProcessorCount,
            MemoryMb = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
        };
        Device.Tier = options.Tier ?? DeviceTiers.Of(Device.Profile);
    }

    /// <summary>Who starts the game by its icon sees no terminal.</summary>
    static void Tell(string sentence)
    {
        Console.Error.WriteLine(sentence);
        var byIcon = Environment.GetCommandLineArgs().Length == 1 && (Console.IsErrorRedirected || OperatingSystem.IsWindows());
        // Boxes wrap nothing
        if (byIcon) SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Brinefang", sentence.Replace(": ", ":\n"), null);
    }

    /// <summary>It goes on from there.</summary>
    static void SetClock(DateTime date)
    {
        var ahead = date.ToUniversalTime() - DateTime.UtcNow;   // one of the two may be in summer time
        Clock.DeviceUtc = () => DateTime.UtcNow + ahead;
    }

    void LoadFirstScene()
    {
        var parts = (options.Scene ?? (options.Shark is null ? FirstScene : MenuScene)).Split('@');
        var name = parts[0];
        if (Content.Bytes($"scenes/{name}") is not null) Scenes.Load(name);
        else
        {
            Log.Warning($"There is no scene {name}");
            TestScene.Build();
        }
        var isSeen = Camera.Main || (parts.Length == 1 && UiCanvas.All.Count > 0);
        if (!isSeen) throw new StartException(2, $"The scene {name} has no camera. It may be a part of others that have one.");
        if (options.Debug) Content.Load<SceneObject>("debug/Tools")!.Instantiate();
        if (options.Shark is { } shark) QuickStart.Play(shark, options.Wear);
        if (parts.Length > 1) SeaScenery.LookAt(parts[1]);
    }
}

/// <summary>Why the game can't start, in one sentence for the player.</summary>
sealed class StartException(int exitCode, string message) : Exception(message)
{
    public int ExitCode { get; } = exitCode;
}
