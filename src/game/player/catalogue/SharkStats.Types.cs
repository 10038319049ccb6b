namespace Brinefang;

public partial class SharkStats
{
    /// <summary>What the currency display does with the change.</summary>
    public enum EAddCurrencyMode
    {
        None, Set, Animated,
    }
}
