namespace Brinefang;

/// <summary>What the files for controllers can name: axes by these names, buttons by those of `PadButton`.</summary>
static class ControllerInputs
{
    public static float Axis(string name) => Input.Gamepad is not { } pad ? 0 : name switch
    {
        "LeftX" => pad.LeftStick.X,
        "LeftY" => pad.LeftStick.Y,
        "RightX" => pad.RightStick.X,
        "RightY" => pad.RightStick.Y,
        "CrossX" => pad.Cross.X,
        "CrossY" => pad.Cross.Y,
        "LeftTrigger" => pad.LeftTrigger,
        "RightTrigger" => pad.RightTrigger,
        _ => 0,
    };

    /// <summary>Lines like `AXIS_L2 = LeftTrigger`; of two with one key the later one counts, and others say nothing.</summary>
    public static Dictionary<string, string> ReadNames(string text)
    {
        var names = new Dictionary<string, string>();
        foreach (var line in text.Split(['\r', '\n']))
        {
            var at = line.IndexOf('=');
            if (at > 0 && at < line.Length - 1) names[line[..at].Trim()] = line[(at + 1)..].Trim().Replace("\\n", "\n");
        }
        return names;
    }
}
