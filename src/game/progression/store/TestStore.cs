/*
 * Plays the part of an in-app store without taking money. An accepted purchase runs from Buy
 * through Ask to Take, which writes the transaction to the list of open ones, counts it in the
 * ledger and only then answers; it stays open until Close removes it. The ledger keeps the payment
 * after that, and AskSpent sums it up. Results go back through Answer, where Mood decides whether
 * they come soon, late or not at all.
 */
using System.Text.Json;

namespace Brinefang;

/// <summary>
/// Stands in for a store, and says so: before each purchase it asks the player, and takes no money. What was "paid" for is
/// kept in a file until it is closed, as a real store would.
/// </summary>
public partial class TestStore : IStore
{
    const int SlowSeconds = 30, PendingSeconds = 20;

    /// <summary>About what two weeks of play bring, and what a gem counts for.</summary>
    const int CoinsOfWeeks = 30000, CoinsPerGem = 80;

    [PerSession] public static partial StandInMood Mood { get; set; }

    [ScriptWords] public static IReadOnlyDictionary<string, Action> Moods { get; } = StandInMoods.Words("store", static mood => Mood = mood);

    /// <summary>
    /// Replaced as a whole and never changed in place, so a loop over Open may call Close on what
    /// it finds.
    /// </summary>
    List<StoreTransaction> open;

    public event Action<StoreTransaction>? Approved;

    public IReadOnlyList<StoreTransaction> Open => open;

    static string File => Path.Combine(Device.DataDirectory, "teststore.json");

    /// <summary>All that was ever "paid".</summary>
    public sealed class Ledger
    {
        public List<Payment> payments = [];
    }

    /// <param name="Transaction">Older ones have none.</param>
    public sealed record Payment(string ProductIdentifier, int Price, DateTime Time, string Transaction = "");

    readonly ServerMemory<Ledger> ledger = new("TestStore");

    /// <summary>
    /// Purchases that an earlier run left open are in Open from the start; Approved isn't raised
    /// for them.
    /// </summary>
    public TestStore() => open = Read();

    /// <summary>
    /// A payment at `from` counts, one at `to` doesn't. The sum is made in long and then clamped:
    /// two prices of 2,000,000,000 give 2,147,483,647. It is worked out when the answer goes out,
    /// so a slow one includes what was paid during the wait.
    /// </summary>
    public void AskSpent(DateTime from, DateTime to, Func<string, bool> counts, Action<int?> answer) => Answer(() => answer(Mood == StandInMood.Refuses ? null
        : int.CreateSaturating(ledger.Value.payments.Where(one => one.Time >= from && one.Time < to && counts(one.ProductIdentifier))
            .Sum(static one => (long)one.Price))));   // a damaged price may be huge

    /// <summary>
    /// Half rounds down, and by the number asked for: of 5 products at most 2 come back.
    /// </summary>
    public void AskOffers(IReadOnlyCollection<string> productIdentifiers, Action<IReadOnlyList<StoreOffer>?> answer) => Answer(() => answer(Mood switch
    {
        StandInMood.Refuses => null,
        StandInMood.Half => [.. Offers(productIdentifiers).Take(productIdentifiers.Count / 2)],
        StandInMood.Nonsense => [new StoreOffer("", "?", -1, ""), new StoreOffer("nothing", "", 0, "")],
        _ => [.. Offers(productIdentifiers)],
    }));

    /// <summary>
    /// Products that are unknown are left out. The price is given as yuan just as it stands,
    /// whatever its property is called.
    /// </summary>
    static IEnumerable<StoreOffer> Offers(IEnumerable<string> productIdentifiers) =>
        from id in productIdentifiers
        let price = InAppPurchase.Instance.GetByProductId(id)?.UsdPriceEstimation
        where price is not null
        select new StoreOffer(id, Localization.Format("RIX_IAP_PRICE_RMB", price), price.Value, "CNY");

    public void Buy(string productIdentifier, Action<StoreResult, StoreTransaction?> answer)
    {
        // Refuses, Half and Nonsense answer without asking the player, and write nothing down.
        // Silent neither asks nor answers.
        if (Mood is StandInMood.Refuses) Answer(() => answer(StoreResult.Failed, null));
        else if (Mood is StandInMood.Half or StandInMood.Nonsense)
            Answer(() => answer(StoreResult.Purchased, Mood == StandInMood.Half ? null : new StoreTransaction("?", "nothing")));
        else if (Mood is not StandInMood.Silent) Ask(productIdentifier, taken =>
        {
            // Mood is read again here, so a change made while the question was on screen counts.
            if (!taken) Answer(() => answer(StoreResult.Cancelled, null));
            else if (Mood == StandInMood.Pending) ApproveLater(productIdentifier, answer);
            else Take(productIdentifier, transaction => answer(transaction is null ? StoreResult.Failed : StoreResult.Purchased, transaction));
        });
    }

