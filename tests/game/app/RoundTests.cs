namespace Brinefang.Tests;

public sealed class RoundTests : FlowTest
{
    [Fact]
    public void The_game_goes_round()
    {
        Boot();
        PlayARun();
        Assert.True(App.ms_gameLogic);
        Step(60);
        BackToTheMenu();
        Assert.False(App.ms_instance);
        PlayARun();
    }
}
