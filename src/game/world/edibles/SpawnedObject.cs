namespace Brinefang;

public partial class SpawnedObject : Component;
