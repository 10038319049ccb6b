/*
 * Turns distances into decisions for a fish: ReactToPlayer weighs the player's shark, ReactToFish
 * ranks other fish by their place in the food chain. Neither moves anything; they end in
 * SetStateChase or SetStateEvade on the owning fish, or leave its state alone. Ranges are compared
 * as squares, which spares the roots. Apart from that, it holds a copy of three reaction settings,
 * so SaveEnemyData has to run before ResetEnemyData.
 */
namespace Brinefang;

/// <summary>What a fish notices while it wanders: the player's shark first, then other fish.</summary>
public sealed class FishSenses(AIGenericFish fish)
{
    /// <summary>Fish only care for each other where the camera looks.</summary>
    const float FoodChainRange = 5;

    readonly List<Collider> m_nearby = [];

    static Player player => GameLogic.ms_player;

    public void ReactToPlayer()
    {
        var distanceSquared = Vector3.DistanceSquared(fish.Transform.Position, player.position);
        switch (fish.m_playerReaction)
        {
            // A fish that attacks backwards skips the facing test, since it comes at its victim
            // tail first.
            case AIGenericFish.PlayerReaction.attack when distanceSquared < fish.m_seeVictimDistance * fish.m_seeVictimDistance &&
                player.Wounds.CanBeAttacked() &&
                (fish.m_attackBackwards || VelkUtilities.isFacing(fish.Transform, player.Transform, fish.Attack.m_minAttackDot)):
                fish.SetStateChase(player.Transform, true);
                break;
            case AIGenericFish.PlayerReaction.avoid when distanceSquared < fish.m_seeAttackerDistance * fish.m_seeAttackerDistance:
                fish.SetStateEvade(player.Transform, false);
                break;
        }
    }

    /// <summary>Flees from the nearest hunter, else hunts the nearest prey ahead.</summary>
    public void ReactToFish()
    {
        if (fish.m_foodChainPosition == AIGenericFish.FoodChainPosition.ignore || !IsNearCamera(fish.Transform.Position)) return;
        AIGenericFish? hunter = null, prey = null;
        // Both limits start at the squared sight range and shrink to the best distance so far,
        // which leaves the nearest one. With a range of 10 the limit is 100; a fish at 6 lowers it
        // to 36, and one at 8 (64) is then passed over.
        var hunterDistance = fish.m_seeAttackerDistance * fish.m_seeAttackerDistance;
        var preyDistance = fish.m_seeVictimDistance * fish.m_seeVictimDistance;
        foreach (var collider in Candidates())
        {
            if (!collider || !IsNearCamera(collider.Transform.Position)) continue;
            var other = collider.Object.Root.Get<AIGenericFish>();
            if (!other || other.m_foodChainPosition == AIGenericFish.FoodChainPosition.ignore || other.m_state == AI.State.die) continue;
            var distance = Vector3.DistanceSquared(fish.Transform.Position, other.Transform.Position);
            // Strict on both sides: fish of equal rank neither hunt nor fear each other.
            if (other.m_foodChainPosition > fish.m_foodChainPosition && distance < hunterDistance) (hunter, hunterDistance) = (other, distance);
            if (other.m_foodChainPosition < fish.m_foodChainPosition && distance < preyDistance && IsAhead(other)) (prey, preyDistance) = (other, distance);
        }
        m_nearby.Clear();   // a fish that dies next would keep them in memory
        // A hunter wins even if prey is nearer. The flag is true only if that hunter is already
        // after this very fish.
        if (hunter) fish.SetStateEvade(hunter.Transform, hunter.m_state == AI.State.chase && hunter.m_targetObject == fish.Transform);
        else if (prey) fish.SetStateChase(prey.Transform, false);
    }

    static bool IsNearCamera(Vector3 position)
    {
        // Depth is left out. An offset of 3 and 4 gives 25, which still counts as near.
        var camera = CameraView.position;
        var (x, y) = (position.X - camera.X, position.Y - camera.Y);
        return x * x + y * y <= FoodChainRange * FoodChainRange;
    }

    /// <summary>
    /// Ahead means along its velocity, not its rotation; without a rigidbody it hunts no other
    /// fish.
    /// </summary>
    bool IsAhead(AIGenericFish other) =>
        fish.m_rigidbody && Util.DotFacingPoint(fish.Transform.Position, fish.m_rigidbody.Velocity, other.Transform.Position) > fish.Attack.m_minAttackDot;

    /// <summary>A shoal looks around once for all its members.</summary>
    List<Collider> Candidates()
    {
        // The shared list belongs to the shoal, so the caller clears only m_nearby.
        if (fish.m_shoalObject && fish.m_shoalObject.evadeList is { } shared) return shared;
        Physics.OverlapSphere(fish.Transform.Position, MathF.Max(fish.m_seeAttackerDistance, fish.m_seeVictimDistance), m_nearby, GameLogic.layerBitFish);
        return m_nearby;
    }

    // A taunt overrides these for a while

    public AIGenericFish.SAIData m_enemyOriginalData { get; private set; }

    public void SaveEnemyData() => m_enemyOriginalData = new(fish.m_playerReaction, fish.m_seeVictimDistance, fish.m_evadeLockTime);

    public void ResetEnemyData() => (fish.m_playerReaction, fish.m_seeVictimDistance, fish.m_evadeLockTime) = m_enemyOriginalData;
}
