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

    [Fact]
    public void A_shark_that_starves_leads_to_the_results_and_a_save()
    {
        Boot();
        ChooseEmptySea();
        PlayARun();
        StepSeconds(2);
        GameLogic.m_sessionStandardCurrency = 40;
        var balance = King._Instance._SharkStats.Currency;
        GameLogic.ms_player.healthPower = 0.01f;
        StepUntil(() => Scenes.FindByType<Popup_ResultsScreen>() != null, mostFrames: 1200);
        Assert.Equal(balance + 40, King._Instance._SharkStats.Currency);
        Assert.Single(Directory.GetFiles(Device.DataDirectory, "*.sav"));
    }
}
