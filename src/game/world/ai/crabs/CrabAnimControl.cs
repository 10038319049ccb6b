namespace Brinefang;

/// <summary>Crabs walk sideways: one clip for each direction, as fast as their feet.</summary>
public class CrabAnimControl : AnimControl
{
    /// <summary>The walk's highest rate, and the speed at which a crab of scale 1 reaches it.</summary>
    public float m_walkAnimMaxRate = 3, m_walkAnimMaxRateSpeed = 5;
    public float m_attackAnimRateScale = 1;

    AI? m_ai;
    bool m_isGiant;

    protected override void OnStart()
    {
        m_ai = Get<AI>();
        m_isGiant = Get<AIGiantCrab>() is not null;
        base.OnStart();
    }

    /// <summary>Each frame, with the speed along x.</summary>
    public void UpdateWalkAnim(float vx)
    {
        var still = m_isGiant && MathF.Abs(vx) < 0.01f;
        if (!still)
        {
            var upright = Transform.Up.Y > 0;
            if (vx < 0 == upright) PlayWalkLeft();
            else PlayWalkRight();
        }
        var rate = still ? 0 : MathF.Abs(vx) * m_walkAnimMaxRate / (m_walkAnimMaxRateSpeed * Transform.LocalScale.X);
        SetLocalRateScale(m_ai && m_ai.state == AI.State.laserStunned ? 3 : Math.Clamp(rate, 0, m_walkAnimMaxRate));
    }

    public void PlayWalkLeft() => PlaySwim(0);
    public void PlayWalkRight() => PlaySimpleLoop(State.swim, AnimID.custom0);

    /// <summary>Sinks down after an attack, and lies open for a while.</summary>
    public void PlayVulnerable() => PlayTransitionToLoop(State.idle, m_startedAnim0 switch
    {
        AnimID.attack => AnimID.custom6,
        AnimID.custom1 => AnimID.custom4,
        AnimID.custom2 => AnimID.custom5,
        _ => AnimID.custom3,
    }, AnimID.idle, reverse: false);

    public void PlayAttackRightFast() => PlayClawAttack(AnimID.custom1);
    public void PlayAttackLeftSlow() => PlayClawAttack(AnimID.custom2);

    public void PlayAttackOneTwo()
    {
        PlayAttack();
        SetLocalRateScale(m_attackAnimRateScale);
    }

    void PlayClawAttack(AnimID claw)
    {
        PlaySimpleOneShot(State.attack, claw);
        SetLocalRateScale(m_attackAnimRateScale);
    }

    /// <summary>Shows it dead at once.</summary>
    public void PlayDieLastFrame()
    {
        m_state = State.die;
        m_updateType = UpdateType.simpleOneShot;
        StartAnim(AnimID.die, AnimID.none, true, m_defaultBlendTime, 0, false);
        SnapToLastFrame();
    }

    /// <summary>On, it only moves its limbs while it is seen.</summary>
    public void SetCulling(bool on)
    {
        if (Anim) Anim.CullsOffScreen = on;
    }
}
