/*
 * Checks the transitions that show and hide screens, alone, in a stack and in a staggered group. A
 * screen is asked for a transition, which does its work from Begin on as frames are stepped.
 * Asking already changes the state the screen believes it is in, and a request for that state
 * yields a NullTransition. The argument true makes the transition finish within Begin; with false
 * it takes about half a second.
 */
namespace Brinefang.Tests;

public class ScreenTransitionerTests : EngineTest
{
    static T Screen<T>(string name, SceneObject? parent = null) where T : ScreenTransitioner, new() =>
        new SceneObject(name, parent).Add<T>();

    [Fact]
    public void Requests_for_the_present_state_do_nothing()
    {
        var screen = Screen<ScaleScreenTransitioner>("screen");
        Assert.IsType<NullTransition>(screen.GetShowTransition(false));
        // This hide is never begun, yet the next request for one finds nothing to do and a show is
        // possible again: the state changes with the request and not with the movement.
        Assert.IsType<TweenTransition>(screen.GetHideTransition(false));
        Assert.IsType<NullTransition>(screen.GetHideTransition(false));
        Assert.IsType<TweenTransition>(screen.GetShowTransition(false));
    }

    [Fact]
    public void Hidden_at_the_start_it_comes_in_from_its_side()
    {
        var screen = Screen<MoveScreenTransitioner>("screen");
        screen.Transform.LocalPosition = new Vector3(5, 0, 0);
        // The copy is made at x = 5, and that becomes the place it returns to. With the offset of
        // -10 it starts from -5 and ends at 5.
        screen = screen.Instantiate();   // its home is where it is made
        screen.hideOnStart = true;
        screen.showStartOffset = new Vector3(-10, 0, 0);
        Step();
        Assert.False(screen.Object.Active);

        var show = screen.GetShowTransition(false);
        show.Begin();
        Assert.True(screen.Object.Active);
        Assert.Equal(-5, screen.Transform.LocalPosition.X);
        StepSeconds(0.6f);
        Assert.Equal(5, screen.Transform.LocalPosition.X);
    }

    /// <summary>
    /// 12 frames break off the hide halfway and 29 let it end together with the start of the show.
    /// Either way the old hide must not switch the screen off or leave it shrunk.
    /// </summary>
    [Theory]
    [InlineData(12)]
    [InlineData(29)]   // the hide ends in the frame in which the show begins
    public void Hide_that_a_show_interrupts_leaves_it_there(int frames)
    {
        var screen = Screen<ScaleScreenTransitioner>("screen");
        screen.GetHideTransition(false).Begin();
        Step(frames);
        screen.GetShowTransition(false).Begin();
        StepSeconds(1);
        Assert.True(screen.Object.Active);
        Assert.Equal(Vector3.One, screen.Transform.LocalScale);
    }

    [Fact]
    public void Buttons_of_a_hidden_screen_are_dead_until_it_has_come_back()
    {
        var screen = Screen<ScaleScreenTransitioner>("screen");
        screen.temporarilyDisableChildButtonsWhileHidden = true;
        var button = new SceneObject("button", screen.Object).Add<ScreenTransitionerButton>();
        var clicks = 0;
        button.Clicked += (_, _) => clicks++;
        screen.GetHideTransition(false).Begin();
        button.OnClick();
        Assert.Equal(0, clicks);
        // A forced click counts even while the screen is hidden. It makes one, and the ordinary
        // click after the return makes two.
        button.Click(force: true);
        screen.GetShowTransition(true).Begin();
        button.OnClick();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Stack_shows_its_top_screen()
    {
        var stack = Screen<ScreenTransitionerStack>("stack");
        ScaleScreenTransitioner a = Screen<ScaleScreenTransitioner>("a"), b = Screen<ScaleScreenTransitioner>("b");
        // Hidden first, so that pushing it has something to show.
        b.Hide();
        stack.PushScreen(a).Begin();
        stack.PushScreen(b).Begin();
        Assert.Same(b, stack.Peek());
        StepSeconds(0.6f);
        Assert.Equal((false, true), (a.Object.Active, b.Object.Active));

        stack.PopScreen().Begin();
        StepSeconds(0.6f);
        Assert.Equal((true, false), (a.Object.Active, b.Object.Active));

        stack.ClearStack().Begin();
        Assert.Null(stack.Peek());
        Assert.IsType<NullTransition>(stack.ClearStack());
        // Clearing an empty stack does nothing, but popping from one is an error.
        Assert.Throws<InvalidOperationException>(stack.PopScreen);
    }

    [Fact]
    public void Composite_staggers_its_children_and_leaves_those_of_inner_ones_alone()
    {
        var root = new SceneObject("root");
        var names = new[] { "one", "two", "three" };
        foreach (var name in names) Screen<ScaleScreenTransitioner>(name, root);
        var inner = Screen<CompositeScreenTransitioner>("inner", root);
        Screen<ScaleScreenTransitioner>("below inner", inner.Object);
        var all = root.Add<CompositeScreenTransitioner>();
        all.compositionType = CompositeScreenTransitioner.CompositionType.Stagger;
        // The inner composite counts as one child, and the screen below it belongs to that
        // composite alone, so it is not moved twice.
        Assert.Equal([.. names, "inner"], all.children.Select(child => child.Name));

        all.GetHideTransition(false).Begin();
        StepSeconds(0.25f);
        Assert.Equal([true, true, true], names.Select(name => root.Child(name)!.Active));
        // The hide starts with the last child: after a quarter of a second "three" is smaller than
        // "two", and "one" has not begun to shrink.
        Assert.True(root.Child("three")!.Transform.LocalScale.X < root.Child("two")!.Transform.LocalScale.X);
        Assert.Equal(1, root.Child("one")!.Transform.LocalScale.X);
        StepSeconds(1);
        // The root goes off only after its children have finished, or it would cut their movement
        // short.
        Assert.False(root.Active);
    }

    [Fact]
    public void Shield_flashes_by_its_material()
    {
        var sphere = new SceneObject("shield").Add<MeshRenderer>();
        var shield = sphere.Add<TintScreenTransitioner>();
        shield.hideOnStart = true;
        Step();
        shield.GetShowTransition(false).Begin();
        StepSeconds(0.25f);
        // Halfway through the fade the alpha is about a half, with 0.05 allowed because frames do
        // not hit the moment exactly.
        Assert.Equal(0.5f, sphere.Material.Values.Color("_Color").A, 0.05f);
        StepSeconds(0.3f);
        Assert.Equal(Color.White, sphere.Material.Values.Color("_Color"));
        shield.GetHideTransition(true).Begin();
        Assert.Equal(0, sphere.Material.Values.Color("_Color").A);
        Assert.False(shield.Object.Active);
    }
}
