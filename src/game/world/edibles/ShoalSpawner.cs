namespace Brinefang;

public partial class ShoalSpawner : Spawner;
