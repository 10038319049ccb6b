/*
 * Holds the one target of a companion from choice to release. Choose only proposes prey; Take
 * makes it the target, and Forget gives it up. During a chase TryBite starts the attack clip and
 * BiteKill settles the hit, by a kill or by seizing the prey, after which Hold runs each frame
 * until LetGo opens the jaws. Timing and states belong to the owner, whose update calls these
 * methods.
 */
namespace Brinefang;

/// <summary>How a companion chooses its prey, bites it or holds it fast.</summary>
public sealed class CompanionHunt(Companion owner)
{
    const int Prey = GameLogic.layerBitsEdible | GameLogic.layerBitSolidEnemy;
    const float Litres = 0.25f;   // of blood, each frame

    readonly List<Collider> found = [];

    /// <summary>
    /// Can be destroyed while it is kept here, so methods test it before use.
    /// </summary>
    public Edible? Target { get; private set; }

    /// <summary>Whether the companion wants this one; else all that the shark could eat and that minds baby sharks.</summary>
    public Func<Edible, bool>? Wants { private get; set; }

    /// <summary>It has bitten something to death.</summary>
    public event Action? Bitten;

    static Player Shark => GameLogic.ms_player;
    static CurrentShark Values => App.ms_sharkStats.Current;
    static float Reach => Shark.Bite.biteRadius * Values.babyRelativeSize;
    /// <summary>
    /// Without an eater or a mouth point the companion's own position serves.
    /// </summary>
    Vector3 Mouth => owner.Eater is var eater && eater && eater.mouthPoint is var mouth && mouth ? mouth.Position : owner.position;

    /// <summary>Near the shark as well as near the companion: each next one must be nearer to both.</summary>
    public Edible? Choose()
    {
        if (Shark.Wounds.IsCloaking || !owner.IsOnScreen) return null;
        // The radius grows with the shark: a distance of 8 gives 8 at size 5 and 16 at size 10.
        Physics.OverlapSphere(Shark.position, owner.m_startPursuitDistance * Values.sharkSize * 0.2f, found, Prey);
        var (fromShark, fromHere) = (float.MaxValue, float.MaxValue);
        Edible? chosen = null;
        foreach (var collider in found)
        {
            var root = Util.GetRootPrefab(collider.Transform);
            var (a, b) = (Vector3.DistanceSquared(root.Position, Shark.position), Vector3.DistanceSquared(root.Position, owner.position));
            // The distances come first because IsWanted is dearer. Prey nearer to the shark but
            // farther from the companion does not replace the chosen one, so the order of the
            // found colliders can matter.
            if (a >= fromShark || b >= fromHere || root.Object.Get<Edible>() is not { } edible || !IsWanted(edible)) continue;
            (chosen, fromShark, fromHere) = (edible, a, b);
        }
        return chosen;
    }

    /// <summary>
    /// Passes over prey that another baby shark has claimed. The line of sight is tested last, only
    /// for what meets all the other conditions.
    /// </summary>
    bool IsWanted(Edible edible) =>
        !edible.Predator && edible.Get<SpawnedObject>() is { isOnScreen: true } &&
        (Wants is null ? edible.CanBeBitten() && IsForUs(edible) : Wants(edible)) &&
        Physics.Sees(owner.position, edible.position, GameLogic.layerBitDefault);

    public static bool IsForUs(Edible edible) =>
        Values.currentGameplaySharkType >= edible.m_minSharkType && edible.GetBabySharkReaction() != Edible.BabySharkReaction.none;

    /// <summary>No other companion hunts it now.</summary>
    public void Take(Edible prey)
    {
        Target = prey;
        // Only baby sharks claim their prey; other companions may hunt the same one.
        if (owner is BabyShark baby) prey.Predator = baby;
    }

    public void Drop() => Target = null;

    public void Forget()
    {
        // Lifts the claim, so that others can choose this prey again.
        if (Target) Target.Predator = null;
        Target = null;
    }

    public void TryBite()
    {
        if (Shark.isDead || owner is BabyShark { m_isProtector: true } || !Target || !Target.CanBeBitten() || Target.GetInChildren<Collider>() is not { } hull)
            return;
        // Bites only while moving towards the prey, not when it has shot past.
        if (Vector3.Dot(owner.velocity, Target.position - owner.position) <= 0) return;
        var extents = hull.Bounds.Extents;
        // Measured from the middle of the prey, so its larger half-size is added: 1 and a reach of
        // 0.8 make 1.8. Depth is ignored.
        var reach = MathF.Max(extents.X, extents.Y) + Reach;
        if ((Mouth - Target.position).AsVector2().LengthSquared() < reach * reach) owner.Clips.PlayAttack();
    }

    public void BiteKill()
    {
        if (Shark.isDead || owner is BabyShark { m_isProtector: true } || !Target || !Target.CanBeBitten() || Target.GetInChildren<Collider>() is not { } hull)
            return;
        var bounds = hull.Bounds;
        // The box is moved to the prey's depth, so only the overlap in the picture counts.
        if (!Bounds.FromCentre(Mouth with { Z = bounds.Centre.Z }, new Vector3(Reach / 2)).Intersects(bounds)) return;
        // Prey of this kind is held fast instead of killed, unless a laser has stunned it already.
        if (Target.GetBabySharkReaction() == Edible.BabySharkReaction.stun)
        {
            if (!Target.Status.IsLaserStunned()) SeizeFast(Target);
            return;
        }
        var kills = new KillAccumulator(Mouth, 0, isBite: true);
        if (Target.OnBitten(owner.Eater, Edible.KillStyle.instagibs, kills)) Bitten?.Invoke();
        if (kills.ProcessKills(showObjectStrings: true)) Shark.Bite.OnAttackOther();
    }

    void SeizeFast(Edible prey)
    {
        prey.Status.OnStun(owner.Eater);
        owner.Clips.PlayShake();
        if (owner.Eater) owner.Eater.forcedShaking = true;
        owner.Seize();
    }

    /// <summary>One frame with prey in the mouth.</summary>
    public void Hold()
    {
        if (!owner.Eater) return;
        // The prey vanished in its mouth: it goes on without a rest.
        if (!Target)
        {
            LetGo();
            owner.WanderSafely(0);
        }
        else if (owner.StateTime > (owner.IsOnScreen ? owner.m_stunTimeout : 0.5f) || Shark.isDead)
        {
            // The time is up, after m_stunTimeout or half a second out of sight, or the shark is
            // dead. The prey gets free, and the companion rests before it hunts again.
            Target.Status.OnStunEscape(owner.Eater);
            LetGo();
            owner.WanderSafely(owner.m_attackDisableTime);
        }
        else
        {
            // Aims its body so that the mouth meets the prey: with the mouth 1 unit to the right
            // and prey at X 10, it steers to X 9.
            owner.Movement.MoveTowardsPoint((Target.position + owner.position - Mouth) with { Z = owner.position.Z }, false, false);
            owner.Eater.LitresOfBloodToEmit += Litres;
        }
    }

    public void LetGo()
    {
        // Rotation is off only after Seize, so a call without prey in the mouth changes nothing.
        if (!owner.Eater || owner.Movement.m_rotateToMovementDirection) return;
        owner.Eater.forcedShaking = false;
        owner.Clips.PlaySwim(0);
        owner.Movement.m_rotateToMovementDirection = true;
    }
}
