/*
 * Sends five commands to the server of the live events and turns its loosely typed answers into
 * checked values. Each public method goes through Run, which joins the common parameters with the
 * method's own and hands them to Commander; the outcome comes back through a callback. What a
 * callback gets is already filtered by Entries or Owed, so malformed parts of an answer don't
 * reach the game. Between calls this keeps its commands and the error of the last download, which
 * decides whether the next download has to respect the cooldown.
 */
using System.Collections;
using System.Globalization;
using Velk.Server;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>A prize that the server still owes. `Prize` is as the server writes it.</summary>
public sealed record OwedReward(string LiveEventID, Record Prize, int Score, int Position, int TotalEntries, int RewardTier);

/// <summary>What the server of the live events does. A failure costs one line in the log, and gives nothing.</summary>
public sealed class LiveEventCommands
{
    const string LOG_PREFIX = "[GameServer] ";

    /// <summary>
    /// The address is read when this object is made, so a later change to
    /// ServerAddresses.Instance.Events doesn't reach these commands.
    /// </summary>
    readonly Command running = OfEvents("GetRunningEvents", "/GetRunningEvents", Command.Type.Normal, 300);
    readonly Command submit = OfEvents("Submit", "/Submit", Command.Type.Authenticated, 300);
    readonly Command time = OfEvents("GetLiveEventsServerTime", "/GetServerTime", Command.Type.Normal, 0);
    readonly Command claim = OfEvents("ClaimEventRewards", "/ClaimEventRewards", Command.Type.Authenticated, 300);
    readonly Command leaderboard = OfEvents("GetLeaderboard", "/GetLeaderboard", Command.Type.Authenticated, 10);

    /// <summary>Why the last download of the events failed; null when it was good.</summary>
    public Error? ErrorGetRunningEventsCommand { get; private set; }

    static Command OfEvents(string name, string path, Command.Type type, int cooldown) =>
        new(name, path, ServerAddresses.Instance.Events, type, timeout: 30, cooldown);

    static void Run(Command command, Action<Error?, Record?> callback, params ReadOnlySpan<(string Name, string Value)> values)
    {
        var parameters = VelkServer.GetCommonRequestParameters(useCloudOfAndroidGO: false);
        // A name that is also among the common parameters takes the caller's value. The copying
        // has to happen here, since a span can't be kept until the callback runs.
        foreach (var (name, value) in values) parameters[name] = value;
        Commander.Instance.RunCommand(command, parameters, callback, retries: 0);
    }

    public void DownloadLiveEvents(Action<IReadOnlyList<Record>> callback)
    {
        // After a real failure, say a TimeoutError, the cooldown is ended so that this call isn't
        // held back. A CooldownError is no such failure: if it ended the wait too, one call that
        // came too soon would open the way for the next.
        if (ErrorGetRunningEventsCommand is not (null or CooldownError)) running.FinishCooldown();   // it has told nothing yet
        Run(running, (error, result) =>
        {
            // Set before the callback runs. The callback gets an empty list both for a failure and
            // for no events, and this property is what tells them apart.
            ErrorGetRunningEventsCommand = error;
            callback(Entries(result, "runningEvents"));
        }, ("gameDataID", "-1"));
    }

    public void SubmitScore(string scoreData, string displayName, Action<bool> callback) => Run(submit, (error, result) =>
    {
        if (error is not null) Tell("Submit Scores ERROR: ", error);
        // An answer without "success", or with one that is false, counts as a score that wasn't
        // taken.
        callback(result.TryGetValue("success", out bool success) && success);
    }, ("network", "Brin"), ("eventScoreData", scoreData), ("name", displayName));

