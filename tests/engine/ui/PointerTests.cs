/*
 * Checks what pointer input reaches and when: presses, clicks, drags, the wheel, and what lies on
 * top, is masked or is switched off. A test puts parts on the canvas, sends touches or mouse
 * events at pixels counted from its middle, and steps frames. A click takes two frames, the press
 * in the first and the release in the second. Several tests keep one running count of clicks, so
 * their steps depend on those before.
 */
namespace Keel.Tests;

public class PointerTests : UiTest
{
    [Fact]
    public void A_button_shows_the_press_in_the_same_frame_and_clicks_at_the_release()
    {
        var button = Control<Button>(new(100, 0));
        var clicks = 0;
        button.Clicked += () => clicks++;
        // Taken before the press, so the comparison below shows that the picture was built anew in
        // the very frame of the press.
        var version = canvas.Picture.Version;

        DeviceEvents.Click(Pixel(100, 0));
        Step();
        Assert.Equal((ControlState.Pressed, 0), (button.State, clicks));
        Assert.True(canvas.Picture.Version > version);
        // The picture must already show the pressed look: 0xCC in each colour channel is 204 of
        // 255, a white image darkened to 0.8.
        Assert.Equal(0xFFCCCCCC, canvas.Picture.Vertices[0].color);

        Step();
        Assert.Equal((ControlState.Selected, 1), (button.State, clicks));
        Assert.Same(button.Object, input.Selected);
    }

    [Fact]
    public void A_release_elsewhere_is_no_click()
    {
        var button = Control<Button>(default);
        button.Clicked += () => Assert.Fail("clicked");
        DeviceEvents.TouchDown(0, Pixel(0, 0));
        DeviceEvents.TouchMove(0, Pixel(500, 0));
        DeviceEvents.TouchUp(0, Pixel(500, 0));
        Step(4);
        // The second half never leaves the button: the touch is cancelled on the spot, and that
        // may not count as a release.
        DeviceEvents.TouchDown(0, Pixel(0, 0));
        DeviceEvents.TouchCancel(0, Pixel(0, 0));
        Step(3);
    }

