/*
 * Checks that a JSON table of actions and bindings turns device events into action values, presses
 * and events. The constructor parses the table, enables it and plugs in a gamepad, and xUnit makes
 * a new object per test, so tests don't share actions. Tests queue events through DeviceEvents,
 * call Step to let a frame take them in, and only then read the actions.
 */
namespace Keel.Tests;

public class InputActionTests : EngineTest
{
    const string Table = """
        {
          "name": "Controls",
          "maps": [{
            "name": "Player",
            "actions": [
              { "name": "Move", "type": "Value" },
              { "name": "Boost", "type": "Button" },
              { "name": "Cancel", "type": "Button" },
              { "name": "Contact", "type": "PassThrough" },
              { "name": "Finger", "type": "PassThrough" }
            ],
            "bindings": [
              { "path": "<Gamepad>/leftStick", "action": "Move", "groups": "GamePad" },
              { "name": "Keys", "path": "2DVector", "action": "Move", "isComposite": true },
              { "name": "up", "path": "<Keyboard>/w", "action": "Move", "isPartOfComposite": true },
              { "name": "up", "path": "<Keyboard>/upArrow", "action": "Move", "isPartOfComposite": true },
              { "name": "right", "path": "<Keyboard>/d", "action": "Move", "isPartOfComposite": true },
              { "path": "<Keyboard>/shift", "action": "Boost" },
              { "path": "*/{Submit}", "action": "Boost" },
              { "path": "*/{Cancel}", "action": "Cancel" },
              { "path": "<Keyboard>/escape", "action": "Cancel" },
              { "path": "<Touchscreen>/touch0/press", "action": "Contact" },
              { "path": "<Mouse>/leftButton", "action": "Contact" },
              { "path": "<Touchscreen>/touch0/position", "action": "Finger" },
              { "path": "<Mouse>/position", "action": "Finger" }
            ]
          }],
          "controlSchemes": [{ "name": "GamePad", "bindingGroup": "GamePad", "devices": [{ "devicePath": "<Gamepad>" }] }]
        }
        """;

    readonly InputActions actions;
    readonly Gamepad pad = new("Pad");
    /// <summary>
    /// Looks only in the Player map; an unknown name throws KeyNotFoundException.
    /// </summary>
    InputAction this[string name] => actions.Map("Player")[name];

    public InputActionTests()
    {
        actions = InputActions.Parse(Table);
        actions.Enable();
        DeviceEvents.Plug(pad);
    }

    [Fact]
    public void Keys_make_a_direction_of_length_one_and_the_furthest_control_wins()
    {
        DeviceEvents.Key(Key.UpArrow, true);
        DeviceEvents.Key(Key.D, true);
        Step();
        // Up and right give (1, 1), whose length is 1.414; divided by it, both parts become
        // 0.7071.
        Assert.Equal(0.7071f, this["Move"].Value.X, 3);
        Assert.Equal(0.7071f, this["Move"].Value.Y, 3);

        // The keys are let go first, so the stick alone moves the action.
        DeviceEvents.Key(Key.UpArrow, false);
        DeviceEvents.Key(Key.D, false);
        DeviceEvents.Pad(pad, PadAxis.LeftX, -0.5f);
        Step();
        // The raw -0.5 arrives as -0.469: the stick's value is rescaled on its way to the action.
        Assert.Equal(-0.469f, this["Move"].Value.X, 3);
    }

    /// <summary>
    /// RightShift must match the general shift path and Enter the {Submit} usage, while Escape also
    /// has a binding of its own.
    /// </summary>
    [Theory]
    [InlineData(Key.RightShift, "Boost")]
    [InlineData(Key.Enter, "Boost")]
    [InlineData(Key.Escape, "Cancel")]
    public void A_button_is_pressed_for_one_frame_by_any_of_its_controls(Key key, string action)
    {
        DeviceEvents.Key(key, true);
        Step();
        Assert.True(this[action].Pressed && this[action].Held);
        Step();
        Assert.True(!this[action].Pressed && this[action].Held);
        DeviceEvents.Key(key, false);
        Step();
        Assert.True(this[action].Released && !this[action].Held);
    }

    [Fact]
    public void Mouse_and_first_finger_start_and_end_a_contact_with_their_position_known()
    {
        var told = new List<string>();
        // The handlers read Finger while Contact is being told, so the position must be up to date
        // before Contact's events are raised.
        this["Contact"].Started += e => told.Add($"start {this["Finger"].Value.X}");
        this["Contact"].Cancelled += e => told.Add($"end {this["Finger"].Value.X}");

        DeviceEvents.Click(new(20, 5));
        // Two frames, since a click is a press in one and a release in the next.
        Step(2);
        DeviceEvents.TouchDown(0, new(70, 5));
        DeviceEvents.TouchDown(1, new(5, 5));   // stays the second one when the first has gone
        Step();
        DeviceEvents.TouchUp(0, new(90, 5));
        // The extra frames would show a wrong "start 5" if the second finger moved up to touch0.
        Step(3);

        Assert.Equal(["start 20", "end 20", "start 70", "end 90"], told);
    }

    [Fact]
    public void A_disabled_map_and_another_group_say_nothing()
    {
        // The stick's binding belongs to the group GamePad, so this mask shuts it out.
        actions.BindingMask = "Keyboard";
        DeviceEvents.Pad(pad, PadAxis.LeftX, 1);
        Step();
        Assert.Equal(Vector2.Zero, this["Move"].Value);

        // Without the mask, only the disabling can keep Enter from reaching Boost.
        actions.BindingMask = null;
        actions.Disable();
        DeviceEvents.Key(Key.Enter, true);
        Step();
        Assert.False(this["Boost"].Held);
    }

    [Fact]
    public void A_wrong_name_is_told()
    {
        // A misspelt control already fails while parsing, and the message carries the whole path.
        var wrong = Assert.Throws<FormatException>(() => InputActions.Parse(Table.Replace("/shift", "/shfit")));
        Assert.Contains("<Keyboard>/shfit", wrong.Message);
        Assert.Throws<KeyNotFoundException>(() => this["Bost"]);
    }
}
