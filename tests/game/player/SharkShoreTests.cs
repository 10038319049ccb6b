/*
 * Puts sharks on box-shaped ground above and below the water surface at height 0 and checks how
 * they flop, slide, walk, get up and lie down. Each test builds its ground first, then calls Play,
 * and from there drives the shark with held keys or by moving it outright. Results are read from
 * three places that have to agree: the beached flag of Shore, the clip state and the body's
 * velocity. Tests of giants pass the shark's own template, because Play would otherwise give them
 * the reef shark's body.
 */
namespace Brinefang.Tests;

public sealed class SharkShoreTests : SharkTest
{
    /// <summary>A flat island whose top lies at this height.</summary>
    static void Island(float top)
    {
        var island = new SceneObject("Island");
        // The box is 10 high, so its centre lies 5 below the top: Island(1) reaches from -9 to 1,
        // and from -100 to 100 along x.
        island.Transform.Position = new(0, top - 5, 0);
        island.Add<BoxCollider>().Size = new(200, 10, 4);
    }

    [Fact]
    public void On_land_it_flops_and_drags_itself_along_and_dries_out()
    {
        Island(1);
        // The easy start is taken away before the shark's first step, so the loss of 2.5 health in
        // a second is measured at the full rate.
        Play(at: new(0, 2, 0), before: shark => shark.Get<Hunger>()!.m_easyStartDuration = 0);
        StepSeconds(0.5f);
        Assert.True(Shark.Shore.isBeached);
        Assert.Equal(Vector3.UnitY, Shark.Shore.beachNormal);
        Assert.Equal(AnimControl.State.beached, Clips.state);

        Hold(Key.RightArrow);
        var health = Shark.healthPower;
        StepSeconds(1);
        Assert.Equal(3.3f, Body.Velocity.X, 0.2f);
        Assert.Equal(2.5f, health - Shark.healthPower, 0.1f);
    }

    [Theory]
    [InlineData(false, false, 3.3f, 0)]
    [InlineData(true, false, 15, 0)]
    [InlineData(false, true, 15, 7.5f)]   // a board rolls on
    public void Let_go_on_land_it_only_gets_slower(bool slides, bool board, float speed, float atLast)
    {
        Island(1);
        if (board) App.ms_InventoryManager.m_inGameAccessoryRefs.Add(Content.Load<Accessory>("Prefabs/Accessories/PF_Skateboard")!);
        Play(at: new(-80, 2, 0), before: shark => shark.Get<Shore>()!.m_slides = slides);
        StepSeconds(0.5f);
        Hold(Key.RightArrow);
        StepSeconds(1);
        Assert.Equal(speed, Body.Velocity.X, 0.2f);
        Release(Key.RightArrow);
        for (var frame = 0; frame < 70; frame++)
        {
            var before = Body.Velocity.X;
            Step();
            // Checks each frame, so that a sudden stop shows up even if the final speed is right:
            // a slide at 15 may lose 1.5 per frame, a flop at 3.3 only 0.33. Gains are held to
            // 0.1.
            Assert.InRange(Body.Velocity.X, before - 0.1f * speed, before + 0.1f);
        }
        Assert.Equal(atLast, Body.Velocity.X, 0.2f);
    }

    [Fact]
    public void Ground_under_water_beaches_nobody()
    {
        Island(-10);
        Play(at: new(0, -9, 0));
        Hold(Key.DownArrow, Key.RightArrow);
        for (var frame = 0; frame < 60; frame++)
        {
            Step();
            Assert.False(Shark.Shore.isBeached);
        }
    }

    [Fact]
    public void Back_in_the_water_it_swims_again()
    {
        Island(1);
        Play(at: new(0, 2, 0));
        StepSeconds(0.5f);
        // This is far below the island, whose underside lies at -9, so no ground is left to touch.
        Shark.Transform.Position = new(0, -50, 0);
        Step(5);
        Assert.Equal((false, AnimControl.State.swim), (Shark.Shore.isBeached, Clips.state));
    }

    [Fact]
    public void Walkers_follow_the_ground_and_stand_still_without_a_key()
    {
        Island(1);
        // No template is given, so this is the reef shark's body with walking switched on; the
        // shark type chooses the stats. It walks at 10, where a flopping shark manages 3.3.
        Play(SharkType.abysshark, at: new(0, 2, 0), before: shark => shark.Get<PlayerMovementControl>()!.m_canWalk = true);
        StepSeconds(0.5f);
        Assert.True(Shark.Shore.isBeached);
        Hold(Key.RightArrow);
        StepSeconds(0.5f);
        Assert.Equal(10, Body.Velocity.X, 0.3f);
        Release(Key.RightArrow);
        StepSeconds(1.2f);
        Assert.Equal(Vector3.Zero, Body.Velocity);
    }

