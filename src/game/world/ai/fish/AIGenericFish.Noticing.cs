/*
 * Turns a wandering fish to flight or chase when something comes near. CheckEvadeOrAttack, called
 * from UpdateWander, first asks whether the fish may react at all, then looks at the player. Other
 * fish count if that left it wandering and it is near the camera. The outcome is a call to
 * SetStateEvade or SetStateChase.
 */
namespace Brinefang;

// What it notices while it wanders: the player's shark first, then other fish.
public partial class AIGenericFish
{
    /// <summary>Fish only care for each other where the camera looks.</summary>
    const float FoodChainRange = 5;

    /// <summary>
    /// Reused between searches to spare a new list each time.
    /// </summary>
    readonly List<Collider> m_nearby = [];

    protected virtual void CheckEvadeOrAttack()
    {
        if (!CanReact()) return;
        ReactToPlayer();
        if (m_state == State.wander && m_foodChainPosition != FoodChainPosition.ignore && IsNearCamera(Transform.Position)) ReactToFish();
    }

    /// <summary>
    /// It must have rested since its last chase or flight, and be in a swim or turn clip, so
    /// strikes and shakes aren't interrupted.
    /// </summary>
    protected bool CanReact() =>
        m_evadeDisableTimer <= 0 && m_animControl && m_animControl.state is AnimControl.State.swim or AnimControl.State.turn &&
        player && !player.IsCloaking;

    void ReactToPlayer()
    {
        var distanceSquared = Vector3.DistanceSquared(Transform.Position, player.position);
        // The other reactions do nothing here.
        switch (m_playerReaction)
        {
            case PlayerReaction.attack when distanceSquared < m_seeVictimDistance * m_seeVictimDistance && player.CanBeAttacked() &&
                (m_attackBackwards || VelkUtilities.isFacing(Transform, player.Transform, m_minAttackDot)):
                SetStateChase(player.Transform, true);
                break;
            case PlayerReaction.avoid when distanceSquared < m_seeAttackerDistance * m_seeAttackerDistance:
                SetStateEvade(player.Transform, false);
                break;
        }
    }

    static bool IsNearCamera(Vector3 position)
    {
        var camera = GameCamera.position;
        // Depth is left out, so the camera's distance from the play plane doesn't count.
        var (x, y) = (position.X - camera.X, position.Y - camera.Y);
        return x * x + y * y <= FoodChainRange * FoodChainRange;
    }

    /// <summary>Flees from the nearest hunter, else hunts the nearest prey ahead.</summary>
    void ReactToFish()
    {
        AIGenericFish? hunter = null, prey = null;
        // Both limits start at the squared notice range and shrink to the best find: from 25, a
        // hunter 4 away lowers it to 16, and one 4.5 away (20.25) is then passed over.
        var hunterDistance = m_seeAttackerDistance * m_seeAttackerDistance;
        var preyDistance = m_seeVictimDistance * m_seeVictimDistance;
        foreach (var collider in Candidates())
        {
            if (!collider || !IsNearCamera(collider.Transform.Position)) continue;
            var other = collider.Object.Root.Get<AIGenericFish>();
            if (!other || other.m_foodChainPosition == FoodChainPosition.ignore || other.m_state == State.die) continue;
            var distance = Vector3.DistanceSquared(Transform.Position, other.Transform.Position);
            // Relies on the enum running from low to high. The strict comparison also rules out
            // the fish itself and its equals.
            if (other.m_foodChainPosition > m_foodChainPosition && distance < hunterDistance) (hunter, hunterDistance) = (other, distance);
            if (other.m_foodChainPosition < m_foodChainPosition && distance < preyDistance && IsAhead(other)) (prey, preyDistance) = (other, distance);
        }
        // Flight goes before food. The flag tells whether the hunter is after this very fish, in
        // which case EscapePoint doesn't follow the shoal.
        if (hunter) SetStateEvade(hunter.Transform, hunter.m_state == State.chase && hunter.m_targetObject == Transform);
        else if (prey) SetStateChase(prey.Transform, false);
    }

    /// <summary>
    /// Ahead means along its velocity; a fish without a body hunts no other fish.
    /// </summary>
    bool IsAhead(AIGenericFish other) =>
        m_rigidbody && Util.DotFacingPoint(Transform.Position, m_rigidbody.Velocity, other.Transform.Position) > m_minAttackDot;

    /// <summary>A shoal looks around once for all its members.</summary>
    List<Collider> Candidates()
    {
        if (m_shoalObject && m_shoalObject.evadeList is { } shared) return shared;
        // The larger range covers both searches; ReactToFish then applies the right one to each
        // find.
        Physics.OverlapSphere(Transform.Position, MathF.Max(m_seeAttackerDistance, m_seeVictimDistance), m_nearby, GameLogic.layerBitFish);
        return m_nearby;
    }
}
