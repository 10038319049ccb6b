namespace Brinefang;

public partial class PersistenceManager;
