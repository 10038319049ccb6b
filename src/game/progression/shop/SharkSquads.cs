namespace Brinefang;

/// <summary>Up to four small baby sharks for each basic shark, which it shares with its evolved form.</summary>
public class SharkSquads(InventoryManager inventory)
{
    sealed class Squad
    {
        /// <summary>Names in the order of their places; null where one has left.</summary>
        public readonly List<string?> slots = [];

        /// <summary>The place whose baby goes when a new one needs room.</summary>
        public int next;
    }

    static readonly IReadOnlyList<(string Item, int Babies)> Signals =
        Array.AsReadOnly([("Shark Signal Upgrade3", 4), ("Shark Signal Upgrade2", 3), ("Shark Signal Upgrade1", 2)]);

    readonly Squad[] squads = Array.ConvertAll(new int[SharkStats.numBasicSharkTypes], static _ => new Squad());

    Squad Of(SharkType shark) => squads[SharkStats.GetBasicIndex(shark)];

    public int GetMaxSecondaryBabySharksAllowed()
    {
        foreach (var (signal, babies) in Signals)
            if (inventory.HasBoughtItem(signal)) return babies;
        return 1;
    }

    /// <summary>The names by place; null where there is none.</summary>
    public IReadOnlyList<string?> SlotsOf(SharkType shark) => Of(shark).slots;
    public int NextIndexOf(SharkType shark) => Of(shark).next;
    public int GetNumSecondaryBabiesEquipped(SharkType shark) => Of(shark).slots.Count(static baby => baby is not null);

    /// <summary>The baby that would have to go for a new one; null while there is room.</summary>
    public string? FindFreeBabySharkSlot(SharkType shark)
    {
        var squad = Of(shark);
        return squad.slots.Contains(null) || squad.slots.Count < GetMaxSecondaryBabySharksAllowed() ? null : squad.slots[squad.next];
    }

    public void EquipBabyToSharkSquad(SharkType shark, string shopItemId, bool equip)
    {
        var squad = Of(shark);
        var place = squad.slots.IndexOf(shopItemId);
        if (!equip)
        {
            if (place >= 0) squad.slots[place] = null;
            return;
        }
        if (place >= 0) return;
        place = squad.slots.IndexOf(null);
        if (place < 0)
        {
            if (squad.slots.Count >= GetMaxSecondaryBabySharksAllowed()) return;
            place = squad.slots.Count;
            squad.slots.Add(null);
        }
        squad.slots[place] = shopItemId;
        if (place == squad.next) squad.next = (place + 1) % squad.slots.Count;
    }

    /// <summary>As a save has it.</summary>
    public void Restore(SharkType shark, IEnumerable<string?> slots, int next)
    {
        var squad = Of(shark);
        squad.slots.Clear();
        squad.slots.AddRange(slots);
        squad.next = next >= 0 && next < squad.slots.Count ? next : 0;
    }
}
