namespace Brinefang;

public partial class Inventory;
