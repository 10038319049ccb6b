namespace Brinefang;

public partial class PersistenceData;
