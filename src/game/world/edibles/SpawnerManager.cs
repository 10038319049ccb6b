namespace Brinefang;

public partial class SpawnerManager : Component;
