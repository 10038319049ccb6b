namespace Brinefang;

/// <summary>An islander: dances, prays to a shark that flies, and runs from one that swims.</summary>
public sealed class AITukka : AIDancer
{
    /// <summary>However deep it swims.</summary>
    protected override bool IsPlayerNoticed => IsPlayerBeside;

    protected override void TakeFright()
    {
        if (IsPlayerBelow) SetStateEvade(player.Transform);
        else Perform(Mode.pray);
    }

    protected override bool TurnsAt(string volume) => volume == "TukkaTrigger" || base.TurnsAt(volume);
}
