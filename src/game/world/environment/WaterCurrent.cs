namespace Brinefang;

/// <summary>A stream that pushes everything in its box along, and shows streaks of plankton around the shark.</summary>
public class WaterCurrent : Component
{
    const float StreakSpeed = 10;

    /// <summary>The push at the left and the right end of the box; negative ones go to the left.</summary>
    public float m_strengthStart, m_strengthEnd;

    /// <summary>The shark's plankton in calm water, and in a current.</summary>
    public ParticleSystem? m_PlanktonRegular, m_PlanktonWaterCurrent;

    /// <summary>Where the streaks begin, seen from the shark.</summary>
    public Vector3 m_PlanktonWaterCurrentOffsetFwd = new(10, 0, 0), m_PlanktonWaterCurrentOffsetBack = new(-10, 0, 0);

    BoxCollider m_boxCollider = null!;
    PlanktonController? m_PlanktonControllerWaterCurrent;

    protected override void OnStart()
    {
        m_boxCollider = Get<BoxCollider>()!;
        if (!App.LowOrMediumDevice && m_PlanktonWaterCurrent) m_PlanktonControllerWaterCurrent = m_PlanktonWaterCurrent.Get<PlanktonController>();
    }

    protected override void OnTriggerStay(Collider other)
    {
        var width = m_boxCollider.Size.X;
        var along = Math.Clamp((Transform.PointToLocal(other.Transform.Position).X + width / 2) / width, 0, 1);
        var push = Transform.Right * Maths.Lerp(m_strengthStart, m_strengthEnd, along);
        if (other.Object.Root.Get<IWaterCurrentReceiver>() is var receiver && Alive(receiver)) receiver.OnWaterCurrentVelocityDetected(push);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!Player.IsBody(other) || !m_PlanktonControllerWaterCurrent) return;
        var fromLeft = other.Bounds.Centre.X < m_boxCollider.Bounds.Centre.X;
        var strength = fromLeft ? m_strengthStart : m_strengthEnd;
        if (strength < 0) Stream(StreakSpeed, m_PlanktonWaterCurrentOffsetFwd);
        else if (strength > 0) Stream(-StreakSpeed, m_PlanktonWaterCurrentOffsetBack);
        Switch(m_PlanktonWaterCurrent, m_PlanktonRegular);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Player.IsBody(other) && m_PlanktonControllerWaterCurrent) Switch(m_PlanktonRegular, m_PlanktonWaterCurrent);
    }

    void Stream(float speed, Vector3 offset)
    {
        m_PlanktonWaterCurrent!.Speed = new Vector2(speed);
        m_PlanktonControllerWaterCurrent!.m_PositionOffsetFromShark = offset;
    }

    static void Switch(ParticleSystem? on, ParticleSystem? off)
    {
        if (on) on.Play();
        if (off) off.Stop();
    }
}

/// <summary>A cave with water at a height of its own, for the shark that is in it. Two must not overlap.</summary>
public class WaterHeightTrigger : Component
{
    public float m_waterHeight = -35;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Player.IsBody(other)) App.ms_gameLogic.Tide.OnEnterSunkenCave(m_waterHeight);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Player.IsBody(other)) App.ms_gameLogic.Tide.OnExitWaterHeight();
    }
}
