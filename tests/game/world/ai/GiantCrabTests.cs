/*
 * Follows a giant crab through its fight: laid open, hurt, fleeing, nearly dead and finally
 * destroyed. The constructor builds a floor and the spawner place, Crab() spawns the boss from
 * that place, and LayOpen() forces it into the vulnerable state in which most tests hurt it.
 * Health is read from the shell, while the place holds the health and death position that a later
 * crab takes up. The last test leaves the fight aside and compares the crab homes of the game with
 * the sea floor.
 */
using Boss = Brinefang.AIGiantCrab.BossState;

namespace Brinefang.Tests;

public sealed class GiantCrabTests : CreatureTest
{
    readonly GiantCrabSpawnerData place;

    public GiantCrabTests()
    {
        // The top of the block is at y = -70, three units below the height at which the place and
        // the crab are made.
        new SceneObject("Floor").Add<GroundCollider>().AddBlock(new(-80, -80, -5), new(80, -70, 5));
        var spawner = Content.Load<SceneObject>("Prefabs/Crabs/giantCrabPlace")!.Instantiate(position: new(30, -67, 0));
        place = spawner.Get<GiantCrabSpawnerData>()!;
    }

    /// <summary>
    /// Spawning with the place's own Spawner ties the crab to the stored health and position, so a
    /// test that changes those must do it before calling this. The two steps let the crab choose
    /// its first state.
    /// </summary>
    AIGiantCrab Crab()
    {
        var crab = Manager.Spawn(Content.Load<SceneObject>("Prefabs/Crabs/PF_GiantCrab")!,
            place.Get<Spawner>(), new(30, -67, 0), Quaternion.Identity).Get<AIGiantCrab>()!;
        Step(2);
        return crab;
    }

    static SpawnerManager Manager => App.ms_spawnerManager;

    /// <summary>It has missed all its strikes.</summary>
    static void LayOpen(AIGiantCrab crab)
    {
        // With no attempts allowed the attack is over as soon as it starts, and the crab is
        // vulnerable two steps later.
        crab.m_maxAttackAttempts = 0;
        crab.SetStateAttack();
        Step(2);
        Assert.Equal(Boss.vulnerable, crab.m_bossState);
    }

    /// <summary>
    /// Walks through the whole fight in order, because each round starts from the health that the
    /// one before left.
    /// </summary>
    [Fact]
    public void Three_strong_bites_and_a_last_one_kill_it_and_bring_the_next_size()
    {
        Shark.Bite.bitePower = 1;
        var crab = Crab();
        var shell = crab.Get<GiantCrabShell>()!;
        // Each bite takes 0.34: 1, 0.66, 0.32, and then 0, since health stops there instead of
        // going to -0.02. The last-hit flag is therefore already set after the second bite.
        foreach (var left in new[] { 0.66f, 0.32f, 0 })
        {
            LayOpen(crab);
            crab.OnHitByPlayer();
            Assert.Equal(left, shell.m_health, 0.001f);
            Assert.Equal(left < 0.5f, shell.m_downToLastHit);
            // The new state comes only after the stagger, so it is not looked at straight after
            // the bite.
            StepSeconds(0.6f);
            Assert.Equal(left > 0 ? Boss.runAway : Boss.nearlyDead, crab.m_bossState);
        }
        // Nearly dead is not yet open to the last bite: the weak point shows only some time after
        // the state has begun.
        Assert.False(crab.ShouldShowWeakPoint);
        StepSeconds(2);
        Assert.True(crab.ShouldShowWeakPoint);

        // The score is taken just before the end, so that the 4000 points are those of the kill
        // alone.
        var score = GameLogic.playerScore;
        crab.OnSelfDestruct(new KillAccumulator(default, 0, false));
        Step();
        Assert.False(crab);
        Assert.Equal(4000, GameLogic.playerScore - score);
        // The type of the crab just killed is kept in a static field, which outlives the crab.
        Assert.Equal(GiantCrabType.small, GiantCrabSpawnerData.ms_lastKilledType);
        StepSeconds(3);
        Assert.Empty(Scenes.FindAllByType<AutoDeleter>());
    }

    /// <summary>
    /// Both cases drop the shark onto the crab at the same speed, 6 units in 0.4 seconds from 5
    /// above, so only the boost can make the difference.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_a_shark_that_rushes_hurts_it(bool rushes)
    {
        var crab = Crab();
        LayOpen(crab);
        Shark.MovementControl.Enabled = false;
        if (rushes) Hold(Key.LeftShift);
        Step(2);
        Assert.Equal(rushes, Shark.Boost.isBoosting);
        Shark.Transform.Position = crab.Transform.Position + new Vector3(0, 5, 0);
        Shark.cachedRigidbody.Velocity = new Vector3(0, -15, 0);
        StepSeconds(0.4f);
        Assert.Equal(rushes, crab.Get<GiantCrabShell>()!.m_health < 1);
    }

