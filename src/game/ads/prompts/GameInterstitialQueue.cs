using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What the game wants to show once the player is back from a run, the most important first.</summary>
public sealed class GameInterstitialQueue
{
    /// <summary>Shows a prompt, and calls back exactly once when it has gone, with how; or at once, if there is nothing to show.</summary>
    public delegate void DisplayInterstitialDelegate(GameInterstitial prompt, Action<string> dismissed);

    /// <param name="TypeID">Who shows it.</param>
    /// <param name="ContextID">What it is about.</param>
    /// <param name="OnlyDisplayOnce">Never again, or, if it isn't `Persistent`, not before the next start.</param>
    /// <param name="Persistent">It waits in the save.</param>
    public sealed record GameInterstitial(string TypeID, string ContextID, int Priority,
        bool OnlyDisplayOnce = false, bool Persistent = false, bool OnlyOneInQueue = false, Record? Data = null)
        : IComparable<GameInterstitial>
    {
        public string ID => $"{TypeID}_{ContextID}";

        public int CompareTo(GameInterstitial? other) =>
            other is null ? 1 : Priority != other.Priority
                ? other.Priority.CompareTo(Priority) : string.Compare(ID, other.ID, StringComparison.InvariantCultureIgnoreCase);
    }

    readonly List<GameInterstitial> queue = [];
    readonly List<string> viewed = [], viewedThisTime = [];
    readonly Dictionary<string, (DisplayInterstitialDelegate Display, Func<bool>? IsValid)> displays = [];
    bool isShowing;

    public IReadOnlyList<GameInterstitial> Waiting => queue;

    public void RegisterDisplayInterstitialDelegate(string typeId, DisplayInterstitialDelegate display, Func<bool>? isValid = null) =>
        displays.TryAdd(typeId, (display, isValid));

    public void AddInterstitialToQueue(GameInterstitial prompt)
    {
        var isQueued = queue.Exists(other => other.ID == prompt.ID);
        if (prompt.OnlyOneInQueue && isQueued) return;
        if (prompt.OnlyDisplayOnce && (isQueued || viewed.Contains(prompt.ID) || viewedThisTime.Contains(prompt.ID))) return;
        queue.Add(prompt);
        queue.Sort();
    }

    /// <summary>One at a time. False when nothing has come on screen.</summary>
    public bool TryDisplayNextInterstitial()
    {
        if (isShowing) return false;
        foreach (var prompt in queue.ToArray())
            if (TryDisplayInterstitial(prompt)) return true;
        return false;
    }

    bool TryDisplayInterstitial(GameInterstitial prompt)
    {
        if (!displays.TryGetValue(prompt.TypeID, out var how))
        {
            Log.Error($"[GameInterstitial] No DisplayInterstitialDelegate found for interstitialId: {prompt.ID}");
            return false;
        }
        if (how.IsValid?.Invoke() == false) return false;
        isShowing = true;
        how.Display(prompt, result =>
        {
            isShowing = false;
            queue.Remove(prompt);
            if (prompt.OnlyDisplayOnce) (prompt.Persistent ? viewed : viewedThisTime).Add(prompt.ID);
            VelkAnalytics.ReportViewedInterstitial(prompt.TypeID, prompt.ContextID, result);
        });
        return isShowing;
    }

    public Record Save() => new()
    {
        ["Interstitials"] = PersistenceUtils.SerializeList([.. queue.Where(static prompt => prompt.Persistent)], static prompt =>
        {
            var item = new Record { ["TypeID"] = prompt.TypeID, ["ContextID"] = prompt.ContextID, ["Priority"] = prompt.Priority };
            if (prompt.Data is not null) item["Data"] = prompt.Data;
            item["OnlyDisplayOnce"] = prompt.OnlyDisplayOnce;
            return item;
        }),
        ["ViewedInterstitialIDs"] = PersistenceUtils.SerializeList(viewed, static id => id),
    };

    /// <summary>Leaves out what is damaged.</summary>
    public void Load(Record data)
    {
        if (PersistenceUtils.ListAt(data, "Interstitials") is { } waiting)
        {
            queue.Clear();
            foreach (var item in waiting.OfType<Record>())
                if (item.TryGetValue("TypeID", out string? type) &&
                    item.TryGetValue("ContextID", out string? context) && item.TryGetValue("Priority", out int priority))
                    queue.Add(new(type!, context!, priority, item.TryGetValue("OnlyDisplayOnce", out bool once) && once,
                        Persistent: true, Data: item.GetValueOrDefault("Data") as Record));
        }
        if (PersistenceUtils.ListAt(data, "ViewedInterstitialIDs") is { } seen)
        {
            viewed.Clear();
            viewed.AddRange(seen.OfType<string>());
        }
        viewedThisTime.Clear();
    }
}
