namespace Brinefang;

/// <summary>The spawners of some pups and of their mother, who comes when one of them is eaten.</summary>
public sealed class SealNursery : Component
{
    SealMomLockableSpawner mother = null!;

    protected override void OnStart()
    {
        mother = GetInChildren<SealMomLockableSpawner>()!;
        foreach (var spawner in GetAllInChildren<Spawner>())
            spawner.OnSpawnedObjectedKilledEvent += (from, onlyCulled) =>
            {
                if (!onlyCulled) mother.OnActivateSpawner(from != mother);   // her own end is the end of it
            };
    }
}