    /// <summary>Device time minus server time.</summary>
    public void GetServerTimeOffset(Action<bool, TimeSpan> callback) => Run(time, (error, result) =>
    {
        // Declared ahead because the chain below fills it only when it gets as far as
        // "unixTimestamp", which must lie from 1 to 4294967294. "dateTime" only has to be a text
        // that isn't empty; the offset isn't taken from it.
        var seconds = 0L;
        // Has three states: null for a good answer, empty for a failure that deserves no line in
        // the log, and otherwise the text to log. The error is tested first, because the result is
        // read only when there is none.
        var problem = error is not null ? Error.IsInnocuousError(error) ? "" : About(error)
            : !Commander.IsValidResponse(result!, "dateTime", "unixTimestamp") ? "No date time or utcTime"
            : result!["dateTime"] is string { Length: > 0 } && result.TryGetValue("unixTimestamp", out seconds) && seconds is > 0 and < uint.MaxValue ? null
            : "Got empty or null dateTime or unixTimestamp";
        if (problem is { Length: > 0 }) VelkLogger.LogError($"{LOG_PREFIX}RefreshServerTime Error: {problem}");
        // With the device at 1000 seconds and the server at 940 the offset is plus 60 seconds. A
        // failure gives zero, which can also be a true offset, so the bool has to be looked at
        // first.
        callback(problem is null, problem is null ? Clock.UtcNow - DateTime.UnixEpoch.AddSeconds(seconds) : TimeSpan.Zero);
    });

    public void RequestOutstandingReward(string scoreData, Action<bool, IReadOnlyList<OwedReward>> callback) => Run(claim, (error, result) =>
    {
        // Turns an answer without a "rewardData" record into an error, so that the cast below
        // can't fail. An empty record passes and gives true with an empty list: nothing is owed.
        if (error is null && result!.GetValueOrDefault("rewardData") is not Record) error = new MissingParameterError(["rewardData"]);
        if (error is not null) Tell(ClaimFailed, error);
        // Each key is the ID of a live event. Owed gives null for an entry that it can't use and
        // OfType drops it, so one bad entry doesn't cost the player the other prizes.
        callback(error is null, error is null
            ? [.. ((Record)result!["rewardData"]!).Select(static one => Owed(one.Key, one.Value as Record)).OfType<OwedReward>()] : []);
    }, ("userScoreData", scoreData));

    const string ClaimFailed = "claimEventRewards ERROR: ";

    static OwedReward? Owed(string liveEventID, Record? entry)
    {
        // What isn't a record is treated as an empty one, so the log then names all four
        // parameters as missing.
        entry ??= [];
        if (MissingParameterError.Construct(entry, "DailyEventRewardData", "score", "position", "totalEntries") is { } missing)
        {
            Tell(ClaimFailed, missing);
            return null;
        }
        // Construct looked only for the keys; here the types count as well, and a wrong one drops
        // the prize. "rewardTierIndex" may be absent and is then 0.
        return entry["DailyEventRewardData"] is Record prize && entry.TryGetValue("score", out int score) && entry.TryGetValue("position", out int position) &&
            entry.TryGetValue("totalEntries", out int total)
            ? new OwedReward(liveEventID, prize, score, position, total, entry.TryGetValue("rewardTierIndex", out int tier) ? tier : 0) : null;
    }

    /// <summary>The entries as the server writes them. A score below 1 asks without one.</summary>
    public void RequestLeaderboardEntries(string eventID, int score, Action<bool, IReadOnlyList<Record>> callback) => Run(leaderboard, (error, result) =>
    {
        // An empty leaderboard is still a found one: the callback gets true and no entries.
        var found = result?.GetValueOrDefault("leaderboard") is IList;
        if (error is not null) Tell("", error);
        else if (!found) VelkLogger.LogError(LOG_PREFIX + "Malformed response data!");
        callback(found, Entries(result, "leaderboard"));
    }, ("eventID", eventID), ("score", score < 1 ? "-1" : score.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// A missing result, a missing name and a value of another type give an empty list, and
    /// elements that aren't records are skipped, so callers needn't test for null.
    /// </summary>
    static List<Record> Entries(Record? result, string name) => [.. (result?.GetValueOrDefault(name) as List<object?> ?? []).OfType<Record>()];

    /// <summary>Who asks again too soon has made no mistake.</summary>
    static void Tell(string what, Error error)
    {
        // Other errors get a line even when IsInnocuousError names them; GetServerTimeOffset is
        // the quieter one.
        if (error is not CooldownError) VelkLogger.LogError(LOG_PREFIX + what + About(error));
    }

    /// <summary>Without the answer itself, which may hold secrets.</summary>
    static string About(Error error) => error is InvalidServerResponseError wrong ? $"{wrong.ErrorCode}: {wrong.About}" : $"{error}";
}
