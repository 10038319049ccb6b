using System.Numerics;

namespace Keel;

// Arrow keys, WASD, cross and sticks move the selection; they repeat while held.
public sealed partial class UiInput
{
    const float FirstRepeat = 0.5f, NextRepeat = 0.12f;   // seconds

    /// <summary>A text field takes all keys for itself.</summary>
    internal TextField? typing;

    public static TextField? Typing => Current is { } input ? input.typing : null;

    /// <summary>The player chose by keys or gamepad last, not by pointing.</summary>
    public static bool KeysInUse
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            if (Current is { } input && input.Selected is { } target && target.Get<Selectable>() is { } control)
                control.Show(instant: false);
        }
    }

    /// <summary>Keys and gamepads reach only what lies in it; without one, everything.</summary>
    [Living]
    public SceneObject? KeysStayIn { get => field ? field : null; set; }

    /// <summary>Keys and gamepads press and move nothing just now.</summary>
    public static bool IgnoresKeys => Current is { } input && Clock.ExactRealTime < input.ignoresUntil;

    Vector2 way;
    double repeatAt, ignoresUntil, submitsFrom;
    int submittedIn = -1;   // frame

    /// <summary>The press of this frame has reached what was selected, which may be gone by now.</summary>
    public bool HasSubmitted => submittedIn == Clock.Frame;

    internal static void Reset() => KeysInUse = false;

    public void IgnoreKeys(float seconds) => ignoresUntil = Clock.ExactRealTime + seconds;

    /// <summary>Arrows still move the selection.</summary>
    public void IgnoreSubmits(float seconds) => submitsFrom = Clock.ExactRealTime + seconds;

    internal bool KeysReach(SceneObject target) => KeysStayIn is not { } room || target == room || target.IsBelow(room);

    void StepKeys()
    {
        if (typing)
        {
            typing.Call(static field => ((TextField)field).StepTyping());
            if (!typing || !LeavesField()) return;
            typing.StopTyping();
            Navigate();
            return;
        }
        if (IgnoresKeys) return;
        Navigate();
        if (SubmitPressed || Pad(PadButton.East)) KeysInUse = true;
        if (Selected is not { } pressed || !KeysReach(pressed)) return;
        if (SubmitPressed) Submit();
        if (Selected is { } target && (Input.Pressed(Key.Escape) || Pad(PadButton.East)))
            Tell<ICancel>(target, static one => one.OnCancel());
    }

    public static bool SubmitPressed =>
        !IgnoresKeys && !(Current is { } input && Clock.ExactRealTime < input.submitsFrom) &&
        (Input.Pressed(Key.Enter) || Input.Pressed(Key.NumpadEnter) || Input.Pressed(Key.Space) || Pad(PadButton.South));

    /// <summary>Presses what is selected.</summary>
    public void Submit()
    {
        if (!Selected) return;
        submittedIn = Clock.Frame;
        Tell<ISubmit>(Selected, static one => one.OnSubmit());
    }

    /// <summary>Above and below its one line are other controls, and a gamepad types nothing.</summary>
    static bool LeavesField() => Input.Pressed(Key.UpArrow) || Input.Pressed(Key.DownArrow)
        || (Input.Gamepad is { } pad && (pad.Cross != Vector2.Zero || pad.LeftStick.Length() > 0.5f || pad.Pressed(PadButton.South)));

    void Navigate()
    {
        var now = Wanted();
        if (now == Vector2.Zero) { way = now; return; }
        if (now == way && Clock.ExactRealTime < repeatAt) return;
        repeatAt = Clock.ExactRealTime + (now == way ? NextRepeat : FirstRepeat);
        way = now;
        KeysInUse = true;
        if (Selected is { } target) Tell<INavigate>(target, one => one.OnNavigate(way));
    }

    static bool Pad(PadButton button) => Input.Gamepad is { } pad && pad.Pressed(button);

    /// <summary>One of four directions, or none.</summary>
    static Vector2 Wanted()
    {
        var sum = Input.Direction(Input.Held(Key.UpArrow) || Input.Held(Key.W), Input.Held(Key.DownArrow) || Input.Held(Key.S),
            Input.Held(Key.LeftArrow) || Input.Held(Key.A), Input.Held(Key.RightArrow) || Input.Held(Key.D));
        if (Input.Gamepad is { } pad) sum += pad.LeftStick + pad.RightStick + pad.Cross;
        if (sum.Length() < 0.5f) return Vector2.Zero;
        return MathF.Abs(sum.X) > MathF.Abs(sum.Y) ? new(MathF.Sign(sum.X), 0) : new(0, MathF.Sign(sum.Y));
    }
}
