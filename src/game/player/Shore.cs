namespace Brinefang;

/// <summary>Who hears that the shark comes onto land and into the water.</summary>
public sealed class Shore
{
    bool wasOnLand, wasInWater;

    /// <summary>It lies or stands on a shore, and is off it again; a hop counts for nothing.</summary>
    public event Action? Landed, LeftLand;

    /// <summary>Its middle passes the surface.</summary>
    public event Action? EnteredWater, LeftWater;

    internal void Follow(bool isOnLand, bool isInWater)
    {
        if (isOnLand != wasOnLand)
        {
            wasOnLand = isOnLand;
            (isOnLand ? Landed : LeftLand)?.Invoke();
        }
        if (isInWater == wasInWater) return;
        wasInWater = isInWater;
        (isInWater ? EnteredWater : LeftWater)?.Invoke();
    }
}
