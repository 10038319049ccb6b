/*
 * Numbers the physics layers between 0 and 28 and turns them into masks, where layer n is bit n.
 * Calls that filter by layer take the masks, as GetGroundHeight does when it casts its ray against
 * layerBitDefault alone; a bare layer number there would select other layers. Each mask is shifted
 * from its number, so a changed number carries through to the groups built on it.
 */
namespace Brinefang;

/// <summary>The physics layers of a run, by number and as masks.</summary>
public partial class GameLogic
{
    public const int layerIndexDefault = 0;
    public const int layerIndexPlayer = 8;
    public const int layerIndexFish = 9;
    public const int layerIndexSpawner = 10;
    public const int layerIndexMine = 11;
    public const int layerIndexHitPlayerOnly = 12;
    public const int layerIndexSolidEnemy = 14;
    public const int layerIndexNonCollidingEnemy = 15;
    public const int layerIndexSolidEdible = 18;
    public const int layerIndexBreathAbility = 19;
    public const int layerIndexHitPlayerAndBackground = 20;
    public const int layerIndexWorldColliders = 22;
    public const int layerIndexEnvironmentCollider = 26;
    public const int layerIndexGhostCollider = 27;
    public const int layerIndexGarbage = 28;

    /// <summary>
    /// Layer 0 still has a bit, 1 &lt;&lt; 0 = 1, so a mask must name it to include it.
    /// </summary>
    public const int layerBitDefault = 1 << layerIndexDefault;
    public const int layerBitPlayer = 1 << layerIndexPlayer;
    public const int layerBitFish = 1 << layerIndexFish;
    public const int layerBitSpawner = 1 << layerIndexSpawner;
    public const int layerBitMine = 1 << layerIndexMine;
    public const int layerBitHitPlayerOnly = 1 << layerIndexHitPlayerOnly;
    public const int layerBitSolidEnemy = 1 << layerIndexSolidEnemy;
    public const int layerBitNonCollidingEnemy = 1 << layerIndexNonCollidingEnemy;
    public const int layerBitSolidEdible = 1 << layerIndexSolidEdible;
    public const int layerBitHitPlayerAndBackground = 1 << layerIndexHitPlayerAndBackground;
    public const int layerBitWorldBounds = 1 << layerIndexWorldColliders;
    public const int layerBitGhostCollider = 1 << layerIndexGhostCollider;
    public const int layerBitGarbage = 1 << layerIndexGarbage;

    public const int layerBitsEdible = layerBitFish | layerBitNonCollidingEnemy | layerBitSolidEdible;
    public const int layerBitsSolid = layerBitDefault | layerBitSolidEnemy | layerBitSolidEdible;
    public const int layerBitsPlayerGeometry = layerBitDefault | layerBitPlayer;
    /// <summary>
    /// Bit 18 is in both groups; OR sets it once, where adding would carry into bit 19.
    /// </summary>
    public const int layerBitsLaserHit = layerBitsEdible | layerBitsSolid | layerBitMine;
}
