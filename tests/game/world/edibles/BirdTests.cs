/*
 * Checks when birds appear and how they behave. Common birds come as a burst while the surface is
 * in view and are culled when the camera goes deep; alien birds fly against the shark's direction,
 * and their wings stop while they are frozen.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class BirdTests : RunTest
{
    static int Birds => Scenes.FindAllByType<SpawnedBird>().Count;

    [Fact]
    public void Birds_come_in_bursts_where_the_water_can_be_seen()
    {
        var birds = Manager.Object.Add<BirdSpawner>();
        birds.m_pelicanPrefab = birds.m_rareBirdPrefab = Template(pelican);
        StepSeconds(19.9f);
        // The burst is due between 19.9 and 20.9 seconds, so the two looks enclose the moment.
        Assert.Equal(0, Birds);
        StepSeconds(1);
        Assert.Equal((14, 14), (Birds, birds.m_numActive));
        Assert.All(Scenes.FindAllByType<SpawnedBird>(), bird => Assert.True(bird.Transform.Position is { X: > 30, Y: 0 or >= 5 }));

        LookAt(0, -300);   // far from the surface they are culled, and none comes
        StepSeconds(5);
        Assert.Equal((0, 0), (Birds, birds.m_numActive));
    }

    [Theory]
    [InlineData(-8f), InlineData(8f)]
    public void Alien_birds_fly_towards_the_shark_that_comes(float speed)
    {
        LookAt(2500, 8);   // where their world lies
        GameLogic.ms_player.Get<Body>()!.Velocity = new Vector3(speed, 0, 0);
        Content.Load<SceneObject>("Prefabs/Birds/AlienSky")!.Instantiate();
        StepSeconds(12.5f);
        var birds = Scenes.FindAllByType<AIAlienPelican>();
        Assert.NotEmpty(birds);
        // The signs are opposite: a shark that swims at +8 meets birds with a negative X velocity.
        Assert.All(birds, bird => Assert.Equal(-MathF.Sign(speed), MathF.Sign(bird.Get<Body>()!.Velocity.X)));
        var wings = birds[0].GetInChildren<Animation>()!["fly"]!;
        Assert.Equal((true, 1), (wings.Enabled, wings.Speed));
        birds[0].OnFreeze(1);
        Assert.Equal(0, wings.Speed);
        StepSeconds(1.1f);
        // The freeze lasts one second; the extra tenth lets it run out before the speed is read.
        Assert.Equal(1, wings.Speed);
    }
}
