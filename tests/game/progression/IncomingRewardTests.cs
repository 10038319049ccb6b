/*
 * Sends reward codes to the manager as a deep link would and tells by the gems won which of them
 * pay. Before the configuration is applied a code opens no popup; afterwards a good one pays its 5
 * gems once, and a repeated or expired one adds nothing.
 */
namespace Brinefang.Tests;

public sealed class IncomingRewardTests : FlowTest
{
    const string Configuration = """
        { "IncomingRewards": { "Enabled": true, "Rewards": {
            "SPRAY": { "RewardSku": "Gems", "RewardAmount": 5 }, "LATE": { "RewardSku": "Gems", "RewardAmount": 9, "ExpireDate": "2001-01-01 10:00" } } } }
        """;

    static IncomingRewardsManager Rewards => IncomingRewardsManager.Instance;

    static void Follow(string code) => Rewards.OnDeepLinkReceived(new NestedDictionary(new() { ["task"] = "reward", ["code"] = code }));

    /// <summary>How many gems the next popup brings; the menu opens it.</summary>
    static int Collect<T>() where T : UIPopup
    {
        // Read before any frame runs, so gems credited while the popup opens or closes count too.
        var before = Currency.gems;
        StepUntil(() => PopupManager.Instance.GetCurrentPopup<T>() is not null);
        PopupManager.Instance.GetCurrentPopup<T>()!.OnButtonClose();
        StepUntil(() => PopupManager.Instance.GetCurrentPopup<T>() is null);
        return Currency.gems - before;
    }

    [Fact]
    public void A_code_pays_once_and_only_in_time()
    {
        Boot();
        Follow("SPRAY");
        Assert.False(Rewards.TryDisplayIncomingRewardPopup());   // nobody has switched it on
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs([new NestedDictionary(SaveJson.TryRead(Configuration)!)]);
        Rewards.ApplyRemoteConfig(RemoteConfigManager.Instance);
        foreach (var code in new[] { "SPRAY", "LATE", "SPRAY" }) Follow(code);
        // The tuple is worked out from left to right, so the reward popup with its 5 gems has to
        // come before the message, which brings none.
        Assert.Equal((5, 0), (Collect<Popup_IncomingReward>(), Collect<Popup_Message>()));
        Follow("SPRAY");
        Assert.False(Rewards.TryDisplayIncomingRewardPopup());
        Assert.True(Rewards.GiveReward("SPRAY"));
        // GiveReward says true for the spent code as well and its popup still opens, but it adds 0
        // gems.
        Assert.Equal(0, Collect<Popup_IncomingReward>());
    }
}
