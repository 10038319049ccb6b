/*
 * Checks the geometry of Camera against numbers that can be worked out by hand. NewCamera gives a
 * screen of 1600 by 900 and a camera at z = -15 that looks towards positive z, so the world origin
 * lies 15 units ahead. The tests cover the way from world to screen and back, the visible area,
 * the culling of boxes and the range of depth.
 */
namespace Keel.Tests;

public sealed class CameraTests : EngineTest
{
    static Camera NewCamera(float fieldOfView = 30)
    {
        Device.ScreenSize = new Vector2(1600, 900);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = fieldOfView;
        camera.Transform.Position = new Vector3(0, 0, -15);
        return camera;
    }

    [Fact]
    public void Sees_x_to_the_right_and_y_up_from_negative_z()
    {
        var camera = NewCamera();
        var middle = camera.WorldToScreen(Vector3.Zero);
        // The z of a screen point is the distance along the view in world units, not a depth
        // between 0 and 1.
        Assert.Equal(new Vector3(800, 450, 15), middle);
        Assert.True(camera.WorldToScreen(Vector3.UnitX).X > middle.X);
        Assert.True(camera.WorldToScreen(Vector3.UnitY).Y > middle.Y);
        Assert.True(camera.WorldToScreen(new Vector3(1, 0, 10)).X < camera.WorldToScreen(Vector3.UnitX).X);   // farther is smaller
    }

    [Fact]
    public void Shows_8_units_at_15_with_30_degrees()
    {
        // The height is 2 * 15 * tan(15°) = 8.04, and the width is that times 16 / 9 = 14.29.
        var seen = NewCamera().VisibleAt();
        Assert.Equal(8.04f, seen.Size.Y, 0.01f);
        Assert.Equal(14.29f, seen.Size.X, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Screen_points_come_back_from_the_world(bool orthographic)
    {
        var camera = NewCamera();
        camera.Orthographic = orthographic;
        camera.Transform.Rotation = Maths.FromEuler(10, -20, 5);
        var point = new Vector3(300, 700, 12);
        var back = camera.WorldToScreen(camera.ScreenToWorld(point));
        Assert.True(Vector3.Distance(point, back) < 0.01f, $"{back}");

        // The point is a row vector, so the view comes before the projection. After division by W,
        // the pixel 300 of 1600 must be -0.625 and the pixel 700 of 900 about 0.556. This ties the
        // screen methods to the matrices.
        var projected = Vector4.Transform(new Vector4(camera.ScreenToWorld(point), 1), camera.View * camera.Projection);
        Assert.Equal(300f / 1600 * 2 - 1, projected.X / projected.W, 0.0001f);
        Assert.Equal(700f / 900 * 2 - 1, projected.Y / projected.W, 0.0001f);
    }

    /// <summary>
    /// The boxes are 2 wide, so one at x = 7.9 begins at 6.9, inside the half width of 7.15 at the
    /// origin. At 8.7 it begins at 7.7, just beyond the 7.62 at its far side, but five units deeper
    /// the view is wide enough.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true)]
    [InlineData(7.9f, 0, 0, true)]     // an edge reaches into the picture
    [InlineData(8.7f, 0, 0, false)]
    [InlineData(8.7f, 0, 5, true)]     // the view is wider there
    [InlineData(0, 0, -16, false)]     // behind
    public void Sees_boxes_that_reach_into_its_view(float x, float y, float z, bool seen) =>
        Assert.Equal(seen, NewCamera().Sees(Bounds.FromCentre(new Vector3(x, y, z), new Vector3(2))));

    [Fact]
    public void Depth_grows_from_near_to_far()
    {
        var camera = NewCamera();
        float Depth(float distance)
        {
            // The camera stands at z = -15, so a distance becomes a world position by subtracting
            // 15. Depth runs from -1 at Near to 1 at Far.
            var at = Vector4.Transform(new Vector4(0, 0, distance - 15, 1), camera.View * camera.Projection);
            return at.Z / at.W;
        }
        Assert.Equal(-1, Depth(camera.Near), 0.001f);
        Assert.Equal(1, Depth(camera.Far), 0.001f);
    }
}
