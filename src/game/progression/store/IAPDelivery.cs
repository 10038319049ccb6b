namespace Brinefang;

/// <summary>
/// The goods of one purchase on their way to the player. It knows which of them were given, so that after a fault or a
/// crash the rest can follow, and nothing comes twice.
/// </summary>
public sealed class IAPDelivery(StoreTransaction transaction, HashSet<string> given)
{
    /// <summary>Nothing has failed so far.</summary>
    public bool Complete { get; private set; } = true;

    /// <summary>For packs that are given away.</summary>
    public static IAPDelivery Gift(ILocalStoreProduct product) => new(new StoreTransaction("gift", product.ProductIdentifier), []);

    /// <summary>
    /// Each part of the goods has a name of its own. One that fails holds none of the others up. It is noted first: some goods
    /// write the save themselves.
    /// </summary>
    public void Give(string part, Action give)
    {
        if (!given.Add(part)) return;
        try
        {
            give();
            loki_test.SendLog("0", nameof(IAPDelivery), nameof(Give), $"{transaction.ProductIdentifier}: {part}");
        }
        catch (Exception e)
        {
            Complete = false;
            given.Remove(part);
            loki_test.SendLog("2", nameof(IAPDelivery), nameof(Give), $"{transaction.ProductIdentifier}: {part}: {e.Message}");
            VelkLogger.LogError($"The purchase {transaction.ProductIdentifier} could not give {part}: {e.Message}");
        }
    }
}
