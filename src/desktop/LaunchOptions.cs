/*
 * Turns the arguments of the program into settings that the rest of the program reads. One table,
 * Known, holds each option's name, the placeholder for its value, its help and a function that
 * checks and stores the value; Read and Help both work from it. Read stops at the first mistake
 * and gives back no options at all, so a Take function may store a value and still refuse it. The
 * setters are private, so nothing outside changes an option after reading.
 */
using System.Globalization;

namespace Brinefang.Desktop;

/// <summary>What the command line asks for.</summary>
sealed class LaunchOptions
{
    public string? Scene { get; private set; }
    public SharkType? Shark { get; private set; }
    public string Wear { get; private set; } = "";
    /// <summary>
    /// The highest number means no limit, and GameWindow compares with it to learn whether a last
    /// frame is known.
    /// </summary>
    public int Frames { get; private set; } = int.MaxValue;
    public string? Shot { get; private set; }
    public string? Wav { get; private set; }
    public int? Seed { get; private set; }
    public string? Script { get; private set; }

    /// <summary>In pixels. By itself it fits the monitor; but scripts name pixels, and pictures get compared.</summary>
    public (int Width, int Height)? Size
    {
        // Worked out when read, so the order of options doesn't matter: --shot alone gives 1280 by
        // 720, --size beats that wherever it stands, and with neither script nor picture null
        // leaves the choice to the window's opener.
        get => field ?? (Script is null && Shot is null ? null : (1280, 720));
        private set;
    }

    /// <summary>
    /// The first known profile is the default, so the order of that list matters.
    /// </summary>
    public DeviceProfile Profile { get; private set; } = DeviceProfile.Known[0];
    public DeviceTier? Tier { get; private set; }
    public string? Data { get; private set; }
    public DateTime? Date { get; private set; }
    public PartnerAccount? Account { get; private set; }
    public bool Mute { get; private set; }
    public bool Debug { get; private set; }
    public bool Race { get; private set; }
    public bool Hurry { get; private set; }

    /// <summary>
    /// An empty Value marks a switch that takes no argument. Take returns false to refuse a value;
    /// comparisons such as (o.Scene = v) != "" store it and give that answer in one expression.
    /// </summary>
    static readonly (string Name, string Value, string Help, Func<LaunchOptions, string, bool> Take)[] Known =
    [
        ("--scene", "NAME", "start in this scene; NAME@PLACE looks at a place of the sea", (o, v) => (o.Scene = v) != ""),
        ("--play", "SHARK", "start a run with this shark; it is yours for this start only",
            (o, v) => Name<SharkType>(v, out var shark) && (o.Shark = shark) is not null),
        ("--wear", "\"ITEM,ITEM\"", "with --play: things from the shop that the shark wears in this run", (o, v) => (o.Wear = v) != ""),
        ("--frames", "N", "quit after so many logic frames", (o, v) => Number(v, 1, out var n) && (o.Frames = n) > 0),
        ("--shot", "FILE.png", "write the last picture to this file", (o, v) => (o.Shot = v) != ""),
        ("--wav", "FILE.wav", "write everything that is heard to this file", (o, v) => (o.Wav = v) != ""),
        ("--seed", "N", "start the random numbers here", (o, v) => Number(v, 0, out var n) && (o.Seed = n) >= 0),
        ("--script", "FILE", "play timed input from this file", (o, v) => (o.Script = v) != ""),
        ("--size", "WxH", "size of the window in pixels", TakeSize),
        ("--profile", "NAME", "pretend to be another device: " + string.Join(", ", DeviceProfile.Known.Select(static one => one.Name)), TakeProfile),
        ("--tier", "NAME", "how strong the device is: low, medium, high, ultra", (o, v) => Name<DeviceTier>(v, out var tier) && (o.Tier = tier) is not null),
        ("--data", "DIR", "keep saved games, settings and the log here", (o, v) => (o.Data = v) != ""),
        ("--date", "2030-12-24", "what the clock says at the start; also 2030-12-24T23:59", TakeDate),
        ("--account", "12", "who is signed in, for this start: an age, unnamed, guest or banned", (o, v) => (o.Account = PartnerAccount.Parse(v)) is not null),
        ("--mute", "", "no sound output", (o, _) => o.Mute = true),
        ("--race", "", "a picture after each logic frame, as fast as they can; the log tells at the end what took the time", (o, _) => o.Race = true),
        ("--hurry", "", "let time pass as fast as this machine can, with few pictures", (o, _) => o.Hurry = true),
        ("--debug", "", "tools for developers: F1 figures, F2 log, F3 times, F4 memory", (o, _) => o.Debug = true),
    ];

