namespace Brinefang;

public partial class BuyingProgress;
