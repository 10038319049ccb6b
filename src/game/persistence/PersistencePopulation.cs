namespace Brinefang;

public partial class PersistencePopulation;
