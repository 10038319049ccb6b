/*
 * Drives the garden clean-up through its managers and checks what garbage, planted trees and
 * passing days do to it. The constructor boots the game before each test, and Begin then starts
 * the event, so the tests call it first. Garbage and saves go through CleanUp, while seeds, trees
 * and rewards are read from Garden, which hangs on the same manager.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>The clean-up of other editions.</summary>
public sealed class GardenTests : FlowTest
{
    static GGJManager CleanUp => GGJManager.Instance;
    static GlobalCleanUp Garden => CleanUp.Global;

    public GardenTests()
    {
        Boot();
        Counters.m_GameLoopCount = 1;
    }

    static void Begin(bool partner = false, int startedDaysAgo = 0)
    {
        // The partner switch is written into the settings of the parsed event itself, so it has to
        // be there before InitGGJVelk gets them.
        var garden = LiveEvent.Parse(LocalEvents.MonthOf("Tidewell", Clock.UtcNow.Date.AddDays(-startedDaysAgo)))!;
        var settings = (Record)garden.Config["Tidewell"]!;
        settings["Tidewell"] = partner;
        Garden.InitGGJVelk(settings, garden);
    }

    /// <summary>
    /// A call passes one goal at most: 99 + 251 = 350 brings only the first seed, and the next two
    /// single pieces bring 2 and 3 more. The fourth goal lies further on, so the last two bring
    /// none. The 1000 then stops at a total of 400 and gives the 4 seeds still open.
    /// </summary>
    [Fact]
    public void Garbage_passes_one_goal_at_a_time_and_brings_its_seeds()
    {
        Begin();
        var seeds = new List<int>();
        foreach (var garbage in (int[])[99, 251, 1, 1, 1, 1])
        {
            CleanUp.OnGarbageCollected(garbage);
            seeds.Add(Garden.CurrentTokensAmount);
        }
        Assert.Equal([0, 1, 3, 6, 6, 6], seeds);
        CleanUp.OnGarbageCollected(1000);
        Assert.Equal((400, 10, 10), (CleanUp.TotalGarbageCollected, Garden.FinalTokensGot, Garden.TotalTokensToGet));
    }

    [Fact]
    public void In_the_partners_variant_garbage_opens_the_rewards_itself()
    {
        Begin(partner: true);
        for (var i = 0; i < 3; i++) CleanUp.OnGarbageCollected(100);
        Assert.Equal([1, 1, 1, 0], Garden.mRewards.Select(static reward => (int)reward.mState));
        Assert.Equal(0, Garden.CurrentTokensAmount);
    }

    [Fact]
    public void Trees_grow_with_each_run_and_all_of_them_bring_the_reward()
    {
        Begin();
        Garden.OnGoodActionDone("Tree 1");
        for (var run = 0; run < 5; run++) Garden.OnGameRunStart();
        CleanUp.Load(CleanUp.Save());
        Assert.Equal(2, Garden.StateOf(Garden.GetGGJGoodActionData("Tree 1")!));
        // Of the 21 trees reported in all only ten count, and the reward is looked at after the
        // end of the run.
        for (var tree = 0; tree < 20; tree++) Garden.OnGoodActionDone("");
        Garden.OnGameRunEndVelk();
        Assert.Equal((10, BattlePassManager.Reward.EState.Ready), (Garden.GoodActionsDone, Garden.mRewards[0].mState));
    }

    [Fact]
    public void A_shark_that_stays_beside_a_spot_plants_a_tree_even_if_it_eats_meanwhile()
    {
        Begin();
        RunWorld.Stage = "Modes";
        PlayARun(new CleanUpRun());
        // This earns the single seed that the tree costs, which is why no token is left at the
        // end.
        CleanUp.OnGarbageCollected(100);
        var spot = Scenes.FindByType<GGJGoodActionSpawner>()!;
        GameLogic.ms_player.Transform.Position = spot.Transform.Position + new Vector3(0, 4, 0);
        Step(30);
        var fish = Content.Load<SceneObject>("Prefabs/Fish/PF_Sardine")!.Instantiate(position: GameLogic.ms_player.position);
        fish.SetParent(GameLogic.ms_player.Object);
        Step();
        fish.Get<Collider>()!.Enabled = false;
        StepSeconds(Garden.GoodActionCountDown);
        Assert.Equal((1, 0), (Garden.GoodActionsDone, Garden.CurrentTokensAmount));
    }

    [Fact]
    public void All_players_plant_some_trees_each_day()
    {
        Begin();
        var before = Garden.WorldwideCount;
        Assert.InRange(before, 1000, 9999);
        var saved = CleanUp.Save();
        // The same save is loaded into an event that began three days earlier, so the difference
        // is what three days add, between 1000 and 9999 a day.
        Begin(startedDaysAgo: 3);
        CleanUp.Load(saved);
        Assert.InRange(Garden.WorldwideCount - before, 3000, 3 * 9999);
    }
}
