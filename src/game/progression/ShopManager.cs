/*
 * Answers its lookups with null and ignores content changes, so callers must cope with a missing
 * item or accessory. A new ShopItem cannot be equipped.
 */
namespace Brinefang;

[Pending("nothing is for sale")]
public class ShopManager
{
    public class ShopItem
    {
        public string id = "";
        public bool IsEquipable => false;
        public string LocalisedName => "";
        public string IconResourcePath => "";
    }

    public static ShopItem? GetItemFromName(string name) => null;
    public static ShopItem? GetItemFromNameWithoutSpaces(string name) => null;
    public static Accessory? GetAccessoryPrefab(ShopItem? item) => null;
    public void ApplyContentChanges(NestedDictionary content) { }
}
