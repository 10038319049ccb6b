namespace Brinefang;

/// <summary>What kind of thing an edible or attacker is, and the families it belongs to.</summary>
public partial class TypeAttributes : Component
{
    public TypeID ID;
    public List<Species>? m_species;

    /// <summary>Enemy sharks, the most dangerous first.</summary>
    public static ReadOnlySpan<TypeID> SharkPriority =>
    [
        TypeID.enemySharkDino, TypeID.enemySharkMobyDick, TypeID.alienEnemySharkXeno, TypeID.enemyMosasaurus,
        TypeID.enemySharkAlien, TypeID.enemySharkMegalodon, TypeID.enemySharkPyro, TypeID.enemyRoboShark,
        TypeID.enemyJetShark, TypeID.enemySharkGreatWhite, TypeID.enemySharkIce, TypeID.enemySharkHammerhead,
        TypeID.enemySharkHorror, TypeID.enemySharkReef, TypeID.alienSharkReef,
    ];

    /// <summary>All sunken items are made from one template; the spawner's variant tells them apart.</summary>
    protected override void OnStart()
    {
        if (ID != TypeID.collectableItem1 || Get<SpawnedObject>() is var link && !link || link.spawner is var spawner && !spawner) return;
        ID += Math.Max(spawner.variant, 0);
        if (Get<Edible>() is { } edible) edible.TypeID = ID;
    }

    public static bool IsCollectable(int id) => id is >= (int)TypeID.collectableItem1 and <= (int)TypeID.collectableItem15;

    public static bool IsSpecialShark(TypeID id) =>
        id is TypeID.enemySharkHorror or TypeID.enemySharkPyro or TypeID.enemySharkIce or TypeID.enemyRoboShark;

    /// <summary>0 for the most dangerous shark; whatever is no enemy shark comes after all of them.</summary>
    public static int GetTypeDanger(TypeID id) =>
        SharkPriority.IndexOf(id) is >= 0 and var place ? place : SharkPriority.Length;

    public bool OwnsToSpecie(Species species) => ID != TypeID.unassigned && m_species?.Contains(species) == true;

    public bool OwnsToSpecies(Species[] species)
    {
        foreach (var one in species)
            if (OwnsToSpecie(one)) return true;
        return false;
    }
}
