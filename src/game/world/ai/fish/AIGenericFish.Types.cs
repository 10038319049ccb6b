namespace Brinefang;

public partial class AIGenericFish
{
    public enum PlayerReaction
    {
        ignore, avoid, attack, attackFromBehind,
    }

    /// <summary>Higher ones eat lower ones.</summary>
    public enum FoodChainPosition
    {
        ignore, low, medium, high,
    }

    /// <summary>What a taunt overrides for a while.</summary>
    public record struct SAIData(PlayerReaction playerReaction, float seeVictimDistance, float evadeLockTime);
}
