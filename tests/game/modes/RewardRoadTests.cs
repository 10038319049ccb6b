/*
 * Checks how collected garbage and honor turn into rewards, using one small JSON document put
 * together by the static fields. Event feeds a document to a fresh GGJManager, whose Rewards part
 * answers for the clean-up and whose Road part answers for the invaders' road. The tests then set
 * totals, owned sharks or the mark of a taken reward by hand and read the indices back. The
 * constructor loads the main menu before each test.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>The rewards of the clean-up and of the invaders' road, out of a small document.</summary>
public sealed class RewardRoadTests : FlowTest
{
    const string Coins = """{"Sku":"Coins","Amount":100,"AltSku":"Coins","AltAmount":100}""";
    const string Reward = """{"Honor":10,"Sku":"Gems","Amount":4,"AltSku":"Gems","AltAmount":4,"Normal":{"Sku":"Coins","Amount":7}}""";

    /// <summary>
    /// The first Replace looks for a colon directly before Coins, so the quoted "Sku":"Coins" stays
    /// as it is. Each level gets five steps, and since 10 occurs once in Reward, just the honor
    /// doubles: 10, 20, 40, 80, 160.
    /// </summary>
    static readonly string Document = """
        {"Zones":{"a":{"AmountToCollect":600},"b":{"AmountToCollect":400}},"RewardsCollectPercentage":"10,50,100",
        "Rewards":{"1":Coins,"2":Coins,"3":Coins},"RewardIaps":{"1":Coins},"InvaderCollectPercentage":"0,20,40,60,80,100",
        "InvaderRewards":{"Level1":{"minSharkType":"reef",Steps},"Level2":{"minSharkType":"tiger",Steps},"Level3":{"minSharkType":"megalodon",Steps}}}
        """.Replace(":Coins", ":" + Coins).Replace("Steps",
            string.Join(',', Enumerable.Range(0, 5).Select(static i => $"\"InvaderReward{i + 1}\":{Reward.Replace("10", $"{10 << i}")}")));

    public RewardRoadTests() => Scenes.Load("MainMenu");

    static GGJManager Event(string document)
    {
        Counters.m_GameLoopCount = 1;
        var made = new GGJManager();
        // The event ends at the last possible date, so it can't run out during a test.
        made.InitGGJ(SaveJson.TryRead(document)!, new LiveEvent { EndDate = DateTime.MaxValue });
        return made;
    }

    [Fact]
    public void Garbage_opens_rewards_and_what_was_taken_stays_taken()
    {
        var cleanUp = Event(Document);
        // The zones hold 600 + 400 = 1000, and the last reward asks for nine tenths of that. 10,
        // 50 and 100 percent of 900 give 90, 450 and 900.
        Assert.Equal([90, 450, 900], Enumerable.Range(0, 3).Select(cleanUp.Rewards.GetAmountGarbageToCollectToGiveRewardRix));

        Assert.Equal((0, false), (cleanUp.Rewards.GetRewardIndex(), cleanUp.Rewards.IsInvaderUnlocked()));
        cleanUp.TotalGarbageCollected = 450;
        // 450 meets the limits 90 and 450 exactly, so two rewards are open.
        Assert.Equal((2, 1, 1, true), (cleanUp.Rewards.GetRewardIndex(), cleanUp.Rewards.GetIAPRewardIndex(),
            cleanUp.Rewards.GetMaxRewardIndex(), cleanUp.Rewards.IsInvaderUnlocked()));
        cleanUp.Rewards.mRewards_CN[0].mGivenType = LiveEventCollectablesManager.FIRST_REWARD;
        // The second reward is still to be taken, so the index stays at 2.
        Assert.Equal(2, cleanUp.Rewards.GetRewardIndex());
        cleanUp.Rewards.mRewards_CN[1].mGivenType = LiveEventCollectablesManager.ALT_REWARD;

        var next = Event(Document);
        next.Load((Record)SaveJson.TryRead(SaveJson.Write(cleanUp.Save()))!);
        // With both open rewards taken the index falls to 0, while the one from RewardIaps still
        // waits.
        Assert.Equal((450, 0, 1, "AltReward"), (next.TotalGarbageCollected, next.Rewards.GetRewardIndex(),
            next.Rewards.GetIAPRewardIndex(), next.Rewards.mRewards_CN[1].mGivenType));
        Assert.Equal("450/900", next.Rewards.ProgressText);
        next.TotalGarbageCollected = 1000;
        Assert.Equal("900/900", next.Rewards.ProgressText);
    }

    /// <summary>
    /// The steps at 10 and 20 honor stand at 20 and 40 percent of the bar, so 15 lies halfway, at
    /// 0.3.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]   // more lost than won
    [InlineData(0, 0)]
    [InlineData(15, 0.3)]
    [InlineData(160, 1)]
    public void Honor_fills_the_bar_from_reward_to_reward(int honor, float bar) =>
        Assert.Equal(bar, Event(Document).Road.GetCurentInvaderRewardPorgress(honor), 5);

    [Fact]
    public void A_season_stays_on_the_level_of_the_shark_that_it_began_with()
    {
        var road = Event(Document).Road;
        Own(SharkType.greatWhite);
        Assert.Equal(2, road.CurrentRewadIndex);
        Own(SharkType.alien);
        // The alien is large enough for Level3, but the running season keeps Level2.
        Assert.Equal(2, road.CurrentRewadIndex);
        road.GetInvaderRewards()[0].mGivenType = LiveEventCollectablesManager.FIRST_REWARD;
        road.CreateNewSeason();
        // The new season also forgets the mark on the first reward, so 10 honor opens it again.
        Assert.Equal((3, 1, 0), (road.CurrentRewadIndex, road.GetInvaderRewardIndex(10), road.GetMaxInvaderRewardIndex()));

        static void Own(SharkType shark) => King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = false;
    }

    [Fact]
    public void A_broken_document_leaves_roads_without_rewards()
    {
        ExpectError("LocalGGJ");
        var cleanUp = Event("""{"Zones":[],"RewardsCollectPercentage":"ten","InvaderRewards":{"Level1":{"minSharkType":"goldfish"}}}""");
        Assert.Equal((0, 0, 0, 0), (cleanUp.Rewards.GetRewardIndex(), cleanUp.Rewards.GarbageForAll,
            cleanUp.Road.GetInvaderRewardIndex(100), cleanUp.Road.GetInvaderRewards().Count));
    }
}
