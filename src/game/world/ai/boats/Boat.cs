namespace Brinefang;

/// <summary>A hull that makes room for itself where it appears, and that the largest sharks smash in passing.</summary>
public sealed class Boat : Craft
{
    const int FramesToMakeRoom = 3;

    public SharkType m_minSharkToBreak = SharkType.megalodon;

    int frames;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        frames++;
        CheckBossCamera();
    }

    protected override void OnContactStay(Contact contact)
    {
        if (frames >= FramesToMakeRoom) return;
        var other = contact.OtherObject;
        if (other.Layer != GameLogic.layerIndexFish || other.Parent || other.Get<Edible>() is { isDying: true }) return;
        App.ms_spawnerManager.KillObject(other, onlyCulled: true);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.OtherObject.Tag != "Player" || GameLogic.ms_player is var shark && shark.SharkType < m_minSharkToBreak) return;
        if (Get<Edible>() is not { } edible) return;
        edible.OnBitten(shark.eater, Edible.KillStyle.instagibs, new KillAccumulator(Transform.Position, 0, isBite: false));
        shark.velocity = shark.Bumps.preCollisionVelocity;
    }

    /// <summary>Throws everybody overboard who still stands on it. Nothing does so in this edition.</summary>
    public void EjectPassengers()
    {
        foreach (var fisherman in GetAllInChildren<AIFisherman>())
            if (fisherman.CanEject()) fisherman.Eject();
        foreach (var lover in GetAllInChildren<AILovers>()) lover.Eject();
    }
}
