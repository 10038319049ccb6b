/*
 * Checks how arrow keys, gamepad, touch and typed text act on buttons, sliders, text fields,
 * toggles and scroll areas. A test builds its controls on the canvas of the base class, hands in
 * device events, and steps frames so that the input takes them up before anything is asserted.
 * Places count from the middle of the parent with y upwards, and a control given no size is 200 ×
 * 100. The tests of arrow keys set the control that should win against a decoy that a simpler
 * rule, such as the shortest distance, would prefer.
 */
namespace Keel.Tests;

public class ControlTests : UiTest
{
    [Fact]
    public void Arrow_keys_and_the_gamepad_move_the_selection_and_click_it()
    {
        var left = Control<Button>(new(-300, 0));
        var right = Control<Button>(new(300, 20));
        var below = Control<Button>(new(-280, -300));
        var clicked = "";
        right.Clicked += () => clicked += "right ";
        below.Clicked += () => clicked += "below ";
        left.Select();

        Tap(Key.RightArrow);
        Assert.Same(right.Object, input.Selected);
        Tap(Key.Enter);
        // The second Enter must add nothing, so "right " stands only once in the final string
        // although the key was tapped twice.
        right.Interactable = false;
        Tap(Key.Enter);

        left.Select();
        var pad = new Gamepad("Pad");
        DeviceEvents.Plug(pad);
        DeviceEvents.Pad(pad, PadAxis.LeftY, -1);
        Step();
        // The stick goes back to the middle before South is pressed, so the press lands on the
        // control below and no further move mixes with it.
        DeviceEvents.Pad(pad, PadAxis.LeftY, 0);
        DeviceEvents.Pad(pad, PadButton.South, true);
        Step();
        Assert.Equal("right below ", clicked);
    }

    [Fact]
    public void Keys_stay_in_a_row_though_another_one_that_overlaps_it_comes_nearer()
    {
        var (row, start) = (Control<Button>(new(-800, 0), new(300, 150)), Control<Button>(default, new(480, 190)));
        // The decoy spans y 77 to 231 and so overlaps the start, which reaches up to 95. Its gap
        // to the start is 185 units against 410 for the row, yet the row wins, as its span of -75
        // to 75 lies wholly within that of the start.
        Control<Button>(new(-500, 154), new(150, 154));
        start.Select();
        Tap(Key.LeftArrow);
        Assert.Same(row.Object, input.Selected);
    }

    [Theory]
    [InlineData(420, 198, 127, 165, 311)]     // a tab, and two buttons of its page
    [InlineData(84, -165, -486, -81, -732)]   // the lock at the corner of a card, its button, and what is below the card
    public void Keys_go_to_the_next_one_ahead_though_the_one_after_it_stands_less_aside(float width, float x, float y, float nextX, float nextY)
    {
        // In the first case the near button has its middle 198 to the side and the next one only
        // 165, but the next one stands 311 up instead of 127. Being less aside must not outweigh
        // being a whole control further on.
        var (start, near) = (Control<Button>(default, new(width, 100)), Control<Button>(new(x, y), new(310, 100)));
        Control<Button>(new(nextX, nextY), new(320, 100));
        start.Select();
        // The sign of y tells on which side the near control lies, so one body serves the case
        // above and the case below.
        Tap(y > 0 ? Key.UpArrow : Key.DownArrow);
        Assert.Same(near.Object, input.Selected);
    }

    [Fact]
    public void Keys_stay_in_a_row_though_something_small_beside_it_is_much_nearer()
    {
        var (profile, send) = (Control<Button>(default, new(246, 110)), Control<Button>(new(1118, 23), new(470, 145)));
        // This one ends at y -75, beneath the lower edge of the start at -55, so it shares no
        // height with it. It must lose although its gap is 132 units and that of the wanted button
        // is 760.
        Control<Button>(new(285, -117), new(60, 84));
        profile.Select();
        Tap(Key.RightArrow);
        Assert.Same(send.Object, input.Selected);
    }

    [Fact]
    public void Keys_skip_no_wide_control_though_its_middle_lies_aside()
    {
        var (gift, play) = (Control<Button>(new(190, 180), new(110, 110)), Control<Button>(default, new(520, 190)));
        // Seen from the gift, this one is 2 units aside and the wide button 190. The wide one
        // still spans x -260 to 260, right across the way, so neither direction may jump over it.
        var shark = Control<Button>(new(192, -150), new(60, 60));
        gift.Select();
        Tap(Key.DownArrow);
        Assert.Same(play.Object, input.Selected);
        shark.Select();
        Tap(Key.UpArrow);
        Assert.Same(play.Object, input.Selected);
    }

    [Fact]
    public void A_control_may_name_its_neighbours()
    {
        var (first, named) = (Control<Button>(default), Control<Button>(new(0, 400)));
        // Stands where the down key would lead by position. The named neighbour lies above, at y
        // 400, so only the explicit setting can bring the selection there.
        Control<Button>(new(0, -200));
        (first.Navigation, first.Below) = (Navigation.Explicit, named);
        first.Select();
        Tap(Key.DownArrow);
        Assert.Same(named.Object, input.Selected);
    }

