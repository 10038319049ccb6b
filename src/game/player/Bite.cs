namespace Brinefang;

/// <summary>Something that died for the player. `Mouth` is that of the shark, or of a companion.</summary>
public readonly record struct Kill(Edible Victim, Edible.DeathCause Cause, Eater Mouth);

/// <summary>How the shark bites, and who hears of its kills.</summary>
public sealed class Bite
{
    /// <summary>Each victim by itself, before it is taken away.</summary>
    public event Action<Kill>? Killed;

    /// <summary>It eats whatever touches its mouth, without snapping at it first.</summary>
    public Hold BitesAll { get; } = new();

    /// <summary>How the victims of its bites die at present.</summary>
    public LastSay<Edible.DeathCause> Cause { get; } = new(Edible.DeathCause.Eaten);

    internal bool HasListeners => Killed is not null;

    /// <param name="bitten">The cause of one that has no other.</param>
    internal void Note(Edible victim, Eater mouth, Edible.DeathCause bitten) =>
        Killed?.Invoke(new Kill(victim, victim.CauseOfDeath == Edible.DeathCause.Eaten ? bitten : victim.CauseOfDeath, mouth));
}
