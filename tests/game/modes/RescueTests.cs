using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>The rescue of May, in a sea without ground.</summary>
public sealed class RescueTests : FlowTest
{
    static GameEventManager Event => GameEventManager.Instance;
    static string Trigger => GameTriggersManager.Instance.GetCurrentGameTriggerSku();
    static BattlePassManager.Reward.EState[] Rewards => [.. Event.mRewards.Select(static reward => reward.mState)];

    static void Announce()
    {
        var may = LiveEvent.Parse(LocalEvents.MonthOf("Rescue", Clock.UtcNow.Date))!;
        Event.InitGameEvent((Record)may.Config["GameEvents"]!, may);
    }

    static void Play()
    {
        PlayARun(new GameEventRun());
        Content.Load<SceneObject>("Prefabs/Rescue/Rescue")!.Instantiate();
        GameLogic.ms_player.Transform.Position = new(0, -30, 0);
        Step(2);
        CloseDialogs();
    }

    static void CloseDialogs()
    {
        Step(80);
        if (Scenes.FindByType<DialogView>() is { } dialog) dialog.OnTab_Screen();
        Step(3);
    }

    [Fact]
    public void A_chapter_is_a_hundred_pieces_and_a_ray_led_home()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        Counters.m_GameLoopCount = 3;
        Announce();
        ChooseEmptySea();
        Play();
        Assert.Equal("Collect1", Trigger);
        RunKind.Now.CollectAt(default, 70);
        RunKind.Now.CollectAt(default, 70);
        Assert.Equal(100, Event.TotalEventPointsCollected);
        CloseDialogs();
        Assert.Equal("SaveMantaRay1", Trigger);
        var place = GGJ2023SpawnersController.Instance.CurrentPlace!.Transform.Position;
        GameLogic.ms_player.Transform.Position = place - new Vector3(4, 0, 0);
        GameLogic.ms_gameCamera.Snap();
        Step(10);
        Assert.Equal(AIManta.State.FollowPlayer, Scenes.FindByType<AIManta>()!.m_state);
        Assert.False(Event.CanGetEventPoints);

        GameLogic.ms_player.Transform.Position = Scenes.Find("SafeMantaArea")!.Transform.Position;
        GameLogic.ms_gameCamera.Snap();
        StepUntil(static () => Trigger == "Collect2");
        Assert.Equal((BattlePassManager.Reward.EState.Ready, 1, true), (Rewards[0], Event.mSegmentIndex, Event.CanGetEventPoints));
        Announce();   // the server tells it again
        Assert.Equal(("Collect2", BattlePassManager.Reward.EState.Ready, 100), (Trigger, Rewards[0], Event.TotalEventPointsCollected));

        BackToTheMenu();
        StepUntil(static () => PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards_2023>());
    }

    /// <summary>Nobody has to look for them in the ground.</summary>
    [Fact]
    public void All_that_is_hidden_lies_in_free_water()
    {
        var sea = Content.Load<SeaPlan>("sea/worlds/mangrove")!.Map;
        var hidden = Content.Load<SceneObject>("Prefabs/Rescue/Rescue")!.GetAllInChildren<Spawner>(inactiveToo: true);
        Assert.Equal(22 + 4, hidden.Count);
        Assert.Empty(hidden.Where(spawner => spawner.Transform.Position is var at && !(at.Y == 0 ? sea.Clearance(at.X, -8) > 6 : sea.IsFreeWater(at.X, at.Y, spawner is MantaTriviaTokenSpawner ? 1.5f : 3)))
            .Select(spawner => $"{spawner.Name} at {spawner.Transform.Position}: {sea.Clearance(spawner.Transform.Position.X, spawner.Transform.Position.Y)}"));
    }
}
