namespace Brinefang;

/// <summary>What the player owns, by name in any letter case.</summary>
public class Inventory
{
    /// <summary>One kind of thing that the player owns or has used up.</summary>
    public class Item
    {
        public string m_name = "";

        /// <summary>A run takes from it what it uses.</summary>
        public int m_quantity;
        public ShopManager.ShopItem m_shopItem = new();
        public ItemType m_ItemType;

        /// <summary>Switched on; for those that can be.</summary>
        public bool m_isEnabled;

        /// <summary>By shark for things that are worn, else only the first one counts.</summary>
        public readonly bool[] m_isEquipped = new bool[SharkStats.numPlayerSharkTypes];
    }

    readonly Dictionary<string, Item> m_itemsLookup = new(StringComparer.OrdinalIgnoreCase);

    public Item? FindItemByName(string name) => m_itemsLookup.GetValueOrDefault(name);
    public void AddItem(Item item) => m_itemsLookup[item.m_name] = item;
    public void RemoveItem(Item item) => m_itemsLookup.Remove(item.m_name);
    public void ResetItems() => m_itemsLookup.Clear();
    public IReadOnlyCollection<Item> GetAllItems() => m_itemsLookup.Values;
}
