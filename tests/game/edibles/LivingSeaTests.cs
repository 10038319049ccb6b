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
}
