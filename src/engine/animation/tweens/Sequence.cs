/*
 * Lays tweens out on one time line and drives them from its own progress. Append, Join, Wait and
 * Call add to the line and lengthen Seconds; the base class then runs the clock and calls Apply,
 * which moves the parts forwards or backwards to the new time.
 */
namespace Keel;

/// <summary>Tweens one after another or together, with pauses and calls between them; itself a tween that can repeat.</summary>
public sealed class Sequence(EngineObject owner) : Tween(owner)
{
    readonly List<(double Start, Tween Tween)> parts = [];
    double lastStart, shown;

    /// <summary>Begins when all before it has ended.</summary>
    public Sequence Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Begins together with the one put in before it.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Wait(float seconds)
    {
        lastStart = Seconds += seconds;
        return this;
    }

    public Sequence Call(Action call) => Append(new Tween(Owner, 0, static _ => { }).OnComplete(call));

    /// <summary>
    /// Stored starts include the tween's delay, because MoveTo passes over the countdown in Step.
    /// After a part of 1 second, appending 2 seconds with a delay of 0.5 stores 1.5 and makes
    /// Seconds 3.5.
    /// </summary>
    Sequence Insert(double start, Tween tween)
    {
        if (double.IsInfinity(tween.Total)) throw new ArgumentException("An endless tween has no place in a sequence: repeat the sequence");
        tween.partOfSequence = true;
        lastStart = start;
        parts.Add((start + tween.Delay, tween));
        Seconds = (float)Math.Max(Seconds, start + tween.Delay + tween.Total);
        return this;
    }

    private protected override void Apply(float way)
    {
        var now = way * (double)Seconds;
        if (now >= shown) Forwards(now);
        else Backwards(now);
        shown = now;
    }

    void Forwards(double now)
    {
        foreach (var (start, tween) in parts)
            if (start <= now + Tweens.Rounding && !tween.Done && tween.Owner) tween.MoveTo(now - start, quiet: backwards);
    }

    void Backwards(double now)
    {
        // Last part first, so that where several move the same value, the earliest has the final
        // word.
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var (start, tween) = parts[i];
            if (!tween.Begun || start + tween.Total <= now || !tween.Owner) continue;
            if (now > start) tween.Reopen(now - start);
            else tween.Rewind();
        }
    }

    private protected override void Restart()
    {
        Backwards(0);
        // Makes the next Apply count as forwards.
        shown = 0;
    }
}
