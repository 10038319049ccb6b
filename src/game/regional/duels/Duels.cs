/*
 * Answers the requests of a duel from the queue to the prize, with rivals it makes up itself.
 * Enqueue stores a queue entry, repeated calls of Poll count it down until Pair turns it into a
 * match with the rival's score already drawn, TakeScore adds the player's score, and Withdraw pays
 * the points once the duel is over. Tell reports a match and holds back the rival's score until
 * his time has come. The lists and totals in `Kept` are the shared state; a balance isn't stored
 * but is earned minus spent. Buy spends points and PayDailyEvent adds them, and both refuse a
 * repeat.
 */
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Duels and points: finds rivals, keeps matches and balances, and sells for points.</summary>
public sealed partial class Duels : ServerSubject<Duels.Memory>
{
    public sealed class Memory
    {
        /// <summary>
        /// Oldest first, since Pair appends; trimming at the front and the reversed match list rely
        /// on that order.
        /// </summary>
        public List<Match> matches = [];
        public List<Queue> queues = [];
        /// <summary>
        /// Points by user. Both totals only grow, and PointsOf subtracts one from the other.
        /// </summary>
        public Dictionary<string, int> earned = [], spent = [];
        /// <summary>
        /// Keys of what has been done already: `user-item` for purchases, the joined parameters for
        /// daily events.
        /// </summary>
        public List<string> purchases = [], dailyEvents = [];
    }

    public sealed class Queue
    {
        public string user = "", shark = "", equipment = "";
        /// <summary>
        /// `polls` is how many looks are left before a rival turns up.
        /// </summary>
        public int kind, currency, polls, level, helper, helperLevel;
        /// <summary>
        /// The sign carries the state: -7 means queue 7 still searches, 7 means it has become match
        /// 7. Compare absolute values to find an entry.
        /// </summary>
        public long match;
    }

    public sealed class Match
    {
        public long id;
        public string user = "", shark = "", equipment = "", rival = "", rivalShark = "", rivalEquipment = "";
        /// <summary>
        /// A `score` of -1 means that the player hasn't reported one yet; 0 is a real score.
        /// </summary>
        public int kind, currency, score = -1, rivalScore, rivalIcon, level, helper, helperLevel;
        public bool withdrawn;
        /// <summary>
        /// Both are UTC. The rival's score stays hidden until `rivalPlays`, and the time limit for
        /// the player's score counts from `paired`.
        /// </summary>
        public DateTime paired, rivalPlays;
    }

    // Authored

    public sealed class Class
    {
        public string[] Sharks = [];
        /// <summary>
        /// Coins and Gems hold the fee at index 0 and the reward at index 1. Points is indexed by
        /// the currency of the duel, 0 or 1.
        /// </summary>
        public int[] Coins = [], Gems = [], Points = [];
    }

    /// <summary>`Strength` 1 swims as well as people do on average.</summary>
    public sealed class Rival
    {
        public string Name = "", Wears = "";
        public int Icon = 1;
        public float Strength = 1;
    }

    /// <summary>
    /// Keyed by the duel's kind as text. Pair and Withdraw look it up with the parsed number, so a
    /// key must be plain digits without leading zeros.
    /// </summary>
    public Dictionary<string, Class> Classes = [];

    /// <summary>What an average duel brings people with each shark: a fifth of what it brings `Hunter`.</summary>
    public Dictionary<string, int> Medians = [];
    public Rival[] Rivals = [];
    public Dictionary<string, int> Prices = [];

    const int SecondsForScore = 600, MostMatches = 30, DailyPoints = 20, AlreadyPaid = 80;
    /// <summary>
    /// Stands in for the player's skill when there are no scored duels yet: the rival aims at about
    /// 35% of the median.
    /// </summary>
    const float FirstRival = 0.35f;

    /// <summary>For scripts: how the next duel ends.</summary>
    [PerSession("")] public static partial string Next { get; set; }

