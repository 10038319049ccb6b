/*
 * Plays the booted game and checks that the sea around the shark stays filled and that the
 * spawners' counts match what is alive. Boot comes first, then PlayARun, and only then are the
 * shark and spawners there to use. The tests steer by writing the position of the shark's root
 * before each Step. Where a trip is long they take the invulnerable hold, so that the shark does
 * not die on the way.
 */
namespace Brinefang.Tests;

public class LivingSeaTests : FlowTest
{
    [Fact]
    public void Sea_lives_around_the_camera()
    {
        Boot();
        PlayARun();
        Step(60);
        var living = Scenes.FindAllByType<SpawnedObject>().FindAll(static one => MathF.Abs(one.Transform.Position.Z) < 5);   // shoals far behind come early
        Assert.NotEmpty(living);
        // The camera stands back from the sea, so its Z is dropped and only the distance within
        // the plane counts.
        var camera = Camera.Main!.Transform.Position with { Z = 0 };
        Assert.All(living, one => Assert.InRange(Vector3.Distance(one.Transform.Position, camera), 0, 40));   // shoals swim in and out of the picture
        Assert.Contains(living, one => one.GetInChildren<MeshRenderer>()!.Visible);
        Assert.All(App.ms_spawnerManager.allSpawners.Where(one => one.Get<CrateSpawnerData>()), static crate =>
        {
            var at = crate.Transform.Position;
            Assert.True(SeaMap.Around(at.X)!.IsFreeWater(at.X, at.Y, 3), crate.Name);
        });
    }

    [Fact]
    public void Shark_among_sardines_scores_and_the_count_stays_right()
    {
        Boot();
        PlayARun();
        Step(60);
        var school = Scenes.FindAllByType<ShoalSpawner>().Where(one => one.Transform.Position.Z == 0).MaxBy(one => one.numActive)!;
        var before = school.numActive;
        for (var i = 0; i < 600 && school.numActive > before - 3; i++)
        {
            // Fish that are already dying still exist for a while; skipping them puts the shark on
            // new prey each frame.
            var prey = Scenes.FindAllByType<SpawnedObject>().Find(one => one.spawner == school && !one.Get<Edible>()!.isDying)!;
            GameLogic.ms_player.Object.Root.Transform.Position = prey.Transform.Position;
            Step();
        }
        // Gives bitten fish time to disappear, so that the objects found and the spawner's own
        // count speak of the same moment.
        Step(60);
        var left = Scenes.FindAllByType<SpawnedObject>().Count(one => one.spawner == school);
        Assert.Equal((true, left), (GameLogic.playerScore >= 30, school.numActive));
    }

    [Fact]
    public void Open_water_is_not_empty()
    {
        const float Speed = 8;
        const int Frames = 900, Arriving = 120;
        Boot();
        PlayARun();
        GameLogic.ms_player.Holds.Invulnerable.Take(this);
        var alone = 0;
        for (var i = 0; i < Frames; i++)
        {
            GameLogic.ms_player.Object.Root.Transform.Position = new Vector3(160 + i * Speed * Clock.Step, -30, 0);
            Step();
            if (i >= Arriving && !Scenes.FindAllByType<Edible>().Exists(static one => CameraView.screenWorldBoundsFast.Contains(one.position))) alone++;
        }
        // The first 120 frames are not judged. Of the other 780 at most 39, one in twenty, may
        // show no edible thing on screen.
        Assert.InRange(alone, 0, (Frames - Arriving) / 20);
    }

    [Fact]
    public void No_count_drifts_on_a_way_out_and_back()
    {
        Boot();
        PlayARun();
        GameLogic.ms_player.Holds.Invulnerable.Take(this);
        var shark = GameLogic.ms_player.Object.Root.Transform;
        for (var i = 0; i < 1200; i++)
        {
            // Goes out to x = 420 by frame 600 and back again, while the depth swings between -5
            // and -25, so places are left and entered again from several heights.
            shark.Position = new Vector3(i < 600 ? i * 0.7f : (1200 - i) * 0.7f, -15 - 10 * MathF.Sin(i * 0.02f), 0);
            Step();
        }
        // A lookup gives an empty group for an unknown key, so spawners with nothing alive are
        // compared with 0 and not left out.
        var living = Scenes.FindAllByType<SpawnedObject>().Where(one => one.spawner).ToLookup(one => one.spawner!);
        Assert.All(App.ms_spawnerManager.allSpawners, one =>
        {
            Assert.Equal(living[one].Count(), one.numActive);
            Assert.InRange(one.numSleeping, 0, one.m_maxSpawn);
        });
    }

    [Fact]
    public void Some_waters_carry_shark_and_fish_along()
    {
        // Set before Boot, so that the game already starts with this tier.
        Device.Tier = DeviceTier.High;
        Boot();
        PlayARun();
        var shark = GameLogic.ms_player;
        shark.Holds.Invulnerable.Take(this);
        foreach (var current in Scenes.FindAllByType<WaterCurrent>())
        {
            var middle = current.Transform.Position;
            shark.Object.Root.Transform.Position = middle;
            Step(90);
            // The sign turns drift along the current into a positive number whichever way it
            // flows: 6 units to the left with a negative strength count as 6.
            Assert.InRange((shark.position.X - middle.X) * MathF.Sign(current.m_strengthStart), 4, 20);
            Assert.True(current.m_PlanktonWaterCurrent!.IsPlaying);
            var fish = Content.Load<SceneObject>("Prefabs/Fish/PF_Sardine")!.Instantiate(position: middle).Get<MovementControl>()!;
            Step(3);
            Assert.True(fish.waterCurrentVelocity.X * current.m_strengthStart > 0);
        }
    }
}
