namespace Brinefang;

public partial class InventoryManager;
