namespace Brinefang;

/// <summary>Where a fish belongs: the orbit around its home, and the way back there after a bump.</summary>
public sealed class FishHome(AIGenericFish fish)
{
    const float HomeReached = 10;

    /// <summary>The way home after a bump counts for less and less, by this much a second.</summary>
    const float RunningHomeFade = 0.2f;

    float m_wanderPhaseX, m_wanderPhaseY;   // radians
    bool m_runningHome;
    float m_runningHomeBlend;

    public Vector3 m_homePos { get; private set; }
    public float m_wanderSpeed { get; private set; }

    internal void Settle()
    {
        m_homePos = fish.Transform.Position;
        m_wanderPhaseX = Util.RandAngleRadians();
        m_wanderPhaseY = Util.RandAngleRadians();
        m_wanderSpeed = Util.RandRange(fish.m_moveSpeedMin, fish.m_moveSpeedMax);
        if (IsFarAway) FadeIntoWater();
    }

    /// <summary>Behind the play plane.</summary>
    internal bool IsFarAway => m_homePos.Z > 1;

    /// <summary>Far fish are larger than they look.</summary>
    void FadeIntoWater()
    {
        if (fish.GetInChildren<MeshRenderer>() is { } skin && CameraView.BackgroundFishMaterial is { } material) skin.SharedMaterial = material;
        fish.Transform.LocalScale = new Vector3(1.5f);
    }

    /// <summary>An ellipse around its home whose two halves run at their own pace.</summary>
    public Vector3 NextOrbitPoint()
    {
        var point = m_homePos + new Vector3(fish.m_wanderRangeX * MathF.Cos(m_wanderPhaseX), fish.m_wanderRangeY * MathF.Sin(m_wanderPhaseY), 0);
        AdvanceWanderPhases();
        return point;
    }

    /// <summary>The narrow way of one that stays and shows itself.</summary>
    public Vector3 NextSwayPoint()
    {
        var point = m_homePos + new Vector3(fish.m_wanderRangeX * MathF.Sin(m_wanderPhaseX), fish.m_wanderRangeY * MathF.Sin(m_wanderPhaseY), 0);
        AdvanceWanderPhases();
        return point;
    }

    void AdvanceWanderPhases()
    {
        if (fish.m_wanderRangeX > 0) m_wanderPhaseX = Util.FixAngleRadians(m_wanderPhaseX + Clock.Delta * m_wanderSpeed / fish.m_wanderRangeX);
        if (fish.m_wanderRangeY > 0) m_wanderPhaseY = Util.FixAngleRadians(m_wanderPhaseY + Clock.Delta * m_wanderSpeed / fish.m_wanderRangeY);
    }

    internal void RunHome()
    {
        if (m_runningHome) return;
        m_runningHome = true;
        m_runningHomeBlend = 1;
    }

    /// <summary>Pulls a goal homewards as long as it is on its way there.</summary>
    internal Vector3 DrawHome(Vector3 goal)
    {
        if (m_runningHome && Vector3.DistanceSquared(fish.Transform.Position, m_homePos) <= HomeReached * HomeReached) m_runningHome = false;
        if (m_runningHomeBlend <= 0) return goal;
        goal = Vector3.Lerp(goal, m_homePos, Math.Clamp(m_runningHomeBlend, 0, 1));
        if (!m_runningHome) m_runningHomeBlend = MathF.Max(0, m_runningHomeBlend - RunningHomeFade * Clock.Delta);
        return goal;
    }

    /// <summary>A point above is mirrored below it.</summary>
    public void ClampToWaterLine(ref Vector3 pos)
    {
        var limit = GameLogic.WaterHeight - (fish.m_isBG ? 15 : 2);
        if (pos.Y > limit) pos.Y = 2 * limit - pos.Y;
    }
}
