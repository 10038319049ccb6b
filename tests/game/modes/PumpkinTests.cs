/*
 * Checks the hunt for the fifteen hidden lanterns: who can find one, and what happens after the
 * last. Light makes a hiding place bring out its lantern, and Eat bites it directly, without
 * steering a shark. What was found is kept in Collected, from which a test can also start with a
 * hunt that is nearly done.
 */
namespace Brinefang.Tests;

public sealed class PumpkinTests : CreatureTest
{
    readonly PumpkinManager hunt;

    public PumpkinTests()
    {
        App.ms_particleManager = new SceneObject("Particles").Add<ParticleManager>();
        hunt = Content.Load<SceneObject>("Prefabs/SeassonalSpawners/PF_PumpkinManager")!.Instantiate().Get<PumpkinManager>()!;
    }

    static bool[] Collected => App.ms_sharkStats.PumpkinsCollected;

    PumpkinEdible Light(int number)
    {
        // Single throws if the number isn't hidden, so a lantern that was already found can't be
        // lit again.
        var place = hunt.Hidden.Single(one => one.m_pumkinNumber == number);
        place.Get<Spawner>()!.OnActivated();
        Step();
        return Scenes.FindAllByType<PumpkinEdible>().Find(one => Vector3.Distance(one.position, place.Transform.Position) < 1)!;
    }

    static void Eat(PumpkinEdible lantern, Eater? by) => lantern.OnBitten(by, Edible.KillStyle.instagibs, new KillAccumulator(Vector3.Zero, 0, isBite: true));

    [Fact]
    public void Only_the_player_finds_lanterns_and_each_of_them_once()
    {
        var lantern = Light(3);
        Eat(lantern, Shark.eater);
        Eat(lantern, Shark.eater);
        Eat(Light(4), null);
        Assert.Equal([3], Enumerable.Range(0, 15).Where(static i => Collected[i]));
        Assert.Equal(14, hunt.Hidden.Count());
        Assert.False(DeathballLockableSpawner.UnlockCheck!());
    }

    /// <summary>
    /// Fourteen are marked as found, so number 14 completes the hunt. The shark is still free after
    /// one second, held after two with the camera at X = -420, and free again after 5.5.
    /// </summary>
    [Fact]
    public void The_last_one_takes_the_camera_on_a_trip_and_gives_the_shark_back()
    {
        for (var i = 0; i < 14; i++) Collected[i] = true;
        Eat(Light(14), Shark.eater);
        Assert.True(DeathballLockableSpawner.UnlockCheck!());
        StepSeconds(1);
        Assert.True(Shark.SharkCanMove);
        StepSeconds(1);
        Assert.Equal((false, -420), (Shark.SharkCanMove, GameLogic.ms_gameCamera.Transform.Position.X));
        StepSeconds(3.5f);
        Assert.True(Shark.SharkCanMove);
    }
}
