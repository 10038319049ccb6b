/*
 * Checks how rectangles get size and place from anchors, offsets, parents and the window. Only a
 * new window size needs a stepped frame; changes to a rectangle are read back in the next line,
 * without one. Expected values are in canvas units from the middle of the canvas.
 */
namespace Keel.Tests;

public class RectTests : UiTest
{
    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(1024, 768, 1920, 1440)]
    [InlineData(2560, 1080, 2560, 1080)]
    public void A_canvas_fills_any_window_and_shows_all_of_the_reference(int width, int height, float unitsAcross, float unitsUp)
    {
        // The canvas never gets smaller than 1920 × 1080 in either direction. At 1024 × 768 the
        // width decides, and the height becomes 1920 × 768 / 1024 = 1440.
        Device.ScreenSize = new(width, height);
        Step();

        Assert.Equal(new Vector2(unitsAcross, unitsUp), canvas.Rect.Size);
        Assert.Equal(unitsUp / 2, canvas.Camera!.HalfHeight);
        var corner = canvas.FromScreen(new(width, height));
        Assert.Equal(new Vector2(unitsAcross, unitsUp) / 2, new Vector2(corner.X, corner.Y));
        // Goes back through the other conversion, so the two must undo each other at the corner.
        Assert.Equal(new Vector2(width, height), canvas.ToScreen(corner));
    }

    [Fact]
    public void Size_and_place_are_right_in_the_next_line()
    {
        var outer = Box(new(400, 200));
        var inner = Box(new(-20, 50), outer.Object);
        (inner.AnchorMin, inner.AnchorMax, inner.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));

        // Across, the anchors span the parent and the size is added to it: 400 - 20 = 380. Upwards
        // they coincide, so 50 is the height itself.
        Assert.Equal(new Vector2(380, 50), inner.Size);
        Assert.Equal(new Vector3(0, 100, 0), inner.Transform.Position);

        outer.Size = new(600, 300);
        outer.AnchoredPosition = new(100, 0);
        Assert.Equal(580, inner.Width);
        Assert.Equal(new Vector3(100, 150, 0), inner.Transform.Position);
    }

    [Fact]
    public void A_place_set_through_the_transform_is_the_anchored_one_and_stays_at_its_anchor()
    {
        var outer = Box(new(400, 200));
        var inner = Box(new(50, 50), outer.Object);
        inner.Anchor = UiAnchor.TopRight;

        inner.Transform.Position = new(100, 0, 0);
        // The anchor is the parent's corner at (200, 100), which leaves (-100, -100) to reach
        // (100, 0). When the parent grows to 500, the corner moves to 250 and the box with it to
        // 150.
        Assert.Equal(new Vector2(-100, -100), inner.AnchoredPosition);

        outer.Size = new(500, 200);
        Assert.Equal(new Vector3(150, 0, 0), inner.Transform.Position);
    }

    [Fact]
    public void Offsets_move_one_edge_alone()
    {
        var outer = Box(new(400, 200));
        var inner = Box(default, outer.Object);
        inner.Anchor = UiAnchor.Fill;
        inner.OffsetMin = new(30, 0);
        inner.OffsetMax = new(-10, -20);

        Assert.Equal(new Vector2(360, 180), inner.Size);
        // The left edge moves in by 30 and the right by 10, so the middle shifts by (30 - 10) / 2
        // = 10; the top alone gives -10.
        Assert.Equal(new Vector3(10, -10, 0), inner.Centre);
        Assert.Equal((new Vector2(30, 0), new Vector2(-10, -20)), (inner.OffsetMin, inner.OffsetMax));

        inner.Margins = new(5);
        // The margins replace the earlier offsets instead of adding to them: 400 - 2 × 5 and 200 -
        // 2 × 5.
        Assert.Equal(new Vector2(390, 190), inner.Size);
    }

    [Fact]
    public void Another_parent_and_a_copy_lay_out_anew()
    {
        var small = Box(new(100, 100));
        var large = Box(new(300, 300));
        var inner = Box(default, small.Object);
        inner.Anchor = UiAnchor.Fill;
        Assert.Equal(100, inner.Width);

        inner.Object.SetParent(large.Object, keepWorldPose: false);
        Assert.Equal(300, inner.Width);
        // The copy goes below the small box and has to measure itself there, not keep the 300 of
        // the one it was made from.
        Assert.Equal(100, inner.Instantiate(small.Object).Width);
    }

    [Fact]
    public void A_model_below_a_rectangle_follows_its_layout()
    {
        var panel = Box(new(100, 100));
        panel.Anchor = UiAnchor.TopRight;
        // Has no rectangle of its own, so its place comes from the panel's, which sits in the
        // corner of the canvas at half its width and height.
        var model = new SceneObject("Model", panel.Object);
        Assert.Equal(new Vector3(960, 540, 0), model.Transform.Position);
        Device.ScreenSize = new(2560, 1080);
        Step();
        Assert.Equal(new Vector3(1280, 540, 0), model.Transform.Position);
    }
}
