namespace Brinefang;

/// <summary>Damage over time from several attackers at once, one entry for each of them.</summary>
public partial class TimedStackingDamage : Component
{
    public float DamagePerSecond { get; private set; }
    public bool IsUnderAttack => false;

    public void AddAttack(string attacker, float damagePerSecond, float duration) { }
    public void ClearAllAttacks() { }
}
