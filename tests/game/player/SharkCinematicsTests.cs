/*
 * Checks the moves in which the shark is not simply steered: passing a portal, struggling free and
 * the order of work within a frame. OnPortalEnter and OnPortalExit start a cinematic that runs on
 * with each step until cinematicState is none again. The frame test makes boost, hunger, fire,
 * gold rush and death meet, so that a changed order shows in velocity, health or clip.
 */
namespace Brinefang.Tests;

public sealed class SharkCinematicsTests : SharkTest
{
    /// <summary>
    /// The portal finds its points itself, by the names of the children, so they exist before it is
    /// added. It is its own destination.
    /// </summary>
    static Portal Door()
    {
        var place = new SceneObject("Door");
        Point("OutsidePoint", new(0, -50, 0));
        Point("InsideGuidePoint", new(2, -50, 2));
        Point("InsidePoint", new(3, -50, 12));
        var door = place.Add<Portal>();
        door.m_destinationPortal = place;
        return door;

        void Point(string name, Vector3 at) => new SceneObject(name, place).Transform.Position = at;
    }

    /// <summary>
    /// A slow shark is sped up, from 8 to 12, and a fast one is held back, from 20 to 17.5.
    /// </summary>
    [Theory]
    [InlineData(8, 12)]
    [InlineData(20, 17.5f)]
    public void A_door_takes_it_in_and_lets_it_out_again(float baseSpeed, float speed)
    {
        Play();
        var door = Door();
        Shark.Steering.baseSpeed = baseSpeed;
        Assert.True(Shark.Cinematics.CanEnterPortal());
        Shark.Cinematics.OnPortalEnter(door);
        Hold(Key.LeftArrow);   // without effect
        var (nearest, fastest) = (float.MaxValue, 0f);
        for (var frame = 0; frame < 90; frame++)
        {
            Step();
            // The least distance of the 90 frames counts, because the shark need not stop at the
            // point.
            nearest = MathF.Min(nearest, Vector3.Distance(door.m_insidePoint!.Position, Shark.position));
            fastest = MathF.Max(fastest, Body.Velocity.Length());
        }
        Assert.False(Shark.Cinematics.CanEnterPortal());
        Assert.Equal(speed, fastest, 0.5f);
        Assert.True(nearest < 0.6f, $"It came within {nearest}");

        Shark.Transform.Position = door.m_insidePoint!.Position;   // the door brings it to the way out
        Shark.velocity = Vector3.Zero;
        Release(Key.LeftArrow);
        Shark.Cinematics.OnPortalExit(door);
        StepSeconds(2);
        Assert.Equal(Player.CinematicState.none, Shark.Cinematics.cinematicState);
        // The way out has to end in the plane of play, at depth 0, with the collider on again.
        Assert.Equal(0, Shark.position.Z, 0.01f);
        Assert.True(Shark.CachedCollider.Enabled);
    }

    [Fact]
    public void Quick_turns_count_as_struggling()
    {
        Play();
        // The angle jumps between 0 and 90, and six such calls bring the factor to 1.5. Sixty
        // calls without a change let it sink to 0.5.
        for (var turn = 0; turn < 6; turn++) Shark.Steering.CheckStruggleEscape(10, turn % 2 * 90);
        Assert.Equal(1.5f, Shark.Steering.struggleFactor);
        for (var frame = 0; frame < 60; frame++) Shark.Steering.CheckStruggleEscape(10, 90);
        Assert.Equal(0.5f, Shark.Steering.struggleFactor, 0.01f);
    }

    [Fact]
    public void A_frame_goes_from_boost_over_health_and_steering_to_death()
    {
        Play();
        Hold(Key.RightArrow);
        StepSeconds(0.3f);
        Hold(Key.LeftShift);
        Step(2);   // the wish of a frame moves the body in the next one
        Assert.True(Body.Velocity.X > 13);

        Shark.healthPower = 0.001f;
        Shark.GoldRush.IsGoldRush = true;
        // 600 a second is 10 in one frame, far more than the health left.
        Shark.Ailments.TryIgniteForSeconds("volcano", 600, 1);
        Step();
        Assert.False(Shark.isDead);   // a gold rush feeds it
        Shark.GoldRush.IsGoldRush = false;
        Step();
        // Health is taken before death is looked at, so the loss, the state and the clip fall into
        // one frame. The sinking follows a step later.
        Assert.Equal((Player.DeathState.animating, AnimControl.State.die), (Shark.deathState, Clips.state));
        Step();
        Assert.True(Body.Velocity.Y < 0);
    }
}