    /// <summary>It shrinks while it is pressed.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_click_at_the_edge_of_a_button_counts_unless_something_has_covered_it(bool isCovered, int expected)
    {
        var button = Control<Button>(default);
        button.Transition = Transition.Tween;
        var clicks = 0;
        button.Clicked += () => clicks++;
        // One unit within the right edge of the button at rest, x 99 of 100. Once the button has
        // shrunk, this point lies outside what is drawn.
        var edge = Pixel(button.Rect.Size.X / 2 - 1, 0);
        DeviceEvents.TouchDown(0, edge);
        // Gives the tween time to shrink the button before the release, which is what makes the
        // edge matter.
        Step(20);
        // Laid over the whole canvas while the finger is still down, so the release meets
        // something else and must not click.
        if (isCovered) Box(default).Object.Add<ClickArea>().Rect.Anchor = UiAnchor.Fill;
        DeviceEvents.TouchUp(0, edge);
        Step(3);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void A_double_click_does_not_reach_what_its_first_half_has_opened()
    {
        var opened = Control<Button>(default);
        opened.Object.SetActive(false);
        var bought = 0;
        opened.Clicked += () => bought++;
        // Lies exactly where the other button will appear, so the second click of the pair hits
        // what the first one has just opened.
        var opener = Control<Button>(default);
        opener.Clicked += () =>
        {
            opener.Object.SetActive(false);
            opened.Object.SetActive(true);
        };
        for (var i = 0; i < 2; i++) Click();
        Assert.Equal((true, 0), (opened.Object.Active, bought));
        // After a pause both clicks count, which shows that only the quick follow-up to the
        // opening is swallowed, not double clicks as such.
        Step(20);
        for (var i = 0; i < 2; i++) Click();
        Assert.Equal(2, bought);
    }

    [Fact]
    public void The_topmost_graphic_catches_the_pointer()
    {
        var below = Control<Button>(default);
        var clicks = 0;
        below.Clicked += () => clicks++;
        // Added after the button and therefore above it. It catches the pointer without drawing a
        // button of its own.
        var blocker = Box(default).Object.Add<ClickArea>();
        blocker.Rect.Anchor = UiAnchor.Fill;

        Click();
        Assert.Equal(0, clicks);
        blocker.CatchesPointer = false;
        Click();
        Assert.Equal(1, clicks);
        // Switched on again so that the next click can get through only because of the group.
        blocker.CatchesPointer = true;
        blocker.Object.Add<UiGroup>().CatchesPointer = false;
        Click();
        Assert.Equal(2, clicks);
        blocker.Object.SetActive(false);
        Click();
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void A_group_switches_input_off_without_changing_looks()
    {
        var group = Box(new(900, 900)).Object.Add<UiGroup>();
        var button = Control<Button>(default, parent: group.Object);
        button.Clicked += () => Assert.Fail("clicked");
        group.Interactable = false;
        Click();
        // The group blocks the click but leaves the state alone; only the button's own switch, set
        // below, gives the disabled look.
        Assert.Equal(ControlState.Normal, button.State);
        button.Interactable = false;
        Assert.Equal(ControlState.Disabled, button.State);
    }

    [Fact]
    public void Events_go_to_the_nearest_component_above_that_answers()
    {
        var outer = Box(new(600, 600)).Object.Add<Listener>();
        var inner = Control<Image>(default, parent: outer.Object);
        // The pointer hits this button first. The listener sits two levels further up and hears of
        // it only if events climb past parts that don't answer.
        var hidden = Control<Button>(default, parent: inner.Object);

        DeviceEvents.MouseMove(Pixel(0, 0));
        DeviceEvents.Wheel(new(0, 2));
        Step();
        DeviceEvents.MouseMove(Pixel(900, 0));
        Step();

        Assert.Equal(["enter", "scroll 2", "exit"], outer.heard);
    }

    [Fact]
    public void A_drag_moves_the_list_and_leaves_its_buttons_alone()
    {
        var list = Control<ScrollArea>(default, new(400, 400));
        list.Object.Add<Mask>();
        list.Content = Box(new(400, 1000), list.Object);
        list.Content.Anchor = UiAnchor.Top;
        // The content hangs from the top at y 200 and is 1000 high, so its middle is at -300 and
        // the button at 100, right under the finger.
        var button = Control<Button>(new(0, 400), parent: list.Content.Object);
        button.Clicked += () => Assert.Fail("clicked");

        DeviceEvents.TouchDown(0, Pixel(0, 100));
        Step();
        Assert.Equal(ControlState.Pressed, button.State);
        // Small steps, one a frame, make this a drag with a speed that can carry on after the
        // release.
        for (var y = 110; y <= 200; y += 10)
        {
            DeviceEvents.TouchMove(0, Pixel(0, y));
            Step();
        }
        Assert.NotEqual(ControlState.Pressed, button.State);
        // The finger goes 100 units; anything from 80 to 100 is accepted for the list, which
        // leaves room for a late start.
        Assert.Equal(90, list.Content.AnchoredPosition.Y, 10.0f);
        DeviceEvents.TouchUp(0, Pixel(0, 200));
        Step();

        var thrown = list.Content.AnchoredPosition.Y;
        StepSeconds(1);
        Assert.True(list.Content.AnchoredPosition.Y > thrown + 50, "it goes on by itself");
    }

    [Fact]
    public void A_masked_part_is_neither_seen_nor_clicked()
    {
        var window = Box(new(100, 100)).Object.Add<Mask>();
        var button = Control<Button>(new(100, 0), parent: window.Object);
        button.Clicked += () => Assert.Fail("clicked");

        // The button reaches from x 0 to 200 but the window ends at 50, so 100 is on the button
        // and still hits nothing, while 30 hits it.
        Assert.Null(UiInput.HitTest(Pixel(100, 0)));
        Assert.Same(button.Object, UiInput.HitTest(Pixel(30, 0))!.Object);
        Click(100);
        Assert.Equal(new Vector4(-50, -50, 50, 50), Assert.Single(canvas.Picture.Batches).Clip.Edges);
    }

    [Fact]
    public void A_failing_handler_does_not_stop_the_frame()
    {
        // Announced before the click, as the error is expected to be reported while the frame
        // itself runs to its end.
        ExpectError("broken");
        Control<Button>(default).Clicked += () => throw new InvalidOperationException("broken");
        Click();
    }

    static void Click(float x = 0)
    {
        // Both frames are needed: after the first the button is merely pressed, and the click
        // comes with the second.
        DeviceEvents.Click(Pixel(x, 0));
        Step(2);
    }

    /// <summary>
    /// Writes down what it hears in order, so one comparison checks the sequence, the number of
    /// events and the wheel's amount.
    /// </summary>
    sealed class Listener : UiPart, IPointerEnter, IPointerExit, IScroll
    {
        [NotAuthored] public List<string> heard = [];
        public void OnPointerEnter(PointerEvent e) => heard.Add("enter");
        public void OnPointerExit(PointerEvent e) => heard.Add("exit");
        public void OnScroll(PointerEvent e) => heard.Add($"scroll {e.Scroll.Y}");
    }
}
