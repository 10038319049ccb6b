namespace Brinefang;

public partial class AccessoriesSetManager;
