/*
 * Checks the layout arithmetic of rectangles, and a progress bar that is built on them. Make
 * places an inner rectangle in a parent of 1000 by 600 and wraps it; the tests then change one
 * property and compare distances, centre or size.
 */
using static Brinefang.layoutOption;

namespace Brinefang.Tests;

/// <summary>Rectangles by their distances from the edges of a parent that is 1000 wide and 600 high.</summary>
public sealed class KitTests : EngineTest
{
    /// <summary>
    /// The anchors are set before the size, so the size is given under the anchors that are being
    /// tested.
    /// </summary>
    static transform2D Make(AnchorsType type, Vector2 size)
    {
        var outer = new SceneObject("Outer").Add<UiRect>();
        outer.Size = new(1000, 600);
        var rect = new SceneObject("Inner", outer.Object).Add<UiRect>();
        AnchorsTypeClass.setAnchorsType(rect, type);
        rect.Size = size;
        return new(rect);
    }

    /// <summary>
    /// With both sides anchored, a distance changes the width. A width of 100 in the middle spans
    /// 450 to 550, so a left distance of 460 leaves 90. With one anchor the rectangle moves and
    /// keeps its 100.
    /// </summary>
    [Theory]
    [InlineData(AnchorsType.LEFT_TOP, LEFT, 30, 100)]
    [InlineData(AnchorsType.RIGHT_CENTER, RIGHT, 30, 100)]
    [InlineData(AnchorsType.LEFT_RIGHT, LEFT, 460, 90)]   // its right edge stays where it is
    [InlineData(AnchorsType.CENTER, H_CENTER, 30, 100)]
    public void Distance_is_kept_as_set(AnchorsType type, layoutOption edge, float distance, float width)
    {
        var element = Make(type, new(100, 50));
        element.setLayoutValue(edge, distance);
        Assert.Equal((distance, width), (element.getLayoutValue(edge), element.width));
    }

    [Theory]
    [InlineData(LEFT | TOP)]
    [InlineData(RIGHT | V_CENTER)]
    [InlineData(LEFT | RIGHT | TOP | BOTTOM)]
    public void New_anchors_move_nothing(layoutOption edges)
    {
        var element = Make(AnchorsType.CENTER, new(100, 50));
        // Moved off the centre first, so that an offset has to be converted as well. Centre and
        // size must survive even when all four edges are anchored.
        element.localTranslate = new(120, -40);
        var before = element.rectTrans.Centre;
        element.layoutState = edges;
        Assert.Equal((edges, before, new Vector2(100, 50)), (element.layoutState, element.rectTrans.Centre, element.rectTrans.Size));
    }

    [Fact]
    public void Bar_is_never_longer_than_its_background()
    {
        var bar = new SceneObject("Bar").Add<ProgressBar>();
        (bar.barBg, bar.cutPanel) = (Make(AnchorsType.CENTER, new(300, 20)).rectTrans, Make(AnchorsType.CENTER, new(300, 20)).rectTrans);
        // The panel is cut to the share of the background: half of 300 is 150. A value of 1.5 is
        // stored as 1, which gives the full 300.
        bar.value = 0.5f;
        Assert.Equal(150, bar.cutPanel.Width);
        bar.value = 1.5f;
        Assert.Equal((1, 300), (bar.value, bar.cutPanel.Width));
    }

    [Fact]
    public void New_pivot_moves_nothing()
    {
        var element = Make(AnchorsType.LEFT_TOP, new(100, 50));
        var before = element.rectTrans.Centre;
        // The position is measured from the pivot, so it has to be corrected when the pivot goes
        // to a corner.
        element.pivot = new(0, 1);
        Assert.Equal(before, element.rectTrans.Centre);
    }
}
