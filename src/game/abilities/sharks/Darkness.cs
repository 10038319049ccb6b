namespace Brinefang;

/// <summary>The ghost shark's: night falls while it rushes.</summary>
public sealed class Darkness : Component, IRushPower
{
    public int RushOrder => 9;

    public bool StartRush() => Fall(true);
    public bool EndRush() => Fall(false);

    static bool Fall(bool on)
    {
        if (NightDayEffect.Instance is { } day) day.ChangeToDarkness(on);
        return true;
    }
}
