namespace Brinefang;

public partial class PlayerSpawnPoint : Component;