    [Fact]
    public void A_slider_follows_pointer_and_keys_and_tells_its_value()
    {
        var slider = Control<Slider>(default, new(400, 40));
        slider.Fill = Box(default, slider.Object);
        (slider.Max, slider.WholeNumbers) = (10, true);
        var told = new List<float>();
        slider.ValueChanged += told.Add;

        // The slider spans x -200 to 200, so -80 is 120 / 400 = 0.3 of the way and gives 3 of 10.
        // The move to 700 is far beyond the end and is held at 10.
        DeviceEvents.TouchDown(0, Pixel(-80, 0));
        DeviceEvents.TouchMove(0, Pixel(700, 0));
        Step(2);
        DeviceEvents.TouchUp(0, Pixel(700, 0));
        Step();
        // No code selects the slider here: the touch has to do it, or the key would have nothing
        // to lower from 10 to 9.
        Tap(Key.LeftArrow);

        Assert.Equal([3, 10, 9], told);
        Assert.Equal(0.9f, slider.Fill.AnchorMax.X);
    }

    [Fact]
    public void A_text_field_takes_chinese_and_counts_utf16_units()
    {
        var field = Control<TextField>(default);
        field.Label = Control<Label>(default, parent: field.Object);
        field.Limit = 5;
        var finished = "";
        field.Finished += text => finished = text;

        DeviceEvents.Click(Pixel(0, 0));
        Step(2);
        // Three letters of one unit each leave two of the five units free. The left arrow then
        // puts the caret before the last letter, which is why the fish lands in the middle.
        DeviceEvents.Text("大白鲨");
        Step();
        Tap(Key.LeftArrow);
        DeviceEvents.Text("🦈🦈");   // two units each, room for one
        Step();
        Assert.Equal("大白🦈鲨", field.Text);
        Assert.Equal("大白🦈鲨", field.Label.PlainText);

        // One Backspace has to remove both units of the fish; taking a single unit would leave
        // half a surrogate pair in the text.
        Tap(Key.Backspace);
        Tap(Key.Enter);
        Assert.Equal("大白鲨", finished);
        Assert.False(field.Typing);
    }

    [Fact]
    public void Keys_that_a_text_field_takes_start_no_action()
    {
        var actions = InputActions.Parse("""
            { "name": "All", "maps": [{ "name": "UI",
              "actions": [{ "name": "Cancel", "type": "Button" }],
              "bindings": [{ "path": "<Keyboard>/backspace", "action": "Cancel" }, { "path": "*/{Cancel}", "action": "Cancel" }] }] }
            """);
        actions.Enable();
        var cancelled = 0;
        actions.Find("Cancel")!.Performed += _ => cancelled++;
        var field = Control<TextField>(default);
        field.Text = "鲨鱼";
        field.StartTyping();

        Tap(Key.Backspace);
        DeviceEvents.Key(Key.Escape, true);   // ends the typing and is still held then
        Step(3);
        // Backspace is bound to the action as well, yet it only deletes a letter. Escape stays
        // down for three frames, and the count is still 0 although typing has ended by then.
        Assert.Equal(("鲨", false, 0), (field.Text, field.Typing, cancelled));

        DeviceEvents.Key(Key.Escape, false);
        Step();
        // A fresh press after the release counts, which shows that the action was held back for
        // one press and not switched off.
        Tap(Key.Escape);
        Assert.Equal(1, cancelled);
    }

    [Fact]
    public void A_toggle_shows_its_mark()
    {
        var toggle = Control<Toggle>(default);
        toggle.Mark = Box(new(20, 20), toggle.Object).Object;
        var told = false;
        toggle.ValueChanged += on => told = on;
        DeviceEvents.Click(Pixel(0, 0));
        Step(2);
        Assert.True(told && toggle.On && toggle.Mark.ActiveSelf);
    }

    [Fact]
    public void A_scroll_area_tells_of_moves_by_code_and_comes_back_from_beyond_its_edges()
    {
        var list = Control<ScrollArea>(default, new(400, 400));
        list.Content = Box(new(1000, 400), list.Object);
        list.Content.Anchor = UiAnchor.Left;
        // Lets the area settle before anyone listens, so that the list of moves holds only what
        // the next lines cause.
        Step();
        var told = new List<Vector2>();
        list.Moved += told.Add;

        list.Position = new(0.5f, 1);
        Step(2);
        // The content is 600 units wider than the area, so half way means 300 to the left. The two
        // frames after the change may report it once only.
        Assert.Equal(-300, list.Content.AnchoredPosition.X);
        Assert.Equal(0.5f, Assert.Single(told).X);

        // Pulls the content 200 units off the left edge, where 0 is the furthest it may rest. No
        // pointer is involved, so the way back within a second is the area's own doing.
        list.Content.AnchoredPosition = new(200, 0);
        StepSeconds(1);
        Assert.Equal(0, list.Content.AnchoredPosition.X, 3);
    }

    static void Tap(Key key)
    {
        // Two frames carry the tap through press and release, so callers can assert or tap again
        // at once.
        DeviceEvents.Tap(key);
        Step(2);
    }
}
