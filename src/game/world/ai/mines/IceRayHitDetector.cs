/*
 * Freezes whatever enters a ray's trigger, and holds the ice effects for sharks and edibles that
 * IceMineExplosion shares.
 */
namespace Brinefang;

/// <summary>Freezes what swims into an ice ray.</summary>
public sealed class IceRayHitDetector : Component
{
    const float FreezeTime = 10;
    const float DamageRate = 8, DamageTime = 2.5f;

    public bool canDamagePlayer;

    protected override void OnTriggerEnter(Collider other)
    {
        // The collider may belong to a child, while Edible and Player are looked up on the root.
        var root = other.Object.Root;
        Ice.Freeze(root, FreezeTime);
        if (canDamagePlayer && root.Get<Player>() is { } shark) Ice.Touch(shark, DamageRate, DamageTime);
    }
}

/// <summary>What ice does to those it reaches.</summary>
static class Ice
{
    static Color Blue => new(0.2f, 0.5f, 1);

    public static void Touch(Player shark, float damageRate, float seconds) =>
        shark.Ailments.OnIceTouch(damageRate, seconds, Blue, null, true, "");

    /// <summary>
    /// Does nothing to a creature without an Edible, or whose status refuses freezing.
    /// </summary>
    public static void Freeze(SceneObject creature, float seconds)
    {
        if (creature.Get<Edible>() is { } edible && edible.Status.CanBeFrozen()) edible.Status.OnFreeze(seconds, noSound: false, killOnFreeze: false);
    }
}
