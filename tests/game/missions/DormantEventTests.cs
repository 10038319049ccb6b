/*
 * Hands out event rewards and switches on a growth bonus by hand, then checks what the player gets
 * and when. The constructor ties the device clock to a field and the zone to UTC, so a test moves
 * time by giving that field a new value. It then loads the main menu, from which both tests start.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>Events that no server brings yet.</summary>
public sealed class DormantEventTests : FlowTest
{
    DateTime now = new(2030, 1, 4, 12, 0, 0, DateTimeKind.Utc);

    public DormantEventTests()
    {
        (Clock.DeviceUtc, Clock.Zone) = (() => now, TimeZoneInfo.Utc);
        Scenes.Load("MainMenu");
    }

    static LiveEventCollectablesManager.LiveEventCollectables.Reward Reward(string sku) =>
        new(new Record { ["Sku"] = sku, ["Amount"] = 3, ["AltSku"] = "Gems", ["AltAmount"] = 50 });

    /// <summary>The road of the invaders pays by these rules, too.</summary>
    [Fact]
    public void Who_owns_a_reward_gets_money_and_an_unknown_one_stays_open()
    {
        var (coins, gems) = (Currency.coins, Currency.gems);
        // The reef shark is already owned, so its reward falls back to AltSku with 50 gems; the
        // mako is new and is given itself; the coins add 3 by Amount.
        Collect(Reward("reef"), "AltReward");
        Collect(Reward("mako"), "FirstReward");
        Collect(Reward("Coins"), "FirstReward");
        ExpectError("There is no reward 'Nothing'");
        Collect(Reward("Nothing"), "");
        Assert.Equal((coins + 3, gems + 50, true), (Currency.coins, Currency.gems, King._Instance._SharkStats.Unlocks.IsSharkOwned(SharkType.mako)));

        void Collect(LiveEventCollectablesManager.LiveEventCollectables.Reward reward, string given)
        {
            LiveEventCollectablesManager.Instance.GiveRewardBYInvader(reward, GUIRoot.Instance.Transform, isNormal: true);
            Assert.Equal(given, reward.mGivenType);
        }
    }

    [Fact]
    public void Double_growth_is_announced_once_a_day()
    {
        Counters.m_GameLoopCount = 1;
        var bonus = BonusEventManager.Instance;
        Assert.False(bonus.TryDisplayInterstitial());
        // The notice may come from noon on the 4th, a day before the bonus itself starts.
        bonus.Enable(BonusEventManager.EBonusType.Growth, now, now.AddDays(1), now.AddDays(3));
        Assert.Equal((true, false), (bonus.TryDisplayInterstitial(), bonus.TryDisplayInterstitial()));
        Assert.False(bonus.IsEventTypeRunning(BonusEventManager.EBonusType.Growth));
        now = now.AddDays(1);
        Assert.True(bonus.IsEventTypeRunning(BonusEventManager.EBonusType.Growth));
    }
}
