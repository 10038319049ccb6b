namespace Brinefang;

/// <summary>Brings birds onto and over the water ahead of the shark, in bursts.</summary>
public partial class BirdSpawner : Component
{
    public static Vector2 GetSpawnToSideOfCamera() => default;
}