    /// <summary>
    /// The four endings become `duel win`, `duel lose` and so on, which just note the word in
    /// `Next`. Pair reads `late` and TakeScore reads the other three, so a word has to be set
    /// before that step.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>(
        ((string[])["win", "lose", "draw", "late"]).Select(static word => KeyValuePair.Create($"duel {word}", (Action)(() => Next = word))))
    {
        ["duel over"] = static () => Tricks.InRun(RixUIHud.EndRun),
        ["duel name"] = static () => RixPVPManager.Instance.Run(RixPVPManager.Instance.CheckPlayerData()),
        ["duel records"] = static () => Menu_PVP.useFirstReq = true,
        ["show Duels"] = static () => RixPVPManager.Instance.TryOpenPVPMenu(),
        ["show PointShop"] = static () => RixPVPManager.Instance.TryOpenPVPShop(MenuManager.EMenuType.Main),
    };

    public override IEnumerable<ServerCommand> Commands =>
    [
        new(HttpVerb.Get, RixProtocol.PVP_CONFIG, _ => Configuration()),
        new(HttpVerb.Post, RixProtocol.QUEUE, Enqueue),
        new(HttpVerb.Get, RixProtocol.QUEUEINFO, Poll),
        new(HttpVerb.Get, RixProtocol.MATCHINFO, call => Find(call.Parameters, 1, 0) is { } match ? Yes(Tell(match)) : No("no such match", 1)),
        new(HttpVerb.Post, RixProtocol.SCORE, TakeScore, Proof.Auth),
        new(HttpVerb.Get, RixProtocol.MATCHLIST, call =>
            Yes(Kept.matches.Where(match => match.user == call.Parameters.ElementAtOrDefault(0)).Reverse().Select(match => (object?)Tell(match)).ToList())),
        new(HttpVerb.Post, RixProtocol.WITHDRAW, Withdraw),
        new(HttpVerb.Get, RixProtocol.PVP_POINT, call => Yes(Balance("pvppoint", call.Parameters.ElementAtOrDefault(0) ?? ""))),
        new(HttpVerb.Get, RixProtocol.POINT_SHOP_INFO, _ => Yes(new Record
        {
            ["items"] = Prices.ToDictionary(static one => one.Key.Replace(' ', '_'),
                static one => (object?)new Record { ["name"] = one.Key, ["price"] = one.Value })
        })),
        new(HttpVerb.Post, RixProtocol.POINT_SHOP_BUY, Buy),
        new(HttpVerb.Post, RixProtocol.DAILY_EVENT, PayDailyEvent, Proof.Auth),
    ];

    int PointsOf(string user) => Kept.earned.GetValueOrDefault(user) - Kept.spent.GetValueOrDefault(user);

    Record Balance(string key, string user) => new() { [key] = PointsOf(user) };
    /// <summary>
    /// Takes digits alone: a sign, a space, a missing text or an overflow all give 0, which is no
    /// valid id because NextId starts at 1.
    /// </summary>
    static long Number(string? text) => long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// `id` and `user` are positions in the path, as the commands order them differently. A match
    /// is found only together with its owner, so a known id isn't enough.
    /// </summary>
    Match? Find(IReadOnlyList<string> path, int id, int user) =>
        Kept.matches.Find(match => match.id == Number(path.ElementAtOrDefault(id)) && match.user == path.ElementAtOrDefault(user));

    /// <summary>
    /// Fee and reward go out as three numbers, coins and then the gem amount twice. Coins and Gems
    /// need two entries each, or this throws.
    /// </summary>
    Record Configuration() => Classes.ToDictionary(static one => one.Key, static one => (object?)new Record
    {
        ["shark"] = one.Value.Sharks.ToList<object?>(),
        ["fee"] = new List<object?> { one.Value.Coins[0], one.Value.Gems[0], one.Value.Gems[0] },
        ["reward"] = new List<object?> { one.Value.Coins[1], one.Value.Gems[1], one.Value.Gems[1] },
        ["pvppoint"] = one.Value.Points.Select(static number => (object?)number).ToList(),
    });

    Record Enqueue(ServerCall call)
    {
        // Exactly four parameters are needed, the last being the currency; the second is ignored.
        // The kind is checked here because Pair indexes Classes without a check.
        if (call.Parameters is not [var user, _, var kind, "0" or "1"] || !Classes.ContainsKey(kind)) return No("bad queue", 1);
        // Keeps what the client sends within -1 and 100: 250 becomes 100, -7 becomes -1.
        int Whole(string key) => (int)Math.Clamp(DuelServer.Number(call.Body, key), -1, 100);
        // Searches that nobody finishes would pile up, so the oldest entry goes first; at most 21
        // remain after the add.
        if (Kept.queues.Count > 20) Kept.queues.RemoveAt(0);
        Kept.queues.Add(new()
        {
            user = user,
            kind = (int)Number(kind),
            currency = (int)Number(call.Parameters[3]),
            shark = $"{call.Body.GetValueOrDefault("shark")}",
            equipment = $"{call.Body.GetValueOrDefault("equipment")}",
            level = Whole("avatarLevel"),
            helper = Whole("propertyIndex"),
            helperLevel = Whole("propertyLevel"),
            polls = Random.Shared.Next(2, 6),
            match = -NextId(),
        });
        // The client gets the positive id, and the match will later have the same one.
        return Yes(new Record { ["queue_id"] = -Kept.queues[^1].match });
    }

    /// <summary>
    /// One above the highest id among matches and queues, and 1 when there are none. Queues count
    /// by absolute value, since the ids of running searches are negative: matches up to 4 and a
    /// queue at -6 give 7.
    /// </summary>
    long NextId() => Math.Max(Kept.matches.Select(static one => one.id).DefaultIfEmpty(0).Max(),
        Kept.queues.Select(static one => Math.Abs(one.match)).DefaultIfEmpty(0).Max()) + 1;

    /// <summary>Somebody is found after some looks.</summary>
    Record Poll(ServerCall call)
    {
        var id = Number(call.Parameters.ElementAtOrDefault(0));
        if (Kept.queues.Find(one => Math.Abs(one.match) == id) is not { } queue) return No("no such queue", 1);
        // With `polls` drawn from 2 to 5, the second to fifth look pairs. A paired entry is
        // positive and skips this, so further looks repeat the same match instead of making
        // another.
        if (queue.match < 0 && --queue.polls <= 0) Pair(queue);
        // 0 tells the client to keep asking.
        return Yes(new Record { ["match_id"] = Math.Max(queue.match, 0) });
    }

    /// <summary>His score is fixed now. He suits the player's last duels; the first one is easy.</summary>
    void Pair(Queue queue)
    {
        // Turning the sign marks the queue as paired, and must come before `id = queue.match`
        // below.
        queue.match = -queue.match;
        var rival = Rivals[Random.Shared.Next(Rivals.Length)];
        // Up to five latest duels in which the user reported a score; those never played would
        // drag the average down.
        var past = Kept.matches.Where(match => match.user == queue.user && match.score >= 0).TakeLast(5).ToList();
        var sharks = Classes[$"{queue.kind}"].Sharks;
        var shark = sharks[Random.Shared.Next(sharks.Length)];
        // Each score is divided by the median of its own shark, so duels with strong and weak
        // sharks compare: 300,000 with a median of 150,000 counts as 2.
        var skill = past.Count == 0 ? FirstRival : (float)past.Average(match => match.score / (double)MedianOf(match.shark));
        // For a first duel with a median of 150,000 and a strength of 1, this is 150,000 * 0.35 =
        // 52,500, varied by 0.75 to 1.25: between 39,375 and 65,625.
        var score = (int)(MedianOf(queue.shark) * Math.Clamp(skill, 0.2f, 6) * rival.Strength * (0.75f + Random.Shared.NextSingle() * 0.5f));
        // Without a script word, a rival is late when 2, 5, 8 and so on matches are kept before
        // this one, but not in a user's first scored duels, while `past` is empty.
        var late = Next == "late" || Next == "" && past.Count > 0 && Kept.matches.Count % 3 == 2;
        Kept.matches.Add(new()
        {
            id = queue.match,
            user = queue.user,
            kind = queue.kind,
            currency = queue.currency,
            shark = queue.shark,
            equipment = queue.equipment,
            level = queue.level,
            helper = queue.helper,
            helperLevel = queue.helperLevel,
            rival = rival.Name,
            rivalIcon = rival.Icon,
            rivalShark = shark,
            rivalEquipment = rival.Wears,
            rivalScore = score,
            paired = Clock.UtcNow,
            rivalPlays = late ? Clock.UtcNow.AddSeconds(180 + Random.Shared.Next(60, 240)) : Clock.UtcNow,
        });
        // A match whose prize is still unclaimed isn't dropped, so the list can grow beyond the
        // limit until the oldest one is withdrawn.
        if (Kept.matches.Count > MostMatches && Kept.matches[0] is { withdrawn: true }) Kept.matches.RemoveAt(0);
        Keep();
    }

    int MedianOf(string shark) => Medians.GetValueOrDefault(shark, 150_000);

    /// <summary>Only the first score counts.</summary>
    Record TakeScore(ServerCall call)
    {
        if (Find(call.Parameters, 0, 1) is not { } match) return No("no such match", 1);
        // A repeated report leaves the match alone and gets the stored score back.
        if (match.score < 0)
        {
            match.score = (int)Math.Clamp(DuelServer.Number(call.Body, "score"), 0, int.MaxValue);
            // A script word bends the rival's score around the player's: 50,000 meets 25,000 for
            // `win`, 101,000 for `lose`, and 50,000 for `draw`.
            if (Next is "win" or "lose" or "draw") match.rivalScore = Next == "draw" ? match.score : Next == "win" ? match.score / 2 : match.score * 2 + 1000;
            // A word serves one duel, `late` included, and is cleared with its first score.
            Next = "";
        }
        return Yes(new Record { ["score1"] = match.score, ["score2"] = HasRivalPlayed(match) ? match.rivalScore : 0 });
    }

    static bool HasRivalPlayed(Match match) => Clock.UtcNow >= match.rivalPlays;

    /// <summary>A score that never comes counts as none.</summary>
    static bool IsOver(Match match) => HasRivalPlayed(match) && (match.score >= 0 || Clock.UtcNow > match.paired.AddSeconds(SecondsForScore));

    static Record Tell(Match match)
    {
        // A missing score is -1 inside but is told and compared as 0.
        var (mine, theirs) = (Math.Max(match.score, 0), match.rivalScore);
        var told = new Record
        {
            ["match_id"] = match.id,
            ["class"] = match.kind,
            ["mode"] = 1,
            ["status"] = IsOver(match) ? "end" : "waiting",
            ["timestamp"] = $"{(long)(match.paired - DateTime.UnixEpoch).TotalSeconds}",
            ["user_index"] = 1,
            ["withdraw"] = match.withdrawn ? 1 : 0,
            ["icon1"] = 1,
            ["name1"] = "",
            ["shark1"] = match.shark,
            ["score1"] = mine,
            ["currency1"] = match.currency,
            ["equipment1"] = match.equipment,
            ["extra_props1"] = new Record { ["avatarLevel"] = match.level, ["propertyIndex"] = match.helper, ["propertyLevel"] = match.helperLevel },
            ["icon2"] = match.rivalIcon,
            ["name2"] = match.rival,
            ["shark2"] = match.rivalShark,
            ["score2"] = HasRivalPlayed(match) ? theirs : 0,
            ["currency2"] = match.currency,
            ["equipment2"] = match.rivalEquipment,
            ["extra_props2"] = new Record { ["avatarLevel"] = 1, ["propertyIndex"] = 0, ["propertyLevel"] = -1 },
        };
        // The winner is sent only when the duel is over: -1 for a draw, 1 for the player, 2 for
        // the rival.
        if (IsOver(match)) told["winner"] = mine == theirs ? -1 : mine > theirs ? 1 : 2;
        return told;
    }

    Record Withdraw(ServerCall call)
    {
        if (Find(call.Parameters, 0, 1) is not { } match || !IsOver(match)) return No("no such match", 1);
        // A second claim is an error but still carries the balance, so the client can learn its
        // points without being paid again.
        if (match.withdrawn) return new(No($"reward already withdrawn:{match.user}", 2)) { ["data"] = Balance("pvppoint", match.user) };
        match.withdrawn = true;
        // Unequal scores earn the same points whether the duel was won or lost; a draw earns none.
        if (match.score != match.rivalScore) Earn(match.user, Classes[$"{match.kind}"].Points[match.currency]);
        return Yes(Balance("pvppoint", match.user));
    }

    void Earn(string user, int points) => Kept.earned[user] = Kept.earned.GetValueOrDefault(user) + points;

    Record Buy(ServerCall call)
    {
        var (user, key) = (call.Parameters.ElementAtOrDefault(0) ?? "", call.Parameters.ElementAtOrDefault(1) ?? "");
        // Items are named with underscores in paths and with spaces in Prices. With no hit,
        // FirstOrDefault gives a pair whose Key is null, which the pattern turns away.
        if (Prices.FirstOrDefault(one => one.Key.Replace(' ', '_') == key) is not { Key: not null, Value: var price }) return No("no such item", 1);
        // An item can be bought once per user, and this is checked before the balance, so an owner
        // hears of the duplicate even when short of points.
        if (Kept.purchases.Contains($"{user}-{key}")) return No($"Error 1062: Duplicate entry '{user}-{key}' for key 'PRIMARY'", 2);
        if (PointsOf(user) < price) return No("not enough pvp point", 3);
        Kept.purchases.Add($"{user}-{key}");
        Kept.spent[user] = Kept.spent.GetValueOrDefault(user) + price;
        return Yes(Balance("balance", user));
    }

    Record PayDailyEvent(ServerCall call)
    {
        // The whole triple is the key, so a change in any of the three parameters makes another
        // event that pays again.
        if (call.Parameters is not [var user, _, _]) return No("bad event", 1);
        var key = string.Join('/', call.Parameters);
        if (Kept.dailyEvents.Contains(key)) return No("already", AlreadyPaid);
        Kept.dailyEvents.Add(key);
        Earn(user, DailyPoints);
        return Yes(Balance("pvppoint", user));
    }
}
