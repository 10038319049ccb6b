/*
 * Checks the edges, changes and distances of FastBounds2D, a box that its methods alter in place.
 * Changes pairs a box with one call and the edges expected after it; this works because the box is
 * a reference type, so the test sees what the call did.
 */
namespace Brinefang.Tests;

public class FastBoundsTests
{
    static FastBounds2D Box(float x0, float y0, float x1, float y1)
    {
        var box = new FastBounds2D();
        box.SetMinMax(x0, y0, x1, y1);
        return box;
    }

    static void Same(FastBounds2D expected, FastBounds2D box) =>
        Assert.Equal((expected.x0, expected.y0, expected.x1, expected.y1), (box.x0, box.y0, box.x1, box.y1));

    [Fact]
    public void Edges_belong_to_it()
    {
        var box = Box(0, 0, 1, 1);
        Assert.True(box.Intersects(Box(1, 0, 2, 1)) && box.Contains(1, 1) && box.Contains(box));
        Assert.False(box.Intersects(Box(1.01f, 0, 2, 1)));
    }

    /// <summary>
    /// The constructor takes centre and size, Box takes edges. EncapsulateFixedSize moves the box
    /// without resizing it: 0..2 asked to hold 3..4 becomes 2..4, and when -5..5 is too wide the
    /// upper edge wins, giving 3..5. ClampTo keeps the box around its first argument and inside its
    /// second: x 3..4 becomes 1..3.
    /// </summary>
    public static TheoryData<FastBounds2D, Action<FastBounds2D>, FastBounds2D> Changes => new()
    {
        { new FastBounds2D(0, 0, 2, 4), _ => { }, Box(-1, -2, 1, 2) },
        { Box(0, 0, 2, 2), b => b.UpdateCentre(5, 5), Box(4, 4, 6, 6) },
        { Box(4, 4, 6, 6), b => b.UpdateSize(4, 4), Box(3, 3, 7, 7) },
        { Box(0, 0, 4, 4), b => b.ApplyScale(0.5f), Box(1, 1, 3, 3) },
        { Box(0, 0, 1, 1), b => b.ExpandBy(-1, 2), Box(-1, 0, 1, 3) },
        { Box(0, 0, 1, 1), b => b.Encapsulate(Box(-1, 0.5f, 0.5f, 3)), Box(-1, 0, 1, 3) },
        { Box(0, 0, 2, 2), b => b.EncapsulateFixedSize(Box(3, 0, 4, 1)), Box(2, 0, 4, 2) },
        { Box(0, 0, 2, 2), b => b.EncapsulateFixedSize(Box(-5, 0, 5, 1)), Box(3, 0, 5, 2) },
        { Box(0, 0, 9, 9), b => b.ClipTo(Box(1, 2, 3, 4)), Box(1, 2, 3, 4) },
        { Box(3, -9, 4, 9), b => b.ClampTo(Box(1, 1, 2, 2), Box(0, 0, 3, 3)), Box(1, 0, 3, 3) },
    };

    [Theory, MemberData(nameof(Changes))]
    public void Changes_in_place(FastBounds2D box, Action<FastBounds2D> change, FastBounds2D expected)
    {
        change(box);
        Same(expected, box);
    }

    [Fact]
    public void Distance_and_box()
    {
        // The nearest corner is (1, 1), so 3² + 4² = 25.
        Assert.Equal(25, Box(0, 0, 1, 1).GetSqDistanceToPoint(new Vector2(4, 5)));
        Assert.Equal(0, Box(0, 0, 1, 1).GetSqDistanceToPoint(new Vector2(0.5f, 0.5f)));
        Assert.Equal(Bounds.FromCentre(new Vector3(1, 2, 0), new Vector3(2, 4, 1)), Box(0, 0, 2, 4).ToBounds());
    }
}
