using System.Collections;

namespace Brinefang;

/// <summary>Starts a run without menus, for developers and tests.</summary>
public static partial class QuickStart
{
    /// <summary>The game was started for one shark; nothing is saved.</summary>
    [PerSession] public static partial bool Playing { get; private set; }

    /// <summary>The shark is owned and equipped for this start only.</summary>
    /// <param name="wear">Names of items, with commas between them.</param>
    public static void Play(SharkType shark, string wear = "")
    {
        Playing = true;
        if (!King._Instance) Scenes.Load("MainMenu");
        King._Instance.Run(PlayWhenBooted(shark, wear));
    }

    static IEnumerator PlayWhenBooted(SharkType shark, string wear)
    {
        while (King._FlowManager.State != FlowManager.EState.InFrontEnd) yield return null;
        var sharks = King._Instance._SharkStats;
        var owned = sharks.GetStats(shark);
        (owned.m_progress.playLocked, owned.m_progress.buyLocked, owned.m_lastVisibility) = (false, false, SecretSharkVisibility.shark);
        sharks.currentShark = shark;
        foreach (var name in wear.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)) Wear(name, shark);
        yield return King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips();
    }

    static void Wear(string name, SharkType shark)
    {
        if (King._Instance._ShopManager.GetItemFromName(name) is not { } item)
        {
            Log.Warning($"The shop has no item \"{name}\" to wear");
            return;
        }
        var inventory = King._Instance._InventoryManager;
        if (!inventory.HasBoughtItem(item.id)) inventory.AddItemToInventory(item.id, 1, autoEquip: false, shark);
        inventory.SetEquipped(shark, item.id, true);
    }
}
