namespace Brinefang;

/// <summary>A hat that shoots in bursts by itself. On show it only looks about.</summary>
public abstract class ShootingHat : Component, IShownInMenu
{
    const float TurnRate = 500;   // degrees a second

    public ShotStats[] m_shotStats = [new()];
    public Transform m_barrel = null!, m_muzzle = null!;
    public SceneObject m_boltPrefab = null!;
    public SoundSource? m_shootSound;

    float angle, lookTime, lookAngle;

    protected ShotStats Stats { get; private set; } = null!;
    protected Burst Burst { get; private set; } = null!;
    protected bool IsOnShow { get; private set; }
    protected static Player Shark => GameLogic.ms_player;

    /// <summary>Degrees above the line of the head between which it looks about.</summary>
    protected abstract (float Low, float High) Sight { get; }

    protected override void OnStart()
    {
        IsOnShow = this.IsOnShow();
        if (IsOnShow) return;
        Stats = ShotStats.For(m_shotStats);
        Burst = new(Stats);
    }

    protected void LookAbout()
    {
        lookTime -= Clock.Delta;
        if (lookTime <= 0) (lookTime, lookAngle) = (Rng.Range(0.3f, 1f), Rng.Range(Sight.Low, Sight.High));
        Turn(lookAngle);
    }

    protected void Turn(float wanted)
    {
        angle = Maths.MoveTowards(angle, wanted, TurnRate * Clock.Delta);
        m_barrel.LocalRotation = Maths.AngleAxis(angle, Vector3.UnitZ);
    }
}
