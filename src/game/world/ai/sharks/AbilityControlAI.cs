namespace Brinefang;

/// <summary>Uses the ability of an enemy shark in short bursts, whenever something is before its mouth.</summary>
public sealed partial class AbilityControlAI : Component
{
    public void RestartCycle(float downtime) { }
}
