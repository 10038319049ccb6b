/*
 * Works in two passes on each update. The first searches around several points of the body and
 * gathers the living prey it finds in a set; the second calls Touch once for each of them. Touch
 * treats stun and poison separately, so prey that can't be stunned may still be poisoned.
 */
namespace Brinefang;

/// <summary>A skin that nobody should touch: it stuns, and poisons those that attack.</summary>
public sealed class Stunner : SharkPart
{
    public Transform[] m_stunerTransforms = [];
    public float m_stunRadius = 1;
    public float m_stunTime = 2;   // seconds
    public ParticleManager.ID m_stun_fx = ParticleManager.ID.none;
    public bool m_canPoison;
    public SceneObject? m_stunEffectPrefab;

    /// <summary>Only sharks as large as this one, or larger.</summary>
    public bool m_stunLargerSharks;

    readonly List<Collider> found = [];
    /// <summary>
    /// Emptied on each update; prey that two points reach in the same frame is touched only once.
    /// </summary>
    readonly HashSet<Edible> m_hitEdibles = [];

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead) return;
        m_hitEdibles.Clear();
        foreach (var point in m_stunerTransforms)
        {
            // The points are moved to depth 0, and the radius is used as it is, without the
            // shark's scale.
            Physics.OverlapSphere(point.Position with { Z = 0 }, m_stunRadius, found, GameLogic.layerBitsEdible);
            foreach (var collider in found)
                if (collider.Object.Get<Edible>() is { isDying: false } prey && (!m_stunLargerSharks || IsLargerShark(prey))) m_hitEdibles.Add(prey);
        }
        foreach (var prey in m_hitEdibles) Touch(prey);
    }

    /// <summary>
    /// Compares the prey's m_minSharkType with the type now being played, equal counting as larger,
    /// and then asks for the shark or sharkInvader species.
    /// </summary>
    static bool IsLargerShark(Edible prey) =>
        prey.m_minSharkType >= App.ms_sharkStats.Current.currentGameplaySharkType && prey.Get<TypeAttributes>() is { } kind &&
        (kind.OwnsToSpecie(TypeAttributes.Species.shark) || kind.OwnsToSpecie(TypeAttributes.Species.sharkInvader));

    void Touch(Edible prey)
    {
        if (prey.Status.CanBeLaserStunned(m_stunLargerSharks))
        {
            prey.Status.OnHitStun(m_stunTime, m_stun_fx);
            StunStars.Show(m_stunEffectPrefab, m_stunTime, prey);
        }
        // The order matters: OnPoisonEnemy acts as well as answers, so it comes last, for
        // attackers only, and the text shows only when it returns true.
        if (m_canPoison && prey.Get<AIGenericFish>() is { } fish && fish.IsEnemyAttacker() && prey.Poison.OnPoisonEnemy())
            FloatingText.Shout(Localization.Get("IG_TEXTPULSE_DIREV_POISONSKIN"), Transform.Position);
    }
}
