namespace Brinefang;

/// <summary>Throws the coins, gems and event points that fly from a kill to the corner of the screen. It pays nothing.</summary>
public partial class CoinsDealer : Component
{
    static readonly PerSession<CoinsDealer?> instance = new();

    public static CoinsDealer Instance
    {
        get
        {
            if (!Alive(instance.Value)) instance.Value = new SceneObject("CoinDealer").Add<CoinsDealer>();
            return instance.Value!;
        }
    }

    public void InstantiateCoins(Vector3 position, int amount, bool isTrash) { }
    public void InstantiateDiamonds(Vector3 position, int amount) { }
}
