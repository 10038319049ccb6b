/*
 * Turns the server's loosely typed records into sharks' prices and matches seen from the player's
 * side. The server numbers the two players 1 and 2; Parse uses user_index to decide which of them
 * becomes player and which opponent, and the winner and claim checks rely on the same index.
 * Missing or odd prices become 0, while a match without a valid index or status is refused.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What a duel with one kind of shark costs and brings.</summary>
public sealed record RixPvpSharkConfig(SharkType sharkType, string sharkClass,
    int coinCost, int gemCost, int coinReward, int gemReward, int pointCoin, int pointGem)
{
    /// <summary>For each shark of each class in the file; names that mean nothing here are left out.</summary>
    public static IEnumerable<RixPvpSharkConfig> Parse(Record file) =>
        from entry in file
        let value = entry.Value as Record
        where value is not null
        from name in List(value, "shark")
        let shark = SharkOf($"{name}")
        where shark != SharkType.none
        select new RixPvpSharkConfig(shark, entry.Key, At(value, "fee", 0), At(value, "fee", 1),
            At(value, "reward", 0), At(value, "reward", 1), At(value, "pvppoint", 0), At(value, "pvppoint", 1));

    /// <summary>
    /// A missing key or a value of another type gives an empty list, so At then finds nothing and
    /// returns 0.
    /// </summary>
    static List<object?> List(Record value, string key) => value.GetValueOrDefault(key) as List<object?> ?? [];
    /// <summary>
    /// Takes only a long that fits a non-negative int; text, fractions and negatives count as 0.
    /// With "fee" as [200], the coin cost is 200 and the gem cost 0.
    /// </summary>
    static int At(Record value, string key, int index) =>
        List(value, key).ElementAtOrDefault(index) is long and >= 0 and <= int.MaxValue and var number ? (int)number : 0;

    /// <summary>In any case of letters, but no numbers.</summary>
    public static SharkType SharkOf(string name) =>
        name.All(char.IsAsciiLetter) && Enum.TryParse<SharkType>(name, ignoreCase: true, out var shark) ? shark : SharkType.none;
}

/// <summary>Two players and their scores, as the server knows them.</summary>
public sealed class RixMatchVO
{
    public int matchId { get; private init; }

    /// <summary>Both scores are known.</summary>
    public bool isOver { get; private init; }
    public RixPlayerVO player { get; private init; } = null!;
    public RixPlayerVO opponent { get; private init; } = null!;

    /// <summary>
    /// userIndex is 1 or 2, which also makes it a bit of withDraw: 1 for the first player's claim,
    /// 2 for the second's.
    /// </summary>
    int userIndex, winner, withDraw;

    /// <summary>
    /// Swaps 1 and 2.
    /// </summary>
    int OtherIndex => 3 - userIndex;
    /// <summary>
    /// 1 for won, 0 for a draw, -1 for anything else. With userIndex 2, a winner of 2 gives 1, -1
    /// gives 0 and 1 gives -1.
    /// </summary>
    public int isWinner => winner == userIndex ? 1 : winner == -1 ? 0 : -1;
    public bool isPlayerCostGem => player.currencyType == 1;
    /// <summary>
    /// With userIndex 1, a withDraw of 2 means that only the rival has claimed; 3 means both have.
    /// </summary>
    public bool hasClaimedReward => (withDraw & userIndex) != 0;
    /// <summary>
    /// Changes this object only; the rival's bit stays as it was, and a second call changes
    /// nothing.
    /// </summary>
    public void NoteClaimed() => withDraw |= userIndex;

    /// <summary>Like "PVPCoins200".</summary>
    public string VadoPVPModeString => isPlayerCostGem ? $"PVPGems{PVPUIManager.Price(player)}" : $"PVPCoins{PVPUIManager.Price(player)}";

    /// <summary>Null for what isn't a whole match.</summary>
    public static RixMatchVO? Parse(Record data)
    {
        var me = Whole(data, "user_index");
        var status = $"{data.GetValueOrDefault("status")}".ToLowerInvariant();
        // Only the index and the status are checked here; the other fields fall back to whatever
        // their readers return.
        if (me is not (1 or 2) || status is not ("waiting" or "end")) return null;
        return new()
        {
            matchId = Whole(data, "match_id"),
            isOver = status == "end",
            userIndex = me,
            withDraw = Whole(data, "withdraw"),
            winner = Whole(data, "winner"),
            player = Side(data, me, own: true),
            opponent = Side(data, 3 - me, own: false),
        };
    }

    /// <summary>
    /// The player's own name comes from the local profile, and so does the icon if the profile is
    /// loaded. A shark unknown here becomes a mako, so prices are looked up for a mako, and
    /// canDisplayShark records that it isn't the real one.
    /// </summary>
    static RixPlayerVO Side(Record data, int side, bool own)
    {
        var heads = data.GetValueOrDefault($"extra_props{side}") as Record ?? [];
        var shark = RixPvpSharkConfig.SharkOf($"{data.GetValueOrDefault($"shark{side}")}");
        return new()
        {
            playerVo = own ? 1 : 2,
            UserIconIndex = own && PlayerProfile.Instance.Player is { } me ? me.UserIconIndex : Whole(data, $"icon{side}"),
            UserName = own ? PlayerProfile.Instance.userName : NameRules.Cut($"{data.GetValueOrDefault($"name{side}")}"),
            sharkType = shark == SharkType.none ? SharkType.mako : shark,
            canDisplayShark = shark != SharkType.none,
            score = Whole(data, $"score{side}"),
            currencyType = Whole(data, $"currency{side}"),
            equipments = $"{data.GetValueOrDefault($"equipment{side}")}",
            UserIconLevel = Whole(heads, "avatarLevel"),
            UserPropertyIndex = Whole(heads, "propertyIndex"),
            UserPropertyLevel = Whole(heads, "propertyLevel"),
        };
    }

    /// <summary>
    /// The result numbers its scores as the server does: for userIndex 2, score2 is the player's
    /// and score1 the rival's. Winner and isOver keep their parsed values until the match is parsed
    /// anew.
    /// </summary>
    public void SetMatchResult(Record result) => (player.score, opponent.score) = (Whole(result, $"score{userIndex}"), Whole(result, $"score{OtherIndex}"));

    /// <summary>
    /// Clamped before the cast so that a large number can't wrap round: 3000000000 becomes
    /// 2147483647.
    /// </summary>
    static int Whole(Record data, string key) => (int)Math.Clamp(DuelServer.Number(data, key), int.MinValue, int.MaxValue);
}
