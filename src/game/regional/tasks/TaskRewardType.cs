/*
 * Pays out the reward of a daily task in currency, server points or a shop item.
 * createTaskRewardType picks the class from a key, and add then pays and tells the outcome through
 * its callback. Currency and shop items are paid locally and answer before add returns; points
 * answer only when the claimer does. Callers must therefore act in the callback and not after the
 * call.
 */
namespace Brinefang;

/// <summary>What a daily task pays in.</summary>
public abstract class TaskRewardType
{
    public enum Result { Default, Success, Fail, Overflow }

    public abstract Sprite? Icon { get; }
    public abstract string LocalisedName { get; }
    public virtual string CurrencyType => "";
    public virtual string VirtualGood => "";

    /// <summary>`claimer` asks a server to pay; it answers once.</summary>
    public abstract void add(int amount, Action<Result> callback, Action<Action<Result>>? claimer);

    /// <summary>
    /// The three fixed keys match by exact case and come before the shop, so a shop item of the
    /// same name is out of reach. Any other key must name a shop item, or this throws.
    /// </summary>
    public static TaskRewardType createTaskRewardType(string key) => key switch
    {
        "Coins" => new TaskRewardTypeCurrency(Currency.Type.Coins, Atlas.GetCurrencySprite(isGem: false), "FE_POPUP_IAP_COINS"),
        "Gems" => new TaskRewardTypeCurrency(Currency.Type.Gems, Atlas.GetCurrencySprite(isGem: true), "FE_POPUP_IAP_GEMS"),
        "Points" => new TaskRewardTypePoint(),
        _ => King._Instance._ShopManager.GetItemFromName(key) is { } item ? new TaskRewardTypeShopItem(item)
            : throw new ArgumentOutOfRangeException(nameof(key), key, "A daily task pays in something unknown"),
    };
}

public sealed class TaskRewardTypeCurrency(Currency.Type money, Sprite icon, string nameKey) : TaskRewardType
{
    public override Sprite Icon => icon;
    public override string LocalisedName => Localization.Get(nameKey);
    public override string CurrencyType => $"{money}";

    public override void add(int amount, Action<Result> callback, Action<Action<Result>>? claimer)
    {
        // Paid on the spot; a claimer is ignored.
        Currency.Earn(money, amount, VelkAnalytics.CURRENCY_SOURCES.DailyShark);
        callback(Result.Success);
    }
}

/// <summary>The server's points: only it can pay them.</summary>
public sealed class TaskRewardTypePoint : TaskRewardType
{
    public override Sprite? Icon => RixSprite.Instance.point;
    public override string LocalisedName => Localization.Get("RIX_PVP_CURRENCY");
    public override string CurrencyType => "Points";

    public override void add(int amount, Action<Result> callback, Action<Action<Result>>? claimer)
    {
        // Points cannot be paid without a server to ask, so a missing claimer means Fail.
        if (claimer is null) callback(Result.Fail);
        else claimer(result =>
        {
            // Only tells the trackers. The amount is not added to a balance here; the claimer sees
            // to that, as TaskPVP does from the server's answer.
            if (result == Result.Success) RixTracking.currencyChange(Currency.Type.Points, amount, VelkAnalytics.CURRENCY_SOURCES.DailyShark);
            callback(result);
        });
    }
}

/// <summary>A thing from the shop, as long as there is room for it.</summary>
public sealed class TaskRewardTypeShopItem(ShopManager.ShopItem item) : TaskRewardType
{
    const int MostSupplies = 10;

    public override Sprite Icon => Atlas.GetShopItem(item);
    public override string LocalisedName => item.LocalisedName;
    public override string VirtualGood => item.id;

    public override void add(int amount, Action<Result> callback, Action<Action<Result>>? claimer)
    {
        var inventory = King._Instance._InventoryManager;
        // Supplies may pile up to ten; of anything else the player can own one.
        var most = item.itemtype is ItemType.Antidote or ItemType.FlakJacket or ItemType.Consumable ? MostSupplies : 1;
        // All or nothing: 8 antidotes and 2 more make 10 and fit, while 9 and 2 make 11, so
        // Overflow is returned and none is added.
        if (amount + inventory.GetItemQuantity(item.id) > most)
        {
            callback(Result.Overflow);
            return;
        }
        inventory.AddItemToInventory(item.id, amount, autoEquip: true, SharkType.none);
        callback(Result.Success);
    }
}
