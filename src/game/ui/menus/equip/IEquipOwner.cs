namespace Brinefang;

/// <summary>Who shows things of the shop in tiles, where a player buys them and dresses a shark: the wardrobe, the pub, duels.</summary>
public interface IEquipOwner : IComponent
{
    /// <summary>The one that is dressed.</summary>
    SharkType m_currentShark { get; }
    EquipShopping Shopping { get; }

    /// <summary>Ask it once for each click.</summary>
    bool IsMenuTouchBlocked();

    /// <summary>Its picture can be shown at once.</summary>
    bool IsPainted(ShopManager.ShopItem item);

    /// <summary>Its template is quickly loaded, and tells what it does.</summary>
    bool IsBuilt(ShopManager.ShopItem item);

    bool IsWorn(ShopManager.ShopItem item) => King._Instance._InventoryManager.IsEquipped(m_currentShark, item.id);

    void Wear(Inventory.Item owned, bool on)
    {
        King._Instance._InventoryManager.SetEquipped(m_currentShark, owned.m_name, on);
        if (owned.m_shopItem.IsSwitchable) owned.m_isEnabled = on;
        VelkAnalytics.ReportItemStatus(owned.m_shopItem, on);
    }

    /// <summary>Its price was pressed.</summary>
    void Buy(MenuEdit_ItemView tile) => Shopping.OnButton_Buy(tile);

    /// <summary>It was bought, to be worn at once.</summary>
    void Receive(ShopManager.ShopItem item) => King._Instance._InventoryManager.AddItemToInventory(item.id, 1, autoEquip: true, m_currentShark);

    /// <summary>The player has looked at it.</summary>
    void MarkRead(MenuEdit_ItemView tile);

    /// <summary>Something was bought, put on or taken off.</summary>
    void Changed();

    void UpdateItemsBar();

    /// <summary>What is on offer has changed.</summary>
    void RebuildShopItems();

    /// <summary>Goes there with the keys, as the tile that they were on shows something else.</summary>
    void LeadTo(Category category, ShopManager.ShopItem? item) { }

    /// <summary>Where keys go up to from a tile, unless to the nearest button.</summary>
    Selectable? Above(ShopManager.ShopItem item) => null;

    /// <summary>Where skins get their colours, if they do.</summary>
    EquipColors? m_palettePanel => null;
}
