/*
 * Patrols between two X limits around its starting point and drives its own gun. The crewman
 * reports through SetManned and OnBlokeDied, and the resulting m_aiActive governs both gun and
 * engine, so an unmanned boat stops shooting and cruising together. Floater does the moving; the
 * hull model is turned separately, for show.
 */
namespace Brinefang;

/// <summary>Cruises to and fro as long as its harpoon man can serve the gun.</summary>
public sealed class AIHarpoonBoat : Craft
{
    const float TurnRate = 140;   // degrees a second

    /// <summary>Half of the stretch that it cruises.</summary>
    public float m_wanderRangeX = 20;
    public float m_wanderSpeed = 5;

    HarpoonGun gun = null!;
    Floater? floater;
    Transform? hull;
    float m_moveRangeLeft, m_moveRangeRight, yaw;
    bool m_moveDirRight, m_blokeDead;

    public bool m_aiActive { get; private set; } = true;

    protected override void OnStart()
    {
        base.OnStart();
        (gun, floater) = (Get<HarpoonGun>()!, Get<Floater>());
        if (Object.Find("Model") is { } model) hull = model.Transform;
        if (Object.Find("smoke_point") is { } funnel) ParticleManager.SpawnAttached(ParticleManager.ID.smoke, funnel.Transform, float.PositiveInfinity);
        // The spawner may change the range, so this has to precede the limits. Starting at X 100
        // with a range of 20, it cruises from 80 to 120.
        Spawner.CheckOverrideWanderRangeX(Object, ref m_wanderRangeX);
        (m_moveRangeLeft, m_moveRangeRight) = (Transform.Position.X - m_wanderRangeX, Transform.Position.X + m_wanderRangeX);
        m_moveDirRight = Util.RandBool();
        yaw = m_moveDirRight ? 0 : 180;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        CheckBossCamera();
        if (m_aiActive) gun.Tick();
        Cruise();
    }

    void Cruise()
    {
        var x = Transform.Position.X;
        // Just the limit ahead is tested. Having turned at 121, the boat isn't turned back while
        // still beyond 120, because heading left it looks at 80.
        if (m_aiActive && (m_moveDirRight ? x > m_moveRangeRight : x < m_moveRangeLeft)) m_moveDirRight = !m_moveDirRight;
        if (floater) floater.desiredSpeedX = !m_aiActive ? 0 : m_moveDirRight ? m_wanderSpeed : -m_wanderSpeed;
        if (!hull) return;
        // Runs on an unmanned boat too, so a turn already begun is completed while it lies still.
        yaw = Util.MoveTowardsAngleDegreesWithDamping(yaw, m_moveDirRight ? 0 : 180, Clock.Delta * TurnRate, 20, 0.125f);
        hull.LocalRotation = Maths.AngleAxis(yaw, Vector3.UnitY);
    }

    // What its man tells it

    /// <summary>Nobody takes the place of a dead one.</summary>
    public void SetManned(bool able) => m_aiActive = able && !m_blokeDead;

    public void OnBlokeDied()
    {
        m_blokeDead = true;
        SetManned(false);
    }
}
