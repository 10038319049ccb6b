/*
 * Contributes to the partial class Projectile an Explode with an empty body.
 */
namespace Brinefang;

public partial class Projectile
{
    [Pending("it never explodes")] public void Explode(bool damagePlayer, bool damageEdibles) { }
}
