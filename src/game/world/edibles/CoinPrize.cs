namespace Brinefang;

public partial class CoinPrize : Component;
