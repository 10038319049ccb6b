/*
 * Answers the calls for cards of 7 or 30 days: buying one, asking about it and taking its daily
 * reward. Cards lie in Kept under the first two call parameters, so the three commands find the
 * same one. A purchase adds days, and each draw uses one up.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Who has a card, until when, and on which day something was last taken.</summary>
public sealed class PrivilegeCards : ServerSubject<Dictionary<string, PrivilegeCards.Card>>
{
    public sealed class Card
    {
        /// <summary>
        /// Draws left, not calendar days: a day without a draw costs nothing.
        /// </summary>
        public int daysLeft;
        public string lastDrawn = "";

        /// <summary>The marks of its purchases.</summary>
        public HashSet<string> orders = [];
    }

    const int Success = -1, Refused = 1;

    public override IEnumerable<ServerCommand> Commands =>
    [
        new(HttpVerb.Post, RixProtocol.PURCHASECARD, Buy),
        new(HttpVerb.Get, RixProtocol.QUERYCARDINFO, Tell),
        new(HttpVerb.Post, RixProtocol.WITHDRAWCARDREWARD, Draw),
    ];

    static string Today => DailySharkController.getKey(Clock.Now);   // a day turns for all things at once

    static string KeyOf(ServerCall call) => string.Join('/', call.Parameters.Take(2));
    /// <summary>
    /// An unknown key gives a blank card that isn't kept; only Buy stores it.
    /// </summary>
    Card CardOf(ServerCall call) => Kept.GetValueOrDefault(KeyOf(call)) ?? new();
    static Record Answer(int errcode, Record? data = null) => new() { ["errcode"] = errcode, ["data"] = data ?? [] };

    /// <summary>A second one adds its days; the same one told twice doesn't.</summary>
    Record Buy(ServerCall call)
    {
        if (call.Parameters is not [_, "w" or "m", var order]) return Answer(Refused);
        var card = CardOf(call);
        // Orders "a" and "b" of kind "w" give 14 days; "a" told again leaves 14 and still answers
        // Success.
        if (!card.orders.Add(order)) return Answer(Success);
        card.daysLeft += call.Parameters[1] == "w" ? 7 : 30;
        Kept[KeyOf(call)] = card;
        return Answer(Success);
    }

    Record Tell(ServerCall call)
    {
        var card = CardOf(call);
        // After the last draw daysLeft is 0, yet the player still has the card until the day
        // turns.
        return Answer(Success, new()
        {
            ["hasCard"] = card.daysLeft > 0 || card.lastDrawn == Today,
            ["dailyRewardDrawn"] = card.lastDrawn == Today,
            ["dayRemain"] = card.daysLeft
        });
    }

    Record Draw(ServerCall call)
    {
        var card = CardOf(call);
        if (card.daysLeft == 0 || card.lastDrawn == Today) return Answer(Refused);
        (card.daysLeft, card.lastDrawn) = (card.daysLeft - 1, Today);
        return Answer(Success);
    }
}
