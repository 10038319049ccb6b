/*
 * Drives the daily tasks and their menu through a booted game whose clock each test sets by hand.
 * Runs are not swum: StartAt fixes the time and boots, PlayRun reports a result to the controller,
 * and the assertions then read the tasks, the stored day and the purse. Clock, controller and
 * menus are shared by the whole game, so StartAt comes first in each test.
 */
namespace Brinefang.Tests;

/// <summary>The tasks of the day count what a run brings, pay once, and begin anew in the morning.</summary>
public sealed class DailyTaskTests : RestartTest
{
    static DailySharkController Model => DailySharkController.Instance;
    static MenuDailyShark Screen => (MenuDailyShark)MenuManager.Instance.GetCurrentMenu!;

    static DailyTask Task(string id) => Model.Tasks.Single(task => task.TID == id);

    /// <summary>
    /// The time is set before the boot, so that the game already starts on the day under test, and
    /// no run is reported before the server time is ready.
    /// </summary>
    void StartAt(DateTime time)
    {
        SetTime(time);
        Boot();
        StepUntil(static () => ServerTimeManager.Instance.isReady);
        Counters.m_GameLoopCount = 1;
    }

    static void PlayRun(int coins = 0, int prey = 0, int mode = 1) => Model.fireGameOver(coins, 0, 60, prey, 0, 0, mode);

    [Fact]
    public void A_run_counts_for_its_tasks_and_each_pays_once()
    {
        StartAt(new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        PlayRun(coins: 300, prey: 600);
        PlayRun(coins: 100, prey: 600, mode: 2);
        // Prey adds up, 600 + 600 = 1200, while task 3 stays at 300 though the second run brought
        // 100 coins more.
        Assert.Equal((1, 300, 1200, 1), (Task("2").Value, Task("3").Value, Task("6").Value, Task("9").Value));
        MenuManager.Instance.openDailyShark();
        Step(10);
        var card = Screen.m_card;
        Assert.Equal("1", card.Task.TID);   // being there comes first, then what pays
        var arrows = Screen.Get<ScrollArrows>()!;
        Assert.Equal((false, true), (arrows.m_left.Object.Active, arrows.m_right.Object.Active));
        arrows.m_right.Select();
        // At the far end the right arrow has nothing left to show and goes. It was the selected
        // one, so the selection has to pass to the left arrow.
        arrows.m_scroll.Position = Vector2.One;
        Step(2);
        Assert.Equal((true, false, true), (arrows.m_left.Object.Active, arrows.m_right.Object.Active, arrows.m_left.IsSelected));
        var eaten = Screen.GetAllInChildren<DailySharkItemView>().Single(static one => one.claim.ActiveSelf);
        Assert.Equal("6", eaten.Task.TID);
        var before = Currency.coins;
        // The second claim must bring nothing: it stays at 50 coins, and the restart shows that
        // both the coins and the mark were saved.
        eaten.OnButton_Claim();
        eaten.OnButton_Claim();
        Assert.Equal((before + 50, true), (Currency.coins, Task("6").isClaimed));
        Restart();
        Assert.Equal((before + 50, true), (Currency.coins, Task("6").isClaimed));
    }

    [Fact]
    public void The_day_begins_at_five_and_one_task_asks_to_be_there_in_the_evening()
    {
        // One minute before five still belongs to the day before, hence the key 20300501 on the
        // second of May.
        StartAt(new(2030, 5, 2, 4, 59, 0, DateTimeKind.Utc));
        PlayRun(coins: 500);
        Assert.Equal(("20300501", true), (DailySharkController.StoredKey, Task("3").canClaim));
        SetTime(new(2030, 5, 2, 5, 0, 0, DateTimeKind.Utc));
        // The first run after five clears the old day before it is counted: the 500 coins are gone
        // from task 3, and task 2 has this one run.
        PlayRun();
        Assert.Equal(("20300502", 0, 1), (DailySharkController.StoredKey, Task("3").Value, Task("2").Value));
        SetTime(new(2030, 5, 2, 22, 0, 0, DateTimeKind.Utc));
        Model.fireCheckToResetTask();
        Assert.False(Task("1").isDone);
        var waiting = Model.Waiting;
        // At 21:59 the task can be had, at 22:00 it was too late. Waiting counts it even before
        // fireCheckToResetTask has marked it, so Waiting is read first.
        SetTime(new(2030, 5, 2, 21, 59, 0, DateTimeKind.Utc));
        Assert.Equal(waiting + 1, Model.Waiting);   // who looks can take it
        Model.fireCheckToResetTask();
        Assert.True(Task("1").canClaim);
    }

    /// <summary>Neither for tasks nor for journeys.</summary>
    [Fact]
    public void A_clock_that_was_set_back_brings_no_second_day()
    {
        var day = new DateTime(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc);
        StartAt(day);
        var journeys = RixManager.Instance.missionDiscovery;
        PlayRun(coins: 500);
        Task("3").claim(static _ => { });
        Assert.True(journeys.checkReset(day));
        // The clock now shows a day before the stored one, so nothing is reset: the claim stays,
        // and another 500 coins open no second prize.
        SetTime(day.AddDays(-1));
        PlayRun(coins: 500);
        Assert.Equal((true, 1, false), (Task("3").isClaimed,
            DailySharkController.Instance.Tasks.Count(static task => task.isClaimed), journeys.checkReset(day.AddDays(-1))));
        SetTime(day.AddDays(1));
        Assert.Equal(1, Model.Waiting);   // a new day to look at
        PlayRun();
        Assert.Equal((false, true), (Task("3").isClaimed, journeys.checkReset(day.AddDays(1))));
    }

    [Fact]
    public void Supplies_that_find_no_room_can_be_taken_later()
    {
        StartAt(new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        (Sharks.GetStats(SharkType.hammerhead).m_progress.playLocked, Sharks.GetStats(SharkType.hammerhead).m_progress.buyLocked) = (false, false);
        Model.fireGameOver(0, 0, 0, 0, save: 1, 0, 1);
        var inventory = King._Instance._InventoryManager;
        // Ten antidotes leave no room, so the first claim answers Overflow and must leave the task
        // open. With nine, the second claim succeeds and fills up to ten.
        inventory.AddItemToInventory("Antidote", 10, autoEquip: false, SharkType.none);
        var answers = new List<TaskRewardType.Result>();
        Task("7").claim(answers.Add);
        inventory.TheInventory.FindItemByName("Antidote")!.m_quantity--;
        Task("7").claim(answers.Add);
        Assert.Equal([TaskRewardType.Result.Overflow, TaskRewardType.Result.Success], answers);
        Assert.Equal(10, inventory.GetItemQuantity("Antidote"));
    }
}
