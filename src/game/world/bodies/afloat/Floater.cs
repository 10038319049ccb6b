namespace Brinefang;

/// <summary>Keeps a body on the water: it bobs, rolls, and drives sideways if it has an engine.</summary>
public sealed class Floater : Component
{
    public bool m_spawnAtWaterLine = true;
    public float m_gravityScale = 1;

    /// <summary>Upwards, for each unit of depth down to the second.</summary>
    public float m_buoyancy = 20, m_buoyancyMaxDepth = 10;

    /// <summary>Degrees of the swell a second, and its height.</summary>
    public float m_bobbingRate = 123, m_bobbingRange = 0.2f;

    /// <summary>Degrees of the swell a second, and of the roll.</summary>
    public float m_rollRate = 100, m_rollRange = 3;

    /// <summary>Height of the water line over the body's middle.</summary>
    public float m_pivotOffsetY;
    public bool m_canMoveX;
    public float m_drivingForceX = 10;
    public bool m_lockX, m_lockZ;

    Body body = null!;
    float m_bobbingPhase, m_rollPhase;

    /// <summary>Its heading in degrees.</summary>
    public float m_yaw { get; set; }
    public float desiredSpeedX { get; set; }

    protected override void OnCreate()
    {
        body = Get<Body>()!;
        m_bobbingPhase = Util.RandAngleDegrees();
        if (m_spawnAtWaterLine) Transform.Position = Transform.Position with { Y = GameLogic.WaterHeight + m_pivotOffsetY };
        if (m_lockX) body.Locked |= Axes.X;
        if (m_lockZ) body.Locked |= Axes.Z;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_bobbingPhase = Util.FixAngleDegrees(m_bobbingPhase + Clock.Delta * m_bobbingRate);
        m_rollPhase = Util.FixAngleDegrees(m_rollPhase + Clock.Delta * m_rollRate);
        var level = Transform.Position.Y - m_pivotOffsetY + Wave(m_bobbingPhase) * m_bobbingRange;
        var push = SeaPhysics.Acceleration(level, body.Velocity, m_buoyancy, m_buoyancyMaxDepth, m_gravityScale);
        if (m_canMoveX) push.X += m_drivingForceX * Math.Clamp(desiredSpeedX - body.Velocity.X, -1, 1);
        body.AddForce(push, ForceMode.Acceleration);
        Transform.Rotation = Maths.AngleAxis(m_yaw, Vector3.UnitY) * Maths.AngleAxis(Wave(m_rollPhase) * m_rollRange, Vector3.UnitZ);
    }

    static float Wave(float degrees) => MathF.Sin(degrees * Maths.Radians);
}