    /// <summary>
    /// Pads name and placeholder to 20 characters, so the explanations line up.
    /// </summary>
    public static string Help => "Options:\n" + string.Join('\n', Known.Select(one => $"  {one.Name + " " + one.Value,-20} {one.Help}"));

    /// <summary>Null, with a sentence about the mistake, when something is wrong.</summary>
    public static LaunchOptions? Read(string[] arguments, out string mistake)
    {
        var options = new LaunchOptions();
        mistake = "";
        for (var i = 0; i < arguments.Length; i++)
        {
            // Tuples are values: when nothing matches, Find gives one with all fields null, which
            // the test of Name below recognises.
            var option = Array.Find(Known, one => one.Name == arguments[i]);
            if (option.Name is null) { mistake = $"Unknown option {arguments[i]}"; return null; }
            var value = "";
            // Moves on to the value and checks the end before reading it: --frames as the last
            // argument stops at the first half, --frames "" at the second. Switches skip all this
            // and keep i where it is.
            if (option.Value != "" && (++i == arguments.Length || (value = arguments[i]) == ""))
            {
                mistake = $"{option.Name} needs a value: {option.Value}";
                return null;
            }
            // An option given twice is taken twice, and the later value stays.
            if (!option.Take(options, value)) { mistake = $"{option.Name} can't be \"{value}\""; return null; }
        }
        return options;
    }

    /// <summary>
    /// TryParse would also accept "2" as a value of the enum; the letter test refuses it. Reading
    /// text[0] relies on Read, which lets no empty value through to an option that needs one.
    /// </summary>
    static bool Name<T>(string text, out T value) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out value) && char.IsAsciiLetter(text[0]);   // no numbers

    /// <summary>
    /// Digits alone are accepted: "-1", "+5", " 5" and numbers too large for an int fail. The least
    /// value itself is allowed.
    /// </summary>
    static bool Number(string text, int least, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number) && number >= least;

    static bool TakeProfile(LaunchOptions options, string value)
    {
        // The name has to match exactly, upper and lower case included, unlike the names of sharks
        // and tiers.
        if (DeviceProfile.Known.FirstOrDefault(one => one.Name == value) is not { } known) return false;
        options.Profile = known;
        return true;
    }

    static bool TakeDate(LaunchOptions options, string value)
    {
        // Either form must fit exactly, whatever the language of the system. The result carries no
        // time zone, and GameProgram's conversion to universal time takes it as local.
        var good = DateTime.TryParseExact(value, ["yyyy-MM-dd", "yyyy-MM-ddTHH:mm"], CultureInfo.InvariantCulture, DateTimeStyles.None, out var date);
        // Stored even when parsing failed; Read then throws the options away.
        options.Date = date;
        return good;
    }

    static bool TakeSize(LaunchOptions options, string value)
    {
        var parts = value.Split('x');
        // Needs a small x and two numbers of at least 64: "1280x720" passes, "1280X720" and
        // "1280x" don't.
        if (parts.Length != 2 || !Number(parts[0], 64, out var width) || !Number(parts[1], 64, out var height)) return false;
        options.Size = (width, height);
        // The upper limit of 16384 is checked after storing, which does no harm because false
        // makes Read return null.
        return width <= 16384 && height <= 16384;
    }
}