    /// <summary>
    /// Builds the prefab path from the enum name with its first letter in upper case:
    /// sharkjiraEvolved becomes PF_PlayerSharkSharkjiraEvolved.
    /// </summary>
    static SceneObject TemplateOf(SharkType shark) =>
        Content.Load<SceneObject>($"Prefabs/Sharks/PF_PlayerShark{char.ToUpperInvariant(shark.ToString()[0])}{shark.ToString()[1..]}")!;

    [Theory]
    [InlineData(SharkType.sharkjira), InlineData(SharkType.sharkjiraEvolved), InlineData(SharkType.behemoth)]
    public void Walkers_get_up_a_steep_shore_without_falling_back(SharkType shark)
    {
        var hill = new SceneObject("Hill");
        hill.Transform.Rotation = Maths.AngleAxis(51, Vector3.UnitZ);
        // Moves the tilted box down along its own axis by half its thickness of 20, so that its
        // upper face runs through the origin and meets the water surface at x = 0.
        hill.Transform.Position = -10 * hill.Transform.Up;
        hill.Add<BoxCollider>().Size = new(80, 20, 4);
        Play(shark, at: new(-10, -1, 0), template: TemplateOf(shark));
        Hold(Key.RightArrow);
        StepWhile(() => Shark.position.X < -4);
        // The condition runs before every step, so it also serves as a check on each frame of the
        // climb: lying down even once between x = -4 and a height of 1 fails the test.
        StepWhile(() =>
        {
            Assert.NotEqual(AnimControl.State.lay, Clips.state);
            return Shark.position.Y < 1;
        });
    }

    [Theory]
    [InlineData(SharkType.sharkjira), InlineData(SharkType.abysshark), InlineData(SharkType.behemoth)]
    public void Some_get_up_on_land_walk_and_lie_down_in_the_water(SharkType shark)
    {
        Island(1);
        Play(shark, at: new(0, 4, 0), template: TemplateOf(shark));
        StepWhile(() => Clips.state != AnimControl.State.wade);
        Assert.False(Shark.SharkCanMove);
        StepWhile(() => Clips.state != AnimControl.State.beached);
        Hold(Key.RightArrow);
        var from = Shark.position.X;
        StepSeconds(1);
        Assert.True(Shark.Shore.isBeached && Shark.position.X > from + 4, $"{Shark.Shore.isBeached} {Shark.position.X - from}");

        Clips.PlayAttack();
        Step(3);
        Assert.Equal(AnimControl.State.attack, Clips.state);   // it needn't get up again to bite
        Clips.PlayHitReact(1);
        StepWhile(() => Clips.state == AnimControl.State.hitReact);
        Step(3);
        Assert.Equal((AnimControl.State.beached, true), (Clips.state, Shark.SharkCanMove));   // nor after a blow

        Release(Key.RightArrow);
        StepWhile(() => Clips.state != AnimControl.State.beached);
        // Takes the ground away at once. The shark has to pass through the lay clip before it
        // swims, and can move again after that.
        Shark.Transform.Position = new(0, -50, 0);
        StepWhile(() => Clips.state != AnimControl.State.lay);
        StepWhile(() => Clips.state != AnimControl.State.swim);
        Assert.True(Shark.SharkCanMove);
    }

    /// <summary>It lands on the island from above, or glides onto its shore.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Let_go_before_it_stands_a_walker_stays_where_it_got_up(bool lands)
    {
        Island(1);
        Play(SharkType.sharkjira, at: new(0, 4, 0), template: TemplateOf(SharkType.sharkjira));
        Hold(Key.RightArrow);
        // The key is let go either when the getting-up clip begins or already at height 3, while
        // the shark is still above the island's top at 1. Speed left over from either must not
        // carry it on once it stands.
        StepWhile(() => lands ? Clips.state != AnimControl.State.wade : Shark.position.Y > 3);
        Release(Key.RightArrow);
        StepWhile(() => Clips.state != AnimControl.State.beached);
        var place = Shark.position.X;
        StepSeconds(1);
        Assert.Equal(place, Shark.position.X, 0.1f);
    }

    [Theory]
    [InlineData(SharkType.sharkjira, false), InlineData(SharkType.sharkjiraEvolved, true)]
    public void Giants_leave_marks_also_while_they_walk_and_breathe(SharkType shark, bool burns)
    {
        Island(1);
        Play(shark, at: new(0, 4, 0), template: TemplateOf(shark));
        StepWhile(() => Clips.state != AnimControl.State.beached);
        Shark.Powers.OnAcivateUltimateAbility();
        Hold(Key.RightArrow);
        StepSeconds(1.5f);
        Assert.Equal(AnimControl.State.shoot, Clips.state);
        // The marks exclude each other: the shark that burns has a fire trail and no step dust,
        // the other has dust and no trail. A found object counts as true here.
        Assert.Equal((burns, !burns), (Scenes.FindByType<FireTrailController>(), Shark.Get<HeavySteps>()!.m_fx_stepdust[0].IsPlaying));
    }
}
