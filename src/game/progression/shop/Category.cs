namespace Brinefang;

/// <summary>The tabs of the equip screen.</summary>
public enum Category
{
    Unassigned = -1, Packs, Skins, Babies, Hat, Face, Neck, Fin, Body, Belly, Misc, ItemsSet, Count,
}
