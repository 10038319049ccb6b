using System.Globalization;
using System.Numerics;

namespace Keel;

/// <summary>What a script may do to the window.</summary>
public interface IScriptedWindow
{
    void Minimise(bool minimised);
    void Focus(bool focused);
    void Resize(int width, int height);
    void Close();
}

/// <summary>
/// Timed input from a text file, for tests and demonstrations. Each line holds the second at which something happens and
/// what it is; see `Commands`. Places are pixels from the lower left, # starts a remark.
/// </summary>
public sealed class InputScript
{
    readonly record struct Line(double Time, Action<InputScript, string[]> Do, string[] Words);

    static readonly Dictionary<string, (string Values, Action<InputScript, string[]> Do)> Commands = new()
    {
        ["down"] = ("KEY", static (_, w) => DeviceEvents.Key(One<Key>(w[0]), true)),
        ["up"] = ("KEY", static (_, w) => DeviceEvents.Key(One<Key>(w[0]), false)),
        ["tap"] = ("KEY", static (_, w) => DeviceEvents.Tap(One<Key>(w[0]))),
        ["type"] = ("TEXT", static (_, w) => DeviceEvents.Text(w[0])),
        ["mouse"] = ("X Y", static (_, w) => DeviceEvents.MouseMove(Place(w, 0))),
        ["click"] = ("X Y", static (_, w) => DeviceEvents.Click(Place(w, 0))),
        ["press"] = ("BUTTON", static (_, w) => DeviceEvents.MouseButton(One<MouseButton>(w[0]), true)),
        ["release"] = ("BUTTON", static (_, w) => DeviceEvents.MouseButton(One<MouseButton>(w[0]), false)),
        ["wheel"] = ("NOTCHES", static (_, w) => DeviceEvents.Wheel(new Vector2(0, Number(w[0])))),
        ["touch"] = ("FINGER X Y", static (_, w) => DeviceEvents.TouchDown((int)Number(w[0]), Place(w, 1))),
        ["slide"] = ("FINGER X Y", static (_, w) => DeviceEvents.TouchMove((int)Number(w[0]), Place(w, 1))),
        ["lift"] = ("FINGER X Y", static (_, w) => DeviceEvents.TouchUp((int)Number(w[0]), Place(w, 1))),
        ["plug"] = ("", static (s, _) => DeviceEvents.Plug(s.pad)),
        ["unplug"] = ("", static (s, _) => DeviceEvents.Unplug(s.pad)),
        ["pad-down"] = ("PAD-BUTTON", static (s, w) => DeviceEvents.Pad(s.pad, One<PadButton>(w[0]), true)),
        ["pad-up"] = ("PAD-BUTTON", static (s, w) => DeviceEvents.Pad(s.pad, One<PadButton>(w[0]), false)),
        ["pad-move"] = ("AXIS VALUE", static (s, w) => DeviceEvents.Pad(s.pad, One<PadAxis>(w[0]), Number(w[1]))),
        ["minimise"] = ("", static (s, _) => s.window.Minimise(true)),
        ["restore"] = ("", static (s, _) => s.window.Minimise(false)),
        ["blur"] = ("", static (s, _) => s.window.Focus(false)),
        ["focus"] = ("", static (s, _) => s.window.Focus(true)),
        ["resize"] = ("WIDTH HEIGHT", static (s, w) => s.window.Resize((int)Number(w[0]), (int)Number(w[1]))),
        ["picture"] = ("TEXT", static (_, w) => Device.SavePicture(w[0])),
        ["close"] = ("", static (s, _) => s.window.Close()),
    };

    readonly Line[] lines;
    readonly IReadOnlyDictionary<string, Action> tricks;
    readonly IScriptedWindow window;
    readonly Gamepad pad = new("Scripted gamepad");
    int next;

    /// <summary>
    /// Throws a <see cref="ContentException"/> with file and line of the first mistake. `tricks`: what else the program can
    /// do, by name.
    /// </summary>
    public InputScript(string file, string text, IScriptedWindow window, IReadOnlyDictionary<string, Action>? tricks = null)
    {
        this.window = window;
        this.tricks = tricks ?? new Dictionary<string, Action>();
        var read = new List<Line>();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try { read.Add(Read(words)); }
            catch (FormatException e) { throw new ContentException(file, number, e.Message); }
        }
        lines = [.. read.OrderBy(static line => line.Time)];   // those of one time stay in their order
    }

    /// <summary>Does everything that is due so many seconds after the start.</summary>
    public void Play(double seconds)
    {
        while (next < lines.Length && lines[next].Time <= seconds) lines[next].Do(this, lines[next++].Words);
    }

    Line Read(string[] words)
    {
        var time = Number(words[0]);
        var name = string.Join(' ', words[1..]);
        if (tricks.TryGetValue(name, out var trick)) return new Line(time, (_, _) => Try(name, trick), []);
        if (words.Length < 2 || !Commands.TryGetValue(words[1], out var command))
            throw new FormatException($"expected one of {string.Join(", ", Commands.Keys.Concat(tricks.Keys))} after the time");
        var values = words[2..];
        var wanted = command.Values.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (values.Length != wanted.Length) throw new FormatException($"expected \"{words[1]} {command.Values}\"");
        for (var i = 0; i < values.Length; i++) Check(wanted[i], values[i]);
        return new Line(time, command.Do, values);
    }

    /// <summary>It may come before what it needs is there, and then says so by an <see cref="InvalidOperationException"/>. The script goes on.</summary>
    static void Try(string name, Action trick)
    {
        try { trick(); }
        catch (InvalidOperationException e) { Log.Warning($"The script can't do \"{name}\": {e.Message}"); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>So that a mistake shows at the start and not minutes later.</summary>
    static void Check(string kind, string value)
    {
        switch (kind)
        {
            case "KEY": One<Key>(value); break;
            case "BUTTON": One<MouseButton>(value); break;
            case "PAD-BUTTON": One<PadButton>(value); break;
            case "AXIS": One<PadAxis>(value); break;
            case "TEXT": break;
            default: Number(value); break;
        }
    }

    static Vector2 Place(string[] words, int at) => new(Number(words[at]), Number(words[at + 1]));

    static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number : throw new FormatException($"\"{text}\" is no number");

    static T One<T>(string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, ignoreCase: true, out var value) && char.IsAsciiLetter(text[0]) ? value
            : throw new FormatException($"\"{text}\" is no {typeof(T).Name}{Guess.Near(text, Enum.GetNames<T>())}");
}
