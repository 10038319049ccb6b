namespace Brinefang;

/// <summary>The authored sets.</summary>
public sealed class Content_AccessoriesSets : Asset
{
    public AccessoriesSetManager.AccessoriesSetData[] m_accessoriesSets = [];
}

/// <summary>Things that belong together: two of them help more than each alone, all four bring a power.</summary>
public class AccessoriesSetManager
{
    const int SomeWorn = 2, AllWorn = 4;
    const string NoSet = "none";

    public class AccessoriesSetData
    {
        /// <summary>Also the id of the item that stands for the whole set in the shop.</summary>
        public string m_sku = "";
        public string m_tidDescriptiion = "";
        public string[] m_itemsNeeded = [];

        /// <summary>What two or more of them add.</summary>
        public Accessory.GameplayEffects m_gamePlayEffect2Items = new();

        /// <summary>What hangs on the shark while it wears four.</summary>
        public SceneObject? m_powerPrefab;
        public string m_powerNameTid = "";

        /// <summary>Of its label: the first tints it, the second is added.</summary>
        public Color m_colorClear = Color.White, m_colorDark = Color.Black;

        public int GetItemsEquippedCount() => m_itemsNeeded.Count(King._Instance._InventoryManager.IsEquipped);
        public int GetItemsOwnedCount() => m_itemsNeeded.Count(King._Instance._InventoryManager.HasBoughtItem);
        public bool ItemOwnsToThisSet(string id) => m_itemsNeeded.Contains(id);

        public Accessory.GameplayEffects GetFinalGamePlayEffects()
        {
            var effects = new Accessory.GameplayEffects();
            if (GetItemsEquippedCount() >= SomeWorn) m_gamePlayEffect2Items.AddTo(effects);
            return effects;
        }
    }

    public List<AccessoriesSetData> mAccessoriesSetsData { get; } = [];

    public void Init() => mAccessoriesSetsData.AddRange(King._Instance.m_settingsAccessoriesSetData?.m_accessoriesSets ?? []);

    IEnumerable<AccessoriesSetData> Complete => mAccessoriesSetsData.Where(static one => one.GetItemsEquippedCount() == AllWorn);

    /// <summary>What all sets add to the chosen shark.</summary>
    public Accessory.GameplayEffects GetGameplayEffects()
    {
        var sum = new Accessory.GameplayEffects();
        foreach (var one in mAccessoriesSetsData) one.GetFinalGamePlayEffects().AddTo(sum);
        return sum;
    }

    public IReadOnlyList<SceneObject> GetAttachablePowers() => [.. Complete.Select(static one => one.m_powerPrefab).OfType<SceneObject>()];

    /// <summary>Null without a complete set.</summary>
    public string? GetFullEquippedSku() => Complete.FirstOrDefault()?.m_sku;

    public AccessoriesSetData? GetDataById(string id) => mAccessoriesSetsData.Find(one => one.m_sku == id);

    /// <summary>The set that it is or belongs to.</summary>
    public AccessoriesSetData? ItemsOwnsToASet(string id) => GetDataById(id) ?? SetWith(id);
    public string Find_SkuSet(string itemName) => SetWith(itemName)?.m_sku ?? NoSet;

    AccessoriesSetData? SetWith(string item) => mAccessoriesSetsData.Find(one => one.ItemOwnsToThisSet(item));

    /// <summary>Paints a label in the colours of the item's set, or hides it.</summary>
    public void ShowTierLabel(Image accessoriesLabel, string id)
    {
        var set = ItemsOwnsToASet(id);
        accessoriesLabel.Object.SetActive(set is not null);
        if (set is null) return;
        accessoriesLabel.Color = set.m_colorClear;
        var look = accessoriesLabel.Object.GetOrAdd<UIColorFX>();
        (look.colorAdd, look.brightness, look.saturation, look.contrast) = (set.m_colorDark, -0.14f, -0.03f, 0.31f);
    }
}
