namespace Brinefang;

/// <summary>A burning beam from the mouth.</summary>
public sealed class AtomicBreathAbility : FiredPower
{
    /// <summary>Seconds.</summary>
    public float m_FlameDuration = 3;
    public SceneObject m_beam = null!;

    /// <summary>Degrees that a shark on its feet holds it higher.</summary>
    public float m_standUpAngle = 29;

    bool m_wasBeached;

    public override bool CanBeFired => base.CanBeFired && Shark.animControl.state is not (AnimControl.State.wade or AnimControl.State.lay);

    protected override void OnCreate() => m_beam.SetActive(false);

    protected override void Begin()
    {
        Shoot();
        m_beam.SetActive(true);
    }

    /// <summary>Again whenever it gets up or goes back into the water.</summary>
    void Shoot()
    {
        m_wasBeached = Shark.Shore.isBeached;
        Shark.animControl.UnPauseWalk();
        Shark.animControl.PlaySimpleLoop(AnimControl.State.shoot, m_wasBeached ? AnimControl.AnimID.custom1 : AnimControl.AnimID.shoot);
        if (m_wasBeached) Shark.animControl.SetLocalRateScale(Shark.animControl.m_beachedAnimationSpeed * Shark.MovementControl.m_walkSpeedMultiplier);
        Transform.LocalRotation = Maths.FromEuler(0, 0, m_wasBeached ? m_standUpAngle : 0);
    }

    protected override void GoOn()
    {
        if (Age >= m_FlameDuration) Finish();
        else if (Shark.Shore.isBeached != m_wasBeached) Shoot();
    }

    protected override void End()
    {
        m_beam.SetActive(false);
        SwimOn();
    }
}
