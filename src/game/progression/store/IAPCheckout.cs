namespace Brinefang;

/// <summary>
/// The way of a purchase: the store takes the money and keeps the purchase open, its goods reach the player, the save is
/// written with the goods and with a note of what was given, and only then the purchase is closed. Wherever the program dies
/// on this way, the next start goes on from there.
/// </summary>
public class IAPCheckout
{
    /// <summary>
    /// What an offer adds to a product: things to give, and a key by which `Bought` tells that it was taken. Each belongs to one
    /// purchase: two with the same content are still two.
    /// </summary>
    public sealed class Extras(string key, IReadOnlyDictionary<string, int> rewards)
    {
        public string Key { get; } = key;
        public IReadOnlyDictionary<string, int> Rewards { get; } = rewards;

        /// <summary>Its purchase waits for somebody's approval, whatever else is bought meanwhile.</summary>
        public bool Waits { get; set; }
    }

    const int MostSecondsForPrices = 10;

    /// <summary>What each open purchase has given already, by its transaction; goes into the save together with the goods.</summary>
    readonly Dictionary<string, HashSet<string>> journal = [];

    /// <summary>By product; saved before the store is asked, so that they come after a crash or a late approval, too.</summary>
    readonly Dictionary<string, List<Extras>> extras = [];

    /// <summary>Where each purchase of this start was begun, by product.</summary>
    readonly Dictionary<string, (VelkAnalytics.EIAPOrigin Origin, string? Offer)> origins = [];

    /// <summary>An offer was paid for. Whoever listens keeps it in the save, which is written right after.</summary>
    public event Action<string>? Bought;

    /// <summary>Everything was given, but is not saved yet.</summary>
    readonly HashSet<string> delivered = [];

    /// <summary>Of this start. The store may tell of them once more.</summary>
    readonly HashSet<string> closed = [];

    public IStore Store { get; set; } = new TestStore();

    /// <summary>The store has answered.</summary>
    public bool PricesKnown { get; private set; }

    /// <summary>Delivers what was paid for before the program ended.</summary>
    public void Begin()
    {
        Store.Approved += transaction =>
        {
            Deliver(transaction, AddedTo(transaction).Find(static one => one.Waits));
            if (!CurrencyManager.Instance) return;
            CurrencyManager.Instance.ShowBalances();   // nobody waits for it with a popup
        };
        King._PersistenceManager.OnAfterSave += CloseDelivered;
        AskPrices(VelkAnalytics.EIAPTaskOrigin.app_started, static _ => { });
        foreach (var gone in journal.Keys.Except(Store.Open.Select(static one => one.TransactionId)).ToArray()) journal.Remove(gone);
        foreach (var transaction in Store.Open.ToArray()) Deliver(transaction, AddedTo(transaction).MinBy(static one => one.Waits));
    }

    List<Extras> AddedTo(StoreTransaction transaction) => extras.GetValueOrDefault(transaction.ProductIdentifier ?? "") ?? [];

    /// <summary>Answers in any case, at the latest after some seconds. What the store has left out is asked for again the next time.</summary>
    public void AskPrices(VelkAnalytics.EIAPTaskOrigin why, Action<bool> answer)
    {
        var (answered, task) = (false, VelkAnalytics.ReportIAPTaskStart(why));
        if (InAppPurchase.Instance.Products.All(static product => product.RemoteProductInfo is not null))
        {
            Answer();
            return;
        }
        Store.AskOffers([.. InAppPurchase.Instance.Products.Select(static product => product.ProductIdentifier)], offers =>
        {
            TakePrices(offers);
            Answer();
        });
        King.Wait(MostSecondsForPrices, Answer, ignoreTimescale: true);

        void Answer()
        {
            if (answered) return;
            answered = true;
            VelkAnalytics.ReportIAPTaskResult(why, PricesKnown ? "Success" : "Failed", task);
            answer(PricesKnown);
        }
    }

    void TakePrices(IReadOnlyList<StoreOffer>? offers)
    {
        foreach (var offer in offers ?? [])
            if (offer.ProductIdentifier != "" && InAppPurchase.Instance.GetByProductId(offer.ProductIdentifier) is { } product)
            {
                product.RemoteProductInfo = offer;
                PricesKnown = true;
            }
    }

    /// <summary>`Purchased` means that the player has the goods, and what an offer gives on top of them.</summary>
    public void Buy(ILocalStoreProduct product, VelkAnalytics.EIAPOrigin origin, Extras? onTop, Action<StoreResult> answer)
    {
        var id = product.ProductIdentifier;
        origins[id] = (origin, onTop?.Key);
        var paid = Store.Open.FirstOrDefault(one => one.ProductIdentifier == id && !delivered.Contains(one.TransactionId));
        if (paid is not null)
        {
            // The player didn't wait for the store, and tries again. An offer that came to mind since then is a purchase of its own
            var own = AddedTo(paid).Find(static one => !one.Waits);
            var isThere = Deliver(paid, own);
            if (!isThere || onTop is null || onTop.Key == own?.Key)
            {
                answer(isThere ? StoreResult.Purchased : StoreResult.Failed);
                return;
            }
        }
        onTop = Note(id, onTop);
        var task = VelkAnalytics.ReportIAPTaskStart(VelkAnalytics.EIAPTaskOrigin.make_purchase);
        Store.Buy(id, (result, transaction) =>
        {
            VelkAnalytics.ReportIAPTaskResult(VelkAnalytics.EIAPTaskOrigin.make_purchase, $"{result}", task);
            if (result == StoreResult.Purchased && (transaction is null || !Deliver(transaction, onTop))) result = StoreResult.Failed;
            if (onTop is not null && result is StoreResult.Cancelled) extras[id].Remove(onTop);
            if (onTop is not null && result is StoreResult.PendingPurchase)
            {
                onTop.Waits = true;
                King.SaveGame(uploadToCloudNOW: false);
            }
            answer(result);
        });
    }

