namespace Brinefang;

/// <summary>
/// Things that appear one after the other. What is seen follows from the time alone, so that who skips sees the same
/// figures in the end as who waits.
/// </summary>
public sealed class Reveal
{
    readonly List<(float From, float Seconds, Action<float> Show)> steps = [];
    float length, time;
    int next;

    public bool Over => next == steps.Count && time >= length;

    public void Pause(float seconds) => length += seconds;

    /// <summary>`show` gets the part of the step that is done: 0 now, and 1 at its end.</summary>
    public void Add(float seconds, Action<float> show)
    {
        show(0);
        steps.Add((length, seconds, show));
        length += seconds;
    }

    public void Finish() => Tick(length);

    public void Tick(float seconds)
    {
        time += seconds;
        while (next < steps.Count && steps[next] is var (from, lasts, show) && time >= from)
        {
            var done = time >= from + lasts;
            show(done ? 1 : (time - from) / lasts);
            if (!done) return;
            next++;
        }
    }
}
