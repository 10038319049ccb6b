/*
 * Checks where the game camera wants to be, where it is and which bounds it publishes. The
 * constructor takes camera and shark from the run, pins the shark's body and lets the camera start
 * afresh behind it. Tests then set the shark's velocity or place, step, and read either
 * DesiredPosition, which is the goal, or the static CameraView, which is the picture in its
 * present state. Waits of 300 steps let the smoothing settle before anything is compared.
 */
namespace Brinefang.Tests;

/// <summary>A camera with the distances of the code, behind a shark that doesn't move from its place, whatever its speed. Usual speed: 10.</summary>
public sealed class CameraTests : RunTest
{
    readonly GameCamera camera;
    readonly Player shark;
    readonly Body body;

    public CameraTests()
    {
        (camera, shark) = (GameLogic.ms_gameCamera, GameLogic.ms_player);
        App.ms_sharkStats.Current.sharkSpeed = 10;
        body = shark.cachedRigidbody;
        body.Kinematic = true;
        shark.Transform.Position = new(0, -50, 0);
        // Makes the camera set itself up again in the Step below, now that the shark has its new
        // place; otherwise it would come over from the old one.
        camera.hasInitialized = false;
        camera.Enabled = true;
        Step();
    }

    /// <summary>
    /// The camera sits on the negative side of z and the shark at 0, so the sign is turned to get a
    /// distance.
    /// </summary>
    float Distance => -camera.DesiredPosition.Z;

    static SceneObject Boss(float x)
    {
        var boss = new SceneObject("Boss");
        boss.Transform.Position = new(x, -50, 0);
        boss.Add<TriggerBossCam>();
        return boss;
    }

    /// <summary>
    /// The rows fit two rules. The look ahead is half the speed, up to 12. The distance is 15 plus
    /// 20 for each usual speed above nine tenths of it: 10 gives 15 + 0.1 * 20 = 17, while 24 would
    /// give 45 and is held at 35.
    /// </summary>
    [Theory]
    [InlineData(0, -50, 15, 0)]
    [InlineData(10, -50, 17, 5)]       // a tenth above nine tenths of its speed
    [InlineData(24, -50, 35, 12)]
    [InlineData(40, -50, 35, 12)]      // neither farther away nor farther ahead
    [InlineData(24, -1, 15, 12)]       // speed counts in the water only
    [InlineData(0, 20, 40, 0)]         // half way up
    public void It_backs_off_with_speed_and_height_and_looks_ahead(float speed, float height, float distance, float ahead)
    {
        shark.Transform.Position = new(0, height, 0);
        body.Velocity = new(speed, 0, 0);
        Step(300);
        Assert.Equal(distance, Distance, 0.05f);
        Assert.Equal(ahead, camera.DesiredPosition.X, 0.01f);
    }

    [Fact]
    public void A_jump_leaves_bosses_behind()
    {
        Step(300);
        var distance = Distance;
        camera.Bosses.NotifyBoss(Boss(10).Transform, 1);   // still in the frame of the jump
        shark.Transform.Position = new(1000, -50, 0);
        camera.Snap();
        // Updates without a step, so the boss's notice from this frame is still fresh; the jump
        // itself has to drop it.
        camera.ForceUpdate();
        Assert.Equal(distance, Distance, 0.05f);
    }

    [Fact]
    public void A_run_begins_near_and_then_shows_more()
    {
        Assert.Equal(-15, camera.RigidBody.Transform.Position.Z, 0.01f);
        // The goal is already 35 after the constructor's single step, while the camera itself
        // still stands at 15.
        Assert.Equal(35, Distance, 0.5f);
    }

    [Fact]
    public void Narrow_windows_are_seen_from_farther_away_at_once()
    {
        Step(300);
        Device.ScreenSize = new(960, 720);
        // A single step has to be enough; a change of window must not be smoothed like a change of
        // speed.
        Step();
        Assert.Equal(24.92f, Distance, 0.05f);
        Assert.Equal(4 / 3f, CameraView.screenWorldBoundsFast.w / CameraView.screenWorldBoundsFast.h, 0.001f);
    }

