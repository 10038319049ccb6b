/*
 * Tries out what can be broken, touched or suffered in the sea, with an active shark in a loaded
 * run. Put copies a template at an offset from the shark, so a test chooses by distance whether
 * the two meet at once, later or not at all. Tests then shorten waiting times or set strengths on
 * the copy, step until the effect is due and read it from the shark, the copy or the objects found
 * in the scene.
 */
namespace Brinefang.Tests;

/// <summary>Walls, and what one finds in the sea to play with.</summary>
public sealed class WallTests : RunFixture
{
    static Player Shark => GameLogic.ms_player;

    public WallTests()
    {
        Load();
        Shark.Object.SetActive(true);
        Step();
    }

    static SceneObject Put(string template, Vector3 offset = default) =>
        Content.Load<SceneObject>(template)!.Instantiate(position: Shark.position + offset);

    [Fact]
    public void A_wall_falls_once_and_stands_again_when_nobody_looks()
    {
        var wall = Put("Prefabs/Walls/rockWall", new(30, 0, 0)).Get<BreakWallController>()!;
        wall.m_timeToRespawn = 3;
        Step();
        wall.DestroyWall(wall.Transform.Position);
        // The second blow must do nothing: the 3 to 4 rocks counted below are those of one fall.
        wall.DestroyWall(wall.Transform.Position);
        Assert.All(wall.Object.Children, static piece => Assert.False(piece.ActiveSelf));
        Assert.InRange(Scenes.FindAllByType<FallingRock>().Count, 3, 4);
        StepSeconds(2);
        Assert.Empty(Scenes.FindAllByType<FallingRock>());

        wall.Transform.Position = Shark.position;   // only its pieces' first place counts
        // Together with the two seconds above this makes six, well past the three set for standing
        // up again.
        StepSeconds(4);
        Assert.All(wall.Object.Children, static piece => Assert.True(piece.ActiveSelf));
    }

    /// <summary>
    /// A wall gives way to the kind it names, and the neighbouring pairs show that a smaller kind
    /// is not enough.
    /// </summary>
    [Theory]
    [InlineData(SharkType.reef, SharkType.hammerhead, false)]
    [InlineData(SharkType.hammerhead, SharkType.hammerhead, true)]
    [InlineData(SharkType.megalodon, SharkType.dino, false)]
    [InlineData(SharkType.dino, SharkType.dino, true)]
    public void Walls_hold_against_smaller_sharks(SharkType shark, SharkType least, bool breaks)
    {
        // At 200 units nothing touches the wall, so only the question itself is tested.
        var wall = Put("Prefabs/Walls/rockWall", new(200, 0, 0)).Get<BreakWallController>()!;
        wall.m_minSharkTypeToBreak = least;
        Assert.Equal(breaks, wall.CanBeDestroyed(shark));
    }

    [Theory]
    [InlineData(SharkType.reef, 0)]
    [InlineData(SharkType.dino, 1)]
    public void A_wall_looks_as_strong_as_it_is_when_a_power_has_ended(SharkType least, float look)
    {
        var wall = Put("Prefabs/Walls/rockWall", new(200, 0, 0)).Get<BreakWallController>()!;
        wall.m_minSharkTypeToBreak = least;
        Step();
        // The order matters: switching on makes every wall look weak, with 0, and switching off
        // has to bring back the look that fits its strength, 0 for reef and 1 for dino. The
        // comparison is exact, so the blend must have ended within 1.1 seconds.
        foreach (var on in (bool[])[true, false])
        {
            wall.ActivateBreakWalls(on);
            StepSeconds(1.1f);
            Assert.Equal(on ? 0 : look, wall.GetInChildren<MeshRenderer>()!.Material.Values.Float("_BlendValue"));
        }
    }

