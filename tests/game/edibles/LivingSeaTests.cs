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
        Assert.All(living, one => Assert.True(one.isOnScreen));
        Assert.Contains(living, one => one.GetInChildren<MeshRenderer>()!.Visible);
    }
}
