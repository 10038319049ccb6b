/*
 * Lets a started run go for sixty steps and checks what the spawners have put around the camera.
 * The second test follows one shoal: it moves the player onto its fish until the shoal's count has
 * dropped by three, then compares that count with the objects that still name the shoal as their
 * spawner.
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
        var living = Scenes.FindAllByType<SpawnedObject>();
        Assert.NotEmpty(living);
        Assert.True(2 * living.Count(one => one.isOnScreen) > living.Count);   // some belong to spawners at the edge
        Assert.Contains(living, one => one.GetInChildren<MeshRenderer>()!.Visible);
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
            // Dying fish are passed over, so the player goes on to the next one at each step.
            var prey = Scenes.FindAllByType<SpawnedObject>().Find(one => one.spawner == school && !one.Get<Edible>()!.isDying)!;
            GameLogic.ms_player.Object.Root.Transform.Position = prey.Transform.Position;
            Step();
        }
        Step(60);
        var left = Scenes.FindAllByType<SpawnedObject>().Count(one => one.spawner == school);
        Assert.Equal((true, left), (GameLogic.playerScore >= 30, school.numActive));
    }
}
