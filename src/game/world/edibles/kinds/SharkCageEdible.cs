namespace Brinefang;

/// <summary>Bursts in the mouth, and lets its divers out.</summary>
public sealed class SharkCageEdible : Edible
{
    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        var killed = base.OnBitten(eater, killStyle, killAccumulator);
        if (Get<SharkCage>() is { } cage) cage.RequestExplode(dueToEating: true);
        return killed;
    }
}
