namespace Brinefang;

/// <summary>Bursts of speed, and who hears of them.</summary>
public sealed class Boost
{
    bool wasBoosting;

    /// <summary>Told once a frame, after the bar has been charged: an empty bar begins nothing.</summary>
    public event Action? Began, Ended;

    /// <summary>The bar is empty.</summary>
    public event Action? RanDry;

    /// <summary>Said again in each frame in which the player asks for more.</summary>
    internal void RunDry()
    {
        if (wasBoosting) RanDry?.Invoke();
    }

    internal void Follow(bool isBoosting)
    {
        if (isBoosting == wasBoosting) return;
        wasBoosting = isBoosting;
        (isBoosting ? Began : Ended)?.Invoke();
    }
}