    [Fact]
    public void What_it_sees_is_published()
    {
        Step(60);
        var distance = -CameraView.positionZ;
        // Half the view angle is 15 degrees, so a distance of 20 shows a height of about 10.7.
        var height = 2 * distance * MathF.Tan(15 * Maths.Radians);
        var screen = CameraView.screenWorldBoundsFast;
        Assert.Equal(height, screen.h, 0.001f);
        Assert.Equal(height * 16 / 9, screen.w, 0.001f);
        Assert.Equal(new Vector3(0, -50, 0), screen.GetCentre());
        Assert.Equal(screen.w * 2, CameraView.keepAliveWorldBoundsFast.w, 0.001f);
        // The background lies 100 units behind the shark, and widths grow in proportion to
        // distance: from 20 away it is 120 / 20 = 6 times as wide.
        Assert.Equal(screen.w * (distance + 100) / distance, CameraView.ScreenBackgroundBounds.w, 0.01f);
        Assert.Equal(CameraView.ScreenBackgroundBounds.w * 1.5f, CameraView.KeepAliveBackgroundBounds.w, 0.01f);

        var besides = new Vector3(screen.x1 + 1, -50, 0);
        Assert.False(camera.View.IsOnScreen2D(besides) || camera.View.IsOnScreen3D(besides));
        Assert.True(camera.View.IsInCullingBounds2D(besides));
        // The point lies one unit outside the picture, but a box of 4 around it reaches back over
        // the edge and so counts as visible.
        Assert.True(camera.View.IsVisible(Bounds.FromCentre(besides, new(4))));
    }

    [Fact]
    public void Its_area_ends_where_the_picture_ends()
    {
        Step(300);
        var width = CameraView.screenWorldBoundsFast.w;
        App.ms_gameLogic.CameraArea.CurrentClampBounds = new Bounds(new(-50, -100, -200), new(50, 100, 50));
        shark.Transform.Position = new(49, -50, 0);
        Step(600);
        // The shark is one unit from the border, yet the camera stops half a picture before it, so
        // that the right edge of the picture lies on the border.
        Assert.Equal(50 - width / 2, CameraView.positionX, 0.3f);

        // Snap comes before the move here and after it below; in both cases the one step that
        // follows has to make the jump.
        camera.Snap();                       // jumps stay inside, too
        shark.Transform.Position = new(-49, -50, 0);
        Step();
        Assert.Equal(-50, CameraView.screenWorldBoundsFast.x0, 0.1f);

        shark.Transform.Position = new(80, -50, 0);
        camera.Snap();                       // outside nothing holds it
        Step();
        Assert.Equal(80, CameraView.positionX, 0.1f);
    }

    [Fact]
    public void Backing_off_shows_nothing_beyond_the_area()
    {
        App.ms_gameLogic.CameraArea.CurrentClampBounds = new Bounds(new(-50, -100, -200), new(50, 100, 50));
        shark.Transform.Position = new(49, -50, 0);
        Step(600);
        body.Velocity = new(24, 0, 0);
        for (var frame = 0; frame < 300; frame++)
        {
            Step();
            // The picture is about 14.3 wide at a distance of 15 and 33.3 at 35, so the centre has
            // to move inwards as the camera backs off, in every frame and not just at the end.
            Assert.InRange(CameraView.screenWorldBoundsFast.x1, 0, 50.05f);
        }
        // Proves that the camera did back off; a camera that stood still would pass the loop, too.
        Assert.True(CameraView.positionZ < -22);
    }

    [Fact]
    public void Nothing_above_the_sky_is_shown()
    {
        shark.Transform.Position = new(0, 98, 0);
        Step(900);
        Assert.InRange(CameraView.screenWorldBoundsFast.y1, 109, 112);
    }

