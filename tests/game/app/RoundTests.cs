/*
 * Plays whole rounds from the menu through a run and back, or on to the results after a death. The
 * tests boot the game, start a run with the helpers of the base class and then force the ending
 * they need. They check what has to be left afterwards: no running App, the earned money, one save
 * file and an interface that reacts.
 */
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
        Assert.False(App.ms_instance || App.paused);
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
        // Health this close to zero lets hunger end the run within the 1200 frames allowed,
        // without any enemy.
        GameLogic.ms_player.healthPower = 0.01f;
        StepUntil(() => Scenes.FindByType<Popup_ResultsScreen>() != null, mostFrames: 1200);
        Assert.Equal(balance + 40, King._Instance._SharkStats.Currency);
        Assert.Single(Directory.GetFiles(Device.DataDirectory, "*.sav"));
    }

    /// <summary>Behind the results nobody steers the shark any more, so it would never come out.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_door_keeps_nobody_whose_run_is_over(bool isInside)
    {
        Boot();
        ChooseEmptySea();
        PlayARun();
        Step(10);
        var shark = GameLogic.ms_player;
        var place = new SceneObject("Door");
        place.Transform.Position = shark.position + new Vector3(8, 0, 0);
        (place.Add<BoxCollider>().IsTrigger, place.Get<BoxCollider>()!.Size) = (true, new(2, 10, 4));
        // The trigger and the named points are in place before the Portal is added, so it can find
        // them from its first moment.
        foreach (var point in (string[])["OutsidePoint", "InsideGuidePoint", "InsidePoint"]) _ = new SceneObject(point, place);
        var door = place.Add<Portal>();
        // The door leads to itself, which spares the test a second one.
        door.m_destinationPortal = place;
        DeviceEvents.Key(Key.RightArrow, true);
        Step(15);

        // In one case the shark dies after entering the door, in the other while still swimming
        // right towards it.
        if (isInside) door.GoIn();
        App.ms_gameLogic.End.OnPlayerDeath();
        StepSeconds(2);
        Assert.True(GUIRoot.Instance.InteractableUI);
    }
}
