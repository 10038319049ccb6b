namespace Keel;

/// <summary>What the store says about a product.</summary>
public sealed record StoreOffer(string ProductIdentifier, string FormattedPrice, decimal Price, string CurrencyCode);

/// <summary>A product that was paid for. It stays open until the goods are safe.</summary>
public sealed record StoreTransaction(string TransactionId, string ProductIdentifier);

public enum StoreResult { Purchased, PendingPurchase, Cancelled, Failed }

/// <summary>
/// Where products are bought for real money. Answers come on a later frame, once for each call, or never. What was paid
/// for is kept until `Close`, also while the program doesn't run.
/// </summary>
public interface IStore
{
    /// <summary>Null when the store can't be reached; without the products that it doesn't know.</summary>
    void AskOffers(IReadOnlyCollection<string> productIdentifiers, Action<IReadOnlyList<StoreOffer>?> answer);

    /// <summary>The transaction comes with `Purchased` only.</summary>
    void Buy(string productIdentifier, Action<StoreResult, StoreTransaction?> answer);

    IReadOnlyList<StoreTransaction> Open { get; }

    /// <summary>False when it stays open after all, for another try.</summary>
    bool Close(StoreTransaction transaction);

    /// <summary>The money that was paid from one moment on and before another, for those products that count; null when the store can't be reached.</summary>
    void AskSpent(DateTime from, DateTime to, Func<string, bool> counts, Action<int?> answer);

    /// <summary>A pending purchase has been paid for.</summary>
    event Action<StoreTransaction> Approved;
}