    /// <summary>What belongs to the purchase that begins. It forgets what belonged to an attempt that came to nothing.</summary>
    Extras? Note(string product, Extras? onTop)
    {
        if (!extras.TryGetValue(product, out var added)) extras[product] = added = [];
        added.RemoveAll(static one => !one.Waits);
        if (onTop is null) return null;
        added.Add(onTop = new(onTop.Key, onTop.Rewards));
        King.SaveGame(uploadToCloudNOW: false);
        return onTop;
    }

    /// <summary>Gives what is still missing, and what an offer adds to this purchase, and saves.</summary>
    bool Deliver(StoreTransaction transaction, Extras? onTop)
    {
        if (closed.Contains(transaction.TransactionId)) return true;
        if (string.IsNullOrEmpty(transaction.ProductIdentifier) || InAppPurchase.Instance.GetByProductId(transaction.ProductIdentifier) is not { } product)
        {
            VelkLogger.LogError($"The store sold \"{transaction.ProductIdentifier}\", which the game doesn't know; the purchase stays open");
            return false;
        }
        if (!journal.TryGetValue(transaction.TransactionId, out var given)) journal[transaction.TransactionId] = given = [];
        var delivery = new IAPDelivery(transaction, given);
        product.Finalise(delivery);
        if (onTop is not null)
        {
            foreach (var (sku, amount) in onTop.Rewards)
                delivery.Give($"{onTop.Key}:{sku}", () => GameProgress.ApplyReward(sku, amount, transform: null, autoequip: true));
            delivery.Give(onTop.Key, () =>
            {
                Counters.Add(Counters.ETotal.TotalPromoPurchaseCount, 1);
                Bought?.Invoke(onTop.Key);
            });
            if (delivery.Complete) AddedTo(transaction).Remove(onTop);
        }
        delivery.Give("month", () => RixKidsIAPPolicy.Count(product, transaction));
        delivery.Give("report", () =>
        {
            Counters.AddPurchase(product);
            VelkAnalytics.ReportIAPPurchased(product, transaction);
        });
        if (delivery.Complete) delivered.Add(transaction.TransactionId);
        King.SaveGame(uploadToCloudNOW: false);
        return delivery.Complete;
    }

    void CloseDelivered()
    {
        if (!King._PersistenceManager.LastSaveWritten) return;
        foreach (var transaction in Store.Open.Where(one => delivered.Contains(one.TransactionId)).ToArray())
        {
            if (!Store.Close(transaction)) continue;   // after the next save, then
            if (InAppPurchase.Instance.GetByProductId(transaction.ProductIdentifier) is { } product)
                VelkAnalytics.ReportPlayerIAP(product, transaction, transaction.TransactionId,
                    origins.TryGetValue(product.ProductIdentifier, out var begun) ? begun : null);
            journal.Remove(transaction.TransactionId);
            delivered.Remove(transaction.TransactionId);
            closed.Add(transaction.TransactionId);
        }
    }

    public Dictionary<string, object?> Save()
    {
        var data = journal.ToDictionary(static one => one.Key, static one => (object?)one.Value.ToList());
        foreach (var (product, added) in extras)
            if (added.Count > 0) data[ExtrasOf + product] = added.ConvertAll(static one => (object?)Write(one));
        return data;
    }

    static Dictionary<string, object?> Write(Extras onTop) => new()
    {
        ["key"] = onTop.Key,
        ["rewards"] = onTop.Rewards.ToDictionary(static one => one.Key, static one => (object?)one.Value),
        ["waits"] = onTop.Waits,
    };

    /// <summary>Null for what is damaged.</summary>
    static Extras? Read(object? kept)
    {
        if (kept is not Dictionary<string, object?> entry || entry.GetValueOrDefault("rewards") is not Dictionary<string, object?> rewards) return null;
        var amounts = rewards.ToDictionary(static one => one.Key, static one => Convert.ToInt32(one.Value, System.Globalization.CultureInfo.InvariantCulture));
        return new($"{entry.GetValueOrDefault("key")}", amounts) { Waits = entry.GetValueOrDefault("waits") is true };
    }

    const string ExtrasOf = "extras of ";

    public void Load(Dictionary<string, object?> data)
    {
        journal.Clear();
        extras.Clear();
        foreach (var (name, value) in data)
            if (!name.StartsWith(ExtrasOf, StringComparison.Ordinal)) journal[name] = [.. (value as List<object?> ?? []).OfType<string>()];
            else extras[name[ExtrasOf.Length..]] = [.. (value as List<object?> ?? [value]).Select(Read).OfType<Extras>()];   // older saves know one
    }
}
