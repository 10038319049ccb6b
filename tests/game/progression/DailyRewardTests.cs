/*
 * Checks the daily rewards and a hunt for collectables over many days and restarts. SetDay moves
 * the device clock to a day counted from FirstDay, Claim takes the reward that is due, and
 * RestartOn saves, resets the engine and boots again on another day. Progress that a test expects
 * after a restart has therefore gone through the saved game. Managers are looked up again after a
 * restart and not kept from before it.
 */
namespace Brinefang.Tests;

public sealed class DailyRewardTests : RestartTest
{
    static readonly DateTime FirstDay = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Looked up at each use, so a test does not hold on to the manager from before a restart.
    /// </summary>
    static DailyRewardManager Rewards => DailyRewardManager.Instance;
    static GameProgress.BizLogic.History Past => GameProgress.BizLogic.Past;

    /// <summary>By the clock of the device.</summary>
    static void SetDay(int day)
    {
        // The zone is fixed too, so that a day begins at the same moment on any machine.
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => FirstDay.AddDays(day);
    }

    static int Claim()
    {
        Assert.True(Rewards.IsDue);
        // The day is worked out before the reward is given, since giving it moves the cycle on.
        // The checks around it make sure that a day can be claimed once.
        var day = Rewards.CalcDayToReward();
        Rewards.GiveRewardAndIncreaseCycle(day, DailyRewardManager.EDailyRewardOrigin.PopupDailyReward, null, isDoubleReward: false);
        Assert.False(Rewards.IsDue);
        return day;
    }

    /// <summary>The program dies and starts again on a day.</summary>
    void RestartOn(int day)
    {
        // Without this save the reset would lose whatever had happened since the last one.
        King._PersistenceManager.SaveNow(false);
        Engine.Reset();
        SwitchOn();
        // The day is set before booting, so the start already sees the new date.
        SetDay(day);
        Boot();
    }

