/*
 * Watches whether the shark is below and open to attack, moves the doors when that changes, and
 * drops bombs at a steady pace while it lasts. Touching the nose collider hurts the shark. Setting
 * `state` to exploding, as AIRocketSanta does when bitten, ends it: the setter calls Explode,
 * which destroys the object.
 */
namespace Brinefang;

/// <summary>Opens its doors above the shark and drops bombs. Its nose hurts who rams it.</summary>
public sealed class AIRocketSanta_Rocket : Component
{
    public enum rocketState { flying, exploding }

    const string Doors = "doors open";
    const float DoorSpeed = 0.5f;

    /// <summary>How far the shark may be to the side.</summary>
    public float m_dropBombDistanceX = 5;
    public float m_dropBombFrequency = 1;   // seconds from one bomb to the next
    public Transform? m_anchorBomb;
    public SceneObject? m_bombPrefab, m_exploderPrefab;
    public float m_playerAttackDamage = 1;
    public ParticleSystem[] m_thrusters = [];

    rocketState m_state;
    SoundSource engine = null!;
    Animation? clips;
    SceneObject? m_damageCollisionObj;
    float m_dropBombFreqTimer;
    bool m_doorsOpen;

    static Player Shark => GameLogic.ms_player;

    public rocketState state
    {
        get => m_state;
        set
        {
            // Setting the same value again does nothing, so Explode runs on the change only.
            if (m_state == value) return;
            m_state = value;
            if (value == rocketState.exploding) Explode();
        }
    }

    protected override void OnCreate()
    {
        (engine, clips, m_damageCollisionObj) = (Get<SoundSource>()!, GetInChildren<Animation>(), Object.Find("DamageCollision"));
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_state != rocketState.flying) return;
        var isAbove = MathF.Abs(Transform.Position.X - Shark.position.X) < m_dropBombDistanceX && Shark.Wounds.CanBeAttacked();
        // Only on a change, or the clip and the sound would start over in each frame.
        if (isAbove != m_doorsOpen) MoveDoors(isAbove);
        if (isAbove && Util.SubClamp(ref m_dropBombFreqTimer, Clock.Delta, 0)) DropBomb();
    }

    void MoveDoors(bool open)
    {
        m_doorsOpen = open;
        if (open)
        {
            // The first bomb comes a full interval after the doors begin to open, 1 second by
            // default.
            m_dropBombFreqTimer = m_dropBombFrequency;
            Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_CraneRelease);
        }
        // m_doorsOpen is set by now, so bombs drop even without a clip.
        if (!clips || clips[Doors] is not { } doors) return;
        // One clip serves both ways: opening runs from 0 forwards, closing from its end at 1
        // backwards.
        clips.Play(Doors);
        (doors.NormalisedTime, doors.Speed) = open ? (0, DoorSpeed) : (1, -DoorSpeed);
    }

    void DropBomb()
    {
        m_dropBombFreqTimer = m_dropBombFrequency;
        if (m_bombPrefab) App.ms_spawnerManager.Spawn(m_bombPrefab, null, (m_anchorBomb ? m_anchorBomb : Transform).Position, Quaternion.Identity);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_SantaBombDrop);
    }

    protected override void OnContactBegin(Contact contact)
    {
        // A mega shark, or one whose vortex is active, rams it unhurt.
        if (!Shark || contact.OtherObject.Root != Shark.Object || Shark.IsMegaShark || Shark.Gear.isVortexSuctionActive) return;
        // The nose may be on either side of the contact, so both are compared; touching the rest
        // of the rocket does no harm.
        if (contact.Own.Object == m_damageCollisionObj || contact.Other.Object == m_damageCollisionObj)
            Shark.Wounds.OnAttackDamage(m_playerAttackDamage, Object, Player.DamageBlood.medium, true);
    }

    void Explode()
    {
        foreach (var thruster in m_thrusters) thruster.Stop();
        Signals.Silence(engine);
        // Placed before Destroy, while the rocket's position and rotation are at hand.
        if (m_exploderPrefab) m_exploderPrefab.Instantiate(position: Transform.Position, rotation: Transform.Rotation);
        Destroy(Object);
    }
}
