/*
 * Plays a man adrift whose fun doesn't depend on his state. OnUpdate runs the drinking and
 * scratching, swings the yaw of the Floater, and only then ticks Afflictions, whose result it
 * ignores, so an affliction doesn't stop the rest. A bite sets m_dying, which ends all updates.
 */
namespace Brinefang;

/// <summary>Drifts in a rubber ring and enjoys himself, whatever comes over him.</summary>
public sealed class AITubeMan : AI
{
    /// <summary>Degrees that he turns to both sides, and of that swing a second.</summary>
    public float m_twistRange = 180, m_twistRate = 123;

    /// <summary>Seconds between two sips.</summary>
    public float m_nonIdleTimeMin = 2, m_nonIdleTimeMax = 5;

    Floater? m_floater;
    TubeManAnimControl m_animControl = null!;
    float m_twistPhase, m_randomExtraYaw, m_idleWaitTimer;
    bool m_playingIdle, m_dying;

    protected override void OnStart()
    {
        m_floater = Get<Floater>();
        m_animControl = Get<TubeManAnimControl>()!;
        (m_twistPhase, m_randomExtraYaw) = (Util.RandAngleDegrees(), Util.RandAngleDegrees());
        m_idleWaitTimer = Util.RandRange(0, m_nonIdleTimeMax);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_dying) return;
        EnjoyHimself();
        m_twistPhase = Util.FixAngleDegrees(m_twistPhase + Clock.Delta * m_twistRate);
        // The sine swings between -1 and 1 around a random heading; at 123 degrees of phase a
        // second one full swing takes about 2.9 seconds.
        if (m_floater) m_floater.m_yaw = Util.FixAngleDegrees(MathF.Sin(m_twistPhase * Maths.Radians) * m_twistRange + m_randomExtraYaw);
        Afflictions.Tick();
    }

    void EnjoyHimself()
    {
        if (m_playingIdle)
        {
            // Waits for the idle clip to end before he swims on; the timer for the next one stands
            // still until then.
            if (m_animControl.state != AnimControl.State.idle || !m_animControl.isFinished) return;
            m_playingIdle = false;
            m_animControl.PlaySwim(0);
            return;
        }
        m_idleWaitTimer -= Clock.Delta;
        if (m_idleWaitTimer > 0) return;
        m_idleWaitTimer = Util.RandRange(m_nonIdleTimeMin, m_nonIdleTimeMax);
        m_playingIdle = true;
        if (Util.RandBool()) m_animControl.PlayIdleDrinkBeer();
        else m_animControl.PlayIdleScratchBelly();
    }

    /// <summary>
    /// The bite clears the afflictions, so m_dying has to be asked too, or a bitten man would count
    /// as unharmed.
    /// </summary>
    bool IsUnharmed => !m_dying && !Afflictions.Any;

    public override bool CanBeLaserStunned() => IsUnharmed;
    public override bool CanBeFrozen() => IsUnharmed;
    public override bool CanBeVortexStunned() => IsUnharmed;
    public override bool CanBeLured() => false;

    protected internal override Affliction? Bears(State effect) =>
        effect == State.vortexStunned ? new(MovesOn: true) : base.Bears(effect);

    protected internal override void OnAfflicted(State effect)
    {
        // The floater is switched off so that it doesn't hold him against the pull of the vortex.
        if (effect == State.vortexStunned && m_floater) m_floater.Enabled = false;
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        m_dying = true;
        Afflictions.Clear();
        if (m_floater) m_floater.Enabled = false;
        if (Object.Find("body") is { } middle && middle) ParticleManager.SpawnGibs(5, middle.Transform.Position, 1.5f, 2, checkBlood: true);
    }
}
