/*
 * Tests widgets on bare scene objects, without booting the game. Each test builds just the objects
 * that its widget needs, sets its fields, lets it work by a direct call or by stepping frames, and
 * compares positions, indices or colours with values worked out by hand.
 */
namespace Brinefang.Tests;

/// <summary>Widgets that any screen can use.</summary>
public sealed class SmallWidgetTests : EngineTest
{
    sealed class Choice(bool free) : IUISelectorItem
    {
        public bool CanBeSelected() => free;
    }

    sealed class Choices : UISelectorTemplate<Choice>;

    /// <summary>
    /// Three items, of which the middle one can't be chosen. From 0 one step forward gives 2. From
    /// 2 it gives 0 with a loop, and stays at 2 without one.
    /// </summary>
    [Theory]
    [InlineData(false, 2, 1, 2, false)]   // the last one without a loop
    [InlineData(true, 2, 1, 0, true)]
    [InlineData(true, 0, -1, 2, true)]
    [InlineData(false, 0, 1, 2, false)]   // over one that can't be chosen
    public void Selector_steps_to_what_can_be_chosen(bool loops, int from, int way, int expected, bool looped)
    {
        var selector = new SceneObject("Selector").Add<Choices>();
        selector.m_loop = loops;
        selector.Init([new(true), new(false), new(true)]);
        selector.SelectItem(from);
        selector.enableEvents = true;
        // Takes the event's last argument, so it stays false both when no event comes and when a
        // step did not go round.
        var heard = false;
        selector.OnSelectionIndexChanged += (_, _, around) => heard = around;
        if (way > 0) selector.SelectNextItem();
        else selector.SelectPreviousItem();
        Assert.Equal((expected, looped), (selector.selectedIdx, heard));
    }

    /// <summary>
    /// Four of five children are active. If the last angle is skipped, 360 degrees are split by
    /// four: 0, 90, 180, 270. If not, 90 degrees are split by three, so both ends are used: 0, 30,
    /// 60, 90. Angle 0 is up, and angles grow clockwise.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 360, "0,100 100,0 0,-100 -100,0")]
    [InlineData(false, 0, 90, "0,100 50,87 87,50 100,0")]
    public void Circle_is_divided_among_the_active_ones(bool skipLast, float from, float to, string expected)
    {
        var circle = new SceneObject("Circle");
        for (var i = 0; i < 5; i++) new SceneObject("Item", circle).Add<UiRect>();
        circle.Children[2].SetActive(false);
        var layout = circle.Add<CircularLayout>();
        (layout.m_radius, layout.m_skipMaxAngle, layout.m_angleRange) = (100, skipLast, new(from, to));
        layout.Refresh();
        var places = circle.Children.Where(static child => child.ActiveSelf).Select(static child => child.Get<UiRect>()!.AnchoredPosition);
        // Adding 0 turns a negative zero into a plain one, which would otherwise be printed as
        // "-0".
        Assert.Equal(expected, string.Join(' ', places.Select(static place => $"{MathF.Round(place.X) + 0},{MathF.Round(place.Y) + 0}")));
    }

    /// <summary>
    /// Thirty frames are half of the tween's second. The curves are parts of a sine: 1 - cos 45° =
    /// 0.293 and sin 45° = 0.707.
    /// </summary>
    [Theory]
    [InlineData(RixTween.TweenEffect.Lineal, 0.5f)]
    [InlineData(RixTween.TweenEffect.Accelerate, 0.293f)]
    [InlineData(RixTween.TweenEffect.Decelerate, 0.707f)]
    public void Tween_is_so_far_after_half_of_its_time(RixTween.TweenEffect effect, float expected)
    {
        var target = new SceneObject("Target");
        var ended = 0;
        var tween = RixTween.Begin(target, Vector3.Zero, Vector3.UnitX, 1, RixTween.TweenType.LocalPosition, effect);
        tween.OnFinish += () => ended++;
        Step(30);
        Assert.Equal(expected, target.Transform.LocalPosition.X, 0.02f);
        // Runs well past the end, to show that the target stops exactly at 1 and OnFinish comes
        // once.
        Step(60);
        Assert.Equal((1, 1, false), (target.Transform.LocalPosition.X, ended, tween.IsRunning()));
    }

    /// <summary>
    /// The dark grey is the special case: it has no saturation, so its hue means nothing and must
    /// not tint the result.
    /// </summary>
    [Theory]
    [InlineData("#FF7A2B"), InlineData("#4FC3F7"), InlineData("#101010"), InlineData("#8EFF44")]
    public void Colours_are_split_and_mixed_again(string colour)
    {
        var (hue, saturation, brightness) = ColorPicker.Split(Color.Parse(colour));
        var mixed = ColorPicker.Mix(hue, saturation, brightness);
        Assert.True((mixed.Vector - Color.Parse(colour).Vector).Length() < 0.01f, $"{mixed}");
    }

    [Fact]
    public void Strip_comes_to_rest_under_its_mark()
    {
        var canvas = new SceneObject("Canvas").Add<UiCanvas>().Object;
        var view = new SceneObject("View", canvas);
        var (strip, mark) = (new SceneObject("Strip", view).Add<UiRect>(), new SceneObject("Mark", view).Add<UiRect>());
        for (var i = 0; i < 3; i++) new SceneObject("Item", strip.Object).Add<UiRect>().AnchoredPosition = new(i * 300, 0);
        var scroll = view.Add<ScrollView>();
        (scroll.Content, scroll.Vertical, scroll.Edges) = (strip, false, ScrollEdges.Open);
        var snap = view.Add<ScrollSnapContent>();
        (snap.m_scroll, snap.m_content, snap.m_center) = (scroll, strip, mark);
        Step(2);
        // The items lie at 0, 300 and 600. At -250 the second is 50 from the mark and the first
        // 250, so the strip settles at -300.
        strip.AnchoredPosition = new(-250, 0);
        Step(120);
        Assert.Equal((1, -300), (snap.GetCurrendIndex, MathF.Round(strip.AnchoredPosition.X)));
        // No frame passes after this, so a direct choice has to move the strip at once.
        snap.SetCurrentElement(2, direct: true);
        Assert.Equal(-600, strip.AnchoredPosition.X);
    }
}
