/*
 * Keeps one timed entry per attacker and publishes the sum of their rates; it takes no health
 * itself. Every change to the list is followed by AddUp, so the total matches the attacks still in
 * it.
 */
namespace Brinefang;

/// <summary>Damage over time from several attackers at once. A new attack of the same one replaces its last.</summary>
public class TimedStackingDamage : Component
{
    readonly record struct DamageOverTimeInfo(string AttackerId, float DamagePerSecond, float TimeAttackEnds);

    readonly List<DamageOverTimeInfo> m_attackStack = [];

    public bool IsUnderAttack => m_attackStack.Count > 0;

    /// <summary>Of all attacks together.</summary>
    public float DamagePerSecond { get; private set; }

    public void AddAttack(string attacker, float damagePerSecond, float duration)
    {
        var attack = new DamageOverTimeInfo(attacker, damagePerSecond, Clock.Time + duration);
        // Rate and end are both replaced: with 5 from one attacker and 3 from another, a new 2
        // from the first makes 5, not 10.
        var known = m_attackStack.FindIndex(one => one.AttackerId == attacker);
        if (known < 0) m_attackStack.Add(attack);
        else m_attackStack[known] = attack;
        AddUp();
    }

    public void ClearAllAttacks()
    {
        m_attackStack.Clear();
        AddUp();
    }

    protected override void OnUpdate()
    {
        if (!IsUnderAttack) return;
        // Goes backwards, so that removing an entry shifts none that is still to be checked.
        for (var i = m_attackStack.Count - 1; i >= 0; i--)
            if (m_attackStack[i].TimeAttackEnds < Clock.Time) m_attackStack.RemoveAt(i);
        AddUp();
    }

    void AddUp()
    {
        DamagePerSecond = 0;
        foreach (var attack in m_attackStack) DamagePerSecond += attack.DamagePerSecond;
    }
}
