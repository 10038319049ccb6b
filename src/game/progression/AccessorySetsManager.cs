namespace Brinefang;

public partial class AccessorySetsManager;
