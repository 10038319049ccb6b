namespace Brinefang;

/// <summary>Which descriptions the player has read: what was read is no longer marked as new.</summary>
public class ShopItemInteractions
{
    readonly HashSet<string> read = new(StringComparer.OrdinalIgnoreCase);

    public bool GetShopItemInteractionDescriptionRead(string name) => read.Contains(name);

    /// <summary>What the shop doesn't have is not remembered.</summary>
    public void SetShopItemInteractionDescriptionRead(string name, bool state)
    {
        if (!state) read.Remove(name);
        else if (King._Instance._ShopManager.GetItemFromName(name) is not null) read.Add(name);
    }

    public void ClearShopItemInteractions() => read.Clear();
}
