using System.Reflection;

namespace Brinefang;

/// <summary>In this order popups may open by themselves over the main menu.</summary>
public enum Turn
{
    /// <summary>What the player is owed. All of it comes, one after the other, and where it came nothing below is said.</summary>
    Prize,

    // Of these, one for each visit
    NewShark, Contest, Festival, FirstPurchase, Offer,
}

/// <summary>
/// Marks who may speak up by itself over the main menu: a static method without parameters that opens its popup and tells
/// whether it did. Every feature has its own, beside its code. It is asked four times a second until the visit has had its
/// popup, so it must be quick; who finds the place taken is asked again at the next visit.
/// <code>[SpeaksUp(Turn.Festival)] static bool Invite() => ...</code>
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SpeaksUpAttribute(Turn turn) : Attribute
{
    public Turn Turn => turn;
}

/// <summary>
/// From the start or a run to the next run: what pays comes first, and of all that only tells or sells one popup opens by
/// itself, none where something has just been paid, and none after the first run ever.
/// </summary>
/// <param name="secondsToListen">At the start servers still tell what there is: what only tells or sells waits for so long.</param>
public sealed class MenuVisit(float secondsToListen = 0)
{
    static readonly (Turn Turn, Func<bool> Open)[] Speakers =
    [
        .. Marked.Methods<SpeaksUpAttribute>()
            .Select(static method => (Method: method, method.GetCustomAttribute<SpeaksUpAttribute>()!.Turn))
            .OrderBy(static one => one.Turn).ThenBy(static one => one.Method.DeclaringType!.Name, StringComparer.Ordinal)
            .Select(static one => (one.Turn, one.Method.CreateDelegate<Func<bool>>())),
    ];

    readonly double listensUntil = Clock.ExactRealTime + secondsToListen;

    /// <summary>Something was paid, or the one popup has come.</summary>
    bool isOver;

    /// <summary>A popup that pays has come by another way, or a new shark was presented.</summary>
    public void End() => isOver = true;

    /// <summary>Opens the next popup whose turn it is. Nothing may lie over the menu.</summary>
    public bool SpeakUp()
    {
        foreach (var (turn, open) in Speakers)
        {
            if (turn != Turn.Prize && (isOver || Counters.m_GameLoopCount < 2 || Clock.ExactRealTime < listensUntil)) return false;
            if (open()) return isOver = true;
        }
        return false;
    }
}
