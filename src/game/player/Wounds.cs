namespace Brinefang;

/// <summary>An attack on the shark. Fire, falls and the like have no attacker.</summary>
/// <param name="IsLarge">The attacker bites.</param>
/// <param name="CountBitten">It counts for the missions.</param>
public readonly record struct Attack(float Damage, SceneObject? Attacker, TypeAttributes? Kind, bool IsLarge, bool CountBitten);

/// <summary>True when the attack ends here.</summary>
public delegate bool Guard(in Attack attack);

/// <summary>Who stands between an attack and the shark, and who hears of it.</summary>
public sealed class Wounds
{
    /// <summary>Asked in order, first of all: what they take has not even touched the shark.</summary>
    public List<Guard> Repellers { get; } = [];

    /// <summary>Asked in order when the attack would hurt.</summary>
    public List<Guard> Absorbers { get; } = [];

    /// <summary>Being hurt interrupts no clip.</summary>
    public Hold NeverFlinches { get; } = new();

    /// <summary>An attack got through.</summary>
    public event Action<Attack>? DamageDone;

    internal static bool IsTaken(List<Guard> guards, in Attack attack)
    {
        for (var i = 0; i < guards.Count; i++)
            if (guards[i](attack)) return true;
        return false;
    }

    internal void Tell(in Attack attack) => DamageDone?.Invoke(attack);
}
