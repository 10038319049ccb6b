namespace Brinefang;

public partial class ShopManager;
