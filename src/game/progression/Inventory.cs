namespace Brinefang;

[Pending("nothing is owned")]
public class Inventory
{
    public class Item
    {
        public int m_quantity;
        public ShopManager.ShopItem m_shopItem = new();

        /// <summary>By shark for things that are worn, else only the first one counts.</summary>
        public bool[] m_isEquipped = new bool[Enum.GetValues<SharkType>().Length - 1];
    }

    public static Item? FindItemByName(string name) => null;
}
