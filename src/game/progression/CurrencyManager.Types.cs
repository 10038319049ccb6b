/*
 * Tells coins from gems; Currency casts its own Type to this, so both must keep the same order.
 */
namespace Brinefang;

public partial class CurrencyManager
{
    public enum ECurrencyType
    {
        Coins, Gems,
    }
}
