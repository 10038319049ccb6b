/*
 * Plays the attack of the second mouth and lets its collider bite only meanwhile. Prepare has to
 * find the animation and collider first; until then a request does nothing. Touching something
 * with an AISub at its root, or a call from outside, starts the clip, and OnUpdate shuts the
 * collider when it is over.
 */
namespace Brinefang;

/// <summary>The alien shark's second mouth: it hangs below the neck, shoots forward, and the first one follows it.</summary>
public sealed class AlienMouth : SharkPart
{
    const string Attack = "mouth attack";

    Animation? m_alienMouthAnim;
    Collider? m_alienMouthCollider;

    /// <summary>What grabs with it.</summary>
    public Collider? Bites => m_alienMouthCollider;

    internal void Prepare()
    {
        if (Object.Child("alien-shark-mouth") is not { } mouth) return;
        Shark.FixChild(mouth.Transform, Shark.m_shakePointParentName);
        m_alienMouthAnim = mouth.GetInChildren<Animation>();
        // The animation is already known here, so a mouth without this point still plays its
        // attack, but has no collider to bite with.
        if (Util.FindSubObjectTransform(mouth, "AlienMouthPoint") is not { } point) return;
        m_alienMouthCollider = point.Object.Get<Collider>();
        if (m_alienMouthCollider) m_alienMouthCollider.Enabled = false;
        Shark.eater.Init(point, Shark.eater.swallowPoint, Shark.eater.shakePoint, true, true, Util.FindSubObjectTransform(Object, "bone-mouth-upper"), null);
    }

    public void RequestAlienMouthAttackAnim()
    {
        if (!m_alienMouthAnim || m_alienMouthAnim.IsPlaying(Attack)) return;
        m_alienMouthAnim.Play(Attack);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_AlienEat);
        if (m_alienMouthCollider) m_alienMouthCollider.Enabled = true;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (Util.GetRootPrefab(other.Transform).Object.Get<AISub>() is not null) RequestAlienMouthAttackAnim();
    }

    protected override void OnUpdate()
    {
        // The collider is enabled only past the animation test in RequestAlienMouthAttackAnim, so
        // the animation exists here.
        if (m_alienMouthCollider && m_alienMouthCollider.Enabled && !m_alienMouthAnim!.IsPlaying(Attack)) m_alienMouthCollider.Enabled = false;
    }
}