    [Fact]
    public void Arms_that_cut_through_everything_break_walls_too()
    {
        // Near enough for the arms to reach while the shark itself stays where it is.
        var wall = Put("Prefabs/Walls/rockWall", new(8, 0, 0)).Get<BreakWallController>()!;
        wall.m_minSharkTypeToBreak = SharkType.reef;
        Content.Load<SceneObject>("Prefabs/Powers/Whips")!.Instantiate(Shark.Object);
        Step(3);
        Assert.All(wall.Object.Children, static piece => Assert.False(piece.ActiveSelf));
    }

    [Fact]
    public void A_totem_heals_and_keeps_fire_away_then_rests()
    {
        Shark.healthPower = 10;
        var totem = Put("Prefabs/Worlds/Totem", new(20, -3, 0));
        totem.Get<AnimationTrigger>()!.m_timeToTrigger = 2;
        Step(3);
        // The totem was put 20 units to the side, out of reach during the first frames; this
        // brings the shark over it.
        Shark.Transform.Position += new Vector3(20, 0, 0);
        StepSeconds(0.5f);
        Assert.InRange(Shark.healthPower, 10 + 0.2f * Shark.healthPowerMax, 10 + 0.25f * Shark.healthPowerMax);
        Assert.True(Shark.Ailments.FireImmunity);
        var healed = Shark.healthPower;
        StepSeconds(2);
        // Staying there heals no further. Health may sink by itself meanwhile, so it is compared
        // with an upper bound and not for equality.
        Assert.True(Shark.healthPower <= healed);
        // Now 6.5 seconds have passed since the shark came, and the immunity must have run out
        // although it never left.
        StepSeconds(4);
        Assert.False(Shark.Ailments.FireImmunity);
        Assert.True(totem.Get<AnimationTrigger>()!.IsActivated);
    }

    /// <summary>
    /// Slow, quick and smoothed sharks all have to end up in the same range of heights, so the lift
    /// may not depend much on how a shark steers.
    /// </summary>
    [Theory]
    [InlineData(256, false), InlineData(120, false), InlineData(256, true)]
    public void An_up_current_throws_heavy_sharks_hardly_higher_than_light_ones(float acceleration, bool smooth)
    {
        (Shark.MovementControl.m_acceleration, Shark.MovementControl.m_smoothVelocityChange) = (acceleration, smooth);
        Shark.Transform.Position = new Vector3(0, -12, 0);
        Content.Load<SceneObject>("Prefabs/Worlds/UpCurrent")!.Instantiate(position: new Vector3(0, -16, 0));
        var highest = float.MinValue;
        // The step is part of the loop header, so the height is read before each of the 240
        // frames, the starting one included.
        for (var frame = 0; frame < 240; frame++, Step()) highest = MathF.Max(highest, Shark.position.Y);
        Assert.InRange(highest, 3, 25);
        Assert.False(Shark.ConstantForce.Enabled);
    }

    [Fact]
    public void An_up_current_lets_a_shark_with_a_shield_pass()
    {
        // With the player's tag and layer the shield is a second collider that enters and leaves
        // the current along with the shark. Once both are 30 units aside, no force may be left on.
        var shield = new SceneObject("Shield", Shark.Object) { Tag = "Player", Layer = GameLogic.layerIndexPlayer };
        shield.Add<SphereCollider>();
        Shark.Transform.Position = new Vector3(0, -12, 0);
        Content.Load<SceneObject>("Prefabs/Worlds/UpCurrent")!.Instantiate(position: new Vector3(0, -16, 0));
        StepSeconds(0.5f);
        Shark.Transform.Position = new Vector3(30, -12, 0);
        StepSeconds(1);
        Assert.False(Shark.ConstantForce.Enabled);
    }

