namespace Brinefang;

/// <summary>Like a jet ski it can only be bitten from above; no scream changes that.</summary>
public sealed class KingOfSummerEdible : JetSkiEdible
{
    protected override bool IsScreamedAt => false;
}
