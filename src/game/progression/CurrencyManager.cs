namespace Brinefang;

/// <summary>Shows coins and gems, in the menu and in a run.</summary>
[Pending("nothing is shown")]
public partial class CurrencyManager : Component
{
    static readonly PerSession<CurrencyManager?> instance = new();

    /// <summary>Absent before there is any UI.</summary>
    public static CurrencyManager Instance => instance.Value!;

    /// <summary>The bar of the menus.</summary>
    public UICurrency? m_uICurrencyScript { get; private set; }

    public void InitializeUICurrency() { }

    public void SetCurrency(int value, ECurrencyType type) { }
    public void AddCurrency(int amount, ECurrencyType type) { }
}
