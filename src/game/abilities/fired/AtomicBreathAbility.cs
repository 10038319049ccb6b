namespace Brinefang;

/// <summary>A burning beam from the mouth.</summary>
public sealed class AtomicBreathAbility : FiredPower
{
    const float ChanceOfText = 0.6f;

    /// <summary>Seconds.</summary>
    public float m_FlameDuration = 3;
    public SceneObject m_beam = null!;

    /// <summary>Degrees that a shark on its feet holds it higher.</summary>
    public float m_standUpAngle = 29;

    /// <summary>The shark takes another shape before it, and its own again afterwards.</summary>
    public bool m_transforms;

    /// <summary>What it says as the beam begins.</summary>
    public string m_locId = "";

    bool m_wasBeached, changesBack;
    float shotAt;

    public override bool CanBeFired => base.CanBeFired && Shark.animControl.state is not (AnimControl.State.wade or AnimControl.State.lay);

    protected override void OnCreate() => m_beam.SetActive(false);

    protected override void Begin()
    {
        changesBack = false;
        if (m_transforms) Change();
        else Fire();
    }

    void Fire()
    {
        shotAt = Age;
        Shoot();
        m_beam.SetActive(true);
        if (m_locId.Length > 0) PowerTexts.Show(m_locId, ChanceOfText);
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
        if (Changes || Roars) return;
        if (changesBack) Finish();
        else if (!m_beam.ActiveSelf) Fire();
        else if (Age - shotAt >= m_FlameDuration) Stop();
        else if (Shark.Shore.isBeached != m_wasBeached) Shoot();
    }

    void Stop()
    {
        changesBack = m_transforms && !Shark.Shore.isBeached;
        if (!changesBack) Finish();
        else
        {
            m_beam.SetActive(false);
            Roar(AnimControl.AnimID.custom5);
        }
    }

    protected override void End()
    {
        m_beam.SetActive(false);
        SwimOn();
    }
}
