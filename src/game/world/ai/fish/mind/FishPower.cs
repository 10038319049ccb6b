namespace Brinefang;

/// <summary>The power of an enemy shark: on while it chases.</summary>
sealed class FishPower(AIGenericFish fish)
{
    const float SecondsAfterStun = 10;

    internal void Use(bool turnOn)
    {
        if (fish.m_ability) fish.m_ability.SetAbility(turnOn);
    }

    /// <summary>One that was stunned needs a while before it uses its power again.</summary>
    internal void Rest()
    {
        if (fish.GetInChildren<AbilityControlAI>() is { } cycle) cycle.RestartCycle(SecondsAfterStun);
        else Use(false);
    }
}
