namespace Brinefang;

/// <summary>The body of a helicopter. Its pilot is the creature, and is eaten.</summary>
[Pending("no helicopter flies yet")]
public class AIHelicopter : Component
{
    /// <summary>Kills the pilot, and it with him.</summary>
    public void Kill(Eater? eater, KillAccumulator killAccumulator, Edible.DeathCause deathCause)
    {
        if (GetInParents<Edible>() is not { } pilot) return;
        pilot.CauseOfDeath = deathCause;
        pilot.OnBitten(eater, Edible.KillStyle.instagibs, killAccumulator);
    }
}