    /// <summary>The money is taken before anybody hears of it; not at all when that can't be written down.</summary>
    void Take(string productIdentifier, Action<StoreTransaction?> answer)
    {
        var transaction = new StoreTransaction($"{Guid.NewGuid():N}", productIdentifier);
        // The file comes before the ledger: if writing fails, nothing is counted and the null
        // makes Buy answer Failed.
        if (Keep([.. open, transaction])) Count(transaction);
        else transaction = null;
        Answer(() => answer(transaction));
    }

    /// <summary>Again when it is closed: the program may have ended in between.</summary>
    void Count(StoreTransaction transaction)
    {
        var payments = ledger.Value.payments;
        // Take and Close both come here for the same purchase; the transaction's identifier keeps
        // it from being counted twice.
        if (payments.Exists(one => one.Transaction == transaction.TransactionId)) return;
        var price = InAppPurchase.Instance.GetByProductId(transaction.ProductIdentifier)!.UsdPriceEstimation;
        // The time is that of counting, so a payment first recorded by Close bears the time of
        // closing.
        payments.Add(new(transaction.ProductIdentifier, price, Clock.UtcNow, transaction.TransactionId));
        VelkUtilities.CallSafely("ledger of the store", ledger.Keep);   // it is paid: the goods must come
    }

    void ApproveLater(string productIdentifier, Action<StoreResult, StoreTransaction?> answer)
    {
        Answer(() => answer(StoreResult.PendingPurchase, null));
        // The outcome reaches listeners of Approved, not `answer`. Take answers by the Mood of
        // that moment: if it is Slow by then, they hear after 20 + 30 seconds.
        King.Wait(PendingSeconds, () => Take(productIdentifier, transaction =>
        {
            if (transaction is not null) Approved?.Invoke(transaction);
        }), ignoreTimescale: true);
    }

    static void Ask(string productIdentifier, Action<bool> answer)
    {
        var product = InAppPurchase.Instance.GetByProductId(productIdentifier)!;
        var question = Localization.Format("TESTSTORE_ASK", product.GetPackTitle(), Localization.Format("RIX_IAP_PRICE_RMB", product.UsdPriceEstimation));
        // 375 gems count as 375 * 80 = 30000 coins and bring the extra line; 374 make 29920 and
        // don't.
        var skipsWeeks = CoinsIn(product) >= CoinsOfWeeks;
        if (skipsWeeks) question += "\n" + Localization.Get("TESTSTORE_SKIPS_WEEKS");
        // Only AcceptButton is a yes; any other way of closing counts as not taken.
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("TESTSTORE_TITLE"),
            question, action => answer(action == UIPopup.ECloseAction.AcceptButton));
        popup.SetButtonAccept("TESTSTORE_TAKE", null);
        popup.SetButtonCancel("TESTSTORE_CANCEL", null);
        popup.SetLayoutType(Popup_Message.ELayoutType.Two_Buttons);
        if (skipsWeeks) popup.PreferCancel();
        popup.ShowClosePopupButton = true;
    }

    static long CoinsIn(ILocalStoreProduct product) => product switch
    {
        CoinsLocalStoreProduct coins => coins.NumCoins,
        GemsLocalStoreProduct gems => (long)gems.NumGems * CoinsPerGem,
        PackLocalStoreProduct { Goods: var goods } => goods.Coins + (long)goods.Gems * CoinsPerGem,
        _ => 0,
    };

    public bool Close(StoreTransaction transaction)
    {
        // Counted while the transaction is still open, since nothing would make up for a missing
        // payment once it is gone. If Keep then fails, it stays open and Close can be called
        // again.
        Count(transaction);
        return Keep([.. open.Where(one => one != transaction)]);
    }

    static void Answer(Action answer)
    {
        if (Mood == StandInMood.Slow) King.Wait(SlowSeconds, answer, ignoreTimescale: true);
        else if (Mood != StandInMood.Silent) MainThread.Post(answer);
    }

    static List<StoreTransaction> Read()
    {
        if (!System.IO.File.Exists(File)) return [];
        try
        {
            // A file that holds just null gives an empty list. Null entries and those without an
            // identifier are dropped, because Count matches payments by it.
            return [.. (JsonSerializer.Deserialize<List<StoreTransaction?>>(System.IO.File.ReadAllBytes(File)) ?? []).OfType<StoreTransaction>()
                .Where(static one => one.TransactionId is not null)];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            VelkUtilities.CallSafely("open purchases",
                static () => Log.Warning($"The test store starts afresh; its damaged file is now {SafeFile.KeepDamaged(File)}"));
            return [];
        }
    }

    /// <summary>False, with everything as it was, when the disk doesn't take it.</summary>
    bool Keep(List<StoreTransaction> changed)
    {
        try { SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(changed)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The test store can't write its purchases down: {e.Message}");
            return false;
        }
        // Only after the write has succeeded, so that memory never holds a change that the file
        // lacks.
        open = changed;
        return true;
    }
}