    [Fact]
    public void The_stronger_shake_counts_and_dies_away()
    {
        Step(300);
        camera.ApplyCameraShake(0.5f);
        camera.ApplyCameraShake(0.3f);
        var farthest = 0f;
        for (var frame = 0; frame < 29; frame++)
        {
            Step();
            // The shake fades by 1 per second: the bound falls from 0.5 in the first frame to
            // about 0.03 in the last, and after 31 frames the offset is exactly zero. The weaker
            // shake must neither replace nor add to the stronger.
            Assert.InRange(camera.Transform.LocalPosition.Length(), 0, 0.5f - frame / 60f);
            farthest = MathF.Max(farthest, camera.Transform.LocalPosition.Length());
        }
        Assert.InRange(farthest, 0.2f, 0.5f);
        Step(2);
        Assert.Equal(Vector3.Zero, camera.Transform.LocalPosition);
    }

    [Fact]
    public void A_boss_is_framed_more_the_nearer_it_is()
    {
        Step(300);
        var boss = Boss(26);
        Step();
        Assert.Equal(GameCamera.State.ahead, camera.m_state);

        boss.Transform.Position = new(20, -50, 0);
        Step();
        // The weight rises with the squared distance falling below 25 * 25 = 625. At 20 it is 225
        // / 400 = 0.5625, which puts the goal at 5.625 instead of half way.
        var weight = (625 - 400) / 400f;
        Assert.Equal(GameCamera.State.distributed, camera.m_state);
        Assert.Equal(20 * weight / 2, camera.DesiredPosition.X, 0.01f);
        Assert.Equal((20 * weight + 20) / camera.View.fovFracX, MathF.Max(Distance, 20 / camera.View.fovFracY), 0.5f + 20 / camera.View.fovFracY);

        boss.Transform.Position = new(12, -50, 0);
        Step();
        // At 12 the weight would be 481 / 400 and is held at 1, so the goal is the exact middle.
        Assert.Equal(6, camera.DesiredPosition.X, 0.01f);
        Assert.Equal(20 / camera.View.fovFracY, Distance, 0.01f);

        boss.SetActive(false);
        Step();
        Assert.Equal(GameCamera.State.ahead, camera.m_state);
    }

    [Theory]
    [InlineData(20, 0)]
    [InlineData(0, 20)]
    public void A_fast_shark_sees_where_it_swims_beside_a_boss(float x, float y)
    {
        var ahead = Vector3.Normalize(new(x, y, 0));
        // As in the game
        (camera.m_defaultDistance, camera.m_zoomLerpUnitsPerSecond, camera.Bosses.m_bossCamBoundsMargin, camera.Bosses.m_maxBossCamRange) = (12.4f, 18, 6, 4);
        Step(300);
        Boss(12);
        for (var frame = 0; frame < 60; frame++)
        {
            // The body is kinematic, so the shark is moved by hand, a third of a unit per frame.
            // The check looks one unit ahead of it, in the direction it swims.
            shark.Transform.Position += new Vector3(x, y, 0) * Clock.Step;
            Step();
            Assert.Equal(GameCamera.State.distributed, camera.m_state);
            Assert.True(camera.View.IsOnScreen2D(shark.Transform.Position + ahead), $"Out of sight after {frame} frames");
        }
    }

    [Fact]
    public void Nothing_throws_the_shark_out_of_the_picture()
    {
        (camera.m_defaultDistance, camera.m_zoomLerpUnitsPerSecond) = (12.4f, 18);
        Step(300);
        for (var frame = 0; frame < 120; frame++)
        {
            // This is one unit per frame. At a distance of 12.4 the picture reaches only about 3.3
            // above its centre, so a camera lagging by four frames would lose the shark.
            shark.Transform.Position += new Vector3(0, 60, 0) * Clock.Step;   // an up-current
            Step();
            Assert.True(camera.View.IsOnScreen2D(shark.Transform.Position), $"Out of sight after {frame} frames");
        }
    }

    [Fact]
    public void It_stands_still_while_the_game_is_paused()
    {
        body.Velocity = new(20, 0, 0);
        Step(30);
        App.paused = true;
        // Applied during the pause, so the shake must not show until the game goes on; the speed
        // of 20 must not move the camera, either.
        camera.ApplyCameraShake(1);
        var place = CameraView.position;
        Step(30);
        Assert.Equal(place, camera.Transform.Position);

        App.paused = false;
        Step(2);
        Assert.NotEqual(place, CameraView.position);
    }
}
