namespace Brinefang;

/// <summary>What powers and worn things multiply in the shark, each with a factor of its own.</summary>
public sealed class SharkFactors
{
    public Factor Speed { get; } = new();

    /// <summary>On the radius within which it bites.</summary>
    public Factor BiteReach { get; } = new();

    /// <summary>On its bite power, which stays between 0 and 1: how soon a victim has been shaken.</summary>
    public Factor BiteStrength { get; } = new();

    /// <summary>On what the shark does to others.</summary>
    public Factor Damage { get; } = new();
    public Factor Hunger { get; } = new();

    /// <summary>Above the water.</summary>
    public Factor Gravity { get; } = new();

    /// <summary>On the distance of the camera.</summary>
    public Factor View { get; } = new();
}
