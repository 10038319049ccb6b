using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;
using Reward = Brinefang.LiveEventCollectablesManager.LiveEventCollectables.Reward;

namespace Brinefang;

/// <summary>Rewards in a row that open one after the other. The save knows which were given.</summary>
public sealed class RewardTrack(IReadOnlyList<Reward> rewards)
{
    public IReadOnlyList<Reward> Rewards { get; } = rewards;

    public Reward this[int index] => Rewards[index];
    public int Count => Rewards.Count;

    /// <summary>How many are open, as long as one of them still waits; 0 when all have been given.</summary>
    public int Ready(Func<int, bool> isOpen)
    {
        var open = Enumerable.Range(0, Count).Count(isOpen);
        return Waiting(open) > 0 ? open : 0;
    }

    /// <summary>Of those that are open, how many can be taken.</summary>
    public int Waiting(int open) => Rewards.Take(open).Count(static reward => !reward.mGiven);

    public void Forget()
    {
        foreach (var reward in Rewards) reward.mGivenType = "";
    }

    /// <summary>Under keys such as `RewardGiven0` and `RewardGivenType0`.</summary>
    public void Save(Record block, string key)
    {
        for (var i = 0; i < Count; i++) (block[$"{key}{i}"], block[$"{key}Type{i}"]) = (this[i].mGiven, this[i].mGivenType);
    }

    public void Read(Record block, string key)
    {
        for (var i = 0; i < Count; i++)
        {
            var given = block.TryGetValue($"{key}{i}", out bool was) && was;
            var type = block.TryGetValue<string>($"{key}Type{i}", out var kept) ? kept : "";
            this[i].mGivenType = !given ? "" : type != "" ? type : LiveEventCollectablesManager.FIRST_REWARD;
        }
    }

    /// <summary>"10,25,100" as parts of 1. Empty when one of them is no number.</summary>
    public static float[] Percents(string text)
    {
        var parts = new List<float>();
        foreach (var percent in text.Split(','))
        {
            if (!float.TryParse(percent, CultureInfo.InvariantCulture, out var value)) return [];
            parts.Add(value / 100);
        }
        return [.. parts];
    }
}
