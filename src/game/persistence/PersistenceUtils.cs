namespace Brinefang;

public partial class PersistenceUtils;
