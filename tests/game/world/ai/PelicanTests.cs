/*
 * Lets seabirds run in simulated frames and checks their state, place and speed against the shark,
 * the water, a rock and stuns. Bird parks the shark, makes a pelican and leaves the start to the
 * test, which must call InitIdle or InitFlying before it steps.
 */
namespace Brinefang.Tests;

public sealed class PelicanTests : CreatureTest
{
    AIPelican Bird(float x, float y = 0, Action<AIPelican>? setUp = null)
    {
        Shark.Transform.Position = new Vector3(0, -2, 0);
        // Make counts from the shark, so the added 2 cancels its depth of -2 and y becomes a world
        // height: Bird(40, 6) hangs at 6.
        var bird = Make<AIPelican>("Birds/PF_Pelican", x, y + 2, one =>
        {
            (one.m_seeSharkDistX, one.m_seeSharkDistY) = (15, 3);
            setUp?.Invoke(one);
        });
        return bird;
    }

    [Theory]
    [InlineData(14.9f, true)]
    [InlineData(15.2f, false)]
    public void A_floating_bird_takes_off_when_a_shark_comes(float distance, bool alarmed)
    {
        var bird = Bird(distance, setUp: one => one.m_bobbingRangeY = 0.1f);
        bird.InitIdle();
        // A shark that moved would blur the border at 15, which 14.9 and 15.2 straddle.
        Shark.Enabled = Shark.MovementControl.Enabled = false;
        Shark.cachedRigidbody.Kinematic = true;
        Step();
        Assert.Equal(alarmed ? AI.State.evade : AI.State.idle, bird.state);
        if (!alarmed) return;

        var from = bird.Transform.Position;
        StepSeconds(0.45f);
        Assert.Equal(from.Y, bird.Transform.Position.Y, 0.01f);   // first it only flaps
        StepSeconds(0.6f);
        Assert.InRange(bird.Get<Body>()!.Velocity.Y, 4, 5);
    }

    [Fact]
    public void The_birds_of_a_cave_are_gone_with_its_air()
    {
        GameLogic.WaterHeight = -38;
        var bird = Bird(40, -38);
        bird.InitIdle();
        StepSeconds(1);
        Assert.Equal(-38, bird.Transform.Position.Y, 0.2f);
        GameLogic.WaterHeight = 0;   // the shark has left
        Step();
        // The local is not reassigned, so this comparison asks whether the bird was destroyed.
        Assert.True(bird == null);
    }

    [Theory]
    [InlineData(0), InlineData(-8)]
    public void A_stunned_bird_falls_and_floats_and_flies_on(float water)
    {
        GameLogic.WaterHeight = water;
        var bird = Bird(40, 6);
        bird.InitFlying();
        bird.Get<Edible>()!.Status.OnLaserStun(3, false);
        var lowest = 10f;
        // 175 frames at 60 a second are 2.92 seconds, just short of the 3 of the stun; the 0.2
        // seconds after the loop pass its end.
        for (var frame = 0; frame < 175; frame++, Step()) lowest = MathF.Min(lowest, bird.Transform.Position.Y);
        Assert.InRange(lowest, water - 3, water - 0.1f);
        Assert.Equal(AI.State.laserStunned, bird.state);
        StepSeconds(0.2f);
        Assert.Equal(AI.State.evade, bird.state);
    }

    [Fact]
    public void A_bird_that_hits_a_rock_is_gone_and_pays_nothing()
    {
        var bird = Bird(40, 8);
        new SceneObject("Rock").Add<GroundCollider>().AddBlock(new(44, 0, -5), new(50, 20, 5));
        bird.InitFlying();
        // At 8 a second the 4 units to the rock's face take half a second.
        bird.Get<Body>()!.Velocity = new Vector3(8, 0, 0);
        StepSeconds(1.5f);
        Assert.True(bird == null);
        Assert.Equal(0, GameLogic.playerScore);
    }

    [Fact]
    public void An_alien_bird_turns_back_when_touched_and_rests_when_frozen()
    {
        var sky = new SceneObject("Bird");
        sky.Transform.Position = new Vector3(0, 20, 0);
        var body = sky.Add<Body>();
        var bird = sky.Add<AIAlienPelican>();
        var right = bird.FacingRight;
        bird.OnFailedBite(null, false);
        Assert.Equal(right ? -1 : 1, MathF.Sign(body.Velocity.X));
        // The freeze halts the bird for its one second but keeps the heading that the failed bite
        // reversed.
        bird.OnFreeze(1);
        StepSeconds(0.9f);
        Assert.Equal(Vector3.Zero, body.Velocity);
        StepSeconds(0.2f);
        Assert.Equal(right ? -1 : 1, MathF.Sign(body.Velocity.X));
    }
}
