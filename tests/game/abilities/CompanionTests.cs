/*
 * Plays a shark with a companion beside it, frame by frame, and checks what the companion hunts,
 * when it shoots and where it swims. The constructor supplies the spawner manager and the camera
 * bounds, then each test calls Bring, which starts the shark before it places the companion, and
 * sets out targets with Fish where it needs them. Loops that wait for something count frames and
 * fail at a limit, so a companion that does nothing ends in a message and not in an endless run.
 * The tests that travel move the camera bounds along with the shark.
 */
namespace Brinefang.Tests;

public sealed class CompanionTests : SharkTest
{
    public CompanionTests()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        Look(Vector3.Zero);
    }

    static void Look(Vector3 at)
    {
        // Both boxes share their centre, and the second is twice as wide and high, so what has
        // just left the screen is still within the bounds that keep it alive.
        CameraView.screenWorldBoundsFast.Set(at, new(60, 34, 0));
        CameraView.keepAliveWorldBoundsFast.Set(at, new(120, 68, 0));
    }

    Companion Bring(string item)
    {
        Play(at: new(0, -8, 0));
        return Content.Load<SceneObject>("Prefabs/Accessories/PF_" + item)!.Instantiate(position: new(-4, -8, -3)).Get<Companion>()!;
    }

    static Edible Fish(Vector3 at)
    {
        var fish = Prey(at, static one => (one.m_minBabySharkKill, one.m_canBeSwallowed) = (SharkType.reef, false));
        fish.Add<SpawnedObject>();
        return fish;
    }

    [Theory]
    [InlineData("BabyReef")]
    [InlineData("BabySeal")]
    [InlineData("BabyPirate")]
    [InlineData("BabyRobo")]
    [InlineData("BabyCutter1")]
    public void It_hunts_what_its_shark_could_eat(string item)
    {
        Bring(item);
        Step(5);
        var fish = Fish(new(2.8f, -9, 0));
        // A destroyed fish counts as false, so the loop ends when the fish is dying and also when
        // it is already gone. The limit is 720 frames, twelve seconds.
        for (var frame = 0; fish && !fish.isDying; frame++)
        {
            Assert.True(frame < 60 * 12, "It lets the fish live");
            Step();
        }
    }

    [Theory]
    [InlineData("BabyNarwhal")]
    [InlineData("BabyVeilblades")]
    public void Some_also_strike_from_afar(string item)
    {
        // Its own attack is switched off, so that a fish that dies wasn't simply bitten.
        Bring(item).m_canAttack = false;
        // Six fish in a row below the shark, at x = -10, -6, -2, 2, 6 and 10; the first that dies
        // or vanishes ends the loop.
        var fish = Enumerable.Range(0, 6).Select(static i => Fish(new(-10 + 4 * i, -11, 0))).ToList();
        for (var frame = 0; fish.TrueForAll(static one => one && !one.isDying); frame++)
        {
            Assert.True(frame < 60 * 20, "It lets all fish live");
            Step();
        }
    }

    [Theory]
    [InlineData("BabyNarwhal")]
    [InlineData("BabyHorror")]
    public void It_swims_on_when_its_aim_is_gone(string item)
    {
        var baby = Bring(item);
        baby.m_canAttack = false;
        var fish = Enumerable.Range(0, 6).Select(static i => Fish(new(-10 + 4 * i, -11, 0))).ToList();
        // A companion with an AIShooter gets its target by hand and both cooldowns at zero, so
        // that it needn't find one first; others are left to aim by themselves.
        if (baby.Get<AIShooter>() is { } shooter)
        {
            Step();
            shooter.m_shootCoolDown = shooter.m_findTargetCoolDown = 0;
            baby.Chase(fish[0]);
            shooter.SetTarget(fish[0].Object);
        }
        for (var frame = 0; baby.Clips.state != AnimControl.State.shoot; frame++)
        {
            Assert.True(frame < 60 * 20, "It never shoots");
            Step();
        }
        // All six go at once, while the shot is under way, so there is no other fish to turn to.
        foreach (var one in fish) EngineObject.DestroyNow(one.Object);
        StepSeconds(2);
        Assert.Equal(AnimControl.State.swim, baby.Clips.state);
    }

    [Theory]
    [InlineData("BabyCutter1", -1.4f)]
    [InlineData("BabyCutter2", 1.4f)]
    public void Brothers_keep_their_places_behind_a_swimming_shark(string item, float height)
    {
        var brother = Bring(item);
        Hold(Key.D);
        // Look runs after each Step, so the bounds follow the shark for all 300 frames, five
        // seconds.
        for (var frame = 0; frame < 300; frame++, Look(Shark.position)) Step();
        // The shark swims to the right, so behind it means a smaller X. The height is rounded to
        // one decimal: 1.42 passes as 1.4, 1.47 doesn't.
        Assert.Equal((true, height), (brother.position.X < Shark.position.X - 1, MathF.Round(brother.position.Y - Shark.position.Y, 1)));
    }

    [Fact]
    public void The_robo_baby_flies_with_a_flying_shark()
    {
        // The jet pack has to be in the list before Bring, because Bring calls Play.
        App.ms_InventoryManager.m_inGameAccessoryRefs.Add(Content.Load<Accessory>("Prefabs/Accessories/PF_JetPack")!);
        var baby = Bring("BabyRobo");
        foreach (var (way, up) in new[] { (Key.UpArrow, true), (Key.DownArrow, false) })
        {
            Hold(way, Key.Enter);
            // Down starts from where up has ended, above 10, and runs until the baby is at -3 or
            // lower. Each way has 240 frames.
            for (var frame = 0; up ? baby.position.Y < 10 : baby.position.Y > -3; frame++, Look(Shark.position))
            {
                Assert.True(frame < 240, $"It is still at {baby.position.Y}");
                Step();
            }
            Assert.Equal(up, baby.Get<JetPack>()!.m_jetsEnabled);
            Release(way, Key.Enter);
        }
    }

    [Fact]
    public void Left_behind_it_comes_back()
    {
        var baby = Bring("BabyReef");
        Step(5);
        // About 32 units from where the shark started: far, but it can swim back within the eight
        // seconds.
        baby.Transform.Position = new(-30, -20, -3);
        StepSeconds(8);
        Assert.InRange(Vector3.Distance(baby.position, Shark.position), 0, 16);
        // Three frames are too few to swim this far, so it has to be moved back.
        baby.Transform.Position = new(-300, -20, -3);
        Step(3);
        Assert.InRange(baby.position.X, -40, 0);
    }
}
