namespace Brinefang;

[Pending("it flies, but hits nothing")]
public partial class Projectile : Component
{
    public void Init(Vector3 velocity, float damage, bool spawnedByPlayer)
    {
        if (TryGet(out Body? body)) body.Velocity = velocity;
    }
}
