/*
 * Ties the things made behind a breakable wall to that wall's name. Spawned objects enter and
 * leave a list, and SpawnerManager passes wall events to these components, which ignore other
 * names. Breaking kills the edibles, hides the rest and switches off its own object, so that
 * SpawnerGrid skips the spawner until the wall returns.
 */
namespace Brinefang;

/// <summary>On a spawner behind a breakable wall: its things go with the wall, and some of them come back with it.</summary>
public class SpawnerOnBreakableWall : Component
{
    public string m_breakableWallName = "";

    readonly List<SceneObject> m_spwanedObjects = [];

    public void AddSpawnedObject(SceneObject made)
    {
        if (!m_spwanedObjects.Contains(made)) m_spwanedObjects.Add(made);
    }

    public void RemoveSpawnedObject(SceneObject gone) => m_spwanedObjects.Remove(gone);

    /// <summary>The shark gets what was edible.</summary>
    public void OnBreakWall(string wallName)
    {
        if (wallName != m_breakableWallName) return;
        // Loops over a copy, so that a kill may take its entry out of the list meanwhile.
        foreach (var made in m_spwanedObjects.ToArray())
        {
            if (!made) continue;
            if (made.Get<Edible>() is { } edible) edible.KillForPlayer(StyleFor(edible), showAt: edible.position);
            else made.SetActive(false);
        }
        Object.SetActive(false);
    }

    static Edible.KillStyle StyleFor(Edible edible) =>
        edible.TypeAttributes is { } attributes && attributes.OwnsToSpecie(TypeAttributes.Species.bonus)
            ? Edible.KillStyle.instakill : Edible.KillStyle.instagibs;

    public void OnBrokenWallRespawn(string wallName)
    {
        if (wallName != m_breakableWallName) return;
        // Destroyed objects leave the list first, since the loop below calls Get on whatever
        // remains.
        m_spwanedObjects.RemoveAll(static made => !made);
        foreach (var made in m_spwanedObjects)
            if (made.Get<TypeAttributes>() is { } attributes && attributes.ID is TypeAttributes.TypeID.volcano or TypeAttributes.TypeID.toxicBarrel)
                made.SetActive(true);
        Object.SetActive(true);
    }
}
