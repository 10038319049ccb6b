namespace Brinefang;

/// <summary>A number that runs through what is added to it, the longer the more that is.</summary>
sealed class RunningCount(Action<int> show)
{
    const float MIN_TIME = 0.05f, MAX_TIME = 5;   // seconds
    const int MAX_CURRENCY = 50000;               // and more takes the longest time

    int pending, shown;
    float time, duration;

    /// <summary>What it counts from.</summary>
    public int Total { get; private set; }

    /// <summary>A running count goes on from what it shows, with all that is left.</summary>
    public void Add(int amount)
    {
        if (pending != 0)
        {
            Total += shown;
            pending -= shown;
            show(Total);
        }
        pending += amount;
        duration = MIN_TIME + (MAX_TIME - MIN_TIME) * Math.Min(MathF.Abs(pending) / MAX_CURRENCY, 1);
        shown = 0;
        time = 0;
    }

    public void Set(int amount)
    {
        pending = 0;
        Total = amount;
        show(amount);
    }

    public void Step()
    {
        if (pending == 0) return;
        time += Clock.RealDelta;
        shown = time >= duration ? pending : (int)(pending * (double)(time / duration));
        show(Total + shown);
        if (time < duration) return;
        Total += shown;
        pending = 0;
        time = 0;
    }
}
