namespace Brinefang;

public partial class BalloonSpawner : Component;
