namespace Brinefang;

public partial class CurrencyManager : Component;
