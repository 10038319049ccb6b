namespace Brinefang;

/// <summary>What the player made of a shark; saved.</summary>
public sealed class SharkProgress
{
    public bool buyLocked, playLocked, hasBeenVisited;

    /// <summary>The menus mark it as new while it is not owned.</summary>
    public bool hasBeenUnlocked;
    public int speedLevel, biteLevel, boostLevel;

    /// <summary>From 1.</summary>
    public int sizeLevel = 1;

    /// <summary>How much of the present size level is grown, from 0 to 1.</summary>
    public float currentLevelGrowth;
    float overall;

    /// <summary>Over all levels, from 0 to 1.</summary>
    public float growth { get => overall; set => overall = Math.Min(value, 1); }

    public void ForgetGrowth()
    {
        growth = 0;
        speedLevel = biteLevel = boostLevel = 0;
    }
}