    [Fact]
    public void A_football_floats_and_pays_from_the_second_touch_on()
    {
        // Keeps the shark well away from the ball, so that it rises from -6 to the surface by
        // itself.
        Shark.Transform.Position = new Vector3(60, -20, 0);
        var ball = Content.Load<SceneObject>("Prefabs/Worlds/PF_Football")!.Instantiate(position: new Vector3(0, -6, 0)).Get<Football>()!;
        StepSeconds(12);
        Assert.InRange(ball.Transform.Position.Y, -1, 1);

        var coins = GameLogic.m_sessionStandardCurrency;
        // The start is the first touch and pays nothing; the five scores after it pay one coin
        // each.
        ball.KeepyUppyStart();
        for (var touch = 0; touch < 5; touch++) ball.KeepyUppyScore();
        Assert.Equal(coins + 5, GameLogic.m_sessionStandardCurrency);
        Assert.True(GameLogic.gotFootballGem);
    }

    [Fact]
    public void A_hanging_volcano_wakes_when_the_shark_comes_near()
    {
        var place = new SceneObject("Ceiling");
        // This is about 12.6 units from the shark, beyond the trigger distance of 8, so no embers
        // may fly yet. Later the shark is put 6 units below, which is within it.
        place.Transform.Position = Shark.position + new Vector3(12, 4, 0);
        var data = place.Add<VolcanoData>();
        (data.m_isUpsideDown, data.m_eruptionTriggerDistance, data.m_eruptionDamageValue) = (true, 8, 5);
        (data.m_eruptionDurationLower, data.m_eruptionDurationUpper) = (3, 3);
        var template = Content.Load<SceneObject>("Prefabs/Hazards/PF_Volcano")!;
        var volcano = App.ms_spawnerManager.Spawn(template, place.Add<Spawner>(), place.Transform.Position, Quaternion.Identity);
        var embers = volcano.Get<Volcano>()!.m_eruption;
        StepSeconds(1);
        Assert.Equal(0, embers.Count);
        Shark.Transform.Position = place.Transform.Position - new Vector3(0, 6, 0);
        StepSeconds(2);
        Assert.Contains(Shark.GetAll<TimedStackingDamage>(), static one => one.IsUnderAttack);
    }

    [Fact]
    public void Meteors_come_only_where_the_sky_is_seen()
    {
        var shower = new SceneObject("Shower").Add<FireRushAbility>();
        (shower.m_isMeteoriteZone, shower.m_damageToPlayer, shower.ThrowMeteorites) = (true, true, true);
        Shark.Transform.Position = new Vector3(0, -80, 0);
        // Makes the camera jump along with the shark. Left to follow, it might still show the view
        // from before, and whether the sky is seen depends on that.
        GameLogic.ms_gameCamera.Snap();
        StepSeconds(2);
        Assert.Empty(Scenes.FindAllByType<Meteor>());

        Shark.Transform.Position = new Vector3(0, -3, 0);
        GameLogic.ms_gameCamera.Snap();
        StepSeconds(1.5f);
        var meteors = Scenes.FindAllByType<Meteor>();
        Assert.InRange(meteors.Count, 2, 6);
        Assert.All(meteors, static one => Assert.True(one.Get<Body>()!.Velocity.Y < -1));
    }

    [Fact]
    public void A_meteor_that_has_killed_falls_on()
    {
        GameLogic.ms_gameCamera.Snap();
        var prey = Put("Prefabs/Fish/PF_Barracuda", new(9, 0, 0)).Get<Edible>()!;
        // Without its AI the prey does not swim out of the meteor's way.
        prey.Get<AI>()!.Enabled = false;
        var meteor = Meteor.Throw(Poolers.Instance.MeteorPooler, prey.position + new Vector3(0, 6, 0), new(0, -40, 0), 2, Vector3.Zero).Get<Body>()!;
        // At 40 units a second the 6 units down take about nine frames, so after two the speed is
        // read in free fall, before the hit.
        Step(2);
        var speed = meteor.Velocity;
        // A dead fish may be still dying or already destroyed, and a destroyed one tests as false,
        // so both end the loop. Sixty frames are the limit if the meteor misses.
        for (var frame = 0; frame < 60 && prey && !prey.isDying; frame++) Step();
        Assert.False(prey && !prey.isDying);
        Step(2);
        Assert.Equal(speed, meteor.Velocity);
    }
}
