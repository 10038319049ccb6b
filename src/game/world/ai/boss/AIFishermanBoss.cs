/*
 * Moves the fisherman through a small set of states. Idle and evade alternate with the shark's
 * position, SetStateThreat puts him in stunned until his animator is back in "idle", and Eject
 * sends him through fall into wander, where he floats. EnemyHitsCounter calls SetStateThreat and
 * Eject; the rest follows from OnUpdate and the animator's Entered event. When Afflictions.Tick
 * returns true, OnUpdate leaves him alone and UpdateAfflicted supplies the drift.
 */
namespace Brinefang;

/// <summary>
/// Stands on the boss boat: he threatens the shark that rams it, ducks when it leaps near him, and falls into the sea in the end.
/// </summary>
public sealed class AIFishermanBoss : AI
{
    /// <summary>On the water; the shark may be this far above it before he ducks, and this near.</summary>
    public float m_minSharkHeightToHide = 1, m_minDistanceToHide = 3;

    /// <summary>Units a second at which he is thrown off.</summary>
    public float m_ejectSpeedX = 2, m_ejectSpeedY = 7;
    public float m_gravityScale = 1;
    public float m_buoyancy = 20, m_buoyancyMaxDepth = 2;

    StateMachine m_animator = null!;
    Body m_rigidBody = null!;
    SoundSource m_audioSource = null!;
    bool m_canPlayThreatSound;

    static Vector3 Shark => GameLogic.ms_player.position;
    bool IsSharkHigh => Shark.Y > m_minSharkHeightToHide;
    bool IsSharkNear => Vector3.DistanceSquared(Shark, Transform.Position) <= m_minDistanceToHide * m_minDistanceToHide;

    protected override void OnCreate()
    {
        (m_animator, m_rigidBody, m_audioSource) = (Get<StateMachine>()!, Get<Body>()!, Add<SoundSource>());
        m_animator.Entered += OnAnimation;
    }

    protected override void OnUpdate()
    {
        if (App.paused || Afflictions.Tick()) return;
        switch (m_state)
        {
            case State.idle when IsSharkHigh && IsSharkNear: Duck(true); break;
            // He comes up only when the shark is both low and far. A shark at height 2 but 10
            // units away doesn't make him duck, yet keeps him down if he already is, so he doesn't
            // flicker at the edge of the range.
            case State.evade when !IsSharkHigh && !IsSharkNear: Duck(false); break;
            case State.fall:
                Drift();
                if (Transform.Position.Y <= GameLogic.WaterHeight) Float();
                break;
            case State.wander: Drift(); break;
        }
    }

    // On his boat

    public void SetStateIdle() => Enter(State.idle);

    public void SetStateThreat()
    {
        // Clears Hidden in case he was ducking. It also enters idle, so it has to come before
        // Enter(State.stunned).
        Duck(false);
        Enter(State.stunned);
        m_animator.Set("ThreatAnim", Util.RandBool() ? 1 : 0);
        m_animator.Trigger("Hit");
        Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_fisherman_hit);
        m_canPlayThreatSound = true;
    }

    /// <summary>First he staggers, then he shakes his fist.</summary>
    void OnAnimation(string now)
    {
        if (m_state != State.stunned) return;
        if (now == "idle") SetStateIdle();
        else if (m_canPlayThreatSound && now is "threat" or "threat_B")
        {
            // The flag lets the shout sound once for each threat, even if the animator enters a
            // threat clip again.
            Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_fisherman_threat);
            m_canPlayThreatSound = false;
        }
    }

    void Duck(bool on)
    {
        m_animator.Set("Hidden", on);
        Enter(on ? State.evade : State.idle);
    }

    // Overboard

    public void Eject()
    {
        Object.SetParent(null);
        m_rigidBody.Kinematic = false;
        // Only Y is replaced: with Right along +X the defaults give (2, 7, 0). The body stops
        // being kinematic first, as forces such as those of Drift don't move a kinematic one.
        m_rigidBody.Velocity = (Maths.Normalized(Transform.Right) * m_ejectSpeedX) with { Y = m_ejectSpeedY };
        Enter(State.fall);
        m_animator.Trigger("Falling");
    }

    void Float()
    {
        Enter(State.wander);
        m_animator.Set("Floating", true);
    }

    void Drift() => m_rigidBody.AddForce(
        SeaPhysics.Acceleration(Transform.Position.Y, m_rigidBody.Velocity, m_buoyancy, m_buoyancyMaxDepth, m_gravityScale), ForceMode.Acceleration);

    // What happens to him

    public override bool CanBeFrozen() => m_state == State.wander;
    public override bool CanBeLured() => false;

    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.frozen => new(ClipRate: 0),
        State.ignited => new(ClipRate: 3),
        State.vortexStunned => new(),
        _ => null,
    };

    protected internal override void SetClipRate(float rate) => m_animator.Speed = rate;

    protected internal override void OnAfflicted(State effect)
    {
        if (effect == State.vortexStunned) Object.SetParent(null);
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        base.UpdateAfflicted(effect, time);
        // OnUpdate is cut short during an affliction, so without this a frozen or burning man in
        // the water would get no buoyancy.
        if (effect != State.vortexStunned) Drift();
    }

    /// <summary>
    /// Recovery puts him in wander with Floating set, whatever state the affliction found him in.
    /// </summary>
    protected internal override void OnRecovered(State effect) => Float();
}
