/*
 * Turns each question about duels into one request and hands the result to a callback. Ids lead
 * from one call to the next: Queue yields a queue id, QueueInfo turns that into a match id, and
 * MatchInfo, Score and Withdraw take the match id. Most answers pass through DataOf, which reduces
 * them to their "data" record or null, while numbers are read by Number.
 */
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What duels ask of the regional server. An answer of null means that there is none, or a refusal.</summary>
public static class DuelServer
{
    static string User => RixPVPManager.Instance.UserID;
    static RixConnectionManager Server => RixConnectionManager.Instance;

    /// <summary>`mine` says who comes along: the shark, its gear, the head that is shown and the one that helps.</summary>
    public static void Queue(string sharkClass, bool isGem, Record mine, Action<long> queued) =>
        Server.SendParamsHttpRequest(RixProtocol.QUEUE, [User, "1", sharkClass, isGem ? "1" : "0"], [.. mine.Keys],
            [.. mine.Values.OfType<object>()], (_, answer) => queued(Number(DataOf(answer), "queue_id")), HttpVerb.Post);

    /// <summary>0 while nobody is found, below that when nobody will be.</summary>
    public static void QueueInfo(long queue, Action<long> found) =>
        Get(RixProtocol.QUEUEINFO, [Text(queue)], data => found(data is null ? -1 : Number(data, "match_id")));

    public static void MatchInfo(long match, Action<Record?> told) => Get(RixProtocol.MATCHINFO, [User, Text(match)], told);

    /// <summary>
    /// The match and the player go in the path, the score as a named parameter; this request also
    /// asks for authentication.
    /// </summary>
    public static void Score(long match, int score, Action<Record?> told) =>
        Server.SendParamsHttpRequest(RixProtocol.SCORE, [Text(match), User], ["score"],
            [Text(score)], (_, answer) => told(DataOf(answer)), HttpVerb.Post, withAuth: true);

    /// <summary>
    /// Here "data" is a list, so DataOf can't be used. Entries that aren't records are dropped, and
    /// an empty list still differs from null, which means failure.
    /// </summary>
    public static void History(Action<IEnumerable<Record>?> told) =>
        Server.SendParamsHttpRequest(RixProtocol.MATCHLIST, [User], null, null, (_, answer) =>
            told(answer is not null && !answer.ContainsKey("err") && answer.GetValueOrDefault("data") is List<object?> matches
                ? matches.OfType<Record>() : null), HttpVerb.Get);

    /// <summary>Gives the new balance. One that was taken before counts as taken.</summary>
    public static void Withdraw(long match, Action<Record?> told) =>
        Server.SendParamsHttpRequest(RixProtocol.WITHDRAW, [Text(match), User], null, null, (_, answer) =>
        {
            // For user 42 the error "reward already withdrawn:42" passes as success; any other
            // error gives null. No answer at all passes this test too, but the next line still
            // yields null.
            var taken = answer?.GetValueOrDefault("err") is not { } error || $"{error}" == $"reward already withdrawn:{User}";
            told(taken ? answer?.GetValueOrDefault("data") as Record : null);
        }, HttpVerb.Post);

    public static void Points(Action<Record?> told) => Get(RixProtocol.PVP_POINT, [User], told);
    public static void Prices(Action<Record?> told) => Get(RixProtocol.POINT_SHOP_INFO, [User], told);
    /// <summary>
    /// Hands over the whole answer, "err" included, so the caller has to look for a refusal itself.
    /// </summary>
    public static void Buy(string key, Action<Record?> answered) =>
        Server.SendParamsHttpRequest(RixProtocol.POINT_SHOP_BUY, [User, key], null, null, (_, answer) => answered(answer), HttpVerb.Post);
    public static void Configuration(Action<Record?> told) => Server.SendHttpRequest(RixProtocol.PVP_CONFIG, (_, answer) => told(answer));

    static void Get(string command, string[] path, Action<Record?> told) =>
        Server.SendParamsHttpRequest(command, path, null, null, (_, answer) => told(DataOf(answer)), HttpVerb.Get);

    /// <summary>
    /// The mere presence of "err" counts as a refusal, even if its value is null.
    /// </summary>
    static Record? DataOf(Record? answer) => answer is not null && !answer.ContainsKey("err") ? answer.GetValueOrDefault("data") as Record : null;
    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// Goes through text, so 17 and "17" both give 17. A missing record or key, or text such as
    /// "12.5", gives 0, which callers can't tell from a real 0.
    /// </summary>
    internal static long Number(Record? data, string key) =>
        long.TryParse($"{data?.GetValueOrDefault(key)}", CultureInfo.InvariantCulture, out var number) ? number : 0;
}
