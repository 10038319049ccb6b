namespace Brinefang;

/// <summary>The ghost shark's: night falls while it rushes.</summary>
public sealed class Darkness : Component, IRushPower
{
    bool hasFallen;

    public int RushOrder => 9;

    public bool StartRush() => Fall(true);
    public bool EndRush() => Fall(false);

    bool Fall(bool on)
    {
        if (on != hasFallen && NightDayEffect.Instance is { } day) day.ChangeToDarkness(on);   // it comes along to another area
        hasFallen = on;
        return true;
    }
}
