namespace Brinefang;

public partial class Spawner : Component;
