/*
 * Runs the ring through a cycle of phases: inflated, thrown, empty, inflating and back. TakeBite,
 * registered with the shark's wounds, takes an attack on itself by returning true and throws the
 * ring; OnUpdate then moves the phases on by time and sets the scale. Init has to run before that,
 * as it notes the full scale and the speed that the rest multiplies.
 */
namespace Brinefang;

/// <summary>A swimming ring that takes one bite for the shark, shoots away with it, and is blown up again after a while.</summary>
public class DonutFloat : Component
{
    enum Phase { inflated, thrown, empty, inflating }

    public float m_coolDownTimer = 10, m_impulseTimer = 2, m_inflateTime = 1;   // seconds
    public float m_bounceQuipChance = 0.5f, m_bounciness = 0.9f;

    /// <summary>Thickness of the empty ring.</summary>
    public float m_emptyScale = 0.55f;

    Phase phase;
    float time, m_scapeSpeed;
    Vector3 m_floatScale;
    Emitter? m_bubbleEmitter;

    [NotAuthored] public Vector3 m_biteDirection;
    public bool m_hasBeenBitten => phase == Phase.thrown;
    /// <summary>
    /// Starts at 30 % and is full after 1.4 of the 2 seconds. For a shark with top speed 10 the
    /// ring makes 6 at first, 16 after one second and 20 in the end.
    /// </summary>
    public Vector3 CurrentSpeed => m_hasBeenBitten ? m_biteDirection * (m_scapeSpeed * MathF.Min(0.3f + time / m_impulseTimer, 1)) : Vector3.Zero;

    static Player Shark => GameLogic.ms_player;

    public void Init(SharkType shark)
    {
        m_scapeSpeed = 2 * App.ms_sharkStats.GetStats(shark).speedMax;
        m_floatScale = Transform.LocalScale;
        m_bubbleEmitter = ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStream, Transform, Emitter.InfiniteLife);
        if (m_bubbleEmitter) m_bubbleEmitter.Pause();
    }

    protected override void OnStart()
    {
        if (!Shark) return;   // on show in a menu
        Shark.Wounds.Absorbers.Add(TakeBite);
        Shark.Holds.AllReleased += EndThrow;
    }

    protected override void OnDestroy()
    {
        if (!Shark) return;
        Shark.Wounds.Absorbers.Remove(TakeBite);
        Shark.Holds.AllReleased -= EndThrow;
    }

    /// <summary>
    /// A ring that is still filling protects already.
    /// </summary>
    public bool IsInmune() => phase is Phase.inflated or Phase.inflating;

    /// <summary>Spears too, but no stings.</summary>
    bool TakeBite(in Attack attack)
    {
        if (!attack.Kind || !IsInmune()) return false;
        // A spear counts whatever its size; anything else has to be large.
        if (attack.Kind.ID != TypeAttributes.TypeID.spear && (!attack.IsLarge || attack.Kind.ID == TypeAttributes.TypeID.lionfish)) return false;
        OnBitten(Maths.Normalized(Shark.position - attack.Attacker!.Transform.Position));
        return true;
    }

    public void OnBitten(Vector3 direction)
    {
        m_biteDirection = direction with { Z = 0 };
        Enter(Phase.thrown);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_puffapuff);
        if (m_bubbleEmitter) m_bubbleEmitter.UnPause();
    }

    void EndThrow()
    {
        if (phase == Phase.thrown) Enter(Phase.empty);
    }

    public void OnRevive()
    {
        // A revived shark needn't wait out the cooldown.
        if (phase is Phase.thrown or Phase.empty) Enter(Phase.inflating);
    }

    void Enter(Phase next)
    {
        (phase, time) = (next, 0);
        if (next != Phase.thrown && m_bubbleEmitter) m_bubbleEmitter.Pause();
    }

    protected override void OnUpdate()
    {
        // A full ring needs no work: the update in which it became full has also set its whole
        // scale.
        if (App.paused || !Shark || phase == Phase.inflated) return;
        time += Clock.Delta;
        if (phase == Phase.thrown && (time >= m_impulseTimer || Shark.isDead || Shark.GoldRush.IsGoldRush)) Enter(Phase.empty);
        else if (phase == Phase.empty && time >= m_coolDownTimer) Enter(Phase.inflating);
        else if (phase == Phase.inflating && time >= m_inflateTime) Enter(Phase.inflated);
        // A thrown ring counts as empty at once. A quarter through the filling the scale is 0.55 +
        // 0.45 * 0.25, about 0.66.
        var full = phase == Phase.inflated ? 1 : phase == Phase.inflating ? time / m_inflateTime : 0;
        Transform.LocalScale = m_floatScale * Maths.Lerp(m_emptyScale, 1, full);
    }
}