    [Fact]
    public void A_horn_that_flies_into_it_hurts_it_from_afar()
    {
        var crab = Crab();
        LayOpen(crab);
        // A turn of -90 degrees about Z points the x axis straight down. At speed 40 the horn can
        // cover 16 units in the time stepped, twice its height above the crab.
        var horn = Content.Load<SceneObject>("Prefabs/Powers/Horn")!.Instantiate(
            position: crab.Transform.Position + new Vector3(0, 8, 0), rotation: Maths.AngleAxis(-90, Vector3.UnitZ)).Get<Impaler>()!;
        horn.Fire(40, Vector3.Zero);
        StepSeconds(0.4f);
        Assert.True(crab.Get<GiantCrabShell>()!.m_health < 1);
    }

    [Fact]
    public void A_burning_beam_staggers_it_once_even_on_its_feet()
    {
        var crab = Crab();
        var beam = new SceneObject("Beam");
        beam.Transform.Position = crab.Transform.Position - new Vector3(9, 0, 0);
        // The beam stays inactive until its flame and reach are set, so it does not run half set
        // up.
        beam.SetActive(false);
        beam.Add<BurningBeam>().m_vfx = new SceneObject("Fire", beam).Transform;
        beam.Get<BurningBeam>()!.m_MaxFlameDistance = 12;
        beam.SetActive(true);
        StepSeconds(0.4f);
        // The crab was not laid open here. After 0.4 seconds in the beam it has lost the damage of
        // one hit, not one for each frame.
        Assert.Equal(1 - crab.Get<GiantCrabShell>()!.DamageBy(Shark), crab.Get<GiantCrabShell>()!.m_health, 0.001f);
        StepSeconds(0.4f);
        Assert.Equal(Boss.runAway, crab.m_bossState);
    }

    /// <summary>
    /// Health and death position are stored before the crab is made. It must then appear at x = 50,
    /// although Crab() asks for 30, and show its weak point without a fight.
    /// </summary>
    [Fact]
    public void It_is_found_as_it_was_left()
    {
        (place.health, place.deathPos) = (0, new Vector3(50, -67.6f, 0));
        var crab = Crab();
        Assert.Equal(Boss.nearlyDead, crab.m_bossState);
        Assert.Equal(50, crab.Transform.Position.X, 0.1f);
        StepSeconds(2.2f);
        Assert.True(crab.ShouldShowWeakPoint);
        Assert.Equal(-67.6f, crab.Transform.Position.Y, 0.1f);
    }

    [Fact]
    public void It_strikes_a_shark_that_stays_near()
    {
        var crab = Crab();
        crab.m_muckAboutNoAttackTime = 0;
        var lost = Lost(() =>
        {
            // The shark is put back beside the crab before each step, so neither its own movement
            // nor a knock can take it out of reach.
            for (var frame = 0; frame < 600; frame++, Step()) Shark.Transform.Position = crab.Transform.Position + new Vector3(4.5f, 0, 0);
        });
        Assert.True(lost > 10, $"Lost {lost}");
    }

    [Theory]
    [InlineData("sea/places", AreaTransitionManager.Area.MainMap), InlineData("sea/worlds/crabCave", AreaTransitionManager.Area.CrabCave)]
    public void All_start_on_gentle_ground(string plan, AreaTransitionManager.Area area)
    {
        Scenes.Load("GiantCrabs", beside: true);
        var map = new SeaMap(Content.Load<SeaPlan>(plan)!);
        // The spawner made by the constructor stands on the test floor and not on the map, so it
        // is left out.
        var homes = Scenes.FindAllByType<GiantCrabSpawner>().FindAll(one => one.m_area == area && one.Object != place.Object);
        // Without this, a scene with no homes in the area would pass the loop unchecked.
        Assert.NotEmpty(homes);
        foreach (var at in homes.Select(static one => one.Transform.Position))
        {
            Assert.InRange(at.Y - map.FloorBelow(at.X, at.Y), 0.5f, 8);
            // The slope is measured across six units, so under 20 degrees means a rise of less
            // than about 2.18.
            var rise = map.FloorBelow(at.X + 3, at.Y) - map.FloorBelow(at.X - 3, at.Y);
            Assert.True(MathF.Abs(rise / 6) < MathF.Tan(20 * Maths.Radians), $"Too steep at {at}");
        }
    }
}
