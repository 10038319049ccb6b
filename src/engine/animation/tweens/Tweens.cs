/*
 * Holds the running tweens and moves them on once per Step. A tween comes in through Enlist when
 * it starts, and a sweep after the stepping drops those that have stopped or now belong to a
 * sequence. Blend supplies the mixing function for each type of value that Tween.To and
 * Tween.Between move.
 */
using System.Numerics;

namespace Keel;

/// <summary>All running tweens, and the usual ways to move an object.</summary>
public static class Tweens
{
    /// <summary>Sums of 1/60 fall short of whole seconds.</summary>
    internal const float Rounding = 1e-4f;

    static readonly List<Tween> Running = [];

    /// <summary>To a place relative to the parent.</summary>
    public static Tween MoveTo(this Transform target, Vector3 place, float seconds) =>
        Tween.To(target.Object, () => target.LocalPosition, value => target.LocalPosition = value, place, seconds);

    /// <summary>
    /// The starting scale is read when the first value is applied, not here, so a delayed tween
    /// sets off from the scale it finds then.
    /// </summary>
    public static Tween ScaleTo(this Transform target, Vector3 scale, float seconds) =>
        Tween.To(target.Object, () => target.LocalScale, value => target.LocalScale = value, scale, seconds);

    internal static void Enlist(Tween tween)
    {
        if (tween.listed) return;
        tween.listed = true;
        Running.Add(tween);
    }

    internal static void Step()
    {
        var count = Running.Count;   // what begins during this step moves from the next frame on
        for (var i = 0; i < count; i++) Step(Running[i]);

        // Closes the gaps in place and keeps the order: when B has ended in [A, B, C], C moves to
        // the second slot and the last is cut off. Tweens added by callbacks during the stepping
        // are kept too.
        var kept = 0;
        for (var i = 0; i < Running.Count; i++)
        {
            var tween = Running[i];
            tween.listed = tween.Playing && !tween.partOfSequence;
            if (tween.listed) Running[kept++] = tween;
        }
        Running.RemoveRange(kept, Running.Count - kept);
    }

    static void Step(Tween tween)
    {
        // A tween enlists in its constructor, before a sequence can take it in, so it may still be
        // listed here.
        if (tween.partOfSequence) return;
        if (!tween.Owner) { tween.Kill(); return; }
        // A tween that throws is logged and ended alone; the others still get their step.
        try { tween.Step(); }
        catch (Exception e)
        {
            Log.Exception(e, tween.Owner);
            tween.Kill();
        }
    }

    internal static void Reset() => Running.Clear();
}

/// <summary>The way between two values of a type.</summary>
static class Blend<T> where T : struct
{
    public static readonly Func<T, T, float, T> Between = (Func<T, T, float, T>)Find();

    static Delegate Find()
    {
        if (typeof(T) == typeof(float)) return (float a, float b, float way) => a + (b - a) * way;
        if (typeof(T) == typeof(double)) return (double a, double b, float way) => a + (b - a) * way;
        // Worked out in double, so the difference can't overflow an int. Halves round to the even
        // number: halfway from 0 to 5 gives 2.
        if (typeof(T) == typeof(int)) return (int a, int b, float way) => (int)Math.Round(a + ((double)b - a) * way);
        if (typeof(T) == typeof(Vector2)) return (Vector2 a, Vector2 b, float way) => a + (b - a) * way;
        if (typeof(T) == typeof(Vector3)) return (Vector3 a, Vector3 b, float way) => a + (b - a) * way;
        if (typeof(T) == typeof(Vector4)) return (Vector4 a, Vector4 b, float way) => a + (b - a) * way;
        if (typeof(T) == typeof(Quaternion)) return (Quaternion a, Quaternion b, float way) => Quaternion.Slerp(a, b, way);
        if (typeof(T) == typeof(Color)) return (Color a, Color b, float way) => Color.Lerp(a, b, way);
        throw new NotSupportedException($"A tween can't move a {typeof(T).Name}");
    }
}