    [Fact]
    public void Eight_days_go_through_the_cycle_and_begin_anew()
    {
        SetDay(0);
        Boot();
        var (coins, gems) = (Sharks.Currency, Sharks.PremiumCurrency);
        var days = new List<int> { Claim() };
        for (var day = 1; day < 8; day++)
        {
            RestartOn(day);
            days.Add(Claim());
        }
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 1], days);
        // The counter is one ahead of the claims: eight of them give 9. The day to reward wraps
        // round after 7, but the counter does not.
        Assert.Equal(9, Past.DailyRewardTotalConsecutiveDays);
        Assert.True(Sharks.Currency > coins);
        Assert.True(Sharks.PremiumCurrency > gems);
    }

    [Fact]
    public void Two_weeks_of_rewards_pay_for_a_hat_of_100_gems()
    {
        SetDay(0);
        Boot();
        // Starting from nothing proves that the gems for the hat come from the fourteen rewards,
        // which are two whole cycles.
        Sharks.PremiumCurrency = 0;
        for (var day = 0; day < 14; day++)
        {
            SetDay(day);
            Claim();
        }
        var hat = King._Instance._ShopManager.GetItemFromName("Carnival Hat")!;
        Assert.Equal(100, hat.priceInGems);
        BuyingProgress.Instance.BuyAndKeepItem(hat, null, static _ => { });
        Assert.True(King._Instance._InventoryManager.HasBoughtItem(hat.id));
    }

    [Fact]
    public void A_missed_day_starts_the_cycle_again()
    {
        SetDay(0);
        Boot();
        Claim();
        SetDay(1);
        Assert.Equal(2, Claim());
        // Day 2 is left out, so the cycle is back at its first day instead of going on to the
        // third.
        SetDay(3);
        Assert.Equal(1, Claim());
        Assert.Equal(2, Past.DailyRewardTotalConsecutiveDays);
    }

    /// <summary>Back and forth, with and without a server that knows the time.</summary>
    [Theory]
    [InlineData(-1, 0), InlineData(-3, 0), InlineData(-1, 1), InlineData(1, -1)]
    public void A_clock_set_wrong_brings_no_second_reward(int wrongDay, int serverDaysAhead)
    {
        SetDay(0);
        Boot();
        Claim();
        RestartOn(wrongDay);
        // With the offset, the clocks of the last two rows come out at day 0, which has been
        // claimed; the first two rows lie before it.
        Clock.ServerOffset = TimeSpan.FromDays(serverDaysAhead);
        Assert.False(Rewards.IsDue);
        RestartOn(0);
        Assert.False(Rewards.IsDue);
        // The wrong clock must not cost the player anything either: the next real day is due as
        // usual.
        RestartOn(1);
        Assert.True(Rewards.IsDue);
    }

    [Fact]
    public void An_item_is_given_until_the_player_has_it()
    {
        SetDay(0);
        Boot();
        // The item is put on the first day's reward, which pays it out once and then remembers it.
        Rewards.GetReward(1).sku = "Baby Bunny";
        Claim();
        Assert.True(King._Instance._InventoryManager.HasBoughtItem("Baby Bunny"));
        Assert.True(Rewards.GetReward(1).skuRewarded);
        // Four days were missed, so the first reward comes round again. Its item is already owned,
        // and the coins are paid in its place.
        SetDay(5);
        var coins = Sharks.Currency;
        Claim();
        Assert.Equal(coins + Rewards.GetReward(1).amount, Sharks.Currency);
    }

    [Theory]
    [InlineData("""{"Day1":{"Type":"Shells","Amount":5}}""", "Day1: Type is 'Shells' mustBe(Coins/Gems)")]
    [InlineData("""{"Day2":{"Type":"Gems","Sku":"Unicorn"}}""", "Day2: Sku 'Unicorn' is not valid!")]
    public void A_wrong_list_from_the_configuration_is_refused_as_a_whole(string rewards, string mistake)
    {
        SetDay(0);
        Boot();
        var before = Rewards.GetReward(1);
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs(
            [new NestedDictionary((Dictionary<string, object?>)RixJson.Deserialize($$"""{"DailyRewards_v2":{{rewards}}}""")!)]);
        ExpectError("DailyReward: " + mistake);
        Rewards.ApplyRemoteConfiguration(RemoteConfigManager.Instance);
        // The very same object must still be there. In the second row the mistake is in Day2, yet
        // Day1 is not replaced either.
        Assert.Same(before, Rewards.GetReward(Rewards.CalcDayToReward()));
    }

    /// <summary>Five things, one after the other, and a hat for the last one.</summary>
    [Fact]
    public void A_hunt_lasts_over_restarts_and_ends_with_its_prize()
    {
        // The order has to match the hunt's own list of items, because both are indexed by the day
        // below.
        TypeAttributes.TypeID[] things =
        [
            TypeAttributes.TypeID.XmasBellDeco, TypeAttributes.TypeID.XmasSharkDeco, TypeAttributes.TypeID.XmasStarDeco,
            TypeAttributes.TypeID.XmasRedBallDeco, TypeAttributes.TypeID.XmasCandyStickDeco,
        ];
        // Counts from FirstDay as SetDay does: 14 December is 227 days after 1 May, so
        // Christmas(0) is 227. Both times are noon, which leaves no part of a day.
        static int Christmas(int day) => (new DateTime(2030, 12, 14, 12, 0, 0, DateTimeKind.Utc) - FirstDay).Days + day;

        SetDay(Christmas(-1));
        Boot();
        Assert.False(King._Instance._CollectablesManager.IsCollectableActive("Sharkmas2018"));
        for (var day = 0; day < things.Length; day++)
        {
            RestartOn(Christmas(day));
            var hunts = King._Instance._CollectablesManager;
            var hunt = hunts.GetCollectableByName("Sharkmas2018")!;
            Assert.True(hunts.IsCollectableItemReadyToBeSpawned(hunt.m_name, hunt.m_itemsList[day].sku));
            Assert.False(hunts.IsCollectableItemReadyToBeSpawned(hunt.m_name, hunt.m_itemsList[(day + 1) % things.Length].sku));
            // On the first day this is the third thing, on the fourth day the first one again.
            // Neither may count, so the total below grows by one a day.
            hunts.OnCollectableCollected(things[(day + 2) % things.Length]);   // not its turn
            hunts.OnCollectableCollected(things[day]);
            Assert.Equal(day + 1, hunt.mCurrentItemsCollected);
        }
        Assert.True(King._Instance._InventoryManager.HasBoughtItem("Santa Hat"));
        // The prize was given on the last day; this restart shows that the completed hunt is
        // remembered as well.
        RestartOn(Christmas(things.Length));
        Assert.True(King._Instance._CollectablesManager.IsCollectableCompleted("Sharkmas2018"));
    }
}
