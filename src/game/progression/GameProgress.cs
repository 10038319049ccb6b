namespace Brinefang;

/// <summary>What the player gets, and facts about the player. A reward is named by a text: a shark, "Coins", "Gems", or an item of the shop.</summary>
public static partial class GameProgress
{
    public const string Coins = "Coins", Gems = "Gems";

    const int USERS_IN_CLEAN_GROUP_PER_1000 = 10;

    /// <summary>Ten of a thousand new players see no tests and no offers, for comparison.</summary>
    public static void Init()
    {
        if (Counters.m_GameLoopDone > 0) return;
        var group = Preferences.GetInt("Metrics_userInCleanGroup", -1);
        if (group < 0)
        {
            group = Rng.Range(0, 1000) < USERS_IN_CLEAN_GROUP_PER_1000 ? 1 : 0;
            Preferences.Set("Metrics_userInCleanGroup", group);
            Preferences.Save();
        }
        BizLogic.m_userInCleanGroup = group == 1;
    }

    /// <summary>Gives the map where it is free.</summary>
    public static void ReviewGameProgressAtLaunch()
    {
        const string map = "Basic Map";
        if (BizLogic.mGameMapFlow == BizLogic.EGameMapFlow.AvailableForFree && !Owned.HasBoughtItem(map))
            Owned.AddItemToInventory(map, 1, autoEquip: true, SharkType.none);
    }

    /// <summary>The player has bought something with real money.</summary>
    public static bool IAP_IsPayer() =>
        Counters.Total(Counters.ETotal.TotalDollarsPurchased) > 0 || Counters.Total(Counters.ETotal.TotalGemsPurchased) > 0 ||
        Counters.Total(Counters.ETotal.TotalCoinsPurchased) > 0;

    static ShopManager Shop => King._Instance._ShopManager;
    static SharkStats Sharks => King._Instance._SharkStats;
    static InventoryManager Owned => King._Instance._InventoryManager;

    /// <summary>In any letter case; `none` for everything else.</summary>
    public static SharkType SharkNamed(string rewardSku) =>
        Enum.GetNames<SharkType>().Contains(rewardSku, StringComparer.OrdinalIgnoreCase) ? MyUtils.ParseEnum(rewardSku, SharkType.none) : SharkType.none;

    public static bool IsRewardSkuAShark(string rewardSku) => SharkNamed(rewardSku) != SharkType.none;
    public static bool IsRewardSkuAnItem(string rewardSku) => Shop.m_shopItems.Exists(item => item.id == rewardSku);
    public static bool IsRewardSkuValid(string rewardSku) => IsRewardSkuAShark(rewardSku) || rewardSku is Coins or Gems || IsRewardSkuAnItem(rewardSku);

    /// <summary>Nobody ever has all coins.</summary>
    public static bool OwnsReward(string rewardSku) => SharkNamed(rewardSku) is var shark and not SharkType.none
        ? Sharks.Unlocks.IsSharkOwned(shark)
        : rewardSku is not (Coins or Gems) && Owned.HasBoughtItem(rewardSku);

    /// <summary>Currency flies from `transform` to its counter. Whoever calls tells analytics, and saves.</summary>
    public static void ApplyReward(string rewardSku, int amount, Transform? transform, bool autoequip)
    {
        if (SharkNamed(rewardSku) is var shark and not SharkType.none)
        {
            var progress = Sharks.GetStats(shark).m_progress;
            progress.buyLocked = progress.playLocked = false;
        }
        else if (rewardSku == Coins) Currency.Receive(Currency.Type.Coins, amount, transform);
        else if (rewardSku == Gems) Currency.Receive(Currency.Type.Gems, amount, transform);
        else
        {
            foreach (var before in NewsOfferManager.GetItemsRequiredToObtainThisOne(rewardSku))
                if (!Owned.HasBoughtItem(before)) Owned.AddItemToInventory(before, 1, autoequip, SharkType.none);
            Owned.AddItemToInventory(rewardSku, amount, autoequip, SharkType.none);
        }
    }
}
