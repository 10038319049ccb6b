/*
 * Names what a creature is doing, and also which effect Afflictions runs on it.
 */
namespace Brinefang;

public partial class AI
{
    public enum State
    {
        none, idle, wander, chase, evade, die, fall, stunned, laserStunned, hitStunned, frozen, vortexStunned, shoot,
        ignited, lure, medusaStunned, goOutOftheScreen,
    }
}
