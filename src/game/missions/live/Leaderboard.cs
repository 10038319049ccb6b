using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

public static class Leaderboard
{
    /// <param name="Percentile">How many of a hundred are as good, at least 1.</param>
    public sealed record Entry(string VelkID, string Name, long Score, long Rank, float Percentile)
    {
        const int LongestName = 24;

        public bool IsMine => VelkID == VelkServer.Instance.GetUserID();

        public static Entry? Parse(Record data)
        {
            if (data.TryGetValue<string>("velkID", out var id) && data.TryGetValue<string>("name", out var name) && data.TryGetValue("score", out long score) &&
                data.TryGetValue("position", out long rank) && data.TryGetValue("percentile", out float share))
                return new Entry(id, name.Length > LongestName ? name[..LongestName] : name, score, rank, MathF.Max(1, MathF.Ceiling(share * 100)));
            VelkLogger.LogError("[LiveEvents] Failed to parse an entry of the leaderboard");
            return null;
        }
    }
}
