namespace Brinefang;

/// <summary>Rides the water like a jet ski, turns its head up or down to the shark, and rises after one that leaps.</summary>
public sealed class KingOfSummerMovementControl : JetSkiMovementControl
{
    const float MostPitch = 15;                     // degrees
    const float FullLiftFrom = 3, FullLift = 20;    // units, and units a second squared

    /// <summary>Above this height nothing lifts it.</summary>
    public float m_aboveWaterLimit = 2;

    float m_pitch;

    /// <summary>How much higher the shark is.</summary>
    public float extraHeight { get; set; }

    protected override float Lift(float level) =>
        extraHeight > 0 && level < m_aboveWaterLimit ? Util.Remap(extraHeight, 0, FullLiftFrom, 0, FullLift) : 0;

    public override void MoveTowardsVelocityX(float vx)
    {
        base.MoveTowardsVelocityX(vx);
        var way = GameLogic.ms_player.position - Transform.Position;
        var facesIt = vx >= 0 == way.X >= 0;
        var wanted = facesIt ? Math.Clamp(MathF.Atan2(way.Y, MathF.Abs(way.X)) * Maths.Degrees, -MostPitch, MostPitch) : 0;
        m_pitch = Util.MoveTowardsAngleDegreesWithDamping(m_pitch, wanted, Clock.Delta * 150, 20, 0.125f);
    }

    public override void ApplyUpdate()
    {
        base.ApplyUpdate();
        Transform.Rotation *= Maths.AngleAxis(m_pitch, Vector3.UnitZ);
    }
}
