/*
 * Checks the points and corners of the strips that trails and lines draw. A trail gathers its
 * points from the movement of its object, frame by frame, whereas a line is given them. Strip()
 * turns them into pairs of corners, spread so that the flat side faces the given eye.
 */
namespace Keel.Tests;

public class StripTests : EngineTest
{
    static readonly Vector3 Eye = new(0, 0, -50);

    [Fact]
    public void ATrailFollowsItsObjectAndFades()
    {
        var trail = new SceneObject("Shark").Add<TrailRenderer>();
        (trail.Time, trail.Spacing, trail.EndsWhenFaded) = (0.5f, 0.5f, true);
        trail.Colors = [Color.White, Color.Clear];
        for (var i = 0; i <= 60; i++)
        {
            // One unit a frame is 60 a second, so half a second of trail reaches back 30 units,
            // from 60 to about 30.
            trail.Transform.Position = new Vector3(i, 0, 0);
            Step();
            if (i == 5) Assert.InRange(trail.Strip(Eye)[^1].Color.A, 0, 0.1f);   // it has just begun
        }
        Assert.Equal(new Vector3(60, 0, 0), trail.PointAt(0));
        var end = trail.PointAt(trail.PointCount - 1).X;
        Assert.InRange(end, 29, 32);   // where it was half a second ago
        Assert.InRange(trail.Strip(Eye)[^1].Color.A, 0, 0.1f);

        trail.Emitting = false;
        // Without emission the jump must not lengthen the trail; its head stays near 60.
        trail.Transform.Position = new Vector3(500, 0, 0);
        Step(15);
        Assert.InRange(trail.PointAt(0).X, 59, 60);
        // Now 35 frames have passed, more than the 30 a point lives, so the trail has faded and
        // ends itself.
        Step(20);
        Assert.True(trail == null);
    }

    [Fact]
    public void NoTrailLeadsToWhereItsObjectWasPut()
    {
        var trail = new SceneObject("Shark").Add<TrailRenderer>();
        Step(5);
        // A point left at the origin would draw a streak across the jump.
        trail.Transform.Position = new Vector3(100, 0, 0);
        Step();
        for (var i = 0; i < trail.PointCount; i++) Assert.Equal(100, trail.PointAt(i).X);
    }

    [Fact]
    public void AStripShowsItsFlatSideToTheCamera()
    {
        var line = new SceneObject("Rope").Add<LineRenderer>();
        (line.StartWidth, line.EndWidth) = (2, 4);
        line.Points = [new Vector3(-5, 0, 0), new Vector3(-5, 0, 0), new Vector3(5, 0, 0)];   // twice the same: no gap
        var corners = line.Strip(Eye);
        Assert.Equal(6, corners.Length);
        Assert.Equal(2, MathF.Abs(corners[0].Position.Y - corners[1].Position.Y), 3);
        Assert.Equal(4, MathF.Abs(corners[4].Position.Y - corners[5].Position.Y), 3);
        // The eye looks along Z, so the width must lie wholly in Y.
        foreach (var corner in corners) Assert.Equal(0, corner.Position.Z, 3);

        line.Local = true;
        line.Transform.Position = new Vector3(0, 10, 0);
        // Local points follow the object: 0 + 10.
        Assert.Equal(10, line.PointAt(2).Y);
    }
}
