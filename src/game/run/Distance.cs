namespace Brinefang;

/// <summary>A distance that tells how many whole units it has gained.</summary>
sealed class Distance
{
    int reported;

    public float Units { get; private set; }

    /// <summary>A smaller value gains nothing and leaves the last whole value as it was.</summary>
    public int MoveTo(float units)
    {
        Units = units;
        var gained = Math.Max((int)MathF.Round(units) - reported, 0);
        reported += gained;
        return gained;
    }

    public void Reset() => (Units, reported) = (0, 0);
}
