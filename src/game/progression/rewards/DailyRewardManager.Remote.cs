/*
 * Builds a reward pack from the configuration, one reward for each day that has a key, and keeps
 * it in waiting. ReadDay reads a single day and appends what is wrong to a shared text. If that
 * text is not empty at the end, it is logged and the whole pack is dropped, so waiting and pack
 * stay as they were.
 */
namespace Brinefang;

/// <summary>Rewards from the configuration take the place of the built-in ones when a cycle begins, or at once.</summary>
public partial class DailyRewardManager
{
    const string REMOTE_CONFIG_KEY = "DailyRewards_v2.";

    public void ApplyRemoteConfiguration(RemoteConfigManager provider)
    {
        var mistakes = "";
        var rewards = new List<Reward>();
        // Days without a key are skipped and later ones move up: Day1 and Day3 alone give a list
        // of two.
        for (var day = 1; day <= MostDays; day++)
            if (provider.HasVariable($"{REMOTE_CONFIG_KEY}Day{day}")) rewards.Add(ReadDay(provider, day, ref mistakes));
        if (mistakes != "")
        {
            VelkLogger.LogError("DailyReward: " + mistakes);
            return;
        }
        // Missing settings fall back to the pack already waiting, but the cycle falls back to the
        // one in use.
        waiting = new Pack(rewards,
            provider.GetVariableBoolean(REMOTE_CONFIG_KEY + "UseSevenDays", waiting?.UseSevenDays ?? false),
            MyUtils.ParseEnum(provider.GetVariableString(REMOTE_CONFIG_KEY + "RewardsCycle", $"{pack.Cycle}"), pack.Cycle),
            provider.GetVariableString(REMOTE_CONFIG_KEY + "RewardsPackName", waiting?.Name ?? "fromRemoteConfig"));
        // An empty list never replaces the current pack at once.
        if (rewards.Count > 0 && provider.GetVariableBoolean(REMOTE_CONFIG_KEY + "ApplyNewRewardsNow", false)) pack = waiting;
    }

    static Reward ReadDay(RemoteConfigManager provider, int day, ref string mistakes)
    {
        var key = $"{REMOTE_CONFIG_KEY}Day{day}.";
        var reward = new Reward
        {
            type = provider.GetVariableString(key + "Type", ""),
            amount = provider.GetVariableInt(key + "Amount", 1),
            sku = provider.GetVariableString(key + "Sku", ""),
            currencyIconName = provider.GetVariableString(key + "IconName", ""),
        };
        if (reward.type is not (GameProgress.Coins or GameProgress.Gems)) mistakes += $"Day{day}: Type is '{reward.type}' mustBe(Coins/Gems)";
        // The SKU is optional; an unknown one is noted, which makes the caller reject all days.
        if (reward.sku == "" || GameProgress.IsRewardSkuValid(reward.sku)) return reward;
        mistakes += $"Day{day}: Sku '{reward.sku}' is not valid!";
        reward.sku = "";
        return reward;
    }
}
