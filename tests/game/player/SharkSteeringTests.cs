/*
 * Checks how keys, boost, currents, walls and the water surface turn into the shark's velocity and
 * place. Each test calls Play, holds or releases keys, steps a known number of frames at 60 to the
 * second and compares with figures for a usual speed of 10. The water surface lies at height 0 and
 * a shark starts at -50 unless told otherwise, so tests of leaps and falls pass a place of their
 * own. Obstacles are plain boxes added after Play.
 */
namespace Brinefang.Tests;

public sealed class SharkSteeringTests : SharkTest
{
    [Fact]
    public void A_key_takes_it_to_full_speed_within_a_tenth_of_a_second()
    {
        Play();
        Hold(Key.RightArrow, Key.UpArrow);
        Step(8);
        // Two keys together must not add up: the length stays 10, which leaves about 7.07 for each
        // direction.
        Assert.Equal(10, Body.Velocity.Length(), 0.1f);
        Assert.Equal(Body.Velocity.X, Body.Velocity.Y, 0.001f);
    }

    [Fact]
    public void Let_go_it_glides_on_for_a_second()
    {
        Play();
        Hold(Key.RightArrow);
        StepSeconds(0.5f);
        Release(Key.RightArrow);
        // The glide is sampled three times after release: at 0.05 seconds nearly all speed is
        // left, at 0.55 about half, and at 1.15 none.
        Step(3);
        Assert.InRange(Body.Velocity.X, 9, 10);
        StepSeconds(0.5f);
        Assert.InRange(Body.Velocity.X, 4, 5.5f);
        StepSeconds(0.6f);
        Assert.Equal(0, Body.Velocity.Length(), 0.01f);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Let_go_on_a_jet_pack_it_gets_no_faster(bool boosts)
    {
        App.ms_InventoryManager.m_inGameAccessoryRefs.Add(Content.Load<Accessory>("Prefabs/Accessories/PF_JetPack")!);
        Play(at: new(0, -8, 0));
        Hold(Key.UpArrow, Key.RightArrow, Key.LeftShift);
        StepWhile(() => Shark.position.Y < 12);
        // Makes sure that the pack really is pushing before the keys are let go; without that the
        // frames below would prove nothing.
        Assert.True(Shark.Jets.isJetPackBoosting);
        Release(Key.UpArrow, Key.RightArrow);
        if (!boosts) Release(Key.LeftShift);
        Step(2);
        for (var frame = 0; frame < 60; frame++)
        {
            var before = Body.Velocity;
            Step();
            // Compares signed values, so falling ever faster is allowed, while any push upwards or
            // to the right beyond 0.1 per frame fails.
            Assert.True(Body.Velocity.X < before.X + 0.1f && Body.Velocity.Y < before.Y + 0.1f, $"From {before} to {Body.Velocity}");
        }
    }

    [Fact]
    public void It_plunges_when_it_falls_into_the_water()
    {
        Play(at: new(0, 6, 0));
        StepWhile(() => Shark.position.Y > 0);
        var speed = -Body.Velocity.Y;
        StepSeconds(0.3f);
        Assert.InRange(-Body.Velocity.Y, 0.6f * speed, 0.8f * speed);
        StepSeconds(0.8f);
        Assert.Equal(0, Body.Velocity.Length(), 0.01f);
    }

    [Fact]
    public void It_slides_along_the_sea_floor_and_turns_back_from_walls()
    {
        Play();
        // The floor's top lies at -52, half its height of 4 above the centre. The wall's near face
        // is at x = 12, far enough away for the 40 checked frames of sliding.
        Block(new(0, -54, 0), new(200, 4, 4));
        Block(new(14, -50, 0), new(4, 40, 4));
        Hold(Key.DownArrow, Key.RightArrow);
        StepSeconds(0.7f);
        for (var frame = 0; frame < 40; frame++)
        {
            Step();
            Assert.InRange(Shark.position.Y, -52, -51);
            Assert.True(Body.Velocity.X > 5);
        }
        // The right key is still held, so a velocity of zero or less can only come from meeting
        // the wall.
        StepWhile(() => Body.Velocity.X > 0);

        static void Block(Vector3 at, Vector3 size)
        {
            var block = new SceneObject("Block");
            block.Transform.Position = at;
            block.Add<BoxCollider>().Size = size;
        }
    }

    [Fact]
    public void A_current_carries_it_evenly()
    {
        Play();
        var stream = new SceneObject("Stream");
        stream.Transform.Position = new(0, -50, 0);
        var water = stream.Add<BoxCollider>();
        (water.Size, water.IsTrigger) = (new(100, 10, 10), true);
        // Equal strength at both ends makes the flow 4 everywhere. The 150 frames carry the shark
        // about 10 units, well inside a stream that reaches 50 to each side.
        var current = stream.Add<WaterCurrent>();
        current.m_strengthStart = current.m_strengthEnd = 4;
        StepSeconds(0.2f);
        for (var frame = 0; frame < 150; frame++)
        {
            Step();
            Assert.Equal(4, Body.Velocity.X, 0.1f);
        }
    }

    [Theory]
    [InlineData(1, 10)]
    [InlineData(1.15f, 11.5f)]
    public void Boost_doubles_its_speed_and_a_gold_rush_adds_a_quarter(float modifier, float speed)
    {
        Play();
        Shark.Steering.m_speedModifier = modifier;
        Assert.Equal(speed, Shark.Steering.GetSpeed(), 0.001f);
        Shark.Boost.SetBoost(true);
        Assert.Equal(2 * speed, Shark.Steering.GetSpeed(), 0.001f);
        Shark.GoldRush.IsGoldRush = true;
        Assert.Equal(2.5f * speed, Shark.Steering.GetSpeed(), 0.001f);
        // With a modifier of 1 the speeds run 10, 20 with boost, 25 with the gold rush on top, and
        // 12.5 under shock. The greatest available speed stays at 20 meanwhile.
        Shark.Ailments.ShockStackingDamage.AddAttack("eel", 1, 1);
        Assert.Equal(1.25f * speed, Shark.Steering.GetSpeed(), 0.001f);
        Assert.Equal(2 * speed, Shark.Steering.GetMaxSpeedAvailable(), 0.001f);
    }

    [Fact]
    public void The_edge_of_the_world_slows_it_down()
    {
        Play();
        var edge = new SceneObject("Edge") { Layer = GameLogic.layerIndexWorldColliders };
        edge.Transform.Position = new(4, -50, 0);
        edge.Add<BoxCollider>().Size = new(2, 30, 4);
        Hold(Key.RightArrow);
        StepSeconds(0.6f);
        Assert.True(Shark.Bumps.isTouchingWorldBounds);
        // A quarter of the usual 10. The layer makes this box an edge of the world instead of a
        // wall.
        Assert.Equal(2.5f, Shark.Steering.GetSpeed());
    }

    [Theory]
    [InlineData(false, 1.7f)]
    [InlineData(true, 6.8f)]
    public void It_leaps_higher_the_faster_it_comes(bool boosting, float height)
    {
        Play(at: new(0, -12, 0));
        Hold(Key.UpArrow);
        if (boosting) Hold(Key.LeftShift);
        var highest = 0f;
        var frames = 0;
        StepWhile(() => Shark.position.Y < 0);
        for (; Shark.position.Y >= 0; frames++)
        {
            highest = MathF.Max(highest, Shark.position.Y);
            Step();
        }
        Assert.Equal(height, highest, 0.3f);
        // Both figures follow from a throw under three times 9.81. A take-off at 10 gives 100 /
        // 58.86 = 1.7 units of height, at 20 it gives 6.8; the time in the air is about 0.68 and
        // 1.36 seconds.
        Assert.Equal(MathF.Sqrt(8 * height / (9.81f * 3)), frames / 60f, 0.1f);
        // The statistic holds whole units, cut off and not rounded: a leap of 6.8 counts as 6.
        Assert.Equal((int)highest, App.ms_GameStats.GetStat(GameStats.StatsType.highestJump));
    }

    [Fact]
    public void Without_boost_it_stays_in_the_water_after_a_leap()
    {
        Play(at: new(0, 5, 0));
        Hold(Key.UpArrow);
        StepWhile(() => Shark.position.Y > 0);
        StepSeconds(1);
        Assert.InRange(Shark.position.Y, -1.6f, 0);
        Assert.InRange(Body.Velocity.Y, 0, 1);

        Hold(Key.LeftShift);
        StepSeconds(0.3f);
        Assert.True(Shark.position.Y > 1);
    }

    [Fact]
    public void Nobody_climbs_beyond_the_ceiling()
    {
        Play(at: new(0, 95, 0));
        Body.Velocity = Up(100);
        Shark.MovementControl.MoveTowardsVelocity(Vector3.Zero, snap: true, reverse: false);
        Step();
        // The speed is cut from 100 to 30 in one step. Under the gravity of the leaps, 30 would
        // still carry it some 15 units up from 95, so staying below 100 takes the ceiling as well.
        Assert.Equal(30, Body.Velocity.Y, 0.1f);
        StepSeconds(1);
        Assert.True(Shark.position.Y < 100);
    }

    [Fact]
    public void A_reversal_plays_the_turn_clip_and_ends_looking_the_other_way()
    {
        Play();
        Hold(Key.RightArrow);
        StepSeconds(0.3f);
        Release(Key.RightArrow);
        // Both key events come before the next step, so the direction flips without a frame of
        // gliding in between.
        Hold(Key.LeftArrow);
        Step(4);
        Assert.Equal(AnimControl.State.turn, Clips.state);
        StepSeconds(0.5f);
        Assert.Equal(AnimControl.State.swim, Clips.state);
        // Facing left alone is not enough: the up axis must point up again, or the shark would
        // swim on its back.
        Assert.True(Shark.Transform.Right.X < -0.99f && Shark.Transform.Up.Y > 0.99f);
    }

    [Fact]
    public void It_bites_instead_of_turning_with_style_when_prey_is_near()
    {
        Play();
        Prey(Shark.position + new Vector3(-3, 0, 0));
        Hold(Key.LeftArrow);
        Step(4);
        Assert.NotEqual(AnimControl.State.turn, Clips.state);
    }

    [Fact]
    public void Only_its_own_way_counts_as_travelled()
    {
        Play();
        GameLogic.distTravelledThisTime = 0;
        Hold(Key.RightArrow);
        StepSeconds(1);
        Assert.Equal(Shark.position.X, GameLogic.distTravelledThisTime, 0.2f);

        // A jump of 500 units, as when the shark is put somewhere else, must not be counted; the
        // total stays near the 10 it swam.
        Shark.Transform.Position += new Vector3(500, 0, 0);
        Shark.Steering.ResetVelocity();
        Step();
        Assert.InRange(GameLogic.distTravelledThisTime, 8, 12);
    }

    [Fact]
    public void Pause_holds_everything()
    {
        Play();
        Hold(Key.RightArrow);
        App.paused = true;
        var health = Shark.healthPower;
        StepSeconds(1);
        Assert.Equal((0, health), (Shark.position.X, Shark.healthPower));
        App.paused = false;
    }
}
