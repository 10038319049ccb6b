namespace Brinefang;

public partial class CollectablesManager;
