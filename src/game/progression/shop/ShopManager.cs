namespace Brinefang;

/// <summary>The authored list of everything for sale.</summary>
public sealed class Content_ShopItems : Asset
{
    public ShopManager.ShopItem[] mShopItems = [];
}

/// <summary>
/// The catalogue of everything to own apart from sharks, coins and gems. Prices and flags come from content and
/// configuration at every start; none of them is saved.
/// </summary>
public partial class ShopManager
{
    public static readonly IReadOnlyList<Category> m_categoriesOrder = Array.AsReadOnly(
    [
        Category.Packs, Category.ItemsSet, Category.Skins, Category.Babies, Category.Hat, Category.Face, Category.Neck, Category.Fin,
        Category.Body, Category.Belly, Category.Misc,
    ]);

    readonly Dictionary<string, ShopItem> m_shopItemsLookup = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Accessory.AttachType> m_accessoryAttachTypesDict = [];
    readonly HashSet<string> complainedAbout = [];

    /// <summary>In the order of the equip screen, as of the last rebuild.</summary>
    public List<ShopItem> m_shopItems { get; } = [];

    /// <summary>A store pack that a live event sells; its first item stands in front and is bought with the pack.</summary>
    public PackLocalStoreProduct? lastPackFromLiveEvent { get; internal set; }

    public ShopOrder Order { get; }
    public ShopConfiguration Configuration { get; }

    public ShopManager() : this(Content.Load<RixShopManager>(nameof(RixShopManager))) { }

    public ShopManager(RixShopManager? rix)
    {
        (Order, Configuration) = (new(this), new(this));
        m_shopItems.AddRange(King._Instance.m_settingsShopItems?.mShopItems ?? []);
        if (rix) rix.addShopItemsFromRix(this);
        m_shopItems.RemoveAll(IsDouble);
        for (var i = 0; i < m_shopItems.Count; i++) m_shopItems[i].ShopOrderIndex = i;
    }

    bool IsDouble(ShopItem item)
    {
        if (m_shopItemsLookup.TryAdd(item.id, item)) return false;
        VelkLogger.LogError($"The shop has two items with the id \"{item.id}\"; the second one is left out");
        return true;
    }

    /// <summary>In any letter case.</summary>
    public ShopItem? GetItemFromName(string? name) => string.IsNullOrEmpty(name) ? null : m_shopItemsLookup.GetValueOrDefault(name);

    /// <summary>For lists that write names without blanks.</summary>
    public ShopItem? GetItemFromNameWithoutSpaces(string name)
    {
        name = name.Replace(" ", "");
        return m_shopItems.Find(item => item.id.Replace(" ", "").Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    public int GetIndexFromName(string name) => m_shopItems.FindIndex(item => item.id.Equals(name, StringComparison.OrdinalIgnoreCase));
    public int GetNumItems() => m_shopItems.Count;
    public int GetNumPurchasedItems() => m_shopItems.Count(static item => item.IsMaxPurchased());

    public void makeShopItemAsLiveEventOnly(string itemID)
    {
        if (GetItemFromName(itemID) is { } item) item.liveEventOnly = true;
    }

    /// <summary>The item is bought with the pack of a live event, not for coins or gems.</summary>
    public bool purchaseItemInIAP(string itemID) => lastPackFromLiveEvent is { Goods.ShopItems: [var first, ..] } && first.ID == itemID;

    public Category GetShopItemCategory(ShopItem item)
    {
        if (item.m_category != Category.Unassigned) return item.m_category;
        return item switch
        {
            { itemtype: ItemType.BabyShark or ItemType.SecondaryBabyShark } => Category.Babies,
            { itemtype: ItemType.Skin } => Category.Skins,
            { id: "Discovery Pack" or "Shark Week Pack" } => Category.Packs,
            { id: "Blood Bath" or "Telescope" } => Category.Misc,
            _ when item.id.Contains("Shark Signal") || item.id.Contains("Map") => Category.Misc,
            { itemtype: ItemType.Accessory } => CategoryOf(GetAccessoryAttachType(item)),
            _ => Category.Unassigned,
        };
    }

    static Category CategoryOf(Accessory.AttachType place) => place switch
    {
        Accessory.AttachType.hat => Category.Hat,
        Accessory.AttachType.glasses or Accessory.AttachType.face => Category.Face,
        Accessory.AttachType.neck => Category.Neck,
        Accessory.AttachType.dorsalFin => Category.Fin,
        Accessory.AttachType.body or Accessory.AttachType.body2 => Category.Body,
        Accessory.AttachType.belly => Category.Belly,
        _ => Category.Unassigned,
    };

    /// <summary>Loads the template where only that tells.</summary>
    public Accessory.AttachType GetAccessoryAttachType(ShopItem item)
    {
        if (m_accessoryAttachTypesDict.TryGetValue(item.id, out var known)) return known;
        var place = item.attachType;
        if (place == Accessory.AttachType.unassigned)
            place = GetAccessoryPrefab(item) is var template && template ? template.m_attachType : Accessory.AttachType.invalid;
        return m_accessoryAttachTypesDict[item.id] = place;
    }

    /// <summary>The shared template, with the effects that the configuration gives it; null for what has none.</summary>
    public Accessory? GetAccessoryPrefab(ShopItem? item)
    {
        if (item?.PrefabResourcePath is not { } path) return null;
        var template = Content.Load<Accessory>(path);
        if (!template)
        {
            if (complainedAbout.Add(item.id)) VelkLogger.LogError($"Got a null accessory prefab for shop item: {item.id} at path {path}");
            return null;
        }
        template.m_shopItemId = item.id;   // so that what a shark wears knows it
        ApplyEffects(item, template.m_gameplayEffects);
        m_accessoryAttachTypesDict.TryAdd(item.id, template.m_attachType);
        return template;
    }

    static void ApplyEffects(ShopItem item, Accessory.GameplayEffects effects)
    {
        effects.ApplyRemoteConfigOnAccessory(RemoteConfigManager.Instance, $"SM.{item.id}.");
        if (RemoteConfigManager.Instance.GetVariableObject("Content.ShopItems." + item.id, null) is Dictionary<string, object?> content)
            effects.ApplyContentChangesOnAccessory(new NestedDictionary(content));
    }

    public Accessory.GameplayEffects? GetGameplayEffectsForShopItem(ShopItem item)
    {
        if (!item.IsEquipable && !item.IsSwitchable && item.itemtype is not (ItemType.Antidote or ItemType.FlakJacket)) return null;
        var template = GetAccessoryPrefab(item);
        if (template) return template.m_gameplayEffects;
        VelkLogger.LogError("ShopItem did not have any GameplayEffects: " + item.id);
        return null;
    }
}
