/*
 * Holds the choices by which Projectile handles a contact and counts deathBall lives.
 */
namespace Brinefang;

public partial class Projectile
{
    /// <summary>What a collision does.</summary>
    public enum Reaction
    {
        stick, explode, killOnTouch, stickAndStun, Stun,
    }

    public enum PersistantProjectileClass
    {
        None, deathBall, infiniteLives,
    }
}
