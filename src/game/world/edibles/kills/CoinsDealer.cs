/*
 * Holds 25 coins and 25 event points ready, so that a kill can reuse objects instead of making new
 * ones. Instance creates the dealer on first use, and OnCreate loads the templates and fills both
 * pools. InstantiateCoins then moves through the chosen pool and restarts each prize with
 * ThrowFrom. Gems have no pool and are made anew each time.
 */
namespace Brinefang;

/// <summary>Throws the coins, gems and event points that fly from a kill to the corner of the screen. It pays nothing.</summary>
public class CoinsDealer : Component
{
    const int COINS_POOL_SIZE = 25;
    const int MAX_COINS_PER_SHOOT = 20;

    static readonly PerSession<CoinsDealer?> instance = new();

    readonly CoinPrize?[] mCoinsPool = new CoinPrize?[COINS_POOL_SIZE], mTrashPool = new CoinPrize?[COINS_POOL_SIZE];
    SceneObject? coin, trash, gem;

    /// <summary>The place in both pools that was used last.</summary>
    internal int mLastIndex;

    public static CoinsDealer Instance
    {
        get
        {
            // Asks whether the dealer is alive, as a stored one may have been destroyed; a new one
            // with fresh pools then takes its place.
            if (!Alive(instance.Value)) instance.Value = new SceneObject("CoinDealer").Add<CoinsDealer>();
            return instance.Value!;
        }
    }

    protected override void OnCreate()
    {
        coin = Content.Load<SceneObject>("Prefabs/Coins/GoldCoin");
        gem = Content.Load<SceneObject>("Prefabs/Coins/PF_Gem");
        trash = Content.Load<SceneObject>($"Prefabs/Coins/{GameEventManager.Instance.Rules.EventPointPrefab}");
        for (var i = 0; i < COINS_POOL_SIZE; i++)
        {
            mCoinsPool[i] = Make(coin, Vector3.Zero);
            mTrashPool[i] = Make(trash, Vector3.Zero);
        }
    }

    static CoinPrize? Make(SceneObject? template, Vector3 position)
    {
        if (!template) return null;
        var turn = Maths.FromEuler(Rng.Range(-15f, 15f), Rng.Range(-15f, 15f), Rng.Range(-15f, 15f));
        // Switched off before it comes to life, so a pooled prize stays unseen until ThrowFrom
        // activates it. The result is null if the template has no CoinPrize.
        return template.Instantiate(position: position, rotation: turn, before: static made => made.SetActive(false)).Get<CoinPrize>();
    }

    public void InstantiateCoins(Vector3 position, int amount, bool isTrash)
    {
        var (pool, template) = isTrash ? (mTrashPool, trash) : (mCoinsPool, coin);
        // The cap is below the pool size, so one call does not use a slot twice: a request for 100
        // throws 20.
        for (var i = 0; i < Math.Min(amount, MAX_COINS_PER_SHOOT); i++)
        {
            if (i > 0) mLastIndex = (mLastIndex + 1) % COINS_POOL_SIZE;
            // Taken by reference, so a prize made for an empty or destroyed slot is stored in the
            // pool.
            ref var slot = ref pool[mLastIndex];
            if (!slot) slot = Make(template, position);
            if (slot) slot.ThrowFrom(position);
        }
    }

    public void InstantiateDiamonds(Vector3 position, int amount)
    {
        // Has no cap, unlike the coins, and stops at once if the gem template did not load.
        for (var i = 0; i < amount && gem; i++)
        {
            gem.Instantiate(position: position, rotation: Quaternion.Identity);
            Signals.PlayAt(CameraView.position, SoundPlayer.SoundEffect.sfx_GemFound);
        }
    }
}
