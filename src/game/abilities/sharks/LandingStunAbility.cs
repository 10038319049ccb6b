/*
 * Watches the shark's height, with the water's surface at 0, and arms itself when a leap that
 * began under water gets high enough. The next fall through the surface, or the next contact with
 * ground, then calls Stun. Stun disarms it, so one leap gives one landing, and the shark must have
 * been under water again before another counts.
 */
namespace Brinefang;

/// <summary>After a high leap the shark comes down so hard that all around it see stars.</summary>
public sealed class LandingStunAbility : SharkPart
{
    public SceneObject? m_effectPrefab;
    public float m_stunRadius = 8;
    public float m_stunTime = 2;   // seconds

    /// <summary>Height that the leap must reach.</summary>
    public float m_minHeightToArrive = 20;
    public SoundPlayer.SoundEffect m_landingWaterSfx = SoundPlayer.SoundEffect.sfx_whale_landing, m_earthImpactSfx = SoundPlayer.SoundEffect.sfx_explosion;

    readonly List<Collider> found = [];
    readonly HashSet<Edible> stunned = [];
    bool m_minHeightReached, m_sharkWasUnderwoter;
    float m_sharkPreviousPositionY;

    protected override void OnStart()
    {
        // Done once, at the start: at a scale of 1.5 the height of 20 becomes 30 and the radius of
        // 8 becomes 12.
        m_minHeightToArrive *= Shark.Transform.LocalScale.X;
        m_stunRadius *= Shark.Transform.LocalScale.X;
        Shark.Holds.AllReleased += () => m_minHeightReached = false;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var height = Shark.position.Y;
        m_sharkWasUnderwoter |= height < 0;
        // Stays set while the shark falls, since the height is long below the limit when it lands.
        m_minHeightReached |= m_sharkWasUnderwoter && height >= m_minHeightToArrive;
        // True only in the frame of the crossing, for instance from 0.4 to -0.3; this is why the
        // previous height is stored last.
        if (m_minHeightReached && m_sharkPreviousPositionY >= 0 && height < 0)
        {
            Stun(m_landingWaterSfx);
            ParticleManager.EmitBatchedParticle(ParticleManager.ID.splashLandingStun, Shark.position - Vector3.UnitZ);
        }
        m_sharkPreviousPositionY = height;
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!m_minHeightReached || contact.Other is not GroundCollider) return;
        Stun(m_earthImpactSfx);
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.ApplyCameraShake(1);
    }

    void Stun(SoundPlayer.SoundEffect sound)
    {
        // Cleared before anything else, so further ground contacts of the same landing do nothing.
        m_minHeightReached = m_sharkWasUnderwoter = false;
        Signals.PlayAt(Shark.position, sound);
        Physics.OverlapSphere(Shark.position, m_stunRadius, found, GameLogic.layerBitsEdible);
        stunned.Clear();
        foreach (var collider in found)
        {
            // One prey may own several colliders. Add comes last, so the set holds only prey that
            // could be stunned, each once, and its count can go to the mission event.
            if (collider.Object.GetInParents<Edible>() is not { } prey || !prey.Status.CanBeLandingStunned() || !stunned.Add(prey)) continue;
            prey.Status.OnStunHitStars(m_stunTime);
            StunStars.Show(m_effectPrefab, m_stunTime, prey);
        }
        MissionEventManager.FireStunEvent(stunned.Count);
    }
}
